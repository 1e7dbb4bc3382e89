"""What the digs bring to light."""
from .draw import INK, light, oval
from .props import (BLUE, BONE, GOLD, GREEN, RED, SILVER, TEAL, WOOD, Placed, around, cord, corners, gleam, hole, inlay, jewel, leaf, mark, paint, slab, solid, star,
                    tongue, twinkle)

BRONZE, ICE, FIRE, CORAL = '#d8944a', '#a8dcf8', '#ff7a2e', '#ff7f92'
BOLT = corners('8,-26 -14,4 -2,4 -8,28 15,-6 3,-6')


def pickaxe():
    head = solid('-48,-12* -26,-34 0,-41 26,-34 48,-12* 22,-23 0,-25 -22,-23', '#9aa6c8', paint(oval(-22, -30, 7, 4, -25) + oval(28, -27, 4, 3), '#c9793f'))
    grip = [paint(slab(-8, y, 16, 5, 0), '#7a4a3a') for y in (24, 33)]
    return [Placed([solid(slab(-6, -46, 12, 96, 5), WOOD, *grip), head, inlay(slab(-9, -42, 18, 20), GOLD)], 0, 2, .98, 32, line=0)]


def dragon_egg():
    scales = [mark(f'M{x - 9} {y}Q{x} {y + 15} {x + 9} {y}', '#6b6888', 2.2) for row, y in enumerate(range(-34, 40, 13)) for x in range(-36 + row % 2 * 9, 40, 18)]
    crack = 'M6 -44L-2 -22L10 -10L-4 6L4 22M10 -10L24 -6'
    return [solid('0,-46 25,-25 35,8 25,35 0,44 -25,35 -35,8 -25,-25', '#a09cb8', *scales, mark(crack, '#e8562e', 7), mark(crack, '#ffe27a', 2.6), sh=10, hi=4)]


def bracelet():
    band = solid(oval(0, 0, 45, 36) + hole(0, -8, 33, 19), GOLD, mark('M-39 6Q0 48 39 6', '#d8902a', 15), mark('M-39 6Q0 48 39 6', '#ffdf7a', 10), sh=4)
    return [Placed([band, jewel(-26, 17, 6, RED), jewel(26, 17, 6, RED), solid(corners('0,8 16,25 0,42 -16,25'), GOLD, sh=3), jewel(0, 25, 9, TEAL)], r=-14, line=0)]


def fang():
    spots = paint(oval(-14, -22, 4, 3) + oval(0, -18, 4, 3) + oval(12, -24, 4, 3) + oval(-3, -28, 3, 2), '#6a3a2a')
    return [cord('M-6 -32C-44 -52 -46 -8 -32 2', '#a0623f'), jewel(-31, 6, 6, TEAL), jewel(-26, 18, 5, RED),
            Placed([solid('-18,-16* 18,-16* 16,14 0,36 -20,48* -12,18', BONE, gleam(-7, 0, 3, 11, 0), sh=7), solid(slab(-21, -35, 42, 22, 6), '#f5b03a', spots)], 12, -2, 1, -12)]


def dice():
    def pips(c, turn, *places):
        return paint(''.join(oval(x, y, 5, 3.8, turn) for x, y in places), c)
    return [solid(corners('0,-44 40,-24 40,24 0,45 -40,24 -40,-24'), '#ecd2a0', paint(corners('0,-44 40,-24 0,-3 -40,-24'), BONE), paint(corners('0,-3 40,-24 40,24 0,45'), '#c9a27f'),
                  paint(oval(0, -23, 10, 5.5), RED), pips('#6a3a4a', 62, (-30, -6), (-20, 11), (-10, 28)), pips('#6a3a4a', -62, (11, 6), (29, -4), (11, 27), (29, 17)), sh=0, hi=0)]


def claw():
    talon = [solid('-8,0* 8,0* 12,-22 0,-40 -14,-47* -5,-24', BONE, sh=0, hi=2)]
    scales = [mark(f'M{x - 6} {y}q6 8 12 0', '#3a8448', 2) for x, y in ((-12, 14), (2, 12), (16, 14), (-5, 23), (9, 23))]
    return [*(Placed(talon, x, y, s, r) for x, y, s, r in ((-20, 6, .8, -24), (0, 0, .96, 0), (21, 6, .84, 26))),
            solid('-31,6 -20,-4 -10,0* 0,-8 11,0* 22,-3 32,8 20,36* -18,36*', '#7fc84a', *scales), solid(slab(-21, 34, 44, 11, 4), GOLD, sh=3)]


def dragon_rage():
    prong = [solid('0,0* -16,-6 -24,-28* -10,-18 4,-14*', GOLD, sh=3)]
    return [solid(oval(0, -10, 35), '#5a48c8', paint(oval(0, -10, 25), '#8a78f0'), gleam(-18, -28, 8, 4, -45), sh=8), Placed([solid(BOLT, '#ffe25a', sh=0)], 0, -11, 1.02),
            Placed(prong, -13, 32), Placed(prong, 13, 32, flip=True), solid('-12,22* 12,22* 12,34 26,45* -26,45* -12,34', GOLD)]


def necklace():
    beads = [jewel(x, y, 5.6, (BONE, TEAL)[i % 2]) for i, (x, y) in enumerate(around(14, 30, 0, -13))]
    face = paint(oval(-6, 27, 2.4, 3.6) + oval(6, 27, 2.4, 3.6), '#2b5a9a')
    return [*beads, Placed([solid('0,0* 12,14 19,30 11,43 0,46 -11,43 -19,30 -12,14', '#8df0ff', face, gleam(-8, 17, 2.4, 5))])]


def fire_ring():
    return [solid(oval(0, 17, 30, 28) + hole(0, 18, 19, 17), GOLD, sh=4), Placed(tongue(FIRE, '#ffe27a'), 0, -26, .5),
            solid(corners('-26,-20 -12,-12 12,-12 26,-20 18,2 -18,2'), GOLD, sh=3), jewel(0, -9, 11, RED)]


def cursed_sword():
    blade = solid(corners('0,-60 12,-42 8,-32 13,-24 8,-14 12,16 -12,16 -9,-6 -14,-14 -9,-24 -12,-42'), '#6a4aa8', paint(corners('0,-60 -20,-40 -20,16 0,16'), '#8f6fd0'), mark('M0 -40V8', '#ff8ae0', 3), sh=0, hi=0)
    guard = solid('-28,4* -14,14 0,12 14,14 28,4* 20,24 0,30 -20,24', '#4a3f6e')
    return [Placed([blade, solid(slab(-5, 24, 10, 24), '#a3324e'), guard, inlay(oval(0, 20, 9, 6), '#ffe25a', paint(oval(0, 20, 2, 6), INK)), jewel(0, 52, 7, '#ff5ac8')], r=42, line=0)]


def helmet():
    horn = [solid(corners('0,12 -18,0 -20,-36 -8,-14 8,-8'), '#eaf8ff', paint(corners('-20,-36 -8,-14 8,-8 0,12 -10,-4'), ICE), sh=0, hi=0)]
    return [Placed(horn, -27, -8), Placed(horn, 27, -8, flip=True),
            solid('-33,32* -34,-2 -20,-26 0,-33 20,-26 34,-2 33,32* 12,44* -12,44*', '#6ab0ea', paint(corners('-24,8 24,8 22,20 8,22 8,50 -8,50 -8,22 -22,20'), '#2b2f6a'), gleam(-17, -15, 4, 8)),
            inlay(slab(-35, -3, 70, 9), '#eaf8ff'), inlay(corners('0,-42 8,-14 4,22 -4,22 -8,-14'), '#eaf8ff')]


def earth_tear():
    drop = solid('0,-47* 13,-24 28,2 22,26 0,34 -22,26 -28,2 -13,-24', '#4fd08a', paint(corners('0,-47 -8,0 0,34 -40,30 -30,-10'), '#8ae8a8'), gleam(-13, -4, 4, 9, 20), sh=7)
    return [drop, solid('-36,44* -34,24 -22,18* -12,28 4,26 20,18* 34,26 37,44*', '#a0764f', paint(oval(-16, 37, 4, 2.4) + oval(16, 35, 5, 3), '#7a5240')), Placed(leaf(GREEN), 28, 24, .5, 30)]


def earring():
    tail = solid('0,-4* 19,8 21,28 4,42 -16,47* -12,34 -17,12', FIRE, paint('-30,28* -8,30* -2,24* 4,33* 14,28* 30,36* 0,60* -30,60*', BONE))
    return [cord('M-14 -26C-20 -50 16 -50 10 -28Q8 -22 0 -18', GOLD, 5), tail, solid(corners('-15,-20 -6,-14 6,-14 15,-20 15,-4 0,9 -15,-4'), GOLD, paint(oval(-6, -5, 2) + oval(6, -5, 2) + oval(0, 5, 2.2), INK), sh=2)]


def hourglass():
    sand = paint('-20,-20* 20,-20* 2,2* 1.5,18* 24,36* -24,36* -1.5,18* -2,2*', '#ffb53a')
    return [solid('-22,-36* 22,-36* 18,-14 5,0 18,14 22,36* -22,36* -18,14 -5,0 -18,-14', '#dff2ff', sand, gleam(-12, -27, 2.4, 5, -10), sh=0),
            *(solid(slab(x, -38, 6, 76), GOLD, sh=0) for x in (-31, 25)), *(solid(slab(-36, y, 72, 11, 4), WOOD, sh=3) for y in (-45, 34))]


def flute():
    holes = paint(''.join(oval(0, y, 3.2) for y in (-14, -2, 10, 22)) + slab(-4, -40, 8, 5, 1), '#4a2a2a')
    pipe = solid('-5,-58* 5,-58* 9,-46* 8,38 14,56* -14,56* -8,38 -9,-46*', '#dba066', holes, paint(slab(-12, -28, 24, 5, 0) + slab(-14, 34, 28, 5, 0), TEAL), sh=3)
    return [cord('M20 -16Q30 -6 28 8', RED, 3), Placed(leaf(RED), 28, 6, .6, 172), Placed([pipe], r=44, line=0)]


def plume(c, *on):
    """A feather that leans to the right."""
    vane = solid('0,30* -17,10 -19,-8* -12,-6* -19,-18 -10,-44 2,-58* 16,-36 19,-14* 11,-8* 18,-4* 14,14', c, *on, sh=0)
    return [Placed([vane, cord('M0 -34V52', BONE, 3.4)], 1, 0, 1, 38, line=0)]


def owl_quill():
    bars = [mark(f'M-20 {y - 10}L0 {y}L20 {y - 10}', '#7a4a32', 6) for y in (-34, -16, 2)]
    return [solid('-44,45* -44,28 -36,24* -36,18* -18,18* -18,24* -10,28 -10,45*', '#4a4a9a', gleam(-37, 34, 2, 5, 0)), Placed(plume('#d8a260', *bars), 4, -7, .9)]


def lantern():
    moon = paint('M5 -10A16 16 0 1 0 15 14A13 13 0 0 1 5 -10Z', '#fff2a0')
    return [cord(oval(0, -37, 8), SILVER), solid('-20,-18* 20,-18* 29,8 20,34* -20,34* -29,8', '#6a5ae0', paint(oval(0, 7, 21), '#958af5'), moon, twinkle(12, -3, 5)),
            solid('-27,-15* -12,-29 0,-33 12,-29 27,-15*', SILVER, sh=3), solid(slab(-24, 33, 48, 11, 4), SILVER, sh=3)]


def beetle():
    legs = mark('M-8 -4L-20 -12M8 -4L20 -12M-10 6H-23M10 6H23M-9 15L-19 25M9 15L19 25M-3 -18L-9 -28M3 -18L9 -28', '#7a3a1a', 3)
    bug = [legs, paint(oval(0, -12, 8), '#7a3a1a'), paint(oval(0, 9, 14, 18), '#8f4418'), mark('M0 -6V26', '#ffb03a', 1.8)]
    return [solid('-6,-45 24,-36 39,-4 32,30 2,44 -28,34 -39,0 -30,-30', '#ffab2e', paint(oval(0, 0, 30, 34), '#ffd062'), *bug, gleam(-22, -24, 4, 10, 35), sh=8)]


def storm_bottle():
    cloud = paint(oval(-13, -2, 11, 8) + oval(2, -7, 13, 11) + oval(15, -1, 10, 7), '#dfe4fa')
    return [solid(slab(-12, -46, 24, 16), WOOD, sh=3), solid('-13,-30* 13,-30* 14,-22 33,-10 33,34 22,44* -22,44* -33,34 -33,-10 -14,-22', '#4f6fc8', Placed([paint(BOLT, '#ffe25a')], 0, 20, .75, line=0), cloud,
            mark('M-18 14l-4 10M20 14l-4 10M-12 28l-3 8', ICE, 2.4)), solid(slab(-17, -34, 34, 8), ICE, sh=2)]


def thimble():
    dimples = paint(''.join(oval(x, y, 2.8) for row, y in enumerate(range(-32, 14, 9)) for x in range(-30 + row % 2 * 5, 34, 10)), '#8490b8')
    return [Placed([solid('-31,30* -25,-24 -14,-39 0,-42 14,-39 25,-24 31,30*', SILVER, dimples, paint(slab(-40, 14, 80, 9, 0), GOLD), gleam(-16, -14, 3, 16, 6)), solid(slab(-36, 26, 72, 15, 7), SILVER)], r=12, line=0)]


def bell():
    body = solid('-40,32* -28,14 -22,-18 0,-33 22,-18 28,14 40,32* 0,37', GOLD, mark('M-34 22Q0 28 34 22', '#d8902a', 3), gleam(-13, -14, 3.4, 9, 18), sh=6)
    gag = [solid('-27,-2* 0,2 27,-2* 29,9* 0,13 -29,9*', RED, sh=3), solid(corners('22,4 44,-8 43,10 36,22'), RED, sh=3)]
    return [Placed([cord(oval(0, -37, 7), '#d8902a', 5), solid(oval(0, 37, 9), BRONZE), body, *gag], r=-10, line=0)]


def coral_crown():
    branches = 'M0 20V-36M0 -8L-11 -20M0 -16L10 -27M-22 22L-36 -20M-30 -2L-21 -14M-32 -8L-43 -6M22 22L36 -20M30 -2L21 -14M32 -8L43 -6'
    return [cord(branches, CORAL, 9), mark(branches, light(CORAL), 2.6), solid('-34,12* 0,17 34,12* 31,35* 0,41 -31,35*', GOLD), jewel(0, 28, 8, '#f4f0ff'), jewel(-20, 26, 5, TEAL), jewel(20, 26, 5, TEAL)]


def whistle():
    head = solid('-46,-4* -14,-10* -6,-18* -4,-40* 10,-22* 24,-38* 28,-14 36,8 26,30 4,35 -14,24 -20,12* -46,10*', '#aab8dc', paint(corners('-1,-30 6,-21 -1,-19') + corners('22,-29 23,-18 16,-21'), '#6a6a9a'),
                 paint(slab(-50, -10, 10, 26, 0), GOLD), paint(slab(-32, -9, 9, 7, 1), INK), inlay(corners('-4,-4 14,-8 8,3'), '#ffe25a'), mark('M4 14q12 10 20 -4', '#6a6a9a'), sh=7)
    return [cord('M30 16C54 18 46 50 18 42', RED, 4), head]


def sundial():
    hours = paint(''.join(oval(x, 6 + y * .56, 2.4, 1.8) for x, y in around(12, 35)), '#8f5a2a')
    return [solid(corners('-16,26 16,26 26,45 -26,45'), '#a09cb8'), solid(oval(0, 12, 46, 26), BRONZE), inlay(oval(0, 6, 44, 25), '#ffd97a', hours, paint(corners('-14,8 20,8 30,24'), BRONZE)),
            solid('-20,8* 18,-38* 12,-14 20,8*', TEAL, sh=0), solid(star(-28, -30, 15, .62, 8), GOLD, sh=2)]


def root_key():
    return [Placed([cord('M0 -8Q6 10 0 24Q-3 36 2 50M1 28L17 26M0 42L20 44', WOOD, 10), solid(oval(0, -27, 22, 21) + hole(0, -27, 10), WOOD, sh=4), mark('M-4 -2L6 4M-4 8L6 14', GREEN, 3.4),
                    Placed(leaf(GREEN), -16, -36, .46, -60), Placed(leaf(GREEN), 15, -14, .42, 100)], 0, 3, .92, 40, line=0)]


def pearl():
    ribs = mark('M0 18L-34 -20M0 18L-14 -36M0 18L14 -36M0 18L34 -20', '#7fb0e8', 2.6)
    return [solid('0,24* -42,0* -42,-20 -29,-26* -22,-39 -9,-38* 0,-45 9,-38* 22,-39 29,-26* 42,-20 42,0*', '#c0e4fc', ribs), solid('-45,14* 0,10 45,14* 32,36 0,44 -32,36', '#7fa8ea', paint(oval(0, 16, 40, 10), '#5a6fc0'), sh=6),
            Placed([jewel(0, 0, 18, '#fbf8ff')], 0, 4), twinkle(16, -12, 9)]


def ember_seed():
    veins = 'M-8 0Q-20 16 -9 34M8 0Q20 16 9 34M0 6V30'
    return [Placed(tongue(FIRE, '#ffe27a'), 2, -24, .52), solid('0,-12* 22,-4 31,16 18,38 0,46* -18,38 -31,16 -22,-4', '#8f4a3a', mark(veins, FIRE, 6), mark(veins, '#ffe27a', 2.2), sh=8), Placed(leaf(GREEN), -8, -8, .56, -62)]


def cloud_feather():
    puff = solid('-42,42* -46,30 -34,24* -26,14 -12,20* 0,20 4,30* 12,34 8,42*', '#ffffff', sh=5, hi=0)
    return [Placed(plume('#f2f8ff', paint('0,40* 0,-60* 30,-60* 30,40*', '#a8d4fa'), paint(oval(0, -58, 30, 22), light(BLUE))), 4, -3, .95), Placed([puff]), twinkle(34, 24, 8, '#fff2a0')]


ARTIFACTS = {
    'OldPickax': pickaxe, 'DragonEgg': dragon_egg, 'AncientBracelet': bracelet, 'JaguarCanine': fang, 'AncientDice': dice, 'LizardClaw': claw, 'LightningDragonRage': dragon_rage,
    'SpiritNecklace': necklace, 'FireDragonRing': fire_ring, 'CurseSword': cursed_sword, 'FrostHelmet': helmet, 'EarthTear': earth_tear, 'FirefoxEarring': earring, 'HourGlass': hourglass,
    'TravellersFlute': flute, 'OwlQuill': owl_quill, 'MoonLantern': lantern, 'AmberBeetle': beetle, 'StormBottle': storm_bottle, 'GiantThimble': thimble, 'SilentBell': bell,
    'CoralCrown': coral_crown, 'WolfWhistle': whistle, 'SunDial': sundial, 'RootKey': root_key, 'FrostPearl': pearl, 'EmberSeed': ember_seed, 'CloudFeather': cloud_feather}
