/*
 * Does the vector and quaternion arithmetic behind transforms. Angles go in and come out in
 * degrees and are radians only inside; turning vectors expects quaternions of length 1.
 */
#include "vector.hpp"
#include <algorithm>
#include <cmath>
#include <numbers>

DESCRIBE(Vector2) { METHODS(construct, length); }
DESCRIBE(Vector3) { METHODS(construct, length, normalized); }
DESCRIBE(Quaternion) {
    OVERLOAD(construct, float, float, float, float);
    OVERLOAD(construct);
    METHODS(euler, between, eulerAngles, inverse);
}

namespace {
constexpr float degree = std::numbers::pi_v<float> / 180;
float turn(float radians) {
    // fmod keeps the sign, so -90 degrees stays negative here and becomes 270 below.
    const float degrees = std::fmod(radians / degree, 360.0f);
    return degrees < 0 ? degrees + 360 : degrees;
}
}  // namespace

float Vector2::length() const { return std::hypot(x, y); }
float Vector3::length() const { return std::hypot(x, y, z); }
Vector3 Vector3::normalized() const {
    const float l = length();
    // A vector without length stays zero instead of being divided by zero.
    return l > 0 ? *this * (1 / l) : Vector3();
}

Quaternion Quaternion::euler(Vector3 degrees) {
    const auto about = [](Vector3 axis, float angle) {
        const Vector3 v = axis * std::sin(angle * degree / 2);
        return Quaternion(v.x, v.y, v.z, std::cos(angle * degree / 2));
    };
    // The rightmost factor acts first: the turn is about z, then x, then y. eulerAngles() takes it
    // apart on the same assumption.
    return about({0, 1, 0}, degrees.y) * about({1, 0, 0}, degrees.x) * about({0, 0, 1}, degrees.z);
}
Quaternion Quaternion::between(Vector3 from, Vector3 to) {
    const Vector3 a = from.normalized(), b = to.normalized(), axis = cross(a, b);
    const float w = 1 + dot(a, b);
    // Opposite directions have no cross product to turn about, and the length below would be close
    // to zero; they get a half turn about z.
    if (w < 1e-6f) return {0, 0, 1, 0};
    // From x to y the axis is (0, 0, 1) and w is 1; divided by the root of 2, that is a quarter
    // turn about z. A zero vector gives no turn.
    const float length = std::sqrt(dot(axis, axis) + w * w);
    return {axis.x / length, axis.y / length, axis.z / length, w / length};
}
Vector3 Quaternion::eulerAngles() const {
    // Rounding can push the value slightly past 1, where asin has no answer.
    const float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    const float radiansX = std::asin(sinX);
    if (std::abs(sinX) > 0.99999f)  // looking straight up or down: y and z turn about the same axis
        return {turn(radiansX), turn(2 * std::atan2(y, w)), 0};
    return {turn(radiansX), turn(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            turn(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}
Quaternion operator*(Quaternion a, Quaternion b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
            a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}
Vector3 operator*(Quaternion q, Vector3 v) {
    const Vector3 axis(q.x, q.y, q.z);
    const Vector3 t = cross(axis, v) * 2;
    // Gives the same as q * v * inverse for a q of length 1, with two cross products.
    return v + t * q.w + cross(axis, t);
}
