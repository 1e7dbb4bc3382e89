"""The few words that things are drawn in: items, artifacts, emblems. A thing is a list of shapes, 100 units wide around (0, 0)."""
import math

from .draw import INK, Shape, Stroke, curve, flat, ids, light, n, oval, shade

GOLD, SILVER, WOOD, BONE, PARCHMENT = '#ffc63a', '#c9d3ea', '#b9774a', '#fff0d0', '#f7e0b0'
RED, BLUE, GREEN, VIOLET, TEAL = '#ee5a4a', '#4a9df0', '#62c04a', '#9b62e4', '#35b8ac'


def path_of(d):
    """A path as it is, or the points of a `curve`."""
    return d if d[0] == 'M' else curve(d)


def solid(d, c, *on, sh=5, hi=3):
    """A body that carries the contour; `on` is cut to it."""
    return Shape(path_of(d), c, sh=sh, hi=hi, on=on)


def inlay(d, c, *on, sh=2):
    """A body inside of another: a fine line, but no contour."""
    return Shape(path_of(d), c, sh=sh, ln=1.2, out=False, on=on)


def paint(d, c, op=1):
    return flat(path_of(d), c, op)


def mark(d, c=INK, w=2.4):
    """A line on a body."""
    return Stroke(d, c, w)


def cord(d, c, w=4):
    """A line that stands free."""
    return Stroke(d, c, w, out=True)


def corners(text):
    return 'M' + 'L'.join(point.replace(',', ' ') for point in text.split()) + 'Z'


def slab(x, y, w, h, r=3):
    arc = f'a{n(r)} {n(r)} 0 0 1'
    return f'M{n(x + r)} {n(y)}h{n(w - 2 * r)}{arc} {n(r)} {n(r)}v{n(h - 2 * r)}{arc} {n(-r)} {n(r)}h{n(2 * r - w)}{arc} {n(-r)} {n(-r)}v{n(2 * r - h)}{arc} {n(r)} {n(-r)}Z'


def hole(x, y, rx, ry=None):
    """Added to a path, it cuts an oval out of it."""
    return oval(x, y, rx, ry).replace(' 0 1 ', ' 0 0 ')


def around(count, r, x=0, y=0, turn=0):
    """Places on a circle, clockwise from the top."""
    return [(x + r * math.sin(a), y - r * math.cos(a)) for a in (math.radians(turn + 360 * i / count) for i in range(count))]


def star(x, y, r, inner=.48, points=5):
    tips, dents = around(points, r, x, y), around(points, r * inner, x, y, 180 / points)
    return 'M' + 'L'.join(f'{n(a)} {n(b)}' for pair in zip(tips, dents) for a, b in pair) + 'Z'


def twinkle(x, y, r, c='#ffffff'):
    return flat(star(x, y, r, .26, 4), c)


def gleam(x, y, rx, ry, turn=30):
    return flat(oval(x, y, rx, ry, turn), '#ffffff', .75)


def jewel(x, y, r, c):
    return Shape(oval(x, y, r), c, sh=r * .35, ln=1.2, on=[gleam(x - r * .32, y - r * .36, r * .32, r * .22, -35)])


def tongue(c, core):
    """Of fire; its foot is at (0, 44)."""
    return [solid('2,-46* 8,-26 30,-14 35,14 22,38 0,44 -22,38 -36,14 -26,-8* -18,-14 -12,-2* -14,-26', c, sh=8, hi=4),
            paint('2,-18* 18,4 16,26 0,34 -16,26 -17,8* -8,6', core), flat(oval(-1, 22, 6, 8), '#ffffff', .8)]


def leaf(c):
    """From (0, 0) upwards."""
    return [solid('0,0* -15,-18 -10,-38 0,-50* 12,-36 15,-16', c, paint('0,0* 0,-50* 30,-40* 30,0*', shade(c, .2)), mark('M0 -4V-36', light(c, .4), 2), sh=0)]


class Placed:
    """Shapes as one, moved, scaled and turned. A line of its own parts it from what lies behind."""
    out = True

    def __init__(self, shapes, x=0, y=0, s=1, r=0, flip=False, line=1.6):
        self.shapes, self.s, self.line = shapes, s, line
        self.place = f'translate({n(x)} {n(y)}) rotate({n(r)}) scale({n(-s if flip else s)} {n(s)})'

    def contour(self, width):
        return f'<g transform="{self.place}">' + ''.join(s.contour(width / self.s) for s in self.shapes) + '</g>'

    def svg(self, gen):
        return inked(self.contour(self.line) if self.line else '') + f'<g transform="{self.place}">' + ''.join(s.svg(gen) for s in self.shapes) + '</g>'


def inked(contours):
    return f'<g fill="{INK}" stroke="{INK}" stroke-linejoin="round" stroke-linecap="round">{contours}</g>'


def drawn(k, shapes, cx, cy, size, edge=2.6):
    """A thing with the dark contour, whatever its size."""
    z, gen = size / 100, ids(k.uid() + 'i')
    body = inked(''.join(s.contour(edge / z) for s in shapes)) + ''.join(s.svg(gen) for s in shapes)
    return f'<g transform="translate({n(cx)} {n(cy)}) scale({z:.4f})">{body}</g>'
