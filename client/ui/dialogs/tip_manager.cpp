/*
 * Turns a text into a tip that floats up the screen and fades. ShowTip, ShowTipForlua and
 * showTipFromXML colour the text and hand it to show, which picks the built-in template or the one
 * from the bundles and loads it on first use. InitComontips clones that template into the tips'
 * layer and adds a CommonTip, whose created starts the tweens that fade, move and finally destroy
 * the clone.
 */
#include "tip_manager.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

DESCRIBE(TipManager) { ENUMS(MessageItemType); }
DESCRIBE(TipManager::CommonTip) {}

static constexpr const char* templateName = "DialogComMessageTips";

void TipManager::ShowTip(const std::string& tips, MessageItemType msessageType, FontColor fontColor, bool fromLocal) {
    HOT(ShowTip, tips, msessageType, fontColor, fromLocal);
    if (msessageType == MessageItemType::Common && !tips.empty())
        show(UGUICommFunc::setStrColor(tips, fontColor), fromLocal);
}
void TipManager::ShowTipForlua(const std::string& tips) {
    HOT(ShowTipForlua, tips);
    show(UGUICommFunc::setStrColor(tips, FontColor::None), false);
}
void TipManager::showTipFromXML(int id, MessageItemType msessageType, FontColor fontColor) {
    HOT(showTipFromXML, id, msessageType, fontColor);
    if (msessageType != MessageItemType::Common) return;
    show(UGUICommFunc::setStrColor(LoadAllMessageXML::Instance()->GetAllMessageText(id), fontColor), false);
}

/// Loads the template first if need be.
void TipManager::show(const std::string& colored, bool fromLocal) {
    const std::string path = UtilityConfig::strUIDialogTemplatePath + std::string(templateName);
    // While UpdateMgr reports content still to come, callers that didn't ask for it get the
    // built-in template, too.
    if (fromLocal || UpdateMgr::isContentToCome()) {
        if (!m_comTipsTemplateFromLocal) m_comTipsTemplateFromLocal = builtIn()->load(path).as<SceneObject>();
        return InitComontips(colored, true);
    }
    if (m_commTipsTemplate) return InitComontips(colored, false);
    const auto loader = ResourceLoader::Get();
    if (bIsLoadingState || !loader) return;
    bIsLoadingState = true;
    loader->LoadResource(lowerCase(path + ".template"), templateName,
                         [=, this, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
                             // Reset on failure as well, so that the next tip tries again. A null
                             // result leaves the template unset, and InitComontips then returns
                             // without showing anything.
                             bIsLoadingState = false;
                             m_commTipsTemplate = res ? res->obj.as<SceneObject>() : nullptr;
                             InitComontips(colored, false);
                         });
}
void TipManager::InitComontips(const std::string& tipsmsg, bool fromLocal) {
    HOT(InitComontips, tipsmsg, fromLocal);
    const Ref<SceneObject> tree = fromLocal ? m_comTipsTemplateFromLocal : m_commTipsTemplate;
    const Ref<VyUGUITools> tools = VyUGUITools::Instance();
    if (!tree || !tools) return;
    const Ref<SceneObject> layer = tools->rectTipsParent->object();
    // Earlier tips are just hidden here. Destroying them is left to the end of their own rise.
    for (const Ref<SceneObject>& shown : layer->children()) shown->setActive(false);
    const Ref<SceneObject> tip = tree->clone(layer);
    tip->setActive(true);
    const Ref<Label> text = tip->getOrAdd<CommonTip>()->text;
    if (!text) return tip->destroyNow();  // a broken template
    text->text = tipsmsg;
}

// ---- One tip ----

void TipManager::CommonTip::created() {
    HOT(created);
    canvasGroup = object()->getOrAdd<CanvasGroup>();
    const auto fade = [group = canvasGroup](float alpha) { group->alpha = alpha; };
    const auto images = object()->getInChildren<Image>(true);
    const auto labels = object()->getInChildren<Label>(true);
    if (images.empty() || labels.empty()) throw Error("a tip needs an image and a text");
    // The first image is the one that rises and that Resize widens, so the order inside the
    // template matters.
    img = images[0];
    text = labels[0];

    const auto begin = [](const Ref<Tween>& tween) {
        tween->ease = Ease::Linear;
        return tween;
    };
    const Ref<RectTransform> rising = img->rect();
    // With desTime at 0.5 the tip is opaque after 0.5 s, starts to fade at 2 s and is invisible at
    // 2.5 s. The rise from 190 to 250 goes on until 4 s, and its end destroys the object.
    begin(theTweens().start(this, 0, 1, desTime, fade));
    begin(theTweens().start(this, {0, 190, 0}, {0, 250, 0}, 4, [rising](Vector3 at) {
        rising->setAnchoredPosition(at.xy());
    }))->finished = [self = Weak<SceneObject>(object())] {
        // The reference is weak because the tip may be gone before its tween ends.
        if (self) self->destroyLater();
    };
    begin(theTweens().start(this, 1, 0, desTime, fade))->delay = 2;
}
void TipManager::CommonTip::Resize() {
    HOT(Resize);
    const Ref<RectTransform> rect = img->rect();
    // The huge limit keeps the text on one line while it is measured. A text 300 wide gives a
    // picture 350 wide; the height stays.
    rect->setSize({text->preferredSize(1e6f).x + 50, rect->size().y});
}
