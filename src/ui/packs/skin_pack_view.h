// One side's suits: random first, then those that are owned, then the locked ones.
#pragma once

#include <optional>

#include "ui/packs/pack_view.h"

namespace Pack {

class SkinPackView : public PackView {
public:
    void sync() override;

    void enabled() override;
    void disabled() override;

private:
    std::vector<int> Listed() const override;
    void Fill(PackItem& cell, int index) const override;
    void Unlock(int index) override;
    void Choose(int index) override;

    std::optional<Skin::RandomSkinType> Pool() const;
    Suit& OwnSuit() const { return isLeft ? duelData->getPlayer1Suit() : duelData->getPlayer2Suit(); }
};
BOOST_DESCRIBE_STRUCT(SkinPackView, (PackView), ())

}  // namespace Pack
