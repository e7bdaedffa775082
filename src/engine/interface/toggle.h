// Things that are on or off, alone or one of a group: switches, tabs, segments, cards.
#pragma once

#include "engine/interface/control.h"
#include "engine/interface/image.h"

namespace engine {

struct Toggle;

/// At most one of its toggles is on, and the last one cannot be switched off unless `allowNone`.
struct ToggleGroup : Behaviour {
    bool allowNone = false;
    std::vector<Ref<Toggle>> members;  // toggles enter by themselves

    Toggle* chosen() const;
};
BOOST_DESCRIBE_STRUCT(ToggleGroup, (), (allowNone))

struct Toggle : Control {
    bool value = false;
    Ref<ToggleGroup> group;
    Ref<Image> face;  // shows `onPicture` while on
    std::string onPicture;
    std::vector<Ref<Graphic>> inked;  // label and icon: `ink` while on
    Colour ink;
    std::vector<Ref<Object>> marks;  // seen while on
    Event<bool> onChange;

    Toggle() { sound = "select"; }  // heard when a touch has changed it

    /// Tells, if it is a change. Others of the group go off, and tell, first.
    void set(bool);
    /// For showing stored data.
    void setQuietly(bool);
    /// As if clicked.
    void press();

    void created() override;
    void click(Pointer&) override { press(); }
    void check(std::vector<std::string>& problems) const override;

protected:
    void refresh() override;

private:
    void joinGroup();
    void show(bool);
    std::vector<Ref<Toggle>> rivals() const;

    std::string offPicture_;
    std::vector<Colour> offInk_;
    bool looksOn_ = false;
};
BOOST_DESCRIBE_STRUCT(Toggle, (Control), (value, group, face, onPicture, inked, ink, marks, onChange, set, press))

}  // namespace engine
