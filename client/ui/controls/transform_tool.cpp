/*
 * Static helpers that place an object through its transform and keep no state of their own.
 */
#include "transform_tool.hpp"

DESCRIBE(TransformTool) {}

void TransformTool::SetAnchoredPosition(const Ref<RectTransform>& rect, float x, float y) {
    HOT_STATIC(SetAnchoredPosition, rect, x, y);
    rect->setAnchoredPosition({x, y});
}
// The position is set as a pair, so the current y is read and written back; SetAnchoredPositionY
// does the same with x.
void TransformTool::SetAnchoredPositionX(const Ref<RectTransform>& rect, float x) {
    HOT_STATIC(SetAnchoredPositionX, rect, x);
    rect->setAnchoredPosition({x, rect->anchoredPosition().y});
}
void TransformTool::SetAnchoredPositionY(const Ref<RectTransform>& rect, float y) {
    HOT_STATIC(SetAnchoredPositionY, rect, y);
    rect->setAnchoredPosition({rect->anchoredPosition().x, y});
}
void TransformTool::SetPostion(const Ref<SceneObject>& obj, float x, float y, float z) {
    HOT_STATIC(SetPostion, obj, x, y, z);
    obj->transform()->setPosition({x, y, z});
}
// Takes over the position as it is now, without rotation or scale; later moves of the other
// transform aren't followed.
void TransformTool::SetPostionWithTransform(const Ref<SceneObject>& obj, const Ref<Transform>& transform) {
    HOT_STATIC(SetPostionWithTransform, obj, transform);
    obj->transform()->setPosition(transform->position());
}
// Replaces the rotation rather than adding to it.
void TransformTool::SetEuler(const Ref<SceneObject>& obj, float x, float y, float z) {
    HOT_STATIC(SetEuler, obj, x, y, z);
    obj->transform()->setRotation(Quaternion::euler({x, y, z}));
}
