/*
 * Draws sides as heads with a score by copying pattern objects. ScoreBoard::Show empties its row
 * and builds it anew on each call, while SideView::Show adds heads to those already there and so
 * expects a fresh copy.
 */
#include "ui/fight/round/score_board.h"

#include "battle/fighter/look/fighter_look.h"
#include "battle/settings/mode_traits.h"
#include "engine/visual/sprite.h"
#include "ui/common.h"
#include "ui/fight/round/sides.h"

using namespace engine;

static const Registered<SideView> sideView;
static const Registered<ScoreBoard> scoreBoard;

Object& stamp(Object& pattern, Object& parent) {
    Object& copy = *device().copy(pattern, &parent);
    // A pattern that is itself hidden still gives a visible copy.
    copy.setActive(true);
    return copy;
}

void SideView::Show(const Side& side, bool mirrored) {
    for (const Entrant& member : side.members) {
        Object& copy = stamp(*head, *heads);
        copy.find("Skin")->need<Sprite>().colour = member.colour();
        copy.find("Face")->need<Sprite>().picture = FighterLook::getAvatarSprite(member.suit._avatarIndex);
        for (Sprite* const sprite : copy.allBelow<Sprite>()) sprite->flipX = mirrored;
    }
    score->object->setActive(ModeTraits::current().keepsScore);
    score->setText(std::to_string(side.victories));
    // Index 0 puts the score before the heads, so in a pair both scores stand next to the colon.
    if (mirrored) score->object->setIndex(0);
    if (title) title->setText(side.name);
}

void ScoreBoard::Show(const std::vector<Side>& sides) {
    row->destroyChildren();
    for (const Side& each : sides) {
        // Compared by address, so two sides with equal contents are still told apart.
        const bool facesTheOther = sides.size() == 2 && &each == &sides.back();
        if (facesTheOther) stamp(*colon, *row);
        stamp(*side, *row).need<SideView>().Show(each, facesTheOther);
    }
    // The width is read only after the new children are arranged. A row of 800 in a space of 600
    // shrinks to 0.75; a narrower one stays at 1.
    row->need<Row>().arrange();
    const float size = std::min(1.f, object->need<Rect>().size().x / row->need<Rect>().size().x);
    row->setScale({size, size});
}
