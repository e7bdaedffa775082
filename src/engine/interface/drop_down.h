// One choice out of a list that opens over its neighbours.
#pragma once

#include "engine/interface/control.h"
#include "engine/interface/label.h"

namespace engine {

struct DropDown : Control {
    std::vector<std::string> options;  // keys or plain texts
    int value = 0;
    Ref<Label> caption;
    Ref<Object> list;    // hidden in the template; its place is that of the open list
    Ref<Object> option;  // a hidden child of `list`: a toggle with a label below it; copied for each option
    Event<int> onChange;
    Event<const Pointer*> onPress;

    /// Tells, if it is a change. Beyond the options, the nearest one is taken.
    void set(int);
    void setQuietly(int);
    void setOptions(std::vector<std::string>);
    void open();
    void close();
    bool isOpen() const { return catcher_; }

    void disabled() override { close(); }
    void pointerDown(Pointer&) override;
    void click(Pointer&) override;

protected:
    void refresh() override;

private:
    Object& raiseList();
    void addOption(Object& pattern, int index);

    Ref<Object> catcher_;  // covers the screen while the list is open: a touch beside the list closes it
};
BOOST_DESCRIBE_STRUCT(DropDown, (Control), (options, value, caption, list, option, onChange, onPress, set, open, close))

}  // namespace engine
