/*
 * Pays 20 gold through either of two buttons and remembers the payments in the preferences.
 * YoutubeItem chooses in created which of the two is visible, by a flag that its own tap sets, and
 * the tap then puts the share button in its place. A tap on ShareItem goes through ui::share and
 * comes back in NativeCallBack, where the stored date decides whether gold follows.
 */
#include "ui/home/outside/share_items.h"

#include "data/duel/game_manager.h"
#include "data/reward_item_type.h"
#include "engine/services/desktop.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"
#include "meta/gold/gold_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/config/remote_config_manager.h"
#include "ui/common.h"
#include "ui/home/outside/share.h"
#include "ui/rewards/openers.h"

using namespace engine;
using platform::ShareResult;

namespace {

const Registered<YoutubeItem> youtubeItem;
const Registered<ShareItem> shareItem;

constexpr const char* YoutubeKey = "YoutubeKey";
constexpr const char* LastRewardDateKey = "LastRewardDate";
constexpr std::string_view datePattern = "MM/dd/yyyy HH:mm:ss";

std::string VideoChannel() { return Common::RemoteConfigManager::GetInstance().GetYoutubeUrl(); }

void GiveReward(int enter_type) {
    constexpr int gold = 20;
    Gold::GoldManager::getInstance().addGold(gold);
    UIHandler::ShowCommonRewardView({int(RewardItemType::Gold)}, {gold}, {}, {});
    StatUtilEvent::OnShareBtnClick("Share_Claim", enter_type);
}

// Compares calendar dates, not a span of 24 hours: gold paid at 23:59 can be followed by more at
// 00:01. A stored text that yields no date counts as not rewarded.
bool WasRewardedToday() {
    const auto last = DateTime::parse(the<Preferences>().getString(LastRewardDateKey), datePattern);
    return last && last->date() == the<WallClock>().now().date();
}

int EnterTypeOf(ShareResult result) {
    if (result == ShareResult::Shared) return 1;
    return result == ShareResult::NotShared ? 2 : 3;
}

}  // namespace

void YoutubeItem::created() {
    const bool used = the<Preferences>().getInt(YoutubeKey) != 0;
    objShareItem->setActive(used);
    object->setActive(!used);
    if (!VideoChannel().empty()) return;
    caption->setKey("Label/Reward");  // the gold is there all the same
    icon->picture = "icons/c_chest_all";
}

void YoutubeItem::OnYoutubeButtonClick() {
    ui::rebound(object, [this] {
        // Set before the link opens, so the visit is already noted when the player leaves the
        // game.
        the<Preferences>().setInt(YoutubeKey, 1);
        the<Links>().open(VideoChannel());
        GiveReward(0);
        object->setActive(false);
        objShareItem->setActive(true);
    });
}

void ShareItem::enabled() { _shareTips->setActive(GameManager::Instance().shareTipsActive && !WasRewardedToday()); }

// The hint waits until the player has been somewhere else.
void ShareItem::disabled() { GameManager::Instance().shareTipsActive = true; }

void ShareItem::OnShareButtonClick() {
    // The answer may come when the button is gone. The reference is tested first, and a late
    // answer then does nothing, gold included.
    ui::rebound(object, [item = Ref(this)] {
        ui::share(ui::challenge(), [item](ShareResult result, const std::string&) {
            if (item) item->NativeCallBack(result);
        });
    });
}

// Phones often cannot tell whether anything was shared, so the gold does not depend on it.
void ShareItem::NativeCallBack(ShareResult result) {
    StatUtilEvent::OnShareBtnClick("Share_Click", EnterTypeOf(result));
    if (WasRewardedToday()) return;
    // Stored before the gold is given, so a second answer on the same day stops at the test above.
    // The click itself is counted each time.
    the<Preferences>().setString(LastRewardDateKey, the<WallClock>().now().toText(datePattern));
    _shareTips->setActive(false);
    GiveReward(EnterTypeOf(result));
}
