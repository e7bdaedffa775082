// Presents items that the player has just got. `Item::ItemManager::OnShowGetItemDialog` opens it.
#pragma once

#include "engine/interface/label.h"
#include "meta/screens.h"

class VyrGetItemDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> content, useBtn;
    engine::Ref<engine::Label> _txtBtn;
    std::function<void()> onAccept, onClosed;  // one of them runs, once

    static void Open(engine::Object* parent, const meta::Screens::ItemDialog& dialog);

    void OnInit(const meta::Screens::Items& dataList, bool showItemName);
    void setAcceptButtonName(const std::string& buttonName) { _txtBtn->setText(buttonName); }
    void accept();
    void close();
};
BOOST_DESCRIBE_STRUCT(VyrGetItemDialogCtrl, (), (content, useBtn, _txtBtn, accept, close))
