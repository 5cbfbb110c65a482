"""Night scenes behind the screens, as SVG: sky, aurora, floating lanterns and hills.

A phone shows a centred cut of the 1080 x 2400 units, at least the middle 1920; a tablet the middle 1730.
"""

import math
from random import Random

WIDTH, HEIGHT = 1080, 2400

DUSK = {
    "sky": {0: "#110a2e", .22: "#24155a", .44: "#452779", .6: "#7c3d88", .72: "#c05c85", .82: "#f3997c"},
    "aurora": ["#5cf0c8", "#57b8f0", "#9a7bff"],
    "ridges": [("#a04e86", "#c96d86"), ("#72357c", "#98497f"), ("#4b2168", "#5f2c73"), ("#2c1249", "#3a1a58")],
    "lines": [None] * 4,
    "lamp": "#ffd28a",
}
NEON = {
    "sky": {0: "#05040c", .5: "#0b0820", .8: "#1a0d38"},
    "aurora": ["#2dffb0", "#4dc3ff", "#a873ff"],
    "ridges": [("#0d0820", "#150c30"), ("#0a0719", "#110a27"), ("#080514", "#0d0820"), ("#05040c", "#090616")],
    "lines": ["#5b4fd0", "#8a5cff", "#c04fe6", "#ff5fb8"],
    "lamp": "#a06bff",
}
# The lobby is lit by its lamp; a level keeps the sky quiet behind letters and cells.
LOBBY = {"aurora": .68, "lamp": .9, "lanterns": 13, "cottage": True}
LEVEL = {"aurora": .42, "lamp": 0, "lanterns": 0, "cottage": False}
SCENES = {"lobby": (DUSK, LOBBY), "game": (DUSK, LEVEL), "Neon/lobby": (NEON, LOBBY), "Neon/game": (NEON, LEVEL)}


def Stops(colours):
    return "".join(f'<stop offset="{at}" stop-color="{colour}"/>' for at, colour in colours.items())


def Fading(colour, steps):
    return "".join(f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{light:.3f}"/>' for at, light in steps)


def Light(name, colour):
    """Light in mist: bright within, without an edge where it ends."""
    fading = ((r / 10, .7 * math.exp(-3.6 * (r / 10) ** 1.5) * (1 - r / 10)) for r in range(11))
    return f'<radialGradient id="{name}">{Fading(colour, fading)}</radialGradient>'


def Sky(look):
    return (f'<linearGradient id="sky" x2="0" y2="1">{Stops(look["sky"])}</linearGradient>'
            f'<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#sky)"/>')


def Stars(chance):
    """Dense and small above, few towards the horizon; a handful shine with rays."""
    stars = []
    for i in range(230):
        x, y = chance.uniform(0, WIDTH), 1500 * chance.random() ** 1.5
        size, light = 0.8 + 1.9 * chance.random() ** 3, chance.uniform(.25, .95) * (1 - y / 2000)
        colour = chance.choice(["#fff", "#fff", "#ffe9c9", "#cfd8ff"])
        stars.append(f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{size:.2f}" fill="{colour}" fill-opacity="{light:.2f}"/>')
        if i % 20 == 0 and y < 700:
            r = chance.uniform(9, 16)
            stars.append(f'<path transform="translate({x:.1f} {y:.1f}) scale({r:.1f})" fill="#fff" fill-opacity=".8" '
                         'd="M0 -1Q.08 -.08 1 0Q.08 .08 0 1Q-.08 .08 -1 0Q-.08 -.08 0 -1Z"/>')
    return "".join(stars)


def Aurora(look, strength, chance):
    """Three curtains of light: rows of narrow upright rays that start on a wavy line and fade upwards."""
    ray = ((0, 0), (.3, .1), (.6, .4), (.8, .85), (.87, .9), (.94, .45), (1, 0))
    parts = []
    for n, (colour, base, tall) in enumerate(zip(look["aurora"], (850, 720, 1040), (470, 380, 400))):
        parts.append(f'<linearGradient id="ray{n}" x2="0" y2="1">{Fading(colour, ray)}</linearGradient>')
        phase = chance.uniform(0, 6)
        for x in range(0, WIDTH, 4):
            t = x / WIDTH
            y = base - 230 * t + 95 * math.sin(4.4 * t + phase) + 30 * math.sin(11 * t + 2 * phase)
            rays = math.sin(29 * t + phase) + .8 * math.sin(53 * t + 3 * phase) + .6 * math.sin(97 * t + 5 * phase)
            light = strength * (.9, .6, .8)[n] * (.4 + .6 * abs(math.sin(3.1 * t + phase))) * (.78 + .09 * rays)
            height = tall * (1 + .07 * rays)
            parts.append(f'<rect x="{x}" y="{y - height:.1f}" width="4" height="{height:.1f}" fill="url(#ray{n})" '
                         f'fill-opacity="{light:.3f}"/>')
    return "".join(parts)


def Ridge(n, x):
    """The height at x of hill n, from the farthest (0) to the nearest (3)."""
    hills = ((1800, 62, 3.3, .6), (1890, 58, 4.6, 3.4), (2020, 66, 3.6, 5.6), (2160, 46, 4.2, 1.9))
    base, rise, waves, shift = hills[n]
    t = x / WIDTH
    return base - rise * math.sin(waves * t + shift) - 16 * math.sin(9 * t + n * 2)


def Shape(path, fill, line, width=3):
    """A dark shape; with a line colour its outline glows."""
    if not line:
        return f'<path d="{path}" fill="{fill}"/>'
    return (f'<path d="{path}" fill="{fill}" stroke="{line}" stroke-width="{width * 4}" stroke-opacity=".16"/>'
            f'<path d="{path}" fill="{fill}" stroke="{line}" stroke-width="{width * 2}" stroke-opacity=".3"/>'
            f'<path d="{path}" fill="{fill}" stroke="{line}" stroke-width="{width * .7:.1f}"/>')


def Pine(x, y, height):
    path = f"M{x - height * .025:.1f} {y - height * .2:.1f}h{height * .05:.1f}V{y + 12:.1f}h{-height * .05:.1f}Z"
    for top, low, wide in ((.58, .1, .24), (.8, .36, .2), (1, .62, .145)):
        top, low, wide = y - height * top, y - height * low, height * wide
        middle = (top + low) / 2
        path += (f"M{x:.1f} {top:.1f}Q{x + wide * .35:.1f} {middle:.1f} {x + wide:.1f} {low:.1f}"
                 f"Q{x:.1f} {low + height * .05:.1f} {x - wide:.1f} {low:.1f}"
                 f"Q{x - wide * .35:.1f} {middle:.1f} {x:.1f} {top:.1f}Z")
    return path


def Hills(look, chance, cottage):
    parts = []
    for n, ((deep, lit), line) in enumerate(zip(look["ridges"], look["lines"])):
        trees = []
        for _ in range((0, 26, 20, 12)[n]):
            x = 430 * chance.random() ** 1.6  # woods at the sides leave the middle open
            x = x if chance.random() < .5 else WIDTH - x
            if not (cottage and n == 2 and 690 < x < 930):
                trees.append((chance.uniform(.65, 1.2) * (0, 44, 84, 150)[n], x))
        for height, x in sorted(trees, reverse=True):
            parts.append(Shape(Pine(x, Ridge(n, x) + 4, height), lit if n < 3 else deep, line, 2))
        if cottage and n == 2:
            parts.append(Cottage(810, Ridge(2, 810) + 8, deep, line))
        crest = " ".join(f"{x} {Ridge(n, x):.1f}" for x in range(-24, WIDTH + 25, 12))
        top = Ridge(n, 540) - 60
        parts.append(f'<linearGradient id="hill{n}" gradientUnits="userSpaceOnUse" x2="0" '
                     f'y1="{top:.0f}" y2="{top + 320:.0f}">{Stops({0: lit, 1: deep})}</linearGradient>'
                     + Shape(f"M{crest}V{HEIGHT + 20}H-24Z", f"url(#hill{n})", line))
    return "".join(parts)


def Cottage(x, y, colour, line):
    walls = "M-48 8V-42H-62L-6 -98L16 -76V-96H34V-58L50 -42H36V8Z"
    return (f'<g transform="translate({x} {y:.0f})"><circle cy="-24" r="190" fill="url(#lamplight)"/>'
            f'{Shape(walls, colour, line)}'
            '<path d="M-34 -38h22v24h-22zM2 -38h22v24h-22z" fill="#ffd67a"/>'
            f'<path d="M-23 -38v24M-34 -26h22M13 -38v24M2 -26h22" stroke="{colour}" stroke-width="3"/></g>')


def Lanterns(count, chance):
    """Paper lanterns drift up from the hills at both sides; the higher, the smaller."""
    parts = []
    for i in range(count):
        side = 30 + 190 * (i * .618 % 1)
        x = (side if i % 2 else WIDTH - side) + chance.uniform(-25, 25)
        y = 1080 + 700 * (i + .7 * chance.random()) / count
        size = chance.uniform(.75, 1.25) * (.35 + .65 * i / count)
        parts.append(f'<g transform="translate({x:.0f} {y:.0f}) rotate({chance.uniform(-8, 8):.0f}) scale({size:.2f})">'
                     '<circle r="110" fill="url(#lamplight)"/>'
                     '<path d="M-17 -22Q0 -32 17 -22L13 20Q0 25 -13 20Z" fill="url(#lantern)"/>'
                     '<ellipse cy="19" rx="11" ry="3.5" fill="#fff6d8"/></g>')
    return "".join(parts)


def Scene(name):
    look, scene = SCENES[name]
    chance = Random("lantern hill")
    lamp = f'<circle cx="540" cy="880" r="620" fill="url(#lamp)" opacity="{scene["lamp"]}"/>' if scene["lamp"] else ""
    return "".join([
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{HEIGHT}">',
        Light("lamplight", "#ffd28a"), Light("lamp", look["lamp"]),
        f'<linearGradient id="lantern" x2="0" y2="1">{Stops({0: "#f59a4c", 1: "#ffe6a0"})}</linearGradient>',
        Sky(look), Stars(chance), Aurora(look, scene["aurora"], chance), lamp,
        Lanterns(scene["lanterns"], chance), Hills(look, chance, scene["cottage"]), "</svg>"])
