/*
 * Walks a figure straight towards its target, a step a frame, letting obstacles push each step
 * aside. walkTo only sets the target; update takes the step, which also decides whether the walk
 * goes on, and then hands speed and side to the animator.
 */
#include "figure.hpp"
#include <cmath>
#include <numbers>
#include "engine/core/clock.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/scene_object.hpp"
#include "obstacle.hpp"

DESCRIBE(Figure) {
    METHODS(walkTo, turnTo);
    READONLY(place, place);
}

Vector2 Figure::place() const { return transform()->localPosition.xy(); }

void Figure::walkTo(Vector2 place) {
    target_ = place;
    walking_ = true;
}

void Figure::turnTo(Vector2 place) {
    const Vector2 way = place - this->place();
    if (way == Vector2()) return;
    // Straight down is -2 eighths of a turn, and -2 + 8 = 6; without the 8 the remainder would be
    // negative.
    side_ = static_cast<int>(std::lround(std::atan2(way.y, way.x) / std::numbers::pi_v<float> * 4 + 8) % 8);
}

void Figure::update() {
    if (walking_) step(speed * static_cast<float>(theClock().delta()));
    static constexpr int speedParameter = animationHash("speed"), sideParameter = animationHash("side");
    if (const auto animator = object()->get<Animator>()) {
        animator->set(speedParameter, walking_ ? speed : 0);
        animator->set(sideParameter, side_);
    }
    // Whoever stands further down hides what is behind.
    if (const auto picture = object()->get<SpriteRenderer>())
        picture->sortingOrder = static_cast<int>(std::lround(-place().y * 100));
}

void Figure::step(float length) {
    const Vector2 here = place(), way = target_ - here;
    const float left = way.length();
    const Vector2 next = Obstacle::clear(left <= length ? target_ : here + way * (length / left));
    if (left > 0.02f) turnTo(target_);
    // A step that brings it nearer by no more than a tenth of its length ends the walk, or it
    // would push against an obstacle forever.
    walking_ = left > length && (target_ - next).length() < left - length / 10;
    transform()->localPosition = next;
}
