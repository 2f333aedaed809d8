/*
 * Leaves fading copies of a body behind while the trail is on. VyPlayerGhostShadow decides when a
 * copy is due, gets one from GhostItemCreater and gives it the look and place of the moment.
 * GhostItem then lowers its alpha and hands it back to the shared list m_ObjItem, from which later
 * copies are taken first.
 */
#include "player_ghost_shadow.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/scene_object.hpp"

// ---- GhostItem ----

DESCRIBE(GhostItem) {}

void GhostItem::Do(const Ref<VyOneDrawCallMatCtrl>& ctrl) {
    HOT(Do, ctrl);
    matCtrl = ctrl;
    startAlpha = ctrl->_alpha;
}
void GhostItem::update() {
    HOT(update);
    // With a duration of 0.4, 0.1 seconds left and a startAlpha of 0.8, the alpha becomes 0.2.
    const double left = deleteTime - theClock().time();
    if (left <= 0) GhostItemCreater::DisposeMe(object());
    else if (matCtrl) matCtrl->setAlpha(static_cast<float>(left / duration) * startAlpha);
}

// ---- GhostItemCreater ----

DESCRIBE(GhostItemCreater) { STATICS(m_ObjItem); }

Ref<SceneObject> GhostItemCreater::GetMe(const Ref<SceneObject>& body, Ref<VyOneDrawCallMatCtrl>& matCtrl,
                                         Ref<GhostItem>& item) {
    HOT_STATIC(GetMe, body, matCtrl, item);
    Ref<SceneObject> ghost;
    // The list can hold references to objects that no longer exist, so empty ones are dropped
    // until a usable one turns up.
    while (!ghost && !m_ObjItem.empty()) {
        ghost = m_ObjItem[0];
        m_ObjItem.removeAt(0);
    }
    if (!ghost) ghost = body->clone(nullptr);
    ghost->setActive(true);
    matCtrl = ghost->getOrAdd<VyOneDrawCallMatCtrl>();
    item = ghost->getOrAdd<GhostItem>();
    return ghost;
}
void GhostItemCreater::DisposeMe(const Ref<SceneObject>& ghost) {
    HOT_STATIC(DisposeMe, ghost);
    ghost->setActive(false);
    m_ObjItem.add(ghost);
}

// ---- VyPlayerGhostShadow ----

DESCRIBE(VyPlayerGhostShadow) {}

void VyPlayerGhostShadow::Do(bool start) {
    HOT(Do, start);
    bStart = start;
    number = 1;
}
void VyPlayerGhostShadow::update() {
    HOT(update);
    constexpr double most = 50;  // at once
    // The longer of the two waits counts: 0.4 / 50 is 0.008, so the interval of 0.02 holds, while
    // a duration of 2 seconds makes it 0.04.
    if (!bStart || theClock().time() - lastTime < std::max(interval, duration / most)) return;
    lastTime = theClock().time();
    CreateGhostShadow();
}
void VyPlayerGhostShadow::CreateGhostShadow() {
    HOT(CreateGhostShadow);
    Ref<VyOneDrawCallMatCtrl> look;
    Ref<GhostItem> item;
    const auto ghost = GhostItemCreater::GetMe(body.get(), look, item);
    // SetBodyOrder does nothing without a renderer, so this has to come first.
    look->_renderer = ghost->getInChildren<Renderer>(false)[0];
    look->SetBodyOrder(matCtrl->sortOrder - number++);
    matCtrl->Clone(look);
    // Do() reads the alpha that Clone() has just copied, so it must follow it.
    item->Do(look);
    item->duration = duration;
    item->deleteTime = theClock().time() + duration;
    const auto at = ghost->transform(), from = transform();
    at->localScale = from->localScale;
    at->setRotation(from->rotation());
    at->setPosition(from->position() + Vector3(0, 0.3f, 0));
}
void VyPlayerGhostShadow::recycled() {
    HOT(recycled);
    Do(false);
}
