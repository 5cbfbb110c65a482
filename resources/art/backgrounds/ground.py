"""The ground of a place: four layers, from the farthest (0) to the nearest (3)."""

import math

from sky import HEIGHT, WIDTH, Stops


def Shape(path, fill, line, width=3):
    """A dark shape; with a line colour its outline glows."""
    if not line:
        return f'<path d="{path}" fill="{fill}"/>'
    return (
        f'<path d="{path}" fill="{fill}" stroke="{line}" stroke-width="{width * 4}" stroke-opacity=".16"/>'
        f'<path d="{path}" fill="{fill}" stroke="{line}" stroke-width="{width * 2}" stroke-opacity=".3"/>'
        f'<path d="{path}" fill="{fill}" stroke="{line}" stroke-width="{width * .7:.1f}"/>'
    )


class Layer:
    """One colour step of the scene: a ground with its crest, and pieces that stand on it."""

    def __init__(self, n, colours, line, light, chance):
        self.n, self.line, self.light, self.chance = n, line, light, chance
        self.deep, self.lit = colours

    def Top(self, x):
        base, rise, waves, shift = (
            (1690, 62, 3.3, 0.6),
            (1790, 58, 4.6, 3.4),
            (1930, 66, 3.6, 5.6),
            (2090, 46, 4.2, 1.9),
        )[self.n]
        t = x / WIDTH
        return base - rise * math.sin(waves * t + shift) - 16 * math.sin(9 * t + self.n * 2)

    def Draw(self, path, width=2):
        return Shape(path, self.lit if self.n < 3 else self.deep, self.line, width)

    def Piece(self, x, y, size, body):
        return f'<g transform="translate({x:.0f} {y:.0f}) scale({size})">{body}</g>'

    def Window(self, *places):
        """Lit panes: left, top, width and height of each."""
        return "".join(
            f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="2" fill="{self.light}"/>' for x, y, w, h in places
        )

    def Ground(self, crest, below=320):
        top = min(y for _, y in crest)
        line = " ".join(f"{x:.0f} {y:.1f}" for x, y in crest)
        return (
            f'<linearGradient id="ground{self.n}" gradientUnits="userSpaceOnUse" x2="0" '
            f'y1="{top:.0f}" y2="{top + below:.0f}">{Stops({0: self.lit, 1: self.deep})}</linearGradient>'
            + Shape(f"M{line}V{HEIGHT + 20}H-24Z", f"url(#ground{self.n})", self.line)
        )


def Glow(y, r):
    return f'<circle cy="{y}" r="{r}" fill="url(#lamplight)"/>'


def Hill(layer):
    return layer.Ground([(x, layer.Top(x)) for x in range(-24, WIDTH + 25, 12)])


def Furrows(layer):
    """A ploughed hill: its rows run down towards the viewer."""
    rows = []
    for i in range(-9, 28):
        x = i * 60
        low = 540 + (x - 540) * 2.6
        rows.append(
            f'<path d="M{x} {layer.Top(x) + 5:.0f}Q{(x + low) / 2:.0f} {layer.Top(x) + 110:.0f} {low:.0f} '
            f'{HEIGHT}L{low + 46:.0f} {HEIGHT}Q{(x + low) / 2 + 14:.0f} {layer.Top(x) + 100:.0f} {x + 6} '
            f'{layer.Top(x + 6) + 5:.0f}Z"/>'
        )
    return Hill(layer) + f'<g fill="{layer.line or layer.deep}" fill-opacity=".3">{"".join(rows)}</g>'


def Dune(layer):
    """Wind-blown ridges with one side in the shade."""
    crests = (
        ((-60, 1700), (330, 1580), (760, 1690), (1180, 1620)),
        ((-60, 1690), (170, 1760), (700, 1690), (1200, 1830)),
        ((-200, 1990), (290, 1840), (900, 1990), (1300, 1900)),
        ((-100, 2120), (420, 2140), (860, 2030), (1300, 2180)),
    )
    points = crests[layer.n]
    path = f"M{points[0][0]} {points[0][1]}"
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        path += f"C{x0 + (x1 - x0) * .45:.0f} {y0} {x1 - (x1 - x0) * .35:.0f} {y1} {x1} {y1}"
    x, y = min(points[1:3], key=lambda p: p[1])
    shade = f"M{x} {y}C{x + 90} {y + 70} {x - 70} {y + 160} {x + 60} {y + 420}H{x + 620}"
    shade += f"C{x + 420} {y + 260} {x + 230} {y + 20} {x} {y}Z"
    return (
        f'<linearGradient id="ground{layer.n}" gradientUnits="userSpaceOnUse" x2="0" y1="{y}" y2="{y + 380}">'
        f'{Stops({0: layer.lit, 1: layer.deep})}</linearGradient>'
        + Shape(path + f"V{HEIGHT + 20}H-220Z", f"url(#ground{layer.n})", layer.line)
        + ("" if layer.line else f'<path d="{shade}" fill="{layer.deep}" fill-opacity=".45"/>')
    )


def Peaks(layer):
    """Mountains with a lit and a dark face and snow on top."""
    chance, parts = layer.chance, []
    base = (1800, 1870, 1960, 2090)[layer.n]
    spots = ((170, 560, 480), (620, 400, 400), (930, 640, 470)), ((20, 420, 420), (420, 260, 330), (800, 420, 400))
    for x, tall, wide in spots[layer.n % 2]:
        top = base - tall
        steps = [(0, 0), (0.14, 0.16), (0.2, 0.33), (0.34, 0.5), (0.44, 0.7), (1, 1.1)]
        left = [(x - wide * a * chance.uniform(0.9, 1.1), top + tall * b) for a, b in steps]
        right = [(x + wide * a * chance.uniform(0.9, 1.1), top + tall * b) for a, b in steps]
        spine = [
            (x + wide * s * 0.16, top + tall * t)
            for t, s in ((0.2, 0.3), (0.36, -0.2), (0.55, 0.6), (0.8, 0.1), (1.1, 0.7))
        ]
        Line = lambda points: "L".join(f"{a:.0f} {b:.0f}" for a, b in points)
        parts.append(Shape(f"M{Line(left[::-1] + right[1:])}Z", f"url(#peaks{layer.n})", layer.line))
        if not layer.line:
            parts.append(f'<path d="M{Line(right + spine[::-1])}Z" fill="{layer.deep}" fill-opacity=".42"/>')
        cap = left[2::-1] + right[1:3]
        edge = [
            (right[2][0] - (right[2][0] - left[2][0]) * i / 6, left[2][1] + (26, -18)[i % 2] * tall / 400)
            for i in range(1, 6)
        ]
        parts.append(
            f'<path d="M{Line(cap + edge)}Z" fill="{layer.line or "#f3ecff"}" '
            f'fill-opacity="{.3 if layer.line else .62}"/>'
        )
    return (
        f'<linearGradient id="peaks{layer.n}" gradientUnits="userSpaceOnUse" x2="0" y1="{base - 480}" y2="{base}">'
        f'{Stops({0: layer.deep, 1: layer.lit})}</linearGradient>' + "".join(parts)
    )


def Water(layer):
    """A calm surface; light lies on it in short strokes, densest in the middle of the moon's path."""
    chance, top, strokes = layer.chance, 1690, []
    for i in range(90):
        y = top + 8 + (HEIGHT - top) * (i / 90) ** 1.4
        near = (y - top) / (HEIGHT - top)
        x, wide = chance.gauss(844, 60 + 170 * near) if i % 3 else chance.uniform(0, WIDTH), 26 + 130 * near
        strokes.append(
            f'<rect x="{x - wide / 2:.0f}" y="{y:.0f}" width="{wide * chance.uniform(.5, 1.3):.0f}" '
            f'height="{2 + 5 * near:.1f}" rx="3" fill-opacity="{chance.uniform(.08, .34):.2f}"/>'
        )
    return (
        f'<linearGradient id="ground{layer.n}" x2="0" y2="1">{Stops({0: layer.lit, 1: layer.deep})}</linearGradient>'
        f'<rect x="-9" y="{top}" width="{WIDTH + 18}" height="{HEIGHT - top + 9}" fill="url(#ground{layer.n})"'
        + (f' stroke="{layer.line}" stroke-width="2"' if layer.line else "")
        + f'/><g fill="{layer.line or "#fff0d0"}">{"".join(strokes)}</g>'
    )
