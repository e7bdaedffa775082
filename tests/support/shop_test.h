// The fixture for screens that offer weapons and suits: a started game, a phone, and table rows of the test's own.
#pragma once

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "support/menu_test.h"
#include "support/phone.h"

// Starts the game with a phone attached and lets a test put any weapon or suit on offer under its
// own terms. offerWeapon and offerSuit change the loaded table row and the player's video count
// together; the test then opens a screen, taps, and checks gold() or event().
class ShopTest : public MenuTest {
protected:
    static constexpr int ownedWeapon = 8, lockedWeapon = 10, ownedSuit = 2, lockedSuit = 7;

    ShopTest() {
        startGame();
        skins().Init();
        GameManager::Instance().duelType = Duel::DuelType::One;
        // Drops what start-up has sent, so that event() finds only what the test itself causes.
        phone.forget();
    }

    static ConfigsManager& tables() { return ConfigsManager::getInstance(); }
    static UserDataManager& user() { return UserDataManager::GetInstance(); }
    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::weaponMgr(); }
    static Skin::SkinManager& skins() { return Skin::SkinManager::getInstance(); }
    // A reference into the loaded table, so writing to it changes what the game reads; at() throws
    // for an id that has no row.
    static WeaponConfig::Weapon& weaponRow(int id) { return tables().table<WeaponConfig>().weapons.at(id); }
    static AvatarConfig::Avatar& suitRow(int id) { return tables().table<AvatarConfig>().avatars.at(id); }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }

    static void offerWeapon(int id, UnlockItemSource source, int price = 0, int videos = 0) {
        offer(weaponRow(id), source, price, videos);
        // The save keeps its own count beside the row's, so both are set to the same number.
        user().weaponVideoTimes.at(id) = videos;
    }
    static void offerSuit(int id, UnlockItemSource source, int price = 0, int videos = 0) {
        offer(suitRow(id), source, price, videos);
        user().skinVideoTimes.at(id) = videos;
    }

    /// The last event of that name with its parameters; empty if none was sent.
    std::string event(const std::string& name) const {
        std::string last;
        // The space ends the name: "ad" does not match "ad_int weapon_num=12". Later matches
        // overwrite earlier ones, which leaves the last.
        for (const std::string& sent : phone.events())
            if (sent.starts_with(name + " ")) last = sent;
        return last;
    }

    Phone phone;

private:
    // A template because weapon and suit rows are separate types that share these three field
    // names.
    template <class Row>
    static void offer(Row& row, UnlockItemSource source, int price, int videos) {
        row.source = source;
        row.gold = price;
        row.vTimes = videos;
    }
};
