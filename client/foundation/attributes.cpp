/*
 * Gives scripts a text holder and a comparison of enumerations as numbers, whose hash is the
 * number itself, so equal values hash alike.
 */
#include "attributes.hpp"

DESCRIBE(StringValueAttribute) {}
void StringValueAttribute::construct(const std::string& value, StringValueType valueType) {
    HOT(construct, value, valueType);
    StringValue = value;
    type = valueType;
}

DESCRIBE(StateTypeCompare) {}
bool StateTypeCompare::Equals(int x, int y) const {
    HOT(Equals, x, y);
    return x == y;
}
int StateTypeCompare::GetHashCode(int obj) const {
    HOT(GetHashCode, obj);
    return obj;
}
