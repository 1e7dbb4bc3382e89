#!/usr/bin/env python3
"""Checks the order of the game's folders: no file includes one of a higher floor. The floors, and who looks up all the
same, are the two tables under "The house" in docs/architecture.md."""
import functools
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parents[1]
GUIDE = 'docs/architecture.md'
INCLUDE = re.compile(r'^#include "(.+)"', re.M)


def table(house, heading):
    """The paths that each cell names, row by row."""
    rows = house.split(f'\n| {heading} |', 1)[1].split('\n\n', 1)[0].splitlines()[2:]
    return [[re.findall(r'`(.+?)`', cell) for cell in row.split('|')[1:-1]] for row in rows]


def is_in(file, place):
    """A place is a folder, or a class with all its topics."""
    return file.startswith(place) and file[len(place)] in '/._'


def main():
    house = (ROOT / GUIDE).read_text(encoding='utf-8').split('\n## The house\n', 1)[1].split('\n## ', 1)[0]
    floors = {place: number for number, (_, _, places) in enumerate(table(house, 'floor'), 1) for place in places}
    allowed = {(who, to) for looking, above, _ in table(house, 'who looks up') for who in looking for to in above}
    used, errors = set(), []

    @functools.cache
    def floor_of(file):  # 0: a library, whose order the build keeps
        return floors[max((p for p in floors if is_in(file, p)), key=len)] if any(is_in(file, p) for p in floors) else 0

    for path in sorted((ROOT / 'src').rglob('*.*')):
        file = path.relative_to(ROOT / 'src').as_posix()
        if path.suffix not in ('.h', '.cpp') or not floor_of(file):
            continue
        text = path.read_text(encoding='utf-8')
        for include in INCLUDE.finditer(text):
            if floor_of(include[1]) <= floor_of(file):
                continue
            reasons = {(who, to) for who, to in allowed if is_in(file, who) and is_in(include[1], to)}
            used |= reasons
            if not reasons:
                line = text.count('\n', 0, include.start()) + 1
                errors.append(f'src/{file}:{line}: floor {floor_of(file)} includes "{include[1]}" of floor '
                              f'{floor_of(include[1])}')
    if errors:
        errors.append(f'Hand the lower file its answer, raise an event, or move down what it needs ({GUIDE}, "The house").')
    errors += [f'{GUIDE}: {who} looks up to {to} no more: take it off the list' for who, to in sorted(allowed - used)]
    sys.exit('\n'.join(errors) or 0)


if __name__ == '__main__':
    main()
