/*
 * Gives the steps of an automatic walk their bodies. The base step stores its two time limits at
 * construction and answers emNone as its type, while the dialog step answers emDialogType and
 * takes its three names from an untyped argument list in Init.
 */
#include "auto_goto_base.hpp"

DESCRIBE(VyAutoGotoBase) {
    METHODS(construct, Init, Checker, Clear);
    READONLY(m_GotoType, m_GotoType);
}
DESCRIBE(VyAutoUIGoto) {
    METHODS(Init);
    READONLY(m_GotoType, m_GotoType);
}

// ---- VyAutoGotoBase ----

void VyAutoGotoBase::construct(int safe, int safeWaitGo) {
    HOT(construct, safe, safeWaitGo);
    safeTime = safe;
    safeTimeWaitGo = safeWaitGo;
}
AutoGotoType VyAutoGotoBase::m_GotoType() const {
    HOT(m_GotoType);
    return AutoGotoType::emNone;
}
void VyAutoGotoBase::Init(const List<Value>& args) {
    HOT(Init, args);
    static_cast<void>(args);
}
bool VyAutoGotoBase::Checker() {
    HOT(Checker);
    logOnce("VyAutoGotoBase::Checker isn't built yet");
    return false;
}
void VyAutoGotoBase::Clear() { HOT(Clear); }

// ---- VyAutoUIGoto ----

AutoGotoType VyAutoUIGoto::m_GotoType() const {
    HOT(m_GotoType);
    return AutoGotoType::emDialogType;
}
// The list is read by position and its size isn't looked at, so a caller must pass at least three
// strings in this order: dialog, control, dialog that ends the step.
void VyAutoUIGoto::Init(const List<Value>& args) {
    HOT(Init, args);
    dlgName = args[0].as<std::string>();
    ctrlName = args[1].as<std::string>();
    targetDlgName = args[2].as<std::string>();
}
