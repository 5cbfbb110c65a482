#!/usr/bin/python3
"""Draws the game's pictures: resources/art/README.md tells how the sources are written.

    make_pictures.py ART BUILD            draws what has changed since the last time:
                                          BUILD/resources/pictures/THEME/FOLDER, the pictures of every theme and folder,
                                          BUILD/resources/backgrounds/NAME for every scene and SVG of ART/backgrounds,
                                          BUILD/resources/figures/NAME, how the parts of a figure hang together
    make_pictures.py ART THEME/FOLDER PNG draws one folder to be looked at
"""

import copy
import functools
import hashlib
import itertools
import json
import math
import operator
import re
import struct
import sys
import xml.etree.ElementTree as ElementTree
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import cairo
import gi
import zstandard

gi.require_version("Rsvg", "2.0")
from gi.repository import Gio, GLib, Rsvg

SVG = "http://www.w3.org/2000/svg"
SCALE = 1  # pixels per design unit; a 1080 pixel wide screen shows the pictures dot by dot
WIDEST = 2048  # a sheet to be looked at
USUAL = "Skeuomorphic"  # the theme in which the game finds what another one lacks


def Fail(message):
    sys.exit(f"pictures: {message}")


def Parse(text, path):
    try:
        root = ElementTree.fromstring(text)
    except ElementTree.ParseError as error:
        Fail(f"{path}: {error}")
    if root.tag != f"{{{SVG}}}svg":
        Fail(f'{path} must begin with <svg xmlns="{SVG}">')
    return root


class Theme:
    """What the pictures of a theme refer to: shapes, colours and pens."""

    def __init__(self, art, name):
        self.name = name
        parts = [part for path in (art / "defs.svg", art / name / "defs.svg")
                 for part in Parse(path.read_text(encoding="utf-8"), path)]
        self.text = "".join(ElementTree.tostring(part, encoding="unicode") for part in parts)
        elements = [element for part in parts for element in part.iter()]
        self.ids = {e.get("id") for e in elements if e.get("id")}
        style = "".join(e.text for e in elements if e.tag.endswith("style"))
        self.classes = set(re.findall(r"\.([a-z][\w-]*)", style))
        for element in elements:
            self.Check("defs.svg", element, self.ids)

    def Check(self, name, element, ids):
        """What can't be found would be left out in silence; here that is an error."""
        wanted = [value[1:] for key, value in element.attrib.items() if key.endswith("href")]
        wanted += re.findall(r"url\(#([^)]+)\)", " ".join(element.attrib.values()) + (element.text or ""))
        for missing in set(wanted) - ids:
            Fail(f"{name} uses #{missing}, which {self.name}/defs.svg lacks")
        for missing in set(element.get("class", "").split()) - self.classes:
            Fail(f"{name} has the class {missing}, which {self.name}/defs.svg lacks")


class Picture:
    """One piece: its drawing, its own rectangle and the margin that its shadow or glow spills into."""

    def __init__(self, name, root, theme):
        def Sides(key):
            left, top, right, bottom = (int(n) for n in root.get(key, "0 0 0 0").split())
            return [left, top, right, bottom]

        try:
            light = root.get("data-light")
            usual = 24 if light in ("thing", "small") else 0  # a place fills its rectangle
            halo = int(root.get("data-halo", usual)) if light in theme.ids else 0
            self.margin = [side + halo for side in Sides("data-margin")]
            self.slice = Sides("data-slice")
            left, top, right, bottom = self.margin
            width = int(root.get("width")) + left + right
            height = int(root.get("height")) + top + bottom
        except (TypeError, ValueError):
            Fail(f"{name} needs a whole width and height, and four whole numbers for data-margin and data-slice")
        self.name = name
        ids = self.OwnIds(root)
        for element in root.iter():
            theme.Check(name, element, theme.ids | ids)

        Light(root, theme)
        self.width, self.height = width * SCALE, height * SCALE
        root.set("overflow", "visible")
        self.svg = (f'<svg xmlns="{SVG}" width="{self.width}" height="{self.height}" '
                    f'viewBox="{-left} {-top} {width} {height}">'
                    f'{theme.text}{ElementTree.tostring(root, encoding="unicode")}</svg>')

    def OwnIds(self, root):
        """Gives the ids defined in this file the picture's name in front, so that they don't clash with the theme's."""
        prefix = re.sub(r"[^\w/]", "_", self.name)  # a blank or an & would end the reference
        own = {e.get("id") for e in root.iter() if e.get("id")}
        for element in root.iter():
            for key, value in element.attrib.items():
                if key == "id":
                    element.set(key, f"{prefix}/{value}")
                elif key.endswith("href") and value[1:] in own:
                    element.set(key, f"#{prefix}/{value[1:]}")
                else:
                    element.set(key, re.sub(r"url\(#([^)]+)\)",
                                            lambda m: f"url(#{prefix}/{m[1]})" if m[1] in own else m[0], value))
        return {f"{prefix}/{id}" for id in own}


class Figure:
    """A drawing of which groups with a data-joint move by themselves. What lies between them becomes a picture each."""

    def __init__(self, name, text):
        self.name = name
        self.root = Parse(text, name)
        self.scale = float(self.root.get("data-scale", 1))
        self.pictures = {}  # by name, their drawings
        self.parts = {}  # from back to front, as a Skeleton puts them together again
        self.Take("all", self.root, Numbers(self.root.get("data-foot")), None, [])

    def Data(self):
        moves = self.root.get("data-moves")
        return ({"like": [moves]} if moves else {}) | {"parts": self.parts}

    def Portrait(self):
        """The whole figure at rest as one picture, and the folder that wants it; or neither."""
        folder, _, scale = self.root.get("data-portrait", "").partition(" ")
        if not folder:
            return None, None
        portrait = copy.deepcopy(self.root)
        for group in list(portrait.iter()):
            for hidden in group.findall('*[@display="none"]'):
                group.remove(hidden)
        Frame(portrait, Numbers(self.root.get("viewBox")), float(scale))
        return folder, portrait

    def Take(self, name, group, joint, carrier, turns):
        self.parts[name] = {"at": [0, 0]}
        if carrier:
            other, (x, y) = carrier
            self.parts[name] = {"on": other, "at": [joint[0] - x, y - joint[1]]}
            turns = [*turns, group.get("transform", "rotate(0 0 0)")]
        if group.get("display") == "none":
            self.parts[name]["hidden"] = True
        if group.get("data-shines"):
            self.parts[name]["shines"] = True
        between = []
        for element in group:
            if not element.get("data-joint"):
                between += [element] if element.tag != f"{{{SVG}}}defs" else []
                continue
            self.Add(name, between, joint, turns)
            between = []
            self.Take(element.get("id"), element, Turned(Numbers(element.get("data-joint")), turns), (name, joint), turns)
        self.Add(name, between, joint, turns)

    def Add(self, name, elements, joint, turns):
        """Cut to what can be seen. Only what lies behind all inner parts can be a part's own picture."""
        if not elements:
            return
        carrier = name
        if name != list(self.parts)[-1]:
            name = f"{carrier}-{len(self.parts)}"
            self.parts[name] = {"on": carrier, "at": [0, 0]}
        drawing = ElementTree.Element(f"{{{SVG}}}svg")
        if not self.parts[carrier].get("shines") and not all(element.get("data-light") for element in elements):
            drawing.attrib |= {key: self.root.get(key) for key in ("data-light", "data-halo") if self.root.get(key)}
        drawing.extend(self.root.findall(f"{{{SVG}}}defs"))
        inner = drawing
        for turn in turns:
            inner = ElementTree.SubElement(inner, f"{{{SVG}}}g", transform=turn)
        inner.extend(elements)
        x, y, width, height = Seen(drawing, Numbers(self.root.get("viewBox")))
        Frame(drawing, (x, y, width, height), self.scale)
        self.pictures[name] = ElementTree.tostring(drawing, encoding="unicode")
        self.parts[name] |= {
            "picture": f"figures/{self.name}/{name}",
            "size": [width, height],
            "pivot": [(joint[0] - x) / width, 1 - (joint[1] - y) / height],
        }


def Numbers(text):
    return [float(number) for number in text.split()]


def Frame(drawing, box, scale=1):
    drawing.set("viewBox", " ".join(f"{number:g}" for number in box))
    drawing.set("width", str(round(box[2] * scale)))
    drawing.set("height", str(round(box[3] * scale)))


def Turned(point, turns):
    """Where a point lies once the groups around it are turned, the innermost first."""
    for turn in reversed(turns):
        degrees, x, y = Numbers(turn.removeprefix("rotate(").removesuffix(")"))
        c, s = math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
        dx, dy = point[0] - x, point[1] - y
        point = [x + c * dx - s * dy, y + s * dx + c * dy]
    return point


def Seen(drawing, box):
    """The part of the box in which something is drawn."""
    Frame(drawing, box)
    surface = Draw(ElementTree.tostring(drawing, encoding="unicode"))
    pixels, stride = bytes(surface.get_data()), surface.get_stride()
    rows = [int.from_bytes(pixels[at:at + stride], "little") for at in range(0, len(pixels), stride)]
    drawn = [y for y, row in enumerate(rows) if row]
    columns = functools.reduce(operator.or_, rows)
    if not columns:
        Fail("a part of a figure is empty")
    left, right = ((columns & -columns).bit_length() - 1) // 32, (columns.bit_length() - 1) // 32
    return box[0] + left - 1, box[1] + drawn[0] - 1, right - left + 3, drawn[-1] - drawn[0] + 3


def Light(node, theme):
    """Where the theme has a filter for it, what is marked with data-light goes through that; what is marked with data-shines
    stays as it is, above."""
    for child in list(node):
        Light(child, theme)
    look = node.get("data-light")
    if look not in theme.ids:
        return
    things = list(node)
    shining = [part for part in map(Shining, things) if part is not None]
    for thing in things:
        node.remove(thing)
    ElementTree.SubElement(node, f"{{{SVG}}}g", filter=f"url(#{look})").extend(things)
    node.extend(shining)


def Lit(root, theme):
    Light(root, theme)
    return re.sub("(<svg[^>]*>)", lambda start: start[1] + theme.text, ElementTree.tostring(root, encoding="unicode"), count=1)


def Shining(node):
    """A copy with nothing but what shines, or none."""
    if node.get("data-shines"):
        return copy.deepcopy(node)
    inner = [part for part in map(Shining, node) if part is not None]
    if not inner:
        return None
    shell = ElementTree.Element(node.tag, node.attrib)
    shell.extend(inner)
    return shell


class Folder:
    """The pictures of a folder in one theme."""

    def __init__(self, pictures):
        self.pictures = pictures
        self.source = "".join(picture.name + picture.svg for picture in pictures)

    def Sheet(self):
        """All of them in rows, to be looked at."""
        places, x, y, row = [], 0, 0, 0
        for picture in self.pictures:
            if x > 0 and x + picture.width > WIDEST:
                x, y, row = 0, y + row, 0
            places.append((x, y))
            x, row = x + picture.width, max(row, picture.height)
        sheet = cairo.ImageSurface(cairo.FORMAT_ARGB32, WIDEST, y + row)
        context = cairo.Context(sheet)
        for picture, place in zip(self.pictures, places):
            context.set_source_surface(Draw(picture.svg), *place)
            context.paint()
        return sheet

    def Save(self, target):
        """One after the other in one file, each packed by itself: the game reads no more than it shows."""
        packed = [Packed(Draw(picture.svg)) for picture in self.pictures]
        starts = itertools.accumulate(map(len, packed), initial=0)
        target.write_bytes(b"".join(packed))
        target.with_suffix(".json").write_text(json.dumps({"scale": SCALE, "pictures": {
            picture.name: {"at": at, "bytes": len(part), "slice": picture.slice, "margin": picture.margin}
            for picture, at, part in zip(self.pictures, starts, packed)}}, indent=1), encoding="utf-8")


class Background:
    """A picture that fills the screen."""

    def __init__(self, svg):
        self.source = svg

    def Save(self, target):
        target.write_bytes(Packed(Draw(self.source)))


def Draw(svg):
    """A picture by itself is drawn many times as quickly as in a sheet: filters take the size of the whole drawing."""
    stream = Gio.MemoryInputStream.new_from_bytes(GLib.Bytes.new(svg.encode()))
    drawing = Rsvg.Handle.new_from_stream_sync(stream, None, Rsvg.HandleFlags.FLAG_UNLIMITED, None)
    _, width, height = drawing.get_intrinsic_size_in_pixels()
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, int(width), int(height))
    whole = Rsvg.Rectangle()
    whole.width, whole.height = width, height
    drawing.render_document(cairo.Context(surface), whole)
    return surface


def ReadFigures(art):
    sys.path.append(str(art / "figures/critterly"))
    import critters

    texts = {path.stem: path.read_text(encoding="utf-8") for path in sorted((art / "figures").glob("*.svg"))}
    with ProcessPoolExecutor() as pool:
        return {figure.name: figure for figure in pool.map(Figure, *zip(*(texts | critters.FIGURES).items()))}


def ReadThemes(art):
    return [Theme(art, defs.parent.name) for defs in sorted(art.glob("*/defs.svg"))]


def ReadFolders(art, figures, themes):
    """What all themes share, replaced and widened by the theme's own folder."""
    drawn = {}
    for theme in themes:
        sources = {}
        for root in (art / "pieces", art / "groups", art / theme.name):
            for path in sorted(root.glob("*/**/*.svg")):
                sources[path.relative_to(root).with_suffix("").as_posix()] = path
        folders = {}
        for name, path in sorted(sources.items()):  # COLOUR first: a file of its own replaces one colour
            text = path.read_text(encoding="utf-8")
            for colour in Parse(text, path).get("data-colours", "").split() or [""]:
                own = name.replace("COLOUR", colour)
                picture = Picture(own, Parse(text.replace("COLOUR", colour), path), theme)
                folders.setdefault(name.rpartition("/")[0], {})[own] = picture
        for figure, drawing in figures.items():
            folders[f"figures/{figure}"] = {
                name: Picture(f"figures/{figure}/{name}", ElementTree.fromstring(part), theme)
                for name, part in drawing.pictures.items()}
            folder, portrait = drawing.Portrait()
            if folder:
                name = f"{folder}/{figure.rpartition('/')[2]}"
                folders.setdefault(folder, {})[name] = Picture(name, portrait, theme)
        for folder, pictures in folders.items():
            drawn[f"{theme.name}/{folder}"] = Folder(list(pictures.values()))
    return drawn


def ReadBackgrounds(art, themes):
    sys.path.append(str(art / "backgrounds"))
    import paintings
    import scenery

    backgrounds = {name: Background(scenery.Scene(name)) for name in scenery.SCENES}
    backgrounds |= {f"paintings/{name}": Background(paintings.Scene(name)) for name in paintings.PAINTINGS}
    for path in (art / "backgrounds").rglob("*.svg"):
        name = path.relative_to(art / "backgrounds").with_suffix("").as_posix()
        text = path.read_text(encoding="utf-8")
        backgrounds[name] = Background(text)
        for theme in themes:
            if any(f'data-light="{id}"' in text for id in theme.ids):
                backgrounds.setdefault(f"{theme.name}/{name}", Background(Lit(Parse(text, path), theme)))
    return backgrounds


def Packed(surface):
    """Finished pixels, which the game reads many times as quickly as a PNG."""
    pixels = bytes(surface.get_data())
    head = struct.pack("<III", surface.get_width(), surface.get_height(), min(pixels[3::4]) == 255)
    return head + zstandard.compress(pixels, 5)


def Save(drawing, target):
    target.parent.mkdir(parents=True, exist_ok=True)
    drawing.Save(target)


def Usual(name):
    """The same folder in the usual theme, which may be this one."""
    return re.sub("^pictures/[^/]+", f"pictures/{USUAL}", name)


def DropCopy(target, usual):
    """What looks the same in the usual theme is carried once."""
    files = [(target.with_suffix(kind), usual.with_suffix(kind)) for kind in (".pixels", ".json")]
    if target != usual and all(other.exists() and own.read_bytes() == other.read_bytes() for own, other in files):
        for own, _ in files:
            own.unlink()


def Build(art, build):
    figures = ReadFigures(art)
    for name, figure in figures.items():
        target = build / "resources/figures" / f"{name}.json"
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_text(json.dumps(figure.Data(), indent=1), encoding="utf-8")
    themes = ReadThemes(art)
    # The backgrounds first: some take longer than anything else.
    drawings = {f"backgrounds/{name}": background for name, background in ReadBackgrounds(art, themes).items()}
    drawings |= {f"pictures/{name}": folder for name, folder in ReadFolders(art, figures, themes).items()}

    # What each was drawn from the last time.
    memory = build / "pictures.json"
    before = json.loads(memory.read_text()) if memory.exists() else {}
    script = Path(__file__).read_bytes()
    now = {name: hashlib.sha256(script + drawing.source.encode()).hexdigest() for name, drawing in drawings.items()}
    now |= {name: now[name] + now[Usual(name)] for name in now if now.get(Usual(name), now[name]) != now[name]}
    targets = {name: build / "resources" / f"{name}.pixels" for name in drawings}
    usual = {name: targets.get(Usual(name), target) for name, target in targets.items()}
    changed = [name for name in drawings if now[name] != before.get(name)
               or not (targets[name].exists() or usual[name].exists())]
    with ProcessPoolExecutor() as pool:  # threads would wait for each other in the interpreter
        list(pool.map(Save, map(drawings.get, changed), map(targets.get, changed)))
    for name in changed:
        DropCopy(targets[name], usual[name])
    for kind in ("pictures", "backgrounds"):
        for path in (build / "resources" / kind).rglob("*.*"):
            if path.with_suffix(".pixels") not in targets.values():
                path.unlink()
    memory.write_text(json.dumps(now, indent=1))


if __name__ == "__main__":
    sys.dont_write_bytecode = True
    ElementTree.register_namespace("", SVG)
    if len(sys.argv) == 3:
        Build(Path(sys.argv[1]), Path(sys.argv[2]))
    else:
        art = Path(sys.argv[1])
        ReadFolders(art, ReadFigures(art), ReadThemes(art))[sys.argv[2]].Sheet().write_to_png(sys.argv[3])
