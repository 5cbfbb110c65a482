#!/usr/bin/env -S python3 -X utf8
"""The texts that players read.

texts.py english FOLDER   collects the English ones from code and templates into language files
texts.py check            tells what is wrong with them and with the other languages' files

Code says Localize("key", "English") or, in tables, Phrase{"key", "English"}. A template has the English text in its
Text and the key in the PaneLocalizeComponent beside it. The library's books stand in a list of their own, and a
minigame's name is that of its "Minigame.json".

A sibling title has texts of its own, on top of the shared ones. Its languages are the folders in its `texts`.
"""
import json
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
MAIN = 'Quillora'
STRING = r'"(?:\\.|[^"\\])*"'
CALL = re.compile(rf'\b(?:Localize\(|Phrase\s*\{{)\s*({STRING})\s*,\s*((?:{STRING}\s*)+)[,)}}]')
PLACEHOLDER = re.compile(r'\{\d+[^{}]*\}|#currency(?:_[slu])?|#game-name|</?\w+[^<>]*>')


def title_of(file):
    """The title that a file belongs to; the main one has what all share."""
    parts = file.relative_to(ROOT).parts
    for title in TITLES:
        if parts[:3] == ('resources', 'game', title) or parts[:3] == ('src', 'titles', title.lower()):
            return title
    return MAIN


TITLES = sorted(folder.name for folder in (ROOT / 'resources/game').iterdir() if folder.is_dir())
FILES = {title: [] for title in TITLES}
for each in sorted([*(ROOT / 'src').rglob('*.*'), *(ROOT / 'resources').rglob('*.*')]):
    FILES[title_of(each)].append(each)


class Texts:
    def __init__(self, title):
        self.home = ROOT / 'resources' / ('' if title == MAIN else f'game/{title}') / 'texts'
        self.english = {}
        self.names = set()  # need a translation only where they differ
        self.faults = []
        for file in FILES[title]:
            if file.suffix in ('.h', '.cpp'):
                self.read_code(file)
            elif file.suffix == '.json' and file.parent != ROOT / 'resources/ui/debug':  # developers read English
                self.read_template(file)
            elif file.match('LibraryBooks/*.tsv'):
                self.read_books(file)

    def add(self, file, key, text):
        where = file.relative_to(ROOT)
        if text != text.strip():
            self.faults.append(f'{where}: the text "{key}" begins or ends with a blank')
        known = self.english.setdefault(key, text)
        if known != text:
            self.faults.append(f'{where}: "{key}" is "{text}" here and "{known}" elsewhere')

    def read_code(self, file):
        for key, parts in CALL.findall(file.read_text()):
            text = ''.join(json.loads(part) for part in re.findall(STRING, parts))
            self.add(file, json.loads(key), text)

    def read_template(self, file):
        def bare(pattern, text):  # takes away what lies outside the strings
            return re.sub(rf'({STRING})|{pattern}', lambda found: found[1] or '', text, flags=re.S)

        source = bare(r',(?=\s*[\]}])', bare(r'//[^\n]*|/\*.*?\*/', file.read_text()))
        content = json.loads(source)
        if file.name == 'Minigame.json':
            self.add(file, f'minigame_{content["id"].lower()}', content['name'])
        self.read_node(file, content)

    def read_node(self, file, node):
        if isinstance(node, list):
            for item in node:
                self.read_node(file, item)
        if not isinstance(node, dict):
            return
        label, text = node.get('PaneLocalizeComponent'), node.get('Text')
        shown = text.get('text', '') if isinstance(text, dict) else ''
        if label and label.get('key') and shown:
            self.add(file, label['key'], shown)
        elif re.search(r'[^\W\d_]{2}', shown) and label is None and 'SetTextToGameName' not in node:
            self.faults.append(f'{file.relative_to(ROOT)}: "{shown}" has no PaneLocalizeComponent with its key')
        for item in node.values():
            self.read_node(file, item)

    def read_books(self, file):  # their English texts are the keys
        for line in file.read_text().split('\n')[1:]:
            _, title, author, _, collection = line.split('\t')[:5]
            self.add(file, title, title)
            self.add(file, collection, collection)
            self.names.add(author)

    def check_language(self, folder, shared):
        """`shared`: the English text and the translation of what the title need not say again. Gives its translations."""
        translated = {}
        for file in sorted(folder.glob('*.txt')):
            for line in file.read_text().splitlines():
                key, equals, text = line.partition('=')
                if equals and not line.startswith('//'):
                    key, text = key.strip(), text.strip().replace('\\n', '\n')
                    known, where = translated.setdefault(key, (text, file.name))
                    if known != text:
                        self.faults.append(f'{folder.name}: "{key}" is "{text}" in {file.name}, "{known}" in {where}')
        for key, english in self.english.items():
            if key not in translated and shared.get(key, ('',))[0] == english:
                continue
            text, where = translated.get(key, ('', ''))
            if not text:
                self.faults.append(f'{folder.name}: "{key}" is missing: {english!r}')
            elif sorted(PLACEHOLDER.findall(text)) != sorted(PLACEHOLDER.findall(english)):
                self.faults.append(f'{folder.name}/{where}: "{key}" has other placeholders than {english!r}')
        for key in sorted(translated.keys() - self.english.keys() - self.names):  # no fault: a feature may be under way
            if key not in shared:
                print(f'{folder.name}/{translated[key][1]}: nothing asks for "{key}" any more')
        return {key: (english, translated[key][0]) for key, english in self.english.items() if key in translated}


def main(arguments):
    all_texts = {title: Texts(title) for title in sorted(TITLES, key=lambda title: title != MAIN)}
    if len(arguments) == 2 and arguments[0] == 'english':
        for texts in all_texts.values():
            lines = (f'{key} = {text}\n'.replace('\n', '\\n', text.count('\n')) for key, text in sorted(texts.english.items()))
            file = pathlib.Path(arguments[1]) / texts.home.relative_to(ROOT / 'resources') / 'en.txt'
            file.parent.mkdir(parents=True, exist_ok=True)
            file.write_text(''.join(lines))
        return 0
    if arguments != ['check']:
        sys.exit(__doc__)
    shared, faults = {}, []
    for title, texts in all_texts.items():
        for folder in sorted(texts.home.iterdir()) if texts.home.exists() else []:
            known = texts.check_language(folder, shared.get(folder.name, {}))
            if title == MAIN:
                shared[folder.name] = known
        faults += texts.faults
    for fault in faults:
        print(fault)
    return 1 if faults else 0


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
