#include "function_utility.hpp"
#include "engine/ui/graphic.hpp"

DESCRIBE(VyFunctionUtility) { METHODS(SetGraphicAlpha, ImageExchange, GetNewTimer, GetPing); }

void VyFunctionUtility::SetGraphicAlpha(const Ref<SceneObject>& obj, float alpha) {
    HOT_STATIC(SetGraphicAlpha, obj, alpha);
    if (const auto graphic = obj->get<Graphic>()) graphic->color.a = alpha;
}
void VyFunctionUtility::ImageExchange(const Ref<SceneObject>& gmobj, const std::string& number,
                                      const std::string& floderName, const std::string& atlasName,
                                      const std::string& spriteName, float firstPos, float dist) {
    HOT_STATIC(ImageExchange, gmobj, number, floderName, atlasName, spriteName, firstPos, dist);
    logOnce("VyFunctionUtility::ImageExchange isn't built yet");
}
Ref<Timer> VyFunctionUtility::GetNewTimer(int delay) {
    HOT_STATIC(GetNewTimer, delay);
    return make<Timer>(delay, Timer::endless);
}
int VyFunctionUtility::GetPing() {
    HOT_STATIC(GetPing);
    logOnce("VyFunctionUtility::GetPing isn't built yet");
    return 0;
}
