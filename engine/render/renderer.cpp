#include "renderer.hpp"
#include "engine/scene/layers.hpp"
#include "particle_renderer.hpp"

DESCRIBE(Renderer) { METHODS(setProperties, getProperties); }
DESCRIBE(ParticleRenderer) {}

static std::vector<Ref<Renderer>>& runningRenderers() {
    static auto& all = *new std::vector<Ref<Renderer>>;
    return all;
}
const std::vector<Ref<Renderer>>& Renderer::running() { return runningRenderers(); }

void Renderer::enabled() {
    static u32 turns = 0;
    turn_ = ++turns;
    place_ = running().size();
    runningRenderers().emplace_back(this);
}
void Renderer::disabled() {
    auto& all = runningRenderers();
    all.back().get()->place_ = place_;
    std::swap(all[place_], all.back());
    all.pop_back();
}

u64 Renderer::sortingKey() const {
    const auto order = static_cast<u32>(static_cast<i64>(sortingOrder) - INT32_MIN);
    return static_cast<u64>(sortingLayers().find(sortingLayer)) << 32 | order;
}

void Renderer::setProperties(const Ref<PropertyBlock>& block) {
    if (!properties_) properties_ = make<PropertyBlock>();
    properties_->copyFrom(block);
}
void Renderer::getProperties(const Ref<PropertyBlock>& block) const {
    if (properties_) block->copyFrom(properties_);
    else block->clear();
}
