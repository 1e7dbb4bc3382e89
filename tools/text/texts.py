#!/usr/bin/env python3
"""The game's texts: packs the sheet for the game, and checks that every text in use exists in every language.

texts.py pack FOLDER    what the build does
texts.py check          what the tests do
"""
import configparser
import csv
import json
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
SHEET = ROOT / 'assets/text/texts.csv'
WORDS = ROOT / 'assets/text/words.ini'
NOTHING = '(none)'  # a text that is empty on purpose
PICTURES = 'Atlas/'  # these texts are names of pictures: a language may share the English one

KEY = r'(?:[A-Za-z]+/)?str_\w+'
IN_CODE = re.compile(f'"({KEY})"')
IN_DATA = re.compile(rf'\b{KEY}')
PLACE = re.compile(r'\{(\d+)[^}]*\}')
MARKUP = re.compile(r'\{[^}]*\}|<[^>]*>')
WORD = re.compile(r'[A-Za-z]+')


class Sheet:
    """Rows by key; a column headed `Korean (ko)` is a language, any other is for people."""

    def __init__(self, path):
        self.texts, self.lines, self.faults = {}, {}, []
        with open(path, encoding='utf-8-sig', newline='') as file:
            rows = csv.reader(file)
            head = next(rows)
            columns = {i: re.fullmatch(r'([\w ]+) \(([\w-]+)\)', name) for i, name in enumerate(head)}
            self.languages = {i: match.groups() for i, match in columns.items() if match}
            for row in rows:
                if not any(row):
                    continue
                key, line = row[0], rows.line_num
                if len(row) != len(head):
                    self.fault(line, f'{key} has {len(row)} cells instead of {len(head)}; a text with a comma needs quotes')
                elif key in self.texts:
                    self.fault(line, f'{key} stands in line {self.lines[key]}, too')
                else:
                    self.texts[key] = {name: row[i].replace('\\n', '\n') for i, (name, _) in self.languages.items()}
                    self.lines[key] = line

    def fault(self, line, what):
        self.faults.append(f'{SHEET.relative_to(ROOT)}:{line}: {what}')


def pack(folder):
    sheet = Sheet(SHEET)
    if not sheet.faults:
        cells = [cell for language in sheet.languages.values() for cell in language] + ['']
        for key, text in sheet.texts.items():
            cells += [key, *(words if words != NOTHING else '' for words in text.values())]
        write(folder / 'ES/Filter.bytes', built_in('TAG_FILTER', [{'id': word} for word in forbidden_words()]))
        write(folder / 'ES/Terms.bytes', built_in('TERMS_DATA', json.loads((ROOT / 'assets/text/terms.json').read_text(encoding='utf-8'))))
        write(folder / 'text/texts.bin', '\0'.join(cells) + '\0')
    return sheet.faults


def write(path, text):
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(text, encoding='utf-8')


def built_in(key, value):
    """The game keeps such a value as a text of its own."""
    return json.dumps({key: json.dumps(value, ensure_ascii=False)}, ensure_ascii=False)


def forbidden_words():
    words = [line.strip() for line in (ROOT / 'assets/text/filter.txt').read_text(encoding='utf-8').splitlines()]
    return sorted({form for word in words if word and word[0] != '#' for form in (word, word.capitalize(), word.upper())})


def wrong_amounts(sheet):
    """Products whose name promises another amount than the table gives."""
    path = ROOT / 'assets/tables/shopProductInfoList.csv'
    with open(path, encoding='utf-8-sig', newline='') as file:
        for line, row in enumerate(csv.DictReader(file), 2):
            title = sheet.texts.get(row['titleAlias'], {}).get('English', '')
            number = re.search(r'\d[\d,]*', title)
            if number and number[0].replace(',', '') != row['amount']:
                yield f'{path.relative_to(ROOT)}:{line}: sells {row["amount"]}, but is called "{title}"'


def uses():
    """Every key that code, templates and tables name, with its place."""
    for path in sorted([*ROOT.glob('src/**/*.h'), *ROOT.glob('src/**/*.cpp'), *ROOT.glob('assets/**/*.xml'), *ROOT.glob('assets/**/*.json')]):
        pattern = IN_CODE if path.suffix in ('.h', '.cpp') else IN_DATA
        text = path.read_text(encoding='utf-8')
        for match in pattern.finditer(text):
            yield match[match.lastindex or 0], path, text.count('\n', 0, match.start()) + 1
    for path in sorted(ROOT.glob('assets/tables/**/*.csv')):
        with open(path, encoding='utf-8-sig', newline='') as file:
            rows = csv.reader(file)
            head = next(rows, [])
            for row in rows:
                for column, cell in zip(head, row):
                    if cell and (column.lower().endswith('alias') or re.fullmatch(KEY, cell)):
                        yield cell, path, rows.line_num
                        if column == 'skillCCAlias':
                            yield cell + 'Title', path, rows.line_num


def faults_of(words, english, language, rules):
    """What is wrong with one cell."""
    if not words:
        if rules.has_section(language):
            yield f'has no {language} text'
        return
    if set(PLACE.findall(words)) != set(PLACE.findall(english)):
        yield f'has other {{places}} in {language} than in English'
    if language != 'English' and rules.has_section(language) and words == english and words != NOTHING:
        if not set(WORD.findall(MARKUP.sub('', words))) <= set(rules.get(language, 'shared', fallback='').split()):
            yield f'is English in {language}; if that is right, add its words to {WORDS.name}'
    for pattern in rules.get(language, 'never', fallback='').split():
        if second := re.search(pattern, words):
            yield f'says "{second[0]}" in {language}; the glossary in docs/texts.md has the word for it'


def lonely_languages(sheet):
    """Nobody can choose a language without a row, or read one without a column."""
    path = ROOT / 'assets/tables/languageCodeInfoList.csv'
    with open(path, encoding='utf-8-sig', newline='') as file:
        rows = {(row['name'], row['code']) for row in csv.DictReader(file)}
    for name, code in rows ^ set(sheet.languages.values()):
        yield f'{name} ({code}) needs a column of {SHEET.name} and a row of {path.name}'


def english_in_title_data(sheet, rules):
    """What the game ships as news and terms is made of keys, so that it follows the player's language."""
    news = [item['body'] for item in json.loads((ROOT / 'assets/titledata/News.json').read_text(encoding='utf-8'))]
    lines = [line for body in news for line in [*body['bodyList'], *body.get('dic', {}).values()]]
    lines += [body['key'] for body in news if body['type'] == 'PatchNote']
    lines += json.loads((ROOT / 'assets/text/terms.json').read_text(encoding='utf-8')).values()
    for line in lines:
        if WORD.search(MARKUP.sub('', line)):
            yield f'News.json or terms.json: "{line}" is in one language only'
    chat = json.loads((ROOT / 'assets/titledata/Population.json').read_text(encoding='utf-8'))['chat']
    for name, code in sheet.languages.values():
        lines = chat.get(code, [])
        if rules.has_section(name) and not lines or code != 'en' and set(lines) & set(chat['en']):
            yield f'Population.json: the residents speak no {name}'


def check():
    sheet = Sheet(SHEET)
    rules = configparser.ConfigParser(interpolation=None)
    rules.read(WORDS, encoding='utf-8')
    for key, text in sheet.texts.items():
        for language in ['English'] if key.startswith(PICTURES) else text:
            for fault in faults_of(text[language], text['English'], language, rules):
                sheet.fault(sheet.lines[key], f'{key} {fault}')
    missing = {}
    for key, path, line in uses():
        if key not in sheet.texts:
            missing.setdefault(key, f'{path.relative_to(ROOT)}:{line}: {SHEET.name} has no {key}')
    sheet.faults += [*missing.values(), *wrong_amounts(sheet), *lonely_languages(sheet), *english_in_title_data(sheet, rules)]
    return sheet.faults


if __name__ == '__main__':
    match sys.argv[1:]:
        case ['pack', folder]:
            faults = pack(Path(folder))
        case ['check']:
            faults = check()
        case _:
            sys.exit(__doc__)
    print(*faults, sep='\n', end='\n' if faults else '')
    sys.exit(bool(faults))
