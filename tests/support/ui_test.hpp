// A test with a canvas: builds controls in a line, and touches them as a phone would.
#pragma once
#include "engine/render/window.hpp"
#include "engine/ui/canvas.hpp"
#include "engine/ui/events.hpp"
#include "tests/support/picture_test.hpp"

class UiTest : public PictureTest {
protected:
    void SetUp() override {
        PictureTest::SetUp();
        theWindow().resize(1280, 720);
        frames(1, 1);  // the last test's presses are long ago
        canvas = make<SceneObject>("Canvas")->add<Canvas>();
    }
    void TearDown() override {
        theEvents().select(nullptr);
        canvas = nullptr;
        PictureTest::TearDown();
    }

    /// A new object with that component. The place is its middle, counted from its parent's lower left corner.
    template<class T>
    static Ref<T> add(const Ref<SceneObject>& parent, const std::string& name, Vector2 at, Vector2 size) {
        const auto object = make<SceneObject>(name);
        object->transform()->setParent(parent->transform(), false);
        const auto component = object->add<T>();
        const auto rect = object->getOrAdd<RectTransform>();
        rect->anchorMin = rect->anchorMax = {0, 0};
        rect->sizeDelta = size;
        rect->setAnchoredPosition(at);
        return component;
    }
    template<class T> Ref<T> add(const std::string& name, Vector2 at, Vector2 size) {
        return add<T>(canvas->object(), name, at, size);
    }
    static Ref<RectTransform> rectOf(const Ref<Component>& c) { return c->transform().as<RectTransform>(); }

    /// True when the interface took it. It arrives at once, not with the next frame.
    static bool happens(InputEvent event) {
        theInput().events(event);
        return event.used;
    }
    static bool touch(InputKind kind, int finger, Vector2 at) {
        InputEvent event;
        event.kind = kind;
        event.pointer = finger;
        event.position = at;
        return happens(event);
    }
    static void tap(Vector2 at, int finger = 0) {
        touch(InputKind::Press, finger, at);
        touch(InputKind::Release, finger, at);
    }
    /// In steps of a frame each.
    static void swipe(Vector2 from, Vector2 to, int steps = 5, int finger = 0) {
        touch(InputKind::Press, finger, from);
        for (int i = 1; i <= steps; ++i) {
            touch(InputKind::Move, finger, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            frames(1);
        }
        touch(InputKind::Release, finger, to);
    }

    Ref<Canvas> canvas;
};
