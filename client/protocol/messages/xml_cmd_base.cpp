#include "xml_cmd_base.hpp"

DESCRIBE_ALL(XmlFieldInfo)

DESCRIBE(XmlMsgParse) { METHODS(Process, ParseXml, ParseMsg, getValue); }

void XmlMsgParse::Process(const std::string& xmlstr, const Bytes& bytes, std::string& jsonStr) {
    HOT(Process, xmlstr, bytes, jsonStr);
    logOnce("XmlMsgParse::Process isn't built yet");
}
std::optional<XmlMsgParse::Fields> XmlMsgParse::ParseXml(const std::string& nodeName) {
    HOT(ParseXml, nodeName);
    logOnce("XmlMsgParse::ParseXml isn't built yet");
    return {};
}
std::optional<XmlMsgParse::Values> XmlMsgParse::ParseMsg(const std::optional<Fields>& fields) {
    HOT(ParseMsg, fields);
    logOnce("XmlMsgParse::ParseMsg isn't built yet");
    return {};
}
Value XmlMsgParse::getValue(const std::string& type, int length) {
    HOT(getValue, type, length);
    logOnce("XmlMsgParse::getValue isn't built yet");
    return {};
}

DESCRIBE(VyXmlCmdBase) { METHODS(LoadAllXmlMsgFile, Parser); }

void VyXmlCmdBase::LoadAllXmlMsgFile(const Callback<void()>& action) {
    HOT(LoadAllXmlMsgFile, action);
    logOnce("VyXmlCmdBase::LoadAllXmlMsgFile isn't built yet");
    if (action) action();
}
bool VyXmlCmdBase::Parser(const Bytes& bytes) {
    HOT(Parser, bytes);
    return false;  // no layouts are loaded yet
}
