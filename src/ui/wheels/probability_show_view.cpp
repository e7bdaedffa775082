/*
 * Fills the page of odds once, right after it is opened: the configured list is cleared of
 * switched-off weapons, each remaining line becomes a row, and the panel then gives up the height
 * that the rows don't need.
 */
#include "ui/wheels/probability_show_view.h"

#include "data/configs/configs_manager.h"
#include "data/configs/probability_show_config.h"
#include "data/configs/weapon_config.h"
#include "engine/services/parse.h"
#include "framework/global.h"
#include "ui/common.h"
#include "ui/wheels/openers.h"

namespace {

using Odds = ProbabilityShowConfig::ProbabilityDetailData;

const engine::Registered<VyrProbabilityShowItem> oddsItem;
const engine::Registered<VyrProbabilityShowView> oddsView;

// Weapons are matched by name, so a line's typeName has to equal the weapon's name exactly.
bool isSwitchedOff(const Odds& odds) {
    return std::ranges::any_of(ConfigsManager::getInstance().GetWeaponConfig().weapons,
                               [&](const auto& weapon) { return weapon.isDisable && weapon.name == odds.typeName; });
}

// Takes the text before the percent sign, or all of it if there is none: "12.5%" gives 12.5. A
// line without a readable number counts as 0 in trueOdds and keeps its text.
std::optional<double> percentOf(const Odds& odds) {
    return engine::parseDouble(odds.probability.substr(0, odds.probability.find('%')));
}

// A weapon that is switched off is never drawn: its line goes, and the other prizes share its chance.
std::vector<Odds> trueOdds(std::vector<Odds> list) {
    // With a weapon of 20% gone, 80 remain, and a line of 10% becomes 10 * 100 / 80 = 12.5%.
    double remaining = 100;
    for (const Odds& odds : list)
        if (isSwitchedOff(odds)) remaining -= percentOf(odds).value_or(0);
    // If nothing was removed, the configured texts stay as they are, without rounding. The second
    // test keeps the division below from a zero or negative remainder.
    if (std::erase_if(list, isSwitchedOff) == 0 || remaining <= 0) return list;
    for (Odds& odds : list)
        if (const auto percent = percentOf(odds))
            odds.probability = engine::format("{0:F1}%", *percent * 100 / remaining);
    return list;
}

}  // namespace

void UIHandler::ShowProbabilityShowView(int showIndex) {
    ui::openPage<VyrProbabilityShowView>("UI/TurnTable/ProbabilityShowView")->SetData(showIndex);
}

void VyrProbabilityShowItem::SetText(const std::string& nameKey, const std::string& probability,
                                     engine::Colour colour) {
    _txtName->setKey(nameKey);
    _txtPro->setText(probability);
    _imgShowItem->colour = colour;
}

void VyrProbabilityShowView::SetData(int showID) {
    const auto* const data = ConfigsManager::getInstance().GetProbabilityShowConfig().GetProbabilityData(showID);
    // An unknown id leaves the page open without rows.
    if (!data) return;
    const auto& colours = Global::ColorConfig::qualityColors;
    for (const Odds& odds : trueOdds(data->probabilityDetailDatas)) {
        // A colour number outside the list falls back to the first colour.
        const bool isKnown = odds.typeColor >= 0 && odds.typeColor < std::ssize(colours);
        ui::openUnder<VyrProbabilityShowItem>(rows->object, row)
            ->SetText(odds.typeName, odds.probability, colours[isKnown ? odds.typeColor : 0]);
    }
    rows->arrange();
    const auto heightOf = [](const engine::Object* part) { return part->need<engine::Rect>().size().y; };
    // Measured after the rows are arranged. Rows of 400 in a parent of 600 make the panel 200
    // lower; a list taller than its parent gives a negative value, and the panel keeps its height.
    const float spare = heightOf(rows->object->parent()) - heightOf(rows->object);
    panel->setHeight(panel->size().y - std::max(spare, 0.f));
}
