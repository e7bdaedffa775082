// The list of the rooms nearby.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/button.h"
#include "engine/interface/label.h"
#include "lan/finding/discovery_messages.h"

class NetworkTypeSelectView;

class NetworkRoomJoinItem : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _objLock, _objJoinButton, _objGrayJoinButton;
    engine::Ref<engine::Label> _txtRoomName, _txtRoomPeople;

    void SetRoomData(const DiscoveryResponse&);
    void OnJoinClick();
    void OnGrayJoinClick();

private:
    DiscoveryResponse cacheResponse;
};
BOOST_DESCRIBE_STRUCT(NetworkRoomJoinItem, (),
                      (_objLock, _objJoinButton, _objGrayJoinButton, _txtRoomName, _txtRoomPeople, OnJoinClick,
                       OnGrayJoinClick))

class NetworkRoomJoinView : public engine::Behaviour {
public:
    static constexpr std::size_t mostRooms = 32;

    engine::Ref<engine::Object> _transContent, _transRefreshButton, _objNoRooms;
    engine::Ref<engine::Label> _txtNoRooms;
    engine::Template _joinItemprefab;
    engine::Ref<NetworkTypeSelectView> _parent;

    /// This phone has entered a room: the list closes, with its window and the question for a password.
    static void TryHideUI();
    static void TellOfRefusal(bool hadPassword);

    void OnRefreshClick();

    void start() override;
    void disabled() override;

private:
    void Refresh();
    void OnDiscoveredServer(const DiscoveryResponse&);
    void ShowRooms();

    std::vector<DiscoveryResponse> discoveredServers;  // as they were found, so that none moves under the finger
    std::vector<engine::Ref<NetworkRoomJoinItem>> _networkJoinItems;
};
BOOST_DESCRIBE_STRUCT(NetworkRoomJoinView, (),
                      (_transContent, _transRefreshButton, _objNoRooms, _txtNoRooms, _joinItemprefab, _parent,
                       OnRefreshClick))
