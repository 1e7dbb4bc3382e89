"""Small white shapes that particles, blades and spells are made of; the game tints them. All lie around their middle."""
import math

from .draw import curve, n, oval

LOW = '#d3cfe6'  # the shaded tone, which tints along


def fill(d, c='#ffffff', op=1):
    return f'<path d="{d}" fill="{c}"' + (f' opacity="{op}"' if op != 1 else '') + '/>'


def soft(name, r, stops, rx=1.0):
    """A disc that fades; stops: (offset, opacity)."""
    g = ''.join(f'<stop offset="{o}" stop-color="#fff" stop-opacity="{a}"/>' for o, a in stops)
    return f'<radialGradient id="{name}">{g}</radialGradient><ellipse rx="{n(r * rx)}" ry="{r}" fill="url(#{name})"/>'


def star(r, inner=.46, points=5):
    return 'M' + 'L'.join(f'{n((r if i % 2 == 0 else r * inner) * math.sin(i * math.pi / points))} {n(-(r if i % 2 == 0 else r * inner) * math.cos(i * math.pi / points))}' for i in range(2 * points)) + 'Z'


def arc():
    """The trace of a blade: thick in the middle, thin at both ends, its light fading inwards."""
    outer, inner = 'M-92 40A96 96 0 0 1 92 40', 'A112 90 0 0 0 -92 40Z'
    return fill(outer + inner, op=.45) + fill('M-84 22A90 90 0 0 1 92 40A116 104 0 0 0 -84 22Z') + fill('M-60 -4A80 80 0 0 1 88 30A104 96 0 0 0 -60 -4Z', LOW, .5)


def scratches():
    return ''.join(fill(f'M{x - 26} -44Q{x + 4} -6 {x + 22} 46Q{x - 14} 8 {x - 26} -44Z') for x in (-28, 0, 28))


def flake():
    arm = 'M-2 0V-26H2V0ZM0 -14L-9 -22L-7 -25L0 -19L7 -25L9 -22Z'
    return ''.join(f'<path d="{arm}" fill="#fff" transform="rotate({a})"/>' for a in range(0, 360, 60))


def crack():
    return fill('M-90 4L-60 -6L-34 2L-12 -10L10 0L34 -8L58 2L90 -2L60 8L36 2L14 10L-8 2L-32 10L-58 4Z') + fill('M-12 -10L-20 -20L-8 -12ZM34 -8L46 -18L42 -6ZM14 10L8 20L22 8Z')


def beam():
    g = ''.join(f'<stop offset="{o}" stop-color="#fff" stop-opacity="{a}"/>' for o, a in ((0, 0), (.3, .5), (.42, 1), (.58, 1), (.7, .5), (1, 0)))
    return f'<linearGradient id="b" x1="0" y1="0" x2="0" y2="1">{g}</linearGradient><rect x="-32" y="-24" width="64" height="48" fill="url(#b)"/>'


# name: width, height, drawing
EFFECTS = {
    'fx_glow': (128, 128, lambda: soft('g', 64, ((0, 1), (.3, .6), (.65, .18), (1, 0)))),
    'fx_ring': (160, 160, lambda: soft('g', 80, ((0, 0), (.72, 0), (.84, .9), (.9, 1), (.94, .5), (1, 0)))),
    'fx_wave': (200, 70, lambda: f'<g transform="scale(1 .33)">{soft("g", 100, ((0, 0), (.6, 0), (.82, .7), (.92, 1), (1, 0)))}</g>'),
    'fx_arc': (190, 150, lambda: f'<g transform="translate(0 20)">{arc()}</g>'),
    'fx_claws': (120, 100, scratches),
    'fx_streak': (120, 12, lambda: fill('M-60 0Q0 -6 60 0Q0 6 -60 0Z')),
    'fx_star': (56, 56, lambda: fill(star(26)) + fill('M0 -26L6.100 -8.400L0 0L-15.300 21L-11.400 3.700L-24.700 -8L-6.100 -8.400Z', LOW, .45)),
    'fx_burst': (160, 160, lambda: fill(star(78, .5, 9), op=.55) + fill(star(56, .52, 9))),
    'fx_smoke': (72, 64, lambda: fill(curve('-32,8 -30,-12 -14,-16 -4,-28 14,-24 22,-12 33,-2 28,16 12,22 -6,24 -24,20'), LOW) + fill(curve('-30,2 -26,-12 -12,-15 -3,-26 13,-22 20,-11 31,-3 20,8 0,10 -18,12'))),
    'fx_flame': (48, 68, lambda: fill(curve('2,-32* 10,-14 20,-4 20,16 8,30 -6,31 -20,20 -20,0 -10,-8* -8,-2 -6,2* -8,-18'), LOW) + fill(curve('2,-12* 10,4 10,18 0,28 -10,18 -10,8* -4,10'))),
    'fx_flake': (60, 60, flake),
    'fx_shard': (32, 60, lambda: fill('M0 -28L12 -8L8 26L-10 22L-13 -6Z', LOW) + fill('M0 -28L-13 -6L-10 22L0 -4Z')),
    'fx_leaf': (48, 36, lambda: fill(curve('-22,6* -8,-14 20,-14* 14,8 -6,14')) + fill(curve('-22,6* 0,2 20,-14* 14,8 -6,14'), LOW)),
    'fx_drop': (30, 44, lambda: fill('M0 -20Q13 -2 13 8A13 12 0 0 1 -13 8Q-13 -2 0 -20Z', LOW) + fill('M0 -20Q7 -2 5 8Q2 16 -6 14A13 12 0 0 1 -13 8Q-13 -2 0 -20Z')),
    'fx_bubble': (48, 48, lambda: f'<circle r="20" fill="#fff" opacity=".25"/><circle r="20" fill="none" stroke="#fff" stroke-width="3"/><path d="{oval(-8, -9, 6, 3.6, -40)}" fill="#fff"/>'),
    'fx_feather': (64, 28, lambda: fill(curve('-30,6* -10,-10 16,-11 30,-4* 20,2* 24,4* 8,8* 10,11* -12,10')) + '<path d="M-30 6Q0 2 26 -3" fill="none" stroke="' + LOW + '" stroke-width="2"/>'),
    'fx_heart': (48, 44, lambda: fill('M0 18C-26 0 -20 -18 -10 -18C-4 -18 0 -14 0 -10C0 -14 4 -18 10 -18C20 -18 26 0 0 18Z') + fill('M0 18C20 3 21 -8 18 -14C16 -2 8 8 -8 12Z', LOW, .7)),
    'fx_bolt': (60, 130, lambda: fill('M8 -62L-20 -4L-2 -8L-16 60L22 -16L2 -12L24 -62Z')),
    'fx_plus': (36, 36, lambda: fill('M-5 -15H5V-5H15V5H5V15H-5V5H-15V-5H-5Z')),
    'fx_up': (40, 44, lambda: fill('M0 -20L18 -2H8V20H-8V-2H-18Z') + fill('M-8 8H8V20H-8Z', LOW)),
    'fx_crack': (184, 44, crack),
    'fx_rock': (40, 36, lambda: fill('M-16 -6L-4 -16L12 -12L18 4L8 15L-10 13L-18 4Z', LOW) + fill('M-16 -6L-4 -16L12 -12L2 -2L-12 2Z')),
    'fx_beam': (64, 48, beam),
    'fx_orb': (72, 72, lambda: soft('g', 36, ((0, 1), (.4, .8), (.5, .35), (1, 0))) + '<circle r="15" fill="#fff"/>'),
    'fx_comet': (130, 48, lambda: fill(curve('-62,0* -20,-13 30,-22 54,-14 60,0 54,14 30,22 -20,13'), op=.45) + fill(curve('-30,0* 0,-9 34,-14 50,-8 54,0 50,8 34,14 0,9'))),
    'fx_spear': (190, 36, lambda: fill('M-92 -2H40V-10L94 0L40 10V2H-92Z') + fill('M-92 0H94L40 10V2H-92Z', LOW, .7)),
    'fx_dome': (160, 150, lambda: soft('g', 74, ((0, .04), (.7, .16), (.9, .45), (.96, .95), (1, 0)))),
    'fx_mote': (24, 24, lambda: soft('g', 12, ((0, 1), (.55, .9), (.75, .3), (1, 0)))),
    'fx_bird': (60, 26, lambda: fill(curve('-28,2* -18,-11 -6,-8 0,2* 6,-8 18,-11 28,2* 16,-6 6,0 0,9* -6,0 -16,-6'))),
    'fx_bat': (56, 32, lambda: fill(curve('-26,-8* -14,-14 -5,-6* -4,-12 -1,-8* 1,-8 4,-12* 5,-6 14,-14 26,-8* 20,-2 19,6* 14,1 10,6* 5,2 0,12* -5,2 -10,6* -14,1 -19,6* -20,-2'))),
    'fx_swirl': (120, 44, lambda: '<path d="M-50 4C-40 -18 40 -18 50 2C44 18 -20 18 -26 4C-18 -6 22 -6 26 2" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>'),
}


def effect(name):
    w, h, draw = EFFECTS[name]
    return w, h, lambda: f'<g transform="translate({w / 2} {h / 2})">{draw()}</g>'
