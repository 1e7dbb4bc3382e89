/*
 * Small value types for points, boxes, colours and flat transforms, with the interpolation helpers
 * that work on them. A transform is built by Place, chained as parent * child, and applied by
 * calling it with a point. Nothing here keeps state between calls; SmoothDamp leaves its velocity
 * with the caller.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>

#include "engine/data/Record.h"

constexpr float kPi = 3.14159265358979f;

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    // Component by component, as for a scale; this is not a dot product.
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr bool operator==(const Vec2&) const = default;
    // hypot doesn't overflow where squaring a large component would.
    float Length() const { return std::hypot(x, y); }
    FIELDS(x, y)
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Implicit, so that a flat point can stand where a Vec3 is wanted; it lies at z = 0 unless
    // told otherwise.
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr Vec2 Flat() const { return {x, y}; }
    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr bool operator==(const Vec3&) const = default;
    FIELDS(x, y, z)
};

// An axis-aligned box; y grows upwards, as everywhere in the engine.
struct Box {
    Vec2 min, max;

    constexpr Vec2 Size() const { return max - min; }
    constexpr Vec2 Centre() const { return (min + max) * 0.5f; }
    // The edges belong to the box: a point on the border shared by two boxes is in both.
    constexpr bool Has(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    constexpr bool operator==(const Box&) const = default;
};

// Straight (not premultiplied) colour, 0 to 1.
struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Colour&) const = default;
    // Alpha is multiplied too, so tinting with a half transparent colour halves the opacity.
    constexpr Colour operator*(Colour o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    FIELDS(r, g, b, a)
    constexpr Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // 0xRRGGBB, opaque.
    static constexpr Colour Hex(uint32_t rgb, float alpha = 1) {
        // The shift binds tighter than the mask: 0xFF8000 gives r = 255/255, g = 128/255 and b =
        // 0. Bits above the lowest 24 are dropped.
        return {(rgb >> 16 & 255) / 255.f, (rgb >> 8 & 255) / 255.f, (rgb & 255) / 255.f, alpha};
    }
};

// Moves, turns and scales points of the plane: (x, y) -> (a x + c y + tx, b x + d y + ty).
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    // Scales first, then turns, then moves. Place({5, 0}, 90, {2, 1}) stretches (1, 0) to (2, 0),
    // turns it to (0, 2) and puts it at (5, 2).
    static Matrix Place(Vec2 at, float degrees, Vec2 scale) {
        if (degrees == 0) return {scale.x, 0, 0, scale.y, at.x, at.y};
        const float r = degrees * (kPi / 180), cos = std::cos(r), sin = std::sin(r);
        return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, at.x, at.y};
    }
    constexpr Vec2 operator()(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // Parent * child: the child's points, seen from outside of the parent.
    constexpr Matrix operator*(const Matrix& m) const {
        return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
    }
    Matrix Inverse() const {
        // A matrix that flattens the plane, such as one with a scale of 0, has no inverse. The
        // factor 0 then yields a matrix of zeros, which sends points to the origin instead of
        // dividing by zero.
        const float det = a * d - b * c, f = det == 0 ? 0 : 1 / det;
        return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
    }
    constexpr bool operator==(const Matrix&) const = default;
};

// The share is clamped, so a t outside of 0 to 1 gives an end and never a value beyond it.
inline float Lerp(float from, float to, float t) { return from + (to - from) * std::clamp(t, 0.f, 1.f); }
inline Vec2 Lerp(Vec2 from, Vec2 to, float t) { return from + (to - from) * std::clamp(t, 0.f, 1.f); }

// Eases a value towards a moving target without overshooting; the velocity is kept by the caller between frames.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime);
