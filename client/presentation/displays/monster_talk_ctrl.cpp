/*
 * Shows one of several texts in a bubble that follows a speaker and goes back to the pool by
 * itself. Init picks the point to follow, lets OnPlay choose the text and start the timer, and
 * then has AdaptTextArea fit the background, which needs the text to be set already. From then on
 * lateUpdate moves the bubble.
 */
#include "monster_talk_ctrl.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/actor_base.hpp"
#include "engine/core/random.hpp"
#include "engine/render/window.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(VyMonsterTalkCtrl) {}

void VyMonsterTalkCtrl::Init(const std::string& strTalk, const Ref<VyActorBase>& actor) {
    HOT(Init, strTalk, actor);
    rt = transform().as<RectTransform>();
    rt->setParent(VyUGUITools::Instance()->uguiRoot->transHUDRoot, false);
    rt->setSiblingIndex(0);  // behind names and numbers
    rt->localScale = {1, 1, 1};
    const auto places = actor->TrmBindData();
    const auto mouth = places ? places->m_MonsterSpeakBindTrm.get() : nullptr;
    root = mouth ? mouth : actor->transform();
    OnPlay(strTalk);
    AdaptTextArea();
}
void VyMonsterTalkCtrl::OnPlay(const std::string& strTalk) {
    HOT(OnPlay, strTalk);
    const auto texts = split(strTalk, '#');
    // "a#b#c" gives three texts and an index from 0 to 2; a text without '#' is the only choice.
    talkTxt->text = texts[static_cast<std::size_t>(theRandom().below(0, static_cast<int>(texts.size())))];
    theSchedule().after(5, this,
                        [this] { VyPoolManagerNew::Instance()->Despawn(object(), EmMapLoadObjType::ActorHUD, false); });
}
void VyMonsterTalkCtrl::AdaptTextArea() {
    HOT(AdaptTextArea);
    static constexpr float widest = 230;
    // Measured against 230 - 16 = 214, which leaves room for the margin. A text 100 wide and 20
    // high gets a bubble of 116 by 45.
    const float width = talkTxt->preferredSize(widest - 16).x;
    // With practically no text the background is hidden too, so that no empty bubble is seen.
    bgImage->setEnabled(width > 1);
    if (width > 1)
        bgImage->rect()->sizeDelta = {std::min(width + 16, widest), talkTxt->preferredSize(widest - 16).y + 25};
    else talkTxt->text.clear();
}
Vector2 VyMonsterTalkCtrl::WordToScenePoint(Vector3 worldPoint) {
    HOT_STATIC(WordToScenePoint, worldPoint);
    const auto canvas = VyUGUITools::Instance()->uguiRoot->gmobjCanvas2D->get<Canvas>();
    // Moves the origin from the corner to the middle: a window of 1920 by 1080 at 2 pixels per
    // unit takes off 480 and 270.
    return VyHUDCtrlBase::WordToScenePoint(worldPoint) - theWindow().size() * (0.5f / canvas->pixelsPerUnit());
}
void VyMonsterTalkCtrl::lateUpdate() {
    HOT(lateUpdate);
    const auto speaker = root.get();
    // Once the speaker is gone the bubble stays at its last place.
    if (rt && speaker) rt->setAnchoredPosition(WordToScenePoint(speaker->position() + Vector3(0, 1.2f, 0)));
}
