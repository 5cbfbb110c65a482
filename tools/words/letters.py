#!/usr/bin/env -S python3 -X utf8
"""Makes the tables of the letter tiles from letters.txt: the words of each collection, and how frequent each letter is in
the words that levels ask for. Tells how many boxes of five letters fill a collection, and refuses what takes too long."""
import collections
import json
import random
import re

import lists

TABLES = lists.ROOT / "resources/data/multititle" / lists.TITLE
LEVELS = lists.GAME / "Levels/android"
COMMON, UNCOMMON = 6, 2.2  # above so many percent; the game has the same limits
MOST_BOXES = 20


def frequencies(language):
    """Percents, the most frequent letter first."""
    words = {w for file in (LEVELS / language).rglob("*.json") for w in re.findall("[A-ZÑ]{2,}", file.read_text())}
    count = collections.Counter("".join(sorted(words)))
    return {letter: round(100 * n / count.total(), 2) for letter, n in count.most_common()}


def boxes(words, share, chance):
    """How many it takes once. Each letter goes to some place that wants it, filled or not."""
    letters = [letter for letter in share if any(letter in word for word in words)]
    open_places = {(word, i) for word in words for i in range(len(word))}
    count = 0
    while open_places:
        count += 1
        for letter in chance.choices(letters, [share[letter] for letter in letters], k=5):
            word = chance.choice([word for word in words if letter in word])
            open_places.discard((word, chance.choice([i for i, own in enumerate(word) if own == letter])))
    return count


def main():
    groups, words = {}, None
    for line in lists.lines("letters.txt"):
        if line.endswith(":"):
            words = groups.setdefault(line[:-1], [])
        elif line:
            words.append(line.split())
    TABLES.mkdir(parents=True, exist_ok=True)
    for language, sets in groups.items():
        share = frequencies(language)
        for words in sets:
            chance = random.Random(1)
            mean = sum(boxes(words, share, chance) for _ in range(300)) / 300
            print(f"{language} {' '.join(words)}: {mean:.0f} boxes")
            parts = [share[letter] for letter in set("".join(words))]
            # Bundles sell some of each. The first collection is too short for that.
            mixed = any(p > COMMON for p in parts) and any(UNCOMMON < p <= COMMON for p in parts)
            if mean >= MOST_BOXES or not (mixed or words is sets[0]):
                raise SystemExit("is no good collection")
        table = {str(i): words for i, words in enumerate(sets)}
        (TABLES / f"alphabet_collection_{language}.json").write_text(json.dumps(table, indent=1) + "\n")
        rarities = "".join(f"{letter}\t{part}\n" for letter, part in share.items())
        (TABLES / f"alphabet_rarity_{language}.txt").write_text(rarities)


if __name__ == "__main__":
    main()
