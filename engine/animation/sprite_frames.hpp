// Pictures that follow each other while an animator is in a state.
#pragma once
#include "animator.hpp"
#include "engine/render/sprite.hpp"

/// Shows them on the SpriteRenderer or Image of the animator's object.
class SpriteFrames : public StateBehaviour {
    CLASS(SpriteFrames, StateBehaviour);

public:
    /// All of them in the state's length, then again; without any there is nothing to see.
    FIELD(List<Ref<Sprite>>, sprites);

    void entered(const Ref<Animator>& animator) override;
    void stayed(const Ref<Animator>& animator) override;

private:
    int shown_ = -1;
};
