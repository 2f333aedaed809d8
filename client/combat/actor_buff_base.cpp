/*
 * Keeps the on/off flag of a state and gives its display a pooled effect, a passing effect or a
 * glow. For a lasting effect, AddBuff sets the flag and load asks the pool; take receives the
 * object later and subscribes OnLateUpdate, which moves it with the actor until giveBack returns
 * it. Because the answer can come late, take asks isWanted again before it keeps the object.
 * One-shot effects are handed over to VyActorBuffDespown instead and aren't remembered here.
 */
#include "actor_buff_base.hpp"
#include "client/combat/actor_buff_despown.hpp"
#include "client/combat/actor_buff_kinds.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/foundation/frame_event.hpp"

DESCRIBE(VyActorBuffBase) {
    READONLY(featureType, featureType);
    READONLY(smCtrl, smCtrl);
    CONSTANTS(vv10000);
}

// VyActorBuffCtrl calls this at every lookup, not just once, so overrides must bear repetition.
// Without an actor the controller is cleared too.
void VyActorBuffBase::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
    _smCtrl = value ? value->smCtrl() : nullptr;
}
void VyActorBuffBase::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    boBuffState = true;
}
void VyActorBuffBase::RemoveBuff() {
    HOT(RemoveBuff);
    boBuffState = false;
}
void VyActorBuffBase::OnDestroy() {
    HOT(OnDestroy);
    if (boBuffState) RemoveBuff();  // a crowd that leaves has thousands of states that aren't on
}
Ref<VyCharacterSMCtrlBase> VyActorBuffBase::smCtrl() const {
    HOT(smCtrl);
    return _smCtrl.get();
}

static void spawn(const VyActorBuffBase& state, const Callback<void(Ref<SceneObject>)>& done) {
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorBuff, effectOf(state.featureType()), false, false,
                                        LoadOptions::LowPriority,
                                        [done](const Ref<SceneObject>& effect, const List<Value>&) { done(effect); });
}

// ---- Effects that go with the actor ----

void sortEffect(const List<Link<SpriteRenderer>>& sr, const List<Link<VyActorLayerSubscribe>>& layer, int base,
                int inFront) {
    // With a base of 500 and inFront 99 the sprites get 599, while the layer components get the
    // plain 500. Links can be empty, hence the checks.
    for (const Link<SpriteRenderer>& one : sr)
        if (one) one->sortingOrder = base + inFront;
    for (const Link<VyActorLayerSubscribe>& one : layer)
        if (one) one->SortLayer(base);
}

DESCRIBE(EffectBuff) {}

// The flag is set before the request: if the pool answered within the call, take would clear it
// first, and setting it afterwards would block every later load. The captured Ref keeps this
// display alive until the answer comes.
void EffectBuff::load(bool isQuiet) {  // C++ only
    if (buff || bIsLoading) return;
    bIsLoading = true;
    spawn(*this, [self = Ref(this), isQuiet](const Ref<SceneObject>& effect) { self->take(effect, isQuiet); });
}
void EffectBuff::take(const Ref<SceneObject>& effect, bool isQuiet) {
    bIsLoading = false;
    if (!effect) return;
    buff = effect;
    // The state may have ended while the effect was loading. buff is already set at this point
    // because giveBack returns only what buff holds.
    if (!isWanted()) return giveBack();
    effect->setActive(true);
    sr = {};
    layer = {};
    for (const auto& one : effect->getInChildren<SpriteRenderer>(true)) sr.add(one);
    for (const auto& one : effect->getInChildren<VyActorLayerSubscribe>(true)) layer.add(one);
    arrived(isQuiet);
    FrameEvent::Instance()->LATEUPDATE.add(on<&EffectBuff::OnLateUpdate>(this));
    follows_ = true;
    // Places and sorts the effect right away instead of leaving it where the pool had it until the
    // next late update.
    OnLateUpdate();
}
void EffectBuff::arrived(bool isQuiet) {  // C++ only
    if (!isQuiet) restart();
}
// Rewinds the first animator only, and leaves an effect without animators alone. buff must be set.
void EffectBuff::restart() {  // C++ only
    const auto animators = buff->getInChildren<Animator>(true);
    if (animators.empty()) return;
    animators[0]->play(Animator::hash("start"), 0);
    animators[0]->step(0);
}
// Unsubscribes even if the effect itself has vanished meanwhile. Everything is reset at the end,
// so a second call finds nothing to do and load can fetch again.
void EffectBuff::giveBack() {  // C++ only
    if (follows_) FrameEvent::Instance()->LATEUPDATE.remove(on<&EffectBuff::OnLateUpdate>(this));
    follows_ = false;
    if (buff) {
        buff->transform()->setPosition(vv10000);
        VyPoolManagerNew::Instance()->Despawn(buff.get(), EmMapLoadObjType::ActorBuff, false);
    }
    buff = nullptr;
    sr = {};
    layer = {};
}
void EffectBuff::OnLateUpdate() {
    HOT(OnLateUpdate);
    if (!buff) return;
    const Ref<VyActorBase> owner = actor.get();
    // The effect is moved out of sight rather than given back, so it returns in the same frame in
    // which the actor can be seen again.
    if (!owner || !owner->Visible() || !isShown()) return buff->transform()->setPosition(vv10000);
    buff->transform()->setPosition(owner->transform()->position());
    sortEffect(sr, layer, owner->ActorBindData()->sortLayerBase, inFront());
}

DESCRIBE(LastingBuff) {}
void LastingBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    EffectBuff::AddBuff(boInitFeature);
    load(boInitFeature);
}
// While the effect is still loading there is nothing to return; take does that when it arrives. If
// the state comes back before then, the pending effect is simply kept.
void LastingBuff::RemoveBuff() {
    HOT(RemoveBuff);
    EffectBuff::RemoveBuff();
    if (buff) giveBack();
}

// ---- Others ----

DESCRIBE(OneShotBuff) {}
void OneShotBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    VyActorBuffBase::AddBuff(boInitFeature);
    spawn(*this, [self = Ref(this)](const Ref<SceneObject>& effect) {
        if (!effect) return;
        effect->setActive(true);
        // A pooled effect may still carry this component from earlier use; Init then replaces its
        // actor and renderers.
        effect->getOrAdd<VyActorBuffDespown>()->Init(self->actor.get(), {});
    });
}

DESCRIBE(BurnBuff) {}
void BurnBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    if (boBuffState) return;
    VyActorBuffBase::AddBuff(boInitFeature);
    UpdateBuffState();
}
void BurnBuff::RemoveBuff() {
    HOT(RemoveBuff);
    if (!boBuffState) return;
    VyActorBuffBase::RemoveBuff();
    UpdateBuffState();
}
void BurnBuff::UpdateBuffState() {
    HOT(UpdateBuffState);
    if (smCtrl()) smCtrl()->setEnableBurnColor(boBuffState);
}
