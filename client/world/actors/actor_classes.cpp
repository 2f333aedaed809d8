/*
 * Registers the actor, camera and input types of the client's world through one function,
 * addActorClasses. It hands them to Names::add in groups, with enums and classes mixed, and then
 * passes a smaller set of the same types to Content::allow. The types are template arguments, so
 * each has to be declared by an included header, and renaming one breaks the build until its lists
 * here are changed too.
 */
#include "client/classes.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/actor_data.hpp"
#include "client/world/actors/actor_enums.hpp"
#include "client/world/actors/actor_template_data.hpp"
#include "client/world/actors/animation/action_hash_code.hpp"
#include "client/world/actors/animation/actor_animation_atlas.hpp"
#include "client/world/actors/animation/actor_animation_curve_com.hpp"
#include "client/world/actors/animation/actor_avatar_part.hpp"
#include "client/world/actors/animation/actor_layer_subscribe.hpp"
#include "client/world/actors/animation/actor_loader.hpp"
#include "client/world/actors/animation/actor_state_manager.hpp"
#include "client/world/actors/animation/actor_states.hpp"
#include "client/world/actors/animation/anim_frame_info.hpp"
#include "client/world/actors/animation/animator_effect.hpp"
#include "client/world/actors/animation/animator_state.hpp"
#include "client/world/actors/animation/feature_res_manager.hpp"
#include "client/world/actors/animation/layer_data.hpp"
#include "client/world/actors/animation/model_layer_mgr.hpp"
#include "client/world/actors/behaviors/actor_behavior_ctrl.hpp"
#include "client/world/actors/behaviors/behavior_kinds.hpp"
#include "client/world/actors/behaviors/behavior_params.hpp"
#include "client/world/actors/behaviors/behavior_parts.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/npc_base_actor.hpp"
#include "client/world/actors/kinds/pet_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/kinds/spirit_states.hpp"
#include "client/world/actors/movement/actor_bind_data.hpp"
#include "client/world/actors/movement/actor_grid_move_ctrl.hpp"
#include "client/world/actors/movement/actor_trm_bind_data.hpp"
#include "client/world/actors/movement/player_actor_grid_move_ctrl.hpp"
#include "client/world/actors/registry/actor_creater_base.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/dbqb_manager.hpp"
#include "client/world/actors/registry/grid_actor_store.hpp"
#include "client/world/actors/registry/monster_actor_creater.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "client/world/actors/registry/pet_actor_creater.hpp"
#include "client/world/actors/registry/player_actor_creater.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/camera/camera_follow.hpp"
#include "client/world/camera/camera_set_ups.hpp"
#include "client/world/camera/capture_screen_shoter.hpp"
#include "client/world/input/click_actor_dispatcher.hpp"
#include "client/world/input/click_dispatcher_base.hpp"
#include "client/world/input/click_drop_item_dispatcher.hpp"
#include "client/world/input/click_ground_dispatcher.hpp"
#include "client/world/input/custom_joy_stick_ctrl.hpp"
#include "client/world/input/input_manager.hpp"
#include "client/world/input/joy_stick_drag_event.hpp"
#include "client/world/input/keyboard_event_moudle.hpp"
#include "client/world/input/player_control_setting.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

// One list for each concern.
void addActorClasses() {
    // Enums go through the same call as classes. emBehavior is the one that DoBehavior and
    // GetBehaviorChecker take to tell which behaviour is meant.
    Names::add<emBehavior, emMinMapType, emStateType, PlayMode>();
    // The data classes for all five kinds that ActorDataCreater can make are in this group, beside
    // their base and the manager. A further kind would need its own case in dataFor as well as an
    // entry here.
    Names::add<VyActorBase, VyActorBindData, VyActorDataBase, VyActorDataCreaterManager, VyActorTemplateData,
               VyActorTrmBindData, VyMonsterData, VyNetWorkActorData, VyNPCData, VyPetData, VyPlayerActorData,
               VyVisualBaseCom>();
    Names::add<ActionHashCode, AnimatorEffect, VyActorAnimationAtlas>();
    // Of these two, VyActorLayerSubscribe is also passed to Content::allow below, while
    // Vy3DModelLayerMgr is not.
    Names::add<Vy3DModelLayerMgr, VyActorLayerSubscribe>();
    // The base is listed along with its kinds, although it has pure virtual methods and can't be
    // made by itself.
    Names::add<VyActorCreaterBase, VyActorCreaterManager, VyGridActorStore, VyMonsterActorCreater,
               VyNetWorkActorCreater, VyNPCActorCreater, VyPetActorCreater, VyPlayerActorCreater>();
    Names::add<AnimationCurveColl, VyActorAnimationCurveCom, VyActorAvatarPart, VyActorLoader, VyActorStateManager,
               VyAnimFrameInfo>();
    // The state base comes with its eight states. The spelling Deadth has to stay as it is,
    // because it must match the declared type; the behaviour classes below use it too.
    Names::add<ActorFeatureResCollect, AnimatorState, BindData, LayerData, VyActorFeatureResManager, VyActorStateBase,
               VyActorIdleState, VyActorMoveState, VyActorAttackState, VyActorBeatenState, VyActorDeadthState,
               VyActorDashState, VyActorDashKeepState, VyActorAttackKeepState>();
    // These are the shared bases and the control; the classes for single kinds of actors follow in
    // the next list.
    Names::add<BehaviorParams, VyActorBaseTemplate, VyActorBehaviorBase, VyActorBehaviorCtrl, VyActorDoBase,
               VyBehaviorCheckerBase>();
    // A behaviour comes as a Behavior and a Do class, and some have a Checker too, so don't derive
    // a Checker's name from a Behavior's. The player has none for Deadth and Dash, the network
    // player none for Attack, Deadth and Dash, monsters have one for Beaten alone, and pets and
    // NPCs have none. NPCs have just Idle and Move, and Dash exists for the two kinds of players
    // alone.
    Names::add<FreeChecker, StepBehavior, PlayerIdleBehavior, PlayerIdleChecker, PlayerIdleDo, PlayerMoveBehavior,
               PlayerMoveChecker, PlayerMoveDo, PlayerAttackBehavior, PlayerAttackChecker, PlayerAttackDo,
               PlayerDeadthBehavior, PlayerDeadthDo, PlayerBeatenBehavior, PlayerBeatenChecker, PlayerBeatenDo,
               PlayerDashBehavior, PlayerDashDo, NetWorkIdleBehavior, NetWorkIdleChecker, NetWorkIdleDo,
               NetWorkMoveBehavior, NetWorkMoveChecker, NetWorkMoveDo, NetWorkAttackBehavior, NetWorkAttackDo,
               NetWorkDeadthBehavior, NetWorkDeadthDo, NetWorkBeatenBehavior, NetWorkBeatenChecker, NetWorkBeatenDo,
               NetWorkDashBehavior, NetWorkDashDo, MonsterIdleBehavior, MonsterIdleDo, MonsterMoveBehavior,
               MonsterMoveDo, MonsterAttackBehavior, MonsterAttackDo, MonsterDeadthBehavior, MonsterDeadthDo,
               MonsterBeatenBehavior, MonsterBeatenChecker, MonsterBeatenDo, PetIdleBehavior, PetIdleDo,
               PetMoveBehavior, PetMoveDo, PetAttackBehavior, PetAttackDo, PetDeadthBehavior, PetDeadthDo,
               PetBeatenBehavior, PetBeatenDo, NPCIdleBehavior, NPCIdleDo, NPCMoveBehavior, NPCMoveDo>();
    // This is the general grid movement; the player's own variant is registered further down, with
    // VyPlayerActor.
    Names::add<VyActorGridMoveCtrl>();
    Names::add<emMonsterType, ServerMovedActor, VyNormalMonsterActor>();
    Names::add<VyNPCBaseActor>();
    Names::add<VyPetActor>();
    Names::add<VyNetworkPlayerActor>();
    // Two classes here have CameraFollow in their names, and WDCameraFollow is the one that
    // Content::allow gets as well. Take care not to swap them.
    Names::add<CameraFollow, CaptureScreenShoter, PixelPerfectCameraMath, VyCameraCtrl, WDCameraFollow,
               WinPlatformCameraSetting>();
    Names::add<MoveData, MoveFailType, OperateMode, VyPlayerActor, VyPlayerActorGridMoveCtrl>();
    Names::add<TouchState, InputInfo, VyInputManager, emClickMoveMode, VyPlayerControlSetting>();
    // Of the four dispatchers beside the base, the ones for map transfer, actors and dropped items
    // are repeated in Content::allow; the ground one and the base are not.
    Names::add<VyClickDispatcherBase, VyClickMapTransDispatcher, VyClickActorDispatcher, VyClickGroundDispatcher,
               VyClickDropItemDispatcher>();
    Names::add<ETCJoystick, VyJoystickStateCtrl, VyCustomJoyStickCtrl, JoyStickDragEvent, KeyboardEventMoudle>();
    // The four spirit states are followed by three changes between them: idle to move, move to
    // idle and attack to idle. Spirit_State_PickUp has no change class of its own in this list.
    Names::add<PlayerSpirit, SpiritState, Spirit_State_Idle, Spirit_State_Move, Spirit_State_PickUp,
               Spirit_State_Attack, PlayerSpirit_IdleToMove, PlayerSpirit_MoveToIdle, PlayerSpirit_AttackToIdle>();
    Names::add<VydbqbManager, VyMsgEventProcessor>();

    // All sixteen types here are also in one of the Names::add lists above, so removing or
    // renaming one means editing both places. The list is in alphabetical order, unlike the groups
    // above, which makes a duplicate easy to spot.
    Content::allow<AnimationCurveColl, BindData, KeyboardEventMoudle, LayerData, PlayerSpirit, VyActorAnimationCurveCom,
                   VyActorLayerSubscribe, VyActorStateManager, VyActorTemplateData, VyActorTrmBindData,
                   VyClickActorDispatcher, VyClickDropItemDispatcher, VyClickMapTransDispatcher, VyCustomJoyStickCtrl,
                   VyJoystickStateCtrl, WDCameraFollow>();
}
