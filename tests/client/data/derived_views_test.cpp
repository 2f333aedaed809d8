#include "client/data/config/ability_utility.hpp"
#include "client/data/config/exchange_data_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/imprint_data_manager.hpp"
#include "tests/support/scene_test.hpp"

namespace {

TEST(AbilityUtility, SaysAttributesAsLines) {
    using enum emAbilityType;
    const auto pair = [](emAbilityType type, int value) {
        const auto made = AbilityUtility::GetAbilityPair(type, value);
        return made->name + "=" + made->value.value_or("none");
    };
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
    add(ABILITY_TYPE_MAXTATK, 5);  // without its partner
    add(ABILITY_TYPE_MAXHP, 100);
    std::string lines;
    for (const auto& [line, text] : AbilityUtility::GetAbilityDisplay(items))
        lines += text->name + "=" + *text->value + ";";
    EXPECT_EQ(lines, "生命=100;物理攻击=10 - 20;");
}

class DerivedViewsTest : public SceneTest {
protected:
    void TearDown() override {
        tables->m_ExchangeDataDic.clear();
        tables->m_EquipSynDataDic.clear();
        tables->m_MoshiDataList.clear();
        SceneTest::TearDown();
    }
    const Ref<GameDBConfig> tables = GameDBConfig::Instance();
};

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
    for (int i = 0; i < 2; ++i) views->editExchangeData();
    for (const int sex : {1, 2})
        for (const int job : {1, 2, 3}) {
            const auto tabs = views->getAllExchangeData(job, sex);
            ASSERT_EQ(tabs.size(), 5);
            EXPECT_EQ(tabs[1].size(), sex == 2 && job == 1 ? 2 : 1);
            EXPECT_TRUE(tabs[0].empty());
        }
    EXPECT_TRUE(views->getAllExchangeData(0, 1).empty());
    views->clearData();
    EXPECT_FALSE(views->isEdit());
}

TEST_F(DerivedViewsTest, RecipesAndScrollsAreGrouped) {
    for (const int subType : {7, 3, 7}) {
        const auto row = make<HechengBaseData>();
        row->ntypeMax = 4;
        row->ntypeMin = subType;
        tables->m_EquipSynDataDic.set(tables->m_EquipSynDataDic.size(), row);
    }
    const auto recipes = VyHechengDataManager::Instance();
    recipes->editSynthesis();
    ASSERT_EQ(recipes->getallEquipment().size(), 7);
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
    EXPECT_EQ(scrolls->m_faMoshiData[5][0], scroll);
    EXPECT_TRUE(scrolls->m_zhanMoshigData[5].empty());
}

TEST_F(DerivedViewsTest, ImprintsKnowTheirMaterialsAndNpc) {
    const auto imprint = make<ImprintData>();
    imprint->id = 8;
    imprint->npc = 3;
    imprint->group = 2;
    imprint->synthesisCondition = "x=1|2=5|7";
    const auto materials = imprint->SynCondition();
    ASSERT_EQ(materials.size(), 3);
    EXPECT_EQ(materials[0]->id, 0);
    EXPECT_EQ(materials[0]->num, 1);
    EXPECT_EQ(materials[1]->gotoID, 2);
    EXPECT_FALSE(materials[2]);
    EXPECT_EQ(imprint->SynCondition(), materials);

    const auto all = ImprintDataManager::Instance();
    all->AddData(imprint);
    Ref<ImprintDataGroup> group;
    EXPECT_FALSE(all->TryGetNpcBindImprints(4, group));
    ASSERT_TRUE(all->TryGetNpcBindImprints(3, group));
    EXPECT_EQ(group->GetData()[2][0], imprint);
}

}  // namespace
