"""What rises behind the band of a result: 400 x 150 each, cut off below where the dialog begins."""
from .draw import light, oval, shade
from .emblems import present, sword
from .goods import hoard, one
from .items import PAW, Sign
from .props import BLUE, BONE, GOLD, RED, TEAL, Placed, cord, corners, drawn, leaf, mark, paint, solid, star, twinkle

SHIELD = '0,-62* 30,-52 56,-52* 56,10 34,52 0,72* -34,52 -56,10 -56,-52* -30,-52'


def gift():
    def coins(side):
        return [one('gold', side * x, y, s, side * r) for x, y, s, r in ((168, 66, .36, 20), (140, 58, .4, -10), (150, 8, .26, 30), (82, -40, .24, -20))]
    return [*coins(-1), *coins(1), Placed(present(TEAL, BONE), -96, 36, .8, -12), Placed(present(), 98, 38, .76, 12), Placed(hoard('gold'), 0, 4, 1.5), one('diamond', -126, -22, .32, -18), one('diamond', 118, -24, .26, 18),
            twinkle(-84, -48, 13, '#fff6c8'), twinkle(176, -18, 10, '#fff6c8'), twinkle(-176, 24, 9, '#fff6c8')]


def victory():
    wing = [solid(f'0,30* {-length * .5},{y + 30} {-length},{y}* {-length * .45},{y - 2} 0,-10*', c, sh=5)
            for length, y, c in ((140, 22, shade(GOLD, .12)), (156, -14, GOLD), (146, -56, light(GOLD, .3)))]
    shield = solid(SHIELD, GOLD, Placed([paint(SHIELD, BLUE), paint('0,-70* 70,-70* 70,80* 0,80*', '#33206b', .16)], 0, 2, .8, line=0), Sign(PAW, BONE, 0, -12, 1.4))
    return [Placed(wing, -38, 30), Placed(wing, 38, 30, flip=True), Placed(sword(), -44, -6, 1.45, -40), Placed(sword(RED), 44, -6, 1.45, 40), Placed([shield], 0, 6),
            *(Placed([solid(star(0, 0, 13), light(GOLD, .3), sh=2)], x, -52, r=x / 8) for x in (-132, 132))]


def defeat():
    stone = '#8d88a8'
    broken = [solid(corners('-10,-30 -3,-22 2,-34 10,-24 10,20 -10,20'), '#c4c8dc', sh=0, hi=0), *sword(shade(stone))[1:]]
    shield = solid(SHIELD, stone, Placed([paint(SHIELD, '#a8505a')], 0, 2, .8, line=0), Sign(PAW, '#d8c0b8', 0, -6, 1.4), mark('M14 -60L2 -30L18 -14L4 10L12 34', w=5))
    flag = [solid(corners('0,-70 66,-58 50,-46 64,-30 40,-28 50,-12 0,-22'), '#a8505a', paint(oval(24, -46, 6), shade(stone, .6))), cord('M0 -74V70', '#8f6a58', 7)]
    return [Placed(flag, -74, 14, 1, -16, flip=True), Placed(broken, 92, 36, 1.5, -156), Placed([shield], 0, 20, 1, -10), Placed(leaf('#9a8a6a'), 150, 20, .5, 50), Placed(leaf('#9a8a6a'), -160, 56, .45, -70)]


def pictures(k, single):
    return [single(k, f'crest_{shapes.__name__}', 400, 150, lambda: drawn(k, shapes(), 200, 76, 100, 3), ['Interface'], zoom=1.5) for shapes in (gift, victory, defeat)]
