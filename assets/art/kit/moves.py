"""How the rigs move. A move lists poses over its time, from 0 to 1; the build samples it thirty times a second.

A pose names slots: rotation alone, or (rotation, x, y, width, height), added to how the figure was drawn. `armN_` is the
bend of armN: degrees from its joint to its tip. Positive turns clockwise; figures look to the left, so a positive
leg or arm swings forward. `footN=(x, y)` puts a foot there, counted from where it stands (y: below 0 is above the ground),
and the leg follows, knee and all. Two feet of a runner go round by `stride`.
"""
import math

RATE = 30

# Where the legs hang on the body and how long they are; back: the knee points backwards.
LEGS = {
    'biped': {'legN': (8, 1, -11, 30), 'legF': (-8, 0, 14, 30)},
    'quadruped': {'legFN': (-19, 8, 0, 34), 'legFF': (-29, 5, 8, 34), 'legBN': (26, 7, 0, 34), 'legBF': (16, 4, -4, 34)},
    'giant': {'legN': (22, 2, -4, 52), 'legF': (-20, 2, 4, 52)},
}
CHANNELS = ('rotation', 'x', 'y', 'width', 'height', 'bend')


def ease(kind, u):
    if kind == 'in':  # gathers speed: a blow
        return u ** 2.6
    if kind == 'out':  # arrives softly
        return 1 - (1 - u) ** 2.4
    if kind == 'over':  # swings past and back
        return 1 + 2.2 * (u - 1) ** 3 + 1.2 * (u - 1) ** 2
    return u * u * (3 - 2 * u)


def between(keys, t, loops):
    """The value at t of keys (time, value, ease). Loops flow through their keys, other moves rest in each."""
    if len(keys) == 1:
        return keys[0][1]
    if loops:
        n = len(keys)
        i = max((k for k in range(n) if keys[k][0] <= t + 1e-9), default=-1)
        at = lambda k: (keys[k % n][0] + k // n, keys[k % n][1])
        (ta, a), (tb, b), (tc, c), (td, d) = at(i - 1), at(i), at(i + 1), at(i + 2)
        u, span = (t - tb) / (tc - tb), tc - tb
        m0, m1 = (c - a) / (tc - ta) * span, (d - b) / (td - tb) * span
        return (2 * u ** 3 - 3 * u * u + 1) * b + (u ** 3 - 2 * u * u + u) * m0 + (3 * u * u - 2 * u ** 3) * c + (u ** 3 - u * u) * m1
    if t <= keys[0][0]:
        return keys[0][1]
    for (t0, a, _), (t1, b, kind) in zip(keys, keys[1:]):
        if t <= t1:
            return a + (b - a) * ease(kind, (t - t0) / (t1 - t0))
    return keys[-1][1]


def stride(reach, lift, stance=.42, at=0, forward=0):
    """A foot's way through one cycle: back along the ground, up, and forward through the air."""
    def path(t):
        u = (t + at) % 1
        if u < stance:
            return forward - reach + 2 * reach * u / stance, 0
        v = (u - stance) / (1 - stance)
        return forward + reach * math.cos(math.pi * v) + reach * .25 * math.sin(2 * math.pi * v), -lift * math.sin(math.pi * v ** .85)
    return path


class Move:
    def __init__(self, name, seconds, *poses, loop=False, hit=None, faces=(), **ways):
        """poses: (time, {slot: place}[, ease]); ways: slot=function of the time. hit: when damage falls."""
        self.name, self.seconds, self.loop, self.hit, self.faces, self.ways = name, seconds, loop, hit, faces, ways
        self.keys = {}
        names = {slot for _, pose, *_ in poses for slot in pose}
        for t, pose, *kind in poses:
            for slot in names:
                place = pose.get(slot, (0, 0) if slot.startswith('foot') else 0)
                place = list(place) if isinstance(place, tuple) else [place]
                if slot.startswith('foot'):
                    channels = {(slot, i): v for i, v in enumerate(place)}
                elif slot.endswith('_'):
                    channels = {(slot[:-1], 5): place[0]}
                else:
                    place += [0, 0, 0, 1, 1][len(place):]
                    channels = {(slot, i): v - (1 if i > 2 else 0) for i, v in enumerate(place)}
                for key, value in channels.items():
                    self.keys.setdefault(key, []).append((t, value, kind[0] if kind else 'smooth'))

    def at(self, t, rig, legs):
        """Every channel's value at this time, legs solved."""
        out = {key: between(keys, t, self.loop) for key, keys in self.keys.items()}
        for slot, way in self.ways.items():
            value = way(t)
            if slot.startswith('foot'):
                out[slot, 0], out[slot, 1] = value
            else:
                out[slot.rstrip('_'), 5 if slot.endswith('_') else 0] = value
        for foot in [slot for slot, i in out if slot.startswith('foot') and i == 0]:
            x, y = out.pop((foot, 0)), out.pop((foot, 1))
            leg = 'leg' + foot[4:]
            out[leg, 0], out[leg, 5], out[leg, 4] = self.solve(rig, legs[leg], leg, x, y, out)
        return out

    @staticmethod
    def solve(rig, hip, leg, x, y, out):
        """Rotation, bend and stretch that bring the sole to its place."""
        (rx, ry), (hx, hy, rest, length) = rig['root'], hip
        body = [out.get(('body', i), 0) for i in range(6)]
        back = leg in ('legBN', 'legBF')
        fx, fy = rx + hx - math.sin(math.radians(rest)) * length + x, ry + hy + math.cos(math.radians(rest)) * length + y
        turn = body[0]
        hx, hy = hx + out.get((leg, 1), 0), hy + out.get((leg, 2), 0)
        if back and body[5]:  # the hips hang behind the bent back
            a = math.radians(body[5] * .8)
            hx, hy = hx * math.cos(a) - hy * math.sin(a), hx * math.sin(a) + hy * math.cos(a)
            turn += body[5] * .8
        a = math.radians(body[0])
        hx, hy = hx * (1 + body[3]), hy * (1 + body[4])
        px, py = rx + body[1] + hx * math.cos(a) - hy * math.sin(a), ry + body[2] + hx * math.sin(a) + hy * math.cos(a)
        dx, dy = fx - px, fy - py
        d = math.hypot(dx, dy)
        stretch = min(1.22, max(.9, d / length))  # short legs give a little before they bend
        whole = length * stretch
        upper, lower = whole * .46, whole * .54
        d = min(max(d, whole * .35), whole - .01)
        knee = math.pi - math.acos(max(-1, min(1, (upper ** 2 + lower ** 2 - d * d) / (2 * upper * lower))))
        lean = math.acos(max(-1, min(1, (upper ** 2 + d * d - lower ** 2) / (2 * upper * d))))
        if whole - d < .3:
            knee = lean = 0
        side = -1 if back else 1
        angle = math.degrees(math.atan2(-dx, dy) + side * lean) - turn - rest
        return angle, -side * math.degrees(knee), stretch - 1

    def sampled(self, rig, legs):
        frames = max(2, round(self.seconds * RATE) + 1)
        rows = [self.at(i / (frames - 1) if not (self.loop and i == frames - 1) else 0, rig, legs) for i in range(frames)]
        tracks = []
        for slot, channel in sorted({key for row in rows for key in row}):
            values = [row.get((slot, channel), 0) for row in rows]
            if channel == 0:  # no jump from 180 to -180
                for i in range(1, frames):
                    values[i] -= 360 * round((values[i] - values[i - 1]) / 360)
            values = [round(v, 3 if channel in (3, 4) else 1) for v in values]
            if any(values):
                tracks.append({'slot': slot, 'channel': channel, 'values': values})
        events = []
        if self.hit:
            events = [{'at': round(t * self.seconds, 3), 'name': f'{kind}_{self.name}'} for t, kind in ((0, 'onStart'), (self.hit, 'onDamage'), (1, 'onEnd'))]
            if self.name.startswith('attack'):
                events = events[1:]
        faces = [{'at': round(t * self.seconds, 3), 'name': name} for t, name in self.faces]
        return {'name': self.name, 'seconds': self.seconds, 'loops': self.loop, 'tracks': tracks, 'events': events, 'faces': faces}


def P(**slots):
    return slots


FIGHT = ((0, 'angry'), (.85, ''))
FALL = ((0, 'pain'), (.55, 'shut'))

BIPED = [
    Move('idle', 1.6, (0, P(body=0, head=0, armN=-2, armN_=14, armF=0, armF_=16, footN=(0, 0), footF=(0, 0), weapon=-10, cape=0)),
         (.5, P(body=(0, 0, 2, 1.02, .97), head=(-2, 0, 1), armN=4, armN_=20, armF=-5, armF_=10, footN=(0, 0), footF=(0, 0), weapon=-20, cape=-4)), loop=True),
    Move('sit', 2.8, (0, P(body=(3, 0, 20), head=-4, legN=(82, 4, -4), legF=(66, 2, -4), armF=-48, armN=6, weapon=-10, cape=-8)),
         (.5, P(body=(4, 0, 21, 1.02, .975), head=(-7, 0, 1), legN=(81, 4, -4), legF=(65, 2, -4), armF=-44, armN=9, weapon=-13, cape=-5)), loop=True),
    Move('run', .56,
         *[(t, P(body=(-11 + r, 0, y), head=(8 - r, 0, h), cape=-18, streamer=-14, tail=-6, legN=(0, -8, 0), legF=(0, 8, 0))) for t, y, h, r in ((0, 0, 0, 0), (.12, 3, 1, 1), (.34, -5, 0, -1), (.5, 0, 0, 0), (.62, 3, 1, 1), (.84, -5, 0, -1))],
         loop=True, footN=stride(27, 21, .38, at=0, forward=-14), footF=stride(27, 21, .38, at=.5, forward=15),
         armN=lambda t: -8 - 34 * math.cos(2 * math.pi * t), armN_=lambda t: 62 - 16 * math.cos(2 * math.pi * t),
         armF=lambda t: 4 + 42 * math.cos(2 * math.pi * t), armF_=lambda t: 66 + 16 * math.cos(2 * math.pi * t),
         weapon=lambda t: -32 + 42 * math.cos(2 * math.pi * t)),
    Move('attack_01', .5, (0, P(footN=(0, 0))),
         (.3, P(body=(15, 5, 1), head=-9, armN=226, armN_=18, armF=44, armF_=30, weapon=-240, footN=(3, 0), footF=(-3, 0), cape=8), 'out'),
         (.45, P(body=(-20, -13, 3), head=13, armN=92, armN_=12, armF=-62, armF_=20, weapon=-232, footN=(4, 0), footF=(-20, 0), cape=-22, tail=-14), 'in'),
         (.66, P(body=(-21, -14, 4), head=14, armN=66, armN_=8, armF=-66, armF_=24, weapon=-226, footN=(4, 0), footF=(-20, 0), cape=-12), 'out'),
         (1, P()), hit=.45, faces=FIGHT),
    Move('attack_02', .5, (0, P(footN=(0, 0))),
         (.3, P(body=(10, 7, 3), head=-6, armN=-52, armN_=74, armF=58, armF_=20, weapon=-152, footN=(4, 0), footF=(-2, 0), cape=8), 'out'),
         (.45, P(body=(-17, -21, 4), head=11, armN=112, armN_=0, armF=-58, armF_=20, weapon=-226, footN=(4, 0), footF=(-27, 0), cape=-26, tail=-14), 'in'),
         (.64, P(body=(-16, -20, 4), head=10, armN=106, armN_=4, armF=-56, armF_=24, weapon=-224, footN=(4, 0), footF=(-27, 0), cape=-12), 'out'),
         (1, P()), hit=.45, faces=FIGHT),
    Move('skill_01', .8, (0, P(footN=(0, 0))),
         (.16, P(body=(6, 2, 9, 1.07, .9), head=4, armN=-30, armN_=40, armF=-20, armF_=40, weapon=10), 'out'),
         (.42, P(body=(8, 0, -36, .95, 1.06), head=-12, armN=222, armN_=14, armF=150, armF_=20, weapon=-236, footN=(8, -26), footF=(-8, -36), cape=-26, wingN=-20, wingF=20), 'out'),
         (.55, P(body=(-24, -14, 7, 1.05, .94), head=18, armN=84, armN_=8, armF=-60, armF_=20, weapon=-222, footN=(8, 0), footF=(-22, 0), cape=-40), 'in'),
         (.72, P(body=(-23, -14, 8, 1.03, .96), head=16, armN=74, armN_=8, armF=-60, armF_=20, weapon=-222, footN=(8, 0), footF=(-22, 0), cape=-14), 'out'),
         (1, P()), hit=.55, faces=FIGHT),
    Move('skill_02', .9, (0, P(footN=(0, 0))),
         (.4, P(body=(-6, 1, 7, 1.04, .94), head=8, armN=-20, armN_=40, armF=10, armF_=50, weapon=-10), 'out'),
         (.55, P(body=(8, 2, -3, .97, 1.05), head=(-12, 0, -1), armN=214, armN_=0, armF=120, armF_=10, weapon=-258, footN=(2, 0), footF=(-4, 0), cape=-20, wingN=-20, wingF=20), 'in'),
         (.8, P(body=(6, 2, -2, .98, 1.03), head=(-9, 0, 0), armN=210, armN_=4, armF=112, armF_=16, weapon=-254, footN=(2, 0), footF=(-4, 0), cape=-8, wingN=-14, wingF=14), 'out'),
         (1, P()), hit=.55, faces=FIGHT),
    Move('death', .7, (0, P()),
         (.32, P(body=(26, 10, -13), head=20, armN=-60, armN_=-20, armF=96, armF_=20, legN=34, legN_=-30, legF=44, legF_=-40, weapon=70), 'out'),
         (.68, P(body=(87, 36, 6), head=0, armN=-92, armN_=20, armF=34, armF_=30, legN=-2, legN_=-26, legF=8, legF_=-50, weapon=24, cape=40, tail=-60, streamer=-40), 'in'),
         (.82, P(body=(81, 36, 1), head=-5, armN=-84, armN_=14, armF=44, armF_=20, legN=6, legN_=-30, legF=20, legF_=-50, weapon=20, cape=44, tail=-50, streamer=-40), 'out'),
         (1, P(body=(87, 36, 5), head=0, armN=-92, armN_=20, armF=34, armF_=30, legN=-2, legN_=-16, legF=10, legF_=-40, weapon=24, cape=40, tail=-60, streamer=-40), 'in'), faces=FALL),
]

QUADRUPED = [
    Move('idle', 1.5, (0, P(body=0, head=0, tail=0, footFN=(0, 0), footFF=(0, 0), footBN=(0, 0), footBF=(0, 0))),
         (.5, P(body=(0, 0, 2, 1.01, .98), head=(-4, 0, 1), tail=-14, footFN=(0, 0), footFF=(0, 0), footBN=(0, 0), footBF=(0, 0))), loop=True),
    Move('run', .46,
         *[(t, P(body=(r, 0, y), body_=b, head=(h, 0, 0), tail=w)) for t, r, y, b, h, w in ((0, 5, 0, 14, -3, 8), (.25, 7, -6, -2, -6, 0), (.5, -4, -3, -12, 3, -14), (.75, -7, 2, 2, 7, -4))],
         loop=True, footFN=stride(24, 17, .36, .12, -4), footFF=stride(24, 17, .36, 0, -2), footBN=stride(24, 14, .36, .56, 2), footBF=stride(24, 14, .36, .46, 4)),
    Move('attack_01', .5, (0, P(footFN=(0, 0))),
         (.3, P(body=(10, 13, 5), body_=-8, head=(16, 3, 0), tail=18, footFN=(6, 0), footFF=(6, 0)), 'out'),
         (.45, P(body=(9, -26, -14, 1.05, .98), body_=10, head=(-18, -7, 2), tail=-26, footFN=(-44, -34), footFF=(-40, -46), footBN=(4, 0), footBF=(6, 0)), 'in'),
         (.64, P(body=(-3, -26, 1), body_=0, head=(8, -5, 3), tail=4, footFN=(-34, 0), footFF=(-32, 0), footBN=(-6, 0), footBF=(-6, 0)), 'in'),
         (1, P()), hit=.45, faces=FIGHT),
    Move('attack_02', .5, (0, P(footFN=(0, 0))),
         (.3, P(body=(-7, 9, 7), body_=6, head=(30, 6, 3), tail=14, footFN=(4, 0), footFF=(4, 0)), 'out'),
         (.45, P(body=(3, -17, -1), body_=-4, head=(-30, -9, -4), tail=-20, footFN=(-16, 0), footFF=(-16, 0), footBN=(-4, 0), footBF=(-4, 0)), 'in'),
         (.62, P(body=(3, -18, 0), body_=-4, head=(-22, -8, -3), tail=-8, footFN=(-16, 0), footFF=(-16, 0), footBN=(-4, 0), footBF=(-4, 0)), 'out'),
         (1, P()), hit=.45, faces=FIGHT),
    Move('skill_01', .8, (0, P(footFN=(0, 0))),
         (.14, P(body=(-5, 4, 8), head=12, tail=10), 'out'),
         (.42, P(body=(40, 10, -18), body_=-16, head=(-16, 0, 0), tail=-34, footFN=(-8, -58), footFF=(-16, -66)), 'out'),
         (.55, P(body=(-7, -8, 7, 1.05, .93), body_=4, head=(-6, -2, 3), tail=24, footFN=(-12, 0), footFF=(-14, 0)), 'in'),
         (.74, P(body=(-5, -7, 5, 1.03, .96), body_=4, head=(0, -2, 2), tail=4, footFN=(-12, 0), footFF=(-14, 0)), 'out'),
         (1, P()), hit=.55, faces=FIGHT),
    Move('skill_02', .9, (0, P(footFN=(0, 0))),
         (.4, P(body=(-5, 4, 6), body_=6, head=(22, 4, 4), tail=14, wingN=14, wingF=-14), 'out'),
         (.55, P(body=(8, -2, -3), body_=-8, head=(28, 0, -5), tail=-26, wingN=-24, wingF=24), 'in'),
         (.8, P(body=(7, -2, -2), body_=-8, head=(24, 0, -4), tail=-18, wingN=-16, wingF=16), 'out'),
         (1, P()), hit=.55, faces=FIGHT),
    Move('death', .7, (0, P()),
         (.3, P(body=(16, 6, -9), body_=-8, head=20, legFN=34, legFN_=-50, legFF=44, legFF_=-50, legBN=-16, legBN_=20, legBF=-24, legBF_=20), 'out'),
         (.66, P(body=(0, 8, 24, 1.05, .86), body_=4, head=(-18, -4, 9), tail=30, legFN=70, legFN_=16, legFF=76, legFF_=14, legBN=-62, legBN_=-22, legBF=-70, legBF_=-20, earN=24, earF=-24), 'in'),
         (.8, P(body=(0, 8, 21, 1.02, .9), body_=2, head=(-10, -4, 6), tail=14, legFN=70, legFN_=10, legFF=76, legFF_=10, legBN=-62, legBN_=-18, legBF=-70, legBF_=-16, earN=20, earF=-20), 'out'),
         (1, P(body=(0, 8, 23, 1.04, .87), body_=4, head=(-15, -4, 9), tail=28, legFN=72, legFN_=14, legFF=78, legFF_=12, legBN=-64, legBN_=-20, legBF=-72, legBF_=-18, earN=28, earF=-28), 'in'), faces=FALL),
]

FLYER = [
    Move('idle', .86, (0, P(body=0, head=0, wingN=-8, wingF=8, tail=0, legN=0, legF=0)),
         (.4, P(body=(0, 0, 7), head=(-2, 0, -2), wingN=(58, 0, 2, 1, .92), wingF=(-58, 0, 2, 1, .92), tail=10, legN=10, legF=10)),
         (.7, P(body=(0, 0, 0), head=(1, 0, 0), wingN=(30, 0, 1, 1, .84), wingF=(-30, 0, 1, 1, .84), tail=6, legN=4, legF=4)), loop=True),
    Move('run', .46, (0, P(body=(-16, 0, 0), head=12, wingN=-8, wingF=14, tail=-8, legN=-30, legF=-30)),
         (.42, P(body=(-16, 0, 8), head=(11, 0, -2), wingN=(62, 0, 2, 1, .92), wingF=(-50, 0, 2, 1, .92), tail=6, legN=-20, legF=-20)),
         (.72, P(body=(-16, 0, 1), head=12, wingN=(28, 0, 1, 1, .82), wingF=(-18, 0, 1, 1, .82), tail=-2, legN=-26, legF=-26)), loop=True),
    Move('attack_01', .5, (0, P()),
         (.3, P(body=(20, 14, -17), head=8, wingN=-28, wingF=28, tail=12, legN=20, legF=20, armN=-20, armF=-20), 'out'),
         (.45, P(body=(-28, -28, 12), head=(16, -4, 0), wingN=24, wingF=-4, tail=-16, legN=66, legF=72, armN=56, armF=56), 'in'),
         (.62, P(body=(-18, -26, 8), head=(10, -3, 0), wingN=(56, 0, 2, 1, .94), wingF=(-40, 0, 2, 1, .94), tail=-8, legN=56, legF=60, armN=40, armF=40), 'out'),
         (1, P()), hit=.45, faces=FIGHT),
    Move('attack_02', .5, (0, P()),
         (.3, P(body=(12, 12, -4), head=20, wingN=(-30, 0, 0, 1.1, 1.1), wingF=(30, 0, 0, 1.1, 1.1), tail=8), 'out'),
         (.45, P(body=(-12, -20, 2), head=(-24, -8, 2), wingN=(66, 0, 2, 1.1, 1.05), wingF=(-66, 0, 2, 1.1, 1.05), tail=-14, legN=-20, legF=-20), 'in'),
         (.62, P(body=(-8, -18, 2), head=(-14, -6, 1), wingN=(50, 0, 2), wingF=(-50, 0, 2), tail=-6), 'out'),
         (1, P()), hit=.45, faces=FIGHT),
    Move('skill_01', .8, (0, P()),
         (.16, P(body=(0, 0, 8, 1.05, .95), wingN=40, wingF=-40), 'out'),
         (.42, P(body=(14, 0, -30), head=-14, wingN=(-30, 0, 0, 1.16, 1.16), wingF=(30, 0, 0, 1.16, 1.16), legN=26, legF=26, tail=14), 'out'),
         (.55, P(body=(-14, -10, -4), head=8, wingN=(74, 0, 0, 1.16, 1.1), wingF=(-74, 0, 0, 1.16, 1.1), legN=-10, legF=-10, tail=-16), 'in'),
         (.76, P(body=(-9, -8, -5), head=5, wingN=(62, 0, 0, 1.1, 1.05), wingF=(-62, 0, 0, 1.1, 1.05), tail=-8), 'out'),
         (1, P()), hit=.55, faces=FIGHT),
    Move('skill_02', .9, (0, P()),
         (.42, P(body=(8, 4, -14, .97, 1.04), head=-18, wingN=(64, 0, 2), wingF=(-64, 0, 2), legN=16, legF=16), 'out'),
         (.55, P(body=(-6, -4, -16, 1.03, .97), head=6, wingN=(-34, 0, 0, 1.2, 1.2), wingF=(34, 0, 0, 1.2, 1.2), legN=-10, legF=-10, armN=40, armF=40), 'in'),
         (.8, P(body=(-3, -2, -14), head=2, wingN=(-24, 0, 0, 1.14, 1.14), wingF=(24, 0, 0, 1.14, 1.14), armN=30, armF=30), 'out'),
         (1, P()), hit=.55, faces=FIGHT),
    Move('death', .8, (0, P()),
         (.26, P(body=(22, 6, -16), head=14, wingN=-26, wingF=26, legN=20, legF=30), 'out'),
         (.64, P(body=(76, 6, 24), head=6, wingN=(-30, 0, 0, 1, .9), wingF=(40, 0, 0, 1, .8), tail=-16, legN=-34, legF=-24, armN=40), 'in'),
         (.78, P(body=(68, 6, 18), head=-2, wingN=(-46, 0, 0, 1, .9), wingF=(24, 0, 0, 1, .8), tail=-6, legN=-20, legF=-8, armN=30), 'out'),
         (1, P(body=(76, 6, 24), head=8, wingN=(-26, 0, 0, 1, .84), wingF=(44, 0, 0, 1, .8), tail=-18, legN=-36, legF=-26, armN=40), 'in'), faces=FALL),
]

BLOB = [
    Move('idle', 1.2, (0, P(body=(0, 0, 0, .985, 1.02), crest=0, armN=0, armF=0)), (.5, P(body=(0, 0, 0, 1.05, .93), crest=6, armN=-8, armF=8)), loop=True),
    Move('run', .6, (0, P(body=(0, 0, 0, 1.16, .82), armN=10, armF=-10)), (.22, P(body=(-7, 0, -10, .9, 1.12), armN=-30, armF=30)),
         (.48, P(body=(-2, 0, -25, .97, 1.04), crest=8, armN=-46, armF=46)), (.78, P(body=(5, 0, -8, .92, 1.1), armN=-20, armF=20)), loop=True),
    Move('attack_01', .5, (0, P()), (.3, P(body=(9, 11, 0, 1.22, .74), crest=10, armN=-20, armF=20), 'out'),
         (.45, P(body=(-19, -28, -15, 1.0, 1.1), crest=22, armN=44, armF=70, weapon=-40), 'in'),
         (.62, P(body=(-6, -26, 0, 1.14, .86), crest=-6, armN=20, armF=30, weapon=-20), 'in'),
         (.78, P(body=(2, -12, -6, .95, 1.06)), 'out'), (1, P(), 'in'), hit=.45, faces=FIGHT),
    Move('attack_02', .5, (0, P()), (.3, P(body=(16, 8, 0, 1.04, .96), crest=16, armN=-60, armF=-20, weapon=20), 'out'),
         (.45, P(body=(-24, -16, 0, 1.12, .94), crest=-14, armN=80, armF=60, weapon=-60), 'in'),
         (.62, P(body=(-16, -15, 0, 1.06, .97), crest=-8, armN=60, armF=44, weapon=-44), 'out'), (1, P()), hit=.45, faces=FIGHT),
    Move('skill_01', .8, (0, P()), (.16, P(body=(0, 0, 0, 1.24, .72)), 'out'),
         (.42, P(body=(0, 0, -40, .84, 1.2), crest=(0, 0, 0, 1.2, 1.2), armN=-90, armF=90), 'out'),
         (.55, P(body=(0, -4, 0, 1.34, .64), armN=-30, armF=30), 'in'), (.7, P(body=(0, -3, 0, .92, 1.1)), 'out'), (.85, P(body=(0, -1, 0, 1.06, .95))), (1, P()), hit=.55, faces=FIGHT),
    Move('skill_02', .9, (0, P()), (.42, P(body=(0, 0, 0, 1.14, .84), crest=-8, armN=20, armF=-20), 'out'),
         (.55, P(body=(0, 0, -3, .88, 1.18), crest=(0, 0, 0, 1.3, 1.3), armN=-100, armF=100), 'in'),
         (.8, P(body=(0, 0, -1, .92, 1.12), crest=(0, 0, 0, 1.2, 1.2), armN=-90, armF=90), 'out'), (1, P()), hit=.55, faces=FIGHT),
    Move('death', .7, (0, P()), (.3, P(body=(12, 4, -14, .9, 1.14), crest=-10, armN=-60, armF=60), 'out'), (.62, P(body=(0, 0, 0, 1.42, .42), crest=20, armN=20, armF=-20), 'in'),
         (.78, P(body=(0, 0, 0, 1.28, .52), crest=8), 'out'), (1, P(body=(0, 0, 0, 1.36, .46), crest=18, armN=24, armF=-24), 'in'), faces=FALL),
]

GIANT = [
    Move('idle', 2.2, (0, P(body=0, head=0, armN=0, armN_=10, armF=0, armF_=10, footN=(0, 0), footF=(0, 0))),
         (.5, P(body=(0, 0, 4, 1.012, .98), head=(-3, 0, 3), armN=(3, 0, 2), armN_=15, armF=(-3, 0, 2), armF_=6, back=1, footN=(0, 0), footF=(0, 0))), loop=True),
    Move('run', .94,
         *[(t, P(body=(r, 0, y), head=(h, 0, 1), back=b, legN=(0, -13, 0), legF=(0, 13, 0))) for t, y, r, h, b in ((0, -1, -8, 3, 0), (.12, 6, -5, 0, 2), (.34, -5, -9, 5, -2), (.5, -1, -8, 3, 0), (.62, 6, -10, 1, 2), (.84, -5, -9, 5, -2))],
         loop=True, footN=stride(36, 22, .5, 0, -24), footF=stride(36, 22, .5, .5, 22),
         armN=lambda t: -2 - 26 * math.cos(2 * math.pi * t), armN_=lambda t: 28 - 12 * math.cos(2 * math.pi * t),
         armF=lambda t: 26 * math.cos(2 * math.pi * t), armF_=lambda t: 30 + 12 * math.cos(2 * math.pi * t), weapon=lambda t: -24 - 20 * math.cos(2 * math.pi * t)),
    Move('attack_01', .8, (0, P(footN=(0, 0))),
         (.36, P(body=(15, 12, 2), head=-6, armN=30, armN_=40, armF=-62, armF_=84, weapon=30, footF=(4, 0)), 'out'),
         (.5, P(body=(-18, -22, 7), head=(14, -2, 0), armN=-50, armN_=34, armF=88, armF_=0, weapon=-120, back=-4, footF=(-26, 0), footN=(4, 0)), 'in'),
         (.7, P(body=(-17, -21, 8), head=(12, -2, 0), armN=-42, armN_=30, armF=80, armF_=6, weapon=-118, back=-2, footF=(-26, 0), footN=(4, 0)), 'out'),
         (1, P()), hit=.5, faces=FIGHT),
    Move('attack_02', .8, (0, P(footN=(0, 0))),
         (.36, P(body=(10, 6, 2), head=-4, armN=-150, armN_=-30, armF=30, armF_=30, weapon=-20), 'out'),
         (.5, P(body=(-20, -18, 10), head=(16, -2, 2), armN=62, armN_=10, armF=-30, armF_=40, weapon=10, back=-4, footF=(-22, 0)), 'in'),
         (.7, P(body=(-19, -17, 10), head=(14, -2, 2), armN=52, armN_=12, armF=-26, armF_=36, weapon=10, back=-2, footF=(-22, 0)), 'out'),
         (1, P()), hit=.5, faces=FIGHT),
    Move('skill_01', 1.1, (0, P(footN=(0, 0))),
         (.2, P(body=(-6, 0, 10, 1.03, .96), head=8, armN=20, armN_=30, armF=20, armF_=30), 'out'),
         (.46, P(body=(11, 2, -6, .98, 1.04), head=-14, armN=-152, armN_=-34, armF=152, armF_=30, weapon=40), 'out'),
         (.6, P(body=(-17, -14, 14, 1.04, .95), head=(12, 0, 4), armN=18, armN_=18, armF=40, armF_=20, weapon=-130, footF=(-16, 0), back=-5), 'in'),
         (.78, P(body=(-16, -13, 14, 1.03, .96), head=(10, 0, 4), armN=16, armN_=18, armF=36, armF_=20, weapon=-130, footF=(-16, 0), back=-2), 'out'),
         (1, P()), hit=.6, faces=FIGHT),
    Move('skill_02', 1.1, (0, P(footN=(0, 0))),
         (.44, P(body=(8, 4, 4, 1.03, .97), head=20, armN=30, armN_=60, armF=10, armF_=70), 'out'),
         (.6, P(body=(-8, -6, -4, .98, 1.04), head=(-18, -8, -6), armN=-60, armN_=-10, armF=70, armF_=10, back=4), 'in'),
         (.82, P(body=(-7, -6, -3, .99, 1.03), head=(-14, -6, -5), armN=-54, armN_=-4, armF=62, armF_=14, back=2), 'out'),
         (1, P()), hit=.6, faces=FIGHT),
    Move('death', 1.1, (0, P(footN=(0, 0))),
         (.28, P(body=(14, 8, 6), head=22, armN=-28, armN_=-20, armF=34, armF_=20, footN=(0, 0), footF=(0, 0)), 'out'),
         (.55, P(body=(-8, -4, 22), head=(-8, 0, 4), armN=10, armN_=30, armF=10, armF_=30, footN=(16, 0), footF=(8, 0)), 'in'),
         (.78, P(body=(-50, -34, 27, 1.03, .96), head=(26, -2, 2), armN=86, armN_=10, armF=112, armF_=-20, footN=(30, 0), footF=(18, 0), back=6, weapon=-60), 'in'),
         (.88, P(body=(-46, -33, 24, 1.01, .98), head=(20, -2, 0), armN=80, armN_=8, armF=104, armF_=-14, footN=(30, 0), footF=(18, 0), back=2, weapon=-60), 'out'),
         (1, P(body=(-50, -34, 27, 1.03, .96), head=(26, -2, 2), armN=86, armN_=10, armF=112, armF_=-20, footN=(30, 0), footF=(18, 0), back=4, weapon=-60), 'in'), faces=FALL),
]


class Drop(Move):
    """Things burst out of a fallen monster, bounce, lie for a while and are gone."""

    def __init__(self, name, *slots):
        super().__init__(name, 2.4)
        self.slots = slots

    def at(self, t, rig, legs):
        out, s = {}, t * self.seconds
        for slot in [s['name'] for s in rig['slots']]:
            if slot not in self.slots:
                out[slot, 3] = out[slot, 4] = -1
                continue
            i = self.slots.index(slot) - (len(self.slots) - 1) / 2
            start, x, height, spin = max(0, s - abs(i) * .03), 0, 260 - abs(i) * 26, 0
            for length, speed in ((.52, 1), (.26, .6), (.14, .35)):  # ever lower arcs
                u = min(1, max(0, start / length))
                x += u * length * speed
                spin += u * length
                out[slot, 2] = -4 * height * u * (1 - u)
                start -= length
                height *= .24
                if start <= 0:
                    break
            out[slot, 0], out[slot, 1] = spin * 300 * (1 if i > 0 else -1 if i < 0 else 0), x * (i * 150 + 46 * math.sin(5 * i + 1))
            out[slot, 2] = out.get((slot, 2), 0) + x * 44 * math.sin(2.6 * i + .6)  # nearer or farther on the ground
            out[slot, 3] = out[slot, 4] = -1 if s < .02 else -min(1, max(0, (s - 2) / .3)) ** 2
        return out


COINS = ('coin1', 'coin2', 'coin3', 'coin4', 'coin5')
DROPS = [Drop(f'Drop_{i + 1}', *COINS[:i + 1]) for i in range(5)] + [
    Drop('Drop_AwakeningStone', 'potential'), Drop('Drop_EventMoney', 'event'), Drop('Drop_Money_Gold', 'coin1', 'sack', 'coin2'), Drop('Drop_Money_MonsterStone', 'stone'),
    Drop('Drop_RouletteTicket', 'ticket'), Drop('Drop_MonsterEggMystery', 'egg')]


def sampled(rigs):
    """What the game loads."""
    moves = {'biped': BIPED, 'quadruped': QUADRUPED, 'flyer': FLYER, 'blob': BLOB, 'giant': GIANT, 'drop': DROPS}
    return [{'name': name, 'slots': [s['name'] for s in rigs[name]['slots']], 'clips': [m.sampled(rigs[name], LEGS.get(name)) for m in all_]} for name, all_ in moves.items()]
