#include "hero_attibute_change_manager.hpp"

DESCRIBE(HeroAttibuteChangeManager) {
    METHODS(addRefreshAbilityItem, Clear);
    READONLY(Instance, Instance);
}

void HeroAttibuteChangeManager::addRefreshAbilityItem(const Ref<msg::stAbility>& ability) {
    HOT(addRefreshAbilityItem, ability);
    logOnce("HeroAttibuteChangeManager::addRefreshAbilityItem isn't built yet");
}
void HeroAttibuteChangeManager::Clear() {
    HOT(Clear);
    logOnce("HeroAttibuteChangeManager::Clear isn't built yet");
}
