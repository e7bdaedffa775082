// The player's suits ("skins"), frames and pendants: which are owned, how they are unlocked, what "random" draws.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/random_skin_type.h"
#include "data/unlock_item_source.h"
#include "engine/core/colour.h"
#include "engine/core/event.h"
#include "meta/common/random_pools.h"

namespace engine {
class Object;
}

namespace Skin {

using SkinUnlockEvent = engine::Event<int>;

/// Skin 0 stands for "random", frame and pendant 0 for "none". The owned lists live in the user data.
class SkinManager {
public:
    SkinManager();
    static SkinManager& getInstance();
    /// Reads everything from the save. Pools that are in memory already stay as they are.
    void Init();
    void RefreshUnlockSkin() { Init(); }

    // What is owned.
    bool checkSkinIsUnlock(int id) const;
    bool checkFrameIsUnlock(int id) const;
    bool checkPendantIsUnlock(int id) const;
    /// Owned and switched on, in display order, without 0.
    std::vector<int> getUnlockSkinList() const;
    /// Every row that is not owned, in display order.
    std::vector<int> getLockSkinList() const;
    std::vector<int> getLockframeList() const;
    std::vector<int> getLockPendantList() const;
    /// The entry 0 counts too.
    int countOwned() const;
    std::string GetUnlockSkinString() const { return std::to_string(countOwned()); }

    // What screens show.
    std::string getSkinName(int id) const;
    std::string getSkinDesc(int id) const;
    std::string GetFrameName(int id) const;
    std::string GetPendaneName(int id) const;
    std::string getSkinIconSprite(int id) const;  // empty for an unknown id
    std::string getSkinFrameSprite(int id) const;
    std::string getSkinPendantSprite(int id) const;
    int getSkinQuality(int id) const;
    engine::Colour getSkinQualityColor(int id) const;
    UnlockItemSource getSkinSource(int id) const;
    int getSkinVideoTimes(int id) const;  // still needed
    int getskinVideoTimesMax(int id) const;
    int getSkinPrice(int id) const;

    /// These three do nothing for what is owned already.
    void unlockNewSkin(int id);
    void UnlockFrame(int id);
    void UnlockPendant(int id);
    /// Counts videos toward a suit that takes them; any other is unlocked at once. Says whether it is owned now.
    bool OnVedioUnlockSkin(int id, int times);
    void minusSkinVideoTimes(int id, int times);
    bool CheckSkinVedioFinish(int id) const;

    /// Says whether the pool has changed. It may be emptied.
    bool SetRandomSkin(RandomSkinType type, int id, bool addRandom);
    bool CanRandomSkin(RandomSkinType type, int id) const;
    /// The pool; in place of an empty or missing one, the owned suits that the role allows.
    std::vector<int> GetRandomSkin(RandomSkinType type) const;
    /// One for the hero panel to offer; 0 when there is none.
    int GetRandomUnlockHeroSkin() const;

    /// The colours that the figures in the menus have taken. Each holds one, until it takes another or is destroyed.
    void useSkinColor(int colour, engine::Thing& holder);
    bool isSkinColorUsed(int colour) const;

    void OnShowGetSkinDialog(engine::Object* parent, int avatarIndex, int skinNum,
                             const std::function<void()>& onAccepted) const;
    static std::string GetDiscordUrl();

    /// The red dot of a new hero suit. It does not light while `unlockShowRedDot` is off.
    bool newHeroSkin() const { return _newHeroSkin; }
    void SetNewHeroSkin(bool lit);

    bool unlockShowRedDot = true;      // off while a skin pack is open
    bool isUnlockAllHeroSkin = false;  // nothing is left to buy, so the hero panel shows owned suits
    SkinUnlockEvent skinUnlockEvent;
    SkinUnlockEvent skinVideoEvent;

private:
    void LoadPools();
    void ListOffers();

    struct ColourClaim {
        int colour;
        engine::AnyRef holder;
    };

    std::vector<ColourClaim> usedSkinColorList;
    std::vector<int> _randomHeroList;  // what the hero panel offers
    meta::RandomPools<RandomSkinType> _randomSkinDic{"BanSkinKey"};
    bool _newHeroSkin = false;
};

}  // namespace Skin
