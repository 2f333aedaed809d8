/*
 * Describes the relation records and turns the list number that seven of them carry into
 * emListType. The number stays in its int field, and btType() casts it afresh at each call, so
 * there is no second copy to keep in step.
 */
#include "relation.hpp"

namespace msg {

DESCRIBE_ALL(stRelation, stRelationInfo, stFindResult, stRelationPlayerName, stRelationAddQuery,
             stRelationAddAnswerQuery, stRelationAddAnswerQueryRet, stRelationSearchFriend, stRelationSearchFriendRet,
             stRelatioPvpOnline)

DESCRIBE(stRelationGetList) { MEMBERS(type); }

// Read-only, as btType() has no setter behind it: the list is changed through itype, and the next
// call gives the new value.
DESCRIBE(stRelationGetListRet) { READONLY(btType, btType); }
emListType stRelationGetListRet::btType() const {
    HOT(btType);
    // The cast checks no range, so code that branches on the result has to expect numbers for
    // which emListType has no name.
    return static_cast<emListType>(itype);
}

DESCRIBE(stRelationAdd) { READONLY(btType, btType); }
emListType stRelationAdd::btType() const {
    HOT(btType);
    return static_cast<emListType>(iType);
}

DESCRIBE(stRelationAddRet) { READONLY(btType, btType); }
emListType stRelationAddRet::btType() const {
    HOT(btType);
    return static_cast<emListType>(iType);
}

DESCRIBE(stRelationListAddorChange) { READONLY(btType, btType); }
emListType stRelationListAddorChange::btType() const {
    HOT(btType);
    return static_cast<emListType>(iType);
}

DESCRIBE(stRelationListDelete) { READONLY(btType, btType); }
emListType stRelationListDelete::btType() const {
    HOT(btType);
    return static_cast<emListType>(iType);
}

DESCRIBE(stRelationDelete) { READONLY(btType, btType); }
emListType stRelationDelete::btType() const {
    HOT(btType);
    return static_cast<emListType>(iType);
}

DESCRIBE(stRelationDeleteRet) { READONLY(btType, btType); }
emListType stRelationDeleteRet::btType() const {
    HOT(btType);
    return static_cast<emListType>(iType);
}

}  // namespace msg
