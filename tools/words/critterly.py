#!/usr/bin/env -S python3 -X utf8
"""Writes Critterly's words of 3 to 9 letters, those that people say most first: the game proposes them in this order."""
import json

import lists

GROUPS = lists.ROOT / "resources/game/Critterly/WordGroups"


def main():
    common, uncommon, valid = lists.vocabulary(longest=9)
    short = set(" ".join(lists.lines("critterly.txt")).split()) & valid
    common |= short - lists.listed(short, "stop.txt") | {word for word in uncommon if len(word) < 6}
    uncommon -= common
    spoken = {word: rank for rank, word in enumerate(" ".join(lists.lines("spoken.txt")).split())}
    for rarity, words in {"Common": common, "Uncommon": uncommon, "Rare": valid - common - uncommon}.items():
        folder = GROUPS / f"{rarity}Words"
        folder.mkdir(parents=True, exist_ok=True)
        for length in range(3, 10):
            chosen = sorted((w for w in words if len(w) == length), key=lambda w: (spoken.get(w, len(spoken)), w))
            (folder / f"{length}.json").write_text(json.dumps([w.upper() for w in chosen], separators=(",", ":")) + "\n")


if __name__ == "__main__":
    main()
