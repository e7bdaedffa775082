// The framework's naming scheme, and the names of the custom actions of the phone's side.
#pragma once

namespace VyrFramework::Runtime::VyrConstant {

namespace Standard {
// Each name is a literal of its own, though some contain others: HFFilePrefix is "H" before
// FilePrefix, HFNameSpace is NameSpace with ".H", and UGuiForm begins with HFFilePrefix. A changed
// prefix must therefore be changed in each of them by hand.
inline constexpr const char* NameSpace = "Tolvaner";
inline constexpr const char* FilePrefix = "Vyr";
inline constexpr const char* HFFilePrefix = "HVyr";
inline constexpr const char* HFNameSpace = "Tolvaner.H";
inline constexpr const char* PATH_UI = "UI";
inline constexpr const char* PATH_Modules = "Modules";
inline constexpr const char* UGuiForm = "HVyrUGuiForm";
}  // namespace Standard

namespace ActionName {
// These texts are what is matched, so a changed text no longer fits the other side even if the
// constant keeps its name. Compare them with a std::string, as StandInPhone::customMethod does; ==
// between two of the constants compares pointers, not letters.
inline constexpr const char* GotoReview = "GotoReview";
inline constexpr const char* SubmitScore = "SubmitScore";
inline constexpr const char* LeaderboardScores = "LeaderboardScores";
inline constexpr const char* CopyTextToClipboard = "CopyTextToClipboard";
inline constexpr const char* ExitGame = "ExitGame";
inline constexpr const char* JoinQQGroup = "JoinQQGroup";
inline constexpr const char* LoadTopScores = "LoadTopScores";
inline constexpr const char* LoadCurrentPlayerScore = "LoadCurrentPlayerScore";
inline constexpr const char* LoadPlayerCenteredScores = "LoadPlayerCenteredScores";
inline constexpr const char* GetLeaderboardPlayIcon = "GetLeaderboardPlayIcon";
inline constexpr const char* ShowSavedGamesUI = "ShowSavedGamesUI";
// The text differs from the constant's name: the action sent is "Login".
inline constexpr const char* GPLogin = "Login";
inline constexpr const char* WriteSnapshot = "WriteSnapshot";
inline constexpr const char* ResolvedSnapshot = "ResolvedSnapshot";
inline constexpr const char* LoadSnapshot = "LoadSnapshot";
inline constexpr const char* LogNormal = "LogNormal";
inline constexpr const char* LogEvent = "LogEvent";
inline constexpr const char* LogPerfStart = "LogPerfStart";
inline constexpr const char* LogPerfStop = "LogPerfStop";
inline constexpr const char* LogException = "LogException";
inline constexpr const char* LogExceptionStr = "LogExceptionStr";
inline constexpr const char* LocalNotification = "LocalNotification";
inline constexpr const char* PrivacyPolicy = "PrivacyPolicy";
inline constexpr const char* GetDeviceLevel = "GetDeviceLevel";
inline constexpr const char* AdBlocking = "AdBlocking";
inline constexpr const char* ShowSplashStatus = "ShowSplashStatus";
inline constexpr const char* CMPPolicy = "CMPPolicy";
inline constexpr const char* FeedbackEmail = "FeedbackEmail";
inline constexpr const char* FeedbackEmailPassword = "FeedbackEmailPassword";
}  // namespace ActionName

}  // namespace VyrFramework::Runtime::VyrConstant
