/*
 * Shows the account's characters in four places and lets the player choose one, enter the game
 * with it, make a new one or go back. Showing the dialog fills the places from the role data and
 * picks a starting character. That pick and later clicks both go through ChangeSelectItem, which
 * writes the choice to the shared UserInfo and the role data. Entering the game only sends a
 * notice, so the choice must already be in UserInfo by then. Init has to come before the first
 * showing, as it builds the places and finds the sliding panel.
 */
#include "dialog_select_hero.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/roles/dialog_select_or_create_hero.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "engine/animation/tweens.hpp"

DESCRIBE(CreateOrSelectRoleInfo) {}
DESCRIBE(DialogSelectHero) { OVERLOAD(ShowDlg, bool, bool); }

// ---- A place ----

template<class T> Ref<T> CreateOrSelectRoleInfo::control(const char* path) const {  // C++ only
    // The search starts at this place's own panel, so all four places can use the same child
    // names.
    return m_Panel->transform()->find(path)->object()->template get<T>();
}

void CreateOrSelectRoleInfo::construct(const Ref<SceneObject>& panel, int index, const Ref<DialogSelectHero>& dialog) {
    HOT(construct, panel, index, dialog);
    m_Panel = panel;
    m_Index = index;
    m_Dialog = dialog;
    const auto select = control<VyUGUIButton>("SelectPlayer");
    select_ = select->object();
    create_ = panel->transform()->find("CreatePlayer")->object();
    highlight_ = panel->transform()->find("SelectPlayer/Img_BaseSelectJobs")->object();
    face_ = control<VyUGUIImage>("SelectPlayer/Img_IconSelectJobs");
    name_ = control<VyUGUITextPro>("SelectPlayer/Lab_SelectRoleName");
    level_ = control<VyUGUITextPro>("SelectPlayer/Lab_SelectRoleLevel");
    job_ = control<VyUGUITextPro>("SelectPlayer/Lab_SelectJobsName");
    job_->setText("");
    select->AddOnClickListener([owner = m_Dialog, index] { owner->ChangeSelectItem(index); });
    // Both buttons of a free place lead to the same creation dialog.
    for (const char* button : {"CreatePlayer/Btn_CreateJobs", "CreatePlayer/BtnClick"})
        control<VyUGUIButton>(button)->AddOnClickListener(on<&CreateOrSelectRoleInfo::ShowCreateHeroDlg>(this));
}
void CreateOrSelectRoleInfo::SetItem(const Role& role) {
    HOT(SetItem, role);
    // Starts unmarked; ChangeSelectItem sets the highlight again once all places are filled.
    SelectPlayer(false);
    select_->setActive(role != nullptr);
    create_->setActive(!role);
    // A free place keeps its former name, level and face, which stay out of sight because select_
    // is off.
    if (!role) return;
    name_->setText(UGUICommFunc::ReplaceUserName(role->szName));
    level_->setText("Lv." + std::to_string(role->nlevel));
    SetPlayerIcon(role->siFeature->bytejob, role->siFeature->bytesex);
}
void CreateOrSelectRoleInfo::SelectPlayer(bool isSelected) {
    HOT(SelectPlayer, isSelected);
    highlight_->setActive(isSelected);
}
void CreateOrSelectRoleInfo::SetPlayerIcon(int job, int sex) {
    HOT(SetPlayerIcon, job, sex);
    // One row for each job, in the order of emJobType from WARRIOR_JOB on. A job added before
    // MAX_JOB needs a row here too, or the index below runs past the end.
    static constexpr struct {
        const char *colour, *male, *female;
    } looks[] = {{"#ff4c1c", "face_nanzhan", "face_nvzhan"},
                 {"#1c92ff", "face_nanfa", "face_nvfa"},
                 {"#34ff94", "face_nandao", "face_nvdao"}};
    const auto first = static_cast<int>(emJobType::WARRIOR_JOB);
    // Must come before the table is read: a job outside the range has no row, so the face is
    // cleared instead.
    if (job < first || job >= static_cast<int>(emJobType::MAX_JOB)) return face_->SetNULL();
    // WARRIOR_JOB itself reads row 0, the job after it row 1.
    const auto& look = looks[job - first];
    job_->setText(formatText("<color={0}>{1}</color>", {look.colour, textOf(static_cast<emJobType>(job))}));
    // Any value other than Male gets the female face.
    const bool isMale = sex == static_cast<int>(emSexType::Male);
    face_->SetSprite("resourcesab/sprite/FaceHead.package", "FaceHead", isMale ? look.male : look.female, false, false,
                     {}, LoadOptions::LowPriority);
}
void CreateOrSelectRoleInfo::ShowCreateHeroDlg() {
    HOT(ShowCreateHeroDlg);
    // Starts sliding the selection out first. If that dialog is already gone, the creation dialog
    // is still asked for.
    if (const auto dialog = m_Dialog.get()) dialog->ShowDlg(false, true);
    VyUGUI::VyUGUIHelper::Instance()->GetDialog("DialogSelectOrCreateHero",
                                                [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
                                                    if (const auto d = dialog.as<DialogSelectOrCreateHero>())
                                                        d->ShowCreateHeroDlg();
                                                });
}

// ---- The dialog ----

void DialogSelectHero::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    // The order matters: size() is 0 for the first panel and 3 for the last, and that index later
    // picks the character shown there.
    for (const char* name :
         {"BtnCreateOrSelectPanel", "BtnCreateOrSelectPanel1", "BtnCreateOrSelectPanel2", "BtnCreateOrSelectPanel3"})
        m_ListRole.add(make<CreateOrSelectRoleInfo>(GetCtrlByName(name)->object(), m_ListRole.size(), Ref(this)));
    Btn_LoadGame = GetCtrlByName<VyUGUIButton>("Btn_LoadGame");
    Btn_LoadGame->AddOnClickListener(on<&DialogSelectHero::BtnStartGameClick>(this));
    GetCtrlByName<VyUGUIButton>("Btn_Back")->AddOnClickListener(on<&DialogSelectHero::BtnBackClick>(this));
    MoveAnimationRectTransform = GetCtrlByName("MoveAnimationRectTransform")->RectTrans();
    RestRectTrans();
}
void DialogSelectHero::RestRectTrans() {
    HOT(RestRectTrans);
    MoveAnimationRectTransform->setAnchoredPosition({});
}
void DialogSelectHero::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
}

void DialogSelectHero::slide(float to, const Callback<void()>& done) {
    const auto panel = MoveAnimationRectTransform;
    theTweens().kill(panel);  // the panel may still slide the other way
    // Starts from where the panel is now, so a slide cut short turns round without a jump: stopped
    // at -600 on its way out, it goes from -600 back to 0 over the same 0.4.
    const auto way = theTweens().start(panel, panel->anchoredPosition().x, to, 0.4, [panel](float x) {
        panel->setAnchoredPosition({x, panel->anchoredPosition().y});
    });
    way->ease = Ease::Linear;
    way->finished = done;
}
void DialogSelectHero::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    // The base class is told to hide only when the panel has reached -1500, or the slide would not
    // be seen. The callback holds the dialog strongly, so it lives until then.
    if (!bShow)
        return slide(-1500, [self = Ref(this), havsSound] { self->VyUGUIDialogBase::ShowDlg(false, havsSound); });
    VyUGUIDialogBase::ShowDlg(true, havsSound);
    // Filled again at each showing, so changes to the role data since the last one are picked up.
    SetSelectPanel();
    slide(0, {});
}

VyUserRoleData::Roles DialogSelectHero::roles() const {
    // Unset role data counts as no characters, which spares the callers a test of their own.
    return m_RoleData->mRoleArray.value_or(VyUserRoleData::Roles());
}

void DialogSelectHero::SetSelectPanel() {
    HOT(SetSelectPanel);
    m_RoleData = VyBaseData::GetData<VyUserRoleData>();
    const auto all = roles();
    // The first character is the fallback when none bears the name in UserInfo. With three
    // characters and the second one's name there, places 0 to 2 are filled, place 3 is free and
    // selection ends as 1.
    int selection = 0;
    for (const auto& place : m_ListRole) {
        const int i = place->m_Index;
        place->SetItem(i < all.size() ? all[i] : nullptr);
        if (i < all.size() && all[i]->szName == UserInfo::Instance()->m_strName) selection = i;
    }
    // Without characters nothing is chosen, and UserInfo keeps what it held.
    if (!all.empty()) ChangeSelectItem(selection);
}
void DialogSelectHero::ChangeSelectItem(int selectIndex) {
    HOT(ChangeSelectItem, selectIndex);
    const auto all = roles();
    // The index comes from a place, of which there may be more than characters, so it is checked
    // against the list.
    if (selectIndex < 0 || selectIndex >= all.size()) return;
    const auto role = all[selectIndex];
    const auto user = UserInfo::Instance();
    // FuncEvent sends this name when the game starts, and SetSelectPanel looks for it at the next
    // showing to restore the choice.
    user->m_strName = role->szName;
    user->m_dwUserOnlyId = role->i64UserOnlyId;
    user->job = static_cast<emJobType>(role->siFeature->bytejob);
    user->sex = static_cast<emSexType>(role->siFeature->bytesex);
    m_RoleData->m_CurSelectPlayerInfo = role;
    // Goes through all the places, so the former highlight goes out as the new one comes on.
    for (const auto& place : m_ListRole) place->SelectPlayer(place->m_Index == selectIndex);
    UpdatePlayerModel(role->siFeature->bytejob, role->siFeature->bytesex);
}
void DialogSelectHero::UpdatePlayerModel(int job, int sex) { HOT(UpdatePlayerModel, job, sex); }

void DialogSelectHero::BtnStartGameClick() {
    HOT(BtnStartGameClick);
    // While bExecute is off the click ends here and no OnEnterGame goes out.
    if (!Btn_LoadGame->bExecute) return;
    Btn_LoadGame->RecoverBtn(2);
    // FuncEvent watches DataEvent and answers this by sending the name kept in UserInfo.
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataEvent>(),
                                             static_cast<int>(DataEvent::EventType::OnEnterGame), 0);
}
void DialogSelectHero::BtnBackClick() {
    HOT(BtnBackClick);
    // Returns as soon as the slide has started, so GoLoginStage is called before the panel is out.
    ShowDlg(false, true);
    VyNetworkEngine::Instance()->GoLoginStage();
}
