// The rules of the things that a player collects: each is complete, and can be had where its row says.
#include "engine/services/format.h"
#include "engine/visual/clips.h"
#include "engine/visual/figure.h"
#include "engine/visual/pictures.h"
#include "table_rules.h"

namespace {

using enum UnlockItemSource;

// Holds the tables of weapons, suits, maps, ornaments and emojis against the tables that give
// those things away. Two helpers carry the weight: expectObtainable ties a row to the source it
// names, and isWonByPlayingAlone asks whether a lone player can get the thing at all. The tests
// walk a table row by row and put the name or id of the row into the trace, so that a failure
// tells which row broke. They only read the tables, which come with the lookups from TableRules.
class CollectionRules : public TableRules {
protected:
    // Weapons and suits share this check because their rows have the same fields. Gold sources are
    // judged by their price and other sources by a lookup, while DEFAULT and MEDAL_COLLECTION rows
    // need only a matching position and a valid quality.
    template <class Row>
    void expectObtainable(RewardItemType type, const Row& row) {
        // The source is stored twice, once as a number, and both have to be changed together.
        EXPECT_EQ(row.position, static_cast<int>(row.source));
        EXPECT_TRUE(within(row.quality, 1, 5));
        if (row.source == GOLD || row.source == GOLDORVIDEO) {
            EXPECT_GE(row.gold, 1);
            // At a price of 300 gold a vTimes of 400 fails. A plain GOLD row ends the test early,
            // so its vTimes may hold anything.
            EXPECT_TRUE(row.source == GOLD || within(row.vTimes, 1, row.gold));
        } else if (row.source != DEFAULT && row.source != MEDAL_COLLECTION) {
            // The type belongs to the key because ids repeat between tables: there is a weapon 8
            // and a suit 8.
            EXPECT_TRUE(thingsAt(row.source).contains({type, row.id})) << "it is not where its source says";
        }
    }

    // Codes, boards, medals and friends do not count: without a service or a second player they give nothing.
    bool isWonByPlayingAlone(Thing thing, int gold) {
        const auto holdsIt = [&](UnlockItemSource place) { return thingsAt(place).contains(thing); };
        // A price in gold is enough by itself. The advanced pass is not among these places, so a
        // test that accepts it, as Suits does, has to say so itself.
        return gold > 0 || isWonInAChapter(thing) ||
               std::ranges::any_of(std::array{LEVEL_PASS, TURNTABLE_ONE, TURNTABLE_TWO, TURNTABLE_THREE}, holdsIt);
    }

    // Frames and pendants have the same row type, so one check serves both. The text group makes
    // the key, as in "Frame/7".
    void expectOrnaments(const std::vector<OrnamentInfo>& list, RewardItemType type, const std::string& textGroup) {
        Things onBoards;
        for (const auto& board : tables.GetLeaderboardConfig().leaderboardRewardInfos) {
            for (std::size_t i = 0; i < board.rewardid.size(); ++i) {
                // Type 1 is a frame and everything else counts as a pendant. With at() a list of
                // types that is shorter than the ids throws instead of reading past its end.
                const bool isFrame = board.rewardType.at(i) == 1;
                onBoards.insert({isFrame ? RewardItemType::Frame : RewardItemType::Pendant, board.rewardid[i]});
            }
        }
        // The boards are read whole, so each call checks frames and pendants alike, whichever list
        // it was given.
        EXPECT_TRUE(std::ranges::all_of(onBoards, [&](Thing thing) { return exists(thing); }));
        EXPECT_TRUE(countsUp(list, &OrnamentInfo::id, 1));
        for (const OrnamentInfo& row : list) {
            SCOPED_TRACE(row.name);
            EXPECT_TRUE(within(row.clcaimcolor, 1, 3) && within(row.ip, 0, 1));
            // For an ornament DEFAULT does not mean owned from the start: it is a prize of the
            // leaderboards, so it is looked for there.
            EXPECT_TRUE((row.position == DEFAULT ? onBoards : thingsAt(row.position)).contains({type, row.id}));
            // This holds for board prizes too, so an ornament from a board also needs a price, a
            // chapter, the pass or a wheel.
            EXPECT_TRUE(isWonByPlayingAlone({type, row.id}, row.gold));
            expectText(engine::format("{0}/{1}", textGroup, row.id));
        }
    }
};

TEST_F(CollectionRules, ANewPlayerOwnsEnoughForEveryMode) {
    // Going through std::invoke lets the condition be a lambda or a pointer to a member such as
    // isWifi.
    const auto countFirst = [](const auto& list, auto fits) {
        return std::ranges::count_if(withoutPlaceholder(list), [&](const auto& row) {
            return row.source == DEFAULT && !row.isDisable && std::invoke(fits, row);
        });
    };
    const auto any = [](const auto&) { return true; };
    EXPECT_GE(countFirst(weapons, any), system.divisionWeaponLimit) << "the rank page would refuse without a word";
    EXPECT_GE(countFirst(weapons, &WeaponConfig::Weapon::isWifi), 1);
    EXPECT_GE(countFirst(weapons, &WeaponConfig::Weapon::isOnline), 1);
    EXPECT_GE(countFirst(suits, any), 4) << "four fighters never share a suit";
    EXPECT_GE(countFirst(suits, &AvatarConfig::Avatar::isWifi), 1);
    // Maps are counted by their source alone; the filters of countFirst do not apply to them.
    EXPECT_GE(std::ranges::count(tables.GetMapConfig().maps, DEFAULT, &MapConfig::Map::source), 4);
}

TEST_F(CollectionRules, Weapons) {
    EXPECT_GE(weapons.size(), 96u);
    // Ids that start at 0 and leave no gap let other tests use an id as the index, as in
    // weapons[task.weapon].
    EXPECT_TRUE(countsUp(weapons, &WeaponConfig::Weapon::id, 0));
    EXPECT_TRUE(allDiffer(weapons, &WeaponConfig::Weapon::index));
    for (const auto& weapon : withoutPlaceholder(weapons)) {
        SCOPED_TRACE(weapon.name);
        expectObtainable(RewardItemType::Weapon, weapon);
        // A weapon found only through a code, a video or the advanced pass fails here.
        EXPECT_TRUE(weapon.source == DEFAULT || isWonByPlayingAlone({RewardItemType::Weapon, weapon.id}, weapon.gold));
        EXPECT_TRUE(weapon.source != GOLDORVIDEO || weapon.vTrial >= weapon.vTimes)
            << "a recommendation would take the gold and keep the weapon";
        EXPECT_TRUE(!weapon.isFirstRandom || weapon.source == DEFAULT);
        // Together with the check for lone players, a secret weapon needs a second way besides its
        // code.
        EXPECT_TRUE(!weapon.isSecret || weapon.source == REDRRM_CODE);
        expectText(weapon.name);
        // "WEAPON/Weapon8" becomes "WEAPON/Desc/Weapon8". A name without a slash makes replace
        // throw, since find then returns npos.
        expectText(std::string(weapon.name).replace(weapon.name.find('/'), 1, "/Desc/"));
    }
}

TEST_F(CollectionRules, Suits) {
    // This must stop the test, because suits[46] is read directly below. Counted from 0, 73 rows
    // end at id 72.
    ASSERT_GE(suits.size(), 73u);
    EXPECT_TRUE(countsUp(suits, &AvatarConfig::Avatar::id, 0));
    EXPECT_TRUE(allDiffer(suits, &AvatarConfig::Avatar::index));
    EXPECT_EQ(suits[46].source, DEFAULT) << "the first look";
    EXPECT_TRUE(thingsAt(REDRRM_CODE).contains({RewardItemType::Skin, 72})) << "the community's costume";
    for (const auto& suit : withoutPlaceholder(suits)) {
        SCOPED_TRACE(suit.name);
        expectObtainable(RewardItemType::Skin, suit);
        // Suits are treated more loosely than weapons: videos or the advanced pass may be their
        // only source.
        EXPECT_TRUE(suit.source == DEFAULT || suit.source == VIDEO || suit.source == ADVANCED_LEVEL_PASS ||
                    isWonByPlayingAlone({RewardItemType::Skin, suit.id}, suit.gold));
        EXPECT_EQ(suit.pos, 3) << "suits dress the whole body";
        expectText(engine::format("Hero/Hero{0}", suit.id));
        expectText(engine::format("AVATAR/Desc/Head{0}", suit.id));
    }
}

TEST_F(CollectionRules, SuitEffects) {
    const auto& effects = tables.GetSuitEffectConfig().suitEffects;
    // The ids are those of suits and may leave gaps, since not every suit needs an effect.
    EXPECT_TRUE(allDiffer(effects, &SuitEffectConfig::SuitEffect::id));
    for (const auto& effect : effects) {
        SCOPED_TRACE(effect.id);
        EXPECT_TRUE(exists({RewardItemType::Skin, effect.id}));
        EXPECT_FALSE(effect.effectName.empty());
        // The three lists belong together entry by entry. Equal lengths alone would let three
        // empty lists pass, hence the check before.
        EXPECT_EQ(effect.bindType.size(), effect.effectName.size());
        EXPECT_EQ(effect.bindPos.size(), effect.effectName.size());
        EXPECT_TRUE(std::ranges::all_of(effect.bindType, [](int part) { return within(part, 2, 13); }));
    }
}

TEST_F(CollectionRules, Maps) {
    const auto& maps = tables.GetMapConfig().maps;
    EXPECT_GE(maps.size(), 30u);
    EXPECT_TRUE(countsUp(maps, &MapConfig::Map::id, 1));
    EXPECT_TRUE(allDiffer(maps, &MapConfig::Map::index));
    for (const auto& map : maps) {
        SCOPED_TRACE(map.name);
        expectText(map.name);
        const Thing thing{RewardItemType::Map, map.id};
        // A map that is owned from the start or lies on the free pass needs nothing more. Any
        // other must pass both checks below.
        if (map.source == DEFAULT || thingsAt(LEVEL_PASS).contains(thing)) continue;
        EXPECT_TRUE(thingsAt(ADVANCED_LEVEL_PASS).contains(thing)) << "its lock leads to the pass";
        EXPECT_TRUE(isWonInAChapter(thing)) << "no map is for videos only";
    }
}

TEST_F(CollectionRules, FramesAndPendants) {
    expectOrnaments(tables.GetFrameConfig().frameInfos, RewardItemType::Frame, "Frame");
    expectOrnaments(tables.GetPendantConfig().pendantInfo, RewardItemType::Pendant, "Pendant");
}

// All names are gathered first and then checked with EXPECT, so one run reports every missing
// picture.
TEST_F(CollectionRules, EveryPictureThatATableLeadsToExists) {
    const EachHelpConfig& season = tables.GetEachHelpConfig();
    std::vector<std::string> pictures = season.rewardImgName;
    // Without the two empty ones nobody could take a frame or pendant off.
    pictures.insert(pictures.end(), {season.sessoinImg, "frame/frame0", "pendant/pendant0"});
    const auto addEach = [&](const auto& list, std::string_view pattern, auto field) {
        for (const auto& row : list) pictures.push_back(engine::format(pattern, row.*field));
    };
    addEach(weapons, "WeaponIcon/{0}", &WeaponConfig::Weapon::icon);
    // SkillPath is already a whole path, so the pattern adds nothing. The placeholder is left out
    // here, though its icon above must exist.
    addEach(withoutPlaceholder(weapons), "{0}", &WeaponConfig::Weapon::SkillPath);
    addEach(suits, "HeadIcon/HeroIcon/{0}", &AvatarConfig::Avatar::icon);
    addEach(tables.GetMapConfig().maps, "MapIcon/map_icon_{0}", &MapConfig::Map::id);
    addEach(tables.GetFrameConfig().frameInfos, "frame/frame{0}", &OrnamentInfo::id);
    addEach(tables.GetPendantConfig().pendantInfo, "pendant/pendant{0}", &OrnamentInfo::id);
    addEach(tables.GetItemConfig().itemList, "Item/item_{0}", &Item::ItemData::id);
    for (const std::string& picture : pictures) EXPECT_TRUE(engine::the<engine::Pictures>().exists(picture)) << picture;
}

TEST_F(CollectionRules, Emojis) {
    const auto& emojis = tables.GetEmojiConfig().EmojiList;
    EXPECT_TRUE(allDiffer(emojis, &EmojiConfig::Emoji::id));
    std::set<int> pages;
    for (const auto& emoji : emojis) {
        SCOPED_TRACE(emoji.id);
        pages.insert(emoji.page);
        EXPECT_TRUE(within(emoji.id, 1, 255));
        if (emoji.type == EmojiConfig::EmojiType::Image) {
            EXPECT_TRUE(engine::the<engine::Pictures>().exists("EmojiSprite/" + emoji.pathName));
            continue;
        }
        // Every type but Image is taken for a skeleton, which has to be loaded before it can be
        // asked for its skin and clip.
        const engine::Ref<engine::Object> skeleton = engine::device().copy("EmojiSpine/" + emoji.pathName);
        // A missing skeleton ends the whole test, because the next lines would use it.
        ASSERT_TRUE(skeleton);
        EXPECT_TRUE(skeleton->need<engine::Figure>().hasSkin(emoji.skinName));
        EXPECT_TRUE(skeleton->need<engine::Clips>().has(emoji.aniName));
    }
    // Comparing whole sets catches an empty page as well as a stray one: without emojis on page 2
    // the set would be {1, 3}.
    EXPECT_EQ(pages, (std::set{1, 2, 3}));
}

}  // namespace
