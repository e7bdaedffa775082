// A line of text that the player writes.
#pragma once

#include "engine/interface/control.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

namespace engine {

struct Modifiers {
    bool shift = false, control = false;
};

struct TextField : Control {
    std::string text;
    Ref<Label> label;         // shows the text; its `tags` are off, for players write what they like
    Ref<Object> placeholder;  // seen while the field is empty
    Ref<Image> face;
    std::string facePicture = "pieces/field_on";  // while writing
    int limit = 0;                                // signs; 0: none
    bool locked = false;
    bool asked = false;  // what its dialog asks for: it starts with the cursor, and Enter and Escape answer the dialog
    Event<std::string> onChange, onEnd;

    /// The one that gets what is typed, if any.
    static TextField* edited();
    /// Puts the cursor into it.
    void edit();
    void stopEditing();
    bool isEdited() const { return edited() == this; }
    /// Tells, if it is a change.
    void set(std::string);
    void setQuietly(std::string);

    /// Finished signs, from the keys or the clipboard.
    void type(std::string_view);
    /// Signs still being put together, as for Chinese, Japanese and Korean: they are shown, but not yet in the text.
    void compose(std::string_view);
    /// By its name: "Left", "Backspace", "V".
    void key(std::string_view name, Modifiers = {});
    std::string selected() const;

    void start() override;
    void disabled() override { stopEditing(); }
    void pointerDown(Pointer&) override;
    void drag(Pointer&) override;
    void click(Pointer&) override {}  // a tap means something: the first small movements select nothing
    void paint(const Paint&) override;

protected:
    void refresh() override;

private:
    void shortcut(std::string_view letter);
    void replaceSelection(std::string_view);
    void moveTo(std::size_t place, bool select);
    std::size_t placeUnder(const Pointer&) const;
    float widthTo(std::size_t place) const;
    float shiftFor(float room) const;
    std::string shown() const;

    std::size_t cursor_ = 0, anchor_ = 0;  // what lies between them is selected
    std::string composed_, restingPicture_;
    float shift_ = 0;  // how far the text has moved left to keep the cursor in sight
    double blinkStart_ = 0;
};
BOOST_DESCRIBE_STRUCT(TextField, (Control),
                      (text, label, placeholder, face, facePicture, limit, locked, asked, onChange, onEnd, edit, set))

}  // namespace engine
