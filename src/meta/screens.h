// The dialogs and notices that the managers open. `src/ui` fills this with an `engine::Provided`.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "data/configs/turn_table_config.h"
#include "data/item_data.h"

namespace engine {
class Object;
}

namespace meta {

/// Without screens every dialog counts as closed at once, so that whoever waits for it goes on.
class Screens {
public:
    using Callback = std::function<void()>;  // may be empty
    using Items = std::vector<std::shared_ptr<Item::ItemData>>;

    /// A spin to show: its prize has been drawn already.
    struct Spin {
        std::vector<TurnTableConfig::TurnTableProbability> slots;
        int tableId = 0;
        int rewardIndex = 0;  // into `slots`
        int animationClip = 0;
        bool isSpecial = false;
    };

    struct ItemDialog {
        Items items;
        bool showItemName = false;
        std::string acceptButtonName;  // empty keeps the template's caption
        Callback onAccepted;
        Callback onClose;
    };

    virtual ~Screens() = default;
    static Screens& Instance();

    /// A toast with the text of that key.
    virtual void ShowNotice(const std::string& /*key*/) {}
    /// A wheel turns, or a prize is on show.
    virtual bool IsPresentingPrize() const { return false; }
    virtual void ShowRatingDialog() {}

    // Rewards. They have been paid when these are called.
    virtual void ShowGoldPopup(int /*gold*/, const Callback& onClosed, const std::string& /*title*/) { Run(onClosed); }
    virtual void ShowCommonReward(const std::vector<int>& /*types*/, const std::vector<int>& /*idOrCounts*/) {}
    virtual void ShowGetItemDialog(engine::Object* /*parent*/, const ItemDialog& dialog) { Run(dialog.onAccepted); }
    virtual void ShowGetSkinDialog(engine::Object* /*parent*/, int /*quality*/, int /*avatarIndex*/,
                                   const Callback& onAccepted) {
        Run(onAccepted);
    }
    virtual void CreateItemCell(engine::Object* /*parent*/, const std::string& /*templateName*/,
                                const std::shared_ptr<Item::ItemData>& /*data*/, bool /*displayItemName*/) {}
    virtual void ShowSpin(const Spin&) {}
    virtual void ShowRankResult(bool /*won*/) {}

    // Offers.
    virtual void ShowFreeGold() {}
    virtual void ShowRecommendWeapon(const std::vector<int>& /*weapons*/, const Callback& onClosed) { Run(onClosed); }
    /// The dialog answers through the GradeUpRewardManager's PlayAds or OnViewDestory.
    virtual void ShowGradeUpOffer(int /*seconds*/, const Callback& onDeclined) { Run(onDeclined); }
    /// Ends the fight's result page, if one is open.
    virtual void EndFightResult() {}

private:
    static void Run(const Callback& callback) {
        if (callback) callback();
    }
};

}  // namespace meta
