// The canvas of an online match. Time never stops here: what is opened over the fight leaves it running.
#include "battle/round/game_begin.h"
#include "engine/services/language.h"
#include "framework/audio/audio_manager.h"
#include "online/canvas/player_panels.h"
#include "online/match/fusion_game_begin.h"
#include "online/match/match_events.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "ui/common.h"
#include "ui/fight/controls/dual_joystick_touch_controller.h"
#include "ui/settings/setting_layer.h"

using namespace engine;

// Events from two sources drive this canvas. GameBegin tells of new controls and of the go,
// FusionGameBegin of the match, the fight, a point and the result. The path is: the match lifts
// the cover, the fight plays the two shouts under objMask, the go takes the mask away and slides
// the head panels out, a point brings both back, and the result swaps the head panels for the
// result panels.
class FusionGamingUI : public Behaviour {
public:
    static constexpr int countDownTime = 5;

    Ref<DualJoystickTouchContoller> controls;
    // Both lists are indexed by seat without a check, so each must hold an entry for seat 0 and
    // for seat 1.
    std::vector<Ref<FusionGamingPlayerHeadUI>> fusionGamingPlayerHeadUIs;  // these two by seat
    std::vector<Ref<FusionGamingPlayerResultUI>> fusionGamingPlayerResultUI;
    Ref<Object> cover;  // until both devices have their first round standing
    Ref<Object> objMask, objGameEndMask;
    Ref<Object> objHome, objSetting, objEdit;
    Ref<Object> rectReady, rectGo;
    Ref<Label> verdict, txtEndTime;

    void created() override {
        objEdit->setActive(false);  // the controls lie under the cover
        GameBegin& round = *GameBegin::GetInstance();
        round.onControlsChanged.add(this, [this] { controls->SetJoystick(GameBegin::lineup()); });
        round.onGo.add(this, &FusionGamingUI::ReadyGoEnd);
        FusionGameBegin& match = *FusionGameBegin::GetInstance();
        match.onMatchBegun.add(this, &FusionGamingUI::OnGameInit);
        match.onFightBegun.add(this, &FusionGamingUI::OnGameStart);
        match.onPoint.add(this, &FusionGamingUI::OnGameEnd);
        match.onResult.add(this, &FusionGamingUI::OnGameResult);
    }

    void OnHomeButtonClick() {
        ui::rebound(objHome, [] {
            // A match at stake comes first: a host in the middle of one is asked whether to
            // surrender, and only otherwise whether to disband. The choice changes nothing but the
            // words, as giveUp is passed along in all three cases.
            const bool givesUp = FusionGameBegin::GetInstance()->isAtStake();
            const char* const question = givesUp                           ? "UI/ONLINE/ROOMACT/Surrender"
                                         : Matchmaker::Instance().isHost() ? "UI/ONLINE/ROOMACT/Disband"
                                                                           : "UI/ONLINE/ROOMACT/Exit";
            UIHandler::ShowAlertView(the<Language>().text(question), giveUp, {});
        });
    }
    void OnSettingButtonClick() {
        ui::rebound(objSetting, [] { VyrSettingLayer::Show(/*setTimeScale*/ false); });
    }

private:
    static constexpr float slideSeconds = 1;

    // The report is made while the session still stands, so it must stay ahead of LeaveSession.
    static void giveUp() {
        online::reportGivingUp();
        Matchmaker::Instance().LeaveSession();
    }
    // Static, so that the lambda in OnGameStart can call it without capturing this.
    static void sound(const char* name) { Audio::AudioManager::Instance().PlayAudioEffect(name); }

    void OnGameInit() {
        cover->setActive(false);
        objEdit->setActive(true);
        // For a seat without a player GetPlayer gives null, and SetPlayerData then hides that
        // panel.
        for (const int seat : {0, 1}) fusionGamingPlayerHeadUIs[seat]->SetPlayerData(PlayerRegistry::GetPlayer(seat));
    }

    void OnGameStart() {
        // Shouts that still run would scale the same two objects as the new ones, so they are
        // stopped first.
        _seq.cancel();
        objMask->setActive(true);
        Sequence shouts;
        for (Object* const shout : {rectReady, rectGo}) {
            // Two shouts that each grow and shrink make four equal parts, which together fill
            // readySeconds. If that were 2, each part would take 0.5 and the second shout would
            // start after 1.
            constexpr float half = GameBegin::readySeconds / 4;
            // Both shouts are shrunk to nothing here, before the sequence runs, so the second one
            // stays unseen until its turn.
            shout->setScale({});
            shouts.call([] { sound("tick1"); })
                .append(tween::scale(*shout, {1, 1}, half))
                .append(tween::scale(*shout, {}, half).eased(Ease::inQuad));
        }
        _seq = play(shouts.tween());
    }

    // The fight is on from here: the mask goes, and the head panels leave the view until the next
    // point.
    void ReadyGoEnd() {
        sound("go");
        objMask->setActive(false);
        for (const auto& head : fusionGamingPlayerHeadUIs) head->slide(false, slideSeconds);
    }

    // The winner is a seat: it is compared with the local player's index and also picks the panel
    // and the player, who must be present.
    void OnGameEnd(int winner) {
        sound(winner == PlayerObject::Local()->PlayerIndex() ? "round_win" : "star1");
        objMask->setActive(true);
        for (const auto& head : fusionGamingPlayerHeadUIs) head->slide(true, slideSeconds);
        // The score must already include this point: a score of 1 animates star 0, the first. A
        // score of 0 would give no valid index, and the lookup in DoStarTween would throw.
        fusionGamingPlayerHeadUIs[winner]->DoStarTween(PlayerRegistry::GetPlayer(winner)->playerScore - 1);
    }

    void OnGameResult() {
        // Victory is read from the score alone, for the verdict as for both result panels, so they
        // cannot contradict each other.
        const auto hasWon = [](const PlayerObject& player) {
            return player.playerScore >= FusionGameBegin::winGameCount;
        };
        controls->SetEditorModelState(false);
        for (Object* const part : {controls->object, objEdit.get()}) part->setActive(false);
        objGameEndMask->setActive(true);
        for (const int seat : {0, 1}) {
            const PlayerObject* const player = PlayerRegistry::GetPlayer(seat);
            fusionGamingPlayerHeadUIs[seat]->object->setActive(false);
            fusionGamingPlayerResultUI[seat]->SetPlayerData(player);
            // SetPlayerData copes with a missing player, but hasWon needs a real one, so an empty
            // seat gets no result.
            if (player) fusionGamingPlayerResultUI[seat]->SetResult(hasWon(*player));
        }
        const bool isWin = hasWon(*PlayerObject::Local());
        verdict->setKey(isWin ? "Label/Fight/YouWin" : "Label/Fight/YouLose");
        sound(isWin ? "match_win" : "match_lose");
        repeat(0, 1, &FusionGamingUI::countDown);
    }

    // Shows the value and then lowers it, so the calls write 5, 4, 3, 2, 1, 0. The timer goes on
    // after that and tempTime falls below zero, but std::max keeps the text at 0.
    void countDown() { txtEndTime->setText(std::to_string(std::max(tempTime--, 0))); }

    Pending _seq;
    int tempTime = countDownTime;
};
BOOST_DESCRIBE_STRUCT(FusionGamingUI, (),
                      (controls, fusionGamingPlayerHeadUIs, fusionGamingPlayerResultUI, cover, objMask, objGameEndMask,
                       objHome, objSetting, objEdit, rectReady, rectGo, verdict, txtEndTime, OnHomeButtonClick,
                       OnSettingButtonClick))

static const Registered<FusionGamingUI> registered;
