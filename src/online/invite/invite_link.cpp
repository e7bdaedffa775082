/*
 * Packs a player's look, level, room and region into a link and reads such a link back into pairs.
 * The pairs travel as one base64 text behind either the game's own address or that of a web page,
 * and one reader takes both forms. A launch link waits in the handset until a check finds the
 * player in the menus; its pairs then go to the invitation view.
 */
#include "online/invite/invite_link.h"

#include <boost/algorithm/string/erase.hpp>

#include "data/player/user_data_manager.h"
#include "engine/services/codecs.h"
#include "engine/services/parse.h"
#include "engine/services/utf8_check.h"
#include "framework/global.h"
#include "meta/grade/player_grade_manager.h"
#include "online/openers.h"
#include "online/session/matchmaker.h"
#include "platform/bridge/handset.h"
#include "platform/config/configuration.h"
#include "ui/common.h"

using engine::the;

namespace online {
namespace {

constexpr std::string_view deepLinkStart = "tolvaner://platformapi/startapp?", sharePagePath = "/share/index.html?";

struct LaunchWatch : engine::Behaviour {
    void paused(bool inBackground) override {
        if (!inBackground) checkLaunchLink();
    }
};

}  // namespace

// The name comes last, since nothing is escaped.
std::string inviteLink() {
    const Common::SettingSaveData& own = UserDataManager::GetInstance().settingSaveData;
    const Matchmaker& matchmaker = Matchmaker::Instance();
    const std::string payload = engine::base64Encode(
        engine::format("head={0}&frame={1}&pendant={2}&level={3}&roomCode={4}&version={5}&server={6}&name={7}",
                       own.iconid, own._frameid, own._pendantid, Game::PlayerGradeManager::GetInstance().Level(),
                       matchmaker.roomCode(), Global::VER_NAME, matchmaker.GetRegion(), own.name));
    const std::string host = platform::configuration().CustomStr("SharePageHost");
    return (host.empty() ? std::string(deepLinkStart) : "https://" + host + std::string(sharePagePath)) + payload;
}

std::optional<Invite> readInvite(std::string_view link) {
    // Whatever stands before the page's path goes, so the host need not be known here. A link
    // without the path passes whole to the next step, which takes out the game's own start.
    if (const std::size_t at = link.find(sharePagePath); at != link.npos) link.remove_prefix(at + sharePagePath.size());
    const auto payload = engine::base64Decode(boost::erase_all_copy(std::string(link), deepLinkStart));
    if (!payload || !engine::utf8::isSound(*payload)) return std::nullopt;
    Invite invite;
    for (const std::string& part : engine::split(*payload, '&')) {
        // The first value of a key holds: a name could bring pairs of its own.
        if (const auto pair = engine::split(part, '='); pair.size() == 2) invite.try_emplace(pair[0], pair[1]);
    }
    return invite;
}

void checkLaunchLink() {
    auto& watch = the<engine::Ref<LaunchWatch>>();
    if (!watch) watch = engine::device().make("LaunchWatch", &the<engine::Scenes>().kept()).add<LaunchWatch>();
    // Tested before the link is taken: outside the menus it stays in the handset for a later
    // check, though the watch is set up already.
    if (!isInMenus()) return;
    // Taken and cleared in one step, so a link opens one view at most and an unreadable one is not
    // tried again.
    const std::string link = std::exchange(the<platform::Handset>().launchLink, "");
    if (link.empty()) return;
    if (const std::optional<Invite> invite = readInvite(link)) UIHandler::ShowFusionInviteView(*invite);
}

}  // namespace online
