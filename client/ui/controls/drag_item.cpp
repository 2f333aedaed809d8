/*
 * Handles several kinds of dragging and the drop that can follow. DragItem puts a copy of itself
 * on the canvas for each finger and keeps it in dicDragItem until end() destroys it, and DropItem
 * passes the dropped item to its callback. DragEvent forwards drags to callbacks and can switch
 * the joysticks off meanwhile, while UIDragEvent moves its own object after a long hold. The three
 * that drag also clean up in disabled(), since an object can fall asleep in mid-drag.
 */
#include "drag_item.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/core/clock.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(DragItem) {}
DESCRIBE(DropItem) {}
DESCRIBE(DragEvent) {}
DESCRIBE(UIDragEvent) { ENUMS(DragState); }
DESCRIBE_ALL(EmptyCast)

static bool isDrag(UiEvent kind) {
    return kind == UiEvent::BeginDrag || kind == UiEvent::Drag || kind == UiEvent::EndDrag;
}

// ---- DragItem ----

void DragItem::OnBeginDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnBeginDrag, eventData);
    const Ref<SceneObject> parent = object()->parent();
    // The search starts at the parent, so a Canvas on the item itself doesn't count.
    const auto canvas = parent ? parent->getComponentInParent(Canvas::classInfo().ref()) : nullptr;
    if (!canvas) return;
    end(eventData->pointerId);  // the end of the finger's last drag got lost

    const Ref<SceneObject> copy = object()->clone(canvas->object());
    // Left in place, the entries would let the copy's own disabled() end drags that aren't its
    // own.
    for (const Ref<DragItem>& item : copy->getInChildren<DragItem>(true)) item->dicDragItem.clear();  // the original's
    const auto rect = copy->transform().as<RectTransform>();
    rect->setPosition(transform()->position());
    rect->setRotation(transform()->rotation());
    rect->localScale = transform()->localScale;
    // Set, since the original may stretch with its slot.
    rect->setSize(transform().as<RectTransform>()->size());
    copy->getOrAdd<CanvasGroup>()->blocksRaycasts = false;  // the slot below gets the drop
    dicDragItem.set(eventData->pointerId, rect);
    SetItemPosition(eventData);
    if (OnDragBeginEvent) OnDragBeginEvent();
}
void DragItem::OnDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnDrag, eventData);
    SetItemPosition(eventData);
    if (OnDragEvent) OnDragEvent();
}
void DragItem::OnEndDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnEndDrag, eventData);
    end(eventData->pointerId);
}
void DragItem::SetItemPosition(const Ref<PointerEvent>& eventData) {
    HOT(SetItemPosition, eventData);
    const Ref<RectTransform> copy = dicDragItem.get(eventData->pointerId);
    if (!copy) return;
    copy->setPosition(Canvas::around(*copy->object())->toWorld(eventData->position));
    // Shifts the copy by half its size: one of 100 by 80 moves by (-50, 40) from the finger.
    copy->setAnchoredPosition(copy->anchoredPosition() + copy->size() * Vector2(-0.5f, 0.5f));
}
// Ends one finger's drag: the callback runs first, while the copy still exists, then the entry and
// the copy go. Without a copy nobody is told, so OnBeginDrag() can call this in advance, and a
// late OnEndDrag() for a drag that has already ended changes nothing.
void DragItem::end(int finger) {
    const Ref<RectTransform> copy = dicDragItem.get(finger);
    if (ending_.indexOf(finger) >= 0) return;  // the callback has ended the drag by putting this object to sleep
    if (copy && OnDragEndEvent) {
        ending_.add(finger);
        guarded("a drag's end", [this] { OnDragEndEvent(); });
        ending_.removeLast(finger);
    }
    dicDragItem.remove(finger);
    if (copy) copy->object()->destroyLater();
}
void DragItem::disabled() {
    HOT(disabled);
    for (const auto& [finger, copy] : dicDragItem) guarded("DragItem", [&, id = finger] { end(id); });
}
bool DragItem::handles(UiEvent kind) const { return isDrag(kind); }
void DragItem::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::BeginDrag) OnBeginDrag(event);
    if (kind == UiEvent::Drag) OnDrag(event);
    if (kind == UiEvent::EndDrag) OnEndDrag(event);
}

// ---- DropItem ----

void DropItem::OnDrop(const Ref<PointerEvent>& eventData) {
    HOT(OnDrop, eventData);
    const Ref<SceneObject> dragged = eventData->dragged();
    if (!dragged) return;
    if (DropEvent) DropEvent(dragged->get<DragItem>());
    else logWarning("拖拽结束事件为null");
}

// ---- DragEvent ----

static void enableJoysticks(bool enable) {
    if (const Ref<VyUGUITools> tools = VyUGUITools::Instance()) tools->EnableJoyStick(enable);
}
void DragEvent::OnBeginDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnBeginDrag, eventData);
    // Recorded before the callback: if that puts this object to sleep, disabled() ends the drag,
    // and the joysticks aren't switched off below once drags_ is empty again.
    drags_.push_back(eventData);
    if (onBeginDrag) onBeginDrag(eventData);
    if (isMutexJoystick && !drags_.empty()) enableJoysticks(false);
}
void DragEvent::OnDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnDrag, eventData);
    if (onDrag) onDrag(eventData);
}
void DragEvent::OnEndDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnEndDrag, eventData);
    if (std::erase(drags_, eventData) == 0) return;  // the drag has ended already, when this object fell asleep
    if (onEndDrag) guarded("DragEvent", [&] { onEndDrag(eventData); });
    // With two fingers dragging, the joysticks come back only when the second lets go.
    if (isMutexJoystick && drags_.empty()) enableJoysticks(true);
}
void DragEvent::disabled() {
    HOT(disabled);
    // Walks over a copy, since OnEndDrag() erases from drags_.
    for (const Ref<PointerEvent>& drag : std::vector(drags_)) OnEndDrag(drag);
}
bool DragEvent::handles(UiEvent kind) const {
    // isMutexJoystick alone is enough, as the joysticks must be switched even when no callback is
    // set.
    return isDrag(kind) && (onBeginDrag || onDrag || onEndDrag || isMutexJoystick);
}
void DragEvent::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::BeginDrag) OnBeginDrag(event);
    if (kind == UiEvent::Drag) OnDrag(event);
    if (kind == UiEvent::EndDrag) OnEndDrag(event);
}

// ---- UIDragEvent ----

/// Where the finger is in the world of the object's canvas.
static Vector3 pointOf(const Ref<PointerEvent>& finger, const Ref<SceneObject>& object) {
    const Ref<Canvas> canvas = Canvas::around(*object);
    return canvas ? canvas->toWorld(finger->position) : Vector3(finger->position);
}
void UIDragEvent::OnPointerDown(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerDown, eventData);
    // The first finger keeps the object until it lets go; others are ignored.
    if (finger_) return;
    finger_ = eventData;
    // An object at x 300 grabbed at 320 gets the offset -20, so a finger at 500 later puts it at
    // 480.
    _offset = transform()->position() - pointOf(finger_, object());
    _state = DragState::BEGAN;
}
void UIDragEvent::OnPointerUp(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerUp, eventData);
    if (eventData == finger_) letGo();
}
void UIDragEvent::update() {
    HOT(update);
    // DRAG implies that finger_ is set, because letGo() resets both together. Movement made during
    // the hold is applied at once when dragging starts, as the offset dates from the grab.
    if (_state == DragState::DRAG) transform()->setPosition(pointOf(finger_, object()) + _offset);
    if (_state != DragState::BEGAN) return;
    _time += static_cast<float>(theClock().delta());
    if (_time < 1.2f) return;
    _state = DragState::DRAG;
    _time = 0;
}
void UIDragEvent::disabled() {
    HOT(disabled);
    letGo();
}
void UIDragEvent::letGo() {
    finger_ = nullptr;
    _time = 0;
    _offset = {};
    _state = DragState::NORMAL;
}
bool UIDragEvent::handles(UiEvent kind) const { return kind == UiEvent::PointerDown || kind == UiEvent::PointerUp; }
void UIDragEvent::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerDown) OnPointerDown(event);
    if (kind == UiEvent::PointerUp) OnPointerUp(event);
}
