/*
 * Keeps a control's position in the preferences as two numbers joined by @. Each new position,
 * whether default, stored or dragged, goes through place, which clamps it to _rect. A drag moves
 * only the control; nothing is stored until OnSave.
 */
#include "ui/fight/controls/joy_stick_move.h"

#include "data/player/user_data_manager.h"
#include "engine/services/parse.h"
#include "engine/storage/preferences.h"
#include "ui/common.h"

using namespace engine;

static const Registered<JoyStickMove> registered;

void JoyStickMove::OnInit() {
    // The default goes in first, so an entry that is missing or does not split into two numbers
    // leaves the control there.
    OnReset();
    const std::vector<std::string> saved = split(the<Preferences>().getString(key), '@');
    if (saved.size() != 2) return;
    const auto x = parseDouble(saved[0]), y = parseDouble(saved[1]);
    if (x && y) place({float(*x), float(*y)});
}

void JoyStickMove::OnSave() const {
    the<Preferences>().setString(key, format("{0}@{1}", control->at.x, control->at.y));
}

void JoyStickMove::place(Vec2 at) {
    control->at = {std::clamp(at.x, _rect.min.x, _rect.max.x), std::clamp(at.y, _rect.min.y, _rect.max.y)};
}

void JoyStickMove::drag(Pointer& pointer) {
    const Rect& home = control->object->parent()->need<Rect>();  // may be scaled
    // The whole way since the press is added to grabbedAt_, not a step per event, so a finger that
    // overshoots _rect and comes back finds the control under it again.
    place(grabbedAt_ + home.local(pointer.at) - home.local(pointer.start));
}

void JoyStickMove::dragEnd(Pointer&) {
    layoutEvent().addIfAny("enter_type", "", enterType).level(platform::currentDuelType()).send("controller_move");
}

platform::EventBuilder layoutEvent() {
    platform::EventBuilder event;
    event.add("pk_num", "pk_", UserDataManager::GetInstance().PKEfficientCount.get());
    return event;
}
