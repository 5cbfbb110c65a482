#!/usr/bin/env -S python3 -X utf8
"""The texts that players read.

texts.py english FILE   collects the English ones from code and templates into a language file
texts.py check          tells what is wrong with them and with the other languages' files

Code says Localize("key", "English") or, in tables, Phrase{"key", "English"}. A template has the English text in its
Text and the key in the PaneLocalizeComponent beside it. The library's books stand in a list of their own.
"""
import json
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
STRING = r'"(?:\\.|[^"\\])*"'
CALL = re.compile(rf'\b(?:Localize\(|Phrase\s*\{{)\s*({STRING})\s*,\s*((?:{STRING}\s*)+)[,)}}]')
PLACEHOLDER = re.compile(r'\{\d+[^{}]*\}|#currency(?:_[slu])?|#game-name|</?\w+[^<>]*>')


class Texts:
    def __init__(self):
        self.english = {}
        self.names = set()  # need a translation only where they differ
        self.faults = []
        for file in sorted((ROOT / 'src').rglob('*')):
            if file.suffix in ('.h', '.cpp'):
                self.read_code(file)
        for file in sorted((ROOT / 'resources').rglob('*.json')):
            self.read_template(file)
        for file in sorted((ROOT / 'resources/game').glob('*/LibraryBooks/*.tsv')):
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
        self.read_node(file, json.loads(source))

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

    def check_language(self, folder):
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
            text, where = translated.get(key, ('', ''))
            if not text:
                self.faults.append(f'{folder.name}: "{key}" is missing: {english!r}')
            elif sorted(PLACEHOLDER.findall(text)) != sorted(PLACEHOLDER.findall(english)):
                self.faults.append(f'{folder.name}/{where}: "{key}" has other placeholders than {english!r}')
        for key in sorted(translated.keys() - self.english.keys() - self.names):  # no fault: a feature may be under way
            print(f'{folder.name}/{translated[key][1]}: nothing asks for "{key}" any more')


def main(arguments):
    texts = Texts()
    if len(arguments) == 2 and arguments[0] == 'english':
        lines = (f'{key} = {text}\n'.replace('\n', '\\n', text.count('\n')) for key, text in sorted(texts.english.items()))
        pathlib.Path(arguments[1]).write_text(''.join(lines))
        return 0
    if arguments != ['check']:
        sys.exit(__doc__)
    for folder in sorted((ROOT / 'resources/texts').iterdir()):
        texts.check_language(folder)
    for fault in texts.faults:
        print(fault)
    return 1 if texts.faults else 0


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
