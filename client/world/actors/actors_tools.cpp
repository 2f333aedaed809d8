/*
 * Helpers that work on any kind of actor through VyActorBase: starting attacks, sliding, telling
 * friends, and showing arrows and footprints. They keep no state of their own and take the player,
 * the map and the pools from singletons. The direction from awayFromPlayer suits slideAway, which
 * refuses the None that a missing player gives.
 */
#include "actors_tools.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/schedule.hpp"

void attack(VyActorBase& actor, const VyEffectCastInfo& cast, bool isChecked) {
    const auto args = BehaviorParams::GetMe();
    args->actionID = cast.nActionID;
    args->skillDir = static_cast<int>(cast.skillDir);
    actor.DoBehavior(emBehavior::emAttack, false, isChecked, args);
    // Runs as soon as DoBehavior returns, so args are good during that call only.
    args->Dispose();
}

EFaceDir awayFromPlayer(const VyActorBase& actor) {
    const auto player = VyPlayerActor::Instance();
    return player ? VyCommonHander::GridBetweenToEFace(actor.ActorBindData()->grid, player->ActorBindData()->grid)
                  : EFaceDir::None;
}
bool slideAway(VyActorBase& actor, EFaceDir away, int cells, std::optional<float> z) {
    const Ref<SceneObject> object = actor.object();
    // Done before the checks, so an older tween ends even when the slide is refused. Two tweens at
    // once would both write the position.
    theTweens().kill(object);
    const GridIndex cell = VyCommonHander::GetTargetGrid(actor.ActorBindData()->grid, away, cells);
    // None is tested first, so a cell worked out from no direction never reaches GridMoveChecker.
    if (away == EFaceDir::None || !VyCommonHander::GridMoveChecker(cell)) return false;
    // Without z the actor keeps its own depth. The time is the same for any number of cells, so a
    // slide over 2 cells goes twice as fast as one over 1.
    const Vector3 from = actor.transform()->position();
    const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos(cell);
    const auto tween = theTweens().start(object, from, Vector3(centre.x, centre.y, z.value_or(from.z)),
                                         GameConst::_Instance()->SEND_MOVERUNCMD_INTERVAL,
                                         [trm = Weak<Transform>(actor.transform())](Vector3 at) {
                                             // The tween holds the transform weakly, as the actor
                                             // may be gone before the slide ends.
                                             if (trm) trm->setPosition(at);
                                         });
    tween->ease = Ease::Linear;
    return true;
}
bool isFriend(const VyActorBase& actor) {
    const auto player = VyPlayerActor::Instance();
    const auto theirs = actor.actorData(), own = player ? player->actorData() : nullptr;
    // Whatever is missing on either side, be it the data or the feature, makes the actor no
    // friend.
    if (!theirs || !own || !theirs->feature || !own->feature) return false;
    const auto &a = *theirs->feature, &b = *own->feature;
    // One match is enough: clans 5 and 5 make a friend even in different camps, while 0 and 0
    // don't match.
    return isSame(a.btBattleCamp, b.btBattleCamp) || isSame(a.dwClanId, b.dwClanId) || isSame(a.dwGroupId, b.dwGroupId);
}
void showArrow(VyActorBase& actor, bool isShown) {
    const auto parts = actor.TrmBindData();
    if (parts && parts->m_ArrowTrm) parts->m_ArrowTrm->object()->setActive(isShown);
}
void footprint(GridIndex cell, EFaceDir face, int baseLayer, int effectID) {
    if (effectID <= 0) return;
    // Captures by value, because the pool may call this after footprint has returned.
    const auto place = [=](const Ref<SceneObject>& print, const List<Value>&) {
        if (!print) return;
        const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos(cell);
        print->transform()->setPosition({centre.x, centre.y, 0});
        const auto animators = print->getInChildren<Animator>(true);
        if (!animators.empty()) {
            animators[0]->play(Animator::hash("start"), 0);
            animators[0]->set(Animator::hash("magicindex"), VyCommonHander::GetIntEFaceDir(face));
            // Comes after the state and the facing are set: a step of no time lets the animator
            // take up both without moving on.
            animators[0]->step(0);
        }
        for (const Ref<VyActorLayerSubscribe>& part : print->getInChildren<VyActorLayerSubscribe>(true))
            part->SortLayer(baseLayer);
        // The timer holds the print weakly; if it is gone within the 2 seconds, there is nothing
        // to give back.
        theSchedule().after(2, print, [print = Weak<SceneObject>(print)] {
            if (print) VyPoolManagerNew::Instance()->Despawn(print.get(), EmMapLoadObjType::ActorBuff, false);
        });
    };
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorBuff, std::to_string(effectID), false, false,
                                        LoadOptions::LowPriority, place);
}
