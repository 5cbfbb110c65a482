#!/usr/bin/python3
"""Finds ways to fill the windows of Word fill with words, and writes what the game deals them from.

A piece is the way of a word through neighbouring cells; "3a|12.-3" has three letters, and its second row begins with a gap.
A filling names its pieces in the order of their first free cells, each turned (r) or mirrored (h) as it lies there.
"""

import json
import random
import string
from collections import Counter
from pathlib import Path

out = Path(__file__).parents[2] / "resources/minigames/WordFill"
windows = {6: (3, 2), 9: (3, 3), 12: (3, 4), 16: (4, 4), 20: (4, 5)}
turns = ("", "r", "rr", "rrr", "h", "hr", "hrr", "hrrr")
wanted = 30  # fillings of each size
few = 8  # pieces of seven letters, and as many of eight

random.seed(36)
pieces, names = {}, {}


def normal(cells):
    left, top = min(x for x, _ in cells), min(y for _, y in cells)
    return tuple((x - left, y - top) for x, y in cells)


def turned(cells, letters):
    for letter in letters:
        wide, high = max(x for x, _ in cells), max(y for _, y in cells)
        cells = [(wide - x, y) if letter == "h" else (high - y, x) for x, y in cells]
    return tuple(cells)


def placement(way):
    """The piece and its turns that give this way, in either direction."""
    length = len(way)
    for way in (normal(way), normal(way[::-1])):
        if way in pieces:
            return pieces[way]
    count = names.setdefault(length, [])
    if length > 6 and len(count) == few:
        return None
    name = f"{length}{string.ascii_letters[len(count)]}"
    way = normal(way)
    count.append((name, way))
    for turn in turns:
        pieces.setdefault(turned(way, turn), name + turn)
    return pieces[way]


def walk(free, start, length):
    """A chance way of that length through the first free cell."""
    way = [start]
    while len(way) < length:
        if random.random() < 0.5:
            way.reverse()
        x, y = way[-1]
        on = [cell for cell in ((x + 1, y), (x - 1, y), (x, y + 1), (x, y - 1)) if cell in free and cell not in way]
        if not on:
            return None
        way.append(random.choice(on))
    return way


def filling(width, height):
    free, ways = {(x, y) for x in range(width) for y in range(height)}, []
    while free:
        length = random.choices(range(3, 9), (3, 4, 4, 3, 1, 1))[0]
        way = walk(free, min(free, key=lambda cell: cell[::-1]), length) if len(free) >= length else None
        if not way:
            return None
        free -= set(way)
        ways.append(way)
    lengths = Counter(map(len, ways))
    # Every theme has as many words as that.
    if len(ways) < 2 or max(lengths.values()) > 3 or lengths[8] > 2:
        return None
    placed = [placement(way) for way in ways]
    return placed if all(placed) else None


configurations = {}
for size, (width, height) in windows.items():
    found = set()
    for _ in range(200000):
        placed = filling(width, height)
        if placed:
            found.add(tuple(placed))
        if len(found) == wanted:
            break
    combinations = {}
    for placed in sorted(found):
        combinations.setdefault("+".join(piece[0] for piece in placed), []).append(",".join(placed))
    configurations[str(size)] = ["|".join([lengths, *fillings]) for lengths, fillings in combinations.items()]


def drawn(way):
    wide, high = max(x for x, _ in way) + 1, max(y for _, y in way) + 1
    return ".".join("".join(str(way.index((x, y)) + 1) if (x, y) in way else "-" for x in range(wide)) for y in range(high))


def rows(items):
    return "[\n" + ",\n".join(json.dumps(item) for item in items) + "\n]\n"


(out / "shape_def.json").write_text(rows(f"{name}|{drawn(way)}" for length in sorted(names) for name, way in names[length]))
(out / "word_fill_configurations.json").write_text(
    "{\n" + ",\n".join(f"{json.dumps(size)}: [\n" + ",\n".join(map(json.dumps, texts)) + "\n]" for size, texts in configurations.items()) + "\n}\n"
)


def level(number):
    """Three seconds for a letter, at last two."""
    size = next(size for size, last in ((6, 4), (9, 14), (12, 34), (16, 99), (20, 600)) if number <= last)
    return f"{size * 3 - max(0, number - 100) * 0.04:.1f}, {size}"


(out / "word_fill_levels.json").write_text("[\n" + ",\n".join(map(level, range(601))) + "\n]\n")
