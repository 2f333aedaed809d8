/*
 * Shows a notice and counts its seconds with a timer. Callers use the static show(), which reaches
 * the one registered instance; ShowMe() switches the node and restarts the count.
 */
#include "re_line_dialog_ctrl.hpp"
#include "client/net/engine/network_engine.hpp"

DESCRIBE(VyReLineDialogCtrl) { READONLY(_Instance, _Instance); }

void VyReLineDialogCtrl::created() {
    HOT(created);
    instance_ = this;
    timer = make<Timer>(1000, Timer::endless);
    timer->addEventListener(on<&VyReLineDialogCtrl::TimerRunning>(this));
}
void VyReLineDialogCtrl::destroyed() {
    HOT(destroyed);
    timer->Dispose();
    // A newer dialog may have registered already, and must stay.
    if (instance_ == Ref(this)) instance_ = nullptr;
}

void VyReLineDialogCtrl::show(bool value) {
    HOT_STATIC(show, value);
    if (!instance_ || (value && instance_->isShown_)) return;
    // Set before ShowMe(), so that it holds even if a script replaces that.
    instance_->isShown_ = value;
    instance_->ShowMe(value);
}
void VyReLineDialogCtrl::ShowMe(bool value) {
    HOT(ShowMe, value);
    isShown_ = value;
    lifeTime = 0;
    timer->Stop();
    timer->ReSet();
    if (value) timer->Start();
    node->setActive(value);
}
void VyReLineDialogCtrl::TimerRunning(Ref<Object> sender, Ref<VyEventArgs> args) {
    HOT(TimerRunning, sender, args);
    constexpr int longest = 8;
    if (++lifeTime < longest) return;
    // Comes first, since it clears isShown_: otherwise show(true) would return early.
    ShowMe(false);
    VyNetworkEngine::Instance()->showWaiting();  // shown again at once when it's still needed, or it would flicker
}
