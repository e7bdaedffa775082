// Who invites, and to which room.
#include "data/player/checked_choices.h"
#include "engine/services/language.h"
#include "engine/services/parse.h"
#include "engine/services/utf8_check.h"
#include "online/dialogs/terms.h"
#include "online/invite/invite_link.h"
#include "online/openers.h"
#include "online/session/matchmaker.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/widgets/portrait.h"

// Fills itself from an invitation and joins that room if the player accepts. Missing or odd values
// are shown as blanks or defaults; the room code and the region are tested only on acceptance, so
// the view also opens for a link that leads nowhere.
class FusionInviteView : public engine::Behaviour {
public:
    engine::Ref<Portrait> portrait;
    engine::Ref<engine::Label> txtName, txtLevel, txtRoom, txtVersion, txtServer;

    void SetPlayerData(const online::Invite& payload);
    void OnInviteButtonClick();
    void OnCancelButtonClick() { object->destroy(); }

private:
    // Kept from SetPlayerData for the click, and not yet tested as a code or a region.
    std::string _roomCode, _server;
};
BOOST_DESCRIBE_STRUCT(FusionInviteView, (),
                      (portrait, txtName, txtLevel, txtRoom, txtVersion, txtServer, OnInviteButtonClick,
                       OnCancelButtonClick))

namespace {

const engine::Registered<FusionInviteView> registered;

// Exactly six digits, kept as text: "004217" passes with its zeros, "4217" and an empty text do
// not.
bool isRoomCode(const std::string& text) {
    return text.size() == 6 && text.find_first_not_of("0123456789") == text.npos;
}

bool isRegion(const std::string& text) { return std::ranges::count(Matchmaker::optionsValues, text) > 0; }

}  // namespace

void UIHandler::ShowFusionInviteView(const online::Invite& playerData) {
    ui::openPage<FusionInviteView>("UI/Online/FusionInviteView")->SetPlayerData(playerData);
}

void FusionInviteView::SetPlayerData(const online::Invite& payload) {
    // A missing key gives an empty text, where at() alone would throw.
    const auto text = [&](const char* key) {
        return payload.contains(key) ? engine::utf8::plainName(payload.at(key)) : "";
    };
    // Missing or not a number counts as 0.
    const auto number = [&](const char* key) { return engine::parseInt(text(key)).value_or(0); };
    _roomCode = text("roomCode");
    _server = text("server");

    Common::SettingSaveData look;
    look.iconid = number("head");
    look._frameid = number("frame");
    look._pendantid = number("pendant");
    // The ids come from someone else's link, so they pass the check before the portrait gets them.
    look = checked::settings(look);
    portrait->show(look.iconid, look._frameid, look._pendantid);

    const auto& texts = engine::the<engine::Language>();
    txtName->setText(text("name"));
    txtLevel->setKey("Label/Level", {std::to_string(number("level"))});
    txtRoom->setText(texts.text("UI/ONLINE/LOBBY/SEARCHCODE") + _roomCode);
    txtVersion->setText(texts.text("UI/ONLINE/LOBBY/GAMEVERSION") + text("version"));
    // Only a known code is turned into a region's name; any other is shown as text.
    txtServer->setText(texts.text("UI/ONLINE/LOBBY/SERVER") +
                       (isRegion(_server) ? texts.text(online::nameOfRegion(_server)) : _server));
    StatUtilEvent::OnOnlineEvent("online_inviteshow", Matchmaker::Instance().GetRegion(), _server, "");
}

void FusionInviteView::OnInviteButtonClick() {
    // Closed first, so the view goes whatever comes of the tests below.
    object->destroy();
    Matchmaker& matchmaker = Matchmaker::Instance();
    if (!isRoomCode(_roomCode) || !isRegion(_server)) return;
    if (_roomCode == matchmaker.roomCode() && _server == matchmaker.GetRegion()) return;  // leaving it would close it
    // The region is set before the join, since a code is meant together with its region, as in the
    // comparison above.
    matchmaker.SetRegion(_server);
    matchmaker.TryJoinSession(_roomCode);
    StatUtilEvent::OnOnlineEvent("online_inviteenter", _server, txtServer->text, "");
}
