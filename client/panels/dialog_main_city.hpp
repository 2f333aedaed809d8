// The screen that players see in the world: panels around its edges, each filled by a dialog of its own.
#pragma once
#include "client/ui/dialogs/ugui_dialog_base.hpp"

// clang-format off
ENUM(emMainCityTabPanelIndex, int,
    emTopLeft, emTopCenter, emTopRight, emCenterLeft, emCenterRight, emBottomLeft, emBottomCenter, emBottomRight,
    emCenterConmon)
// clang-format on

class DialogMainCity : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogMainCity, VyUGUI::VyUGUIDialogBase);

public:
    /// Nothing as long as it isn't loaded.
    Ref<VyUGUI::VyUGUIDialogBase> GetBasePanel(emMainCityTabPanelIndex index);
    // Where a control is, in the coordinates of `rect`.
    Vector2 getcompenrntPos(int i);
    Vector2 GetOpenFunctionCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                        const Ref<RectTransform>& rect);
    Vector2 GetOpenFunctionCompenrntPos2(emMainCityTabPanelIndex index, const std::string& comName,
                                         const Ref<RectTransform>& rect);
    Vector2 GetExpSliderCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                     const Ref<RectTransform>& rect);
};
