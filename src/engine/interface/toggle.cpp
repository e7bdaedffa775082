/*
 * Switches toggles and keeps a group to one that is on. Taps go through `press` to `set`, which
 * sends the rivals off before it shows and tells its own change; `setQuietly` does the same
 * without telling. Both end in `show`, whose `refresh` swaps the look. Toggles join their group on
 * `created`, `set` or `setQuietly`, whichever comes first.
 */
#include "engine/interface/toggle.h"

#include "engine/core.h"
#include "engine/visual/painter.h"

namespace engine {

static const Registered<ToggleGroup> toggleGroup;
static const Registered<Toggle> toggle;

Toggle* ToggleGroup::chosen() const {
    // A toggle that has since been given another group stays in the list, so its own `group`
    // decides.
    for (Toggle* const member : members)
        if (member && member->value && member->group == this) return member;
    return nullptr;
}

void Toggle::check(std::vector<std::string>& problems) const {
    Control::check(problems);
    checkPicture(onPicture, problems);
}

void Toggle::created() {
    joinGroup();
    show(value && rivals().empty());  // code may have chosen another one while this was still hidden
}

void Toggle::joinGroup() {
    if (!group || std::ranges::count(group->members, this, &Ref<Toggle>::get)) return;
    std::erase_if(group->members, [](const Toggle* member) { return !member; });
    group->members.push_back(this);
}

/// The others of its group that are on.
std::vector<Ref<Toggle>> Toggle::rivals() const {
    std::vector<Ref<Toggle>> found;
    if (!group) return found;
    for (Toggle* const member : group->members)
        if (member && member != this && member->value && member->group.get() == group.get()) found.push_back(member);
    return found;
}

void Toggle::press() {
    if (!interactable) return;
    // `set` will refuse to switch off the group's last one, so that press makes no sound.
    const bool staysOn = value && group && !group->allowNone;
    if (!staysOn) makeSound();
    set(!value);
}

void Toggle::set(bool to) {
    joinGroup();
    if (to == value || (!to && group && !group->allowNone)) return;
    if (to) {
        for (Toggle* const rival : rivals()) {
            // `rivals` returned a copy, and a listener called in an earlier round may have
            // destroyed this one or switched it off.
            if (!rival || !rival->value) continue;
            rival->show(false);
            rival->onChange(false);
        }
    }
    setQuietly(to);  // also of whatever a listener has switched on meanwhile
    onChange(to);
}

void Toggle::setQuietly(bool to) {
    joinGroup();
    if (to)
        for (Toggle* const rival : rivals()) rival->show(false);
    show(to);
}

void Toggle::show(bool on) {
    value = on;
    refresh();
}

void Toggle::refresh() {
    // Swaps only when the look changes: a second swap while on would store the picture and inks
    // for on as those for off.
    if (std::exchange(looksOn_, value) != value) {
        // The look while off is whatever the template, or code since, has given it.
        if (face && !onPicture.empty()) offPicture_ = std::exchange(face->picture, value ? onPicture : offPicture_);
        offInk_.resize(inked.size());
        for (std::size_t i = 0; i < inked.size(); ++i)
            if (inked[i]) offInk_[i] = std::exchange(inked[i]->colour, value ? ink : offInk_[i]);
    }
    for (Object* const mark : marks)
        if (mark) mark->setActive(value);
}

}  // namespace engine
