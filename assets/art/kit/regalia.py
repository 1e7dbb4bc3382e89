"""What the higher costumes wear in place of the hood, the coat and the cape. Drawn like all parts: facing left, the pivot at (0, 0)."""
from .draw import INK, Shape, Stroke, curve, flat, light, line, oval, shade
from .parts import HEAD, Part, body_coat, head_hood, hunter_face, part

MANES = {
    'short': '-36,-26* -41,-48 -24,-68 4,-70 27,-54 32,-30 34,-10* 25,-14* 21,-2* 10,-8 -20,-10',
    'long': '-38,-6* -43,-42 -26,-68 4,-72 29,-56 37,-26 46,2 58,20* 40,22* 38,32* 20,22 10,0 -22,-4',
    'wild': '-36,-24* -48,-44* -39,-49* -42,-72* -27,-66* -18,-92* -4,-73* 18,-94* 19,-69* 46,-76* 35,-52* 56,-44* 37,-32* 48,-12* 28,-14* 24,0* -20,-10',
    'fire': '-36,-20* -45,-46 -38,-76* -28,-68* -16,-92 4,-108* 4,-84* 22,-92 42,-94* 32,-72* 48,-68 64,-70* 50,-46* 64,-34* 44,-22* 54,-2* 30,-4* 22,4* -20,-10'}


def bare(c, mane, eye, mouth, *worn):
    """The hunter's head without the hood, and what is set on it."""
    hair = c['accent']
    shine = flat(oval(16, -52, 6, 16, -32), light(hair, .45))
    ear = Shape(oval(14, -24, 5, 7), c['belly'], 2, 0, ln=1, out=False)
    skin, fringe, *features = hunter_face(c, eye, mouth)
    return Part([Shape(curve(MANES[mane]), hair, 7, 3, shx=-3, on=[shine]), Shape(skin.d, c['belly'], 5, 0, ln=1), ear, fringe, *features, *worn], **HEAD)


def stone(x, y, r, c):
    return Shape(oval(x, y, r, r * 1.2), c, 2, 0, ln=1.1, on=[flat(oval(x - r * .3, y - r * .4, r * .3), '#ffffff', .85)])


def quill(x, y, dx, dy, c, tip):
    """A feather from (x, y) to (x + dx, y + dy)."""
    def at(along, across, corner=False):
        return x + dx * along - dy * across, y + dy * along + dx * across, corner
    return Shape(curve([at(0, 0, True), at(.55, -.17), at(1, 0, True), at(.55, .17)]), c, 0, 0, ln=1.2,
                 on=[flat(curve([at(.62, -.4, True), at(.74, 0, True), at(.62, .4, True), at(1.2, 0, True)]), tip)])


@part('head.witch')
def head_witch(c, eye='big', mouth='smirk'):
    b = c['base']
    cone = Shape(curve('-28,-58* -16,-88 6,-110 40,-100* 20,-92 26,-54* 0,-52'), b, 4, 3, on=[flat(curve('-40,-74* 0,-68 40,-70* 40,-40* -40,-40*'), c['cloth'])])
    return bare(c, 'long', eye, mouth, Shape(oval(-3, -56, 52, 11, 4), b, 4, 2), cone, stone(-14, -63, 5, c['glow']))


@part('head.reed')
def head_reed(c, eye='big', mouth='smirk'):
    straw = '#ecd08a'
    weave = Stroke('M-2 -94L-34 -46M-2 -94L-10 -44M-2 -94L16 -44M-2 -94L38 -46', shade(straw, .3), 1.6)
    return bare(c, 'short', eye, mouth, quill(0, -88, 46, -14, c['cloth'], '#ffffff'),
                Shape(curve('-58,-52* -2,-94* 54,-48* -2,-46'), straw, 5, 0, on=[weave, Stroke('M-30 -74Q-2 -66 26 -72', c['cloth'], 5)]))


@part('head.ranger')
def head_ranger(c, eye='big', mouth='smirk'):
    return bare(c, 'short', eye, mouth, Shape(curve('-36,-54* -14,-80 22,-88* 34,-50*'), c['base'], 4, 3), quill(12, -58, 40, -50, c['horn'], c['cloth']),
                Shape(curve('-56,-50* -6,-60 30,-70* 38,-44* 0,-48'), c['cloth'], 3, 2), stone(14, -57, 4.5, c['eye']))


@part('head.goggles')
def head_goggles(c, eye='big', mouth='smirk'):
    hood = head_hood(c, eye, mouth)
    hood.shapes += [Stroke('M8 -62Q26 -60 34 -48', c['dark'], 8)]
    for x, r in ((-30, 12), (-4, 15)):
        hood.shapes += [Shape(oval(x, -64, r), '#ffc63a', 3, 0), stone(x, -64, r * .6, '#8fe4ff')]
    return hood


@part('head.warrior')
def head_warrior(c, eye='big', mouth='smirk'):
    band = Shape(curve('-41,-57* -6,-64 31,-52* 33,-41* -6,-54 -41,-47*'), c['cloth'], 3, 0)
    return bare(c, 'wild', eye, mouth, quill(30, -46, 30, 22, c['cloth'], c['cloth']), quill(30, -46, 38, -2, c['cloth'], c['cloth']), band, stone(-17, -57, 6, c['eye']))


@part('head.helm')
def head_helm(c, eye='big', mouth='smirk', crest=False):
    """A bird of prey's head in metal: its beak over the brow, a wing at the temple."""
    m = c['metal']
    dome = Shape(curve('-40,-46* -32,-70 -4,-80 26,-66 36,-36 33,-6* 14,-2* 13,-40* -10,-52'), m, 6, 4, shx=-3, on=[Stroke('M-40 -49Q-10 -60 16 -43L17 0', c['eye'], 5)])
    beak = Shape(curve('-14,-70* -36,-68 -50,-54 -48,-40* -36,-50 -14,-54*'), c['eye'], 3, 2)
    plume = [Shape(curve('-18,-74* -16,-98 14,-108 46,-92 62,-56* 46,-66* 44,-48* 28,-62'), c['cloth'], 6, 3)] if crest else []
    wing = [quill(20, -44, dx, dy, '#ffffff', c['glow']) for dx, dy in ((40, -8), (40, -30), (26, -50))]
    return bare(c, 'short', eye, mouth, *plume, dome, beak, flat(curve('-12,-67* 2,-69* -4,-61'), INK), *wing, stone(20, -44, 6, c['glow']))


@part('head.crown')
def head_crown(c, eye='big', mouth='smirk', mane='long', horns=False):
    gold = c['eye']
    crown = Shape(curve('-35,-56* -40,-76* -27,-69* -15,-90* -3,-71* 14,-80* 14,-66* 27,-66* 24,-50* -8,-59'), gold, 3, 2)
    bolts = [Shape(curve(d), c['glow'], 3, 0) for d in ('-36,-56* -54,-76* -45,-79* -56,-106* -30,-78* -38,-75* -26,-62*', '14,-56* 26,-78* 18,-82* 46,-112* 37,-84* 46,-80* 26,-50*')] if horns else []
    return bare(c, mane, eye, mouth, *bolts, crown, stone(-15, -68, 5.5, c['cloth']))


@part('body.plate')
def body_plate(c):
    m = c['metal']
    coat = body_coat(c)
    skirt = Shape(curve('-18,-12* 18,-12* 26,6* 12,11* 0,7* -10,12* -25,6*'), m, 4, 0, on=[Stroke('M-8 -10L-10 12M9 -10L12 12', line(m), 1.4)])
    chest = Shape(curve('-14,-41 11,-41 19,-26 16,-10* -17,-10* -21,-26'), m, 5, 3)
    tabard = Shape(curve('-12,-10* 3,-10* 3,10* -5,17* -13,10*'), c['cloth'], 3, 0, ln=1.2)
    return Part([skirt, chest, tabard, *coat.shapes[1:], stone(-6, -23, 4.5, c['glow'])], **coat.sockets)


@part('body.gown')
def body_gown(c):
    coat = body_coat(c)
    tiers = [Shape(curve('-16,-16* 16,-16* 30,2 40,19* 26,17* 18,23* 7,18* -3,24* -12,18* -22,22* -33,16* -26,0'), c['cloth'], 4, 0),
             Shape(curve('-12,-41 10,-41 16,-20 32,8* 20,5* 13,12* 3,6* -6,13* -14,5* -27,8* -17,-20'), c['base'], 4, 0)]
    return Part([*tiers, Shape(curve('-18,-19* 17,-19* 19,-13* -20,-13*'), c['eye'], 2, 0, ln=1), stone(-6, -16, 4.5, c['glow'])], **coat.sockets)


@part('wing.grand')
def wing_grand(c):
    """Each pinion a feather of its own."""
    pinions = [quill(x, y, dx, dy, c['base'], c['accent']) for x, y, dx, dy in ((2, 0, 40, 14), (4, -10, 54, 4), (8, -22, 62, -8), (12, -34, 64, -22), (16, -44, 56, -38))]
    return Part([*pinions, Shape(curve('-6,8 -6,-20 8,-46 30,-60* 30,-44* 38,-36* 27,-28* 33,-18* 21,-12* 23,-2* 8,8'), light(c['base'], .2), 4, 3)])


@part('tail.train')
def tail_train(c):
    return Part([quill(0, -2, dx, dy, c['cloth'], c['glow']) for dx, dy in ((44, 26), (64, 14), (58, -6))])
