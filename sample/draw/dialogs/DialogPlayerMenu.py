"""What can be done with another player, beside the world. Its script is DialogPlayerMenu.lua."""
from interface import GOLD, button, close_button, dialog, panel, text

CHOICES = {"Talk": "私聊", "Trade": "交易", "Invite": "邀请组队", "Join": "申请入队", "Friend": "加为好友", "Block": "拉黑", "Enemy": "加为仇人",
           "Guild": "行会邀请", "Equipment": "查看装备"}


def template():
    made = [button(name, shown, (138, 64), "button_jade", 20, hangs=(0, 1), at=(14 + 146 * (i % 3), -58 - 70 * (i // 3)))
            for i, (name, shown) in enumerate(CHOICES.items())]
    return dialog(panel("Menu", (458, 282), text("Who", "", (330, 44), 24, GOLD, hangs=(0, 1), at=(20, -8), bold=True, tags=False),
                        *made, close_button(), look="glass", hangs=(0.5, 0.5), at=(330, 40)), behind=None)
