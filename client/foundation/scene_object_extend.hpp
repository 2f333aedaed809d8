// What scene objects and components get besides their own operations.
#pragma once
#include "engine/scene/scene_object.hpp"
#include "engine/ui/rect_transform.hpp"

class SceneObjectExtend : public Object {
    CLASS(SceneObjectExtend, Object);

public:
    // Nothing for a missing object.
    static Ref<RectTransform> GetRectTransform(const Ref<SceneObject>& go);
    static Ref<Component> GetOrAddComponent(const Ref<SceneObject>& go, const Ref<Class>& type);
    template<class T> static Ref<T> GetOrAddComponent(const Ref<SceneObject>& go) {
        return GetOrAddComponent(go, T::classInfo().ref()).template as<T>();
    }
};

class ComponentExtensions : public Object {
    CLASS(ComponentExtensions, Object);

public:
    /// Nothing when its object has a plain transform.
    static Ref<RectTransform> rectTransform(const Ref<Component>& cp);
    /// Where `value` lies between from1 and to1, between from2 and to2.
    static float Remap(float value, float from1, float to1, float from2, float to2);
};

class MethodExtensionForSceneObject : public Object {
    CLASS(MethodExtensionForSceneObject, Object);

public:
    /// At once, or at the end of the frame.
    static void DestroyAllChilds(const Ref<SceneObject>& targetObj, bool destroyImmediate);
    static int GetIndex(const Ref<SceneObject>& targetObj);  // among its siblings; -1 without a parent
    /// How the next names are numbered; nonsense changes nothing.
    static void SetNumeralizedNameConditon(int startNumber, int numberLength);
    /// Cell becomes _0000_Cell, and _0001_Cell the next time.
    static void NumeralizeObjectName(const Ref<SceneObject>& targetObj);
    /// Of the object and all below it; with checkMatching only of those below that are on matchLayer.
    static void setLayerInChildren(const Ref<SceneObject>& obj, int layer, bool checkMatching, int matchLayer);
};
