"""What players can be: each of the three callings as a man and a woman, in full and as a face."""
from figures import body, sorceress, swordsman, turned
from solid import render

ROBES = {"zhan": ((0.66, 0.2, 0.15), (0.95, 0.85, 0.6), (0.2, 0.16, 0.2)),  # robe, trim and sash
         "fa": ((0.18, 0.34, 0.68), (0.85, 0.93, 1), (0.95, 0.78, 0.35)),
         "dao": ((0.2, 0.5, 0.38), (0.93, 0.95, 0.85), (0.5, 0.33, 0.2))}
BOOTS, WIDE = (0.2, 0.15, 0.16), {"sleeve": 0.125, "hem": 0.36}  # women's sleeves and hems
BODY = len(body(0, *[(0, 0, 0)] * 4)[0])  # the parts that wear them


def hero(calling, is_woman):
    robe, trim, sash = ROBES[calling]
    figure = sorceress(0, 0) if is_woman else swordsman(0, 0)
    clothes, _ = body(0, robe, trim, sash, BOOTS, stride=0, **(WIDE if is_woman else {}))
    return turned(clothes + figure[BODY:], 180 - 18)


def face(who):
    return render(hero(*who), 96, 96, 112, (48, -56))


def figure(who):
    return render(hero(*who), 300, 400, 215, (150, 50))


def sprites(painters, draw, prefix=""):
    everybody = {prefix + ("nv" if is_woman else "nan") + calling: (calling, is_woman) for calling in ROBES for is_woman in (False, True)}
    for name, image in painters.draw(draw, everybody, 1):
        yield name, image, {}


def faces(painters):
    return sprites(painters, face, "face_")


def figures(painters):
    return sprites(painters, figure)
