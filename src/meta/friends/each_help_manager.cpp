/*
 * Keeps ids, flags and points of the friends' programme in preferences and passes account requests
 * on to the gateway. The points that can be spent are not stored but worked out at each read, from
 * the own points, the friend's points and those spent. AddEachHelpScore and SetCostScore raise the
 * own and the spent part and then save to the cloud. The search for a free id also needs tryTime,
 * which counts down across the gateway's answers.
 */
#include "meta/friends/each_help_manager.h"

#include "data/configs/each_help_config.h"
#include "data/player/player_data_base.h"
#include "data/player/progress_keys.h"
#include "engine/services/desktop.h"
#include "engine/services/random.h"
#include "meta/common/shorthands.h"
#include "meta/friends/each_help_gateway.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/screens.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/stat_util_event.h"

using namespace meta;

namespace {

// Saved values hang on these strings: under a changed key the old count would no longer be found.
constexpr const char* boundPlayersKey = "BindPlayerCountKey";
constexpr const char* boundGradesKey = "BindAccountScoreKEY";

// A stored time in another pattern does not parse, and CheckCanUnBind then lets the player unbind
// at once.
constexpr const char* bindingTimePattern = "yyyy-MM-dd HH:mm:ss";
constexpr int bindingDays = 7;

FirebaseEachHelpManager& gateway() { return FirebaseEachHelpManager::Instance(); }

}  // namespace

EachHelpManager& EachHelpManager::Instance() { return engine::the<EachHelpManager>(); }

std::string EachHelpManager::PlayerEachHelpID() const { return preferences().getString(ProgressKeys::referralId); }

void EachHelpManager::SetPlayerEachHelpID(const std::string& id) {
    preferences().setString(ProgressKeys::referralId, id);
}

// This read may write: with no id stored and the player signed in, the account's id is taken over
// and saved. An id that is already stored is not replaced. PlayerEachHelpID reads without this
// step.
std::string EachHelpManager::GetPlayerEachHelpID() {
    if (PlayerEachHelpID().empty() && CheckIsAuthenticated())
        SetPlayerEachHelpID(ServerManagerEditor::Instance().GetID());
    return PlayerEachHelpID();
}

std::string EachHelpManager::GetBindingEachHelpID() const { return preferences().getString(ProgressKeys::friendId); }

bool EachHelpManager::CheckIsAuthenticated() const { return ServerManagerEditor::Instance().Authenticated(); }

void EachHelpManager::CopyAccount() {
    if (PlayerEachHelpID().empty()) {
        Screens::Instance().ShowNotice(gateway().HasService() ? "EachHelpEvent/CopyFailed" : "EachHelpEvent/NoService");
        return;
    }
    engine::the<engine::Clipboard>().setText(PlayerEachHelpID());
    Screens::Instance().ShowNotice("EachHelpEvent/CopySucceeded");
    ReportCopy();
}

void EachHelpManager::ReportCopy() const {
    StatUtilEvent::OnEachHelpEvent("EachHelp_copy", std::to_string(bindPlayerCount()),
                                   std::to_string(GetEachHelpScore()));
}

int EachHelpManager::bindPlayerCount() const { return preferences().getInt(boundPlayersKey); }

void EachHelpManager::SetBindPlayerCount(int count) { preferences().setInt(boundPlayersKey, count); }

int EachHelpManager::BindAccountLevel() const { return preferences().getInt(boundGradesKey); }

void EachHelpManager::SetBindAccountLevel(int level) { preferences().setInt(boundGradesKey, level); }

// Flags are stored as numbers, and only 1 counts as set.
bool EachHelpManager::isCreateAcount() const { return preferences().getInt(ProgressKeys::hasAccount) == 1; }

bool EachHelpManager::isBindAcount() const { return preferences().getInt(ProgressKeys::hasFriend) == 1; }

void EachHelpManager::SetIsBindAcount(bool bound) { preferences().setInt(ProgressKeys::hasFriend, bound ? 1 : 0); }

// A friend bound on a Monday at 10:00 can be unbound from the next Monday at 10:00. If no binding
// time can be read, nothing holds the player back.
bool EachHelpManager::CheckCanUnBind() const {
    const auto bound = engine::DateTime::parse(preferences().getString("BINDEACHHELPIDTIMEKEY"), bindingTimePattern);
    return !bound || wallClock().now() - *bound >= engine::TimeSpan::fromDays(bindingDays);
}

// Until own points are stored, they follow from the grade: with selfUpPoint 10, grade 5 gives 50.
// The first AddEachHelpScore stores the sum, 70 after adding 20, and from then on the grade no
// longer enters here.
int EachHelpManager::PlayerEachHelpScore() const {
    const int forGradesSoFar =
        tables().GetEachHelpConfig().selfUpPoint * Game::PlayerGradeManager::GetInstance().Level();
    return preferences().getInt(ProgressKeys::ownPoints, forGradesSoFar);
}

void EachHelpManager::SetPlayerEachHelpScore(int score) { preferences().setInt(ProgressKeys::ownPoints, score); }

int EachHelpManager::BindEachHelpScore() const { return preferences().getInt(ProgressKeys::friendPoints); }

// The spender's id is part of the key, so each id has its own total, which starts at 0.
int EachHelpManager::CostEachHelpScore() const {
    return preferences().getInt(ProgressKeys::spentPoints + CostScorePlayerID());
}

void EachHelpManager::SetCostEachHelpScore(int score) {
    preferences().setInt(ProgressKeys::spentPoints + CostScorePlayerID(), score);
}

std::string EachHelpManager::CostScorePlayerID() const { return preferences().getString(ProgressKeys::spenderId); }

// With 50 own points, 30 from the friend and 20 spent, 60 are left; with 100 spent the result is
// 0, not -20. A negative spent total counts as 0, so it cannot add points, and the subtraction
// cannot overflow.
int EachHelpManager::GetEachHelpScore() const {
    const int earned = saturatedSum(PlayerEachHelpScore(), BindEachHelpScore());
    const int spent = std::max(CostEachHelpScore(), 0);
    return earned > spent ? earned - spent : 0;
}

void EachHelpManager::AddEachHelpScore(int score) {
    SetPlayerEachHelpScore(saturatedSum(PlayerEachHelpScore(), score));
    PlayerDataBase::Instance().SaveToCould();
}

void EachHelpManager::SetCostScore(int costScore) {
    SetCostEachHelpScore(saturatedSum(CostEachHelpScore(), costScore));
    PlayerDataBase::Instance().SaveToCould();
}

void EachHelpManager::CreatePlayerId(const Callback& success) {
    // The budget is set anew for each search. With idTries at 3, at most three ids are checked,
    // because tryAnother lowers the count before it asks again.
    tryTime = idTries;
    CheckPlayerEachHelpID(GetRandomId(), success);
}

std::string EachHelpManager::GetRandomId() const {
    constexpr std::size_t digits = 8;
    // The zeros in front guarantee eight digits to cut off, however short the number is. A draw of
    // 12345678 at 1700000123456 milliseconds gives "a_1234567800123456".
    const std::string milliseconds = std::string(digits, '0') + std::to_string(wallClock().utcNow().unixMilliseconds());
    const int drawn = engine::the<engine::Random>().range(10'000'000, 99'999'999);
    return "a_" + std::to_string(drawn) + milliseconds.substr(milliseconds.size() - digits);
}

void EachHelpManager::CheckPlayerEachHelpID(const std::string& id, const Callback& success) {
    // The id and the callback are captured by copy, because a gateway may answer after this call
    // has returned. The id is stored before success runs, so the callback can already read it.
    const auto take = [this, id, success] {
        SetPlayerEachHelpID(id);
        if (success) success();
    };
    const auto tryAnother = [this] {
        if (--tryTime > 0) CheckPlayerEachHelpID(GetRandomId(), {});
    };
    // The base gateway runs neither callback for an id that is not empty, so with it no id is
    // stored here.
    gateway().CheckPlayerId(id, take, tryAnother);
}

void EachHelpManager::CreateAccount(const Callback& success, const Callback& fail) {
    gateway().CreateAccount(success, fail);
}

void EachHelpManager::BindAccount(const std::string& bindaccount, const Callback& success, const Callback& fail) {
    gateway().BindAccount(bindaccount, success, fail);
}

void EachHelpManager::UploadScore(int score, const Callback& success, const Callback& fail) {
    gateway().UploadScore(score, success, fail);
}

// The base gateway calls back into this class and sets the number of bound players before the
// action runs.
void EachHelpManager::DownLoadScore(const Callback& action) { gateway().DownLoadScore(action); }

void EachHelpManager::UnBindAccount(const Callback& success, const Callback& fail) {
    gateway().UnBindAccount(success, fail);
}
