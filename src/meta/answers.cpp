// Fills the interfaces through which the rooms below ask about the player's progress.
#include <numeric>

#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "data/progress_hooks.h"
#include "meta/boards/leaderboard_backend.h"
#include "meta/codes/redeem_manager.h"
#include "meta/common/shorthands.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/maps/map_manager.h"
#include "meta/rewards/grant.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/game/progress.h"

namespace meta {
namespace {

// Keeps nothing itself: each question goes to the manager at the moment it is asked, so an answer
// cannot lag behind a reload or a purchase.
class AnswersToData : public ProgressHooks {
public:
    Ids ownedWeapons() override { return Weapon::WeaponManager::weaponMgr().getUnlockedWeapoinList(false, false); }
    Ids skinPool(Skin::RandomSkinType role) override { return Skin::SkinManager::getInstance().GetRandomSkin(role); }
    void reportScore(int overall, int weekly, const std::string& metadata, const std::string& kind) override {
        LeaderboardEditorManager::Instance().ReportScore(overall, weekly, metadata, kind);
    }
};

// Reads and changes the progress through the managers where there is one; frames, pendants and
// chapters are written straight into the user's data.
class AnswersToPlatform : public platform::Progress {
public:
    int grade() const override { return Game::PlayerGradeManager::GetInstance().Level(); }
    int experience() const override { return Game::PlayerGradeManager::GetInstance().Exp(); }
    int gold() const override { return Gold::GoldManager::getInstance().getGold(); }
    int goldSpent() const override { return Gold::GoldManager::getInstance().allExpendGold; }
    int ownedWeaponCount() const override { return Weapon::WeaponManager::weaponMgr().countOwned(); }
    int unlockedSkinCount() const override { return Skin::SkinManager::getInstance().countOwned(); }
    std::string redeemEventText() const override { return RedeemManager::GetInstance().GetEventStr(); }

    void setGrade(int grade) override { Game::PlayerGradeManager::GetInstance().SetLevel(grade); }
    void addGold(int amount) override { Gold::GoldManager::getInstance().addGold(amount); }
    // The meta:: is needed here and on the next line: inside the class the bare name means this
    // very method, which would then call itself without end.
    void unlockAllSkins() override { meta::unlockAllSkins(); }
    void unlockAllWeapons() override { meta::unlockAllWeapons(); }
    void unlockAllMaps() override { Map::MapManager::GetInstance().UnlockAll(); }

    // Takes the ids from the config tables, so a new row there is covered without a change here.
    // Ids that the player has already are not added twice.
    void unlockAllFramesAndPendants() override {
        for (const OrnamentInfo& frame : tables().GetFrameConfig().frameInfos) addOnce(user().Unlockframe, frame.id);
        for (const OrnamentInfo& pendant : tables().GetPendantConfig().pendantInfo)
            addOnce(user().Unlockpendant, pendant.id);
        // Saved once for each list, after the loops, and not for each id.
        user().SaveUnlockframe();
        user().SaveUnlockpendant();
    }

    // Replaces the whole list: 3 gives 1, 2, 3, whatever stood there before, and chapter 4 becomes
    // the current one. The list is set directly, so ChapterManager's unlock does not run, with its
    // map and its event.
    void setUnlockedChapters(int last) override {
        Ids& cleared = user().levelSaveData.unlockChapterList;
        // A negative number would turn into a huge size, so it counts as 0 and empties the list.
        cleared.resize(std::max(last, 0));
        std::iota(cleared.begin(), cleared.end(), 1);
    }
};

// Constructing these two constants at program start ties each class to its interface. Nothing
// outside can name the classes, so callers reach them through the interfaces alone.
const engine::Provided<ProgressHooks, AnswersToData> providedToData;
const engine::Provided<platform::Progress, AnswersToPlatform> providedToPlatform;

}  // namespace
}  // namespace meta
