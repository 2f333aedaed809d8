// The record pool: builders and handlers take records from it and give them back.
#pragma once
#include "client/protocol/messages/icmd.hpp"

class CMDFunc : public Object {
    CLASS(CMDFunc, Object);

public:
    /// The longest unused record of the class with all its old values, or a new one. A record that somebody still holds
    /// never goes out.
    static Ref<ICMD> GetCmd(const Ref<Class>& type);
    static Ref<ICMD> GetCmd(const std::string& type);  // none for an unknown name
    template<class T> static Ref<T> GetCmd() { return GetCmd(T::classInfo().ref()).template as<T>(); }
    static void Despawn(const Ref<ICMD>& obj);
    /// Hands the record to the network engine, which may encode it in a later frame only.
    static void Send(const Ref<ICMD>& obj, bool isDespawnNow);

    static constexpr u32 cmdPoolCount = 500;  // idle records kept of each class
};
