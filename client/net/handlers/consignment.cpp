#include "consignment.hpp"
#include "client/net/handlers/to_scripts.hpp"
#include "client/protocol/messages/records/consignment.hpp"

DESCRIBE(doClientConsignment) {}

void doClientConsignment::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    using namespace msg;
    passToScripts<stConsignSearchRet, stConsignRecordRet>(idOf(payload), payload);
}
