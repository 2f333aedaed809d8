#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/peer.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using namespace std::string_literals;

std::string number(u64 x, int bytes) {
    std::string text;
    for (int i = 0; i < bytes; ++i) text += static_cast<char>(x >> (8 * i));
    return text;
}
std::string place(u8 container, int index) { return number(container, 2) + number(static_cast<u32>(index), 4); }
/// An item as servers send it.
std::string item(i64 id, u32 kind, u8 container, int index, u32 count = 1) {
    std::string bytes(879, '\0');
    bytes.replace(0, 18, number(static_cast<u64>(id), 8) + number(kind, 4) + place(container, index));
    bytes.replace(39, 4, number(count, 4));
    return bytes;
}

/// The player's bag, and what the player and the scripts are told. Items of a kind below 100 have a row.
class ItemMessagesTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        using Text = std::optional<std::string>;
        replace<&GameDBConfig::GetItemBase>(Callback<Ref<ItemBase>(int)>([](int kind) {
            const auto row = kind < 100 ? make<ItemBase>() : nullptr;
            if (row) row->m_strLooksId = "300" + std::to_string(kind);
            return row;
        }));
        replace<&VyLuaEngine::CallLuaBridgeFunctionStruct>(Callback<void(std::string, Value, Value, Value, Value)>(
            [this](const std::string&, const Value& id, const Value& bytes, const Value&, const Value&) {
                scripts += std::to_string(id.integer()) + ":" + std::to_string(bytes.text().size()) + " ";
                if (scriptsFail) throw Error("a mistake in a script");
            }));
        replace<&VyLuaEngine::CallLuaBridgeFunction>(Callback<void(std::string, Text, Text, Text, Text)>(
            [this](const std::string&, const Text& a, const Text& b, const Text&, const Text&) {
                log += *a + " " + *b + " ";
            }));
        replace<&TipManager::ShowTip>(Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)>(
            [this](const std::string& tip, TipManager::MessageItemType, FontColor, bool) { log += tip + " "; }));
        replace<&MsgDlg::Show>(Callback<void(std::string, MsgDlg::Action, MsgDlg::Action, std::string, std::string)>(
            [this](const std::string& question, const MsgDlg::Action& yes, const MsgDlg::Action&, const std::string&,
                   const std::string&) {
                log += question + " ";
                yes();
            }));
        replace<&ClientQuestCmdGlobal::DestoryPackageItem>(
            Callback<void(i64)>([this](i64 id) { log += "destroy " + std::to_string(id) + " "; }));
    }
    void TearDown() override {
        characterLeaves();
        SceneTest::TearDown();
    }
    /// What the player was told.
    std::string receive(const std::string& id, const std::string& body) {
        MsgReciveer::Instance()->OnReceiveMsg(bytesOf(id) + body);
        return std::exchange(log, "");
    }
    void receiveItems(const std::string& type, const std::vector<std::string>& items) {
        std::string all;
        for (const std::string& each : items) all += each;
        receive("03 03", bytesOf(type) + "\0\0\0\0\0"s + number(items.size(), 4) + all);
    }
    /// "cell:id*count ..."
    std::string cells() const {
        std::string text;
        const auto all = bag->GetAllPackageItemList();
        for (int i = 0; i < all.size(); ++i)
            if (all[i])
                text += std::to_string(i) + ":" + std::to_string(all[i]->m_Item->i64ItemID) + "*" +
                        std::to_string(all[i]->m_Item->dwCount) + " ";
        return text;
    }

    const Ref<PackageController> bag = PackageController::Instance();
    std::string log, scripts;
    bool scriptsFail = false;
};

TEST_F(ItemMessagesTest, KeepTheBagAsTheServerHasIt) {
    receiveItems("00 03", {item(0x100000001, 7, 3, 0, 5), item(2, 8, 3, 1)});
    receiveItems("02 03", {item(3, 999, 3, 99), item(4, 8, 3, 9)});  // the rest; there is no cell 99
    EXPECT_EQ(cells(), "0:4294967297*5 1:2*1 9:4*1 ");
    receiveItems("03 02", {item(6, 8, 2, 0, 3)});  // the warehouse
    receive("03 0A", bytesOf("03") + number(0x100000001, 8) + number(4, 4));
    receive("03 0A", bytesOf("02") + number(6, 8) + number(9, 4));
    receive("03 02", bytesOf("03") + item(2, 8, 3, 5, 2));
    receive("03 01", bytesOf("03") + number(4, 8));
    EXPECT_EQ(cells(), "0:4294967297*4 5:2*2 ");
    EXPECT_EQ(bag->GetWareHouseItemByOnlyId(6)->m_Item->dwCount, 9u);

    const auto moved = [&](int error, i64 id, const std::string& from, const std::string& to) {
        return receive("03 07",
                       number(static_cast<u32>(error), 4) + "\0\0\0\0"s + number(static_cast<u64>(id), 8) + from + to);
    };
    EXPECT_EQ(moved(0, 6, place(2, 0), place(3, 7)), "");
    EXPECT_EQ(moved(24, 2, place(3, 5), place(2, 0)), "包裹满 ");
    EXPECT_EQ(moved(1, 2, place(3, 5), place(2, 0)), "");
    EXPECT_EQ(moved(-1, 0x100000001, place(3, 0), place(0, 0)), "");
    EXPECT_EQ(cells(), "5:2*2 7:6*9 ");
    EXPECT_EQ(receive("03 15", "\x14"s + number(2, 8)), "战斗中无法使用 ");
    EXPECT_EQ(receive("03 15", "\1"s + number(2, 8)), "");
    EXPECT_EQ(cells(), "7:6*9 ");
    receiveItems("03 03", {});
    EXPECT_EQ(cells(), "");
}

TEST_F(ItemMessagesTest, ScriptsSeeAllAndSpoilNothing) {
    scriptsFail = true;
    receive("03 02", bytesOf("03") + item(2, 8, 3, 5));
    EXPECT_EQ(cells(), "5:2*1 ");
    receive("03 14", "");
    EXPECT_THROW(receive("03 01", "\3"s), Error);  // cut off
    EXPECT_EQ(scripts, "515:882 5123:2 259:3 ");
}

TEST_F(ItemMessagesTest, DroppingAndOthersEquipmentAreTold) {
    EXPECT_EQ(receive("03 3D", "\x26"s + number(5, 8) + "\0\0\0\0"s), "该物品不能摧毁！ ");
    EXPECT_EQ(receive("03 3D", "\x21"s + number(5, 8) + "\0\0\0\0"s),
              "该物品绑定，无法丢弃，是否立即销毁？ destroy 5 ");
    const auto member = [&](const std::vector<std::string>& items, const std::string& name = "Ann") {
        std::string body(882, '\0');
        body.replace(12 + 512 + 1 + 256, name.size(), name);
        body[877] = 3;
        body.replace(878, 4, number(items.size(), 4));
        for (const std::string& each : items) body += each;
        return receive("03 13", body);
    };
    EXPECT_EQ(member({item(1, 5, 1, 2), item(2, 6, 1, 3), item(3, 999, 1, 4)}), "GuildMemberInfo Ann+3006+0+3005 ");
    EXPECT_EQ(member({}), "GuildMemberInfo Ann+0+0+0 ");
    EXPECT_EQ(member({item(1, 999, 1, 2)}), "");
    for (const std::string name : {"+9+0+9", "a`b", "{0}{7}", "<color=red>x"})  // scripts split from the end
        EXPECT_EQ(member({}, name), "GuildMemberInfo " + name + "+0+0+0 ");
}

}  // namespace
