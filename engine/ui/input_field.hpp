// A text that players type. An input method shows its unfinished words here, too.
#pragma once
#include "control.hpp"
#include "image.hpp"
#include "label.hpp"

// clang-format off
ENUM(FieldContent, int,
    Anything,
    Integer,
    Decimal,
    Letters,    // and digits: no signs, no spaces
    Password)   // shown as stars
// clang-format on

class InputField : public Control, public TypingTarget {
    CLASS(InputField, Control);

public:
    FIELD(Ref<Label>, label);
    FIELD(Ref<Graphic>, placeholder);  // seen while the field is empty
    FIELD(FieldContent, content) = FieldContent::Anything;
    FIELD(int, characterLimit) = 0;  // 0: none
    FIELD(bool, multiline) = false;
    FIELD(Event<std::string>, valueChanged);
    FIELD(Event<std::string>, endEdit);  // the player has finished typing
    FIELD(Event<>, entered);             // finished by the enter key

    const std::string& text() const { return text_; }
    void setText(const std::string& text);
    bool isEditing() const { return editing_; }
    /// What is typed goes here from now on, as after a tap.
    void focus();

    void disabled() override;
    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void typed(const InputEvent& event) override;
    Area caretOnScreen() const override;

protected:
    void showState() override;

private:
    bool accepts(char32_t character, const std::u32string& text, std::size_t at) const;
    void change(std::u32string text, std::size_t caret);
    void insert(const std::u32string& characters);
    void press(Key key);
    void finish();
    void pointAt(const PointerEvent& event);
    std::string shownText() const;
    std::size_t shownCaret() const;
    void showText();
    void showCaret();
    Area caretInLabel() const;

    FIELD(std::string, text_);
    bool editing_ = false;
    std::size_t caret_ = 0;  // characters before it
    std::u32string composing_;
    std::size_t first_ = 0;  // the first character that is shown: a long line is shown in part
    TextLines lines_;        // the lines of the part that is shown
    Ref<Image> caretImage_;
    double blinkStart_ = 0;
};
