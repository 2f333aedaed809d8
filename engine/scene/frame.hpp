// One frame of the program. What happens when stands here and nowhere else.
#pragma once
#include "scene_object.hpp"

class Frame {
public:
    /// Everything that happens in one frame, `seconds` after the last one began.
    void run(double seconds);
    /// How many seconds of each frame work may take that can also go on later: `seconds` at full speed, more where
    /// frames take longer, or such work would hardly get on.
    double share(double seconds) const { return seconds * slowness_; }
    /// The share that is left of this frame: less after much other work, but always some.
    double spareTime() const;

    // Where the other parts of the engine take their turn; each listener is guarded.
    Event<> input;      // what the player does
    Event<> web;        // answers of web servers
    Event<> assets;     // content that other threads have ready
    Event<> animation;  // state machines
    Event<> tweens;
    Event<> late;  // before the components' late updates
    Event<> layout;
    Event<> drawing;
    Event<> saving;  // the frame's last: writes what must outlive the program. Also called when that pauses or ends

    /// Ends the object when the updates are over, so that it isn't drawn again; if told later, at the frame's end.
    void destroyLater(Ref<Object> objectOrComponent) { dying_.push_back(std::move(objectOrComponent)); }

private:
    friend class SceneObject;
    using Components = std::vector<Ref<Component>>;
    void add(const Ref<Component>& component);
    void startNew();
    void call(Components& those, void (Component::*method)());
    void destroyDying();

    static constexpr double fixedStep_ = 0.02;
    static constexpr int mostFixedSteps_ = 10;  // after a long pause the rest is dropped
    double fixedTime_ = 0;
    double began_ = 0;
    double slowness_ = 1;  // the usual length of frames, in sixtieths of a second

    Components new_, fixed_, updated_, lateUpdated_;  // in order of creation
    std::vector<Ref<Object>> dying_;
};

Frame& theFrame();
