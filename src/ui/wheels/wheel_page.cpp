/*
 * Shows one wheel's title, price, prizes and progress, and swaps the figure's outfit and the
 * highlighted prize on timers. ShowWheel sets the wheel once, and ShowProgress is called again
 * after a spin to rebuild what a new prize changes. The prizes and the counts are read afresh from
 * the wheels' manager each time, so the page holds no copy that could fall behind.
 */
#include "ui/wheels/wheel_page.h"

#include "data/configs/configs_manager.h"
#include "framework/util/random_util.h"
#include "meta/wheels/turn_table_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/rewards/card.h"
#include "ui/wheels/openers.h"

namespace ui {
namespace {

using Slot = VyrTurnTableManager::Slot;

const engine::Registered<WheelPage> registered;

constexpr int ordinaryWheels = 2;  // the ids after them are the friends' wheels, season by season
constexpr int mostInOneLine = 4;

VyrTurnTableManager& wheels() { return VyrTurnTableManager::GetInstance(); }

RewardItemType typeOf(const Slot& slot) { return static_cast<RewardItemType>(slot.type); }

std::vector<int> prizeIds(int tableID, RewardItemType type) {
    std::vector<int> ids;
    for (const Slot& slot : wheels().GetPrizes(tableID))
        if (typeOf(slot) == type) ids.push_back(slot.id);
    return ids;
}

// The things, the finest first, and then one heap for all the gold.
std::vector<Slot> showcaseOf(int tableID) {
    std::vector<Slot> slots = wheels().GetPrizes(tableID);
    const auto isGold = [](const Slot& slot) { return typeOf(slot) == RewardItemType::Gold; };
    // Gold ranks at -1, behind every quality from 0 up. Being stable, the sort leaves prizes of
    // equal quality in their configured order.
    const auto rank = [&](const Slot& slot) { return isGold(slot) ? -1 : lookOf(typeOf(slot), slot.id).quality; };
    std::ranges::stable_sort(slots, std::greater(), rank);
    // Only neighbours are merged, so this needs the sort, which has brought all the gold together.
    // Of prizes of 100 and 300 gold, one entry stays.
    slots.erase(std::ranges::unique(slots, [&](auto& a, auto& b) { return isGold(a) && isGold(b); }).begin(),
                slots.end());
    return slots;
}

}  // namespace

void showWheelTitle(engine::Label& label, int tableID) {
    // Wheel 2 takes the key "UI/SPIN2/Title", while wheel 5 is shown as season 3.
    if (tableID <= ordinaryWheels) label.setKey(engine::format("UI/SPIN{0}/Title", tableID));
    else label.setKey("EachHelpEvent/SpinTitle", {std::to_string(tableID - ordinaryWheels)});
}

// A derived page that overrides start has to call this one, or neither the outfit nor the
// highlighted prize changes by itself.
void WheelPage::start() {
    repeat(_spineChangeTime, _spineChangeTime, &WheelPage::SetPlayerSpine, engine::Clock::real);
    repeat(_iconSpecialChangeTime, _iconSpecialChangeTime, &WheelPage::ChangeIconSpecial, engine::Clock::real);
}

void WheelPage::ShowWheel(int tableID) {
    const auto* const wheel = ConfigsManager::getInstance().GetTurnTableConfig().GetTurnTableDataConfig(tableID);
    // Stored before the calls below, which all look up their prizes by it. A wheel without a
    // configuration gets a price of 0.
    _tableID = tableID;
    _turnTableCost = wheel ? wheel->price : 0;
    showWheelTitle(*_txtTitle, tableID);
    _txtGold->setText(std::to_string(_turnTableCost));
    _playerSpine->UpdateDefaultColor(bodyColour);
    SetPlayerSpine();
    ShowProgress();
}

// Once everything is won, the spin buttons and the count give way to the sign for a complete
// wheel.
void WheelPage::ShowProgress() {
    const bool allOwned = wheels().IsTurnTableAllReward(_tableID);
    _objAllReward->setActive(allOwned);
    _objTurnCount->setActive(!allOwned);
    spinButtons->setActive(!allOwned);
    ShowPrizes();
    SetRewardCountTips();
    ChangeIconSpecial();
}

void WheelPage::ShowPrizes() {
    const std::vector<Slot> showcase = showcaseOf(_tableID), missing = wheels().GetUnownedPrizes(_tableID);
    const int count = int(showcase.size()), lines = count <= mostInOneLine ? 1 : 2;
    engine::Grid& grid = *_transRewardParent;
    // The cards are built anew on each call, so the old ones go first, or every spin would add
    // another set.
    grid.object->destroyChildren();
    // Up to four prizes stand in one line of four columns; seven go in two lines, with (7 + 1) / 2
    // = 4 columns.
    grid.columns = lines == 1 ? mostInOneLine : (count + 1) / 2;
    // The gaps lie only between the lines: a height of 410 with a gap of 10 gives two lines of
    // (410 + 10) / 2 - 10 = 200 each.
    grid.cell = {0, (grid.object->need<engine::Rect>().size().y + grid.lineGap) / float(lines) - grid.lineGap};
    for (const Slot& prize : showcase) {
        const engine::Ref<Card> card = openUnder<Card>(grid.object, lines == 1 ? prizeCell : smallPrizeCell);
        card->Show(lookOf(typeOf(prize), prize.id));
        if (typeOf(prize) == RewardItemType::Gold) card->caption->setKey("UI/Coin");
        // Type and id are compared together, since a weapon and a skin may have the same number.
        const auto isThis = [&](const Slot& slot) { return slot.type == prize.type && slot.id == prize.id; };
        // A thing counts as owned when it is not among the missing prizes; gold is never marked
        // so.
        card->object->find("Owned")->setActive(typeOf(prize) != RewardItemType::Gold &&
                                               std::ranges::none_of(missing, isThis));
    }
    grid.arrange();
}

void WheelPage::SetRewardCountTips() {
    constexpr int round = VyrTurnTableManager::spinsBetweenSpecials;
    const bool isDue = wheels().IsNextSpinSpecial(_tableID);
    // With a round of 10, 23 spins light 3 marks and leave 7 to go. When the special spin is due,
    // the full round is used instead of the remainder, so that all marks are lit and 0 are left.
    const int spins = isDue ? round : wheels().GetTurnTableTotalRewardCount(_tableID) % round;
    _txtTip->setKey(isDue ? "UI/SPIN/Now" : "UI/SPIN/Left", {std::to_string(round - spins)});
    for (int mark = 0; mark < std::ssize(_imgTurnCounts); ++mark)
        _imgTurnCounts[mark]->picture = mark < spins ? "pieces/turn_on" : "pieces/turn_off";
}

void WheelPage::ChangeIconSpecial() {
    const std::vector<Slot> missing = wheels().GetUnownedPrizes(_tableID);
    // Keeps the modulo below from dividing by zero; the last picture then stays.
    if (missing.empty()) return;
    // The list gets shorter as prizes are won, so the index is wrapped by its present length
    // before it is used.
    _showingIconSpecialIndex = (_showingIconSpecialIndex + 1) % missing.size();
    const Slot& prize = missing[_showingIconSpecialIndex];
    _imgIconSpecial->picture = lookOf(typeOf(prize), prize.id).picture;
}

// Draws a weapon and a skin from this wheel's prizes, with the last ones passed along. A weapon of
// 0 becomes noWeapon, while a skin of 0 is passed on as it is.
void WheelPage::SetPlayerSpine() {
    _curSpineWeaponID = RandomUtil::RandomIntList(prizeIds(_tableID, RewardItemType::Weapon), _curSpineWeaponID);
    _curSpineSkinID = RandomUtil::RandomIntList(prizeIds(_tableID, RewardItemType::Skin), _curSpineSkinID);
    // An empty list gives 0, which is the dice of "random".
    _playerSpine->SetSkinData(_curSpineSkinID, _curSpineWeaponID > 0 ? _curSpineWeaponID : PlayerSpine::noWeapon,
                              PlayerSpine::keepColor);
}

void WheelPage::OnProbabilityShowButtonClick() {
    // Compares places in the strip, not wheel ids: a friends' wheel can have id 5 and still stand
    // third. A page that only looks in from the side therefore doesn't open its odds.
    const bool isInMiddle = wheels().curTableId == object->index() + 1;
    if (!isInMiddle) return;
    rebound(_transProbabilityShow, [this] {
        StatUtilEvent::OnTurnTableEvent2("spin_tipshow", std::to_string(_tableID));
        UIHandler::ShowProbabilityShowView(_tableID);
    });
}

}  // namespace ui
