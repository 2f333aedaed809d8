/*
 * Packs the sorting settings into one number and copies property blocks in and out.
 */
#include "renderer.hpp"
#include "engine/scene/layers.hpp"
#include "particle_renderer.hpp"

DESCRIBE(Renderer) { METHODS(setProperties, getProperties); }
DESCRIBE(ParticleRenderer) {}

u64 Renderer::sortingKey() const {
    // Moves the signed range up to start at 0, so that negative orders compare as smaller: -1
    // becomes 2147483647 and 0 becomes 2147483648. The subtraction needs 64 bits not to overflow.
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
