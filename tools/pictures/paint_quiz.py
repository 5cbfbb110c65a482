#!/usr/bin/env -S /usr/bin/python3 -X utf8
"""Paints the picture quiz's pictures, which the game server hands out: each drawing stands before a plain place.

    npm install --prefix /tmp/emoji @iconify-json/noto
    tools/pictures/paint_quiz.py /tmp/emoji [WORD …]"""
import json
import re
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

import make_pictures

ROOT = Path(__file__).resolve().parents[2]
sys.path.append(str(ROOT / "tools/words"))
import lists  # noqa: E402

OUT = ROOT / "server/content/mg/iq"

HILLS = '<path d="M0 430Q210 360 440 420T840 390V640H0Z" fill="{}"/><path d="M0 500Q260 440 520 500T840 480V640H0Z" fill="{}"/>'
PLACES = {
    "sea": '<path d="M0 0H840V640H0Z" fill="#bfe6f5"/><circle cx="690" cy="120" r="54" fill="#fff3c4"/><path d="M0 400H840V640H0Z" fill="#5fb4d6"/>'
           '<path d="M0 520Q200 490 420 524T840 510V640H0Z" fill="#f4dfae"/>',
    "meadow": '<path d="M0 0H840V640H0Z" fill="#cfeaf7"/>' + HILLS.format("#a9d99a", "#86c77c"),
    "night": '<path d="M0 0H840V640H0Z" fill="#35407c"/><g fill="#fff3c4"><circle cx="90" cy="90" r="5"/><circle cx="210" cy="190" r="4"/>'
             '<circle cx="640" cy="70" r="5"/><circle cx="760" cy="200" r="4"/><circle cx="390" cy="46" r="4"/></g>' + HILLS.format("#4c5a9c", "#5d6db0"),
    "room": '<path d="M0 0H840V640H0Z" fill="#f6dcc4"/><path d="M0 470H840V640H0Z" fill="#d9a988"/><path d="M0 456H840V474H0Z" fill="#fff6ea"/>',
    "street": '<path d="M0 0H840V640H0Z" fill="#d7e4f2"/><path d="M0 470V250H130V180H270V300H390V220H520V320H640V160H760V260H840V470Z" fill="#b9cce0"/>'
              '<path d="M0 470H840V640H0Z" fill="#9aa7b8"/><path d="M0 470H840V488H0Z" fill="#e8eef4"/>',
    "snow": '<path d="M0 0H840V640H0Z" fill="#b9d6ee"/>' + HILLS.format("#dfeefa", "#f7fbff"),
}  # fmt: skip


def paint(entry, place, icons):
    word, _, name = entry.partition("=")
    body = icons[name or word]["body"]
    body = re.sub(r"<(/?)svg", r"<\1g", body)
    svg = f"""<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="840" height="640">{PLACES[place]}
<ellipse cx="420" cy="566" rx="210" ry="26" fill="#1c1440" fill-opacity=".22"/>
<svg x="180" y="80" width="480" height="480" viewBox="0 0 128 128">{body}</svg></svg>"""
    make_pictures.Draw(svg).write_to_png(str(OUT / f"{word}.png"))


def main(package, *words):
    icons = json.loads((Path(package) / "node_modules/@iconify-json/noto/icons.json").read_text())["icons"]
    wanted = {entry.partition("=")[0]: (entry, place) for place, entries in lists.reviewed("pictures.txt").items() for entry in entries}
    OUT.mkdir(parents=True, exist_ok=True)
    for path in OUT.glob("*.png"):
        if path.stem not in wanted:
            path.unlink()
    with ThreadPoolExecutor() as pool:
        list(pool.map(lambda word: paint(*wanted[word], icons), words or wanted))


if __name__ == "__main__":
    main(*sys.argv[1:])
