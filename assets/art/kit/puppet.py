"""Assembles a creature from its recipe and poses it."""
import inspect
import json
import math
import os

from . import regalia  # noqa: F401, its parts join the library
from .draw import CONTOUR, INK, Shape, ids, n, outline
from .parts import LIBRARY, Palette

HERE = os.path.dirname(os.path.abspath(__file__))
RIGS = json.load(open(os.path.join(HERE, 'rigs.json')))


def mul(a, b):
    return (a[0] * b[0] + a[2] * b[1], a[1] * b[0] + a[3] * b[1], a[0] * b[2] + a[2] * b[3], a[1] * b[2] + a[3] * b[3],
            a[0] * b[4] + a[2] * b[5] + a[4], a[1] * b[4] + a[3] * b[5] + a[5])


def place(x, y, r=0, sx=1, sy=1):
    c, s = math.cos(math.radians(r)), math.sin(math.radians(r))
    return (c * sx, s * sx, -s * sy, c * sy, x, y)


class Puppet:
    def __init__(self, recipe):
        self.recipe, self.rig = recipe, RIGS[recipe['rig']]
        pal = Palette(recipe['palette'])
        self.scale = recipe.get('scale', 1)
        self.parts, self.rest, self.looks = {}, {}, {'shut': {}, 'angry': {}, 'pain': {}}
        for slot in self.rig['slots']:
            spec = recipe['parts'].get(slot['name'], recipe['parts'].get(slot['part']))
            if not spec:
                continue
            spec = {'id': spec} if isinstance(spec, str) else dict(spec)
            f = LIBRARY[spec.pop('id')]
            s, r, dx, dy = (spec.pop(k, d) for k, d in (('s', 1), ('r', 0), ('dx', 0), ('dy', 0)))
            colors = Palette({**pal, **spec.pop('palette', {})})
            flip = -1 if slot.get('flip') else 1
            s *= slot.get('s', 1)
            self.parts[slot['name']] = f(colors.far() if slot.get('far') else colors, **spec)
            options = inspect.signature(f).parameters
            if 'eye' in options:
                face = {name: spec.get(name, options[name].default) for name in ('eye', 'mouth') if name in options}
                calm = face.get('mouth') in ('smile', 'smirk', 'frown')
                for look, eye, mouth in (('shut', 'shut', None), ('angry', 'angry ' + face['eye'], 'open' if calm else None), ('pain', 'pain', 'ouch' if calm else None)):
                    self.looks[look][slot['name']] = f(colors, **{**spec, 'eye': eye, **({'mouth': mouth} if mouth else {})})
            self.rest[slot['name']] = (slot.get('r', 0) + r * flip, dx * flip, dy, s * flip * (.92 if slot.get('far') and flip < 0 else 1), s)

    def matrices(self, pose):
        slots = {s['name']: s for s in self.rig['slots']}
        done = {'root': place(*self.rig['root'])}

        def matrix(name):
            if name not in done:
                slot, parent = slots[name], slots[name]['parent']
                at = (0, 0) if parent == 'root' else self.parts[parent].sockets.get(slot['at'], (0, 0))
                r, dx, dy, sx, sy = self.rest[name]
                p = list(pose.get(name, [])) + [0, 0, 0, 1, 1][len(pose.get(name, [])):]
                done[name] = mul(matrix(parent), place(at[0] + dx + p[1], at[1] + dy + p[2], r + p[0], sx * p[3], sy * p[4]))
            return done[name]
        for name in self.parts:
            if slots[name]['parent'] == 'root' or slots[name]['parent'] in self.parts:
                matrix(name)
        return done

    def svg(self, pose=None, uid='p', contour=CONTOUR, look=''):
        """The posed creature standing on (0, 0); the contour keeps its width whatever the scale. look: another face."""
        m, gen, out = self.matrices(pose or {}), ids(uid), ''
        parts = {**self.parts, **self.looks.get(look, {})}
        width = contour / self.scale
        for layer in sorted({s['layer'] for s in self.rig['slots']}):
            names = [s['name'] for s in self.rig['slots'] if s['layer'] == layer and s['name'] in m and s['name'] in self.parts]
            t_of = {k: 'matrix(' + ' '.join(n(v) if i > 3 else f'{v:.4f}' for i, v in enumerate(m[k])) + ')' for k in names}
            out += f'<g fill="{INK}" stroke="{INK}" stroke-linejoin="round" stroke-linecap="round">'
            for k in names:
                own = math.hypot(m[k][0], m[k][1])
                out += f'<g transform="{t_of[k]}">' + ''.join(s.contour(width / own) for s in self.parts[k].shapes if s.out) + '</g>'
            out += '</g>' + ''.join(f'<g transform="{t_of[k]}">' + ''.join(s.svg(gen) for s in parts[k].shapes) + '</g>' for k in names)
        return f'<g transform="scale({self.scale})">{out}</g>'

    def bounds(self, pose=None, only=None):
        """Extent of the posed silhouette in screen units."""
        m, xs, ys = self.matrices(pose or {}), [], []
        for name, part in self.parts.items():
            if name not in m or (only and name not in only):
                continue
            a = m[name]
            for shape in part.shapes:
                if isinstance(shape, Shape) and shape.out:
                    for x, y in outline(shape.d):
                        xs.append((a[0] * x + a[2] * y + a[4]) * self.scale)
                        ys.append((a[1] * x + a[3] * y + a[5]) * self.scale)
        return min(xs), min(ys), max(xs), max(ys)
