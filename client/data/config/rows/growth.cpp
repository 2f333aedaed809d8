/*
 * Describes the growth rows and turns two joined texts into lists. Each list is split on first use
 * and kept in a field of the row, so later calls skip the work.
 */
#include "growth.hpp"
#include "client/protocol/messages/value_com_func.hpp"

DESCRIBE_ALL(VyGameData::Playerability, ChenghaoData, NeigongData, QianghuaData, ZhulingData, LunhuiData,
             WuhunNeigongzhi, ExchangeXiuwei, GodwingsData, ShenluData, ShenluGotoData, ShenqiInfo, ShenBingInfo,
             RuYiRankData, ZhanshenData, PetInfo, UpgradeReward)

DESCRIBE(TaoZhuangDatas) { READONLY(m_TaoZhuangIdList, m_TaoZhuangIdList); }
List<int> TaoZhuangDatas::m_TaoZhuangIdList() const {
    HOT(m_TaoZhuangIdList);
    // An empty list means not split yet. "101+102+103" becomes 101, 102, 103; changing TaoZhuangId
    // afterwards has no effect until the list is emptied.
    if (TaoZhuangIdList.empty())
        for (const std::string_view id : split(TaoZhuangId, '+'))
            TaoZhuangIdList.add(ValueComFunc::ToSafeInt32(std::string(id), 0));
    return TaoZhuangIdList;
}

DESCRIBE(VIPDescritionInfo) { READONLY(VIPDesList, VIPDesList); }
List<std::string> VIPDescritionInfo::VIPDesList() const {
    HOT(VIPDesList);
    // Same caching as above, with '&' between lines.
    if (itemmsg.empty())
        for (const std::string_view line : split(VIPDes, '&')) itemmsg.add(std::string(line));
    return itemmsg;
}
