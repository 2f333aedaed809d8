// Subjects that carry news rather than data of their own.
#pragma once
#include "client/foundation/base_data.hpp"

/// The game's flow, from login to reconnection.
class DataEvent : public VyBaseData {
    CLASS(DataEvent, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(EventType, int,
        OnReconnect, OnEnterGame, OnPlayerSkillChange, OnReturnLogin, OnCreatePlayer, OnCreateMap, OnReturnSeletRole,
        OnEnterGameCallBack = 12,
        OnChangeScene = 14);
    // clang-format on
    VyDataType dataType() const override;
};

/// The download of resources and its dialog.
class DataUpdate : public VyBaseData {
    CLASS(DataUpdate, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(EventType, int,
        DownWarning = 1, BeginDownload, DownloadError, StartGame, UpdateTips, RestartDownLoad, CheckFile,
        NetWorkReachNot, GameReStart, CloseMe, DownWarning2, BeginDownload2, CancelDownload, UpdateMapTips,
        ShowDownloadBG);
    // clang-format on
    VyDataType dataType() const override;
};

class DataCustom : public VyBaseData {
    CLASS(DataCustom, VyBaseData);

public:
    INNER_ENUM(NotifyType, int, Refresh);
    VyDataType dataType() const override;
    void RefreshGuide();
};

/// News for the scripts, told apart by a key.
class DataLua : public VyBaseData {
    CLASS(DataLua, VyBaseData);

public:
    FIELD(std::string, key);
    FIELD(std::string, msg);  // the last payload, if it was a text
    VyDataType dataType() const override;
    void ClearData() override;
    void Notify(const std::string& key, const Value& obj);
    void Notify(int type, const Value& obj);
};
