// Command group 4: trade between players, NPC visits and the mall.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

struct stToClientItemAndCount : Record {
    CLASS(stToClientItemAndCount, Record);
    FIELD(Text<24>, szItemName);
    FIELD(int, nCount);
};

struct stMallItemBase : Record {
    CLASS(stMallItemBase, Record);
    FIELD(u32, dwItemid);
    FIELD(u8, bBind);
    FIELD(u32, dwPrices);
    FIELD(u32, dwDiscPrices);
    FIELD(u8, btSRPCType);
    FIELD(u32, dwSRPCNum);
    FIELD(u32, dwKeepTime);
    FIELD(u8, btType);
    FIELD(u8, btCostType);
    FIELD(int, nMinBuyCount);
    FIELD(Text<253>, szRecommand);
    FIELD(u8, btHot);
    FIELD(u8, btLight);

    bool boBind() const;
};

/// Asks another player to trade.
struct stStartTrade : Record {
    MESSAGE(stStartTrade, 0x0104);  // both ways
    FIELD(u32, dwMeID);
    FIELD(u32, dwTargetID);
    FIELD(u8, btType);
};

struct stAnswerTrade : Record {
    MESSAGE(stAnswerTrade, 0x0204);  // both ways
    FIELD(u8, boAgree);
};

struct stBeginTrade : Record {
    MESSAGE(stBeginTrade, 0x0304);  // received
    FIELD(u32, dwAskerID);
    FIELD(u32, dwAskerLevel);
    FIELD(u32, dwAnswerID);
    FIELD(u32, dwAnswerLevel);
    FIELD(u8, btType);
};

/// Offers an item, or money.
struct stAddTradeItem : Record {
    MESSAGE(stAddTradeItem, 0x0404);  // both ways
    FIELD(u32, dwAddPlayerId);
    FIELD(u32, dwGold);  // all bits set: an item
    FIELD(u32, dwRmbGold);
    FIELD(Ref<stItem>, Item);
    FIELD(u32, nNum);  // of the item
};

struct stCommitTrade : Record {
    MESSAGE(stCommitTrade, 0x0504);  // both ways
    FIELD(u32, dwTmpId);
    FIELD(Text<48>, szName);
};

struct stCancelTrade : Record {
    MESSAGE(stCancelTrade, 0x0604);  // both ways
    FIELD(u8, btType);
    FIELD(Text<48>, szName);
};

/// Never received: that id is read as stFinishTrade.
struct stAddBuff : Record {
    MESSAGE(stAddBuff, 0x0704);  // for scripts
    FIELD(int, buffId);
    FIELD(int, buffLevel);
    FIELD(i64, keepTime);
};

struct stFinishTrade : Record {
    MESSAGE(stFinishTrade, 0x0704);  // received
    FIELD(u32, dwGold);
    FIELD(List<Ref<stToClientItemAndCount>>, itemid2countArr);
};

struct stLockTrade : Record {
    MESSAGE(stLockTrade, 0x0804);  // both ways
    FIELD(u32, dwTmpID);
    FIELD(u8, bLock);

    bool boLock() const;
    void setBoLock(bool value);
};

/// Never received: that id is read as stLockTrade.
struct stRemoveBuff : Record {
    MESSAGE(stRemoveBuff, 0x0804);  // for scripts
    FIELD(int, buffId);
};

struct stRemoveTradeItem : Record {
    MESSAGE(stRemoveTradeItem, 0x0904);  // both ways
    FIELD(u32, dwAddPlayerId);
    FIELD(i64, i64ItemID);
};

struct stClearItem : Record {
    MESSAGE(stClearItem, 0x0A04);  // for scripts
    FIELD(u32, dwClearId);
};

struct stBreakTrade : Record {
    MESSAGE(stBreakTrade, 0x0B04);  // received
    FIELD(u8, btType);
    FIELD(Text<48>, szName);
};

/// Talks to an NPC.
struct stToNpcVisit : Record {
    MESSAGE(stToNpcVisit, 0x2804);  // sent
    FIELD(u32, dwtempid);
    FIELD(i16, xDes);  // cell
    FIELD(i16, yDes);

    static constexpr u16 _value = __value;  // scripts know it by this name
};

struct stToNpcCancel : Record {
    MESSAGE(stToNpcCancel, 0x2904);  // received
    FIELD(u8, btActionType);
    FIELD(u8, btCancelType);
};

struct stToNpcVisitDel : Record {
    MESSAGE(stToNpcVisitDel, 0x2E04);  // for scripts
    FIELD(u32, dwtmpid);
    FIELD(i16, xDes);
    FIELD(i16, yDes);

    static constexpr u16 _value = __value;  // scripts know it by this name
};

struct stMallGetAllItemRet : Record {
    MESSAGE(stMallGetAllItemRet, 0x3C04);  // received
    FIELD(List<Ref<stMallItemBase>>, MaillItemArr);
};

struct stMallBuyItem : Record {
    MESSAGE(stMallBuyItem, 0x3E04);  // sent
    FIELD(u32, dwBaseID);
    FIELD(int, nCount);
    FIELD(u8, btType);
    FIELD(u8, btCostType);
};

struct stMallGetAllItem : Record {
    MESSAGE(stMallGetAllItem, 0x3F04);  // sent
};

}  // namespace msg
