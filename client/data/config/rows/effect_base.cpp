/*
 * Looks up one number of an equipment effect for callers that hold a property number or an enum
 * value instead of a field name. getmaxvalue and getminvalue share the numbers 1 to 5 for the
 * attack and defense ranges, so a caller can ask both for the two ends of one range.
 * GetEffectValue takes the enum, which leaves those ranges out and adds the two PK values. All
 * three only read the row's fields, and a key they don't know yields 0, the same as a property
 * that is really zero.
 */
#include "effect_base.hpp"

DESCRIBE(EffectBase) {}

int EffectBase::getmaxvalue(int n) const {
    HOT(getmaxvalue, n);
    // The order of this table is the numbering: entry 0 answers number 1, so inserting or moving a
    // line renumbers every property after it. Luck stands in it twice, as number 6 and again as
    // number 23, which keeps inner power at 24 and the HP bonus at 25.
    static constexpr int EffectBase::*values[] = {&EffectBase::m_nPhysicsAttackMax,
                                                  &EffectBase::m_nNatureMagicAttackMax,
                                                  &EffectBase::m_nSoulMagicAttackMax,
                                                  &EffectBase::m_nPhysicsDefenseMax,
                                                  &EffectBase::m_nMagicDefenseMax,
                                                  &EffectBase::m_nLucky,
                                                  &EffectBase::m_nMaxHP,
                                                  &EffectBase::m_nMaxMP,
                                                  &EffectBase::m_nAttackHit,
                                                  &EffectBase::m_nDodge,
                                                  &EffectBase::m_nCrit,
                                                  &EffectBase::m_nCritresi,
                                                  &EffectBase::m_nAttackcrit,
                                                  &EffectBase::m_nToughness,
                                                  &EffectBase::m_nPenetrate,
                                                  &EffectBase::m_nReduceinjuries,
                                                  &EffectBase::m_nRebound,
                                                  &EffectBase::m_nHpResume,
                                                  &EffectBase::m_nMpResume,
                                                  &EffectBase::m_nAttackSpeed,
                                                  &EffectBase::m_nAttackVampire,
                                                  &EffectBase::m_nAttackVammp,
                                                  &EffectBase::m_nLucky,
                                                  &EffectBase::m_nNeiGong,
                                                  &EffectBase::m_nHpJiaCheng};
    // The range test comes first because the index is n - 1. For example, 7 reads values[6], the
    // maximum HP, while 0, 26 and negative numbers give 0 without touching the table.
    return n >= 1 && n <= static_cast<int>(std::size(values)) ? this->*values[n - 1] : 0;
}
int EffectBase::getminvalue(int n) const {
    HOT(getminvalue, n);
    if (n > 30) n -= 30;  // 31 to 35 mean the same as 1 to 5
    // Only the five ranges have a lower end. Number 34 becomes 4 and returns the lower physical
    // defense.
    switch (n) {
        case 1: return m_nPhysicsAttackMin;
        case 2: return m_nNatureMagicAttackMin;
        case 3: return m_nSoulMagicAttackMin;
        case 4: return m_nPhysicsDefenseMin;
        case 5: return m_nMagicDefenseMin;
        // Single-valued properties land here: 7 is maximum HP for getmaxvalue but has no minimum,
        // and 36 becomes 6 and also ends here.
        default: return 0;
    }
}
int EffectBase::GetEffectValue(SpecailEffectProerty type) const {
    HOT(GetEffectValue, type);
    // Enumerators are not property numbers: luck is the first enumerator but number 6 in
    // getmaxvalue. Convert between the two by meaning, never by a cast.
    switch (type) {
        case SpecailEffectProerty::emLuck: return m_nLucky;
        case SpecailEffectProerty::emMaxHp: return m_nMaxHP;
        case SpecailEffectProerty::emMaxMp: return m_nMaxMP;
        case SpecailEffectProerty::emHit: return m_nAttackHit;
        case SpecailEffectProerty::emDodge: return m_nDodge;
        case SpecailEffectProerty::emcrit: return m_nCrit;
        case SpecailEffectProerty::emcritresi: return m_nCritresi;
        case SpecailEffectProerty::ematkcrit: return m_nAttackcrit;
        case SpecailEffectProerty::emtoughness: return m_nToughness;
        case SpecailEffectProerty::empenetrate: return m_nPenetrate;
        case SpecailEffectProerty::emreduceinjuries: return m_nReduceinjuries;
        case SpecailEffectProerty::emrebound: return m_nRebound;
        case SpecailEffectProerty::emhpresume: return m_nHpResume;
        case SpecailEffectProerty::emmpresume: return m_nMpResume;
        case SpecailEffectProerty::ematkspeed: return m_nAttackSpeed;
        case SpecailEffectProerty::ematkvampire: return m_nAttackVampire;
        case SpecailEffectProerty::ematkvammp: return m_nAttackVammp;
        case SpecailEffectProerty::emneigong: return m_nNeiGong;
        case SpecailEffectProerty::emhpjiacheng: return m_nHpJiaCheng;
        // The two PK values have no number in getmaxvalue, so this is the one lookup that reaches
        // them.
        case SpecailEffectProerty::emPKShangHai: return m_nPKhurt;
        case SpecailEffectProerty::emPKMianShang: return m_nPKNothurt;
    }
    // Each listed enumerator returns above; this catches a number cast to the enum that matches
    // none of them.
    return 0;
}
