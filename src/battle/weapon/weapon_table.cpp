// Where the templates of each weapon lie.
#include "battle/weapon/families.h"
#include "battle/weapon/new_weapon_manager.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "engine/core.h"
#include "engine/services/language.h"
#include "engine/visual/pictures.h"

using namespace engine;

namespace Game {
namespace {

// One weapon's id and the pieces from which templateOf builds its paths. A null lanPath means that
// the usual pattern holds; the entries that set it have a folder or a file that departs from the
// name.
struct Entry {
    int id;
    const char* name;               // of the template and of its folder
    const char* lanPath = nullptr;  // where it is not "Network<name>/<name>"
};

// clang-format off
constexpr Entry entries[] = {
    {1, "DragonShield"},
    {2, "DoubleHammer"},
    {3, "Grappin"},
    {4, "BladeWhirlwind"},
    {5, "RoninFork"},
    {6, "Trident"},
    {7, "Arc"},
    {8, "BaseBallBat"},
    {9, "JudgmentBoxing"},
    {10, "Racket"},
    {11, "Shovel"},
    {12, "Frisbee"},
    {13, "DemonicVoice"},
    {14, "BlackGhost"},
    {15, "BlueDevil"},
    {16, "GoldMonster"},
    {17, "RedAnnihilator"},
    {18, "CircularSaw"},
    {19, "MoonSword"},
    {20, "DoubleEndLancer"},
    {21, "Sniper"},
    {22, "Shield"},
    {23, "Donut"},
    {24, "Spear"},
    {25, "GodSword"},
    {26, "Revolver"},
    {27, "VikingAxe"},
    {28, "FireBottle"},
    {29, "Dryer", "NetworkIronHand/IronHand"},
    {30, "ChickenNest"},
    {31, "DragonBlade"},
    {32, "DragonLance"},
    {33, "MagicCard"},
    {34, "Paw", "NetworkPaws/Paw"},
    {35, "Gatling"},
    {36, "SpiderHand"},
    {37, "Microphone"},
    {38, "Umbrella"},
    {39, "Nunchakus"},
    {40, "Lightning"},
    {41, "ClimateStick"},
    {42, "Fish"},
    {43, "MegaBuster"},
    {44, "Torch"},
    {45, "FlyingBroom"},
    {46, "ZanGeTsu"},
    {47, "RuyiStick"},
    {48, "FuhmaShuriken"},
    {49, "PokeBall"},
    {50, "GundamShield"},
    {51, "DuelDisk"},
    {52, "SparkLence"},
    {53, "FootBall"},
    {54, "ChristmasTree"},
    {55, "ChristmasBell"},
    {56, "Kamehameha"},
    {57, "Rasengan"},
    {58, "BeamSaber"},
    {59, "OnePunch"},
    {60, "DeathNote"},
    {61, "RubberFruit"},
    {62, "GourdofSand"},
    {63, "UltraBall"},
    {64, "MasterBall"},
    {65, "RoboticArm", "NetworkRoboticArm/Arm"},
    {66, "GiantKiller"},
    {67, "Stand"},
    {68, "TripleSword"},
    {69, "Batarang"},
    {70, "MalayKnife"},
    {71, "BambooSpear"},
    {72, "Surfboard"},
    {73, "Plunger"},
    {74, "Bone"},
    {75, "AmethystWand"},
    {76, "JugglingStick"},
    {77, "CulinaryTorch"},
    {78, "LaserGun", "NetworkLaserGun/NetworkLaserGun"},
    {79, "NuclearFuelCask"},
    {80, "Rocket"},
    {81, "FireLeg"},
    {82, "Toilet"},
    {83, "KnightsArmor"},
    {84, "FelUmbrella"},
    {85, "Keyboard"},
    {86, "EnergyFrisbee"},
    {87, "BugKiller"},
    {88, "Basketball"},
    {89, "Chidori"},
    {90, "ZPower"},
    {91, "Scythe"},
    {92, "DemonMirror"},
    {93, "IceSword"},
    {94, "Snowball"},
    {95, "Hunter"},
};
// clang-format on

}  // namespace

// Looks the id up by value, so the order of the entries does not matter here. Each family has its
// own pattern: id 7 gives "Prefabs/Duel/Weapons/Arc/Arc" for Local, "Prefabs/FusionWeapon/Arc" for
// Online and "Prefabs/NetworkWeapon/NetworkArc/Arc" for the one that is left.
Template NewWeaponManager::templateOf(int weaponId, Family family) {
    const auto entry = std::ranges::find(entries, weaponId, &Entry::id);
    // An id without an entry gives an empty Template, which exists and checkTemplates take as
    // false.
    if (entry == std::end(entries)) return {};
    const std::string name = entry->name;
    if (family == Family::Local) return "Prefabs/Duel/Weapons/" + name + "/" + name;
    if (family == Family::Online) return "Prefabs/FusionWeapon/" + name;
    // lanPath replaces the whole tail, not just the folder: id 34 ends in "NetworkPaws/Paw", where
    // the pattern would have given "NetworkPaw/Paw".
    return "Prefabs/NetworkWeapon/" + (entry->lanPath ? entry->lanPath : "Network" + name + "/" + name);
}

// Only the Local template counts here. That the other families have theirs is a matter for
// checkTemplates.
bool NewWeaponManager::exists(int weaponId) {
    const Template local = templateOf(weaponId, Family::Local);
    // The empty template is ruled out first, so an unknown id never gets as far as Templates.
    return local && the<Templates>().exists(local);
}

// The ids come in the order of the entries, without those whose Local template is not there.
std::vector<int> NewWeaponManager::weaponIds() {
    std::vector<int> ids;
    for (const Entry& entry : entries)
        if (exists(entry.id)) ids.push_back(entry.id);
    return ids;
}

/// What the menus show of it.
static void checkRow(const WeaponConfig::Weapon& row, std::vector<std::string>& problems) {
    const std::string weapon = "weapon " + std::to_string(row.id);
    std::string description = row.name;
    // Puts "/Desc" before the first slash, or at the end if there is none: "Weapon/Arc" becomes
    // "Weapon/Desc/Arc", and "Arc" becomes "Arc/Desc". Without a slash, find gives npos, which min
    // brings down to the size, because insert throws for a position past the end.
    description.insert(std::min(description.find('/'), description.size()), "/Desc");
    for (const std::string& key : {row.name, description})
        if (!the<Language>().has(key)) problems.push_back(weapon + " needs the text \"" + key + '"');
    // The set merges the two paths if they are the same, so one missing picture is told once.
    for (const std::string& picture : std::set{"WeaponIcon/" + row.icon, row.SkillPath})
        if (!the<Pictures>().exists(picture)) problems.push_back(weapon + " needs the picture \"" + picture + '"');
}

/// What it fights with.
static void checkTemplates(int id, std::vector<std::string>& problems) {
    auto& templates = the<Templates>();
    const std::string weapon = "weapon " + std::to_string(id);
    // Without an entry no family has a path, so one line about the table replaces three about
    // templates.
    if (!NewWeaponManager::templateOf(id, Family::Local)) {
        problems.push_back(weapon + " needs a line in src/battle/weapon/weapon_table.cpp");
        return;
    }
    for (const Family family : {Family::Local, Family::Lan, Family::Online}) {
        const Template which = NewWeaponManager::templateOf(id, family);
        if (templates.exists(which) && !templates.problems(which).empty()) continue;  // told with the templates
        // A missing template leaves root null and so ends in the same message as one with the
        // wrong class.
        const Object* const root = templates.exists(which) ? templates.load(which) : nullptr;
        const WeaponObject* const object = root ? root->get<WeaponObject>() : nullptr;
        // The order of the tests matters: object can only be set if root is, so both may be used
        // once the first test has passed. A root that carries a PlainWeapon is reported even if
        // its family fits.
        if (!object || object->family() != family || root->get<PlainWeapon>())
            problems.push_back(weapon + " needs the template \"" + which.name +
                               "\", with its own class of the family " + boost::describe::enum_to_string(family, ""));
    }
}

// Compares both ways, since either side can lack what the other has: first the entries that have
// no row, then the rows that are in use.
std::vector<std::string> NewWeaponManager::check() {
    const WeaponConfig& config = ConfigsManager::getInstance().GetWeaponConfig();
    std::vector<std::string> problems;
    for (const Entry& entry : entries) {
        // getWeapon goes by position and falls back on row 0, so it always returns some row.
        // Comparing the ids shows whether it is the one asked for, and also catches a row in the
        // wrong place.
        if (config.getWeapon(entry.id).id == entry.id) continue;
        problems.push_back("weapon " + std::to_string(entry.id) + " needs a row in Configs/WeaponConfig.json");
        checkTemplates(entry.id, problems);
    }
    for (const WeaponConfig::Weapon& row : config.weapons) {
        // Skips a row only if it is both disabled and without a Local template. A disabled weapon
        // that has one is still checked, and so is an enabled one that has none, which is then
        // reported.
        if (!config.isEnabled(row.id) && !exists(row.id)) continue;
        checkRow(row, problems);
        checkTemplates(row.id, problems);
    }
    return problems;
}

}  // namespace Game
