/*
 * Turns attribute items into named lines with a text for their value. Items are first gathered
 * into one number for each kind, and these numbers then become lines: a minimum and a maximum
 * share one line as a range, other kinds stand alone. Which line a kind belongs to is decided in
 * one place, partly by a switch and partly by a fixed distance between two enums, so the order of
 * both enums matters. Nothing is kept between calls.
 */
#include "ability_utility.hpp"
#include "engine/core/saturated.hpp"
#include "engine/core/text.hpp"

DESCRIBE(AbilityUtility::Pair) {}

DESCRIBE(AbilityUtility) {
    // Overloads share a name, so each is told apart here by its parameter types.
    OVERLOAD(GetAbilityDisplay, emAbilityType);
    OVERLOAD(GetAbilityDisplay, const List<Ref<addAttributeItem>>&);
    OVERLOAD(GetAbilityPair, emAbilityType, int);
    OVERLOAD(GetAbilityPair, emAbilityDisplay, emAbilityType, emAbilityType, int, int);
}

// From here to the last but one, kinds and lines stand in the same order.
constexpr int firstAlike = static_cast<int>(emAbilityType::ABILITY_TYPE_SUNDERDEF);
// Both ends belong to the stretch, and GetAbilityDisplayDic walks over it as well, so a kind added
// inside it needs its line at the same place in emAbilityDisplay.
constexpr int lastAlike = static_cast<int>(emAbilityType::ABILITY_TYPE_PARALYSISPROBABILITY);
// The distance is taken at the first pair and holds for the others only while neither enum gains
// or loses an entry inside the stretch.
constexpr int between = firstAlike - static_cast<int>(emAbilityDisplay::ABILITY_TYPE_SUNDERDEF);

emAbilityDisplay AbilityUtility::GetAbilityDisplay(emAbilityType type) {
    HOT_OVERLOAD_STATIC(GetAbilityDisplay, type);
    using enum emAbilityType;
    // These kinds can't use the fixed distance, because here two kinds, the least and the most,
    // fall on one line.
    switch (type) {
        case ABILITY_TYPE_MAXHP: return emAbilityDisplay::ABILITY_TYPE_MAXHP;
        case ABILITY_TYPE_MAXSP: return emAbilityDisplay::ABILITY_TYPE_MAXSP;
        case ABILITY_TYPE_MINATK:
        case ABILITY_TYPE_MAXATK: return emAbilityDisplay::ABILITY_TYPE_ATK;
        case ABILITY_TYPE_MINMATK:
        case ABILITY_TYPE_MAXMATK: return emAbilityDisplay::ABILITY_TYPE_MATK;
        case ABILITY_TYPE_MINTATK:
        case ABILITY_TYPE_MAXTATK: return emAbilityDisplay::ABILITY_TYPE_TATK;
        case ABILITY_TYPE_MINDEF:
        case ABILITY_TYPE_MAXDEF: return emAbilityDisplay::ABILITY_TYPE_DEF;
        case ABILITY_TYPE_MINMDEF:
        case ABILITY_TYPE_MAXMDEF: return emAbilityDisplay::ABILITY_TYPE_MDEF;
        default: break;
    }
    const int kind = static_cast<int>(type);
    const bool isAlike = kind >= firstAlike && kind <= lastAlike;
    // A kind three places after SUNDERDEF gives the line three places after it, MAXCRIT. A kind
    // outside the stretch that the switch doesn't know gives the NULL line rather than a cast to a
    // wrong one.
    return isAlike ? static_cast<emAbilityDisplay>(kind - between) : emAbilityDisplay::ABILITY_TYPE_NULL;
}
AbilityUtility::Lines AbilityUtility::GetAbilityDisplay(const List<Ref<addAttributeItem>>& items) {
    HOT_OVERLOAD_STATIC(GetAbilityDisplay, items);
    return GetAbilityDisplayDic(GetAbilityDic(items));
}

/// Nothing for what is shown as a range, or not at all.
static std::optional<std::string> valueText(emAbilityDisplay line, int value) {
    using enum emAbilityDisplay;
    // Only the lines named here escape the default, which reads the value as hundredths of a
    // percent: 1250 becomes "12.50%". A new line that is a plain number must therefore be added to
    // the first group.
    switch (line) {
        case ABILITY_TYPE_NULL:
        case ABILITY_TYPE_MAXHP:
        case ABILITY_TYPE_MAXSP:
        case ABILITY_TYPE_MAXLUCK:
        case ABILITY_TYPE_MAXRESTOREHP:
        case ABILITY_TYPE_MAXRESTORESP: return std::to_string(value);
        case ABILITY_TYPE_ATK:
        case ABILITY_TYPE_MATK:
        case ABILITY_TYPE_TATK:
        case ABILITY_TYPE_DEF:
        case ABILITY_TYPE_MDEF:
        case ABILITY_TYPE_SHIELDATTACK:
        case ABILITY_TYPE_CURSE:
        case ABILITY_TYPE_SWALLO:
        case ABILITY_TYPE_MAX: return {};
        default: return fixedText(value / 100.0, 2) + "%";
    }
}

Ref<AbilityUtility::Pair> AbilityUtility::GetAbilityPair(emAbilityType type, int value) {
    HOT_OVERLOAD_STATIC(GetAbilityPair, type, value);
    const emAbilityDisplay line = GetAbilityDisplay(type);
    const auto pair = make<Pair>();
    pair->name = textOf(line);
    // For one end of a range, such as MINATK, the name is that of the whole line and the value
    // stays empty; the other overload writes such lines.
    pair->value = valueText(line, value);
    return pair;
}
Ref<AbilityUtility::Pair> AbilityUtility::GetAbilityPair(emAbilityDisplay line, emAbilityType typeMin,
                                                         emAbilityType typeMax, int valueMin, int valueMax) {
    HOT_OVERLOAD_STATIC(GetAbilityPair, line, typeMin, typeMax, valueMin, valueMax);
    const auto pair = make<Pair>();
    pair->name = textOf(line);
    // 10 and 25 become "10 - 25". The two kinds don't influence the text, and the numbers aren't
    // put in order.
    pair->value = std::to_string(valueMin) + " - " + std::to_string(valueMax);
    return pair;
}
AbilityUtility::Values AbilityUtility::GetAbilityDic(const List<Ref<addAttributeItem>>& items) {
    HOT_STATIC(GetAbilityDic, items);
    const Values values;
    // Values are set, not summed, so of two items with the same kind the later one counts. A
    // number too large for int is held at int's limit instead of wrapping round.
    for (const auto& item : items) values.set(item->abilitytype, saturated<int>(item->abliityValue));
    return values;
}
AbilityUtility::Lines AbilityUtility::GetAbilityDisplayDic(const Values& values) {
    HOT_STATIC(GetAbilityDisplayDic, values);
    using enum emAbilityType;
    const Lines lines;
    const auto single = [&](emAbilityType type) {
        // A kind that no item mentioned gets no line, while one with the value 0 does.
        if (values.has(type)) lines.set(GetAbilityDisplay(type), GetAbilityPair(type, values[type]));
    };
    const auto range = [&](emAbilityType least, emAbilityType most) {
        // Both ends are needed: a minimum attack without its maximum gives no line at all.
        if (!values.has(least) || !values.has(most)) return;
        const emAbilityDisplay line = GetAbilityDisplay(least);
        lines.set(line, GetAbilityPair(line, least, most, values[least], values[most]));
    };
    single(ABILITY_TYPE_MAXHP);
    single(ABILITY_TYPE_MAXSP);
    range(ABILITY_TYPE_MINATK, ABILITY_TYPE_MAXATK);
    range(ABILITY_TYPE_MINMATK, ABILITY_TYPE_MAXMATK);
    range(ABILITY_TYPE_MINTATK, ABILITY_TYPE_MAXTATK);
    range(ABILITY_TYPE_MINDEF, ABILITY_TYPE_MAXDEF);
    range(ABILITY_TYPE_MINMDEF, ABILITY_TYPE_MAXMDEF);
    // The stretch includes kinds such as SHIELDATTACK, for which valueText has no text: their
    // lines are there, with a name and no value.
    for (int kind = firstAlike; kind <= lastAlike; ++kind) single(static_cast<emAbilityType>(kind));
    return lines;
}
