/*
 * Runs the room's screen. Init sets what stays fixed while the page stands, such as the code, the
 * region and the host's controls; from then on RefeshView draws each frame from the player objects
 * and FusionGameManager. Buttons and board write to the player's card, the stored choices or the
 * matchmaker, and the result comes back to the widgets through the next refresh. The room's
 * manager has to exist before Init, and for a guest his own player object too.
 */
#include "online/room/room_page.h"

#include "data/duel/game_manager.h"
#include "engine/services/desktop.h"
#include "engine/services/language.h"
#include "framework/audio/audio_manager.h"
#include "framework/global.h"
#include "online/dialogs/terms.h"
#include "online/emoji/emoji_view.h"
#include "online/invite/invite_link.h"
#include "online/match/fusion_game_manager.h"
#include "online/openers.h"
#include "online/room/choices.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/home/outside/share.h"
#include "ui/packs/weapon_and_skin_pack.h"
#include "ui/settings/version_check.h"
#include "ui/stage/map/map_picker.h"

using engine::Ref;
using engine::the;
using online::Card;

namespace {

const engine::Registered<FusionOnlinePatternPage> registered;

// Seat 0 is the host's and seat 1 the guest's, on both devices. Null while nobody sits there.
PlayerObject* guestOfRoom() { return PlayerRegistry::GetPlayer(1); }

bool isGuestReady() { return guestOfRoom() && guestOfRoom()->card().IsReady; }

/// While the room draws the weapons, a player's own choice rests.
Card inForce(const PlayerObject& player) {
    // A copy, so the rule hides a guest's weapon without touching his card, and it shows again
    // when the rule is switched off. The host's own card has been set to 0 by setRandomWeapon.
    Card card = player.card();
    if (FusionGameManager::Instance()->RandomWeapon) card.WeaponIndex = 0;
    return card;
}

/// For this room only. Two new players would not know who is who.
void avoidTheHostsColour() {
    PlayerObject& own = *PlayerObject::Local();
    const PlayerObject* const host = PlayerRegistry::GetPlayer(0);
    const int colour = own.card().ColorIndex, count = int(Global::ColorConfig::skinColors.size());
    // Half the palette away: of 8 colours, 6 becomes (6 + 4) % 8 = 2. It goes to the card directly
    // and not through chooseColour, which would overwrite the stored colour.
    if (host && host->card().ColorIndex == colour) own.set(&Card::ColorIndex, (colour + count / 2) % count);
}

void sound(const char* name) { Audio::AudioManager::Instance().PlayAudioEffect(name); }

void reportInRoom(const char* event, const std::string& way) {
    StatUtilEvent::OnOnlineEvent(event, Matchmaker::Instance().GetRegion(), way, "");
}

}  // namespace

void UIHandler::ShowFusionOnlinePatternPage() {
    ui::openPage<FusionOnlinePatternPage>("UI/Online/FusionOnlinePatternPage")->Init();
}

void FusionOnlinePatternPage::Init() {
    // An invitation leads here from anywhere.
    the<ui::LanHooks>().StopHostOrClient();
    CloseOtherScreens();

    Matchmaker& matchmaker = Matchmaker::Instance();
    matchmaker._onLinePage = object;
    GameManager::Instance().duelType = Duel::DuelType::Fusion;
    isServer = matchmaker.isHost();
    _txtRoomCode->setText(matchmaker.roomCode());
    _txtServer->setKey(online::nameOfRegion(matchmaker.GetRegion()));
    _txtVersion->setText(ui::versionText());

    const FusionGameManager& room = *FusionGameManager::Instance();
    // Both rules have to be set before the first RefeshView. SetData would take a rule that is on
    // for a change and show a notice.
    _weaponSetting->Init(isServer, room.RandomWeapon);
    _mapSetting->Init(isServer, room.RandomMap);
    mapPickerCtrl->SetNetworkClickState(isServer);
    mapHint->setActive(isServer);
    InitBoard();
    PlayerRegistry::Instance().OnPlayerJoined.add(this, [](int) { sound("friend_in"); });
    PlayerRegistry::Instance().OnPlayerLeft.add(this, [](int) { sound("friend_out"); });
    if (!isServer) avoidTheHostsColour();
    RefeshView();

    // Counted from this Init, so a page that opens after a match begins the wait anew.
    after(online::secondsOfPatience, &FusionOnlinePatternPage::AutoLeaveRoom);
    reportInRoom("online_roomin", matchmaker._roomInType);
    online::checkLaunchLink();  // one may have come during the match
}

void FusionOnlinePatternPage::InitBoard() {
    _leftWeaponAndSkin->setActive(isServer);
    _rightWeaponAndSkin->setActive(!isServer);
    weaponAndSkinPack->duelType = Duel::DuelType::Fusion;
    // The board gets the address of choices_, which RefeshView fills. Its two callbacks do not
    // write there: a pick goes to the card and reaches choices_ with the next refresh.
    weaponAndSkinPack->init(&choices_);
    weaponAndSkinPack->onWeaponChosen.add(this, [](bool, int id) { online::chooseWeapon(id); });
    weaponAndSkinPack->onSkinChosen.add(this, [](bool, int id) { online::chooseSuit(id); });
}

void FusionOnlinePatternPage::CloseOtherScreens() const {
    const auto& screens = object->parent()->children();
    // Works on a copy of the list, so that destroying a screen cannot upset the loop. The null
    // test passes over one that went together with an earlier one.
    for (const Ref<engine::Object>& screen : std::vector<Ref<engine::Object>>(screens.begin(), screens.end()))
        if (screen && screen.get() != object) screen->destroy();
}

void FusionOnlinePatternPage::disabled() {
    const bool matchBegins =
        FusionGameManager::Instance() && FusionGameManager::State().Current != GameState::EGameState::Room;
    // The page is switched off when a match begins as well, with the state already past Room. The
    // duel type has to stay Fusion then; in all other cases it goes back to One.
    if (matchBegins) return;
    GameManager::Instance().duelType = Duel::DuelType::One;
    if (object->parent()) CloseOtherScreens();  // a shop or a dialog would be left beneath the home page
}

void FusionOnlinePatternPage::RefeshView() {
    PlayerObject* const own = PlayerObject::Local();
    const FusionGameManager* const room = FusionGameManager::Instance();
    // Without both there is nothing to draw from, and the last picture stays.
    if (!own || !room) return;
    // Worked out anew each frame from the open panels, so no closing handler has to take the mark
    // back. The views are found by seat, and at() throws if a seat has none.
    own->set(&Card::IsEdit, weaponAndSkinPack->IsAnyOpen() || emojiViews.at(own->PlayerIndex())->isOpen());

    const Card card = inForce(*own);
    // The exchange stores the new weapon and yields the old one to compare. When the random rule
    // comes on, inForce turns a 7 into 0, and that counts as a change too.
    const bool weaponChanged = std::exchange(choices_.player1Weapon, card.WeaponIndex) != card.WeaponIndex;
    choices_.player2Weapon = card.WeaponIndex;
    choices_._player1Suit = choices_._player2Suit = Suit(card.SkinIndex, card.SkinIndex, card.ColorIndex);
    // Last, because the board reads choices_, which is complete only now.
    if (weaponChanged) weaponAndSkinPack->weaponPacks.at(own->PlayerIndex())->sync();

    _weaponSetting->SetData(room->RandomWeapon);
    _mapSetting->SetData(room->RandomMap);
    // Under the random rule the picker shows 0, whatever index the room still holds.
    const int map = room->RandomMap ? 0 : room->MapIndex;
    if (map != mapPickerCtrl->mapID()) mapPickerCtrl->updateMapImage(map);
    ShowPlayers();
    ShowButtons();
}

void FusionOnlinePatternPage::ShowPlayers() {
    // The seat counts along with the list: player1ShowCtrl takes 0, the host, and player2ShowCtrl
    // takes 1, the guest.
    for (int seat = 0; OnlinePlayerShowUI* const place : {player1ShowCtrl.get(), player2ShowCtrl.get()}) {
        const PlayerObject* const player = PlayerRegistry::GetPlayer(seat++);
        place->object->setActive(player != nullptr);
        if (player) place->Show(inForce(*player), player == PlayerObject::Local());
    }
    _objNoPlayer2->setActive(!guestOfRoom());
}

void FusionOnlinePatternPage::ShowButtons() {
    // It is the guest's mark that counts on both devices: it lights the host's start button and
    // words the guest's own ready button.
    const bool isReady = isGuestReady();
    _objStartButton->setActive(isServer && isReady);
    _objGrayStartButton->setActive(isServer && !isReady);
    txtWaiting->setKey(guestOfRoom() ? "Label/Online/GuestNotReady" : "Label/Lan/Waiting");
    _objKickoutButton->setActive(isServer && guestOfRoom());
    _objReadyButton->setActive(!isServer);
    // Only at a change: a button under a finger wears a picture of its own.
    if (std::exchange(shownReady_, isReady) == isReady) return;
    _txtReadyButton->setKey(isReady ? "Wifi/Cancel" : "Wifi/Ready");
    _imgReadyButton->picture = isReady ? _cancelSprite : _readySprite;
}

// The guest may have changed his mind while the button was down.
void FusionOnlinePatternPage::Go() {
    // StartGame tests the host, the number of players and the state, but not readiness, so that is
    // tested here.
    if (isGuestReady()) Matchmaker::Instance().StartGame();
}

void FusionOnlinePatternPage::OnReadyBtnClick() {
    if (PlayerObject* const own = PlayerObject::Local()) own->set(&Card::IsReady, !own->card().IsReady);
}

void FusionOnlinePatternPage::OnKickoutBtnClick() {
    const Ref<PlayerObject> guest = guestOfRoom();
    if (!guest) return;
    const auto& texts = the<engine::Language>();
    const Ref<VyrAlertDialog> question = VyrAlertDialog::Load();
    question->init(texts.text("UI/ONLINE/ROOM/KICKTITLE"),
                   engine::format(texts.text("UI/ONLINE/ROOM/KICKTEXT"), guest->card().PlayerName));
    // By the answer, somebody else may sit in his place.
    question->alertEvent.add(this, [guest](VyrAlertDialog::AlertSelect answer) {
        if (answer == VyrAlertDialog::AlertSelect::Yes && guest) Matchmaker::Instance().KickGuest();
    });
}

void FusionOnlinePatternPage::OnHomeBtnClick() {
    const auto leave = [page = Ref(this)] {
        // The question may outlast the page. If the room has ended meanwhile, a late answer does
        // nothing.
        if (!page) return;
        online::goHome();
        // Here "2" stands for leaving by the player's own choice; Matchmaker::sessionEnded sends
        // the same event with "1" after a kick.
        reportInRoom("online_backtomain", "2");
    };
    // A host who is still alone is asked the same as a guest, since there is nobody to send away.
    const char* const question = isServer && guestOfRoom() ? "UI/ONLINE/ROOMACT/Disband" : "UI/ONLINE/ROOMACT/Exit";
    UIHandler::ShowAlertView(the<engine::Language>().text(question), leave, {});
}

void FusionOnlinePatternPage::OnCopyBtnClick() {
    the<engine::Clipboard>().setText(_txtRoomCode->text);
    UIHandler::ShowNotices("DATA/IDCOPIED");
}

void FusionOnlinePatternPage::OnShareBtnClick() { ui::share(online::inviteLink()); }

// Runs when the time set in Init is up, for host and guest alike, each by his own device's count.
void FusionOnlinePatternPage::AutoLeaveRoom() {
    online::tell("UI/ONLINE/LOBBY/DESTROYROOM");
    online::goHome();
}
