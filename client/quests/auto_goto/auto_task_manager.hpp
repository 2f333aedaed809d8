// Goes on with the main quest when the player does nothing, and hints at what could be done.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/foundation/timer.hpp"
#include "client/world/map/tiles/map_rows.hpp"

class VyAutoTaskManager : public Singleton<VyAutoTaskManager> {
    CLASS(VyAutoTaskManager, Singleton<VyAutoTaskManager>);

public:
    void created() override;
    void Init();  // begins to watch; scripts call it in the world
    void Clear();
    void AutoTask();  // goes on with the quest now
    void BreakAutoTask();
    void AddDeleGate(const Callback<void()>& action);  // next time this instead of the quest
    void ClearDeleGate();
    // The time without anything to do counts anew: players who do something aren't disturbed.
    void ResetChecker();
    void ResetChecker2();
    void ResetTimerCD();

    void Checker(const Ref<Object>& sender, const Ref<VyEventArgs>& args);   // idle for long enough
    void Checker2(const Ref<Object>& sender, const Ref<VyEventArgs>& args);  // for a hint
    bool stopAutoTask();                                                     // whether something keeps the player here
    bool IsWeiZhiAnDian() const;
    bool StopAutoTask() const;
    void setStopAutoTask(bool stop);

    FIELD(Ref<Timer>, timer) = make<Timer>(10000, Timer::endless);
    FIELD(Ref<Timer>, timerTaskGuilde) = make<Timer>(2000, Timer::endless);
    FIELD(Callback<void()>, aAction);
    FIELD(bool, bIsInited);
    FIELD(bool, isNeedProcessAutoTask);  // the quest goes on as soon as Init() is called
    FIELD(Ref<MapInfo>, mapInfo);
    FIELD(bool, isAutoTasking);
    FIELD(List<std::string>, _dialogName);  // while one of these is there, nothing begins
    FIELD(bool, m_StopAutoTask);

private:
    void listen(bool begins);
};
