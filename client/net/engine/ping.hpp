// The heartbeat: how long the server takes to answer, and a sign of life for it.
#pragma once
#include "client/foundation/timer.hpp"

/// Runs from its first use on. Times are steady seconds.
class Ping : public SingletonTemplate<Ping> {
    CLASS(Ping, SingletonTemplate<Ping>);

public:
    void construct();
    void GetCmd();  // an answer came
    void SendCmd();
    double PingTime() const;  // the mean of the last answers in milliseconds; 0 before the first
    double FpsTime() const;   // of a frame, in milliseconds
    bool NeedCheckPing() const;

    FIELD(double, recordTime);   // the last question
    FIELD(double, recordTime2);  // the last answer
    FIELD(Ref<Timer>, timer);
    FIELD(List<double>, fs);  // milliseconds, the oldest first
    FIELD(float, fpstime);

private:
    void TimerRunning(Ref<Object> sender, Ref<VyEventArgs> args);
};
