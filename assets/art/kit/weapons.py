"""The hunter's swords: a blade, a guard and three colours make each of weapons.json its own.

Like every weapon part they point up, with the grip at (0, 0).
"""
import math

from .draw import INK, Shape, Stroke, curve, flat, light, limb, mix, oval
from .parts import Part, part

BLADES = {  # outline, and the line along which light and shadow meet
    'scimitar': ('-10,-12* 8,-12* 11,-40 16,-66 14,-92 -4,-112* -10,-92 -17,-84* -11,-72 -9,-40', '0,-12 1,-40 4,-66 1,-92 -4,-112'),
    'straight': ('-9,-12* 9,-12* 9,-90* 0,-110* -9,-90*', '0,-12 0,-60 0,-110'),
    'leaf': ('-6,-12* 6,-12* 7,-32 15,-64 10,-92 0,-112* -10,-92 -15,-64 -7,-32', '0,-12 0,-60 0,-112'),
    'cleaver': ('-8,-12* 8,-12* 10,-58 12,-104* -4,-113* -22,-96 -19,-60 -10,-30', '3,-12 4,-58 4,-108'),
    'slim': ('-5,-12* 6,-12* 9,-50 6,-92 -7,-118* -6,-90 -2,-50', '1,-12 4,-50 0,-92 -7,-118'),
    'wave': ('-7,-12* 7,-12* 12,-30 6,-48 13,-66 7,-84 0,-114* -7,-92 -12,-76 -6,-57 -12,-39 -7,-24', '0,-12 2,-30 -1,-48 3,-66 -1,-86 0,-114'),
    'fang': ('-10,-12* 10,-12* 14,-50 3,-90 -20,-114* -15,-84 -12,-50', '1,-12 2,-50 -6,-90 -20,-114'),
    'crystal': ('-9,-12* 9,-12* 14,-42* 9,-78* 0,-115* -12,-84* -14,-44*', '0,-12 2,-44 -1,-82 0,-115'),
    'feather': ('-6,-12* 6,-12* 14,-38* 9,-42* 15,-62* 9,-66* 12,-88* 0,-114* -13,-86 -14,-50 -8,-24', '0,-12 -1,-50 0,-114'),
    'crescent': ('-8,-12* 8,-12* 9,-54 22,-82 12,-114* 8,-94 -8,-78 -15,-54 -10,-28', '1,-12 0,-52 12,-82 12,-114'),
}
GUARDS = {
    'curve': '-21,-17 -10,-13 10,-13 21,-19 18,-8 0,-3 -18,-6',
    'cross': '-20,-15* 20,-15* 20,-6* -20,-6*',
    'wings': '-4,-16* -14,-15 -28,-24* -26,-12 -14,-4 0,-3 14,-4 26,-12 28,-24* 14,-15 4,-16*',
    'horns': '-7,-14* -18,-14 -25,-28* -26,-12 -16,-3 0,-2 16,-3 26,-12 25,-28* 18,-14 7,-14*',
    'leaves': '0,-14* -12,-22 -25,-18* -18,-8 -6,-4 0,-3 6,-4 18,-8 25,-18* 12,-22',
    'round': '-15,-12 0,-18 15,-12 15,-6 0,-1 -15,-6',
    'crown': '-18,-4* -23,-20* -11,-13* 0,-24* 11,-13* 23,-20* 18,-4*',
}


def tip(line):
    return curve(line, False)


@part('weapon.blade')
def weapon_blade(c, blade='scimitar', guard='curve', gem=False, aura='', runes=0):
    """metal, eye (guard), dark (grip), glow (inlay). aura: what burns around a great one; runes: signs on the blade."""
    m, g, glow = c['metal'], c['eye'], c['glow']
    outline, ridge = BLADES[blade]
    s = []
    if aura == 'flame':
        s.append(Shape(curve('-16,-16* -26,-44 -18,-60* -24,-84 -12,-100* -12,-118 0,-138* 8,-114 18,-104* 16,-86 26,-72* 18,-50 24,-38* 16,-16*'), glow, 0, 0, ln=1.2, edge=mix(glow, '#33206b', .3), op=1))
    if aura == 'leaves':
        s += [Shape(curve(f'{x},{y}* {x + d * 10},{y - 12} {x + d * 24},{y - 12}* {x + d * 16},{y + 3}'), c['cloth'], 3, 2, ln=1.2) for x, y, d in ((10, -34, 1), (-10, -48, -1), (12, -66, 1), (-11, -82, -1))]
    if aura == 'shards':
        s += [Shape(curve(p), glow, 0, 0, ln=1.2, on=[flat(curve(p.split(' ')[0] + ' ' + p.split(' ')[1] + ' ' + p.split(' ')[2]), '#ffffff', .6)]) for p in ('13,-30* 30,-46* 22,-62* 14,-50*', '-14,-50* -30,-62* -24,-80* -14,-70*', '12,-74* 26,-88* 20,-104* 10,-92*')]
    if aura == 'rays':
        rays = ' '.join(f'{math.sin(a * math.pi / 8) * r:.1f},{-62 - math.cos(a * math.pi / 8) * r * 1.55:.1f}*' for a in range(16) for r in ((34,) if a % 2 == 0 else (20,)))
        s.append(Shape(curve(rays), glow, 0, 0, ln=1.2, edge=mix(glow, '#7a4a20', .4)))
    end = ridge.split(' ')[-1]
    shadow = tip(ridge) + f'L60 {end.split(",")[1]}L60 -10Z'
    details = [flat(shadow, mix(m, '#5f78ab', .42)), Stroke(tip(ridge), glow, 4.4), Stroke(tip(ridge), mix(glow, '#ffffff', .5), 1.6)]
    details += [flat(oval(0, -34 - i * 20, 3.6, 5), mix(glow, INK, .25)) for i in range(runes)]
    s.append(Shape(curve(outline), m, 0, 0, ln=1.4, on=details))
    s += [Shape(limb(0, -4, 3.6, 0, 12, 3.6), c['dark'], on=[Stroke('M-5 0L5 4M-5 6L5 10', light(c['dark'], .35), 1.6)]), Shape(curve(GUARDS[guard]), g, 3, 2), Shape(oval(0, 16, 5.6), g, 2, 1)]
    if gem:
        s += [Shape(oval(0, -9, 5.4, 5.8), glow, 2, 0, ln=1.4, edge=INK, out=False), flat(oval(-1.6, -11, 1.7, 1.5), '#ffffff')]
    return Part(s)
