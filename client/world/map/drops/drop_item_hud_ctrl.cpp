/*
 * Keeps a text label on the canvas above an object in the world. Init ties the plate to its
 * object, fills in the text and places it; from then on lateUpdate follows the object through the
 * camera. OnDespawnSelf cuts the tie and hands the plate back to the pool, so Init has to run
 * again before the next use.
 */
#include "drop_item_hud_ctrl.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "engine/render/camera.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(VyDropItemHUDCtrl) {}

void VyDropItemHUDCtrl::Init(const Ref<SceneObject>& over, int baseID, int itemCount) {
    HOT(Init, over, baseID, itemCount);
    const auto tools = VyUGUITools::Instance();
    // Nothing has been changed yet when this returns, so a failed Init leaves the plate as it was.
    if (!over || !tools || !tools->uguiRoot) return;
    objBase = over;
    transform()->setParent(tools->uguiRoot->transHUDRoot, false);
    transform()->localScale = {1, 1, 1};
    const auto name = transform()->find("name");
    t_Name = name ? name->object()->get<Label>() : nullptr;
    // A plate from the pool may still be faded out from its last use.
    if (const auto group = object()->get<CanvasGroup>()) group->alpha = 1;
    if (const auto item = GameDBConfig::Instance()->GetItemBase(baseID)) SetInfo(item, itemCount);
    // Places the plate at once instead of leaving it at its old spot until the next frame.
    lateUpdate();
}
void VyDropItemHUDCtrl::SetInfo(const Ref<ItemBase>& item, int itemcount) {
    HOT(SetInfo, item, itemcount);
    if (!t_Name || !item) return;
    // These two show their count even when it is 1, as in "1元宝". Other items show it only from 2
    // on: a count of 3 puts "3" before the name, a count of 1 gives the bare name.
    const bool isMoney = item->m_nItemId == 20015 || item->m_nItemId == 20000;
    const std::string name = isMoney ? "元宝" : item->m_strItemName;
    t_Name->text = UGUICommFunc::setNameColor(isMoney || itemcount > 1 ? std::to_string(itemcount) + name : name,
                                              item->m_strNameColor);
}
void VyDropItemHUDCtrl::lateUpdate() {
    HOT(lateUpdate);
    const auto over = objBase.get();
    const auto camera = Camera::main();
    const auto canvas = Canvas::around(*object());
    // Once the object is gone, the plate simply stays where it was last.
    if (!over || !camera || !canvas) return;
    const Vector3 at = camera->toScreen(over->transform()->position() + vv);
    transform()->setPosition(canvas->toWorld(at.xy()));
}
void VyDropItemHUDCtrl::OnDespawnSelf() {
    HOT(OnDespawnSelf);
    if (t_Name) t_Name->text = "";
    // With no object, lateUpdate does nothing while the plate lies in the pool.
    objBase = nullptr;
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorHUD, true);
}
