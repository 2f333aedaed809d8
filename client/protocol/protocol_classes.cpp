#include "client/classes.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/read_buffer.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"
#include "engine/core/names.hpp"

void addProtocolClasses() { Names::add<CMDFunc, ICMD, ReadBuffer, ValueComFunc, VyXmlCmdBase>(); }
