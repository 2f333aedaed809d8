// Asks the player something before there are dialogs.
#pragma once
#include "engine/core/describe.hpp"

class VyShowMessageMgr : public Object {
    CLASS(VyShowMessageMgr, Object);

public:
    static void ShowMe(const Callback<void()>& onConfirm, const std::string& strMessageTips);
    static void ShowMe2(const Callback<void()>& onConfirm, const Callback<void()>& onCancel,
                        const std::string& strMessageTips);
    /// The question has answered itself.
    static void Close();
};
