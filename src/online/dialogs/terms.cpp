/*
 * Gathers small helpers for the online screens. A region's code is turned into a place in the
 * matchmaker's tables, and that place into the key of its name; the others show an alert and lead
 * home.
 */
#include "online/dialogs/terms.h"

#include "engine/services/language.h"
#include "online/session/matchmaker.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/home/openers.h"

namespace online {

int placeOfRegion(std::string_view code) {
    const auto& codes = Matchmaker::optionsValues;
    const auto found = std::ranges::find(codes, code);
    return found == codes.end() ? 0 : int(found - codes.begin());
}

std::string nameOfRegion(std::string_view code) {
    // The codes and keys are parallel tables: a place found in one is used in the other, so both
    // must keep the same order and length.
    return std::string("Label/Region/") + Matchmaker::optionsKeys.at(placeOfRegion(code));
}

engine::Ref<VyrAlertDialog> tell(const std::string& key) {
    constexpr bool oneButton = true;
    const auto& texts = engine::the<engine::Language>();
    const auto alert = VyrAlertDialog::Load();
    alert->init(texts.text("UI/Tips"), texts.text(key), texts.text("Label/OK"), {}, {}, engine::Label::Align::middle,
                oneButton);
    return alert;
}

void goHome() {
    Matchmaker::Instance().LeaveSession();
    UIHandler::ShowHomePageView();
}

}  // namespace online
