"""A short message that floats up."""
from interface import filling, image, label, node

WHERE = "both"


def template():
    band = node("band", (900, 64), image("band", catchesPointer=False), children=[filling("text", label("", 26, smallestSize=15), margin=(90, 4))])
    return filling("tip", {"class": "CanvasGroup", "blocksRaycasts": False}, {"class": "TipManager.CommonTip"}, children=[band])
