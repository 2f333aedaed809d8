// Tells players what they have gained.
#pragma once
#include "client/data/config/rows/displays.hpp"
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/records/shared.hpp"

namespace VyUGUI {
class VyUGUIDialogBase;
}

class HeroAttibuteChangeManager : public VySingleton<HeroAttibuteChangeManager> {
    CLASS(HeroAttibuteChangeManager, VySingleton<HeroAttibuteChangeManager>);

public:
    using Gains = List<Ref<addAttributeItem>>;
    void construct();
    /// To be called before the player's data takes the new abilities over.
    void addRefreshAbilityItem(const Ref<msg::stAbility>& ability);
    void NotifyToUI(const Gains& gains);
    void SendClientSysTalkTips(const std::string& text);  // does nothing: there to be patched
    void Clear();

    using Abilities = Dict<emAbilityType, int>;
    FIELD(Abilities, dicAttribute);  // as the server said last
    FIELD(bool, bIsGameStart);       // the server has told the abilities
    FIELD(Weak<VyUGUI::VyUGUIDialogBase>, DialogUI);

private:
    void openDialog();
    double safeTime = 0;  // when the server first did
};
