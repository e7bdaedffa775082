// A spin: the top of a great wheel whose fields run past the pointer and stop on the prize, which is granted already.
// Only the fields in sight exist. What each shows follows from the angle alone, so no frame is too long for it.
#pragma once

#include "data/configs/turn_table_config.h"
#include "engine/core/templates.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

/// One field of the wheel.
class VyrTurnTableItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> imgBG, imgIcon;
    engine::Ref<engine::Label> txtName, txtCount;
    std::optional<int> position;  // fields from the one that is under the pointer at the start

    void SetUIData(const TurnTableConfig::TurnTableProbability& prize);
};
BOOST_DESCRIBE_STRUCT(VyrTurnTableItem, (), (imgBG, imgIcon, txtName, txtCount))

class VyrTurnTableView : public engine::Behaviour {
public:
    using Slot = TurnTableConfig::TurnTableProbability;

    engine::Ref<engine::Object> _transTable;  // the wheel's centre
    engine::Template field;
    engine::Ref<engine::Object> pointer;
    std::vector<engine::Ref<engine::Object>> _objSpecials;
    engine::Ref<engine::Label> _textTableDetailName;
    std::vector<float> nearMisses;  // by animation: the degrees from the prize's middle at which the wheel first halts
    float _tableAnimatorTime = 5;

    void SetItemData(const std::vector<Slot>& config, int tableId, int rewardIndex, int animationClip, bool isSpecial);

private:
    engine::Tween Turning(float to, float seconds);
    void ShowAngle(float degrees);
    void Tick();
    void OnAnimationEnd();

    std::vector<Slot> _turnTableProbabilities;
    std::vector<engine::Ref<VyrTurnTableItem>> _turnTableItems;
    int _rewardIndex = 0;
    float eulerAnglesZ = 0;
};
BOOST_DESCRIBE_STRUCT(VyrTurnTableView, (),
                      (_transTable, field, pointer, _objSpecials, _textTableDetailName, nearMisses, _tableAnimatorTime))
