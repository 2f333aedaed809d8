// Lets the scripts work in every frame.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/script/environment.hpp"

class LuaUpdate : public Component {
    CLASS(LuaUpdate, Component);

public:
    /// Looks for UpdateEvent.OnUpdate. Without an environment it rests.
    void Begin(const Ref<ScriptEnvironment>& env);
    void update() override;
    void destroyed() override;

    FIELD(Ref<ScriptEnvironment>, Env);
    static inline double lastGCTime = 0;
    static constexpr double GCInterval = 1;  // seconds between two collections of what the scripts dropped

private:
    FIELD(Ref<Keyed>, table);
    FIELD(Callback<void(Ref<Keyed>)>, OnUpdate);
};
