/*
 * Sends single web requests and hands the answer to a callback as text, sound, picture, bundle or
 * stored file. All methods go through one helper, which keeps the answer in memory unless it is
 * given a file name. They differ in what a failure means to the caller: silence, a null result, or
 * the same call as after a success.
 */
#include "engine_web_mgr.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/assets/decode.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/web/web.hpp"

DESCRIBE(EngineWebMgr) {}

// An empty file name leaves the answer in the request's text, which is where the callers below
// read it.
static void fetch(const std::string& url, const std::string& file, const Web::Answer& answer) {
    const auto request = make<WebRequest>(url);
    request->file = file;
    theWeb().send(request, answer);
}

void EngineWebMgr::Get(const std::string& url, const Callback<void(std::string)>& actionResult) {
    HOT(Get, url, actionResult);
    fetch(url, "", [actionResult](const Ref<WebRequest>& r) {
        // A caller that waits for this answer needs a way out of its own, since a failed request
        // calls nothing.
        if (!r->failed() && actionResult) actionResult(r->text);
    });
}
void EngineWebMgr::GetAudioClip(const std::string& url, const Callback<void(Ref<AudioClip>)>& actionResult,
                                int audioType) {
    HOT(GetAudioClip, url, actionResult, audioType);
    fetch(url, "", [actionResult](const Ref<WebRequest>& r) {
        if (r->failed() || !actionResult) return;
        // The bytes are decoded apart from this callback, so the sound arrives later than the
        // answer itself.
        decodeLater("downloaded.wav", r->text, [actionResult](const Ref<Object>& sound) {  // other kinds work, too
            if (sound) actionResult(sound.as<AudioClip>());
        });
    });
}
void EngineWebMgr::GetTexture(const std::string& url, const Callback<void(Ref<Texture>)>& actionResult) {
    HOT(GetTexture, url, actionResult);
    fetch(url, "", [actionResult](const Ref<WebRequest>& r) {
        if (!actionResult) return;
        // Unlike GetAudioClip, a failed request is reported, as null, so the caller must test the
        // texture before using it.
        if (r->failed()) return actionResult(nullptr);
        decodeLater("downloaded.png", r->text,
                    [actionResult](const Ref<Object>& picture) { actionResult(picture.as<Texture>()); });
    });
}
void EngineWebMgr::GetAssetBundle(const std::string& url, const Callback<void(Ref<Bundle>)>& actionResult) {
    HOT(GetAssetBundle, url, actionResult);
    fetch(url, "", [actionResult](const Ref<WebRequest>& r) {
        if (!actionResult) return;
        if (r->failed()) return actionResult(nullptr);
        // The request's address goes along with the bytes, and the caller's callback is handed on
        // as it is.
        Bundle::openLater(r->url, r->text, actionResult);
    });
}
void EngineWebMgr::DownLoadFile(const std::string& url, const std::string& downloadFilePathAndName,
                                const Callback<void()>& actionResult) {
    HOT(DownLoadFile, url, downloadFilePathAndName, actionResult);
    // The request isn't looked at, so the caller has to check for itself whether the file is
    // there.
    fetch(url, downloadFilePathAndName, [actionResult](const Ref<WebRequest>&) {
        if (actionResult) actionResult();
    });
}
