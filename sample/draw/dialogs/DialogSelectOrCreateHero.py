"""Only holds the dialog that makes characters."""
from interface import dialog


def template():
    return dialog(behind=None)
