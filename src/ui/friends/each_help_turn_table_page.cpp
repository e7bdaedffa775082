/*
 * Pages through the friends' wheels and spins the one in view. `SetData` does the whole change of
 * page: it limits the index, sets the arrows, and shows the wheel and the balance. The arrows
 * reach it through `TurnTo`, which also reports the change. The balance is read from
 * `EachHelpManager` each time and not kept here.
 */
#include "ui/friends/each_help_turn_table_page.h"

#include "data/configs/configs_manager.h"
#include "data/configs/each_help_config.h"
#include "meta/friends/each_help_manager.h"
#include "meta/wheels/turn_table_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

namespace {

const engine::Registered<EachHelpTurnTablePage> registered;

int Balance() { return EachHelpManager::Instance().GetEachHelpScore(); }

}  // namespace

void EachHelpTurnTablePage::start() {
    WheelPage::start();
    // The configured session counts from 1: session 3 asks for index 2, which becomes 1 if there
    // are only two wheels.
    SetData(ConfigsManager::getInstance().GetEachHelpConfig().currentSession - 1);
}

void EachHelpTurnTablePage::SetData(int index) {
    const auto wheels = ConfigsManager::getInstance().GetTurnTableConfig().GetEachHelpTurnTableDataConfig();
    // Must come before the clamp, whose upper bound would be -1 without wheels.
    if (wheels.empty()) return object->setActive(false);
    _maxPage = int(wheels.size());
    _currentPage = std::clamp(index, 0, _maxPage - 1);
    pager->setActive(_maxPage > 1);
    _pageText->setText(std::to_string(_currentPage + 1));
    _leftpageBtn->setInteractable(_currentPage > 0);
    _rightpageBtn->setInteractable(_currentPage < _maxPage - 1);
    ShowWheel(wheels[_currentPage]->turnTableID);
    ShowScore();
}

void EachHelpTurnTablePage::TurnTo(int page) {
    if (page < 0 || page >= _maxPage) return;
    SetData(page);
    StatUtilEvent::OnSpinSeasonChangeEvent("spin_seasonchange", std::to_string(page + 1), std::to_string(Balance()));
}

void EachHelpTurnTablePage::ShowScore() {
    _scoreText->setText(std::to_string(Balance()));
    // The points are shown only along with the spin buttons.
    _eachhelpScoreObj->setActive(spinButtons->active());
}

void EachHelpTurnTablePage::OnSpinBtnClick() {
    if (Balance() < _turnTableCost) return UIHandler::ShowNotices("EachHelpEvent/NoPoint");
    EachHelpManager::Instance().SetCostScore(_turnTableCost);
    VyrTurnTableManager::GetInstance().TurnTable(_tableID, false, {}, true);
    ShowProgress();
    ShowScore();
}
