// What content may make of the engine. Nobody signs it: allow nothing whose members or hooks decide what is loaded,
// checked or reached.
#include "engine/animation/animation_controller.hpp"
#include "engine/animation/animator.hpp"
#include "engine/animation/curve.hpp"
#include "engine/core/content.hpp"
#include "engine/input/box_collider.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/color.hpp"
#include "engine/render/material.hpp"
#include "engine/render/pixel_perfect.hpp"
#include "engine/render/property_block.hpp"
#include "engine/render/rect.hpp"
#include "engine/render/renderer.hpp"
#include "engine/render/sprite.hpp"
#include "engine/scene/transform.hpp"
#include "engine/scene/vector.hpp"
#include "engine/ui/canvas.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/event_trigger.hpp"
#include "engine/ui/graphic.hpp"
#include "engine/ui/joystick.hpp"
#include "engine/ui/layout.hpp"
#include "engine/ui/rect_transform.hpp"
#include "engine/ui/scroll_area.hpp"
#include "engine/ui/toggle.hpp"

// The constant is there for its initializer, which hands the list to Content along with the
// program's other static objects, so nobody has to call this. allowKinds() is given base classes
// that others derive from, as SpriteFrames does from StateBehaviour; allow() is given the types
// themselves.
static const bool isSaid = Content::say([] {
    // animation
    Content::allowKinds<StateBehaviour>();
    // A curve's text contains its keys as objects, so CurveKey is named beside Curve.
    Content::allow<Animator, Curve, CurveKey>();

    // input
    Content::allow<BoxCollider>();

    // render
    Content::allowKinds<Renderer>();
    Content::allow<Camera, Color, Material, PixelPerfect, PropertyBlock, Rect, Sprite>();

    // scene
    Content::allow<Quaternion, Transform, Vector2, Vector3>();

    // ui
    Content::allowKinds<Control, EventTrigger, Graphic, Joystick, LayoutGroup, MeshEffect>();
    // These are named one by one, unlike the bases above: a new type that derives from none of
    // those needs its own entry.
    Content::allow<Canvas, CanvasGroup, LayoutElement, RectMask, RectTransform, ScrollArea, SizeFitter, ToggleGroup>();
});
