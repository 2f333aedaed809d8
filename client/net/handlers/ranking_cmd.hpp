// Rankings.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

// Takes a ranking's payload through msgParse and holds the prefix that goes before its JSON.
class doClientRankingCmd : public ClientCmdBase {
    CLASS(doClientRankingCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;

    FIELD(std::string, strExtends) = "DialogRankList`DialogRankList_stGetRankTopTen`";  // which script reads them
};
