// Cells, facings and distances: what everybody asks who deals with them.
#pragma once
#include "client/content/pools/pool_template_register.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/world/map/face_dir.hpp"
#include "client/world/map/grid_index.hpp"
#include "engine/scene/transform.hpp"

class VyCommonHander : public Object {
    CLASS(VyCommonHander, Object);

public:
    // ---- Facings. The server counts them clockwise from 0, up; animations from 1, left ----
    static EFaceDir FaceServerToLocalDir(u8 data);
    static u8 FaceDirToServer(EFaceDir face);
    static int GetIntEFaceDir(EFaceDir face);
    static float GetX(EFaceDir face);
    static float GetY(EFaceDir face);
    static Vector3 FaceDirToDir(EFaceDir face, bool bFromMapData);
    static EFaceDir DirToEFace(Vector2 direction);
    /// Where gridA lies, seen from gridB.
    static EFaceDir GridBetweenToEFace(GridIndex gridA, GridIndex gridB);
    static float GetAngleGridAB(GridIndex self, GridIndex target, EFaceDir face, bool& orthogonalOrvertical);

    // ---- Steps and rings ----
    static GridIndex GetNextMoveGrid(GridIndex grid, EFaceDir eFaceDir, int value);
    static GridIndex GetNextMoveGrid(Vector3 position, Vector2 direction);
    static GridIndex GetTargetGrid(GridIndex grid, EFaceDir eFaceDir, int gridNum);
    static List<GridIndex> GetAllTargetGrid(GridIndex grid, EFaceDir eFaceDir, int gridNum);
    static void GetCrcleRangeTargetGrid(const List<GridIndex>& ring, GridIndex grid, EFaceDir eFaceDir, int range);
    static List<GridIndex> GetAllTargetGridRange(GridIndex grid, EFaceDir eFaceDir, int range, bool includeSelf);

    // ---- Distances ----
    static bool IsEquals(GridIndex a, GridIndex b);
    static int CalcGridDistance(GridIndex a, GridIndex b);
    static int CalcDisGridAB(GridIndex a, GridIndex b);  // along a row, a column or a diagonal; else -1
    static bool IsForceAngle(GridIndex a, GridIndex b);  // whether they are on one
    static bool IsInRange(GridIndex a, GridIndex b, int range, bool bForceAngle);
    static bool IsAdjacentMatch(GridIndex a, GridIndex b);
    static float CalcDisIgnoreZ(Vector3 a, Vector3 b);

    /// Whether an actor may step there now.
    static bool GridMoveChecker(GridIndex grid);
    static float CalcMoveSpeedByDir(EFaceDir dir, float moveTime);
    static EmMapLoadObjType GetEmMapLoadObjTypeByActorType(emMapObjType objType);
    static Vector3 GetPosIgnorZOrNot(const Ref<Transform>& transform, bool needIgnorZ);
    static Vector3 GetPosForceZ(const Ref<Transform>& transform, float zValue);
    static int GetAttackSpeed(int nAtkSpeed, bool bCalcAddPreCheckValue);  // milliseconds between attacks
};
