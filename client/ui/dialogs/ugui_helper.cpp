/*
 * Keeps the open dialogs and tab panels by name and makes new ones from templates. A request is
 * answered from the dictionaries if it can be; otherwise the template is loaded, cloned, given its
 * class, registered and initialised. Entries of destroyed objects may stay in the dictionaries and
 * count as absent, which is why lookups test the reference. loadingDlgs holds the keys of requests
 * made through load, so that the same template isn't opened twice at once. The rest works on all
 * that is open: passing on map and scene changes, clearing, and closing what isn't to be kept.
 */
#include "ugui_helper.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_dialog_lua.hpp"
#include "client/ui/widgets/bag_item_box.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/names.hpp"
#include "engine/scene/pool.hpp"

DESCRIBE(VyUGUI::VyUGUIHelper) {
    OVERLOAD(GetInstance, const Ref<Class>&, LoadOptions);
    OVERLOAD(DialogVisible, const Ref<Class>&);
    OVERLOAD(ContainsInstance, const std::string&);
    OVERLOAD(ContainsInstance, const Ref<Class>&);
    OVERLOAD(ContainsInstanceTab, const std::string&);
    OVERLOAD(ContainsInstanceTab, const Ref<Class>&);
    READONLY(AllDialogName, AllDialogName);
    READONLY(AllTabPanelName, AllTabPanelName);
}

namespace VyUGUI {

static constexpr const char* templates = "ResourcesAB/Templates/UI/";

// "Bag/DialogBag" becomes "resourcesab/templates/ui/bag/dialogbag.template". Just the bundle is in
// lower case; the asset inside is asked for by its name as given.
static std::string bundleOf(const std::string& path) { return lowerCase(templates + path + ".template"); }
/// Classes are registered without their namespace.
static std::string plainName(const Class& type) { return type.name.substr(type.name.rfind('.') + 1); }

/// The names of all that are open; a destroyed dialog isn't.
template<class T> static List<std::string> namesOf(const Dict<std::string, T>& all) {
    List<std::string> names;
    for (const auto& [name, one] : all)
        if (one) names.add(name);
    return names;
}

/// Fills a copy of a template. When that fails or comes to nothing, the copy doesn't stay behind.
template<class F> static auto withCopy(const Ref<SceneObject>& tree, F&& fill) {
    // The copy starts without a parent; addDialog puts it on the canvas once it has its class.
    const Ref<SceneObject> copy = tree->clone(nullptr);
    try {
        const auto filled = fill(copy);
        // fill may have destroyed the copy itself, hence the test before destroying it.
        if (!filled && !copy->isDestroyed()) copy->destroyNow();
        return filled;
    } catch (...) {
        if (!copy->isDestroyed()) copy->destroyNow();
        // Passed on so that the caller learns of the failure; load, for one, catches it around
        // open.
        throw;
    }
}

static Ref<SceneObject> treeIn(const Ref<LoadedRes>& res) { return res ? res->obj.as<SceneObject>() : nullptr; }

/// Gives the copy the dialog's class, and its place on the canvas; nothing when there is no such class.
static Ref<VyUGUIDialogBase> addDialog(const Ref<SceneObject>& copy, const Class* type) {
    // The type is null when the name belongs to no registered class. Returning null makes withCopy
    // destroy the copy.
    if (!type || !type->isA(VyUGUIDialogBase::classInfo())) return nullptr;
    const auto dialog = copy->addComponent(type->ref()).as<VyUGUIDialogBase>();
    copy->transform()->setParent(VyUGUITools::Instance()->uguiRoot->gmobjCanvas2D->transform(), false);
    return dialog;
}

static Ref<VyUGUIDialogBase> addScriptDialog(const Ref<SceneObject>& copy, const std::string& name,
                                             const std::string& bundle) {
    const Ref<VyUGUIDialogLua> dialog = copy->getOrAdd<VyUGUIDialogLua>();
    // Both fields are set before create, since the script is found by dlgName. enter sets them to
    // the same values again.
    dialog->dlgName = name;
    dialog->dlgAbName = bundle;
    // Must come before enter calls Init, or the script's onInit would not be set yet.
    dialog->create();
    return dialog;
}

// ---- Dialogs ----

void VyUGUIHelper::GetDialog(const std::string& dlgName, const OnDialog& callBack, const std::string& sub_path) {
    HOT(GetDialog, dlgName, callBack, sub_path);
    // An open dialog is handed over at once, before this method returns. Otherwise the callback
    // waits for the loader.
    if (const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName)) return callBack(dialog);
    const std::string bundle = bundleOf(sub_path + dlgName);
    // The key ends in the bundle's file name and the dialog's name, which isLoading relies on.
    // While the same key is under way, load drops a further request together with its callback.
    load(bundle + dlgName, bundle, dlgName, [=, this, self = Ref(this)](const Ref<SceneObject>& tree) {
        const Ref<VyUGUIDialogBase> dialog = withCopy(tree, [&](const Ref<SceneObject>& copy) {
            // A Lua file of that name takes precedence over a C++ class.
            const bool isScript = VyLuaFileManager::Instance()->ContainsLuaFile(dlgName);
            return enter(isScript ? addScriptDialog(copy, dlgName, bundle) : addDialog(copy, Names::findClass(dlgName)),
                         dlgName, bundle);
        });
        // The dialog is null if the name has no dialog class. If the template is missing or
        // setting up throws, this line isn't reached.
        callBack(dialog);
    });
}
Ref<VyUGUIDialogBase> VyUGUIHelper::GetDialogFromLocal(const std::string& dlgName, const std::string& sub_path) {
    HOT(GetDialogFromLocal, dlgName, sub_path);
    if (const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName)) return dialog;
    // The built-in path keeps its case and has no ".template" ending, unlike a bundle's. The
    // result is there at once, so no callback is needed. Scripts aren't looked for here: the name
    // must belong to a C++ class.
    const auto tree = builtIn()->load(templates + sub_path + dlgName).as<SceneObject>();
    if (!tree) {
        logError("会话框没有加载到, path = " + (templates + sub_path) + dlgName);
        return nullptr;
    }
    return withCopy(tree, [&](const Ref<SceneObject>& copy) {
        return enter(addDialog(copy, Names::findClass(dlgName)), dlgName, "");
    });
}
Ref<VyUGUIDialogBase> VyUGUIHelper::GetDialogOfExsit(const std::string& dlgName) {
    HOT(GetDialogOfExsit, dlgName);
    const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName);
    return dialog ? dialog : nullptr;  // what was destroyed is absent
}
Ref<VyUGUIDialogBase> VyUGUIHelper::GetInstance(const Ref<Class>& type, LoadOptions options) {
    HOT_OVERLOAD(GetInstance, type, options);
    // Dialogs are registered under the name after the last dot: "A.B" gives "B". Without a dot,
    // rfind returns npos, adding 1 wraps to 0, and the whole name is used.
    const std::string name = plainName(*type);
    if (!ContainsInstance(name))
        ResourceLoader::Get()->LoadResource(
            bundleOf(type->name), type->name,
            [=, this, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
                const Ref<SceneObject> tree = treeIn(res);
                if (!tree) return;
                withCopy(tree,
                         [&](const Ref<SceneObject>& copy) { return enter(addDialog(copy, type.get()), name, ""); });
            },
            options);
    // Null as long as the template is still loading; a caller then has to ask again later.
    return GetDialogOfExsit(name);
}

/// Registers a new dialog and lets it set itself up.
Ref<VyUGUIDialogBase> VyUGUIHelper::enter(const Ref<VyUGUIDialogBase>& dialog, const std::string& name,
                                          const std::string& bundle) {
    // Null passes through to withCopy, which then removes the copy.
    if (!dialog) return nullptr;
    dialog->dlgName = name;
    dialog->dlgAbName = bundle;
    // Registered before Init, so that code run from there can already find the dialog by name.
    // Should Init throw, withCopy destroys the copy, and the entry left behind counts as absent.
    dicDialog.set(name, dialog);
    dialog->Init(dialog->object());
    return dialog;
}

/// Loads a template unless that is under way. Should `open` fail, the next request may try again.
void VyUGUIHelper::load(const std::string& key, const std::string& bundle, const std::string& asset,
                        const Callback<void(Ref<SceneObject>)>& open) {
    const Ref<ResourceLoader> loader = ResourceLoader::Get();
    // insert reports false in second when the key is already there, meaning that the same load is
    // under way.
    if (!loader || !loadingDlgs.insert(key).second) return;
    loader->LoadResource(
        bundle, asset,
        [=, this, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            const Ref<SceneObject> tree = treeIn(res);
            // open runs only with a template. guarded keeps an exception from skipping the erase
            // below, which would block this key for good.
            if (tree) guarded("opening " + asset, [&] { open(tree); });
            // Erased after open, so the dialog counts as loading until it is set up.
            loadingDlgs.erase(key);
        },
        LoadOptions::HightPriority);
}

void VyUGUIHelper::HideDialog(const std::string& dlgName) {
    HOT(HideDialog, dlgName);
    const Ref<VyUGUIDialogBase> dialog = GetDialogOfExsit(dlgName);
    // One that isn't running is left alone, which spares it a second ShowDlg with its
    // notification.
    if (dialog && dialog->isRunning()) dialog->ShowDlg(false, true);
}
bool VyUGUIHelper::IsDialogVisible(const std::string& dlgName) {
    HOT(IsDialogVisible, dlgName);
    const Ref<VyUGUIDialogBase> dialog = GetDialogOfExsit(dlgName);
    return dialog && dialog->IsVisible();
}
bool VyUGUIHelper::isLoading(const std::string& dlgName) const {               // C++ only
    // For "DialogBag" the key must end in "/dialogbag.templateDialogBag". The slash keeps
    // "MyDialogBag" from matching. Keys that GetPanel enters are bare names and don't match.
    const std::string end = lowerCase("/" + dlgName + ".template") + dlgName;  // in whichever folder
    return std::ranges::any_of(loadingDlgs, [&](const std::string& key) { return key.ends_with(end); });
}
bool VyUGUIHelper::DialogVisible(const Ref<Class>& type) {
    HOT_OVERLOAD(DialogVisible, type);
    const Ref<VyUGUIDialogBase> dialog = GetDialogOfExsit(plainName(*type));
    // Tests isRunning, as HideDialog does, and not the object's active flag that IsDialogVisible
    // reads.
    return dialog && dialog->isRunning();
}
bool VyUGUIHelper::ContainsInstance(const std::string& dlgName) {
    HOT_OVERLOAD(ContainsInstance, dlgName);
    return static_cast<bool>(GetDialogOfExsit(dlgName));
}
bool VyUGUIHelper::ContainsInstance(const Ref<Class>& type) {
    HOT_OVERLOAD(ContainsInstance, type);
    return ContainsInstance(plainName(*type));
}
bool VyUGUIHelper::IsContainsDialog(const Ref<Class>& type) {
    HOT(IsContainsDialog, type);
    return ContainsInstance(type);
}
void VyUGUIHelper::RemoveDialog(const std::string& dlgName) {
    HOT(RemoveDialog, dlgName);
    if (const Ref<VyUGUIDialogBase> dialog = GetDialogOfExsit(dlgName)) dialog->object()->destroyNow();
    // Done even if the dialog was destroyed before, which clears out its dead entry.
    dicDialog.remove(dlgName);
}
List<std::string> VyUGUIHelper::AllDialogName() {
    HOT(AllDialogName);
    return namesOf(dicDialog);
}

// ---- Tab panels ----

/// Gives a copy of the template its class and registers it; whoever asked for it puts it into a dialog.
Ref<VyUGUITabPanel> VyUGUIHelper::openTab(const Ref<SceneObject>& tree, const Class* type, const std::string& name,
                                          const std::string& bundle) {
    if (!type || !type->isA(VyUGUITabPanel::classInfo())) return nullptr;
    return withCopy(tree, [&](const Ref<SceneObject>& copy) {
        // The template may already carry the component; then that one is used.
        const auto panel = copy->getOrAddComponent(type->ref()).as<VyUGUITabPanel>();
        panel->tabName = name;
        panel->abName = bundle;
        // Brings the panel to a neutral position and scale, whatever the template was saved with.
        panel->RectTrans()->setAnchoredPosition({});
        panel->RectTrans()->localPosition.z = 0;
        panel->RectTrans()->localScale = {1, 1, 1};
        panel->Init(copy);
        // Registered after Init, the other way round than dialogs: a panel can't be found by name
        // during its own Init, and a failing one leaves no entry.
        dicTab.set(name, panel);
        return panel;
    });
}

void VyUGUIHelper::GetTabPanel(const std::string& tabName, const OnTab& callBack, const std::string& sub_path) {
    HOT(GetTabPanel, tabName, callBack, sub_path);
    if (const Ref<VyUGUITabPanel> panel = GetTabOfExsit(tabName)) {
        if (callBack) callBack(panel);
        return;
    }
    const std::string bundle = bundleOf(sub_path + tabName);
    ResourceLoader::Get()->LoadResource(
        bundle, tabName,
        [=, this, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            const Ref<SceneObject> tree = treeIn(res);
            const Ref<VyUGUITabPanel> panel =
                tree ? openTab(tree, Names::findClass(tabName), tabName, bundle) : nullptr;
            // Unlike GetDialog, this stays silent when no panel came about; the callback never
            // gets null here.
            if (panel && callBack) callBack(panel);
        },
        LoadOptions::HightPriority);
}
void VyUGUIHelper::GetPanel(const std::string& panelName, const std::string& path, const OnTab& callBack) {
    HOT(GetPanel, panelName, path, callBack);
    // Panels without a Lua file take the C++ way, where the class is looked up by name. Note that
    // the last two arguments change places.
    if (!VyLuaFileManager::Instance()->ContainsLuaFile(panelName)) return GetTabPanel(panelName, callBack, path);
    if (const Ref<VyUGUITabPanel> panel = GetTabOfExsit(panelName)) {
        if (callBack) callBack(panel);
        return;
    }
    const std::string bundle = bundleOf(path + panelName);
    // The key is the bare name, so panels of the same name in different folders count as one while
    // loading.
    load(panelName, bundle, panelName, [=, this, self = Ref(this)](const Ref<SceneObject>& tree) {
        // A scripted panel gets VyUGUITabPanel itself instead of a class found by its name.
        const Ref<VyUGUITabPanel> panel = openTab(tree, &VyUGUITabPanel::classInfo(), panelName, bundle);
        if (callBack) callBack(panel);
    });
}
Ref<VyUGUITabPanel> VyUGUIHelper::GetTabOfExsit(const std::string& tabName) {
    HOT(GetTabOfExsit, tabName);
    const Ref<VyUGUITabPanel> panel = dicTab.get(tabName);
    return panel ? panel : nullptr;
}
bool VyUGUIHelper::ContainsInstanceTab(const std::string& name) {
    HOT_OVERLOAD(ContainsInstanceTab, name);
    return static_cast<bool>(GetTabOfExsit(name));
}
bool VyUGUIHelper::ContainsInstanceTab(const Ref<Class>& type) {
    HOT_OVERLOAD(ContainsInstanceTab, type);
    return ContainsInstanceTab(plainName(*type));
}
void VyUGUIHelper::RemoveTab(const std::string& name) {
    HOT(RemoveTab, name);
    if (const Ref<VyUGUITabPanel> panel = GetTabOfExsit(name)) panel->object()->destroyNow();
    dicTab.remove(name);
}
List<std::string> VyUGUIHelper::AllTabPanelName() {
    HOT(AllTabPanelName);
    return namesOf(dicTab);
}

// ---- All of them ----

/// Tells those that are open now, the last one first. They may close themselves and each other meanwhile.
template<class T, class F> static void tellAll(const Dict<std::string, Ref<T>>& open, F&& tell) {
    // The names are copied first because the callbacks may change the dictionary. Each is looked
    // up again before its turn, so one closed meanwhile is skipped, and one opened meanwhile isn't
    // told.
    const List<std::string> names = namesOf(open);
    // Three names give the indices 2, 1, 0; an empty list gives none. guarded lets the others have
    // their turn when one throws.
    for (int i = names.size(); i-- > 0;)
        if (const Ref<T> one = open.get(names[i])) guarded(names[i], [&] { tell(*one); });
}

void VyUGUIHelper::OnChangeMap() {
    HOT(OnChangeMap);
    tellAll(dicDialog, [](VyUGUIDialogBase& dialog) { dialog.OnChangeMap(); });
    tellAll(dicTab, [](VyUGUITabPanel& panel) { panel.OnChangeMap(); });
}
void VyUGUIHelper::OnChangeScene() {
    HOT(OnChangeScene);
    tellAll(dicDialog, [](VyUGUIDialogBase& dialog) { dialog.OnChangeScene(); });
    tellAll(dicTab, [](VyUGUITabPanel& panel) { panel.OnChangeScene(); });
}
void VyUGUIHelper::ClearAllUI() {
    HOT(ClearAllUI);
    // Tab panels aren't told, unlike on a change of map or scene.
    tellAll(dicDialog, [](VyUGUIDialogBase& dialog) { dialog.ClearUI(); });
}

/// The names that a message text lists.
static std::set<std::string> namesInText(int id) {
    std::set<std::string> names;
    const std::string text = LoadAllMessageXML::Instance()->GetAllMessageText(id);
    // A text "A,B,A" gives the two names A and B; the set drops repetitions.
    for (const std::string_view name : split(text, ',')) names.emplace(name);
    return names;
}
void VyUGUIHelper::closeAllOtherDlg(const List<std::string>& dlgName) {
    HOT(closeAllOtherDlg, dlgName);
    const auto keptPanels = namesInText(10210);
    const auto kept = namesInText(10211);
    const auto hidden = namesInText(10212);
    // The argument dlgName protects dialogs but not panels; these stay only if the first text
    // lists them.
    for (const std::string& name : AllTabPanelName())
        if (!keptPanels.contains(name)) RemoveTab(name);
    for (const std::string& name : AllDialogName()) {
        // The order of the tests matters: a name in the hidden list is hidden even if it is also
        // in the kept list or in dlgName. What is in none of the three is removed.
        if (hidden.contains(name)) {
            // Looked up again because closing an earlier one may have ended this dialog after the
            // names were collected.
            if (const Ref<VyUGUIDialogBase> dialog = GetDialogOfExsit(name))
                guarded(name, [&] { dialog->ShowDlg(false, true); });
        } else if (!kept.contains(name) && dlgName.indexOf(name) < 0) {
            RemoveDialog(name);
        }
    }
}

/// Finds the slot below a cell. Slots that are back in their pool may still lie there, and don't count.
static Ref<BagItemBox> slotBelow(const SceneObject& cell) {
    // Looks at direct children and takes the first slot in use, so the order of the children
    // decides between two.
    for (const Ref<SceneObject>& child : cell.children())
        if (const auto slot = child->get<BagItemBox>(); slot && !slot->isFree) return slot;
    return nullptr;
}
void VyUGUIHelper::GetIcon(const Ref<SceneObject>& parentobj, int dwbaseid, int itemCount, int qianghua, int zhuling,
                           bool showEffect) {
    HOT(GetIcon, parentobj, dwbaseid, itemCount, qianghua, zhuling, showEffect);
    const Ref<ItemBase> row = GameDBConfig::Instance()->GetItemBase(dwbaseid);
    // An unknown item leaves the cell as it is.
    if (!row) return;
    const auto fill = [=](const Ref<BagItemBox>& slot) {
        slot->UpdateItemBox(row, itemCount);
        slot->UpdateItemLevel(qianghua, zhuling);
    };
    // A slot in use is refilled in place, so repeated calls for one cell don't pile up slots.
    if (const auto slot = slotBelow(*parentobj)) return fill(slot);
    BagItemBox::CreateBox(parentobj, [=](const Ref<BagItemBox>& slot) {
        // Two calls for an empty cell can both get here. The first finds its own slot and fills
        // it; the second finds the first one's, gives its own back to the pool and fills the
        // earlier one with its newer values. This needs the new slot to lie below the cell, not
        // marked free, when the callback runs.
        if (const auto earlier = slotBelow(*parentobj); earlier != slot) {  // both waited for the template
            Pool::find(BagItemBox::strPoolName)->despawn(slot->object(), 0);
            return fill(earlier);
        }
        fill(slot);
        slot->HideEffect(!showEffect);
        // As the first child, this slot is the one slotBelow meets first, which lets a second
        // callback recognise it as the earlier one.
        slot->transform()->setAsFirstSibling();
    });
}
void VyUGUIHelper::AddInstance(const Ref<VyUGUIFrameBehaviour>& instance) { HOT(AddInstance, instance); }

}  // namespace VyUGUI
