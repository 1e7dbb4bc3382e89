"""Pictures of the summoning and the shop."""
import math
import random

from .draw import INK, ids, light, mix, n, shade
from .gear import WOOD, arch, path
from .items import item
from .parts import Palette
from .ui import CREAM
from .weapons import weapon_blade
from .widgets import bust, clip, glow, rays, spark


def hall(k):
    """1280 x 720, behind a summoning: a round temple, lit from the middle."""
    s = ('<radialGradient id="hall" cx=".5" cy=".45" r=".72"><stop offset="0" stop-color="#8460d8"/><stop offset=".5" stop-color="#4d3897"/>'
         '<stop offset="1" stop-color="#241a52"/></radialGradient><rect width="1280" height="720" fill="url(#hall)"/>')
    dice = random.Random(4)
    for x in range(-160, 1280, 320):
        s += path(arch(x + 50, 70, 220, 400), '#1c1450', .34) + ''.join(spark(x + dice.uniform(75, 245), dice.uniform(150, 420), dice.uniform(2, 6), '#a894ee') for _ in range(9))
    s += path('M0 720V500Q640 430 1280 500V720Z', '#2c2068') + path('M0 500Q640 430 1280 500V512Q640 442 0 512Z', '#6f58c4') + f'<g transform="translate(0 590) scale(1 .24)">{glow(k, 640, 0, 640, "#a080f0", .8)}</g>'
    s += ''.join(f'<path d="M{640 + i * 130} 480L{640 + i * 300} 720" stroke="#1c1450" stroke-opacity=".3" stroke-width="3"/>' for i in range(-5, 6))
    for x in range(160, 1280, 320):
        foot, stone = 486 + abs(x - 640) / 22, mix('#6a54bd', '#44338c', abs(x - 640) / 480)
        s += k.rect(x - 27, 0, 54, foot, 0, stone) + k.rect(x + (9 if x > 640 else -27), 0, 18, foot, 0, '#1c1450', .25) + k.rect(x - 38, foot - 26, 76, 30, 6, light(stone, .08))
        s += path(f'M{x - 19} 0h38v190l-19 22l-19 -22Z', '#a8407f') + path(f'M{x - 19} 176l19 22l19 -22v7l-19 22l-19 -22Z', '#e0a85a') + spark(x, 140, 13, '#e0a85a')
    return s


def awning(k):
    """96 x 40, to be repeated along the top of the shop."""
    return ''.join(f'<path d="M{x} -4h48V18a24 {depth} 0 0 1 -48 0Z" fill="{c}" {edge}/>' for x, stripe in ((0, CREAM), (48, '#ee5a4a'))
                   for depth, c, edge in ((22, INK, 'opacity=".25"'), (15, stripe, f'stroke="{INK}" stroke-width="2.5"')))


def shelves(k):
    """240 x 212, to be repeated behind the keeper: dim wares on the wall, and the counter."""
    wares = ''.join(item(k, name, x, y, 40, 0) for name, x, y in (('potion', 30, 76), ('skill_book', 90, 76), ('egg_mystery', 150, 76), ('gold_sack', 210, 76), ('chest', 56, 138), ('bounty', 120, 138), ('rune_powder', 184, 138)))
    wall = f'<g opacity=".2"><filter id="dim"><feColorMatrix values="0 0 0 0 .1 0 0 0 0 .08 0 0 0 0 .2 0 0 0 1 0"/></filter><g filter="url(#dim)">{wares}{k.rect(-4, 94, 248, 7, 0, INK)}{k.rect(-4, 156, 248, 7, 0, INK)}</g></g>'
    return wall + k.rect(0, 182, 240, 30, 0, INK) + k.rect(0, 185, 240, 27, 0, shade(WOOD, .2)) + k.rect(0, 185, 240, 15, 0, light(WOOD, .15)) + k.rect(118, 200, 3, 12, 0, shade(WOOD, .5))


def lane(k, top, low):
    """64 x 64, to be stretched: one of a pass's two tracks."""
    u = k.uid()
    return f'<linearGradient id="{u}" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1" stop-color="{low}"/></linearGradient>' + k.rect(0, 0, 64, 64, 14, f'url(#{u})')


def sunburst(k):
    """192 x 150, white, to be tinted: what a ware stands in."""
    return clip(k, 0, 0, 192, 150, 12, k.rect(0, 0, 192, 150, 0, '#e2dcea') + rays(96, 72, 140, '#ffffff', 12, .4) + glow(k, 96, 72, 96, '#ffffff', 1))


def circle():
    """The stone that the cards rise from."""
    def disc(y, rx, fill, more=''):
        return f'<ellipse cx="310" cy="{y}" rx="{rx}" ry="{n(rx * .2)}" fill="{fill}" {more}/>'
    edge = f'stroke="{INK}" stroke-width="4"'
    s = disc(92, 300, '#3b2c78', edge) + f'<path d="M10 68V92H610V68Z" fill="#3b2c78"/><path d="M10 68V92M610 68V92" {edge}/>' + disc(68, 300, '#6b55bd', edge)
    s += disc(66, 272, '#7d67cf') + ''.join(disc(66, r, 'none', f'stroke="#ffd75e" stroke-width="{w}"') for r, w in ((256, 4), (196, 2.5)))
    for i in range(16):
        x, y = 310 + 226 * math.cos(i * math.pi / 8), 66 + 45.2 * math.sin(i * math.pi / 8)
        s += f'<path d="M{n(x - 11)} {n(y)}l11 -4.5l11 4.5l-11 4.5Z" fill="#ffe98a"/>'
    star = [(310 + r * math.sin(i * math.pi / 8), 66 - r * .2 * math.cos(i * math.pi / 8)) for i, r in enumerate((196, 100) * 8)]
    return s + f'<path d="M{"L".join(f"{n(x)} {n(y)}" for x, y in star)}Z" fill="#ffe98a" fill-opacity=".18" stroke="#ffd75e" stroke-width="2" stroke-linejoin="round"/>'


def blade(spec):
    shapes, gen = weapon_blade(Palette(spec['palette']), **{a: b for a, b in spec.items() if a != 'palette'}).shapes, ids('b' + spec['palette']['metal'][1:])
    body = f'<g fill="{INK}" stroke="{INK}" stroke-linejoin="round">' + ''.join(s.contour(3.6) for s in shapes if s.out) + '</g>' + ''.join(s.svg(gen) for s in shapes)
    return f'<g transform="translate(63 68) rotate(32) scale(.9) translate(0 48)">{body}</g>'


def fan(k, faces, ticket):
    """400 x 300: three cards, the best in front, and the ticket that draws them."""
    s = glow(k, 200, 150, 150, '#ffe98a', .7)
    for face, rating, stars, (x, y, turn, zoom) in zip(faces, ('A', 'S', 'SS'), (3, 4, 5), ((96, 152, -16, 1.05), (304, 152, 16, 1.05), (200, 128, 0, 1.36))):
        card = k.plate(0, 0, 126, 152, rating) + face + ''.join(k.star(63 + (j - (stars - 1) / 2) * 19, 132, 8) for j in range(stars))
        s += f'<g transform="translate({x} {y}) rotate({turn}) scale({zoom}) translate(-63 -76)">{card}</g>'
    return s + item(k, ticket, 200, 256, 84) + ''.join(spark(x, y, r, '#fff6c8') for x, y, r in ((104, 40, 15), (306, 34, 11), (372, 250, 12), (34, 246, 9)))


def one_plus_one(k):
    points = [(40 + (37 if i % 2 else 30) * math.cos(i * math.pi / 12), 40 + (37 if i % 2 else 30) * math.sin(i * math.pi / 12)) for i in range(24)]
    return (f'<path d="M{"L".join(f"{n(x)} {n(y)}" for x, y in points)}Z" fill="#f0604a" stroke="{INK}" stroke-width="3" stroke-linejoin="round"/>'
            f'<g transform="rotate(12 40 40)">{k.text(40, 40, "1+1", 25, CREAM, "middle", edge=3)}</g>')


def pictures(k, single, cast, swords):
    def heads(*names):
        return [bust(k, cast[name], 3, 3, 120, 112) for name in names]
    best = list(swords.values())
    fans = {'GachaImage': lambda: fan(k, heads('copperfox', 'hare_lancer', 'tide_drake'), 'monster_ticket'),
            'GachaImageWeapon': lambda: fan(k, [blade(best[i]) for i in (12, 17, 22)], 'weapon_ticket'),
            'GachaImagePet': lambda: fan(k, heads('frost_whelp', 'ember_whelp', 'star_whelp'), 'pet_ticket')}
    return [*(single(k, name, 400, 300, draw, ['Shop'], 'summoning') for name, draw in fans.items()),
            single(k, 'SummonHall', 1280, 720, lambda: hall(k), ['Shop'], 'summoning', .75),
            single(k, 'shop_awning', 96, 40, lambda: awning(k), ['Shop']),
            single(k, 'shop_shelves', 240, 212, lambda: shelves(k), ['Shop'], zoom=1.5),
            single(k, 'sunburst', 192, 150, lambda: sunburst(k), ['Interface'], zoom=1.5),
            single(k, 'SummonCircle', 620, 158, circle, ['Shop'], 'summoning', 1.5),
            single(k, 'lane_gold', 64, 64, lambda: lane(k, '#c8842e', '#7a4a3a'), ['Pass'], border=(15, 15, 15, 15)),
            single(k, 'lane_free', 64, 64, lambda: lane(k, '#33407f', '#3f6ab0'), ['Pass'], border=(15, 15, 15, 15)),
            single(k, 'OnePlusOne', 80, 80, lambda: one_plus_one(k), ['Shop'])]
