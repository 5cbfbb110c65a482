#!/usr/bin/python3
"""Draws the game's pictures: resources/art/README.md tells how the sources are written.

    make_pictures.py atlas ART THEME OUT      draws OUT/THEME.png and lists its pictures in OUT/THEME.json
    make_pictures.py group ART THEME OUT NAME does so with the pictures of one feature, in OUT/THEME/NAME
    make_pictures.py backgrounds ART OUT      draws OUT/NAME.png for every scene and SVG of ART/backgrounds
"""

import json
import re
import subprocess
import sys
import xml.etree.ElementTree as ElementTree
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

SVG = "{http://www.w3.org/2000/svg}"
SCALE = 1  # atlas pixels per design unit; a 1080 pixel wide screen shows the pictures dot by dot
GAP = 2  # keeps smooth scaling from mixing a picture with its neighbour
LARGEST = 2048  # the widest texture that every phone takes


def Fail(message):
    sys.exit(f"pictures: {message}")


class Picture:
    """One piece of the atlas: its drawing, its own rectangle and the margin that its shadow or glow spills into."""

    def __init__(self, name, root):
        def Sides(key):
            left, top, right, bottom = (int(n) for n in root.attrib.pop(key, "0 0 0 0").split())
            return [left, top, right, bottom]

        self.name = name
        self.root = root
        try:
            self.margin = Sides("data-margin")
            self.slice = Sides("data-slice")
            left, top, right, bottom = self.margin
            self.width = int(root.get("width")) + left + right
            self.height = int(root.get("height")) + top + bottom
        except (TypeError, ValueError):
            Fail(f"{name} needs a whole width and height, and four whole numbers for data-margin and data-slice")
        self.x = self.y = 0
        self.OwnIds()

    def OwnIds(self):
        """Gives the ids defined in this file the picture's name in front, so that no two files clash."""
        own = {e.get("id") for e in self.root.iter() if e.get("id")}
        for element in self.root.iter():
            for key, value in element.attrib.items():
                if key == "id":
                    element.set(key, f"{self.name}/{value}")
                elif key.endswith("href") and value[1:] in own:
                    element.set(key, f"#{self.name}/{value[1:]}")
                else:
                    element.set(key, re.sub(r"url\(#([^)]+)\)",
                                            lambda m: f"url(#{self.name}/{m[1]})" if m[1] in own else m[0], value))

    def Drawing(self):
        left, top, _, _ = self.margin
        frame = ElementTree.Element(SVG + "svg", {
            "x": str(self.x), "y": str(self.y), "width": str(self.width * SCALE), "height": str(self.height * SCALE),
            "viewBox": f"{-left} {-top} {self.width} {self.height}"})
        self.root.set("overflow", "visible")
        frame.append(self.root)
        return frame

    def Entry(self):
        return {"at": [self.x, self.y], "size": [self.width * SCALE, self.height * SCALE],
                "slice": self.slice, "margin": self.margin}


def Parse(text, path):
    try:
        root = ElementTree.fromstring(text)
    except ElementTree.ParseError as error:
        Fail(f"{path}: {error}")
    if root.tag != SVG + "svg":
        Fail(f'{path} must begin with <svg xmlns="{SVG[1:-1]}">')
    return root


def ReadPictures(art, theme, group):
    """What all themes share, replaced and widened by the theme's own folder. The names of a group begin with its own."""
    places = [(art / "groups", group), (art / theme / "groups", group)] if group else [(art / "pieces", ""), (art / theme, "")]
    sources = {}
    for root, part in places:
        for path in sorted((root / part).rglob("*.svg")):
            name = path.relative_to(root).with_suffix("")
            if group or name.parts[0] not in ("defs", "groups"):
                sources[name.as_posix()] = path
    pictures = {}
    for name, path in sorted(sources.items()):  # COLOUR first: a file of its own replaces one colour
        text = path.read_text(encoding="utf-8")
        colours = Parse(text, path).get("data-colours", "").split()
        for colour in colours or [""]:
            picture = Picture(name.replace("COLOUR", colour), Parse(text.replace("COLOUR", colour), path))
            pictures[picture.name] = picture
    return list(pictures.values())


def CheckReferences(pictures, defs, theme):
    """rsvg-convert leaves out in silence what it can't find; here that is an error."""
    style = "".join(e.text for e in defs.iter(SVG + "style"))
    classes = set(re.findall(r"\.([a-z][\w-]*)", style))
    known = {e.get("id") for e in defs.iter()}
    for name, root in [("defs.svg", defs), *((p.name, p.root) for p in pictures)]:
        ids = known | {e.get("id") for e in root.iter()}
        for element in root.iter():
            wanted = [value[1:] for key, value in element.attrib.items() if key.endswith("href")]
            wanted += re.findall(r"url\(#([^)]+)\)", " ".join(element.attrib.values()) + (element.text or ""))
            for missing in set(wanted) - ids:
                Fail(f"{name} uses #{missing}, which {theme}/defs.svg lacks")
            for missing in set(element.get("class", "").split()) - classes:
                Fail(f"{name} has the class {missing}, which {theme}/defs.svg lacks")


def Place(pictures, width):
    """Sets each picture as high up as it fits under the outline of those already placed; returns the height used."""
    outline = [(0, 0, width)]  # x, y and width of each level stretch, from left to right
    for picture in sorted(pictures, key=lambda p: (-p.height, -p.width, p.name)):
        w, h = picture.width * SCALE + GAP, picture.height * SCALE + GAP
        spots = [(max(y for x, y, wide in outline if x < left + w and x + wide > left), left)
                 for left, _, _ in outline if left + w <= width]
        if not spots:
            return None
        picture.y, picture.x = min(spots)
        left, right = picture.x, picture.x + w
        rest = [(x, y, min(x + wide, left) - x) for x, y, wide in outline if x < left]
        rest += [(max(x, right), y, x + wide - max(x, right)) for x, y, wide in outline if x + wide > right]
        outline = sorted(rest + [(left, picture.y + h, w)])
    return max(y for _, y, _ in outline)


def MakeAtlas(art, theme, target, group=None):
    defs = ElementTree.Element(SVG + "g")
    for path in (art / "defs.svg", art / theme / "defs.svg"):
        defs.extend(Parse(path.read_text(encoding="utf-8"), path))
    pictures = ReadPictures(art, theme, group)
    CheckReferences(pictures, defs, theme)

    heights = {width: Place(pictures, width) for width in range(64, LARGEST + 1, 64)}
    fitting = [(width * height, width, height) for width, height in heights.items() if height and height <= LARGEST]
    if not fitting:
        Fail(f"the pictures of {group or theme} need more than {LARGEST} x {LARGEST} pixels")
    _, width, height = min(fitting)
    Place(pictures, width)

    sheet = ElementTree.Element(SVG + "svg", {"width": str(width), "height": str(height)})
    sheet.extend(defs)
    sheet.extend(picture.Drawing() for picture in pictures)
    Draw(ElementTree.tostring(sheet), target.with_suffix(".png"))
    entries = {picture.name: picture.Entry() for picture in pictures}
    target.with_suffix(".json").write_text(json.dumps({"scale": SCALE, "pictures": entries}, indent=1), encoding="utf-8")


def MakeBackgrounds(art, out):
    sys.dont_write_bytecode = True
    sys.path.append(str(art / "backgrounds"))
    import scenery

    with ThreadPoolExecutor() as pool:
        list(pool.map(lambda name: Draw(scenery.Scene(name).encode(), out / f"{name}.png"), scenery.SCENES))
    for path in (art / "backgrounds").rglob("*.svg"):
        Draw(path.read_bytes(), out / path.relative_to(art / "backgrounds").with_suffix(".png"))


def Draw(svg, target):
    target.parent.mkdir(parents=True, exist_ok=True)
    subprocess.run(["rsvg-convert", "--unlimited", "-o", target], input=svg, check=True)


if __name__ == "__main__":
    kind, art, *rest = sys.argv[1:]
    if kind == "atlas":
        MakeAtlas(Path(art), rest[0], Path(rest[1]) / rest[0])
    elif kind == "group":
        MakeAtlas(Path(art), rest[0], Path(rest[1]) / rest[0] / rest[2], rest[2])
    else:
        MakeBackgrounds(Path(art), Path(rest[0]))
