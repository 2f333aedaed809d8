#include "engine_web_mgr.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"

DESCRIBE(EngineWebMgr) {
    METHODS(Get, GetAudioClip, GetTexture, GetAssetBundle, DownLoadFile);
    READONLY(Instance, Instance);
}

void EngineWebMgr::Get(const std::string& url, const Callback<void(std::string)>& actionResult) {
    HOT(Get, url, actionResult);
    logOnce("EngineWebMgr::Get isn't built yet");
}
void EngineWebMgr::GetAudioClip(const std::string& url, const Callback<void(Ref<SoundAsset>)>& actionResult,
                                int audioType) {
    HOT(GetAudioClip, url, actionResult, audioType);
    logOnce("EngineWebMgr::GetAudioClip isn't built yet");
}
void EngineWebMgr::GetTexture(const std::string& url, const Callback<void(Ref<Texture>)>& actionResult) {
    HOT(GetTexture, url, actionResult);
    logOnce("EngineWebMgr::GetTexture isn't built yet");
}
void EngineWebMgr::GetAssetBundle(const std::string& url, const Callback<void(Ref<Bundle>)>& actionResult) {
    HOT(GetAssetBundle, url, actionResult);
    logOnce("EngineWebMgr::GetAssetBundle isn't built yet");
}
void EngineWebMgr::DownLoadFile(const std::string& url, const std::string& downloadFilePathAndName,
                                const Callback<void()>& actionResult) {
    HOT(DownLoadFile, url, downloadFilePathAndName, actionResult);
    logOnce("EngineWebMgr::DownLoadFile isn't built yet");
}
