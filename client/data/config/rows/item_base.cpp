#include "item_base.hpp"

DESCRIBE(ItemBase) { METHODS(Init); }
void ItemBase::Init() {
    HOT(Init);
    for (std::size_t at = 0; (at = m_strItemDis.find("\\n", at)) != std::string::npos; ++at)
        m_strItemDis.replace(at, 2, "\n");
}
