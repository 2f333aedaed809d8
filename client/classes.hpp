// Makes every class of the game known by name. Each folder lists its own in its *_classes.cpp.
#pragma once

void addClientClasses();

void addContentBundleClasses();
void addContentDownloadClasses();
void addContentLuaClasses();
void addContentPathClasses();
void addContentPoolClasses();
void addContentUpdateClasses();
void addContentWebClasses();
void addDataClasses();
void addFlowClasses();
void addFoundationClasses();
void addNetClasses();
void addPlatformDeviceClasses();
void addPlatformSdkClasses();
void addPlatformSettingClasses();
void addPlatformWebClasses();
void addPresentationClasses();
void addProtocolClasses();
void addRecordClasses();
void addUiBaseClasses();
void addUiControlClasses();
void addUiDialogClasses();
void addUiTextClasses();
