/*
 * Runs one frame in a fixed order: clock, input and loaded content, new components, fixed steps,
 * updates, late updates, destruction, layout, drawing and saving. add() sorts a component into
 * lists by the hooks its class has, and startNew() must set started_ before call() reaches it.
 * Destruction is queued and done at two points of the frame.
 */
#include "frame.hpp"
#include <algorithm>
#include "engine/core/clock.hpp"
#include "scenes.hpp"
#include "schedule.hpp"

void Frame::run(double seconds) {
    theClock().advance(seconds);
    began_ = theClock().realTime();
    // Moves a tenth of the way to the new length: from 1, a frame of 1/30 s counts as 2 and gives
    // 1.1.
    slowness_ += (std::clamp(seconds * 60, 1.0, 20.0) - slowness_) / 10;  // one long frame alone changes little
    input.callGuarded("input");
    web.callGuarded("web");
    assets.callGuarded("assets");
    theScenes().step();
    startNew();

    fixedTime_ += theClock().delta();
    // Time below one step is kept for the next frame. With 0.31 s there are fifteen steps: ten
    // call the hooks, five only use up time, and 0.01 s stays.
    for (int i = 0; fixedTime_ >= fixedStep_; fixedTime_ -= fixedStep_)
        if (i++ < mostFixedSteps_) call(fixed_, &Component::fixedUpdate);

    call(updated_, &Component::update);
    theSchedule().runDue();
    animation.callGuarded("animation");
    tweens.callGuarded("tweens");
    late.callGuarded("late");
    call(lateUpdated_, &Component::lateUpdate);
    destroyDying();
    layout.callGuarded("layout");
    drawing.callGuarded("drawing");

    theSchedule().runEndOfFrame();
    // Takes what was marked for destruction since the first pass, during layout, drawing or the
    // end-of-frame calls.
    destroyDying();
    saving.callGuarded("saving");
    Object::sweepSome();
}

double Frame::spareTime() const { return std::max(share(0.001), began_ + share(0.003) - theClock().realTime()); }

void Frame::add(const Ref<Component>& component) {
    const u8 hooks = component->classOf().hooks;
    if (!hooks) return;  // most components have no such hooks, for example every transform
    new_.push_back(component);
    if (hooks & Component::FixedUpdate) fixed_.push_back(component);
    if (hooks & Component::Update) updated_.push_back(component);
    if (hooks & Component::LateUpdate) lateUpdated_.push_back(component);
}

void Frame::startNew() {
    Components sleeping;
    // The list is emptied first, since started() may create components that add themselves to it.
    for (const Ref<Component>& c : std::exchange(new_, {})) {
        if (c->isEnding()) continue;
        if (!c->running_) {
            sleeping.push_back(c);
            continue;
        }
        c->started_ = true;
        c->hook([&] { c->started(); });
    }
    // Those still asleep go before the ones added meanwhile, which keeps the order of creation.
    new_.insert(new_.begin(), sleeping.begin(), sleeping.end());
}

// Works by index, because a hook may add to the list and move its storage. Destroyed components
// are dropped in the same pass, and the rest keep their order: of A, B, C with B destroyed and D
// added meanwhile, A, C, D remain.
void Frame::call(Components& those, void (Component::*method)()) {
    const std::size_t count = those.size();  // components made meanwhile wait for the next frame
    std::size_t kept = 0;
    for (std::size_t i = 0; i < count; ++i) {
        Component& c = *those[i].get();
        if (c.running_ && c.started_) c.hook([&] { (c.*method)(); });
        if (c.isDestroyed()) continue;
        if (kept != i) std::swap(those[kept], those[i]);
        ++kept;
    }
    those.erase(those.begin() + static_cast<std::ptrdiff_t>(kept), those.begin() + static_cast<std::ptrdiff_t>(count));
}

void Frame::destroyDying() {
    // Whatever a destroyed() hook marks during this walk waits for the next pass.
    for (const Ref<Object>& o : std::exchange(dying_, {})) {
        guarded("destroying later", [&] {
            if (const auto component = o.as<Component>()) component->destroyNow();
            else if (const auto object = o.as<SceneObject>()) object->destroyNow();
        });
    }
}

Frame& theFrame() {
    static Frame& frame = *new Frame;
    return frame;
}
