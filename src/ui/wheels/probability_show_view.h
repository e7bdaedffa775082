// The odds of a wheel. `UIHandler::ShowProbabilityShowView` opens it.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"
#include "engine/interface/layout.h"

// One line of the odds, made from the view's row template and filled once.
class VyrProbabilityShowItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> _imgShowItem;
    engine::Ref<engine::Label> _txtName, _txtPro;

    // The name is a text key for the label, while the probability is shown as it is, such as
    // "12.5%".
    void SetText(const std::string& nameKey, const std::string& probability, engine::Colour colour);
};
BOOST_DESCRIBE_STRUCT(VyrProbabilityShowItem, (), (_imgShowItem, _txtName, _txtPro))

class VyrProbabilityShowView : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> panel;  // shrinks to a short list
    engine::Ref<engine::Grid> rows;
    engine::Template row;

    // Meant for a freshly opened page: it adds rows without clearing earlier ones and shrinks the
    // panel from its present height.
    void SetData(int showID);
    void OnEmptyClick() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrProbabilityShowView, (), (panel, rows, row, SetData, OnEmptyClick))
