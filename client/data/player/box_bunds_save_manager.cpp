#include "box_bunds_save_manager.hpp"

DESCRIBE(BoxBoundsSaveData) {}

DESCRIBE(BoxBoundsFileData) { METHODS(AddRangeCurSaveData, AddDefaultValue); }

void BoxBoundsFileData::AddRangeCurSaveData() {
    HOT(AddRangeCurSaveData);
    logOnce("BoxBoundsFileData::AddRangeCurSaveData isn't built yet");
}
void BoxBoundsFileData::AddDefaultValue(const Ref<BoxBoundsSaveData>& saveData) {
    HOT(AddDefaultValue, saveData);
    boxBoundsSaveDatas.add(saveData);
}

DESCRIBE(BoxBundsSaveManager) {
    METHODS(InitPlayerPrefs, SavePlayerPrefs, GetSaveDataByBoxIndex, GetSaveDataByBtnIndex, SetPlayerPrefs,
            RemovePlayerPrefs, SetPlayerFile);
    READONLY(Instance, Instance);
}

void BoxBundsSaveManager::InitPlayerPrefs() {
    HOT(InitPlayerPrefs);
    logOnce("BoxBundsSaveManager::InitPlayerPrefs isn't built yet");
}
void BoxBundsSaveManager::SavePlayerPrefs() {
    HOT(SavePlayerPrefs);
    logOnce("BoxBundsSaveManager::SavePlayerPrefs isn't built yet");
}
Ref<BoxBoundsSaveData> BoxBundsSaveManager::GetSaveDataByBoxIndex(int boxindex) {
    HOT(GetSaveDataByBoxIndex, boxindex);
    logOnce("BoxBundsSaveManager::GetSaveDataByBoxIndex isn't built yet");
    return {};
}
Ref<BoxBoundsSaveData> BoxBundsSaveManager::GetSaveDataByBtnIndex(int btnindex) {
    HOT(GetSaveDataByBtnIndex, btnindex);
    logOnce("BoxBundsSaveManager::GetSaveDataByBtnIndex isn't built yet");
    return {};
}
void BoxBundsSaveManager::SetPlayerPrefs(int boxindex, int btnindex, const std::string& customX,
                                         const std::string& customY, const std::string& customZ) {
    HOT(SetPlayerPrefs, boxindex, btnindex, customX, customY, customZ);
    logOnce("BoxBundsSaveManager::SetPlayerPrefs isn't built yet");
}
void BoxBundsSaveManager::RemovePlayerPrefs(int btnindex) {
    HOT(RemovePlayerPrefs, btnindex);
    logOnce("BoxBundsSaveManager::RemovePlayerPrefs isn't built yet");
}
void BoxBundsSaveManager::SetPlayerFile(const List<Ref<BoxBoundsSaveData>>& fileboxBoundsSaveDatas) {
    HOT(SetPlayerFile, fileboxBoundsSaveDatas);
    logOnce("BoxBundsSaveManager::SetPlayerFile isn't built yet");
}

DESCRIBE(BoxBundsFileManager) {
    METHODS(InitPlayerFile, SavePlayerFile, AddPlayerFile, AddPlayerFileDefaultValue, DeletePlayerFile);
    READONLY(Instance, Instance);
}

void BoxBundsFileManager::InitPlayerFile() {
    HOT(InitPlayerFile);
    logOnce("BoxBundsFileManager::InitPlayerFile isn't built yet");
}
void BoxBundsFileManager::SavePlayerFile() {
    HOT(SavePlayerFile);
    logOnce("BoxBundsFileManager::SavePlayerFile isn't built yet");
}
void BoxBundsFileManager::AddPlayerFile(const Ref<BoxBoundsFileData>& data) {
    HOT(AddPlayerFile, data);
    boxBoundsFileDatas.add(data);
}
void BoxBundsFileManager::AddPlayerFileDefaultValue(const Ref<BoxBoundsFileData>& data) {
    HOT(AddPlayerFileDefaultValue, data);
    logOnce("BoxBundsFileManager::AddPlayerFileDefaultValue isn't built yet");
}
void BoxBundsFileManager::DeletePlayerFile(const Ref<BoxBoundsFileData>& data) {
    HOT(DeletePlayerFile, data);
    logOnce("BoxBundsFileManager::DeletePlayerFile isn't built yet");
}
