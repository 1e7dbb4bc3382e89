"""Where players are measured against each other: the pennant of a duellist, the podium of the egg hunt."""
from .draw import INK, light, oval
from .gear import path
from .items import egg
from .props import GOLD, SILVER, Placed, drawn, slab, solid
from .widgets import clip, faded_rays, medal


def pennant(k):
    """150 x 86, at the left end of a row: behind two portraits."""
    cloth = path('M0 0H130L147 43L130 86H0Z', '#c8486a') + faded_rays(k, 52, 46, 84, '#ffc0a0', 12, .6)
    return clip(k, 0, 0, 190, 86, 15, cloth + f'<path d="M128 -4L147 43L128 90" fill="none" stroke="{INK}" stroke-width="3"/>')


def podium(k):
    """480 x 230: three steps in a clutch of eggs. Their tops lie 220, 170 and 140 above the lower edge."""
    steps = ((12, 60, SILVER, 2), (316, 90, '#e09a62', 3), (160, 10, GOLD, 1))
    s = path(oval(240, 212, 238, 16), INK, .25)
    for x, top, c, place in steps:
        w = 160 if place == 1 else 152
        s += drawn(k, [solid(slab(x + 5, top + 8, w - 10, 204 - top, 6), c, sh=10), solid(slab(x, top - 4, w, 20, 7), light(c, .4), sh=4)], 0, 0, 100, 3) + medal(k, x + w / 2, top + 50, place, 62)
    shells = (('#f2e6c4', '#e0864a'), ('#bfe4ff', '#4a90f0'), ('#ffd0e4', '#e85a9a'), ('#d8f5b0', '#52b050'), ('#e4d4ff', '#9b62e4'))
    spots = ((30, 192, .6, -14), (70, 200, .48, 12), (158, 194, .56, -8), (204, 186, .7, -12), (278, 186, .7, 12), (241, 198, .6, 0), (324, 198, .5, 14), (452, 196, .54, 12))
    return s + drawn(k, [Placed(egg(*shells[i % len(shells)]), *spot) for i, spot in enumerate(spots)], 0, 0, 100)


def pictures(k, single):
    return [single(k, 'DuelPennant', 150, 86, lambda: pennant(k), ['Interface'], zoom=1.5), single(k, 'EggPodium', 480, 230, lambda: podium(k), ['Event'], 'lands', 1.5)]
