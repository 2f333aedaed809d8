"""The box that asks. It's needed before there is any other content."""
from interface import button, dialog, node, text, window

WHERE = "built in"


def template():
    answers = node("answers", (560, 72), {"class": "LineLayout", "spacing": 50, "alignment": "MiddleCenter"}, hangs=(0.5, 0), at=(0, 36), children=[
        button("BtnCancel", "取消", (210, 72), "button_jade", text_name="BtnCancelText"),
        button("BtnSubmit", "确定", (210, 72), text_name="BtnSubmitText")])
    box = window("提示", (640, 360), text("TipsText", "", (540, 180), 26, horizontal="Center", smallestSize=16, at=(0, 38)),
                 answers, close="CloseBtn")
    box["children"][-1]["active"] = False
    return dialog(box)
