/*
 * Turns presses on the ground into movement, a mark at the pressed place and skills cast at a
 * cell. A press either starts steering at once or asks for a walk to the place, depending on the
 * player's setting; while the finger stays down, the pressed events steer towards it, and letting
 * go stops that. Automatic fighting holds back both walking and steering until a double tap ends
 * it. Apart from these events, lateUpdate looks for a finger that chooses the cell for a dragged
 * skill, and the cast follows when the player has stopped.
 */
#include "click_ground_dispatcher.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/input/input_manager.hpp"
#include "client/world/input/player_control_setting.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/animation/animator.hpp"
#include "engine/input/input.hpp"
#include "engine/render/camera.hpp"

DESCRIBE(VyClickGroundDispatcher) {
    READONLY(Instance, Instance);
    PROPERTY(EnableClickEffectOrNot, EnableClickEffectOrNot, setEnableClickEffectOrNot);
}

Ref<VyClickGroundDispatcher> VyClickGroundDispatcher::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyClickGroundDispatcher::created() {
    HOT(created);
    // The base registers for the press events; without this call none of the handlers below would
    // run.
    VyClickDispatcherBase::created();
    instance_ = this;
}

// ---- Walking ----

/// While the player's character fights by itself, a tap leads nowhere; a double tap ends the fighting.
static bool isForAutoBattle() {
    const auto isOn = [] { return VyAutoBattleManager::Instance()->IsAutoBattleState(); };
    if (!isOn()) return false;
    // The tip waits for as long as a second tap may take. If that tap has ended the fighting by
    // then, no tip is shown.
    FrameEvent::Instance()->EngineTimer(VyInputManager::slowDoublePress, [isOn] {
        if (isOn()) TipManager::Instance()->ShowTip("双击地面取消自动挂机!");
    });
    return true;
}

void VyClickGroundDispatcher::OnPressDownEvent(const Args& args) {
    HOT(OnPressDownEvent, args);
    VyClickDispatcherBase::OnPressDownEvent(args);
    const auto events = Messenger::Instance();
    // Sent before the checks, so listeners hear of a press even when there is no player or no
    // place.
    events->BroadCastEventMsg(MessageEventType::VyMessageTypeGroundClick);
    events->BroadCastEventMsg(MessageEventType::VyMessageTypeGroundClickForLua);
    const auto player = VyPlayerActor::Instance();
    if (!player || !args || args->size() == 0) return;
    // Kept in the field because the mark may be shown later, when its template has been loaded.
    v = (*args)[0].as<Vector3>();
    if (!isForAutoBattle()) {
        if (VyPlayerControlSetting::Instance()->clickMoveMode == emClickMoveMode::Step) {
            player->OnMoveStartImmediately();
            OnPressedEvent(args);  // the first step doesn't wait for the next frame
        } else {
            // If there is no walk to the place but the button is still held, the player starts
            // moving anyway and the pressed events steer from then on.
            const auto step = [](MoveFailType) {
                const auto still = VyPlayerActor::Instance();
                if (still && theInput().isHeld(PointerButton::Primary)) still->OnMoveStartImmediately();
            };
            player->wantToWalk({.to = v, .failed = step, .orNear = true});
        }
    }
    // The mark appears during automatic fighting, too, although the tap leads nowhere then.
    setEnableClickEffectOrNot(true);
}

/// Whether the next step would lead past the finger. At the map's edge, where the camera stays behind, the player can
/// reach the finger.
static bool isThere(VyPlayerActor& player, Vector2 finger, Vector2 way) {
    GridIndex next;
    // Compares the distance left after the step with the distance now. With cells one unit apart
    // and the finger 0.4 away, 0.6 would be left, so the player is there; with the finger 0.7
    // away, 0.3 would be left and the step is worth it. Without a possible next cell the answer is
    // false.
    return player.DirAmend(emMoveType::emMove, way, 0, next) &&
           (finger - VyGameMapMgr::Instance()->Grid2Pos(next)).length() >= way.length();
}
/// Towards the finger, as if a stick were pushed that far.
void VyClickGroundDispatcher::steer(const Args& args, float strength) {
    const auto player = VyPlayerActor::Instance();
    const auto tools = VyUGUITools::Instance();
    // A skill being dragged, automatic fighting and the joystick all go before the finger on the
    // ground.
    if (!player || !args || args->size() == 0 || VySkillHelper::Instance()->IsDragSkill2008 ||
        VyAutoBattleManager::Instance()->IsAutoBattleState() || (tools && tools->IsJoysticeOnDrag()))
        return;
    const Vector2 finger = (*args)[0].as<Vector3>().xy();
    const GridIndex from = player->mVyPlayerActorGridMoveCtrl->announced();
    const Vector2 way = finger - VyGameMapMgr::Instance()->Grid2Pos(from);
    // The check for zero also guards the division in the next line.
    if (way.length() == 0 || isThere(*player, finger, way)) return;
    // The direction gets the length 1, so that the distance of the finger has no influence and
    // only strength counts. A finger (3, 4) away gives (0.6, 0.8); a pressed event passes on
    // (0.06, 0.08), a deep one (6, 8).
    offset = way * (1 / way.length());
    player->OnMoveUpdate(offset * strength, emMoveType::emMoveDynamic);
}
void VyClickGroundDispatcher::OnPressedEvent(const Args& args) {
    HOT(OnPressedEvent, args);
    steer(args, 0.1f);
}
void VyClickGroundDispatcher::OnPressedDeepEvent(const Args& args) {
    HOT(OnPressedDeepEvent, args);
    steer(args, 10);
}
void VyClickGroundDispatcher::OnPressedDeepDownEvent(const Args& args) {
    HOT(OnPressedDeepDownEvent, args);
    const auto player = VyPlayerActor::Instance();
    if (player && !isForAutoBattle()) player->OnMoveStart();
}
void VyClickGroundDispatcher::OnPressDownDoubleEvent(const Args& args) {
    HOT(OnPressDownDoubleEvent, args);
    const auto player = VyPlayerActor::Instance();
    const auto battle = VyAutoBattleManager::Instance();
    // A hasty second tap while the first one still waits means the same walk, not a stop.
    if (!player || (player->wantsSomething() && !battle->IsAutoBattleState())) return;
    // Fighting, a walk that still waits and the current walk all have to end; any one left over
    // could set the player moving again.
    battle->Clear(false, false);
    player->forgetWish();
    player->stopWalking();
}
void VyClickGroundDispatcher::OnPressUpEvent(const Args& args) {
    HOT(OnPressUpEvent, args);
    if (const auto player = VyPlayerActor::Instance()) player->OnMoveStop();
}

// ---- The mark ----

bool VyClickGroundDispatcher::EnableClickEffectOrNot() const {
    HOT(EnableClickEffectOrNot);
    return clickEffGo && clickEffGo->isActive();
}
void VyClickGroundDispatcher::setEnableClickEffectOrNot(bool isShown) {
    HOT(setEnableClickEffectOrNot, isShown);
    if (!isShown) {
        if (clickEffGo) clickEffGo->setActive(false);
        return;
    }
    // An existing mark is moved and restarted. The first time, the template has to be loaded;
    // presses during that return below, and the callback then shows the mark at the latest place
    // in v.
    if (clickEffGo) return showMark();
    if (isLoadingClickEffect) return;
    isLoadingClickEffect = true;
    ResourceLoader::Get()->LoadResource(
        "resourcesab/templates/scenetemplate/maptemplate/clickeffect.template", "ClickEffect",
        [self = Weak<VyClickGroundDispatcher>(this)](const Ref<LoadedRes>& res, const Value&) {
            const auto tree = res ? res->obj.as<SceneObject>() : nullptr;
            const auto still = self.get();
            if (!tree || !still) return;
            // The copy becomes a sibling of the ground's object, not its child.
            still->clickEffGo = tree->clone(still->object()->parent());
            still->showMark();
        });
}
// Needs clickEffGo; both callers make sure of it.
void VyClickGroundDispatcher::showMark() {
    clickEffGo->setActive(true);
    clickEffGo->transform()->setPosition({v.x, v.y, 0});
    const auto animator = clickEffGo->getInChildren<Animator>(false);
    if (animator.size() == 0) return;
    animator[0]->play(Animator::hash("start"), 0);
    animator[0]->step(0);
}

// ---- Skills aimed at the ground ----

void VyClickGroundDispatcher::lateUpdate() {
    HOT(lateUpdate);
    if (!VySkillHelper::Instance()->IsDragSkill2008) return;
    const auto input = VyInputManager::Instance();
    const auto camera = Camera::main();
    // Takes the first new finger that is neither on a drag area nor on the UI. The return leaves
    // the other fingers out, so one frame gives at most one cast.
    for (const Finger& finger : theInput().fingers()) {
        const Vector3 at(finger.position.x, finger.position.y, 0);
        if (!finger.isNew || !camera || input->IsTouchDragArea(at) || input->IsTouchOnUI(at)) continue;
        return ForceCall2008(VyGameMapMgr::Instance()->Pos2Grid(camera->toWorld(at)), false);
    }
}
// During automatic fighting an unforced call only stores the cell and raises IsNextSkill2008. A
// later forced call without a cell uses the stored one: after a tap on cell (12, 7),
// ForceCall2008({}, true) aims at (12, 7).
void VyClickGroundDispatcher::ForceCall2008(std::optional<GridIndex> grid, bool isForceCall) {
    HOT(ForceCall2008, grid, isForceCall);
    const GridIndex at = grid.value_or(dragSkill2008GridCache);
    if (!isForceCall && VyAutoBattleManager::Instance()->IsAutoBattleState()) {
        dragSkill2008GridCache = at;
        VySkillHelper::Instance()->IsNextSkill2008 = true;
        return;
    }
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    // The cast waits until the player has stopped. The callback holds a strong reference, so this
    // object exists until then.
    player->stopWalking([self = Ref(this), at](bool) { self->ForceCall2007Inner(at); });
}
void VyClickGroundDispatcher::ForceCall2007Inner(GridIndex grid) {
    HOT(ForceCall2007Inner, grid);
    const auto helper = VySkillHelper::Instance();
    const auto player = VyPlayerActor::Instance();
    // The skill is chosen at the time of the cast, with fireWall when the helper names none.
    const u32 id = helper->nextSkill ? helper->nextSkill : SkillId::fireWall;
    const auto skill = SkillDataManager::Instance()->GetSkillBaseData(id);
    // The player is looked up again, since time may have passed while stopping, and the helper can
    // still refuse the skill.
    if (!player || !skill || !helper->Checker(id)) return;

    const auto bind = player->ActorBindData();
    const auto cast = VyEffectCastInfo::GetMe();
    cast->skillID = id;
    cast->nCasterBaseLayer = bind->sortLayerBase;
    // The common attack shows the magic it strikes with, if there is one; other skills show their
    // own effect.
    cast->magicID = id == SkillId::commonAttack && helper->HitMagicId() ? helper->HitMagicId() : skill->nEffectID;
    cast->casterTrm = player->transform();
    cast->nAtkSpeed = player->actorData()->feature ? player->actorData()->feature->nAtkSpeed : 0;
    cast->nActionID = skill->nActionID;
    cast->nSoundID = skill->nSoundID;
    const EFaceDir towards = VyCommonHander::GridBetweenToEFace(grid, bind->grid);
    // A cast at the player's own cell has no direction, so the player keeps facing the same way.
    cast->skillDir = towards == EFaceDir::None ? bind->eFaceDir : towards;
    // The effect is played here without waiting for an answer to the command sent next.
    player->CastSkillEffect(cast);
    ClientQuestCmdGlobal::stCretAttack(id, 0, grid, 0);
    helper->SetSkillTimer(id, 0, skill->nPublicCD == 1 ? 800 : 0);
}
