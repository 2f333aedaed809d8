/*
 * Turns the two characters \n written in an item's description into a real line break.
 */
#include "item_base.hpp"
#include "engine/core/text.hpp"

DESCRIBE(ItemBase) {}
void ItemBase::Init() {
    HOT(Init);
    m_strItemDis = replaced(m_strItemDis, "\\n", "\n");
}
