// Asks the player something. There is one box: a new question takes the old one's place.
#pragma once
#include "engine/core/describe.hpp"

class DialogMessageTips;

class MsgDlg : public Object {
    CLASS(MsgDlg, Object);

public:
    using Action = Callback<void()>;
    /// Called each second with the box and the seconds left.
    using Tick = Callback<void(Ref<DialogMessageTips>, int)>;

    static void Show(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack = {},
                     const std::string& submitText = "确定", const std::string& cancelText = "取消");
    /// Three boxes with one button only: a plain one, one in front of everything, and one with a cross to close it.
    static void Show2(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText = "确定");
    static void ShowUpper(const std::string& tips, const Action& SubmitCallBack,
                          const std::string& submitText = "确定");
    static void Show2WithClose(const std::string& tips, const Action& SubmitCallBack,
                               const std::string& submitText = "确定");
    static void ShowWithVIP(const std::string& title, const std::string& tips, const Action& SubmitCallBack,
                            const std::string& submitText = "确定");
    /// Answers yes by itself after TimeOut seconds.
    static void ShowTimeTips(const Action& SubmitCallBack, const Action& CancelCallBack = {}, int TimeOut = 0,
                             const Tick& callBack = {});
    /// Answers no by itself.
    static void ShowTimeTipsCountDown(const std::string& tips, const Action& SubmitCallBack,
                                      const Action& CancelCallBack = {}, int TimeOut = 0, const Tick& callBack = {},
                                      const std::string& submitText = "前往", const std::string& cancelText = "取消");
    static void CloseDlg();
    static bool isOpen();
    static bool refuse();        // says no to what is asked; false when that is no answer
    static void bringToFront();  // also of the update's screen, which covers all dialogs
};
