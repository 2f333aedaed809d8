/*
 * Shows how far a skill reaches as a line of marks. ShowMe decides how many are on and starts the
 * fade; while they are shown, update turns the line with the player, and OnUpdate picks each
 * mark's sprite by whether its cell can be walked on and how near it is to the tip. The sprites
 * come from an atlas requested in started, and until it arrives OnUpdate leaves the marks as they
 * are.
 */
#include "skill_indicate_ctrl.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/animation/tweens.hpp"

DESCRIBE(SkillIndicateCtrl) {}

void SkillIndicateCtrl::started() {
    HOT(started);
    // ShowMe may have run before this; its marks must then stay on.
    if (!isShowState) Reset();
    LoadAtlas();
}
void SkillIndicateCtrl::LoadAtlas() {
    HOT(LoadAtlas);
    ResourceLoader::Get()->LoadResource(
        "resourcesab/sprite/ui_mian.package", "ui_mian-0",
        [self = Weak<SkillIndicateCtrl>(this)](const Ref<LoadedRes>& res, const Value&) {
            // The component may be gone when loading ends, hence the weak reference. A failed load
            // changes nothing.
            if (self && res && res->sprites) self->sprites = res->sprites;
        },
        LoadOptions::Sprites);
}

// ---- Seen or not ----

void SkillIndicateCtrl::Reset() {
    HOT(Reset);
    for (const Ref<SpriteRenderer>& mark : srArray) mark->setEnabled(false);
}
void SkillIndicateCtrl::ShowMe(int range, float time) {
    HOT(ShowMe, range, time);
    // The time must be set before FadeIn, which hands it to the tween.
    fadeTime = time;
    Reset();
    FadeIn(true);
    // Scripts say how far it reaches; there are only so many marks.
    const i64 wanted = static_cast<i64>(range) * spriteNumOnGrid - spriteNumOnGrid / 2;
    // At two marks a cell, range 3 gives 3 * 2 - 1 = 5 marks, and range 0 gives -1, raised to 0.
    // The 64-bit product keeps a huge range from overflowing before it is clamped.
    length = static_cast<int>(std::clamp<i64>(wanted, 0, srArray.size()));
    for (int i = 0; i < length; ++i) srArray[i]->setEnabled(true);
    isShowState = true;
}
void SkillIndicateCtrl::HiddenMe() {
    HOT(HiddenMe);
    FadeOut(true);
    // The marks go off at once, while the tween still lowers their alpha for the next showing.
    Reset();
    isShowState = false;
}
void SkillIndicateCtrl::fade(float to, bool slow) {
    // An earlier fade has to stop first, or both would write the alpha. The new one starts from
    // the current alpha, so turning back halfway makes no jump.
    theTweens().kill(this);
    if (!slow) return OnVirtualUpdate(to);
    theTweens().start(this, fCurAlpha, to, fadeTime, [this](float alpha) { OnVirtualUpdate(alpha); });
}
void SkillIndicateCtrl::FadeIn(bool slow) {
    HOT(FadeIn, slow);
    fade(1, slow);
}
void SkillIndicateCtrl::FadeOut(bool slow) {
    HOT(FadeOut, slow);
    fade(0, slow);
}
void SkillIndicateCtrl::OnVirtualUpdate(float alpha) {
    HOT(OnVirtualUpdate, alpha);
    fCurAlpha = alpha;
    // Marks that are off are set too, so a longer line shown later has one even alpha.
    for (const Ref<SpriteRenderer>& mark : srArray) {
        cc = mark->color;
        cc.a = alpha;
        mark->color = cc;
    }
}

// ---- Where it points ----

void SkillIndicateCtrl::update() {
    HOT(update);
    const auto player = VyPlayerActor::Instance();
    if (!isShowState || !player) return;
    curDir = player->ActorBindData()->eFaceDir;
    // This runs on each update while shown, since the player's cell can change without a turn.
    // Rotation and spacing depend on the direction alone and are redone only when it changes.
    OnUpdate(curDir);
    if (curDir == lastDir) return;
    SetDir(curDir);
    SetDis(curDir);
    lastDir = curDir;
}
Vector3 SkillIndicateCtrl::CalcDirByEFaceDir(EFaceDir dir) {
    HOT(CalcDirByEFaceDir, dir);
    switch (dir) {
        case EFaceDir::Left: return {0, 0, 180};
        case EFaceDir::Up: return {0, 0, 90};
        case EFaceDir::LeftUp: return {0, 0, 135};
        case EFaceDir::RightUp: return {0, 0, 45};
        case EFaceDir::Down: return {0, 0, -90};
        case EFaceDir::LeftDown: return {0, 0, -135};
        case EFaceDir::RightDown: return {10, 0, -45};
        // Without a turn the line runs along its own x axis, on which SetDis lays the marks.
        default: return {};
    }
}
void SkillIndicateCtrl::SetDir(EFaceDir dir) {
    HOT(SetDir, dir);
    vv = CalcDirByEFaceDir(dir);
    transform()->localRotation = Quaternion::euler(vv);
}
void SkillIndicateCtrl::SetDis(EFaceDir dir) {
    HOT(SetDis, dir);
    using enum EFaceDir;
    const bool isDiagonal = dir == LeftUp || dir == RightUp || dir == LeftDown || dir == RightDown;
    // A square cell's diagonal is about 1.41 times its side, so a step of 0.3 becomes 0.423.
    const float step = fDistanceItem * (isDiagonal ? 1.41f : 1);
    for (int i = 0; i < srArray.size(); ++i)
        srArray[i]->transform()->localPosition = {step * static_cast<float>(i) + fOffsetX, 0, 0};
}
int SkillIndicateCtrl::CalcOffsetByIndex(int index) {
    HOT(CalcOffsetByIndex, index);
    // Zero must return early, as the last line divides by it.
    if (spriteNumOnGrid == 0) return 0;
    if (spriteNumOnGrid == -1) return 1 - index;
    // With two marks a cell, indexes 0 to 4 give 0, 1, 1, 2, 2: the first mark belongs to the
    // player's own cell.
    return (index + spriteNumOnGrid / 2) / spriteNumOnGrid;
}
/// The last ones grow smaller towards the tip.
void SkillIndicateCtrl::OnUpdate(EFaceDir dir) {
    HOT(OnUpdate, dir);
    const auto player = VyPlayerActor::Instance();
    if (!sprites || !player) return;
    for (int i = 0; i < length && i < srArray.size(); ++i) {
        const GridIndex cell =
            VyCommonHander::GetNextMoveGrid(player->ActorBindData()->grid, dir, CalcOffsetByIndex(i));
        const bool isFree = VyGameMapMgr::Instance()->Check(cell, VyMapData::emMapGridType::_CanWalk_);
        // The last four marks take frames 2 to 5, those before them frame 1. With length 5, index
        // 0 gets 1, index 1 gets 1 + 6 - 5 = 2 and index 4 gets 5. A line of two starts at frame
        // 4.
        const int frame = length - i <= 4 ? i + 6 - length : 1;
        srArray[i]->sprite = sprites->GetSprite((isFree ? "skill_lv" : "skill_hong") + std::to_string(frame));
    }
}
