/*
 * Shows one message box with one or two buttons and runs the callback of the button pressed.
 * ShowMe() and ShowMe2() lay the box out through show() and then store the callbacks, which
 * OnConfirm() and OnCancel() call. created() has to run first, because it keeps the default text
 * and both button places.
 */
#include "show_message_dialog.hpp"

DESCRIBE(VyShowMessageDialog) {}
DESCRIBE(MainChatClick) {}

void VyShowMessageDialog::created() {
    HOT(created);
    mTips = mText->text;
    confirm->clicked.add(on<&VyShowMessageDialog::OnConfirm>(this));
    cancelBtn->clicked.add(on<&VyShowMessageDialog::OnCancel>(this));
    pos1 = pos3 = confirm->transform()->localPosition;
    // Only x changes: a button at (120, -80) moves to (0, -80) when it is alone.
    pos3.x = 0;
}

void VyShowMessageDialog::show(const std::string& text, bool withCancel) {
    mText->text = text.empty() ? mTips : text;
    confirm->transform()->localPosition = withCancel ? pos1 : pos3;
    cancelBtn->object()->setActive(withCancel);
    target->setActive(true);
}

void VyShowMessageDialog::ShowMe(const Callback<void()>& confirmed, const std::string& strMessageTips) {
    HOT(ShowMe, confirmed, strMessageTips);
    show(strMessageTips, false);
    onConfirm = confirmed;
}
void VyShowMessageDialog::ShowMe2(const Callback<void()>& confirmed, const Callback<void()>& cancelled,
                                  const std::string& strMessageTips) {
    HOT(ShowMe2, confirmed, cancelled, strMessageTips);
    show(strMessageTips, true);
    onConfirm = confirmed;
    onCancel = cancelled;
}

void VyShowMessageDialog::OnConfirm() {
    HOT(OnConfirm);
    target->setActive(false);  // first: the answer may ask the next question
    // Called through a copy, because a next question asked by the answer overwrites onConfirm
    // while it runs.
    if (const auto confirmed = onConfirm) confirmed();
}
void VyShowMessageDialog::OnCancel() {
    HOT(OnCancel);
    if (const auto cancelled = onCancel) cancelled();
    target->setActive(false);
}

void MainChatClick::AddOnClickListener(const Callback<void()>& click) {
    HOT(AddOnClickListener, click);
    onClick = click;
}
void MainChatClick::OnPointerClick(const Ref<PointerEvent>& event) {
    HOT(OnPointerClick, event);
    if (onClick) onClick();
}
