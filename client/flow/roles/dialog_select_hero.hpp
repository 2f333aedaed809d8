// The choice among the account's characters: up to four, and places for new ones.
#pragma once
#include "client/data/player/user_role_data.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class DialogSelectHero;
class VyUGUIImage;

/// A place for a character.
class CreateOrSelectRoleInfo : public Object {
    CLASS(CreateOrSelectRoleInfo, Object);

public:
    using Role = Ref<msg::stSelectPlayerInfo>;
    // Finds the controls and sets the click listeners; the other methods rely on it having run.
    void construct(const Ref<SceneObject>& panel, int index, const Ref<DialogSelectHero>& dialog);
    void SetItem(const Role& role);  // none: it is free
    void SelectPlayer(bool isSelected);
    // Takes an emJobType and an emSexType as numbers; a job out of range clears the face.
    void SetPlayerIcon(int job, int sex);
    void ShowCreateHeroDlg();

    FIELD(Ref<SceneObject>, m_Panel);
    // Also the position of its character in the role list, from 0 to 3.
    FIELD(int, m_Index);
    // Weak, because the dialog holds its places in m_ListRole and a strong link back would keep
    // both alive.
    FIELD(Weak<DialogSelectHero>, m_Dialog);

private:
    template<class T> Ref<T> control(const char* path) const;
    // SetItem turns on either select_ or create_, for a taken or a free place, and turns off the
    // other.
    FIELD(Ref<SceneObject>, select_);
    FIELD(Ref<SceneObject>, create_);
    FIELD(Ref<SceneObject>, highlight_);
    FIELD(Ref<VyUGUIImage>, face_);
    FIELD(Ref<VyUGUITextPro>, name_);
    FIELD(Ref<VyUGUITextPro>, level_);
    FIELD(Ref<VyUGUITextPro>, job_);
};

class DialogSelectHero : public VyUGUI::VyUGUIDialogBase, public VyIObserver {
    CLASS(DialogSelectHero, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    /// It slides in from the left, and out.
    void ShowDlg(bool bShow, bool havsSound) override;
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;

    // Fetches m_RoleData, so it has to run before ChangeSelectItem, which reads through it.
    void SetSelectPanel();
    // An index without a character is ignored.
    void ChangeSelectItem(int selectIndex);
    void UpdatePlayerModel(int job, int sex);  // does nothing: there to be patched
    void BtnStartGameClick();
    void BtnBackClick();
    void RestRectTrans();

    FIELD(Ref<VyUserRoleData>, m_RoleData);
    FIELD(List<Ref<CreateOrSelectRoleInfo>>, m_ListRole);
    FIELD(Ref<VyUGUIButton>, Btn_LoadGame);
    FIELD(Ref<RectTransform>, MoveAnimationRectTransform);

private:
    VyUserRoleData::Roles roles() const;
    // Moves only the panel's x and calls done at the end; a slide still under way is dropped
    // first.
    void slide(float to, const Callback<void()>& done);
};
