// What cameras draw on. Its size comes from scripts and templates.
#pragma once
#include "texture.hpp"

constexpr int longestTargetSide = 8192;

/// Gives it that size, with nothing on it; throws Error for one that no device can draw on.
inline void clearForDrawing(Texture& target, int width, int height) {
    if (std::min(width, height) < 1 || std::max(width, height) > longestTargetSide)
        throw Error("nothing can be drawn on " + std::to_string(width) + " x " + std::to_string(height) + " pixels");
    target.setPicture(Picture::empty(width, height));
}
