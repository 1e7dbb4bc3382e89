"""What stands for a door of the game: on the toolbar, at the battle's sides, in the lists of shop and events."""
from .draw import INK, light, n, oval, shade
from .items import ITEMS, PAW, Sign, coin, gem
from .props import (BLUE, BONE, GOLD, GREEN, PARCHMENT, RED, SILVER, TEAL, VIOLET, WOOD, Placed, around, cord, corners, drawn, gleam, hole, inlay, jewel, mark, paint, slab, solid,
                    star, tongue, twinkle)
from .ui import TONE

WRITING = '#c39a66'


def chart():
    land = paint('-34,-8 -20,-24 2,-18 22,-24 36,-6 30,18 8,24 -14,20 -32,14', '#8fd06a')
    return [solid(corners('-44,-30 -15,-38 15,-30 44,-38 44,30 15,38 -15,30 -44,38'), PARCHMENT, land, paint(corners('-15,-40 15,-32 15,40 -15,32'), INK, .13),
                  paint(''.join(oval(x, y, 2.8) for x, y in ((-26, 8), (-17, 2), (-7, 4), (2, 9), (11, 5))), '#7a4a32'), mark('M16 -14L32 2M32 -14L16 2', RED, 6), sh=3)]


def letter():
    return [Placed([solid(slab(-43, -30, 86, 60, 6), BONE, mark('M-43 30L-10 0M43 30L10 0', WRITING), inlay(corners('-46,-32 46,-32 0,10'), '#fffaf0')), Placed([jewel(0, 0, 12, RED), paint(star(0, 0, 6), '#ffc0a8')], 0, 7)], r=-8, line=0)]


def stall():
    stripes = paint(corners('-22,-42 -7,-42 -9,0 -28,0') + corners('7,-42 22,-42 28,0 9,0'), BONE)
    return [solid(slab(-35, -16, 70, 44), '#5a3f5a'), *(solid(slab(x, -16, 8, 44), WOOD, sh=0) for x in (-38, 30)), Placed(gem(), -12, 10, .3), Placed(coin(GOLD), 13, 10, .3), solid(slab(-42, 19, 84, 25, 4), WOOD, mark('M-42 30H42', shade(WOOD))),
            solid('M-35 -41H35L46 -14Q38 0 28 -12Q18 0 9 -12Q0 0 -9 -12Q-18 0 -28 -12Q-38 0 -46 -14Z', RED, stripes)]


def tasks():
    ticks = [mark(f'M-21 {y}l5 5l9 -11', '#3fa04a', 5) for y in (-13, 5)]
    return [solid(slab(-30, -36, 60, 72), PARCHMENT, *ticks, mark('M2 -13H20M2 5H20M-18 21H20', WRITING, 4)), *(solid(slab(-39, y, 78, 14, 7), light(WOOD, .2), sh=4) for y in (-45, 31))]


def more():
    return [solid(slab(-36, y, 72, 16, 8), GOLD, sh=4) for y in (-35, -8, 19)]


def knapsack():
    hide = '#c9844f'
    return [cord('M-14 -32Q0 -54 14 -32', shade(hide), 6), *(solid(slab(x, 4, 18, 34, 7), shade(hide, .15)) for x in (-45, 27)), solid('-30,-26 0,-34 30,-26 35,30 24,43* -24,43* -35,30', hide, inlay(slab(-20, 16, 40, 20, 6), light(hide, .2)), sh=7),
            solid('-33,-24 0,-35 33,-24 32,-2 0,8 -32,-2', '#4f9a5a'), inlay(slab(-5, -12, 10, 30), '#7a4a32'), inlay(slab(-9, -2, 18, 14, 4), GOLD)]


def album():
    page = [solid('0,-26* -18,-35 -40,-32* -40,26* -18,24 0,32*', BONE, sh=3)]
    return [solid(slab(-46, -26, 92, 62, 5), '#c8524a'), Placed(page, line=0), Placed(page, flip=True, line=0), inlay(slab(-33, -22, 25, 34), VIOLET), Sign(PAW, BONE, -20.5, -5, .55), inlay(slab(8, -22, 25, 34), GOLD), paint(star(20.5, -5, 10), BONE),
            solid(corners('-4,30 6,30 6,46 1,41 -4,46'), BLUE, sh=0)]


def orb():
    return [solid(oval(0, -9, 36), VIOLET, paint(oval(0, -10, 27), '#bf92f8'), Sign(PAW, '#fff6df', 0, -9, 1), gleam(-20, -29, 8, 4, -45), sh=8), solid('-25,20* 0,28 25,20* 24,32 34,45* -34,45* -24,32', GOLD), twinkle(34, -36, 12, '#fff2a0')]


def trophy():
    return [cord('M-26 -30H-41Q-42 -4 -18 -2M26 -30H41Q42 -4 18 -2', shade(GOLD, .12), 6), solid('-29,-42* 29,-42* 24,-6 7,10* 7,20 18,30* -18,30* -7,20 -7,10* -24,-6', GOLD, paint(star(0, -19, 13), '#fff6c8'), gleam(-20, -26, 2.6, 9, -4)),
            solid(slab(-26, 29, 52, 16, 4), '#8f5a48', paint(slab(-11, 33, 22, 6, 1), GOLD))]


def cog():
    teeth = 'M' + 'L'.join(f'{n(x)} {n(y)}' for i in range(8) for r, a in ((33, -15), (45, -9), (45, 9), (33, 15)) for x, y in around(1, r, turn=45 * i + a)) + 'Z'
    return [solid(teeth + hole(0, 0, 13), '#aab8dc', mark(oval(0, 0, 22), '#8490b8', 3), sh=6)]


def present(c=RED, ribbon=GOLD):
    loop = [solid('0,0* -12,-20 -27,-20 -26,-4', ribbon, paint(oval(-17, -11, 6, 3.4, 30), shade(ribbon, .4)), sh=2)]
    band = paint(slab(-8, -30, 16, 80, 0), ribbon)
    return [Placed(loop, 0, -22), Placed(loop, 0, -22, flip=True), solid(slab(-34, -8, 68, 52, 5), c, band, paint(slab(-40, -8, 80, 11, 0), INK, .2), sh=7), solid(slab(-41, -23, 82, 20, 5), light(c, .15), band, sh=3)]


def medal():
    return [solid(corners('-32,-45 -10,-45 12,-4 -8,0'), BLUE), solid(corners('32,-45 10,-45 -12,-4 8,0'), RED), solid(oval(0, 16, 29), GOLD), inlay(oval(0, 15, 20), '#ffde7a'), Sign(PAW, '#d8862a', 0, 15, .78)]


def amphora():
    clay = '#e0864f'
    return [cord('M-12 -32Q-42 -36 -28 -6M12 -32Q42 -36 28 -6', shade(clay, .15), 6), solid('-12,-38* 12,-38* 12,-24 31,-6 27,22 12,36* 18,45* -18,45* -12,36* -27,22 -31,-6 -12,-24', clay, paint(slab(-40, -4, 80, 18, 0), '#2f7f8a'),
            mark('M-32 9l8 -8l8 8l8 -8l8 8l8 -8l8 8l8 -8l8 8', GOLD, 3), gleam(-15, -14, 3, 6, 45), sh=7), solid(slab(-20, -45, 40, 10, 4), light(clay, .2), sh=2)]


def bars():
    return [*(solid(slab(x, top, 24, 38 - top, 5), c) for x, top, c in ((-39, 2, BLUE), (-12, -40, RED), (15, -16, GOLD))), solid(slab(-45, 33, 90, 10, 4), SILVER, sh=3)]


def moon():
    return [solid('M-2 -42A42 42 0 1 0 40 14A33 33 0 0 1 -2 -42Z', '#ffdc6a', mark('M-30 4q6 7 13 1', '#a8642a', 3), paint(oval(-22, 17, 5, 3.4), '#ff9a7a'), sh=7), cord('M16 -34H36L16 -14H36', '#bfe0ff', 6)]


def film():
    return [solid(slab(-43, -34, 86, 68, 10), BLUE, paint(slab(-45, -36, 90, 15, 0) + slab(-45, 21, 90, 15, 0), '#33407f'), paint(''.join(slab(x, y, 9, 6, 1.5) for x in range(-34, 34, 15) for y in (-30, 24)), BONE), sh=0), inlay(corners('-10,-15 18,0 -10,15'), '#ffffff')]


def price_tag():
    per_cent = [mark('M-10 22L10 -6', '#ffffff', 5), mark(oval(-10, -3, 4.4), '#ffffff', 4), mark(oval(10, 19, 4.4), '#ffffff', 4)]
    return [Placed([solid(corners('0,-46 27,-22 27,42 -27,42 -27,-22') + hole(0, -26, 5.5), RED, *per_cent, sh=6), cord('M0 -28Q-4 -52 -22 -48', GOLD, 3.4)], -2, 2, .98, 32, line=0)]


def hood(c='#f08a3a'):
    ear = [solid('-10,0* -14,-28* 12,-12*', c, paint(corners('-7,-6 -9,-20 4,-11'), BONE), sh=0)]
    face = inlay(oval(0, 8, 23, 21), '#ffd9b0', paint('-26,-14* 26,-14* 24,2* 10,-4* 2,2* -8,-4* -24,4*', '#8f4a32'), paint(oval(-9, 10, 3.4, 4.6) + oval(9, 10, 3.4, 4.6), INK), mark('M-4 19q4 4 8 0', INK, 2))
    return [Placed(ear, -20, -17, line=0), Placed(ear, 20, -17, flip=True, line=0), solid('0,-32 28,-20 37,10 26,34 0,40 -26,34 -37,10 -28,-20', c), face, solid('-28,30* 0,35 28,30* 24,42 0,47 -24,42', TEAL, sh=3), inlay(corners('0,-28 8,-18 0,-8 -8,-18'), GOLD)]


def popper():
    stripes = mark('M-36 6L-8 38M-22 -8L8 24', RED, 7)
    return [cord('M-2 -10Q-14 -26 0 -30Q8 -34 2 -43', BLUE, 5), cord('M12 4Q24 -6 30 4Q36 12 43 4', GREEN, 5), solid(star(26, -26, 17), GOLD, sh=2), jewel(-24, -32, 5, RED), jewel(34, 28, 5, VIOLET),
            solid('-42,43* -18,-18* 4,-4 18,18*', GOLD, stripes), inlay(oval(0, 0, 25, 8, 45), '#a8542a')]


def stew():
    steam = cord('M-18 -20q-7 -8 0 -14q5 -5 1 -10M4 -22q-7 -8 0 -14q5 -5 1 -10', '#ffffff', 4)
    bits = [paint(oval(-18, -3, 8, 4.4), '#a8542a'), paint(oval(4, -5, 6, 3.4) + oval(-4, 2, 5, 3), '#ffe08a'), paint(oval(18, -1, 6, 3, -20), GREEN)]
    return [steam, cord('M22 -4L38 -32', WOOD, 7), solid('-44,-2* 44,-2* 36,26 18,37* 18,44* -18,44* -18,37* -36,26', BLUE, mark('M-42 16Q0 32 42 16', BONE, 4), sh=7), solid(oval(0, -2, 44, 13), BONE, sh=0), inlay(oval(0, -2, 37, 9), '#f58a3a', *bits)]


def calendar(c=RED):
    days = paint(''.join(slab(x, y, 12, 10, 2) for x in (-28, -6, 16) for y in (-4, 10, 24)), '#e3c9a0')
    return [solid(slab(-39, -35, 78, 78, 9), '#fffaf0', paint(slab(-42, -38, 84, 26, 0), c), days, mark('M-14 12L-3 24L20 -2', '#3fa04a', 8)), *(solid(slab(x, -45, 9, 21, 4.5), SILVER, sh=2) for x in (-23, 14))]


def skull():
    face = [paint(oval(-14, 9, 10, 11) + oval(14, 9, 10, 11) + corners('0,19 5,28 -5,28'), INK), paint(oval(-13, 10, 4) + oval(13, 10, 4), '#ff5a4f'), mark('M-9 35V46M0 35V46M9 35V46', WRITING)]
    return [solid('0,-26 28,-16 35,8 28,26 19,31* 18,45* -18,45* -19,31* -28,26 -35,8 -28,-16', BONE, *face), solid(corners('-31,-10 -37,-40 -17,-27 0,-47 17,-27 37,-40 31,-10'), GOLD, sh=4), jewel(0, -21, 5.5, RED)]


def giant():
    horn = [solid('0,0* -16,-8 -18,-34* -6,-20 12,-14*', BONE, sh=2)]
    eye = corners('-27,-4 -6,4 -12,13 -23,10') + corners('27,-4 6,4 12,13 23,10')
    return [Placed(horn, -27, -12), Placed(horn, 27, -12, flip=True), Placed(tongue('#ff7a2e', '#ffe27a'), 0, -28, .42),
            solid(corners('-22,-24 22,-24 38,-4 34,30 16,45 -16,45 -34,30 -38,-4'), '#6f6398', paint(eye, '#ffd23f'), mark('M-20 26l7 7l7 -7l6 7l6 -7l7 7l7 -7', '#ff8a2e', 4.5), sh=7)]


def sword(grip=BLUE):
    """Upright."""
    return [solid(corners('0,-56 11,-42 10,20 -10,20 -11,-42'), '#eaf0fc', paint(slab(0, -60, 14, 84, 0), '#b4c0e0'), sh=0, hi=0), solid(slab(-5, 24, 10, 22), grip, sh=0), solid(slab(-22, 17, 44, 11, 5), GOLD, sh=3), jewel(0, 49, 7, GOLD)]


def swords():
    return [Placed(sword(), r=-42, s=.98), Placed(sword(RED), r=42, s=.98)]


def speech():
    return [solid('0,-38 34,-28 44,-4 32,20 0,28* -30,44* -22,24* -40,10 -42,-16 -28,-32', '#ffffff', paint(''.join(oval(x, -5, 6) for x in (-19, 0, 19)), VIOLET), sh=6, hi=0)]


def white_flag():
    return [Placed([solid('-24,-38* -4,-42 18,-34 42,-38* 34,-16* 42,4* 18,8 -4,0 -24,4*', '#ffffff', sh=6, hi=0), solid(slab(-32, -42, 9, 88, 4), WOOD, sh=0), jewel(-27.5, -42, 6, GOLD)], 2, 2, .96, 8, line=0)]


def wheel():
    rim = around(8, 50, turn=22.5)
    sectors = [paint(f'M0 0L{n(rim[i - 1][0])} {n(rim[i - 1][1])}L{n(rim[i][0])} {n(rim[i][1])}Z', c) for i, c in zip((0, 2, 4, 6), (RED, BLUE, GREEN, VIOLET))]
    return [solid(oval(0, 0, 43), GOLD), inlay(oval(0, 0, 35), BONE, *sectors), jewel(0, 0, 9, GOLD), solid(corners('-9,-47 9,-47 0,-26'), '#ffffff', sh=0)]


def scales():
    pan = [cord('M-14 22L0 -8L14 22', SILVER, 2), solid('-17,20* 17,20* 10,30 0,32 -10,30', GOLD, sh=3)]
    return [solid('-4,-36* 4,-36* 5,32 22,44* -22,44* -5,32', WOOD), Placed(pan, -29, -14), Placed(pan, 29, -24), cord('M-30 -23L30 -33', GOLD, 6), jewel(0, -29, 8, RED), Placed(ITEMS['egg_mystery'](), -29, -4, .28), Placed(ITEMS['gem_coin'](), 29, -12, .26)]


def banner():
    return [solid(corners('-30,-36 30,-36 30,44 0,28 -30,44'), RED, mark('M-23 -30V33L0 20L23 33V-30', GOLD, 2.6), Sign(PAW, BONE, 0, -5, .95)), solid(slab(-40, -43, 80, 10, 5), WOOD, sh=3)]


def shield():
    """White, for the game to tint; a number stands on it."""
    face = '0,-46* 20,-38 40,-38* 40,8 24,34 0,47* -24,34 -40,8 -40,-38* -20,-38'
    return [solid(face, '#ffffff', Placed([paint(face, '#c4bcdc')], s=.78, line=0))]


def arrow():
    return [solid(corners('-44,-15 2,-15 2,-38 45,0 2,38 2,15 -44,15'), GREEN, sh=7)]


def paw():
    return [Placed([solid(PAW, '#ffb067', sh=2.2, hi=1.2)], 0, 3, 2.35, line=0)]


EMBLEMS = {
    'map': chart, 'letter': letter, 'stall': stall, 'tasks': tasks, 'more': more, 'knapsack': knapsack, 'album': album, 'orb': orb, 'trophy': trophy, 'cog': cog, 'present': present, 'medal': medal,
    'amphora': amphora, 'bars': bars, 'moon': moon, 'film': film, 'tag': price_tag, 'hood': hood, 'popper': popper, 'stew': stew, 'calendar': calendar, 'skull': skull, 'giant': giant, 'swords': swords,
    'speech': speech, 'flag': white_flag, 'wheel': wheel, 'scales': scales, 'banner': banner, 'paw': paw, 'shield': shield, 'arrow': arrow, 'sword': lambda: [Placed(sword(), r=42, s=1.05, line=0)], 'flame': lambda: tongue('#ff7a2e', '#ffe27a'),
    'month': lambda: calendar(BLUE), 'week': lambda: present(TEAL, '#fff0d0'), 'star': lambda: [solid(star(0, 3, 47, .52), GOLD, gleam(-8, -12, 3, 8), sh=7)]}
# What tables and code call them besides emblem_NAME.
ALSO = {
    'map': ['Toolbar_Journal'], 'letter': ['Toolbar_MailBox'], 'stall': ['Toolbar_Shop'], 'tasks': ['Toolbar_Mission', 'Icon_Quest'], 'more': ['Toolbar_More'], 'knapsack': ['Toolbar_Inventory'], 'album': ['Toolbar_Collection'],
    'orb': ['Toolbar_Gacha'], 'trophy': ['Toolbar_Ranking'], 'cog': ['Toolbar_Option'], 'present': ['Toolbar_Event'], 'medal': ['Toolbar_Medal'], 'amphora': ['Toolbar_Artifact'], 'bars': ['Toolbar_BattleReport'],
    'moon': ['Toolbar_SafeMode'], 'film': ['icon_AdReward', 'Money_AD'], 'tag': ['icon_BigSale'], 'hood': ['icon_EventShop'], 'popper': ['Icon_RewardEvent'], 'stew': ['Icon_ThreeMeals'], 'flame': ['Icon_EventHotTime'],
    'skull': ['Icon_Boss'], 'swords': ['Symbol_Battle'], 'paw': ['Symbol_Monster', 'Money_Monster'], 'sword': ['Money_Weapon'], 'speech': ['Icon_Chat']}


def badge(tone):
    """64 x 64: the disc that parts an emblem from the landscape."""
    return f'<circle cx="32" cy="32" r="30" fill="{INK}" opacity=".5"/><circle cx="32" cy="32" r="27" fill="{TONE[tone]}" opacity=".55"/>'


def pictures(k, single):
    out = [single(k, f'emblem_{name}', 72, 72, lambda: drawn(k, shapes(), 36, 36, 68, 2.6), ['Toolbar'], also=ALSO.get(name, ())) for name, shapes in EMBLEMS.items()]
    out.append(single(k, 'Symbol_Hunter', 72, 72, lambda: drawn(k, hood('#4a6fe0'), 36, 36, 68, 2.6), ['SubMenu'], zoom=3))
    return out + [single(k, f'badge_{tone}', 64, 64, lambda: badge(tone), ['Interface']) for tone in TONE]
