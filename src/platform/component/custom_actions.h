// The platform component's custom actions: one general Java entry, an action's name and a parameter text.
// At present the game uses only `GotoReview` and `LogNormal`.
#pragma once

#include <functional>
#include <map>
#include <vector>

#include "platform/component/platform_link.h"

namespace VyrFramework::Runtime {

/// Travels as a JSON object of strings, in this order.
using ParamDic = std::vector<std::pair<std::string, std::string>>;
std::string ToJson(const ParamDic& param);

class CustomActions : public virtual PlatformLink {
public:
    /// Gets the whole answer text, at most once. It may be empty.
    using Reply = std::function<void(const std::string&)>;

    void CustomMethod(Text eventName, Text paramJoson);
    void CustomMethod(Text eventName, const ParamDic& param) { CustomMethod(eventName, ToJson(param)); }
    std::string CustomMethodByString(Text eventName, Text paramJoson);
    std::string CustomMethodByString(Text eventName, const ParamDic& param);
    void CustomMethodByCallBack(Text eventName, Text paramJoson, Text callBackName, Reply reply);
    void AddCustomCallBack(Text registerName, Reply reply);

    // From the Java side: a JSON object whose "callBackName" names the reply.
    void DoCustomCallBack(Text data);
    void PlatformCallBack(Text param) { DoCustomCallBack(param); }

    virtual void SubmitScore(int type, std::int64_t score, Text leaderBoardId);
    virtual void LeaderboardsData(int type);
    void SubmitScoreByCallBack(int type, std::int64_t score, Reply reply);
    void LoadTopScores(int type, Text timeSpan, Text collection, int maxResults, bool forceReload, Reply reply);
    void LoadPlayerCenteredScores(int type, Text timeSpan, Text collection, int maxResults, bool forceReload,
                                  Reply reply);
    void LoadCurrentPlayerScore(int type, Text timeSpan, Text collection, Reply reply);
    void GetLeaderboardPlayIcon(Text playerId, Reply reply);

    void WriteSnapshot(Text saveData, Reply reply);
    void ResolvedSnapshot(bool isSaveConflict, Reply reply);
    void LoadSnapshot(Text saveName);
    void LoadSnapshotByPlayerId() { LoadSnapshot(""); }
    void ShowSavedGamesUI();

    void LocalNotification(Text title, Text content, std::int64_t time, Text btnTitle);
    void GotoReview(int star);
    void SetAdBlockingStatus(bool isAdBlocking);
    void ShowSplashStatus(bool isShow);
    void LogNormal(Text text);
    void LogPerfStart(Text text);
    void LogPerfStop(Text text);

    void PrivacyPolicy();
    std::string GetPrivacyPolicyUrl();
    void CMPPolicy(Text param);
    void CMPPolicyRequest() { CMPPolicy("request"); }
    void CMPPolicyReset() { CMPPolicy("reset"); }
    std::string CMPPolicyStatus();
    std::string GetDeviceLevel();
    bool JoinQQGroup(Text key);

private:
    /// The reply's name begins with `replyPrefix`, or else with the action's name.
    void ask(const char* action, ParamDic param, Reply reply, const char* replyPrefix = nullptr);

    std::map<std::string, Reply> mCustomCallBacks;
};

}  // namespace VyrFramework::Runtime
