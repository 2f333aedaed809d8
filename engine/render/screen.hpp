// The window's picture: what the cameras see, then the canvases.
#pragma once
#include "engine/core/event.hpp"
#include "texture.hpp"

class Screen {
public:
    /// Smooths the edges of what is turned: how many times each pixel is measured. 0 or 2, 4, 8, as far as the graphics
    /// card goes.
    int antiAliasing = 0;

    /// Draws everything; each frame does it.
    void draw();
    /// The last frame's picture.
    Picture picture();

    /// Called when the cameras are done. Here canvases draw themselves.
    Event<> overlay;
};

Screen& theScreen();

/// Throws Error when it can't be written.
void savePng(const Picture& picture, const std::string& path);
