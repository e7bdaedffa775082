// A fighter's look, and the draws that turn a random look into a real one.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

#include "data/configs/chapter_config.h"
#include "data/random_skin_type.h"
#include "engine/core/colour.h"

// The fields' names are the keys in saved games.
struct Suit {
    int _avatarIndex = 0;  // a row of the suit table; 0 is random
    int _dressIndex = 0;   // every draw keeps it equal to the avatar
    int _skinIndex = 0;    // one of the skin colours; in team battle one of the team colours

    Suit() = default;
    Suit(int avatarIndex, int dressIndex, int skinIndex)
        : _avatarIndex(avatarIndex), _dressIndex(dressIndex), _skinIndex(skinIndex) {}
    bool operator==(const Suit&) const = default;

    /// What fighter slot 0 to 3 wears before the player has chosen.
    static Suit defaultOfSlot(int slot);

    /// An index outside the colours gives the first.
    engine::Colour getSkinColor() const;
    static engine::Colour GetSkinColor(int skinIndex);
    engine::Colour GetTeamBattleSkin() const;

    // The draws skip disabled suits. An empty list gives any owned suit, and when all are avoided one is repeated.
    /// This one adds what it drew to `exclude`.
    void RandomSuitInUnlock(std::vector<int>& exclude, Skin::RandomSkinType randomSkin);
    /// These avoid the hero of `suit`, when one is given.
    void RandomSuitInUnlock(Skin::RandomSkinType randomSkinType, const Suit* suit);
    void RandomSkinInList(const std::vector<int>& skinList, const Suit* suit);
    void RandomSuitByChapter(const ChapterConfig::Chapter& chapter);

    /// The player's pick of a suit; analytics remember it.
    static void SetAvatarAndDressIndex(int id, int preAvatarIndex, int preDressIndex, int& avatarIndex,
                                       int& dressIndex);
    /// Back to random, in the same colour.
    void ResetTempSuit();
    void ResetSuit(int avatarIndex, int dressIndex, int skinIndex);
    void ResetSuit(const Suit& suit);
};
BOOST_DESCRIBE_STRUCT(Suit, (), (_avatarIndex, _dressIndex, _skinIndex))
