"""The twenty great runes, and the shrine and mortar of the rune screens. A sign says what its rune gives, the setting how far down the chain it lies."""
from .altar import GLOW, LETTERS, STONE, stroke
from .draw import INK, light, oval, shade
from .emblems import sword, swords
from .gear import path
from .items import ITEMS
from .medals import wings
from .props import BLUE, BONE, GOLD, RED, SILVER, TEAL, WOOD, Placed, around, cord, corners, drawn, gleam, inlay, jewel, leaf, mark, paint, slab, solid, star, tongue, twinkle
from .widgets import clip, glow

STEEL = '#dfe7f8'
HEART = 'M0 42C-30 20 -44 4 -44 -14C-44 -42 -10 -46 0 -20C10 -46 44 -42 44 -14C44 4 30 20 0 42Z'
SHIELD = '0,-46* 20,-38 40,-38* 40,8 24,34 0,47* -24,34 -40,8 -40,-38* -20,-38'


def bolt():
    return [solid(corners('2,-50 30,-50 12,-14 34,-14 -18,52 -4,8 -30,8'), '#ffe25a', sh=6)]


def target():
    rings = [paint(oval(-4, 4, r), c) for r, c in ((29, BONE), (19, RED), (9, GOLD))]
    return [solid(oval(-4, 4, 40), RED, *rings, sh=0), Placed([cord('M0 0L34 -34', WOOD, 6), solid(corners('24,-26 26,-44 38,-52 38,-38 52,-38 44,-26'), BLUE, sh=0)], -4, 4)]


def feather():
    vane = solid('0,36* -20,16 -22,-4* -12,0* -20,-18 -10,-42 6,-58* 20,-34 22,-14* 12,-8* 21,0* 16,20', '#ffffff', paint(slab(0, -60, 30, 100, 0), '#8fe4dc'), sh=0)
    return [Placed([vane, cord('M0 54L1 -30', TEAL, 4)], r=32)]


def heart():
    return [solid(HEART, '#ff5f74', gleam(-24, -20, 5, 10), sh=8)]


def shield():
    return [solid(SHIELD, STEEL, Placed([paint(SHIELD, BLUE), paint(star(0, -2, 26), GOLD)], s=.76, line=0))]


def eye():
    rays = [solid(corners('-7,-26 0,-50 7,-26'), GOLD, sh=0)]
    return [*(Placed(rays, 0, 4, r=r, line=0) for r in (-42, 0, 42)),
            Placed([solid('-50,0* 0,-27 50,0* 0,27', '#ffffff', paint(oval(0, 0, 22), '#ff9a2e'), paint(oval(0, 0, 7, 17), INK), gleam(-9, -9, 5, 5), sh=0)], 0, 10)]


def comet():
    return [Placed(tongue('#ff7a3a', '#ffd76a'), 8, -8, r=45, line=0), Placed([solid(star(0, 0, 32, .52), '#fff3a0', sh=4)], -16, 16, r=-12)]


def whirlwind():
    return [Placed([solid(oval(0, 0, rx, 12), c, sh=5)], x, y, r=-8) for x, y, rx, c in ((-2, 38, 11, '#ffc03d'), (8, 22, 20, '#ffd75e'), (4, 5, 29, '#ffe98a'), (-4, -13, 38, '#fff3b0'), (0, -32, 45, '#ffffff'))]


def tower():
    wall = corners('-32,44 -26,-12 -36,-20 -36,-44 -20,-44 -20,-33 -8,-33 -8,-44 8,-44 8,-33 20,-33 20,-44 36,-44 36,-20 26,-12 32,44')
    return [solid(wall, SILVER, mark('M-26 -13H26M-28 4H-14M12 0H27', shade(SILVER, .5), 3), paint('M-12 46V22a12 12 0 0 1 24 0V46Z', '#5a3a58'))]


def claws():
    return [Placed([solid('8,-48* 11,-6 -8,48* -9,0', '#ffb04a', paint('6,-34* 4,0 -6,34* -3,0', '#fff6c8'), sh=0)], x, x * .2, s, 18) for x, s in ((-27, .84), (0, 1.08), (27, .84))]


def shell():
    plates = mark('M-13 -16H13L21 3L12 20H-12L-21 3ZM-13 -16L-22 -32M13 -16L22 -32M21 3H46M-21 3H-46', shade(TEAL, .6), 3.4)
    return [solid('-42,24* -36,-14 0,-36 36,-14 42,24*', '#4fd0c0', plates), solid(slab(-48, 18, 96, 16, 8), BONE, sh=4)]


def sprout():
    return [cord('M0 44V0', '#8fd85a', 8), Placed(leaf('#8fe05a'), -2, 14, 1.1, -52), Placed(leaf('#b4f06a'), 0, 6, 1.2, 34)]


def axe():
    blade = [solid('4,-26* 20,-30 32,-44* 45,-14 32,16* 20,2 4,-2*', STEEL, paint('32,-44* 35,-14 32,16* 60,16* 60,-44*', '#ffffff'))]
    return [Placed([Placed(blade, line=0), Placed(blade, flip=True, line=0), solid(slab(-6, -42, 12, 94, 5), WOOD, sh=0), jewel(0, -14, 9, RED)], r=18)]


def helm():
    return [solid('-8,-26* -12,-46 10,-54 34,-42* 12,-38 8,-26*', RED, sh=3),
            solid('0,-34 28,-22 35,8 32,44* 0,36* -32,44* -35,8 -28,-22', STEEL, paint(corners('-25,-2 25,-2 25,10 7,14 7,44 -7,44 -7,14 -25,10'), INK), mark('M0 -34V-6', GOLD, 8))]


def chalice():
    return [solid('-24,46* -7,32 -7,4* 7,4* 7,32 24,46*', GOLD, sh=3), solid('-36,-30* 36,-30* 26,2 0,15 -26,2', GOLD, sh=7), inlay(oval(0, -30, 36, 11), '#7af08a'), Placed(heart(), 0, -2, .26, line=1)]


def mountain():
    snow = paint(corners('-6,-50 24,-8 8,-14 -2,-2 -12,-14 -32,-6'), '#ffffff')
    return [solid(corners('26,-18 52,36 0,36'), '#6f94dc', sh=0), solid(corners('-6,-46 38,36 -50,36'), '#8fc0f8', paint(corners('-6,-46 38,36 4,36'), '#6f9ce8'), snow, sh=0)]


def tree():
    crown = '0,-48 20,-40* 40,-28 42,-10* 38,12 16,12* 0,16 -16,12* -38,12 -42,-10* -40,-28 -20,-40*'
    return [solid('-22,48* -8,32 -8,0* 8,0* 8,32 22,48*', '#d8985a', sh=0), solid(crown, '#7ade5a', *(jewel(x, y, 7, '#ff5f74') for x, y in ((-22, -10), (0, -27), (21, -7))), sh=8)]


def sun():
    return [solid(star(0, 0, 52, .62, 12), '#ff9a2e', sh=0), inlay(oval(0, 0, 29), '#fff08a'), Placed(sword(RED), s=.92)]


MIGHT, GUARD, LIFE, HASTE = '#e0487e', '#5a68e8', '#2fa890', '#a45af0'
# In the order of runeInfoList.csv: the sign, and the colour of the stone.
GREAT = ((bolt, HASTE), (target, HASTE), (feather, HASTE), (heart, HASTE), (lambda: [Placed(sword(RED), r=42)], HASTE),
         (shield, HASTE), (eye, HASTE), (comet, HASTE), (whirlwind, HASTE), (tower, HASTE), (claws, HASTE),
         (shell, GUARD), (sprout, LIFE), (axe, MIGHT), (helm, GUARD), (chalice, LIFE), (swords, MIGHT), (mountain, GUARD), (tree, LIFE), (sun, MIGHT))


def stone(c):
    outer, inner = around(8, 42, turn=22.5), around(8, 33, turn=22.5)

    def outline(places):
        return corners(' '.join(f'{x:.1f},{y:.1f}' for x, y in places))
    tones = (light(c, .2), c, shade(c, .25), shade(c, .35), shade(c, .15), light(c, .2), light(c, .45), light(c, .6))
    facets = [paint(outline((outer[i], outer[(i + 1) % 8], (0, 0))), tone) for i, tone in enumerate(tones)]
    return [solid(outline(outer), c, *facets, sh=0, hi=0), inlay(outline(inner), shade(c, .55), paint(oval(0, 0, 25), shade(c, .25)), sh=0)]


def setting(place):
    """Copper, silver, gold; then wings, and at last a crown."""
    if place <= 5:
        return [solid(star(0, 0, 52, .62, 4), '#f0a060', sh=3)]
    if place <= 11:
        return [solid(star(0, 0, 52, .76, 8), STEEL, sh=3)]
    gold = [solid(star(0, 0, 52, .78, 16), GOLD, sh=3)]
    if place <= 14:
        return gold
    spread = [Placed(wings('#ffffff' if place <= 17 else '#ffe27a'), 0, -8, 1.08, line=0), Placed(gold, s=.92)]
    return spread if place <= 17 else [solid(corners('-22,-32 -27,-54 -12,-46 0,-58 12,-46 27,-54 22,-32'), GOLD, sh=0), *spread]


def great_rune(k, place):
    sign, colour = GREAT[place - 1]
    return drawn(k, [*setting(place), Placed(stone(colour), s=.96), Placed(sign(), s=.6, line=1.8), twinkle(-25, -27, 7)], 50, 52, 86 if place > 14 else 88, 2.2)


def shrine(k, w, h):
    """A niche in the rock with a plinth; the game lets a rune hover over it."""
    x, floor = w / 2, h - 64
    s = k.rect(0, 0, w, h, 0, '#2f2560') + path(f'M{x - 128} {h}V140a128 128 0 0 1 256 0V{h}Z', '#493a8c') + path(f'M{x - 104} {h}V140a104 104 0 0 1 208 0V{h}Z', '#251c4e')
    s += ''.join(f'<g transform="rotate({a} {x} 140) translate({x} 24) scale(.8)" opacity=".8">{stroke(LETTERS[i % len(LETTERS)], GLOW, 2.4)}</g>' for i, a in enumerate(range(-90, 91, 15)))
    s += glow(k, x, 124, 130, '#b48cff', .75) + k.rect(0, floor, w, 64, 0, '#241b4a')
    for side in (-1, 1):
        for out, tall, lean, c in ((178, 1.25, 6, '#5fb8e8'), (146, .8, -14, '#d878d8'), (198, .7, 22, '#8a7af0')):
            prism = [solid(corners('-15,0 -19,-62 0,-88 19,-62 15,0'), c, paint(corners('0,-88 -19,-62 -15,0 -2,0'), light(c, .4)), sh=0, hi=0)]
            s += drawn(k, [Placed(prism, s=tall, r=side * lean, line=0)], x + side * out, floor + 14, 100, 2)
    plinth = [solid(corners('-58,0 58,0 72,26 -72,26'), STONE, sh=8), solid(oval(0, 0, 66, 12), light(STONE, .25), paint(oval(0, 0, 46, 7), GLOW), sh=0)]
    return clip(k, 0, 0, w, h, 0, s + drawn(k, plinth, x, floor + 4, 100))


def mortar(k):
    """200 x 200, heaped with powder; pieces fall into it."""
    c = light(STONE, .3)
    pieces = [Placed(ITEMS[f'rune_{name}'](), x, y, .36, r) for name, x, y, r in (('red', -58, -46, -20), ('yellow', -22, -72, 14), ('blue', -16, -32, 30), ('green', 18, -56, -12))]
    return drawn(k, [solid(oval(0, 6, 78, 18), shade(c, .4), sh=0), Placed([solid('-9,-70 9,-70 15,20 -15,20', BONE, sh=0)], 46, -14, r=32),
                     Placed([solid('-66,14* -30,-8 0,-18 30,-6 66,14* 0,30', '#c9a0ff', twinkle(-24, 4, 7), twinkle(16, -2, 5), sh=0)]), *pieces, solid(slab(-46, 72, 92, 18, 8), c),
                     solid('-78,6* 0,22 78,6* 58,58 0,78 -58,58', c, *(Placed([mark(LETTERS[i], '#ecdcff', 2.4)], x, y, 1.3, line=0) for i, x, y in ((0, -42, 39), (5, 0, 47), (6, 42, 39))), sh=10)], 100, 102, 100, 3)


def pictures(k, single):
    return [*(single(k, f'Rune_Prime{place:02}', 100, 100, lambda: great_rune(k, place), ['Rune']) for place in range(1, len(GREAT) + 1)),
            single(k, 'RuneShrine', 400, 280, lambda: shrine(k, 400, 280), ['Rune'], 'lands', 1.5),
            single(k, 'RuneMortar', 200, 200, lambda: mortar(k), ['Rune'], 'lands', 1.5)]
