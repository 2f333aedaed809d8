/*
 * Converts between facings, cell steps and directions, and answers questions of distance, movement
 * and attack timing. It has no state of its own; what depends on the current map or its actors is
 * asked of the managers at each call. Most facing work rests on the clockwise table and on stepOf,
 * which reads a facing as bits. Cell y grows downwards while direction y grows upwards, so the
 * sign flips between the two.
 */
#include "common_hander.hpp"
#include <cmath>
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/saturated.hpp"

namespace {

// The position in this table is the server's number, 0 for Up to 7 for LeftUp, so reordering it
// changes what is sent and understood.
constexpr EFaceDir clockwise[] = {EFaceDir::Up,   EFaceDir::RightUp,  EFaceDir::Right, EFaceDir::RightDown,
                                  EFaceDir::Down, EFaceDir::LeftDown, EFaceDir::Left,  EFaceDir::LeftUp};
bool isFacing(EFaceDir face) { return std::ranges::find(clockwise, face) != std::end(clockwise); }
/// The step to the next cell in this direction; (0, 0) for what is no facing.
GridIndex stepOf(EFaceDir face) {
    if (!isFacing(face)) return {};
    const int bits = static_cast<int>(face);
    // Bit 1 is left, 4 right, 2 up and 8 down: RightUp is 4 | 2 and gives (1, -1).
    return {(bits & 4 ? 1 : 0) - (bits & 1), (bits & 8 ? 1 : 0) - (bits & 2 ? 1 : 0)};
}

}  // namespace

DESCRIBE(VyCommonHander) {
    OVERLOAD(GetNextMoveGrid, GridIndex, EFaceDir, int);
    OVERLOAD(GetNextMoveGrid, Vector3, Vector2);
}

EFaceDir VyCommonHander::FaceServerToLocalDir(u8 data) {
    HOT_STATIC(FaceServerToLocalDir, data);
    // Numbers from 8 up have no entry and become None.
    return data < std::size(clockwise) ? clockwise[data] : EFaceDir::None;
}
u8 VyCommonHander::FaceDirToServer(EFaceDir face) {
    HOT_STATIC(FaceDirToServer, face);
    const auto found = std::ranges::find(clockwise, face);
    // What is no facing is sent as 0, the same number as Up.
    return found == std::end(clockwise) ? u8{0} : static_cast<u8>(found - clockwise);
}
int VyCommonHander::GetIntEFaceDir(EFaceDir face) {
    HOT_STATIC(GetIntEFaceDir, face);
    const auto found = std::ranges::find(clockwise, face);
    // Turns the server's count into one that starts at Left: Left, at 6, becomes 1, Up becomes 3
    // and LeftDown 8. 0 is left for what is no facing.
    return found == std::end(clockwise) ? 0 : static_cast<int>(found - clockwise + 2) % 8 + 1;
}
float VyCommonHander::GetX(EFaceDir face) {
    HOT_STATIC(GetX, face);
    return isFacing(face) ? static_cast<float>(stepOf(face).xIndex) : 1;
}
float VyCommonHander::GetY(EFaceDir face) {
    HOT_STATIC(GetY, face);
    // The sign flips, so Up gives 1. What is no facing gives 1 too, not 0.
    return isFacing(face) ? static_cast<float>(-stepOf(face).yIndex) : 1;
}
Vector3 VyCommonHander::FaceDirToDir(EFaceDir face, bool bFromMapData) {
    HOT_STATIC(FaceDirToDir, face, bFromMapData);
    const GridIndex step = stepOf(face);
    const auto map = bFromMapData ? VyGameMapMgr::Instance()->CurMapData : nullptr;
    // Only diagonals are stretched by the tile size, as a straight step has a single axis and
    // scaling would vanish in the normalising. With tiles of 40 by 30, RightUp is (40, 30), of
    // length 50, and becomes (0.8, 0.6); without map data it stays at 45 degrees.
    const auto x = static_cast<float>(step.xIndex * (map && step.yIndex ? map->tilewidth : 1));
    const auto y = static_cast<float>(-step.yIndex * (map && step.xIndex ? map->tileheight : 1));
    const float length = std::hypot(x, y);
    return length > 0 ? Vector3(x / length, y / length, 0) : Vector3();
}
EFaceDir VyCommonHander::DirToEFace(Vector2 direction) {
    HOT_STATIC(DirToEFace, direction);
    // Needed because atan2(0, 0) gives 0 degrees, which would read as Right.
    if (direction.x == 0 && direction.y == 0) return EFaceDir::None;
    constexpr EFaceDir round[] = {EFaceDir::Right, EFaceDir::RightUp,  EFaceDir::Up,   EFaceDir::LeftUp,
                                  EFaceDir::Left,  EFaceDir::LeftDown, EFaceDir::Down, EFaceDir::RightDown};
    float degrees = std::atan2(direction.y, direction.x) * 57.29578f;
    if (degrees < 0) degrees += 360;
    // Each facing owns 45 degrees centred on itself, hence the added 22.5. 100 degrees gives 122.5
    // / 45, so index 2, Up; 350 gives index 8, which wraps round to 0, Right.
    return round[saturated<std::size_t>((degrees + 22.5f) / 45) % 8];
}
EFaceDir VyCommonHander::GridBetweenToEFace(GridIndex gridA, GridIndex gridB) {
    HOT_STATIC(GridBetweenToEFace, gridA, gridB);
    // Each axis adds one bit or none. For gridA (2, 5) and gridB (4, 3) that is 1 | 8, left and
    // down; the same cell gives 0.
    const int x = gridA.xIndex < gridB.xIndex ? 1 : gridA.xIndex > gridB.xIndex ? 4 : 0;
    const int y = gridA.yIndex < gridB.yIndex ? 2 : gridA.yIndex > gridB.yIndex ? 8 : 0;
    return static_cast<EFaceDir>(x | y);
}
float VyCommonHander::GetAngleGridAB(GridIndex self, GridIndex target, EFaceDir face, bool& orthogonalOrvertical) {
    HOT_STATIC(GetAngleGridAB, self, target, face, orthogonalOrvertical);
    const EFaceDir towards = GridBetweenToEFace(target, self);
    // Set before the early return, so the caller gets it in either case. Only a shared row or
    // column counts, not a diagonal.
    orthogonalOrvertical = self.xIndex == target.xIndex || self.yIndex == target.yIndex;
    if (!isFacing(towards) || !isFacing(face)) return 0;
    // The clockwise turn from face to the target: facing Up (3) with the target to the Right (5)
    // gives 90. Adding 8 keeps the difference from going negative: a target to the Left (1) gives
    // 6 * 45 = 270.
    return static_cast<float>((GetIntEFaceDir(towards) - GetIntEFaceDir(face) + 8) % 8 * 45);
}
GridIndex VyCommonHander::GetNextMoveGrid(GridIndex grid, EFaceDir eFaceDir, int value) {
    HOT_OVERLOAD_STATIC(GetNextMoveGrid, grid, eFaceDir, value);
    // The map's edges aren't checked, so the cell may lie outside. What is no facing returns grid
    // itself.
    return grid + stepOf(eFaceDir) * value;
}
GridIndex VyCommonHander::GetNextMoveGrid(Vector3 position, Vector2 direction) {
    HOT_OVERLOAD_STATIC(GetNextMoveGrid, position, direction);
    return GetNextMoveGrid(VyGameMapMgr::Instance()->Pos2Grid(position), DirToEFace(direction), 1);
}
GridIndex VyCommonHander::GetTargetGrid(GridIndex grid, EFaceDir eFaceDir, int gridNum) {
    HOT_STATIC(GetTargetGrid, grid, eFaceDir, gridNum);
    return GetNextMoveGrid(grid, eFaceDir, gridNum);
}
List<GridIndex> VyCommonHander::GetAllTargetGrid(GridIndex grid, EFaceDir eFaceDir, int gridNum) {
    HOT_STATIC(GetAllTargetGrid, grid, eFaceDir, gridNum);
    List<GridIndex> all;
    // Begins at 1, leaving out the cell itself; a gridNum of 0 gives an empty list.
    for (int i = 1; i <= gridNum; ++i) all.add(GetTargetGrid(grid, eFaceDir, i));
    return all;
}
void VyCommonHander::GetCrcleRangeTargetGrid(const List<GridIndex>& ring, GridIndex grid, EFaceDir eFaceDir,
                                             int range) {
    HOT_STATIC(GetCrcleRangeTargetGrid, ring, grid, eFaceDir, range);
    // An offset from the centre, not a cell. The walk below needs a real facing, so that it starts
    // on the border of the square.
    GridIndex at = GetTargetGrid(grid, eFaceDir, range) - grid;
    ring.add(grid + at);
    const auto map = VyGameMapMgr::Instance()->CurMapData;
    // Without a map both are 0, so the loop below adds nothing.
    const int width = map ? static_cast<int>(map->width) : 0, height = map ? static_cast<int>(map->height) : 0;
    // A border at distance range has 8 * range cells and the first is already in, so range 1 tries
    // 7 more. Range 0 leaves only the centre.
    for (int i = 1; i < 8 * range; ++i) {  // the other cells of the border, counterclockwise
        // The order of the tests steers the walk: up the right side, left along the top, down the
        // left side, then right along the bottom. From (1, 0) at range 1 it visits (1, -1), (0,
        // -1), (-1, -1), (-1, 0), (-1, 1), (0, 1) and (1, 1).
        if (at.xIndex == range && at.yIndex > -range) --at.yIndex;
        else if (at.yIndex == -range && at.xIndex > -range) --at.xIndex;
        else if (at.xIndex == -range && at.yIndex < range) ++at.yIndex;
        else ++at.xIndex;
        const GridIndex cell = grid + at;
        if (cell.xIndex >= 0 && cell.yIndex >= 0 && cell.xIndex < width && cell.yIndex < height) ring.add(cell);
    }
}
List<GridIndex> VyCommonHander::GetAllTargetGridRange(GridIndex grid, EFaceDir eFaceDir, int range, bool includeSelf) {
    HOT_STATIC(GetAllTargetGridRange, grid, eFaceDir, range, includeSelf);
    List<GridIndex> all;
    // Looks no further than the map is large, whatever range the designers' constants ask for.
    const auto map = VyGameMapMgr::Instance()->CurMapData;
    const int most = map ? std::min(range, static_cast<int>(std::max(map->width, map->height))) : range;
    // Goes ring by ring, so nearer cells come first in the list.
    for (int i = includeSelf ? 0 : 1; i <= most; ++i) GetCrcleRangeTargetGrid(all, grid, eFaceDir, i);
    return all;
}
bool VyCommonHander::IsEquals(GridIndex a, GridIndex b) {
    HOT_STATIC(IsEquals, a, b);
    return a == b;
}
int VyCommonHander::CalcGridDistance(GridIndex a, GridIndex b) {
    HOT_STATIC(CalcGridDistance, a, b);
    const int dx = std::abs(a.xIndex - b.xIndex), dy = std::abs(a.yIndex - b.yIndex);
    // A diagonal step counts as one, so (0, 0) and (3, 5) are 5 apart.
    return std::max(dx, dy);
}
int VyCommonHander::CalcDisGridAB(GridIndex a, GridIndex b) {
    HOT_STATIC(CalcDisGridAB, a, b);
    const int dx = std::abs(a.xIndex - b.xIndex), dy = std::abs(a.yIndex - b.yIndex);
    // (0, 0) to (3, 3) is 3 and to (0, 4) is 4, but (1, 2) lies on no straight line and gives -1.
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
    // True for the eight neighbours, false for the cell itself.
    return CalcGridDistance(a, b) == 1;
}
float VyCommonHander::CalcDisIgnoreZ(Vector3 a, Vector3 b) {
    HOT_STATIC(CalcDisIgnoreZ, a, b);
    return (a.xy() - b.xy()).length();
}
bool VyCommonHander::GridMoveChecker(GridIndex grid) {
    HOT_STATIC(GridMoveChecker, grid);
    using Flag = VyMapData::emMapGridType;
    const auto map = VyGameMapMgr::Instance();
    if (!map->Check(grid, Flag::_CanWalk_)) return false;
    const bool isStall = map->Check(grid, Flag::_BaiTanZone_);
    // Decided before actors are looked at, so in a safe zone without stalls nobody blocks the way.
    if (map->Check(grid, Flag::_SafeZone_) && !isStall) return true;
    const auto row = VySceneManager::Instance()->CurMap();
    if (!row) return true;
    // Walks a copy, so changes to the cell's own list don't disturb the loop.
    for (const Ref<VyActorBase>& actor : VyActorCreaterManager::Instance()->GetGridAllActor(grid).copy()) {
        switch (actor->actorType()) {
            case emMapObjType::CRET_NETWORKPLAYER:
                // A living player blocks a stall cell whatever the map's row says, and other cells
                // only where the row forbids passing through.
                if (!actor->IsDie() && (isStall || !row->bPenetrate())) return false;
                break;
            case emMapObjType::CRET_MONSTER:
                if (!row->bPenetrateMon()) return actor->IsDie();
                break;
            case emMapObjType::CRET_NPC: {
                const auto npc = GameDBConfig::Instance()->GetNpcInfo(actor->actorData()->baseID);
                // A boThrough of 1 blocks the cell; an NPC without a config row doesn't.
                if (npc && npc->boThrough == 1) return false;
                break;
            }
            default: break;
        }
    }
    return true;
}
float VyCommonHander::CalcMoveSpeedByDir(EFaceDir dir, float moveTime) {
    HOT_STATIC(CalcMoveSpeedByDir, dir, moveTime);
    const auto map = VyGameMapMgr::Instance();
    // Measures one step in world units from a sample cell, so the speed follows the distance that
    // the facing covers in moveTime.
    const Vector2 from = map->Grid2Pos(GridIndex(3, 3)), to = map->Grid2Pos(GetNextMoveGrid({3, 3}, dir, 1));
    return moveTime > 0 ? std::hypot(to.x - from.x, to.y - from.y) / moveTime : 0;
}
int VyCommonHander::GetAttackSpeed(int nAtkSpeed, bool bCalcAddPreCheckValue) {
    HOT_STATIC(GetAttackSpeed, nAtkSpeed, bCalcAddPreCheckValue);
    const auto constants = GameConst::_Instance();
    // Attack speed shortens the interval down to a floor: with a start of 1000, a delta of 50 and
    // a minimum of 400, speed 4 gives 800 and speed 20 gives 400.
    const int interval = std::max(constants->m_AttackSpeedMin,
                                  constants->m_InitialAttackSpeed - nAtkSpeed * constants->m_AttackSpeedDelta);
    if (!bCalcAddPreCheckValue) return interval;
    // m_AttackPreCheck is a percentage to divide by: 800 at 80 percent becomes 1000.
    return saturated<int>(static_cast<float>(interval) / (static_cast<float>(constants->m_AttackPreCheck) * 0.01f));
}
EmMapLoadObjType VyCommonHander::GetEmMapLoadObjTypeByActorType(emMapObjType objType) {
    HOT_STATIC(GetEmMapLoadObjTypeByActorType, objType);
    // The player and other players share one kind; any other type, NPCs included, counts as
    // NormalMonster.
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
