#include "ping.hpp"
#include "client/foundation/timer.hpp"

DESCRIBE(Ping) {
    METHODS(GetCmd, SendCmd, NeedCheckPing);
    READONLY(PingTime, PingTime);
    READONLY(FpsTime, FpsTime);
    READONLY(Instance, Instance);
}

void Ping::GetCmd() {
    HOT(GetCmd);
    logOnce("Ping::GetCmd isn't built yet");
}
void Ping::SendCmd() {
    HOT(SendCmd);
    logOnce("Ping::SendCmd isn't built yet");
}
double Ping::PingTime() const {
    HOT(PingTime);
    double sum = 0;
    for (const double sample : fs) sum += sample;
    return fs.empty() ? 0 : sum / fs.size();
}
double Ping::FpsTime() const {
    HOT(FpsTime);
    return fpstime * 1000;
}
bool Ping::NeedCheckPing() const {
    HOT(NeedCheckPing);
    logOnce("Ping::NeedCheckPing isn't built yet");
    return {};
}
