// A strip of pages that always comes to rest with one of them in the middle, and tells the wheels' manager which.
#pragma once

#include "engine/interface/layout.h"
#include "engine/interface/scroll_view.h"

class VyrCenterScrollRect : public engine::Behaviour {
public:
    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::Row> contentPanel;  // its children are the pages, all of one width

    /// At once. Pages count from 1; beyond the last one, that is taken.
    void StartMovePanel(int tableID);

    void frame() override;
    /// A tap on a neighbour that looks in from the side brings it to the middle.
    void click(engine::Pointer&) override;

private:
    float PanelWidth() const;
    /// Where the content stands while this page is in the middle.
    float RestOf(int index) const { return -float(index) * (PanelWidth() + contentPanel->gap); }
    int Nearest(int index) const;
    void KeepMargins();
    void Settle(int index);

    int minPanelIndex = 0;
    std::optional<int> _target;  // while it glides
};
BOOST_DESCRIBE_STRUCT(VyrCenterScrollRect, (), (scrollRect, contentPanel))
