/*
 * Quitting only sets flags and a status for the main loop to read, while pausing and shutting down
 * tell every component and then run the saving listeners.
 */
#include "application.hpp"
#include "frame.hpp"
#include "scenes.hpp"

namespace {
template<class F> void tellAll(F&& tell) {
    // Walks a copy of the roots, as a hook may add or destroy some.
    for (const Ref<SceneObject>& root : theScenes().roots().copy())
        for (const Ref<Component>& c : root->getInChildren<Component>(true))
            if (c) guarded(c->classOf().name, [&] { tell(*c); });
}
}  // namespace

void Application::quit(int status) {
    if (quitting_) return;  // the first reason counts
    quitting_ = true;
    status_ = status;
}

void Application::restart() {
    restarting_ = !quitting_;
    quit(0);
}

void Application::pause(bool paused) {
    tellAll([&](Component& c) { c.applicationPaused(paused); });
    theFrame().saving.callGuarded("saving");  // there may be no further frame
}

void Application::shutDown() {
    playing_ = false;
    tellAll([](Component& c) { c.applicationQuit(); });
    // After the quit hooks, which so still find their objects, and before the last saving.
    theScenes().destroyAll();
    theFrame().saving.callGuarded("saving");
    Object::sweep();
}

Application& theApplication() {
    static Application application;
    return application;
}
