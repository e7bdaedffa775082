// Carries one LAN game from hosting or joining, through the room, into the match and back, to leaving.
//     idle -> (knocking) -> in the room <-> in the match -> stopped
#pragma once

#include "lan/finding/door.h"
#include "lan/finding/network_discovery.h"
#include "lan/room/room_player.h"
#include "platform/game/game_setting_type.h"

class NetworkDuelRoomManager : public engine::Networked {
public:
    static constexpr const char* MainSceneName = "Main";
    static constexpr const char* GameplayScene = "NetworkDuel";
    static constexpr std::array switches{GameSettingType::NetworkGravity, GameSettingType::NetworkMap,
                                         GameSettingType::NetworkHurt};

    engine::Ref<TolvanerNetworkDiscovery> tolvanerNetworkDiscovery;
    std::vector<engine::Ref<NetworkDuelRoomPlayer>> roomSlots;  // the host's, then the guest's
    bool localReady = false;                                    // as the guest has last pressed it
    /// The map or a switch has changed.
    engine::Event<> onRulesChanged;

    // For the screens. The last two come when this is about to go.
    engine::Event<> onEntered;            // the room: from outside, or after a match
    engine::Event<bool> onRefused;        // at the door; says whether a password was tried
    engine::Event<const char*> onNotice;  // with a text's key
    engine::Event<bool> onLeft;           // by choice; says whether as the host
    engine::Event<> onHostLost;

    /// None before the first way into the LAN, and after each room.
    static NetworkDuelRoomManager* instance();
    /// Makes one if there is none.
    static NetworkDuelRoomManager& ActiveNewrokComponent();
    /// A guest who has said that he is ready may change nothing.
    static bool NetworkPlayerIsReady(bool showTips);

    /// False, and the player is told, if no room can be opened.
    bool CreatePlayerRoom(const std::string& roomName, const std::string& password);
    /// Ends in the room, or in a notice. While one attempt is under way, another does nothing.
    void StartClient(const std::string& uri, const std::string& password);
    void CancelJoining() { knock_.reset(); }

    bool isInRoom() const { return state_ == State::inRoom || isGaming(); }
    bool isGaming() const { return state_ == State::inMatch; }
    bool isHost() const { return door_.has_value(); }
    bool IsUseCommodTimeScale() const;
    NetworkDuelRoomPlayer& selfRoomPlayer() const { return *roomSlots.at(isHost() ? 0 : 1); }
    bool allPlayersReady() const { return roomSlots[1]->isPresent() && roomSlots[1]->isReady(); }

    // For the host. Both save the choice.
    void SetMap(int mapId);
    void SetSwitch(GameSettingType, bool isOn);
    void StartGame();

    /// The host takes both from a match back to the room. Otherwise this phone leaves.
    void OnRoomBackHome();
    /// Ends all without a word.
    void StopHostOrClient();

    void created() override;
    void frame() override;
    void destroyed() override { hangUp(); }

private:
    enum class State { idle, inRoom, inMatch, stopped };

    void openLine(std::shared_ptr<net::Stream>);
    void hangUp();
    void end();
    void admit(std::shared_ptr<net::Stream>);
    void awaitAnswer(double now);
    void startClient();
    void enterRoom();
    void showRules();
    void RpcRules(int mapId, const std::vector<int>& gameSettingIsOn);
    void RpcChangeScene(bool toMatch);
    void onSceneLoaded();
    void onLineLost();
    void onGuestGone();
    void letTimeRun() const;

    State state_ = State::idle;
    std::optional<lan::Door> door_;
    std::optional<lan::Knock> knock_;
    bool knockedWithPassword_ = false;
    std::shared_ptr<net::Stream> line_;  // to the other phone
};
BOOST_DESCRIBE_STRUCT(NetworkDuelRoomManager, (engine::Networked), (tolvanerNetworkDiscovery, roomSlots))
