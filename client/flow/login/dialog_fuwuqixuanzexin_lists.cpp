// The lists of the server dialog: groups, servers and notices.
#include "client/flow/login/dialog_fuwuqixuanzexin.hpp"
#include "engine/ui/event_trigger.hpp"

DESCRIBE(Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerGroup) {}
DESCRIBE(Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerItem) {}
DESCRIBE(Dialogfuwuqixuanzexin::VyUGUIListViewItem_NoticeTitle) {}

/// A box with a title, which calls `click` when it is switched on.
static Ref<VyUGUICheckBox> titled(const VyUGUI::VyUGUICtrlBase& control, const std::string& title,
                                  const Callback<void()>& click) {
    const auto box = Ref(const_cast<VyUGUI::VyUGUICtrlBase*>(&control)).as<VyUGUICheckBox>();
    box->setText(title);
    box->OnValueChanged([click](bool on) {
        if (on) click();
    });
    return box;
}
static void switchOn(const Ref<VyUGUICheckBox>& box) {
    box->setIsOn(false);  // else it may be on already, and would say nothing
    box->setIsOn(true);
}

// ---- Groups ----

void Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerGroup::show(const std::string& label,
                                                                 const Callback<void()>& click) {
    HOT(show, label, click);
    CheckBoxzuo = titled(*GetCtrlByName("CheckBoxzuo"), label, click);
}
void Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerGroup::choose() {
    HOT(choose);
    switchOn(CheckBoxzuo);
}

void Dialogfuwuqixuanzexin::ShowServerGroupListView() {
    HOT(ShowServerGroupListView);
    Imageditu->SetActive(true);
    m_ListView_Left->RemoveAll();
    Ref<VyUGUIListViewItem_ServerGroup> first;
    for (const auto& [label, servers] : VyServerListNew::M_ServerItemData_OursDic()) {
        const auto row = m_ListView_Left->AddItemForUnReUse<VyUGUIListViewItem_ServerGroup>(m_Panelzuo->object());
        row->show(label, [self = Weak(this), label, servers] { self->RefreshServerListItem(label, servers); });
        if (!first) first = row;
    }
    if (first) first->choose();
    showRecent();
    SetSlider();
}

/// The servers entered last, if their content is of the kind that this run has: everybody's, or a server's own.
void Dialogfuwuqixuanzexin::showRecent() {
    Server first, second;
    VyServerListNew::TryGet_RecentServerItemData(first, second);
    const std::string& mode = VyServerListNew::cdnUrl;
    for (const auto& [button, server] : {std::pair(Buttonzuijindenglu, first), {Buttonzuijindenglu2, second}}) {
        const bool fits = server && (mode.empty() || server->CDN.empty() == (mode == "normal"));
        button->SetActive(fits);
        if (fits) button->object()->get<DialogSetServerItemCtrl>()->SetItemInfo(server);
    }
}

void Dialogfuwuqixuanzexin::SetSlider() {
    HOT(SetSlider);
    const float size = m_ListView_Left->GetNowItemNum() > 6 ? 1 : 0;
    liebiaoSlider->transform()->localScale = Imageditu2->transform()->localScale = Vector3(size, size, size);
}
void Dialogfuwuqixuanzexin::joinSliderAndGroups() {
    const auto groups = m_ListView_Left;
    liebiaoSlider->OnValueChanged([self = Weak(this)](float value) {
        if (!self->bDragFlag) self->m_ListView_Left->SetViewPosition(value);
    });
    groups->scrollView->valueChanged.add([self = Weak(this)](Vector2) {
        if (self->bDragFlag) self->liebiaoSlider->setSliderValue(self->m_ListView_Left->GetViewPosition());
    });
    const auto pushed = groups->scrollView->object()->getOrAdd<EventTrigger>();
    pushed->add(UiEvent::BeginDrag, [self = Weak(this)](const Ref<PointerEvent>&) { self->bDragFlag = true; });
    pushed->add(UiEvent::EndDrag, [self = Weak(this)](const Ref<PointerEvent>&) { self->bDragFlag = false; });
    pushed->add(UiEvent::Scroll, [self = Weak(this)](const Ref<PointerEvent>&) {
        self->liebiaoSlider->setSliderValue(self->m_ListView_Left->GetViewPosition());
    });
}

// ---- Servers ----

void Dialogfuwuqixuanzexin::VyUGUIListViewItem_ServerItem::show(const Server& server,
                                                                const Callback<void(Server)>& click) {
    HOT(show, server, click);
    itemData = server;
    const auto button = GetCtrlByName("Buttonyoucequfu").as<VyUGUIButton>();
    const Server chosen = VyServerListNew::m_CurSelServerItemData;
    GetCtrlByName("Imagexuanzhongkuang")->SetActive(chosen && chosen->tid == server->tid);
    button->object()->get<DialogSetServerItemCtrl>()->SetItemInfo(server);
    button->AddOnClickListener([server, click] { click(server); });
}

void Dialogfuwuqixuanzexin::RefreshServerListItem(const std::string& label, const Servers& servers) {
    HOT(RefreshServerListItem, label, servers);
    std::vector<Server> sorted;
    for (const Server& server : servers) sorted.push_back(server);
    std::ranges::stable_sort(sorted, [](const Server& a, const Server& b) { return a->tid > b->tid; });
    for (int i = 0; i < servers.size(); ++i) servers[i] = sorted[static_cast<std::size_t>(i)];
    m_ListView_Right->RemoveAll();
    m_ListView_Right->onUpdateItem = [self = Weak(this), servers](const Ref<VyUGUIListViewItem>& row, int index) {
        if (index < 0 || index >= servers.size()) return;
        row.as<VyUGUIListViewItem_ServerItem>()->show(
            servers[index], [self](const Server& server) { self->OnSelCurLoginServer(server); });
    };
    m_ListView_Right->setDataCount(servers.size());
    m_ListView_Right->SetViewPosition(0);
}
void Dialogfuwuqixuanzexin::OnSelCurLoginServer(const Server& server) {
    HOT(OnSelCurLoginServer, server);
    VyServerListNew::m_CurSelServerItemData = server;
    Imageditu->SetActive(false);
    InitUI();
}

// ---- Notices ----

void Dialogfuwuqixuanzexin::VyUGUIListViewItem_NoticeTitle::show(const std::string& title, bool isFirst,
                                                                 const Callback<void()>& click) {
    HOT(show, title, isFirst, click);
    toggle = titled(*GetCtrlByName("CheckBoxlvsegonggao"), title, click);
    GetCtrlByName("Imagegonggaojiaobiao")->SetActive(isFirst);
}
void Dialogfuwuqixuanzexin::VyUGUIListViewItem_NoticeTitle::choose() {
    HOT(choose);
    switchOn(toggle);
}

void Dialogfuwuqixuanzexin::ClearNotice() {
    HOT(ClearNotice);
    m_ListViewanniu->RemoveAll();
    Texonggaoneirou->setText("");
}
void Dialogfuwuqixuanzexin::SetGongGaoNotice() {
    HOT(SetGongGaoNotice);
    ClearNotice();
    if (!VyServerListNew::noticeData) return;
    Imagegonggaokuang->SetActive(true);
    Ref<VyUGUIListViewItem_NoticeTitle> first;
    for (const auto& [title, text] : *VyServerListNew::noticeData) {
        const auto row = m_ListViewanniu->AddItemForUnReUse<VyUGUIListViewItem_NoticeTitle>(m_Panelanniu->object());
        row->show(title, !first, [self = Weak(this), text] { self->SetGonggaoNoticeDetail(text); });
        if (!first) first = row;
    }
    if (first) first->choose();
}
