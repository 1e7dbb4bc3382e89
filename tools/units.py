#!/usr/bin/env python3
"""Gathers the sources of each room into units, which is what the build compiles: a room's headers are then read once.

units.py OUT FOLDER…   writes OUT/src/battle/stage/unit1.cpp and so on, those alone that change, and prints their paths

A unit ends with the definitions of the component classes that its files declare (engine/scene/ComponentPlumbing.h).
"""
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parents[1]
MOST_SOURCES = 14  # a larger room is split, so that a change of one file stays quick
COMPONENT = re.compile(r'^\s+COMPONENT\((\w+),', re.M)


def topic(file):
    """ZO_PlayerData.h and ZO_PlayerData.cpp stay together."""
    return file.with_suffix('')


def units_of(room):
    """Lists of files, of about the same length. A room of headers alone has a unit, too."""
    files = sorted(f for f in room.iterdir() if f.suffix in ('.h', '.cpp') and f.name != 'main.cpp')
    sources = [topic(f) for f in files if f.suffix == '.cpp']
    count = max(1, -(-len(sources) // MOST_SOURCES)) if files else 0
    place = {source: i * count // len(sources) for i, source in enumerate(sources)}
    return [[f for f in files if place.get(topic(f), 0) == unit] for unit in range(count)]


def text_of(files):
    components = {f: COMPONENT.findall(f.read_text(encoding='utf-8')) for f in files}
    read = [f for f in files if f.suffix == '.cpp'] + [f for f in files if f.suffix == '.h' and components[f]]
    lines = [f'#include "{f.relative_to(ROOT).as_posix().removeprefix("src/")}"' for f in read]
    if any(components.values()):
        lines += ['#include "engine/scene/ComponentPlumbing.h"']
        lines += [f'DEFINE_COMPONENT({name})' for names in components.values() for name in names]
    return '\n'.join(lines) + '\n'


def main(out, folders):
    for folder in folders:
        for room in sorted({f.parent for f in (ROOT / folder).rglob('*') if f.suffix in ('.h', '.cpp')}):
            for number, files in enumerate(units_of(room), 1):
                unit, text = out / room.relative_to(ROOT) / f'unit{number}.cpp', text_of(files)
                if not unit.exists() or unit.read_text() != text:
                    unit.parent.mkdir(parents=True, exist_ok=True)
                    unit.write_text(text)
                print(unit)


if __name__ == '__main__':
    main(Path(sys.argv[1]), sys.argv[2:])
