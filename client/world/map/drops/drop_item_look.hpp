// How an item on the ground looks.
#pragma once
#include "client/data/config/rows/item_base.hpp"
#include "client/world/map/grid_index.hpp"
#include "engine/animation/animator.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/text/text_renderer.hpp"

/// What all kinds of items on the ground share. The template says which of the parts below there are.
class DropItemLook : public Component {
    CLASS(DropItemLook, Component);

public:
    void Loader();     // its icon
    void CreateHUD();  // its name
    GridIndex Grid() const;

    FIELD(Ref<SpriteRenderer>, icon);
    FIELD(Ref<TextRenderer>, t_Name);
    FIELD(Ref<Animator>, ctrl);  // sparkles now and then
    FIELD(Ref<Animator>, guangzhuEffect);
    FIELD(Ref<Animator>, wenziEffect);
    FIELD(Ref<ItemBase>, itemBase);
    FIELD(u32, ItemCount);
    FIELD(GridIndex, grid);
    FIELD(bool, bShowHUD);  // its name

protected:
    /// Two characters, each "1" for yes: whether its name is shown, whether it is picked up.
    std::string verdict() const;
    void show(Vector3 place, bool lightPillar);
    void showParts(bool visible);
    void jump(float height, float seconds, float delay);  // on its place
    void giveBack();

private:
    virtual std::string behindName() const { return ""; }
    void sparkle(int times);
    int times_ = 0;  // how often it was shown
};
