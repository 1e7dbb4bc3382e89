"""The tribe tower as its lobby shows it: five storeys under a pointed roof, in the stone of each tribe."""
from .draw import INK, light, mix, n, shade

MIDDLE = 150
TRIBES = {'Prime': ('#c9b98a', '#5fb04a', '#fff08a'), 'Life': ('#a9cfe0', '#3b8fd9', '#b8fff2'), 'Dark': ('#7d72a3', '#5a3596', '#ff9a4a')}  # wall, roof, light


def shape(d, fill, line=3.5):
    return f'<path d="{d}" fill="{fill}" stroke="{INK}" stroke-width="{line}" stroke-linejoin="round"/>'


def box(x, y, w, h):
    return f'M{n(x)} {n(y)}h{n(w)}v{n(h)}h{n(-w)}Z'


def arch(x, foot, w, h):
    return f'M{n(x - w / 2)} {n(foot)}v{n(w / 2 - h)}a{n(w / 2)} {n(w / 2)} 0 0 1 {n(w)} 0v{n(h - w / 2)}Z'


def storey(top, half, height, wall, glow, windows):
    s = shape(box(MIDDLE - half, top, 2 * half, height), wall, 0) + shape(box(MIDDLE + half * .55, top, half * .45, height), shade(wall, .25), 0)
    s += shape(box(MIDDLE - half + 6, top, 9, height), light(wall, .3), 0)
    for row, y in enumerate(range(top + 22, top + height - 8, 17)):
        s += ''.join(f'<rect x="{x}" y="{y}" width="20" height="8" rx="3" fill="{mix(wall, INK, .16)}"/>' for x in range(MIDDLE - half + 8 + row % 2 * 21, MIDDLE + half - 24, 47))
    s += ''.join(shape(arch(MIDDLE + x, top + height - 20, 20, 34), glow, 3) + shape(arch(MIDDLE + x, top + height - 22, 8, 18), '#fffbe6', 0) for x in windows)
    return s + shape(box(MIDDLE - half, top, 2 * half, height), 'none')


def battlement(top, half, wall):
    count = round(half / 17)
    step = (2 * half - 20) / count
    s = ''.join(shape(box(MIDDLE - half + i * step, top - 17, 20, 15), light(wall, .25), 3) for i in range(count + 1))
    return s + shape(box(MIDDLE - half, top - 4, 2 * half, 14), light(wall, .25))


def banner(x, top, roof):
    return shape(f'M{x - 13} {top}h26v56l-13 -11l-13 11Z', roof, 3) + f'<circle cx="{x}" cy="{top + 22}" r="6" fill="#ffd75e"/>'


def tower(wall, roof, glow):
    s = f'<ellipse cx="150" cy="518" rx="146" ry="18" fill="{INK}" opacity=".3"/>'
    s += shape('M150 44V6', 'none') + shape('M150 7l42 11l-42 12Z', '#ffd75e', 3) + storey(118, 48, 76, wall, glow, (0,))
    s += shape('M150 36Q132 96 86 126H214Q168 96 150 36Z', roof) + shape('M151 46Q167 98 205 123H168Q156 90 151 46Z', shade(roof, .25), 0)
    for top, half, windows in ((192, 62, (-26, 26)), (268, 76, (-42, 0, 42)), (344, 90, (-56, 0, 56))):
        s += storey(top, half, 78, wall, glow, windows) + battlement(top, half + 8, wall)
    s += storey(420, 106, 94, wall, glow, ()) + banner(78, 430, roof) + banner(222, 430, roof) + battlement(420, 114, wall)
    s += shape(arch(MIDDLE, 514, 74, 76), light(wall, .25)) + shape(arch(MIDDLE, 514, 54, 65), mix(INK, glow, .2), 3) + shape(arch(MIDDLE, 512, 30, 44), glow, 0)
    return s + shape(box(98, 512, 104, 12), light(wall, .25), 3)


# name, width, height, zoom, drawing
PIECES = tuple((f'Tower_{tribe}', 300, 540, 1.25, lambda colours=colours: tower(*colours)) for tribe, colours in TRIBES.items())
