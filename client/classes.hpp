// Makes every class of the game known by name. Each folder lists its own in its *_classes.cpp.
#pragma once

void addClientClasses();

void addContentBundleClasses();
void addContentClasses();
void addContentLuaClasses();
void addDataClasses();
void addFlowClasses();
void addFoundationClasses();
void addNetClasses();
void addPlatformSdkClasses();
void addPlatformSettingClasses();
void addPresentationClasses();
void addProtocolClasses();
void addRecordClasses();
void addUiBaseClasses();
void addUiDialogClasses();
void addUiTextClasses();
