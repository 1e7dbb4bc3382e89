#!/usr/bin/env python3
"""Renders assets/art into what the game loads: build/data/pictures and build/data/fonts.

render.py PACKER   PACKER is the program built from pack.cpp

Nothing is rendered twice on a machine: pieces and finished packs are kept by the hash of their sources under
${XDG_CACHE_HOME:-~/.cache}/wildpact/pictures. Without a change the build doesn't even start this.
"""
import hashlib
import json
import os
import shutil
import subprocess
import sys
import tempfile
import time
import uuid
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
ART, TOOLS = ROOT / 'assets/art', ROOT / 'tools/pictures'
OUT = ROOT / 'build/data'
CACHE = Path(os.environ.get('XDG_CACHE_HOME') or Path.home() / '.cache') / 'wildpact/pictures'
CJK = '/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc'
ICON = 'hunter'  # the sprite that stands for the program
PACKS_KEPT = 16
PIECES_KEPT = 30 * 86400  # seconds


MOVES = ART / 'kit/moves.py'


def sources():
    """A hash over everything that the pictures are made from."""
    h = hashlib.sha256()
    files = [f for folder in (ART, TOOLS) for f in folder.rglob('*') if f.suffix in ('.py', '.json', '.cpp', '.txt') and f != MOVES]
    for f in sorted(files) + [ROOT / 'src/engine/drawing/SpriteFile.h']:
        h.update(f.relative_to(ROOT).as_posix().encode() + b'\0' + f.read_bytes())
    return h.hexdigest()[:32]


def packages():
    """The icon and font packages, installed once for each version of the lock file."""
    lock = (ART / 'package-lock.json').read_bytes()
    home = CACHE / 'packages' / hashlib.sha256(lock).hexdigest()[:16]
    if not (home / 'done').exists():
        print('pictures: installing the icon and font packages', flush=True)
        shutil.rmtree(home, ignore_errors=True)
        home.mkdir(parents=True)
        for name in ('package.json', 'package-lock.json'):
            shutil.copy(ART / name, home)
        if subprocess.run(['npm', 'ci', '--no-audit', '--no-fund', '--ignore-scripts', '--loglevel=error'], cwd=home, stdout=subprocess.DEVNULL).returncode:
            sys.exit('pictures: npm could not install them; once it can, start again')
        os.sync()  # or a power cut leaves the mark, and nothing in the files
        (home / 'done').touch()
    return home / 'node_modules'


def load(folder):
    return {f.stem: json.loads(f.read_text()) for f in sorted((ART / folder).glob('*.json'))}


def is_whole(kept):
    """A power cut leaves files empty that were written in the half minute before. Taken for good, they would stop every later build."""
    return kept.exists() and all(f.stat().st_size for f in (kept, *kept.rglob('*')))


def render(picture, env):
    """The PNG of one picture, rendered only when no picture with this text was."""
    svg = picture.svg.encode()
    png = CACHE / 'pieces' / (hashlib.sha256(svg).hexdigest()[:32] + '.png')
    if not is_whole(png):
        part = png.with_suffix(f'.{uuid.uuid4().hex}')  # two pictures may be the same
        subprocess.run(['rsvg-convert', '--unlimited', '-o', part], input=svg, env=env, check=True)
        part.rename(png)
    return png


def build(pack, packer):
    """Renders and packs everything into the folder."""
    sys.path.insert(0, str(ART))
    sys.dont_write_bytecode = True
    from kit import export
    from kit.fonts import fontconfig_env, woff_to_ttf
    from kit.puppet import Puppet
    from kit.ui import Kit

    modules, fonts, pictures = packages(), pack / 'fonts', pack / 'pictures'
    fonts.mkdir(parents=True)
    pictures.mkdir()
    (CACHE / 'pieces').mkdir(parents=True, exist_ok=True)
    display, korean = fonts / 'PaytoneOne.ttf', fonts / 'BagelFatOne.ttf'
    try:
        woff_to_ttf(modules / '@fontsource/paytone-one/files/paytone-one-latin-400-normal.woff', display)
        woff_to_ttf(modules / '@fontsource/bagel-fat-one/files/bagel-fat-one-korean-400-normal.woff', korean)
        kit = Kit(modules / '@iconify-json/game-icons/icons.json', display, korean, CJK)
    except Exception as fault:  # on a full disk, npm cuts files short and reports success
        (modules.parent / 'done').unlink(missing_ok=True)
        sys.exit(f"pictures: the icon and font packages can't be read ({fault}). Is the disk full? The next start installs them anew")
    cast = {name: Puppet(recipe) for name, recipe in load('recipes').items()}
    todo, figures = export.game(kit, cast, load('regions'), json.loads((ART / 'weapons.json').read_text()), (ART / 'icons.txt').read_text().split())

    with tempfile.TemporaryDirectory() as tmp, ThreadPoolExecutor(os.cpu_count()) as pool:
        env = fontconfig_env(fonts, tmp)
        files = list(pool.map(lambda p: render(p, env), todo))
        shutil.copy(next(png for p, png in zip(todo, files) if p.cuts[0].name == ICON), pictures / 'icon.png')
        # One line a picture and one a sprite of it; pack.cpp reads them.
        lines, atlases = [], {}
        for picture, png in zip(todo, files):
            lines.append(f'picture\t{picture.group}\t{png}')
            for c in picture.cuts:
                numbers = (*c.rect, *c.size, *(c.pivot or (c.size[0] / 2, c.size[1] / 2)), *c.border, *c.outset)
                lines.append(f'sprite\t{c.name}\t' + ' '.join(f'{v:g}' for v in numbers))
                for atlas in picture.atlases:
                    atlases.setdefault(atlas, []).append(c.name)
        lines.append(f"icon\t{pictures / 'icon.png'}")
        lines += ['\t'.join(('atlas', name, *names)) for name, names in atlases.items()]
        subprocess.run([packer, pictures], input='\n'.join(lines).encode(), check=True)
    for piece in set((CACHE / 'pieces').iterdir()) - set(files):
        if piece.stat().st_mtime < time.time() - PIECES_KEPT:
            piece.unlink(missing_ok=True)
    (pictures / 'figures.json').write_text(json.dumps(figures, separators=(',', ':')))


def moves():
    """Moves change often while they are worked on and touch no picture, so they have a file and a stamp of their own."""
    out, version = OUT / 'pictures/moves.json', hashlib.sha256(MOVES.read_bytes()).hexdigest()
    stamp = out.with_suffix('.version')
    if stamp.exists() and stamp.read_text() == version:
        return
    sys.path.insert(0, str(ART))
    sys.dont_write_bytecode = True
    from kit.moves import sampled
    out.write_text(json.dumps(sampled(json.loads((ART / 'kit/rigs.json').read_text())), separators=(',', ':')))
    stamp.write_text(version)


def main():
    pictures(sys.argv[1])
    moves()
    (OUT / 'pictures.done').touch()


def pictures(packer):
    version = sources()
    stamp = OUT / 'pictures/version'
    if stamp.exists() and stamp.read_text() == version:
        return
    kept = CACHE / 'packs' / version
    if not is_whole(kept):
        print('pictures: rendering what changed', flush=True)
        shutil.rmtree(kept, ignore_errors=True)
        kept.parent.mkdir(parents=True, exist_ok=True)
        with tempfile.TemporaryDirectory(dir=kept.parent) as tmp:
            pack = Path(tmp) / 'pack'
            build(pack, packer)
            try:
                pack.rename(kept)
            except OSError:
                pass  # another build was faster
    kept.touch()
    for old in sorted((p for p in kept.parent.iterdir() if not p.name.startswith('tmp')), key=lambda p: -p.stat().st_mtime)[PACKS_KEPT:]:
        shutil.rmtree(old, ignore_errors=True)
    for name in ('fonts', 'pictures'):
        fresh = OUT / f'{name}.{os.getpid()}'
        shutil.copytree(kept / name, fresh)
        if name == 'pictures':
            (fresh / 'version').write_text(version)
        shutil.rmtree(OUT / name, ignore_errors=True)
        fresh.rename(OUT / name)


if __name__ == '__main__':
    main()
