// The record pool: builders and handlers take records from it and give them back. And records from and to bytes, for
// whoever knows only their class or its name.
#pragma once
#include "client/protocol/messages/icmd.hpp"

class CMDFunc : public Object {
    CLASS(CMDFunc, Object);

public:
    /// The record of this class that has been unused for longest, with all its old values, or a new one. A record that
    /// somebody still holds is never given out.
    static Ref<ICMD> GetCmd(const Ref<Class>& type);
    static Ref<ICMD> GetCmd(const std::string& type);  // none for an unknown name
    template<class T> static Ref<T> GetCmd() { return GetCmd(T::classInfo().ref()).template as<T>(); }
    static void Despawn(const Ref<ICMD>& obj);
    /// Hands the record to the network engine, which may encode it in a later frame only.
    static void Send(const Ref<ICMD>& obj, bool isDespawnNow);

    /// A record filled from a whole message. The id isn't looked at: it has already chosen the class.
    template<class T> static Ref<T> toCMD(const Bytes& buff) {
        return toCMD(buff, T::classInfo().ref()).template as<T>();
    }
    static Ref<ICMD> toCMD(const Bytes& buff, const Ref<Class>& t);
    static Ref<ICMD> toCMD(const Bytes& buff, const std::string& str);  // none for an unknown name
    static Ref<ICMD> toCMDForLua(const Bytes& buff, const Ref<Class>& t);
    /// Fills any record; gives it back.
    static Ref<ICMD> ToCmdObj(const Bytes& buff, int& offset, const Ref<ICMD>& obj);
    static Bytes GetBytes(const Ref<ICMD>& obj);
    /// Numbers become 0, texts and lists empty; the records inside stay and are cleared, too.
    static void Clear(const Ref<Object>& obj);

    static constexpr u32 cmdPoolCount = 500;  // idle records kept of each class
};
