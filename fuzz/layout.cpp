// Any text as the layout of a message, and any bytes as that message: a zero byte stands between them.
#include "client/protocol/messages/xml_cmd_base.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string input(reinterpret_cast<const char*>(data), size);
    const std::size_t end = input.find('\0');
    if (end == std::string::npos) return 0;
    std::string json;
    try {
        make<XmlMsgParse>()->Process(input.substr(0, end), input.substr(end + 1), json);
    } catch (const Error&) {}
    Object::sweep();
    return 0;
}
