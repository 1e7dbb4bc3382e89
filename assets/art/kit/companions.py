"""What stands behind the player's companions: the laboratory's tree, the album, the pets' sky and the shrines of the blessings."""
import math
import random

from .draw import INK, light, mix, n, oval, shade
from .ui import CREAM, LIP, PAPER, TONE
from .widgets import clip, glow, spark

BARK, GOLD = '#8a5f5a', '#ffd75e'


def path(d, fill, edge=0, op=1):
    contour = f' stroke="{INK}" stroke-width="{2 * edge}" stroke-linejoin="round" paint-order="stroke"' if edge else ''
    return f'<path d="{d}" fill="{fill}" opacity="{op}"{contour}/>'


def stroke(d, c, width, op=1):
    return f'<path d="{d}" fill="none" stroke="{c}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" opacity="{op}"/>'


def puffs(discs, c, low, edge=0):
    """A cloud or a crown of leaves: discs under one contour, shaded from below."""
    def all_(fill, more=0, lift=0):
        return ''.join(f'<circle cx="{n(x)}" cy="{n(y - lift * r)}" r="{n(r + more - lift * r)}" fill="{fill}"/>' for x, y, r in discs)
    return (all_(INK, edge) if edge else '') + all_(low) + all_(c, lift=.13)


def fading(k, w, h, top, low):
    u = k.uid()
    return f'<linearGradient id="{u}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1" stop-color="{low}"/></linearGradient>' + k.rect(0, 0, w, h, 0, f'url(#{u})')


def framed(k, w, h, art, r=18):
    return k.rect(0, 0, w, h, r, INK) + clip(k, 3, 3, w - 6, h - 6, r - 3, art)


# ---- the laboratory

def flask(x, y, size, c):
    glass = 'M-7 -62H7V-40A22 22 0 1 1 -7 -40Z'
    return (f'<g transform="translate({x} {y}) scale({size})">' + path(glass, '#d8e6ff', 2.6) + path('M-19 -23H19A19 19 0 1 1 -19 -23Z', c) + path(oval(0, -23, 19, 3.5), light(c, .5))
            + path('M-10 -68H10V-60H-10Z', '#c98a62', 2) + path(oval(-6, -11, 3), '#fff', op=.7) + path(oval(6, -15, 2), '#fff', op=.7) + stroke('M-14 -30Q-12 -34 -8 -36', '#fff', 2.5) + '</g>')


def tree(k, w=440, h=624):
    """Under the glass roof at night. Its branches are pictures of their own, so that each can light up."""
    dice = random.Random(4)
    s = fading(k, w, h, '#241f52', '#3f5a8a')
    s += ''.join(spark(dice.uniform(10, w - 10), dice.uniform(10, 440), dice.uniform(2, 5), '#cfd8ff') for _ in range(40))
    ribs = ''.join(f'M{220 + x} 560V250Q{220 + x} 30 220 -30' for x in (-210, -110, 110, 210)) + 'M0 250Q220 215 440 250M0 430Q220 405 440 430'
    s += stroke(ribs, '#8f98d8', 4, .22) + glow(k, 220, 300, 260, '#58e0c0', .3)
    s += puffs([(220, 150, 92), (126, 200, 78), (314, 200, 78), (96, 300, 70), (344, 300, 70), (220, 270, 120), (130, 372, 62), (310, 372, 62)], '#2f5f74', '#274a66', 3)
    s += path('M0 548Q110 512 220 524T440 540V624H0Z', '#3f8478', 3) + path('M0 590Q140 566 260 584T440 578V624H0Z', '#32686a')
    trunk = 'M213 120Q220 104 227 120C232 260 244 400 250 490Q256 540 304 566Q268 570 246 556Q238 578 218 582Q206 572 198 556Q170 572 134 566Q184 540 190 490C198 400 208 260 213 120Z'
    s += path(trunk, BARK, 3) + path('M222 112Q226 114 227 120C232 260 244 400 250 490Q256 540 304 566Q268 570 246 556Q228 520 229 470Z', shade(BARK, .28))
    s += stroke('M207 520Q212 470 211 430M217 380Q219 330 218 290', shade(BARK, .4), 2.5)
    s += glow(k, 366, 566, 70, '#ff8ad0', .5) + flask(350, 596, 1.15, '#ff7ac0') + flask(398, 604, .8, '#58e0c0') + flask(312, 608, .6, GOLD)
    return framed(k, w, h, s)


def branch(k, lit):
    """210 x 150: from the trunk in the lower right corner to where its fruit hangs, at (66, 68)."""
    leaf, low = ('#9df06a', '#4fb85a') if lit else ('#41788a', '#335f78')
    wood = 'M204 140Q176 92 80 76'
    s = glow(k, 70, 72, 70, '#fff3b0', .9) if lit else ''
    s += stroke(wood, INK, 19) + stroke('M158 100Q152 76 138 62', INK, 12) + stroke(wood, BARK, 13) + stroke('M158 100Q152 76 138 62', BARK, 6)
    if lit:
        s += stroke(wood, GOLD, 9, .5) + stroke(wood, '#fff3b0', 4) + stroke('M158 100Q152 76 138 62', '#fff3b0', 2.5)
    s += puffs([(130, 54, 13), (143, 53, 10)], leaf, low, 2.5)
    s += puffs([(66 + 36 * math.cos(a), 68 + 28 * math.sin(a), 21) for a in (i * math.tau / 8 + .2 for i in range(8))] + [(66, 68, 34)], leaf, low, 3)
    return s + (''.join(spark(x, y, r, '#ffffff') for x, y, r in ((22, 48, 8), (108, 40, 6), (112, 96, 5))) if lit else '')


def lab_point(k):
    return flask(24, 43, .58, '#58e0c0')


# ---- the album

def album(k, w=1248, h=630):
    """An open book; its pages are 584 wide and begin 28 from the edges."""
    cover, mid = '#a8463f', w / 2
    s = k.rect(0, 0, w, h, 24, INK) + k.rect(3, 3, w - 6, h - 6, 21, shade(cover, .25)) + k.rect(3, 3, w - 6, h - 11, 21, cover)
    s += f'<rect x="10" y="9" width="{w - 20}" height="{h - 22}" rx="16" fill="none" stroke="{light(cover, .4)}" stroke-width="1.6" stroke-dasharray="7 5"/>'
    s += k.rect(17, 13, w - 34, h - 27, 14, INK)
    for i, part in enumerate((.5, .28, 0)):
        s += k.rect(20 + 3 * i, 16, w - 40 - 6 * i, h - 33 - 4 * i, 11, mix(PAPER, '#b98a5a', part))
    for half, op in ((30, .1), (18, .14), (8, .2)):
        s += k.rect(mid - half, 16, 2 * half, h - 33, 0, '#8a5a3a', op)
    s += k.rect(mid - 1, 16, 2, h - 33, 0, '#8a5a3a', .7)
    for y in range(70, h - 40, 98):
        ring = f'M{mid - 13} {y}Q{mid} {y - 12} {mid + 13} {y}'
        s += path(oval(mid - 13, y, 5.5) + oval(mid + 13, y, 5.5), '#6a4a4a') + stroke(ring, INK, 9) + stroke(ring, TONE['gold'], 4.5)
    return s


def tape(k):
    return path('M4 3H86L82 9L87 15L82 21L86 27H4L8 21L3 15L8 9Z', '#ffe08a', op=.92) + ''.join(path(f'M{x} 3h7l-8 24h-7Z', '#fff6df', op=.6) for x in (22, 40, 58, 74))


# ---- pets

def pet_sky(k, w=876, h=340):
    s = fading(k, w, h, '#58b4f0', '#ffe2c8') + glow(k, 760, 60, 190, '#fff6c8', .9) + path(oval(760, 60, 42), '#fffbe0')
    for i, c in enumerate(('#ff8a8a', '#ffd75e', '#9df06a', '#8ab8ff')):
        s += f'<circle cx="300" cy="470" r="{420 - 13 * i}" fill="none" stroke="{c}" stroke-width="13" opacity=".3"/>'
    dice = random.Random(2)
    for y, c, low in ((322, '#f4e6fa', '#e2d2f4'), (356, '#ffffff', '#e6e0f8')):
        s += puffs([(x + dice.uniform(-10, 10), y + dice.uniform(-12, 12), dice.uniform(36, 56)) for x in range(0, w + 50, 58)], c, low)
    return framed(k, w, h, s)


def perch(k):
    """The cloud that is one pet's place."""
    return puffs([(22, 36, 17), (46, 30, 23), (76, 29, 25), (104, 34, 20), (120, 39, 14), (58, 42, 17), (88, 43, 16)], '#ffffff', '#cfd2f4', 2.5)


# ---- blessings

def shrine(k, tone, w=232, h=220):
    """A niche with a pedestal, on which a patron stands at y = 180."""
    c = TONE[tone]
    low = LIP[c]
    s = k.rect(0, 0, w, h, 0, shade(low, .2))
    arch = 'M30 200V104A86 86 0 0 1 202 104V200Z'
    s += stroke(arch, INK, 25) + stroke(arch, light(low, .25), 19) + path(arch, c, 2) + glow(k, 116, 116, 100, '#ffffff', .7)
    s += ''.join(stroke(f'M{n(116 + 88 * math.cos(a))} {n(104 - 88 * math.sin(a))}L{n(116 + 95 * math.cos(a))} {n(104 - 95 * math.sin(a))}', shade(low, .3), 2) for a in (i * math.pi / 8 for i in range(9)))
    s += path('M0 198H232V220H0Z', shade(low, .35), 2.5) + path('M44 180V196A72 13 0 0 0 188 196V180Z', '#b8aed0', 2.5) + path(oval(116, 180, 72, 13), CREAM, 2.5)
    return framed(k, w, h, s, 14)


def place(k):
    """On the ground where a monster of the team could stand."""
    return f'<ellipse cx="60" cy="18" rx="55" ry="14" fill="{INK}" fill-opacity=".2" stroke="{CREAM}" stroke-width="4" stroke-dasharray="11 9" stroke-linecap="round"/>'


def pictures(k, single):
    def put(name, w, h, draw):
        return single(k, name, w, h, draw, ['Companions'], 'companions')

    def large(name, w, h, draw):
        return single(k, name, w, h, draw, ['Companions'], 'alone', 1.5)
    return [large('lab_tree', 440, 624, lambda: tree(k)), large('album_book', 1248, 630, lambda: album(k)), large('pet_sky', 876, 340, lambda: pet_sky(k)),
            put('lab_branch', 214, 152, lambda: branch(k, False)), put('lab_branch_lit', 214, 152, lambda: branch(k, True)), put('lab_point', 48, 48, lambda: lab_point(k)),
            put('album_tape', 90, 30, lambda: tape(k)), put('pet_perch', 140, 64, lambda: perch(k)), put('deck_place', 120, 36, lambda: place(k)),
            *(put(f'shrine_{tone}', 232, 220, lambda tone=tone: shrine(k, tone)) for tone in ('coral', 'sky', 'leaf', 'gold'))]
