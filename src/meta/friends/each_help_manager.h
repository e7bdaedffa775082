// The referral scheme: the player's own id, one bound friend, and the points that pay for the friends' wheels.
#pragma once

#include <functional>
#include <string>

class EachHelpManager {
public:
    using Callback = std::function<void()>;
    static constexpr int idTries = 10;

    static EachHelpManager& Instance();

    std::string PlayerEachHelpID() const;
    void SetPlayerEachHelpID(const std::string& id);
    /// As PlayerEachHelpID, but a signed-in player without an id first gets the sign-in's.
    std::string GetPlayerEachHelpID();
    std::string GetBindingEachHelpID() const;
    bool CheckIsAuthenticated() const;
    /// Puts the own id on the clipboard.
    void CopyAccount();
    /// Tells analytics that the id is on its way to a friend.
    void ReportCopy() const;

    /// How many friends have bound this player's id.
    int bindPlayerCount() const;
    void SetBindPlayerCount(int count);
    /// Grades gained while bound to a friend.
    int BindAccountLevel() const;
    void SetBindAccountLevel(int level);
    bool isCreateAcount() const;
    bool isBindAcount() const;
    void SetIsBindAcount(bool bound);
    /// A binding holds for seven days.
    bool CheckCanUnBind() const;

    /// Own points. Until some are stored, every grade reached so far counts.
    int PlayerEachHelpScore() const;
    void SetPlayerEachHelpScore(int score);
    /// Points earned through friends.
    int BindEachHelpScore() const;
    /// Points spent, kept under CostScorePlayerID.
    int CostEachHelpScore() const;
    void SetCostEachHelpScore(int score);
    std::string CostScorePlayerID() const;
    /// The balance, never below 0.
    int GetEachHelpScore() const;
    void AddEachHelpScore(int score);
    /// Spends points.
    void SetCostScore(int costScore);

    // The search for an id that nobody has.
    void CreatePlayerId(const Callback& success);
    std::string GetRandomId() const;
    void CheckPlayerEachHelpID(const std::string& id, const Callback& success);

    // Passed on to the gateway.
    void CreateAccount(const Callback& success = {}, const Callback& fail = {});
    void BindAccount(const std::string& bindaccount, const Callback& success = {}, const Callback& fail = {});
    void UploadScore(int score, const Callback& success = {}, const Callback& fail = {});
    void DownLoadScore(const Callback& action);
    void UnBindAccount(const Callback& success = {}, const Callback& fail = {});

    bool isFirstOpen = true;  // until the panel has opened once in this run
    int tryTime = idTries;
};
