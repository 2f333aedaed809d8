// Points, directions and rotations. Units are those of the world; y grows upwards.
#pragma once
#include "engine/core/describe.hpp"

struct Vector2 {
    STRUCT(Vector2);
    Vector2() = default;
    constexpr Vector2(float ax, float ay) : x(ax), y(ay) {}
    void construct(float ax, float ay) { *this = {ax, ay}; }  // for scripts, like the others below
    FIELD(float, x) = 0;
    FIELD(float, y) = 0;

    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float s) { return {a.x * s, a.y * s}; }
    /// Each part with its like: how sizes and scales combine.
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr bool operator==(Vector2 a, Vector2 b) { return a.x == b.x && a.y == b.y; }
    float length() const;
};

struct Vector3 {
    STRUCT(Vector3);
    Vector3() = default;
    constexpr Vector3(float ax, float ay, float az = 0) : x(ax), y(ay), z(az) {}
    constexpr Vector3(Vector2 v) : x(v.x), y(v.y) {}
    void construct(float ax, float ay, float az) { *this = {ax, ay, az}; }
    FIELD(float, x) = 0;
    FIELD(float, y) = 0;
    FIELD(float, z) = 0;

    constexpr Vector2 xy() const { return {x, y}; }
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float s) { return {a.x * s, a.y * s, a.z * s}; }
    /// Each part with its like: how scales combine.
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr bool operator==(Vector3 a, Vector3 b) { return a.x == b.x && a.y == b.y && a.z == b.z; }
    float length() const;
    /// The same direction with length 1; zero stays zero.
    Vector3 normalized() const;
};
constexpr float dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vector3 cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

/// A rotation.
struct Quaternion {
    STRUCT(Quaternion);
    Quaternion() = default;
    constexpr Quaternion(float ax, float ay, float az, float aw) : x(ax), y(ay), z(az), w(aw) {}
    void construct(float ax, float ay, float az, float aw) { *this = {ax, ay, az, aw}; }
    void construct() {}
    FIELD(float, x) = 0;
    FIELD(float, y) = 0;
    FIELD(float, z) = 0;
    FIELD(float, w) = 1;

    /// Turned about z, then x, then y, in degrees.
    static Quaternion euler(Vector3 degrees);
    /// The shortest turn from one direction to the other; half a turn is one about z.
    static Quaternion between(Vector3 from, Vector3 to);
    /// The angles of euler(), each from 0 up to, but without, 360.
    Vector3 eulerAngles() const;
    constexpr Quaternion inverse() const { return {-x, -y, -z, w}; }
    friend Quaternion operator*(Quaternion a, Quaternion b);  // b's turn first
    friend Vector3 operator*(Quaternion q, Vector3 v);        // v turned
    friend constexpr bool operator==(Quaternion a, Quaternion b) {
        return a.x == b.x && a.y == b.y && a.z == b.z && a.w == b.w;
    }
};
