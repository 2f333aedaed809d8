// Answers the servers' checks of the connection.
#pragma once
#include "client/net/dispatch/client_cmd_base.hpp"

class stCheckSignalCmd : public ICMD {
    CLASS(stCheckSignalCmd, ICMD);

public:
    static constexpr u16 __value = 0xFEFF;
    FIELD(u8, isneedACK);
    FIELD(u8, checknum);
    void InitValue(const Ref<ICMD>& obj, int& offset, const Bytes& data) override;
    Bytes GetBytes() override;
};

class doClientSignalCmd : public ClientCmdBase {
    CLASS(doClientSignalCmd, ClientCmdBase);

public:
    void msgParse(const Bytes& payload) override;
};
