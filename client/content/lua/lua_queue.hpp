// Small services for scripts.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/ui/rect_transform.hpp"

class LuaQueue : public Object {
    CLASS(LuaQueue, Object);

public:
    void Enqueue(const Value& obj);
    // Nil when it is empty.
    Value Dequeue();
    Value Peek();
    List<Value> PeekAll();
    bool Contains(const Value& obj);
    void CopyTo(const Ref<Items>& array, int idx);
    void TrimExcess();
    void Clear();
    int Count();

private:
    FIELD(List<Value>, m_queue);
};

class GameExtendForLua : public Object {
    CLASS(GameExtendForLua, Object);

public:
    /// "dialog-control-dialog that ends the step", joined by "+".
    static void OpenDialogAndSub(const std::string& path, const Callback<void()>& callBack);
};

class GameHelperForLua : public Object {
    CLASS(GameHelperForLua, Object);

public:
    static void SetPosition(const Ref<Transform>& trans, float x, float y, float z);
    static void SetLocalPosition(const Ref<Transform>& trans, float x, float y, float z);
    static void GetPosition(const Ref<Transform>& trans, float& x, float& y, float& z);
    static void SetAnchoredPosition(const Ref<RectTransform>& rectTrans, float x, float y);
    static void SetAnchoredPosition3D(const Ref<RectTransform>& rectTrans, float x, float y, float z);
    static void SetLocalScale(const Ref<Transform>& trans, float scaleX, float scaleY, float scaleZ);
    static void SetSizeDeltaSize(const Ref<RectTransform>& rectTransform, float x, float y);
    /// The first three components of a quaternion whose fourth is 0, not angles.
    static void SetAnchoredRotation(const Ref<Transform>& rectTrans, float x, float y, float z);
};

class HotfixCfg : public Object {
    CLASS(HotfixCfg, Object);

public:
    static List<Ref<Class>> by_property();
};
