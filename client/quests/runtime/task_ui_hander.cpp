/*
 * Picks the words for a sex or a job out of a text of numbered entries, and hands other texts back
 * unchanged.
 */
#include "task_ui_hander.hpp"
#include "engine/core/text.hpp"

DESCRIBE(TaskUIHander) {}

std::string TaskUIHander::ProcessTalkContent(const std::string& content) {
    HOT(ProcessTalkContent, content);
    return content;
}
std::string TaskUIHander::ProcessSex(const std::string& str) {
    HOT(ProcessSex, str);
    return str;
}
std::string TaskUIHander::ProcessJob(const std::string& str) {
    HOT(ProcessJob, str);
    return str;
}

// In "1:axe,2:bow" the number 2 gives "bow" and 3 gives an empty text. The first match wins,
// entries without a colon are skipped, and words end at a second colon.
static std::string wordsFor(int which, const std::string& format) {
    for (const std::string_view entry : split(format, ',')) {
        const auto parts = split(entry, ':');
        int number = 0;
        parseText(parts[0], number);
        if (parts.size() > 1 && number == which) return std::string(parts[1]);
    }
    return "";
}
std::string TaskUIHander::GetSexValue(const std::string& strFormate, int sex) {
    HOT(GetSexValue, strFormate, sex);
    return wordsFor(sex, strFormate);
}
std::string TaskUIHander::GetJobValue(const std::string& strFormate, int job) {
    HOT(GetJobValue, strFormate, job);
    return wordsFor(job, strFormate);
}
