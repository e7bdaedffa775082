// What the weapon panel and the suit panel share: a scrolling grid of cards, made when the panel is first shown.
#pragma once

#include "data/duel/duel_data.h"
#include "engine/interface/scroll_view.h"
#include "platform/game/duel_type.h"
#include "ui/packs/pack_item.h"

namespace Pack {

/// Whether it is the left side, and the chosen weapon or suit; 0 is random.
using PackChooseEvent = engine::Event<bool, int>;

class PackView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> container;

    Duel::DuelType duelType = Duel::DuelType::One;
    bool isLeft = true;
    PackChooseEvent packChooseEvent;

    /// The record is the host's, and outlasts the panel.
    void init(Duel::IDuelData* record) { duelData = record; }
    /// Shows the cards as things stand now, with the record's choice in sight.
    void show();
    /// Marks what the record holds for this side, and tells nobody.
    virtual void sync() = 0;
    PackItem* getPackItem(int index) const;

protected:
    /// The ids, in the order of the cards.
    virtual std::vector<int> Listed() const = 0;
    virtual void Fill(PackItem& cell, int index) const = 0;
    virtual void Unlock(int index) = 0;
    virtual void Choose(int index);

    /// After a change in what is owned. The choice stays.
    void Refill();
    void Mark(std::vector<int> ids);
    /// Which of the four team players this side shows.
    int TeamSlot() const;

    Duel::IDuelData* duelData = nullptr;

private:
    void AddCell();
    void ShowMarks();
    void selected(int index, bool isOn, bool isLock);

    std::vector<engine::Ref<PackItem>> _cells;
    std::vector<int> _chosen;
};
BOOST_DESCRIBE_STRUCT(PackView, (), (container, packChooseEvent))

}  // namespace Pack
