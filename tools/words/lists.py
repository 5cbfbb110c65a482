#!/usr/bin/env python3
"""Makes the English word lists under resources/ from Debian's package scowl."""
import json
import pathlib
import re

ROOT = pathlib.Path(__file__).resolve().parents[2]
HERE = pathlib.Path(__file__).resolve().parent
SCOWL = pathlib.Path("/usr/share/dict/scowl")
GROUPS = ROOT / "resources/game/Quillora/WordGroups"
LONGEST = 8


def lines(name):
    """A file's words; what follows a # is for its readers."""
    return re.sub(r"#.*", "", (HERE / name).read_text()).split("\n")


def scowl(*patterns):
    words = set()
    for pattern in patterns:
        for file in sorted(SCOWL.glob(pattern)):
            words.update(re.findall(rf"^[a-z]{{2,{LONGEST}}}$", file.read_text("latin-1"), re.M))
    return words


def stopped(words):
    """Those of the words that no level may ask for."""
    entries = " ".join(lines("stop.txt")).split()
    spared = [entry[1:] for entry in entries if entry[0] == "+"]
    barred = [entry for entry in entries if entry[0] != "+"]

    def meets(word, entry):
        return word.startswith(entry[:-1]) if entry[-1] == "*" else word == entry

    return {w for w in words if any(meets(w, e) for e in barred) and not any(meets(w, e) for e in spared)}


def short():
    """The reviewed words of two and three letters, by the heading they stand under."""
    groups, heading = {}, None
    for line in lines("short.txt"):
        if line.endswith(":"):
            heading = groups.setdefault(line[:-1], set())
        elif line:
            heading.update(line.split())
    return groups


def main():
    reviewed = short()
    everyday = scowl("english-words.[12]0", "american-words.[12]0")
    known = scowl("english-words.35", "american-words.35")
    # Other countries' spellings are right too, whatever their size says of them.
    valid = scowl("english-words.[456]?", "american-words.[456]?", "british*-words.[1-6]?", "canadian*-words.[1-6]?",
                  "australian*-words.[1-6]?", "variant_[12]-words.[1-6]?")
    every = everyday | known | valid | reviewed["common"] | reviewed["uncommon"]
    every -= reviewed["no"]
    barred = stopped(every)

    def group(words, heading):
        return {w for w in words if len(w) > 3} | reviewed[heading]

    common = group(everyday, "common") - barred
    uncommon = group(known, "uncommon") - common - barred
    lists = {"Common": common, "Uncommon": uncommon, "Rare": every - common - uncommon}
    for bucket in "AB":
        for rarity, words in lists.items():
            folder = GROUPS / bucket / f"{rarity}Words"
            folder.mkdir(parents=True, exist_ok=True)
            for length in range(2, LONGEST + 1):
                chosen = sorted(w.upper() for w in words if len(w) == length)
                (folder / f"{length}.json").write_text(json.dumps(chosen, separators=(",", ":")) + "\n")
    for rarity, words in lists.items():
        print(rarity, len(words))
    return barred


if __name__ == "__main__":
    main()
