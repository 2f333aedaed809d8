// The bar that fills while the player gathers something.
#pragma once
#include "client/foundation/timer.hpp"
#include "client/ui/controls/ugui_image.hpp"

class VyCaiJiHUDCtrl : public Component {
    CLASS(VyCaiJiHUDCtrl, Component);

public:
    static constexpr float maxCount = 3;  // seconds until the server is asked again
    void construct();
    void StartCollet(u32 id);
    void gather(u32 creature);  // it may have gone while the bar was loading
    void Init();
    void OnDespawn();
    /// Ends it when the player walks away or dies, nothing is left to gather, or the scene changes.
    void Checker(const Ref<Object>& sender, const Ref<VyEventArgs>& data);
    void update() override;
    void destroyed() override;

    FIELD(bool, bProess);  // it runs
    FIELD(u32, tempID);    // of what is gathered
    FIELD(Ref<RectTransform>, rt);
    FIELD(Ref<Timer>, timer);
    FIELD(Ref<VyUGUIImage>, proess);
    FIELD(float, fcount);

private:
    bool isActor_ = false;  // scripts may gather something else
};
