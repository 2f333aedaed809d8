// Bread, which scripts let fall: it only looks like an item and is gone after two seconds.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/drops/drop_item_look.hpp"

class VyMapDropItemMianBaoCtrl : public DropItemLook {
    CLASS(VyMapDropItemMianBaoCtrl, DropItemLook);

public:
    void SetInfo(int x, int y, int itemid);
    void OnDispose();
    void DoJump();
    FIELD(Vector3, target);
};

class VyDropItemMianBaoManager : public Singleton<VyDropItemMianBaoManager> {
    CLASS(VyDropItemMianBaoManager, Singleton<VyDropItemMianBaoManager>);

public:
    void OnCreate(int x, int y, int itemid);
    void OnDespawn(const Ref<VyMapDropItemMianBaoCtrl>& item);
    void OnClearAll();
    std::string GetTemplateName();
    FIELD(List<Ref<VyMapDropItemMianBaoCtrl>>, m_DropItemList);
};
