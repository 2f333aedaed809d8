// An item that somebody owns: what the server sent, and its rows in the tables.
#pragma once
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/protocol/messages/records/shared.hpp"

class VyItem : public Object {
    CLASS(VyItem, Object);

public:
    void construct();
    void construct(const Ref<msg::stItem>& item);
    /// Takes the record; its rows stay the old ones when the tables have none.
    void UpdateItem(const Ref<msg::stItem>& item);
    void UpdateItemCount(u32 count);
    void Clear();

    int EffectScore() const;
    /// How good it is to wear; 0 for what nobody wears.
    int getEquipScore(emJobType job);
    /// The sum of the item's special properties of one kind; with a nSubType only of those from that source.
    int getextproperty(emNonpareilType nType, int nSubType) const;
    /// The same by EffectBase's property numbers.
    int convertExtValue(int nType, int nSubType) const;

    FIELD(Ref<msg::stItem>, m_Item);
    FIELD(Ref<ItemBase>, m_ItemBase);      // none when the table lacks it
    FIELD(Ref<EffectBase>, m_EffectBase);  // the same
    FIELD(int, dwFightValue);              // its last score without an effect row
};
