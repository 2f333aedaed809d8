// What helps the player to aim: the line of a skill's range, and the mark where a fire wall will burn.
#pragma once
#include "client/combat/skill_indicate_ctrl.hpp"
#include "client/world/map/grid_index.hpp"

class VyActorCastSkillIndicate : public Component {
    CLASS(VyActorCastSkillIndicate, Component);

public:
    void ShowIndicate(int range);  // in cells
    void HiddenIndicate();

    // ---- The mark; each tells its cell ----
    /// How many cells a unit of dragging is, and how far it may go from the middle of the screen.
    GridIndex ShowMagicHuoQiang(float ratio, int boundX, int boundY);
    GridIndex UpdateMagicHuoQiangGrid(Vector2 drag);
    void HiddenMagicHuoQiang();
    void FadeIn(bool slow);
    void FadeOut(bool slow);  // it is gone at once, either way
    void OnVirtualUpdate(float alpha);

    void started() override;
    void recycled() override;

    FIELD(Ref<SpriteRenderer>, srMagicHuoQiang);  // may be missing, as may the line
    FIELD(Ref<SkillIndicateCtrl>, ctrl);
    FIELD(float, fadeTime) = 0.15f;
    FIELD(float, fAppendRatio);
    FIELD(int, nBound_X);
    FIELD(int, nBound_Y);
    FIELD(float, fCurAlpha);
    FIELD(GridIndex, result);
    FIELD(GridIndex, center);  // what the camera looked at
    FIELD(Color, cc);

private:
    void fade(float to, bool slow);
};
