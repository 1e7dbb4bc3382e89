"""Where the hunter's gear is worked on: the forge, the dressing room, the vault and the dig."""
import random

from .draw import INK, Shape, Stroke, curve, flat, ids, light, mix, n, oval, shade
from .items import item
from .widgets import glow, spark

WOOD, IRON, SAND, BRASS = '#b9774a', '#7c86ad', '#e9bd7c', '#ffc95a'


def box(x, y, w, h):
    return f'M{n(x)} {n(y)}L{n(x + w)} {n(y)}L{n(x + w)} {n(y + h)}L{n(x)} {n(y + h)}Z'


def arch(x, y, w, h):
    return f'M{n(x)} {n(y + h)}V{n(y + w / 2)}A{n(w / 2)} {n(w / 2)} 0 0 1 {n(x + w)} {n(y + w / 2)}V{n(y + h)}Z'


def path(d, fill, op=1):
    return f'<path d="{d}" fill="{fill}" opacity="{op}"/>'


def thing(k, shapes, contour=3):
    """Shapes that share one dark contour, like a figure's."""
    gen = ids(f'{k.uid()}g')
    edge = ''.join(s.contour(contour) for s in shapes if s.out)
    return f'<g fill="{INK}" stroke="{INK}" stroke-linejoin="round" stroke-linecap="round">{edge}</g>' + ''.join(s.svg(gen) for s in shapes)


def bricks(k, w, h, colour, size=(56, 28), seed=1):
    """A wall that repeats after its width, and after an even number of courses."""
    dice, (bw, bh) = random.Random(seed), size
    s = k.rect(0, 0, w, h, 0, shade(colour, .22))
    for course in range(-(-h // bh)):
        tones = [mix(colour, light(colour, .14), dice.random()) for _ in range(-(-w // bw))]
        for i in range(len(tones) + 1):
            s += k.rect(i * bw - course % 2 * bw / 2 + 1.5, course * bh + 1.5, bw - 3, bh - 3, 5, tones[i % len(tones)])
    return s


def pebbles(x, y, w, h, colour, count, seed):
    dice = random.Random(seed)
    return ''.join(path(oval(x + dice.random() * w, y + dice.random() * h, r := 2 + dice.random() * 5, r * .55), colour) for _ in range(count))


def forge(k):
    """316 x 392. The fire's foot is at (196, 250); the floor begins at 300."""
    s = bricks(k, 316, 304, '#54406e') + glow(k, 196, 210, 210, '#ff8a3a', .5)
    s += path('M140 0H252L266 92H126Z', '#6e4f78') + path('M140 0H158L150 92H126Z', '#835d84') + k.rect(104, 88, 184, 16, 6, '#94688a')
    s += path(arch(104, 104, 184, 200), '#80587c') + path(arch(118, 118, 156, 150), '#3a1f40') + glow(k, 196, 250, 96, '#ff7b24', 1)
    for x, top, c in ((150, 196, '#f0604a'), (240, 188, '#f0604a'), (196, 150, '#ff8a2e'), (166, 208, '#ffb53a'), (224, 204, '#ffb53a'), (196, 200, '#ffe27a')):
        s += path(curve(f'{x + 5},{top}* {x + 22},244 {x + 16},268* {x - 16},268* {x - 21},240'), c)
    s += ''.join(path(oval(128 + i * 19, 266, 13, 9), ('#8a2f3c', '#c8453a')[i % 2]) for i in range(8)) + k.rect(96, 266, 200, 14, 5, '#a5748c')
    s += k.rect(10, 108, 76, 9, 3, shade(WOOD, .35))
    s += k.icon('thor-hammer', 30, 142, 44, '#9a86b4', 0, '#85709f') + k.icon('pincers', 68, 144, 44, '#9a86b4', 0, '#85709f')
    s += k.rect(0, 300, 316, 92, 0, '#43325c') + k.rect(0, 300, 316, 5, 0, '#33264b') + path(oval(190, 352, 150, 34), '#ff9a4a', .2)
    return s + pebbles(0, 316, 316, 70, '#55406e', 14, 3)


def anvil(k):
    """210 x 140, on its stump."""
    stump = Shape(curve('62,84* 166,84* 172,126* 114,135 56,126*'), WOOD, sh=8, on=[Stroke(f'M{x} 96V{y}', shade(WOOD, .3), 2.4) for x, y in ((78, 122), (102, 114), (132, 126), (152, 116))])
    body = curve('52,10* 200,10* 200,34* 160,42 146,58 154,72 172,80* 172,92* 56,92* 56,80* 76,72 84,58 72,44* 34,36 6,14* 52,16*')
    return thing(k, [stump, Shape(body, IRON, sh=7, hi=4, on=[flat(box(52, 10, 148, 9), '#d5dcf5'), flat(box(52, 19, 148, 3), '#ffb46a')])]) + spark(115, 56, 9, light(IRON, .3))


def dressing_room(k):
    """388 x 626. The pedestal's top is around (194, 520)."""
    s = k.rect(0, 0, 388, 470, 0, '#3f7f93') + ''.join(k.rect(x, 0, 22, 470, 0, '#468a9d') for x in range(6, 388, 48))
    s += k.rect(0, 400, 388, 70, 0, '#7a4f52') + k.rect(0, 396, 388, 9, 0, '#a06c5c') + k.rect(0, 468, 388, 158, 0, '#c58c5e')
    s += ''.join(f'<path d="M{194 + i * 46} 468L{194 + i * 84} 626" stroke="#ad744f" stroke-width="3"/>' for i in range(-4, 5))
    s += path(oval(194, 270, 132, 186), shade(BRASS, .3)) + path(oval(194, 266, 130, 184), BRASS) + path(oval(194, 268, 116, 170), '#c9eef2')
    u = k.uid()
    s += f'<clipPath id="{u}"><path d="{oval(194, 268, 116, 170)}"/></clipPath><g clip-path="url(#{u})">'
    s += path('M60 300L260 80H312L60 360Z', '#ffffff', .5) + path('M60 386L330 92V112L60 406Z', '#ffffff', .4) + '</g>' + item(k, 'gem_purple', 194, 88, 40, 0)
    for flip in ('', 'translate(388 0) scale(-1 1)'):
        s += f'<g transform="{flip}">' + path(curve('0,0* 104,0* 82,150 26,300* 50,400 56,490* 0,496*'), '#c8424f')
        s += path(curve('40,0* 64,0* 50,160 14,300* 30,150'), '#a3324e') + path(curve('12,310* 34,420 34,492* 18,494*'), '#a3324e') + k.rect(-8, 292, 44, 14, 7, BRASS) + '</g>'
    s += ''.join(path(oval(x, 22, 44, 40), BRASS) + path(oval(x, 18, 43, 38), '#a3324e') for x in range(39, 388, 78))
    s += path(oval(194, 560, 160, 30), INK, .22)
    return s + thing(k, [Shape('M54 520L54 544A140 28 0 0 0 334 544L334 520Z', '#7b4bc4', sh=6), Shape(oval(194, 520, 140, 28), '#b48cf2', on=[flat(oval(194, 520, 112, 20), '#c9a9fa')])])


def dig_site(k):
    """388 x 626: ruins in the evening; the pit is around (250, 452)."""
    s = ''.join(k.rect(0, y, 388, 400, 0, c) for y, c in ((0, '#7a62b4'), (70, '#a772b4'), (130, '#e08a9c'), (190, '#ffb083'), (245, '#ffd592')))
    s += glow(k, 270, 250, 170, '#fff3b0', .7) + path(oval(270, 250, 52), '#fff3c4') + ''.join(spark(x, y, r, '#fff6df') for x, y, r in ((300, 96, 6), (352, 130, 4), (60, 116, 4)))
    s += path(curve('-10,290* 70,262 190,296 300,280 400,296* 400,420* -10,420*'), '#d9927c')
    for x, top in ((26, 150), (128, 150), (318, 226)):
        s += k.rect(x, top, 36, 350 - top, 3, '#a9687c') + k.rect(x + 24, top, 12, 350 - top, 0, '#c9827f') + k.rect(x - 6, top, 48, 12, 3, '#935a78')
    s += path('M12 150V122H150L160 134L178 138V150Z', '#a9687c') + ''.join(spark(x, 136, 7, '#ffd592') for x in (44, 84, 124))
    s += path(curve('-10,344* 110,326 260,346 400,330* 400,630* -10,630*'), SAND) + path(curve('-10,560* 150,536 400,570* 400,630* -10,630*'), mix(SAND, '#b9704a', .3))
    s += pebbles(0, 360, 388, 250, mix(SAND, '#b9704a', .5), 30, 5)
    s += path(oval(256, 452, 116, 44), light(SAND, .3)) + path(oval(256, 456, 100, 34), '#9a5c48') + path(oval(256, 465, 88, 25), '#623a44') + glow(k, 262, 430, 92, '#ffe27a', .8)
    s += f'<g transform="rotate(12 262 432)">{item(k, "chest_royal", 262, 432, 112)}</g>' + path(curve('176,474* 214,464 262,474 310,466 344,472* 300,492 220,492'), mix(SAND, '#b9704a', .3))
    shovel = [Shape(box(350, 330, 8, 96), WOOD), Shape(box(340, 322, 28, 10), WOOD), Shape(curve('336,414* 372,414* 370,444 354,462* 338,444'), '#b8c4e0', sh=6, hi=3)]
    return s + f'<g transform="rotate(8 354 440)">{thing(k, shovel, 2.6)}</g>' + path(oval(352, 460, 26, 9), light(SAND, .2))


def tent(k):
    """388 x 626: where the bag is unpacked. What is looked at lies on the cushion around (194, 236)."""
    s = k.rect(0, 0, 388, 626, 0, '#7a4a52') + ''.join(path(f'M194 -140L{x} 270h56Z', '#8f5a58') for x in range(-170, 560, 112)) + glow(k, 194, 140, 210, '#ffc87a', .65)
    s += k.rect(0, 232, 388, 394, 0, '#4a3550') + k.rect(0, 232, 388, 5, 0, '#3a2a46') + path(oval(194, 274, 190, 40), '#5c4060')
    s += '<path d="M-4 14Q194 74 392 14" fill="none" stroke="#3a2a46" stroke-width="3"/>'
    s += ''.join(path(f'M{x - 15} {y - (194 - x) / 40}L{x + 15} {y + (194 - x) / 40}L{x} {y + 30}Z', c) for x, y, c in ((30, 24, '#e8674f'), (84, 35, BRASS), (138, 42, '#46b0a4'), (250, 42, '#46b0a4'), (304, 35, BRASS), (358, 24, '#e8674f')))
    s += item(k, 'chest', 42, 212, 92) + item(k, 'gold_sack', 348, 210, 84) + item(k, 'potion', 372, 244, 44)
    cushion = Shape(curve('92,222* 194,208 296,222* 290,240 304,260* 194,268 84,260* 98,240'), '#b8405a', sh=12, hi=4)
    return s + thing(k, [cushion, *(Shape(oval(x, 262, 7), BRASS, sh=3) for x in (84, 304))])


def mound(k):
    """100 x 80: something lies under it."""
    heap = Shape(curve('6,68* 20,40 42,18 62,20 82,42 94,68* 50,75'), mix(SAND, '#b9704a', .45), sh=9, hi=4)
    return thing(k, [heap]) + pebbles(26, 44, 48, 18, shade(SAND, .38), 5, 2) + spark(52, 34, 9, '#fff6df')


def hole():
    return path(oval(50, 18, 49, 17), light(SAND, .35)) + path(oval(50, 19, 42, 13), '#9a5c48') + path(oval(50, 23, 35, 9), '#623a44')


def niche(k):
    """104 x 100: a lit recess in the vault's wall."""
    return path(arch(0, 0, 104, 100), '#6a6094') + path(arch(6, 6, 92, 94), '#221c38') + path(oval(52, 94, 36, 6), '#3c3260')


def shelf(k):
    return k.rect(0, 0, 64, 22, 6, INK) + k.rect(3, 3, 58, 16, 3, shade(WOOD, .25)) + k.rect(3, 3, 58, 9, 3, WOOD) + k.rect(3, 3, 58, 3, 1.5, light(WOOD))


def pieces(k):
    """As `pieces` of export.py."""
    return [('forge_room', 316, 392, None, lambda: forge(k)),
            ('forge_anvil', 210, 140, None, lambda: anvil(k)),
            ('dressing_room', 388, 626, None, lambda: dressing_room(k)),
            ('dig_site', 388, 626, None, lambda: dig_site(k)),
            ('bag_tent', 388, 626, None, lambda: tent(k)),
            ('dig_ground', 200, 140, None, lambda: k.rect(0, 0, 200, 140, 0, SAND) + pebbles(8, 6, 184, 128, mix(SAND, '#b9704a', .3), 14, 7)),
            ('dig_mound', 100, 80, None, lambda: mound(k)),
            ('dig_hole', 100, 36, None, hole),
            ('vault_wall', 192, 128, None, lambda: bricks(k, 192, 128, '#453d68', (64, 32))),
            ('vault_niche', 104, 100, None, lambda: niche(k)),
            ('vault_shelf', 64, 22, (10, 8, 10, 8), lambda: shelf(k))]
