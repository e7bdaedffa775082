// Two buttons in one place that pay a little gold: once for a visit to the game's videos, then daily for sharing.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"
#include "platform/bridge/handset.h"

class YoutubeItem : public engine::Behaviour {
public:
    engine::Ref<engine::Object> objShareItem;
    engine::Ref<engine::Label> caption;
    engine::Ref<engine::Image> icon;

    void OnYoutubeButtonClick();

    void created() override;
};
BOOST_DESCRIBE_STRUCT(YoutubeItem, (), (objShareItem, caption, icon, OnYoutubeButtonClick))

class ShareItem : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _shareTips;  // promises the gold

    void OnShareButtonClick();

    void enabled() override;
    void disabled() override;

private:
    void NativeCallBack(platform::ShareResult result);
};
BOOST_DESCRIBE_STRUCT(ShareItem, (), (_shareTips, OnShareButtonClick))
