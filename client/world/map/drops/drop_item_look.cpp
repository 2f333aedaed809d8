/*
 * Draws an item on the ground: icon, name, two effects, a sparkle every few seconds and a jump.
 * Derived classes set itemBase first, then call show, which reads it for the name and the effects;
 * Loader fetches the icon separately. The objects come from a pool and are used again, so delayed
 * work has to find out whether it still belongs to the item on show. giveBack ends such work and
 * returns the object.
 */
#include "drop_item_look.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(DropItemLook) { READONLY(Grid, Grid); }

GridIndex DropItemLook::Grid() const {
    HOT(Grid);
    return grid;
}
std::string DropItemLook::verdict() const {  // C++ only
    // Without an item the answer is empty, which callers read as "no" to both questions.
    return itemBase ? VyLuaHelper::DropItemChecker(itemBase->m_nItemId) : "";
}

// ---- Its picture ----

void DropItemLook::Loader() {
    HOT(Loader);
    if (!itemBase) return;
    const auto load = [](const std::string& name, const Callback<void(Ref<Sprite>)>& use) {
        GetSpriteFormAtlas::GetSprite(UtilityConfig::PATH_CrystalIcon, UtilityConfig::ATLAS_CrystalIcon,
                                      "itemicon_" + name, use, LoadOptions::HightPriority);
    };
    // The sprite may come late, when the object is gone or shows another item; comparing itemBase
    // drops it then.
    const auto use = [self = Weak(this), item = itemBase](const Ref<Sprite>& sprite) {
        const auto look = self.get();
        if (look && look->icon && look->itemBase == item) look->icon->sprite = sprite;
    };
    // A missing icon is replaced by "itemicon_noneIcon". That second load goes straight to use, so
    // a failure there doesn't start a third.
    load(itemBase->m_strItemIcon, [=](const Ref<Sprite>& sprite) { sprite ? use(sprite) : load("noneIcon", use); });
}

// ---- What is around it ----

void DropItemLook::CreateHUD() {
    HOT(CreateHUD);
    // "10" shows the name of an item that isn't picked up. A leading '1' also proves that itemBase
    // is set, which the lines below rely on.
    bShowHUD = verdict().starts_with('1');
    if (!t_Name) return;
    t_Name->object()->setActive(bShowHUD);
    if (!bShowHUD) return;
    const bool isGold = itemBase->m_nItemId == 20015 || itemBase->m_nItemId == 20000;
    t_Name->text = isGold ? UGUICommFunc::setNameColor("金币", itemBase->m_strNameColor)
                          : UGUICommFunc::setNameColor(itemBase, 0, false) + behindName();
}

/// The effect's state is called by its number; 0: none.
static void play(const Ref<Animator>& effect, int state, float z) {
    if (!effect) return;
    effect->object()->setActive(state != 0);
    if (!state) return;
    const Vector3 at = effect->transform()->localPosition;
    // Only z changes: it takes the map's y, so the effect's depth follows the item's place.
    effect->transform()->localPosition = {at.x, at.y, z};
    effect->play(Animator::hash(std::to_string(state)), 0);
}

void DropItemLook::show(Vector3 place, bool lightPillar) {  // C++ only
    theTweens().kill(this);                                 // its last jump ended elsewhere
    object()->setActive(true);
    transform()->setPosition(place);
    CreateHUD();
    play(guangzhuEffect, lightPillar && itemBase ? itemBase->dropItemEffect_zhu : 0, place.y);
    play(wenziEffect, itemBase ? itemBase->dropItemEffect_zi : 0, place.y);
    // The new number outdates the chain of sparkles from an earlier show; without it two chains
    // would run side by side.
    if (ctrl) sparkle(++times_);
}
void DropItemLook::sparkle(int times) {
    theSchedule().after(5, this, [this, times] {
        // A chain started as number 2 ends here as soon as times_ is 3, be it through show or
        // giveBack.
        if (times != times_) return;
        ctrl->play(Animator::hash("start"), 0);
        sparkle(times);
    });
}
void DropItemLook::showParts(bool visible) {  // C++ only
    // The icon isn't touched. Passing true would also bring back a name that CreateHUD had hidden.
    if (t_Name) t_Name->object()->setActive(visible);
    if (guangzhuEffect) guangzhuEffect->object()->setActive(visible);
    if (wenziEffect) wenziEffect->object()->setActive(visible);
}
void DropItemLook::jump(float height, float seconds, float delay) {  // C++ only
    // Ends a running jump on the ground first; otherwise its height in mid-air would become the
    // new place.
    theTweens().complete(this);
    const auto leap = [place = transform()->localPosition, height, self = this](float way) {
        // A parabola that is 0 at both ends and reaches height halfway: with height 0.5 it is
        // 0.375 at a quarter of the way and 0.5 at half.
        self->transform()->localPosition = place + Vector3(0, height * 4 * way * (1 - way), 0);
    };
    const auto tween = theTweens().start(this, 0, 1, seconds, leap);
    tween->ease = Ease::Linear;
    tween->delay = delay;
}
void DropItemLook::giveBack() {  // C++ only
    ++times_;
    // An icon that is still loading no longer matches and is dropped.
    itemBase = nullptr;
    if (icon) icon->sprite = nullptr;
    VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::DropItem, true);
}
