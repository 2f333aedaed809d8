// CommonFunc's work on scene objects and places.
#include "common_func.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/schedule.hpp"

Ref<Component> CommonFunc::CopyComponent(const Ref<Component>& original, const Ref<SceneObject>& destination) {
    HOT_STATIC(CopyComponent, original, destination);
    const Ref<Component> copy = destination->addComponent(original->classOf().ref());
    // Goes through the base classes too, Component's fields included. Values are put over as they
    // are, so both components refer to the same objects, unlike after the Clone for objects.
    for (const Class* c = &original->classOf(); c; c = c->base)
        for (const Field& f : c->fields)
            if (!f.getter && !f.type->dropListeners) f.set(copy.get(), f.get(original.get()));
    return copy;
}

Ref<SceneObject> CommonFunc::getGObjChildByName(const Ref<SceneObject>& gObj, const std::string& name) {
    HOT_STATIC(getGObjChildByName, gObj, name);
    // Depth first: a child and all below it come before the next child. gObj itself isn't tested,
    // and null means no match.
    for (const Ref<SceneObject>& child : gObj->children()) {
        if (child->name == name) return child;
        if (const auto found = getGObjChildByName(child, name)) return found;
    }
    return nullptr;
}
Ref<Transform> CommonFunc::getTransfromInChildren(const Ref<Transform>& parent, const std::string& targetName) {
    HOT_STATIC(getTransfromInChildren, parent, targetName);
    // find() is asked at each level before going down, so what it finds from here wins over a
    // match that only the search of a child would give.
    if (const auto found = parent->find(targetName)) return found;
    for (int i = 0; i < parent->childCount(); ++i)
        if (const auto found = getTransfromInChildren(parent->child(i), targetName)) return found;
    return nullptr;
}
void CommonFunc::checkScale(const Ref<Transform>& trans) { HOT_STATIC(checkScale, trans); }

void CommonFunc::SwitchShaders(const Ref<SceneObject>& object, const std::string& fromShader,
                               const std::string& toShader) {
    HOT_STATIC(SwitchShaders, object, fromShader, toShader);
    for (const Ref<Renderer>& renderer : object->getInChildren<Renderer>(true)) {
        // A renderer without a material counts as having the "default" shader. It gets one of its
        // own here so that the next line has something to switch.
        if (!renderer->material && fromShader == "default") renderer->material = make<Material>();  // none: default
        if (renderer->material && renderer->material->shader == fromShader) renderer->material->shader = toShader;
    }
}

float CommonFunc::V3SqrDistance2D(Vector3 a, Vector3 b) {
    HOT_STATIC(V3SqrDistance2D, a, b);
    // No root is taken: (0, 0) and (3, 4) give 25, to be compared with squared distances.
    const Vector2 way = b.xy() - a.xy();
    return way.x * way.x + way.y * way.y;
}
Vector3 CommonFunc::V3Direction2D(Vector3 a, Vector3 b) {
    HOT_STATIC(V3Direction2D, a, b);
    // With a = (3, 4, 9) and b = (0, 0, 1) the way is (3, 4), of length 5, and the result points
    // along (0.6, 0.8).
    return Vector3(a.xy() - b.xy()).normalized();
}
float CommonFunc::GetPosDis(Vector3 a, Vector3 b, bool ignoreZ) {
    HOT_STATIC(GetPosDis, a, b, ignoreZ);
    return ignoreZ ? (a.xy() - b.xy()).length() : (a - b).length();
}

Vector3 CommonFunc::toNavMeshPoint(Vector3 vec) {
    HOT_STATIC(toNavMeshPoint, vec);
    return vec;
}
bool CommonFunc::IsPositionOnNavMesh(Vector3 position) {
    HOT_STATIC(IsPositionOnNavMesh, position);
    return false;
}

// Off until setShowMovePath(true); DebugBox reads it on each call.
static bool showsMovePath = false;
bool CommonFunc::showMovePath() {
    HOT_STATIC(showMovePath);
    return showsMovePath;
}
void CommonFunc::setShowMovePath(bool on) {
    HOT_STATIC(setShowMovePath, on);
    showsMovePath = on;
}
void CommonFunc::DebugBox(Vector3 targetPos, Color c, Vector3 scale, bool toNavMesh) {
    HOT_STATIC(DebugBox, targetPos, c, scale, toNavMesh);
    if (!showsMovePath) return;
    const auto box = make<SceneObject>("Cube");
    box->transform()->setPosition(toNavMesh ? toNavMeshPoint(targetPos) : targetPos);
    box->transform()->localScale = scale;
    const auto texture = make<Texture>();
    // One white pixel, so that the colour set on the square shows unchanged, whatever its size.
    texture->setPicture({1, 1, {255, 255, 255, 255}});
    const auto square = box->add<SpriteRenderer>();
    square->sprite = Sprite::whole(texture);
    square->sliced = true;
    square->size = {1, 1};
    square->color = c;
    theSchedule().after(2, box, on<&SceneObject::destroyNow>(box.get()));
}
