// Somebody who walks about, seen from eight sides.
#pragma once
#include "engine/animation/animator.hpp"
#include "engine/assets/assets.hpp"
#include "engine/scene/vector.hpp"

/// Its animator hears how fast it walks, as the parameter "speed", and shows its pictures: FigurePictures.
class Figure : public Component {
    CLASS(Figure, Component);

public:
    FIELD(Ref<SpriteSheet>, sheet);
    FIELD(std::string, look);  // whose pictures: "panda" has "panda_walk_left_up_3"
    FIELD(float, speed) = 1;   // units a second

    Vector2 place() const;
    /// Straight on, around what is in the way; it stops where that leads no nearer.
    void walkTo(Vector2 place);
    void turnTo(Vector2 place);
    void show(const std::string& pose, int picture);

    void update() override;

private:
    void step(float length);

    Vector2 target_;
    bool walking_ = false;
    const char* side_ = "down";
};

/// Pictures that follow each other while an animator is in a state.
class FigurePictures : public StateBehaviour {
    CLASS(FigurePictures, StateBehaviour);

public:
    FIELD(std::string, pose);
    FIELD(int, count) = 1;  // in the state's length

    void entered(const Ref<Animator>& animator) override { stayed(animator); }
    void stayed(const Ref<Animator>& animator) override;
};
