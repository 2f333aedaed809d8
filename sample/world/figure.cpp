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
DESCRIBE(FigurePictures) {}

Vector2 Figure::place() const { return transform()->localPosition.xy(); }

void Figure::walkTo(Vector2 place) {
    target_ = place;
    walking_ = true;
}

void Figure::turnTo(Vector2 place) {
    static constexpr const char* sides[] = {"right", "right_up",  "up",   "left_up",
                                            "left",  "left_down", "down", "right_down"};
    const Vector2 way = place - this->place();
    if (way == Vector2()) return;
    side_ = sides[std::lround(std::atan2(way.y, way.x) / std::numbers::pi_v<float> * 4 + 8) % 8];
}

void Figure::update() {
    if (walking_) step(speed * static_cast<float>(theClock().delta()));
    static constexpr int parameter = animationHash("speed");
    if (const auto animator = object()->get<Animator>()) animator->set(parameter, walking_ ? speed : 0);
    // Whoever stands further down hides what is behind.
    if (const auto picture = object()->get<SpriteRenderer>())
        picture->sortingOrder = static_cast<int>(std::lround(-place().y * 100));
}

void Figure::step(float length) {
    const Vector2 here = place(), way = target_ - here;
    const float left = way.length();
    const Vector2 next = Obstacle::clear(left <= length ? target_ : here + way * (length / left));
    if (left > 0.02f) turnTo(target_);
    walking_ = left > length && (target_ - next).length() < left - length / 10;
    transform()->localPosition = next;
}

void Figure::show(const std::string& pose, int picture) {
    const auto renderer = object()->get<SpriteRenderer>();
    const std::string name = look + "_" + pose + "_" + side_ + "_" + std::to_string(picture);
    if (renderer && sheet) renderer->sprite = sheet->sprites.get(name);
}

void FigurePictures::stayed(const Ref<Animator>& animator) {
    const double way = animator->way() - std::floor(animator->way());
    if (const auto figure = animator->object()->get<Figure>()) figure->show(pose, static_cast<int>(way * count));
}
