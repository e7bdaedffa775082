/*
 * Fills the profile's statistics from the saved player data, the managers and the configuration
 * tables. Init is the way in: it leaves grade, collections and rank to a helper for each and
 * writes the plain numbers itself. The values are read once and not followed afterwards, so Init
 * has to run again when the progress has changed.
 */
#include "ui/profile/data_base.h"

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "data/player/user_data_manager.h"
#include "meta/chapters/chapter_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/rank/rank_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "ui/common.h"
#include "ui/ranks/rank_info.h"

namespace {

const engine::Registered<CollectionBar> collectionBar;
const engine::Registered<DataBase> dataBase;

// The grade bar has two stretches, and the second grade's badge between them.
constexpr float stretchLength = 0.435f, secondStretchStart = 0.56f;

ConfigsManager& Tables() { return ConfigsManager::getInstance(); }

}  // namespace

// The divisor is at least 1, so an empty collection reads 0/0 and 0% instead of dividing by zero.
// The percentage is cut, not rounded: 2 of 3 gives 66%, while the bar is filled to about 0.667.
void CollectionBar::Show(int owned, int total) {
    const int whole = std::max(1, total);
    count->setText(engine::format("{0}/{1}", owned, total));
    percent->setText(engine::format("{0}%", owned * 100 / whole));
    bar->filled = float(owned) / float(whole);
}

void DataBase::Init() {
    SetGradeProgress();
    SetCollections();
    SetRankProgress();

    UserDataManager& user = UserDataManager::GetInstance();
    const int cleared = TolvanerLevel::ChapterManager::getInstance().countUnlockedChapter();
    chapters->setKey("Chapter/ChapterNum", {std::to_string(cleared)});
    trophies->setText(std::to_string(user.TrophyNum.get()));
    // The position of a label is taken as the AILevel, so the labels must stand in the order of
    // that enum.
    for (int band = 0; band < std::ssize(kills); ++band)
        kills[band]->setText(std::to_string(user.aiKills(Game::AILevel(band)).get()));
}

void DataBase::SetGradeProgress() {
    const auto& grade = Game::PlayerGradeManager::GetInstance();
    // Grade 0 is shown as the way from 0 to 1, in the first stretch of the bar. From grade 1 on,
    // the second label is the grade itself and the bar starts behind the badge: grade 5 at half
    // its experience shows 4 and 5 and fills 0.56 + 0.435 * 0.5 = 0.7775.
    const int second = std::max(1, grade.Level());
    firstGrade->setText(std::to_string(second - 1));
    secondGrade->setText(std::to_string(second));
    gradeBar->filled =
        (grade.Level() == 0 ? 0 : secondStretchStart) + stretchLength * std::min(1.f, grade.GetExpPercentage());
}

// Row 0 of both tables is "random", which nobody collects.
void DataBase::SetCollections() {
    const auto& armoury = Weapon::WeaponManager::weaponMgr();
    int ownedWeapons = 0, offeredWeapons = 0;
    for (const auto& row : Tables().GetWeaponConfig().weapons) {
        if (row.id == 0 || row.isDisable) continue;
        const bool isOwned = armoury.IsUnlock(row.id);
        if (isOwned) ++ownedWeapons;
        // A secret weapon enters the total only once it is owned. That keeps its existence quiet
        // and still never lets the owned count pass the total.
        if (isOwned || !row.isSecret) ++offeredWeapons;
    }
    weapons->Show(ownedWeapons, offeredWeapons);

    const auto isOffered = [](const AvatarConfig::Avatar& row) { return row.id != 0 && !row.isDisable; };
    skins->Show(int(Skin::SkinManager::getInstance().getUnlockSkinList().size()),
                int(std::ranges::count_if(Tables().GetAvatarConfig().avatars, isOffered)));
}

void DataBase::SetRankProgress() {
    const auto& ranks = Rank::RankManager::getInstance();
    const DivisionConfig::Division& division = Tables().GetDivisionConfig().getDivision(ranks.getCurrRank());
    rankIcon->picture = VyrRankInfo::badgeOf(division);
    rankName->setKey(division.title);

    const bool isAtTop = VyrRankInfo::isAtTop(ranks.getCurrRankPoint());
    rankPoints->object->setActive(isAtTop);
    rankPoints->setText(std::to_string(ranks.getCurrRankPoint()));
    rankStars->setActive(!isAtTop);
    // Lights the stars whose index is below the number earned: with two stars, those at 0 and 1.
    for (const engine::Object* const star : rankStars->children())
        star->find("On")->setActive(star->index() < VyrRankInfo::starsOf(ranks.getCurrRank()));
}
