// What shows something of the scene: the base of sprites, texts and all else that cameras see.
#pragma once
#include "draw_list.hpp"
#include "engine/scene/component.hpp"
#include "engine/scene/listed.hpp"

class Renderer : public Component, public Listed<Renderer> {
    CLASS(Renderer, Component);

public:
    // Drawn later, so on top: what stands in a later sorting layer, then what has the larger order, then what is nearer
    // to the camera (smaller z), then what was switched on later.
    FIELD(std::string, sortingLayer);
    FIELD(int, sortingOrder);
    FIELD(Ref<Material>, material);

    /// Settings of this renderer only, over those of its material. Both copy: later changes to the block don't count.
    void setProperties(const Ref<PropertyBlock>& block);
    void getProperties(const Ref<PropertyBlock>& block) const;

    /// Adds what it shows, in units relative to its object. What comes without a material gets this renderer's.
    virtual void shape(DrawList& list) = 0;

    void enabled() final { list(); }
    void disabled() final { unlist(); }
    /// The sorting layer and the order as one number, by which renderers are compared before their distances are.
    u64 sortingKey() const;

protected:
    friend class SceneView;
    Ref<PropertyBlock> properties_;  // none as long as nobody set any
};
