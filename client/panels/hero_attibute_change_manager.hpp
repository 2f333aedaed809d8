// Tells players what they have gained.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/records/shared.hpp"

class HeroAttibuteChangeManager : public VySingleton<HeroAttibuteChangeManager> {
    CLASS(HeroAttibuteChangeManager, VySingleton<HeroAttibuteChangeManager>);

public:
    /// To be called before the player's data takes the new abilities over.
    void addRefreshAbilityItem(const Ref<msg::stAbility>& ability);
    void Clear();
};
