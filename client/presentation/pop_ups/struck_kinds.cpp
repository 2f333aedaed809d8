/*
 * Gives the numbers over a struck or healed actor their look: digits, spacing, size, sign and
 * animation. There is one class for each kind, and they share NumberPopUp's code; a table keyed by
 * the object's real type holds the differences. OnPlay clears the last number, picks the look,
 * which may change when a pet struck, and asks VyNumberImageCreater for the digits. The base
 * class's OnPlay runs only from the callback of that request, while the sign and the animation are
 * set going at once.
 */
#include "struck_kinds.hpp"
#include <typeindex>
#include "client/ui/controls/image_extend.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(NumberPopUp) {
    c_.add("numParam", &Self::param);  // scripts and templates know these by two names
    c_.add("numCtrl", &Self::numberCtr);
}
DESCRIBE(VyHealthChangeHUDCtrl) {}
DESCRIBE(VyPlayerDamageHUDCtrl) {}
DESCRIBE(VyPlayerCritDamageHUDCtrl) {}
DESCRIBE(VyPlayerFrightenDamageHUDCtrl) {}
DESCRIBE(VyPlayerMabiDamageHUDCtrl) {}
DESCRIBE(VyPlayerRecoverHUDCtrl) {}
DESCRIBE(VyMabiDamageHUDCtrl) {}
DESCRIBE(VyPetDamageHUDCtrl) {}
DESCRIBE(VyMonsterDamageHUDCtr) {}
DESCRIBE(VyMonsterCritDamageHUDCtr) {}
DESCRIBE(VyMonsterBeheadingDamageHUDCtrl) {}
DESCRIBE(VyMonsterRuyiyDamageHUDCtrl) {}
DESCRIBE(VyMonsterRecoverHUDCtrl) {}

namespace {

// A row names only what differs from these defaults. Designated initializers have to follow the
// order of the fields, so moving a field here means reordering the rows.
struct Look {
    std::string digits;   // {0}: the digit
    float distance = 20;  // the usual disOffet
    float scale = 1.2f;
    bool autoLayout = true;
    std::string sign = {};
    std::string atlas = "ui_mian_add";
    std::string animation = {};
    bool isAtHit = false;      // the animation plays where the actor was hit; else where the template has it
    Vector3 start = {};        // of the part that moves
    bool onlyOwnHits = false;  // only what the player's own character did is shown
};
// The table below copies these strings while it is built, and statics of one source file are built
// from top to bottom, so they have to stay above it.
const std::string crit = "Base Layer.Effect_Crit", beheading = "Base Layer.Effect_Beheading";

const std::unordered_map<std::type_index, Look> looks = {
    {typeid(VyHealthChangeHUDCtrl), {.digits = "hp_zijihui{0}", .scale = 1, .atlas = "ui_main_add"}},
    {typeid(VyPlayerDamageHUDCtrl), {.digits = "hp_zijikou{0}", .scale = 1, .atlas = "ui_main_add"}},
    {typeid(VyPlayerCritDamageHUDCtrl), {.digits = "hp_zijikou{0}", .animation = crit, .isAtHit = true}},
    {typeid(VyPlayerFrightenDamageHUDCtrl), {.digits = "weishe_{0}", .distance = 18, .scale = 1, .autoLayout = false}},
    {typeid(VyPlayerMabiDamageHUDCtrl),
     {.digits = "weishe_{0}", .distance = 15, .scale = 1, .autoLayout = false, .sign = "weishe_-"}},
    {typeid(VyPlayerRecoverHUDCtrl), {.digits = "hp_zijihui{0}", .sign = "hp_zijihui+"}},
    {typeid(VyMabiDamageHUDCtrl), {.digits = "weishe_{0}", .distance = 15, .autoLayout = false, .sign = "weishe_-"}},
    {typeid(VyPetDamageHUDCtrl), {.digits = "{0}", .scale = 1}},
    {typeid(VyMonsterDamageHUDCtr),
     {.digits = "hp_bierenkou{0}", .distance = 15, .scale = 1, .autoLayout = false, .sign = "hp_bierenkou-"}},
    {typeid(VyMonsterCritDamageHUDCtr), {.digits = "hp_bierenkou{0}", .distance = 15, .animation = crit}},
    {typeid(VyMonsterBeheadingDamageHUDCtrl), {.digits = "ruyi_{0}", .animation = beheading, .isAtHit = true}},
    {typeid(VyMonsterRuyiyDamageHUDCtrl), {.digits = "ruyi_{0}", .start = {0, -20, 0}}},
    {typeid(VyMonsterRecoverHUDCtrl),
     {.digits = "main_hpnumber_sub_{0}_1", .sign = "main_hpnumber_sub_-_1", .onlyOwnHits = true}},
};
/// The kinds that look different when a pet has struck.
const std::unordered_map<std::type_index, Look> petsLooks = {
    {typeid(VyPlayerDamageHUDCtrl), {.digits = "hp_zijikou{0}"}},
    {typeid(VyMabiDamageHUDCtrl), {.digits = "chongwu_{0}", .autoLayout = false, .sign = "chongwu_-"}},
};

// A pet's row replaces the usual one whole, nothing is merged: VyPlayerDamageHUDCtrl goes from
// scale 1 and atlas ui_main_add to the defaults 1.2 and ui_mian_add. A type without a row in
// `looks` makes at() throw, so a new kind needs one.
const Look& lookOf(const Object& popUp, bool isByPet) {
    const std::type_index kind = typeid(popUp);
    const auto other = petsLooks.find(kind);
    return isByPet && other != petsLooks.end() ? other->second : looks.at(kind);
}
const std::string usualBundle = "resourcesab/sprite/ui_mian_add.package";

}  // namespace

void NumberPopUp::construct() {
    HOT(construct);
    // Uses find, not at, because NumberPopUp itself has no row. The spacing is taken only here and
    // only from the usual look, so a distance in petsLooks would have no effect.
    if (const auto own = looks.find(typeid(*this)); own != looks.end()) disOffet = own->second.distance;
}
void NumberPopUp::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    VyActorStruckCtrlBase::Init(actor);
    const auto places = actor->TrmBindData();
    // If the actor has no m_AttackTrm, the animator keeps its place from the template.
    if (animator && lookOf(*this, false).isAtHit && places && places->m_AttackTrm)
        animator->transform()->localPosition = {};  // the pop-up itself stands there
}
void NumberPopUp::Reset() {
    HOT(Reset);
    VyActorStruckCtrlBase::Reset();
    // Looks again at each Reset until one is found, because it comes with the first number. If
    // there are several, the last one found is kept.
    if (!numberCtr)
        for (const auto& there : object()->getInChildren<VyNumberImageCtrl>(true)) numberCtr = there;
    if (numberCtr) numberCtr->HideNumberTemplate();
    if (animator) animator->object()->setActive(false);
    const Look& look = lookOf(*this, false);
    // Only y is tested, so a start with just x or z would be passed over. Of the present kinds
    // only VyMonsterRuyiyDamageHUDCtrl moves its part, to (0, -20, 0).
    if (look.start.y != 0) canvasGroup->transform()->localPosition = look.start;
}
void NumberPopUp::OnPlay(int nDamageValue, EFaceDir faceDir, emMapObjType mapObjType) {
    HOT(OnPlay, nDamageValue, faceDir, mapObjType);
    Reset();
    const bool isByPet = mapObjType == emMapObjType::CRET_PET;
    const Look& look = lookOf(*this, isByPet);
    // This comes after Reset, so the old digits are hidden already; the base class's OnPlay isn't
    // reached.
    if (look.onlyOwnHits && mapObjType != emMapObjType::CRET_PLAYER) return;
    if (zhuazi) zhuazi->object()->setActive(isByPet);
    if (m_MabiGroup) m_MabiGroup->setActive(!isByPet);
    // The callback may come when the pop-up is gone, so it holds only a weak link. The call names
    // the base class because a plain OnPlay would land in this override again and ask for the same
    // number once more.
    showNumber(nDamageValue, isByPet, [=, self = Weak<NumberPopUp>(this)] {
        if (const auto shown = self.get()) shown->VyActorStruckCtrlBase::OnPlay(nDamageValue, faceDir, mapObjType);
    });
    // If both images exist, imgReduce gets the sign. A look without a sign leaves the image as it
    // is.
    if (const auto sign = imgReduce ? imgReduce : jianhao; sign && !look.sign.empty())
        ImageExtend::SetRes(sign, usualBundle, "ui_mian_add", look.sign, false, false, {}, LoadOptions::HightPriority);
    if (!animator || look.animation.empty()) return;
    animationHash = Animator::hash(look.animation);
    // Reset switched this object off, so it has to be active again before play.
    animator->object()->setActive(true);
    animator->play(animationHash, 0);
}
void NumberPopUp::showNumber(int value, bool isByPet, const Callback<void()>& done) {
    const Look& look = lookOf(*this, isByPet);
    const auto images = VyNumberImageCreater::Instance();
    // What the template sets goes before the look: SpriteName is put in front of the digits'
    // pattern, and atlasPath and atlasName replace the usual ones unless they are empty.
    param = images->SetNumberParam(std::to_string(value), canvasGroup->transform(), {}, disOffet,
                                   SpriteName + look.digits, atlasPath.empty() ? usualBundle : atlasPath,
                                   atlasName.empty() ? look.atlas : atlasName, look.scale, look.autoLayout);
    // In an automatic layout the part beside the digits goes along: trmReduce if there is one,
    // else the transform of imgReduce, else none.
    if (look.autoLayout) param.setChildNode = trmReduce || !imgReduce ? trmReduce : imgReduce->transform();
    images->WhetherCreateNumberTemplate(param, done);
}
