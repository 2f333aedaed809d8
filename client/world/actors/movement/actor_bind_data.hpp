// Where an actor stands and where it is going.
#pragma once
#include "client/world/map/face_dir.hpp"
#include "client/world/map/grid_index.hpp"
#include "engine/scene/component.hpp"
#include "engine/scene/vector.hpp"

class VyActorBindData : public Component {
    CLASS(VyActorBindData, Component);

public:
    void ReSet();

    FIELD(Vector3, curMoveDir);
    FIELD(EFaceDir, eFaceDir);
    FIELD(EFaceDir, eFaceDirCache);
    FIELD(float, mMoveSpeed);
    FIELD(std::optional<Vector3>, nextTargetPos);  // of the step under way
    FIELD(Vector3, deltaTargetPos);
    FIELD(GridIndex, grid) = {-1, -1};        // where the actor is
    FIELD(GridIndex, gridServer) = {-1, -1};  // where the server has it
    FIELD(bool, bETCJoyStickDisFlag);
    FIELD(int, sortLayerBase);
    FIELD(std::optional<GridIndex>, mTheLastGrid);  // the last cell that the server was told
    FIELD(std::optional<bool>, bTrans);
    FIELD(bool, boPosionState);
    FIELD(float, f_AttackKeepTimer);
    FIELD(bool, isOnReliveCD);
    FIELD(bool, bAttackKeep);
};
