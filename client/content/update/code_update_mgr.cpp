#include "code_update_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/download/download_client.hpp"
#include "client/content/paths/utility.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/data/config/csv_loader.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/loading/welcome_ctrl.hpp"
#include "client/flow/stages/main_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/platform/web/www_post_requests.hpp"
#include "engine/assets/archive.hpp"
#include "engine/core/json.hpp"
#include "engine/core/saturated.hpp"
#include "engine/core/signature.hpp"
#include "engine/device/device.hpp"
#include "engine/device/place.hpp"
#include "engine/scene/application.hpp"
#include "engine/web/web.hpp"

using ResourceManager::Utility;

DESCRIBE(CodeUpdateMgr) {}

DESCRIBE_ALL(ContentAddress)

static void quit() { theApplication().quit(0); }
static void tellScreen(DataUpdate::EventType event, const Value& what = {}) {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(), static_cast<int>(event), what);
}

Ref<CodeUpdateMgr> CodeUpdateMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void CodeUpdateMgr::created() {
    HOT(created);
    instance_ = this;
}
void CodeUpdateMgr::started() {
    HOT(started);
    const auto loader = ResourceLoader::Get();
    if (loader->LOCAL_RES || loader->EDITOR_MODEL) return;
    requireNum = 0;
    const auto welcome = WelcomeCtrl::Instance();
    if (doPlay && welcome) welcome->StartPlay(on<&CodeUpdateMgr::GetUrl>(this));
    else GetUrl();
}

// ---- Where the content is ----

void CodeUpdateMgr::SetCDN(const std::string& cdn) {
    HOT(SetCDN, cdn);
    UpdateMgr::Get()->SetCDN(cdn);
}

void CodeUpdateMgr::GetUrl() {
    HOT(GetUrl);
    SDKDataManager::Instance()->GetPlatformSettings(on<&CodeUpdateMgr::GetUrlInner>(this));
}

void CodeUpdateMgr::GetUrlInner() {
    HOT(GetUrlInner);
    if (isLocalCDN) {
        SetCDN(BuildSettings::Instance()->localcdnUrl);
        return ReadyAndCheckToRun();
    }
    isRequiring = true;
    const int request = ++request_;
    const auto sdk = SDKDataManager::Instance();
    WWWPostResource::Instance()->Send(
        [self = Ref(this), request](const std::string& text) { self->addressArrived(request, text); },
        {sdk->identifier, sdk->version});
    FrameEvent::Instance()->EngineTimer(15, [self = Ref(this), request] {
        if (self->isRequiring && request == self->request_) self->askToRetry();
    });
}

void CodeUpdateMgr::askToRetry() {
    isBoxOpen_ = true;
    const auto again = [self = Ref(this)] {
        self->isBoxOpen_ = false;
        ++self->request_;  // the last request's answer counts no more
        self->requireNum = 0;
        self->GetUrl();
    };
    VyShowMessageMgr::ShowMe2(again, quit, "获取资源地址失败，是否重试?");
}

void CodeUpdateMgr::addressArrived(int request, const std::string& text) {
    if (!isRequiring || request != request_) return;
    isRequiring = false;
    if (isBoxOpen_) VyShowMessageMgr::Close();  // the box asks about an answer that has now come
    isBoxOpen_ = false;
    ++requireNum;
    Ref<ContentAddress> address;
    if (!text.empty()) guarded("the content's address", [&] { address = parseJson(text).as<Ref<ContentAddress>>(); });
    if (!address) address = make<ContentAddress>();
    if (!address->appstoreurl.empty()) {
        theSchedule().stopAll(*object());
        sendToStore(address->appstoreurl);
    } else if (!address->cdn.empty()) {
        SetCDN(address->cdn + "/");
        ReadyAndCheckToRun();
    } else if (requireNum < 4) {
        GetUrlInner();
    } else {
        logError("超过三次无法获取cdn地址。");
        askToRetry();
    }
}

/// This version is too old: nothing leads on from here.
void CodeUpdateMgr::sendToStore(const std::string& address) {
    const bool isOpen = guarded("the store", [&] { theDevice().openAddress(address); });
    VyShowMessageMgr::ShowMe([self = Ref(this), address] { self->sendToStore(address); },
                             "当前版本过低，请更新后再进入游戏。" + (isOpen ? "" : "\n" + address));
}

// ---- The code ----

static std::string platformFolder() { return Utility::CDN_PATH + Utility::GetPlatformName() + "/"; }

void CodeUpdateMgr::ReadyAndCheckToRun() {
    HOT(ReadyAndCheckToRun);
    theWeb().send(contentRequest(platformFolder() + "update.txt", impatience),
                  [self = Ref(this)](const Ref<WebRequest>& r) { self->versionArrived(*r); });
}

/// The number that a code file begins with; what is missing of it is 0.
static u32 versionOf(std::string_view code) {
    u32 version = 0;
    for (std::size_t i = 0; i < std::min<std::size_t>(code.size(), 4); ++i)
        version |= static_cast<u32>(static_cast<u8>(code[i])) << 8 * i;
    return version;
}

/// Where newer code waits for the next start.
static Place codePlace() { return Place::own("Bundles/Android/"); }

static u32 storedVersion(const std::string& path) {
    u32 version = 0;
    guarded("the stored code", [&] {
        if (codePlace().isFile(path)) version = versionOf(codePlace().read(path));
    });
    return version;
}

void CodeUpdateMgr::versionArrived(const WebRequest& request) {
    std::string fileName;
    const bool readable = !request.failed() && guarded(request.url, [&] {
        const auto file = parseJson(request.text).as<Dict<std::string, Value>>();
        const Value version = file["version"];
        const bool isText = version.kind() == Value::Kind::Text;
        if (isText && version.text().empty()) throw Error("no version");
        if (!parseText(isText ? version.text() : std::to_string(version.integer()), version_))
            throw Error("no version");
        fileName = file["filename"].text();
        if (!isPlainName(fileName)) throw Error("the bad file name \"" + fileName + '"');
        signature_ = file.get("signature").as<std::string>();
    });
    const bool isNewer = readable && storedVersion(codePlace().path() + fileName) < version_;
    const bool canCheck = !trustedKey().empty();
    if (isNewer && !canCheck) logWarning("newer code stays away: this build has no key to check it with");
    if (!isNewer || !canCheck) return ResourceUpdate();
    object()->startRoutine(UpdateCode(platformFolder(), codePlace().path(), fileName));
}

Steps CodeUpdateMgr::UpdateCode(const std::string& address, const std::string& folder, const std::string& fileName) {
    HOT(UpdateCode, address, folder, fileName);
    if (folder != codePlace().path() || !isPlainName(fileName))
        throw Error("no code belongs into " + folder + fileName);
    return [=, self = Ref(this)] {
        if (!self->www) {
            self->www = contentRequest(address + fileName);
            theWeb().send(self->www, {});
        }
        if (!self->www->done) return Wait::nextFrame();
        const Ref<WebRequest> ended = std::exchange(self->www, nullptr);
        try {
            self->storeCode(*ended, folder + fileName);
            tellScreen(DataUpdate::EventType::GameReStart);
            return Wait::done();
        } catch (const Error& e) {
            logError(ended->address() + ": " + e.what());
            if (++self->getCodeErrorNum < 4) return Wait::nextFrame();
            VyShowMessageMgr::ShowMe(quit, std::string("无法下载dll文件:") + e.what());
            return Wait::done();
        }
    };
}

/// Keeps newer code only when it came whole, is the announced version, and has our signature.
void CodeUpdateMgr::storeCode(const WebRequest& request, const std::string& path) const {
    if (request.failed()) throw Error(request.failure());
    if (versionOf(request.text) != version_) throw Error("another version than the announced one");
    if (!isSigned(request.text, signature_, trustedKey())) throw Error("a wrong signature");
    codePlace().write(path, request.text);
}

void CodeUpdateMgr::update() {
    HOT(update);
    if (www)
        tellScreen(DataUpdate::EventType::UpdateTips,
                   "正在更新资源|" + std::to_string(saturated<int>(www->progress * 100)));
}

// ---- Onwards ----

void CodeUpdateMgr::ResourceUpdate() {
    HOT(ResourceUpdate);
    VySceneManager::Instance()->ChangeScene<MainScene>(nullptr, EnumLoadType::NONE, 10, true);
}

Steps CodeUpdateMgr::EnterResourceUpdate() {
    HOT(EnterResourceUpdate);
    return [self = Ref(this)] {
        std::string address;
        try {
            const Place file = Place::own("cdn.txt");
            address = file.read(file.path());
        } catch (const Error& e) {
            VyShowMessageMgr::ShowMe(quit, e.what());
            return Wait::done();
        }
        self->SetCDN(std::string(trimmed(address)) + "/");
        self->ResourceUpdate();
        return Wait::done();
    };
}

void CodeUpdateMgr::ResourceUpdateDo() {
    HOT(ResourceUpdateDo);
    const auto updates = UpdateMgr::Get();
    if (!updates) return;
    if (content_.empty()) content_ = Utility::CDN_PATH;
    if (content_ != Utility::CDN_PATH)  // scripts and tables of other content are loaded already
        return VyShowMessageMgr::ShowMe(on<&CodeUpdateMgr::ReStartAPP>(this), "该区服有自己的资源，需要重新启动游戏。");
    updates->isAwaited = true;
    if (isUpdate) return updates->enterAgain();
    isUpdate = true;
    CSVLoader::Instance()->Init(Utility::CDN_PATH,
                                [updates] { FrameEvent::Instance()->object()->startRoutine(updates->BeginUpdate()); });
}
void CodeUpdateMgr::beginAnew() {  // C++ only
    const auto updates = UpdateMgr::Get();
    if (!updates) return;
    if (updates->isComplete()) isUpdate = false;
    updates->filesAreGone();
}
void CodeUpdateMgr::DisposeMe() { HOT_STATIC(DisposeMe); }

void CodeUpdateMgr::ReStartGame() {
    HOT(ReStartGame);
    VyShowMessageMgr::ShowMe(on<&CodeUpdateMgr::ReStartAPP>(this), "");
}
void CodeUpdateMgr::ReStartAPP() {
    HOT(ReStartAPP);
    object()->startRoutine(RestartAPP());
}
Steps CodeUpdateMgr::RestartAPP() {
    HOT(RestartAPP);
    return [waited = false]() mutable {
        if (!waited) {
            waited = true;
            return Wait::endOfFrame();
        }
        theApplication().restart();
        return Wait::done();
    };
}
