/*
 * Describes the crafting rows to the engine and fills an item with its count, from two numbers or
 * from a text: "1001:5" with ':' gives item 1001 five times.
 */
#include "crafting.hpp"

DESCRIBE_ALL(DengjidanData, ExchangeBaseData, HechengBaseData, MoshiBaseData, FenJieItemInfo, FenJieItemData,
             HeChengTypeInfoData)

DESCRIBE(VyGameData::stItemIdNum) {
    OVERLOAD(construct);
    OVERLOAD(construct, const std::string&, char32_t);
    OVERLOAD(construct, int, int);
}
void VyGameData::stItemIdNum::construct() { HOT_OVERLOAD(construct); }
void VyGameData::stItemIdNum::construct(const std::string& text, char32_t separator) {
    HOT_OVERLOAD(construct, text, separator);
    const auto parts = split(text, separator);
    // Too short a text leaves both fields as they were; parts after the second are ignored.
    if (parts.size() < 2) return;
    parseText(parts[0], itemid);
    parseText(parts[1], num);
}
void VyGameData::stItemIdNum::construct(int id, int n) {
    HOT_OVERLOAD(construct, id, n);
    // A negative id wraps: -1 becomes 4294967295.
    itemid = static_cast<u32>(id);
    num = n;
}
