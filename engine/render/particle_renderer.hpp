// Stands where an effect has particles: it keeps their place in the drawing order, but draws none.
#pragma once
#include "renderer.hpp"

class ParticleRenderer : public Renderer {
    CLASS(ParticleRenderer, Renderer);

public:
    void shape(DrawList&) override {}
};
