/*
 * Plays a spin whose result is known from the start. SetItemData opens a fixed set of cells and
 * starts a tween of one angle; for each new angle ShowAngle places the cells, refills those that
 * come into sight and lets the pointer tick. After the set time the reward view opens and this
 * page is destroyed. All of it runs on the real clock, so a stopped game doesn't hold it up.
 */
#include "ui/wheels/turn_table_view.h"

#include <numbers>

#include "data/configs/quality_color_config.h"
#include "data/player/user_data_manager.h"
#include "framework/audio/audio_manager.h"
#include "platform/ads/ad_manager_max.h"
#include "ui/common.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/reward_look.h"
#include "ui/wheels/openers.h"
#include "ui/wheels/wheel_page.h"

using namespace engine;

namespace {

const Registered<VyrTurnTableItem> item;
const Registered<VyrTurnTableView> view;

// At 11.25 degrees a field, 32 fields make a full circle.
constexpr float radius = 1122, degreesPerField = 11.25f;
// 160 fields of 11.25 degrees are 1800 degrees, or five full turns.
constexpr int fieldsPerSpin = 160;
constexpr int fieldsEachSide = 5, fieldsInSight = 2 * fieldsEachSide + 1;

// Shares of the view's life: the wheel runs out, rolls into the prize's middle, and stands for the rest.
constexpr float runningShare = 0.82f, settlingShare = 0.06f;

constexpr float flickDegrees = -16, flickSeconds = 0.12f;  // of the pointer, as a field passes

// The remainder of a negative number is negative in C++, so the count is added once more: -5 of 11
// gives 6. The count must not be 0.
int wrapped(int index, int count) { return (index % count + count) % count; }

// Rounds to the nearest field, so the change comes halfway between two: 5.6 degrees is still field
// 0, 5.7 is field 1.
int fieldUnderPointer(float degrees) { return int(std::lround(degrees / degreesPerField)); }

void showInterstitial() {
    if (UserDataManager::GetInstance().banAds) return;
    Ad::AdManagerMax::adMgr().shownFullScreenVideo(Ad::AdConfig::AD_ID_FULL_SCREEN, {}, "int_main_show");
}

}  // namespace

// For gold the prize's id is the amount, so an id of 500 shows as "X500"; other prizes have no
// count.
void VyrTurnTableItem::SetUIData(const TurnTableConfig::TurnTableProbability& prize) {
    const auto type = static_cast<RewardItemType>(prize.type);
    const ui::RewardLook look = ui::lookOf(type, prize.id);
    const bool isGold = type == RewardItemType::Gold;
    imgBG->colour = QualityColorConfig::GetQualityColor(look.quality);
    imgIcon->picture = look.picture;
    if (isGold) txtName->setKey("UI/Coin");
    else txtName->setText(look.caption);
    txtCount->setText(isGold ? format("X{0}", prize.id) : "");
}

void UIHandler::ShowTurnTableView(const std::vector<TurnTableConfig::TurnTableProbability>& config, int tableId,
                                  int rewardIndex, int animationClip, bool isSpecial) {
    ui::openPage<VyrTurnTableView>("UI/TurnTable/TurnTableView")
        ->SetItemData(config, tableId, rewardIndex, animationClip, isSpecial);
}

void VyrTurnTableView::SetItemData(const std::vector<Slot>& config, int tableId, int rewardIndex, int animationClip,
                                   bool isSpecial) {
    // The view keeps its own copy, as cells are refilled from it during the whole spin. The
    // prizes, the reward's index and the cells must all be in place before ShowAngle is first
    // called.
    _turnTableProbabilities = config;
    _rewardIndex = rewardIndex;
    for (const auto& decoration : _objSpecials) decoration->setActive(isSpecial);
    ui::showWheelTitle(*_textTableDetailName, tableId);
    for (int count = 0; count < fieldsInSight; ++count)
        _turnTableItems.push_back(ui::openUnder<VyrTurnTableItem>(_transTable, field));
    ShowAngle(0);

    // The wheel halts beside the prize first: a near miss of -4 stops it at 1796 degrees, and the
    // second tween rolls it to 1800. Of 5 seconds, 4.1 go to the run, 0.3 to the roll, and 0.6
    // remain for standing still. An animation number outside nearMisses throws.
    constexpr float onPrize = fieldsPerSpin * degreesPerField;
    play(Sequence()
             .append(Turning(onPrize + nearMisses.at(animationClip), runningShare * _tableAnimatorTime))
             .append(Turning(onPrize, settlingShare * _tableAnimatorTime).eased(Ease::inOutSine))
             .call([] { Audio::AudioManager::Instance().PlayAudioEffect("wheel_win"); })
             .tween()
             .realTime());
    after(_tableAnimatorTime, &VyrTurnTableView::OnAnimationEnd, Clock::real);
}

// Slows down towards the end unless the caller sets another easing, as the roll into the prize
// does.
Tween VyrTurnTableView::Turning(float to, float seconds) {
    const auto get = [this] { return eulerAnglesZ; };
    const auto set = [this](float degrees) { ShowAngle(degrees); };
    return tween::between(*this, get, set, to, seconds).eased(Ease::outCubic);
}

void VyrTurnTableView::ShowAngle(float degrees) {
    const int middle = fieldUnderPointer(degrees);
    // The exchange stores the new angle and hands back the old one. A frame that skips several
    // fields still makes a single tick.
    if (middle != fieldUnderPointer(std::exchange(eulerAnglesZ, degrees))) Tick();

    for (int position = middle - fieldsEachSide; position <= middle + fieldsEachSide; ++position) {
        // Eleven neighbouring positions have eleven different remainders, so no two share a cell.
        // When the wheel moves on by one field, only the cell that fell out of sight is used
        // again.
        VyrTurnTableItem& cell = *_turnTableItems[wrapped(position, fieldsInSight)];
        // A new cell has no position yet, so the first call fills them all; later a cell is filled
        // only when its position changes.
        if (std::exchange(cell.position, position) != position) {
            // Counts back from the end so that position 160 shows the reward. With 10 prizes and
            // reward 3, position 158 shows entry 1.
            const int entry = wrapped(_rewardIndex + position - fieldsPerSpin, int(_turnTableProbabilities.size()));
            cell.SetUIData(_turnTableProbabilities[entry]);
        }
        // Degrees clockwise from the top, where 0 puts the cell straight above the centre. The
        // cell is turned by the opposite angle, so that its upper side points outwards.
        const float fromNoon = float(position) * degreesPerField - degrees;
        const float arc = fromNoon * std::numbers::pi_v<float> / 180;
        cell.object->need<Rect>().at = Vec2{std::sin(arc), std::cos(arc)} * radius;
        cell.object->setLocalAngle(-fromNoon);
    }
}

// The pointer returns evenly from -16 degrees in 0.12 s and passes -8 after 0.06 s; fields that go
// by before that make no tick.
void VyrTurnTableView::Tick() {
    // At full speed the fields pass faster than the ear can tell them apart.
    if (pointer->localAngle() < flickDegrees / 2) return;
    Audio::AudioManager::Instance().PlayAudioEffect("wheel_tick");
    pointer->setLocalAngle(flickDegrees);
    play(tween::turnLocal(*pointer, 0, flickSeconds).eased(Ease::linear).realTime());
}

void VyrTurnTableView::OnAnimationEnd() {
    const Slot& prize = _turnTableProbabilities.at(_rewardIndex);
    // The advert is handed over as a plain function that needs nothing of this page, which is
    // destroyed on the next line.
    UIHandler::OpenLevelPassRewardView({prize.type}, {prize.id}, true, showInterstitial, {});
    object->destroy();
}
