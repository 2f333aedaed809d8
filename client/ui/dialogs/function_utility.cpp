/*
 * Turns a string into a row of pictures, one for each character, and holds a few small helpers.
 * ImageExchange clears the panel and splits the string, then LoadImageFace takes pictures from a
 * template pool and places them side by side. The pool is handed over through a callback, so the
 * row is built there and not necessarily before the call returns.
 */
#include "function_utility.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "client/net/engine/ping.hpp"
#include "client/ui/base/template_pool.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(VyFunctionUtility) {}

void VyFunctionUtility::SetGraphicAlpha(const Ref<SceneObject>& obj, float alpha) {
    HOT_STATIC(SetGraphicAlpha, obj, alpha);
    // The object must exist; its Graphic is what gets the alpha.
    ImageExtend::SetAlpha(obj->get<Graphic>(), alpha);
}

void VyFunctionUtility::ImageExchange(const Ref<SceneObject>& gmobj, const std::string& number,
                                      const std::string& floderName, const std::string& atlasName,
                                      const std::string& spriteName, float firstPos, float dist) {
    HOT_STATIC(ImageExchange, gmobj, number, floderName, atlasName, spriteName, firstPos, dist);
    ImageExtend::SetSpriteNULL(gmobj->get<Image>());
    // Removes the previous row, since LoadImageFace only adds pictures.
    MethodExtensionForSceneObject::DestroyAllChilds(gmobj, false);
    const List<std::string> characters;
    // Splits by character and not by byte, so one that takes several bytes in UTF-8 still becomes
    // a single picture name.
    for (const char32_t character : charactersOf(number)) {
        std::string one;
        appendCharacter(one, character);
        characters.add(one);
    }
    LoadImageFace(gmobj, 0, characters, floderName, atlasName, spriteName, firstPos, dist);
}
void VyFunctionUtility::LoadImageFace(const Ref<SceneObject>& gmobj, int index, const List<std::string>& number,
                                      const std::string& floderName, const std::string& atlasName,
                                      const std::string& spriteName, float firstPos, float dist) {
    HOT_STATIC(LoadImageFace, gmobj, index, number, floderName, atlasName, spriteName, firstPos, dist);
    // An empty string ends here, before a pool is asked for.
    if (index >= number.size()) return;
    // Captures copies, as the caller's strings may be gone when this runs.
    withTemplatePool("NumImageInstantiate", "ImgFace", [=](const Ref<Pool>& pool) {
        // The panel is checked before each picture, so the row stops if it has gone.
        for (int i = index; gmobj && i < number.size(); ++i) {
            const Ref<SceneObject> digit = pool->spawnNamed("ImgFace", {}, {}, gmobj);
            digit->name = number[i];
            // The character replaces "{0}": "gongji_{0}" with "7" asks for gongji_7.
            ImageExtend::SetRes(digit->get<Image>(), "resourcesab/sprite/" + floderName + ".package", atlasName,
                                formatText(spriteName, {number[i]}), true, true, {}, LoadOptions::HightPriority);
            if (const auto rect = digit->transform().as<RectTransform>()) {
                // The place counts from the start of the number, not from `index`: beginning at 2
                // with a distance of 20, the first new picture stands at firstPos + 40.
                rect->setAnchoredPosition({firstPos + dist * static_cast<float>(i), 0});
                rect->localScale = {1, 1, 1};
            }
        }
    });
}

Ref<Timer> VyFunctionUtility::GetNewTimer(int delay) {
    HOT_STATIC(GetNewTimer, delay);
    // Repeats without end and isn't started here; the caller attaches a listener, starts it and
    // disposes of it.
    return make<Timer>(delay, Timer::endless);
}
int VyFunctionUtility::GetPing() {
    HOT_STATIC(GetPing);
    // Clamped before the conversion, so 1500.7 becomes 999 and a negative time becomes 0.
    return saturated<int>(std::clamp(Ping::Instance()->PingTime(), 0.0, 999.0));
}
