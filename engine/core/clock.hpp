// The one clock of the program. Nothing else reads the system's time, so tests step it by hand.
#pragma once

class Clock {
public:
    /// Begins a frame `seconds` after the last one.
    void advance(double seconds);

    double time() const { return time_; }                     // game time: stands still while scale is 0
    double unscaledTime() const { return unscaledTime_; }     // both count from the start, at the frame's beginning
    double delta() const { return unscaledDelta_ * scale_; }  // the frame's share of each
    double unscaledDelta() const { return unscaledDelta_; }
    long frame() const { return frame_; }
    double scale() const { return scale_; }
    void setScale(double scale) { scale_ = scale < 0 ? 0 : scale; }

    /// Steady seconds right now, also in the middle of a frame: for measuring.
    double realTime() const;
    /// Seconds since 1970-01-01 UTC right now.
    double wallTime() const;
    /// From now on both only move with advance() and this.
    void setByHand(double realTime, double wallTime);

private:
    double time_ = 0;
    double unscaledTime_ = 0;
    double unscaledDelta_ = 0;
    double scale_ = 1;
    long frame_ = 0;
    bool byHand_ = false;
    double realTime_ = 0;
    double wallTime_ = 0;
};

Clock& theClock();
