// One wish for a file of the content network.
#pragma once
#include "engine/core/describe.hpp"

class DownloadInfo : public Object {
    CLASS(DownloadInfo, Object);

public:
    using Exception = std::optional<std::string>;
    using CallBack = Callback<void(Exception, i64)>;  // what went wrong, or none; the bytes that came
    FIELD(std::string, abName);                       // the file below the platform's folder
    FIELD(i64, size);                                 // bytes that came with the last attempt
    FIELD(CallBack, callBack);
    FIELD(int, nCurDownNum);      // attempts so far
    FIELD(Exception, exception);  // why the last one failed
    FIELD(bool, isUnwritten);     // because its file couldn't be written
};
