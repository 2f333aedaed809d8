#include "dialog_message_tips.hpp"

DESCRIBE(DialogMessageTips) {
    METHODS(Init, OnChangeScene, SetMessageTips, SetMessageTips2, SetMessageTips2WithClose, SetMessageTipsWithVIP,
            SetTimeMessageTips, SetTimeMessageTipsCountDown, SetTipsDesc, SubmitClick, CancelClick, CloseDlg);
}

void DialogMessageTips::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    logOnce("DialogMessageTips::Init isn't built yet");
}
void DialogMessageTips::OnChangeScene() {
    HOT(OnChangeScene);
    logOnce("DialogMessageTips::OnChangeScene isn't built yet");
}
void DialogMessageTips::SetMessageTips(const std::string& tips, const Action& SubmitCallBack,
                                       const Action& CancelCallBack, const std::string& submitText,
                                       const std::string& cancelText) {
    HOT(SetMessageTips, tips, SubmitCallBack, CancelCallBack, submitText, cancelText);
    logOnce("DialogMessageTips::SetMessageTips isn't built yet");
}
void DialogMessageTips::SetMessageTips2(const std::string& tips, const Action& SubmitCallBack,
                                        const std::string& submitText) {
    HOT(SetMessageTips2, tips, SubmitCallBack, submitText);
    logOnce("DialogMessageTips::SetMessageTips2 isn't built yet");
}
void DialogMessageTips::SetMessageTips2WithClose(const std::string& tips, const Action& SubmitCallBack,
                                                 const std::string& submitText) {
    HOT(SetMessageTips2WithClose, tips, SubmitCallBack, submitText);
    logOnce("DialogMessageTips::SetMessageTips2WithClose isn't built yet");
}
void DialogMessageTips::SetMessageTipsWithVIP(const std::string& title, const std::string& tips,
                                              const Action& SubmitCallBack, const std::string& submitText) {
    HOT(SetMessageTipsWithVIP, title, tips, SubmitCallBack, submitText);
    logOnce("DialogMessageTips::SetMessageTipsWithVIP isn't built yet");
}
void DialogMessageTips::SetTimeMessageTips(const Action& SubmitCallBack, const Action& CancelCallBack, int TimeOut,
                                           const Tick& callBack) {
    HOT(SetTimeMessageTips, SubmitCallBack, CancelCallBack, TimeOut, callBack);
    logOnce("DialogMessageTips::SetTimeMessageTips isn't built yet");
}
void DialogMessageTips::SetTimeMessageTipsCountDown(const std::string& tips, const Action& SubmitCallBack,
                                                    const Action& CancelCallBack, int TimeOut, const Tick& callBack,
                                                    const std::string& submitText, const std::string& cancelText) {
    HOT(SetTimeMessageTipsCountDown, tips, SubmitCallBack, CancelCallBack, TimeOut, callBack, submitText, cancelText);
    logOnce("DialogMessageTips::SetTimeMessageTipsCountDown isn't built yet");
}
void DialogMessageTips::SetTipsDesc(const std::string& tips) {
    HOT(SetTipsDesc, tips);
    logOnce("DialogMessageTips::SetTipsDesc isn't built yet");
}
void DialogMessageTips::SubmitClick() {
    HOT(SubmitClick);
    logOnce("DialogMessageTips::SubmitClick isn't built yet");
}
void DialogMessageTips::CancelClick() {
    HOT(CancelClick);
    logOnce("DialogMessageTips::CancelClick isn't built yet");
}
void DialogMessageTips::CloseDlg() {
    HOT(CloseDlg);
    logOnce("DialogMessageTips::CloseDlg isn't built yet");
}
