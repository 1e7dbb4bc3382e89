"""The post office, and the camp by night that the game shows while it saves power."""
from .draw import INK, light, oval, shade
from .emblems import letter, present
from .gear import path
from .props import BLUE, BONE, GOLD, RED, TEAL, WOOD, Placed, cord, corners, drawn, inlay, paint, slab, solid, tongue
from .widgets import clip, figure, glow, spark


def mailbox(k, is_full):
    """190 x 250, on its post."""
    box = solid('M-70 -10V-56a36 36 0 0 1 36 -36H40a36 36 0 0 1 36 36V-10Z', RED, paint(slab(-80, -34, 170, 9, 0), BONE), sh=8)
    mouth = inlay('M-62 -16V-56a28 28 0 0 1 56 0V-16Z', '#4a2440')
    letters = [Placed(letter(), -40, -50, .62, -24), Placed(letter(), -46, -30, .62, 10)] if is_full else []
    flag = [solid(slab(-3, -56, 7, 60), GOLD, sh=0), solid(corners('3,-56 34,-56 26,-45 34,-34 3,-34'), GOLD, sh=3)]
    foot = [Placed(present(TEAL, BONE), -36, 88, .56, -6)] if is_full else []
    shapes = [solid(slab(-6, -14, 22, 126), WOOD), solid(slab(-76, -12, 158, 13), light(WOOD, .15), sh=4), box, mouth, *letters, Placed(flag, 42, -58, 1, 0 if is_full else -100), *foot]
    return path(oval(96, 236, 56, 10), INK, .25) + drawn(k, shapes, 92, 122, 100, 3)


def stripes(k):
    """48 x 8, repeated along the edge of a letter."""
    return path('M8 0h16l-8 8h-16Z', RED) + path('M32 0h16l-8 8h-16Z', BLUE)


def pigeonholes(k):
    """205 x 120, repeated behind the letters."""
    return k.rect(4, 5, 197, 110, 10, '#000000', .14) + k.rect(4, 107, 197, 8, 4, '#ffffff', .05) + k.rect(84, 92, 37, 8, 3, '#ffffff', .05)


def night_camp(k, cast):
    """640 x 250, dim, and fading into the dark on all sides. The game puts the player's hunter to the left of the fire."""
    pines = ''.join(path(f'M{x} {top}l30 62h-14l26 56h-16l26 62h-104l26 -62h-16l26 -56h-14Z', c) for x, top, c in ((70, 40, '#15112a'), (140, 10, '#1a1534'), (500, 16, '#1a1534'), (572, 44, '#15112a')))
    ground = f'<g transform="translate(0 206) scale(1 .14)">{glow(k, 320, 0, 320, "#4a3a78", 1)}</g>'
    tent = drawn(k, [solid(corners('0,-62 84,44 -84,44'), '#5a4a8f', paint(corners('0,-62 84,44 30,44'), '#463a78'), paint(corners('0,-26 26,44 -26,44'), '#1f1838'), sh=0)], 196, 150, 100)
    logs = [cord('M-30 44L30 34M-30 34L30 44', shade(WOOD, .2), 11), Placed(tongue('#f0703a', '#ffd06a'), 0, 0, .8)]
    boar = figure(k, cast['thornboar'], 452, 218, .8, right=False, ground=False)
    dimmed = f'<filter id="night"><feColorMatrix values=".66 0 0 0 0 0 .58 0 0 0 0 0 .74 0 .03 0 0 0 1 0"/></filter><g filter="url(#night)">{boar}</g>'
    stars = ''.join(spark(x, y, r, '#7f76b0') for x, y, r in ((226, 30, 5), (300, 62, 3), (430, 44, 4), (24, 40, 3), (618, 22, 4)))
    return clip(k, 0, 0, 640, 250, 0, pines + ground + stars + tent + glow(k, 350, 172, 78, '#ff9a4a', .4) + dimmed + drawn(k, logs, 350, 176, 84))


def pictures(k, single, cast):
    return [single(k, 'mailbox_full', 190, 250, lambda: mailbox(k, True), ['Interface'], zoom=1.5),
            single(k, 'mailbox_empty', 190, 250, lambda: mailbox(k, False), ['Interface'], zoom=1.5),
            single(k, 'letter_stripes', 48, 8, lambda: stripes(k), ['Interface']),
            single(k, 'slot_letter', 205, 120, lambda: pigeonholes(k), ['Interface'], zoom=1),
            single(k, 'night_camp', 640, 250, lambda: night_camp(k, cast), ['Interface'], 'alone', 1.5)]
