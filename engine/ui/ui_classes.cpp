/*
 * Hands the user interface's classes and enums to Names, and a selection of the classes to
 * Content.
 */
#include "ui_classes.hpp"
#include "canvas.hpp"
#include "drop_down.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"
#include "event_trigger.hpp"
#include "input_field.hpp"
#include "joystick.hpp"
#include "layout.hpp"
#include "quick_panel.hpp"
#include "scroll_area.hpp"

void addUiClasses() {
    Names::add<Button, Canvas, CanvasGroup, Control, DropDown, EventTrigger, Graphic, GridLayout, Image, InputField,
               Joystick, Label, LayoutElement, LayoutGroup, LineLayout, MeshEffect, PointerEvent, QuickPanel, RawImage,
               RectMask, RectTransform, ScrollArea, ScrollBar, SizeFitter, Slider, Toggle, ToggleGroup, Track>();
    Names::add<ChildAlignment, FillMethod, FillOrigin, FieldContent, ImageType, TrackDirection, UiEvent>();

    // Toggle, Slider and ScrollBar appear here only through their base Control; ScrollArea and
    // ToggleGroup derive straight from Component and are named one by one below.
    Content::allowKinds<Control, EventTrigger, Graphic, Joystick, LayoutGroup, MeshEffect>();
    Content::allow<Canvas, CanvasGroup, LayoutElement, RectMask, RectTransform, ScrollArea, SizeFitter, ToggleGroup>();
}
