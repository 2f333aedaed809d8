/*
 * Writes developers' lines to the log, some with the caller's location behind the message and some
 * in colour tags. The location is a default argument, so it is worked out where the log method is
 * called.
 */
#include "game_debug_log.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/text.hpp"

DESCRIBE(GameDebugLog) { METHOD_AS(assert, Assert); }

static double m_RecordTime = 0;

/// The compiler's name of a function is "int Bag::use(int) const".
std::string GameDebugLog::GetCodeLocation(const std::string& function, int line, const std::string& file) {
    HOT_STATIC(GetCodeLocation, function, line, file);
    if (function.empty() || file == __FILE__) return "";  // scripts call through DESCRIBE above
    std::string name = function.substr(0, function.find('('));
    // "int Bag::use(int) const" was cut at the bracket to "int Bag::use", and this leaves
    // "Bag::use". Without a space rfind gives npos, and npos + 1 is 0, so nothing is erased.
    name.erase(0, name.rfind(' ') + 1);
    const std::size_t end = name.rfind("::");
    // Without :: the file's name stands for the class; otherwise Bag is the owner and use the
    // function.
    std::string owner = end == std::string::npos ? file.substr(file.rfind('/') + 1) : name.substr(0, end);
    for (std::size_t at; (at = owner.find("::")) != std::string::npos;) owner.replace(at, 2, ".");
    return formatText("类:{0},函数:{1},行号:{2}",
                      {owner, end == std::string::npos ? name : name.substr(end + 2), std::to_string(line)});
}

void GameDebugLog::Log(const std::string& message, bool useColor, const std::string& location) {
    HOT_STATIC(Log, message, useColor, location);
    const std::string line = message + "---->" + location;
    logInfo(useColor ? "<color=green>" + line + "</color>" : line);
}
void GameDebugLog::LogWarning(const std::string& message, const std::string& location) {
    HOT_STATIC(LogWarning, message, location);
    logWarning(message + "---->" + location);
}
void GameDebugLog::LogError(const std::string& message, const std::string& location) {
    HOT_STATIC(LogError, message, location);
    logError(message + "---->" + location);
}
void GameDebugLog::Assert(bool b) {
    HOT_STATIC(Assert, b);
    if (!b) logError("断言失败!");
}
void GameDebugLog::PrintTime(const std::string& strText, bool bStart) {
    HOT_STATIC(PrintTime, strText, bStart);
    const double now = theClock().time();
    // One mark serves all callers, and each call moves it, so the time counts from the last
    // PrintTime, whoever made it.
    const std::string seconds = numberText(static_cast<float>(now - std::exchange(m_RecordTime, now)));
    logInfo("<color=green>" + (bStart ? "开始计时" + strText : strText + " 经历时间==" + seconds + "秒") + "</color>");
}
void GameDebugLog::DonotForget(const std::string& message) {
    HOT_STATIC(DonotForget, message);
    logInfo("<color=yellow>" + message + "</color>");
}
