// What all controls share: they take touches, and can be switched off.
#pragma once

#include "engine/interface/graphic.h"
#include "engine/interface/pointer.h"

namespace engine {

struct Control : TouchArea {
    bool interactable = true;     // false stops touches only: code can still set the value, and events still tell
    std::string sound = "click";  // when the finger goes down; empty is silent

    void setInteractable(bool);
    void created() override { refresh(); }
    void fieldsChanged() override { refresh(); }

protected:
    /// Shows the state.
    virtual void refresh() {}
    void makeSound() const;
};
BOOST_DESCRIBE_STRUCT(Control, (TouchArea), (interactable, sound, setInteractable))

}  // namespace engine
