// Lines for developers, with the place in the code that wrote them.
#pragma once
#include <source_location>
#include "engine/core/describe.hpp"

#ifdef __clang__  // clang gives only the bare name here, so the file stands for the class
#define CALLING_FUNCTION_ __builtin_FUNCTION()
#else
#define CALLING_FUNCTION_ std::source_location::current().function_name()
#endif

class GameDebugLog : public Object {
    CLASS(GameDebugLog, Object);

public:
    /// "类:{0},函数:{1},行号:{2}" of the caller; empty when there is none, as for scripts.
    static std::string GetCodeLocation(const std::string& function = CALLING_FUNCTION_, int line = __builtin_LINE(),
                                       const std::string& file = __builtin_FILE());

    static void Log(const std::string& message, bool useColor, const std::string& location = GetCodeLocation());
    static void LogWarning(const std::string& message, const std::string& location = GetCodeLocation());
    static void LogError(const std::string& message, const std::string& location = GetCodeLocation());
    /// Scripts know it as `assert`, which C++ has as a macro.
    static void Assert(bool b);
    /// Writes the game time since the last call.
    static void PrintTime(const std::string& strText, bool bStart);
    /// A reminder of what isn't done.
    static void DonotForget(const std::string& message);
};
