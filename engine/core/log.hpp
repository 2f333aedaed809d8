// The program's log. Any thread may write to it.
#pragma once
#include <functional>
#include <string>

enum class LogLevel { Info, Warning, Error };
using LogSink = std::function<void(LogLevel, const std::string&)>;

void logInfo(const std::string& text);
void logWarning(const std::string& text);
void logError(const std::string& text);
/// A warning that is worth one line in each run, however often it happens. Behind 1,000 different ones new ones are
/// left out.
void logOnce(const std::string& text);

/// Sends every later line to `sink` as well, until the handle dies. A sink must not log.
class LogSinkHandle {
public:
    explicit LogSinkHandle(LogSink sink);
    ~LogSinkHandle();
    LogSinkHandle(const LogSinkHandle&) = delete;
    LogSinkHandle& operator=(const LogSinkHandle&) = delete;

private:
    int id_;
};
