/*
 * Prints each line to stderr and passes it on to the registered sinks. One mutex guards the sinks,
 * their ids and the texts of logOnce().
 */
#include "log.hpp"
#include <cstdio>
#include <map>
#include <mutex>
#include <set>

namespace {

struct Log {
    std::mutex mutex;
    std::map<int, LogSink> sinks;
    int lastSink = 0;
    std::set<std::string> once;  // what logOnce() has said
};

/// Never destroyed: the last objects of the program may still log.
Log& theLog() {
    static Log& log = *new Log;
    return log;
}

void write(LogLevel level, const std::string& text) {
    static constexpr const char* names[] = {"info", "warning", "error"};
    Log& log = theLog();
    // Held while the sinks run, so lines don't mix and no sink runs once its handle's destructor
    // has returned. A sink that logs would wait for itself here.
    const std::lock_guard lock(log.mutex);
    std::fprintf(stderr, "%s: %s\n", names[static_cast<int>(level)], text.c_str());
    for (const auto& [id, sink] : log.sinks) sink(level, text);
}

}  // namespace

void logInfo(const std::string& text) { write(LogLevel::Info, text); }
void logWarning(const std::string& text) { write(LogLevel::Warning, text); }
void logError(const std::string& text) { write(LogLevel::Error, text); }
void logOnce(const std::string& text) {
    Log& log = theLog();
    {
        // This lock must end before logWarning(), which takes the same mutex.
        const std::lock_guard lock(log.mutex);
        if (log.once.size() >= 1000 || !log.once.insert(text).second) return;
    }
    logWarning(text);
}

LogSinkHandle::LogSinkHandle(LogSink sink) {
    Log& log = theLog();
    const std::lock_guard lock(log.mutex);
    // Ids count up from 1 and order the map, so sinks are called in the order they registered.
    id_ = ++log.lastSink;
    log.sinks.emplace(id_, std::move(sink));
}
LogSinkHandle::~LogSinkHandle() {
    Log& log = theLog();
    const std::lock_guard lock(log.mutex);
    log.sinks.erase(id_);
}
