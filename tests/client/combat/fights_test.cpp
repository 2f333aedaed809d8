// What the player casts and whom automatic fighting takes on, on a meadow of 30 by 30 cells.
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/drug_buff_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/item.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/runtime/task_auto_battle.hpp"
#include "client/ui/dialogs/ugui_dialog_lua.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// The player's tempID. It turns up in the log as the target when a cast falls back on the player,
// as in "1001+0 at 10,10 to 1".
constexpr u32 own = 1;
// replace takes the method as a template argument, so the cast pins down one exact signature of
// MoveToTarget. If that signature changes, this stops compiling instead of replacing something
// else.
constexpr auto walk = static_cast<void (VyPlayerActor::*)(GridIndex, int, const VyPlayerActor::OnStep&, bool,
                                                          const VyPlayerActor::OnFailed&, bool, bool, bool)>(
    &VyPlayerActor::MoveToTarget);

// Puts one player on an open map and turns what a cast causes into text. The effect shown on the
// screen, the attack request and the quest text sent to the server are replaced by functions that
// append to log, in the order in which they are called. A test adds skill rows with skill(), marks
// them as learned through skills(), places monsters and then compares the log. The actors, tables
// and managers are shared instances, so what a test leaves in them has to be undone.
class FightsTest : public SceneTest {
protected:
    // The steps build on one another: the player's id and job, the map, the registry of actors,
    // and then the player, who is entered in that registry with a cell of that map.
    void SetUp() override {
        SceneTest::SetUp();
        UserInfo::Instance()->m_uTempID = own;
        UserInfo::Instance()->job = emJobType::WARRIOR_JOB;
        map = make<MapData>();
        map->width = map->height = 30;
        map->tilewidth = map->tileheight = 64;
        // canwalkes is empty until emplace(), so this comes before the first row is added. Rows
        // are added by y, so a cell is read as [y][x]: [10][12] is x 12, y 10. A 1 means that the
        // cell is open.
        map->canwalkes.emplace();
        for (int y = 0; y < 30; ++y) {
            List<u8> row;
            for (int x = 0; x < 30; ++x) row.add(1);
            map->canwalkes->add(row);
        }
        VyGameMapMgr::Instance()->CurMapData = map;
        // Replaced before Init() runs, so that no default sprite is loaded for these tests.
        replace<&VyActorCreaterManager::LoadDefaultSprite>(Callback<void()>([] {}));
        actors()->Init();

        player = make<SceneObject>("player")->add<VyPlayerActor>();
        // Code that asks for the one player gets the fixture's. The function reads the member when
        // it is called, so it follows a later change of player.
        replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([this] { return player; }));
        place(player, make<VyPlayerActorData>(), own, {10, 10});
        // The player and the fixture hold the same cast manager, so what cast() starts runs on the
        // player's own state.
        caster = player->mVyActorSkillCastManager = player->object()->add<VyActorSkillCastManager>();
        caster->Init(player);

        // Writes "seen" and the magicID of the effect. For a plain cast that is the row's
        // nEffectID, 10000 for skill 1000; for an attack combined with 1003 the tests expect 1003
        // itself.
        replace<&VyPlayerActor::CastSkillEffect>(Callback<void(Ref<VyEffectCastInfo>)>(
            [this](const Ref<VyEffectCastInfo>& cast) { log += "seen " + std::to_string(cast->magicID) + "; "; }));
        // Writes "skill+with at x,y to whom". "1000+1003 at 11,10 to 2" is skill 1000 combined
        // with 1003, aimed at cell 11,10 and at the actor with tempID 2; a plain cast has 0 after
        // the plus.
        replace<&ClientQuestCmdGlobal::stCretAttack>(
            Callback<void(u32, u32, GridIndex, u32)>([this](u32 skill, u32 with, GridIndex at, u32 whom) {
                log += std::to_string(skill) + "+" + std::to_string(with) + " at " + std::to_string(at.xIndex) + "," +
                       std::to_string(at.yIndex) + " to " + std::to_string(whom) + "; ";
            }));
        replace<&ClientQuestCmdScript::SendQuestClientData>(
            Callback<void(std::string)>([this](const std::string& text) { log += text + "; "; }));
    }
    void TearDown() override {
        // The rows added by skill() sit in a shared instance and would still be there in the next
        // test. SkillDataManager has a dictionary of its own, which is emptied along with it.
        GameDBConfig::Instance()->m_SkillBaseDataDic.clear();
        SkillDataManager::Instance()->m_SkillBaseDataDic.clear();
        characterLeaves();
        SceneTest::TearDown();
    }

    static Ref<VyActorCreaterManager> actors() { return VyActorCreaterManager::Instance(); }
    static Ref<VySkillInfoData> skills() { return VyBaseData::GetData<VySkillInfoData>(); }
    // Gives an actor its data, 10 of 10 life, a cell and the direction Right, then enters it under
    // its id and on its cell. Both entries matter: one serves the search by tempID, the other the
    // search by place. Tests that compare life or damage rely on the 10.
    static void place(const Ref<VyActorBase>& actor, const Ref<VyActorDataBase>& data, u32 id, GridIndex cell) {
        data->tempID = id;
        data->nowHP = data->maxHP = 10;
        actor->data = data;
        actor->m_bIsVisible = true;
        actor->actorBindData = actor->object()->add<VyActorBindData>();
        // The shown cell and the server's cell start out equal, so the actor doesn't look as if it
        // were under way.
        actor->actorBindData->grid = actor->actorBindData->gridServer = cell;
        actor->actorBindData->eFaceDir = EFaceDir::Right;
        VyActorCreaterBase::SetNewActorInDic(id, actor);
        actors()->SetActorGrid(cell, actor, true);
    }
    Ref<VyActorBase> monster(u32 id, GridIndex cell) {
        const auto actor = make<SceneObject>("monster")->add<VyNormalMonsterActor>();
        place(actor, make<VyMonsterData>(), id, cell);
        return actor;
    }
    // The key is the id followed by the level, so 1001 at level 2 is stored under "10012".
    // nJobSkill 1 goes with the WARRIOR_JOB of SetUp; a test for another job has to change it. The
    // row is returned so that a test can set further fields.
    static Ref<SkillBaseData> skill(u32 id, int range, int level = 1) {
        const auto row = make<SkillBaseData>();
        row->nSkillID = id;
        row->nLevel = level;
        row->nJobSkill = 1;
        row->nAttackRange = range;
        row->nEffectID = id * 10;
        GameDBConfig::Instance()->m_SkillBaseDataDic.set(std::to_string(id) + std::to_string(level), row);
        return row;
    }
    // isOn goes into isnew. With 1 a skill that wasn't in the list is also switched on for
    // automatic fighting, which can be seen in the log.
    static Ref<msg::stMagicData> learned(u32 id, u32 level = 1, u8 isOn = 1) {
        const auto magic = make<msg::stMagicData>();
        magic->id = id;
        magic->level = level;
        magic->isnew = isOn;
        return magic;
    }
    // Hands over the log and empties it in one step, so that the next expectation sees nothing of
    // this cast. Whatever was logged before the call and not yet taken comes back too, in front.
    std::string cast(u32 id, const Ref<VyActorBase>& whom) {
        caster->OnCastSkill(id, whom);
        return std::exchange(log, "");
    }

    Ref<MapData> map;
    Ref<VyPlayerActor> player;
    Ref<VyActorSkillCastManager> caster;
    // Filled by the three replacements in SetUp. A test that compares it has to know that it
    // starts empty or take out the earlier text first.
    std::string log;
};

// ---- Skills ----

TEST_F(FightsTest, TheSkillListKnowsWhatIsLearned) {
    skill(1000, 1);
    skill(1001, 1);
    skill(1001, 1, 2);
    skill(1005, 1);
    // 77 has no row in the table, and the list has to cope with that. The second call shows that a
    // complete list may arrive again.
    skills()->setAllSkillData({learned(1000), learned(1001, 2), learned(77)});
    skills()->setAllSkillData({learned(1000), learned(1001, 2)});
    EXPECT_TRUE(skills()->m_commonAttack->IsStudyThisSkill());
    EXPECT_EQ(skills()->GetCurSkillLevel(1001), 2);
    // No level is passed here: the row of the learned level is found, 2 and not 1.
    EXPECT_EQ(SkillDataManager::Instance()->GetSkillBaseData(1001)->nLevel, 2);
    EXPECT_FALSE(skills()->IsStudyThisSkill(1005));
    // A complete list tells what was known before, so no switch is changed and nothing is sent.
    EXPECT_EQ(log, "");

    skills()->addSkillData(learned(1001, 1, 0));  // another level, not a new one
    EXPECT_EQ(log, "");
    // 1005 wasn't learned until now, so it is switched on at once and the new list of switches
    // goes to the server.
    skills()->addSkillData(learned(1005));
    EXPECT_EQ(std::exchange(log, ""), "SkillSwitchText@`1005; ");
}

TEST_F(FightsTest, TheFirstBookOpensItsDialogAndTheOthersWaitThere) {
    for (const u32 id : {1001u, 1003u, 1005u, 1007u, 1009u}) skill(id, 1);
    // The text pairs a book with the skill it teaches: 301 teaches 1001. The entries 304, without
    // a skill, and 306, with three parts, don't have that form, and these two books are never
    // offered below.
    replace<&LoadAllMessageXML::GetAllMessageText>(Callback<std::string(int)>(
        [](int id) { return id == 10002 ? "301-1001+303-1003+304+305-1005+306-1005-1+307-1007+309-1009" : ""; }));
    make<SceneObject>("loader")->add<ResourceLoader>();
    ResourceLoader::OnLoaded loaded;
    // Keeps the answer instead of giving it, so the test decides when the dialog's resource
    // arrives and can see whether it was asked for at all.
    replace<&ResourceLoader::LoadResource>(Callback<void(std::string, std::string, ResourceLoader::OnLoaded)>(
        [&](const std::string&, const std::string&, const ResourceLoader::OnLoaded& answer) { loaded = answer; }));
    // With these two replaced the dialog can be shown without a script of its own.
    replace<&VyLuaFileManager::ContainsLuaFile>(Callback<bool()>([] { return true; }));
    replace<&VyUGUIDialogLua::create>(Callback<void()>([] {}));
    std::string announced;
    // Takes the place of the real notification and notes the book's id when the skill list sends
    // code 14. The order of the ids is the order of the announcements.
    replace<&VyDataSubjectManager::Notify>(
        Callback<void(Ref<VyBaseData>, int, Value)>([&](const Ref<VyBaseData>& data, int code, const Value& about) {
            if (data.as<VySkillInfoData>() && code == 14)
                announced += std::to_string(about.as<Ref<VyItem>>()->m_ItemBase->m_nItemId) + " ";
        }));
    const auto find = [](int id) {
        const auto book = make<VyItem>();
        book->m_ItemBase = make<ItemBase>();
        book->m_ItemBase->m_nItemId = id;
        skills()->AddNewSkillBook(book);
    };
    // Takes the next waiting book and gives 0 when there is none.
    const auto next = [] {
        const auto book = skills()->GetNextSkillBook();
        return book ? book->m_ItemBase->m_nItemId : 0;
    };

    // 303 is found first on purpose. Its skill 1003 turns out to be learned, so the first book to
    // be announced is 301.
    for (const int id : {303, 301, 304, 305, 306, 307}) find(id);
    EXPECT_FALSE(loaded) << "it isn't known yet what is learned";
    skills()->setAllSkillData({learned(1003)});
    ASSERT_TRUE(loaded);
    // Stands in for the loaded dialog. The object bears the name under which the dialog is hidden
    // and looked up at the end of the test.
    const auto res = make<LoadedRes>();
    const auto tree = make<SceneObject>("Dialogxuexijineng");
    tree->add<RectTransform>();
    tree->becomeTemplate();
    res->obj = tree;
    loaded(res, {});
    // The dialog is open with 301, so this book joins the queue and announced doesn't change.
    find(309);
    EXPECT_EQ(announced, "301 ");
    // Learning 1007 makes book 307 useless while it waits. Of 305, 307 and 309 the first and the
    // last remain, and then the queue is empty.
    skills()->addSkillData(learned(1007));
    EXPECT_EQ(next(), 305);
    EXPECT_EQ(next(), 309);
    EXPECT_EQ(next(), 0);

    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    dialogs->HideDialog("Dialogxuexijineng");
    // With the queue empty and the dialog hidden, a found book opens it again. The stored answer
    // isn't called a second time, so the dialog that was loaded before is reused.
    find(305);
    EXPECT_EQ(announced, "301 305 ");
    EXPECT_TRUE(dialogs->IsDialogVisible("Dialogxuexijineng"));
}

TEST_F(FightsTest, SwitchesOfAutomaticFightingAreReadAsTheyAreWritten) {
    const auto switches = skills()->aiSkill;
    // "x", the empty part, the negative number and the one too large for 32 bits are dropped, and
    // the repeated 1001 counts once. What remains is 1001+1003, as the texts below show.
    switches->OnDataInit("1001+x+1003++1001+-5+99999999999");
    // 1001 is on already, so nothing changes and nothing is sent.
    switches->Modify(1001, true);
    EXPECT_EQ(log, "");
    switches->Modify(2004, true);
    switches->Modify(1001, false);
    switches->Modify(1003, false);
    switches->Modify(2004, false);
    // Each change sends the complete list and not the difference. When the last skill is switched
    // off, the text still goes out with nothing after the mark, so the server learns of the empty
    // list.
    EXPECT_EQ(log,
              "SkillSwitchText@`1001+1003+2004; SkillSwitchText@`1003+2004; SkillSwitchText@`2004; "
              "SkillSwitchText@`; ");
}

TEST_F(FightsTest, CooldownsEndInALaterFrame) {
    const auto helper = VySkillHelper::Instance();
    // The second argument is the skill's own cooldown, the third the public one, in milliseconds.
    // Even a cooldown of 0 holds until the next frame, so two casts can't fall into the same
    // frame.
    helper->SetSkillTimer(5, 0, 0);
    EXPECT_FALSE(helper->Checker(5));
    EXPECT_FALSE(helper->Checker(6));  // never cast: only the public cooldown counts
    frames(1);
    EXPECT_TRUE(helper->Checker(5));
    helper->SetSkillTimer(5, 1000, 1500);
    // At 50 frames a second this is 1.1 seconds: the 1000 ms of skill 5 are over, the public 1500
    // ms aren't, and so 6 has to wait although it was never cast.
    frames(55);
    EXPECT_FALSE(helper->Checker(6));
    helper->SetSkillTimer(7, 0, 0);  // a local cast ends the public cooldown
    frames(1);
    EXPECT_TRUE(helper->Checker(5) && helper->Checker(6));
}

TEST_F(FightsTest, TheBestSkillGoesWithTheNextAttack) {
    for (const u32 id : {1001u, 1003u}) skill(id, 1);
    skills()->setAllSkillData({learned(1001), learned(1003)});
    skills()->aiSkill->OnDataInit("1001+1003");
    const auto helper = VySkillHelper::Instance();
    EXPECT_EQ(helper->HitMagicId(), 1001u);
    // The monsters 2, 3 and 4 stand at 11,9 and 11,10 and 11,11, in the column next to the player
    // at 10,10.
    for (u32 id = 2; id < 5; ++id) monster(id, {11, static_cast<int>(id) + 7});
    EXPECT_EQ(helper->HitMagicId(), 1003u);  // three around the player

    // 1007 has neither a row nor a place among the learned skills here; it becomes available
    // through this state alone.
    const auto buff = make<msg::stCretBuffState>();
    buff->dwMagicID = 1007;
    buff->btBuffOrAction = 1;
    VyDrugBuffManager::Instance()->OnCretBuffStateUpdate(buff);
    EXPECT_EQ(helper->HitMagicId(), 1003u);
    // Monster 2 at 11,9 is a neighbour of the player. With it as the last target 1007 goes before
    // 1003, though three monsters still stand around.
    player->lastTmepID = 2;
    EXPECT_EQ(helper->HitMagicId(), 1007u);  // only against a neighbour
}

TEST_F(FightsTest, AMonkHealsWhenThatHelps) {
    // SetUp sets WARRIOR_JOB before each test, so this needn't be put back.
    UserInfo::Instance()->job = emJobType::MONK_JOB;
    for (const u32 id : {3003u, 3004u, 6401u, 6404u}) skill(id, 7)->nJobSkill = 3;
    skills()->setAllSkillData({learned(3003), learned(3004), learned(6401), learned(6404)});
    // 3003 is left out of the switches, yet it is what the choice falls back on below.
    skills()->aiSkill->OnDataInit("3004+6401+6404");
    const auto helper = VySkillHelper::Instance();
    frames(1);
    EXPECT_EQ(helper->GetDefaultSkillIntel(nullptr), 6401u);
    // A public cooldown of 0 ends in the next frame, so after frames(1) just 6401 itself is
    // blocked and the choice moves on to the next skill, 6404.
    helper->SetSkillTimer(6401, 5000, 0);
    frames(1);
    EXPECT_EQ(helper->GetDefaultSkillIntel(nullptr), 6404u);
    helper->SetSkillTimer(6404, 5000, 0);
    frames(1);
    EXPECT_EQ(helper->GetDefaultSkillIntel(nullptr), 3003u);
    // 5 of 10 life. At full life 3004 was passed over although it is switched on and ready.
    player->data->nowHP = 5;
    EXPECT_EQ(helper->GetDefaultSkillIntel(nullptr), 3004u);
    // No frame passes after this, so the public cooldown still runs. 3003 is chosen all the same,
    // so the fallback doesn't wait for it.
    helper->SetSkillTimer(3004, 5000, 0);
    EXPECT_EQ(helper->GetDefaultSkillIntel(nullptr), 3003u);
}

// ---- Casts ----

TEST_F(FightsTest, EachSkillIsAskedForInItsWay) {
    skill(1000, 1);
    // nHitSkill makes this a skill that prepares a blow: it is asked for on the player's own cell
    // and id, whatever the target, and no effect is shown.
    skill(1001, 1)->nHitSkill = 1;
    skill(1002, 0);
    skill(2002, 7)->nRelyOnServer = 1;
    skill(2008, 7);
    skill(2004, 0);
    const auto boar = monster(2, {12, 10});
    EXPECT_EQ(cast(1000, boar), "seen 10000; 1000+0 at 12,10 to 2; ");
    // Without a target the swing is shown, but the server isn't asked.
    EXPECT_EQ(cast(1000, nullptr), "seen 10000; ");
    EXPECT_EQ(cast(1001, boar), "1001+0 at 10,10 to 1; ");
    // nRelyOnServer leaves the showing to the server's answer, so the request stands alone.
    EXPECT_EQ(cast(2002, boar), "2002+0 at 12,10 to 2; ");
    // The cell is one beyond the boar, 13 instead of 12, while the target is still the boar.
    EXPECT_EQ(cast(2008, boar), "seen 20080; 2008+0 at 13,10 to 2; ");
    // A skill with range 0 needs no target; it takes the player's cell and id.
    EXPECT_EQ(cast(2004, nullptr), "seen 20040; 2004+0 at 10,10 to 1; ");
    // 55 has no row, so the cast ends without a trace.
    EXPECT_EQ(cast(55, boar), "");
}

TEST_F(FightsTest, EverySecondSplitAttackOnlyShowsTheRest) {
    skill(1000, 1);
    skill(1001, 1);
    skill(1003, 1)->isSplitDo = true;
    skills()->setAllSkillData({learned(1001), learned(1003)});
    const auto boar = monster(2, {11, 10});
    // What a first blow looks like: the effect and a request. The second blow has the effect
    // alone.
    const std::string real = "seen 1003; 1000+1003 at 11,10 to 2; ";
    skills()->aiSkill->OnDataInit("1003");
    EXPECT_EQ(cast(1000, boar), real);
    EXPECT_EQ(cast(1000, boar), "seen 1003; ");
    EXPECT_EQ(cast(1000, boar), real);
    skills()->aiSkill->OnDataInit("1001");
    EXPECT_EQ(cast(1000, boar), "seen 1001; 1000+1001 at 11,10 to 2; ");
    skills()->aiSkill->OnDataInit("1003");
    // The blow before the one with 1001 was a real one, so plain alternation would give a mere
    // show here. The attack with another skill in between starts the pair anew.
    EXPECT_EQ(cast(1000, boar), real);

    replace<walk>(Callback<void()>([] {}));  // the step aside takes its time: nothing was asked for yet
    const auto wolf = monster(3, {10, 10});
    // The wolf stands on the player's cell, and the replaced walk never reports back. The second
    // cast must not pass for the second half of a pair whose first half wasn't sent.
    EXPECT_EQ(cast(1000, wolf) + cast(1000, wolf), "");
}

TEST_F(FightsTest, ASplitAttackIsSeenWholeAlsoWithoutItsSecondHalf) {
    skill(1000, 1);
    const auto split = skill(1003, 1);
    split->isSplitDo = true;
    split->nHitSkill = 1;
    skills()->setAllSkillData({learned(1003)});
    skills()->aiSkill->OnDataInit("1003");
    std::string numbers;
    // Notes victim and damage, "2:4 " for 4 points on the boar, in the order in which they are
    // shown.
    replace<&VyActorStruckCtrlManager::OnDamage>(Callback<void(Ref<VyActorBase>, Ref<VyActorBase>, int, int)>(
        [&](const Ref<VyActorBase>&, const Ref<VyActorBase>& victim, int, int value) {
            numbers += std::to_string(victim->data->tempID) + ":" + std::to_string(value) + " ";
        }));
    // One blow with its answer: casts, then lets the server report hurtValue for the victim. The
    // message goes through its bytes, so packing, unpacking and dispatch are part of the test.
    // Returns the damage shown meanwhile.
    const auto strike = [&](const Ref<VyActorBase>& victim, int hurtValue) {
        cast(1000, victim);
        const auto reply = make<msg::stCretAttackRet>();
        reply->dwtmpid = own;
        reply->dwMagicid = 1003;
        reply->btMagicLevel = 1;
        const auto hurt = make<msg::stCretAttackHurt>();
        hurt->dwtmpid = victim->data->tempID;
        hurt->hurtValue = hurtValue;
        reply->AttackHurt.add(hurt);
        MsgReciveer::Instance()->OnReceiveMsg(reply->GetBytes());
        return std::exchange(numbers, "");
    };
    const auto boar = monster(2, {11, 10}), wolf = monster(3, {11, 11});
    // Of the 8 points 4 are shown now and 4 are kept for the second half, which the next cast
    // shows without an answer from the server.
    EXPECT_EQ(strike(boar, 8), "2:4 ");
    cast(1000, boar);
    EXPECT_EQ(std::exchange(numbers, ""), "2:4 ");
    // Again 3 of 6 are kept. The blow against the wolf then pays out the boar's 3 first and shows
    // 2 of the wolf's 4.
    EXPECT_EQ(strike(boar, 6), "2:3 ");
    EXPECT_EQ(strike(wolf, 4), "2:3 3:2 ");                 // the boar has to wait for its next blow
    const auto death = make<msg::stCretLifestateChange>();  // by somebody else
    death->dwTmpId = 3;
    death->bytecurLifeState = static_cast<u8>(eLifeState::ISDIE);
    // The death of the victim pays out its remaining 2 points at once, as no further blow will.
    MsgReciveer::Instance()->OnReceiveMsg(death->GetBytes());
    EXPECT_EQ(std::exchange(numbers, ""), "3:2 ");
    // 15 points are more than the 10 life points from place(), so the damage is shown in one piece
    // and nothing is kept back.
    EXPECT_EQ(strike(monster(4, {11, 9}), 15), "4:15 ");  // it dies of this one
}

TEST_F(FightsTest, WhoStandsOnTheTargetStepsAside) {
    skill(2002, 7);
    const auto boar = monster(2, {10, 10});
    std::string steps;
    bool isRefused = false;
    // Notes where the player wants to step and answers at once, with success or refusal. The
    // player isn't really moved, so each cast below starts on the boar's cell again.
    replace<walk>(Callback<void(GridIndex, int, VyPlayerActor::OnStep, bool, VyPlayerActor::OnFailed)>(
        [&](GridIndex to, int, const VyPlayerActor::OnStep& done, bool, const VyPlayerActor::OnFailed& failed) {
            steps += to.ToString() + " ";
            if (isRefused) failed(MoveFailType::emMoveStateCanNot);
            else done(false);
        }));
    replace<&VyPlayerActor::ClearMoveData>(Callback<void(bool, bool)>([&](bool, bool) { steps += "stops "; }));
    const std::string real = "seen 20020; 2002+0 at 10,10 to 2; ";
    EXPECT_EQ(cast(2002, boar), real);
    // The player faces Right, so the cell behind, 9,10, is tried first. The move is cleared before
    // the blow.
    EXPECT_EQ(std::exchange(steps, ""), GridIndex(9, 10).ToString() + " stops ");
    // Stays set for the rest of the test: a refused step doesn't hold up the cast.
    isRefused = true;  // during the last blow
    EXPECT_EQ(cast(2002, boar), real);
    steps.clear();
    replace<&VyCommonHander::GridMoveChecker>(
        Callback<bool(GridIndex)>([](GridIndex cell) { return cell.xIndex > 10; }));  // others stand on the left
    EXPECT_EQ(cast(2002, boar), real);
    EXPECT_EQ(std::exchange(steps, ""), GridIndex(11, 10).ToString() + " stops ");
    // With no open neighbour no step is tried, and the skill is cast from where the player stands.
    replace<&VyCommonHander::GridMoveChecker>(Callback<bool(GridIndex)>([](GridIndex) { return false; }));
    EXPECT_EQ(cast(2002, boar), real);  // nowhere to go
    EXPECT_EQ(steps, "");
}

// ---- Aiming ----

TEST_F(FightsTest, ALineShowsHowFarASkillReaches) {
    const auto line = make<SceneObject>("line")->add<SkillIndicateCtrl>();
    line->sprites = make<VySpriteAtlas>();
    std::map<Sprite*, std::string> names;
    for (int i = 1; i <= 5; ++i)
        for (const std::string kind : {"lv", "hong"}) {
            const auto sprite = make<Sprite>();
            line->sprites->AddSprite("skill_" + kind + std::to_string(i), sprite);
            // Leads from the sprite of a mark back to its name, so that the drawn line can be
            // compared as text.
            names[sprite.get()] = kind + std::to_string(i) + " ";
        }
    for (int i = 0; i < 13; ++i) line->srArray.add(make<SceneObject>("mark")->add<SpriteRenderer>());
    const auto shown = [&](int range) {
        // The player is at 10,10 and faces Right, so the line runs along row 10, where the cell at
        // x 12 has been closed.
        line->ShowMe(range, 0.1f);
        line->OnUpdate(EFaceDir::Right);
        std::string text;
        // A sprite that isn't among the names adds an empty string, so it would show up as a gap
        // in the expected text.
        for (const Ref<SpriteRenderer>& mark : line->srArray)
            if (mark->isEnabled()) text += names[mark->sprite.get()];
        return text;
    };
    (*map->canwalkes)[10][12] = 0;
    // A range of 3 gives 5 marks and a range of 5 gives 9, twice the range less one. The 13 marks
    // made above thus last for a range of 7.
    EXPECT_EQ(shown(3), "lv1 lv2 lv3 hong4 hong5 ");
    EXPECT_EQ(shown(5), "lv1 lv1 lv1 hong1 hong1 lv2 lv3 lv4 lv5 ");
    EXPECT_EQ(shown(0), "");
    // Twice this range doesn't fit into an int, so the number of marks has to come from the limit
    // and not from the range.
    EXPECT_EQ(shown(2'000'000'000).size(), shown(7).size());  // there are no more marks
}

TEST_F(FightsTest, TheMarkOfAFireWallIsDraggedWithinItsBounds) {
    make<SceneObject>("camera")->add<VyCameraCtrl>();
    // The mark starts on the camera's cell and not on the player's, which is 10,10.
    replace<&VyCameraCtrl::grid>(Callback<GridIndex()>([] { return GridIndex(12, 9); }));
    const auto mark = make<SceneObject>("mark")->add<SpriteRenderer>();
    player->skillIndicate = player->object()->add<VyActorCastSkillIndicate>();
    player->skillIndicate->srMagicHuoQiang = mark;
    frames(1);
    EXPECT_FALSE(mark->isEnabled());
    EXPECT_EQ(player->ShowMagicHuoQiang(2, 4, 3), GridIndex(12, 9));
    // The mark has reached full opacity by then; the test doesn't ask how it looks in between.
    frames(10);
    EXPECT_TRUE(mark->isEnabled() && mark->color.a == 1);
    // Drags are measured from the starting cell 12,9 and don't add up. 0.95 is one cell, 0.4 none
    // yet, and dragging upwards lowers the row. Far drags stop 4 columns and 3 rows away, at 16,6
    // and 8,12, also when the number is beyond the range of an int.
    const std::pair<Vector2, GridIndex> cases[] = {
        {{0.95f, -0.95f}, {13, 10}}, {{-0.4f, 0.4f}, {12, 9}}, {{50, 50}, {16, 6}}, {{-1e30f, -50}, {8, 12}}};
    for (const auto& [drag, cell] : cases) {
        EXPECT_EQ(player->UpdateMagicHuoQiangGrid(drag), cell) << drag.x;
        EXPECT_EQ(mark->transform()->position().xy(), VyGameMapMgr::Instance()->Grid2Pos(cell));
    }
    player->HiddenMagicHuoQiang();
    EXPECT_FALSE(mark->isEnabled());
}

TEST_F(FightsTest, ThePkModeSaysWhoMayBeAttackedAndWhoHealed) {
    using enum emPkModel;
    using enum emMapObjType;
    // A player's team, guild and camp; 0 stands for none.
    const auto feature = [](u32 team, u32 guild, u8 camp) {
        const auto made = make<msg::stCretFeature>();
        made->dwGroupId = team;
        made->dwClanId = guild;
        made->btBattleCamp = camp;
        return made;
    };
    const auto other = make<SceneObject>("other")->add<VyNetworkPlayerActor>();
    place(other, make<VyNetWorkActorData>(), 2, {11, 10});
    // Makes guild 9 an ally of the player's guild 6.
    VyBaseData::GetData<VySimpFeatureData>()->UnionGuildId = 9;
    // Says yes to those without a team. PKMODEL_ALLTHEMODE follows this answer: its two minus
    // signs are the columns whose feature has a team, 5 and 1.
    replace<&VyLuaHelper::CheckAttackFilter>(
        Callback<bool(Ref<VyActorDataBase>)>([](const Ref<VyActorDataBase>& it) { return !it->feature->dwGroupId; }));
    // x: may be attacked, +: may be healed. Of the own team, guild, allies, camp; a stranger; both without any of that.
    const std::pair<emPkModel, std::string> modes[] = {
        {PKMODEL_PEACEMODE, "++++++"},    {PKMODEL_TEAMMODE, "+xxxxx"},        {PKMODEL_GUILDMODE, "x+xxxx"},
        {PKMODEL_GUILDWARMODE, "x--xxx"}, {PKMODEL_GOODANDEVILMODE, "xxx+xx"}, {PKMODEL_ALLTHEMODE, "-xxx-x"}};
    for (const auto& [mode, expected] : modes) {
        player->getActorDataForLua()->pkModel = mode;
        std::string found;
        const auto look = [&](const Ref<msg::stCretFeature>& mine, const Ref<msg::stCretFeature>& its) {
            player->data->feature = mine;
            other->data->feature = its;
            const bool isFoe = other->ActorFilter(CRET_NONE, nullptr, false), isFriend = other->Skill3003Or3004Check();
            // '!' would mean that the same player may be attacked and healed. It is in none of the
            // expected strings, so such an overlap fails the test.
            found += isFoe && isFriend ? '!' : isFoe ? 'x' : isFriend ? '+' : '-';
        };
        for (const auto& its :
             {feature(5, 0, 0), feature(0, 6, 0), feature(0, 9, 0), feature(0, 0, 7), feature(1, 2, 3)})
            look(feature(5, 6, 7), its);
        // Two zeros are equal but mean no team, guild or camp in common, so the last column is an
        // x in the modes for team, guild and camp.
        look(feature(0, 0, 0), feature(0, 0, 0));
        EXPECT_EQ(found, expected) << static_cast<int>(mode);
    }
    // This data is shared and would give later tests an ally.
    VyBaseData::GetData<VySimpFeatureData>()->UnionGuildId = 0;

    EXPECT_FALSE(other->ActorFilter(CRET_MONSTER, nullptr, false));
    EXPECT_FALSE(other->ActorFilter(CRET_NONE, nullptr, true)) << "automatic fighting begins no quarrel";
    // The player has attacked this one already, so automatic fighting may go on. Death ends that
    // too.
    player->lastTmepID = 2;
    EXPECT_TRUE(other->ActorFilter(CRET_NONE, nullptr, true));
    other->data->nowHP = 0;
    EXPECT_FALSE(other->ActorFilter(CRET_NONE, nullptr, true));

    // Peace mode and the missing last target both speak against an attack, so the yes below can
    // come from boishumanMaster alone.
    player->lastTmepID = 0;
    player->getActorDataForLua()->pkModel = PKMODEL_PEACEMODE;
    other->data->nowHP = 1;
    other->data->feature->boishumanMaster = 1;
    EXPECT_TRUE(other->ActorFilter(CRET_NONE, nullptr, true)) << "a fighter without a master is a monster";
    other->data->feature->dwMasterTmpID = 3;
    EXPECT_FALSE(other->ActorFilter(CRET_NONE, nullptr, true));
}

TEST_F(FightsTest, ATapOnAnotherPlayerEndsTheFightOnlyWhenTheyCanBeAttacked) {
    const auto boar = monster(2, {12, 10});
    const auto other = make<SceneObject>("other")->add<VyNetworkPlayerActor>();
    place(other, make<VyNetWorkActorData>(), 3, {11, 10});
    const auto fights = VyAutoBattleManager::Instance();
    // The manager is shared, so the battle is taken out again by Clear() at the end.
    fights->m_AutoBattle = make<VyNormalAutoBattleBase>();
    fights->m_AutoBattle->SetTarget(boar);
    // The boar is now the last one attacked as well as the battle's target; a tap has to leave or
    // change both together.
    player->OnRefreshAttackActor(2);
    for (const bool isFoe : {false, true}) {
        replace<&VyNetworkPlayerActor::ActorFilter>(Callback<bool()>([=] { return isFoe; }));
        fights->OnActorDispatched(other);
        EXPECT_EQ(fights->m_AutoBattle->actor.get(), isFoe ? Ref<VyActorBase>(other) : boar);
        EXPECT_EQ(player->lastTmepID, isFoe ? 3u : 2u);
        // The selection follows the tap in both cases, whether or not the fight does.
        EXPECT_EQ(player->lastSelectTempID, 3u);
    }
    fights->Clear(false, false);
}

// ---- Automatic fighting ----

TEST_F(FightsTest, TheStrongestOfTheNearestIsTakenOn) {
    // 2, 4, 6 and 15 cells from the player.
    const auto near = monster(2, {12, 10}), elite = monster(3, {14, 10}), boss = monster(4, {16, 10}),
               far = monster(5, {25, 10});
    elite->GetActorData<VyMonsterData>()->isEssence = true;
    boss->GetActorData<VyMonsterData>()->isBoss = true;
    // Takes a new battle for each question, so no earlier target has a say. 0 means that nobody
    // was found.
    const auto choose = [&](emMapObjType type) {
        const auto battle = make<VyNormalAutoBattleBase>();
        battle->actorType = type;
        return battle->DoFindActor() ? battle->actor->actorData()->tempID : 0;
    };
    // Among monsters the elite at 4 cells goes before the plain one at 2, and before the boss,
    // which is farther away.
    EXPECT_EQ(choose(emMapObjType::CRET_MONSTER), 3u);
    EXPECT_EQ(choose(emMapObjType::CRET_NONE), 2u);
    // There is no other player here, so the search ends with the nearest monster.
    EXPECT_EQ(choose(emMapObjType::CRET_NETWORKPLAYER), 2u);
    elite->data->nowHP = 0;
    EXPECT_EQ(choose(emMapObjType::CRET_MONSTER), 4u);
    player->lastTmepID = 2;
    EXPECT_EQ(choose(emMapObjType::CRET_MONSTER), 2u);  // who was attacked last is first finished off
    near->data->nowHP = boss->data->nowHP = 0;
    EXPECT_EQ(choose(emMapObjType::CRET_MONSTER), 0u);  // the last one is too far away
    // Shows that it was the distance, and not death, that ruled the last one out.
    EXPECT_FALSE(far->IsDie());
}

TEST_F(FightsTest, WhoCantBeReachedIsLeftForTheNearestOther) {
    skill(1000, 1);
    const auto blocked = monster(2, {18, 10});
    blocked->actorDispathcer = blocked->object()->add<VyClickActorDispatcher>();
    replace<&VyPlayerActor::BehaviorStateChecker>(Callback<bool(emBehavior)>([](emBehavior) { return true; }));
    // The player never counts as walking, so Do() may act on each call, yet the distance to the
    // target doesn't shrink.
    replace<&VyPlayerActor::IsMoveETCUpdate>(Callback<bool()>([] { return false; }));
    const auto quest = make<msg::stQuestInfo>();  // hunts what is blocked
    replace<&VyTaskAutoBattle::GetQuestInfo>(Callback<Ref<msg::stQuestInfo>()>([&] { return quest; }));
    replace<&msg::stQuestInfo::nTaskTargetID>(Callback<u32()>([] { return 5001; }));
    // The quest's search finds the blocked monster whenever it is asked. Finding monster 3 later
    // therefore takes a rule that passes over the one given up.
    replace<&VyActorCreaterManager::GetActorBaseAndFilter>(
        Callback<Ref<VyActorBase>(emMapObjType, u32)>([&](emMapObjType, u32) { return blocked; }));
    const auto battle = make<VyTaskAutoBattle>();
    battle->actor = blocked;
    // Each round is 5 frames, 0.1 seconds, so this fights for the given time. The skill is set
    // anew in each round because ReadyToRun() isn't called here. Returns the target's id, or 0
    // once it has been given up.
    const auto pursue = [&](double seconds) {
        for (int i = 0; i < seconds * 10; ++i) {
            battle->skillData = SkillDataManager::Instance()->GetSkillBaseData(1000);
            battle->Do();
            frames(5);
        }
        return battle->actor ? battle->actor->actorData()->tempID : 0;
    };
    player->lastTmepID = 2;
    monster(3, {20, 10});
    EXPECT_EQ(pursue(9), 2u);
    // Given up between 9 and 11 seconds after the pursuit began. Being the last one attacked
    // doesn't save the target.
    EXPECT_EQ(pursue(2), 0u);
    EXPECT_TRUE(battle->DoFindActor());
    EXPECT_EQ(battle->actor->actorData()->tempID, 3u);

    // Only the time spent on the present one counts.
    const auto far = battle->actor.get();
    far->actorDispathcer = far->object()->add<VyClickActorDispatcher>();
    // 11 seconds without a call of Do(), longer than the whole limit. They don't count as pursuit.
    frames(110, 0.1);
    EXPECT_EQ(pursue(6), 3u) << "after a quiet time";
    battle->SetTarget(blocked);
    // 6 seconds on each of two targets make 12 together, but the change of target starts the count
    // again.
    EXPECT_EQ(pursue(6), 2u) << "after another one";
    VyAutoBattleManager::Instance()->SetColletState(true);
    battle->ReadyToRun();
    frames(110, 0.1);
    VyAutoBattleManager::Instance()->SetColletState(false);
    // The 6 seconds from before the gathering would make 15 with these 9. The target is kept, so
    // gathering starts the count again as well.
    EXPECT_EQ(pursue(9), 2u) << "after gathering";
    EXPECT_EQ(pursue(2), 0u);
}

TEST_F(FightsTest, ASkillChosenDuringABlowComesNext) {
    for (const u32 id : {1000u, 3001u}) skill(id, 7);
    const auto boar = monster(2, {12, 10});
    boar->actorDispathcer = boar->object()->add<VyClickActorDispatcher>();
    replace<&VyPlayerActor::BehaviorStateChecker>(Callback<bool(emBehavior)>([](emBehavior) { return true; }));
    replace<&VyPlayerActor::IsMoveETCUpdate>(Callback<bool()>([] { return false; }));
    replace<&VyPlayerActor::OnRefreshAttackActor>(Callback<void(u32)>([](u32) {}));
    const auto battle = make<VyNormalAutoBattleBase>();
    // 3001 is the skill the player chose. The boar is 2 cells away and the range is 7, so no walk
    // is needed first.
    battle->Init(3001, true, true, boar, emMapObjType::CRET_NONE, false, false);
    battle->ReadyToRun();
    EXPECT_EQ(battle->skillData->nSkillID, 3001u);
    battle->Do();
    // The choice holds for one blow: after Do() has used it, the battle returns to the common
    // attack 1000.
    battle->ReadyToRun();
    EXPECT_EQ(battle->skillData->nSkillID, 1000u);
}

TEST_F(FightsTest, WhatSomebodyElsePickedUpIsForgotten) {
    const auto battle = make<VyNormalAutoBattleBase>();
    const Vector2 here = VyGameMapMgr::Instance()->Grid2Pos({10, 10});
    // The player's own cell, where nothing lies. Having arrived, the battle has to drop the wish
    // or it would stay here for good.
    battle->m_PickPos = Vector3(here.x, here.y, 0);
    replace<&VyPlayerActor::IsMoveETCUpdate>(Callback<bool()>([] { return false; }));
    battle->Do();
    EXPECT_FALSE(battle->m_PickPos);
}

TEST_F(FightsTest, AThingBehindSomebodyIsLeftForAWhile) {
    const auto drop = make<SceneObject>("drop")->add<VyMapDropItemCtrl>();
    replace<&VyMapDropItemCtrl::TryDropIt>(Callback<bool()>([] { return false; }));
    replace<&VyPlayerActor::IsMoveETCUpdate>(Callback<bool()>([] { return false; }));
    replace<&VyPlayerActor::BehaviorStateChecker>(Callback<bool(emBehavior)>([](emBehavior) { return true; }));
    using Step = VyPlayerActor::OnStep;
    using Failed = VyPlayerActor::OnFailed;
    // The walk is accepted but leads nowhere, and neither of its callbacks is called, so the thing
    // stays out of reach.
    replace<&VyPlayerActor::AddPathRoadGridMove>(
        Callback<void(GridIndex, int, Step, Failed, bool, bool, bool, emMoveType)>(
            [](GridIndex, int, const Step&, const Failed&, bool, bool, bool, emMoveType) {}));
    const auto battle = make<VyNormalAutoBattleBase>();
    const Vector2 there = VyGameMapMgr::Instance()->Grid2Pos({14, 10});
    // Acts like a search that picks the same thing again as soon as nothing is wished for, unless
    // it has been set aside. Tells whether it is still wanted after that time.
    const auto isWished = [&](double seconds) {
        for (int i = 0; i < seconds * 10; ++i) {
            if (!battle->m_PickPos && !drop->isLeftForNow()) {
                battle->m_PickPos = Vector3(there.x, there.y, 0);
                battle->dropCtrl = drop;
            }
            battle->Do();
            frames(5);
        }
        return !drop->isLeftForNow();
    };
    EXPECT_TRUE(isWished(9));
    battle->m_PickPos.reset();  // a walk that ended somewhere else doesn't make it a new one
    // 9 and 2 seconds add up to 11 for the same thing, although the wish was cleared in between.
    EXPECT_FALSE(isWished(2));
    EXPECT_FALSE(battle->m_PickPos);
}

TEST_F(FightsTest, TheServerIsAskedForMonstersWithPauses) {
    skill(1000, 1);
    replace<&VyMapManager::CurMapInfo>(Callback<Ref<MapInfo>()>([] { return make<MapInfo>(); }));
    // The player counts as idle and as nothing else, so no other state keeps the battle from
    // asking.
    replace<&VyPlayerActor::IsState>(
        Callback<bool(emStateType)>([](emStateType s) { return s == emStateType::emIdle; }));
    const auto battle = VyAutoBattleManager::Instance();
    // Counts the requests by dividing the length of the log by that of one request. This works as
    // long as nothing else is logged meanwhile.
    const auto questions = [&](double seconds) {
        log.clear();
        frames(static_cast<int>(seconds * 50));
        return static_cast<int>(log.size() / std::string("GuaJi_ZhaoGuai; ").size());
    };
    battle->SetAutoBattleState(true, false);
    EXPECT_EQ(questions(0.1), 1);
    EXPECT_EQ(questions(0.1), 0);
    // One request every 0.4 seconds at first. After that the pauses grow: 6.4 seconds bring just
    // two.
    EXPECT_EQ(questions(4), 10);
    EXPECT_EQ(questions(6.4), 2);
    // Ends the asking, and leaves the shared manager without a battle for the next test.
    battle->Clear(false, false);
    EXPECT_EQ(questions(4), 0);
}

}  // namespace
