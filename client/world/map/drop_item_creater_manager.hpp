// What lies on the ground.
#pragma once
#include "client/foundation/singleton.hpp"

namespace msg {
// Declared without its fields, which is enough for a Ref in a signature; the .cpp includes the
// full record.
struct stMapItemEventAdd;
}

class VyDropItemCreaterManager : public Singleton<VyDropItemCreaterManager> {
    CLASS(VyDropItemCreaterManager, Singleton<VyDropItemCreaterManager>);

public:
    void OnMapItemCreate(const Ref<msg::stMapItemEventAdd>& drop);
    // Both removals take the item's own 64-bit ID, not the ID of its kind.
    void RemoveDropItem(i64 itemID);
    void RemoveMapDropItemBase(i64 itemID);
    void OnClearAll();
};

/// Bread, which falls on its own terms.
class VyDropItemMianBaoManager : public Singleton<VyDropItemMianBaoManager> {
    CLASS(VyDropItemMianBaoManager, Singleton<VyDropItemMianBaoManager>);

public:
    void OnClearAll();
};
