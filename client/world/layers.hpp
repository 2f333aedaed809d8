#pragma once

/// Names the layers of scenes and templates: what cameras and point queries choose by, and what is drawn before what.
void nameLayers();
