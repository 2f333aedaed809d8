/*
 * Offers scripts a first-in, first-out queue, a way to walk through dialogs, setters for
 * transforms and a list of the known classes. The queue keeps its values in a list with the oldest
 * at index 0, and Dequeue builds on Peek. The other classes have only static functions and keep
 * nothing between calls: each acts on the object it is given or passes the work on, as
 * OpenDialogAndSub does to VyAutoGotoManager.
 */
#include "lua_queue.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "engine/core/names.hpp"

DESCRIBE(LuaQueue) { READONLY(Count, Count); }
DESCRIBE(GameExtendForLua) {}
DESCRIBE(GameHelperForLua) {}
DESCRIBE(HotfixCfg) { READONLY(by_property, by_property); }

// ---- LuaQueue ----

void LuaQueue::Enqueue(const Value& obj) {
    HOT(Enqueue, obj);
    m_queue.add(obj);
}
Value LuaQueue::Dequeue() {
    HOT(Dequeue);
    // Taken before the removal, and nil for an empty queue. A nil may also have been put in by
    // Enqueue, so Count is what tells an empty queue from a stored nil.
    const Value oldest = Peek();
    if (!m_queue.empty()) m_queue.removeAt(0);
    return oldest;
}
Value LuaQueue::Peek() {
    HOT(Peek);
    return m_queue.empty() ? Value() : m_queue[0];
}
List<Value> LuaQueue::PeekAll() {
    HOT(PeekAll);
    // A copy, so the caller can change the list without touching the queue.
    return m_queue.copy();
}
bool LuaQueue::Contains(const Value& obj) {
    HOT(Contains, obj);
    return m_queue.indexOf(obj) >= 0;
}
void LuaQueue::CopyTo(const Ref<Items>& array, int idx) {
    HOT(CopyTo, array, idx);
    // idx is where the oldest value goes: three values with idx 2 fill places 2, 3 and 4. The
    // queue itself stays as it was.
    for (const Value& one : m_queue) array->set(idx++, one);
}
void LuaQueue::TrimExcess() { HOT(TrimExcess); }
void LuaQueue::Clear() {
    HOT(Clear);
    m_queue.clear();
}
int LuaQueue::Count() {
    HOT(Count);
    return m_queue.size();
}

// ---- GameExtendForLua ----

void GameExtendForLua::OpenDialogAndSub(const std::string& path, const Callback<void()>& callBack) {
    HOT_STATIC(OpenDialogAndSub, path, callBack);
    VyAutoGotoManager::Steps steps;
    // "Bag-BtnShop-Shop+Shop-BtnBuy-Pay" gives two steps, the first with the words Bag, BtnShop
    // and Shop. Words after the third are ignored.
    for (const std::string_view part : split(path, '+')) {
        const auto words = split(part, '-');
        // Steps are all built before Go is called, so a malformed one anywhere in the path stops
        // the whole walk before it begins.
        if (words.size() < 3) throw Error("a step names two dialogs and a control, not " + std::string(part));
        const auto step = make<VyAutoUIGoto>(1, 1);
        step->Init({std::string(words[0]), std::string(words[1]), std::string(words[2])});
        steps.add(step);
    }
    VyAutoGotoManager::Instance()->Go(steps, callBack);
}

// ---- GameHelperForLua ----

void GameHelperForLua::SetPosition(const Ref<Transform>& trans, float x, float y, float z) {
    HOT_STATIC(SetPosition, trans, x, y, z);
    trans->setPosition({x, y, z});
}
void GameHelperForLua::SetLocalPosition(const Ref<Transform>& trans, float x, float y, float z) {
    HOT_STATIC(SetLocalPosition, trans, x, y, z);
    // Relative to the parent, unlike SetPosition, which goes through setPosition.
    trans->localPosition = {x, y, z};
}
void GameHelperForLua::GetPosition(const Ref<Transform>& trans, float& x, float& y, float& z) {
    HOT_STATIC(GetPosition, trans, x, y, z);
    const Vector3 at = trans->position();
    x = at.x;
    y = at.y;
    z = at.z;
}
void GameHelperForLua::SetAnchoredPosition(const Ref<RectTransform>& rectTrans, float x, float y) {
    HOT_STATIC(SetAnchoredPosition, rectTrans, x, y);
    rectTrans->setAnchoredPosition({x, y});
}
void GameHelperForLua::SetAnchoredPosition3D(const Ref<RectTransform>& rectTrans, float x, float y, float z) {
    HOT_STATIC(SetAnchoredPosition3D, rectTrans, x, y, z);
    rectTrans->setAnchoredPosition({x, y});
    // The anchored position takes just x and y here, so the depth is written to the local position
    // separately.
    rectTrans->localPosition.z = z;
}
void GameHelperForLua::SetLocalScale(const Ref<Transform>& trans, float scaleX, float scaleY, float scaleZ) {
    HOT_STATIC(SetLocalScale, trans, scaleX, scaleY, scaleZ);
    trans->localScale = {scaleX, scaleY, scaleZ};
}
void GameHelperForLua::SetSizeDeltaSize(const Ref<RectTransform>& rectTransform, float x, float y) {
    HOT_STATIC(SetSizeDeltaSize, rectTransform, x, y);
    rectTransform->sizeDelta = {x, y};
}
void GameHelperForLua::SetAnchoredRotation(const Ref<Transform>& rectTrans, float x, float y, float z) {
    HOT_STATIC(SetAnchoredRotation, rectTrans, x, y, z);
    rectTrans->setRotation({x, y, z, 0});
}

// ---- HotfixCfg ----

List<Ref<Class>> HotfixCfg::by_property() {
    HOT_STATIC(by_property);
    List<Ref<Class>> all;
    // The list is built anew at each call and holds what Names knows at that moment; classes added
    // afterwards are missing from it.
    for (const Class* known : Names::allClasses()) all.add(known->ref());
    return all;
}
