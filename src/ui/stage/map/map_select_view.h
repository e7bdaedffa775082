// All maps as cards, beside a larger picture of the chosen one and a line on how it plays.
#pragma once

#include "engine/core/object.h"
#include "engine/core/templates.h"

namespace engine {
struct Image;
struct Label;
struct ScrollView;
}  // namespace engine

namespace TolvanerUI::MainUI {
class VyrMapPickerCtrl;
}

class MapSelectItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> picture;
    engine::Ref<engine::Label> txtName;
    engine::Ref<engine::Object> objLock, objNew;
    std::vector<engine::Ref<engine::Object>> marks;  // of the chosen card
    int mapId = 0;

    void Show(int id, bool isChosen);
};
BOOST_DESCRIBE_STRUCT(MapSelectItem, (), (picture, txtName, objLock, objNew, marks))

class MapSelectView : public engine::Behaviour {
public:
    engine::Ref<engine::ScrollView> list;
    engine::Template itemTemplate;
    engine::Ref<MapSelectItem> chosenMap;  // the large one
    engine::Ref<engine::Label> txtDescription;

    void OnShowMapView(TolvanerUI::MainUI::VyrMapPickerCtrl* mapPicker);
    /// A pick counts at once, so every way out of the view is this one.
    void Confirm();

private:
    void Pick(int mapId);
    void Redraw();

    engine::Ref<TolvanerUI::MainUI::VyrMapPickerCtrl> picker;
    std::vector<engine::Ref<MapSelectItem>> items;
    int chosen = 0;
};
BOOST_DESCRIBE_STRUCT(MapSelectView, (), (list, itemTemplate, chosenMap, txtDescription, Confirm))
