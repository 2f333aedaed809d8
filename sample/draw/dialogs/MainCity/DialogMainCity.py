"""The screen around the world: empty panels at its edges, which dialogs of their own fill."""
from interface import dialog, panel

EDGES = {"PanelCenterLeft": (0, 0.5), "PanelTopLeft": (0, 1), "PanelButtomRight": (1, 0), "PanelButtom": (0.5, 0), "PanelTopRight": (1, 1),
         "PanelTop": (0.5, 1), "PanelButtomLeft": (0, 0), "PanelTopquan": (0.5, 1), "PanelCenterCommon": (0.5, 0.5)}


def template():
    panels = {name: panel(name, (0, 0), hangs=edge) for name, edge in EDGES.items()}
    panels["PanelButtom"] = panel("PanelButtom", (0, 0), hangs=(0, 0), to=(1, 0), pivot=(0.5, 0))  # as wide as the screen
    return dialog(*panels.values(), behind=None)
