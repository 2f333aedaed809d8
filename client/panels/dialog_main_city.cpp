#include "dialog_main_city.hpp"

DESCRIBE(DialogMainCity) {
    METHODS(GetBasePanel, getcompenrntPos, GetOpenFunctionCompenrntPos, GetOpenFunctionCompenrntPos2,
            GetExpSliderCompenrntPos);
}

Ref<VyUGUI::VyUGUIDialogBase> DialogMainCity::GetBasePanel(emMainCityTabPanelIndex index) {
    HOT(GetBasePanel, index);
    logOnce("DialogMainCity::GetBasePanel isn't built yet");
    return {};
}
Vector2 DialogMainCity::getcompenrntPos(int i) {
    HOT(getcompenrntPos, i);
    logOnce("DialogMainCity::getcompenrntPos isn't built yet");
    return {};
}
Vector2 DialogMainCity::GetOpenFunctionCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                                    const Ref<RectTransform>& rect) {
    HOT(GetOpenFunctionCompenrntPos, index, comName, rect);
    logOnce("DialogMainCity::GetOpenFunctionCompenrntPos isn't built yet");
    return {};
}
Vector2 DialogMainCity::GetOpenFunctionCompenrntPos2(emMainCityTabPanelIndex index, const std::string& comName,
                                                     const Ref<RectTransform>& rect) {
    HOT(GetOpenFunctionCompenrntPos2, index, comName, rect);
    logOnce("DialogMainCity::GetOpenFunctionCompenrntPos2 isn't built yet");
    return {};
}
Vector2 DialogMainCity::GetExpSliderCompenrntPos(emMainCityTabPanelIndex index, const std::string& comName,
                                                 const Ref<RectTransform>& rect) {
    HOT(GetExpSliderCompenrntPos, index, comName, rect);
    logOnce("DialogMainCity::GetExpSliderCompenrntPos isn't built yet");
    return {};
}
