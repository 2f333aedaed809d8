"""All that was said, and a place to answer. Its script is DialogChatSystem.lua."""
from interface import button, check_box, dialog, input_field, list_view, panel, text, window

CHANNELS = {"World": "世界", "Near": "附近", "Group": "队伍", "Clan": "行会", "Private": "私聊"}


def template():
    line = button("Line", "", (840, 58), "field", 20)
    line = panel("Said", (840, 58), {**line, "children": [text("Words", "", (816, 58), 18, hangs=(0, 0.5), at=(12, 0), tags=False, cut=True)]})
    channels = panel("Channels", (700, 64), *[
        check_box(name, shown, (130, 64), on=name == "World", group="window/Channels", hangs=(0, 0.5), at=(138 * i, 0))
        for i, (name, shown) in enumerate(CHANNELS.items())], hangs=(0, 0), at=(34, 94))
    channels["components"].append({"class": "ToggleGroup"})
    return dialog(window("聊天", (910, 620), list_view("Lines", (844, 390), line, hangs=(0, 1), at=(33, -58)), channels,
                         text("Partner", "", (180, 64), 18, hangs=(1, 0), at=(-34, 94), tags=False),
                         input_field("Message", "说点什么……", (660, 64), hangs=(0, 0), at=(34, 24), characterLimit=60),
                         button("Send", "发送", (170, 64), hangs=(1, 0), at=(-34, 24))), sound=2)
