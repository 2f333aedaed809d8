// Leads the client from stage to stage, from the update to the playable world.
#pragma once
#include "client/flow/loading/dialog_loading_base.hpp"
#include "client/flow/stages/base_scene.hpp"
#include "client/foundation/singleton.hpp"

/// Whether a change shows the loading dialog.
ENUM(EnumLoadType, int, NONE, NORMAL)

class VySceneManager : public Singleton<VySceneManager> {
    CLASS(VySceneManager, Singleton<VySceneManager>);

public:
    // clang-format off
    INNER_ENUM(LoadingFlowState, int,
        NONE, LOAD_LOADING_STAGE_START, LOAD_MAIN_SCENE_START, LOAD_MAIN_SCENE_WAIT, LOAD_MAIN_SCENE_DONE,
        LOAD_RESOURCE_AND_PRELOAD_START, LOAD_RESOURCE_AND_PRELOAD_DONE);
    // clang-format on

    /// Begins the change to a new stage; refused with a log line while another change runs. A deep one loads the
    /// stage's engine scene, a shallow one only another map.
    template<class Stage>
    void ChangeScene(const Ref<MapInfo>& levelDef, EnumLoadType type, int ratio, bool deepLoadScene) {  // C++ only
        ChangeScene(Stage::classInfo().ref(), levelDef, type, ratio, deepLoadScene);
    }
    void ChangeScene(const Ref<Class>& stage, const Ref<MapInfo>& levelDef, EnumLoadType type, int ratio,
                     bool deepLoadScene);
    bool IsChanging() const;
    Ref<BaseScene> CurScene() const;  // none before the first stage
    Ref<MapInfo> CurMap() const;      // none for stages without a map
    /// Despite its name: true when the stage is NOT this one, so that a change to it is a deep one.
    bool IsConstantSceneType(EnumSceneType sceneType) const;
    bool isAt(EnumSceneType stage) const { return !IsConstantSceneType(stage); }

    // What is loaded so far, for the dialog's bar.
    void OnSceneLoadProgress(float displayProgress, bool value);
    void OnPreloadResourceProgress(const std::string& resName, float progress, const List<Value>& args);

    FIELD(Ref<DialogLoadingBase>, m_LoadingDlg);  // of the change under way
    FIELD(std::string, m_strCurLoadMainSceneName);
    FIELD(bool, m_bIsChanging);
    FIELD(List<std::string>, m_ListPreloadResources);
    FIELD(Ref<BaseScene>, m_CurScene);
    FIELD(Ref<MapInfo>, m_CurMapInfo);
    FIELD(bool, bDeepLoadScene) = true;
    FIELD(EnumLoadType, loadType);
    FIELD(int, progressRatio) = 1;

    void update() override;

private:
    void OnScreenFadeComplete();
    void UpdateLoading(LoadingFlowState state);
    void ChangePhase(LoadingFlowState state);
    void ChangePhaseOnFrame(LoadingFlowState state);  // in the next frame
    void UnloadResources();
    void PreloadDone(const std::string& name, const List<Value>& args);
    void OnPreLoadResourcesLoaded();
    void OnSceneLoadComplete();

    void openLoadingDialog();
    void startEngineScene();
    void showLoading();
    void waitForEngineScene();
    void preload();

    FIELD(Ref<SceneLoad>, mMainSceneAsyncloading);
    LoadingFlowState next_ = LoadingFlowState::NONE;
    long nextSince_ = 0;
};
