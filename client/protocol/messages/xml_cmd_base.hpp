// Decodes messages that no handler takes, by layouts that come with the content.
#pragma once
#include <map>
#include <memory>
#include <pugixml.hpp>
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/read_buffer.hpp"

class XmlFieldInfo : public Object {
    CLASS(XmlFieldInfo, Object);

public:
    FIELD(std::string, type);
    FIELD(int, count);    // the number that the layout gives as the field's size
    FIELD(Value, value);  // of a record inside: its fields
};

/// Reads one message after the other.
class XmlMsgParse : public Object {
    CLASS(XmlMsgParse, Object);

public:
    using Fields = Dict<std::string, Ref<XmlFieldInfo>>;  // in the layout's order
    using Layouts = Dict<u32, Fields>;
    using Values = Dict<std::string, Value>;

    void Process(const std::string& xmlstr, const Bytes& bytes, std::string& jsonStr);
    std::optional<Fields> ParseXml(const std::string& nodeName);
    std::optional<Values> ParseMsg(const std::optional<Fields>& fields);
    Value getValue(const std::string& type, int length);

    FIELD(Ref<ReadBuffer>, _buffer);  // while a message is read
    FIELD(Layouts, _XmlMsgCache);     // by id

private:
    std::optional<Value> readField(const XmlFieldInfo& field);
    int readCount();

    // While a layout is read: the records in it; none for a record that is just being read itself.
    std::unique_ptr<pugi::xml_document> document_;
    std::map<std::string, std::optional<Fields>> records_;
    int values_ = 0;  // made so far for this message
    int depth_ = 0;   // records that are being read inside each other
};

class VyXmlCmdBase : public SingletonTemplate<VyXmlCmdBase> {
    CLASS(VyXmlCmdBase, SingletonTemplate<VyXmlCmdBase>);

public:
    /// `action` runs once, whatever could be loaded.
    void LoadAllXmlMsgFile(const Callback<void()>& action);
    bool Parser(const Bytes& bytes);  // false when there is no layout for it

    using Texts = Dict<std::string, std::string>;
    FIELD(Texts, _XmlMsg);  // layouts by id
    FIELD(Ref<XmlMsgParse>, _ParserUnit) = make<XmlMsgParse>();
};
