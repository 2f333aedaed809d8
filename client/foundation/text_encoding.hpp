// How texts become bytes for files, digests and the servers. Inside the program every text is UTF-8.
#pragma once
#include "engine/core/code_page.hpp"
#include "engine/core/describe.hpp"

/// C++ code that only means the servers' encoding takes toCodePage() and fromCodePage().
class TextEncoding : public Object {
    CLASS(TextEncoding, Object);

public:
    static Ref<TextEncoding> GB2312();  // the servers'
    static Ref<TextEncoding> UTF8();
    static Ref<TextEncoding> Unicode();  // UTF-16, low byte first
    static Ref<TextEncoding> ASCII();

    /// Characters that the encoding lacks become '?'.
    Bytes GetBytes(const std::string& text) const;
    std::string GetString(const Bytes& bytes) const;
    std::string WebName() const;

private:
    using Conversion = std::string (*)(std::string_view);
    static Ref<TextEncoding> named(const char* name, Conversion encode, Conversion decode);
    const char* name_ = "gb2312";
    Conversion encode_ = toCodePage, decode_ = fromCodePage;
};

/// The servers' encoding again, by the name of its class.
class GB2312Encoding : public TextEncoding {
    CLASS(GB2312Encoding, TextEncoding);
};
