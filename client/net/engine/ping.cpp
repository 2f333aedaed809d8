/*
 * Measures once a second how long the server takes to answer. TimerRunning turns the two stamps
 * into a sample, stamps a new start and sends the next question; GetCmd stamps the answer whenever
 * it comes in between. PingTime averages the samples, and FpsTime reports the frame time that the
 * same tick stored.
 */
#include "ping.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(Ping) {
    READONLY(PingTime, PingTime);
    READONLY(FpsTime, FpsTime);
}

void Ping::construct() {
    HOT(construct);
    recordTime = theClock().realTime();
    timer = make<Timer>(1000, Timer::endless);
    timer->addEventListener(on<&Ping::TimerRunning>(this));
    timer->Start();
}
void Ping::GetCmd() {
    HOT(GetCmd);
    recordTime2 = theClock().realTime();
}
void Ping::SendCmd() {
    HOT(SendCmd);
    CMDFunc::Send(newRequest<msg::stClientPingCmd>(), true);
}

double Ping::PingTime() const {
    HOT(PingTime);
    double sum = 0;
    for (const double sample : fs) sum += sample;
    return fs.empty() ? 0 : sum / fs.size();
}
double Ping::FpsTime() const {
    HOT(FpsTime);
    return fpstime * 1000.0;
}
bool Ping::NeedCheckPing() const {
    HOT(NeedCheckPing);
    return VySceneManager::Instance()->isAt(EnumSceneType::MAINCITY_STAGE) &&
           !UserInfo::Instance()->WaitClientIsReady && !VyNetworkEngine::Instance()->IsOfflineReConnecting();
}

void Ping::TimerRunning(Ref<Object> sender, Ref<VyEventArgs> args) {
    HOT(TimerRunning, sender, args);
    if (!NeedCheckPing()) return;
    constexpr int most = 6;
    constexpr double noAnswer = 999;
    // Makes room first, so that at most six samples count in the mean.
    if (fs.size() >= most) fs.removeAt(0);
    // An answer 0.08 seconds after the question gives 80. With no answer both stamps are still
    // equal, so the difference is 0 and counts as 999.
    const double sample = (recordTime2 - recordTime) * 1000;
    fs.add(sample > 0 ? sample : noAnswer);
    recordTime = recordTime2 = theClock().realTime();  // one reading: two would look like a very fast answer
    if (VyNetworkEngine::Instance()->Connected()) SendCmd();
    fpstime = static_cast<float>(theClock().delta());
}
