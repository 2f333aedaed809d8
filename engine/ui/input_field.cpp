/*
 * Edits a line or a block of text and shows it in a label with a caret. Selection starts and ends
 * editing; in between, typed() turns keys, finished characters and an input method's unfinished
 * words into edits. Edits of the text meet in change(), which stores it, refreshes the display and
 * reports a new value. The text is kept as UTF-8, but the caret and the limit count characters, so
 * each edit converts it there and back. What is shown may be just a part of the line, beginning at
 * first_.
 */
#include "input_field.hpp"
#include <cmath>
#include "canvas.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"

DESCRIBE(InputField) {
    METHODS(focus);
    PROPERTY(text, text, setText);
    READONLY(isEditing, isEditing);
}

static std::string utf8(std::u32string_view characters) {
    std::string text;
    for (const char32_t c : characters) appendCharacter(text, c);
    return text;
}

// ---- The text ----

void InputField::setText(const std::string& text) {
    std::u32string now = charactersOf(text);
    const std::size_t end = now.size();
    change(std::move(now), end);
}

// Also used for mere caret moves, which report nothing because the text stays equal. The event
// comes last and carries a local copy, so a listener finds the field up to date and may call
// setText() itself.
void InputField::change(std::u32string text, std::size_t caret) {
    if (characterLimit > 0 && text.size() > static_cast<std::size_t>(characterLimit))
        text.resize(static_cast<std::size_t>(characterLimit));
    caret_ = std::min(caret, text.size());
    // Restarts the blinking, so the caret is visible right after each key.
    blinkStart_ = theClock().unscaledTime();
    const std::string now = utf8(text);
    const bool changed = now != text_;
    text_ = now;
    showState();
    if (changed) valueChanged(now);
}

/// Whether it may be typed at this place of the text.
bool InputField::accepts(char32_t c, const std::u32string& text, std::size_t at) const {
    const bool digit = c >= '0' && c <= '9';
    // Just one minus, and at the very front: in "-5" with the caret at 0 another one is refused.
    const bool sign = c == '-' && at == 0 && !text.starts_with('-');
    switch (content) {
        case FieldContent::Integer: return digit || sign;
        case FieldContent::Decimal: return digit || sign || (c == '.' && text.find('.') == text.npos);
        case FieldContent::Letters: return digit || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c > 0x7F;
        default: return c >= ' ' || (c == '\n' && multiline);
    }
}

void InputField::typed(const InputEvent& event) {
    if (!editing_ || !isUsable()) return;
    if (event.kind == InputKind::KeyDown) {
        // While words are being composed, keys such as Backspace or the arrows belong to them and
        // must not change the finished text.
        if (!composing_.empty()) return;  // it is the input method's
        if (has(event.modifiers, KeyModifiers::Control) && event.key == static_cast<Key>('v'))
            return insert(charactersOf(theDevice().clipboard()));
        return press(event.key);
    }
    const bool unfinished = event.kind == InputKind::Compose;
    // Compose replaces the unfinished words and leaves text_ alone. Any other text ends them: they
    // are cleared before insert(), or they would be shown beside the characters that replace them.
    composing_ = unfinished ? charactersOf(event.text) : std::u32string();
    if (unfinished) showState();
    else insert(charactersOf(event.text));
}

void InputField::insert(const std::u32string& characters) {
    std::u32string now = charactersOf(text_);
    std::size_t at = std::min(caret_, now.size());
    for (const char32_t c : characters) {
        // Each character is checked against the text as it has grown so far: pasting "1.2.3" into
        // an empty Decimal field gives "1.23". Checking the limit here keeps what stands behind
        // the caret, while change() would cut off the end.
        const bool full = characterLimit > 0 && now.size() >= static_cast<std::size_t>(characterLimit);
        if (!full && accepts(c, now, at)) now.insert(at++, 1, c);
    }
    change(std::move(now), at);
}

void InputField::press(Key key) {
    std::u32string now = charactersOf(text_);
    std::size_t at = std::min(caret_, now.size());
    switch (key) {
        // The comparison counts as 1 or 0, so the unsigned position stops at 0; the next case
        // stops at the end in the same way.
        case Key::Left: at -= at > 0; break;
        case Key::Right: at += at < now.size(); break;
        case Key::Home: at = 0; break;
        case Key::End: at = now.size(); break;
        case Key::Backspace:
            if (at > 0) now.erase(--at, 1);
            break;
        case Key::Delete:
            if (at < now.size()) now.erase(at, 1);
            break;
        case Key::Enter:
            if (multiline) return insert(U"\n");
            theEvents().select(nullptr);
            return entered();
        case Key::Escape: return theEvents().select(nullptr);
        // Other keys return before change(), so they don't restart the blinking.
        default: return;
    }
    change(std::move(now), at);
}

// ---- Beginning and end ----

void InputField::focus() {
    // Editing doesn't begin here but in handle(), when the Select event arrives.
    if (isRunning()) theEvents().select(object());
}

bool InputField::handles(UiEvent kind) const {
    return kind == UiEvent::Select || kind == UiEvent::Deselect || kind == UiEvent::PointerClick ||
           Control::handles(kind);
}
void InputField::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    Control::handle(kind, event);
    if (kind == UiEvent::Select && isUsable()) {
        editing_ = true;
        caret_ = charactersOf(text_).size();
        blinkStart_ = theClock().unscaledTime();
    }
    // Select has put the caret at the end; a click while editing moves it to the character under
    // the pointer.
    if (kind == UiEvent::PointerClick && editing_) pointAt(*event);
    if (kind == UiEvent::Deselect) finish();
    showState();
}
void InputField::disabled() {
    Control::disabled();
    // Comes before the deselection below: editing_ is then already false, so a Deselect that
    // follows can't send endEdit again.
    finish();
    if (theEvents().selected() == object()) theEvents().select(nullptr);  // so that it can be selected again
}
void InputField::finish() {
    if (!editing_) return;
    editing_ = false;
    composing_.clear();
    if (caretImage_) caretImage_->object()->setActive(false);
    endEdit(text_);
}

// ---- What is seen ----

std::string InputField::shownText() const {
    std::u32string all = charactersOf(text_);
    // The unfinished words are shown at the caret without being part of text_. A password gets one
    // star for each character, not for each byte, so caret positions still match.
    all.insert(std::min(caret_, all.size()), composing_);
    return content == FieldContent::Password ? std::string(all.size(), '*') : utf8(all);
}
std::size_t InputField::shownCaret() const { return caret_ + composing_.size(); }

void InputField::pointAt(const PointerEvent& event) {
    // While composing, the label holds characters that text_ doesn't have, so a place in it can't
    // be turned into a caret position.
    if (!label || !composing_.empty()) return;
    const Area area = label->rect()->area();
    const Vector2 at = event.positionIn(label->object()) - Vector2(area.left, area.top);
    // lines_ knows just the visible part: with first_ at 3, a hit on its character 2 puts the
    // caret at 5.
    caret_ = first_ + static_cast<std::size_t>(lines_.characterAt(at));
    blinkStart_ = theClock().unscaledTime();
}

void InputField::showState() {
    Control::showState();
    if (placeholder) placeholder->tint.a = text_.empty() && composing_.empty() ? 1 : 0;
    if (!label) return;
    // Must come before showCaret(), which reads first_ and lines_ as they are set here.
    showText();
    showCaret();
}

/// Shows the text. A field of one line shows the part around the caret that there is room for.
void InputField::showText() {
    const Vector2 room = label->rect()->size();
    label->tags = false;
    label->wrap = multiline;
    const TextStyle style = label->style();
    std::u32string all = charactersOf(shownText());
    if (!multiline) {
        // Measures the whole line at first; at the end of the function lines_ is set again to the
        // visible part, which the caret and clicks rely on.
        lines_.set(utf8(all), style);
        const auto x = [&](std::size_t character) { return lines_.caret(static_cast<int>(character)).left; };
        // Without editing the caret counts as 0, which brings first_ back to 0 and shows the
        // beginning of the text.
        const std::size_t caret = editing_ ? std::min(shownCaret(), all.size()) : 0;
        // With characters 10 wide, room for 50 and the caret at the end of 8, the first loop moves
        // first_ from 0 to 3. When two are deleted there, the second loop brings it back to 1, so
        // the 5 characters left over fill the room.
        first_ = std::min({first_, caret, all.size()});
        while (first_ < caret && x(caret) - x(first_) > room.x) ++first_;
        while (first_ > 0 && x(all.size()) - x(first_ - 1) <= room.x) --first_;  // no gap at the end
        // At least one character stays, if there is one, even when the room is too narrow for it.
        std::size_t end = all.size();
        while (end > first_ + 1 && x(end) - x(first_) > room.x) --end;
        all = all.substr(first_, end - first_);
    } else {
        first_ = 0;
    }
    label->text = utf8(all);
    lines_.set(label->text, style, room.x, room.y);
}

void InputField::showCaret() {
    // Lit for the first 0.6 of each second: 2.7 seconds after the last key the remainder is 0.7,
    // so it is dark. Unscaled time keeps it blinking when the game's time is slowed or stopped.
    const bool lit = editing_ && std::fmod(theClock().unscaledTime() - blinkStart_, 1.0) < 0.6;
    if (!caretImage_) {
        if (!lit) return;
        const auto object = make<SceneObject>("Caret");
        caretImage_ = object->add<Image>();
        // Otherwise the caret could catch presses that are meant for the field.
        caretImage_->catchesPointer = false;
        object->transform()->setParent(label->transform(), false);
        const Ref<RectTransform> rect = caretImage_->rect();
        // The anchor is the label's upper left corner, from which caretInLabel() measures; the
        // pivot is the caret's own lower left corner, which is the point set below.
        rect->anchorMin = rect->anchorMax = {0, 1};
        rect->pivot = {0, 0};
    }
    if (caretImage_->object()->isActive() != lit) caretImage_->object()->setActive(lit);
    if (!lit) return;
    const Area at = caretInLabel();
    caretImage_->color = label->color;
    caretImage_->rect()->sizeDelta = {2, at.top - at.bottom};
    caretImage_->rect()->setAnchoredPosition({at.left, at.bottom});
}

/// From the label's upper left corner.
Area InputField::caretInLabel() const {
    // The smaller value is subtracted because these are unsigned: a first_ beyond the caret gives
    // 0 instead of wrapping round.
    return lines_.caret(static_cast<int>(shownCaret() - std::min(first_, shownCaret())));
}

Area InputField::caretOnScreen() const {
    const Ref<Canvas> canvas = Canvas::around(*object());
    if (!canvas || !label) return {};
    const Area area = label->rect()->area(), at = caretInLabel();
    const auto onScreen = [&](float x, float y) {
        return canvas->toScreen(label->rect()->toWorld({area.left + x, area.top + y}));
    };
    const Vector2 from = onScreen(at.left, at.bottom), to = onScreen(at.right, at.top);
    return {from.x, from.y, to.x, to.y};
}
