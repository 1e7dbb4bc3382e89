"""Pictures of the live events: the lucky wheel, the days of a calendar, the meals."""
import math

from .draw import INK, light, n, shade
from .goods import MEALS
from .props import drawn
from .ui import CREAM
from .widgets import glow, spark

GOLD = '#ffc63a'
SECTORS = ('#f0604a', '#fff0cf', '#4aa3e8', '#fff0cf', '#6cc04a', '#fff0cf', '#9a6ae0', '#fff0cf')


def edged(width=3):
    return f'stroke="{INK}" stroke-width="{width}" stroke-linejoin="round"'


def wheel():
    """456 x 456. The first sector is centred on top; a peg stands between each two."""
    def at(degrees, r):
        return 228 + r * math.sin(math.radians(degrees)), 228 - r * math.cos(math.radians(degrees))

    def sector(i, r, fill, more=''):
        (x, y), (u, v) = at(45 * i - 22.5, r), at(45 * i + 22.5, r)
        return f'<path d="M228 228L{n(x)} {n(y)}A{r} {r} 0 0 1 {n(u)} {n(v)}Z" fill="{fill}" {more}/>'

    def dot(degrees, r, size, fill):
        x, y = at(degrees, r)
        return f'<circle cx="{n(x)}" cy="{n(y)}" r="{size}" fill="{fill}" {edged(2)}/>'
    s = f'<circle cx="228" cy="228" r="225" fill="{GOLD}" {edged(4)}/><circle cx="228" cy="228" r="207" fill="#d8902a"/>'
    for i, c in enumerate(SECTORS):
        s += sector(i, 203, c) + sector(i, 88, shade(c, .14)) + sector(i, 203, 'none', edged())
    return s + ''.join(dot(22.5 + 15 * i, 214, *((7.5, '#f0604a') if i % 3 == 0 else (4.5, CREAM))) for i in range(24))


def hub(k):
    return (f'<circle cx="52" cy="52" r="49" fill="{GOLD}" {edged(4)}/><circle cx="52" cy="52" r="38" fill="#7c4fd0" {edged()}/>'
            + k.star(52, 52, 25))


def pointer():
    return f'<path d="M24 63L6 30A20 20 0 1 1 42 30Z" fill="#f0604a" {edged(3.5)}/><circle cx="24" cy="21" r="7.5" fill="{CREAM}" {edged(2.5)}/>'


def day(k, fill, *edges):
    """64 x 64; its edges from the outside in."""
    s, inset = '', 0
    for colour, width in (*edges, (fill, 0)):
        s += k.rect(inset, inset, 64 - 2 * inset, 64 - 2 * inset, 16 - inset, colour)
        inset += width
    return s


def signpost(k):
    wood = '#b9814a'
    return (f'<ellipse cx="67" cy="250" rx="38" ry="8" fill="{INK}" opacity=".3"/><rect x="56" y="150" width="22" height="101" rx="5" fill="{shade(wood, .2)}" {edged()}/>'
            + k.rect(2, 0, 130, 162, 18, INK) + k.rect(5, 3, 124, 156, 15, shade(wood, .2)) + k.rect(5, 3, 124, 150, 15, wood) + k.rect(16, 6, 102, 3, 1.5, light(wood, .4)))


def meal(k, hour, sky):
    """250 x 180: a dish on its plate, in the light of its hour."""
    return glow(k, 125, 88, 88, sky, .9) + drawn(k, MEALS[hour](), 125, 92, 180, 3) + ''.join(spark(x, y, r, sky) for x, y, r in ((30, 52, 12), (218, 34, 9), (230, 92, 6)))


def dusk():
    """Behind the title of a banner, which must be read on any landscape."""
    return (f'<linearGradient id="dusk"><stop offset="0" stop-color="{INK}" stop-opacity=".66"/><stop offset=".5" stop-color="{INK}" stop-opacity=".42"/>'
            f'<stop offset="1" stop-color="{INK}" stop-opacity="0"/></linearGradient><rect width="128" height="16" fill="url(#dusk)"/>')


def pictures(k, single):
    def put(name, w, h, draw, **more):
        return single(k, name, w, h, draw, ['Event'], 'events', **more)
    days = {'StampDay': ('#f5ddb8', ('#cfae88', 2.5)), 'StampDay_Great': ('#e0d0ff', (INK, 2.5)), 'StampDay_Due': ('#fff3b0', (INK, 2.5), (GOLD, 3.5))}
    meals = {'Breakfast': ('09', '#ffc63a'), 'Lunch': ('12', '#7fd0ff'), 'Dinner': ('18', '#b08cff')}
    return [put('RouletteWheel', 456, 456, wheel), put('RouletteHub', 104, 104, lambda: hub(k)), put('RoulettePointer', 48, 66, pointer),
            put('Signpost', 134, 260, lambda: signpost(k)), put('EventShade', 128, 16, dusk),
            *(put(name, 64, 64, lambda: day(k, *how), border=(20, 20, 20, 20)) for name, how in days.items()),
            *(put(f'Meal_{name}', 250, 180, lambda: meal(k, *how)) for name, how in meals.items())]
