"""A market with 10,000 wares: the pattern for what dialogs show with lists, charts, rolling numbers and moving bars. Its
script is DialogSampleMarket.lua."""
from interface import PAPER_INK, button, dialog, filling, label, line_chart, list_view, node, plain, rolling_number, sliced, text, window


def template():
    ware = node("Ware", (430, 60), sliced("field"), {"class": "Button"}, {"class": "VyUGUIButton", "soundID": 1}, children=[
        text("WareName", "", (240, 60), hangs=(0, 0.5), at=(18, 0)),
        text("WarePrice", "", (150, 60), horizontal="Right", hangs=(1, 0.5), at=(-18, 0))])
    level = node("Trader", (440, 60), {"class": "ExperienceAnima"}, hangs=(0, 1), at=(520, -440), children=[
        filling("Frame", sliced("bar_frame", catchesPointer=False), {"class": "VyUGUIImage"}, margin=(0, 14), children=[
            filling("Fill", plain("#c8862a", catchesPointer=False, type="Filled", fillMethod="Horizontal", fillOrigin="Left", fillAmount=0),
                    {"class": "VyUGUIImage"}, margin=(5, 5))]),
        filling("Progress", label("", 18, bold=True), {"class": "VyUGUIText"})])
    return dialog(window(
        "集市", (1010, 640),
        list_view("Wares", (430, 500), ware, hangs=(0, 1), at=(50, -70)),
        line_chart("Prices", (440, 220), hangs=(0, 1), at=(520, -80)),
        text("PriceCaption", "现价", (80, 60), 24, PAPER_INK, hangs=(0, 1), at=(520, -350)),
        rolling_number("Price", 5, hangs=(0, 1), at=(610, -350)), level,
        button("BtnBuy", "买下", (200, 68), hangs=(0, 0), at=(640, 36)),
    ), sound=2)
