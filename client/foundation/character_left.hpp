// When a character leaves the game, whoever keeps something of it forgets that.
#pragma once
#include "engine/core/event.hpp"

/// Managers listen from their making on: characterLeft().add(on<&Manager::Clear>(this));
Event<>& characterLeft();
