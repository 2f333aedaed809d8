// The box that MsgDlg fills and shows.
#pragma once
#include "client/foundation/timer.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class DialogMessageTips : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogMessageTips, VyUGUI::VyUGUIDialogBase);

public:
    using Action = MsgDlg::Action;
    using Tick = MsgDlg::Tick;

    void Init(const Ref<SceneObject>& obj) override;
    void OnChangeScene() override;
    void destroyed() override;
    void disabled() override;  // a box that nobody sees doesn't answer by itself

    // Each of these asks a new question, and forgets everything about the last one.
    void SetMessageTips(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack = {},
                        const std::string& submitText = "确定", const std::string& cancelText = "取消");
    void SetMessageTips2(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText = "确定");
    void SetMessageTips2WithClose(const std::string& tips, const Action& SubmitCallBack,
                                  const std::string& submitText = "确定");
    void SetMessageTipsWithVIP(const std::string& title, const std::string& tips, const Action& SubmitCallBack,
                               const std::string& submitText = "确定");
    void SetTimeMessageTips(const Action& SubmitCallBack, const Action& CancelCallBack, int TimeOut,
                            const Tick& callBack);
    void SetTimeMessageTipsCountDown(const std::string& tips, const Action& SubmitCallBack,
                                     const Action& CancelCallBack, int TimeOut, const Tick& callBack,
                                     const std::string& submitText = "前往", const std::string& cancelText = "取消");
    void SetTipsDesc(const std::string& tips);
    // The first two answer the question. Each of the three closes the box.
    void SubmitClick();
    void CancelClick();
    void CloseDlg();
    bool refuse();  // as if 取消 were tapped; false when there is none

private:
    void ask(const std::string& tips, const Action& submit, const Action& cancel);
    void answer(Action action);
    void countDown(int seconds, const Tick& tick, const Timer::OnEventDelegate& step);
    void TimeEvent(Ref<Object> sender, Ref<VyEventArgs> args);
    void TimeEventCountDown(Ref<Object> sender, Ref<VyEventArgs> args);

    FIELD(Ref<VyUGUITextPro>, m_TipsDescriptionText);
    FIELD(Ref<VyUGUIButton>, m_BtnSubmit);
    FIELD(Ref<VyUGUITextPro>, m_BtnSubmitText);
    FIELD(Ref<VyUGUIButton>, m_BtnCancel);
    FIELD(Ref<VyUGUITextPro>, m_BtnCancelText);
    FIELD(Ref<VyUGUIButton>, m_CloseBtn);
    FIELD(Action, m_SubmitCallBack);
    FIELD(Action, m_CancelCallBack);
    FIELD(Tick, m_TimeOutCallBack);
    FIELD(Ref<Timer>, m_Timer);
    FIELD(int, m_TimeOut) = Timer::endless;  // seconds left
    bool hasCross_ = false;                  // in the template
};
