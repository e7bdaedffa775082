/*
 * Turns typed calls into an action name and a parameter text, and sends them through the platform
 * link. Plain actions expect no answer, the ByString ones return the answer from the call itself,
 * and those with a reply go through ask, which invents a name, stores the reply under it and sends
 * the name along. The answer later reaches DoCustomCallBack, which finds the reply by that name
 * and runs it once.
 */
#include "platform/component/custom_actions.h"

#include "engine/core/device.h"
#include "engine/services/wall_clock.h"
#include "framework/log/vyr_debug.h"
#include "platform/records/vyr_constant.h"

using engine::toText;

namespace VyrFramework::Runtime {
namespace {

namespace Action = VyrConstant::ActionName;

// Values travel as text, so the key's ending carries the type: type 2 with score 500 becomes
// type_int "2" and score_long "500".
ParamDic scoreOf(int type, std::int64_t score) { return {{"type_int", toText(type)}, {"score_long", toText(score)}}; }

ParamDic boardOf(int type, Text timeSpan, Text collection) {
    return {{"type_int", toText(type)}, {"timeSpan", timeSpan}, {"collection", collection}};
}

// Takes the board by value and extends that copy, so the page keys follow the board keys in the
// JSON.
ParamDic pageOf(ParamDic board, int maxResults, bool forceReload) {
    board.emplace_back("maxResults_int", toText(maxResults));
    board.emplace_back("forceReload_boolean", toText(forceReload));
    return board;
}

}  // namespace

std::string ToJson(const ParamDic& param) {
    engine::Json object = engine::Json::object();
    for (const auto& [key, value] : param) object.set(key, value);
    return object.dump();
}

void CustomActions::CustomMethod(Text eventName, Text paramJoson) {
    // Texts sent through LogNormal stay out of the debug log. The test looks for the name anywhere
    // in eventName, so a longer name containing it is quiet too.
    if (eventName.find(Action::LogNormal) == std::string::npos)
        VyrDebug::LogD("CustomMethod eventName: {0} , param:  {1}", eventName, paramJoson);
    Platform().CustomMethod(eventName, paramJoson);
}

std::string CustomActions::CustomMethodByString(Text eventName, Text paramJoson) {
    VyrDebug::LogD("CustomMethodByString call eventName: {0} , paramJoson:  {1}", eventName, paramJoson);
    std::string answer = Platform().CustomMethodByString(eventName, paramJoson);
    VyrDebug::LogD("CustomMethodByString retString: {0}", answer);
    return answer;
}

std::string CustomActions::CustomMethodByString(Text eventName, const ParamDic& param) {
    return CustomMethodByString(eventName, ToJson(param));
}

void CustomActions::CustomMethodByCallBack(Text eventName, Text paramJoson, Text callBackName, Reply reply) {
    // Registered before the action is sent, so that an answer arriving inside the call already
    // finds its reply.
    AddCustomCallBack(callBackName, std::move(reply));
    CustomMethod(eventName, paramJoson);
}

void CustomActions::AddCustomCallBack(Text registerName, Reply reply) {
    // An empty reply is not stored, which means DoCustomCallBack never calls an empty function. It
    // also leaves an earlier reply of the same name in place, while a real one replaces it.
    if (reply) mCustomCallBacks[registerName] = std::move(reply);
}

void CustomActions::DoCustomCallBack(Text data) {
    const std::optional<engine::Json> answer = platform::parseJson(data);
    if (!answer) return;
    const std::string name = platform::textOf(answer->find("callBackName"));
    VyrDebug::LogD("DoCustomCallBack callBackName: {0}, data: {1}", name, data);
    // Extracting removes the entry before the reply runs, so the reply may register the same name
    // again. A second answer, or one with an unknown name, finds nothing and is dropped.
    if (const auto waiting = mCustomCallBacks.extract(name)) waiting.mapped()(data);
}

// Builds the reply's name from the prefix and the clock's ticks: a prefix of "A" at tick 1700
// gives "A_1700". The same name goes into the parameters and into the map; if the two differed,
// the answer would never find its reply.
void CustomActions::ask(const char* action, ParamDic param, Reply reply, const char* replyPrefix) {
    const std::int64_t ticks = engine::the<engine::WallClock>().now().ticks;
    const std::string name = engine::format("{0}_{1}", replyPrefix ? replyPrefix : action, ticks);
    param.emplace_back("callBackName", name);
    CustomMethodByCallBack(action, ToJson(param), name, std::move(reply));
}

void CustomActions::SubmitScore(int type, std::int64_t score, Text /*leaderBoardId*/) {
    CustomMethod(Action::SubmitScore, scoreOf(type, score));
}

void CustomActions::LeaderboardsData(int type) {
    CustomMethod(Action::LeaderboardScores, ParamDic{{"type_int", toText(type)}});
}

void CustomActions::SubmitScoreByCallBack(int type, std::int64_t score, Reply reply) {
    ask(Action::SubmitScore, scoreOf(type, score), std::move(reply));
}

void CustomActions::LoadTopScores(int type, Text timeSpan, Text collection, int maxResults, bool forceReload,
                                  Reply reply) {
    ask(Action::LoadTopScores, pageOf(boardOf(type, timeSpan, collection), maxResults, forceReload), std::move(reply));
}

void CustomActions::LoadPlayerCenteredScores(int type, Text timeSpan, Text collection, int maxResults, bool forceReload,
                                             Reply reply) {
    const ParamDic page = pageOf(boardOf(type, timeSpan, collection), maxResults, forceReload);
    ask(Action::LoadPlayerCenteredScores, page, std::move(reply));
}

void CustomActions::LoadCurrentPlayerScore(int type, Text timeSpan, Text collection, Reply reply) {
    ask(Action::LoadCurrentPlayerScore, boardOf(type, timeSpan, collection), std::move(reply));
}

void CustomActions::GetLeaderboardPlayIcon(Text playerId, Reply reply) {
    ask(Action::GetLeaderboardPlayIcon, {{"playerId", playerId}}, std::move(reply));
}

void CustomActions::WriteSnapshot(Text saveData, Reply reply) {
    ask(Action::WriteSnapshot, {{"saveData", saveData}}, std::move(reply));
}

void CustomActions::ResolvedSnapshot(bool isSaveConflict, Reply reply) {
    const ParamDic param{{"isSaveConflict_boolean", toText(isSaveConflict)}};
    // The reply waits under a name that begins with the WriteSnapshot action, although the action
    // sent is ResolvedSnapshot. Keep this in mind when matching names in the log.
    ask(Action::ResolvedSnapshot, param, std::move(reply), Action::WriteSnapshot);
}

void CustomActions::LoadSnapshot(Text saveName) {
    CustomMethod(Action::LoadSnapshot, ParamDic{{"saveName", saveName}});
}

// Passes no parameter at all rather than an empty text, which the Text overloads here cannot
// express, so it goes straight to the platform and skips the debug log line.
void CustomActions::ShowSavedGamesUI() { Platform().CustomMethod(Action::ShowSavedGamesUI, std::nullopt); }

void CustomActions::LocalNotification(Text title, Text content, std::int64_t time, Text btnTitle) {
    ParamDic param{{"type", "PushContent"}, {"title", title}, {"content", content}, {"time_long", toText(time)}};
    // The key is left out when there is no button title, so the receiver sees a missing key and
    // not an empty value.
    if (!btnTitle.empty()) param.emplace_back("btnTitle", btnTitle);
    CustomMethod(Action::LocalNotification, param);
}

// The parameter is the bare number as text, not a JSON object.
void CustomActions::GotoReview(int star) { CustomMethod(Action::GotoReview, toText(star)); }

void CustomActions::SetAdBlockingStatus(bool isAdBlocking) {
    CustomMethod(Action::AdBlocking, isAdBlocking ? "true" : "false");
}

void CustomActions::ShowSplashStatus(bool isShow) { CustomMethod(Action::ShowSplashStatus, toText(isShow)); }

void CustomActions::LogNormal(Text text) { CustomMethod(Action::LogNormal, text); }

void CustomActions::LogPerfStart(Text text) { CustomMethod(Action::LogPerfStart, text); }

void CustomActions::LogPerfStop(Text text) { CustomMethod(Action::LogPerfStop, text); }

void CustomActions::PrivacyPolicy() { CustomMethod(Action::PrivacyPolicy, "privacy"); }

// Same action and parameter as PrivacyPolicy; only the entry differs, and this one returns the
// answer text. CMPPolicy and CMPPolicyStatus share an action in the same way.
std::string CustomActions::GetPrivacyPolicyUrl() { return CustomMethodByString(Action::PrivacyPolicy, "privacy"); }

void CustomActions::CMPPolicy(Text param) { CustomMethod(Action::CMPPolicy, param); }

std::string CustomActions::CMPPolicyStatus() { return CustomMethodByString(Action::CMPPolicy, "consentStatus"); }

std::string CustomActions::GetDeviceLevel() { return CustomMethodByString(Action::GetDeviceLevel, ""); }

bool CustomActions::JoinQQGroup(Text key) {
    // An answer that does not parse as a boolean counts as false.
    return platform::parseBool(CustomMethodByString(Action::JoinQQGroup, key)).value_or(false);
}

}  // namespace VyrFramework::Runtime
