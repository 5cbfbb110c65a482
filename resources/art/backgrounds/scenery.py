"""The places in which chapters play, as SVG: a palette, what stands there, and what is in the air.

A phone shows a centred cut of the 1080 x 2400 units, at least the middle 1920; a tablet the middle 1730. White text and
see-through cells lie on the upper two thirds, so skies stay dark and calm there; lights belong near the horizon.
"""

from random import Random

import ground
import pieces
import sky

# sky: colours from the zenith (0) to the ground (1). ridges: deep and lit colour of each layer, from far to near;
# layers: what each is made of, drawn in this order. neon: the colours of the farthest and the nearest outline there.
PLACES = {
    "lantern_hill": {
        "sky": {0: "#110a2e", 0.22: "#24155a", 0.44: "#452779", 0.58: "#7c3d88", 0.68: "#c05c85", 0.76: "#f3997c"},
        "ridges": [("#a04e86", "#c96d86"), ("#72357c", "#98497f"), ("#4b2168", "#5f2c73"), ("#2c1249", "#3a1a58")],
        "aurora": 0.5,
        "layers": ["Hill", "Pines Hill", "Pines Cottage Hill", "Pines Hill"],
        "air": "Lanterns",
        "neon": ("#5b4fd0", "#ff5fb8"),
    },
    "still_lake": {
        "sky": {0: "#06142b", 0.22: "#0d2a50", 0.44: "#1a4a76", 0.56: "#3b6c94", 0.64: "#7c7fa6", 0.7: "#c08c9c"},
        "ridges": [("#4d6a92", "#7580a4"), ("#1c3f63", "#2a5175"), ("#0c2746", "#8587aa"), ("#061a33", "#0a2240")],
        "aurora": 0.2,
        "layers": ["Hill", "Forest Hill", "Water Boats", "Reeds"],
        "neon": ("#3d6bd0", "#4de3ff"),
    },
    "pine_forest": {
        "sky": {0: "#04141c", 0.22: "#082c38", 0.44: "#0e4a52", 0.58: "#1f6c69", 0.68: "#4c917f", 0.76: "#93b48c"},
        "ridges": [("#4d8f80", "#3f8277"), ("#2c6b66", "#25615f"), ("#124649", "#164d4f"), ("#062a30", "#0a343a")],
        "aurora": 0.5,
        "layers": ["Forest Hill", "Forest Hill", "Forest Hill", "Forest Hill"],
        "air": "Fireflies",
        "neon": ("#1f8f7a", "#5cffb0"),
    },
    "old_harbour": {
        "sky": {0: "#0b1230", 0.22: "#192457", 0.44: "#3a3f80", 0.56: "#735a8b", 0.64: "#b96f7b", 0.7: "#df9067"},
        "ridges": [("#8c5a7e", "#b56f80"), ("#3a3260", "#c98272"), ("#2a2550", "#332c5a"), ("#15163a", "#1d1c45")],
        "layers": ["Hill", "Water", "Lighthouse Ships", "Pier"],
        "clouds": "#ffc09a",
        "neon": ("#4d6bff", "#ffa04d"),
    },
    "snow_village": {
        "sky": {0: "#0a1030", 0.25: "#142357", 0.48: "#284384", 0.62: "#4f6dac", 0.72: "#8093c4"},
        "ridges": [("#5f78b2", "#7d92c4"), ("#4b66a4", "#758cc0"), ("#3a5594", "#6079b2"), ("#2a427e", "#4d69a6")],
        "aurora": 0.55,
        "layers": ["Hill", "Village Hill", "SnowyPines Village Hill", "SnowyPines Hill"],
        "air": "Snow",
        "neon": ("#4d8bff", "#b8e6ff"),
    },
    "desert_moon": {
        "sky": {0: "#180a2c", 0.25: "#39154f", 0.44: "#6a2760", 0.56: "#a2435f", 0.65: "#cb6a50", 0.72: "#e8955b"},
        "ridges": [("#a64a58", "#c96a58"), ("#8a3a58", "#d07a58"), ("#5f2650", "#a84c58"), ("#38163e", "#6a2a50")],
        "layers": ["Mesas Dune", "Dune", "Cacti Dune Camp", "Cacti Dune"],
        "neon": ("#a03fd0", "#ff9a4d"),
    },
    "moon_garden": {
        "sky": {0: "#0b0e30", 0.25: "#1b1d5c", 0.44: "#392f86", 0.58: "#694a9f", 0.68: "#a466a9", 0.76: "#d48cae"},
        "ridges": [("#7c55a2", "#9a68ad"), ("#4a3a86", "#64499a"), ("#2a2664", "#3a3078"), ("#171845", "#222058")],
        "layers": ["Hill", "Cypresses Hill", "Pavilion Hill", "Hill Flowers"],
        "air": "Fireflies",
        "neon": ("#6b4fd0", "#ff8ad0"),
    },
    "mountain_pass": {
        "sky": {0: "#0d1c3c", 0.25: "#1b3662", 0.44: "#3a5888", 0.56: "#73749f", 0.64: "#b3859c", 0.72: "#dfa090"},
        "ridges": [("#6d6f9c", "#a98ba6"), ("#3f4f80", "#7d7aa2"), ("#243862", "#35497a"), ("#122347", "#1a2e56")],
        "layers": ["Peaks", "Peaks Hill", "Pines Hut Hill", "Pines Hill"],
        "clouds": "#ffd3c4",
        "neon": ("#4d7bd0", "#8affe0"),
    },
    "city_roofs": {
        "sky": {0: "#0d0b26", 0.25: "#1e194d", 0.44: "#3c2e7a", 0.56: "#69438e", 0.65: "#a35889", 0.73: "#d67d80"},
        "ridges": [("#8a5090", "#8a4c8c"), ("#5a3780", "#643c86"), ("#35246a", "#432c74"), ("#1a1442", "#251a52")],
        "layers": ["Buildings", "ClockTower Buildings", "Buildings", "Cat"],
        "neon": ("#7a4fff", "#ff5f9a"),
    },
    "windmill_fields": {
        "sky": {0: "#28103a", 0.24: "#501c52", 0.42: "#853260", 0.54: "#b24f5b", 0.63: "#c76c4a", 0.71: "#e39a50"},
        "ridges": [("#a04a50", "#bf6850"), ("#7c3450", "#a8504e"), ("#53224a", "#7c364e"), ("#301440", "#4c2048")],
        "layers": ["Windmills Hill", "Windmills Furrows", "Windmills Furrows", "Pines Hill"],
        "clouds": "#ffcf8a",
        "neon": ("#c04fa0", "#ffd04d"),
    },
}


def Between(colours, share):
    """A colour on the way from one to another."""
    first, last = ([int(colour[i : i + 2], 16) for i in (1, 3, 5)] for colour in colours)
    return "#" + "".join(f"{round(a + (b - a) * share):02x}" for a, b in zip(first, last))


def Neon(place):
    """The same place as glowing outlines on near-black."""
    glow = place["neon"]
    dark = [("#0d0820", "#150c30"), ("#0a0719", "#110a27"), ("#080514", "#0d0820"), ("#05040c", "#090616")]
    look = {
        "sky": {0: "#05040c", 0.5: "#0b0820", 0.8: Between(("#0b0820", glow[0]), 0.3)},
        "ridges": dark,
        "lines": [Between(glow, n / 3) for n in range(4)],
        "clouds": None,
    }
    return place | look


def Draw(name, place):
    chance = Random(name)
    lines = place.get("lines", [None] * 4)
    parts = [
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{sky.WIDTH}" height="{sky.HEIGHT}">',
        sky.Light("lamplight", "#ffd28a"),
        f'<linearGradient id="lantern" x2="0" y2="1">{sky.Stops({0: "#f59a4c", 1: "#ffe6a0"})}</linearGradient>',
        sky.Sky(place),
        sky.Stars(chance),
    ]
    if "aurora" in place:
        parts.append(sky.Aurora(place["aurora"], chance))
    if place.get("clouds"):
        parts.append(sky.Clouds(place["clouds"], chance))
    for n, names in enumerate(place["layers"]):
        layer = ground.Layer(n, place["ridges"][n], lines[n], "#ffd67a", chance)
        parts += [(getattr(ground, piece, None) or getattr(pieces, piece))(layer) for piece in names.split()]
    if "air" in place:
        parts.append(getattr(sky, place["air"])(chance))
    return "".join(parts) + "</svg>"


SCENES = PLACES | {f"Neon/{name}": Neon(place) for name, place in PLACES.items()}


def Scene(name):
    return Draw(name.removeprefix("Neon/"), SCENES[name])
