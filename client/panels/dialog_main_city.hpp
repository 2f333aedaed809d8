// The screen that players see in the world: panels around its edges, each filled by a dialog of its own.
#pragma once
#include "client/ui/base/ugui_panel.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

// clang-format off
ENUM(emMainCityTabPanelIndex, int,
    emTopLeft, emTopCenter, emTopRight, emCenterLeft, emCenterRight, emBottomLeft, emBottomCenter, emBottomRight,
    emCenterConmon)
// clang-format on

class DialogMainCity : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogMainCity, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    void ShowDlg(bool bShow, bool havsSound) override;  // the scripts hear of it
    void OnChangeScene() override;

    /// Nothing as long as it isn't loaded.
    Ref<VyUGUI::VyUGUIDialogBase> GetBasePanel(emMainCityTabPanelIndex index);
    // Where a control is, in the coordinates of `rect`; 0, 0 when there is no such control.
    Vector2 getcompenrntPos(int i);  // a skill's button
    Vector2 GetOpenFunctionCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                        const Ref<RectTransform>& rect);
    Vector2 GetOpenFunctionCompenrntPos2(emMainCityTabPanelIndex index, const std::string& comName,
                                         const Ref<RectTransform>& rect);
    Vector2 GetExpSliderCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                     const Ref<RectTransform>& rect);  // the end of its filled part

    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelCenterLeft);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelTopLeft);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelButtomRight);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelButtom);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelTopRight);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelTop);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelButtomLeft);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelTopquan);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_PanelcenterCommon);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_PanelButtomLeftTabPanel);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_PanelButtomTabPanel);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_PanelButtomRightTabPanel);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_PanelTopRightTabBase);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_PanelTopLeftTabPanel);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_PanelTopTabPanel);
    FIELD(Ref<VyUGUI::VyUGUIDialogBase>, m_panelCenterCommon);
    FIELD(int, LoadUICount);  // how many of those seven have come

private:
    void loadPanels();
};
