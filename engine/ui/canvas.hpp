// The root of everything that is drawn over the world: a rectangle as large as the screen, in units that keep a layout
// the same on every screen.
#pragma once
#include "canvas_group.hpp"
#include "engine/render/camera.hpp"
#include "graphic.hpp"

class LayoutGroup;
class SizeFitter;

/// Each frame it looks at every rectangle below it, and lays out, builds and draws anew only what has changed.
class Canvas : public Component, public Listed<Canvas> {
    CLASS(Canvas, Component);

public:
    void construct();
    void enabled() override;
    void disabled() override;

    /// The design's screen; a canvas without one has a unit for each pixel.
    FIELD(Vector2, referenceSize);
    /// 0 keeps the reference width on every screen, 1 its height.
    FIELD(float, matchWidthOrHeight) = 0;
    /// Canvases with larger numbers are in front. A canvas inside another one is in front of the rest of that one.
    FIELD(int, sortingOrder) = 0;
    /// If set, the canvas stands in front of this camera, and behind all canvases without one. Without a camera a unit
    /// of the world is a pixel here, counted from the screen's lower left corner.
    FIELD(Ref<Camera>, camera);
    FIELD(float, distance) = 100;  // from that camera

    /// Active canvases from back to front, without those inside others.
    static std::vector<Ref<Canvas>> shown();
    /// The outermost canvas around an object; none when it stands on none.
    static Ref<Canvas> around(const SceneObject& object);

    float pixelsPerUnit() const;
    // Pixels count from the screen's lower left corner.
    Vector3 toWorld(Vector2 screen) const;
    Vector2 toScreen(Vector3 world) const;

    /// In pixels from the screen's lower left corner, as laid out in the last frame.
    const DrawList& drawList() const { return list_; }
    /// How often the draw list was made.
    int drawings() const { return drawings_; }
    /// The graphics under a point that catch pointers, front first, as the player sees them.
    std::vector<Ref<Graphic>> hits(Vector2 screen) const;
    /// Lays out and draws what has changed; the frame does it.
    void refresh();

private:
    /// An active object below the canvas.
    struct Node {
        Ref<Transform> transform;
        RectTransform* rect;  // null for a plain transform
        Ref<Graphic> graphic;
        Ref<CanvasGroup> group;
        Ref<RectMask> mask;
        Ref<LayoutGroup> layout;
        Ref<SizeFitter> fitter;
        std::size_t parent;  // its place among the nodes; the root's is its own
        std::size_t end;     // behind the nodes below it
        unsigned treeVersion;
        bool hasCanvas = false;  // this object or one below it has a canvas, whose order may change at any time
        int order = 0;
        Vector2 size;
        Placement place;
        float alpha = 1;
        bool blocks = true;
        bool usable = true;
        bool shown = false;
        std::optional<Area> clip;   // the part of the screen where this object is shown
        std::optional<Area> inner;  // the part where the objects below it are shown
    };
    bool isInner() const;
    void fitScreen();
    void forget();
    void collect();
    void collect(const Ref<SceneObject>& object, std::size_t parent, int order, std::size_t old);
    bool keep(const Ref<SceneObject>& object, std::size_t parent, int order, std::size_t old);
    void arrange() const;
    bool place();
    bool placeNode(Node& node, const Node& parent);
    void draw();

    std::vector<Node> nodes_;               // each object's node stands before those below it
    std::vector<Node> lastNodes_;           // the last frame's nodes, only while the new ones are collected
    std::vector<std::size_t> order_;        // the graphics from back to front
    std::vector<Ref<LayoutGroup>> groups_;  // outer ones first
    std::vector<Ref<SizeFitter>> fitters_;
    unsigned treeVersion_ = 0;
    float scale_ = 0;  // pixels for each unit, as last laid out
    DrawList list_;
    int drawings_ = 0;
};
