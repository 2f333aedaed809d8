// What the player taps on in the world.
#pragma once
#include "client/foundation/singleton.hpp"

class VyInputManager : public Singleton<VyInputManager> {
    CLASS(VyInputManager, Singleton<VyInputManager>);

public:
    FIELD(bool, EnableTouch);
};
