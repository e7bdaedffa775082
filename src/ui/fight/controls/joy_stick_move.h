// The handle by which the layout editor moves a stick or a button, and the saved place of that control.
#pragma once

#include "engine/interface/rect.h"
#include "platform/analytics/event_builder.h"

/// Its object is shown only in the editor, where it lies over the control and takes the touches.
class JoyStickMove : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> control;
    std::string key;  // holds "x@y"
    engine::Vec2 defaultPosition;
    engine::Area _rect;     // where the control may go
    std::string enterType;  // what analytics call it

    void OnInit();
    void OnReset() { place(defaultPosition); }
    void OnSave() const;
    void SetEditorModel(bool isEditor) { object->setActive(isEditor); }
    bool IsAtDefault() const { return control->at == defaultPosition; }

    void pointerDown(engine::Pointer&) override { grabbedAt_ = control->at; }
    void drag(engine::Pointer&) override;
    void dragEnd(engine::Pointer&) override;

private:
    void place(engine::Vec2);

    engine::Vec2 grabbedAt_;
};
BOOST_DESCRIBE_STRUCT(JoyStickMove, (), (control, key, defaultPosition, _rect, enterType))

/// How each analytics event of the layout editor begins.
platform::EventBuilder layoutEvent();
