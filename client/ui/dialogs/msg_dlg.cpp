#include "msg_dlg.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"

DESCRIBE(MsgDlg) {
    METHODS(Show, Show2, ShowUpper, Show2WithClose, ShowWithVIP, ShowTimeTips, ShowTimeTipsCountDown, CloseDlg);
}

void MsgDlg::Show(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack,
                  const std::string& submitText, const std::string& cancelText) {
    HOT_STATIC(Show, tips, SubmitCallBack, CancelCallBack, submitText, cancelText);
    logInfo("message box: " + tips);
}
void MsgDlg::Show2(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText) {
    HOT_STATIC(Show2, tips, SubmitCallBack, submitText);
    logInfo("message box: " + tips);
}
void MsgDlg::ShowUpper(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText) {
    HOT_STATIC(ShowUpper, tips, SubmitCallBack, submitText);
    logInfo("message box: " + tips);
}
void MsgDlg::Show2WithClose(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText) {
    HOT_STATIC(Show2WithClose, tips, SubmitCallBack, submitText);
    logInfo("message box: " + tips);
}
void MsgDlg::ShowWithVIP(const std::string& title, const std::string& tips, const Action& SubmitCallBack,
                         const std::string& submitText) {
    HOT_STATIC(ShowWithVIP, title, tips, SubmitCallBack, submitText);
    logInfo("message box: " + tips);
}
void MsgDlg::ShowTimeTips(const Action& SubmitCallBack, const Action& CancelCallBack, int TimeOut,
                          const Tick& callBack) {
    HOT_STATIC(ShowTimeTips, SubmitCallBack, CancelCallBack, TimeOut, callBack);
    logOnce("MsgDlg::ShowTimeTips isn't built yet");
}
void MsgDlg::ShowTimeTipsCountDown(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack,
                                   int TimeOut, const Tick& callBack, const std::string& submitText,
                                   const std::string& cancelText) {
    HOT_STATIC(ShowTimeTipsCountDown, tips, SubmitCallBack, CancelCallBack, TimeOut, callBack, submitText, cancelText);
    logInfo("message box: " + tips);
}
void MsgDlg::CloseDlg() {
    HOT_STATIC(CloseDlg);
    logOnce("MsgDlg::CloseDlg isn't built yet");
}
