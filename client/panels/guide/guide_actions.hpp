// What guides do.
#pragma once
#include "client/foundation/timer.hpp"
#include "client/panels/guide/guide_data.hpp"

/// Points at a control with an arrow. Whoever taps the arrow has done what it shows.
class VyGuideActionShowGuide : public OrmGuideAction {
    CLASS(VyGuideActionShowGuide, OrmGuideAction);

public:
    bool Run() override;
    void Clear() override;

    FIELD(std::string, strDialogName);  // the panel
    FIELD(std::string, strBtnName);     // the control, or a way to it: "List.3.BtnBuy"
    FIELD(std::string, strFunName);     // what a tap runs: a method of the panel, "Lua:" and a text; empty: the control
    FIELD(std::string, strPreName);     // the arrow's template
    FIELD(float, offsetX);
    FIELD(float, offsetY);
    FIELD(bool, isUpdatePoint);  // the arrow follows the control
    FIELD(bool, isUpdateIf);     // the arrow goes as soon as the guide's conditions aren't met any more
    FIELD(bool, isInOut);        // the arrow stands outside of the panel
    FIELD(float, delayedTime);   // seconds

private:
    void show();
    void arrive(const Ref<VyGuidePre>& arrow);
    void place();
    void tick();
    void tapped();
    void press();
    void drop();  // the arrow
    void end(bool isDone);
    Ref<VyUGUI::VyUGUICtrlBase> target() const;

    Ref<Timer> timer;
    Weak<VyGuidePre> pre;
    bool bLoadingPre = false;
    int shows_ = 0;
};

class VyGuideActionLua : public OrmGuideAction {
    CLASS(VyGuideActionLua, OrmGuideAction);

public:
    bool Run() override;
    void Clear() override;
    FIELD(std::string, strLuaScript);
    FIELD(std::string, strLuaArgs);
    FIELD(Callback<bool()>, onRun);
    FIELD(Callback<void()>, onClear);
    /// Scripts set this: it gives a new action its onRun and onClear.
    static inline Callback<void(Ref<VyGuideActionLua>, std::string, std::string)> onBindLua;
};

class VyGuideActionNone : public OrmGuideAction {
    CLASS(VyGuideActionNone, OrmGuideAction);

public:
    bool Run() override;
    void Clear() override;
};

class VyGuideSetComplete : public OrmGuideAction {
    CLASS(VyGuideSetComplete, OrmGuideAction);

public:
    bool Run() override;
    void Clear() override;
    FIELD(u32, id);
    FIELD(bool, isComplete);
};

class VyGuideActionBreakGuide : public OrmGuideAction {
    CLASS(VyGuideActionBreakGuide, OrmGuideAction);

public:
    bool Run() override;
    void Clear() override;
    FIELD(u32, id);
};

// ---- How arrows move ----

class GuidanceLuvo : public Component {
    CLASS(GuidanceLuvo, Component);

public:
    FIELD(Ref<RectTransform>, panel);
    FIELD(bool, horizontal) = true;
    void started() override;
};
class GuidanceSizeLuvo : public Component {
    CLASS(GuidanceSizeLuvo, Component);

public:
    FIELD(Ref<RectTransform>, panel);
    void started() override;
};
