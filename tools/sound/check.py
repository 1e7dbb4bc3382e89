#!/usr/bin/env python3
"""Measures the built sounds and marks what is out of range.  python3 check.py [id ...]

peak    highest sample, dB
loud    loudest 0.4 s, LUFS; for music the average
small   what a small speaker, deaf below 350 Hz, leaves of that, dB
centre  the middle of the spectrum, Hz
attack  ms from a tenth to nine tenths of the peak
seam    music: the sharpest bend where the loop closes; 1 is the sharpest within a second around it
"""
import cmath
import math
import os
import sys
from concurrent.futures import ProcessPoolExecutor

from build import file_of, recipes
from kit import level, vorbis
from kit.basics import RATE, high

# Seconds, centre (Hz) and slowest attack (ms) that suit each family.
RANGES = {
    'buttons': ((.05, .6), (500, 2500), 60),
    'rewards': ((.15, 2.4), (500, 2500), 1500),
    'swings': ((.12, 1.3), (500, 2800), 250),
    'hits': ((.08, 1.1), (250, 1800), 300),
    'magic': ((.2, 1.8), (250, 2500), 1200),
    'voices': ((.1, 2), (250, 3000), 700),
}
MUSIC = (60, 180), (300, 1500)
BUDGET = 8e6  # bytes, everything together


def fourier(x):
    if len(x) == 1:
        return x
    even, odd = fourier(x[::2]), fourier(x[1::2])
    odd = [v * cmath.exp(-2j * math.pi * k / len(x)) for k, v in enumerate(odd)]
    return [a + b for a, b in zip(even, odd)] + [a - b for a, b in zip(even, odd)]


def centre(x, size=2048):
    """From about fifty places of the sound."""
    power = [0.0] * (size // 2)
    for start in range(0, max(1, len(x) - size // 2), max(size // 2, len(x) // 50)):
        part = x[start:start + size]
        part = [v * math.sin(math.pi * i / size) ** 2 for i, v in enumerate(part + [0.0] * (size - len(part)))]
        power = [p + abs(v) ** 2 for p, v in zip(power, fourier(part))]
    return sum(k * p for k, p in enumerate(power)) * RATE / size / sum(power)


def attack(x):
    step = RATE // 1000
    course = [max(map(abs, x[i:i + step])) for i in range(0, len(x), step)]
    low, top = (next(i for i, v in enumerate(course) if v >= max(course) * part) for part in (.1, .9))
    return top - low


def seam(x):
    around = x[-RATE // 2:] + x[:RATE // 2]
    bends = [abs(a - 2 * b + c) for a, b, c in zip(around, around[1:], around[2:])]
    joint = RATE // 2 - 1
    return max(bends[joint - 2:joint + 2]) / max(max(bends[:joint - 2]), max(bends[joint + 2:]))


def measure(name, take, lengths, centres, loudness, ceiling, slowest=None, samples=None):
    """The line to print, and what is wrong. Music has a number of samples instead of a slowest attack."""
    left, right = vorbis.read(file_of(name, take))
    middle, wrong = [(a + b) / 2 for a, b in zip(left, right)], []

    def within(what, value, low, high):
        if not low <= value <= high:
            wrong.append(what)
        return value
    text = f'{os.path.basename(file_of(name, take))[:-4]:40}'
    text += f' {within("length", len(left) / RATE, *lengths):6.2f} s'
    text += f'  peak {within("peak", 20 * math.log10(max(max(map(abs, x)) for x in (left, right))), -60, ceiling + 1):5.1f}'
    loud = level.average if samples else level.loudness
    text += f'  loud {within("loudness", loud([left, right]), loudness - 1, loudness + 1):5.1f}'
    text += f'  small {within("lost on small speakers", loud([high(high(middle, 350), 350)]) - loud([middle]), -6, 9):5.1f}'
    text += f'  centre {within("centre", centre(middle), *centres):5.0f}'
    if samples:
        text += f'  seam {within("seam", max(seam(left), seam(right)), 0, 1):4.2f}'
        within('not whole bars', len(left), samples, samples)
    else:
        text += f'  attack {within("attack", attack(middle), 0, slowest):4}'
        within('clicks at its ends', max(abs(left[0]), abs(left[-1])), 0, .01)
    within('offset', sum(middle) / len(middle), -.002, .002)
    return text, wrong


def main(wanted):
    sounds, music = recipes(wanted)
    with ProcessPoolExecutor() as pool:
        jobs = []
        for piece in music:
            jobs.append(pool.submit(measure, piece.name, 0, *MUSIC, piece.settings['loudness'], -3, samples=piece.length))
        for recipe in sounds:
            lengths, centres, slowest = RANGES[recipe.family]
            jobs += [pool.submit(measure, recipe.name, take, lengths, centres, recipe.loudness, recipe.ceiling, slowest)
                     for take in range(recipe.takes)]
        results = [job.result() for job in jobs]
    for text, wrong in results:
        print(text + ('  <- ' + ', '.join(wrong) if wrong else ''))
    bad = sum(bool(wrong) for _, wrong in results)
    size = sum(entry.stat().st_size for entry in os.scandir(os.path.dirname(file_of(''))))
    print(f'{len(results)} sounds, {bad} out of range, {size / 1e6:.1f} MB together')
    return bad > 0 or size > BUDGET


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
