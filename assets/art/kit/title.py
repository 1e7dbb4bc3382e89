"""The first picture: dusk, a camp fire, the hunter with three companions. In three layers that lie on each other."""
from .draw import INK, curve, n, oval
from .land import fill, placed
from .scene import scenery
from .widgets import glow, spark

DUSK = {'sky': ['#2f2f6e', '#ff9a6a'], 'sun': '#ffe0a0', 'light': {'at': [1010, 300], 'r': 58}, 'stars': True, 'clouds': 'streaks', 'cloud': '#ffb08a', 'hills': ['#9a5f92', '#6f4c86'], 'haze': '#523f7a',
        'leaf': '#3b4478', 'trunk': '#33305c', 'ground': ['#4f5580', '#8a6f86', '#363a68'], 'rock': '#7d7299', 'flowers': ['#ffd08a', '#c8a8ff', '#ff9a8a'], 'glow': '#ffd36a', 'air': ['#ffd36a'], 'at': 1040,
        'stand': [[30, 1.7], [170, 1.25], [330, .95], [930, 1], [1150, 1.4], [1262, 1.8]], 'trees': ['pine', 'round']}
SIT = {'body': [3, 0, 20], 'legN': [82, 4, -4], 'legF': [66, 2, -4], 'armF': [-48], 'armN': [6], 'weapon': [-10], 'cape': [-8], 'head': [-4]}


def lit(k, body, side):
    """Dusk over a figure and the fire's light on one side of it (1: right, -1: left)."""
    u = k.uid()
    return (f'<filter id="{u}" x="-20%" y="-20%" width="140%" height="140%" color-interpolation-filters="sRGB"><feColorMatrix values=".86 .04 0 0 .02 0 .74 .04 0 .01 0 0 .86 0 .06 0 0 0 1 0" result="c"/>'
            f'<feMorphology in="SourceAlpha" operator="erode" radius="2.4" result="e"/><feOffset in="e" dx="{-7 * side}" dy="2" result="o"/><feComposite in="e" in2="o" operator="out" result="r"/><feGaussianBlur in="r" stdDeviation="1.6" result="s"/>'
            f'<feFlood flood-color="#ffb24a" flood-opacity=".7"/><feComposite in2="s" operator="in" result="w"/><feComposite in="w" in2="e" operator="in" result="q"/><feMerge><feMergeNode in="c"/><feMergeNode in="q"/></feMerge></filter><g filter="url(#{u})">{body}</g>')


def camper(k, puppet, x, y, z, right, pose=None):
    x0, _, x1, _ = puppet.bounds(pose)
    mid = (x0 + x1) / 2 * z * (-1 if right else 1)
    body = lit(k, f'<g transform="translate({n(x - mid)} {n(y)}) scale({n(-z if right else z)} {n(z)})">{puppet.svg(pose, k.uid() + "_", 2.8 / z)}</g>', 1 if right else -1)
    return f'<ellipse cx="{n(x - (30 if right else -30))}" cy="{n(y + 2)}" rx="{n((x1 - x0) * z * .5)}" ry="{n(11 * z)}" fill="#1c1840" opacity=".42"/>' + body


def fire(k, x, y, z=1):
    def tongue(points, c):
        return fill(curve(points), c)
    s = tongue('-46,4 -54,-34 -34,-62* -30,-44 -20,-56 -24,-104 4,-140* 4,-104 26,-88 30,-64* 38,-74 40,-86* 58,-50 48,4 0,14', '#f0563a')
    s += tongue('-34,6 -40,-24 -24,-46* -18,-34 -8,-58 0,-102* 10,-72 24,-58 26,-40* 34,-48* 42,-22 32,6 0,12', '#ff9a34') + tongue('-20,8 -24,-12 -10,-32 0,-62* 12,-36 24,-16 18,8 0,12', '#ffe06a') + fill(oval(0, -4, 10, 13), '#fffbe0')
    logs = ''.join(f'<g transform="rotate({a})">{fill("M-62 -9H58Q66 0 58 9H-62Z", "#6a4038")}{fill("M-62 -9H58L60 -3H-62Z", "#9a6248")}{fill(oval(-62, 0, 6, 9), "#d9a070")}{fill(oval(-62, 0, 3, 5), "#9a6248")}</g>' for a in (14, 166))
    stones = ''.join(fill(oval(a, 18 + b, 15, 10), '#4a4470') + fill(oval(a - 2, 15 + b, 12, 6), '#8a7aa0') for a, b in ((-76, 0), (-50, 9), (-18, 13), (16, 13), (50, 9), (76, 0)))
    return placed(x, y, z, f'<g stroke="{INK}" stroke-width="3" stroke-linejoin="round">{stones}</g>{logs}{s}')


def seat(x, y, w):
    return (fill(f'M{x - w} {y - 17}H{x + w}Q{x + w + 9} {y} {x + w} {y + 17}H{x - w}Z', INK) + fill(f'M{x - w} {y - 14}H{x + w - 2}Q{x + w + 5} {y} {x + w - 2} {y + 14}H{x - w}Z', '#5a3c4a') + fill(f'M{x - w} {y - 14}H{x + w - 2}L{x + w + 1} {y - 6}H{x - w}Z', '#b07a5a')
            + fill(oval(x - w, y, 11, 17), INK) + fill(oval(x - w, y, 8.4, 14), '#c99670') + fill(oval(x - w, y, 4.4, 8), '#8a5c4a'))


def ground(regions, k):
    """The clearing in the fire's light."""
    return scenery({**regions['whispering_woods'], **DUSK}) + glow(k, 640, 520, 620, '#ff9a4a', .5) + '<ellipse cx="648" cy="540" rx="420" ry="62" fill="#ffc06a" opacity=".26"/><ellipse cx="648" cy="540" rx="250" ry="38" fill="#ffe09a" opacity=".3"/>'


def friends(k, cast):
    return camper(k, cast['copperfox'], 212, 522, 1.36, True) + camper(k, cast['honeypaw'], 872, 512, 1.42, False) + camper(k, cast['gillpup'], 1056, 552, 1.3, False)


def camp(k, cast):
    """The hunter on a log beside the fire."""
    s = seat(446, 532, 74) + camper(k, cast['hunter'], 440, 544, 1.42, True, SIT) + fire(k, 648, 538, 1.02) + glow(k, 648, 484, 190, '#ffe08a', .5)
    for i in range(16):
        x, y = 648 + (i * 53 % 150 - 75) * (.5 + i / 20), 420 - i * 15
        s += spark(x, y, 3 + i % 3 * 1.5, '#ffd76a')
    return s
