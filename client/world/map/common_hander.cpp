#include "common_hander.hpp"
#include "client/data/config/game_const.hpp"

namespace {

constexpr EFaceDir clockwise[] = {EFaceDir::Up,   EFaceDir::RightUp,  EFaceDir::Right, EFaceDir::RightDown,
                                  EFaceDir::Down, EFaceDir::LeftDown, EFaceDir::Left,  EFaceDir::LeftUp};
bool isFacing(EFaceDir face) { return std::ranges::find(clockwise, face) != std::end(clockwise); }
/// To the next cell; none for what is no facing.
GridIndex stepOf(EFaceDir face) {
    if (!isFacing(face)) return {};
    const int bits = static_cast<int>(face);
    return {(bits & 4 ? 1 : 0) - (bits & 1), (bits & 8 ? 1 : 0) - (bits & 2 ? 1 : 0)};
}

}  // namespace

DESCRIBE(VyCommonHander) {
    METHODS(FaceServerToLocalDir, FaceDirToServer, GetIntEFaceDir, GetX, GetY, FaceDirToDir, DirToEFace,
            GridBetweenToEFace, GetAngleGridAB, GetTargetGrid, GetAllTargetGrid, GetCrcleRangeTargetGrid,
            GetAllTargetGridRange, IsEquals, CalcGridDistance, CalcDisGridAB, IsForceAngle, IsInRange, IsAdjacentMatch,
            CalcDisIgnoreZ, GridMoveChecker, CalcMoveSpeedByDir, GetAttackSpeed, GetEmMapLoadObjTypeByActorType,
            GetPosIgnorZOrNot, GetPosForceZ);
    OVERLOAD(GetNextMoveGrid, GridIndex, EFaceDir, int);
    OVERLOAD(GetNextMoveGrid, Vector3, Vector2);
}

EFaceDir VyCommonHander::FaceServerToLocalDir(u8 data) {
    HOT_STATIC(FaceServerToLocalDir, data);
    return data < std::size(clockwise) ? clockwise[data] : EFaceDir::None;
}
u8 VyCommonHander::FaceDirToServer(EFaceDir face) {
    HOT_STATIC(FaceDirToServer, face);
    const auto found = std::ranges::find(clockwise, face);
    return found == std::end(clockwise) ? u8{0} : static_cast<u8>(found - clockwise);
}
int VyCommonHander::GetIntEFaceDir(EFaceDir face) {
    HOT_STATIC(GetIntEFaceDir, face);
    const auto found = std::ranges::find(clockwise, face);
    return found == std::end(clockwise) ? 0 : static_cast<int>(found - clockwise + 2) % 8 + 1;
}
float VyCommonHander::GetX(EFaceDir face) {
    HOT_STATIC(GetX, face);
    return isFacing(face) ? static_cast<float>(stepOf(face).xIndex) : 1;
}
float VyCommonHander::GetY(EFaceDir face) {
    HOT_STATIC(GetY, face);
    return isFacing(face) ? static_cast<float>(-stepOf(face).yIndex) : 1;
}
Vector3 VyCommonHander::FaceDirToDir(EFaceDir face, bool bFromMapData) {
    HOT_STATIC(FaceDirToDir, face, bFromMapData);
    logOnce("VyCommonHander::FaceDirToDir isn't built yet");
    return {};
}
EFaceDir VyCommonHander::DirToEFace(Vector2 direction) {
    HOT_STATIC(DirToEFace, direction);
    logOnce("VyCommonHander::DirToEFace isn't built yet");
    return {};
}
EFaceDir VyCommonHander::GridBetweenToEFace(GridIndex gridA, GridIndex gridB) {
    HOT_STATIC(GridBetweenToEFace, gridA, gridB);
    const int x = gridA.xIndex < gridB.xIndex ? 1 : gridA.xIndex > gridB.xIndex ? 4 : 0;
    const int y = gridA.yIndex < gridB.yIndex ? 2 : gridA.yIndex > gridB.yIndex ? 8 : 0;
    return static_cast<EFaceDir>(x | y);
}
float VyCommonHander::GetAngleGridAB(GridIndex self, GridIndex target, EFaceDir face, bool& orthogonalOrvertical) {
    HOT_STATIC(GetAngleGridAB, self, target, face, orthogonalOrvertical);
    logOnce("VyCommonHander::GetAngleGridAB isn't built yet");
    return {};
}
GridIndex VyCommonHander::GetNextMoveGrid(GridIndex grid, EFaceDir eFaceDir, int value) {
    HOT_OVERLOAD_STATIC(GetNextMoveGrid, grid, eFaceDir, value);
    return grid + stepOf(eFaceDir) * value;
}
GridIndex VyCommonHander::GetNextMoveGrid(Vector3 position, Vector2 direction) {
    HOT_OVERLOAD_STATIC(GetNextMoveGrid, position, direction);
    logOnce("VyCommonHander::GetNextMoveGrid isn't built yet");
    return {};
}
GridIndex VyCommonHander::GetTargetGrid(GridIndex grid, EFaceDir eFaceDir, int gridNum) {
    HOT_STATIC(GetTargetGrid, grid, eFaceDir, gridNum);
    return GetNextMoveGrid(grid, eFaceDir, gridNum);
}
List<GridIndex> VyCommonHander::GetAllTargetGrid(GridIndex grid, EFaceDir eFaceDir, int gridNum) {
    HOT_STATIC(GetAllTargetGrid, grid, eFaceDir, gridNum);
    List<GridIndex> all;
    for (int i = 1; i <= gridNum; ++i) all.add(GetTargetGrid(grid, eFaceDir, i));
    return all;
}
void VyCommonHander::GetCrcleRangeTargetGrid(const List<GridIndex>& ring, GridIndex grid, EFaceDir eFaceDir,
                                             int range) {
    HOT_STATIC(GetCrcleRangeTargetGrid, ring, grid, eFaceDir, range);
    logOnce("VyCommonHander::GetCrcleRangeTargetGrid isn't built yet");
}
List<GridIndex> VyCommonHander::GetAllTargetGridRange(GridIndex grid, EFaceDir eFaceDir, int range, bool includeSelf) {
    HOT_STATIC(GetAllTargetGridRange, grid, eFaceDir, range, includeSelf);
    logOnce("VyCommonHander::GetAllTargetGridRange isn't built yet");
    return {};
}
bool VyCommonHander::IsEquals(GridIndex a, GridIndex b) {
    HOT_STATIC(IsEquals, a, b);
    return a == b;
}
int VyCommonHander::CalcGridDistance(GridIndex a, GridIndex b) {
    HOT_STATIC(CalcGridDistance, a, b);
    const int dx = std::abs(a.xIndex - b.xIndex), dy = std::abs(a.yIndex - b.yIndex);
    return std::max(dx, dy);
}
int VyCommonHander::CalcDisGridAB(GridIndex a, GridIndex b) {
    HOT_STATIC(CalcDisGridAB, a, b);
    const int dx = std::abs(a.xIndex - b.xIndex), dy = std::abs(a.yIndex - b.yIndex);
    return dx == dy ? dx : dx == 0 || dy == 0 ? dx + dy : -1;
}
bool VyCommonHander::IsForceAngle(GridIndex a, GridIndex b) {
    HOT_STATIC(IsForceAngle, a, b);
    const int dx = std::abs(a.xIndex - b.xIndex), dy = std::abs(a.yIndex - b.yIndex);
    return dx == dy || dx == 0 || dy == 0;
}
bool VyCommonHander::IsInRange(GridIndex a, GridIndex b, int range, bool bForceAngle) {
    HOT_STATIC(IsInRange, a, b, range, bForceAngle);
    return (!bForceAngle || IsForceAngle(a, b)) && CalcGridDistance(a, b) <= range;
}
bool VyCommonHander::IsAdjacentMatch(GridIndex a, GridIndex b) {
    HOT_STATIC(IsAdjacentMatch, a, b);
    return CalcGridDistance(a, b) == 1;
}
float VyCommonHander::CalcDisIgnoreZ(Vector3 a, Vector3 b) {
    HOT_STATIC(CalcDisIgnoreZ, a, b);
    return (a.xy() - b.xy()).length();
}
bool VyCommonHander::GridMoveChecker(GridIndex grid) {
    HOT_STATIC(GridMoveChecker, grid);
    logOnce("VyCommonHander::GridMoveChecker isn't built yet");
    return {};
}
float VyCommonHander::CalcMoveSpeedByDir(EFaceDir dir, float moveTime) {
    HOT_STATIC(CalcMoveSpeedByDir, dir, moveTime);
    logOnce("VyCommonHander::CalcMoveSpeedByDir isn't built yet");
    return {};
}
int VyCommonHander::GetAttackSpeed(int nAtkSpeed, bool bCalcAddPreCheckValue) {
    HOT_STATIC(GetAttackSpeed, nAtkSpeed, bCalcAddPreCheckValue);
    const auto constants = GameConst::_Instance();
    const int interval = std::max(constants->m_AttackSpeedMin,
                                  constants->m_InitialAttackSpeed - nAtkSpeed * constants->m_AttackSpeedDelta);
    if (!bCalcAddPreCheckValue) return interval;
    return static_cast<int>(static_cast<float>(interval) / (static_cast<float>(constants->m_AttackPreCheck) * 0.01f));
}
EmMapLoadObjType VyCommonHander::GetEmMapLoadObjTypeByActorType(emMapObjType objType) {
    HOT_STATIC(GetEmMapLoadObjTypeByActorType, objType);
    return objType == emMapObjType::CRET_NETWORKPLAYER || objType == emMapObjType::CRET_PLAYER
               ? EmMapLoadObjType::NetWorkPlayerBase
               : EmMapLoadObjType::NormalMonster;
}
Vector3 VyCommonHander::GetPosIgnorZOrNot(const Ref<Transform>& transform, bool needIgnorZ) {
    HOT_STATIC(GetPosIgnorZOrNot, transform, needIgnorZ);
    return needIgnorZ ? GetPosForceZ(transform, 0) : transform->position();
}
Vector3 VyCommonHander::GetPosForceZ(const Ref<Transform>& transform, float zValue) {
    HOT_STATIC(GetPosForceZ, transform, zValue);
    const Vector3 position = transform->position();
    return {position.x, position.y, zValue};
}
