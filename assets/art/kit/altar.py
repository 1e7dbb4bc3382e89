"""The round stone on which the runes lie, its sockets, and the writing that turns on it."""
import math

from .draw import INK, light, mix, n, shade

STONE, GLOW = '#5b5384', '#c9a6ff'
LETTERS = ('M0 -8V8M0 -8L6 -3L0 1', 'M-4 -8V8M4 -8V8M-4 -3L4 3', 'M0 -8V8M-6 -2L0 -8L6 -2', 'M-5 -8L5 8M5 -8L-5 8', 'M4 -8L-4 -2L4 2L-4 8',
           'M0 -8L6 0L0 8L-6 0Z', 'M0 8V-8M-6 -7L0 0L6 -7')


def disc(x, y, r, c):
    return f'<circle cx="{n(x)}" cy="{n(y)}" r="{n(r)}" fill="{c}"/>'


def stroke(d, c, width):
    return f'<path d="{d}" fill="none" stroke="{c}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def around(degrees, r):
    a = math.radians(degrees)
    return f'{n(250 + r * math.sin(a))} {n(250 - r * math.cos(a))}'


def altar():
    """The six sockets lie 222 from the middle; a groove leads from each to the next and to the prime one."""
    s = disc(250, 250, 249, INK) + disc(250, 250, 245, shade(STONE)) + disc(250, 247, 242, light(STONE, .2)) + disc(250, 250, 239, STONE)
    s += ''.join(stroke(f'M{around(a, 200)}L{around(a, 243)}', shade(STONE, .5), 3) for a in range(10, 360, 20))
    s += disc(250, 250, 201, INK) + disc(250, 250, 198, mix(STONE, INK, .7)) + disc(250, 254, 194, mix(STONE, INK, .5))
    grooves = ''.join(f'M{around(a, 0)}L{around(a, 222)}L{around(a + 60, 222)}' for a in range(0, 360, 60))
    return s + stroke(grooves, INK, 11) + stroke(grooves, mix(GLOW, STONE, .35), 5) + stroke(grooves, light(GLOW), 1.6)


def script():
    rings = ''.join(f'<circle cx="150" cy="150" r="{r}" fill="none" stroke="#fff" stroke-width="1.6" opacity=".55"/>' for r in (112, 146))
    return rings + ''.join(f'<g transform="rotate({i * 12} 150 150) translate(150 21)">{stroke(LETTERS[i * 3 % len(LETTERS)], "#fff", 2.4)}</g>' for i in range(30))


def socket(rim):
    s = disc(60, 60, 59, INK) + disc(60, 60, 56, shade(rim)) + disc(60, 57.5, 53.5, light(rim)) + disc(60, 60, 52, rim)
    return s + disc(60, 60, 47, INK) + disc(60, 62, 43, mix(STONE, INK, .55))


# name, width, height, zoom, drawing
PIECES = (('RuneAltar', 500, 500, 1.5, altar), ('RuneScript', 300, 300, 1.5, script),
          ('RuneSocket', 120, 120, 2, lambda: socket('#8d88a8')), ('RuneSocket_Chosen', 120, 120, 2, lambda: socket('#ffc03d')))
