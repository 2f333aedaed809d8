"""Tells of new power. It slides in from the right edge."""
from interface import below, image, node, panel


def template():
    return node("tip", (340, 70), {"class": "CanvasGroup", "blocksRaycasts": False},
                {"class": "AttackTipsCtrl", "ctrlCanvasGroup": below("", "CanvasGroup"), "m_NumPanel": below("Number", "VyUGUI.VyUGUIPanel")},
                hangs=(1, 0), pivot=(0, 0.5), at=(0, 450), children=[
        node("band", (340, 64), image("band", catchesPointer=False)),
        node("power", (148, 42), image("power", "ui_mian", catchesPointer=False), hangs=(0, 0.5), at=(36, 0)),
        panel("Number", (120, 40), hangs=(0, 0.5), at=(208, 0))])
