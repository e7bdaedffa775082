// The level pass: for every grade a normal reward, and an advanced one that also asks for videos.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/event.h"

class LevelPassManager {
public:
    LevelPassManager();
    static LevelPassManager& GetInstance();
    void Init();
    void Refresh() { Init(); }
    void InitActive() { isActive = true; }

    bool HasReceived(int level, bool isAdvanced) const;
    bool CanReceived(int level, bool isAdvanced) const;
    /// Pays a level's reward, once. Whether it is due (CanReceived) is for the caller to ask.
    bool ReceiveReward(int level, bool isAdvanced);
    /// Grants the gold, weapons, maps and skins among the pairs.
    void GetReward(const std::vector<int>& types, const std::vector<int>& ids) const;

    /// Open a whole track, whatever the grade. Nothing does so at present.
    void ActiveNormalPass();
    void ActiveAdvancedPass();

    /// Whether anything waits. CheckCanReceive also updates CanReceive and tells of a change.
    bool CanReceiveReward() const;
    bool CheckCanReceive();
    /// Unclaimed rewards of both tracks up to the grade; unclaimed advanced ones that the videos cover.
    int GetRewardCount() const;
    int GetAdvancedRewardCount() const;

    /// Counts one watched video.
    void SetVideoTime();
    /// The videos cover the advanced rewards of all levels up to this one.
    bool AdvancedRewardCanReceive(int level) const;
    bool IsLock(int level) const;
    /// The videos counted into the current step. `needWatch` is that step's size, 0 when all up to the grade are done.
    int GetVideoTime(int& needWatch) const;
    /// The list index of the level whose step the videos are in.
    int FindCenterPos() const;
    /// The last video has just completed a step.
    bool CanShowPassUnLock(int level) const;
    /// The number of the current step and the videos into it, for analytics.
    std::array<int, 2> GetPassadData() const;

    engine::Event<> canReceiveChangeEvent;
    bool isActive = false;
    bool activeAdvanced = false;
    bool activeNormal = false;
    bool autoShow = true;  // until the pass has opened by itself once in this run
    bool CanReceive = false;

private:
    const std::string& Claims(bool isAdvanced) const;
    /// The level has a reward on that track, and it is unclaimed.
    bool IsWaiting(int level, bool isAdvanced) const;
    void OpenTrack(bool& active, const char* key);

    // One character a level, as stored: '1' is claimed.
    std::string _rewardReceiveList;
    std::string _advancedRewardReceiveList;
};
