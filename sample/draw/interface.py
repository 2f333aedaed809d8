"""What dialogs are made of, measured on a screen of 1366 by 768 units. A finger needs 64 of them.

Functions with a `name` make an object with its control, which the dialog's script finds by that name. What else they are
given says where it is in its parent (`hangs`, `pivot`, `at` and `active` of node()), or is a member of the engine's
component. dialogs/DialogSample.py shows all of them."""
import math

PAPER_INK, PALE, GOLD, FAINT = "#4a3226", "#fff3d6", "#ffd978", "#a08a70"
TAP = 1  # the number of a tap's sound


# ---- Objects and the engine's components ----

def colour(text):
    return dict(zip("rgba", [int(text[i:i + 2], 16) / 255 for i in range(1, len(text), 2)]))


def pair(x, y):
    return {"x": x, "y": y}


def node(name, size, *components, hangs=(0.5, 0.5), to=None, pivot=None, at=(0, 0), children=(), active=True):
    """`hangs`: the part of its parent that it hangs on, 0 to 1, and stretches up to, if there is a `to`."""
    rect = {"class": "RectTransform", "anchorMin": pair(*hangs), "anchorMax": pair(*(to or hangs)),
            "pivot": pair(*(pivot or hangs)), "sizeDelta": pair(*size), "anchoredPosition": pair(*at)}
    made = {"name": name, "components": [rect, *components]}
    if not active:
        made["active"] = False
    if children:
        made["children"] = list(children)
    return made


def filling(name, *components, children=(), margin=(0, 0), active=True):
    """As large as its parent, less a margin on each side."""
    return node(name, (-2 * margin[0], -2 * margin[1]), *components, hangs=(0, 0), to=(1, 1), pivot=(0.5, 0.5), children=children,
                active=active)


def turned(degrees, made):
    half = math.radians(degrees) / 2
    made["components"][0]["localRotation"] = {"x": 0, "y": 0, "z": math.sin(half), "w": math.cos(half)}
    return made


def image(sprite, sheet="ui", **members):
    return {"class": "Image", "sprite": {"$asset": sheet, "bundle": f"resourcesab/sprite/{sheet.lower()}.package", "sprite": sprite}, **members}


def sliced(sprite, **members):
    return image(sprite, type="Sliced", **members)


def plain(tint, **members):
    return {"class": "Image", "color": colour(tint), **members}


def label(text, size, color=PALE, horizontal="Center", vertical="Middle", **members):
    return {"class": "Label", "text": text, "fontSize": size, "color": colour(color), "horizontal": horizontal,
            "vertical": vertical, "catchesPointer": False, **members}


def below(path, klass=None):
    """Refers to an object below the one that says so, or to its component."""
    return {"$below": path, **({"class": klass} if klass else {})}


# ---- Controls ----

def apart(more):
    """What says where it is, and the component's members."""
    place = {key: more.pop(key) for key in ("hangs", "to", "pivot", "at", "active") if key in more}
    return {**place, **more.pop("place", {})}, more


def text(name, shown, size, font=22, color=PAPER_INK, horizontal="Left", vertical="Middle", **more):
    place, members = apart(more)
    return node(name, size, label(shown, font, color, horizontal, vertical, **members), {"class": "VyUGUITextPro"}, **place)


def picture(name, sprite, size, sheet="ui", **more):
    place, members = apart(more)
    return node(name, size, image(sprite, sheet, catchesPointer=False, **members), {"class": "VyUGUIImage"}, **place)


def panel(name, size, *children, look=None, **place):
    """Several controls that are shown and hidden together."""
    return node(name, size, *([sliced(look)] if look else []), {"class": "VyUGUI.VyUGUIPanel"}, children=children, **place)


def button(name, shown, size=(180, 64), look="button", font=24, text_name=None, **place):
    """Scripts change its text through the button's Name; `text_name` makes a control of that, too."""
    words = filling(text_name or "label", label(shown, font, bold=True), *([{"class": "VyUGUITextPro"}] if text_name else []))
    return node(name, size, sliced(look), {"class": "Button"}, {"class": "VyUGUIButton", "soundID": TAP}, **place, children=[words])


def close_button(name="BtnClose", **place):
    """The cross in the upper right corner. It can be hit beside it, too."""
    return node(name, (84, 84), {"class": "EmptyCast"}, {"class": "Button", "targetGraphic": below("cross", "Image")},
                {"class": "VyUGUIButton", "soundID": TAP}, **{"hangs": (1, 1), "pivot": (0.5, 0.5), "at": (-14, -14), **place},
                children=[node("cross", (52, 52), image("close", catchesPointer=False))])


def check_box(name, shown, size=(180, 64), on=False, group=None, font=22, color=PAPER_INK, **place):
    """`group`: the path of an object with a ToggleGroup, from the template's root; one of its boxes is on."""
    toggle = {"class": "Toggle", "targetGraphic": below("box", "Image"), "mark": below("box/mark", "Image"), "isOn": on}
    if group is not None:
        toggle["group"] = {"$object": group, "class": "ToggleGroup"}
    return node(name, size, {"class": "EmptyCast"}, toggle, {"class": "VyUGUICheckBox"}, **place, children=[
        node("box", (40, 40), image("check_off", catchesPointer=False), hangs=(0, 0.5), at=(4, 0), children=[
            filling("mark", image("check_on", catchesPointer=False))]),
        node("label", (-54, 0), label(shown, font, color, "Left"), hangs=(0, 0), to=(1, 1), pivot=(1, 0.5))])


def drop_down(name, options, size=(220, 64), **place):
    row = node("row", (0, 60), {"class": "EmptyCast"}, {"class": "Toggle", "mark": below("chosen", "Image")}, hangs=(0, 1), to=(1, 1),
               pivot=(0.5, 1), at=(0, -6), children=[
        filling("chosen", plain("#c8862a50", catchesPointer=False), margin=(8, 2)),
        filling("label", label("", 22, PAPER_INK, "Left"), margin=(18, 0))])
    choice = {"class": "DropDown", "options": list(options), "caption": below("caption", "Label"), "list": below("list", "RectTransform")}
    return node(name, size, sliced("field"), choice, {"class": "VyUGUIDropdown"}, **place, children=[
        node("caption", (-62, 0), label("", 22, PAPER_INK, "Left"), hangs=(0, 0), to=(1, 1), pivot=(0, 0.5), at=(16, 0)),
        turned(-90, node("arrow", (24, 24), image("arrow", catchesPointer=False), hangs=(1, 0.5), pivot=(0.5, 0.5), at=(-30, 0))),
        node("list", (0, 72), sliced("field"), hangs=(0, 0), to=(1, 0), pivot=(0.5, 1), at=(0, -2), children=[row], active=False)])


def input_field(name, hint, size=(300, 64), **more):
    place, members = apart(more)
    typing = {"class": "InputField", "label": below("text", "Label"), "placeholder": below("hint", "Label"), **members}
    return node(name, size, sliced("field"), typing, {"class": "VyUGUIInputField"}, **place, children=[
        filling("hint", label(hint, 22, FAINT, "Left"), margin=(16, 0)), filling("text", label("", 22, PAPER_INK, "Left"), margin=(16, 0))])


def slider(name, width=300, value=0.5, minimum=0, maximum=1, whole=False, **place):
    sliding = {"class": "Slider", "minimum": minimum, "maximum": maximum, "wholeNumbers": whole, "value": value,
               "knob": below("track/knob", "RectTransform"), "fill": below("track/fill", "RectTransform"),
               "targetGraphic": below("track/knob", "Image")}
    return node(name, (width, 64), {"class": "EmptyCast"}, sliding, {"class": "VyUGUISlider"}, **place, children=[
        node("rail", (-20, 18), sliced("rail", catchesPointer=False), hangs=(0, 0.5), to=(1, 0.5), pivot=(0.5, 0.5)),
        filling("track", margin=(24, 0), children=[
            node("fill", (0, 10), sliced("bar_gold", catchesPointer=False), hangs=(0, 0.5), to=(1, 0.5), pivot=(0.5, 0.5)),
            node("knob", (44, 44), image("knob", catchesPointer=False))])])


def bar(name, size, look="bar_red", **place):
    """The control is the part that fills, by its FillAmount."""
    return node(name + "Frame", size, sliced("bar_frame", catchesPointer=False), **place, children=[
        node(name, (size[0] - 8, size[1] - 8), sliced(look, catchesPointer=False), {"class": "VyUGUIImage"}, hangs=(0, 0.5), at=(4, 0))])


def list_view(name, size, row, is_reused=True, sideways=False, **place):
    """`row`: an object that is copied for each entry; the script finds it as a panel, by its name."""
    scrolling = {"class": "ScrollArea", "horizontal": sideways, "vertical": not sideways, "viewport": below("Viewport", "RectTransform"),
                 "content": below("Viewport/Content", "RectTransform")}
    view = {"class": "VyUGUIListView", "isReUse": is_reused, "arrangement": "Horizontal" if sideways else "Vertical"}
    return node(name, size, {"class": "EmptyCast"}, scrolling, view, **place, children=[
        filling("Viewport", {"class": "RectMask"}, children=[node("Content", size, hangs=(0, 1))]), {**row, "active": False}])


def line_chart(name, size, **place):
    """The script hands its numbers to LineChartHelper."""
    look = {"class": "LineChartData", "MeshCellXSize": size[0] / 8, "MeshCellYSize": size[1] / 4, "MeshColor": colour("#4a322640"),
            "AxisColor": colour(PAPER_INK), "LineColors": [colour("#b03a2e")], "LineWidth": 3, "IsImaginaryLine": True,
            "LineNodeTemplate": below("node", "Button"), "TipTransform": below("tip", "RectTransform"), "TipText": below("tip/text", "Label")}
    return node(name, size, {"class": "LineChart", "catchesPointer": False}, look, {"class": "VyUGUI.VyUGUIPanel"}, **place, children=[
        node("node", (44, 44), {"class": "EmptyCast"}, {"class": "Button"}, hangs=(0, 0), pivot=(0.5, 0.5), active=False, children=[
            node("dot", (16, 16), image("knob", catchesPointer=False))]),
        node("tip", (100, 40), sliced("bubble", catchesPointer=False), hangs=(0, 0), pivot=(0.5, -0.4), active=False, children=[
            filling("text", label("", 20, PAPER_INK))])])


def rolling_number(name, places, font=30, **place):
    """Each of its places has a strip with the ten digits, of which one is seen."""
    width, height = font * 0.9, font * 1.5
    strip = [node(str(digit), (width, height), label(str(digit), font, PAPER_INK, bold=True), hangs=(0.5, 1), at=(0, -digit * height))
             for digit in range(10)]
    digits = [node(f"place{i}", (width, height), {"class": "RectMask"}, {"class": "VyUGUINumberJumpItem", "target": below("strip", "Image")},
                   hangs=(0, 0.5), at=(i * width, 0), children=[
        node("strip", (width, height * 10), plain("#00000000", catchesPointer=False), hangs=(0.5, 1), children=strip)]) for i in range(places)]
    rolling = {"class": "VyUGUINumberJumpCtrl", "group": below("", "CanvasGroup"),
               "m_NumberJumpItemPool": [below(f"place{i}", "VyUGUINumberJumpItem") for i in range(places)]}
    return node(name, (width * places, height), {"class": "CanvasGroup"}, rolling, {"class": "VyUGUI.VyUGUIPanel"}, **place, children=digits)


def item_cell(name, hint="", **place):
    """Its item's box is made by the script, below `place`, somewhat smaller than usual."""
    inside = node("place", (92, 92))
    inside["components"][0]["localScale"] = {"x": 0.8, "y": 0.8, "z": 1}
    return node(name, (76, 76), sliced("slot"), {"class": "Button"}, {"class": "VyUGUIButton", "soundID": TAP, "bScale": False}, **place,
                children=[filling("hint", label(hint, 18, FAINT)), inside])


# ---- Whole dialogs ----

def window(title, size, *children, close="BtnClose"):
    """Paper in a golden frame, in the middle of the screen, with a ribbon and a cross."""
    ribbon = node("ribbon", (max(260, 30 * len(title) + 150), 60), sliced("title", catchesPointer=False), hangs=(0.5, 1),
                  pivot=(0.5, 0.5), at=(0, -8), children=[node("title", (0, 0), label(title, 26, bold=True), hangs=(0, 0), to=(1, 1), at=(0, 3))])
    return node("window", size, sliced("panel"), children=[*children, ribbon, *([close_button(close)] if close else [])])


def dialog(*children, behind="#00000088", sound=0, hides_main=False):
    """The root: nothing behind it can be pressed. With `behind` None the screen stays in use."""
    parts = [plain(behind)] if behind else []
    parts.append({"class": "VyUGUI.VyUGUIPanel", "nSoundID": sound})
    if hides_main:
        parts.append({"class": "UIDialogParams"})
    return filling("dialog", *parts, children=children)


def hint(width, **place):
    """A bubble that points at what is below it; WorldPanel:hint() shows it."""
    words = text("HintText", "", (width - 20, 40), 20, PAPER_INK, "Center", place={"hangs": (0.5, 0.5), "at": (0, 5)})
    return node("Hint", (width, 56), sliced("bubble", catchesPointer=False), {"class": "VyUGUI.VyUGUIPanel"}, active=False, children=[words], **place)
