/*
 * Loads an actor's body from the pool and hangs it under its parent, with a default child shown
 * until then if wanted. The calls go GetTempAvatarLoader, Init, Loader and at last Despawn, which
 * also offers the loader for reuse. As bodies may arrive late, load_ tells the newest request from
 * older ones.
 */
#include "actor_avatar_part.hpp"
#include <deque>
#include "client/content/pools/pool_manager_new.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyActorAvatarPart) {}

static constexpr std::size_t mostCached = 30;
static constexpr int attempts = 3;
static std::deque<Ref<VyActorAvatarPart>> cacheObjects;

Ref<VyActorAvatarPart> VyActorAvatarPart::GetTempAvatarLoader() {
    HOT_STATIC(GetTempAvatarLoader);
    if (cacheObjects.empty()) return make<VyActorAvatarPart>();
    const auto oldest = cacheObjects.front();
    cacheObjects.pop_front();
    // Without this, the next Release would take the loader for cached and not put it back.
    oldest->isCached_ = false;
    return oldest;
}
void VyActorAvatarPart::Init(EmMapLoadObjType kind, const Ref<Transform>& parent, bool useDefaultSprite) {
    HOT(Init, kind, parent, useDefaultSprite);
    type = kind;
    m_parent = parent;
    isUseDefaultSprite = useDefaultSprite;
    // A reused loader may still point at the default child of its last parent, and the new one may
    // have none.
    trmDefault = nullptr;
    for (const Ref<SceneObject>& child : parent->object()->children())
        if (child->name == "default") trmDefault = child;
    if (!useDefaultSprite) SetDefaultSprite(false);
}
void VyActorAvatarPart::SetDefaultSprite(bool show) {
    HOT(SetDefaultSprite, show);
    if (trmDefault) trmDefault->setActive(show);
}
void VyActorAvatarPart::InitBeforeLoad() {
    HOT(InitBeforeLoad);
    SetDefaultSprite(isUseDefaultSprite);
    isDestroy = isFeatureNullTrue = false;
}

void VyActorAvatarPart::Loader(u32 id, const std::string& strFeatureID, std::optional<bool> useDefaultSprite,
                               const OnFinish& aFinish, int n_LoadCount) {
    HOT(Loader, id, strFeatureID, useDefaultSprite, aFinish, n_LoadCount);
    tempID = id;
    if (useDefaultSprite) isUseDefaultSprite = *useDefaultSprite;
    InitBeforeLoad();
    // No name means no body: the callback gets null at once, and the default stays as
    // InitBeforeLoad has set it.
    if (strFeatureID.empty()) return aFinish(nullptr);
    // A body that already hangs here is kept, whatever name is asked for; another one needs a
    // Despawn first. OnLoadOK hides the default that InitBeforeLoad may just have shown.
    if (m_ObjFeature) {
        OnLoadOK();
        return aFinish(m_ObjFeature);
    }
    // The number is raised before Spawn, which may answer at once. The kind is copied because a
    // reused loader may have another type by the time an old body comes, and that body must go
    // back under its own kind.
    const auto arrived = [this, self = Ref(this), load = ++load_, kind = type, strFeatureID, aFinish, n_LoadCount](
                             const Ref<SceneObject>& go, const List<Value>&) {
        if (load != load_) {  // a later load or the actor's end has made this one useless
            if (go) VyPoolManagerNew::Instance()->Despawn(go, kind, true);
            return;
        }
        m_ObjFeature = go;
        // With 3 attempts, counts 0 and 1 lead to another try and 2 gives up.
        if (!go && n_LoadCount < attempts - 1) {
            const auto again = [=, this] {
                // The empty option leaves isUseDefaultSprite as it is. The number is checked again
                // because a delayed try may find a newer load or a Despawn before it.
                if (load == load_) Loader(tempID, strFeatureID, {}, aFinish, n_LoadCount + 1);
            };
            // A try may fail at once, and scripts may ask for any number (below 0): those get a frame each.
            if (n_LoadCount < 0) theSchedule().after(0, self, [self, again] { again(); });
            else again();
            return;
        }
        // From here the result is final. The body is hung up before aFinish runs, so the callback
        // finds it in place.
        isFeatureNullTrue = !go;
        OnLoadOK();
        aFinish(go);
        if (!go) logError("部件没有加载到 === " + std::string(textOf(kind)) + "===" + strFeatureID);
    };
    VyPoolManagerNew::Instance()->Spawn(type, strFeatureID, true, false, LoadOptions::LowPriority, arrived, {id});
}
void VyActorAvatarPart::OnLoadOK() {
    HOT(OnLoadOK);
    // The parent is held weakly and may have gone while the body was loading.
    if (!m_ObjFeature || !m_parent) return;
    m_ObjFeature->transform()->setParent(m_parent.get(), false);
    SetDefaultSprite(false);
}

void VyActorAvatarPart::Despawn() {
    HOT(Despawn);
    ++load_;  // a body still on its way goes straight back
    isDestroy = true;
    if (m_ObjFeature) VyPoolManagerNew::Instance()->Despawn(m_ObjFeature, type, true);
    m_ObjFeature = nullptr;
    // Has to be last: once cached, the loader can be handed to another actor, and it mustn't still
    // hold this body.
    Release();
}
void VyActorAvatarPart::Release() {
    HOT(Release);
    // The flag keeps the loader from entering twice, which would give it to two actors at once.
    // When 30 are waiting it isn't cached and lives only as long as others hold it.
    if (isCached_ || cacheObjects.size() >= mostCached) return;
    isCached_ = true;
    cacheObjects.push_back(this);
}
