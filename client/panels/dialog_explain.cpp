/*
 * Shows a bubble with an explanation, either at the pointer with a height that fits the text, or
 * at a place and size the caller gives. ItemExpalinManager fetches the dialog, fills it and has it
 * shown. The bubble stays transparent until it has its place, and closing it removes the dialog,
 * so the text must be set again for each showing.
 */
#include "dialog_explain.hpp"
#include "client/data/config/game_const.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(DialogExplain) {
    OVERLOAD(ShowDlg, bool, bool);
    OVERLOAD(UpdateExplain, const std::string&);
    OVERLOAD(UpdateExplain, const std::string&, float, float, Vector3);
}

void DialogExplain::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, true);
    transform()->setAsLastSibling();
    m_CanvasGroup = object()->getOrAdd<CanvasGroup>();
    // Invisible until it is placed; otherwise it would flash up at its old position.
    m_CanvasGroup->alpha = 0;
    m_ItemPanelImage = GetCtrlByName<VyUGUIImage>("explainFrame");
    m_m_explainText = GetCtrlByName<VyUGUITextPro>("explainText");
}
// The sound flag is ignored: the base class gets false. Hiding doesn't keep the dialog for later
// but removes it through OnChangeScene().
void DialogExplain::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    VyUGUIDialogBase::ShowDlg(bShow, false);
    if (bShow) return;
    m_CanvasGroup->alpha = 0;
    OnChangeScene();
}
void DialogExplain::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    VyUGUI::VyUGUIHelper::Instance()->RemoveDialog("DialogExplain");
}

static Ref<RectTransform> rectOf(const Ref<Component>& control) { return control->transform().as<RectTransform>(); }

void DialogExplain::UpdateExplain(const std::string& message) {
    HOT_OVERLOAD(UpdateExplain, message);
    m_m_explainText->setText(message);
    const auto label = m_m_explainText->object()->get<Label>();
    const auto bubble = rectOf(m_ItemPanelImage);
    // Keeps the width and fits the height to the text as wrapped at the label's width: text 120
    // high gives a bubble of 170.
    bubble->setSize({bubble->size().x, label->preferredSize(rectOf(label)->size().x).y + 50});
}
void DialogExplain::UpdateExplain(const std::string& Message, float Width, float Height, Vector3 anchoredPosition) {
    HOT_OVERLOAD(UpdateExplain, Message, Width, Height, anchoredPosition);
    m_m_explainText->setText(Message);
    rectOf(m_ItemPanelImage)->setSize({Width, Height});
    rectOf(m_ItemPanelImage)->setAnchoredPosition(anchoredPosition.xy());
    // Leaves 40 of the width as a margin: a bubble of 300 gets text of 260. The text's height
    // stays.
    rectOf(m_m_explainText)->setSize({Width - 40, rectOf(m_m_explainText)->size().y});
    m_CanvasGroup->alpha = 1;
    ShowDlg(true, true);
}
// Takes the pointer through the canvas into this dialog's own coordinates. Without a canvas around
// it, nothing is shown.
void DialogExplain::ShowTips() {
    HOT(ShowTips);
    if (const auto canvas = Canvas::around(*object()))
        CalculatePointPos(transform()->toLocal(canvas->toWorld(theInput().pointer())).xy());
}
void DialogExplain::CalculatePointPos(Vector2 point) {
    HOT(CalculatePointPos, point);
    ShowDlg(true, true);
    theSchedule().after(0.05, this, [this, point] {  // the bubble's size is known then
        const Vector2 half = rectOf(m_ItemPanelImage)->size() * 0.5f;
        const auto screen = GameConst::_Instance();
        // Moves the centre back by half the bubble's size, so that its far corner meets the point,
        // then keeps it inside the edge. With half size 100 and edge 940, a point at 900 gives
        // 800, while -900 would give -1000 and is held at -840.
        const auto within = [](float at, float size, float edge) {
            return std::max(size - edge, std::min(at - size, edge - size));
        };
        rectOf(m_ItemPanelImage)
            ->setAnchoredPosition({within(point.x, half.x, static_cast<float>(screen->SCREENWIDTH) / 2 - 20),
                                   within(point.y, half.y, static_cast<float>(screen->SCREENHEIGHT) / 2 - 125)});
        m_CanvasGroup->alpha = 1;
    });
}
bool DialogExplain::handles(UiEvent kind) const { return kind == UiEvent::PointerClick; }
void DialogExplain::handle(UiEvent, const Ref<PointerEvent>&) { OnChangeScene(); }

// ---- ItemExpalinManager ----

DESCRIBE(ItemExpalinManager) {
    OVERLOAD(ShowItemExplain, const std::string&);
    OVERLOAD(ShowItemExplain, const std::string&, float, float, Vector3);
}

// Does nothing when the dialog that arrives is of another type.
static void open(const Callback<void(Ref<DialogExplain>)>& then) {
    VyUGUI::VyUGUIHelper::Instance()->GetDialog("DialogExplain", [then](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
        if (const auto bubble = dialog.as<DialogExplain>()) then(bubble);
    });
}
void ItemExpalinManager::ShowItemExplain(const std::string& Message) {
    HOT_OVERLOAD(ShowItemExplain, Message);
    open([Message](const Ref<DialogExplain>& bubble) {
        // The text goes in first, because ShowTips() places the bubble by the size that follows
        // from it.
        bubble->UpdateExplain(Message);
        bubble->ShowTips();
    });
}
void ItemExpalinManager::ShowItemExplain(const std::string& Message, float Width, float Height,
                                         Vector3 anchoredPosition) {
    HOT_OVERLOAD(ShowItemExplain, Message, Width, Height, anchoredPosition);
    open([=](const Ref<DialogExplain>& bubble) { bubble->UpdateExplain(Message, Width, Height, anchoredPosition); });
}
