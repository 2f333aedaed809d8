// Makes every class of the game known by name. Each folder lists its own in its *_classes.cpp.
#pragma once

void addClientClasses();

void addContentClasses();
void addDataClasses();
void addFlowClasses();
void addFoundationClasses();
void addNetClasses();
void addProtocolClasses();
void addRecordClasses();
