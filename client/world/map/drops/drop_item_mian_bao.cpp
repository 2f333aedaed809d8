/*
 * Puts short-lived items on the map that can't be picked up through this code. OnCreate takes an
 * object from the pool, and its callback fills it, loads the icon and enters it in m_DropItemList.
 * Two seconds later the item reports itself to OnDespawn, which takes it off the list and returns
 * it to the pool. OnClearAll does the same for the whole list at once.
 */
#include "drop_item_mian_bao.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/game_params.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/random.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyMapDropItemMianBaoCtrl) {}

void VyMapDropItemMianBaoCtrl::SetInfo(int x, int y, int itemid) {
    HOT(SetInfo, x, y, itemid);
    grid = {x, y};
    target = VyGameMapMgr::Instance()->Grid2Pos(x, y, GameParams::n_DropItemBaseLyaer);
    ItemCount = 1;
    // Has to be set before show, which reads it for the name and the effects.
    itemBase = GameDBConfig::Instance()->GetItemBase(itemid);
    show(target, true);
    theSchedule().after(2, this, [this] { VyDropItemMianBaoManager::Instance()->OnDespawn(this); });
}
void VyMapDropItemMianBaoCtrl::OnDispose() {
    HOT(OnDispose);
    giveBack();
}
void VyMapDropItemMianBaoCtrl::DoJump() {
    HOT(DoJump);
    // Height and duration are drawn anew for each jump, so pieces lying together don't leap in
    // step.
    jump(theRandom().between(0.5f, 1), theRandom().between(0.25f, 0.65f), theRandom().between(0, 1));
}

DESCRIBE(VyDropItemMianBaoManager) {}

void VyDropItemMianBaoManager::OnCreate(int x, int y, int itemid) {
    HOT(OnCreate, x, y, itemid);
    // An unknown item number spawns nothing at all.
    if (!GameDBConfig::Instance()->GetItemBase(itemid)) return;
    VyPoolManagerNew::Instance()->Spawn(
        EmMapLoadObjType::DropItem, GetTemplateName(), false, false, LoadOptions::NormalPriority,
        [this, x, y, itemid](const Ref<SceneObject>& object, const List<Value>&) {
            if (!object) return;
            const auto item = SceneObjectExtend::GetOrAddComponent<VyMapDropItemMianBaoCtrl>(object);
            // SetInfo comes before Loader, which returns without an icon while itemBase is empty.
            item->SetInfo(x, y, itemid);
            item->Loader();
            m_DropItemList.add(item);
        });
}
std::string VyDropItemMianBaoManager::GetTemplateName() {
    HOT(GetTemplateName);
    return "DropItemMianBaoTemplate";
}
void VyDropItemMianBaoManager::OnDespawn(const Ref<VyMapDropItemMianBaoCtrl>& item) {
    HOT(OnDespawn, item);
    // Only an item still on the list is disposed of, so a second call for it doesn't return its
    // object to the pool twice.
    if (m_DropItemList.removeLast(item)) item->OnDispose();
}
void VyDropItemMianBaoManager::OnClearAll() {
    HOT(OnClearAll);
    // OnDispose leaves the list alone, hence the clear() afterwards.
    for (const auto& item : m_DropItemList.copy()) item->OnDispose();
    m_DropItemList.clear();
}
