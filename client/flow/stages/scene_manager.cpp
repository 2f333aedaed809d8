/*
 * Carries out a change of stage as a chain of steps. ChangeScene() ends the old stage, makes the
 * new one and runs the first step at once; a later step is noted in next_ and run by update() in a
 * later frame. In places the chain rests until a callback names the next step, from the loading
 * dialog or the last preloaded resource. m_bIsChanging stays set until OnSceneLoadComplete(), so
 * the fields here serve one change at a time.
 */
#include "scene_manager.hpp"
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VySceneManager) {
    READONLY(IsChanging, IsChanging);
    READONLY(CurScene, CurScene);
    READONLY(CurMap, CurMap);
    ENUMS(LoadingFlowState);
    OVERLOAD(ChangeScene, const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool);
}

void VySceneManager::ChangeScene(const Ref<Class>& stage, const Ref<MapInfo>& levelDef, EnumLoadType type, int ratio,
                                 bool deepLoadScene) {
    HOT_OVERLOAD(ChangeScene, stage, levelDef, type, ratio, deepLoadScene);
    if (m_bIsChanging) return logError("当前正在加载其它场景!");
    m_bIsChanging = true;
    const auto events = Messenger::Instance();
    // Must come before m_CurMapInfo is replaced, as it compares the old map with the new. Only a
    // shallow change between two different map files sends it.
    if (levelDef && m_CurMapInfo && levelDef->mapFileID != m_CurMapInfo->mapFileID && !deepLoadScene)
        guarded("listeners", [&] { events->BroadCastEventMsg(MessageEventType::STR_SCNENE_FADE); });
    // From here CurMap() gives the new map, so the old stage already sees it in its OnDispose(),
    // while CurScene() still gives the old stage.
    m_CurMapInfo = levelDef;
    loadType = type;
    progressRatio = ratio;
    // A stage that fails somewhere, perhaps in a patch, must not keep the player from ever leaving it.
    if (m_CurScene) guarded("the last stage's end", [&] { m_CurScene->OnDispose(deepLoadScene); });
    m_CurScene = stage->make().as<BaseScene>();
    // Listeners find the new stage in CurScene(), but it has been made only: its Init() comes
    // several steps later.
    guarded("listeners", [&] { events->BroadCastEventMsg(MessageEventType::STR_SCENE_CHANGE); });
    if (const auto interface = VyUGUITools::Instance()) interface->OnChangeScene();
    // MAIN_STAGE, for example, gives "GameMain". A shallow change leaves the name empty, which
    // tells startEngineScene() that there is nothing to load.
    m_strCurLoadMainSceneName = deepLoadScene ? textOf(m_CurScene->SceneType()) : "";
    m_CurScene->bDeepLoadScene = deepLoadScene;
    OnScreenFadeComplete();
    // Must follow OnScreenFadeComplete(), where UnloadResources() still needs the depth of the
    // last change: the first shallow change after a deep one thus still collects the scripts'
    // garbage. The steps that need the new value run in later frames.
    bDeepLoadScene = deepLoadScene;
}

void VySceneManager::OnScreenFadeComplete() {
    HOT(OnScreenFadeComplete);
    // Opens the dialog now and leaves the next step to a later frame, so the list filled below is
    // complete before preload() reads it.
    UpdateLoading(LoadingFlowState::LOAD_LOADING_STAGE_START);
    m_ListPreloadResources.clear();
    guarded("unloading", [&] { UnloadResources(); });
    guarded("a stage's resources", [&] { m_CurScene->GetPreLoadResources(m_ListPreloadResources, m_CurMapInfo); });
}

void VySceneManager::UnloadResources() {
    HOT(UnloadResources);
    VyGameMapMgr::Instance()->OnClear();
    if (const auto loader = ResourceLoader::Get()) loader->FreeMemory();
    if (const auto bundles = AssetBundleMgr::Get()) bundles->UnloadSceneOnly();
    if (!bDeepLoadScene) return;  // the last change's, still: only a deep one leaves much to clear away
    if (const auto scripts = VyLuaEngine::Instance()->mLuaEnv) scripts->collectAll();
}

// ---- One step a frame ----

void VySceneManager::ChangePhase(LoadingFlowState state) {
    HOT(ChangePhase, state);
    ChangePhaseOnFrame(state);
}
void VySceneManager::ChangePhaseOnFrame(LoadingFlowState state) {
    HOT(ChangePhaseOnFrame, state);
    next_ = state;
    // A step requested in frame 100 runs in frame 101 at the earliest, even if update() is still
    // to come in frame 100. Only one step can wait: another request replaces it.
    nextSince_ = theClock().frame();
}
void VySceneManager::update() {
    HOT(update);
    if (next_ == LoadingFlowState::NONE || theClock().frame() == nextSince_) return;
    const LoadingFlowState state = next_;
    // Cleared before the step runs, because the step may request the next one, which clearing
    // afterwards would lose.
    next_ = LoadingFlowState::NONE;
    UpdateLoading(state);
}

void VySceneManager::UpdateLoading(LoadingFlowState state) {
    HOT(UpdateLoading, state);
    using enum LoadingFlowState;
    switch (state) {
        case NONE: return;
        case LOAD_LOADING_STAGE_START: openLoadingDialog(); return ChangePhase(LOAD_MAIN_SCENE_START);
        case LOAD_MAIN_SCENE_START:
            // The order counts: showLoading() chooses its callbacks by whether startEngineScene()
            // has a load running.
            startEngineScene();
            showLoading();
            guarded("a stage's beginning", [&] { m_CurScene->PreInitLoadScene(); });
            return ChangePhase(LOAD_MAIN_SCENE_WAIT);
        case LOAD_MAIN_SCENE_WAIT: return waitForEngineScene();
        case LOAD_MAIN_SCENE_DONE:
            guarded("a stage", [&] { m_CurScene->Init(m_CurMapInfo, bDeepLoadScene); });
            return ChangePhase(LOAD_RESOURCE_AND_PRELOAD_START);
        case LOAD_RESOURCE_AND_PRELOAD_START: return preload();
        case LOAD_RESOURCE_AND_PRELOAD_DONE: return OnSceneLoadComplete();
    }
}

void VySceneManager::openLoadingDialog() {
    // Stays null for a change without the dialog or when it can't be had. The later steps take
    // null as leave to go on without waiting for a bar.
    m_LoadingDlg = nullptr;
    if (loadType != EnumLoadType::NORMAL) return;
    guarded("the loading dialog", [&] {
        m_LoadingDlg = VyUGUI::VyUGUIHelper::Instance()->GetDialogFromLocal("DialogNLoading").as<DialogLoadingBase>();
        if (!m_LoadingDlg) return;
        m_LoadingDlg->SetProgressRatio(progressRatio);
        m_LoadingDlg->ShowDlg(false, true);
    });
}

void VySceneManager::startEngineScene() {
    // Null afterwards means that no engine scene was wanted or that its load failed to start; both
    // count as nothing to wait for.
    mMainSceneAsyncloading = nullptr;
    if (m_strCurLoadMainSceneName.empty()) return;
    guarded("an engine scene", [&] { mMainSceneAsyncloading = theScenes().load(m_strCurLoadMainSceneName); });
}

void VySceneManager::showLoading() {
    if (!m_LoadingDlg) return;
    const Callback<void()> loaded = [this, self = Ref(this)] {
        ChangePhase(LoadingFlowState::LOAD_RESOURCE_AND_PRELOAD_DONE);
    };
    // An engine scene is held back until the dialog's first callback lets it activate, and
    // waitForEngineScene() then goes on when the load is done. Without one, that callback requests
    // the next step itself.
    if (const auto scene = mMainSceneAsyncloading) {
        scene->allowActivation = false;
        m_LoadingDlg->ShowLoading([scene] { scene->allowActivation = true; }, loaded);
    } else {
        m_LoadingDlg->ShowLoading([this, self = Ref(this)] { ChangePhase(LoadingFlowState::LOAD_MAIN_SCENE_DONE); },
                                  loaded);
    }
}

void VySceneManager::waitForEngineScene() {
    if (mMainSceneAsyncloading && !mMainSceneAsyncloading->done) {
        OnSceneLoadProgress(mMainSceneAsyncloading->progress, true);
        return ChangePhase(LoadingFlowState::LOAD_MAIN_SCENE_WAIT);
    }
    if (!mMainSceneAsyncloading) {
        OnSceneLoadProgress(1, true);
        // Going on here as well would request LOAD_MAIN_SCENE_DONE a second time and could run the
        // stage's Init() twice.
        if (m_LoadingDlg) return;  // the change goes on when the dialog's bar has climbed there
    }
    ChangePhase(LoadingFlowState::LOAD_MAIN_SCENE_DONE);
}

void VySceneManager::preload() {
    const auto loader = ResourceLoader::Get();
    // A copy, because PreloadDone() clears the member list, and a loader that answers at once
    // could get there while the loop still runs.
    const List<std::string> wanted = m_ListPreloadResources.copy();
    // With nothing to load, or no loader, the step counts as done at once; otherwise no callback
    // would ever carry the change on.
    if (wanted.empty() || !loader) return PreloadDone("", {});
    const auto loaded = std::make_shared<int>(0);
    for (const std::string& path : wanted) {
        // "a/b/Tree.template" becomes "Tree": the cut is after the last slash, and 9 is the length
        // of ".template". A path without a slash is kept whole, since npos + 1 is 0.
        std::string name = path.substr(path.rfind('/') + 1);
        if (name.ends_with(".template")) name.resize(name.size() - 9);
        loader->LoadResource(
            lowerCase(path), name,
            [this, self = Ref(this), loaded, path, count = wanted.size()](const Ref<LoadedRes>&, const Value&) {
                // Each answer counts, whatever it brought, and the last one ends the step. The
                // callbacks share the counter: with 4 paths the second answer reports 0.5, which
                // the bar shows as 0.75.
                ++*loaded;
                OnPreloadResourceProgress(path, static_cast<float>(*loaded) / static_cast<float>(count), {path});
                if (*loaded == count) PreloadDone("", {});
            },
            LoadOptions::Auto, path);
    }
}

void VySceneManager::PreloadDone(const std::string& name, const List<Value>& args) {
    HOT(PreloadDone, name, args);
    OnPreLoadResourcesLoaded();
    m_ListPreloadResources.clear();
}
void VySceneManager::OnPreLoadResourcesLoaded() {
    HOT(OnPreLoadResourcesLoaded);
    if (m_LoadingDlg) OnPreloadResourceProgress(m_strCurLoadMainSceneName, 1, {});  // its full bar begins the next step
    else ChangePhase(LoadingFlowState::LOAD_RESOURCE_AND_PRELOAD_DONE);
    // The next step waits for a later frame even if it was requested above, so the stage hears of
    // its resources before OnLoadingCompleted().
    guarded("a stage's resources", [&] { m_CurScene->OnPreLoadResourcesLoaded(); });
}

void VySceneManager::OnSceneLoadComplete() {
    HOT(OnSceneLoadComplete);
    // Cleared before the stage is told, so that it can begin another change from
    // OnLoadingCompleted() without being refused.
    m_bIsChanging = false;
    mMainSceneAsyncloading = nullptr;
    m_LoadingDlg = nullptr;  // the dialog closes itself when the stage is ready, too
    if (m_CurScene) guarded("a stage's start", [&] { m_CurScene->OnLoadingCompleted(bDeepLoadScene); });
}

// ---- For everybody ----

void VySceneManager::OnSceneLoadProgress(float displayProgress, bool value) {
    HOT(OnSceneLoadProgress, displayProgress, value);
    // The engine scene fills the first half of the bar and the resources the second: a progress of
    // 0.6 is shown as 0.3 here and as 0.8 in OnPreloadResourceProgress().
    if (m_LoadingDlg) m_LoadingDlg->UpdateProgressBar(displayProgress * 0.5f, value);
}
void VySceneManager::OnPreloadResourceProgress(const std::string& resName, float progress, const List<Value>& args) {
    HOT(OnPreloadResourceProgress, resName, progress, args);
    if (m_LoadingDlg) m_LoadingDlg->UpdateProgressBar(progress * 0.5f + 0.5f, true);
}
bool VySceneManager::IsChanging() const {
    HOT(IsChanging);
    return m_bIsChanging;
}
Ref<BaseScene> VySceneManager::CurScene() const {
    HOT(CurScene);
    return m_CurScene;
}
Ref<MapInfo> VySceneManager::CurMap() const {
    HOT(CurMap);
    return m_CurMapInfo;
}
bool VySceneManager::IsConstantSceneType(EnumSceneType sceneType) const {
    HOT(IsConstantSceneType, sceneType);
    // Before the first stage this is true for any type, so isAt() is false for any.
    return !m_CurScene || m_CurScene->SceneType() != sceneType;
}
