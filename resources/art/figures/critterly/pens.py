"""Shapes of fur, and the light on them. A colour such as "#fff@.5" half shows what lies behind."""

import math
import re

paints = {}  # what drawings refer to by name, by what it was made from


def Keep(kind, key, define):
    name = paints.setdefault(key, (f"{kind}{len(paints)}", ""))[0]
    paints[key] = name, define(name)
    return f"url(#{name})"


def Paint(kind, place, colours):
    def Define(name):
        stops = ""
        for i, colour in enumerate(colours):
            colour, _, light = colour.partition("@")
            stops += f'<stop offset="{i / (len(colours) - 1):.3f}" stop-color="{colour}" stop-opacity="{light or 1}"/>'
        return f'<{kind}Gradient id="{name}" {place}>{stops}</{kind}Gradient>'

    return Keep(kind, (kind, place, colours), Define)


def Down(*colours):
    return Paint("linear", 'x2="0" y2="1"', colours)


def Across(*colours):
    return Paint("linear", "", colours)


def Round(*colours):
    return Paint("radial", "", colours)


def Lit(*colours):
    """Round things: the light comes from above, a little from the left."""
    return Paint("radial", 'cx=".38" cy=".28" r=".8"', colours)


def P(path, fill, more=""):
    return f'<path d="{path}" fill="{fill}" {more}/>'


def Line(path, colour, width, more=""):
    pen = 'fill="none" stroke-linecap="round" stroke-linejoin="round"'
    return f'<path d="{path}" {pen} stroke="{colour}" stroke-width="{width}" {more}/>'


def Box(x, y, w, h, r, fill):
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill}"/>'


def Oval(x, y, rx, ry, fill, more=""):
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}" fill="{fill}" {more}/>'


def Dot(x, y, r, fill, more=""):
    return Oval(x, y, r, r, fill, more)


def Soft(x, y, rx, ry, colour, light=0.6):
    """A patch without an edge."""
    return Oval(x, y, rx, ry, Round(*(f"{colour}@{light * s:.3f}" for s in (1, 0.78, 0.4, 0.12, 0))))


def At(x, y, body, size=1, turn=0):
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn:.1f}) scale({size})">{body}</g>'


def Flip(body):
    return f'<g transform="scale(-1 1)">{body}</g>'


def Both(body):
    return Flip(body) + body


def Whole(top, *curves):
    """A closed shape, alike on both sides: curves run down its right half, from the middle to the middle."""
    ends = [(0, top), *(curve[4:] for curve in curves)]
    back = [(-c[2], c[3], -c[0], c[1], -x, y) for c, (x, y) in zip(curves, ends)]
    return f"M0 {top}" + "".join("C{:g} {:g} {:g} {:g} {:g} {:g}".format(*c) for c in [*curves, *back[::-1]]) + "Z"


def Limb(*points, start=0, end=1):
    """A soft limb through points of x, y and radius; start and end (0 to 1) cut a piece out of it."""
    knots = [points[0], *points, points[-1]]

    def Spot(t):
        i = min(int(t * (len(points) - 1)), len(points) - 2)
        u = t * (len(points) - 1) - i
        return [
            (2 * q + (r - p) * u + (2 * p - 5 * q + 4 * r - s) * u * u + (3 * q - p - 3 * r + s) * u**3) / 2
            for p, q, r, s in zip(*knots[i : i + 4])
        ]

    left, right, caps = [], [], []
    steps = max(6, round(9 * (len(points) - 1) * (end - start)))
    for i in range(steps + 1):
        t = start + (end - start) * i / steps
        (x0, y0, _), (x, y, r), (x1, y1, _) = Spot(max(0, t - 0.01)), Spot(t), Spot(min(1, t + 0.01))
        turn = math.atan2(y1 - y0, x1 - x0)
        left.append((x + r * math.sin(turn), y - r * math.cos(turn)))
        right.append((x - r * math.sin(turn), y + r * math.cos(turn)))
        if i in (0, steps):
            cap = [turn + math.pi / 2 * (1 if i == 0 else -1) + math.pi * k / 6 for k in range(1, 6)]
            caps.append([(x + r * math.cos(a), y + r * math.sin(a)) for a in cap])
    outline = caps[0] * (start == 0) + left + caps[1] * (end == 1) + right[::-1]
    middles = [((x0 + x1) / 2, (y0 + y1) / 2) for (x0, y0), (x1, y1) in zip(outline, outline[1:] + outline[:1])]
    path = "M{:.1f} {:.1f}".format(*middles[-1])
    return path + "".join(f"Q{x:.1f} {y:.1f} {a:.1f} {b:.1f}" for (x, y), (a, b) in zip(outline, middles)) + "Z"


def Coat(shape, fill, *marks):
    """Fur: the marks end where the shape ends."""
    clip = Keep("clip", shape, lambda name: f'<clipPath id="{name}"><path d="{shape}"/></clipPath>')
    return P(shape, fill) + f'<g clip-path="{clip}">{"".join(marks)}</g>'


def Part(name, x, y, body, turn=0, hidden=False):
    """A part that moves by itself; x, y is its joint, turn how it is held at rest."""
    more = (f' transform="rotate({turn} {x} {y})"' if turn else "") + (' display="none"' if hidden else "")
    return f'<g id="{name}" data-joint="{x} {y}"{more}>{body}</g>' if body else ""


def Defined(body):
    """What a drawing refers to."""
    used = set(re.findall(r"url\(#(\w+)\)", body))
    return "<defs>" + "".join(text for name, text in paints.values() if name in used) + "</defs>"
