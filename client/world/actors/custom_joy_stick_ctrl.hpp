// A stick on the screen that moves the player.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/scene/component.hpp"
#include "engine/scene/vector.hpp"

class VyCustomJoyStickCtrl : public Component {
    CLASS(VyCustomJoyStickCtrl, Component);

public:
    void SetActive(bool bShow);
    void ActiveETC(bool value);       // whether it takes input
    void EnabledEtcSelf(bool value);  // the stick itself
    void SetAlpha(bool bShow);
    bool isOnDrag() const;

    using OnMove = Callback<void(Vector2, emMoveType)>;
    void AddListener(const Callback<void()>& onMoveStart, const OnMove& onMoveUpdate,
                     const Callback<void()>& onMoveStop);
    void RemoveListener();
};
