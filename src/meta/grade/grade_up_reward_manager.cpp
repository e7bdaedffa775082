/*
 * Offers gold for a video after a fight and pays it out. OnShow asks IsReward and opens the
 * dialog; PlayAds then runs the video, and EndFightResult is the way on from there whether it
 * succeeds or fails. The offer depends on a stored flag that OnCosetFlag sets at the first
 * spending. A separate stored count of doublings is used up by OnReward.
 */
#include "meta/grade/grade_up_reward_manager.h"

#include "data/configs/system_config.h"
#include "data/duel/game_manager.h"
#include "meta/common/shorthands.h"
#include "meta/gold/gold_manager.h"
#include "meta/rewards/item_manager.h"
#include "meta/screens.h"
#include "platform/ads/ad_config.h"
#include "platform/ads/ad_manager_max.h"

using namespace meta;

namespace Game {
namespace {

constexpr const char* doublingsKey = "GradeUpReward_curRewardCount";
constexpr const char* costFlagKey = "GradeUpReward_costFlag";

void endFightResult() { Screens::Instance().EndFightResult(); }

}  // namespace

GradeUpRewardManager::GradeUpRewardManager() { OnInit(); }

GradeUpRewardManager& GradeUpRewardManager::instance() { return engine::the<GradeUpRewardManager>(); }

void GradeUpRewardManager::OnInit() {
    _costFlag = preferences().getInt(costFlagKey);
    _curRewardCount = preferences().getInt(doublingsKey);
    _closeTime = tables().GetSystemConfig().adcountdown;
    _startLevel = tables().GetSystemConfig().adstartlevel;
}

bool GradeUpRewardManager::IsReward(int curLevel) const {
    using enum Duel::DuelType;
    const Duel::DuelType mode = GameManager::Instance().duelType;
    // Asks for the same ad id that PlayAds shows, so the dialog does not open while that video is
    // not loaded.
    return _costFlag >= 1 && curLevel >= _startLevel && (mode == One || mode == Two || mode == TeamBattle) &&
           Ad::AdManagerMax::adMgr().IsRewardVideoLoaded(Ad::AdConfig::AD_ID_REWARD2);
}

bool GradeUpRewardManager::OnShow(int curLevel, const std::function<void()>& CloseCallback) {
    // On false the callback is not run, so the caller has to carry on with the result page itself.
    if (!IsReward(curLevel)) return false;
    Screens::Instance().ShowGradeUpOffer(_closeTime, CloseCallback);
    return true;
}

void GradeUpRewardManager::PlayAds() {
    // A failed video goes straight to endFightResult; a watched one gets there through
    // AddGoldReward, which hands it on as a callback.
    video_.Show([this] { handleRewardAccept(); }, endFightResult, {}, Ad::AdConfig::AD_ID_REWARD2);
}

void GradeUpRewardManager::handleRewardAccept() {
    AddGoldReward();
    // IsAutoAds is read when the video ends, so it must still tell how this video was started.
    StatUtilEvent::OnEventPlayGradeUpReward(IsAutoAds ? CloseGradeUpRewardType::Auto : CloseGradeUpRewardType::Ads);
}

void GradeUpRewardManager::AddGoldReward() {
    Gold::GoldManager::getInstance().addGold(rewardGold);
    Item::ItemManager::instance().OnShowWithGold(rewardGold, endFightResult);
}

void GradeUpRewardManager::OnCosetFlag(FirstCostType type, int id) {
    if (_costFlag != 0) return;
    _costFlag = 1;
    preferences().setInt(costFlagKey, _costFlag);
    StatUtilEvent::OnEventFirstCost(type, id);
}

int GradeUpRewardManager::OnReward(int curRewrd) {
    // Lowered and stored without a check, so IsEmpty() is for the caller to ask first.
    preferences().setInt(doublingsKey, --_curRewardCount);
    return saturatedSum(curRewrd, curRewrd);
}

}  // namespace Game
