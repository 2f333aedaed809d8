/*
 * Clears an actor's directions, targets, flags, speed and timer, so that they don't carry over;
 * gridServer keeps its value.
 */
#include "actor_bind_data.hpp"

DESCRIBE(VyActorBindData) {}

void VyActorBindData::ReSet() {
    HOT(ReSet);
    curMoveDir = deltaTargetPos = {};
    eFaceDir = eFaceDirCache = EFaceDir::None;
    nextTargetPos.reset();
    bTrans.reset();
    mTheLastGrid.reset();
    grid.Clear();
    bETCJoyStickDisFlag = boPosionState = isOnReliveCD = bAttackKeep = false;
    mMoveSpeed = f_AttackKeepTimer = 0;
    sortLayerBase = 0;
}
