// Makes every class of the game known by name. Each folder lists its own in its *_classes.cpp.
#pragma once

// Declares the entry point that registers everything, followed by the functions of the client's
// groups that it calls in turn.
void addClientClasses();

// addClientClasses calls each of these once. A new group needs its declaration here, a definition
// in its own folder and a call in addClientClasses, because the declaration alone registers
// nothing.
void addActorClasses();
void addCombatClasses();
void addConfigClasses();
void addContentBundleClasses();
void addContentDownloadClasses();
void addContentLuaClasses();
void addContentPathClasses();
void addContentPoolClasses();
void addContentUpdateClasses();
void addContentWebClasses();
void addFlowClasses();
void addFoundationClasses();
void addHandlerClasses();
void addMapClasses();
void addNetClasses();
void addNetEngineClasses();
void addPanelClasses();
void addPlatformDeviceClasses();
void addPlatformSdkClasses();
void addPlatformSettingClasses();
void addPlatformWebClasses();
void addPlayerClasses();
void addPresentationClasses();
void addProtocolClasses();
void addQuestClasses();
void addRecordClasses();
void addRequestClasses();
void addRowClasses();
void addUiBaseClasses();
void addUiControlClasses();
void addUiDialogClasses();
void addUiTextClasses();
void addUiWidgetClasses();
