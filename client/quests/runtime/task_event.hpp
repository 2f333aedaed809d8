// What a quest's texts say, taken apart.
#pragma once
#include "client/quests/runtime/npc_task.hpp"
#include "client/quests/task_info.hpp"
#include "client/world/map/grid_index.hpp"

// clang-format off
ENUM(SpecialTaskTypeChild, int,
    SPECIALTASK1 = 1, SPECIALTASK2, SPECIALTASK3, SPECIALTASK4, SPECIALTASK5, SPECIALTASK6,
    SPECIALTASKDEFAULT = 255)
// clang-format on

/// One step in a dialog.
class DialogParameter : public Object {
    CLASS(DialogParameter, Object);

public:
    FIELD(std::string, dlgName);
    FIELD(std::string, ctrlName);       // what is pressed in it
    FIELD(std::string, targetDlgName);  // what then opens
};

/// A quest's target.
class TaskEvent : public Object {
    CLASS(TaskEvent, Object);

public:
    FIELD(std::string, m_strDescribe);
    FIELD(TaskTargrType, m_enTarget);
    FIELD(List<u32>, npcList);
    FIELD(List<u32>, mapidList);
    FIELD(List<int>, choosePanelBtn);
    FIELD(int, submitTaskID);
    FIELD(GridIndex, grid);
    FIELD(List<Ref<DialogParameter>>, dlgParamList);
    FIELD(std::string, specialTaskInfo);
    FIELD(SpecialTaskTypeChild, m_specialTaskTypeChild) = SpecialTaskTypeChild::SPECIALTASKDEFAULT;
    /// This map when it is one of them, or else the first one.
    u32 GetTargetMapID();
};

class NpcFunc : public Object {
    CLASS(NpcFunc, Object);

public:
    FIELD(std::string, btnName);
    FIELD(std::string, color);
    FIELD(std::string, strFunc);
};

/// A narrated line.
class NpcFilmTalk : public Object {
    CLASS(NpcFilmTalk, Object);

public:
    FIELD(u32, m_NarratorID);
    FIELD(std::string, m_TalkContent);
};

/// An NPC's menu.
class NpcVisit : public Object {
    CLASS(NpcVisit, Object);

public:
    FIELD(u32, m_NpcBaseID);
    FIELD(std::string, m_NpcName);
    FIELD(std::string, m_NpcNormalSay);
    FIELD(int, m_multyNum);
    FIELD(Ref<NpcTask>, mainNpcTask);
    FIELD(List<Ref<NpcTask>>, m_NpcTaskList);
    FIELD(List<Ref<NpcFunc>>, funcList);
};
