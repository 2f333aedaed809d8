/*
 * Holds the current placement of the controls and a list of kept layouts, both in memory, and
 * moves them to and from the preferences. The Init methods read, the Save methods write, and the
 * changes in between touch memory only, so a change lasts only once it is saved. Each key starts
 * with the character's id, as in "42SavePlayerPrefs" for id 42, so UserInfo must hold the right id
 * before any Init or Save.
 */
#include "box_bunds_save_manager.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/base64_helper.hpp"
#include "engine/core/json.hpp"
#include "engine/device/preferences.hpp"

// Each character's lists lie in the preferences: as JSON, in Base64.
static std::string keyOf(const char* name) { return std::to_string(UserInfo::Instance()->m_dwUserOnlyId) + name; }

// A null entry would only show later, when a lookup dereferences it, so it is refused while
// loading.
template<class T> static void mustBeWhole(const List<Ref<T>>& list) {
    for (const auto& entry : list)
        if (!entry) throw Error("a stored layout has an entry without content");
}
/// Throws for a damaged entry, so that the caller's list stays as it is.
template<class T> static List<Ref<T>> load(const char* name) {
    const auto text = thePreferences().get<std::string>(keyOf(name));
    // Nothing stored counts as an empty list, not as an error; the Init methods then replace what
    // an earlier character left in memory.
    if (text.empty()) return {};
    const Value stored = parseJson(Base64Helper::Base64Decode(text));
    if (!dynamic_cast<Items*>(stored.object())) throw Error("a stored layout is no list");
    const auto list = stored.as<List<Ref<T>>>();
    mustBeWhole(list);
    return list;
}
template<class T> static void save(const char* name, const List<Ref<T>>& list) {
    thePreferences().set(keyOf(name), Base64Helper::Base64Encode(toJson(list)));
}

DESCRIBE(BoxBoundsSaveData) {}

DESCRIBE(BoxBoundsFileData) {}

void BoxBoundsFileData::AddRangeCurSaveData() {
    HOT(AddRangeCurSaveData);
    const auto current = BoxBundsSaveManager::Instance()->boxBoundsSaveDatas.copy();  // maybe this very list
    boxBoundsSaveDatas.clear();
    // Only references are added, so the layout and the manager share the same control objects.
    // SetPlayerPrefs makes a new object instead of editing the old one, which keeps a stored
    // layout unchanged when a control moves later.
    for (const auto& control : current) boxBoundsSaveDatas.add(control);
}
void BoxBoundsFileData::AddDefaultValue(const Ref<BoxBoundsSaveData>& saveData) {
    HOT(AddDefaultValue, saveData);
    boxBoundsSaveDatas.add(saveData);
}

DESCRIBE(BoxBundsSaveManager) {}

void BoxBundsSaveManager::InitPlayerPrefs() {
    HOT(InitPlayerPrefs);
    boxBoundsSaveDatas = load<BoxBoundsSaveData>("SavePlayerPrefs");
}
void BoxBundsSaveManager::SavePlayerPrefs() {
    HOT(SavePlayerPrefs);
    save("SavePlayerPrefs", boxBoundsSaveDatas);
}
// The first match wins, because box indexes may repeat: after SetPlayerPrefs for box 1 with button
// 5 and then with button 6, both entries stay and box 1 gives button 5.
Ref<BoxBoundsSaveData> BoxBundsSaveManager::GetSaveDataByBoxIndex(int boxindex) {
    HOT(GetSaveDataByBoxIndex, boxindex);
    for (const auto& control : boxBoundsSaveDatas)
        if (control->ItemIndex == boxindex) return control;
    return nullptr;
}
Ref<BoxBoundsSaveData> BoxBundsSaveManager::GetSaveDataByBtnIndex(int btnindex) {
    HOT(GetSaveDataByBtnIndex, btnindex);
    for (const auto& control : boxBoundsSaveDatas)
        if (control->ObjIndex == btnindex) return control;
    return nullptr;
}
void BoxBundsSaveManager::SetPlayerPrefs(int boxindex, int btnindex, const std::string& customX,
                                         const std::string& customY, const std::string& customZ) {
    HOT(SetPlayerPrefs, boxindex, btnindex, customX, customY, customZ);
    // Dropping the button's earlier entry first keeps one entry per button; the new one goes to
    // the end of the list.
    RemovePlayerPrefs(btnindex);
    const auto control = make<BoxBoundsSaveData>();
    control->ItemIndex = boxindex;
    control->ObjIndex = btnindex;
    control->CustomX = customX;
    control->CustomY = customY;
    control->CustomZ = customZ;
    boxBoundsSaveDatas.add(control);
}
void BoxBundsSaveManager::RemovePlayerPrefs(int btnindex) {
    HOT(RemovePlayerPrefs, btnindex);
    const int at = boxBoundsSaveDatas.indexOf(GetSaveDataByBtnIndex(btnindex));
    // A button without an entry gives a negative index, and nothing happens.
    if (at >= 0) boxBoundsSaveDatas.removeAt(at);
}
void BoxBundsSaveManager::SetPlayerFile(const List<Ref<BoxBoundsSaveData>>& fileboxBoundsSaveDatas) {
    HOT(SetPlayerFile, fileboxBoundsSaveDatas);
    const auto wanted = fileboxBoundsSaveDatas.copy();  // maybe of this very list
    boxBoundsSaveDatas.clear();
    // Each control is rebuilt as a new object, and of several with the same ObjIndex the last one
    // remains. The strings are passed by reference, and the copied list keeps their owners alive
    // meanwhile.
    for (const auto& control : wanted)
        SetPlayerPrefs(control->ItemIndex, control->ObjIndex, control->CustomX, control->CustomY, control->CustomZ);
}

DESCRIBE(BoxBundsFileManager) {}

void BoxBundsFileManager::InitPlayerFile() {
    HOT(InitPlayerFile);
    const auto layouts = load<BoxBoundsFileData>("SavePlayerFile");
    // The loading checks only the outer list, so the controls inside each layout are checked here,
    // before the member is replaced.
    for (const auto& layout : layouts) mustBeWhole(layout->boxBoundsSaveDatas);
    boxBoundsFileDatas = layouts;
}
void BoxBundsFileManager::SavePlayerFile() {
    HOT(SavePlayerFile);
    save("SavePlayerFile", boxBoundsFileDatas);
}
void BoxBundsFileManager::AddPlayerFile(const Ref<BoxBoundsFileData>& data) {
    HOT(AddPlayerFile, data);
    boxBoundsFileDatas.add(data);
}
void BoxBundsFileManager::AddPlayerFileDefaultValue(const Ref<BoxBoundsFileData>& data) {
    HOT(AddPlayerFileDefaultValue, data);
    // Replaces whatever stands at index 0, even a layout that AddPlayerFile put there first.
    if (boxBoundsFileDatas.empty()) boxBoundsFileDatas.add(data);
    else boxBoundsFileDatas[0] = data;
}
void BoxBundsFileManager::DeletePlayerFile(const Ref<BoxBoundsFileData>& data) {
    HOT(DeletePlayerFile, data);
    for (int i = 0; i < boxBoundsFileDatas.size(); ++i) {
        const auto& layout = *boxBoundsFileDatas[i];
        // Layouts are compared by these three values, not by identity, so an equal copy will do.
        // Only the first match goes, and the loop ends with it, so the shifted indexes don't
        // matter.
        if (layout.FileName == data->FileName && layout.FileTimeStamp == data->FileTimeStamp &&
            layout.FileState == data->FileState)
            return boxBoundsFileDatas.removeAt(i);
    }
}
