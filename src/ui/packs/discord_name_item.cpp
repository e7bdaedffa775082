#include "ui/packs/discord_name_item.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/core.h"

using namespace engine;

static const Registered<DiscordNameItem> registered;

void DiscordNameItem::OnShow(const std::string& discordName) {
    constexpr float seconds = 5;
    cancelTweens();
    object->setActive(true);
    label->setText(boost::replace_all_copy(discordName, "|", " | "));
    Rect& text = label->rect();
    text.setWidth(label->preferredWidth());
    const float outside = (object->need<Rect>().size().x + text.size().x) / 2;
    text.at.x = outside;
    play(tween::part(text, &Rect::at, &Vec2::x, -outside, seconds).eased(Ease::linear).looped().realTime());
}

void DiscordNameItem::OnHide() {
    cancelTweens();
    object->setActive(false);
}
