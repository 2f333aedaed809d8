/*
 * V, E and W consist of their HOT_STATIC hook; useLog isn't read here.
 */
#include "resource_log.hpp"

DESCRIBE(Log) { STATICS(useLog); }

void Log::V(const std::string& message) { HOT_STATIC(V, message); }
void Log::E(const std::string& message) { HOT_STATIC(E, message); }
void Log::W(const std::string& message) { HOT_STATIC(W, message); }
