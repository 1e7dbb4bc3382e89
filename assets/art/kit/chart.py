"""The world map: the sea, and what lies on it besides the islands."""
from .draw import INK, curve, mix, oval
from .land import fill, placed

PUFF = '-90,20 -78,0 -50,-4 -34,-26 0,-32 24,-16 52,-14 66,4 94,10 96,24 0,26'


def sea():
    return ('<linearGradient id="sea" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#8fdcec"/><stop offset=".45" stop-color="#4db4dc"/>'
            '<stop offset="1" stop-color="#2f7fc0"/></linearGradient><rect width="16" height="360" fill="url(#sea)"/>')


def wave():
    return '<path d="M4 8Q14 1 24 8T44 8" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>'


def shallows():
    return fill(oval(154, 38, 152, 36), '#ffffff', .34) + fill(oval(154, 40, 142, 29), '#bff0f6', .5)


def stone():
    """White, for the game to tint."""
    return fill(oval(10, 8, 8.6, 6.6), INK) + fill(oval(10, 7, 6.2, 4.4), '#ffffff')


def platform():
    """76 x 44, white, for the game to tint: a stone of the adventure's path."""
    return (f'<path d="M3 18v9a35 14 0 0 0 70 0v-9a35 15 0 0 0 -70 0Z" fill="#b0a8c4" stroke="{INK}" stroke-width="5" paint-order="stroke"/>'
            + fill(oval(38, 18, 35, 15), '#ffffff') + fill(oval(38, 18, 24, 9), '#e4e0ee'))


def pin():
    return (f'<path transform="translate(50 56)" d="M0 62L-17 38A46 46 0 1 1 17 38Z" fill="#ffc03d" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/>'
            f'<circle cx="50" cy="51" r="37" fill="#3f8fe6" stroke="{INK}" stroke-width="3"/>')


def cloud():
    return placed(200, 82, 2, fill(curve(PUFF), mix('#ffffff', '#8fc8ee', .35)) + f'<g transform="translate(0 -6) scale(.96)">{fill(curve(PUFF), "#ffffff")}</g>')


# Name, width, height, pixels a unit, drawing.
PIECES = (('map_sea', 16, 360, 1, sea), ('map_wave', 48, 16, 2, wave), ('map_shallows', 308, 76, 1, shallows), ('map_stone', 20, 16, 2, stone),
          ('map_platform', 76, 44, 2, platform), ('map_pin', 100, 122, 2, pin), ('map_cloud', 410, 146, 1.5, cloud))
