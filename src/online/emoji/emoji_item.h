// Shows an emoji, in the picker as in the bubble: a picture, or a small figure that repeats its move.
#pragma once

#include "data/configs/emoji_config.h"
#include "engine/core/component.h"

struct OnlineEmojiItem : engine::Behaviour {
    void SetData(const EmojiConfig::Emoji&);

private:
    engine::Ref<engine::Object> _skeleton;
};
BOOST_DESCRIBE_STRUCT(OnlineEmojiItem, (), ())
