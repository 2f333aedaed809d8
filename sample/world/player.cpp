/*
 * Turns presses and the stick into targets for the figure, then moves the camera after it in
 * lateUpdate. A press that is taken is marked as used, so that no other listener acts on it.
 */
#include "player.hpp"
#include <cmath>
#include "engine/render/window.hpp"

DESCRIBE(Player) {}

void Player::enabled() { theInput().events.add(on<&Player::take>(this)); }
void Player::disabled() { theInput().events.remove(on<&Player::take>(this)); }

void Player::take(InputEvent& event) {
    if (event.used || event.kind != InputKind::Press || !figure || !camera) return;
    event.used = true;
    const Vector2 place = camera->toWorld(event.position).xy();
    figure->walkTo(place);
    tapped(place);
}

void Player::update() {
    if (figure && stick && stick->value().length() > 0.2f) figure->walkTo(figure->place() + stick->value() * 0.3f);
}

void Player::lateUpdate() {
    if (!figure || !camera) return;
    const Vector2 window = theWindow().size();
    const float pixels = window.y / 2 / camera->orthographicSize;  // a unit's
    const auto follow = [&](float wanted, float edge, float seen) {
        // With 100 pixels a unit, a window 800 wide and an edge at 10, the camera may go 10 - 4 =
        // 6 from the middle. A world smaller than the window gives 0, which keeps the camera
        // centred.
        const float room = std::max(edge - seen / 2 / pixels, 0.0f);
        return std::round(std::clamp(wanted, -room, room) * pixels) / pixels;  // whole pixels: nothing trembles
    };
    Vector3& place = camera->transform()->localPosition;
    place.x = follow(figure->place().x, world.x, window.x);
    place.y = follow(figure->place().y + 0.4f, world.y, window.y);
}
