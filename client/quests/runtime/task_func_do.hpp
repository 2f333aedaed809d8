// What the client does by itself when certain quests are finished. Their rows name one of these functions.
#pragma once
#include "engine/core/describe.hpp"

class TaskFuncDo : public Object {
    CLASS(TaskFuncDo, Object);

public:
    /// Calls the function of that name; nothing happens for an unknown one.
    void OnFuncDo(const std::string& strFunc, const List<Value>& param);
    FIELD(bool, m_bStopAutoTask);  // the next quest doesn't begin by itself

    // Each gets the finished quest's TaskTarget first.
    void OnTaskFinishFly(const List<Value>& param);
    void OnTaskFinishCountDownFly(const List<Value>& param);
    void OnTaskVisitDialog(const List<Value>& param);
    void OnTaskVisitNPC86(const List<Value>& param);
    void OnTaskVisitNPC102(const List<Value>& param);
    void OnTaskVisitNPC85(const List<Value>& param);
    void OnTaskVusutOpenMainCityButtomPanel(const List<Value>& param);
    void OnVisitOpenDialog(const List<Value>& param);
    void OnTaskFinishDo(const List<Value>& param);
    void zhanshenJuexing(const List<Value>& param);
    void shenyiJuexing(const List<Value>& param);
    void ChongWuJueXing(const List<Value>& param);
    void EmptyScript(const List<Value>& param);

    void OnTaskVisitNPC(u32 npcID);
};
