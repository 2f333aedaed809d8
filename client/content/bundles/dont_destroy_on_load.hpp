// Keeps its object, with everything below, when another scene is loaded.
#pragma once
#include "engine/scene/scene_object.hpp"

class DontDestroyOnLoad : public Component {
    CLASS(DontDestroyOnLoad, Component);

public:
    void created() override;
};
