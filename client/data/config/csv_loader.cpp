#include "csv_loader.hpp"
#include "engine/assets/archive.hpp"
#include "engine/device/device.hpp"

bool isTableName(std::string_view name) { return isPlainName(name) && name.find_first_of("/%?#") == name.npos; }

DESCRIBE(DownLoadCSVCollect) { METHODS(construct, LoadFile, OnComplete, LoadLocalFile, DownloadFile, DebugLog); }

void DownLoadCSVCollect::construct(const std::string& table, const std::string& file) {
    HOT(construct, table, file);
    logOnce("DownLoadCSVCollect::construct isn't built yet");
}
void DownLoadCSVCollect::LoadFile(const OnBytes& cb) {
    HOT(LoadFile, cb);
    logOnce("DownLoadCSVCollect::LoadFile isn't built yet");
}
void DownLoadCSVCollect::OnComplete(const std::string& error, const std::string& url) {
    HOT(OnComplete, error, url);
    logOnce("DownLoadCSVCollect::OnComplete isn't built yet");
}
void DownLoadCSVCollect::LoadLocalFile() {
    HOT(LoadLocalFile);
    logOnce("DownLoadCSVCollect::LoadLocalFile isn't built yet");
}
void DownLoadCSVCollect::DownloadFile() {
    HOT(DownloadFile);
    logOnce("DownLoadCSVCollect::DownloadFile isn't built yet");
}
void DownLoadCSVCollect::DebugLog(const std::string& msg, const std::string& url) {
    HOT(DebugLog, msg, url);
    logError(msg);
}

DESCRIBE(CSVLoader) {
    METHODS(Init, Load, Load2, DoCB, OnInitOK, DebugLog);
    READONLY(Platform, Platform);
    READONLY(Instance, Instance);
}

void CSVLoader::Init(const std::string& address, const Callback<void()>& initOK) {
    HOT(Init, address, initOK);
    logOnce("CSVLoader::Init isn't built yet");
    OnInitOK(initOK);
}
void CSVLoader::Load(const std::string& fileName, const ResourceLoader::OnLoaded& cb, const Value& userData) {
    HOT(Load, fileName, cb, userData);
    logOnce("CSVLoader::Load isn't built yet");
}
void CSVLoader::Load2(const std::string& fileName, const OnBytes& cb) {
    HOT(Load2, fileName, cb);
    logOnce("CSVLoader::Load2 isn't built yet");
    DoCB(cb, {});
}
void CSVLoader::DoCB(const OnBytes& cb, const std::optional<Bytes>& ret) {
    HOT(DoCB, cb, ret);
    if (cb) cb(ret);
}
void CSVLoader::OnInitOK(const Callback<void()>& initOK) {
    HOT(OnInitOK, initOK);
    if (initOK) initOK();
}
void CSVLoader::DebugLog(const std::string& msg) {
    HOT(DebugLog, msg);
    logError(msg);
}
std::string CSVLoader::Platform() const {
    HOT(Platform);
    return theDevice().platform;
}
