// Places objects, with plain numbers for scripts.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/scene_object.hpp"
#include "engine/ui/rect_transform.hpp"

class TransformTool : public Object {
    CLASS(TransformTool, Object);

public:
    static void SetAnchoredPosition(const Ref<RectTransform>& rect, float x, float y);
    static void SetAnchoredPositionX(const Ref<RectTransform>& rect, float x);
    static void SetAnchoredPositionY(const Ref<RectTransform>& rect, float y);
    static void SetPostion(const Ref<SceneObject>& obj, float x, float y, float z);
    static void SetPostionWithTransform(const Ref<SceneObject>& obj, const Ref<Transform>& transform);
    static void SetEuler(const Ref<SceneObject>& obj, float x, float y, float z);
};
