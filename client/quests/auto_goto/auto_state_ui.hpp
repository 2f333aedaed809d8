// Shows what the client does by itself: fight, walk, escort. A quest that is completed is seen for a moment.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "engine/animation/animator.hpp"

ENUM(EmAutoState, int, emNone, emYabiao, emBattle, emTask, emNav)

/// With a button that flies to where the player is led.
class VyAutoNavgationCtrl : public Component {
    CLASS(VyAutoNavgationCtrl, Component);

public:
    void Init(const Ref<VyAutoParam>& param);
    Ref<VyAutoParam> param() const;
    void setParam(const Ref<VyAutoParam>& param);
    void ClearState();  // for a control of the template
    void created() override;
    FIELD(Ref<VyUGUIButton>, goTrm);

private:
    FIELD(Ref<VyAutoParam>, _param);
};

class VyAutoStateUICtrl : public Component {
    CLASS(VyAutoStateUICtrl, Component);

public:
    void UpdateState(EmAutoState state, emTaskState taskState, const Ref<VyAutoParam>& param);
    FIELD(Ref<SceneObject>, yabiao);
    FIELD(Ref<SceneObject>, nav);
    FIELD(Ref<SceneObject>, battle);
    FIELD(Ref<Animator>, aniTask);
    FIELD(Ref<VyAutoNavgationCtrl>, m_NavCtrl);
};

class VyAutoStateUIManager : public SingletonTemplate<VyAutoStateUIManager> {
    CLASS(VyAutoStateUIManager, SingletonTemplate<VyAutoStateUIManager>);

public:
    void construct();
    void Init();  // whoever calls it first makes it
    void showNothing();

    // What the bus tells.
    void AutoBattleState(bool b);
    void AutoNavgationState(bool b, const Ref<VyAutoParam>& param);
    void StopAutoNavgationState();
    void AutoTaskState(emTaskState taskState);
    void AutoYaBiaoState(const Value& o1, const Value& o2, const Value& o3);
    /// Kept until the template has come.
    void SetState(EmAutoState state, emTaskState taskState, const Ref<VyAutoParam>& param);

private:
    void change(EmAutoState state, bool isOn, const Ref<VyAutoParam>& param = nullptr);
    void arrived(const Ref<SceneObject>& tree);
    FIELD(Ref<VyAutoStateUICtrl>, m_Ctrl);
    FIELD(EmAutoState, m_State);
    FIELD(emTaskState, m_TaskState);
    FIELD(Ref<VyAutoParam>, m_Param);
};
