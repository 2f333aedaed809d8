/*
 * Lists SetGongGaoNotice and InitUI among the dialog's described methods; each of them only writes
 * a log line.
 */
#include "dialog_fuwuqixuanzexin.hpp"

DESCRIBE(Dialogfuwuqixuanzexin) { METHODS(SetGongGaoNotice, InitUI); }

void Dialogfuwuqixuanzexin::SetGongGaoNotice() {
    HOT(SetGongGaoNotice);
    logOnce("Dialogfuwuqixuanzexin::SetGongGaoNotice isn't built yet");
}
void Dialogfuwuqixuanzexin::InitUI() {
    HOT(InitUI);
    logOnce("Dialogfuwuqixuanzexin::InitUI isn't built yet");
}
