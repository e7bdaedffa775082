// The player's grade, the experience toward the next one, and the modes that it opens.
#pragma once

struct GradeConfig;

namespace Game {

class PlayerGradeManager {
public:
    PlayerGradeManager();
    static PlayerGradeManager& GetInstance();
    /// Reads grade and experience from the save again.
    void Refresh();

    int Level() const { return _level; }
    int Exp() const { return _exp; }
    /// The experience that the next grade needs.
    int UpradeExp() const { return _upradeExp; }
    float GetExpPercentage() const;
    bool IsMax() const;

    bool IsUnLockTeamMode() const;
    bool IsUnLockLevelMode() const;
    bool IsUnLockRankMode() const;
    bool GetIsUnLockFusionMode() const;
    /// No network at all: screens then offer no videos.
    bool IsOffline() const;

    /// The experience that one fight is worth.
    int GetAddExp(bool isWin) const;
    /// Adds experience and says whether the grade rose. It rises by one step at most; the rest is kept.
    bool OnUpgrade(int exp);

    /// In memory only, until SaveData().
    void SetLevel(int level);
    void SaveData() const;
    /// The grade table.
    const GradeConfig& GetWeaponConfig() const;

private:
    int _level = 0;
    int _exp = 0;
    int _upradeExp = 0;
};

}  // namespace Game
