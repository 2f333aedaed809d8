// What the operator's servers and notices become.
#include "client/flow/login/dialog_set_server_item_ctrl.hpp"
#include "client/flow/login/server_list_new.hpp"
#include "engine/core/json.hpp"
#include "engine/device/preferences.hpp"
#include "tests/support/ui_test.hpp"

namespace {

using Store = VyServerListNew;

// The tests write groups, recent servers and notices as short texts, so that one comparison covers
// order and contents together.
class ServerListTest : public UiTest {
protected:
    // The list and cdnUrl are static and would reach the next test. cdnUrl is reset first, as it
    // decides which servers of a list are kept.
    void TearDown() override {
        Store::cdnUrl = "";
        Store::SetData({});
        UiTest::TearDown();
    }
    static Store::Server server(int tid, const std::string& label = "L", const std::string& cdn = "") {
        const auto made = make<ServerItemData_Ours>();
        made->tid = tid;
        made->labelName = label;
        made->CDN = cdn;
        return made;
    }
    /// "L1:3,1 L2:2"
    static std::string groups() {
        std::string all;
        for (const auto& [label, servers] : Store::M_ServerItemData_OursDic()) {
            all += (all.empty() ? "" : " ") + label + ":";
            for (int i = 0; i < servers.size(); ++i) all += (i ? "," : "") + std::to_string(servers[i]->tid);
        }
        return all;
    }
    static std::string recent() {
        // A slot without a server is written as "-", so "- 3" means that only the second one is
        // filled.
        Store::Server first, second;
        Store::TryGet_RecentServerItemData(first, second);
        return (first ? std::to_string(first->tid) : "-") + " " + (second ? std::to_string(second->tid) : "-");
    }
};

TEST_F(ServerListTest, GroupsTheServersThatFitTheRun) {
    // An empty cdnUrl keeps all servers, "normal" those without a CDN of their own, and an address
    // those that have one, even a different one. Within a group the newest stand first, a server
    // without a label goes to 其他, and the null entry is skipped.
    const struct {
        const char *mode, *groups;
    } cases[] = {{"", "L1:4,3,1 其他:2"}, {"normal", "L1:3,1 其他:2"}, {"http://other/", "L1:4"}};
    for (const auto& c : cases) {
        Store::cdnUrl = c.mode;
        Store::SetData({server(1, "L1"), server(2, ""), nullptr, server(3, "L1"), server(4, "L1", "http://own/")});
        EXPECT_EQ(groups(), c.groups) << c.mode;
    }
}

TEST_F(ServerListTest, RemembersTheTwoServersEnteredLast) {
    // Preferences are stored outside the list, so entries of earlier tests have to go before "- -"
    // can be expected.
    thePreferences().remove("m_RecentServerItemData1");
    thePreferences().remove("m_RecentServerItemData2");
    Store::SetData({server(1), server(2), server(3)});
    EXPECT_EQ(recent(), "- -");
    // Entering 2 twice changes nothing, 3 then pushes out 1, and entering 2 again swaps the two
    // instead of listing 2 twice.
    const struct {
        int entered;
        const char* recent;
    } steps[] = {{1, "1 -"}, {2, "2 1"}, {2, "2 1"}, {3, "3 2"}, {2, "2 3"}};
    for (const auto& step : steps) {
        // A new object each time, so servers must be recognised by their id and not by identity.
        Store::Set_RecentServerItemData(server(step.entered));
        EXPECT_EQ(recent(), step.recent);
    }
    // Server 2 was entered last but is no longer listed. Its slot stays empty, and 3 doesn't move
    // up into it.
    Store::SetData({server(3)});
    EXPECT_EQ(recent(), "- 3");
}

TEST_F(ServerListTest, ReadsNotices) {
    // Titles and texts are split at "^" and paired by position: "A^B^C" with two texts loses C,
    // and "<br>" becomes a line break. When a title comes twice, the last text wins at the first
    // one's place, so A is 3. Only the first entry of Data counts, which is why D is absent.
    const struct {
        const char *reply, *notices;
    } cases[] = {
        {R"({"ErrorCode": 0, "Data": [{"title": "A^B^C", "context": "x<br>y^z"}]})", "A=x\ny;B=z;"},
        {R"({"ErrorCode": 0, "Data": [{"title": "A^B^A", "context": "1^2^3"}, {"title": "D", "context": "4"}]})",
         "A=3;B=2;"},
        {R"({"ErrorCode": 0, "Data": [{"context": "x"}]})", "none"},
        {R"({"ErrorCode": 0, "Data": [null]})", "none"},
        {R"({"ErrorCode": 0, "Data": null})", "none"},
        {R"({"ErrorCode": 3, "Data": [{"title": "A", "context": "x"}]})", "none"}};
    for (const auto& c : cases) {
        const auto notices = parseJson(c.reply).as<Ref<NoticeData>>()->Content();
        std::string all = notices ? "" : "none";
        // No content at all is a null reference and is written as "none", which differs from an
        // empty set of notices.
        if (notices)
            for (const auto& [title, text] : *notices) all += title + "=" + text + ";";
        EXPECT_EQ(all, c.notices) << c.reply;
    }
}

TEST_F(ServerListTest, ShowsHowAServerIs) {
    const auto object = make<SceneObject>("server");
    const auto shown = object->add<DialogSetServerItemCtrl>();
    object->add<Label>();
    shown->serverName = object->add<VyUGUITextPro>();
    const auto picture = make<SceneObject>("icon");
    picture->add<Image>();
    shown->icon = picture->add<VyUGUIImage>();
    const auto busy = make<ServerState>();
    // Only this state is given a picture; in the cases below it is the one that 104 stands for.
    busy->serverState = EmServerState::emFanMang;
    busy->icon = make<Sprite>();
    shown->m_ServerStates.add(busy);

    const auto one = server(1);
    one->server_name = "A";
    // All cases go through the same item, so each also shows that the suffix or picture of the one
    // before is gone. An unknown state such as 999 leaves the bare name.
    const struct {
        int state;
        const char* name;
        bool hasIcon;
    } cases[] = {{101, "A<color=#08dc21><size=18>[刚开一秒]</size></color>", false},
                 {104, "A", true},
                 {112, "A<color=#cdcdcd><size=18>(维护中)</size></color>", false},
                 {999, "A", false}};
    for (const auto& c : cases) {
        one->server_status = c.state;
        shown->SetItemInfo(one);
        EXPECT_EQ(shown->serverName->Text(), c.name);
        // A missing picture is hidden by an alpha of 0; the image itself stays in place.
        EXPECT_EQ(shown->icon->image()->color.a > 0, c.hasIcon) << c.state;
    }
    shown->SetItemInfo(nullptr);
    EXPECT_EQ(shown->serverName->Text(), "");
}

}  // namespace
