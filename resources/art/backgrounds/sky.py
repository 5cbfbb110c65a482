"""What is above the horizon: the sky's colours, stars, the aurora and what drifts in the air."""

import math

WIDTH, HEIGHT = 1080, 2400


def Stops(colours):
    return "".join(f'<stop offset="{at}" stop-color="{colour}"/>' for at, colour in colours.items())


def Fading(colour, steps):
    return "".join(f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{light:.3f}"/>' for at, light in steps)


def Light(name, colour):
    """Light in mist: bright within, without an edge where it ends."""
    fading = ((r / 10, 0.7 * math.exp(-3.6 * (r / 10) ** 1.5) * (1 - r / 10)) for r in range(11))
    return f'<radialGradient id="{name}">{Fading(colour, fading)}</radialGradient>'


def Sky(look):
    return (
        f'<linearGradient id="sky" x2="0" y2="1">{Stops(look["sky"])}</linearGradient>'
        f'<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#sky)"/>'
    )


def Stars(chance):
    """Dense and small above, few towards the horizon; a handful shine with rays."""
    stars = []
    for i in range(230):
        x, y = chance.uniform(0, WIDTH), 1500 * chance.random() ** 1.5
        size, light = 0.8 + 1.9 * chance.random() ** 3, chance.uniform(0.25, 0.95) * (1 - y / 2000)
        colour = chance.choice(["#fff", "#fff", "#ffe9c9", "#cfd8ff"])
        stars.append(f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{size:.2f}" fill="{colour}" fill-opacity="{light:.2f}"/>')
        if i % 20 == 0 and y < 700 and abs(x - WIDTH / 2) > 280:
            r = chance.uniform(9, 16)
            # At the sides, below the answers: elsewhere it would look like a sign in a box or beside a number.
            side = 20 + 0.45 * min(x, WIDTH - x)
            x, y = side if x < WIDTH / 2 else WIDTH - side, 1085 + 0.17 * y
            stars.append(
                f'<path transform="translate({x:.1f} {y:.1f}) scale({r:.1f})" fill="#fff" fill-opacity=".55" '
                'd="M0 -1Q.08 -.08 1 0Q.08 .08 0 1Q-.08 .08 -1 0Q-.08 -.08 0 -1Z"/>'
            )
    return "".join(stars)


def Aurora(strength, chance):
    """Three curtains of light: rows of narrow upright rays that start on a wavy line and fade upwards."""
    ray = ((0, 0), (0.3, 0.1), (0.6, 0.4), (0.8, 0.85), (0.87, 0.9), (0.94, 0.45), (1, 0))
    parts = []
    for n, (colour, base, tall) in enumerate(zip(("#5cf0c8", "#57b8f0", "#9a7bff"), (850, 720, 1040), (470, 380, 400))):
        parts.append(f'<linearGradient id="ray{n}" x2="0" y2="1">{Fading(colour, ray)}</linearGradient>')
        phase = chance.uniform(0, 6)
        for x in range(0, WIDTH, 4):
            t = x / WIDTH
            y = base - 230 * t + 95 * math.sin(4.4 * t + phase) + 30 * math.sin(11 * t + 2 * phase)
            rays = math.sin(29 * t + phase) + 0.8 * math.sin(53 * t + 3 * phase) + 0.6 * math.sin(97 * t + 5 * phase)
            light = strength * (0.9, 0.6, 0.8)[n] * (0.4 + 0.6 * abs(math.sin(3.1 * t + phase))) * (0.78 + 0.09 * rays)
            height = tall * (1 + 0.07 * rays)
            parts.append(
                f'<rect x="{x}" y="{y - height:.1f}" width="4" height="{height:.1f}" fill="url(#ray{n})" '
                f'fill-opacity="{light:.3f}"/>'
            )
    return "".join(parts)


def Clouds(colour, chance):
    """Long thin banks with round tops and level feet."""
    parts = []
    for i in range(7):
        x, y, wide = chance.uniform(-150, 1000), 1130 + 70 * i + chance.uniform(-25, 25), chance.uniform(260, 520)
        tops = "".join(f"a{wide / 8:.0f} {chance.uniform(10, 30):.0f} 0 0 1 {wide / 4:.0f} 0" for _ in range(4))
        parts.append(
            f'<path d="M{x:.0f} {y:.0f}{tops}q14 12 -16 12H{x + 16:.0f}q-30 0 -16 -12Z" fill="{colour}" '
            f'fill-opacity="{chance.uniform(.1, .24):.2f}"/>'
        )
    return "".join(parts)


def Lanterns(chance, count=9):
    """Paper lanterns drift up from the hills at both sides; the higher, the smaller."""
    parts = []
    for i in range(count):
        side = chance.uniform(205, 250) if i < 2 else 35 + 120 * (i * 0.618 % 1)
        x = side if i % 2 else WIDTH - side
        y = 1245 + 50 * i if i < 2 else 1465 + 32 * i
        size = chance.uniform(0.75, 1.25) * (0.4 + 0.6 * i / count)
        parts.append(
            f'<g transform="translate({x:.0f} {y:.0f}) rotate({chance.uniform(-8, 8):.0f}) scale({size:.2f})">'
            '<circle r="110" fill="url(#lamplight)"/>'
            '<path d="M-17 -22Q0 -32 17 -22L13 20Q0 25 -13 20Z" fill="url(#lantern)"/>'
            '<ellipse cy="19" rx="11" ry="3.5" fill="#fff6d8"/></g>'
        )
    return "".join(parts)


def Fireflies(chance):
    parts = []
    for _ in range(46):
        x, y, r = chance.uniform(0, WIDTH), chance.uniform(1480, 2300), chance.uniform(1.6, 4)
        parts.append(
            f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{r * 8:.0f}" fill="url(#lamplight)"/>'
            f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{r:.1f}" fill="#fff0b8"/>'
        )
    return "".join(parts)


def Snow(chance):
    return "".join(
        f'<circle cx="{chance.uniform(0, WIDTH):.0f}" cy="{1000 + 1400 * chance.random() ** .7:.0f}" '
        f'r="{chance.uniform(1.5, 5):.1f}" fill="#fff" fill-opacity="{chance.uniform(.15, .6):.2f}"/>'
        for _ in range(170)
    )
