/*
 * Carries named operations to the native host and leads its messages back to callbacks.
 * CallNative() files the callback under the operation's name; OnNativeCall() unpacks a message's
 * name and data, and InvokeCallback() looks the name up. One table serves answers and events
 * alike.
 */
#include "native_bridge_manager.hpp"
#include "engine/core/json.hpp"
#include "engine/device/native_host.hpp"

DESCRIBE(VyNativeBridgeManager) { CONSTANTS(FuncName, StrData); }

void VyNativeBridgeManager::CallNative(const std::string& funcName, const std::optional<std::string>& strData,
                                       const Answer& callback) {
    HOT(CallNative, funcName, strData, callback);
    logInfo("CallNative: " + funcName);  // players' data and addresses don't belong into logs
    // Filed before the call, so that an answer given during it already finds its callback.
    if (callback) AddCallback(funcName, callback);
    theNativeHost()->call(funcName, strData);
}
void VyNativeBridgeManager::AddCallback(const std::string& funcName, const Answer& callback) {
    HOT(AddCallback, funcName, callback);
    // A later callback of the same name replaces the earlier one, even if that still waits.
    CallbackDic.set(funcName, callback);
}
void VyNativeBridgeManager::OnNativeCall(const std::string& jsonStr) {
    HOT(OnNativeCall, jsonStr);
    std::string operation, data;
    try {
        const auto message = parseJson(jsonStr).as<Dict<std::string, Value>>();
        operation = message.get(FuncName).text();
        data = message.get(StrData).text();
    } catch (const Error&) {
        return logError("OnNativeCall: an unreadable message");  // the parser's words would quote it
    }
    logInfo("OnNativeCall: " + operation);
    InvokeCallback(operation, data);
}
void VyNativeBridgeManager::InvokeCallback(const std::string& funcName, const std::string& strData) {
    HOT(InvokeCallback, funcName, strData);
    // Held in a local copy, so the callback may register another under its own name while it runs.
    // Names without a callback are passed over.
    if (const Answer callback = CallbackDic.get(funcName)) callback(strData);
}
void VyNativeBridgeManager::OnInit() {
    HOT(OnInit);
    theNativeHost()->onMessage = on<&VyNativeBridgeManager::OnNativeCall>(this);
}
void VyNativeBridgeManager::created() {
    HOT(created);
    object()->name = classInfo().name;  // messages from the native part are addressed to it
    OnInit();
}
