// Small helpers on the objects of the interface's scene.
#pragma once
#include "engine/scene/scene_object.hpp"
#include "engine/text/font.hpp"

/// Lets its canvas keep the design's height on screens wider than 16:9, and its width on all others.
class CanvasMathSize : public Component {
    CLASS(CanvasMathSize, Component);

public:
    void created() override;
    void update() override;

private:
    void choose();
    Vector2 screen_;  // the screen's size when that was last chosen
};

/// Gives a font the program's own one for characters that it lacks.
class CheckFonts : public Component {
    CLASS(CheckFonts, Component);

public:
    FIELD(Ref<Font>, SystemFont);
    void created() override;
};

class UICompatibility : public Component {
    CLASS(UICompatibility, Component);

public:
    void SetCompatibility(bool value);
};

/// Later calls that end when its object falls asleep.
class UIRoutineCom : public Component {
    CLASS(UIRoutineCom, Component);

public:
    void WaitForSeconds(float time, const Callback<void()>& action);
};
