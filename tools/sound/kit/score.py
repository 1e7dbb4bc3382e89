"""Reads a piece of music, plays its parts and mixes them into a loop without a seam.

`section B like A` starts from A and replaces the parts it names; a part with fewer bars than the chords repeats.
A bar is divided evenly among its words:
  F#5   a note                       -   goes on          [ ]  divide one place again
  1 2   steps of the chord, counted  .   rest             +    joins notes
        upwards from the part's      x   a hit            !    louder
        `from`; r its bass, * all    R   bass, octave up  ,    softer
"""
import math
import os
import random
import re
import zlib
from array import array
from functools import lru_cache
from operator import add

from .basics import RATE, by_seconds, gain, midi, times
from .instruments import find
from .level import average
from .room import room
from .text import lines

CHORDS = {
    '': (0, 4, 7), 'm': (0, 3, 7), '5': (0, 7), 'sus2': (0, 2, 7), 'sus4': (0, 5, 7), '7sus4': (0, 5, 7, 10), '6': (0, 4, 7, 9),
    '7': (0, 4, 7, 10), 'maj7': (0, 4, 7, 11), 'm7': (0, 3, 7, 10), 'add9': (0, 2, 4, 7), 'dim': (0, 3, 6),
}
NOTE = r'(\d|r|R|x|\*|[A-G][#b]?\d)'
WORD = re.compile(rf'[\[\].-]|{NOTE}(\+{NOTE})*[!,]?')
LOUD, SOFT = 1.4, .6
PREROLL = 3  # seconds of the loop's end that ring into its start


class Chord:
    def __init__(self, name):
        root, kind, bass = re.fullmatch(r'([A-G][#b]?)([^/]*)/?([A-G][#b]?)?', name).groups()
        self.tones = [(midi(root + '0') + step) % 12 for step in CHORDS[kind]]
        self.bass = midi((bass or root) + '0') % 12

    def notes(self, word, floor):
        ladder = [n for n in range(floor, floor + 12) if n % 12 in self.tones]
        if word == '*':
            return ladder
        if word.isdigit():
            octave, step = divmod(int(word) - 1, len(ladder))
            return [ladder[step] + 12 * octave]
        if word in 'rR':
            return [floor + (self.bass - floor) % 12 + 12 * (word == 'R')]
        return [0] if word == 'x' else [midi(word)]


def divide(words, start, length):
    """Gives each word of a bar its place: (start, length, word), in bars."""
    groups, depth = [], 0
    for word in words:
        if depth:
            groups[-1].append(word)
        else:
            groups.append([word])
        depth += (word == '[') - (word == ']')
    share = length / len(groups)
    for i, group in enumerate(groups):
        if group[0] == '[':
            yield from divide(group[1:-1], start + i * share, share)
        else:
            yield start + i * share, share, group[0]


class Part:
    """level: LUFS while it plays; wide: two players, left and right; room: echo (dB beside the part);
    len: the same length for every note; late: how loosely it keeps time (seconds)."""
    def __init__(self, line):
        self.name, instrument, text = line.rest.split(None, 2)
        options = {name: line.value(name, value) for name, value in line.options(text).items()}
        self.level, self.pan, self.wide = options.pop('level'), options.pop('pan', 0), options.pop('wide', 0)
        self.room, self.late = options.pop('room', -12), options.pop('late', .004)
        self.floor, self.pitch, self.seconds = midi(options.pop('from', 'D4')), options.pop('pitch', None), options.pop('len', None)
        self.play = find(line, instrument, options)

    def players(self):
        """The place of each, from left -1 to right 1."""
        return (-self.wide, self.wide) if self.wide else (self.pan,)


class Piece:
    def __init__(self, path):
        self.path, self.name, self.category = path, os.path.splitext(os.path.basename(path))[0], 'Music'
        self.parts, self.settings = {}, {}
        sections, order, section = {}, [], None
        for line in lines(path):
            if line.word == 'part':
                part = Part(line)
                self.parts[part.name] = part
            elif line.word == 'section':
                name, _, model = line.rest.partition(' like ')
                section = sections[name] = dict(sections[model]) if model else {}
                fresh = set()
            elif line.word == 'play':
                order += line.rest.split()
            elif section is None:
                self.settings[line.word] = line.number()
            elif line.word in self.parts or line.word == 'chords':
                section[line.word] = (section[line.word] if line.word in fresh else []) + self.read(line)
                fresh.add(line.word)
            else:
                raise line.fault(f"no part '{line.word}'")
        self.sections = [sections[name] for name in order]
        self.bar = 4 * 60 / self.settings['tempo']
        self.length = round(sum(len(s['chords']) for s in self.sections) * self.bar * RATE)

    @staticmethod
    def read(line):
        """The bars of a line, each a list of words."""
        bars = [re.findall(r'[\[\]]|[^\s\[\]]+', bar) for bar in line.rest.strip('| ').split('|')]
        for word in (word for bar in bars for word in bar):
            try:
                known = Chord(word) if line.word == 'chords' else WORD.fullmatch(word)
            except (AttributeError, KeyError):
                known = None
            if not known:
                raise line.fault(f"can't play '{word}'")
        return bars

    def events(self, part):
        """What a part plays: (start, length, notes, strength), in bars."""
        out, harmony, bar = [], [], 0
        for section in self.sections:
            pattern = section.get(part.name, [['.']])
            for i, chords in enumerate(section['chords']):
                harmony += [(at, at + share, Chord(word)) for at, share, word in divide(chords, bar, 1)]
                for at, share, word in divide(pattern[i % len(pattern)], bar, 1):
                    if word != '-':
                        out.append([at, share, word])
                    elif out:
                        out[-1][1] += share
                bar += 1
        for at, share, word in (event for event in out if event[2] != '.'):
            strength = LOUD if word[-1] == '!' else SOFT if word[-1] == ',' else 1
            words = word.rstrip('!,').split('+')
            under = [(max(a, at), min(b, at + share), chord) for a, b, chord in harmony if a < at + share - 1e-6 and b > at + 1e-6]
            # A whole chord moves along when the harmony changes under it.
            for start, end, chord in under if words == ['*'] else [(at, at + share, under[0][2])]:
                yield start, end - start, [n for w in words for n in chord.notes(w, part.floor)], strength


def perform(piece, part, player):
    """One player alone, at the level of the part."""
    rng = random.Random(zlib.crc32(f'{piece.name} {part.name} {player}'.encode()))
    out, played = array('d', bytes(8 * piece.length)), {}
    for at, share, notes, strength in piece.events(part):
        for note in notes:
            # Two takes of every note, so that repeats don't sound like a machine.
            key = note, part.seconds or round(share * piece.bar, 3), rng.randrange(2)
            if key not in played:
                pitch = part.pitch or [440 * 2 ** ((note - 69) / 12)]
                played[key] = part.play(pitch, key[1], random.Random(key[2] + note * 3 + 100 * player))
            x = times(played[key], strength * (.88 + .24 * rng.random()))
            start = int((at * piece.bar + part.late * rng.random()) * RATE) % piece.length
            while x:
                # What rings past the end sounds at the start.
                fit = x[:piece.length - start]
                out[start:start + len(fit)] = array('d', map(add, out[start:start + len(fit)], fit))
                x, start = x[len(fit):], 0
    factor = gain(part.level - average([out]))
    return by_seconds(out, lambda x: times(x, factor))


@lru_cache
def adder(count):
    """Adds up so many tracks by their strengths. Written out in full, which is four times as fast as a loop."""
    tracks, strengths = [f't{i}' for i in range(count)], [f's{i}' for i in range(count)]
    total = ' + '.join(f'{t} * {s}' for t, s in zip(tracks, strengths))
    return eval(f'lambda tracks, {", ".join(strengths)}: [{total} for {", ".join(tracks)}, in zip(*tracks)]')


def summed(parts):
    return adder(len(parts))([x for x, _ in parts], *(strength for _, strength in parts))


def mix(piece, tracks):
    """tracks: (part name, player) to samples. Left and right of the finished loop."""
    left, right, send = [], [], []
    for name, player in tracks:
        part = piece.parts[name]
        angle = math.pi / 4 * (1 + part.players()[player])
        left.append(math.cos(angle))
        right.append(math.sin(angle))
        send.append(gain(part.room))

    def blend(strengths, step=1):
        out = array('f')
        for i in range(0, piece.length, RATE):
            second = [(x[i:i + RATE:step], strength) for x, strength in zip(tracks.values(), strengths)]
            out.extend(summed([(x, strength) for x, strength in second if any(x)] or second[:1]))
        return out
    half, lead = blend(send, 2), PREROLL * RATE // 2
    echo = room(half[-lead:] + half, piece.settings['hall'])
    out = [array('f', map(add, blend(side), x[2 * lead:])) for side, x in zip((left, right), echo)]
    factor = gain(piece.settings['loudness'] - average(out))
    return [by_seconds(x, lambda second: times(second, factor)) for x in out]
