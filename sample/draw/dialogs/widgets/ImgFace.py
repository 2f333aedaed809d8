"""One digit of a number in pictures."""
from interface import node


def template():
    return node("digit", (28, 38), {"class": "Image", "catchesPointer": False}, hangs=(0, 0.5), pivot=(0.5, 0.5))
