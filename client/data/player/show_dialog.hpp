// How the player's models bring up dialogs.
#pragma once
#include <string>
#include "engine/core/event.hpp"

/// Opens a dialog and shows it, then calls. That happens also when there is nothing to show, since others may observe
/// the news that follows.
void showDialog(const std::string& name, const Callback<void()>& then = {}, bool withSound = true,
                const std::string& folder = "");
