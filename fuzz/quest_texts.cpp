// Any text as what a server writes about quests.
#include "client/quests/runtime/task_analysis.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string text(reinterpret_cast<const char*>(data), size);
    const auto reader = make<TaskAnalysis>();
    reader->AnalysisTaskEvent(1, text);
    reader->AnalysisTaskRewards(text);
    reader->PhraseXML(text);
    reader->AnalysisFileTalk(text);
    Object::sweep();
    return 0;
}
