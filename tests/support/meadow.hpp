// A small world that shows what sprites can do: for pictures to look at and for measuring. It paints itself.
#pragma once
#include "engine/render/layered_renderer.hpp"
#include "engine/render/sprite_renderer.hpp"

class Meadow {
public:
    /// Its upper left corner stands at (0, 0); tiles are 0.6 units wide and 0.4 high.
    Meadow(int columns, int rows, int figures);
    /// Every figure takes its next step.
    void animate();

    Ref<LayeredRenderer> addHero(float x, float y, bool hasSword, bool hasWings);
    void dress(const Ref<LayeredRenderer>& hero, const std::string& property, float value);
    Ref<SpriteRenderer> add(const std::string& sprite, float x, float y, const std::string& sortingLayer,
                            int order) const;
    const Dict<std::string, Ref<Sprite>>& sprites() const { return sprites_; }

private:
    void paint();
    void show(const Ref<PropertyBlock>& block, const std::string& slot, const Ref<Sprite>& sprite);

    Dict<std::string, Ref<Sprite>> sprites_;
    Ref<Material> heroMaterial_;
    struct Walker {
        Ref<SpriteRenderer> sprite;  // one of the two
        Ref<LayeredRenderer> hero;
    };
    std::vector<Walker> walkers_;
    int step_ = 0;
};
