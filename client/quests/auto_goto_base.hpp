// The steps of an automatic walk.
#pragma once
#include "engine/core/describe.hpp"

ENUM(AutoGotoType, int, emNone, emMapType, emMoveType, emDialogType)

class VyAutoGotoBase : public Object {
    CLASS(VyAutoGotoBase, Object);

public:
    /// Seconds that it may take, and that it may wait for its beginning.
    void construct(int safe, int safeWaitGo);
    virtual AutoGotoType m_GotoType() const;
    virtual void Init(const List<Value>& args);
    virtual bool Checker();  // whether it is done
    virtual void Clear();

    FIELD(bool, bLocked);  // it has begun
    FIELD(int, safeTime);
    FIELD(int, safeTimeWaitGo);
};

/// Opens a dialog and presses something in it.
class VyAutoUIGoto : public VyAutoGotoBase {
    CLASS(VyAutoUIGoto, VyAutoGotoBase);

public:
    AutoGotoType m_GotoType() const override;
    /// The dialog, the control in it, and the dialog that ends the step.
    void Init(const List<Value>& args) override;
    FIELD(std::string, dlgName);
    FIELD(std::string, ctrlName);
    FIELD(std::string, targetDlgName);
};
