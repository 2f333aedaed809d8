#include "client/classes.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/actors/actor_bind_data.hpp"
#include "client/world/actors/actor_creater_manager.hpp"
#include "client/world/actors/actor_data.hpp"
#include "client/world/actors/actor_loader.hpp"
#include "client/world/actors/anim_frame_info.hpp"
#include "client/world/actors/camera_ctrl.hpp"
#include "client/world/actors/custom_joy_stick_ctrl.hpp"
#include "client/world/actors/input_manager.hpp"
#include "client/world/actors/player_actor.hpp"
#include "engine/core/names.hpp"

void addActorClasses() {
    Names::add<MoveFailType, emBehavior, emStateType, VyActorBase, VyVisualBaseCom, Vy3DModelLayerMgr, VyActorBindData,
               VyActorCreaterBase, VyActorCreaterManager, VyActorDataBase, VyActorLoader, VyAnimFrameInfo, VyCameraCtrl,
               VyCustomJoyStickCtrl, VyInputManager, VyMonsterData, VyNetWorkActorCreater, VyNPCActorCreater, VyNPCData,
               VyPlayerActor, VyPlayerActorData>();
}
