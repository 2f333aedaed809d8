/*
 * Decodes messages into JSON by XML layouts and passes the result to the Lua scripts. Loading
 * fetches a list of names first and then one layout text for each name; Parser picks the text by
 * the id at the start of a message. XmlMsgParse turns that text into fields once per id, keeps
 * them, and reads the message's values in the same order. Its buffer, counters and record table
 * are shared by the nested calls, so it can work on only one message at a time.
 */
#include "xml_cmd_base.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/foundation/common_func.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/json.hpp"

DESCRIBE_ALL(XmlFieldInfo)

DESCRIBE(XmlMsgParse) {}

/// Refuses broken text, and what would become many times its size.
static std::unique_ptr<pugi::xml_document> parseXml(const std::string& text) {
    constexpr std::size_t mostMegabytes = 4;
    // The shift drops the part below a whole megabyte, so 4,194,303 bytes count as 3 and pass,
    // while exactly 4 MB is already refused.
    if (text.size() >> 20 >= mostMegabytes)
        throw Error("a message layout has more than " + std::to_string(mostMegabytes) + " MB");
    auto document = std::make_unique<pugi::xml_document>();
    // load_buffer works on its own copy, so the text needn't outlive the document.
    if (const auto result = document->load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
        !result)
        throw Error(std::string("a message layout is broken: ") + result.description());
    return document;
}

/// One record inside another; JSON wouldn't hold more levels either.
class Level {
public:
    explicit Level(int& depth) : depth_(depth) {
        // The throw comes before the counting: a constructor that fails gets no destructor call,
        // so counting first would leave the depth one too high. For levels that were entered,
        // unwinding counts back down, and a broken message doesn't burden the next one.
        if (depth_ == 200) throw Error("a message's records are nested too deeply");
        ++depth_;
    }
    ~Level() { --depth_; }
    // A copy would count down a second time for a single entry.
    Level(const Level&) = delete;
    Level& operator=(const Level&) = delete;

private:
    int& depth_;
};

// ---- Layouts ----

std::optional<XmlMsgParse::Fields> XmlMsgParse::ParseXml(const std::string& nodeName) {
    HOT(ParseXml, nodeName);
    const Level level(depth_);
    // Outside Process there is no document, and the empty node makes every record count as
    // missing.
    const pugi::xml_node record = document_ ? document_->child("Msg").child(nodeName.c_str()) : pugi::xml_node();
    if (!record) return {};
    // The empty entry marks the record as being read. If head contains a and a contains head, the
    // inner head finds the mark and throws instead of recursing. A finished record is found with
    // its fields and isn't read again.
    const auto [known, isNew] = records_.try_emplace(nodeName);
    if (!isNew) {
        if (!known->second) throw Error("the message layout's record " + nodeName + " contains itself");
        return known->second;
    }
    Fields fields;
    for (const pugi::xml_node node : record) {
        const std::string name = node.attribute("name").value();
        const std::string_view size = node.attribute("size").value();
        const auto field = make<XmlFieldInfo>();
        field->type = lowerCase(node.attribute("type").value());
        // Values are kept by name, so a second field with the same name would replace the first
        // one's value and is refused.
        if (name.empty() || field->type.empty() || size.empty() || !parseText(size, field->count) || fields.has(name))
            throw Error("a message layout has a broken field " + name + " in " + nodeName);
        // A record field's name is also the name of the node that describes it.
        if (field->type == "userdata") field->value = ParseXml(name);
        fields.set(name, field);
    }
    records_[nodeName] = fields;
    return fields;
}

// ---- Messages ----

void XmlMsgParse::Process(const std::string& xmlstr, const Bytes& bytes, std::string& jsonStr) {
    HOT(Process, xmlstr, bytes, jsonStr);
    jsonStr.clear();
    _buffer = make<ReadBuffer>(bytes);
    values_ = 0;
    const u32 id = _buffer->ReadUShort();
    // The layout text matters only for the first message with an id. If parsing throws, nothing is
    // kept, and the next such message tries again.
    if (!_XmlMsgCache.has(id)) {
        records_.clear();
        document_ = parseXml(xmlstr);
        // A layout without a head is kept as one without fields, so its messages give an empty
        // text and aren't parsed anew.
        _XmlMsgCache.set(id, ParseXml("head").value_or(Fields()));
        document_.reset();
    }
    if (const auto values = ParseMsg(_XmlMsgCache[id])) jsonStr = values->empty() ? "" : toJson(*values);
    _buffer = nullptr;
}
std::optional<XmlMsgParse::Values> XmlMsgParse::ParseMsg(const std::optional<Fields>& fields) {
    HOT(ParseMsg, fields);
    const Level level(depth_);
    if (!fields || fields->empty()) return {};
    Values values;
    for (const auto& [name, field] : *fields)
        if (const auto value = readField(*field)) values.set(name, *value);
    return values;
}
/// Nothing for an empty list, which the scripts don't get.
std::optional<Value> XmlMsgParse::readField(const XmlFieldInfo& field) {
    static constexpr int mostValues = 200'000;  // fields without bytes could make a short message endless
    const bool isRecord = field.type == "userdata" && !field.value.isNil();
    const auto one = [&]() -> Value {
        // Counts over the whole message, nested records included, since values_ is reset only in
        // Process.
        if (++values_ > mostValues) throw Error("a message has too many values");
        if (isRecord) return ParseMsg(field.value.as<Fields>());
        return getValue(field.type, field.count);
    };
    // The size has several meanings. For a string it is passed on as the length, 0 means a single
    // value, -1 means that the message gives the number first, and a positive number is fixed: a
    // short with size 3 is read as three shorts with no count before them.
    if (field.count == 0 || field.type == "string") return one();
    const int count = field.count == -1 ? readCount() : field.count;
    List<Value> all;
    for (int i = 0; i < count; ++i) all.add(one());
    if (all.empty()) return {};
    return all;
}
int XmlMsgParse::readCount() {
    const int count = _buffer->ReadInt();
    // Elements are expected to take at least a byte each, so a count of 50 with 20 bytes left
    // throws before the list is built.
    if (count < 0 || count > _buffer->left())
        throw Error("a message can't hold " + std::to_string(count) + " elements");
    return count;
}
Value XmlMsgParse::getValue(const std::string& type, int length) {
    HOT(getValue, type, length);
    if (type == "byte") return _buffer->ReadByte();
    if (type == "short") return _buffer->ReadShort();
    if (type == "ushort") return _buffer->ReadUShort();
    if (type == "int") return _buffer->ReadInt();
    if (type == "uint") return _buffer->ReadUInt();
    if (type == "int64" || type == "long") return _buffer->ReadLong();
    if (type == "float") return _buffer->ReadFloat();
    if (type == "char") return _buffer->ReadChar();
    if (type == "string") return _buffer->ReadString(length);
    // An unknown type gives 0 and takes no bytes, as does a userdata field whose record the layout
    // lacks.
    return 0;
}

// ---- The layouts that come with the content ----

DESCRIBE(VyXmlCmdBase) {}

static constexpr const char* bundle = "resourcesab/xmlmsg/xmlmsg.package";

static std::string textIn(const Ref<LoadedRes>& res) {
    // A missing resource and an asset of another kind both end as an empty text.
    const auto asset = res ? res->obj.as<DataAsset>() : nullptr;
    return asset ? CommonFunc::RemoveUTF8Bom(asset->bytes) : "";
}
static std::vector<std::string> layoutNames(const std::string& list) {
    std::vector<std::string> names;
    guarded("reading the list of message layouts", [&] {
        if (list.empty()) throw Error("there is none");
        const auto document = parseXml(list);
        for (const pugi::xml_node node : document->child("gui"))
            if (const std::string name = node.attribute("name").value(); !name.empty()) names.push_back(name);
    });
    return names;
}

void VyXmlCmdBase::LoadAllXmlMsgFile(const Callback<void()>& action) {
    HOT(LoadAllXmlMsgFile, action);
    // From here on Parser returns false for each id until its layout has arrived again.
    _XmlMsg.clear();
    const auto done = [action] {
        if (action) action();
    };
    const auto loadAll = [this, self = Ref(this), done](const Ref<LoadedRes>& list, const Value&) {
        const auto names = layoutNames(textIn(list));
        if (names.empty()) return done();
        // All callbacks share this counter, and the last one calls done. It holds the full number
        // before the first request, so a layout that arrives at once can't end the loading early.
        // Failed layouts count down too, or done would never run.
        const auto waiting = std::make_shared<std::size_t>(names.size());
        for (const std::string& name : names) {
            const auto keep = [=, this, self = Ref(this)](const Ref<LoadedRes>& layout, const Value&) {
                if (layout) _XmlMsg.set(name, textIn(layout));
                if (--*waiting == 0) done();
            };
            ResourceLoader::Get()->LoadResource(bundle, name, keep);
        }
    };
    ResourceLoader::Get()->LoadResource(bundle, "allXmlMsg", loadAll, LoadOptions::LowPriority);
}
bool VyXmlCmdBase::Parser(const Bytes& bytes) {
    HOT(Parser, bytes);
    // A separate buffer takes the id, so Process starts again at the first byte. The layouts are
    // keyed by the decimal text: id 513 is looked up as "513".
    const std::string id = std::to_string(make<ReadBuffer>(bytes)->ReadUShort());
    if (!_XmlMsg.has(id)) return false;
    std::string json;
    _ParserUnit->Process(_XmlMsg[id], bytes, json);
    // A message without values still counts as handled; the scripts just aren't called.
    if (!json.empty()) VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", id, json);
    return true;
}
