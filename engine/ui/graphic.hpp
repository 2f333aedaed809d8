// What can be seen on a canvas: a mesh in its rectangle's coordinates, which begin at the pivot.
#pragma once
#include "engine/render/draw_list.hpp"
#include "rect_transform.hpp"

class Graphic : public Component {
    CLASS(Graphic, Component);

public:
    void construct();  // gives its object a RectTransform

    FIELD(Color, color);
    FIELD(Ref<Material>, material);      // none: the default one
    FIELD(bool, catchesPointer) = true;  // else pointers reach what is behind it
    /// Multiplied with every vertex when it is drawn: how controls show their state.
    Color tint;

    Ref<RectTransform> rect() const { return transform().as<RectTransform>(); }
    /// The mesh is built anew before the next drawing. Needed only after changes that lookChanged() can't see.
    void setDirty() { dirty_ = true; }
    /// The size it would like to have; `width` is what it gets. Negative: it doesn't care.
    virtual Vector2 preferredSize([[maybe_unused]] float width) const { return {-1, -1}; }

    const Mesh& mesh() const { return mesh_; }

protected:
    /// Fills the empty mesh. Called at most once a frame, and only after a change.
    virtual void fillMesh(Mesh& mesh) = 0;
    /// Whether something that the mesh is made from has changed since this was last asked.
    virtual bool lookChanged() { return false; }
    virtual Ref<Texture> texture() const { return nullptr; }
    virtual void draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const;

    Vector2 size() const { return size_; }  // as laid out
    Area area() const {
        return {-pivot_.x * size_.x, -pivot_.y * size_.y, (1 - pivot_.x) * size_.x, (1 - pivot_.y) * size_.y};
    }
    float pixelsPerUnit() const;  // its canvas's
    void drawMesh(DrawList& list, const Mesh& mesh, const Placement& place, float alpha, const Ref<Texture>& texture,
                  const std::optional<Area>& clip) const;

private:
    friend class Canvas;
    /// Brings the mesh up to date; true when it must be drawn anew.
    bool refresh(Vector2 size, Vector2 pivot);
    void setPixelsPerUnit(float pixels);

    Mesh mesh_;
    bool dirty_ = true;
    Vector2 size_, pivot_;
    float pixelsPerUnit_ = 0;  // 0 until it's laid out
    // As last drawn.
    Color drawnColor_, drawnTint_;
    Ref<Material> drawnMaterial_;
    int drawnTexture_ = 0;  // the texture's id: a Ref would keep the textures of sleeping graphics alive
};

/// Changes the mesh of the graphic on its object, after it was built.
class MeshEffect : public Component {
    CLASS(MeshEffect, Component);

public:
    virtual void change(Mesh& mesh) = 0;
    /// To be called when one of its settings changes.
    void setDirty();
    void enabled() override { setDirty(); }
    void disabled() override { setDirty(); }
};
