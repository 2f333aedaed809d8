// All dialogs and tab panels by name: opens them, tells them of changes, closes them.
#pragma once
#include <set>
#include "client/content/bundles/load_options.hpp"
#include "client/foundation/singleton.hpp"

class VyUGUITabPanel;

namespace VyUGUI {

class VyUGUIDialogBase;
class VyUGUIFrameBehaviour;

class VyUGUIHelper : public Singleton<VyUGUIHelper> {
    CLASS(VyUGUIHelper, Singleton<VyUGUIHelper>);

public:
    using OnDialog = Callback<void(Ref<VyUGUIDialogBase>)>;
    using OnTab = Callback<void(Ref<VyUGUITabPanel>)>;

    // ---- Dialogs. Whoever opens one shows it ----
    /// A second request while the first one loads is dropped, and so is one whose template can't be loaded.
    void GetDialog(const std::string& dlgName, const OnDialog& callBack, const std::string& sub_path = "");
    /// At once, from the program's own content.
    Ref<VyUGUIDialogBase> GetDialogFromLocal(const std::string& dlgName, const std::string& sub_path = "");
    Ref<VyUGUIDialogBase> GetDialogOfExsit(const std::string& dlgName);  // never loads
    /// By its class: at once when the template is at hand, else nothing yet.
    Ref<VyUGUIDialogBase> GetInstance(const Ref<Class>& type, LoadOptions options = LoadOptions::Auto);
    template<class T> Ref<T> GetInstance(LoadOptions options = LoadOptions::Auto) {
        return GetInstance(T::classInfo().ref(), options).template as<T>();
    }
    void HideDialog(const std::string& dlgName);
    bool IsDialogVisible(const std::string& dlgName);
    bool DialogVisible(const Ref<Class>& type);
    template<class T> bool DialogVisible() { return DialogVisible(T::classInfo().ref()); }
    bool isLoading(const std::string& dlgName) const;  // asked for, not there yet
    bool ContainsInstance(const std::string& dlgName);
    bool ContainsInstance(const Ref<Class>& type);
    template<class T> bool ContainsInstance() { return ContainsInstance(T::classInfo().ref()); }
    bool IsContainsDialog(const Ref<Class>& type);
    void RemoveDialog(const std::string& dlgName);
    List<std::string> AllDialogName();

    // ---- Tab panels ----
    void GetTabPanel(const std::string& tabName, const OnTab& callBack, const std::string& sub_path = "");
    /// The same for panels that may be scripts.
    void GetPanel(const std::string& panelName, const std::string& path, const OnTab& callBack);
    Ref<VyUGUITabPanel> GetTabOfExsit(const std::string& tabName);
    bool ContainsInstanceTab(const std::string& name);
    bool ContainsInstanceTab(const Ref<Class>& type);
    void RemoveTab(const std::string& name);
    List<std::string> AllTabPanelName();

    // ---- All of them ----
    void OnChangeMap();
    void OnChangeScene();
    void ClearAllUI();
    /// Closes every dialog but these, and those that a text of the message table lists.
    void closeAllOtherDlg(const List<std::string>& dlgName);

    /// Shows an item in the slot below `parentobj`, which is made when there is none.
    void GetIcon(const Ref<SceneObject>& parentobj, int dwbaseid, int itemCount = 0, int qianghua = 0, int zhuling = 0,
                 bool showEffect = true);
    /// Hears of everything in the toolkit that is initialised: there to be patched.
    void AddInstance(const Ref<VyUGUIFrameBehaviour>& instance);

    FIELD(bool, m_bIsUseLog) = true;

private:
    Ref<VyUGUIDialogBase> enter(const Ref<VyUGUIDialogBase>& dialog, const std::string& name,
                                const std::string& bundle);
    Ref<VyUGUITabPanel> openTab(const Ref<SceneObject>& tree, const Class* type, const std::string& name,
                                const std::string& bundle);
    void load(const std::string& key, const std::string& bundle, const std::string& asset,
              const Callback<void(Ref<SceneObject>)>& open);

    using Dialogs = Dict<std::string, Ref<VyUGUIDialogBase>>;
    using Tabs = Dict<std::string, Ref<VyUGUITabPanel>>;
    FIELD(Dialogs, dicDialog);
    FIELD(Tabs, dicTab);
    std::set<std::string> loadingDlgs;  // what is being loaded, so that nothing is loaded twice at a time
};

}  // namespace VyUGUI
