/*
 * Gives an actor one container of behaviour, checker and doer for each emBehavior value, and runs
 * them by that value. Init builds the parts from class names composed of actor type, behaviour and
 * part. It must come before InitCom, Release and DoBehavior, which find nothing in an empty list.
 */
#include "actor_behavior_ctrl.hpp"
#include "client/world/actors/actor_base.hpp"
#include "engine/core/names.hpp"

DESCRIBE(VyActorBehaviorCtrl) {
    OVERLOAD(GetBehaviorChecker, emBehavior, bool);
    OVERLOAD(GetBehaviorChecker, emBehavior, emMapObjType);
}

// Returns null when no class has that name or it isn't a T. Renaming a part's class therefore
// still compiles but leaves its place in the container empty. The behaviour is set before Init, so
// Init can already read it.
template<class T> static Ref<T> partNamed(const std::string& name, emBehavior behavior, const Ref<VyActorBase>& actor) {
    const Class* what = Names::findClass(name);
    const auto part = what ? what->make().as<T>() : nullptr;
    if (!part) return nullptr;
    part->behavior = behavior;
    part->Init(actor);
    return part;
}

void VyActorBehaviorCtrl::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    // A repeated Init binds the existing parts to the given actor and builds nothing. They keep
    // the classes chosen for the first actor's type.
    for (const BehaviorContainer& c : containers_) {
        if (c.behavior) c.behavior->Init(actor);
        if (c.checker) c.checker->Init(actor);
        if (c.actrDo) c.actrDo->Init(actor);
    }
    if (!containers_.empty()) return;
    const auto type = actor->actorType();
    for (int i = 0; i < static_cast<int>(emBehavior::emMaxNum); ++i) {
        const auto b = static_cast<emBehavior>(i);
        // Added even when all three parts are null, since the position in the list has to equal
        // the emBehavior value.
        containers_.push_back({partNamed<VyActorBehaviorBase>(GetBehaviorBase(b, type), b, actor),
                               partNamed<VyBehaviorCheckerBase>(GetBehaviorChecker(b, type), b, actor),
                               partNamed<VyActorDoBase>(GetBehaviorDo(b, type), b, actor)});
    }
}
void VyActorBehaviorCtrl::InitCom(const Ref<VyActorBase>& actor) {
    HOT(InitCom, actor);
    for (const BehaviorContainer& c : containers_)
        if (c.actrDo) c.actrDo->InitCom(actor);
}
void VyActorBehaviorCtrl::Release() {
    HOT(Release);
    for (const BehaviorContainer& c : containers_)
        if (c.actrDo) c.actrDo->Release();
}
bool VyActorBehaviorCtrl::DoBehavior(emBehavior behavior, bool bCheck, const Ref<VyActorBindData>& bindData,
                                     const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, bCheck, bindData, args);
    // A negative value becomes a huge index here, so the one size check below catches both ends.
    const auto i = static_cast<std::size_t>(behavior);
    if (i >= containers_.size() || !containers_[i].behavior) return false;
    // A copy, so the call doesn't depend on the list staying unchanged while the behaviour runs.
    const BehaviorContainer c = containers_[i];
    if (behavior == emBehavior::emAttack && c.behavior->actorBase->IsDie()) return false;  // a blow would wake the dead
    return c.behavior->DoBehavior(c.checker, bCheck, c.actrDo, bindData, args);
}
Ref<VyBehaviorCheckerBase> VyActorBehaviorCtrl::GetBehaviorChecker(emBehavior behavior, bool b) {
    HOT_OVERLOAD(GetBehaviorChecker, behavior, b);
    const auto i = static_cast<std::size_t>(behavior);
    // False for b gives null, just as an index outside the list does.
    return b && i < containers_.size() ? containers_[i].checker : nullptr;
}

// ---- Names ----

static std::string_view prefixOf(emMapObjType type) {
    switch (type) {
        case emMapObjType::CRET_PLAYER: return "Player";
        case emMapObjType::CRET_NETWORKPLAYER: return "NetWork";
        case emMapObjType::CRET_NPC: return "NPC";
        case emMapObjType::CRET_MONSTER: return "Monster";
        case emMapObjType::CRET_PET:
        // Copied humans share the pets' classes.
        case emMapObjType::CRET_COPYHUMAN: return "Pet";
        // Other types get no prefix, so their parts are looked up by behaviour and part alone.
        default: return "";
    }
}
std::string VyActorBehaviorCtrl::GetBehavior(emBehavior behavior, emMapObjType type) {
    HOT_STATIC(GetBehavior, behavior, type);
    // For CRET_PLAYER and a behaviour whose text is "Move" this gives "PlayerMove", which
    // GetBehaviorDo turns into "PlayerMoveDo".
    return std::string(prefixOf(type)) + std::string(textOf(behavior));
}
std::string VyActorBehaviorCtrl::GetBehaviorBase(emBehavior behavior, emMapObjType type) {
    HOT_STATIC(GetBehaviorBase, behavior, type);
    return GetBehavior(behavior, type) + "Behavior";
}
std::string VyActorBehaviorCtrl::GetBehaviorChecker(emBehavior behavior, emMapObjType type) {
    HOT_OVERLOAD_STATIC(GetBehaviorChecker, behavior, type);
    return GetBehavior(behavior, type) + "Checker";
}
std::string VyActorBehaviorCtrl::GetBehaviorDo(emBehavior behavior, emMapObjType type) {
    HOT_STATIC(GetBehaviorDo, behavior, type);
    return GetBehavior(behavior, type) + "Do";
}
