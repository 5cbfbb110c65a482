#!/usr/bin/env -S python3 -X utf8
"""Writes the puzzles of the minigames in which words are found, from lists of ours:

    riddles.txt      two emoji and what they make      two emoji
    pictures.txt     what can be seen on a picture     picture quiz
    chains.txt       a word that joins two others      word chain
    ladders.txt      two words and a way between them  word ladder

Ends with 1 where it refuses one, and says why."""
import json
import re
import sys

import lists
import minigames

OUT = lists.ROOT / "resources/minigames"
faults = minigames.faults


def common(length, *rarities):
    return {word for rarity in rarities for word in json.loads((lists.GAME / f"WordGroups/A/{rarity}Words/{length}.json").read_text())}


def riddles():
    emoji = json.loads((OUT / "emoji_lookup.json").read_text())
    levels = []
    for *pair, answer in minigames.read("riddles.txt", r"(\w+) \+ (\w+) = ([A-Z]+(?: [A-Z]+)*)"):
        letters = answer.replace(" ", "")
        faults.extend(f"{answer}: no picture for {word}" for word in pair if word not in emoji)
        if len(letters) > 21 or len(answer) > 10 and answer.count(" ") > 3:
            faults.append(f"{answer} is too long")
        levels.append({"emojis": pair, "answer": answer})
    minigames.doubles("riddles.txt", (level["answer"] for level in levels))
    minigames.write("Duro2Dezive/emojis_levels.json", levels)
    return levels


def pictures():
    words = sorted(entry.partition("=")[0] for entries in lists.reviewed("pictures.txt").values() for entry in entries)
    shown = {path.stem for path in (lists.ROOT / "server/content/mg/iq").glob("*.png")}
    faults.extend(f"{word} has no picture" for word in words if word not in shown)
    faults.extend(f"{word} is too long" for word in words if len(word) > 8)
    minigames.doubles("pictures.txt", words)
    minigames.write("ImageQuiz/image_quiz_data.txt", "word,image,note\n" + "".join(f"{word},{word}.png,\n" for word in words))
    return words


def chains():
    rows = list(minigames.read("chains.txt", r"([A-Z]+) ([A-Z]+) ([A-Z]+)"))
    minigames.doubles("chains.txt", (f"{first} … {last}" for first, _, last in rows))
    minigames.write("WordChain/word_data.json", [list(row) for row in rows])
    return rows


def ladders():
    """The game offers each letter that makes a word, and a touch of one that can't change ends the climb. So each ladder has
    a way over common words, none of which has more than one such letter."""
    usual, valid = {}, {}
    for length in (3, 4, 5):
        usual[length] = common(length, "Common")
        seldom = common(length, "Uncommon", "Rare")
        seldom -= {word.upper() for word in lists.listed({word.lower() for word in seldom}, "stop.txt")}
        valid[length] = usual[length] | seldom
        minigames.write(f"WordLadder/common_words/{length}.json", sorted(usual[length]))
        minigames.write(f"WordLadder/uncommon_words/{length}.json", sorted(seldom - usual[length]))

    def changes(word, place):
        changed = (word[:place] + letter + word[place + 1:] for letter in "ABCDEFGHIJKLMNOPQRSTUVWXYZ")
        return {other for other in changed if other != word and other in valid[len(word)]}

    def is_kind(word):
        return sum(not changes(word, place) for place in range(len(word))) <= 1

    def steps(start, end):
        reached, edge = {start}, {start} if is_kind(start) else set()
        for count in range(1, 7):
            edge = {other for word in edge for place in range(len(word)) for other in changes(word, place)}
            if end in edge:
                return count
            edge = {word for word in edge & usual[len(start)] - reached if is_kind(word)}
            reached |= edge
        return 0

    rows = [(start, end) for start, end in minigames.read("ladders.txt", r"([A-Z]{3,5}) (?:[A-Z]+ )+([A-Z]{3,5})")]
    faults.extend(f"{start} … {end} has no good way" for start, end in rows if len(start) != len(end) or steps(start, end) < 2)
    minigames.doubles("ladders.txt", map(" ".join, rows))
    minigames.write("WordLadder/word_ladder_levels.txt", "start,end\n" + "".join(f"{start},{end}\n" for start, end in rows))
    return rows


def jumbles():
    """How long a puzzle's words are, from one of 3 letters at the first level to three of 6, 7 and 7 at the last."""
    steps = {0: "3", 1: "3-4", 5: "4-4", 10: "3-4-4", 20: "4-5", 30: "4-4-5", 50: "3-5-5", 75: "4-5-5", 100: "4-5-6", 140: "5-5-5", 180: "5-5-6",
             230: "4-6-6", 280: "5-6-6", 340: "5-5-7", 400: "5-6-7", 470: "6-6-6", 530: "6-6-7", 600: "6-7-7"}  # fmt: skip
    levels = {str(level): {"WordLength": steps[max(first for first in steps if first <= level)]} for level in range(601)}
    minigames.write("WordJumble/levels.json", levels)


def main():
    made = {"pictures": pictures(), "riddles": riddles(), "chains": chains(), "ladders": ladders()}
    jumbles()
    named = {word.lower() for row in made["riddles"] for word in row["answer"].split()}  # a riddle may ask for PETER PAN
    words = set(made["pictures"]) | {word.lower() for kind in ("chains", "ladders") for row in made[kind] for word in row}
    faults.extend(f"{word} is barred" for word in sorted(lists.listed(words, "stop.txt") | lists.listed(words | named, "refused.txt")))
    print(", ".join(f"{len(rows)} {kind}" for kind, rows in made.items()) + f", {len(faults)} refused")
    print(*faults, sep="\n", end="" if not faults else "\n")
    sys.exit(bool(faults))


if __name__ == "__main__":
    main()
