// What becomes of the messages of a group, as a table of functions. Their parameters say which record they take:
//
//     static const Answers answers = {on(created), on(finished), forScripts<stTipMsg, stMailGetNewMail>()};
#pragma once
#include <functional>
#include <map>
#include "client/protocol/messages/cmd_func.hpp"

class Answers {
public:
    /// Handles a message, and returns the record that was made for it, unless scripts own that.
    using Answer = std::function<Ref<ICMD>(const Bytes&)>;
    Answers(u16 id, Answer answer) : answers_{{id, std::move(answer)}} {}
    Answers(std::initializer_list<Answers> all);
    bool has(const Bytes& message) const;
    /// Has the message's Answer handle it. One that has none costs a log line, once.
    Ref<ICMD> hear(const Bytes& message) const;

private:
    std::map<u16, Answer> answers_;
};

// The scripts own most of the screens. They hear OnMsg(id, record), or
void toScripts(const Ref<ICMD>& record);
void toScripts(const Bytes& message);           // OnMsg(id, all its bytes), or
void toScriptsAsJson(const Ref<ICMD>& record);  // OnMsg("the record's class", its members as JSON)

/// Whether the scripts hear of a record, too: before the client, or after it.
enum class Scripts { Never, First, Last };

template<class T> Answers::Answer answerOf(void (*act)(const Ref<T>&), Scripts hear) {
    return [act, hear](const Bytes& message) {
        const auto record = CMDFunc::toCMD<T>(message);
        if (hear == Scripts::First) toScripts(record);
        act(record);
        if (hear == Scripts::Last) toScripts(record);
        return record;
    };
}
template<class T> Answers on(void (*act)(const Ref<T>&), Scripts hear = Scripts::Never) {
    return {T::__value, answerOf(act, hear)};
}
/// For messages that have no record, or whose record isn't ours.
Answers onBytes(u16 id, const std::function<void(const Bytes&)>& act);

template<class... M> Answers forScripts() {
    return {onBytes(M::__value, [](const Bytes& m) { toScripts(CMDFunc::toCMD<M>(m)); })...};
}
template<class... M> Answers forScriptsAsJson() {
    return {onBytes(M::__value, [](const Bytes& m) { toScriptsAsJson(CMDFunc::toCMD<M>(m)); })...};
}
template<class... M> Answers forScriptsAsBytes() {
    return {onBytes(M::__value, [](const Bytes& m) { toScripts(m); })...};
}
template<class... M> Answers forNobody() {
    return {onBytes(M::__value, [](const Bytes&) {})...};
}
