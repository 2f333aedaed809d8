/*
 * Builds the main screen from named panels, fills them with seven separately loaded dialogs, and
 * tells other code where a control inside them appears. Init finds the panels first and then asks
 * for the dialogs, whose callbacks store them in the fields that GetBasePanel reads. Until its
 * callback has run, a dialog counts as absent and position queries for it give 0, 0. Those queries
 * share one path: index to dialog, name to control, then a conversion through screen coordinates
 * into the caller's rectangle.
 */
#include "dialog_main_city.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(DialogMainCity) { OVERLOAD(ShowDlg, bool, bool); }

using VyUGUI::VyUGUIDialogBase;
using VyUGUI::VyUGUIPanel;

void DialogMainCity::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    transform()->setAsLastSibling();
    m_PanelCenterLeft = GetCtrlByName<VyUGUIPanel>("PanelCenterLeft");
    m_PanelTopLeft = GetCtrlByName<VyUGUIPanel>("PanelTopLeft");
    m_PanelButtomRight = GetCtrlByName<VyUGUIPanel>("PanelButtomRight");
    const auto corner = m_PanelButtomRight->RectTrans();
    // Only the height is forced to -40; x stays as the layout has it.
    corner->setAnchoredPosition({corner->anchoredPosition().x, -40});
    m_PanelButtom = GetCtrlByName<VyUGUIPanel>("PanelButtom");
    m_PanelTopRight = GetCtrlByName<VyUGUIPanel>("PanelTopRight");
    m_PanelTop = GetCtrlByName<VyUGUIPanel>("PanelTop");
    m_PanelButtomLeft = GetCtrlByName<VyUGUIPanel>("PanelButtomLeft");
    m_PanelTopquan = GetCtrlByName<VyUGUIPanel>("PanelTopquan");
    m_PanelcenterCommon = GetCtrlByName<VyUGUIPanel>("PanelCenterCommon");
    // This comes last because the table in loadPanels copies the panel references found above.
    loadPanels();
}

// Each row ties a dialog's name to the panel that holds it and, by pointer to member, to the field
// that receives it. One callback can so serve all seven. The field's name can differ from the
// dialog's: PanelTopRightTabPanel goes to m_PanelTopRightTabBase.
void DialogMainCity::loadPanels() {
    const struct {
        const char* name;
        Ref<VyUGUIPanel> around;
        Ref<VyUGUIDialogBase> DialogMainCity::*member;
    } panels[] = {{"PanelButtomLeftTabPanel", m_PanelButtom, &DialogMainCity::m_PanelButtomLeftTabPanel},
                  {"PanelButtomRightTabPanel", m_PanelButtomRight, &DialogMainCity::m_PanelButtomRightTabPanel},
                  {"PanelButtomTabPanel", m_PanelButtom, &DialogMainCity::m_PanelButtomTabPanel},
                  {"PanelTopLeftTabPanel", m_PanelTopLeft, &DialogMainCity::m_PanelTopLeftTabPanel},
                  {"PanelTopRightTabPanel", m_PanelTopRight, &DialogMainCity::m_PanelTopRightTabBase},
                  {"PanelTopTabPanel", m_PanelTop, &DialogMainCity::m_PanelTopTabPanel},
                  {"DialogCenterCommon", m_PanelcenterCommon, &DialogMainCity::m_panelCenterCommon}};
    for (const auto& [name, around, member] : panels)
        VyUGUI::VyUGUIHelper::Instance()->GetDialog(
            name,
            [self = Weak(this), around = Weak<VyUGUIPanel>(around), member](const Ref<VyUGUIDialogBase>& panel) {
                // The weak reference lets this screen go while a dialog is loading; the late
                // result is then ignored. A failed load is ignored too, so LoadUICount stays short
                // of seven.
                const auto me = self.get();
                if (!me || !panel) return;
                (*me).*member = panel;
                panel->transform()->setParent(around->transform(), false);
                panel->transform()->setAsLastSibling();
                panel->ShowDlg(true, true);
                ++me->LoadUICount;
            },
            "MainCity/");
}

void DialogMainCity::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    // The base gets false for the sound, whatever the caller passed.
    VyUGUIDialogBase::ShowDlg(bShow, false);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::MainCityActiveMsg, bShow);
    // Init put the screen under rectDialog; showing it moves it to rectMain. Hiding leaves the
    // parent as it is.
    if (bShow) transform()->setParent(VyUGUITools::Instance()->rectMain, false);
}
void DialogMainCity::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    // Going through ShowDlg, rather than just hiding, also broadcasts MainCityActiveMsg with
    // false.
    ShowDlg(false, true);
}

// ---- Where things are ----

Ref<VyUGUIDialogBase> DialogMainCity::GetBasePanel(emMainCityTabPanelIndex index) {
    HOT(GetBasePanel, index);
    using enum emMainCityTabPanelIndex;
    switch (index) {
        case emTopLeft: return m_PanelTopLeftTabPanel;
        case emTopCenter: return m_PanelTopTabPanel;
        case emTopRight: return m_PanelTopRightTabBase;
        case emBottomLeft: return m_PanelButtomLeftTabPanel;
        case emBottomCenter: return m_PanelButtomTabPanel;
        case emBottomRight: return m_PanelButtomRightTabPanel;
        case emCenterConmon: return m_panelCenterCommon;
        // emCenterLeft and emCenterRight end here: they have no dialog of their own.
        default: return nullptr;
    }
}

static Ref<VyUGUI::VyUGUICtrlBase> controlOn(const Ref<VyUGUIDialogBase>& panel, const std::string& name) {
    // A dialog that isn't loaded gives no control, which placeIn turns into 0, 0, so callers can
    // chain the two without a check.
    return panel ? panel->GetCtrlByName(name) : nullptr;
}
/// Where the player sees the control, in the coordinates of `rect`: both may stand on different canvases.
static Vector2 placeIn(const Ref<RectTransform>& rect, const Ref<VyUGUI::VyUGUICtrlBase>& control) {
    if (!control) return {};
    // The control's own canvas takes its position to the screen, and the canvas around `rect`
    // takes it back from there. The screen is the one space both canvases share.
    const Vector2 seen = Canvas::around(*control->object())->toScreen(control->transform()->position());
    return rect->toLocal(Canvas::around(*rect->object())->toWorld(seen)).xy();
}

Vector2 DialogMainCity::getcompenrntPos(int i) {
    HOT(getcompenrntPos, i);
    // The number becomes part of the name: 3 looks for "Buttonjineng3".
    return placeIn(RectTrans(), controlOn(m_PanelButtomRightTabPanel, "Buttonjineng" + std::to_string(i)));
}
Vector2 DialogMainCity::GetOpenFunctionCompenrntPos2(emMainCityTabPanelIndex index, const std::string& comName,
                                                     const Ref<RectTransform>& rect) {
    HOT(GetOpenFunctionCompenrntPos2, index, comName, rect);
    return placeIn(rect, controlOn(GetBasePanel(index), comName));
}
Vector2 DialogMainCity::GetOpenFunctionCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                                    const Ref<RectTransform>& rect) {
    HOT(GetOpenFunctionCompenrntPos, index, comName, rect);
    // Without this, a top right dialog that isn't loaded would give 0, -50 after the shift below,
    // not 0, 0.
    if (!GetBasePanel(index)) return {};
    Vector2 place = GetOpenFunctionCompenrntPos2(index, comName, rect);
    // The shift goes towards the middle of the screen: at the top right a control at 10, 200 gives
    // 10, 150, while at the bottom centre the point moves up.
    if (index == emMainCityTabPanelIndex::emTopRight) place.y -= 50;
    if (index == emMainCityTabPanelIndex::emBottomCenter) place.y += 50;
    return place;
}
Vector2 DialogMainCity::GetExpSliderCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                                 const Ref<RectTransform>& rect) {
    HOT(GetExpSliderCompenrntPos, index, comName, rect);
    const auto slider = controlOn(GetBasePanel(index), comName).as<VyUGUISlider>();
    if (!slider) return {};
    Vector2 place = placeIn(rect, slider);
    // The slider's position is taken as its middle, hence the 0.5. With a width of 200, a value of
    // 0.75 moves the point 50 to the right, and a value of 0 moves it 100 to the left, to the
    // empty end.
    place.x += slider->RectTrans()->size().x * (slider->sliderValue() - 0.5f);
    return place;
}
