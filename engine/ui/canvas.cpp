/*
 * Lays out, places and draws a tree of interface objects. The tree is kept as a flat list of
 * nodes, parents before children, each knowing where its subtree ends. In each frame refresh()
 * fits the canvas to the screen, collects the nodes anew if the tree changed, arranges and places
 * them, and fills the draw list again if something looks different. The overlay paints these
 * lists, and hits() searches the same nodes for the pointer. Only outermost canvases do this;
 * inner ones just add their sorting order to their subtree.
 */
#include "canvas.hpp"
#include <cmath>
#include "engine/render/painter.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/frame.hpp"
#include "events.hpp"
#include "layout.hpp"

DESCRIBE(Canvas) {
    METHODS(construct, toWorld, toScreen);
    READONLY(pixelsPerUnit, pixelsPerUnit);
}
DESCRIBE(CanvasGroup) {}
DESCRIBE(RectMask) {}

namespace {
/// Draws them all, over what the cameras saw.
void drawCanvases() {
    const Vector2 screen = theWindow().size();
    for (const Ref<Canvas>& canvas : Canvas::shown())
        guarded("canvas", [&] { thePainter().draw(canvas->drawList(), {0, 0, screen.x, screen.y}); });
}
/// Starts what all canvases need, when the first one comes.
void startInterface() {
    theEvents();
    theScreen().overlay.add(drawCanvases);
}
bool isIn(const std::optional<Area>& clip, const Area& area) {
    // No clip lets everything through, but a clip without extent, as with left 50 and right 40,
    // lets nothing through.
    return !clip || (clip->left < clip->right && clip->bottom < clip->top && area.touches(*clip));
}
}  // namespace

// fitScreen() and placeNode() use the root's RectTransform without asking whether there is one.
void Canvas::construct() { object()->getOrAdd<RectTransform>(); }
void Canvas::enabled() {
    [[maybe_unused]] static const bool started = (startInterface(), true);
    list();
    theFrame().layout.add(on<&Canvas::refresh>(this));
}
void Canvas::disabled() {
    unlist();
    theFrame().layout.remove(on<&Canvas::refresh>(this));
    forget();
    // Makes refresh() collect the nodes again after the canvas is enabled the next time.
    treeVersion_ = 0;
}
/// Forgets what was drawn, which would keep deleted objects alive.
void Canvas::forget() {
    // lastNodes_ is left alone, since collect() moves the old nodes there before it calls this.
    nodes_.clear();
    order_.clear();
    groups_.clear();
    fitters_.clear();
    list_.clear();
}

// ---- Which there are ----

bool Canvas::isInner() const {
    // Starts at the parent, because the search would otherwise find this canvas itself.
    const Ref<SceneObject> parent = object()->parent();
    return parent && parent->getComponentInParent(Canvas::classInfo().ref());
}
Ref<Canvas> Canvas::around(const SceneObject& object) {
    // Each canvas further up replaces the one found before, so the walk goes on to the root.
    Ref<Canvas> outermost = object.get<Canvas>();
    for (Ref<SceneObject> o = object.parent(); o; o = o->parent())
        if (const Ref<Canvas> canvas = o->get<Canvas>()) outermost = canvas;
    return outermost;
}
std::vector<Ref<Canvas>> Canvas::shown() {
    std::vector<Ref<Canvas>> all;
    for (const Ref<Canvas>& canvas : running())
        if (!canvas->isInner()) all.push_back(canvas);
    // False sorts before true: canvases with a camera come first and lie beneath those without.
    // Equal ones keep the order of running().
    std::ranges::stable_sort(all, {}, [](const Ref<Canvas>& c) { return std::pair(!c->camera, c->sortingOrder); });
    return all;
}

// ---- The screen ----

float Canvas::pixelsPerUnit() const {
    if (referenceSize.x <= 0 || referenceSize.y <= 0) return 1;
    const Vector2 screen = theWindow().size();
    // A screen of 1920 by 1080 with a reference of 960 by 1080 gives 2 across and 1 down; a match
    // of 0.5 makes that 1.5.
    return screen.x / referenceSize.x * (1 - matchWidthOrHeight) + screen.y / referenceSize.y * matchWidthOrHeight;
}
Vector3 Canvas::toWorld(Vector2 screen) const {
    return camera ? camera->toWorld({screen.x, screen.y, distance}) : Vector3(screen);
}
Vector2 Canvas::toScreen(Vector3 world) const { return camera ? camera->toScreen(world).xy() : world.xy(); }

void Canvas::fitScreen() {
    const Ref<RectTransform> rect = transform().as<RectTransform>();
    const Vector2 screen = theWindow().size();
    const float height = (toWorld({0, screen.y}) - toWorld({0, 0})).length();
    // World units for each canvas unit. If the camera shows 10.8 units over 1080 pixels and a
    // canvas unit has 2 pixels, this is 0.02. Without a camera, world and screen are the same and
    // it is just the pixels per unit.
    const float scale = pixelsPerUnit() * height / screen.y;
    rect->localScale = {scale, scale, 1};
    rect->sizeDelta = screen * (1 / pixelsPerUnit());
    rect->pivot = {0.5f, 0.5f};
    rect->setRotation(camera ? camera->transform()->rotation() : Quaternion());
    rect->setPosition(toWorld(screen * 0.5f));
}

// ---- Each frame ----

void Canvas::refresh() {
    if (isInner()) return;
    fitScreen();
    const bool otherTree = treeVersion_ != object()->treeVersion();
    if (otherTree) {
        treeVersion_ = object()->treeVersion();
        collect();
    }
    const float scale = pixelsPerUnit();
    // New nodes may hold graphics that haven't been told the scale yet, so another tree counts
    // like another scale.
    if (scale != scale_ || otherTree)
        for (const std::size_t i : order_) nodes_[i].graphic->setPixelsPerUnit(scale);
    scale_ = scale;
    arrange();
    // place() has to stand first: it must run in each frame, and draw() needs its results. The
    // second condition catches graphics that went away, which no remaining node would report.
    if (place() || otherTree) draw();
}

/// Collects the nodes. In a fight something comes or goes in each frame: subtrees that didn't change keep theirs.
void Canvas::collect() {
    lastNodes_ = std::move(nodes_);
    forget();
    collect(object(), 0, 0, 0);
    lastNodes_.clear();
    for (std::size_t i = 0; i < nodes_.size(); ++i) {
        if (nodes_[i].graphic) order_.push_back(i);
        if (nodes_[i].layout) groups_.push_back(nodes_[i].layout);
        if (nodes_[i].fitter) fitters_.push_back(nodes_[i].fitter);
    }
    // Only the drawing order is sorted. nodes_ stays in tree order, which place() and the subtree
    // ranges need; the stable sort draws children over their parents when their order is equal.
    std::ranges::stable_sort(order_, {}, [&](std::size_t i) { return nodes_[i].order; });
}
/// `old` is the place of the object's node among the last ones, or behind them all if it had none.
void Canvas::collect(const Ref<SceneObject>& object, std::size_t parent, int order, std::size_t old) {
    Node node;
    node.transform = object->transform();
    node.rect = dynamic_cast<RectTransform*>(node.transform.get());
    node.parent = parent;
    node.treeVersion = object->treeVersion();
    for (const Ref<Component>& c : object->components()) {
        if (!c->isRunning()) continue;
        if (const auto graphic = c.as<Graphic>()) node.graphic = graphic;
        else if (const auto group = c.as<CanvasGroup>()) node.group = group;
        else if (const auto mask = c.as<RectMask>()) node.mask = mask;
        else if (const auto layout = c.as<LayoutGroup>()) node.layout = layout;
        else if (const auto fitter = c.as<SizeFitter>()) node.fitter = fitter;
        else if (const auto canvas = c.as<Canvas>(); canvas && !nodes_.empty()) {
            // An inner canvas lifts or lowers its whole subtree. The root's own order doesn't
            // count here, since it sorts whole canvases in shown().
            order += canvas->sortingOrder;
            node.hasCanvas = true;
        }
    }
    node.order = order;
    const std::size_t self = nodes_.size(), oldEnd = old < lastNodes_.size() ? lastNodes_[old].end : old;
    nodes_.push_back(std::move(node));
    // Siblings are looked for from here on, jumping from subtree to subtree. If A, B, C lose B,
    // the search for C starts at B, skips its subtree and finds C. A new child leaves `next` where
    // it is, so those behind it are still found; one that moved forward past others makes the
    // skipped ones count as new.
    std::size_t next = old + 1;  // where the next child's node among the last ones should be
    for (const Ref<SceneObject>& child : object->children()) {
        if (!child->isActiveInScene()) continue;
        const std::size_t place = nodes_.size();
        std::size_t at = next;
        while (at < oldEnd && lastNodes_[at].transform != child->transform()) at = lastNodes_[at].end;
        if (at >= oldEnd) at = lastNodes_.size();  // it is new
        else next = lastNodes_[at].end;
        if (!keep(child, self, order, at)) collect(child, self, order, at);
        // Passed on upwards, because keep() must not take over a subtree with an inner canvas: it
        // compares the order from above and wouldn't notice another sortingOrder inside.
        if (nodes_[place].hasCanvas) nodes_[self].hasCanvas = true;
    }
    // Set once all descendants are in, so that the subtree is the range from self up to, but
    // without, end. Access is by index, since the vector may have moved meanwhile.
    nodes_[self].end = nodes_.size();
}
bool Canvas::keep(const Ref<SceneObject>& object, std::size_t parent, int order, std::size_t old) {
    if (old >= lastNodes_.size() || lastNodes_[old].treeVersion != object->treeVersion() ||
        lastNodes_[old].order != order || lastNodes_[old].hasCanvas)
        return false;
    // Moves the whole range and shifts its indices: from 10 to 7, a parent 12 becomes 9 and an end
    // 15 becomes 12. The nodes bring their last place, alpha and clip along, so placeNode() can
    // still tell whether they changed.
    const std::size_t self = nodes_.size(), end = lastNodes_[old].end;
    for (std::size_t i = old; i < end; ++i) {
        Node& node = nodes_.emplace_back(std::move(lastNodes_[i]));
        node.parent = i == old ? parent : node.parent - old + self;
        node.end = node.end - old + self;
    }
    return true;
}

/// Widths first: the height of a text follows from its width.
void Canvas::arrange() const {
    const auto each = [](const auto& all, const auto& lay) {
        const LayoutGroup::Round round;
        for (const auto& one : all) guarded("layout", [&] { lay(*one); });
    };
    for (const bool height : {false, true}) {
        // Fitters come before groups in both rounds, first for the widths, then for the heights.
        each(fitters_, [&](SizeFitter& fitter) { fitter.fit(height); });
        each(groups_, [&](LayoutGroup& group) { group.arrange(height); });
    }
}

/// Places all nodes on the screen. True when something looks different from the last drawing.
bool Canvas::place() {
    bool changed = false;
    Node screen;
    const Vector2 middle = theWindow().size() * 0.5f;
    // Stands in for the parent of the root, whose middle lies in the middle of the screen.
    screen.place = {1, 0, 0, 1, middle.x, middle.y};
    for (std::size_t i = 0; i < nodes_.size(); ++i)
        if (placeNode(nodes_[i], i ? nodes_[nodes_[i].parent] : screen)) changed = true;
    return changed;
}

bool Canvas::placeNode(Node& node, const Node& parent) {
    const Placement before = node.place;
    const float alphaBefore = node.alpha;
    const bool shownBefore = node.shown;
    const auto clipBefore = node.clip;
    if (&node == &nodes_.front()) {
        node.size = node.rect->sizeDelta;
        // The root's world transform isn't used here: nodes are placed directly in screen pixels,
        // with or without a camera.
        node.place = {scale_, 0, 0, scale_, parent.place.x, parent.place.y};
    } else {
        if (node.rect) {
            const RectTransform* above = nodes_[node.parent].rect;
            node.rect->settleIn(parent.size, above ? above->pivot : Vector2());
            node.size = node.rect->sizeIn(parent.size);
        }
        node.place = parent.place.of(*node.transform.get());
    }
    node.alpha = parent.alpha;
    node.blocks = parent.blocks;
    node.usable = parent.usable;
    // Groups add up along the tree: alpha 0.5 inside 0.5 gives 0.25, and what a group above has
    // switched off can't be switched on again below.
    if (const CanvasGroup* group = node.group.get()) {
        node.alpha *= group->alpha;
        node.blocks = node.blocks && group->blocksRaycasts;
        node.usable = node.usable && group->interactable;
    }
    if (!node.rect) {
        node.clip = node.inner = parent.inner;
        return false;
    }
    node.rect->usable_ = node.usable;
    node.clip = node.inner = parent.inner;
    const Area cover = node.graphic || node.mask ? node.place.cover(node.rect->areaOf(node.size)) : Area();
    // A mask clips what is below it, not its own graphic, so its area goes into `inner` and not
    // into `clip`. Nested masks leave their common part.
    if (node.mask) node.inner = parent.inner ? parent.inner->within(cover) : cover;
    if (!node.graphic) return false;
    node.shown = node.alpha > 0 && isIn(node.clip, cover);
    // A graphic that just disappeared is a change, too; one that was hidden before isn't.
    if (!node.shown) return shownBefore;
    // Called on its own line, so that no other condition below can skip it.
    const bool redrawn = node.graphic.get()->refresh(node.size, node.rect->pivot);
    return redrawn || !shownBefore || node.place != before || node.alpha != alphaBefore || node.clip != clipBefore;
}

void Canvas::draw() {
    ++drawings_;
    list_.clear();
    for (const std::size_t i : order_) {
        const Node& node = nodes_[i];
        if (node.shown) node.graphic.get()->draw(list_, node.place, node.alpha, node.clip);
    }
}

std::vector<Ref<Graphic>> Canvas::hits(Vector2 screen) const {
    std::vector<Ref<Graphic>> found;
    const Area point{screen.x, screen.y, screen.x, screen.y};
    // Backwards through the drawing order, so the topmost graphic comes first.
    for (auto i = order_.rbegin(); i != order_.rend(); ++i) {
        const Node& node = nodes_[*i];
        const Ref<Graphic>& graphic = node.graphic;
        // The nodes date from the last refresh(), and a graphic may have stopped running since
        // then. Whether it is shown isn't asked, so a fully transparent one can be hit as well.
        if (!graphic || !graphic->isRunning() || !graphic->catchesPointer || !node.blocks || !isIn(node.clip, point))
            continue;
        // The point is taken back into the node's own coordinates, so turned and scaled graphics
        // are hit by their real outline and not by their cover.
        if (node.rect->areaOf(node.size).has(node.place.back(screen))) found.push_back(graphic);
    }
    return found;
}
