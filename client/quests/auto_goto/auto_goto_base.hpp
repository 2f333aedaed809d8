// The steps of an automatic walk.
#pragma once
#include "client/foundation/safe_timer.hpp"
#include "client/world/map/routes/map_trans_route.hpp"
#include "engine/scene/schedule.hpp"

class VyAutoParam;

ENUM(AutoGotoType, int, emNone, emMapType, emMoveType, emDialogType)

class VyAutoGotoBase : public Object {
    CLASS(VyAutoGotoBase, Object);

public:
    /// Seconds that it may take, and that it may wait for its beginning.
    void construct(int safe, int safeWaitGo);
    virtual AutoGotoType m_GotoType() const = 0;
    virtual void Init(const List<Value>& args) = 0;
    virtual void InitForLua(const Value& first, const Value& second, const Value& third) = 0;
    void Go();
    virtual void DoGo() = 0;
    virtual bool Checker() = 0;      // whether it is done
    virtual bool GotoChecker() = 0;  // whether it can begin
    virtual void Clear();            // the step doesn't begin any more
    bool IsSafe() const;             // may still take its time

    FIELD(bool, bLocked);  // it was started
    FIELD(int, safeTime);
    FIELD(int, safeTimeWaitGo);
    FIELD(Ref<VySafeTimer>, timer) = make<VySafeTimer>();
    FIELD(Ref<VySafeTimer>, timerWaitGo) = make<VySafeTimer>();

protected:
    bool walkEnded(GridIndex goal, int reach);  // whether the player is there

private:
    void startTimers();
    Wait watch();
    Ref<Routine> watching_;
    bool setsOut_ = false;      // as soon as it can
    std::optional<u32> mapID_;  // where it set out
};

/// To a way out of this map, and through it.
class VyAutoMapGoto : public VyAutoGotoBase {
    CLASS(VyAutoMapGoto, VyAutoGotoBase);

public:
    AutoGotoType m_GotoType() const override;
    void Init(const List<Value>& args) override;  // the way out, the request
    void InitForLua(const Value& first, const Value& second, const Value& third) override;
    void DoGo() override;
    bool Checker() override;
    bool GotoChecker() override;
    FIELD(Ref<MapRouteSingleInfo>, routePoint);
    FIELD(Ref<VyAutoParam>, param);
};

/// To the cell, on this map.
class VyMoveGoto : public VyAutoGotoBase {
    CLASS(VyMoveGoto, VyAutoGotoBase);

public:
    AutoGotoType m_GotoType() const override;
    void Init(const List<Value>& args) override;  // the request
    void InitForLua(const Value& first, const Value& second, const Value& third) override;
    void DoGo() override;
    void OnReached(bool b);
    bool Checker() override;
    bool GotoChecker() override;
    FIELD(Ref<VyAutoParam>, param);
    FIELD(bool, bReached);
};

/// Presses something in an open dialog.
class VyAutoUIGoto : public VyAutoGotoBase {
    CLASS(VyAutoUIGoto, VyAutoGotoBase);

public:
    AutoGotoType m_GotoType() const override;
    /// The dialog, the control in it, and the dialog that ends the step.
    void Init(const List<Value>& args) override;
    void InitForLua(const Value& first, const Value& second, const Value& third) override;
    void DoGo() override;
    bool Checker() override;
    bool GotoChecker() override;
    FIELD(std::string, dlgName);
    FIELD(std::string, ctrlName);
    FIELD(std::string, targetDlgName);
};
