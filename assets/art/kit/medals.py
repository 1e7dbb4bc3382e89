"""The fourteen medals of the collector, from straw to star, and the case that they hang in."""
from .draw import INK, light, n, oval, shade
from .gear import BRASS, path
from .items import PAW, Sign, gem
from .props import BLUE, BONE, GOLD, GREEN, RED, SILVER, TEAL, VIOLET, Placed, around, corners, drawn, gleam, hole, inlay, jewel, leaf, mark, paint, slab, solid, star, twinkle
from .widgets import clip, glow


def paw(c, s=.95):
    """Struck into the metal."""
    return [Sign(PAW, shade(c, .42), 0, 1.6, s), Sign(PAW, light(c, .6), 0, -.6, s)]


def struck(rim, c):
    return [solid(rim, shade(c, .1)), inlay(oval(0, -1, 22), c, sh=0), *paw(c)]


def straw():
    c = '#e8c868'
    return [solid(star(0, 0, 37, .74, 15), c, sh=3), inlay(oval(0, 0, 24), light(c, .2), *(mark(oval(0, 0, r), shade(c, .25), 1.6) for r in (7, 13, 19))), Sign(PAW, '#a06a32', 0, 0, .85)]


def clay():
    c = '#cf7f56'
    return [solid('0,-32 24,-24 33,2 22,26 -3,32 -26,22 -33,-3 -22,-25', c, mark('M20 -26L13 -17L18 -12M-30 12L-21 11', shade(c, .5), 1.8), sh=7), *paw(c, 1.1)]


def laurel(c):
    return [Placed(leaf(c), side * x, y, .38, side * r, line=1) for side in (-1, 1) for x, y, r in ((35, -2, 6), (32, 14, 34), (21, 27, 62))]


def wings(c):
    wing = [solid('0,14* -18,10 -27,-2* -20,-3* -31,-14* -22,-14* -30,-32* -8,-20 4,-8*', c, sh=4)]
    return [Placed(wing, -20, 4, line=0), Placed(wing, 20, 4, flip=True, line=0)]


def setting(metal, stone, *behind):
    return [*behind, Placed([solid(star(0, 0, 34, .8, 8), metal), inlay(oval(0, 0, 24), shade(metal, .5), sh=0), Placed(gem(stone), 0, 2, .52, line=1)]), twinkle(14, -14, 8)]


# The medal itself, around (0, 0), and its ribbon.
MEDALS = (
    (straw, GREEN), (clay, GREEN), (lambda: struck(oval(0, 0, 32), '#f08a4a'), TEAL), (lambda: struck(star(0, 0, 34, .86, 6), '#b4c4c8'), TEAL),
    (lambda: [*laurel('#8fb04a'), Placed(struck(oval(0, 0, 31), '#cf9648'))], RED),
    (lambda: [*struck(slab(-31, -31, 62, 62, 9), '#7f88a4'), *(jewel(x, y, 3.4, SILVER) for x, y in around(4, 32, turn=45))], RED),
    (lambda: struck('0,-35* 31,-27* 30,10 0,39* -30,10 -31,-27*', '#9fc0e8'), RED),
    (lambda: struck(star(0, 0, 41, .62, 8), '#e2e8f8'), BLUE), (lambda: [solid(star(0, 0, 42, .7, 16), '#ffa02e', sh=3), Placed(struck(oval(0, 0, 29), GOLD))], BLUE),
    (lambda: [*laurel(GOLD), Placed([solid(oval(0, 0, 32) + hole(0, 0, 9), '#4fcf9a', *(paint(oval(x, y, 3.4), '#b8f5d8') for x, y in around(10, 21)), gleam(-16, -19, 7, 3, -40))])], RED),
    (lambda: setting(SILVER, '#3f7ff0', *wings('#ffffff')), VIOLET), (lambda: setting(GOLD, '#f0424a', *wings(GOLD)), VIOLET),
    (lambda: setting('#f2f6ff', '#9ae4ff', *wings('#bfe8ff'), solid(corners('-16,-26 -20,-42 -8,-35 0,-46 8,-35 20,-42 16,-26'), GOLD, sh=2)), VIOLET),
    (lambda: [*wings('#e0c8ff'), Placed([solid(star(0, 0, 43, .52), '#ffe25a', sh=6), inlay(star(0, 0, 24, .52), '#fffbe0')]), twinkle(-30, 28, 8), twinkle(32, -34, 9)], '#e85ab0'))


def medal(k, body, ribbon):
    tail = [solid(corners('-3,0 -19,46 -7,41 0,51 14,4'), ribbon, mark('M5 2L-9 44', BONE, 3.4), sh=0)]
    return drawn(k, [Placed(tail, -7, -2, line=0), Placed(tail, 7, -2, flip=True), Placed(body(), 0, -5, .98)], 50, 50, 92)


def case(k, w, h, r):
    """Velvet between two curtains, under a lamp."""
    s = k.rect(0, 0, w, h, 0, '#3a2a6e') + path(f'M{w * .42} 0H{w * .58}L{w * .86} {h}H{w * .14}Z', '#ffe9a0', .14) + glow(k, w / 2, h * .44, h * .62, '#b88af5', .8)
    for flip in ('', f'translate({w} 0) scale(-1 1)'):
        s += f'<g transform="{flip}">' + path(f'M0 0H{n(w * .22)}Q{n(w * .18)} {n(h * .44)} {n(w * .04)} {n(h * .62)}L{n(w * .1)} {h}H0Z', '#b83a52') + path(f'M{n(w * .08)} 0h{n(w * .05)}Q{n(w * .1)} {n(h * .4)} {n(w * .02)} {n(h * .6)}Z', '#8f2c4c')
        s += k.rect(-4, h * .6, w * .06 + 4, h * .04, h * .02, BRASS) + '</g>'
    return clip(k, 0, 0, w, h, r, s + k.rect(0, 0, w, 5, 0, INK, .25))


def pictures(k, single):
    return [*(single(k, f'Medal_{i:02}', 100, 100, lambda: medal(k, *how), ['Medal']) for i, how in enumerate(MEDALS, 1)),
            single(k, 'medal_case', 340, 286, lambda: case(k, 340, 286, 18), ['Medal'], zoom=1.5)]
