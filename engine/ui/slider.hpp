// A knob on a track: sliders and scroll bars.
#pragma once
#include "control.hpp"

ENUM(TrackDirection, int, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

/// What both have in common: a value from 0 to 1 that follows the pointer along the knob's parent.
class Track : public Control {
    CLASS(Track, Control);

public:
    FIELD(TrackDirection, direction) = TrackDirection::LeftToRight;
    FIELD(Ref<RectTransform>, knob);  // what players hold
    FIELD(Event<float>, valueChanged);

    bool handles(UiEvent kind) const override { return kind == UiEvent::Drag || Control::handles(kind); }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void disabled() override;

protected:
    bool isVertical() const { return direction >= TrackDirection::BottomToTop; }
    /// The pointer is at `along`, from 0 to 1 on the track, and holds the knob `grip` away from its middle.
    virtual void follow(float along, float grip) = 0;
    /// Stretches a part over this much of its parent.
    void span(const Ref<RectTransform>& part, float from, float to) const;

private:
    float along(const RectTransform& track, const PointerEvent& event) const;
    Ref<PointerEvent> finger_;  // the one that holds it: others don't disturb
    float grip_ = 0;
};

class Slider : public Track {
    CLASS(Slider, Track);

public:
    FIELD(Ref<RectTransform>, fill);  // the part of the track up to the knob
    FIELD(float, minimum) = 0;
    FIELD(float, maximum) = 1;
    FIELD(bool, wholeNumbers) = false;

    float value() const { return value_; }
    void setValue(float value);

protected:
    void showState() override;
    void follow(float along, float grip) override;

private:
    FIELD(float, value_) = 0;
};

class ScrollBar : public Track {
    CLASS(ScrollBar, Track);

public:
    FIELD(float, size) = 0.2f;  // the knob's size, from 0 to 1: how much of the content can be seen

    float value() const { return value_; }
    void setValue(float value);
    /// Shows where the scrolled content is, without telling the listeners.
    void show(float value, float size);

protected:
    void showState() override;
    void follow(float along, float grip) override;

private:
    FIELD(float, value_) = 0;
};
