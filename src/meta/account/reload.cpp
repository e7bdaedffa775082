/*
 * Runs one reload step after another once the saved progress has been replaced. The user data
 * comes first, so that whatever a later step reads from it is already the new copy. A manager that
 * keeps values derived from the progress needs a step here too.
 */
#include "meta/account/reload.h"

#include "data/player/player_data_manager.h"
#include "data/player/user_data_manager.h"
#include "meta/boards/cup_manager.h"
#include "meta/codes/redeem_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/maps/map_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/rank/rank_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"

namespace meta {

void reloadAfterSignIn() {
    UserDataManager::GetInstance().Refresh();
    Weapon::WeaponManager::weaponMgr().RefreshUnlockWeapon();
    Skin::SkinManager::getInstance().RefreshUnlockSkin();
    Game::PlayerGradeManager::GetInstance().Refresh();
    Rank::RankManager::getInstance().Refresh();
    Map::MapManager::GetInstance().Refresh();
    // Changes no score; it raises the event for both kinds.
    CupManager::getInstance().AllCupRefresh();
    PlayerDataManager::GetInstance().OnInit();
    LevelPassManager::GetInstance().Refresh();
    RedeemManager::GetInstance().RefeshRedeemKey();
}

}  // namespace meta
