/*
 * Checks the values that the client derives from rows of its tables: texts for attributes, lists
 * split from one column, and rows grouped by job, sex, tab or kind. Rows are made by hand and put
 * into the shared configuration, then the managers build their views from it. Several derivations
 * are run twice, because a view that is kept must not grow when it is asked for again.
 */
#include "client/data/config/ability_utility.hpp"
#include "client/data/config/exchange_data_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/imprint_data_manager.hpp"
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/config/rows/functions.hpp"
#include "client/data/config/rows/growth.hpp"
#include "client/data/config/rows/growth_values.hpp"
#include "engine/core/json.hpp"
#include "tests/support/scene_test.hpp"

namespace {

TEST(AbilityUtility, SaysAttributesAsLines) {
    using enum emAbilityType;
    const auto pair = [](emAbilityType type, int value) {
        const auto made = AbilityUtility::GetAbilityPair(type, value);
        return made->name + "=" + made->value.value_or("none");
    };
    // Rates are stored in hundredths of a percent, so 1234 is 12.34% and 5 is 0.05%. Others are
    // shown as they are, or without any value.
    EXPECT_EQ(pair(ABILITY_TYPE_MAXCRIT, 1234), "暴　　击=12.34%");
    EXPECT_EQ(pair(ABILITY_TYPE_MAXLUCK, 3), "幸　　运=3");
    EXPECT_EQ(pair(ABILITY_TYPE_CURSE, 5), "诅　　咒=none");
    EXPECT_EQ(pair(ABILITY_TYPE_PARALYSISPROBABILITY, 5), "麻痹几率=0.05%");
    EXPECT_EQ(pair(ABILITY_TYPE_MAX, 1), "空属性=1");

    List<Ref<addAttributeItem>> items;
    const auto add = [&](emAbilityType type, float value) {
        items.add(make<addAttributeItem>());
        items[items.size() - 1]->abilitytype = type;
        items[items.size() - 1]->abliityValue = value;
    };
    add(ABILITY_TYPE_MINATK, 10);
    add(ABILITY_TYPE_MAXATK, 20.9f);
    // A maximum whose minimum is missing gives no line at all.
    add(ABILITY_TYPE_MAXTATK, 5);  // without its partner
    add(ABILITY_TYPE_MAXHP, 100);
    std::string lines;
    for (const auto& [line, text] : AbilityUtility::GetAbilityDisplay(items))
        lines += text->name + "=" + *text->value + ";";
    // Minimum and maximum are joined in one line and fractions are cut off, 20.9 to 20. The lines
    // have an order of their own: health comes first although it was added last.
    EXPECT_EQ(lines, "生命=100;物理攻击=10 - 20;");
}

TEST(EffectRows, AnswerByThePropertysNumber) {
    // Each column holds its own place in the row, so that an answer says where it is from.
    const auto row = make<EffectBase>();
    const auto& columns = EffectBase::classInfo().fields;
    // Begins at 1, because 0 is the answer for a property that has no column.
    for (std::size_t i = 1; i < columns.size(); ++i)
        if (columns[i].cpp() == typeid(int)) columns[i].set(row.get(), static_cast<int>(i));
    const auto titles = [&](int first, int last, const auto& ask) {
        std::string all;
        for (int n = first; n <= last; ++n)
            all += (ask(n) ? columns.at(static_cast<std::size_t>(ask(n))).title : "-") + std::string(" ");
        return all;
    };
    // The numbers run from 1 to 25, with nothing on either side. 6 and 23 lead to the same column.
    EXPECT_EQ(titles(0, 26, [&](int n) { return row->getmaxvalue(n); }),
              "- 物理攻击上限值 魔法攻击上限值 道术攻击上限值 物理防御上限值 魔法防御上限值 幸运 最大血量 最大蓝量 "
              "准确 闪避 暴击率 暴击抗性 暴击伤害 暴击免伤 穿透 减伤 所有伤害反弹 每次恢复血量 每次恢复蓝量 "
              "攻击速度 攻击吸血 攻击吸蓝 幸运 内功值 生命加成 - ");
    // The minimum has columns for five properties only, and 31 to 35 lead to the same ones as 1 to
    // 5.
    for (const int first : {0, 30})
        EXPECT_EQ(titles(first, first + 6, [&](int n) { return row->getminvalue(n); }),
                  "- 物理攻击下限值 魔法攻击下限值 道术攻击下限值 物理防御下限值 魔法防御下限值 - ");
    // This numbering begins at 0 and not at 1, so a number must not be carried over from the two
    // questions above.
    EXPECT_EQ(titles(0, 21, [&](int n) { return row->GetEffectValue(static_cast<SpecailEffectProerty>(n)); }),
              "幸运 最大血量 最大蓝量 准确 闪避 暴击率 暴击抗性 暴击伤害 暴击免伤 穿透 减伤 所有伤害反弹 "
              "每次恢复血量 每次恢复蓝量 攻击速度 攻击吸血 攻击吸蓝 内功值 生命加成 PK伤害 PK免伤 - ");
}

TEST(GrowthRecords, DeriveListsAndCostsFromTheirTexts) {
    const auto set = make<TaoZhuangDatas>();
    // A part that is no number becomes 0 and keeps its place in the list.
    set->TaoZhuangId = "11+x+13";
    const auto vip = make<VIPDescritionInfo>();
    vip->VIPDes = "快&省";
    // The second round would show a list that is filled again on top of the first.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(toJson(set->m_TaoZhuangIdList()), "[11,0,13]");
        EXPECT_EQ(toJson(vip->VIPDesList()), R"(["快","省"])");
    }
    // Parts are divided by "-" and each holds an id and a number around "=". The 9s show what was
    // left untouched: a part without "=" leaves its own pair alone, and three parts or an empty
    // text change nothing.
    for (const auto& [text, costs] : {std::pair("1=2", "[1,2,9,9]"),
                                      {"1=x-3=4", "[1,0,3,4]"},
                                      {"1-3=4", "[9,9,3,4]"},
                                      {"1=2-3=4-5=6", "[9,9,9,9]"},
                                      {"", "[9,9,9,9]"}}) {
        const auto step = make<RuyiNewData>();
        step->costID1 = step->costNum1 = step->costID2 = step->costNum2 = 9;
        step->id_num = text;
        step->ParseData();
        EXPECT_EQ(toJson(List<int>{step->costID1, step->costNum1, step->costID2, step->costNum2}), costs) << text;
    }

    const auto prestige = make<WeiMingDataInfo>();
    prestige->curexp = prestige->WeiMingLevel = prestige->starNum = 5;
    // Level and needed experience go back to their first values, 1 and 100, while the stars stay.
    prestige->ClearData();
    EXPECT_EQ(toJson(List<int>{prestige->curexp, prestige->nextexp, prestige->WeiMingLevel, prestige->starNum}),
              "[0,100,1,5]");
    const auto countdown = make<GongNengDaoJiShiData>();
    countdown->ModelImagePosX = 3;
    countdown->ModelImagePosY = 4;
    EXPECT_EQ(countdown->DlgModelImagePos(), Vector3(3, 4, 0));
}

class DerivedViewsTest : public SceneTest {
protected:
    // The tables outlive the test, so its rows are taken out again.
    void TearDown() override {
        tables->m_ExchangeDataDic.clear();
        tables->m_EquipSynDataDic.clear();
        tables->m_MoshiDataList.clear();
        SceneTest::TearDown();
    }
    const Ref<GameDBConfig> tables = GameDBConfig::Instance();
};

// The first row has 0 for sex and job and so belongs to everyone. The second is for sex 2 and job
// 1 alone, which makes that the only list with two entries.
TEST_F(DerivedViewsTest, WhatCanBeExchangedIsSortedByJobSexAndTab) {
    const auto add = [&](int tab, int sex, int job) {
        const auto row = make<ExchangeBaseData>();
        row->ntypeMax = tab;
        row->nNeedSex = sex;
        row->njob = job;
        tables->m_ExchangeDataDic.add(row);
    };
    add(2, 0, 0);
    add(2, 2, 1);
    const auto views = VyExchangeDataManager::Instance();
    // Building the views twice must not enter the rows twice.
    for (int i = 0; i < 2; ++i) views->editExchangeData();
    for (const int sex : {1, 2})
        for (const int job : {1, 2, 3}) {
            const auto tabs = views->getAllExchangeData(job, sex);
            // There are five tabs for every sex and job, even when they are empty. Tab 2 is found
            // at index 1.
            ASSERT_EQ(tabs.size(), 5);
            EXPECT_EQ(tabs[1].size(), sex == 2 && job == 1 ? 2 : 1);
            EXPECT_TRUE(tabs[0].empty());
        }
    // Job 0 stands for everyone in a row, but is no job that can be asked for.
    EXPECT_TRUE(views->getAllExchangeData(0, 1).empty());
    views->clearData();
    EXPECT_FALSE(views->isEdit());
}

TEST_F(DerivedViewsTest, RecipesAndScrollsAreGrouped) {
    for (const int subType : {7, 3, 7}) {
        const auto row = make<HechengBaseData>();
        row->ntypeMax = 4;
        row->ntypeMin = subType;
        // The size at that moment serves as the key, which gives 0, 1 and 2.
        tables->m_EquipSynDataDic.set(tables->m_EquipSynDataDic.size(), row);
    }
    const auto recipes = VyHechengDataManager::Instance();
    recipes->editSynthesis();
    ASSERT_EQ(recipes->getallEquipment().size(), 7);
    // Here the main type is the index itself, without the 1 taken off. Its groups stand in the
    // order in which the sub types first appear, so 7 comes before 3.
    const auto groups = recipes->getallEquipment()[4];
    ASSERT_EQ(groups.size(), 2);
    EXPECT_EQ(groups[0].size(), 2);
    EXPECT_EQ(groups[1][0]->ntypeMin, 3);
    recipes->m_zhanHechengData.clear();

    const auto scroll = make<MoshiBaseData>();
    scroll->ijob = 2;
    scroll->itabID = 6;
    tables->m_MoshiDataList.add(scroll);
    const auto scrolls = VyMoshiDataManager::Instance();
    scrolls->editMoshiData();
    // Job 2 goes into this list and tab 6 to index 5. The other job's list has that place as well,
    // only empty.
    EXPECT_EQ(scrolls->m_faMoshiData[5][0], scroll);
    EXPECT_TRUE(scrolls->m_zhanMoshigData[5].empty());
}

TEST_F(DerivedViewsTest, ImprintsKnowTheirMaterialsAndNpc) {
    const auto imprint = make<ImprintData>();
    imprint->id = 8;
    imprint->npc = 3;
    imprint->group = 2;
    // Three parts: an id that is no number becomes 0, the second is complete, and the last has no
    // "=" and leaves an empty entry in its place.
    imprint->synthesisCondition = "x=1|2=5|7";
    const auto materials = imprint->SynCondition();
    ASSERT_EQ(materials.size(), 3);
    EXPECT_EQ(materials[0]->id, 0);
    EXPECT_EQ(materials[0]->num, 1);
    EXPECT_EQ(materials[1]->gotoID, 2);
    EXPECT_FALSE(materials[2]);
    // The second call gives the same objects back and doesn't read the text anew.
    EXPECT_EQ(imprint->SynCondition(), materials);

    const auto all = ImprintDataManager::Instance();
    all->AddData(imprint);
    Ref<ImprintDataGroup> group;
    EXPECT_FALSE(all->TryGetNpcBindImprints(4, group));
    ASSERT_TRUE(all->TryGetNpcBindImprints(3, group));
    // The imprints of an npc are found by their group number, here 2, and then by their order.
    EXPECT_EQ(group->GetData()[2][0], imprint);
}

}  // namespace
