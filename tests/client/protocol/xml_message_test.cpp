/*
 * Checks how XML layouts turn the bytes of a message into JSON text for the scripts. The tests go
 * in by two ways: completions() lets the loader fetch the list and the layouts from the map
 * `content`, and read() hands one layout and one body straight to the parser. The loaded layouts
 * live in a shared instance, so they are emptied after each test. One test takes the whole path,
 * from received bytes through the stored layout to a script function.
 */
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"
#include "engine/assets/assets.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

using namespace std::string_literals;

namespace {

class XmlMessageTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        make<SceneObject>("loader")->add<ResourceLoader>();
        const Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)> load =
            [this](const std::string&, const std::string& name, const ResourceLoader::OnLoaded& then, LoadOptions,
                   const Value&) {
                // A name that `content` lacks is answered with a null resource, but it is
                // answered: the loader counts on hearing back for each file.
                if (!content.contains(name)) return then(nullptr, {});
                const auto asset = make<DataAsset>();
                const auto res = make<LoadedRes>();
                asset->bytes = content[name];
                res->obj = asset;
                then(res, {});
            };
        replace<&ResourceLoader::LoadResource>(load);
    }
    void TearDown() override {
        dropAllPatches();
        // The instance outlives the test, so layouts left in it would be found by the next one.
        VyXmlCmdBase::Instance()->_XmlMsg.clear();
        SceneTest::TearDown();
    }
    int completions() {
        int count = 0;
        // The count can be returned at once because the replaced LoadResource calls back before it
        // returns.
        VyXmlCmdBase::Instance()->LoadAllXmlMsgFile([&] { ++count; });
        return count;
    }
    /// A message as the scripts get it, or the error.
    static std::string read(const std::string& records, const Bytes& body) {
        std::string json;
        try {
            // Two bytes precede the body, in the place where a received message has its id.
            make<XmlMsgParse>()->Process("<Msg>" + records + "</Msg>", "\5\1" + body, json);
        } catch (const Error&) {
            return "error";
        }
        return json;
    }
    std::map<std::string, std::string> content;
};

TEST_F(XmlMessageTest, ScriptsGetWhatOnlyALayoutDescribes) {
    // The list starts with a byte order mark, has an entry without a name and names a file 9 that
    // doesn't exist. None of these may keep layout 375 from being loaded.
    content = {{"allXmlMsg", "\xEF\xBB\xBF<gui><m name='375'/><m/><m name='9'/></gui>"},
               {"375", "<Msg><head><f type='int64' name='id' size='0'/></head></Msg>"}};
    EXPECT_EQ(completions(), 1);
    const auto scripts = make<ScriptEnvironment>();
    VyLuaEngine::Instance()->mLuaEnv = scripts;
    scripts->run("LuaBridgeCtrl = {OnMsg = function(id, json) noted = id .. json end}", "test");
    // The id comes low byte first: 0x77 + 0x01 * 256 = 375. The other eight bytes are the largest
    // int64, which a double couldn't hold exactly.
    MsgReciveer::Instance()->OnReceiveMsg("\x77\x01\xFF\xFF\xFF\xFF\xFF\xFF\xFF\x7F"s);
    EXPECT_EQ(scripts->global("noted").text(), R"(375{"id":9223372036854775807})");
    // The shared engine must let go of the environment before it is closed.
    VyLuaEngine::Instance()->mLuaEnv = nullptr;
    scripts->close();
}

TEST_F(XmlMessageTest, LoadingAlwaysEndsOnce) {
    for (const char* list : {"", "<gui/>", "<gui", "<gui><m name='1'/><m name='2'/><m name='3'/></gui>"}) {
        content = {{"allXmlMsg", list}, {"1", "<Msg/>"}};
        EXPECT_EQ(completions(), 1) << list;
    }
    // Now even the list itself can't be loaded.
    content.clear();
    EXPECT_EQ(completions(), 1);
}

// A size of 0 means one value and -1 a count that stands in the body as four bytes. A positive
// size is the width of a string or the number of records: with 'AB' in 8 bytes, the next field
// starts at the ninth.
TEST_F(XmlMessageTest, LayoutsSayHowToRead) {
    const std::string pair = "<p><f type='byte' name='x' size='0'/><f type='BYTE' name='y' size='0'/></p>";
    const struct {
        std::string records;
        Bytes body;
        std::string expected;
    } cases[] = {
        {"<head/>", "", ""},
        {"<head><!-- told --><f type='INT' name='a' size='0'/></head>", "\x2A\0\0\0"s, R"({"a":42})"},
        {"<head><f type='string' name='s' size='8'/><f type='byte' name='b' size='0'/></head>", "AB\0\0\0\0\0\0\7"s,
         R"({"s":"AB","b":7})"},
        {"<head><f type='int' name='a' size='-1'/><f type='bool' name='b' size='0'/></head>", "\0\0\0\0"s,
         R"({"b":0})"},
        {"<head><f type='userdata' name='p' size='0'/></head>" + pair, "\1\2"s, R"({"p":{"x":1,"y":2}})"},
        {"<head><f type='userdata' name='p' size='2'/></head>" + pair, "\1\2\3\4"s,
         R"({"p":[{"x":1,"y":2},{"x":3,"y":4}]})"},
        {"<head><f type='userdata' name='p' size='-1'/></head><p/>", "\2\0\0\0--"s, R"({"p":[null,null]})"},
        // Refused
        {"<head><f type='int' name='a' size='0'/></head>", "\1\2"s, "error"},
        {"<head><f type='bool' name='a' size='-1'/></head>", "\xFF\xFF\xFF\x7F"s, "error"},
        {"<head><f type='byte' name='a' size='-1'/></head>", "\xFF\xFF\xFF\xFF"s, "error"},
        {"<head><f type='userdata' name='p' size='0'/></head><p><f type='userdata' name='p' size='0'/></p>", "",
         "error"},
        {"<head><f type='int' name='a'/></head>", "\0\0\0\0"s, "error"},
        {"<head><f type='int' name='a' size='0'/><f type='int' name='a' size='0'/></head>", "\0\0\0\0\0\0\0\0"s,
         "error"},
        {"<head><f type='int' name='a' size='0'/></head>" + std::string(5 << 20, ' '), "\x2A\0\0\0"s, "error"},
    };
    for (const auto& c : cases) EXPECT_EQ(read(c.records, c.body), c.expected) << c.records;
}

TEST_F(XmlMessageTest, RecordsInsideEachOtherEndSomewhere) {
    const auto record = [](const std::string& name, int inside) {
        return "<" + name + "><f type='userdata' name='r" + std::to_string(inside) + "' size='0'/></" + name + ">";
    };
    // head holds r0, r0 holds r1 and so on to r19999, which asks for an r20000 that has no record.
    std::string layout = record("head", 0);
    for (int i = 0; i < 20'000; ++i) layout += record("r" + std::to_string(i), i + 1);
    EXPECT_EQ(read(layout, ""), "error");

    const XmlMsgParse::Fields endless;  // as a script can make them
    const auto field = make<XmlFieldInfo>();
    field->type = "userdata";
    field->value = endless;
    // The copy in the field shares its content with `endless`, so the table now contains itself.
    endless.set("itself", field);
    EXPECT_THROW(make<XmlMsgParse>()->ParseMsg(endless), Error);
    // Breaks the circle, as the field and the table would otherwise go on holding each other.
    endless.clear();
}

}  // namespace
