"""What players may change: how loud, how near, what is shown, and what automatic fighting may use. Its script is DialogSettings.lua."""
from interface import check_box, dialog, slider, text, window

SLIDERS = {"Music": ("音乐", 0, 1), "Sounds": ("音效", 0, 1), "View": ("视野", 0.8, 1.2), "Health": ("回春丹", 0, 0.95), "Mana": ("凝神露", 0, 0.95)}
SHOWN = {"ShowMonsterName": "怪物名字", "ShowBloodBar": "血条", "ShowNumberBloodHUD": "血量数字", "ShowNumberDamageHUD": "伤害数字", "SkillEffect": "他人特效"}
SKILLS = 2  # as many as a job has that fights choose by themselves


def heading(name, shown, x, y):
    return text(name, shown, (340, 40), 22, "#8a3a1a", hangs=(0, 1), at=(x, y), bold=True)


def boxes(names, y):
    return [check_box(name, shown, (180, 64), hangs=(0, 1), at=(500 + 180 * (i % 2), y - 60 * (i // 2))) for i, (name, shown) in enumerate(names)]


def template():
    rows = []
    for i, (name, (shown, least, most)) in enumerate(SLIDERS.items()):
        place = {"hangs": (0, 1), "at": (40, -70 - 72 * i)}
        rows += [text(name + "Caption", shown, (80, 64), **place), slider(name, 260, least, least, most, hangs=(0, 1), at=(124, place["at"][1])),
                 text(name + "Text", "", (100, 64), 20, hangs=(0, 1), at=(392, place["at"][1]))]
    below = -140 - 60 * ((len(SHOWN) + 1) // 2)
    skills = boxes([(f"Skill{i + 1}", "") for i in range(SKILLS)], below)
    for box in skills:
        box["children"].append(text(box["name"] + "Name", "", (126, 64), hangs=(0, 0.5), at=(54, 0)))
    return dialog(window("设置", (900, max(470, 150 - below)), *rows, heading("ShownTitle", "显示", 504, -56), *boxes(SHOWN.items(), -92), heading("SkillsTitle", "自动战斗时使用", 504, below + 36), *skills), sound=2)
