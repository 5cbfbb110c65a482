#!/usr/bin/env -S python3 -X utf8
"""Gives each new book of the catalogue its key.

A book is a line of the list in resources/game/Quillora/LibraryBooks: key, title, author, rarity (C, U, R or SR) and
collection, with tabs between them. Write a new one without a key, then run this. A key never changes again: players
own their books by it.
"""
import hashlib
import pathlib

LIST = pathlib.Path(__file__).resolve().parents[2] / 'resources/game/Quillora/LibraryBooks/Library Economy - Book List.tsv'

lines = []
for line in LIST.read_text().split('\n'):
    key, title, author, *more = line.split('\t')
    key = key or hashlib.md5(f'{title} - {author}'.encode()).hexdigest().upper()
    lines.append('\t'.join([key, title, author, *more]))
LIST.write_text('\n'.join(lines))
