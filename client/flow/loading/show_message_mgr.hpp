// Asks the player something before there are dialogs.
#pragma once
#include "engine/core/describe.hpp"

class VyShowMessageDialog;

class VyShowMessageMgr : public Object {
    CLASS(VyShowMessageMgr, Object);

public:
    static Ref<VyShowMessageDialog> Dlg();  // the loaded scenes' box; none without one
    static void ShowMe(const Callback<void()>& onConfirm, const std::string& strMessageTips);
    static void ShowMe2(const Callback<void()>& onConfirm, const Callback<void()>& onCancel,
                        const std::string& strMessageTips);
    /// The question has answered itself.
    static void Close();

private:
    static inline Weak<VyShowMessageDialog> dlg;
};
