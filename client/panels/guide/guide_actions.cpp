/*
 * Carries out the steps of a guide: pointing at a control with an arrow, running a script, or
 * changing another guide's state. The arrow action loads its template, places it, and then a
 * repeating timer watches the panel, the control and the guide's conditions until a tap, a lost
 * panel or unmet conditions end it. The running and complete flags live in the guide manager, and
 * the arrow is also stored in the guide's data, where other actions can find and dispose of it.
 * The last two components move or resize a panel in an endless loop.
 */
#include "guide_actions.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/core/text.hpp"

namespace {

using Target = Ref<VyUGUI::VyUGUICtrlBase>;
constexpr auto guides = &VyGuideManager::Instance;

/// A dialog or a tab panel; a tab panel of the same name counts more.
struct Panel {
    Ref<VyUGUITabPanel> tab;
    Ref<VyUGUI::VyUGUIDialogBase> dialog;

    explicit Panel(const std::string& name)
        : tab(VyUGUI::VyUGUIHelper::Instance()->GetTabOfExsit(name)),
          dialog(VyUGUI::VyUGUIHelper::Instance()->GetDialogOfExsit(name)) {}
    explicit operator bool() const { return tab || dialog; }
    Ref<Component> component() const { return tab ? Ref<Component>(tab) : Ref<Component>(dialog); }
    Ref<SceneObject> object() const { return component()->object(); }
    Target control(const std::string& name) const {
        return tab ? tab->GetCtrlByName(name) : dialog->GetCtrlByName(name);
    }
};

// Compares the name of the scene object that carries the control, and takes the first match.
Target below(const Ref<SceneObject>& object, std::string_view name) {
    for (const Target& control : object->getInChildren<VyUGUI::VyUGUICtrlBase>(false))
        if (control->object()->name == name) return control;
    return nullptr;
}
// Takes one step of a dotted way. A segment that parses as a number is an index, so a child whose
// name is a number can't be reached by that name.
Ref<SceneObject> child(const Ref<SceneObject>& of, std::string_view segment) {
    int index;
    if (!parseText(segment, index)) {
        for (const auto& one : of->children())
            if (one->name == segment) return one;
        return nullptr;
    }
    if (const auto list = of->get<VyUGUIListView>()) {
        const auto item = list->GetListItem(index);
        // A list that has no such item gives itself, so the search goes on below the whole list.
        return item ? item->object() : of;
    }
    const auto all = of->children();
    return index >= 0 && index < all.size() ? all[index] : nullptr;
}

}  // namespace

// ---- The arrow ----

DESCRIBE(VyGuideActionShowGuide) {}

bool VyGuideActionShowGuide::Run() {
    HOT(Run);
    if (bLoadingPre) return true;
    // One arrow at a time, and none without its panel. False tells the caller that nothing was
    // started.
    if (pre || !Panel(strDialogName)) return false;
    guides()->setGuideDataIsRun(baseData->id, true);
    if (delayedTime > 0) {
        bLoadingPre = true;
        // The number taken here identifies this showing. If it took 1 and Clear has since raised
        // shows_ to 2, the delayed call does nothing.
        theSchedule().afterReal(delayedTime, this, [this, asked = ++shows_] {
            if (asked == shows_) show();
        });
    } else {
        ++shows_;
        show();
    }
    return true;
}
void VyGuideActionShowGuide::show() {
    // The strong reference keeps the action alive until the template has come. The showing's
    // number is compared again, because Clear can happen during the load as well.
    guides()->loadGuidePre(strPreName, [self = Ref(this), asked = shows_](const Ref<VyGuidePre>& arrow) {
        if (asked == self->shows_ && arrow && Panel(self->strDialogName)) return self->arrive(arrow);
        if (arrow) arrow->Dispose();  // the arrow comes too late: the action doesn't wait for it any more
        // Only the current showing may reset the running flag; an outdated one would stop its
        // successor.
        if (asked == self->shows_) self->end(false);
    });
}
void VyGuideActionShowGuide::arrive(const Ref<VyGuidePre>& arrow) {
    pre = arrow;
    // Through this, VyGuideSetComplete and VyGuideActionBreakGuide reach the arrow without knowing
    // this action.
    baseData->setTemplate(arrow);
    const Ref<Transform> outside = VyUGUITools::Instance()->rectDialog;
    arrow->transform()->setParent(isInOut ? outside : Panel(strDialogName).object()->transform(), false);
    arrow->transform()->setAsLastSibling();
    place();
    if (arrow->btnClick)
        arrow->btnClick->clicked.add([self = Weak<VyGuideActionShowGuide>(this)] {
            if (const auto still = self.get()) still->tapped();
        });
    // The timer also runs for arrows that stand still: when an arrow goes with its panel, its guide must end.
    timer = make<Timer>(50, Timer::endless);
    timer->addEventListener([self = Weak<VyGuideActionShowGuide>(this)](const Ref<Object>&, const Ref<VyEventArgs>&) {
        if (const auto still = self.get()) still->tick();
    });
    timer->Start();
    // The first check happens at once, so an arrow whose control is hidden doesn't show until the
    // timer's first turn.
    tick();
}
// For "List.3.BtnBuy", the panel gives List, child gives its item 3, and BtnBuy is searched for
// below that item. The last part is thus found without naming what lies between. A plain name is
// asked of the panel first and searched for among its descendants after that.
Ref<VyUGUI::VyUGUICtrlBase> VyGuideActionShowGuide::target() const {
    const Panel panel(strDialogName);
    if (!panel) return nullptr;
    const auto way = split(strBtnName, '.');
    if (way.size() < 2) {
        const Target known = panel.control(strBtnName);
        return known ? known : below(panel.object(), strBtnName);
    }
    const Target first = panel.control(std::string(way[0]));
    Ref<SceneObject> at = first ? first->object() : nullptr;
    for (std::size_t i = 1; at && i + 1 < way.size(); ++i) at = child(at, way[i]);
    return at ? below(at, way.back()) : nullptr;
}
void VyGuideActionShowGuide::place() {
    const Panel panel(strDialogName);
    if (!pre || !panel) return;
    const Target control = target();
    // When the control can't be found, the arrow is placed on the panel itself.
    const auto to = (control ? control->object() : panel.object())->transform().as<RectTransform>();
    const auto arrow = pre->transform().as<RectTransform>();
    if (!to || !arrow) return;
    // Starting from the target's position each time keeps the shift below from adding up over
    // repeated calls.
    arrow->setPosition(to->position());
    // Brings the arrow's pivot to the same relative point of the target. With an arrow pivot of
    // 0.5, 0.5, a target pivot of 0, 1 and a size of 100 by 40, the shift is 50, -20: the target's
    // middle. The offsets come on top.
    const Vector2 shift = (arrow->pivot - to->pivot) * to->size() + Vector2(offsetX, offsetY);
    arrow->localPosition = arrow->localPosition + Vector3(shift.x, shift.y, 0);
}
void VyGuideActionShowGuide::tick() {
    if (!pre || !Panel(strDialogName)) {  // an arrow that stands outside of its panel doesn't go with it
        drop();
        return end(false);
    }
    if (isUpdatePoint) place();
    if (!isUpdateIf) return;
    const bool isWanted = baseData->isAllMeet();
    const Target control = target();  // none while its list is still empty: a tap on nothing would end the guide
    // A control that exists but is inactive hides the arrow without ending the guide; the arrow
    // returns with it.
    const bool isShown = isWanted && (!control || control->object()->isActiveInScene());
    pre->object()->setActive(isShown);
    if (isWanted)
        return guides()->setGuideDataIsRun(baseData->id, isShown);  // quests rest only while the arrow can be seen
    if (!pre->btnClick) drop();  // an arrow without a button stays, hidden: as long as there is one, no other comes
    // Conditions that are no longer met count as success: the guide is marked complete without a
    // tap.
    end(true);
}
void VyGuideActionShowGuide::tapped() {
    // The guide is completed even if press finds nothing to do, for example because the panel has
    // gone.
    guarded("a guide's tap", [this] { press(); });
    end(true);
    drop();
}
/// What the arrow covers.
void VyGuideActionShowGuide::press() {
    const Panel panel(strDialogName);
    if (!panel) return;
    // A function name takes precedence: the control is looked up only when strFunName is empty.
    if (const Target control = strFunName.empty() ? target() : nullptr) {
        // The class is compared exactly, so a control of a derived class isn't pressed.
        const Class* kind = &control->classOf();
        if (kind == &VyUGUIButton::classInfo()) {
            if (const auto click = control.as<VyUGUIButton>()->onClick) click();
        } else if (kind == &VyUGUIImageExtend::classInfo()) {
            if (const auto click = control.as<VyUGUIImageExtend>()->onClick) click(nullptr);
        } else if (kind == &VyUGUICheckBox::classInfo()) {
            // Off and then on, so that a box that was already on changes too.
            control.as<VyUGUICheckBox>()->setIsOn(false);
            control.as<VyUGUICheckBox>()->setIsOn(true);
        }
        return;
    }
    if (strFunName.find("Lua:") != std::string::npos) {
        // "Lua:Bag" sends "Bag". Only the second part is sent, so "Lua:Bag:2" also sends just
        // "Bag", and "Lua:" alone sends nothing.
        const auto parts = split(strFunName, ':');
        if (parts.size() > 1 && !parts[1].empty())
            VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", "GuideInLua", std::string(parts[1]));
        return;
    }
    const Ref<Component> component = panel.component();
    const Method* method = component->classOf().method(strFunName);
    // The call supplies nothing but the object itself, so only instance methods without parameters
    // qualify.
    if (!method || method->isStatic || method->mostParameters() > 0) return;
    // The delayed call belongs to the panel's component, not to this action, which may be cleared
    // by then.
    theSchedule().after(0.1, component, [component, method] {
        if (!component->object()->isActiveInScene()) return;  // what it does may be meant for other times
        Value self = component;
        Call call{&self, 1};
        method->overload(call).run(call);
    });
}
// Empties the guide's data along with the own reference, so that no other action finds a disposed
// arrow there.
void VyGuideActionShowGuide::drop() {
    if (pre) pre->Dispose();
    pre = nullptr;
    baseData->setTemplate(nullptr);
}
// Stops the watching and the running flag but leaves the arrow to the caller. With false, the
// complete flag stays as it was.
void VyGuideActionShowGuide::end(bool isDone) {
    if (timer) timer->Dispose();
    timer = nullptr;
    guides()->setGuideDataIsRun(baseData->id, false);
    if (isDone) guides()->setGuideDataIsComplete(baseData->id, true);
}
// Raising shows_ invalidates a delayed or loading arrow. The guide's flags aren't touched here.
void VyGuideActionShowGuide::Clear() {
    HOT(Clear);
    ++shows_;
    if (timer) timer->Dispose();
    timer = nullptr;
    drop();
}

// ---- The others ----

DESCRIBE(VyGuideActionLua) { STATICS(onBindLua); }
bool VyGuideActionLua::Run() {
    HOT(Run);
    // Binding comes first because it supplies the onRun called next. If there is still none, the
    // action reports false.
    if (onBindLua) onBindLua(this, strLuaScript, strLuaArgs);
    return onRun && onRun();
}
void VyGuideActionLua::Clear() {
    HOT(Clear);
    if (onClear) onClear();
}

DESCRIBE(VyGuideActionNone) {}
bool VyGuideActionNone::Run() {
    HOT(Run);
    return true;
}
void VyGuideActionNone::Clear() { HOT(Clear); }

DESCRIBE(VyGuideSetComplete) {}
bool VyGuideSetComplete::Run() {
    HOT(Run);
    const auto guide = guides()->getGuideData(id);
    if (!guide || guide->isComplete == isComplete) return false;
    // The states differ at this point, so an incomplete guide is about to be completed, and its
    // arrow has no more use. Reopening a complete guide leaves the arrow alone.
    if (const auto arrow = guide->getTemplate(); arrow && !guide->isComplete) arrow->Dispose();
    guides()->setGuideDataIsComplete(id, isComplete);
    return true;
}
void VyGuideSetComplete::Clear() { HOT(Clear); }

DESCRIBE(VyGuideActionBreakGuide) {}
bool VyGuideActionBreakGuide::Run() {
    HOT(Run);
    const auto guide = guides()->getGuideData(id);
    // Only a running guide that has an arrow can be broken off. It isn't marked complete.
    const auto arrow = guide && guide->isRun ? guide->getTemplate() : nullptr;
    if (!arrow) return false;
    guide->isRun = false;
    arrow->Dispose();
    return true;
}
void VyGuideActionBreakGuide::Clear() { HOT(Clear); }

// ---- How arrows move ----

static void endless(const Ref<Tween>& tween) {
    // With 0 the tween isn't limited to a number of runs, and going there and back avoids a jump
    // at each turn.
    tween->times = 0;
    tween->thereAndBack = true;
}

DESCRIBE(GuidanceLuvo) {}
void GuidanceLuvo::started() {
    HOT(started);
    if (!panel) return;
    const Vector3 from = panel->localPosition;
    endless(
        theTweens().start(panel, horizontal ? from.x : from.y, 10, 1, [rect = panel, across = horizontal](float to) {
            // The position is read afresh at each step, so only the chosen axis is overwritten and
            // other code can move the panel along the other one.
            Vector3 at = rect->localPosition;
            if (across) at.x = to;
            else at.y = to;
            rect->localPosition = at;
        }));
}
DESCRIBE(GuidanceSizeLuvo) {}
void GuidanceSizeLuvo::started() {
    HOT(started);
    if (!panel) return;
    // The size is captured once, so each factor applies to the original: 100 by 40 grows to 150 by
    // 60 and doesn't compound.
    endless(theTweens().start(panel, 1, 1.5f, 1,
                              [rect = panel, size = panel->size()](float by) { rect->setSize(size * by); }));
}
