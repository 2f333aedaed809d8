// Takes what the character dialog wants to the login server: a new character, or into the game with the chosen one.
#pragma once
#include "client/foundation/data_subject_manager.hpp"
#include "engine/scene/component.hpp"

class FuncEvent : public Component, public VyIObserver {
    CLASS(FuncEvent, Component);

public:
    void started() override;
    void destroyed() override;
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;

private:
    void createPlayer();
    void enterGame();
};
