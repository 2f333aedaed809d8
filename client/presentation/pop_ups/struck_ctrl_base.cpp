/*
 * Shows a hit as a pop-up that moves along curves chosen by the direction of the blow. Init()
 * takes a place from the actor and resets the pop-up, OnPlay() starts its moving parts, and
 * update() of each part advances them frame by frame. When a part's time is up, the schedule calls
 * OnDespawn(), which returns the object to its pool. A second timer from Reset() does the same for
 * a pop-up that is still out after its longest time.
 */
#include "struck_ctrl_base.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/actor_base.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(FaceDirFlipXY) {}
DESCRIBE(Dir) {}
DESCRIBE(VyActorStruckCurveMoveHUDBase) {}
DESCRIBE(VyActorStruckCtrlBase) {}

// ---- The motion ----

bool Dir::Contains(EFaceDir face, float& flipX, float& flipY, Vector2& offset) const {
    HOT(Contains, face, flipX, flipY, offset);
    for (const FaceDirFlipXY& one : dir) {
        if (one.dir != face) continue;
        flipX = one.flipX;
        flipY = one.flipY;
        offset = one.offset;
        return true;
    }
    // Callers get neutral values on a miss, so nothing of an earlier direction remains in them.
    flipX = flipY = 1;
    offset = {};
    return false;
}

void VyActorStruckCurveMoveHUDBase::created() {
    HOT(created);
    // Remembers where each part rests, under the same index as in rt. update() adds the movement
    // to these places, so it doesn't pile up from frame to frame or from use to use.
    for (const Ref<RectTransform>& part : rt) startPos.add(part->anchoredPosition());
}
void VyActorStruckCurveMoveHUDBase::DoPlay(EFaceDir dir, const Callback<void()>& onComplete) {
    HOT(DoPlay, dir, onComplete);
    // In this case onComplete isn't scheduled either; the pop-up then goes back through the timer
    // in Reset().
    if (rt.empty() || !object()->isActiveInScene()) return;
    time_ = 0;
    // Without a matching direction the parts stay where they are, but the fade and the duration
    // run as usual.
    isMoving_ = GetDir(dir, across_, up_, flipX_, flipY_, offset_);
    if (onComplete) theSchedule().after(f_Duration, this, onComplete);
}
bool VyActorStruckCurveMoveHUDBase::GetDir(EFaceDir dir, Curve& moveCurve_X, Curve& moveCurve_Y, float& flipX,
                                           float& flipY, Vector2& offset) const {
    HOT(GetDir, dir, moveCurve_X, moveCurve_Y, flipX, flipY, offset);
    for (const Dir& one : m_Dir) {
        if (!one.Contains(dir, flipX, flipY, offset)) continue;
        moveCurve_X = one.moveCurve_X;
        moveCurve_Y = one.moveCurve_Y;
        return true;
    }
    // Needed for an empty m_Dir, where Contains() isn't called at all.
    flipX = flipY = 1;
    offset = {};
    return false;
}
void VyActorStruckCurveMoveHUDBase::update() {
    HOT(update);
    // A negative time means that nothing is playing.
    if (time_ < 0) return;
    // A duration of 0 counts as the end of the way, which avoids dividing by zero.
    const float way = f_Duration > 0 ? time_ / f_Duration : 1;
    // The ratio scales the curves but not the offset: 10 on the curve, a flip of -1, a ratio of 2
    // and an offset of 5 give -15.
    const Vector2 move = Vector2(across_.at(way) * flipX_, up_.at(way) * flipY_) * f_MoveRatio + offset_;
    if (isMoving_)
        for (int i = 0; i < rt.size(); ++i) rt[i]->setAnchoredPosition(startPos[i] + move);
    if (!fadeCurve.keys.empty())
        for (const Ref<CanvasGroup>& group : canvas) group->alpha = fadeCurve.at(way);
    // Time advances after drawing, so the first frame shows the very start of the curves.
    time_ += static_cast<float>(theClock().delta());
    if (time_ >= f_Duration) time_ = -1;
}
void VyActorStruckCurveMoveHUDBase::recycled() {
    HOT(recycled);
    time_ = -1;
}

// ---- The pop-up ----

void VyActorStruckCtrlBase::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    const auto places = actor->TrmBindData();
    const auto middle = places ? places->m_AttackTrm.get() : nullptr;
    // An actor without an attack point is marked at its own transform.
    target = middle ? middle : actor->transform();
    if (!rt) rt = object()->getOrAdd<RectTransform>();
    rt->setParent(VyUGUITools::Instance()->uguiRoot->transHUDRoot, false);
    // Comes last because it reads the target and rt set above.
    Reset();
}
/// The pop-up is placed once: it doesn't follow the actor that was hit.
void VyActorStruckCtrlBase::Reset() {
    HOT(Reset);
    static constexpr double longest = 8;  // for one whose motion never began
    isRecover = false;
    // The object is used again, so an old timer must not end a new use. If Reset() runs at 0 and
    // again at 3 seconds, the first timer fires at 8 with use 1 while resets_ is 2, and does
    // nothing; the second may act at 11.
    theSchedule().after(longest, this, [this, use = ++resets_] {
        if (use == resets_ && !isRecover) OnDespawn();
    });
    canvasGroup->alpha = 0;
    if (!rt) return;
    rt->localScale = {1, 1, 1};
    if (const auto at = target.get()) rt->setAnchoredPosition(WordToScenePoint(at->position()));
}
void VyActorStruckCtrlBase::OnPlay(int nDamageValue, EFaceDir faceDir, emMapObjType mapObjType) {
    HOT(OnPlay, nDamageValue, faceDir, mapObjType);
    // OnDespawn() clears the target and Reset() doesn't restore it, so Init() has to run again
    // before the next play.
    if (!target) return;
    for (const Ref<VyActorStruckCurveMoveHUDBase>& part : m_CurveMoveCtrls)
        part->DoPlay(faceDir, on<&VyActorStruckCtrlBase::OnDespawn>(this));
}
void VyActorStruckCtrlBase::OnStop() { HOT(OnStop); }
void VyActorStruckCtrlBase::OnDespawn() {
    HOT(OnDespawn);
    target = nullptr;
    // Tells the timer from Reset() that this use is already over.
    isRecover = true;
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorHUD, false);
}
Vector2 VyActorStruckCtrlBase::WordToScenePoint(Vector3 worldPoint) {
    HOT_STATIC(WordToScenePoint, worldPoint);
    return VyHUDCtrlBase::WordToScenePoint(worldPoint);
}
