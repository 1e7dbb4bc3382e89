"""Everything the game loads, as a list of pictures: each has a name, a size in units and an SVG; the build renders and packs them.

A unit is a pixel of a 1280x720 screen.
"""
import itertools
import math
import string
from dataclasses import dataclass, field

from . import brand, catalog, companions, guidance, title, widgets
from . import altar, contests, crests, doors, emblems, goods, medals, post, runes, tower
from . import chart
from .artifacts import ARTIFACTS
from .events import pictures as event_pictures
from .shop import pictures as shop_pictures
from .draw import CONTOUR, INK, Shape, ids, light, mix, n, outline
from .effects import EFFECTS, effect
from .gear import pieces as gear_pieces
from .items import ITEMS, PAW, item
from .land import island, sails
from .scene import H, LAYERS, W, near_layer
from .parts import Palette
from .props import drawn
from .puppet import RIGS
from .ui import CREAM, DISPLAY, DUSK, NIGHT, PAPER, RATING, TONE
from .weapons import weapon_blade
from .widgets import (TIER, arrow, band, bust, card_back, cell_plate, entry_plate, faded_rays, field_plate, flag, knob, lock, medal, name_plate, outlined,
                      page, spark, stamp, tier, tile, toggle)


@dataclass
class Cut:
    """One sprite of a picture. rect: in the picture's pixels; size, pivot (from the upper left), border and outset: in units."""
    name: str
    rect: tuple
    size: tuple
    pivot: tuple = None
    border: tuple = (0, 0, 0, 0)
    outset: tuple = (0, 0, 0, 0)


@dataclass
class Picture:
    svg: str
    cuts: list
    group: str  # pictures of a group share pages; 'alone' has a page of its own, 'repeat' one that continues to the sides
    atlases: list = field(default_factory=list)


def canvas(w, h, zoom, art):
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{round(w * zoom)}" height="{round(h * zoom)}" viewBox="0 0 {n(w)} {n(h)}">{art}</svg>'


def single(k, name, w, h, draw, atlases=(), group='interface', zoom=2, border=None, outset=None, also=()):
    """One sprite. draw(): its art. Names inside the SVG start anew, so that a picture's text depends on nothing but itself."""
    k.ids = widgets.IDS = itertools.count(1)
    rect, o = (0, 0, round(w * zoom), round(h * zoom)), {'border': border or (0, 0, 0, 0), 'outset': outset or (0, 0, 0, 0)}
    return Picture(canvas(w, h, zoom, draw()), [Cut(a, rect, (w, h), **o) for a in (name, *also)], group, list(atlases))


# ---- creatures

def extent(shapes, edge):
    points = [p for s in shapes if isinstance(s, Shape) and (s.out or not edge) for p in outline(s.d)]
    return (min(x for x, _ in points), min(y for _, y in points), max(x for x, _ in points), max(y for _, y in points)) if points else None


def joints(slot, part):
    """Where along its length a part bends: in the middle of a limb, all along anything soft."""
    x0, y0, x1, y1 = extent(part.shapes, True) or extent(part.shapes, False)
    limb = slot['part'] in ('arm', 'leg')
    start, length = {'down': (0, part.sockets['hand'][1] if 'hand' in part.sockets else y1), 'up': (0, -y0), 'right': (min(0, x0), x1 - min(0, x0))}[slot['bend']]
    return [round(start + length * k, 1) for k in ((.22, .34, .46, .58, .7) if limb else (.1, .28, .46, .64, .82))]


class Sheet:
    """The parts of one figure, cut out as sprites: 'edge' (the dark contour), 'fill', and a face's other looks."""

    def __init__(self):
        self.cells, self.gen = [], ids('x')

    def add(self, name, look, shapes, k, width, box=None, over=''):
        """k: pixels to a unit of the part; width: of its contour; over: drawn on the fill. Returns the sprite's box in the part's units, if there is one."""
        b = box or extent(shapes, look == 'edge')
        if not b:
            return None
        pad = (width if look == 'edge' else 0) + 2 / k
        x0, y0, x1, y1 = b[0] - pad, b[1] - pad, b[2] + pad, b[3] + pad
        w, h = math.ceil((x1 - x0) * k), math.ceil((y1 - y0) * k)
        if look == 'edge':
            art = f'<g fill="{INK}" stroke="{INK}" stroke-linejoin="round" stroke-linecap="round">' + ''.join(s.contour(width) for s in shapes if s.out) + '</g>'
        else:
            art = ''.join(s.svg(self.gen) for s in shapes) + over
        self.cells.append((h, w, f'{name}.{look}', f'scale({k:.4f}) translate({n(-x0)} {n(-y0)})', art, k))
        return [round(v, 2) for v in (x0, y0, x0 + w / k, y0 + h / k)]

    def picture(self):
        self.cells.sort(key=lambda c: (-c[0], -c[1]))
        side = max(256, max(c[1] for c in self.cells) + 2, math.ceil(math.sqrt(sum((c[0] + 2) * (c[1] + 2) for c in self.cells) * 1.12)))
        x = y = row = 0
        out, cuts = '', []
        for h, w, cut, t, art, k in self.cells:
            if x + w > side:
                x, y, row = 0, y + row + 2, 0
            cuts.append(Cut(cut, (x, y, w, h), (round(w / k, 2), round(h / k, 2))))
            out += f'<svg x="{x}" y="{y}" width="{w}" height="{h}"><g transform="{t}">{art}</g></svg>'
            x, row = x + w + 2, max(row, h)
        return Picture(f'<svg xmlns="http://www.w3.org/2000/svg" width="{side}" height="{y + row}">{out}</svg>', cuts, 'creatures')


def creature(puppet, name, zoom=2, contour=CONTOUR, over=lambda key: ''):
    """The picture, and the description that the animation reads. A look's box is [left, top, right, bottom] in the part's units.
    over: what lies on a part besides its own shapes."""
    slots, sheet, rest = [], Sheet(), puppet.matrices({})
    for slot in puppet.rig['slots']:
        key = slot['name']
        if key not in puppet.parts or key not in rest:
            continue
        part, m = puppet.parts[key], rest[key]
        r, dx, dy, sx, sy = puppet.rest[key]
        at = (0, 0) if slot['parent'] == 'root' else puppet.parts[slot['parent']].sockets.get(slot['at'], (0, 0))
        d = {'name': key, 'parent': slot['parent'], 'layer': slot['layer'], 'at': [round(at[0] + dx, 2), round(at[1] + dy, 2)],
             'rotation': round(r, 2), 'scale': [round(sx, 3), round(sy, 3)]}
        size = puppet.scale * math.hypot(m[0], m[1])
        for look, shapes in {'edge': part.shapes, 'fill': part.shapes, **{look: p[key].shapes for look, p in puppet.looks.items() if key in p}}.items():
            if box := sheet.add(f'{name}/{key}', look, shapes, zoom * size, contour / size, over=over(key)):
                d[look] = box
        if 'bend' in slot:
            d['bend'], d['joints'] = slot['bend'], joints(slot, part)
        if 'sway' in slot:
            d['sway'] = slot['sway']
        slots.append(d)
    return sheet.picture(), {'name': name, 'rig': puppet.recipe['rig'], 'scale': puppet.scale, 'root': puppet.rig['root'], 'slots': slots}


def weapons(k, specs, zoom=2):
    """Every sword twice: in the hunter's hand, and as an item."""
    pictures, figures, sheet = [], [], Sheet()
    for name, spec in specs.items():
        shapes = weapon_blade(Palette(spec['palette']), **{a: b for a, b in spec.items() if a != 'palette'}).shapes
        slot = {'name': 'weapon', 'parent': 'root', **{look: sheet.add(f'{name}/weapon', look, shapes, zoom, CONTOUR) for look in ('edge', 'fill')}}
        figures.append({'name': name, 'rig': 'biped', 'slots': [slot]})

        def draw():
            gen = ids('w')
            body = f'<g fill="{INK}" stroke="{INK}" stroke-linejoin="round">' + ''.join(s.contour(3.6) for s in shapes if s.out) + '</g>' + ''.join(s.svg(gen) for s in shapes)
            return f'<g transform="translate(50 50) rotate(45) scale(.8) translate(0 48)">{body}</g>'
        pictures.append(single(k, name, 100, 100, draw, ['Weapon']))
    return [sheet.picture(), *pictures], figures


def drop(scale=.34, zoom=2):
    """What falls out of a monster."""
    rig, slots, sheet = RIGS['drop'], [], Sheet()
    for slot in rig['slots']:
        looks = {look: sheet.add(f'drop/{slot["name"]}', look, ITEMS[slot['item']](), zoom * scale, 2.4 / scale, (-50, -50, 50, 50)) for look in ('edge', 'fill')}
        slots.append({**slot, **looks})
    return sheet.picture(), {'name': 'drop', 'rig': 'drop', 'scale': scale, 'root': rig['root'], 'slots': slots}


# ---- interface

def pattern(k):
    """What lies behind a page, to be repeated."""
    def lozenge(x, y):
        return f'<path transform="translate({x} {y}) rotate(45)" d="M-9 -9H9V9H-9Z" fill="#5e5780" opacity=".6"/>'
    return k.rect(0, 0, 88, 176, 0, '#514a70') + lozenge(0, 20) + lozenge(88, 20) + lozenge(44, 108)


def slot(k, x, y, w, h):
    """A place in a list that nothing has taken yet; repeated behind the cells."""
    return k.rect(x + 3, y + 3, w - 6, h - 6, 14, '#ffffff', .035) + f'<path transform="translate({x + w / 2} {y + h / 2}) scale(1.4)" d="{PAW}" fill="#fff" opacity=".05"/>'


def filling(k, w, h, c):
    """Of a bar: two tones in a round shape."""
    return widgets.clip(k, 0, 0, w, h, h / 2, k.rect(0, 0, w, h, 0, mix(c, '#33206b', .28)) + k.rect(0, 0, w, h * .64, h * .32, c))


def icon(k, name):
    """In white, so that the game may tint it; the contour stays dark. Small ones have none."""
    for size, edge, end in ((48, 3, ''), (31, 2.5, '!button'), (20, 0, '!small')):
        side = size + 2 * edge + 2
        yield single(k, f'icon_{name}{end}', side, side, lambda: k.icon(name, side / 2, side / 2, size, '#ffffff', edge, '#eaddd7'), ['Icons'], 'icons')


def pieces(k):
    """Interface sprites: name, width, height, border (left, top, right, bottom) or none, drawing. A piece NAME!SIZE shows
    the same as NAME, drawn for another size: the game takes whichever fits best."""
    def put(name, w, h, border, draw):
        out.append((name, w, h, border, draw))
    out = []
    plate = (20, 20, 20, 20)
    for name, fill in (('night', NIGHT), ('paper', PAPER), ('gold', TONE['gold'])):
        put(f'panel_{name}', 64, 64, plate, lambda fill=fill: k.panel(0, 0, 64, 64, 18, fill))
    put('panel_dialog', 80, 84, (28, 28, 28, 32), lambda: k.shadow(0, 0, 80, 80, 26) + k.panel(0, 0, 80, 80, 26))
    put('inset', 40, 40, (13, 13, 13, 13), lambda: k.inset(0, 0, 40, 40))
    put('row_paper', 40, 40, (13, 13, 13, 13), lambda: k.rect(0, 0, 40, 40, 12, mix(PAPER, '#d9a566', .2)))
    put('field', 48, 48, (17, 17, 17, 17), lambda: field_plate(k))
    put('pill', 36, 36, (17, 17, 17, 17), lambda: k.panel(0, 0, 36, 36, 18, NIGHT, rim=False))
    put('tag', 26, 26, (12, 12, 12, 12), lambda: k.rect(0, 0, 26, 26, 13, INK) + k.rect(2, 2, 22, 22, 11, DUSK))
    put('select', 64, 64, (22, 22, 22, 22), lambda: k.rect(0, 0, 64, 64, 20, INK) + k.rect(2, 2, 60, 60, 18, '#fff3b0'))
    put('cell', 48, 48, (15, 15, 15, 15), lambda: cell_plate(k, 0, 0, 48, 48))
    put('bar_back', 24, 20, (11, 9, 11, 9), lambda: k.bar(2, 2, 20, 16, 0, INK))
    put('bar_back_paper', 24, 20, (11, 9, 11, 9), lambda: k.bar(2, 2, 20, 16, 0, INK, mix(PAPER, '#6a4a6a', .75)))
    put('bar_back!thin', 14, 10, (5, 4, 5, 4), lambda: k.bar(1.6, 1.6, 10.8, 6.8, 0, INK, edge=1.6))
    put('bar_back!large', 46, 36, (18, 17, 18, 17), lambda: k.bar(3, 3, 40, 30, 0, INK, edge=3))
    put('bar_back_paper!large', 46, 36, (18, 17, 18, 17), lambda: k.bar(3, 3, 40, 30, 0, INK, mix(PAPER, '#6a4a6a', .75), edge=3))
    put('pill!large', 56, 56, (27, 27, 27, 27), lambda: k.panel(0, 0, 56, 56, 28, NIGHT))
    put('frame', 48, 48, (20, 20, 20, 20), lambda: f'<rect x="1.5" y="1.5" width="45" height="45" rx="16.5" fill="none" stroke="{INK}" stroke-width="3"/>')
    put('title_bar', 16, 66, (4, 8, 4, 8), lambda: k.rect(0, 0, 16, 66, 0, INK) + k.rect(0, 0, 16, 62, 0, NIGHT) + k.rect(0, 0, 16, 3, 0, light(NIGHT, .16)))
    put('page_pattern', 88, 176, None, lambda: pattern(k))
    for name, d in (('close', 'M10 10L26 26M26 10L10 26'), ('minus', 'M10 18H26'), ('plus', 'M10 18H26M18 10V26')):
        put(f'sign_{name}', 36, 36, None, lambda d=d: ''.join(f'<path d="{d}" stroke="{c}" stroke-width="{w}" stroke-linecap="round"/>' for c, w in ((INK, 11), (CREAM, 5.5))))
    put('knob', 40, 42, None, lambda: knob(20, 19))
    put('disc', 172, 172, None, lambda: '<circle cx="86" cy="86" r="85.5" fill="#ffffff"/>')
    put('toggle_on', 50, 28, None, lambda: toggle(k, 0, 0, True))
    put('toggle_off', 50, 28, None, lambda: toggle(k, 0, 0))
    put('notice', 21, 21, None, lambda: k.dot(10.5, 10.5, 8))
    put('lock', 72, 72, None, lambda: lock(k, 36, 36, 64))
    put('stamp', 72, 72, None, lambda: stamp(36, 36, 72, r=0))
    put('card_back', 126, 152, None, lambda: card_back(k, 0, 0, 126, 152))
    put('sign_back', 36, 36, None, lambda: arrow(18, 18))
    put('sign_next', 36, 36, None, lambda: arrow(18, 18, '#ffd75e', .9, 180, False))
    put('spark', 40, 40, None, lambda: spark(20, 20, 19))
    put('rays', 512, 512, None, lambda: faded_rays(k, 256, 256, 256, '#ffffff', 16, 1, 5.6))
    put('slot_card', 136, 162, None, lambda: slot(k, 5, 5, 126, 152))
    put('slot_item', 208, 144, None, lambda: slot(k, 6, 6, 196, 132))
    put('white', 8, 8, None, lambda: k.rect(0, 0, 8, 8, 0, '#ffffff'))
    for name, on in (('Default', False), ('Selected', True)):
        put(f'ListItemContentsBG_{name}', 64, 68, (20, 20, 20, 24), lambda on=on: entry_plate(k, 0, 0, 64, 64, on))
    for name, here in (('TitleBG', False), ('TitleBG_Select', True)):
        put(name, 64, 68, (22, 22, 22, 26), lambda here=here: name_plate(k, 0, 0, 64, 64, here))
    put('Line_Pattern', 26, 34, None, lambda: f'<path transform="translate(13 17) rotate(45)" d="M-5 -5H5V5H-5Z" fill="{light(NIGHT, .13)}"/>')
    put('Line_Black', 8, 3, None, lambda: k.rect(0, 0, 8, 3, 0, INK))
    for tone, name in (('violet', 'Title_Decoration'), ('gold', 'Title_Decoration_Gold'), ('coral', 'Title_Decoration_Coral')):
        put(name, 156, 52, (50, 20, 50, 20), lambda tone=tone: band(k, 78, 22, 104, tone))
    for tone in ('coral', 'leaf'):
        put(f'flag_{tone}', 48, 40, (14, 12, 16, 14), lambda tone=tone: flag(k, 2, 2, '    ', tone))
    for name, c in (('health', '#74d84c'), ('enemy', '#ff5a4f'), ('cooldown', '#4fb8ff'), ('charge', '#ffc03d'), ('copies', '#8fe05a'), ('rare', '#b07cf5')):
        for w, h, edge, end in ((20, 16, (9, 7, 9, 7), ''), (10, 7, (4, 3, 4, 3), '!thin'), (40, 30, (15, 14, 15, 14), '!large')):
            put(f'bar_{name}{end}', w, h, edge, lambda w=w, h=h, c=c: filling(k, w, h, c))
    for tone in TONE:
        put(f'button_{tone}', 64, 64, (20, 16, 20, 20), lambda tone=tone: k.button(0, 0, 64, 60, '', tone))
        put(f'button_{tone}_down', 64, 64, (20, 20, 20, 20), lambda tone=tone: k.button_down(0, 0, 64, 60, tone))
        put(f'tile_{tone}', 64, 64, plate, lambda tone=tone: tile(k, 0, 0, 64, None, tone, 16))
        put(f'tile_{tone}!small', 44, 44, (15, 15, 15, 15), lambda tone=tone: tile(k, 0, 0, 44, None, tone, 11.5))
        put(f'tile_{tone}!large', 98, 98, (30, 30, 30, 30), lambda tone=tone: tile(k, 0, 0, 98, None, tone, 25))
    off = mix(NIGHT, DUSK, .5)
    put('tab_off', 44, 48, (14, 14, 14, 8), lambda: k.rect(0, 0, 44, 62, 12, INK) + k.rect(3, 3, 38, 62, 9, mix(off, '#ffffff', .08)) + k.rect(3, 5, 38, 62, 9, off))
    # The open tab covers the panel's edge; its own contour ends there.
    put('tab_on', 44, 48, (15, 15, 15, 8), lambda: f'<path d="M0 45V13a13 13 0 0 1 13 -13H31a13 13 0 0 1 13 13V45Z" fill="{INK}"/>' + k.rect(3, 3, 38, 64, 10, mix(NIGHT, '#ffffff', .14)) + k.rect(3, 5, 38, 64, 10, NIGHT))
    names = {'C': 'Green', 'B': 'Blue', 'A': 'Purple', 'S': 'Red', 'SS': 'Gold', 'U': 'Orange'}
    for r in RATING:
        put(f'ItemBG_{names[r]}', 126, 152, None, lambda r=r: k.plate(0, 0, 126, 152, r))
        put(f'ItemBG_{names[r]}!cell', 96, 96, None, lambda r=r: k.plate(0, 0, 96, 96, r))
        put(f'ItemBG_{names[r]}!small', 56, 56, None, lambda r=r: k.plate(0, 0, 56, 56, r, 11, 2.5))
        put(f'Rating_{r}', 46, 34, None, lambda r=r: k.rating(23 - k.width(r, 24) / 2, 17, r, 24))
    for t in ('Prime', 'Life', 'Dark'):
        put(f'Icon_Tribe_{t}', 40, 40, None, lambda t=t: k.tribe(20, 20, t, 17))
    for i in (1, 2, 3):
        put(f'Icon_Rank{i}', 56, 66, None, lambda i=i: medal(k, 28, 28, i))
    for t in TIER:
        put(t, 52, 56, None, lambda t=t: tier(k, 26, 33, t))
    for i in range(1, 6):
        put(f'MonsterStar{i}', 92, 22, None, lambda i=i: ''.join(k.star(46 + (j - (i - 1) / 2) * 17, 11.5, 7) for j in range(i)))
    return out


def outset(name):
    """How far a picture reaches beyond the widget's rectangle: left, top, right, bottom."""
    if name.startswith('Title_Decoration'):
        return 26, 2, 26, 10
    if name == 'tab_off':
        return 0, -5, 0, -6
    return (0, 0, 0, 4) if name.startswith(('button_', 'panel_dialog', 'ListItemContentsBG', 'TitleBG')) else None


def portrait(k, puppet, name):
    """The head for reward cells, and for cards and small plates."""
    for w, h, end in ((96, 96, ''), (120, 112, '!card'), (46, 46, '!small')):
        yield single(k, name + end, w, h, lambda: bust(k, puppet, 0, 0, w, h, 0), [puppet.recipe['tribe']], 'portraits')


def named(k, cast):
    """What tables and screens ask for by name; see catalog.py."""
    out = []

    def put(atlas, name, w, h, draw, **o):
        out.append(single(k, name, w, h, draw, [atlas], **o))
    for group, g in catalog.signs().items():
        for name, how in g['signs'].items():
            put(group, name, 64, 64, lambda: catalog.sign(k, g['look'], *how))
    for name, shapes in ARTIFACTS.items():
        put('Artifact', f'Artifact_{name}', 100, 100, lambda: drawn(k, shapes(), 50, 50, 92))
    for name, art in {**{f'Money_{a}': b for a, b in catalog.MONEY.items()}, **catalog.GEMS}.items():
        put('Money', name, 100, 100, lambda: item(k, art, 50, 50, 94))
        put('Money', f'{name}!small', 36, 36, lambda: item(k, art, 18, 18, 34, 2.4))
    for name, art in catalog.MONEY.items():
        if name in catalog.GAINS:
            put('Money', f'Money_{name}_BG', 66, 36, lambda: catalog.money_plate(k, art), border=(40, 17, 20, 17))
        else:
            put('Money', f'Money_{name}_BG', 40, 40, lambda: catalog.disc(k, art))
        if name in catalog.PANELS:
            put('Money', f'Panel_{name}', 66, 36, lambda: catalog.money_plate(k, art), border=(40, 17, 20, 17))
    for label in ('50', '70', '80'):
        put('Shop', f'Sale_{label}', 76, 40, lambda: catalog.sale(k, f'-{label}%'))
    for name, (who, thing) in catalog.EVENTS.items():
        put('Event', name, 300, 120, lambda: catalog.event(k, cast[who], thing))
    for name, (icon, colour) in catalog.RUNES.items():
        put('Rune', f'Rune_{name}', 100, 100, lambda: catalog.rune(k, colour, icon))
    for i in (0, 1, 2):
        put('Interface', f'BossClear Bonus r{i + 1}', 70, 30, lambda: catalog.badge(k, i))
    for name, tone in (('Button_Aqua', 'sky'), ('Button_Teal', 'teal')):
        put('Interface', name, 64, 64, lambda: k.button(0, 0, 64, 60, '', tone), border=(20, 16, 20, 20), outset=(0, 0, 0, 4))
    for name, c in (('OrangeSquareOutline', '#f79a35'), ('DarkOrangeSquareOutline', '#a85a2a')):
        put('Interface', name, 20, 18, lambda: k.rect(0, 0, 20, 18, 6, INK) + k.rect(2, 2, 16, 14, 4, c), border=(7, 7, 7, 7))
    for name in EFFECTS:
        put('Effects', name, *effect(name))
    put('Interface', 'TribeTower_HUD', 170, 64, lambda: catalog.waves_left(k))
    put('Interface', 'PetDragonSkillEmpty', 100, 100, lambda: catalog.empty_slot(k))
    put('Interface', 'shadow', 100, 16, catalog.shadow)
    return out


def glyphs(k):
    """Damage numbers: three sets of letters, one picture each. "#" and "&" are decimal points; ! ~ $ @ stand for an untouchable, an evaded and a blocked hit, and a return to life."""
    sets = {'DamageNormal': ('#ffffff', '#d9d4ee', 34), 'DamageCritical': ('#ffe25a', '#ff9a2e', 36), 'DamageSuperCritical': ('#ffb0e0', '#e84a8a', 38)}
    signs_ = {'!': 'winged-shield', '~': 'dodge', '$': 'checked-shield', '@': 'heart-wings'}
    # Korean counts in ten thousands; the game writes those words as the letters A to K.
    points = {'#': '.', '&': ','}
    korean = points | dict(zip(string.ascii_uppercase, '만억조경해자양구간정재'))
    # The word over a critical hit; the text Atlas/str_CriticalBadge names each language's.
    badges = {'_ko': {'Critical_ko': '치명타'},
              '': {'Critical': 'CRITICAL', 'Critical_ja': '会心', 'Critical_fr': 'CRITIQUE', 'Critical_de': 'KRITISCH',
                   'Critical_es': 'CRÍTICO', 'Critical_hans': '暴击', 'Critical_hant': '暴擊'}}
    out = []
    for (name, (top, low, size)), (ending, words) in itertools.product(sets.items(), (('', points), ('_ko', korean))):
        atlas = name + ending
        k.ids = itertools.count(1)
        x, edge, cuts = 0, 3.4, []
        art = f'<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset=".45" stop-color="{top}"/><stop offset=".75" stop-color="{low}"/></linearGradient>'
        h = size + 10
        for c in string.digits + '#&' + string.ascii_letters + '!~$@':
            text = words.get(c, c)
            w = math.ceil(size + 2 if c in signs_ else k.width(text, size) + 2 * edge)
            # Half of the contour on each side overlaps the neighbour's, so that letters stand close.
            art += k.icon(signs_[c], x + w / 2, h / 2, size * .94, top, 2.8, low) if c in signs_ else k.text(x + w / 2, h / 2, text, size, 'url(#g)', 'middle', edge=edge)
            cuts.append(Cut(f'{atlas}/{c}', (x * 2, 0, w * 2, h * 2), (w, h)))
            x += w + 2
        for badge, word in ({} if name == 'DamageNormal' else badges[ending]).items():
            w = math.ceil(k.width(word, 20) + 8)
            art += k.text(x + w / 2, h / 2, word, 20, 'url(#g)', 'middle', edge=3)
            cuts.append(Cut(f'{atlas}/{badge}', (x * 2, 12, w * 2, h * 2 - 24), (w, h - 12)))
            x += w + 2
        out.append(Picture(canvas(x, h, 2, art), cuts, 'glyphs', [atlas]))
    return out


# ---- everything

def game(k, cast, regions, swords, icons):
    """All pictures, and the descriptions of the creatures."""
    pictures, figures = [], []
    for name, puppet in cast.items():
        picture, about = creature(puppet, name)
        pictures += [picture, *portrait(k, puppet, name)]
        figures.append(about)
    for name, pose in title.CAMPERS.items():
        picture, about = creature(cast[name], f'camp_{name}', 2 * title.ZOOM, 2.8 / title.ZOOM, title.firelight(cast[name], pose))
        pictures.append(picture)
        figures.append(about)
    picture, about = drop()
    pictures.append(picture)
    figures.append(about)
    blades, held = weapons(k, swords)
    pictures += blades + named(k, cast) + glyphs(k)
    for name, w, h, border, draw in pieces(k):
        pictures.append(single(k, name, w, h, draw, ['Interface'], border=border, outset=outset(name)))
    pictures += [single(k, name, w, h, draw, ['Gear'], 'alone' if h > 500 else 'gear', border=border) for name, w, h, border, draw in gear_pieces(k)]
    pictures += event_pictures(k, single)
    pictures += shop_pictures(k, single, cast, swords)
    pictures += companions.pictures(k, single)
    pictures += guidance.pictures(k, single)
    pictures += emblems.pictures(k, single)
    pictures += goods.pictures(k, single, cast)
    pictures += doors.pictures(k, single, cast)
    pictures += crests.pictures(k, single)
    pictures += medals.pictures(k, single)
    pictures += runes.pictures(k, single)
    pictures += contests.pictures(k, single)
    pictures += post.pictures(k, single, cast)
    for name in icons:
        pictures += icon(k, name)
    for name in ITEMS:
        pictures.append(single(k, name, 100, 100, lambda: item(k, name, 50, 50, 94), ['Money']))
        pictures.append(single(k, f'{name}!small', 36, 36, lambda: item(k, name, 18, 18, 34, 2.4), ['Money']))
    for name, w, h, zoom, draw in altar.PIECES:
        pictures.append(single(k, name, w, h, draw, ['Rune'], 'lands', zoom))
    for name, w, h, zoom, draw in tower.PIECES:
        pictures.append(single(k, name, w, h, draw, ['Tower'], 'alone', zoom))
    for name, w, h, zoom, draw in chart.PIECES:
        pictures.append(single(k, name, w, h, draw, ['WorldMap'], 'lands', zoom))
    return pictures + wide(k, cast, regions), {'figures': figures, 'weapons': held}


def wide(k, cast, regions):
    """Landscapes, the title and all else that fills the screen."""
    out = []

    def alone(atlas, name, w, h, draw, zoom=1.5, also=()):
        out.append(single(k, name, w, h, draw, [atlas], 'alone', zoom, also=also))
    for name, region in regions.items():
        if region.get('land', True):
            # The region as an island of the world map; the shore lies on (160, 236).
            out.append(single(k, f'land_{name}', 320, 290, lambda: outlined(f'<g transform="translate(160 236)">{island(region)}</g>', 2.6), ['WorldMap'], 'lands', 1.5))
        layers = dict(LAYERS)
        if region.get('landmark') == 'windmill':
            # In a battle they turn.
            out.append(single(k, f'{name}_sails', 240, 240, lambda: f'<g transform="translate(120 120)">{sails(region)}</g>', ['Regions']))
            layers['mill'] = (0, H, 1.5, lambda r: near_layer({**r, 'turns': True}))
        for layer, (top, height, zoom, draw) in layers.items():
            # Shown twice side by side: the picture repeats after half its width.
            picture = single(k, f'{name}_{layer}', W, height, lambda: f'<g transform="translate(0 {-top})">{draw(region)}</g>', ['Regions'], 'repeat', zoom)
            cut = picture.cuts[0]
            cut.rect, cut.size = (0, 0, 2 * cut.rect[2], cut.rect[3]), (2 * W, height)
            out.append(picture)
        if 'lobby' in region:
            alone('WorldBoss', region['lobby']['name'], 640, 400, lambda: brand.lobby(k, region, cast[region['lobby']['boss']]), 2)
    for name, w, h, draw in title.PIECES:
        out.append(single(k, f'TitleScene_{name}', w, h, draw, ['AtlasTitleScene'], 'title'))
    alone('AtlasEmblem', 'Emblem', 1090, 290, lambda: brand.logo(k, 545, 156))
    alone('AtlasStageTransition', 'StageTransition', W, H, lambda: brand.transition(k, cast), 1)
    for name, draw in (('Quelvane_CI', brand.quelvane), ('Tarnwick_CI', brand.tarnwick)):
        alone('Logos', name, 460, 200, lambda: draw(k))
    return out
