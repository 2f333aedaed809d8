// Where the player moved the controls on the screen, and the layouts kept under a name.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"

/// A moved control.
class BoxBoundsSaveData : public Object {
    CLASS(BoxBoundsSaveData, Object);

public:
    FIELD(int, ItemIndex);
    FIELD(int, ObjIndex);
    FIELD(std::string, CustomX) = "0";
    FIELD(std::string, CustomY) = "0";
    FIELD(std::string, CustomZ) = "0";
};

/// A layout.
class BoxBoundsFileData : public Object {
    CLASS(BoxBoundsFileData, Object);

public:
    void AddRangeCurSaveData();  // takes the current controls
    void AddDefaultValue(const Ref<BoxBoundsSaveData>& saveData);

    FIELD(std::string, FileName);
    FIELD(u32, FileTimeStamp);
    FIELD(int, FileState);
    FIELD(List<Ref<BoxBoundsSaveData>>, boxBoundsSaveDatas);
};

class BoxBundsSaveManager : public SingletonTemplate<BoxBundsSaveManager> {
    CLASS(BoxBundsSaveManager, SingletonTemplate<BoxBundsSaveManager>);

public:
    void InitPlayerPrefs();
    void SavePlayerPrefs();
    Ref<BoxBoundsSaveData> GetSaveDataByBoxIndex(int boxindex);
    Ref<BoxBoundsSaveData> GetSaveDataByBtnIndex(int btnindex);
    void SetPlayerPrefs(int boxindex, int btnindex, const std::string& customX, const std::string& customY,
                        const std::string& customZ);
    void RemovePlayerPrefs(int btnindex);
    void SetPlayerFile(const List<Ref<BoxBoundsSaveData>>& fileboxBoundsSaveDatas);

    FIELD(List<Ref<BoxBoundsSaveData>>, boxBoundsSaveDatas);  // the current layout
};

class BoxBundsFileManager : public SingletonTemplate<BoxBundsFileManager> {
    CLASS(BoxBundsFileManager, SingletonTemplate<BoxBundsFileManager>);

public:
    void InitPlayerFile();
    void SavePlayerFile();
    void AddPlayerFile(const Ref<BoxBoundsFileData>& data);
    void AddPlayerFileDefaultValue(const Ref<BoxBoundsFileData>& data);  // the first one is always the default
    void DeletePlayerFile(const Ref<BoxBoundsFileData>& data);

    FIELD(List<Ref<BoxBoundsFileData>>, boxBoundsFileDatas);
};
