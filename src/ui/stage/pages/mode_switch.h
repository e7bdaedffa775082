// The switches of the fun page: one player or two, mirror mode for each of these, and the single player's controls.
#pragma once

#include "data/controller_type.h"
#include "engine/core/object.h"

namespace engine {
struct Image;
struct Label;
}  // namespace engine

class VyrFunPatternPickerCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> singleTf, doubleTf;
    engine::Ref<engine::Object> _objSingleMirrorOn, _objSingleMirrorOff, _objDoubleMirrorOn, _objDoubleMirrorOff;
    engine::Ref<engine::Image> controlIcon;
    engine::Ref<engine::Label> controlName;
    std::function<void(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl)> onPatternChanged;
    std::function<void(bool isMirrorMode, ControllerType)> onSettingChanged;

    void Init(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl);
    /// The layout that is shown, and reported with every change.
    void SetControllerType(ControllerType type);

    // The buttons.
    void changePattern();
    void setSinglePlayerMirror();
    void setDoublePlayerMirror();
    void setSinglePlayerCtrl();

    void updateSingleMirror(bool isOn);
    void updateDoubleMirror(bool isOn);

private:
    void ShowPanel(bool isSinglePlayer);
    void ReportMirror(bool isMirror) const;
    static void MirrorEvent(bool isMirror);
    static void playSound();

    ControllerType controllerType = ControllerType::TwoHand;
    bool isSinglePlayerMirror = false, isDoublePlayerMirror = false;
    bool isSinglePlayerLeftCtrl = true;
};
BOOST_DESCRIBE_STRUCT(VyrFunPatternPickerCtrl, (),
                      (singleTf, doubleTf, _objSingleMirrorOn, _objSingleMirrorOff, _objDoubleMirrorOn,
                       _objDoubleMirrorOff, controlIcon, controlName, changePattern, setSinglePlayerMirror,
                       setDoublePlayerMirror, setSinglePlayerCtrl))
