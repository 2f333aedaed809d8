#include "ability_utility.hpp"

DESCRIBE(AbilityUtility::Pair) {}

DESCRIBE(AbilityUtility) {
    METHODS(GetAbilityDic, GetAbilityDisplayDic);
    OVERLOAD(GetAbilityDisplay, emAbilityType);
    OVERLOAD(GetAbilityDisplay, const List<Ref<addAttributeItem>>&);
    OVERLOAD(GetAbilityPair, emAbilityType, int);
    OVERLOAD(GetAbilityPair, emAbilityDisplay, emAbilityType, emAbilityType, int, int);
}

emAbilityDisplay AbilityUtility::GetAbilityDisplay(emAbilityType type) {
    HOT_OVERLOAD_STATIC(GetAbilityDisplay, type);
    logOnce("AbilityUtility::GetAbilityDisplay isn't built yet");
    return {};
}
AbilityUtility::Lines AbilityUtility::GetAbilityDisplay(const List<Ref<addAttributeItem>>& items) {
    HOT_OVERLOAD_STATIC(GetAbilityDisplay, items);
    logOnce("AbilityUtility::GetAbilityDisplay isn't built yet");
    return {};
}
Ref<AbilityUtility::Pair> AbilityUtility::GetAbilityPair(emAbilityType type, int value) {
    HOT_OVERLOAD_STATIC(GetAbilityPair, type, value);
    logOnce("AbilityUtility::GetAbilityPair isn't built yet");
    return {};
}
Ref<AbilityUtility::Pair> AbilityUtility::GetAbilityPair(emAbilityDisplay line, emAbilityType typeMin,
                                                         emAbilityType typeMax, int valueMin, int valueMax) {
    HOT_OVERLOAD_STATIC(GetAbilityPair, line, typeMin, typeMax, valueMin, valueMax);
    logOnce("AbilityUtility::GetAbilityPair isn't built yet");
    return {};
}
AbilityUtility::Values AbilityUtility::GetAbilityDic(const List<Ref<addAttributeItem>>& items) {
    HOT_STATIC(GetAbilityDic, items);
    logOnce("AbilityUtility::GetAbilityDic isn't built yet");
    return {};
}
AbilityUtility::Lines AbilityUtility::GetAbilityDisplayDic(const Values& values) {
    HOT_STATIC(GetAbilityDisplayDic, values);
    logOnce("AbilityUtility::GetAbilityDisplayDic isn't built yet");
    return {};
}
