/*
 * Holds a colour as four floats, made from parts or from a packed number such as 0xff2d78, whose
 * green is 0x2d / 255, about 0.18.
 */
#pragma once

#include <cstdint>

namespace orbitfall {

struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr Colour() = default;
    constexpr Colour(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    // 0xff2d78
    explicit constexpr Colour(uint32_t rgb, float a = 1)
        : r(float(rgb >> 16 & 255) / 255), g(float(rgb >> 8 & 255) / 255), b(float(rgb & 255) / 255), a(a) {}

    constexpr Colour Faded(float alpha) const { return {r, g, b, a * alpha}; }
    constexpr bool operator==(const Colour&) const = default;
};

constexpr Colour White;
constexpr Colour Ink{0x0d0b1fu};
constexpr Colour Gold{0xffb01fu};

// Alpha is mixed too. t is not clamped: 0 gives a, 1 gives b, and values outside go beyond them.
constexpr Colour Mix(Colour a, Colour b, float t) {
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

}  // namespace orbitfall
