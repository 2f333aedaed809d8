/*
 * Drives the player's bag, worn equipment and storage with the calls that server messages lead to,
 * and checks their contents, the notices sent out and the advice on better equipment. The fixture
 * replaces table rows, texts, short cuts, dialogs and the notifier with local functions, so a test
 * reads the effects of its calls from one log string, which heard() returns and empties.
 * Belongings is a second, much simpler model of the same rules; the random test feeds both with
 * the same steps and compares them after each one. The other tests each set up one situation by
 * hand and expect exact notices, so the order of their calls matters.
 */
#include <map>
#include <random>
#include "client/combat/skill_info_data.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/config/rows/crafting.hpp"
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/strong_eq_manager.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using enum emPackageType;
constexpr int bagCells = 40;
// Numbers below 1000 are plain items to row(), and those from 1000 on are read as equipment. Thus
// gear(6, 3) is 1603, and the score has to stay below 100 or it would run into the station.
constexpr u32 potion = 41, book = 50, pack = 60, unknown = 99;
/// Equipment for a station, with a score of so many hundred thousands.
constexpr u32 gear(u32 station, u32 score) { return 1000 + station * 100 + score; }

/// A bag whose kinds of items are made up, and which hears of nothing but the server's messages.
class PackageTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // High enough for the equipment that row() gives a level of 30; the pill test has its
        // level ranges around this 50.
        UserInfo::Instance()->m_nLevel = 50;
        replace<&GameDBConfig::GetItemBase>(
            Callback<Ref<ItemBase>(int)>([](int kind) { return row(static_cast<u32>(kind)); }));
        // Items get no effects from the tables, so the comparison of attacks further down sets
        // them on the items by hand.
        replace<&GameDBConfig::GetEffectBase>(Callback<Ref<EffectBase>(int)>([](int) { return Ref<EffectBase>(); }));
        // The first text names the potion's kind, 41, and the second the gift pack's, 60. The flag
        // is looked up at each call, so a test can let the texts arrive halfway through.
        replace<&LoadAllMessageXML::GetAllMessageText>(Callback<std::string(int)>([this](int id) {
            return !textsLoaded ? "" : id == 10001 ? "41-42" : id == 10268 ? "60+61" : "";
        }));
        // The request is written down but has no effect: a test that needs the short cut to exist
        // has to enter it itself.
        replace<&ClientQuestCmdGlobal::SetShortCuts>(Callback<void(i64, int, u8)>(
            [this](i64 id, int, u8 place) { log += "key" + std::to_string(place) + "=" + std::to_string(id) + " "; }));
        replace<&VyUGUI::VyUGUIHelper::GetDialog>(
            Callback<void(std::string, VyUGUI::VyUGUIHelper::OnDialog, std::string)>(
                [](const std::string&, const VyUGUI::VyUGUIHelper::OnDialog& then, const std::string&) {
                    then(nullptr);  // none there: the news still goes out
                }));
        // A notice becomes its type, then a colon and the item's id if it carries an item: "2:1 "
        // is type 2 for item 1. The trailing space is part of each expected text.
        replace<&VyDataSubjectManager::Notify>(
            Callback<void(Ref<VyBaseData>, int, Value)>([this](const Ref<VyBaseData>&, int type, const Value& obj) {
                const auto* item = dynamic_cast<VyItem*>(obj.object());
                log += std::to_string(type) + (item ? ":" + std::to_string(item->m_Item->i64ItemID) : "") + " ";
            }));
    }
    void TearDown() override {
        characterLeaves();
        SceneTest::TearDown();
    }
    // Takes the number apart again: 1230 gives station (1230 - 1000) / 100 = 2 and score 1230 %
    // 100 = 30. A score of 30 also brings a required level of 30 and the female sex. A new row is
    // made for each call, so a test may change the row of one item without touching others.
    static Ref<ItemBase> row(u32 kind) {
        // Stands for a kind that the tables don't know; the bag has to keep such an item all the
        // same.
        if (kind == unknown) return nullptr;
        const auto made = make<ItemBase>();
        made->m_nItemId = static_cast<int>(kind);
        if (kind == book) made->m_nChildType = 7;
        if (kind < 1000) return made;
        made->m_btItemType = 2;
        made->m_btEquipStation = static_cast<int>((kind - 1000) / 100);
        made->m_nItemjieNum = static_cast<int>(kind % 100);
        if (made->m_nItemjieNum == 30) {
            made->m_nNeedPlayerLv = 30;
            made->m_btSex = static_cast<int>(emSexType::Female);
        }
        return made;
    }
    static Ref<msg::stItem> item(i64 id, u32 kind, emPackageType place, int index, u32 count = 1) {
        const auto made = make<msg::stItem>();
        made->i64ItemID = id;
        made->dwBaseID = kind;
        made->dwCount = count;
        made->Location = location(place, index);
        return made;
    }
    static Ref<msg::stItemLocation> location(emPackageType place, int index) {
        const auto made = make<msg::stItemLocation>();
        made->btLocation = static_cast<u8>(place);
        // Not limited to real cells, since tests send -1, 5000 and bagCells on purpose.
        made->btIndex = index;
        return made;
    }
    // The source index is 0 wherever the item really lies, so a move succeeds only if the bag
    // finds the item by its id and source place.
    static Ref<msg::stCretProcessingItem> move(i64 id, emPackageType from, emPackageType to, int index) {
        const auto made = make<msg::stCretProcessingItem>();
        made->i64Id = id;
        made->srcLocation = location(from, 0);
        made->destLocation = location(to, index);
        return made;
    }
    // Each expectation therefore covers just the calls made since the log was last read.
    std::string heard() { return std::exchange(log, ""); }

    Ref<PackageController> bag = PackageController::Instance();
    Ref<VyUserPackageData> data = bag->manager;
    Ref<StrongEqManager> advisor = StrongEqManager::Instance();
    bool textsLoaded = true;
    std::string log;
};

/// What the player owns, as simply as possible.
struct Belongings {
    struct Thing {
        u32 kind, count;
        int index;
    };
    std::map<emPackageType, std::map<i64, Thing>> places;
    // An item lands here when another takes its cell. Its old place is kept with it, because a
    // later move names that place as the source.
    std::map<i64, std::pair<emPackageType, Thing>> displaced;  // until the server says where they are now

    // Only the bag has a limited range; worn equipment and storage take whatever index comes, even
    // -1.
    static bool fits(emPackageType place, int index) {
        return place != ITEMCELLTYPE_PACKAGE || (index >= 0 && index < bagCells);
    }
    // An index that doesn't fit leaves everything as it was, including an item with this id.
    // Otherwise the id's former entry in this place is replaced, and it no longer counts as
    // displaced.
    void add(emPackageType place, i64 id, Thing thing) {
        if (!fits(place, thing.index)) return;
        auto& things = places[place];
        things.erase(id);
        displaced.erase(id);
        // Runs over a copy because the loop erases from the original. Storage is left out: several
        // items may share an index there.
        for (const auto& [other, before] : std::map(things))
            if (place != ITEMCELLTYPE_STORE && before.index == thing.index) {
                displaced[other] = {place, before};
                things.erase(other);
            }
        things[id] = thing;
    }
    void update(emPackageType place, i64 id, Thing thing) {
        // An item reported in another place has left the bag, whereas one reported in the bag is
        // not taken out of the other places.
        if (place != ITEMCELLTYPE_PACKAGE) places[ITEMCELLTYPE_PACKAGE].erase(id);
        add(place, id, thing);
    }
    // Ignores a bad target and an item that is neither in the source nor displaced from it. The
    // second case makes swaps work: if 1 moves onto the cell of 2, then 2 is displaced, and the
    // following move of 2 still finds it.
    void move(i64 id, emPackageType from, emPackageType to, int index) {
        if (!fits(to, index)) return;
        const bool isDisplaced = displaced.contains(id) && displaced[id].first == from;
        if (!places[from].contains(id) && !isDisplaced) return;
        // A copy, since remove() deletes both entries it could come from.
        Thing thing = places[from].contains(id) ? places[from][id] : displaced[id].second;
        remove(from, id);
        thing.index = index;
        add(to, id, thing);
    }
    void remove(emPackageType place, i64 id) {
        places[place].erase(id);
        // Removing from storage leaves the displaced entry alone, as that belongs to the bag or to
        // worn equipment.
        if (place != ITEMCELLTYPE_STORE) displaced.erase(id);
    }
    void empty(emPackageType place) {
        places[place].clear();
        // Items that lost their cell in this place go too, or a later move could bring them back.
        std::erase_if(displaced, [=](const auto& entry) { return entry.second.first == place; });
    }
};

TEST_F(PackageTest, HoldsWhatTheServerSaidWhateverItSays) {
    Belongings owned;
    // The fixed seed repeats the same steps in each run, so a step number in a failure can be
    // reproduced.
    std::minstd_rand random(7);
    const auto any = [&](int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); };
    const emPackageType all[] = {ITEMCELLTYPE_EQUIP, ITEMCELLTYPE_STORE, ITEMCELLTYPE_PACKAGE};
    const u32 kinds[] = {potion, book, pack, unknown, gear(0, 3), gear(4, 5), gear(6, 2), 7};
    for (int step = 0; step < 6000; ++step) {
        // Sixty ids for forty cells make collisions, repeated ids and a full bag common.
        const i64 id = 1 + any(60);
        const emPackageType place = all[any(3)], other = all[any(3)];
        // About one index in a hundred is out of range, half of them below and half above.
        const int index = any(100) ? any(bagCells) : any(2) ? -1 : 5000;
        // A count of 0 is possible, and such an item still occupies its cell.
        const u32 kind = kinds[any(8)], count = static_cast<u32>(any(5));
        // Eight equally likely values, of which adding and moving have two each.
        switch (any(8)) {
            case 0:
            case 1:
                bag->AddItem(item(id, kind, place, index, count), any(2));
                owned.add(place, id, {kind, count, index});
                break;
            case 2:
                bag->UpdateItem(item(id, kind, place, index, count));
                owned.update(place, id, {kind, count, index});
                break;
            case 3:
            case 4:
                bag->ProcessingItem(move(id, place, other, index));
                owned.move(id, place, other, index);
                break;
            case 5:
                bag->ChangeItemCountByOnlyId(id, count);
                // A new count applies to items in the bag; the same id in storage, worn or
                // displaced keeps its old one.
                if (auto& things = owned.places[ITEMCELLTYPE_PACKAGE]; things.contains(id)) things[id].count = count;
                break;
            case 6:
                bag->RemovePackageItem(id, place);
                owned.remove(place, id);
                break;
            default:
                // Emptying a place happens in about one step of 800, so the places have time to
                // fill up in between.
                if (any(100)) break;
                bag->RemovePackageItem(place);
                owned.empty(place);
        }

        std::map<u32, u32> totals;
        const auto cells = bag->GetAllPackageItemList();
        // The list has an entry for each cell, with null for the free ones.
        ASSERT_EQ(cells.size(), bagCells);
        int used = 0;
        for (int i = 0; i < bagCells; ++i) used += cells[i] ? 1 : 0;
        for (const auto& [ownId, thing] : owned.places[ITEMCELLTYPE_PACKAGE]) {
            totals[thing.kind] += thing.count;
            ASSERT_TRUE(cells[thing.index]) << "step " << step;
            ASSERT_EQ(cells[thing.index]->m_Item->i64ItemID, ownId) << "step " << step;
        }
        // The loop above shows that each expected item is in its cell; equal numbers show that
        // there is no other one.
        ASSERT_EQ(used, owned.places[ITEMCELLTYPE_PACKAGE].size()) << "step " << step;
        ASSERT_EQ(bag->GetBagPackageUseCount(), used) << "step " << step;
        // Goes through all kinds, also those the player has none of, which totals gives as 0, and
        // the one without a table row.
        for (const u32 each : kinds) ASSERT_EQ(bag->GetItemCountHash(each), totals[each]) << "step " << step;
        ASSERT_EQ(bag->GetEquipPackageItemList().size(), owned.places[ITEMCELLTYPE_EQUIP].size()) << "step " << step;
        for (const auto& [ownId, thing] : owned.places[ITEMCELLTYPE_EQUIP])
            ASSERT_EQ(bag->GetEquipItemByEquipPosition(static_cast<emEquipPosition>(thing.index))->m_Item->i64ItemID,
                      ownId);
        ASSERT_EQ(bag->GetWareHousePackageItemList().size(), owned.places[ITEMCELLTYPE_STORE].size());
        // Looked up by id, since an index in storage needn't belong to one item alone.
        for (const auto& [ownId, thing] : owned.places[ITEMCELLTYPE_STORE])
            ASSERT_EQ(bag->GetWareHouseItemByOnlyId(ownId)->m_Item->dwCount, thing.count);
    }
}

TEST_F(PackageTest, ItemsThatChangePlacesAreBothKept) {
    bag->AddItem(item(1, potion, ITEMCELLTYPE_PACKAGE, 1, 5), false);
    bag->AddItem(item(2, book, ITEMCELLTYPE_PACKAGE, 2), false);
    // Item 2 loses its cell here and has none until the next line moves it to cell 1. The same
    // happens below between the bag and position 6.
    bag->ProcessingItem(move(1, ITEMCELLTYPE_PACKAGE, ITEMCELLTYPE_PACKAGE, 2));
    bag->ProcessingItem(move(2, ITEMCELLTYPE_PACKAGE, ITEMCELLTYPE_PACKAGE, 1));
    bag->AddItem(item(3, gear(6, 1), ITEMCELLTYPE_EQUIP, 6), false);
    bag->AddItem(item(4, gear(6, 2), ITEMCELLTYPE_PACKAGE, 9), false);
    bag->ProcessingItem(move(4, ITEMCELLTYPE_PACKAGE, ITEMCELLTYPE_EQUIP, 6));
    bag->ProcessingItem(move(3, ITEMCELLTYPE_EQUIP, ITEMCELLTYPE_PACKAGE, 9));
    bag->ProcessingItem(move(3, ITEMCELLTYPE_PACKAGE, ITEMCELLTYPE_PACKAGE, bagCells));  // no such cell
    const auto cells = bag->GetAllPackageItemList();
    for (const auto& [cell, id] : {std::pair(1, 2), {2, 1}, {9, 3}}) {
        ASSERT_TRUE(cells[cell]) << cell;
        EXPECT_EQ(cells[cell]->m_Item->i64ItemID, id);
    }
    EXPECT_EQ(bag->GetEquipItemByEquipPositionForLua(6)->m_Item->i64ItemID, 4);
    // Being displaced and moved must neither lose the five potions nor count them twice.
    EXPECT_EQ(bag->GetItemCountHash(potion), 5u);
}

// The second argument of AddItem tells whether the item ends a list. Items in the bag are reported
// at that end, but worn ones at once, even with false.
TEST_F(PackageTest, ObserversHearOfEachChange) {
    bag->AddItem(item(1, 7, ITEMCELLTYPE_PACKAGE, 3), false);
    EXPECT_EQ(heard(), "");  // more are to come
    bag->AddItem(item(1, 7, ITEMCELLTYPE_PACKAGE, 4), true);
    EXPECT_EQ(heard(), "2:1 0:1 ");
    bag->AddItem(item(8, 7, ITEMCELLTYPE_PACKAGE, 5), false);
    // Cell 40 doesn't exist, so item 9 is dropped, and the notice names item 8, the last one that
    // was kept. The second round has nothing new to report.
    for (int i = 0; i < 2; ++i) bag->AddItem(item(9, 7, ITEMCELLTYPE_PACKAGE, bagCells), true);
    EXPECT_EQ(heard(), "0:8 ");  // a list ends, once, though its last item has no cell
    bag->ProcessingItem(move(1, ITEMCELLTYPE_PACKAGE, ITEMCELLTYPE_STORE, 0));
    EXPECT_EQ(heard(), "2:1 7:1 ");
    bag->AddItem(item(2, gear(6, 1), ITEMCELLTYPE_EQUIP, 6), false);
    bag->AddItem(item(3, gear(6, 1), ITEMCELLTYPE_EQUIP, 6), false);
    EXPECT_EQ(heard(), "1:2 5:2 1:3 5:3 ");
    EXPECT_EQ(bag->GetEquipItemByEquipPositionForLua(6)->m_Item->i64ItemID, 3);
}

// The first potion comes while the texts are empty and gets no short cut, not even afterwards. The
// second gets place 201, so a failed look at the texts must not be remembered as an answer.
TEST_F(PackageTest, PotionsGetAFreeShortCutAlsoWhenTheTextsCameLate) {
    textsLoaded = false;
    data->ClearData();
    bag->UpdateItem(item(1, potion, ITEMCELLTYPE_PACKAGE, 0));
    EXPECT_EQ(heard(), "0:1 ");
    textsLoaded = true;
    bag->UpdateItem(item(2, potion, ITEMCELLTYPE_PACKAGE, 1));
    EXPECT_EQ(heard(), "0:2 key201=2 ");
    const auto key = make<msg::stShortCuts>();
    key->id = 2;
    key->btRow = 201;
    // Enters by hand what the replaced request didn't do: item 2 now lies on place 201.
    VyBaseData::GetData<VySkillInfoData>()->m_skillWearInforHash.set(2, key);
    bag->UpdateItem(item(3, potion, ITEMCELLTYPE_PACKAGE, 2));
    EXPECT_EQ(heard(), "0:3 ");  // one is enough
}

TEST_F(PackageTest, GiftPacksWaitWhileTheirDialogIsOnItsWay) {
    make<SceneObject>("loader")->add<ResourceLoader>();
    // Takes away the fixture's replacement, so that the real function runs and asks the loader
    // below.
    setPatch(hot<&VyUGUI::VyUGUIHelper::GetDialog>, nullptr);
    using Answer = ResourceLoader::OnLoaded;
    Answer answer;
    // Keeps the callback instead of calling it, which leaves the dialog on its way until the test
    // answers.
    replace<&ResourceLoader::LoadResource>(Callback<void(std::string, std::string, Answer, LoadOptions, Value)>(
        [&](const std::string&, const std::string&, const Answer& then, LoadOptions, const Value&) { answer = then; }));
    for (const i64 id : {1, 2, 3}) bag->AddItem(item(id, pack, ITEMCELLTYPE_PACKAGE, static_cast<int>(id)), false);
    // Pack 1 is the one that asked for the dialog. The others queue behind it and are handed out
    // once each, in the order they came.
    EXPECT_EQ(data->GetNextLiBao()->m_Item->i64ItemID, 2);
    EXPECT_EQ(data->GetNextLiBao()->m_Item->i64ItemID, 3);
    EXPECT_FALSE(data->GetNextLiBao());
    answer(nullptr, {});  // it can't be loaded: the next one tries again
    // With the failed request over, pack 4 asks for the dialog itself instead of joining the
    // queue.
    bag->AddItem(item(4, pack, ITEMCELLTYPE_PACKAGE, 4), false);
    EXPECT_FALSE(data->GetNextLiBao());
}

TEST_F(PackageTest, TheAdvisorShowsOneBetterItemAtATime) {
    // The id doubles as the cell, so ids have to differ and stay below 40.
    const auto arrives = [&](i64 id, u32 kind) {
        bag->AddItem(item(id, kind, ITEMCELLTYPE_PACKAGE, static_cast<int>(id)), false);
        return heard();
    };
    // Positions 6 and 7 are the two hands. With a score of 3 on the one and nothing on the other,
    // the first ring is meant for 7.
    bag->AddItem(item(20, gear(6, 3), ITEMCELLTYPE_EQUIP, 6), false);
    heard();
    EXPECT_EQ(arrives(1, gear(6, 4)), "14:1 ");  // for the empty right hand
    EXPECT_EQ(advisor->cur_showindex, 7);
    EXPECT_EQ(arrives(2, gear(0, 1)), "");  // waits
    EXPECT_EQ(arrives(3, gear(7, 5)), "");  // for the left hand: 3 is less than 4
    EXPECT_EQ(advisor->Cur_bestLst[6]->m_Item->i64ItemID, 3);
    EXPECT_EQ(arrives(4, gear(7, 9)), "14:4 ");  // better than what is shown
    EXPECT_EQ(arrives(5, unknown), "");
    // When the shown item is gone and its deletion has been handled, the waiting item 2 has its
    // turn. Putting that on then clears the suggestion for position 0.
    advisor->handleDel(false, bag->GetBagItemByOnlyId(4));
    advisor->serverDelHandle();
    EXPECT_EQ(heard(), "14:2 ");
    bag->ProcessingItem(move(2, ITEMCELLTYPE_PACKAGE, ITEMCELLTYPE_EQUIP, 0));
    EXPECT_FALSE(advisor->Cur_bestLst[0]);
    heard();

    advisor->ClearData();  // another character
    data->ClearData();
    EXPECT_EQ(arrives(6, gear(3, 1)), "14:6 ");
    // Has to be set before the item arrives. The list is checked and not the log, because item 6
    // is on show and a waiting item would be silent anyway.
    data->AddUnLoadEquipIdFlag(7);
    arrives(7, gear(1, 1));
    EXPECT_FALSE(advisor->Cur_bestLst[1]);  // the player took it off

    advisor->ClearData();
    data->ClearData();
    // The item, gear(2, 30), needs level 30 and a female wearer. The first is one level short, the
    // second has the wrong sex, and the third gets item 12, as ids count up from 10.
    const std::tuple<int, emSexType, std::string> wearers[] = {
        {29, emSexType::Female, ""}, {30, emSexType::Male, ""}, {30, emSexType::Female, "14:12 "}};
    i64 id = 10;
    for (const auto& [level, sex, offered] : wearers) {
        UserInfo::Instance()->m_nLevel = level;
        UserInfo::Instance()->sex = sex;
        EXPECT_EQ(arrives(id++, gear(2, 30)), offered);
    }
}

TEST_F(PackageTest, APillIsOfferedAtTheLevelsItIsFor) {
    replace<&VyUGUI::VyUGUIHelper::GetDialog>(Callback<void(std::string, VyUGUI::VyUGUIHelper::OnDialog, std::string)>(
        [this](const std::string& name, const VyUGUI::VyUGUIHelper::OnDialog&, const std::string&) {
            log += name + " ";
        }));
    const struct {
        int autoUse, least, most;  // levels; the player has 50
        // Both ends of the range belong to it: 50 to 50 fits level 50, while 51 to 99 and 1 to 49
        // just miss it. In the last case the level fits but autoUse is 0.
        std::string heard;
    } cases[] = {{1, 50, 50, "Dialogjingyandan "}, {1, 51, 99, ""}, {1, 1, 49, ""}, {0, 1, 99, ""}};
    data->m_dengjidanDic = {};
    for (const auto& c : cases) {
        const auto pill = make<DengjidanData>();
        pill->autoUse = c.autoUse;
        pill->minLevel = c.least;
        pill->maxLevel = c.most;
        data->m_dengjidanDic.set(potion, pill);
        // Each case starts with an empty bag, so that item 1 arrives as new with a count of 1.
        data->ClearAllPackageItemList();
        bag->AddItem(item(1, potion, ITEMCELLTYPE_PACKAGE, 0), true);
        EXPECT_EQ(heard(), "0:1 " + c.heard);
        // A changed count, reported as type 3, offers the pill again under the same conditions as
        // its arrival.
        bag->ChangeItemCountByOnlyId(1, 2);
        EXPECT_EQ(heard(), "3:1 " + c.heard);
    }
    EXPECT_EQ(data->m_dengjidanItem->m_Item->dwCount, 2u);
}

TEST_F(PackageTest, NewEquipmentIsComparedWithWhatIsWorn) {
    const auto wear = [&](u32 kind, int position) {
        bag->AddItem(item(position + 1, kind, ITEMCELLTYPE_EQUIP, position), false);
    };
    const auto isGoodEnough = [&](u32 kind) {  // what is worn
        // A result of 1 means that nothing is gained by the new item. It is not put into the bag,
        // so the log and the advisor's suggestions play no part.
        return advisor->testWearingEq(make<VyItem>(item(99, kind, ITEMCELLTYPE_PACKAGE, 0))) == 1;
    };
    wear(gear(0, 5), 0);
    wear(gear(6, 3), 6);
    // An equal score is no improvement. There is nothing to gain either from station 20 or from an
    // item without a row.
    for (const u32 kind : {gear(0, 5), gear(20, 9), unknown}) EXPECT_TRUE(isGoodEnough(kind)) << kind;
    // The last one scores 1 against the worn 3, yet the other hand is still empty.
    for (const u32 kind : {gear(0, 6), gear(1, 1), gear(6, 1)}) EXPECT_FALSE(isGoodEnough(kind)) << kind;
    wear(gear(7, 4), 7);  // now both hands have a ring
    // The weaker hand decides: 3 doesn't beat the worn 3, but 4 does, although the other ring has
    // 4 as well.
    EXPECT_TRUE(isGoodEnough(gear(7, 3)));
    EXPECT_FALSE(isGoodEnough(gear(7, 4)));

    const auto tried = make<VyItem>(item(99, gear(0, 30), ITEMCELLTYPE_PACKAGE, 0));
    // One level above the player's 50 gives 2; exactly 50 is enough and gives 1.
    tried->m_ItemBase->m_nNeedPlayerLv = 51;
    EXPECT_EQ(advisor->testWearingLvl(tried), 2);
    tried->m_ItemBase->m_nNeedPlayerLv = 50;
    EXPECT_EQ(advisor->testWearingLvl(tried), 1);

    const auto attacks = [](int least, int most) {
        const auto effect = make<EffectBase>();
        effect->m_nPhysicsAttackMin = least;
        effect->m_nPhysicsAttackMax = most;
        effect->m_nNatureMagicAttackMin = effect->m_nNatureMagicAttackMax = 1;
        return effect;
    };
    // Returns the end of the first line, from its last double space on, which is where the gain
    // stands. A line without a double space would make substr throw.
    const auto gain = [&] {
        const auto lines = advisor->EquipContrast(tried);
        return lines.empty() ? "" : lines[0].substr(lines[0].rfind("  "));
    };
    tried->m_EffectBase = attacks(12, 20);
    // The gain is taken end by end: 12 - 10 = 2 and 20 - 15 = 5.
    bag->GetEquipItemByEquipPositionForLua(0)->m_EffectBase = attacks(10, 15);
    EXPECT_EQ(gain(), "  <color=#6ddf4c>2-5</color>\n");
    UserInfo::Instance()->job = emJobType::MAGE_JOB;
    EXPECT_EQ(gain(), "");  // the same magic
    // With nothing worn, the item's full magic attack of 1 to 1 is the gain.
    data->ClearEquipItem();
    EXPECT_EQ(gain(), "  <color=#6ddf4c>1-1</color>\n");
}

}  // namespace
