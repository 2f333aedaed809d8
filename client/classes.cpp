/*
 * Registers the classes of the whole program through one call. addClientClasses first runs the
 * functions that come with the engine headers and then those of the client, which classes.hpp
 * declares. It takes nothing and returns nothing, so a group counts as registered only because its
 * function is called here.
 */
#include "classes.hpp"
#include "engine/animation/animation_classes.hpp"
#include "engine/assets/asset_classes.hpp"
#include "engine/audio/audio_classes.hpp"
#include "engine/input/input_classes.hpp"
#include "engine/render/render_classes.hpp"
#include "engine/scene/scene_classes.hpp"
#include "engine/text/text_classes.hpp"
#include "engine/ui/ui_classes.hpp"
#include "engine/web/web_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addRenderClasses();
    addAssetClasses();
    addTextClasses();
    addInputClasses();
    addUiClasses();
    addAnimationClasses();
    addAudioClasses();
    addWebClasses();

    // From here on come the client's own groups. One that is declared in classes.hpp but not
    // called here would still compile, and its classes would stay unregistered.
    addActorClasses();
    addCombatClasses();
    addConfigClasses();
    addContentBundleClasses();
    addContentDownloadClasses();
    addContentLuaClasses();
    addContentPathClasses();
    addContentPoolClasses();
    addContentUpdateClasses();
    addContentWebClasses();
    addFlowClasses();
    addFoundationClasses();
    addHandlerClasses();
    addMapClasses();
    addNetClasses();
    addNetEngineClasses();
    addPanelClasses();
    addPlatformDeviceClasses();
    addPlatformSdkClasses();
    addPlatformSettingClasses();
    addPlatformWebClasses();
    addPlayerClasses();
    addPresentationClasses();
    addProtocolClasses();
    addQuestClasses();
    addRecordClasses();
    addRequestClasses();
    addRowClasses();
    addUiBaseClasses();
    addUiControlClasses();
    addUiDialogClasses();
    addUiTextClasses();
    addUiWidgetClasses();
}
