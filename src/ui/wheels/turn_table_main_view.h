// The strip of prize wheels. `UIHandler::ShowTurnTableMainView` opens it.
#pragma once

#include "engine/core/object.h"

class VyrCenterScrollRect;
class VyrTurnTablePage;

class VyrTurnTableMainView : public engine::Behaviour {
public:
    // The ordinary wheels, from 1. The friends' page, which follows them in the strip, finds its wheel itself.
    std::vector<engine::Ref<VyrTurnTablePage>> tablePage;
    engine::Ref<VyrCenterScrollRect> _scrollRect;

    /// 0: the first ordinary wheel with something left to win.
    void SetStartPanel(int tableID);
    void OnBackButtonClick();

    void start() override;

private:
    void ShowFirstTable();
};
BOOST_DESCRIBE_STRUCT(VyrTurnTableMainView, (), (tablePage, _scrollRect, SetStartPanel, OnBackButtonClick))
