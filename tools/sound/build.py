#!/usr/bin/env python3
"""Renders assets/sound into build/data/sounds.  tools/sound/build.py [id ...]

What was rendered once is kept in the user's cache under a hash of its recipe and the instruments, so a fresh clone
renders nothing again. Needs oggenc (Debian: vorbis-tools). Equal recipes give equal files.
"""
import glob
import hashlib
import json
import os
import shutil
import struct
import sys
import tempfile
from array import array
from concurrent.futures import ProcessPoolExecutor, as_completed
from multiprocessing import get_context

from kit import effects, score, vorbis
from kit.basics import RATE
from kit.text import Fault

HERE = os.path.dirname(os.path.abspath(__file__))
HOME = os.path.dirname(os.path.dirname(HERE))
SOURCES = os.path.join(HOME, 'assets', 'sound')
OUT = os.path.join(HOME, 'build', 'data', 'sounds')
CACHE = os.path.join(os.environ.get('XDG_CACHE_HOME') or os.path.expanduser('~/.cache'), 'wildpact', 'sounds')


def recipes(wanted=()):
    """Effects and pieces of music, all or those named."""
    def find(*folder):
        paths = sorted(glob.glob(os.path.join(SOURCES, *folder, '*.txt')))
        return [path for path in paths if not wanted or os.path.splitext(os.path.basename(path))[0] in wanted]
    sounds, music = find('effects', '*'), find('music')
    if len(sounds + music) < len(wanted):
        raise Fault(f'No recipe for one of {" ".join(wanted)}')
    return [effects.Recipe(path) for path in sounds], [score.Piece(path) for path in music]


def file_of(name, take=0):
    return os.path.join(OUT, name + (f'_{take + 1}' if take else '') + '.ogg')


def kit(without):
    """A hash of all code that shapes a sound; effects don't need score.py, nor music effects.py."""
    code = hashlib.sha256()
    for path in sorted(glob.glob(os.path.join(HERE, 'kit', '*.py'))):
        if os.path.basename(path) != without:
            with open(path, 'rb') as file:
                code.update(file.read())
    return code


def kept(code, path, take=0):
    """Where the cache keeps a sound."""
    code = code.copy()
    with open(path, 'rb') as file:
        code.update(file.read() + b'%d' % take)
    return os.path.join(CACHE, code.hexdigest()[:32] + '.ogg')


def is_whole(path):
    """A power cut leaves files empty that were written in the half minute before."""
    return os.path.exists(path) and os.path.getsize(path) > 0


def store(path, left, right, quality):
    """Whole or not at all: several builds may render the same sound at once."""
    vorbis.write(f'{path}.{os.getpid()}', left, right, quality)
    os.replace(f'{path}.{os.getpid()}', path)


def cook(path, recipe, take):
    store(path, *effects.cook(recipe, take), 4)


class Track:
    """What a player of a piece has played. It waits on the disk: all of them together are more than a small laptop has
    memory for."""

    def __init__(self, file):
        self.handle = file.fileno()

    def __getitem__(self, span):
        samples = array('f')
        samples.frombytes(os.pread(self.handle, (span.stop - span.start) * samples.itemsize, span.start * samples.itemsize))
        return samples[::span.step]


def perform(track, *player):
    with open(track.handle, 'wb', closefd=False) as file:
        score.perform(*player).tofile(file)


def mix(path, piece, tracks):
    store(path, *score.mix(piece, tracks), 3)
    for track in tracks.values():
        os.ftruncate(track.handle, 0)


def render(sounds, music):
    """sounds: (file, recipe, take), music: (file, piece). Every player of a piece is a job of its own."""
    print(f'Rendering {len(sounds) + len(music)} sounds', flush=True)
    # Files without a name go with this program, however it ends. Its forks have them open, too.
    files = {path: {(part.name, i): tempfile.TemporaryFile(dir=CACHE)
                    for part in piece.parts.values() for i in range(len(part.players()))}
             for path, piece in music}
    tracks = {path: {player: Track(file) for player, file in sorted(played.items())} for path, played in files.items()}
    fork = get_context('fork')
    with ProcessPoolExecutor(mp_context=fork) as players, ProcessPoolExecutor(mp_context=fork) as mixers:
        parts = {players.submit(perform, track, piece, piece.parts[name], i): path
                 for path, piece in music for (name, i), track in tracks[path].items()}
        jobs = [players.submit(cook, *sound) for sound in sounds]
        pieces = dict(music)
        for job in as_completed(list(parts)):
            job.result()
            path = parts.pop(job)
            if path not in parts.values():
                jobs.append(mixers.submit(mix, path, pieces[path], tracks[path]))
        for job in jobs:
            job.result()


def seconds(path):
    """The last page of the file counts its samples."""
    with open(path, 'rb') as file:
        data = file.read()
    return round(struct.unpack_from('<q', data, data.rindex(b'OggS') + 6)[0] / RATE, 3)


def main(wanted):
    sounds, music = recipes(wanted)
    os.makedirs(CACHE, exist_ok=True)
    os.makedirs(OUT, exist_ok=True)
    code = kit(without='score.py')
    sounds = [(kept(code, recipe.path, take), recipe, take) for recipe in sounds for take in range(recipe.takes)]
    code = kit(without='effects.py')
    music = [(kept(code, piece.path), piece) for piece in music]
    new = [[sound for sound in group if not is_whole(sound[0])] for group in (sounds, music)]
    if any(new):
        if not shutil.which('oggenc'):
            raise Fault('oggenc is missing: apt-get install vorbis-tools')
        os.nice(10)  # the compiler next door goes first
        sounds_left, music_left = new
        while sounds_left or music_left:  # two pieces at a time: what their players have played takes 0.3 GB each
            render(sounds_left, music_left[:2])
            sounds_left, music_left = [], music_left[2:]

    index = {}
    for path, recipe, take in sounds + [(path, piece, 0) for path, piece in music]:
        target = file_of(recipe.name, take)
        shutil.copyfile(path, target + '.new')
        os.replace(target + '.new', target)
        entry = index.setdefault(recipe.name, {'category': recipe.category, 'takes': []})
        entry['takes'].append(seconds(path))
    if wanted:
        return
    known = {file_of(name, take) for name, entry in index.items() for take in range(len(entry['takes']))}
    for path in glob.glob(os.path.join(OUT, '*.ogg')):
        if path not in known:
            os.remove(path)
    with open(os.path.join(OUT, 'index.json'), 'w', encoding='utf-8') as file:
        json.dump({'sounds': index}, file, indent=1)


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except Fault as fault:
        sys.exit(str(fault))
