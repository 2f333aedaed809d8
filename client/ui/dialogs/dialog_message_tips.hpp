// The box that MsgDlg fills and shows.
#pragma once
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class DialogMessageTips : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogMessageTips, VyUGUI::VyUGUIDialogBase);

public:
    using Action = MsgDlg::Action;
    using Tick = MsgDlg::Tick;

    void Init(const Ref<SceneObject>& obj) override;
    void OnChangeScene() override;

    void SetMessageTips(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack,
                        const std::string& submitText, const std::string& cancelText);
    void SetMessageTips2(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText);
    void SetMessageTips2WithClose(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText);
    void SetMessageTipsWithVIP(const std::string& title, const std::string& tips, const Action& SubmitCallBack,
                               const std::string& submitText);
    void SetTimeMessageTips(const Action& SubmitCallBack, const Action& CancelCallBack, int TimeOut,
                            const Tick& callBack);
    void SetTimeMessageTipsCountDown(const std::string& tips, const Action& SubmitCallBack,
                                     const Action& CancelCallBack, int TimeOut, const Tick& callBack,
                                     const std::string& submitText, const std::string& cancelText);
    void SetTipsDesc(const std::string& tips);
    void SubmitClick();
    void CancelClick();
    void CloseDlg();
};
