// Prepares the main city once the game server has let the player in, and clears up behind the player.
#pragma once
#include "client/foundation/singleton.hpp"

class VyGameManager : public Singleton<VyGameManager> {
    CLASS(VyGameManager, Singleton<VyGameManager>);

public:
    void PreHandle();
    void PreLoadRes();
    void ResetGameData();  // at each change of the map
    void ClearGameData();  // back to where nobody is logged in
};
