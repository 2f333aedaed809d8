// Command group 31: the consignment market.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

/// An item on sale.
struct stConsignItem : Record {
    CLASS(stConsignItem, Record);
    // Created together with the record, unlike the stItem fields in guild_package.hpp, which have
    // no initializer.
    FIELD(Ref<stItem>, item) = make<stItem>();
    FIELD(u32, dwIndex);
    FIELD(u8, btConsignType);
    FIELD(Text<48>, szName);
    FIELD(u16, wType);
    FIELD(u32, dwWearLevel);
    FIELD(u32, dwZhuanShenLevel);
    FIELD(u8, btRare);
    // Four bytes wide despite the bt prefix; as a u8, a value of 300 would be cut to 44.
    FIELD(u32, btLevel);
    FIELD(u32, dwConsignPrice);
    FIELD(u32, dwCommission);
    FIELD(i64, i64SellOnlyId);
    FIELD(i64, i64BuyOnlyId);
    FIELD(u32, tLeftTime);
    FIELD(Text<48>, szSeller);
    FIELD(u32, tSellTime);
    FIELD(Text<48>, szBuyer);
    FIELD(u8, btState);
    FIELD(Text<256>, szSellTip);
    FIELD(u8, boShowSellName);
};

// An entry of the history list in stConsignRecordRet. It is declared with CLASS and not MESSAGE,
// so it has no command id and cannot stand as a message by itself.
struct stConsignRecordEvent : Record {
    CLASS(stConsignRecordEvent, Record);
    FIELD(Text<48>, szName);
    FIELD(u32, SellTime);
    FIELD(u32, Sellitemid);
    FIELD(u32, Sellitemcount);
    FIELD(u32, Sellgetrmb);
    FIELD(u32, SellitemAllprice);
    FIELD(u32, BuyrmbType);
    FIELD(Text<48>, Buyername);
};

// Every field is a signed int, so a property can also hold a negative value.
struct stARpgConsignItemProperty : Record {
    CLASS(stARpgConsignItemProperty, Record);
    FIELD(int, nMaxHP);
    FIELD(int, nMaxMP);
    FIELD(int, nMaxDC);
    FIELD(int, nMinDC);
    FIELD(int, nMaxMC);
    FIELD(int, nMinMC);
    FIELD(int, nMaxSC);
    FIELD(int, nMinSC);
    FIELD(int, nMaxAC);
    FIELD(int, nMinAC);
    FIELD(int, nMaxMAC);
    FIELD(int, nMinMAC);
    FIELD(int, nHit);
    FIELD(int, nJuck);
    FIELD(int, nRestoreHp);
    FIELD(int, nRestoreMp);
    FIELD(int, nLucky);
    FIELD(int, nCurse);
    FIELD(int, nAtkSpeed);
    FIELD(int, nAtkVampire);
    FIELD(int, nAtkVamMp);
    FIELD(int, nCrit);
    FIELD(int, nCritResi);
    FIELD(int, nAtkCrit);
    FIELD(int, nToughness);
    FIELD(int, nPenetrating);
    FIELD(int, nReduceInjuries);
    FIELD(int, nRebound);
};

// The market's search filter. In the id 0x011F the low byte 0x1F is command group 31 and the high
// byte 0x01 the command within it; a new message of this group has to keep the low byte.
struct stConsignSearch : Record {
    MESSAGE(stConsignSearch, 0x011F);  // sent
    FIELD(Text<48>, szName);
    FIELD(u16, wType);
    FIELD(u16, wSubType);
    FIELD(u8, btSearchType);
    // The caller keeps each minimum at or below its maximum; the record itself only holds the
    // numbers.
    FIELD(u32, dwMinWearLevel);
    FIELD(u32, dwMaxWearLevel);
    FIELD(u32, dwMinZhuanShenLevel);
    FIELD(u32, dwMaxZhuanShenLevel);
    FIELD(u32, dwQuality);
    FIELD(u8, btBlur);  // 1: also similar names
    FIELD(u32, btLevel);
    // Has room for exactly three sort choices.
    FIELD(Array<u8[3]>, sortType);  // emConsignSortType
    FIELD(Text<48>, szSeller);
    FIELD(u8, btConsignType);  // emConsignSellType
};

// Carries none of the criteria of stConsignSearch, so a changed filter needs a new search and not
// this message.
struct stConsignChangePage : Record {
    MESSAGE(stConsignChangePage, 0x021F);  // sent
    FIELD(int, nPage);                     // from 0
    FIELD(u8, btType);                     // emSearchType
};

// The list is only the page named by nCurPage, which is why nTotalSize is given separately from
// the length of itemsArr.
struct stConsignSearchRet : Record {
    MESSAGE(stConsignSearchRet, 0x031F);  // received
    FIELD(int, nTotalSize);
    FIELD(int, nCurPage);
    FIELD(u8, btType);
    FIELD(List<Ref<stConsignItem>>, itemsArr);
};

struct stConsignSellItem : Record {
    MESSAGE(stConsignSellItem, 0x041F);  // for scripts
    FIELD(i64, i64Id);
    FIELD(u32, dwCount);
    FIELD(u32, Minute);
    FIELD(u32, dwOnePrice);
    FIELD(u32, dwCost);
    FIELD(Text<256>, szSellTip);
    FIELD(u8, btConsignType);
    FIELD(u8, boShowSellName);
    FIELD(u32, btIsRMB);
};

// Names the item by dwIndex, the field stConsignItem has under the same name and type, and not by
// one of its i64 ids.
struct stConsignBuyItem : Record {
    MESSAGE(stConsignBuyItem, 0x061F);  // sent
    FIELD(u32, dwIndex);
    FIELD(u32, dwGold);
    FIELD(u32, dwCommissionGold);
    FIELD(u8, btConsignType);
};

struct stConsignTakeMyItem : Record {
    MESSAGE(stConsignTakeMyItem, 0x0A1F);  // sent
    FIELD(u32, dwIndex);
    FIELD(u8, btType);
};

struct stConsignRecord : Record {
    MESSAGE(stConsignRecord, 0x181F);  // sent
    FIELD(Text<48>, szName);
};

struct stConsignRecordRet : Record {
    MESSAGE(stConsignRecordRet, 0x191F);  // received
    FIELD(List<Ref<stConsignRecordEvent>>, ConsignRecord);
};

}  // namespace msg
