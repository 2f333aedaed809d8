// What the client does by itself when certain quests are finished.
#pragma once
#include "engine/core/describe.hpp"

class TaskFuncDo : public Object {
    CLASS(TaskFuncDo, Object);

public:
    /// Calls the function of that name; nothing happens for an unknown one.
    void OnFuncDo(const std::string& strFunc, const List<Value>& param);
    FIELD(bool, m_bStopAutoTask);  // the next quest doesn't begin by itself
};
