// One picture, frame or pendant in the chooser.
#pragma once

#include "data/unlock_item_source.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

enum class IconType { icon = 0, frame = 1, pendant = 2 };

class IconItem : public engine::Behaviour {
public:
    using SelectAction = std::function<void(int id, IconType)>;

    engine::Ref<engine::Image> _iconImg;
    engine::Ref<engine::Object> _selectImg, _lockImg;
    engine::Ref<engine::Object> _unlockImg;   // the colour behind what is owned
    engine::Ref<engine::Object> _imgdiscord;  // the badge of what comes with a code
    engine::Ref<engine::Label> price;         // of a frame or pendant that is for sale

    void Init(const std::string& sprite, int index, IconType type, SelectAction action);
    /// Marks it if it is the chosen one of its kind.
    void ShowChoice(int chosenId) { _selectImg->setActive(chosenId == _index); }
    void OnToggleSelect();

private:
    void ShowLock();
    std::string LockNotice() const;
    void OfferForGold();
    void Buy();

    int _index = 0;
    IconType _type = IconType::icon;
    bool _isUnlock = false;
    int _gold = 0;
    UnlockItemSource _unlockItemSource = UnlockItemSource::DEFAULT;
    SelectAction _selectaction;
};
BOOST_DESCRIBE_STRUCT(IconItem, (), (_iconImg, _selectImg, _lockImg, _unlockImg, _imgdiscord, price, OnToggleSelect))
