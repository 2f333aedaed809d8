// An older choice of a server: first its version, then the server, which is entered at once. Only scripts open it.
#pragma once
#include "client/platform/web/www_post_server.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class Dialogfuwuqixuanze : public VyUGUI::VyUGUIDialogBase {
    CLASS(Dialogfuwuqixuanze, VyUGUI::VyUGUIDialogBase);

public:
    struct ViewItemBase : VyUGUIListViewItem {
        CLASS(ViewItemBase, VyUGUIListViewItem);
        void Init() override;
        virtual void OnTogClick(bool isOn);
        FIELD(Ref<VyUGUICheckBox>, tog);
        FIELD(Ref<VyUGUITextPro>, txtVersionName);
    };
    struct ItemPlathform : ViewItemBase {
        CLASS(ItemPlathform, ViewItemBase);
        void SetData(const Ref<VersionData>& version);
        void SetSelect(bool isOn);
        void OnTogClick(bool isOn) override;
        FIELD(Ref<VersionData>, versionData);
    };
    struct ItemService : ViewItemBase {
        CLASS(ItemService, ViewItemBase);
        void SetData(const Ref<ServerData>& server);
        void OnTogClick(bool isOn) override;
        FIELD(Ref<ServerData>, serverItemData);
    };
    struct ItemRecent : ItemService {
        CLASS(ItemRecent, ItemService);
    };

    void Init(const Ref<SceneObject>& obj) override;
    void OnChangeScene() override;
    void destroyed() override;

    void UpdateRecently();  // does nothing: there to be patched
    void UpdateData();
    void OnPlathformClick(const Ref<VersionData>& version);
    void OnServiceUpdate(const Ref<VyUGUIListViewItem>& row, int index);
    void OnServiceClick(const Ref<VyUGUICheckBox>& box, const Ref<ServerData>& server);
    void OnEnterGame(const Ref<ServerItemData>& address, const Ref<ServerData>& server);
    /// The answer says whether the server's address is known; nothing is saved without one.
    void SaveInfo(const Ref<ServerItemData>& address, const Ref<ServerData>& server, const Callback<void(bool)>& done);
    void DoLogin(const Ref<ServerItemData>& address);

    static inline Weak<Dialogfuwuqixuanze> Instance;  // as long as there is one
    static inline std::string cdnUrl;                 // of the server entered last

    FIELD(Ref<VyUGUICheckBox>, togAgreement);
    FIELD(Ref<VyUGUIListView>, listViewRecently);  // stays empty
    FIELD(Ref<VyUGUIListView>, listViewPlatform);
    FIELD(Ref<VyUGUIListView>, listViewService);
    FIELD(Ref<SceneObject>, itemRecent);
    FIELD(Ref<SceneObject>, itemPlatform);
    FIELD(List<Ref<ServerData>>, serverDatas);  // of the chosen version

private:
    void goOn(const Ref<ServerItemData>& address);
};
