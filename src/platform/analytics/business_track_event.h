// The milestones of a player's first hours and of the return on the next day: events that begin with "TF_".
#pragma once

#include <cstdint>

class BusinessTrackEvent {
public:
    static BusinessTrackEvent& instance();

    void OnInit();
    void OnEventLevelUp(int level);
    void OnEventFirstTeamBattle();
    void OnEventPKResult(int pkEfficientCount);
    void OnEventGetGoldByAds();
    void OnEventBuyWeaponByGold();
    void OnEventBuySkinByGold();
    void OnEventShowAds();
    void OnEventPlayTime();
    void OnEventSecondLaunchPlay();
    void OnEventSceondLaunch();

private:
    int _pkEfficientCount = 0;
    /// Seconds since 1970.
    std::int64_t _launchTime = 0;
    std::int64_t _nextDayTime = 0;
    /// The next mark of play time, in seconds.
    std::int64_t _totalPlayTime = 0;
    bool _isSceondLaunch = false;
};
