"""The rows of the three menus: who or what waits behind each, on a plate of its own colour."""
from . import tower
from .draw import INK, light, mix
from .emblems import EMBLEMS, hood
from .gear import anvil
from .items import ITEMS, flask
from .props import drawn
from .ui import DUSK
from .widgets import bust, clip, faded_rays

W, H = 284, 64
# The same doors in small, for the goals that lead there.
SIGNS = {'Hunter': lambda: hood('#4a6fe0'), 'Weapon': EMBLEMS['sword'], 'Costume': hood, 'Rune': ITEMS['rune_purple'], 'Monster': EMBLEMS['paw'], 'Deck': ITEMS['choice'], 'Pet': ITEMS['candy'], 'Lab': flask,
         'Advent': ITEMS['advent_stone'], 'Dungeon': ITEMS['dungeon_ticket'], 'TribeTower': ITEMS['tower_ticket'], 'WorldBoss': EMBLEMS['giant'], 'Adventure': EMBLEMS['map'], 'Pvp': EMBLEMS['swords']}


def pictures(k, single, cast):
    def head(name, x=2, size=92):
        """It looks towards the row's title."""
        return f'<g transform="translate({2 * x + size} 0) scale(-1 1)">{bust(k, cast[name], x - 30, 36 - size * .55, size + 60, size, 0, fill=.86)}</g>'

    def things(*placed):
        return ''.join(drawn(k, shapes, x, y, size, 2.2) for shapes, x, y, size in placed)

    def door(colour, art):
        u = k.uid()
        ground = (f'<linearGradient id="{u}"><stop offset=".1" stop-color="{colour}"/><stop offset=".42" stop-color="{mix(colour, DUSK, .58)}"/>'
                  f'<stop offset="1" stop-color="{mix(colour, DUSK, .8)}"/></linearGradient>' + k.rect(0, 0, W, H, 0, f'url(#{u})'))
        inside = ground + faded_rays(k, 48, 36, 120, light(colour, .6), 12, .55) + k.rect(0, 3, W, 2, 0, '#ffffff', .25) + art()
        return k.rect(0, 0, W, H, 15, INK) + clip(k, 3, 3, W - 6, H - 6, 12, inside)
    doors = {
        'Hunter': ('#46a3e0', lambda: head('hunter', -2, 104)),
        'Weapon': ('#e8743f', lambda: f'<g transform="translate(4 26) scale(.42)">{anvil(k)}</g>' + things((EMBLEMS['sword'](), 52, 28, 56))),
        'Costume': ('#d8589f', lambda: head('hunter_frost', -14, 84) + head('hunter_fox', 22, 88)),
        'Rune': ('#8a5ae0', lambda: things((ITEMS['rune_red'](), 23, 40, 36), (ITEMS['rune_blue'](), 75, 40, 36), (ITEMS['rune_purple'](), 49, 31, 52))),
        'Monster': ('#62b84a', lambda: head('copperfox', 8, 84)),
        'Deck': ('#35b0a4', lambda: head('acornut', 46, 56) + head('dewling', 4, 56)),
        'Pet': ('#6ab8f0', lambda: head('ember_whelp', 12, 72)),
        'Lab': ('#5a62d0', lambda: things((flask('#62d06a'), 22, 42, 38), (flask('#ffc63a'), 76, 43, 36), (flask('#ff6ab0'), 49, 33, 54))),
        'Advent': ('#f08a2e', lambda: head('old_mossback', 0, 100)),
        'Dungeon': ('#d8a02e', lambda: head('vault_ogre', 8, 84)),
        'TribeTower': ('#7a6ad0', lambda: f'<g transform="translate(-2 -34) scale(.34)">{tower.tower(*tower.TRIBES["Life"])}</g>'),
        'WorldBoss': ('#e0484a', lambda: head('cinder_warden', -6, 108)),
        'Adventure': ('#4fae6a', lambda: things((EMBLEMS['map'](), 42, 33, 60), (EMBLEMS['knapsack'](), 74, 43, 36))),
        'Pvp': ('#d8508f', lambda: things((EMBLEMS['swords'](), 49, 33, 62)))}
    return [*(single(k, f'Menu_{name}_Door', W, H, lambda: door(*how), ['SubMenu']) for name, how in doors.items()),
            *(single(k, f'Menu_{name}', 56, 56, lambda: drawn(k, shapes(), 28, 28, 52, 2.4), ['SubMenu']) for name, shapes in SIGNS.items())]
