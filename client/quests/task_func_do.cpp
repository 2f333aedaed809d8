/*
 * Describes TaskFuncDo; OnFuncDo() leaves a log line and calls nothing by name.
 */
#include "task_func_do.hpp"

DESCRIBE(TaskFuncDo) { METHODS(OnFuncDo); }

void TaskFuncDo::OnFuncDo(const std::string& strFunc, const List<Value>& param) {
    HOT(OnFuncDo, strFunc, param);
    logOnce("TaskFuncDo::OnFuncDo isn't built yet");
}
