/*
 * Unfolds a copy of the template list on top of a transparent button that fills the canvas, and
 * folds it by destroying that button. open() builds both, and fill() turns the first toggle into a
 * row for each option. Only weak references to the cover and the copy are kept, so the scene alone
 * decides how long they live.
 */
#include "drop_down.hpp"
#include "canvas.hpp"

DESCRIBE(DropDown) {
    METHODS(open, close);
    PROPERTY(value, value, setValue);
    READONLY(isOpen, isOpen);
}

void DropDown::setValue(int value) {
    // With 3 options, 7 becomes 2. Without options the upper bound is max(0, -1) = 0, so the value
    // is 0 and the caption empty.
    value = std::clamp(value, 0, std::max(0, options.size() - 1));
    if (value == value_) return;
    value_ = value;
    showState();
    valueChanged(value);
}
void DropDown::showState() {
    Control::showState();
    // The copy hangs below the cover, not the control, and so has to be moved after the template.
    if (const auto unfolded = unfolded_.get()) unfolded->setPosition(list->position());
    if (caption) caption->text = value_ < options.size() ? options[value_] : "";
}

void DropDown::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    Control::handle(kind, event);
    if (kind == UiEvent::PointerClick && isUsable()) open();
}
void DropDown::disabled() {
    Control::disabled();
    close();
}

void DropDown::open() {
    const Ref<Canvas> canvas = Canvas::around(*object());
    if (isOpen() || !list || !canvas) return;
    const auto cover = make<SceneObject>("DropDownCover");
    cover->transform()->setParent(canvas->transform(), false);
    const auto image = cover->add<Image>();
    image->color.a = 0;
    image->rect()->fillParent();
    cover->add<Button>()->clicked.add([self = Weak<DropDown>(this)] {
        if (self) self->close();
    });
    const auto unfolded = list->object()->clone(list->object()->parent());
    unfolded->transform()->setParent(cover->transform(), true);
    // Set, since the list may stretch with the control.
    unfolded->transform().as<RectTransform>()->setSize(list->size());
    opened_ = cover;
    unfolded_ = unfolded->transform();
    fill(*unfolded);
    unfolded->setActive(true);
}
void DropDown::close() {
    if (const Ref<SceneObject> cover = opened_.get()) cover->destroyNow();
}

void DropDown::fill(const SceneObject& unfolded) {
    const auto toggles = unfolded.getInChildren<Toggle>(true);
    if (toggles.empty()) throw Error("the list of " + object()->name + " has no toggle");
    const Ref<SceneObject> pattern = toggles[0]->object();
    const Ref<SceneObject> content = pattern->parent();
    const auto rect = content->transform().as<RectTransform>(), first = pattern->transform().as<RectTransform>();
    first->settle();
    const float height = first->size().y;
    // With the content's top at 50, the toggle at 20 and its own top at 10, the margin is 20; at a
    // height of 20, row 2 hangs at 60.
    const float margin = rect->area().top - first->localPosition.y - first->area().top;  // above the first one
    for (int i = 0; const Ref<SceneObject>& item : pattern->clones(options.size(), content)) {
        item->setActive(true);
        item->transform().as<RectTransform>()->hang(true, margin + height * static_cast<float>(i), height);
        for (const Ref<Label>& label : item->getInChildren<Label>(true)) label->text = options[i];
        const auto toggle = item->get<Toggle>();
        toggle->setOn(i == value_);
        // Added after setOn(), so that marking the current option can't close the list.
        toggle->valueChanged.add([self = Weak<DropDown>(this), i](bool) {
            if (!self) return;
            self->close();
            self->setValue(i);
        });
        ++i;
    }
    pattern->destroyNow();
    // The content already has room for one row: 4 rows of height 20 add 60.
    rect->setSize(rect->size() + Vector2(0, height * static_cast<float>(options.size() - 1)));
}
