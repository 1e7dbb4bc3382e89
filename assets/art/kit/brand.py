"""Signs of the house and pictures around the game: the two logos of the splash, the curtain between stages, the world boss's lobby."""
import math

from .draw import INK, light, mix, n, oval
from .items import PAW
from .logo import logo  # noqa: F401, the game's own name
from .ui import CREAM, TONE
from .widgets import figure, glow, rays, spark, window


def tarnwick(k):
    """A candle on a small lake, and its light in the water."""
    s = f'<ellipse cx="230" cy="96" rx="58" ry="13" fill="{INK}"/><ellipse cx="230" cy="94" rx="53" ry="10" fill="#3f7fb8"/><path d="M222 94H238L234 103H226Z" fill="#ffd98a" opacity=".8"/>' + glow(k, 230, 46, 46, '#ffc25a', .6)
    s += f'<path d="M219 58H241V92Q230 97 219 92Z" fill="{CREAM}" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/><path d="M219 58H226V93Q221 93 219 92Z" fill="#d9c7a0"/>'
    s += f'<path d="M230 12Q246 32 241 44Q238 54 230 54Q221 54 219 44Q216 34 230 12Z" fill="#ff9a34" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/><path d="M230 28Q238 40 235 46Q233 50 230 50Q226 50 225 46Q223 40 230 28Z" fill="#ffe27a"/>'
    return s + k.text(230, 148, 'Tarnwick', 52, CREAM, 'middle', edge=4)


def quelvane(k):
    """A weather vane with a young dragon on it."""
    c = '#ffc03d'
    s = f'<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="M230 104V58M170 74H290M170 74L182 65M170 74L182 83M290 74L278 66M290 74L278 82" stroke="{INK}" stroke-width="13"/><path d="M230 104V58M170 74H290M170 74L182 65M170 74L182 83M290 74L278 66M290 74L278 82" stroke="{c}" stroke-width="6"/></g>'
    s += k.icon('drakkar-dragon', 230, 36, 62, c, 4, '#e08a2e')
    return s + k.text(230, 148, 'Quelvane', 52, CREAM, 'middle', edge=4)


def transition(k, cast, w=1280, h=720):
    """The curtain between two stages: the party on a hill, under a moon with a paw in it."""
    s = k.rect(0, 0, w, h, 0, '#3a3260') + rays(w / 2, h / 2, 900, '#4a4078', 18, .6, 4)
    for i in range(9):
        for j in range(6):
            x, y = i * 160 + (j % 2) * 80, j * 140 + 10
            s += f'<path d="{PAW}" transform="translate({x} {y}) rotate({-18 + (i * 7 + j * 5) % 36}) scale(1.5)" fill="#51467f" opacity=".7"/>'
    s += glow(k, w / 2, 330, 380, '#8a6ad8', .6) + f'<circle cx="{w / 2}" cy="300" r="190" fill="#b8a4ec"/>'
    s += f'<path d="{PAW}" transform="translate({w / 2} 236) scale(5.4)" fill="#9c86dc"/>'
    s += ''.join(spark(w / 2 + 270 * math.cos(a), 300 + 210 * math.sin(a), 12, '#fff0b0') for a in (3.3, 4.1, 5.3, 6))
    s += f'<path d="M-20 {h + 20}V605Q{w / 2} 435 {w + 20} 605V{h + 20}Z" fill="#5a4c98" stroke="{INK}" stroke-width="3"/>'
    party = (('dewling', 250, 566, .95), ('thornboar', 420, 542, 1.1), ('copperfox', 850, 542, 1.15), ('ember_whelp', 1020, 470, 1), ('hunter', 630, 536, 1.5))
    return s + ''.join(figure(k, cast[name], x, y, z, ground=y > 500) for name, x, y, z in party)


def lobby(k, region, boss):
    """Who waits today; 640 x 400."""
    light_ = light(region.get('glow', region['sun']), .3)
    s = window(k, region, 0, 0, 640, 400, 22, .62, (240, 60)) + glow(k, 320, 220, 260, light_, .5)
    x0, y0, x1, y1 = boss.bounds()
    z = min(330 / (y1 - y0), 420 / (x1 - x0))
    return s + figure(k, boss, 320, 366, z, False) + f'<rect x="1.5" y="1.5" width="637" height="397" rx="21" fill="none" stroke="{INK}" stroke-width="3"/>'
