// Goes on with the main quest when the player does nothing.
#pragma once
#include "client/foundation/singleton.hpp"

class VyAutoTaskManager : public Singleton<VyAutoTaskManager> {
    CLASS(VyAutoTaskManager, Singleton<VyAutoTaskManager>);

public:
    void Init();
    void AutoTask();  // now
    void BreakAutoTask();
    // Whoever is at work himself isn't disturbed.
    void ResetChecker();
    void ResetChecker2();
    void ResetTimerCD();
    void Clear();

    FIELD(bool, isNeedProcessAutoTask);  // the quest goes on as soon as Init() is called
};

class VyAutoStateUIManager : public SingletonTemplate<VyAutoStateUIManager> {
    CLASS(VyAutoStateUIManager, SingletonTemplate<VyAutoStateUIManager>);

public:
    void Init();
};
