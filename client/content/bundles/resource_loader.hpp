// Where everybody gets content from: by the name of its bundle and its own.
#pragma once
#include <map>
#include <set>
#include <vector>
#include "client/content/bundles/load_options.hpp"
#include "engine/scene/component.hpp"

class Bundle;
class Font;
class VySpriteAtlas;

/// A loaded asset, the same one for everybody who asked for it.
class LoadedRes : public Object {
    CLASS(LoadedRes, Object);

public:
    FIELD(Ref<Object>, obj);
    FIELD(Ref<VySpriteAtlas>, sprites);  // instead of obj, when sprites were asked for
    FIELD(int, refCount);
    FIELD(LoadOptions, options) = LoadOptions::Auto;
};

class ResourceLoader : public Component {
    CLASS(ResourceLoader, Component);

public:
    /// What was loaded, or nothing when that failed, and what the caller gave along.
    using OnLoaded = Callback<void(Ref<LoadedRes>, Value)>;

    static Ref<ResourceLoader> Get();

    /// Always answers, once: before it returns when the asset is at hand, else in a later frame.
    void LoadResource(const std::string& abName, const std::string& resName, const OnLoaded& callBack,
                      LoadOptions options = LoadOptions::Auto, const Value& userData = {});

    // ---- Giving it back. These two want the bundle's name in lower case ----
    void UnloadRes(const std::string& abName, const std::string& resName);
    void UnloadResInternal(const std::string& abName, const std::string& resName);
    void FreeMemory();

    void AddLowMemoryListerner(const Callback<void()>& callBack);
    void RemoveLowMemoryListerner(const Callback<void()>& callBack);

    Ref<Font> GetFont(const std::string& fontName);
    void InitLoad();
    void InitFont();
    void PreLoadMaterialAndShader();

    FIELD(bool, EDITOR_MODEL);
    FIELD(bool, LOCAL_RES);  // everything comes from the installation: no update, no downloads

    void created() override;
    void destroyed() override;

    // ---- Steps ----
    Ref<LoadedRes> GetCachedRes(const std::string& abName, const std::string& resName);
    void GetRes(const std::string& abName, const std::string& resName, LoadOptions options);
    void LoadResSync(const Ref<Bundle>& bundle, const std::string& abName, const std::string& resName,
                     LoadOptions options);
    void LoadResAsync(const Ref<Bundle>& bundle, const std::string& abName, const std::string& resName,
                      LoadOptions options);
    void ExcuteResDone(const std::string& loadingKey, const Ref<LoadedRes>& res);
    void CacheRes(const std::string& abName, const std::string& resName, const Ref<LoadedRes>& res);
    void LowMemoryCallBack();

private:
    /// Somebody who waits for an asset.
    struct LoadingRes {
        OnLoaded callBack;
        Value userData;
    };
    std::map<std::string, std::vector<LoadingRes>> dicLoadingRes;
    std::set<std::string> failing_;  // those whose waiters are being told; who asks again then tries in the next frame

    using Cache = Dict<std::string, Ref<LoadedRes>>;
    using Fonts = Dict<std::string, Ref<Font>>;
    FIELD(Cache, dicRes);
    FIELD(Fonts, dicFont);
    FIELD(List<std::string>, fontNames) = {"changyongzi_font", "msyh"};
    FIELD(Event<>, lowMemoryCallBack);

    static inline Weak<ResourceLoader> instance_;
};
