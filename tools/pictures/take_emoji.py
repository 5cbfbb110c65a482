#!/usr/bin/env -S python3 -X utf8
"""Takes the drawings of emoji that riddles and pairs name, and lists which word means which picture.

    npm install --prefix /tmp/emoji @iconify-json/noto
    tools/pictures/take_emoji.py /tmp/emoji

A drawing that is already there stays in its folder; new ones fill up the last folder."""
import json
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
WORDS = ROOT / "tools/words"
ART = ROOT / "resources/art/groups/emoji"
FOLDER = 40  # drawings in a folder, which the game reads as a whole

# Dark signs could hardly be seen in a crystal ball.
SIGNS = re.compile("digit-.*|copyright|club-suit|musical-notes?|spider-web")
BRIGHTER = {"#757575": "#ffc04d", "#504f4f": "#ef8a2c", "#606265": "#ffc04d", "#474c4f": "#ef8a2c", "#464c4f": "#ef8a2c",
            "#9a9a9a": "#ffd98a", "#546e7a": "#f29a35", "#5e6367": "#9aa6bc"}  # fmt: skip


def drawings():
    """Each emoji by the word that stands for it in our lists."""
    own = dict(re.findall(r"^([A-Z]+)=(\S+)$", (WORDS / "emoji.txt").read_text(), re.M))
    pairs = (ROOT / "resources/minigames/EmojiMatch/pairs.json").read_text()
    words = [word for each in re.findall(r'"Emoji\d+": "([^"]+)"', pairs) for word in each.split(",")]  # those of a set side by side
    for pair in re.findall(r"^(\w+) \+ (\w+) =", (WORDS / "riddles.txt").read_text(), re.M):
        words += pair
    return {word: own.get(word, word.lower()) for word in words}


def main(package):
    icons = json.loads((Path(package) / "node_modules/@iconify-json/noto/icons.json").read_text())["icons"]
    wanted = drawings()
    places = {path.stem: path for path in ART.glob("*/*.svg")}
    for name in places.keys() - set(wanted.values()):
        places.pop(name).unlink()
    room = [str(number) for number in range(1, 100) for _ in range(FOLDER - len(list((ART / str(number)).glob("*.svg"))))]
    for name in dict.fromkeys(wanted.values()):
        path = places.setdefault(name, ART / room[0] / f"{name}.svg")
        if path.exists():
            continue
        room.pop(0)
        path.parent.mkdir(parents=True, exist_ok=True)
        body = icons[name]["body"]
        if SIGNS.fullmatch(name):
            body = re.sub("|".join(BRIGHTER), lambda colour: BRIGHTER[colour[0]], body)
        path.write_text('<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 128 128" data-shines="yes">\n'
                        + body.replace("><", ">\n<") + "\n</svg>\n")
    lookup = {word: f"{places[name].parent.name}/{name}" for word, name in sorted(wanted.items())}
    lines = ",\n".join(f"{json.dumps(word)}: {json.dumps(picture)}" for word, picture in lookup.items())
    (ROOT / "resources/minigames/emoji_lookup.json").write_text("{\n" + lines + "\n}\n")
    print(len(places), "drawings")


if __name__ == "__main__":
    main(sys.argv[1])
