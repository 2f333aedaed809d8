// From the program's own content to the first engine scene.
#pragma once

struct Options;

/// What the program needs before anything else; theDevice() knows the folders by then.
void openProgram();
/// Throws Error when the program's own content isn't there.
void startGame(const Options& options);
