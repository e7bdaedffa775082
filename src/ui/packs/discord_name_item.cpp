/*
 * Sets the names in one line and runs it from right to left in an endless loop until OnHide.
 */
#include "ui/packs/discord_name_item.h"

#include "engine/services/parse.h"
#include "ui/common.h"

using namespace engine;

static const Registered<DiscordNameItem> registered;

void DiscordNameItem::OnShow(std::string discordName) {
    constexpr Vec2 place{0, -40}, startPos{100, 0};
    constexpr float seconds = 5;
    object->setIndex(std::max(0, object->index() - 1));
    object->need<Rect>().setInParent(place);
    object->setActive(true);

    std::string names;
    for (const std::string& name : split(discordName, '|')) names += (names.empty() ? "" : " | ") + name;
    _txtName->setText(names);
    const float width = _txtName->preferredWidth();
    Rect& line = _txtName->rect();
    line.setWidth(std::ceil(width));
    line.at = startPos;
    // Showing again without hiding would otherwise leave two loops moving the same line.
    cancelTweens();
    // With a width of 240 the left edge goes from 100 to -240 in 5 seconds, so longer lines run
    // faster.
    play(tween::part(line, &Rect::at, &Vec2::x, -width, seconds).eased(Ease::linear).looped().realTime());
}

void DiscordNameItem::OnHide() {
    cancelTweens();
    object->setActive(false);
}
