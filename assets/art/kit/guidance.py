"""What leads the player: the pointing glove, the ring around a button, and the missions' notice board."""
from .draw import INK, Shape, Stroke, curve, flat, limb, oval, shade
from .gear import WOOD, box, thing

GLOVE, CUFF, GOLD, NOTE = '#fff6df', '#4f8fe8', '#ffd75e', '#fbeccb'


def glove(k):
    """84 x 112. The fingertip is at (32, 4)."""
    curled = [Shape(limb(x, top, 8.5, x - 1, 66, 9), GLOVE, sh=3) for x, top in ((70, 54), (58, 47), (46, 43))]
    hand = curve('23,14 32,6 41,14 41,52* 48,60 62,62 78,62* 76,78 66,92* 32,92* 18,78 6,60 11,52 23,61*')
    cuff = Shape(curve('28,88* 70,88* 73,106* 25,106*'), CUFF, sh=4, hi=2, on=[flat(box(20, 88, 60, 5), GOLD)])
    return thing(k, [*curled, Shape(hand, GLOVE, sh=5, on=[Stroke(f'M{x} 70V81', shade(GLOVE, .3), 2) for x in (42, 51, 60)]), cuff], 3.4)


def ring():
    return ''.join(f'<rect x="7" y="7" width="34" height="34" rx="10" fill="none" stroke="{c}" stroke-width="{w}"/>' for c, w in ((INK, 13), (GOLD, 7.5)))


def tail():
    """Of a speech box: it lies over the box's upper edge."""
    return f'<path d="M2 15L14 3L26 15" fill="{NOTE}" stroke="{INK}" stroke-width="3" stroke-linejoin="round"/><path d="M4.5 15H23.5V20H4.5Z" fill="{NOTE}"/>'


def note(k, x, y, turn, icon, colour):
    sheet = Shape(curve('-34,-40* 34,-40* 35,30* 24,42* -35,42*'), NOTE, sh=4, on=[Stroke(f'M-22 {row}H{end}', '#c9a877', 3) for row, end in ((22, 22), (31, 6))])
    return (f'<g transform="translate({x} {y}) rotate({turn})">' + thing(k, [sheet], 2) + k.icon(icon, 0, -8, 44, colour, 0, shade(colour, .15))
            + thing(k, [Shape(oval(0, -38, 5), '#f0604a', sh=2)], 1.6) + '</g>')


def board(k):
    """300 x 330, on its two posts."""
    posts = [Shape(box(x, 40, 20, 284), shade(WOOD, .15), sh=4) for x in (34, 246)]
    planks = Shape(box(18, 62, 264, 196), WOOD, sh=6, on=[Stroke(f'M18 {y}H282', shade(WOOD, .3), 2.4) for y in (111, 160, 209)])
    roof = Shape(curve('30,8* 270,8* 295,62* 5,62*'), '#e2604e', sh=7, hi=4, on=[Stroke(f'M{x} 12L{x + (x - 150) // 6} 58', '#b2443f', 2.4) for x in range(60, 250, 30)])
    notes = ((68, 120, -6, 'crossed-swords', '#c8453a'), (152, 116, 3, 'crowned-skull', '#6a4fb0'), (234, 124, -3, 'paw-print', '#3f9a4f'),
             (196, 206, 7, 'cut-diamond', '#3f8fd8'), (108, 206, -4, 'two-coins', '#d8952a'))
    return thing(k, [*posts, planks, roof]) + ''.join(note(k, *each) for each in notes)


def pictures(k, single):
    pieces = [('guide_finger', 84, 112, None, lambda: glove(k)),
              ('guide_ring', 48, 48, (20, 20, 20, 20), ring),
              ('speech_tail', 28, 20, None, tail),
              ('mission_board', 300, 330, None, lambda: board(k))]
    return [single(k, name, w, h, draw, ['Guidance'], 'guidance', border=border) for name, w, h, border, draw in pieces]
