"""What stands on a layer of ground, or in the water."""

from ground import Glow, Shape
from sky import WIDTH, Stops


def PinePath(x, y, height):
    path = f"M{x - height * .025:.1f} {y - height * .2:.1f}h{height * .05:.1f}V{y + 12:.1f}h{-height * .05:.1f}Z"
    for top, low, wide in ((0.58, 0.1, 0.24), (0.8, 0.36, 0.2), (1, 0.62, 0.145)):
        top, low, wide = y - height * top, y - height * low, height * wide
        middle = (top + low) / 2
        path += (
            f"M{x:.1f} {top:.1f}Q{x + wide * .35:.1f} {middle:.1f} {x + wide:.1f} {low:.1f}"
            f"Q{x:.1f} {low + height * .05:.1f} {x - wide:.1f} {low:.1f}"
            f"Q{x - wide * .35:.1f} {middle:.1f} {x:.1f} {top:.1f}Z"
        )
    return path


def Pines(layer, count=(14, 26, 20, 12), tall=(30, 50, 90, 160), open=430):
    trees = []
    for _ in range(count[layer.n]):
        x = open * layer.chance.random() ** 1.6  # woods at the sides leave the middle open
        x = x if layer.chance.random() < 0.5 else WIDTH - x
        trees.append((layer.chance.uniform(0.65, 1.2) * tall[layer.n], x))
    return "".join(layer.Draw(PinePath(x, layer.Top(x) + 4, height)) for height, x in sorted(trees, reverse=True))


def Forest(layer):
    return Pines(layer, (44, 34, 20, 9), (150, 260, 400, 620), (560, 540, 400, 190)[layer.n])


def SnowyPines(layer):
    parts = []
    for i in range((0, 16, 11, 7)[layer.n]):
        x = layer.chance.choice((1, -1)) * 330 * layer.chance.random() ** 1.4 % WIDTH
        height, y = layer.chance.uniform(0.7, 1.2) * (0, 70, 120, 210)[layer.n], layer.Top(x) + 4
        snow = 'd="M0 0l11 20q-5 -4 -11 0q-6 4 -11 0Z" fill="#e6eeff" fill-opacity=".8"'
        caps = "".join(f'<path transform="translate(0 {-top})" {snow}/>' for top in (58, 80, 100))
        tree = Shape(PinePath(x, y, height), layer.deep if layer.line else "#2c4470", layer.line, 2)
        parts.append((height, tree + layer.Piece(x, y, f"{height / 100:.2f}", caps)))
    return "".join(body for _, body in sorted(parts, reverse=True))


def House(layer, x, size, roof=None):
    walls, top = "M-44 14V-42H40V14Z", "M-62 -40L-4 -98L58 -40Z"
    return layer.Piece(
        x,
        layer.Top(x) + 4,
        size,
        Glow(-20, 190)
        + Shape("M14 -70V-104H32V-50Z" + walls, layer.deep, layer.line)
        + Shape(top, roof or layer.deep, layer.line)
        + layer.Window((-32, -32, 22, 24), (8, -32, 22, 24))
        + f'<path d="M-21 -32v24M-32 -20h22M19 -32v24M8 -20h22" stroke="{layer.deep}" stroke-width="3"/>',
    )


def Cottage(layer):
    return House(layer, 190, 1.15)


def Village(layer):
    """Snow on every roof, a church in the middle of it."""
    snow = layer.deep if layer.line else "#eaf1ff"
    if layer.n == 1:
        church = (
            Glow(-40, 220)
            + Shape("M-30 10V-120H14V10ZM14 10V-54H86V10Z", "#33406f", layer.line)
            + Shape("M-40 -118L-8 -216L24 -118ZM10 -52L30 -88H74L96 -52Z", snow, layer.line)
            + layer.Window((-15, -100, 14, 26), (-15, -52, 14, 26), (30, -38, 12, 24), (58, -38, 12, 24))
        )
        return (
            layer.Piece(180, layer.Top(180) + 4, 1, church)
            + House(layer, 60, 0.8, snow)
            + House(layer, 330, 0.7, snow)
            + House(layer, 960, 0.85, snow)
            + House(layer, 840, 0.65, snow)
        )
    return House(layer, 90, 1.2, snow)


def Boats(layer):
    """Rowing boats with a lantern each, and their light on the water."""
    boat = (
        Glow(-30, 150)
        + '<path d="M-8 30h16l-3 120h-10Z" fill="#ffd28a" fill-opacity=".16"/>'
        + Shape("M-74 0H74Q58 32 30 34H-34Q-62 30 -74 0Z", layer.deep, layer.line)
        + f'<path d="M46 2V-62Q46 -74 30 -72" fill="none" stroke="{layer.line or layer.deep}" stroke-width="5"/>'
        '<path d="M20 -70Q30 -78 40 -70L37 -46H23Z" fill="url(#lantern)"/>'
    )
    return "".join(
        layer.Piece(x, y, size, boat) for x, y, size in ((120, 1742, 0.62), (985, 1756, 0.7), (190, 2040, 1.25))
    )


def Reeds(layer):
    stems = ""
    for i in range(34):
        x = layer.chance.uniform(-10, 240) if i % 2 else WIDTH - layer.chance.uniform(-10, 200)
        tall, lean = layer.chance.uniform(120, 330), layer.chance.uniform(-40, 40)
        middle = 2400 - tall / 2
        stems += f"M{x:.0f} 2420Q{x:.0f} {middle:.0f} {x + lean:.0f} {2280 - tall:.0f}"
        stems += f"Q{x + 8:.0f} {middle:.0f} {x + 9:.0f} 2420Z"
    return Shape(stems, layer.deep, layer.line, 1)


def Lighthouse(layer):
    beam = '<path d="M0 -318L-1100 -470V-250Z" fill="url(#beam)"/>'
    rock = Shape("M-170 30Q-150 -30 -80 -34Q-40 -70 20 -60Q90 -60 120 -20Q190 0 260 30Z", layer.deep, layer.line)
    tower = Shape("M-34 -50L-22 -290H22L34 -50Z", "#e9dcd8" if not layer.line else layer.deep, layer.line)
    bands = (
        ""
        if layer.line
        else '<path d="M-31 -110L-28 -165H28L31 -110ZM-25.500 -220L-23 -270H23L25.500 -220Z" fill="#c2506a"/>'
    )
    top = Shape("M-30 -290H30V-300H-30ZM-24 -338L0 -366L24 -338Z", layer.deep, layer.line) + layer.Window(
        (-15, -338, 30, 38)
    )
    return (
        f'<linearGradient id="beam"><stop offset="0" stop-color="#ffe9b0" stop-opacity="0"/><stop offset="1" '
        f'stop-color="#ffe9b0" stop-opacity=".34"/></linearGradient>'
        + layer.Piece(888, 1665, 0.95, beam + Glow(-318, 200) + rock + tower + bands + top)
    )


def Ships(layer):
    """At anchor with their sails taken in."""
    ink = layer.line or layer.deep
    hull = Shape("M-130 -26Q-60 -6 96 -14L150 -34Q130 30 88 34H-96Q-122 20 -130 -26Z", layer.deep, layer.line)
    ropes = "M-62 -262L-128 -26M34 -310L150 -34M34 -310L-62 -130M-62 -262L34 -120"
    masts = "M-62 -14V-262M34 -14V-310M-106 -190H-18M-98 -120H-26M-20 -236H88M-12 -150H80"
    sails = (
        "M-18 -232Q34 -206 86 -232L84 -222Q34 -190 -16 -222ZM-104 -186Q-62 -164 -20 -186L-22 -176Q-62 -150 -102 -176Z"
    )
    ship = hull + layer.Window((-90, 0, 12, 9), (-64, 2, 12, 9), (-38, 3, 12, 9))
    ship += f'<path d="{ropes}" stroke="{ink}" stroke-width="2.5"/><path d="{sails}" fill="{ink}"/>'
    ship += f'<path d="{masts}" stroke="{ink}" stroke-width="7" stroke-linecap="round"/>'
    return layer.Piece(690, 1722, 0.3, ship) + layer.Piece(150, 1790, 1.05, ship)


def Pier(layer):
    posts = "".join(f"M{x} 2420V{2078 - 14 * (i % 2)}h26V2420Z" for i, x in enumerate(range(20, 1080, 170)))
    lamps = "".join(
        layer.Piece(
            x,
            2100,
            1,
            Glow(-150, 170) + f'<path d="M0 0V-138" stroke="{layer.line or layer.deep}" stroke-width="8"/>'
            '<path d="M-13 -168Q0 -178 13 -168L10 -138H-10Z" fill="url(#lantern)"/>',
        )
        for x in (120, 800)
    )
    return lamps + Shape(posts, layer.deep, layer.line) + Shape("M-20 2104H1100V2136H-20Z", layer.deep, layer.line)


def Mesas(layer):
    return layer.Draw(
        "M-20 1760V1500L14 1490H150L176 1530L190 1610H236L262 1760ZM850 1760L872 1600H900L914 1470L930 1462H1020"
        "L1034 1560H1060L1100 1580V1760Z",
        3,
    )


def Camp(layer):
    ink = layer.line or layer.deep
    tent = Glow(-40, 220) + Shape("M0 -120Q-40 -40 -118 10H118Q40 -40 0 -120Z", layer.deep, layer.line)
    tent += '<path d="M0 -96Q-6 -40 -34 10H34Q6 -40 0 -96Z" fill="url(#lantern)"/>'
    tent += f'<path d="M0 -118V-146l30 9l-30 10" fill="{layer.deep}" stroke="{ink}" stroke-width="4"/>'
    return layer.Piece(60, 1958, 0.7, tent) + layer.Piece(180, 1984, 0.95, tent)


def Cacti(layer):
    """Drawn with one thick round pen."""
    parts = []
    for x, y, size in {2: ((1020, 1970, 0.7), (900, 1985, 0.5)), 3: ((985, 2080, 1.5),)}[layer.n]:
        path = "M0 20V-150M0 -50H-34Q-44 -50 -44 -62V-104M0 -74H32Q42 -74 42 -86V-122"
        pen = f'fill="none" stroke-linecap="round" d="{path}"'
        body = f'<path {pen} stroke="{layer.line or layer.deep}" stroke-width="30"/>'
        if layer.line:
            body += f'<path {pen} stroke="{layer.deep}" stroke-width="25"/>'
        parts.append(layer.Piece(x, y, size, body))
    return "".join(parts)


def Cypresses(layer):
    parts = ""
    for i in range(22):
        x = 430 * layer.chance.random() if i % 2 else WIDTH - 430 * layer.chance.random()
        y, tall = layer.Top(x) + 8, layer.chance.uniform(110, 260)
        wide, foot, middle, top = tall * 0.19, tall * 0.13, y - tall * 0.5, y - tall
        parts += f"M{x:.0f} {top:.0f}C{x + wide:.0f} {middle:.0f} {x + foot:.0f} {y:.0f} {x:.0f} {y:.0f}"
        parts += f"C{x - foot:.0f} {y:.0f} {x - wide:.0f} {middle:.0f} {x:.0f} {top:.0f}Z"
    return layer.Draw(parts)


def Pavilion(layer):
    roof = "M-120 0H120V22H-120ZM-128 -150Q-70 -170 0 -250Q70 -170 128 -150Z"
    posts = "M-104 0V-150h12V0ZM-42 0V-150h12V0ZM30 0V-150h12V0ZM92 0V-150h12V0Z"
    body = Glow(-90, 300) + Shape(roof, layer.deep, layer.line) + Shape(posts, layer.deep, layer.line, 2)
    body += f'<path d="M0 -250V-276" stroke="{layer.line or layer.deep}" stroke-width="6"/>'
    body += f'<circle cy="-280" r="8" fill="{layer.light}"/>'
    body += '<path d="M-13 -128Q0 -138 13 -128L10 -98H-10Z" fill="url(#lantern)"/>'
    return layer.Piece(150, layer.Top(150) - 4, 1, body)


def Flowers(layer):
    """Large blossoms in the corners, small ones between."""
    parts, green = [], f'fill="{layer.deep}" stroke="{layer.line or layer.deep}" stroke-width="5"'
    leaf = f'<path d="M0 0Q-8 90 2 330M-2 90q-44 -10 -52 -52q44 0 52 52M0 130q40 -6 50 -48q-42 0 -50 48" {green}/>'
    petals = "".join(f'<ellipse cy="-19" rx="11" ry="19" transform="rotate({a})"/>' for a in range(0, 360, 60))
    for i in range(40):
        x = 520 * layer.chance.random() ** 1.5
        x = x if i % 2 else WIDTH - x
        size = layer.chance.uniform(0.5, 1) * (0.45 + 0.75 * abs(x - 540) / 540)
        y = layer.Top(x) - 30 * size + layer.chance.uniform(-60, 90)
        colour = layer.chance.choice(("#f6a7c8", "#ffd9a0", "#c9b0ff", "#f2809f"))
        look = (
            f'fill="none" stroke="{colour}" stroke-width="3"' if layer.line else f'fill="{colour}" fill-opacity=".85"'
        )
        flower = f'{leaf}<g {look}>{petals}</g><circle r="9" fill="#fff0b8"/>'
        parts.append((y, layer.Piece(x, y, f"{size:.2f}", flower)))
    return "".join(body for _, body in sorted(parts))


def Buildings(layer):
    """Gabled and flat houses side by side; every third window is lit."""
    chance, x, parts = layer.chance, -30, []
    base = (1640, 1790, 1950, 2150)[layer.n]
    while x < WIDTH:
        wide = chance.uniform(90, 150) * (1 + 0.28 * layer.n)
        side = abs(x + wide / 2 - 540) / 540
        top = base - chance.uniform(20, 90) - 130 * side
        kind = chance.randrange(4)
        roof = (
            f"L{x + wide / 2:.0f} {top - wide * .5:.0f}L{x + wide:.0f} {top:.0f}",
            f"V{top - 26:.0f}H{x + wide:.0f}V{top:.0f}",
            f"L{x + wide * .2:.0f} {top - wide * .42:.0f}H{x + wide * .8:.0f}L{x + wide:.0f} {top:.0f}",
            f"Q{x + wide / 2:.0f} {top - wide * .7:.0f} {x + wide:.0f} {top:.0f}",
        )[kind]
        chimney = f"M{x + wide * .68:.0f} {top}V{top - wide * .52:.0f}h{wide * .13:.0f}V{top:.0f}Z"
        parts.append(Shape(chimney + f"M{x:.0f} 2420V{top:.0f}{roof}V2420Z", f"url(#ground{layer.n})", layer.line, 2))
        pane = 11 + 4 * layer.n
        for row in range(6):
            for column in range(3):
                if chance.random() < 0.3:
                    parts.append(
                        layer.Window(
                            (
                                round(x + wide * (0.2 + 0.25 * column)),
                                round(top + pane * (1.4 + 2.6 * row)),
                                pane,
                                round(pane * 1.4),
                            )
                        )
                    )
        x += wide + chance.choice((0, 0, 6))
    return (
        f'<linearGradient id="ground{layer.n}" gradientUnits="userSpaceOnUse" x2="0" y1="{base - 220}" '
        f'y2="{base + 240}">'
        f'{Stops({0: layer.lit, 1: layer.deep})}</linearGradient>' + "".join(parts)
    )


def ClockTower(layer):
    walls = "M-44 300V-150H-54V-166H54V-150H44V300ZM-50 -166L0 -290L50 -166Z"
    body = Shape(walls, layer.deep, layer.line) + Glow(-104, 150)
    body += f'<circle cy="-104" r="30" fill="{layer.light}"/><path d="M0 -104V-124M0 -104L12 -96" '
    body += f'stroke="{layer.deep}" stroke-width="5" stroke-linecap="round"/>'
    return layer.Piece(112, 1650, 1, body + layer.Window((-9, -50, 18, 34), (-9, 10, 18, 34)))


def Cat(layer):
    """Sits on the nearest roof and looks at the moon."""
    roof = Shape("M560 2420L900 2040L1120 2240V2420Z", layer.deep, layer.line)
    body = "M-30 0Q-44 -54 -10 -84Q-18 -104 -14 -128L0 -114H18L32 -128Q38 -98 22 -82Q42 -40 34 0Z"
    tail = f'fill="none" stroke="{layer.line or layer.deep}" stroke-width="11" stroke-linecap="round"'
    cat = f'<path d="M-26 -4Q-76 -6 -72 -52Q-70 -74 -86 -80" {tail}/>' + Shape(body, layer.deep, layer.line, 2)
    return roof + layer.Piece(900, 2052, 1, cat)


def Windmills(layer):
    parts, ink = [], layer.line or layer.deep
    slats = "".join(f"M4 {-y}H34" for y in range(44, 160, 16))
    sail = f'<path d="M0 10V-156M34 -44V-156{slats}" fill="none" stroke="{ink}" stroke-width="5"/>'
    if not layer.line:
        sail += f'<path d="M4 -44H34V-156H4Z" fill="{ink}" fill-opacity=".45"/>'
    for x, size, turn in {0: ((300, 0.5, 10), (770, 0.42, 40)), 1: ((925, 1.05, 28),), 2: ((140, 1.3, 14),)}[layer.n]:
        # Those of the near ones turn: they are a picture of their own.
        sails = "".join(f'<g transform="rotate({turn + a})">{sail}</g>' for a in range(0, 360, 90) if layer.n == 0)
        body = (
            Shape("M-46 20L-28 -142H28L46 20Z", layer.deep if layer.line else layer.lit, layer.line)
            + ("" if layer.line else f'<path d="M6 -142H28L46 20H14Z" fill="{layer.deep}" fill-opacity=".45"/>')
            + Shape("M-35 -140Q0 -204 35 -140Z", layer.deep, layer.line)
            + layer.Window((-9, -96, 18, 22), (-11, -34, 22, 40))
        )
        parts.append(
            layer.Piece(x, layer.Top(x), size, Glow(-30, 170) + body + f'<g transform="translate(0 -150)">{sails}</g>')
        )
    return "".join(parts)


def Hut(layer):
    return House(layer, 150, 1.15)
