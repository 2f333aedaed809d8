// What the server tells of a map that still loads. It is kept as it came, and heard once the player stands there.
#pragma once
#include "client/net/handlers/answers.hpp"

class MapNews {
public:
    static bool isKept();  // whether news wait now: the map loads, or earlier news still wait
    static void keep(const Bytes& message, const Answers::Answer& answer);
    static void hear();    // as much as a frame has time for, and the rest in the next ones
    static void forget();  // when the player is sent to another map before that
    static bool isOfPlayer(u32 tempID);
};

/// As on(), for whoever and whatever is on the map. What concerns the player itself never waits.
template<class T> Answers onMap(void (*act)(const Ref<T>&), u32 T::*whom = nullptr, Scripts scripts = Scripts::Never) {
    const auto answer = answerOf(act, scripts);
    return {T::__value, [=](const Bytes& message) -> Ref<ICMD> {
                if (!MapNews::isKept() || (whom && MapNews::isOfPlayer((*CMDFunc::toCMD<T>(message)).*whom)))
                    return answer(message);
                MapNews::keep(message, answer);
                return nullptr;
            }};
}
