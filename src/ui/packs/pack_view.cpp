/*
 * Fills a grid with one PackItem for each listed id and holds the chosen ids in one list, from
 * which the marks are drawn. A cell's event arrives in selected and goes on to Unlock or Choose;
 * Choose replaces the list before it tells its own listeners. duelData must be set before show.
 */
#include "ui/packs/pack_view.h"

#include "data/duel/team_duel_data.h"
#include "meta/common/id_list.h"
#include "ui/common.h"

using namespace engine;

namespace Pack {

void PackView::show() {
    if (!duelData) return engine::logError(object->path() + " was given no set-up to show");
    object->setActive(true);
    Refill();
    sync();
    // Arranged before scrolling, since the first chosen cell needs its final place. Without such a
    // cell the scroll position is left alone.
    container->need<Grid>().arrange();
    if (const PackItem* const first = _chosen.empty() ? nullptr : getPackItem(_chosen.front()))
        object->need<ScrollView>().show(first->object->need<Rect>());
}

PackItem* PackView::getPackItem(int index) const {
    const auto found = std::ranges::find_if(_cells, [index](const PackItem* cell) { return cell->index == index; });
    return found == _cells.end() ? nullptr : found->get();
}

void PackView::Refill() {
    const std::vector<int> ids = Listed();
    while (_cells.size() < ids.size()) AddCell();
    // Cells are reused by place, so only the surplus at the end is destroyed.
    for (; _cells.size() > ids.size(); _cells.pop_back()) _cells.back()->object->destroy();
    for (std::size_t place = 0; place < ids.size(); ++place) Fill(*_cells[place], ids[place]);
    ShowMarks();
}

void PackView::AddCell() {
    _cells.push_back(ui::openUnder<PackItem>(container, "UI/Pack/PackItem"));
    _cells.back()->myEvent.add(this, &PackView::selected);
}

void PackView::Mark(std::vector<int> ids) {
    _chosen = std::move(ids);
    ShowMarks();
}

void PackView::ShowMarks() {
    for (PackItem* const cell : _cells) cell->SetSelected(meta::contains(_chosen, cell->index));
}

void PackView::selected(int index, bool isOn, bool isLock) {
    if (isLock) Unlock(index);
    else if (isOn) Choose(index);
}

void PackView::Choose(int index) {
    Mark({index});
    packChooseEvent(isLeft, index);
}

int PackView::TeamSlot() const {
    // Throws std::bad_cast for any other kind of set-up, so this may be called in team duels only.
    const auto& team = dynamic_cast<const TeamDuelData&>(*duelData);
    return isLeft ? team.skinPlayer1UIIndex : team.skinPlayer2UIIndex;
}

}  // namespace Pack
