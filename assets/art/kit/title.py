"""The first picture: a camp fire, the hunter with three companions. The game puts it together, in the region "camp"."""
from .draw import INK, curve, oval
from .land import fill, placed
from .puppet import mul, place

SIT = {'body': [3, 0, 20], 'legN': [82, 4, -4], 'legF': [66, 2, -4], 'armF': [-48], 'armN': [6], 'weapon': [-10], 'cape': [-8], 'head': [-4]}
CAMPERS = {'hunter': SIT, 'copperfox': {}, 'honeypaw': {}, 'gillpup': {}, 'thornboar': {}}
ZOOM = 1.4  # how large the figures are there


def inverse(m):
    a, b, c, d, x, y = m
    q = a * d - b * c
    return d / q, -b / q, -c / q, a / q, (c * y - d * x) / q, (b * x - a * y) / q


def matrix(m):
    return 'matrix(' + ' '.join(f'{v:.4f}' for v in m) + ')'


def firelight(puppet, pose):
    """A warm rim along the side that looks at the fire, part by part: what the whole figure, a little aside, leaves free."""
    m = puppet.matrices(pose)

    def over(key):
        back, s = inverse(m[key]), ''
        own = ''.join(f'<path d="{p.d}"/>' for p in puppet.parts[key].shapes if getattr(p, 'out', False))
        if not own:
            return ''
        for width, strength in ((8, .45), (4.5, .75)):
            aside = place(width / puppet.scale / ZOOM, 2 / puppet.scale / ZOOM)
            others = ''.join(f'<g transform="{matrix(mul(back, mul(aside, m[other])))}">' + ''.join(f'<path d="{p.d}"/>' for p in part.shapes if getattr(p, 'out', False)) + '</g>'
                             for other, part in puppet.parts.items() if other in m)
            u = f'fire_{key}{width}'
            s += (f'<clipPath id="{u}">{own}</clipPath><mask id="{u}m" maskUnits="userSpaceOnUse" x="-400" y="-400" width="800" height="800"><rect x="-400" y="-400" width="800" height="800" fill="#fff"/>'
                  f'<g fill="#000">{others}</g></mask><g clip-path="url(#{u})"><rect x="-400" y="-400" width="800" height="800" fill="#ffd070" opacity="{strength}" mask="url(#{u}m)"/></g>')
        return s
    return over


def hearth(x, y):
    """Stones and logs; the flames stand between them."""
    logs = ''.join(f'<g transform="rotate({a})">{fill("M-62 -9H58Q66 0 58 9H-62Z", "#6a4038")}{fill("M-62 -9H58L60 -3H-62Z", "#9a6248")}{fill(oval(-62, 0, 6, 9), "#d9a070")}{fill(oval(-62, 0, 3, 5), "#9a6248")}</g>' for a in (14, 166))
    stones = ''.join(fill(oval(a, 18 + b, 15, 10), '#4a4470') + fill(oval(a - 2, 15 + b, 12, 6), '#8a7aa0') for a, b in ((-76, 0), (-50, 9), (-18, 13), (16, 13), (50, 9), (76, 0)))
    return placed(x, y, 1.02, f'<g stroke="{INK}" stroke-width="3" stroke-linejoin="round">{stones}</g>{logs}')


def seat(x, y, w):
    return (fill(f'M{x - w} {y - 17}H{x + w}Q{x + w + 9} {y} {x + w} {y + 17}H{x - w}Z', INK) + fill(f'M{x - w} {y - 14}H{x + w - 2}Q{x + w + 5} {y} {x + w - 2} {y + 14}H{x - w}Z', '#5a3c4a') + fill(f'M{x - w} {y - 14}H{x + w - 2}L{x + w + 1} {y - 6}H{x - w}Z', '#b07a5a')
            + fill(oval(x - w, y, 11, 17), INK) + fill(oval(x - w, y, 8.4, 14), '#c99670') + fill(oval(x - w, y, 4.4, 8), '#8a5c4a'))


def flame(points, colour, core=''):
    """One tongue of the fire, standing on the lower edge."""
    return placed(65, 154, 1.02, fill(curve(points), colour) + core)


# name, width, height, drawing; the flames from the outer one to the core
PIECES = (
    ('Log', 200, 60, lambda: seat(100, 30, 74)),
    ('Hearth', 220, 90, lambda: hearth(110, 40)),
    ('Flame1', 130, 170, lambda: flame('-46,4 -54,-34 -34,-62* -30,-44 -20,-56 -24,-104 4,-140* 4,-104 26,-88 30,-64* 38,-74 40,-86* 58,-50 48,4 0,14', '#f0563a')),
    ('Flame2', 130, 170, lambda: flame('-34,6 -40,-24 -24,-46* -18,-34 -8,-58 0,-102* 10,-72 24,-58 26,-40* 34,-48* 42,-22 32,6 0,12', '#ff9a34')),
    ('Flame3', 130, 170, lambda: flame('-20,8 -24,-12 -10,-32 0,-62* 12,-36 24,-16 18,8 0,12', '#ffe06a', fill(oval(0, -4, 10, 13), '#fffbe0'))))
