"""The screen around the world: empty panels at its edges, which dialogs of their own fill."""
from interface import dialog, panel

EDGES = {"PanelCenterLeft": (0, 0.5), "PanelTopLeft": (0, 1), "PanelButtomRight": (1, 0), "PanelButtom": (0.5, 0), "PanelTopRight": (1, 1),
         "PanelTop": (0.5, 1), "PanelButtomLeft": (0, 0), "PanelTopquan": (0.5, 1), "PanelCenterCommon": (0.5, 0.5)}


def template():
    return dialog(*[panel(name, (0, 0), hangs=edge) for name, edge in EDGES.items()], behind=None)
