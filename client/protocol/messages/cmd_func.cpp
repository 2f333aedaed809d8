/*
 * Recycles message records and turns them into bytes and back. Despawn puts a record at the back
 * of its class's queue and GetCmd takes from the front. The toCMD variants get a record that way
 * and let ToCmdObj fill it through InitValue. Old values survive in the queue, so a caller that
 * builds a record by hand must set each field or call Clear.
 */
#include "cmd_func.hpp"
#include <deque>
#include <unordered_map>
#include "client/net/engine/network_engine.hpp"
#include "client/protocol/messages/record.hpp"
#include "engine/core/names.hpp"

DESCRIBE(ICMD) { ABSTRACT(InitValue, GetBytes); }
DESCRIBE(CMDFunc) {
    OVERLOAD(GetCmd, const Ref<Class>&);
    OVERLOAD(GetCmd, const std::string&);
    OVERLOAD(toCMD, const Bytes&, const Ref<Class>&);
    OVERLOAD(toCMD, const Bytes&, const std::string&);
    CONSTANTS(cmdPoolCount);
}

namespace {
// The first request for a class creates its empty queue. The reference stays valid when other
// classes are added, since an unordered_map doesn't move its elements. The map is never destroyed.
std::deque<Ref<ICMD>>& idleOf(const Class& type) {
    static auto& idle = *new std::unordered_map<const Class*, std::deque<Ref<ICMD>>>;
    return idle[&type];
}
}  // namespace

Ref<ICMD> CMDFunc::GetCmd(const Ref<Class>& type) {
    HOT_OVERLOAD_STATIC(GetCmd, type);
    if (!type) return nullptr;
    for (auto& idle = idleOf(*type); !idle.empty();) {
        const Ref<ICMD> oldest = std::move(idle.front());
        idle.pop_front();
        // A record with another holder is dropped from the queue and the search goes on: with A
        // still held and B free, A leaves the pool and B is returned. A record that was despawned
        // twice is covered, too: its first entry isn't the sole one, its second is.
        if (oldest.sole()) return oldest;
    }
    return type->make().as<ICMD>();
}
Ref<ICMD> CMDFunc::GetCmd(const std::string& type) {
    HOT_OVERLOAD_STATIC(GetCmd, type);
    const Class* known = Names::findClass(type);
    // A known class that isn't a record's also gives null.
    return known && known->isA(ICMD::classInfo()) ? GetCmd(known->ref()) : nullptr;
}

void CMDFunc::Despawn(const Ref<ICMD>& obj) {
    HOT_STATIC(Despawn, obj);
    auto& idle = idleOf(obj->classOf());
    // The 501st idle record isn't queued; it lives on only as long as others hold it.
    if (idle.size() < cmdPoolCount) idle.push_back(obj);
}

void CMDFunc::Send(const Ref<ICMD>& obj, bool isDespawnNow) {
    HOT_STATIC(Send, obj, isDespawnNow);
    VyNetworkEngine::Instance()->SendCmd(obj, isDespawnNow);
}

Ref<ICMD> CMDFunc::toCMD(const Bytes& buff, const Ref<Class>& t) {
    HOT_OVERLOAD_STATIC(toCMD, buff, t);
    // The end position is dropped, so bytes left over after the record go unreported.
    int offset = 0;
    return ToCmdObj(buff, offset, GetCmd(t));
}
Ref<ICMD> CMDFunc::toCMD(const Bytes& buff, const std::string& str) {
    HOT_OVERLOAD_STATIC(toCMD, buff, str);
    int offset = 0;
    return ToCmdObj(buff, offset, GetCmd(str));
}
Ref<ICMD> CMDFunc::toCMDForLua(const Bytes& buff, const Ref<Class>& t) {
    HOT_STATIC(toCMDForLua, buff, t);
    return toCMD(buff, t);
}
Ref<ICMD> CMDFunc::ToCmdObj(const Bytes& buff, int& offset, const Ref<ICMD>& obj) {
    HOT_STATIC(ToCmdObj, buff, offset, obj);
    // Null passes through, which is how an unknown class name comes out as null from toCMD.
    if (obj) obj->InitValue(obj, offset, buff);
    return obj;
}
Bytes CMDFunc::GetBytes(const Ref<ICMD>& obj) {
    HOT_STATIC(GetBytes, obj);
    return obj->GetBytes();
}

void CMDFunc::Clear(const Ref<Object>& obj) {
    HOT_STATIC(Clear, obj);
    if (!obj) return;
    for (const Field& f : obj->classOf().fields) {
        // Computed properties have no storage to reset.
        if (f.getter || f.type->dropListeners) continue;
        const Value value = f.get(obj.get());
        if (const auto inner = dynamic_cast<ICMD*>(value.object())) Clear(inner);
        else f.type->set(f.in(*obj), Value());
    }
    // Comes last, since values derived from the fields are stale once those are cleared.
    if (const auto record = obj.as<Record>()) record->decoded();
}
