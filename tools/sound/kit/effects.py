"""Cooks an effect from its recipe: layers of instruments, one room, the level of its family."""
import math
import os
import random
import zlib

from .basics import RATE, add, fade, gain, high, low, shaped, times
from .instruments import find
from .level import loudness
from .room import halved, room
from .text import Fault, lines

# Loudest moment (LUFS) and highest peak (dB) of each family. What sounds often is softer.
FAMILIES = {
    'buttons': (-24, -8),
    'rewards': (-19, -5),
    'swings': (-30, -13),
    'hits': (-26, -10),
    'magic': (-21, -6),
    'voices': (-25, -10),
}
# What the game's volume settings tell apart.
CATEGORIES = ('UISound', 'Hunter', 'Monster', 'Pet')
TAKES = (0, -1.3, 1.1)  # semitones


class Recipe:
    def __init__(self, path):
        self.path, self.family = path, os.path.basename(os.path.dirname(path))
        self.name = os.path.splitext(os.path.basename(path))[0]
        self.layers, self.room, self.takes, self.category, level = [], None, 1, None, 0
        for line in lines(path):
            if line.word == 'takes':
                self.takes = int(line.number())
            elif line.word == 'category':
                self.category = line.rest
            elif line.word == 'level':
                level = line.number()
            elif line.word == 'room':
                self.room = {name: line.value(name, text) for name, text in line.options().items()}
            else:
                self.layers.append(line)
        if self.category not in CATEGORIES:
            raise Fault(f'{self.name}.txt: category is one of {", ".join(CATEGORIES)}')
        self.loudness, self.ceiling = (limit + level for limit in FAMILIES[self.family])


def strokes(line):
    """One line can play several times: at=0,.1,.2 pitch=D5,A5. Shorter lists start over."""
    lists = {name: text.split(',') for name, text in line.options().items()}
    for i in range(max(map(len, lists.values()))):
        yield {name: line.value(name, items[i % len(items)]) for name, items in lists.items()}


def play(line, options, rng, shift):
    """One stroke: samples, start, pan. gain=-6 sounds 6 dB softer than gain=0, whatever plays."""
    at, softer, pan, ceiling = (options.pop(name, 0) for name in ('at', 'gain', 'pan', 'low'))
    pitch, seconds = [p * shift for p in options.pop('pitch', [440])], options.pop('len', .3)
    x = find(line, line.word, options)(pitch, seconds, rng)
    if ceiling:
        x = low(x, ceiling)
    return times(x, gain(softer - 20 - loudness([x]))), int(at * RATE), pan


def cook(recipe, take=0):
    """Left and right."""
    rng = random.Random(zlib.crc32(f'{recipe.name} {take}'.encode()))
    left, right = [], []
    for line in recipe.layers:
        for options in strokes(line):
            x, at, pan = play(line, options, rng, 2 ** (TAKES[take] / 12))
            angle = math.pi / 4 * (1 + pan)
            add(left, x, at, math.cos(angle))
            add(right, x, at, math.sin(angle))
    if recipe.room:
        seconds, softer, size = recipe.room['len'], recipe.room['gain'], recipe.room.get('size', .4)
        echo = room(halved([(a + b) / 2 for a, b in zip(left, right)] + [0.0] * int(seconds * RATE)), seconds, size)
        factor = gain(softer + loudness([left, right]) - loudness(echo))
        add(left, echo[0], 0, factor)
        add(right, echo[1], 0, factor)
    return finish(left, right, recipe.loudness, gain(recipe.ceiling))


def finish(left, right, target, ceiling):
    """No rumble, no silence at the end, no clicks, the right level, no hard peaks."""
    left, right = high(left, 35), high(right, 35)
    quiet = max(map(abs, left + right)) * .002
    end = next(i for i in range(len(left) - 1, 0, -1) if abs(left[i]) + abs(right[i]) > quiet)
    edges = fade(end, .001, min(.03, end / RATE / 4))
    # A breath of silence first: the file format smears a blow that starts at once.
    left, right = ([0.0] * 150 + shaped(x[:end], edges) for x in (left, right))
    for _ in range(2):
        factor = gain(target - loudness([left, right]))
        left, right = (rounded(times(x, factor), ceiling) for x in (left, right))
    return left, right


def rounded(x, ceiling):
    """Bends what rises above two thirds of the ceiling, so that nothing passes it."""
    knee, rest = ceiling * .66, ceiling * .34
    return [v if -knee < v < knee else math.copysign(knee + rest * math.tanh((abs(v) - knee) / rest), v) for v in x]
