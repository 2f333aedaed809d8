/*
 * Small static helpers for scene objects: fetching components, remapping numbers, clearing
 * children, numbering names and setting layers. The numbering alone keeps state, a counter and a
 * width shared by all callers, so SetNumeralizedNameConditon belongs before the first
 * NumeralizeObjectName of a series.
 */
#include "scene_object_extend.hpp"

DESCRIBE(SceneObjectExtend) { OVERLOAD(GetOrAddComponent, const Ref<SceneObject>&, const Ref<Class>&); }
DESCRIBE(ComponentExtensions) {}
DESCRIBE(MethodExtensionForSceneObject) {}

Ref<RectTransform> SceneObjectExtend::GetRectTransform(const Ref<SceneObject>& go) {
    HOT_STATIC(GetRectTransform, go);
    return go ? go->transform().as<RectTransform>() : nullptr;
}
Ref<Component> SceneObjectExtend::GetOrAddComponent(const Ref<SceneObject>& go, const Ref<Class>& type) {
    HOT_OVERLOAD_STATIC(GetOrAddComponent, go, type);
    return go ? go->getOrAddComponent(type) : nullptr;
}

Ref<RectTransform> ComponentExtensions::rectTransform(const Ref<Component>& cp) {
    HOT_STATIC(rectTransform, cp);
    return cp->transform().as<RectTransform>();
}
float ComponentExtensions::Remap(float value, float from1, float to1, float from2, float to2) {
    HOT_STATIC(Remap, value, from1, to1, from2, to2);
    // An empty source range would divide by zero.
    if (from1 == to1) return from2;
    // Not clamped: from 0..10 to 0..100, 5 gives 50 and 15 gives 150.
    return (value - from1) / (to1 - from1) * (to2 - from2) + from2;
}

void MethodExtensionForSceneObject::DestroyAllChilds(const Ref<SceneObject>& targetObj, bool destroyImmediate) {
    HOT_STATIC(DestroyAllChilds, targetObj, destroyImmediate);
    for (const Ref<SceneObject>& child : targetObj->children())
        destroyImmediate ? child->destroyNow() : child->destroyLater();
}

int MethodExtensionForSceneObject::GetIndex(const Ref<SceneObject>& targetObj) {
    HOT_STATIC(GetIndex, targetObj);
    return targetObj->parent() ? targetObj->transform()->siblingIndex() : -1;
}

static int currNumberName = 0;
static int numberNameLength = 4;

void MethodExtensionForSceneObject::SetNumeralizedNameConditon(int startNumber, int numberLength) {
    HOT_STATIC(SetNumeralizedNameConditon, startNumber, numberLength);
    if (startNumber < 0 || numberLength <= 0) return;
    currNumberName = startNumber;
    numberNameLength = numberLength;
}
void MethodExtensionForSceneObject::NumeralizeObjectName(const Ref<SceneObject>& targetObj) {
    HOT_STATIC(NumeralizeObjectName, targetObj);
    std::string number = std::to_string(currNumberName++), rest = "_" + targetObj->name;
    // Pads with zeros up to the set length: 7 becomes 0007 at length 4. A longer number is kept
    // whole, since the count never falls below 0.
    number.insert(0, static_cast<std::size_t>(std::max(0, numberNameLength - static_cast<int>(number.size()))), '0');
    // The search starts at 1 to skip a leading underscore.
    const std::size_t second = targetObj->name.find('_', 1);
    int old;
    // A number from an earlier call is replaced, not stacked: in _0003_Cell the part 0003 parses,
    // so the rest is _Cell. _Left_Cell has no number there and keeps its full name behind the new
    // one.
    if (targetObj->name.starts_with('_') && second != std::string::npos && second > 1 &&
        parseText(std::string_view(targetObj->name).substr(1, second - 1), old))
        rest = targetObj->name.substr(second);
    targetObj->name = "_" + number + rest;
}

void MethodExtensionForSceneObject::setLayerInChildren(const Ref<SceneObject>& obj, int layer, bool checkMatching,
                                                       int matchLayer) {
    HOT_STATIC(setLayerInChildren, obj, layer, checkMatching, matchLayer);
    obj->layer = layer;
    for (const Ref<SceneObject>& child : obj->children()) {
        // Has to be read before the recursion, which sets the child's layer whatever it was.
        const int before = child->layer;
        setLayerInChildren(child, layer, checkMatching, matchLayer);
        // Only this child gets its layer back; those below it were already judged by their own
        // layers.
        if (checkMatching && before != matchLayer) child->layer = before;
    }
}
