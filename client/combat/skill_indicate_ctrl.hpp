// A line of marks from the player onward, as long as a skill reaches: each says whether its cell can be walked on.
#pragma once
#include "client/presentation/sprite_atlas.hpp"
#include "client/world/map/face_dir.hpp"
#include "engine/render/sprite_renderer.hpp"

class SkillIndicateCtrl : public Component {
    CLASS(SkillIndicateCtrl, Component);

public:
    void ShowMe(int range, float time);  // in cells
    void HiddenMe();
    void Reset();
    void FadeIn(bool slow);
    void FadeOut(bool slow);
    void OnVirtualUpdate(float alpha);

    void SetDir(EFaceDir dir);
    void SetDis(EFaceDir dir);
    Vector3 CalcDirByEFaceDir(EFaceDir dir);  // in degrees
    int CalcOffsetByIndex(int index);         // how many cells away
    void OnUpdate(EFaceDir dir);
    void LoadAtlas();

    void started() override;
    void update() override;

    FIELD(float, fDistanceItem) = 0.3f;  // between two of them
    FIELD(float, fOffsetX) = 0.2f;       // from the player to the first one
    FIELD(int, spriteNumOnGrid) = 2;
    FIELD(List<Ref<SpriteRenderer>>, srArray);  // from the player outward
    FIELD(Ref<VySpriteAtlas>, sprites);
    FIELD(float, fCurAlpha);
    FIELD(float, fadeTime);
    FIELD(bool, isShowState);
    FIELD(int, length);  // how many are seen
    FIELD(Vector3, vv);
    FIELD(Color, cc);
    FIELD(EFaceDir, lastDir);
    FIELD(EFaceDir, curDir);

private:
    void fade(float to, bool slow);
};
