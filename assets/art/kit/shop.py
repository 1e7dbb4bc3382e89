"""Pictures of the summoning and the shop."""
import math

from . import catalog
from .draw import INK, ids, n
from .items import item
from .parts import Palette
from .ui import CREAM, NIGHT
from .weapons import weapon_blade
from .widgets import bust, glow, spark


def hall():
    """Behind a summoning: violet, lit from the middle."""
    return ('<radialGradient id="hall" cx=".5" cy=".45" r=".72"><stop offset="0" stop-color="#8460d8"/><stop offset=".5" stop-color="#4d3897"/>'
            '<stop offset="1" stop-color="#241a52"/></radialGradient><rect width="640" height="360" fill="url(#hall)"/>')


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


def clover(k):
    return f'<circle cx="20" cy="20" r="19" fill="{INK}"/><circle cx="20" cy="20" r="16.5" fill="{NIGHT}"/>' + k.icon('clover', 20, 20, 27, '#8fdc6a', 2)


def pictures(k, single, cast, swords):
    def heads(*names):
        return [bust(k, cast[name], 3, 3, 120, 112) for name in names]
    best = list(swords.values())
    fans = {'GachaImage': lambda: fan(k, heads('copperfox', 'hare_lancer', 'tide_drake'), 'monster_ticket'),
            'GachaImageWeapon': lambda: fan(k, [blade(best[i]) for i in (12, 17, 22)], 'weapon_ticket'),
            'GachaImagePet': lambda: fan(k, heads('frost_whelp', 'ember_whelp', 'star_whelp'), 'pet_ticket')}
    return [*(single(k, name, 400, 300, draw, ['Shop'], 'summoning') for name, draw in fans.items()),
            single(k, 'SummonHall', 640, 360, hall, ['Shop'], 'summoning', 1),
            single(k, 'SummonCircle', 620, 158, circle, ['Shop'], 'summoning', 1.5),
            single(k, 'Money_DropItem_BG', 40, 40, lambda: clover(k), ['Money']),
            single(k, 'AttendPass_Gold', 120, 110, lambda: catalog.gift(k, 'gold', 'calendar'), ['Pass']),
            single(k, 'AttendPass_Free', 120, 110, lambda: catalog.gift(k, 'stone', 'calendar'), ['Pass']),
            single(k, 'OnePlusOne', 80, 80, lambda: one_plus_one(k), ['Shop'])]
