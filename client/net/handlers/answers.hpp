// What becomes of the messages of a group, as a table of functions. Their parameters say which record they take:
//
//     static const Answers answers = {on(created), on(finished), forScripts<stTipMsg, stMailGetNewMail>()};
#pragma once
#include <functional>
#include <map>
#include "client/protocol/messages/cmd_func.hpp"

class Answers {
public:
    using Answer = std::function<void(const Bytes&)>;
    Answers(u16 id, Answer answer) : answers_{{id, std::move(answer)}} {}
    Answers(std::initializer_list<Answers> all);
    bool has(const Bytes& message) const;
    /// A message that nobody handles costs a log line, once.
    void hear(const Bytes& message) const;

private:
    std::map<u16, Answer> answers_;
};

// The scripts own most of the screens. They hear OnMsg(id, record), or
void toScripts(u16 id, const Ref<ICMD>& record);
void toScripts(u16 id, const Bytes& message);   // OnMsg(id, all its bytes), or
void toScriptsAsJson(const Ref<ICMD>& record);  // OnMsg("the record's class", its members as JSON)

/// Whether the scripts hear of a record, too: before the client, or after it.
enum class Scripts { Never, First, Last };

/// The record goes back to the pool afterwards, which hands out again only what nobody has kept.
template<class T> Answers on(void (*act)(const Ref<T>&), Scripts hear = Scripts::Never) {
    return {T::__value, [act, hear](const Bytes& message) {
                const auto record = CMDFunc::toCMD<T>(message);
                if (hear == Scripts::First) toScripts(T::__value, record);
                act(record);
                if (hear == Scripts::Last) toScripts(T::__value, record);
                CMDFunc::Despawn(record);
            }};
}

template<class... M> Answers forScripts() {
    return {Answers(M::__value, [](const Bytes& m) { toScripts(M::__value, CMDFunc::toCMD<M>(m)); })...};
}
template<class... M> Answers forScriptsAsJson() {
    return {Answers(M::__value, [](const Bytes& m) { toScriptsAsJson(CMDFunc::toCMD<M>(m)); })...};
}
template<class... M> Answers forScriptsAsBytes() {
    return {Answers(M::__value, [](const Bytes& m) { toScripts(M::__value, m); })...};
}
template<class... M> Answers forNobody() {
    return {Answers(M::__value, [](const Bytes&) {})...};
}
