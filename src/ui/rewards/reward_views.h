// The two dialogs that list rewards by type and id. They differ in what the types mean.
#pragma once

#include "engine/interface/label.h"
#include "ui/rewards/reward_look.h"

namespace ui {

class RewardView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _itemParent;
    engine::Ref<engine::Label> _textTitle;

    void OnCloseButonClick();

protected:
    void AddCard(const RewardLook& look);
    /// An empty title keeps the template's.
    void Present(std::function<void()> closeCallback, const std::string& title);

private:
    std::function<void()> _closeCallback;
};
BOOST_DESCRIBE_STRUCT(RewardView, (), (_itemParent, _textTitle, OnCloseButonClick))

}  // namespace ui

/// Its types are those of `RewardItemType`. `UIHandler::ShowCommonRewardView` opens it.
class VyrCommonRewardView : public ui::RewardView {
public:
    void OnShow(const std::vector<int>& types, const std::vector<int>& ids, std::function<void()> closeCallback,
                const std::string& title);
};
BOOST_DESCRIBE_STRUCT(VyrCommonRewardView, (ui::RewardView), ())

/// The popup of the pass, the wheels, chapters and divisions. `UIHandler::OpenLevelPassRewardView` opens it.
class LevelPassRewardView : public ui::RewardView {
public:
    /// Where its types are not those of `RewardItemType`.
    enum Code { passPlate = 5, cups = 8, tickets = 9 };

    void OnShow(const std::vector<int>& types, const std::vector<int>& ids, bool isAdvanced,
                std::function<void()> closeCallback, const std::string& title);
};
BOOST_DESCRIBE_STRUCT(LevelPassRewardView, (ui::RewardView), ())
