// A bubble that explains something, where the player tapped. A tap anywhere ends it.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "engine/ui/canvas_group.hpp"

// A dialog that also receives UI events: the EventHandler base asks for handles and handle beside
// the dialog's own overrides.
class DialogExplain : public VyUGUI::VyUGUIDialogBase, public EventHandler {
    CLASS(DialogExplain, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    // The using line above keeps the base's other ShowDlg overloads callable on this class; this
    // declaration alone would hide them.
    void ShowDlg(bool bShow, bool havsSound) override;
    void OnChangeScene() override;

    void UpdateExplain(const std::string& message);
    void UpdateExplain(const std::string& Message, float Width, float Height, Vector3 anchoredPosition);
    void ShowTips();
    void CalculatePointPos(Vector2 point);  // left of it and below, within the screen

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

private:
    FIELD(Ref<CanvasGroup>, m_CanvasGroup);
    FIELD(Ref<VyUGUIImage>, m_ItemPanelImage);
    FIELD(Ref<VyUGUITextPro>, m_m_explainText);
};

// A singleton, so callers need no reference to the dialog. Its two methods take the same arguments
// as the two UpdateExplain overloads: the text alone, or the text with a size and an anchored
// position.
class ItemExpalinManager : public SingletonTemplate<ItemExpalinManager> {
    CLASS(ItemExpalinManager, SingletonTemplate<ItemExpalinManager>);

public:
    void ShowItemExplain(const std::string& Message);
    void ShowItemExplain(const std::string& Message, float Width, float Height, Vector3 anchoredPosition);
};
