#include "client/classes.hpp"
#include "client/world/actors/action_hash_code.hpp"
#include "client/world/actors/actor_animation_atlas.hpp"
#include "client/world/actors/actor_animation_curve_com.hpp"
#include "client/world/actors/actor_avatar_part.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/actor_behavior_ctrl.hpp"
#include "client/world/actors/actor_bind_data.hpp"
#include "client/world/actors/actor_creater_base.hpp"
#include "client/world/actors/actor_creater_manager.hpp"
#include "client/world/actors/actor_data.hpp"
#include "client/world/actors/actor_enums.hpp"
#include "client/world/actors/actor_grid_move_ctrl.hpp"
#include "client/world/actors/actor_layer_subscribe.hpp"
#include "client/world/actors/actor_loader.hpp"
#include "client/world/actors/actor_state_manager.hpp"
#include "client/world/actors/actor_states.hpp"
#include "client/world/actors/actor_template_data.hpp"
#include "client/world/actors/actor_trm_bind_data.hpp"
#include "client/world/actors/anim_frame_info.hpp"
#include "client/world/actors/animator_effect.hpp"
#include "client/world/actors/animator_state.hpp"
#include "client/world/actors/behavior_kinds.hpp"
#include "client/world/actors/behavior_params.hpp"
#include "client/world/actors/behavior_parts.hpp"
#include "client/world/actors/camera_ctrl.hpp"
#include "client/world/actors/camera_follow.hpp"
#include "client/world/actors/camera_set_ups.hpp"
#include "client/world/actors/capture_screen_shoter.hpp"
#include "client/world/actors/click_actor_dispatcher.hpp"
#include "client/world/actors/click_dispatcher_base.hpp"
#include "client/world/actors/click_drop_item_dispatcher.hpp"
#include "client/world/actors/click_ground_dispatcher.hpp"
#include "client/world/actors/custom_joy_stick_ctrl.hpp"
#include "client/world/actors/dbqb_manager.hpp"
#include "client/world/actors/feature_res_manager.hpp"
#include "client/world/actors/grid_actor_store.hpp"
#include "client/world/actors/input_manager.hpp"
#include "client/world/actors/joy_stick_drag_event.hpp"
#include "client/world/actors/keyboard_event_moudle.hpp"
#include "client/world/actors/layer_data.hpp"
#include "client/world/actors/model_layer_mgr.hpp"
#include "client/world/actors/monster_actor_creater.hpp"
#include "client/world/actors/network_actor_creater.hpp"
#include "client/world/actors/network_player_actor.hpp"
#include "client/world/actors/normal_monster_actor.hpp"
#include "client/world/actors/npc_actor_creater.hpp"
#include "client/world/actors/npc_base_actor.hpp"
#include "client/world/actors/pet_actor.hpp"
#include "client/world/actors/pet_actor_creater.hpp"
#include "client/world/actors/player_actor.hpp"
#include "client/world/actors/player_actor_creater.hpp"
#include "client/world/actors/player_actor_grid_move_ctrl.hpp"
#include "client/world/actors/player_control_setting.hpp"
#include "client/world/actors/spirit_states.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

// One list for each concern.
void addActorClasses() {
    Names::add<emBehavior, emMinMapType, emStateType, PlayMode>();
    Names::add<VyActorBase, VyActorBindData, VyActorDataBase, VyActorDataCreaterManager, VyActorTemplateData,
               VyActorTrmBindData, VyMonsterData, VyNetWorkActorData, VyNPCData, VyPetData, VyPlayerActorData,
               VyVisualBaseCom>();
    Names::add<ActionHashCode, AnimatorEffect, VyActorAnimationAtlas>();
    Names::add<Vy3DModelLayerMgr, VyActorLayerSubscribe>();
    Names::add<VyActorCreaterBase, VyActorCreaterManager, VyGridActorStore, VyMonsterActorCreater,
               VyNetWorkActorCreater, VyNPCActorCreater, VyPetActorCreater, VyPlayerActorCreater>();
    Names::add<AnimationCurveColl, VyActorAnimationCurveCom, VyActorAvatarPart, VyActorLoader, VyActorStateManager,
               VyAnimFrameInfo>();
    Names::add<ActorFeatureResCollect, AnimatorState, BindData, LayerData, VyActorFeatureResManager, VyActorStateBase,
               VyActorIdleState, VyActorMoveState, VyActorAttackState, VyActorBeatenState, VyActorDeadthState,
               VyActorDashState, VyActorDashKeepState, VyActorAttackKeepState>();
    Names::add<BehaviorParams, VyActorBaseTemplate, VyActorBehaviorBase, VyActorBehaviorCtrl, VyActorDoBase,
               VyBehaviorCheckerBase>();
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
    Names::add<VyActorGridMoveCtrl>();
    Names::add<emMonsterType, ServerMovedActor, VyNormalMonsterActor>();
    Names::add<VyNPCBaseActor>();
    Names::add<VyPetActor>();
    Names::add<VyNetworkPlayerActor>();
    Names::add<CameraFollow, CaptureScreenShoter, PixelPerfectCameraMath, VyCameraCtrl, WDCameraFollow,
               WinPlatformCameraSetting>();
    Names::add<MoveData, MoveFailType, OperateMode, VyPlayerActor, VyPlayerActorGridMoveCtrl>();
    Names::add<TouchState, InputInfo, VyInputManager, emClickMoveMode, VyPlayerControlSetting>();
    Names::add<VyClickDispatcherBase, VyClickMapTransDispatcher, VyClickActorDispatcher, VyClickGroundDispatcher,
               VyClickDropItemDispatcher>();
    Names::add<ETCJoystick, VyJoystickStateCtrl, VyCustomJoyStickCtrl, JoyStickDragEvent, KeyboardEventMoudle>();
    Names::add<PlayerSpirit, SpiritState, Spirit_State_Idle, Spirit_State_Move, Spirit_State_PickUp,
               Spirit_State_Attack, PlayerSpirit_IdleToMove, PlayerSpirit_MoveToIdle, PlayerSpirit_AttackToIdle>();
    Names::add<VydbqbManager, VyMsgEventProcessor>();

    Content::allow<AnimationCurveColl, BindData, KeyboardEventMoudle, LayerData, PlayerSpirit, VyActorAnimationCurveCom,
                   VyActorLayerSubscribe, VyActorStateManager, VyActorTrmBindData, VyClickActorDispatcher,
                   VyClickDropItemDispatcher, VyClickMapTransDispatcher, VyCustomJoyStickCtrl, VyJoystickStateCtrl,
                   WDCameraFollow>();
}
