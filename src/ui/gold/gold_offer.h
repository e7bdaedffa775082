// The base of every dialog and cell that pays one of the day's gifts of gold for a video.
#pragma once

#include "engine/interface/label.h"
#include "meta/common/rewarded_video.h"

namespace ui {

class GoldOffer : public engine::Behaviour {
public:
    // The gifts left today, and what the next one is worth. Either may be missing.
    engine::Ref<engine::Label> times, goldNum;

protected:
    static constexpr const char* giftScene = "rv_chest_freecoin";

    /// Fills the two labels, and says whether a gift is left.
    bool ShowGift();
    /// Bounces the button, plays the video, pays, calls `Granted` and shows the gold; or tells why not.
    void Offer(engine::Object* button, const std::string& scene = giftScene);
    virtual void Granted() = 0;

private:
    void handleGoldAccept(int promised);

    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(GoldOffer, (), (times, goldNum))

/// The answer to a purchase that the player cannot pay: a notice, and the offer of a gift while one is left.
void tellOfTooLittleGold();

/// Hangs the cell of so much gold below `parent`.
void showGoldCell(engine::Object* parent, int gold);

}  // namespace ui
