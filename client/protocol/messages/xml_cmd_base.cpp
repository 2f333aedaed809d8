#include "xml_cmd_base.hpp"

DESCRIBE(VyXmlCmdBase) {
    METHODS(Parser);
    READONLY(Instance, Instance);
}

bool VyXmlCmdBase::Parser(const Bytes& bytes) {
    HOT(Parser, bytes);
    return false;  // no layouts are loaded yet
}
