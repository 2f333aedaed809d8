// Command group 8: mail.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

// Has no message id of its own: it travels inside stMailQueryRet, one for each mail in the list.
struct stMailSummary : Record {
    CLASS(stMailSummary, Record);
    FIELD(u32, dwMailID);
    FIELD(Text<48>, szSenderName);
    FIELD(Text<64>, szTitle);
    FIELD(u8, boRead);
    FIELD(u8, boAccessory);
    FIELD(u8, boPaid);
    FIELD(u32, tSendTime);
    FIELD(u8, boSystem);
};

// The whole mail, carried by stMailQueryDetailRet. Beyond the summary it has both player ids, the
// text, the gold and the items.
struct stMailDetail : Record {
    CLASS(stMailDetail, Record);
    FIELD(u32, dwMailID);
    FIELD(i64, i64SenderID);
    FIELD(i64, i64ReceiverID);
    FIELD(Text<48>, szSenderName);
    FIELD(Text<48>, szReceiverName);
    FIELD(u32, tSendTime);
    FIELD(Text<64>, szTitle);
    FIELD(Text<512>, szNotice);
    FIELD(u8, boRead);
    FIELD(u8, btGoldType);
    FIELD(u32, dwGold);
    FIELD(u16, wReveivedItem);
    FIELD(u8, boSystem);
    FIELD(u8, boPaid);
    FIELD(u8, boReturn);
    FIELD(List<Ref<stItem>>, ItemArr);
};

// The id alone is the request. Its low byte is the group, its high byte the command: 0x0108 is
// command 1 of group 8.
struct stMailQuery : Record {
    MESSAGE(stMailQuery, 0x0108);  // sent
};

struct stMailQueryRet : Record {
    MESSAGE(stMailQueryRet, 0x0208);  // received
    FIELD(u8, btErrorCode);           // emMailErrorCode
    FIELD(List<Ref<stMailSummary>>, MailSummaries);
};

struct stMailQueryDetail : Record {
    MESSAGE(stMailQueryDetail, 0x0308);  // sent
    FIELD(u32, dwMailID);
};

struct stMailGetNewMail : Record {
    MESSAGE(stMailGetNewMail, 0x0408);  // received
    FIELD(u32, dwCount);
};

/// Takes an item out of a mail.
struct stMailGetItem : Record {
    MESSAGE(stMailGetItem, 0x0708);  // sent
    FIELD(u32, dwMailID);
    FIELD(i64, i64itemid);
};

// Up to ten mails fit in one message. With three ids, the entries 3 to 9 stay 0, so 0 cannot name
// a mail.
struct stMailDeleteMail : Record {
    MESSAGE(stMailDeleteMail, 0x0808);  // sent
    FIELD(u8, bodeleteAll);
    FIELD(Array<u32[10]>, dwMailIDs);  // the unused ones are 0
};

struct stMailQueryDetailRet : Record {
    MESSAGE(stMailQueryDetailRet, 0x0908);  // received
    FIELD(u8, btErrorCode);
    // No record is made in advance here, so test it before use when btErrorCode reports a failure.
    FIELD(Ref<stMailDetail>, MailDetail);
};

struct stMailGetItemRet : Record {
    MESSAGE(stMailGetItemRet, 0x0C08);  // received
    FIELD(u8, btErrorCode);
    FIELD(u32, dwMailID);
    FIELD(u16, wReveivedItem);
    FIELD(u8, btGoldType);
    FIELD(u32, dwGold);
    FIELD(i64, i64itemid);
    FIELD(List<Ref<stItem>>, getItemArr);
};

}  // namespace msg
