#include "battle/fighter/computer/ai_logic.h"

#include "battle/fighter/computer/terrain.h"
#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"
#include "engine/physics/physics.h"
#include "engine/services/random.h"

using namespace engine;

namespace {

const Registered<AILogic> registered;

constexpr int highestEasyLevel = 3;
constexpr int highestMediumLevel = 6;
constexpr int mostIdlePlans = 4;    // in a row; with fewer, the low levels are all alike
constexpr int shortestFlight = 12;  // steps; a running fighter is off the ground for less
constexpr int lastJumpTime = 36;
constexpr float risingSpeed = 3;
constexpr float shieldRange = 3.5f;
constexpr float clinchRange = 4;
constexpr int longestClinch = 60;  // steps
constexpr float withdrawChance = 0.5f;
constexpr float fumbleChance = 0.4f;
constexpr float lyingLean = 60;
constexpr int mercyPerLevel = 40;  // steps after he has got up
constexpr float mercyRange = 6;
constexpr float roomToFall = 3;
constexpr int mercyCycle = 250;    // steps
constexpr int longestMercy = 200;  // of these, at level 1; levels 2 and 3 have a half and a third of it
constexpr float steeringSight = 7;
constexpr float steeringErrorPerLevel = 0.05f;
constexpr float roomToWithdraw = 7;
constexpr int longestSiege = 500;    // steps
constexpr float aimingPull = 0.25f;  // raises the arm and hardly moves the figure
constexpr float highestSeen = 10;    // the picture ends a little above

/// For each plan in a brawl. It starts small, since even a small chance soon comes up.
float shieldChance(int level) {
    const float hardness = float(std::max(0, level - highestEasyLevel)) / (AILogic::highestLevel - highestEasyLevel);
    return hardness * hardness * hardness;
}

Stance stanceOf(const Fighter& fighter) {
    const PlayerDirection& steering = *fighter.playerDirection;
    return {.hips = fighter.position(),
            .velocity = fighter.velocity(),
            .risingSteps = steering.ColTime,
            .lastJump = steering.mayJump() && steering.ColTime <= lastJumpTime};
}

Vec2 awayFrom(const Fighter& enemy, const Fighter& fighter) {
    return {fighter.position().x < enemy.position().x ? -1.0f : 1.0f, 0};
}

bool isWeightless() { return the<Physics>().gravity.isZero(); }

/// Its flight would top out above the picture. Without weight a ceiling sees to that.
bool soars(const Fighter& fighter) {
    if (isWeightless()) return false;
    const float rise = std::max(0.0f, fighter.velocity().y);
    return fighter.position().y + rise * rise / (2 * Physics::usualGravity.length()) > highestSeen;
}

/// As straight as the scenery allows, and rather over it than under it.
Vec2 freeWay(Vec2 from, Vec2 to) {
    const Vec2 straight = (to - from).limited(steeringSight);
    for (const float turn : {0, 30, 60, -30, 90, -60, -90}) {
        const Vec2 way = straight.turned(straight.x < 0 ? -turn : turn);
        if (!terrain::obstacle(from, from + way)) return way.unit();
    }
    return straight.unit();
}

}  // namespace

void AILogic::SetAIData(int level) {
    Level = std::clamp(level, 1, highestLevel);
    R_Cherche = 11 * Level + 5;
    R_Random = 27 - 3 * Level;
    R_Shield = Level <= highestMediumLevel ? 1 : 3 * Level + 3;
    R_Jump = 2 * Level;
    R_Rienfaire = 4 * (highestLevel - Level);
    R_Ability = Level <= highestEasyLevel ? 1 : Level * Level + 15;
}

void AILogic::created() { fighter_ = Fighter::above(*object); }

void AILogic::enabled() {
    pathfinder_ = {};
    freeFlight_ = {};
    course_ = {};
    plan_ = Plan::Chase;
    planSteps_ = 0;
    idlePlans_ = 0;
    clinchSteps_ = 0;
    jumpWait_ = 0;
    mercySteps_ = 0;
    patience_ = 0;
    siegeSteps_ = 0;
    lettingGo_ = false;
}

void AILogic::step() {
    const Fighter* const enemy = Fighters::roundRuns() && !fighter_->held() ? fighter_->nearestEnemy() : nullptr;
    if (enemy) UpdateLogic(*enemy);
    else push({}, 1);
}

void AILogic::UpdateLogic(const Fighter& enemy) {
    const float enemyDistance = distance(fighter_->position(), enemy.position());
    clinchSteps_ = enemyDistance < clinchRange ? clinchSteps_ + 1 : 0;
    siegeSteps_ = std::exchange(enemyHealth_, enemy.health()) == enemy.health() ? siegeSteps_ + 1 : 0;
    const Stance own = stanceOf(*fighter_), theirs = stanceOf(enemy);
    course_ = isWeightless() ? freeFlight_.plan(own, theirs) : pathfinder_.plan(own, theirs, keptDistance());
    --jumpWait_;
    // Whom the stick also moves towards a pit looks after himself first.
    const bool minds = !flies && course_.kind == Course::Kind::Travel && fighter_->velocity().length() > risingSpeed;
    if (steers && steers->activeInScene() && !minds) return steerAt(enemy);
    if (course_.jump) pressJump();
    if (course_.kind == Course::Kind::Travel) return push(course_.steer, 1);

    if (spares(enemy, enemyDistance)) return push(awayFrom(enemy, *fighter_), 1);
    if (++planSteps_ >= planLength && !holdIsUnderWay()) OriginalAILogic(enemy, enemyDistance);
    if (plan_ == Plan::Withdraw) return withdrawFrom(enemy);
    if (std::exchange(lettingGo_, false) && !holdsStick) return push({}, 1);
    const bool stands = !IsAtk() || plan_ == Plan::Stray || plan_ == Plan::Rest;
    const bool inRange = enemyDistance < keptDistance() && !terrain::obstacle(fighter_->position(), enemy.position());
    push(aimAt(enemy), stands ? 0 : inRange ? aimingPull : 1);
}

/// Some places cannot be shot at: whom nothing has hurt for long is gone to.
float AILogic::keptDistance() const { return Level > highestEasyLevel && siegeSteps_ < longestSiege ? standOff : 0; }

/// To shoot, or to get out of a wrestling match and come back with a swing.
bool AILogic::wantsRoom(const Fighter& enemy, float enemyDistance) const {
    const bool crowded = clinchSteps_ > longestClinch || enemyDistance < keptDistance() / 2;
    if (!crowded || plan_ == Plan::Withdraw || fighter_->shieldUp() || enemy.limp()) return false;
    const Vec2 hips = fighter_->position(), way = awayFrom(enemy, *fighter_) * roomToWithdraw;
    return terrain::floorBelow(hips + way / 2) && terrain::floorBelow(hips + way) &&
           !terrain::obstacle(hips, hips + way) && the<Random>().chance(withdrawChance);
}

void AILogic::withdrawFrom(const Fighter& enemy) {
    clinchSteps_ = 0;
    if (planSteps_ == 0 && fighter_->velocity().y < risingSpeed) pressJump();
    push(awayFrom(enemy, *fighter_), 1);
}

/// An easy player lets a fallen person get up, and drives nobody over an edge: mostly, or that would be a place to
/// hide. Who holds no stick is not there to be spared. Two computer players would do nothing but spare each other.
bool AILogic::spares(const Fighter& enemy, float enemyDistance) {
    if (Level > highestEasyLevel || enemy.playerDirection->AI || isWeightless()) return false;
    const bool lies = enemy.limp() || std::abs(turnBetween(0, enemy.part(BodyPart::Trunk).angle())) > lyingLean;
    mercySteps_ = lies ? (highestEasyLevel + 1 - Level) * mercyPerLevel : std::max(0, mercySteps_ - 1);
    patience_ = patience_ > 0 ? patience_ - 1 : mercyCycle;
    if (enemyDistance > mercyRange || patience_ > longestMercy / Level || enemy.stick().isZero()) return false;

    const Vec2 hips = enemy.position(), behind = hips - awayFrom(enemy, *fighter_) * roomToFall;
    const bool atAnEdge = !terrain::obstacle(hips, behind) && !terrain::floorBelow(behind);
    return mercySteps_ > 0 || atAnEdge || !terrain::floorBelow(hips);
}

void AILogic::steerAt(const Fighter& enemy) {
    if (++planSteps_ >= planLength) {
        planSteps_ = 0;
        considerShield(distance(fighter_->position(), enemy.position()));
        deviation_ = {the<Random>().range(-1.0f, 1.0f), the<Random>().range(-1.0f, 1.0f)};
    }
    const Vec2 error = deviation_ * (float(highestLevel - Level) * steeringErrorPerLevel);
    const Vec2 way = freeWay(steers->position(), enemy.tranBodyUpper->position()) + error;
    fighter_->playerDirection->input = {.stick = way.unit() * StickInput::fullLength, .touching = true};
    fighter_->playerDirection->PauseCherche = 1;
}

void AILogic::pressJump() {
    PlayerDirection& steering = *fighter_->playerDirection;
    if (jumpWait_ > 0 || !steering.mayJump() || soars(*fighter_)) return;
    steering.TakeJump();
    jumpWait_ = steering.jumpOrShieldTime;
}

bool AILogic::holdIsUnderWay() const {
    return (plan_ == Plan::Jump || plan_ == Plan::Shield) && fighter_->playerDirection->AbilityControl > 0;
}

/// What makes the hard levels hard: a shield raised in a brawl is a second of free blows.
void AILogic::considerShield(float enemyDistance) {
    if (enemyDistance < shieldRange && the<Random>().chance(shieldChance(Level)))
        fighter_->playerDirection->TakeShiled();
}

void AILogic::OriginalAILogic(const Fighter& enemy, float enemyDistance) {
    Random& random = the<Random>();
    considerShield(enemyDistance);
    // An easy player's finger slips off the stick after straying: its skill goes off at no good time, in no good way.
    const bool fumbles = Level <= highestEasyLevel && plan_ == Plan::Stray && random.chance(fumbleChance);
    plan_ = wantsRoom(enemy, enemyDistance) ? Plan::Withdraw : drawPlan(enemyDistance);
    planSteps_ = 0;
    idlePlans_ = plan_ == Plan::Stray || plan_ == Plan::Rest ? idlePlans_ + 1 : 0;
    if (plan_ == Plan::Stray) deviation_ = {random.range(-1.0f, 1.0f), random.range(-1.0f, 1.0f)};
    const bool savesSkill = Level > highestMediumLevel && enemyDistance > skillRange && IsAtk();
    lettingGo_ = fumbles || (plan_ == Plan::Chase && !savesSkill && R_Ability >= random.range(0, 100));
}

AILogic::Plan AILogic::drawPlan(float enemyDistance) const {
    Random& random = the<Random>();
    const bool shieldPays = enemyDistance < shieldRange && fighter_->playerDirection->mayShield();
    const bool mayIdle = idlePlans_ < mostIdlePlans;
    if (Level > highestEasyLevel && siegeSteps_ > longestSiege) return Plan::Chase;
    int draw = random.range(0, R_Cherche + R_Random + R_Shield + R_Jump + R_Rienfaire) - R_Cherche;
    if (draw <= 0) return Plan::Chase;
    if ((draw -= R_Random) <= 0) return mayIdle ? Plan::Stray : Plan::Chase;
    if ((draw -= R_Shield) <= 0) return shieldPays ? Plan::Shield : Plan::Chase;
    if (draw <= R_Jump) return IsAtk() ? Plan::Jump : Plan::Chase;
    return mayIdle ? Plan::Rest : Plan::Chase;
}

Vec2 AILogic::aimAt(const Fighter& enemy) const {
    if (plan_ == Plan::Jump) return {0, 1};
    if (plan_ == Plan::Shield) return {0, -1};
    const Vec2 aim = (enemy.headRigibody->position() - fighter_->transBout->position()).unit();
    return plan_ == Plan::Stray ? aim + deviation_ : aim;
}

void AILogic::push(Vec2 way, float pull) {
    PlayerDirection& steering = *fighter_->playerDirection;
    way = way.unit();
    // Jumps add up: one who points up while rising would jump again and climb out of sight.
    const bool inTheAir = steering.ColTime < PlayerDirection::groundSteps - shortestFlight;
    const bool onlyAims = IsAtk() && plan_ != Plan::Jump;
    if (inTheAir && way.y > steepestClimb && (onlyAims || fighter_->velocity().y > risingSpeed)) way = climbing(way.x);
    const bool dives = soars(*fighter_) && !way.isZero();
    if (dives) way = Vec2{way.x, -1}.unit();
    steering.input = {.stick = way * StickInput::fullLength, .touching = !way.isZero()};
    steering.PauseCherche = dives ? 1 : pull;
}
