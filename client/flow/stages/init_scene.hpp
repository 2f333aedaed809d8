// The stage after the login: loads the tables and the scripts, then opens the character dialog.
#pragma once
#include "client/flow/stages/base_scene.hpp"

class InitScene : public BaseScene {
    CLASS(InitScene, BaseScene);

public:
    EnumSceneType SceneType() const override;
    void PreInitLoadScene() override;
    void OnDispose(bool isDeep) override;

    void OnOnePhaseComplete();  // one of the loads is done
    void OpenDoor();            // the loading dialog has closed
    void OpenDoor(bool sceneReady, bool loadingDialogClose);
    void OnInitOK();

    FIELD(int, mPhaseCount);  // loads still running
    FIELD(bool, isSceneReady);
    FIELD(bool, isLoadingDialogClose);
    static inline bool isPhaseCompleted;  // the loads run once in each run

private:
    void startLoads();
    void fail();
    bool isCurrent() const;
    static inline Ref<InitScene> counting_;  // the last stage that waited for the loads, which may go on after it
};
