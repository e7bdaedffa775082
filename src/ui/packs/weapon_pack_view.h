// One side's weapons: random first, then those that are owned, then the locked ones.
#pragma once

#include <optional>

#include "ui/packs/discord_name_item.h"
#include "ui/packs/pack_view.h"
#include "ui/packs/scroll_tour.h"

namespace Pack {

class WeaponPackView : public PackView {
public:
    engine::Ref<ScrollTour> _scrollTour;
    engine::Ref<DiscordNameItem> _discordNameItem;
    engine::Event<> closeBoard;

    /// In the other modes nobody picks a weapon: all that are owned take part.
    bool isFunMode() const;
    void sync() override;
    void DoScrollerTween() { _scrollTour->Play(); }
    void precheckSelectedWeapon() { closeBoard(); }

    void enabled() override;
    void disabled() override;

private:
    std::vector<int> Listed() const override;
    void Fill(PackItem& cell, int index) const override;
    void Unlock(int index) override;
    void Choose(int index) override;

    std::optional<Weapon::RandomWeaponType> Pool() const;
    void weaponUnlocked();
    void onWeaponAccepted(int weaponNum);
};
BOOST_DESCRIBE_STRUCT(WeaponPackView, (PackView), (_scrollTour, _discordNameItem, closeBoard))

}  // namespace Pack
