// The path between the client and the native part of the application: operations by name, answers by the same name.
#pragma once
#include "client/foundation/singleton.hpp"

class VyNativeBridgeManager : public Singleton<VyNativeBridgeManager> {
    CLASS(VyNativeBridgeManager, Singleton<VyNativeBridgeManager>);

public:
    using Answer = Callback<void(std::string)>;
    using Answers = Dict<std::string, Answer>;
    static constexpr const char* FuncName = "funcName";
    static constexpr const char* StrData = "strData";

    /// Returns at once. The answer, if there is one, goes to `callback`, as do all later messages of that name.
    void CallNative(const std::string& funcName, const std::optional<std::string>& strData, const Answer& callback);
    void AddCallback(const std::string& funcName, const Answer& callback);
    /// A message from the native part.
    void OnNativeCall(const std::string& jsonStr);
    virtual void InvokeCallback(const std::string& funcName, const std::string& strData);
    virtual void OnInit();

    void created() override;

private:
    FIELD(Answers, CallbackDic);
};
