// Measures how long the game server takes to answer.
#pragma once
#include "client/foundation/singleton.hpp"

class Timer;

class Ping : public SingletonTemplate<Ping> {
    CLASS(Ping, SingletonTemplate<Ping>);

public:
    void GetCmd();  // the answer is there
    void SendCmd();
    double PingTime() const;  // milliseconds, the mean of the last ones; 0 without any
    double FpsTime() const;   // of the last frame
    bool NeedCheckPing() const;

    FIELD(Ref<Timer>, timer);
    FIELD(List<double>, fs);  // the last six, oldest first
    FIELD(float, fpstime);
};
