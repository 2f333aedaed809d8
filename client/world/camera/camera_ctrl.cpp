/*
 * Keeps the camera on its target without showing what lies beyond the map. InitBounds works out
 * how far the centre may go, aim holds the wished position within that, and WarpPos or lateUpdate
 * then moves the camera there. A lock stops both of these. At its creation the camera also sets
 * the depths of the map's layers, and between two maps it passes calls on to the component that
 * takes the picture.
 */
#include "camera_ctrl.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_params.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/world/camera/capture_screen_shoter.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/clock.hpp"
#include "engine/render/window.hpp"

DESCRIBE(VyCameraCtrl) {
    READONLY(MainCamera, MainCamera);
    READONLY(IsNearBorder, IsNearBorder);
    READONLY(grid, grid);
}

void VyCameraCtrl::created() {
    HOT(created);
    const auto camera = MainCamera();
    // The layers are counted back from the far plane, each one unit nearer than the one before.
    // With a far plane of 1000 the background lies at 980, the map at 979 and the last layer at
    // 976.
    const float end = camera ? camera->farPlane : 1000;
    GameParams::n_MapBGBaseLayer = end - 20;
    GameParams::n_MapBaseLayer = end - 21;
    GameParams::n_DropItemBaseLyaer = end - 22;
    GameParams::n_MapTransBaseLayer = end - 23;
    GameParams::n_LossBaseLayer = end - 24;
}
Ref<Camera> VyCameraCtrl::MainCamera() {
    HOT(MainCamera);
    return object()->get<Camera>();
}
void VyCameraCtrl::Init(const Ref<Transform>& follow) {
    HOT(Init, follow);
    SetTarget(follow);
    InitBounds();  // once more: the map was there before the player
}
void VyCameraCtrl::SetTarget(const Ref<Transform>& follow) {
    HOT(SetTarget, follow);
    target = follow;
}

// ---- Staying within the map ----

float VyCameraCtrl::wantedSize() {
    return GameConst::_Instance()->f_OrthographicSize * PlayerPreference::Instance()->ViewScaleValue();
}
void VyCameraCtrl::InitBounds() {
    HOT(InitBounds);
    const auto camera = MainCamera();
    if (!camera) return;
    // Here, since the map fills the view with tiles before there is a player to follow.
    camera->orthographicSize = size_ = wantedSize();
    screen_ = theWindow().size();
    const auto maps = VyGameMapMgr::Instance();
    const auto map = maps->CurMapData;
    // Without a map the size is already set, but the bounds keep their former values.
    if (!map) return;
    const Vector3 end = maps->Grid2Pos(static_cast<int>(map->width), static_cast<int>(map->height), 0);
    // The centre must stay half a view away from each edge, and y falls towards the bottom of the
    // map. With a size of 5 and a window of 1600 by 800, across is 10. For a map that ends at
    // (100, -60), leaving out the black border, x may run from 10 to 90 and y from -55 to -5.
    const float up = size_, across = up * screen_.x / screen_.y;
    fCurX_L = across;
    fCurX_R = end.x - across - blackborder_X;
    fCurY_D = end.y + up + blackborder_Y;
    fCurY_U = -up;
}
/// The lower bound first: on a map smaller than the view the two are the wrong way round.
static float within(float x, float low, float high) { return x < low ? low : x > high ? high : x; }
void VyCameraCtrl::aim(Vector3 at) {
    // Zoom and window size both change the bounds, so they are compared on each call. A change of
    // map isn't noticed here and takes a call of InitBounds.
    if (size_ != wantedSize() || !(screen_ == theWindow().size())) InitBounds();
    // Only x and y are set: the z of pos stays as it is.
    pos.x = within(at.x, fCurX_L, fCurX_R);
    pos.y = within(at.y, fCurY_D, fCurY_U);
}
// Jumps to the target at once, where lateUpdate eases towards it, and leaves out the offset.
void VyCameraCtrl::WarpPos() {
    HOT(WarpPos);
    const auto followed = target.get();
    if (!followed || doLock) return;
    aim(followed->position());
    transform()->setPosition(pos);
}
void VyCameraCtrl::lateUpdate() {
    HOT(lateUpdate);
    const auto followed = target.get();
    if (!followed || doLock || VySceneManager::Instance()->IsChanging()) return;
    aim(followed->position() + offset);
    const Vector3 now = transform()->position();
    const float part = std::clamp(1 - static_cast<float>(theClock().delta()), 0.0f, 1.0f);
    const Vector3 next = now + (pos - now) * part;
    // Once the camera has arrived, the transform isn't written again.
    if (!(next == now)) transform()->setPosition(next);
    // Goes by the aim and not by where the camera has got to. The aim is held at the bounds, so
    // touching one is enough: with fCurX_L at 10 and a target at 4, pos.x is 10, which isn't
    // greater than 10, and the border is near.
    isNearBorder = !(fCurX_L < pos.x && pos.x < fCurX_R && fCurY_D < pos.y && pos.y < fCurY_U);
}
// While locked, the camera stays where it is and isNearBorder keeps its last value.
void VyCameraCtrl::DoLockOrNot(bool lock) {
    HOT(DoLockOrNot, lock);
    doLock = lock;
}
bool VyCameraCtrl::IsNearBorder() const {
    HOT(IsNearBorder);
    return isNearBorder;
}
// The cell under the camera itself, which near a border or during the easing isn't the cell of the
// target.
GridIndex VyCameraCtrl::grid() {
    HOT(grid);
    return VyGameMapMgr::Instance()->Pos2Grid(transform()->position());
}

// ---- Between two maps ----

Ref<CaptureScreenShoter> VyCameraCtrl::shoter() { return object()->get<CaptureScreenShoter>(); }
// The picture is taken by a component on the same object. Where there is none, this and
// DisposeShoter do nothing.
void VyCameraCtrl::CaptureCurMap() {
    HOT(CaptureCurMap);
    if (const auto picture = shoter()) picture->CaptureCamera();
}
void VyCameraCtrl::DisposeShoter() {
    HOT(DisposeShoter);
    if (const auto picture = shoter()) picture->OnDispose();
}
