/*
 * Turns an entry of the emoji table into something visible, either by setting a picture or by
 * hanging a copied figure under this object.
 */
#include "online/emoji/emoji_item.h"

#include "engine/core.h"
#include "engine/interface/image.h"
#include "engine/visual/clips.h"
#include "engine/visual/figure.h"

static const engine::Registered<OnlineEmojiItem> registered;

void OnlineEmojiItem::SetData(const EmojiConfig::Emoji& emoji) {
    const bool moves = emoji.type == EmojiConfig::EmojiType::Animation;
    // The same item may be filled again, so a moving emoji clears the picture, and the figure of
    // the previous emoji goes in either case.
    object->need<engine::Image>().picture = moves ? "" : "EmojiSprite/" + emoji.pathName;
    if (_skeleton) _skeleton->destroy();
    if (!moves) return;
    _skeleton = engine::device().copy("EmojiSpine/" + emoji.pathName, object);
    _skeleton->need<engine::Figure>().wear({emoji.skinName});
    _skeleton->need<engine::Clips>().playLooping(emoji.aniName, true);
}
