// The login screen with its servers, from the program's own template.
#include <fstream>
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/login/dialog_fuwuqixuanzexin.hpp"
#include "client/flow/login/dialog_login.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "tests/support/as_cache.hpp"
#include "tests/support/login_screens_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

// Each test puts servers into the static VyServerListNew, opens the dialog over them with
// openWith(), taps its controls and then reads the outcome from shown(), from the log or from the
// stored preferences.
class ServerDialogTest : public LoginScreensTest {
protected:
    // The list, the notices and the chosen server are static, so whatever a test leaves in them
    // would still be there when the next one opens its dialog.
    void TearDown() override {
        VyServerListNew::m_CurSelServerItemData = nullptr;
        VyServerListNew::noticeData = {};
        VyServerListNew::cdnUrl = "";
        VyServerListNew::SetData({});
        LoginScreensTest::TearDown();
    }
    static VyServerListNew::Server server(int tid, const std::string& group, const std::string& host = "127.0.0.1") {
        const auto made = make<ServerItemData_Ours>();
        made->tid = made->server_id = tid;
        made->server_name = "S" + std::to_string(tid);
        made->labelName = group;
        made->server_address = host + ":1";
        made->port = "8001";
        return made;
    }
    // The list has to be set before the dialog opens, and InitUI() runs only after the agreement
    // texts are there. A test may call this again to put a newer list under a choice already made.
    void openWith(const List<VyServerListNew::Server>& servers) {
        VyServerListNew::SetData(servers);
        dialog = open<Dialogfuwuqixuanzexin>("Dialogfuwuqixuanzexin");
        // The texts arrive some time after the opening. Tests append to them and tick the
        // agreement box, so none may come in later and interfere.
        ASSERT_TRUE(until([&] {
            return !dialog->textShilingTishi.empty() && !dialog->textUserAgreement.empty() &&
                   !dialog->textPrivacyPolicy.empty();
        }));
        dialog->InitUI();
        frames(2);
    }
    std::string shown() { return dialog->m_ZuiJinDengLuCtrl->serverName->Text(); }

    Ref<Dialogfuwuqixuanzexin> dialog;
};

TEST_F(ServerDialogTest, EntersTheChosenServerOnceTheAgreementIsAccepted) {
    openWith({server(1, "A"), server(2, "B"), server(3, "B")});
    EXPECT_EQ(shown(), "S3");  // the newest group's first
    // Without the agreement a tap brings a tip and no login. seen() hands over the log and empties
    // it, so each expectation covers just what happened since the last one.
    tapOn(dialog->Buttonjinruyouxi);
    EXPECT_EQ(seen(), "tip:请同意用户协议和隐私政策 ");

    tapOn(dialog->GetCtrlByName("Buttonqufuxuanze"));
    // The right list shows group B, newest first: S3 is at index 0 and S2 at index 1, which is the
    // one tapped next.
    EXPECT_EQ(dialog->m_ListView_Right->GetNowItemNum(), 2);
    tapOn(dialog->m_ListView_Right->GetListItem(1)->GetCtrlByName("Buttonyoucequfu"));
    EXPECT_EQ(shown(), "S2");
    EXPECT_FALSE(dialog->Imageditu->object()->isActive());

    tapOn(dialog->checkXuanze, 2);       // a double click agrees, too
    // Had the second tap counted, the log would read "login login ".
    tapOn(dialog->Buttonjinruyouxi, 2);  // locked while the address is looked up
    ASSERT_TRUE(until([&] { return !log.empty(); }));
    EXPECT_EQ(seen(), "login ");
    EXPECT_EQ(PlayerPreference::Instance()->theTID() + PlayerPreference::Instance()->theIP(), "2127.0.0.1");

    // With the choice in memory and the old dialog gone, S2 can only come from what was stored at
    // the login. Without that the dialog would offer S3 again, as it did at first.
    VyServerListNew::m_CurSelServerItemData = nullptr;  // the next day
    VyUGUI::VyUGUIHelper::Instance()->RemoveDialog("Dialogfuwuqixuanzexin");
    dialog = open<Dialogfuwuqixuanzexin>("Dialogfuwuqixuanzexin");
    EXPECT_TRUE(dialog->checkXuanze->IsOn());  // a tap must not find it off and on again when the texts arrive
    dialog->InitUI();
    EXPECT_EQ(shown(), "S2");
}

// The first pass runs with the dialog visible and logs out. ShowDlg() then hides it, and the
// second pass must leave the log empty.
TEST_F(ServerDialogTest, NobodyLogsOutByAButtonThatIsHidden) {
    openWith({server(1, "A")});
    replace<&SDKFunction::Logout>(Callback<void()>([this] { log += "logout "; }));
    for (const char* expected : {"logout ", ""}) {
        // This runs the click handler directly. A tap on the screen wouldn't do here, as the point
        // is that the handler itself refuses while its button is hidden.
        dialog->GetCtrlByName<VyUGUIButton>("Buttonqiehuan")->getclickEvent();  // as quests do
        EXPECT_EQ(seen(), expected);
        dialog->ShowDlg(false, false);
    }
}

// The cases are a plain IPv4 address, a name with a port, an IPv6 address and a bracketed one with
// a port. The bare "::1" is the tricky one: its last colon must not be taken for the start of port
// 1.
TEST_F(ServerDialogTest, AnAddressMayNameItsPort) {
    openWith({server(5, "A")});
    for (const auto& [address, host] : {std::pair("127.0.0.1", "127.0.0.1"),
                                        {"localhost:8001", "localhost"},
                                        {"::1", "::1"},
                                        {"[::1]:8001", "::1"}}) {
        const auto there = server(5, "A");
        there->server_address = address;
        // An empty optional means that no answer has come yet, which a plain bool couldn't tell
        // from "not known". The callback refers to this local, so the wait below must see the
        // answer before the pass ends.
        std::optional<bool> isKnown;
        dialog->SaveInfo(there, [&](bool known) { isKnown = known; });
        ASSERT_TRUE(until([&] { return isKnown.has_value(); }));
        EXPECT_EQ(PlayerPreference::Instance()->theIP(), host);
    }
}

TEST_F(ServerDialogTest, AServerThatCannotBeFoundChangesNothing) {
    // Names under .invalid are reserved and never resolve, so the lookup fails on any network.
    openWith({server(5, "A", "no.such.host.invalid")});
    // A marker, to show that the address is stored only after a successful lookup.
    PlayerPreference::Instance()->set_theIP("before");
    dialog->checkXuanze->setIsOn(true);
    tapOn(dialog->Buttonjinruyouxi);
    ASSERT_TRUE(until([&] { return !log.empty(); }));
    EXPECT_EQ(seen(), "box:无法连接服务器，请返回重试！ ");
    EXPECT_EQ(PlayerPreference::Instance()->theIP(), "before");
    // A failed entry must not be remembered as a recent server, or the next opening would offer
    // it.
    EXPECT_EQ(thePreferences().get<int>("m_RecentServerItemData1"), 0);
    // The button is locked during the lookup and has to be released after a failure too, so that
    // the player can try again.
    EXPECT_TRUE(dialog->Buttonjinruyouxi->Interactable());
}

TEST_F(ServerDialogTest, TheChosenServerIsEnteredAsTheNewestListHasIt) {
    openWith({server(1, "A"), server(2, "A")});
    // Server 1 is chosen on purpose, since the dialog would by itself offer S2, the newest.
    // "moved" further down therefore proves that the choice outlived the change of lists.
    dialog->OnSelCurLoginServer(VyServerListNew::GetServerItemData_OursById(1));
    const auto moved = server(1, "A", "localhost");
    moved->port = "8002";
    moved->server_name = "moved";
    // The choice was made on an object of the old list. It has to be found again by its id in the
    // new one, or the old name and port would be used.
    openWith({moved, server(2, "A")});
    EXPECT_EQ(shown(), "moved");
    dialog->checkXuanze->setIsOn(true);
    tapOn(dialog->Buttonjinruyouxi);
    ASSERT_TRUE(until([&] { return !log.empty(); }));
    // The port is that of the port field, 8002, and not the 1 in the address "localhost:1".
    EXPECT_EQ(UserInfo::Instance()->m_nPort, 8002);
    EXPECT_EQ(UserInfo::Instance()->m_strServerIp, "localhost");  // whichever of its addresses answers

    openWith({server(2, "A")});
    EXPECT_EQ(shown(), "S2");  // the other one is gone
}

TEST_F(ServerDialogTest, EachAgreementCanBeReadAndPutAway) {
    openWith({server(1, "A")});
    for (const auto& [button, text] : {std::pair("Buttonyhxy", &dialog->textUserAgreement),
                                       {"Buttonyszc", &dialog->textPrivacyPolicy},
                                       {"Buttonslts", &dialog->textShilingTishi}}) {
        // A hundred more lines make the text longer than its view, so that there is something to
        // scroll.
        for (int i = 0; i < 100; ++i) *text += "\nline";
        tapOn(dialog->GetCtrlByName(button));
        EXPECT_TRUE(dialog->yonghuxieyi->object()->isActive());
        EXPECT_EQ(dialog->Textxieyi->Text(), *text);
        EXPECT_NEAR(dialog->ListViewxieyi->GetViewPosition(), 0, 0.01) << "the last one was read to its end";
        // Position 0 is the beginning and 1 the end. Leaving each text at its end lets the next
        // pass show that opening another one goes back to the beginning.
        dialog->ListViewxieyi->SetViewPosition(1);
        tapOn(dialog->GetCtrlByName("Buttonguanbi2"));
        EXPECT_FALSE(dialog->yonghuxieyi->object()->isActive());
    }
}

TEST_F(ServerDialogTest, ShowsAListThatComesLate) {
    openWith({});
    EXPECT_TRUE(dialog->Imageditu->object()->isActive());
    VyServerListNew::SetData({server(1, "A")});
    // A new list doesn't show by itself in this test: InitUI() is called again to take it over.
    dialog->InitUI();
    EXPECT_FALSE(dialog->Imageditu->object()->isActive());
    EXPECT_EQ(shown(), "S1");
}

TEST_F(ServerDialogTest, ManyGroupsAndServersAreReachedByScrolling) {
    List<VyServerListNew::Server> servers;
    // 10000 servers in six groups give 1667 each to G0 to G3 and 1666 each to G4 and G5. The
    // newest has i = 9999 and belongs to G3, as 9999 % 6 = 3.
    for (int i = 0; i < 10'000; ++i) servers.add(server(i + 1, "G" + std::to_string(i % 6)));
    openWith(servers);
    dialog->ShowServerGroupListView();
    // The bar is hidden by a scale of 0 and not by deactivating it. Six groups need no bar; the
    // seven set further down do.
    EXPECT_EQ(dialog->liebiaoSlider->transform()->localScale.x, 0);
    EXPECT_EQ(dialog->m_ListView_Right->GetNowItemNum(), 1667);
    frames(2);
    dialog->m_ListView_Right->SetViewPosition(1);
    tapOn(dialog->m_ListView_Left->GetListItem(1)->GetCtrlByName("CheckBoxzuo"));
    EXPECT_TRUE(dialog->m_ListView_Right->GetListItem(0)) << "another group begins where the last one was left";
    VyServerListNew::SetData({server(1, "1"), server(2, "2"), server(3, "3"), server(4, "4"), server(5, "5"),
                              server(6, "6"), server(7, "7")});
    dialog->ShowServerGroupListView();
    EXPECT_EQ(dialog->liebiaoSlider->transform()->localScale.x, 1);
    frames(2);
    const auto knob = dialog->liebiaoSlider->transform()->find("track/knob");
    // Worked out anew at each call, because the knob moves. Screen y grows upwards, so a lower
    // knob has a smaller y.
    const auto place = [&] { return Canvas::around(*knob->object())->toScreen(knob->position()); };
    const Vector2 top = place();
    EXPECT_EQ(dialog->m_ListView_Left->GetViewPosition(), 0);
    // Dragging the knob to the bottom edge of the screen must take the list of groups to its end.
    swipe(top, {top.x, 0});
    frames(2);
    EXPECT_LT(place().y, top.y - 100);
    EXPECT_NEAR(dialog->m_ListView_Left->GetViewPosition(), 1, 0.1);
    InputEvent wheel;
    wheel.kind = InputKind::Wheel;
    const Ref<Transform> groups = dialog->m_ListView_Left->transform();
    wheel.position = Canvas::around(*groups->object())->toScreen(groups->position());
    wheel.wheel = {0, 20};
    happens(wheel);
    frames(2);
    EXPECT_NEAR(place().y, top.y, 1) << "the bar goes with the wheel";
    // Turned the other way, the wheel brings the list to its end again, so that the seventh group
    // is in view for the tap.
    wheel.wheel.y = -20;
    happens(wheel);
    frames(2);
    // Newest first, group "7" is at index 0 and group "1" at index 6.
    tapOn(dialog->m_ListView_Left->GetListItem(6)->GetCtrlByName("CheckBoxzuo"));
    tapOn(dialog->m_ListView_Right->GetListItem(0)->GetCtrlByName("Buttonyoucequfu"));
    EXPECT_EQ(shown(), "S1");  // the newest stand first
}

TEST_F(ServerDialogTest, ShowsTheFirstNoticeAndOthersWhenTheyAreChosen) {
    ContentData::Notices notices;
    std::string longText;
    for (int i = 0; i < 100; ++i) longText += "line\n";
    notices.set("one", "first");
    notices.set("two", "second");
    notices.set("three", longText);
    VyServerListNew::noticeData = notices;
    openWith({server(1, "A")});
    dialog->SetGongGaoNotice();
    frames(2);
    EXPECT_EQ(dialog->Texonggaoneirou->Text(), "first");
    const auto second = dialog->m_ListViewanniu->GetListItem(1);
    EXPECT_FALSE(second->GetCtrlByName("Imagegonggaojiaobiao")->object()->isActive());
    tapOn(second->GetCtrlByName("CheckBoxlvsegonggao"));
    EXPECT_EQ(dialog->Texonggaoneirou->Text(), "second");

    const auto begin = [this] { return dialog->Texonggaoneirou->transform()->position().y; };
    const auto third = dialog->m_ListViewanniu->GetListItem(2)->GetCtrlByName("CheckBoxlvsegonggao");
    tapOn(third);
    frames(2);
    // Where the long notice begins when it is first shown, to compare with after it was scrolled,
    // left and chosen again.
    const float top = begin();
    // The text's parent is what scrolls; moving it by 500 stands for a player's reading.
    const auto paper = dialog->Texonggaoneirou->RectTrans()->parent().as<RectTransform>();
    paper->setAnchoredPosition({0, 500});  // read on
    tapOn(second->GetCtrlByName("CheckBoxlvsegonggao"));
    tapOn(third);
    frames(2);
    EXPECT_NEAR(begin(), top, 2);
}

TEST_F(ServerDialogTest, TheTenthTapOnTheNameIsForDevelopers) {
    openWith({server(1, "A")});
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    for (int i = 0; i < 10; ++i) {
        // Checked before each tap, so the last check comes after nine taps and shows that these
        // aren't enough.
        EXPECT_FALSE(dialogs->ContainsInstance("DialogLogin"));
        tapOn(dialog->GetCtrlByName("Imagezitou"));
    }
    EXPECT_TRUE(dialogs->IsDialogVisible("DialogLogin"));
}

TEST_F(ServerDialogTest, TheDevelopersZoneIsKeptAsTyped) {
    const auto login = open<DialogLogin>("DialogLogin");
    login->m_UserNameInput->setText("li");
    // "01" stays as it is in the stored zone and in the open id "li@01", while the server id is
    // the number 1. "one" is no number and gives 0, yet the login goes on.
    for (const auto& [typed, zone] : {std::pair<std::string, int>("01", 1), {"one", 0}}) {
        login->m_QidInput->setText(typed);
        tapOn(login->m_EnterGameBtn);
        EXPECT_EQ(seen(), "login ");
        EXPECT_EQ(PlayerPreference::Instance()->theQID(), typed);
        EXPECT_EQ(UserInfo::Instance()->m_strOpenId, "li@" + typed);
        EXPECT_EQ(UserInfo::Instance()->m_nServerId, zone);
        // Thirty frames of 0.1 seconds make three seconds, after which the button takes the next
        // tap.
        frames(30, 0.1);  // the button is locked for a while
    }
}

TEST_F(ServerDialogTest, RepairsOnlyItsOwnFolder) {
    namespace fs = std::filesystem;
    const TemporaryFolder folder;
    const AsCache cache(folder);
    const fs::path root = folder.path();
    const auto fill = [&](const char* name) {
        fs::create_directories(root / name / "inner");
        std::ofstream(root / name / "inner/file") << "x";
    };
    fill("cache");
    fill("other");
    // One link lies inside the folder to be emptied and one beside it. Both lead to "other", whose
    // file must survive everything below.
    fs::create_directory_symlink(root / "other", root / "cache/link");
    fs::create_directory_symlink(root / "other", root / "linked");
    // An empty path, a link and a path that leads through a link are passed over silently, whereas
    // the bare name "other" throws.
    for (const std::string& refused : {std::string(), (root / "linked/").string(), (root / "linked/inner").string()})
        Dialogfuwuqixuanzexin::DelectDir(refused);
    EXPECT_THROW(Dialogfuwuqixuanzexin::DelectDir("other"), Error);
    // The folder itself stays and only its contents go. The link inside is removed without being
    // followed, so the file in "other" is still there.
    Dialogfuwuqixuanzexin::DelectDir((root / "cache/").string());
    EXPECT_TRUE(fs::is_empty(root / "cache"));
    EXPECT_TRUE(fs::exists(root / "other/inner/file"));
}

}  // namespace
