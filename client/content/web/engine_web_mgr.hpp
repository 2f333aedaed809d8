// Single requests. Answers come in later frames.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"

class AudioClip;
class Bundle;
class Texture;

class EngineWebMgr : public SingletonTemplate<EngineWebMgr> {
    CLASS(EngineWebMgr, SingletonTemplate<EngineWebMgr>);

public:
    // Silent after a failure.
    void Get(const std::string& url, const Callback<void(std::string)>& actionResult);
    void GetAudioClip(const std::string& url, const Callback<void(Ref<AudioClip>)>& actionResult, int audioType);
    // Nothing after a failure.
    void GetTexture(const std::string& url, const Callback<void(Ref<Texture>)>& actionResult);
    void GetAssetBundle(const std::string& url, const Callback<void(Ref<Bundle>)>& actionResult);
    /// Calls back when it is over, however it went. The file must lie in the cache.
    void DownLoadFile(const std::string& url, const std::string& downloadFilePathAndName,
                      const Callback<void()>& actionResult);
};
