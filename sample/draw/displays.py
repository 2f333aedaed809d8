"""What hangs over the figures: names and lives. The rows stand on each other, from their `idx`."""
from pathlib import Path
import templates
from interface import PALE, below, colour, image, label, node, sliced

SHADE = colour("#1a1014")
LIFE = (74, 9)


def row(idx, name, size, *components, gap=0, **more):
    return node(name, size, *components, {"class": "VyHUDSortItem", "idx": idx, "sizeDelta_under": gap}, pivot=(0.5, 0.5), **more)


def words(size, tint=PALE, **members):
    return label("", size, tint, shade=SHADE, wrap=False, tags=False, **members)


def life(look):
    """A frame that the bar fills, and its numbers above."""
    fill = image(look, type="Filled", fillMethod="Horizontal", fillOrigin="Left", catchesPointer=False)
    return [row(0, "life", LIFE, at=(0, 6), children=[
                node("frame", LIFE, sliced("life_frame", catchesPointer=False)), node("fill", (LIFE[0] - 2, LIFE[1] - 2), fill)]),
            row(1, "digits", (120, 15), words(13, bold=True), gap=3)]


def display(klass, *rows, **members):
    """The actor's place above its head is where the lowest row begins."""
    parts = {"name_Text": below("offset/name", "Label"), **members}
    offset = node("offset", (0, 0), pivot=(0.5, 0.5), children=[*rows, row(2, "name", (300, 22), words(18, bold=True), gap=1)])
    return node("display", (0, 0), {"class": klass, **parts}, hangs=(0, 0), pivot=(0.5, 0), children=[offset])


def with_life(klass, look, digits, *rows, **members):
    return display(klass, *life(look), *rows, hpSlider=below("offset/life/fill", "Image"), hpBg=below("offset/life/frame"),
                   hpGroup=below("offset/life"), hpDigit=below("offset/digits"), **{digits: below("offset/digits", "Label")}, **members)


def player(klass, look):
    return with_life(klass, look, "hp_mp_Text", row(3, "guild", (300, 20), words(16, "#a8e4ff")),
                     playerTitle1_Text=below("offset/guild", "Label"))


DISPLAYS = {
    "player": lambda: player("VyPlayerHUDCtrl", "life_green"), "network": lambda: player("VyNetWorkHUDCtrl", "life_blue"),
    "monster": lambda: with_life("VyMonsterHUDCtrl", "life_red", "HPMP_Text"),
    "pet": lambda: with_life("VyPetHUDCtrl", "life_green", "HPMP_Text"),
    "npc": lambda: display("VyNpcHUDCtrl", node("picture", (10, 10), image("arrow", catchesPointer=False), at=(0, 12), active=False),
                           name_Sp=below("offset/picture", "Image"))}


def save():
    for kind, made in DISPLAYS.items():
        templates.save(f"{kind}_hud_uguiver", made(), Path("UITemplate"))
