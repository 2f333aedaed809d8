/*
 * Unpacks upgrade costs from text and resets the prestige state. The other classes carry values
 * without logic.
 */
#include "growth_values.hpp"

DESCRIBE_ALL(JsonNeigongData, Jsonzhuansheng1Data, JsonXiuweiData, JsonLunhuiData, JsonZhulingData, JsonShenluData,
             JsonRuyiData, JsonWuhunData, jsonChenghaoData, jsonGodwingData, jsonLiantiData, jsonMoshiData,
             jsonZhanshenData, jsonBossJifenData)

DESCRIBE(RuyiNewData) {}
void RuyiNewData::ParseData() {
    HOT(ParseData);
    const auto take = [](std::string_view cost, int& id, int& num) {
        const auto parts = split(cost, '=');
        if (parts.size() < 2) return;
        parseText(parts[0], id);
        parseText(parts[1], num);
    };
    const auto costs = split(id_num, '-');
    // More than two costs are refused as a whole, and no field changes.
    if (id_num.empty() || costs.size() > 2) return;
    // "1001=5-1002=3" gives id 1001 with amount 5, then id 1002 with amount 3; "1001=5" writes the
    // first pair alone.
    take(costs[0], costID1, costNum1);
    if (costs.size() == 2) take(costs[1], costID2, costNum2);
}

DESCRIBE(WeiMingDataInfo) {}
void WeiMingDataInfo::ClearData() {
    HOT(ClearData);
    curexp = RankingNum = Additionaldamage = AttenuationNum = 0;
    // Not zero like the counters above.
    nextexp = 100;
    WeiMingLevel = 1;
    m_currentAttribute.clear();
    m_nextAttribute.clear();
}
