// Measuring time without ticking.
#pragma once
#include "client/foundation/singleton.hpp"

/// A window of game time: safe until it has passed.
class VySafeTimer : public Object {
    CLASS(VySafeTimer, Object);

public:
    void Start(float fSafeTime);
    bool IsSafe() const;
    FIELD(float, m_fSecSetSafeTime);
    FIELD(double, m_fSecStartTime);
};

/// How long this frame has taken so far.
class VyStopWatcher : public Singleton<VyStopWatcher> {
    CLASS(VyStopWatcher, Singleton<VyStopWatcher>);

public:
    float curFrameElapsedTime() const;  // whole milliseconds
    void created() override;
    void update() override;

private:
    double timeWatch_ = 0;
};
