/*
 * Fills one dialog for either boost and starts that boost when the video calls back. init must
 * come first, because the texts, the event names and the boost that is started all follow from the
 * type it stores.
 */
#include "ui/ranks/buff_video_dialog.h"

#include "meta/rank/rank_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

static const engine::Registered<VyrRankBuffRewardVideo> registered;

void VyrRankBuffRewardVideo::init(Rank::RankBuffType type) {
    rankBuffType = type;
    gloryIcon->setActive(IsGlory());
    aegisIcon->setActive(!IsGlory());
    title->setKey(IsGlory() ? "Division/buffer1" : "Division/buffer2");
    discript->setKey(IsGlory() ? "Division/Title1" : "Division/Title4");
    // The aegis has no figure to add to its sentence.
    detail->object->parent()->setActive(IsGlory());
    detail->setKey("Division/Title3", {"<color=#FFFB6B>x200%</color>"});
}

void VyrRankBuffRewardVideo::btnVideo() {
    const char* const place = IsGlory() ? "rank_buff1" : "rank_buff2";
    // The event is sent only if Show returns true; the boost itself waits for the callback.
    if (_video.Show([this] { StartBuff(); }, {}, IsGlory() ? "rv_buff1" : "rv_buff2"))
        StatUtilEvent::OnEventAdReward(place);
}

void VyrRankBuffRewardVideo::StartBuff() {
    // Activation precedes onStarted, whose listener on the rank page reads the manager again.
    Rank::RankManager::getInstance().activeRankBuff(rankBuffType);
    UIHandler::ShowNotices(IsGlory() ? "Division/Title5" : "Division/Title6");
    onStarted();
    object->destroy();
}
