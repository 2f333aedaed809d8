// From the program's own content to the first engine scene.
#pragma once

struct Options;

/// Throws Error when the program's own content isn't there.
void startGame(const Options& options);
