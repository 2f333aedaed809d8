// The roots of the toolkit's classes: dialogs, and the controls on them. A control is thin: it stands beside the
// engine's own one on the same object, which does the work.
#pragma once
#include "engine/scene/scene_object.hpp"
#include "engine/ui/rect_transform.hpp"

// clang-format off
ENUM_IN(VyUGUI, VyUGUICtrlType, int,
    UNKNOW, DIALOG, IMAGE, RAWIMAGE, BUTTON, PANEL, TEXT, SDFLABEL, CHECKTextBOX, CHECKBOX, SLIDER, SCROLLBAR, DROPDOWN,
    INPUTFIELD, LISTVIEW, TABPANEL, HyperLinkText, TEXTPRO, INPUTFIELD_SDF, EMPTYCAST)
// clang-format on

namespace VyUGUI {

class VyUGUIFrameBehaviour : public Component {
    CLASS(VyUGUIFrameBehaviour, Component);

public:
    Ref<RectTransform> RectTrans();
    /// Dialogs and tab panels are told the object that was made for them.
    virtual void Init(const Ref<SceneObject>& obj);

private:
    FIELD(Ref<RectTransform>, rectTrans);
};

class VyUGUICtrlBase : public VyUGUIFrameBehaviour {
    CLASS(VyUGUICtrlBase, VyUGUIFrameBehaviour);

public:
    /// Whether the control is bound to the engine's one beside it. A copy isn't: the listeners stay with the original.
    bool isInit() const;
    void setIsInit(bool value);

    virtual VyUGUICtrlType ctrlType() const;
    /// Runs once, when the control is first found by its name.
    using VyUGUIFrameBehaviour::Init;
    virtual void Init();
    virtual void SetActive(bool active);

protected:
    /// The engine's component that does the work: the template's choice, else the one on the same object.
    template<class T> const Ref<T>& beside(Ref<T>& chosen) {
        if (!chosen) chosen = object()->template get<T>();
        return chosen;
    }

private:
    bool isInit_ = false;
};

}  // namespace VyUGUI

class VyUGUIExtend : public Object {
    CLASS(VyUGUIExtend, Object);

public:
    /// Shows or hides the object itself, whatever SetActive() of the control's class does.
    static void SetActive(const Ref<VyUGUI::VyUGUICtrlBase>& Ctrlbase, bool value);
};
