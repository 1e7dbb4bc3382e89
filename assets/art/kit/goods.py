"""What the shop sells: each product is a heap of what one gets, and a dearer one a larger heap."""
from .draw import oval, shade
from .emblems import calendar, present, stew
from .items import ITEMS
from .props import BLUE, BONE, GOLD, RED, TEAL, VIOLET, WOOD, Placed, cord, corners, drawn, jewel, mark, paint, slab, solid, twinkle
from .ui import TONE
from .widgets import bust


def one(name, x=0, y=0, s=1, r=0):
    return Placed(ITEMS[name](), x, y, s, r)


def heap(name):
    return [one(name, x, y, s, r) for x, y, s, r in ((-24, 4, .5, -22), (24, 4, .5, 22), (0, -14, .58, 0), (-18, 25, .52, -8), (19, 26, .52, 10))]


def pouch(name):
    cloth = '#c9905a'
    return [one(name, -15, -22, .42, -24), one(name, 16, -22, .42, 24), one(name, 0, -28, .46), solid('-26,-12* 26,-12* 38,18 30,43* -30,43* -38,18', cloth, sh=8), solid(slab(-32, -15, 64, 13, 6), '#dba872', sh=3), one(name, 0, 20, .36), one(name, 37, 34, .32, 20)]


def hoard(name, wood='#b5713f', overflows=False):
    """An open chest."""
    lid = solid('-38,-4* -41,-34 -24,-46 24,-46 41,-34 38,-4*', shade(wood, .4), paint(slab(-29, -50, 9, 50, 0) + slab(20, -50, 9, 50, 0), shade(GOLD, .25)), paint(oval(0, -6, 36, 24), '#fff2a0', .75), sh=0)
    inside = [one(name, x, y, s, r) for x, y, s, r in ((-22, -10, .42, -24), (22, -10, .42, 24), (0, -20, .5, 0))]
    box = solid(corners('-41,0 41,0 38,40 -38,40'), wood, paint(slab(-30, 0, 10, 44, 0) + slab(20, 0, 10, 44, 0) + slab(-44, -2, 88, 9, 0), GOLD), sh=8)
    spilt = [one(name, x, y, .36, r) for x, y, r in ((-38, 33, -18), (39, 32, 20), (20, 38, -6))] if overflows else []
    return [lid, *inside, Placed([box, jewel(0, 13, 8, RED)]), *spilt, twinkle(-30, -36, 9), twinkle(33, -30, 6)]


def royal(name):
    return hoard(name, '#7a4fc0', True)


def crate(first, second, front='magic_powder', c=WOOD):
    boards = solid(slab(-39, -2, 78, 44), c, mark('M-39 12H39M-39 27H39', shade(c)), paint(slab(-39, -2, 10, 44, 0) + slab(29, -2, 10, 44, 0), shade(c, .22)))
    return [one(first, -17, -17, .6, -14), one(second, 18, -14, .52, 12), Placed([boards]), one(front, 28, 28, .4)]


def endless():
    loop = 'M0 0C-14 -22 -36 -16 -36 0C-36 16 -14 22 0 0C14 -22 36 -16 36 0C36 16 14 22 0 0Z'
    return [one('spirit', 0, -14, .74), Placed([cord(loop, GOLD, 9), mark(loop, '#fff2a0', 2.6)], 0, 29, .9)]


def crown():
    return [solid(slab(-44, 22, 88, 22, 11), VIOLET), solid(oval(0, -4, 28, 24), '#c8424f'), solid(corners('-32,28 -42,-22 -19,0 0,-34 19,0 42,-22 32,28'), GOLD, paint(slab(-40, 16, 80, 14, 0), BONE)),
            *(jewel(x, y, 6, BONE) for x, y in ((-42, -24), (0, -37), (42, -24))), jewel(0, 3, 8, BLUE)]


def month(c, *things):
    return [Placed(calendar(c), -6, -6, .88, -6), *things]


GOODS = {
    'bd_dia_0001': lambda: [one('diamond', s=.8)], 'bd_dia_0002': ITEMS['diamond_few'], 'bd_dia_0003': ITEMS['diamond_pile'], 'bd_dia_0004': lambda: pouch('diamond'), 'bd_dia_0005': lambda: hoard('diamond'),
    'bd_dia_0006': lambda: royal('diamond'),
    'bd_pack_01': lambda: heap('monster_ticket'), 'bd_pack_02': lambda: heap('weapon_ticket'), 'bd_pack_03': lambda: heap('gem_coin'), 'bd_pack_04': lambda: heap('potential_stone'),
    'bd_step_00': endless, 'bd_step_01': endless, 'bd_step_02': crown,
    'bd_buff_01': lambda: month(TEAL, one('potential_stone', 26, 24, .5)), 'bd_buff_02': lambda: month(VIOLET, one('potential_stone', -2, 32, .36), one('potential_stone', 34, -2, .36), one('potential_stone', 26, 24, .54)),
    'bd_big_01': lambda: royal('monster_ticket'), 'bd_big_02': lambda: royal('weapon_ticket'), 'bd_big_03': lambda: hoard('diamond', '#3f6fc0', True), 'bd_big_04': lambda: royal('potential_stone'),
    'bd_start_01': lambda: pouch('monster_ticket'), 'bd_start_02': lambda: pouch('weapon_ticket'),
    'bd_event_01': lambda: hoard('monster_ticket', '#d8524a'), 'bd_event_02': lambda: hoard('weapon_ticket', '#35a09a'), 'bd_event_03': lambda: hoard('diamond', '#d8524a', True),
    'bd_lpg_ps_01': lambda: month(GOLD, one('diamond', 26, 26, .5)), 'item_world_03': lambda: [one('skill_book', -14, -4, .8, -14), one('skill_book', 14, 6, .84, 10)],
    'item_rune_01': lambda: crate('magic_crystal', 'teardrop_crystal'), 'item_rune_02': lambda: crate('ice_stone', 'mystery_stone', 'advent_stone', '#7a4fc0'),
    'item_rune_03': lambda: crate('tree_crystal', 'teardrop_crystal'), 'item_rune_04': lambda: crate('fire_stone', 'life_stone', 'advent_stone', '#3f6fc0'),
    'ad_mon': lambda: heap('monster_ticket'), 'ad_wea': lambda: heap('weapon_ticket'), 'ad_pet': lambda: heap('pet_ticket'), 'Week': lambda: hoard('egg_rare')}
PASSES = ('pass_story', 'pass_potential', 'pass_level', 'pass_adventure')
DAYS = {'Sunday': 'coral', 'Monday': 'sky', 'Tuesday': 'leaf', 'Wednesday': 'teal', 'Thursday': 'violet', 'Friday': 'gold', 'Saturday': 'stone'}
DRAGONS = {'bd_step_03': 'tide_drake', 'bd_step_04': 'ember_whelp'}


# ---- the three meals

def dish(*food):
    return [solid(oval(0, 28, 48, 15), '#e6ecf8', paint(oval(0, 26, 37, 9), '#ffffff'), sh=3), *food]


def breakfast():
    cakes = [Placed([solid(slab(-33, -7, 66, 15, 7.5), '#f2b45a', sh=5)], x, y) for x, y in ((0, 21), (2, 9), (-1, -3))]
    syrup = solid('-28,-10 0,-15 28,-10 24,0 18,12 13,0 0,0 -8,7 -14,-1 -26,-2', '#c9702e', sh=2)
    return dish(*cakes, syrup, solid(slab(-9, -21, 18, 11), '#fff2a0', sh=3), jewel(31, 24, 7, RED), jewel(-33, 26, 5.5, '#5a62c0'), jewel(-23, 31, 5.5, '#5a62c0'))


def dinner():
    leg = [solid(slab(10, -5, 32, 10), BONE, sh=2), solid(oval(43, -5, 6.5) + oval(43, 5, 6.5), BONE, sh=2), solid('-38,0 -26,-22 0,-20 20,-7* 20,7* 0,20 -26,22', '#d0703f', mark('M-22 -10l6 12M-10 -12l6 12', '#9a4a32', 3), sh=8)]
    greens = [Placed([solid(oval(0, 0, 11, 8), '#62c04a', sh=3)], x, y) for x, y in ((-32, 22), (30, 24), (17, 29))]
    return dish(*greens, Placed(leg, 2, 2, .98, -28), jewel(-18, 30, 6, RED))


MEALS = {'09': breakfast, '12': lambda: dish(Placed(stew(), 0, -6, .84)), '18': dinner}


def pictures(k, single, cast):
    def put(atlas, name, shapes, also=()):
        return single(k, name, 120, 110, lambda: drawn(k, shapes(), 60, 55, 104, 2.8), [atlas], also=also)

    def dragon(name):
        return drawn(k, [solid(oval(0, 0, 46), GOLD), solid(oval(0, 0, 39), '#fff2c0', sh=0)], 60, 55, 104, 2.8) + bust(k, cast[name], 20, 15, 80, 80, 40, fill=.92) + drawn(k, ITEMS['spirit'](), 96, 86, 44, 2.4)
    out = [put('Shop', f'Product_{name}', shapes) for name, shapes in GOODS.items()]
    out += [single(k, f'Product_{name}', 120, 110, lambda: dragon(who), ['Shop']) for name, who in DRAGONS.items()]
    out += [put('Shop', f'Product_{day}', lambda: present(TONE[tone], BONE)) for day, tone in DAYS.items()]
    out += [put('Shop', f'Product_item_meal_{hour}', shapes) for hour, shapes in MEALS.items()]
    for i, name in enumerate(PASSES, 1):
        out += [put('Pass', f'Pass_Gold_0{i}', lambda: [one(name, -4, 6, .9), Placed(crown(), 24, -30, .44, 18), one('diamond', 30, 30, .38)], [f'Product_bd_bp_0{i}']),
                put('Pass', f'Pass_Free_0{i}', lambda: [one(name, s=.9)], [f'Pass_Button_0{i}'])]
    return out + [put('Pass', 'AttendPass_Gold', lambda: month(GOLD, Placed(crown(), 26, 28, .46))), put('Pass', 'AttendPass_Free', lambda: month(BLUE))]
