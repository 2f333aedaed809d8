// The own character's abilities, and the state of all that can grow.
#pragma once
#include "client/data/config/rows/growth_values.hpp"
#include "client/foundation/base_data.hpp"
#include "client/protocol/messages/game_values.hpp"

namespace msg {
struct stAbility;
}

// Scripts and the protocol push data in through the methods; readers use the fields directly and
// learn of changes through the notifications. A value written straight to a field notifies nobody.
class VyPlayerBaseData : public VyBaseData {
    CLASS(VyPlayerBaseData, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(PlayerBaseChildEnum, int,
        RefreshAbility, MainAttributi, ViceAttribute, FightNum, NeigongDataUpdate, NeigongDataInit, ZhuanshengInit,
        ZhuanshengUpdate, Duihuanxiuwei, LHInit, LHUpdate, LHDuihuanxiuweiInit, WHBuyInfoUPdate, WHbaseInfoInit,
        WHbaseInfoUpdate, LevelUpdate, AbilityChange);
    // clang-format on

    VyDataType dataType() const override;
    void ClearData() override;
    void OnAbilityRefresh(const Ref<msg::stAbility>& block);

    // ---- Called by the scripts ----
    void neigongUIInit(const Ref<JsonNeigongData>& record);
    // Has no effect until neigongUIInit has delivered a first record.
    void neigongUpdate(const Ref<JsonNeigongData>& record);
    void zhuanshengUIinit(const Ref<Jsonzhuansheng1Data>& record);
    void zhuanshengUpdate(const Ref<Jsonzhuansheng1Data>& record);
    void Xiuwei(const Ref<JsonXiuweiData>& record);
    void lunhuiUIInit(const Ref<JsonLunhuiData>& record);
    void lunhuiUIUpdate(const Ref<JsonLunhuiData>& record);
    void lunhuiXiuwei(const Ref<JsonLunhuiData>& record);
    void initWuhunInfo(const Ref<JsonWuhunData>& record, int index);
    void updateWuhunInfo(const Ref<JsonWuhunData>& record, int index);
    void setBuyInfo(const std::string& text);

    using HeroData = Dict<emAbilityType, int>;
    using Souls = Dict<int, Ref<JsonWuhunData>>;
    using Purchases = Dict<std::string, std::string>;
    FIELD(Ref<msg::stAbility>, m_stAbility);  // none before the first one
    // Filled from the same block that m_stAbility refers to, before RefreshAbility is told.
    FIELD(HeroData, dicHeroData);             // its twelve main values
    // Null until neigongUIInit; each later update replaces the whole object, so a Ref taken
    // earlier keeps showing the old values.
    FIELD(Ref<JsonNeigongData>, m_JsonNeigongData);
    FIELD(Ref<Jsonzhuansheng1Data>, m_Jsonzhuansheng1Data);
    FIELD(Ref<JsonXiuweiData>, m_xiuweiData);
    // Written by lunhuiUIInit, lunhuiUIUpdate and lunhuiXiuwei alike; the last call wins.
    FIELD(Ref<JsonLunhuiData>, m_JsonLunhuiData);
    // By the index that the scripts pass; the requests for new data cover 0 to 3.
    FIELD(Souls, m_jsonWuhunDataDic);
    // From the text before '=' to the whole piece, key included, so a reader still has to cut off
    // the value.
    FIELD(Purchases, m_wuhunBuyInfoDic);
    FIELD(int, m_oldLevelNum);

private:
    // The type of the payload depends on the enumerator, and nothing here checks that the two
    // match: an observer has to know what each one carries.
    void tell(PlayerBaseChildEnum what, const Value& payload);
};
