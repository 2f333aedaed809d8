// A log for whoever looks into how content is loaded: nothing is written unless a patch does it.
#pragma once
#include "engine/core/describe.hpp"

class Log : public Object {
    CLASS(Log, Object);

public:
    static void V(const std::string& message);
    static void E(const std::string& message);
    static void W(const std::string& message);
    static inline bool useLog = true;
};
