"""The pictures that players put together from pieces, as SVG: 896 units wide and high, a sight by lantern light each.

A piece is a quarter as wide and as high, so something is to be seen in every part of a picture.
"""

import math
from random import Random

SIDE = 896
INK = "#1a1440"
LAMP = ("#fffbe0", "#ffe59a", "#ffb54a")


class Pens:
    """Draws shapes and keeps the gradients that they use: "#fff@.5" is a colour that half shows what lies behind."""

    def __init__(self, name):
        self.chance = Random(name)
        self.gradients = {}

    def Paint(self, kind, place, colours):
        key = (kind, place, colours)
        if key not in self.gradients:
            stops = ""
            for i, colour in enumerate(colours):
                colour, _, light = colour.partition("@")
                at = i / (len(colours) - 1)
                stops += f'<stop offset="{at:.3f}" stop-color="{colour}" stop-opacity="{light or 1}"/>'
            name = f"paint{len(self.gradients)}"
            self.gradients[key] = (name, f'<{kind}Gradient id="{name}" {place}>{stops}</{kind}Gradient>')
        return f"url(#{self.gradients[key][0]})"

    def Fill(self, colour):
        """A colour, several from top to bottom, or several of a round thing that is lit from the upper left."""
        if isinstance(colour, str):
            return colour
        if colour[0] == "round":
            return self.Paint("radial", 'cx=".38" cy=".28" r=".8"', colour[1:])
        if colour[0] == "across":
            return self.Paint("linear", "", colour[1:])
        return self.Paint("linear", 'x2="0" y2="1"', colour)

    def Path(self, path, colour, more=""):
        return f'<path d="{path}" fill="{self.Fill(colour)}" {more}/>'

    def Line(self, path, colour, width, more=""):
        return (
            f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" '
            f'stroke-linejoin="round" {more}/>'
        )

    def Box(self, x, y, w, h, r, colour, more=""):
        return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{self.Fill(colour)}" {more}/>'

    def Oval(self, x, y, rx, ry, colour, more=""):
        return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{self.Fill(colour)}" {more}/>'

    def Dot(self, x, y, r, colour, more=""):
        return self.Oval(x, y, r, r, colour, more)

    def Glow(self, x, y, r, colour="#ffcf7a", light=0.7):
        fading = [f"{colour}@{light * share:.2f}" for share in (1, 0.42, 0.12, 0)]
        return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{self.Paint("radial", "", tuple(fading))}"/>'

    # What several pictures have.

    def Sky(self, *colours, stars=70, low=420):
        dots = "".join(
            self.Dot(
                f"{self.chance.uniform(0, SIDE):.0f}",
                f"{low * self.chance.random() ** 1.3:.0f}",
                f"{self.chance.uniform(1, 3.2):.1f}",
                "#fff",
                f'fill-opacity="{self.chance.uniform(0.3, 0.95):.2f}"',
            )
            for _ in range(stars)
        )
        return self.Box(0, 0, SIDE, SIDE, 0, colours) + dots

    def Moon(self, x, y, r, colours=("#ffffff", "#fff0d0", "#ffd8a0")):
        crescent = "M.15 -.99A1 1 0 1 1 -.99 .15A.82 .82 0 1 0 .15 -.99Z"
        return self.Glow(x, y, r * 3.6, "#fff0d0", 0.6) + At(x, y, self.Path(crescent, colours), r)

    def FullMoon(self, x, y, r):
        spots = ((-0.3, -0.2, 0.22), (0.3, 0.1, 0.3), (-0.2, 0.45, 0.16), (0.25, -0.5, 0.13))
        return (
            self.Glow(x, y, r * 2.6, "#fff0d0", 0.7)
            + self.Dot(x, y, r, ("round", "#fffdf0", "#ffeec4", "#f4cf94"))
            + "".join(self.Dot(x + a * r, y + b * r, s * r, "#e0b078", 'fill-opacity=".3"') for a, b, s in spots)
        )

    def Cloud(self, x, y, wide, colour, light=1):
        r = wide / 6
        tops = f"M{x} {y}a{r} {r * 0.9:.0f} 0 0 1 {r * 1.5:.0f} {-r * 0.8:.0f}a{r * 1.3:.0f} {r * 1.2:.0f} 0 0 1 "
        tops += f"{r * 2.4:.0f} {-r * 0.1:.0f}a{r} {r * 0.9:.0f} 0 0 1 {r * 2.1:.0f} {r * 0.9:.0f}Z"
        return self.Path(tops, colour, f'fill-opacity="{light}"')

    def Hill(self, colours, *heights):
        """A wavy crest through points at even distances, down to the lower edge."""
        step = SIDE / (len(heights) - 1)
        path = f"M0 {heights[0]}"
        for i, (here, there) in enumerate(zip(heights, heights[1:])):
            x = i * step
            path += f"C{x + step / 2:.0f} {here} {x + step / 2:.0f} {there} {x + step:.0f} {there}"
        return self.Path(path + f"V{SIDE}H0Z", colours)

    def Lantern(self, x, y, size=1, glow=190):
        body = (
            self.Glow(0, 78, glow)
            + self.Line("M-15 34A15 15 0 0 1 15 34M0 0V18", "#8a5a30", 5)
            + self.Path("M-12 32H12L30 48H-30Z", ("#ffd98a", "#b06a24"))
            + self.Path("M-28 48H28L34 108H-34Z", LAMP)
            + self.Path("M0 62C14 76 14 98 0 100C-14 98 -14 82 -5 76Q-1 72 0 62Z", "#ff9a3a")
            + self.Line("M-28 48L-34 108M28 48L34 108", "#a05e20", 5)
            + self.Box(-38, 106, 76, 13, 6, ("#ffd98a", "#b06a24"))
        )
        return At(x, y, body, size)

    def Pine(self, x, y, tall, colours):
        path = f"M{x - tall * 0.03:.0f} {y - tall * 0.2:.0f}h{tall * 0.06:.0f}V{y}h{-tall * 0.06:.0f}Z"
        for top, low, wide in ((0.6, 0.1, 0.25), (0.82, 0.36, 0.2), (1, 0.62, 0.145)):
            a, b, w = y - tall * top, y - tall * low, tall * wide
            path += f"M{x} {a:.0f}Q{x + w * 0.35:.0f} {(a + b) / 2:.0f} {x + w:.0f} {b:.0f}Q{x} {b + tall * 0.05:.0f} "
            path += f"{x - w:.0f} {b:.0f}Q{x - w * 0.35:.0f} {(a + b) / 2:.0f} {x} {a:.0f}Z"
        return self.Path(path, colours)

    def House(self, x, foot, w, h, wall, roof, lit=0):
        panes = "".join(
            self.Box(round(x + w * a - 9), foot - h + b, 18, 24, 3, "#ffe08a" if (i * 7 + lit) % 3 else "#2a2450")
            for i, (a, b) in enumerate((a, b) for b in range(22, int(h) - 34, 44) for a in (0.28, 0.72))
        )
        gable = f"M{x - 8} {foot - h}L{x + w / 2} {foot - h - w * 0.66:.0f}L{x + w + 8} {foot - h}Z"
        shade = self.Box(x + w - 8, foot - h, 8, h, 0, "#120a30", 'fill-opacity=".25"')
        return self.Box(x, foot - h, w, h, 0, wall) + self.Path(gable, roof) + panes + shade

    def Ripples(self, top, colour, count=44, light=0.28):
        waves = "".join(
            f"M{self.chance.uniform(-30, 860):.0f} {self.chance.uniform(top + 20, 890):.0f}"
            f"h{self.chance.uniform(40, 130):.0f}"
            for _ in range(count)
        )
        return self.Line(waves, colour, 4, f'stroke-opacity="{light}"')

    def Gleam(self, x, top, reach, wide=60, colour="#ffd98a"):
        """The light of something on water."""
        return "".join(
            self.Box(
                round(x - w / 2 + self.chance.uniform(-12, 12)),
                top + k * 17,
                round(w),
                5,
                2.5,
                colour,
                f'fill-opacity="{0.8 - k * 17 / reach * 0.7:.2f}"',
            )
            for k in range(reach // 17)
            for w in (self.chance.uniform(0.45, 1.2) * wide,)
        )

    def Fireflies(self, count, top, low):
        spots = [(self.chance.uniform(20, 876), self.chance.uniform(top, low)) for _ in range(count)]
        return "".join(
            self.Glow(f"{x:.0f}", f"{y:.0f}", 26, "#ffe9a4", 0.9) + self.Dot(f"{x:.0f}", f"{y:.0f}", 4, "#fff8d0")
            for x, y in spots
        )

    def Eyes(self, x, y, r, apart, iris=INK):
        return "".join(
            self.Dot(a, y, r, iris) + self.Dot(a - r * 0.3, y - r * 0.35, r * 0.34, "#fff")
            for a in (x - apart, x + apart)
        )

    def Cat(self, x, y, size=1, colour=INK):
        """Sits with its back to you."""
        body = "M-34 0C-44 -50 -28 -78 -20 -88Q-30 -104 -26 -132L-10 -118H12L28 -132Q32 -104 22 -88C32 -76 44 -48 34 0Z"
        return At(x, y, self.Path(body, colour) + self.Line("M30 -6Q70 -4 62 -40Q58 -56 70 -64", colour, 12), size)

    def Owl(self, x, y, size=1):
        """Its feet at 0."""
        face = self.Path(
            "M-44 -128Q-50 -84 -52 -60C-54 -20 -30 0 0 0C30 0 54 -20 52 -60Q50 -84 44 -128Q0 -104 -44 -128Z",
            ("round", "#b796f0", "#7c59c4", "#4a3088"),
        )
        eyes = "".join(
            self.Dot(a, -76, 23, "#f0e6ff")
            + self.Dot(a, -76, 15, "#ffb43a")
            + self.Dot(a, -76, 9, INK)
            + self.Dot(a - 3, -80, 3, "#fff")
            for a in (-20, 20)
        )
        belly = self.Path("M-24 -34Q0 -50 24 -34Q22 -6 0 -4Q-22 -6 -24 -34Z", "#e2d4fa")
        return At(x, y, face + belly + eyes + self.Path("M-7 -66H7L0 -50Z", "#ff9f3a"), size)

    def Fox(self, x, y, size=1):
        """Sits and looks at you, its feet at 0."""
        fur, white = ("round", "#ffb86a", "#f3843c", "#c9562a"), ("#fffaf0", "#f0d9c4")
        tail = self.Path("M30 -8C96 0 124 -50 96 -96C92 -60 70 -40 36 -40Z", fur) + self.Path(
            "M96 -96C104 -76 104 -62 98 -50Q84 -58 88 -72Z", "#fff3e0"
        )
        body = self.Path("M-44 0C-54 -60 -30 -104 0 -104C30 -104 54 -60 44 0Z", fur) + self.Path(
            "M-18 0Q-26 -54 0 -84Q26 -54 18 0Z", white
        )
        ear = self.Path("M-50 -132L-54 -186Q-50 -194 -42 -190L-12 -166Z", fur) + self.Path(
            "M-44 -144L-45 -172L-26 -158Z", "#4a2036"
        )
        head = self.Path(
            "M-56 -122C-56 -154 -30 -166 0 -166C30 -166 56 -154 56 -122C52 -100 20 -74 0 -70"
            "C-20 -74 -52 -100 -56 -122Z",
            fur,
        )
        cheek = self.Path("M-56 -122C-40 -126 -24 -116 -15 -102Q-6 -88 0 -86V-70C-20 -74 -52 -100 -56 -122Z", white)
        face = (
            head
            + cheek
            + At(0, 0, cheek, more="scale(-1 1)")
            + self.Eyes(0, -118, 8, 22)
            + self.Oval(0, -84, 9, 7, INK)
        )
        return At(x, y, tail + body + ear + At(0, 0, ear, more="scale(-1 1)") + face, size)


def At(x, y, body, size=1, turn=0, more=""):
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({size}) {more}">{body}</g>'


# ---------------------------------------------------------------- the pictures


def harbour(p):
    sea = 560
    walls = (
        (-20, sea, 104, 190, ("#d98a78", "#a0526a"), "#5a2a58"),
        (84, sea, 88, 250, ("#8aa0e0", "#5560a8"), "#2c2c6a"),
        (172, sea, 108, 170, ("#f0c078", "#c07a58"), "#7a3450"),
        (280, sea, 84, 214, ("#b48ad8", "#6e4f9c"), "#3a2a68"),
        (364, sea, 100, 136, ("#e0988a", "#a85a68"), "#5a2a58"),
    )
    half = lambda up: 38 - up * 0.0522
    stripe = (
        lambda up: f"M{-half(up):.1f} {-30 - up}H{half(up):.1f}L{half(up + 44):.1f} {-74 - up}H{-half(up + 44):.1f}Z"
    )
    tower = (
        p.Path("M0 -292L-780 -420V-150Z", ("across", "#fff0b4@0", "#fff0b4@.14", "#fff0b4@.6"))
        + p.Path("M-150 20Q-120 -30 -60 -30Q0 -50 70 -24Q130 -10 160 20Z", ("#4a3f78", "#1f1c4a"))
        + p.Path("M-38 -30L-26 -260H26L38 -30Z", ("across", "#ffffff", "#efe4f0", "#9a8cc0"))
        + "".join(p.Path(stripe(up), ("across", "#ff8a7a", "#d9485c", "#8a2448")) for up in (30, 118, 200))
        + p.Box(-36, -268, 72, 12, 4, "#2a2450")
        + p.Glow(0, -292, 130, "#ffe9a4", 1)
        + p.Box(-20, -312, 40, 46, 4, "#fff6cf")
        + p.Path("M-30 -310L0 -346L30 -310Z", "#d9485c")
    )
    sail = ("#fff6df", "#e0b8b0")
    ship = (
        p.Line("M-70 -30V-300M60 -30V-250", "#3a2238", 10)
        + p.Line("M-70 -290L-190 -40M-70 -290L60 -240L180 -50", "#3a2238", 3)
        + p.Path("M-150 -250Q-70 -232 6 -250Q-4 -190 10 -160Q-70 -140 -150 -160Q-136 -200 -150 -250Z", sail)
        + p.Path("M-158 -146Q-70 -126 14 -146Q4 -100 18 -76Q-70 -56 -162 -76Q-146 -110 -158 -146Z", sail)
        + p.Path("M22 -210Q70 -196 124 -210Q116 -160 128 -120Q70 -100 20 -120Q32 -160 22 -210Z", sail)
        + p.Path("M-70 -300L-24 -316L-70 -330Z", "#ff7f6a")
        + p.Path("M-200 -52L-150 -40H150L206 -66Q196 14 130 20H-130Q-190 12 -200 -52Z", ("#8a4a48", "#43223c"))
        + p.Line("M-190 -34L-148 -24H148L196 -44", "#f2b04a", 6)
        + "".join(p.Glow(a, -10, 26, "#ffd27a", 0.9) + p.Dot(a, -10, 7, "#ffe9a4") for a in (-120, -60, 0, 60, 120))
        + p.Lantern(196, -118, 0.44, 90)
    )
    return (
        p.Sky("#0c1248", "#2a2c80", "#6a4a9c", "#c8688c", "#ffb27a", low=330)
        + p.Moon(560, 150, 62)
        + p.Path(f"M300 {sea}Q460 470 600 512T900 480V{sea}Z", "#6a4488")
        + p.Box(0, sea, SIDE, 336, 0, ("#8a5a98", "#3a4494", "#182462", "#0c1440"))
        + p.Glow(220, 480, 420, "#ffb45a", 0.5)
        + "".join(p.House(*wall, i) for i, wall in enumerate(walls))
        + p.Line("M-10 226Q190 310 400 226", "#2a1c4c", 4)
        + "".join(p.Lantern(x, y, 0.3, 60) for x, y in ((60, 246), (150, 268), (240, 272), (330, 258)))
        + p.Box(-10, sea - 6, 500, 22, 4, ("#7a5a88", "#43305c"))
        + "".join(
            p.Gleam(x, sea + 16, reach) for x, reach in ((30, 150), (126, 190), (226, 150), (322, 170), (716, 230))
        )
        + p.Ripples(sea, "#a8b8ff")
        + At(742, sea + 24, tower)
        + At(500, 712, ship, 0.92)
        + p.Gleam(500, 738, 110, 240)
        + p.Box(0, 806, 420, 26, 4, ("#b9754a", "#7a4429"))
        + "".join(p.Box(x, 826, 20, 80, 4, "#43221f") for x in (30, 170, 310, 390))
        + p.Box(340, 690, 10, 120, 4, "#43221f")
        + p.Lantern(345, 660, 0.72)
        + p.Cat(110, 808, 0.9)
    )


def academy(p):
    """A school for whoever loves words. The game has this one itself."""
    stone, edge, roof = ("#d8a8a0", "#8a5a80"), ("#f0c8b4", "#a87890"), ("#4a3a80", "#2c2258")
    window = lambda x, y, w=34, h=62: p.Path(f"M{x} {y}V{y - h}a{w / 2} {w / 2} 0 0 1 {w} 0V{y}Z", LAMP) + p.Line(
        f"M{x + w / 2} {y}V{y - h - w / 2}M{x} {y - h * 0.45:.0f}h{w}", "#8a5a50", 4
    )
    wing = (
        p.Box(-310, -210, 620, 210, 0, stone)
        + p.Path("M-330 -210L-270 -290H270L330 -210Z", roof)
        + "".join(window(x, -40) + window(x, -132, 34, 30) for x in (-286, -232, -178, -124, 90, 144, 198, 252))
    )
    tower = (
        p.Box(-74, -420, 148, 420, 0, edge)
        + p.Path("M-92 -416L0 -560L92 -416Z", roof)
        + p.Line("M0 -560V-600", "#2c2258", 6)
        + p.Path("M0 -600L44 -586L0 -572Z", "#ff8a6a")
        + p.Glow(0, -340, 120, "#ffe9a4", 0.8)
        + p.Dot(0, -340, 48, "#8a5a50")
        + p.Dot(0, -340, 40, LAMP)
        + p.Line("M0 -340V-366M0 -340L18 -330", INK, 6)
        + window(-46, -170)
        + window(12, -170)
        + p.Path("M-38 0V-84a38 38 0 0 1 76 0V0Z", ("#8a4a3a", "#4a2430"))
        + p.Line("M0 0V-118", "#2c1428", 4)
    )
    tree = lambda x, y, size, *leaves: At(
        x,
        y,
        p.Path("M-14 0Q-4 -70 -10 -150H12Q6 -70 18 0Z", "#4a2a3c")
        + "".join(
            p.Dot(a, b, r, ("round", *leaves))
            for a, b, r in ((-48, -160, 56), (50, -166, 58), (0, -216, 66), (2, -150, 54))
        ),
        size,
    )
    hat = p.Path("M-60 -132L0 -156L60 -132L0 -108Z", "#2a2458") + p.Line("M46 -134V-100", "#ffcf66", 5)
    books = (
        p.Box(-92, -30, 184, 30, 6, ("#e0697a", "#9c3450"))
        + p.Box(-76, -58, 160, 28, 6, ("#58b4b0", "#2a6e78"))
        + p.Box(-84, -84, 150, 26, 6, ("#f6c060", "#c07a2a"))
        + p.Line("M-70 -15H60M-56 -44H50M-64 -71H40", "#fff6df", 4, 'stroke-opacity=".7"')
    )
    return (
        p.Sky("#14154e", "#3c3590", "#8a569c", "#e8888a", "#ffc890", low=380)
        + p.Moon(150, 130, 48)
        + p.Cloud(560, 210, 240, "#ffc0a0", 0.35)
        + p.Cloud(40, 330, 200, "#ffc0a0", 0.3)
        + p.Hill(("#7a4a8c", "#4a3478"), 500, 450, 490, 440, 500)
        + p.Glow(448, 520, 460, "#ffb45a", 0.5)
        + At(448, 640, wing + tower)
        + p.Hill(("#5a8a68", "#1f4a50"), 650, 636, 634, 636, 660)
        + p.Path("M410 636H486L640 896H250Z", ("#e8c09a", "#a8707a"))
        + tree(84, 700, 1.25, "#ffc46a", "#ec7a3c", "#a83c3a")
        + tree(820, 690, 1.15, "#ff9a7a", "#d9506a", "#84285a")
        + p.Line("M276 780V640M584 760V640", "#2c1c3c", 9)
        + p.Lantern(276, 560, 0.8)
        + p.Lantern(584, 570, 0.7, 160)
        + At(700, 866, books, 1.15)
        + At(694, 772, p.Owl(0, 0) + hat, 1.1)
        + "".join(
            p.Path("M0 0Q12 -16 28 -8Q18 10 0 0Z", colour, f'transform="translate({x} {y}) rotate({turn})"')
            for x, y, turn, colour in (
                (130, 820, 10, "#f6a04a"),
                (210, 860, 70, "#e0605a"),
                (60, 850, 140, "#ffc46a"),
                (360, 846, 20, "#e0605a"),
                (480, 872, 200, "#f6a04a"),
                (820, 830, 40, "#ffc46a"),
            )
        )
    )


def balloons(p):
    def balloon(x, y, size, light, deep, band):
        shape = (
            "M0 -200C-104 -200 -140 -120 -124 -50C-112 0 -50 50 -34 84H34C50 50 112 0 124 -50C140 -120 104 -200 0 -200Z"
        )
        return At(
            x,
            y,
            p.Glow(0, 40, 220, "#ffb45a", 0.55)
            + p.Path(shape, ("round", light, deep, band))
            + p.Path(
                "M0 -200C-50 -190 -62 -110 -52 -40C-46 10 -20 50 -14 84H14C20 50 46 10 52 -40C62 -110 50 -190 0 -200Z",
                ("#fff6df", "#f0c8a0"),
            )
            + p.Path(
                "M-84 -150Q-108 -118 -106 -80",
                "none",
                'stroke="#fff" stroke-opacity=".5" stroke-width="12" stroke-linecap="round"',
            )
            + p.Line("M-32 86L-26 128M32 86L26 128", "#6d3a26", 4)
            + p.Path("M0 88C12 100 10 114 0 116C-10 114 -12 102 0 88Z", "#fff0a0")
            + p.Path("M-32 126H32L26 172H-26Z", ("#c98655", "#7a4429"))
            + p.Line("M-29 140H29M-28 154H28", "#f0b880", 3, 'stroke-opacity=".6"'),
            size,
        )

    village = (
        (610, 716, 54, 70, ("#e0988a", "#a0526a"), "#5a2a58"),
        (672, 724, 60, 96, ("#8aa0e0", "#5560a8"), "#2c2c6a"),
        (740, 722, 58, 60, ("#f0c078", "#c07a58"), "#7a3450"),
    )
    return (
        p.Sky("#1a1c66", "#4a3c9c", "#a85aa0", "#ff9a8a", "#ffd49a", stars=50, low=300)
        + p.FullMoon(748, 150, 62)
        + p.Cloud(60, 420, 300, "#fff0e0", 0.4)
        + p.Cloud(560, 372, 260, "#fff0e0", 0.35)
        + p.Cloud(380, 110, 180, "#c8a0e0", 0.3)
        + p.Hill(("#a0609c", "#6a4488"), 560, 500, 570, 490, 560)
        + p.Hill(("#6f5aa4", "#3c3a80"), 640, 600, 660, 610, 580)
        + p.Hill(("#4f9a80", "#20586a"), 700, 740, 690, 716, 730)
        + p.Path("M380 720Q480 760 400 800T300 896H560Q480 820 540 780T420 716Z", ("#ffd0a0", "#7a84d0"))
        + p.Glow(690, 690, 180, "#ffb45a", 0.6)
        + "".join(p.House(*house, i) for i, house in enumerate(village))
        + p.Hill(("#2f7468", "#123c50"), 820, 850, 890, 880, 800)
        + "".join(
            p.Pine(x, y, tall, ("#3f8a74", "#123c50"))
            for x, y, tall in ((40, 850, 150), (110, 868, 110), (850, 840, 160), (780, 860, 110))
        )
        + balloon(690, 410, 0.52, "#9fe0d0", "#3fa8a0", "#1f6878")
        + balloon(530, 210, 0.36, "#ffd98a", "#f2a236", "#b0601a")
        + balloon(258, 330, 1.05, "#ffa08a", "#e0506a", "#8a2858")
    )


def campfire(p):
    flame = (
        p.Glow(0, -40, 420, "#ff9a3a", 0.75)
        + p.Path(
            "M0 -170C60 -110 74 -60 52 -20Q30 6 0 6Q-30 6 -52 -20C-70 -60 -30 -80 -26 -120Q-6 -110 0 -170Z",
            ("#ffb44a", "#f0603a"),
        )
        + p.Path("M4 -104C34 -70 36 -30 22 -10Q0 4 -22 -10C-34 -34 -4 -54 4 -104Z", ("#fff6c0", "#ffc84a"))
        + p.Line("M-70 14L66 -6M-66 -8L70 16", "#5a3024", 22)
        + p.Line("M-62 8L40 -6", "#c98655", 5, 'stroke-opacity=".6"')
    )
    tent = (
        p.Path("M0 -220L-190 0H190Z", ("#f6b45a", "#c0563a"))
        + p.Path("M0 -220L190 0H60Z", ("#c0563a", "#6d2a3a"))
        + p.Path("M0 -190L-56 0H52Z", ("#3a1c3c", "#5a2a3c"))
        + p.Glow(0, -40, 110, "#ffcf7a", 0.6)
        + p.Line("M0 -236V-216M-190 0L-230 14M190 0L228 14", "#e8c09a", 6)
    )
    return (
        p.Sky("#06142e", "#0f2c5a", "#22588a", "#5a8aa8", stars=110, low=430)
        + p.Moon(690, 130, 56)
        + p.Hill(("#3a6a94", "#28507c"), 420, 330, 420, 350, 440)
        + p.Path(
            "M196 352L224 330L262 366L240 372L226 358L208 374ZM640 372L672 350L706 384L684 386L668 374Z",
            "#dcecff",
            'fill-opacity=".8"',
        )
        + "".join(
            p.Pine(x, 520, tall, ("#2a6a7a", "#14405c"))
            for x, tall in (
                (20, 190),
                (90, 150),
                (160, 200),
                (240, 140),
                (650, 150),
                (720, 200),
                (800, 170),
                (870, 210),
            )
        )
        + p.Box(0, 500, SIDE, 130, 0, ("#4a86a8", "#1a4a74"))
        + p.Gleam(690, 510, 110, 90, "#fff0d0")
        + p.Ripples(500, "#a8d8ff", 18)
        + p.Hill(("#2a5a54", "#0c2838"), 600, 580, 606, 590, 610)
        + "".join(
            p.Pine(x, y, tall, ("#1f5a5c", "#0a2c40"))
            for x, y, tall in ((60, 680, 480), (170, 660, 330), (850, 690, 520))
        )
        + At(316, 720, tent)
        + At(590, 790, flame)
        + p.Path("M700 812Q760 786 850 800L856 840Q780 850 704 842Z", ("#8a5236", "#43221f"))
        + p.Oval(704, 827, 12, 16, "#e0b080")
        + p.Owl(800, 804, 0.9)
        + p.Fox(392, 858, 1.05)
        + p.Lantern(186, 560, 0.5, 120)
        + p.Fireflies(10, 560, 860)
    )


def treehouse(p):
    leaves = ("round", "#8ad07a", "#3f9468", "#1a5454")
    crown = (
        (150, 210, 130),
        (300, 130, 140),
        (480, 110, 150),
        (640, 160, 140),
        (750, 260, 110),
        (90, 320, 90),
        (450, 220, 130),
    )
    hut = (
        p.Box(-130, -150, 260, 150, 6, ("#d99a60", "#8a4f34"))
        + p.Line("M-130 -112H130M-130 -76H130M-130 -38H130", "#6d3a26", 3, 'stroke-opacity=".6"')
        + p.Path("M-164 -140L0 -256L164 -140Z", ("#e0697a", "#84285a"))
        + p.Line("M-128 -160H128M-84 -190H84", "#ff9aa0", 4, 'stroke-opacity=".4"')
        + p.Glow(-56, -84, 120, "#ffcf7a", 0.8)
        + p.Dot(-56, -84, 40, "#5a2f24")
        + p.Dot(-56, -84, 32, LAMP)
        + p.Line("M-56 -116V-52M-88 -84H-24", "#5a2f24", 5)
        + p.Path("M24 0V-84a34 34 0 0 1 68 0V0Z", ("#5a2f38", "#351a2c"))
        + p.Dot(80, -44, 5, "#ffcf66")
    )
    rungs = "".join(f"M560 {y}h56" for y in range(590, 850, 32))
    return (
        p.Sky("#15184e", "#33408e", "#6a6ab0", "#c890b0", "#ffc8a0", low=500)
        + p.Hill(("#6a78b4", "#44589a"), 640, 590, 640, 600, 650)
        + p.FullMoon(800, 520, 60)
        + p.Hill(("#3f7a88", "#1f4a68"), 720, 690, 710, 700, 680)
        + "".join(
            p.Pine(x, 730, tall, ("#34747c", "#1a4460")) for x, tall in ((30, 190), (110, 140), (780, 130), (860, 180))
        )
        + p.Hill(("#4a8a5c", "#17424a"), 800, 780, 790, 776, 800)
        + "".join(p.Dot(x, y + 30, r, ("round", "#4a9a6c", "#247058", "#12424a")) for x, y, r in crown)
        + p.Path(
            "M330 840Q390 700 372 540Q330 420 220 290L262 276Q360 380 404 470Q420 380 400 280H450"
            "Q450 400 474 460Q550 370 640 270L676 292Q560 420 508 550Q500 700 560 840"
            "Q440 800 330 840Z",
            ("#9c6244", "#43242c"),
        )
        + p.Line("M420 560Q430 680 400 780M470 540Q462 640 486 740", "#d99a60", 6, 'stroke-opacity=".35"')
        + "".join(p.Dot(*spot, leaves) for spot in crown)
        + p.Box(296, 560, 350, 22, 6, ("#e0a870", "#7a4429"))
        + p.Line("M320 580L400 660M620 580L520 670", "#6d3a26", 14)
        + At(452, 562, hut)
        + p.Line("M304 560V508M642 560V508M304 516H322M582 516H642", "#c98655", 8)
        + p.Line("M560 582V860M616 582V860" + rungs, "#f0cf9a", 7)
        + p.Cat(610, 562, 0.62)
        + p.Line("M60 400Q180 470 300 420M640 420Q740 480 850 400", "#3a2444", 4)
        + "".join(p.Lantern(x, y, 0.5, 110) for x, y in ((120, 430), (216, 440), (712, 442), (800, 428)))
        + p.Fox(188, 866, 1)
        + "".join(
            p.Line(f"M{x} {y}v34", "#2a6a4c", 5) + p.Dot(x, y, 13, ("round", *colours)) + p.Dot(x, y, 4, "#fff6c0")
            for x, y, colours in (
                (40, 830, ("#ffb0c8", "#e0507a")),
                (330, 840, ("#fff0b0", "#f2a236")),
                (700, 820, ("#c8b0ff", "#7c59c4")),
                (760, 846, ("#ffb0c8", "#e0507a")),
                (846, 824, ("#fff0b0", "#f2a236")),
            )
        )
        + p.Fireflies(9, 600, 880)
    )


def snowfall(p):
    rays = ""
    for colour, low, tall, shift in (("#5cf0c8", 330, 210, 0), ("#6ab8ff", 270, 190, 2), ("#a88aff", 370, 230, 4)):
        for x in range(0, SIDE, 8):
            y = low + 46 * math.sin(x / 150 + shift) + 14 * math.sin(x / 47 + shift)
            light = 0.34 * (0.5 + 0.5 * math.sin(x / 190 + 2 * shift)) * (0.8 + 0.2 * math.sin(x / 13 + shift))
            ray = (f"{colour}@0", f"{colour}@.3", f"{colour}@.9", f"{colour}@0")
            rays += p.Box(x, round(y - tall), 8, tall, 0, ray, f'fill-opacity="{light:.2f}"')
    snow = ("#ffffff", "#b8cdf4")
    cottage = (
        p.Glow(0, -80, 330, "#ffb45a", 0.6)
        + p.Box(70, -300, 44, 110, 4, ("#b0607a", "#6a3450"))
        + p.Box(64, -312, 56, 20, 8, snow)
        + p.Box(-150, -160, 300, 160, 4, ("#b87a5a", "#6a3c44"))
        + p.Line("M-150 -120H150M-150 -80H150M-150 -40H150", "#4a2434", 3, 'stroke-opacity=".5"')
        + p.Path(
            "M-196 -146L0 -300L196 -146Q176 -122 150 -140Q120 -116 90 -138Q50 -112 10 -138"
            "Q-30 -116 -70 -138Q-110 -114 -150 -138Q-180 -124 -196 -146Z",
            snow,
        )
        + "".join(
            p.Box(x, -112, 66, 66, 6, LAMP)
            + p.Line(f"M{x + 33} -112v66M{x} -79h66", "#5a2f38", 5)
            + p.Box(x - 6, -48, 78, 12, 6, "#eef4ff")
            for x in (-122, 60)
        )
        + p.Path("M-30 0V-84a30 30 0 0 1 60 0V0Z", ("#3f8a80", "#1f4a58"))
        + p.Dot(0, -78, 17, "none", 'stroke="#e0506a" stroke-width="8"')
    )
    snowman = (
        p.Oval(0, -4, 90, 16, "#5a78b8", 'fill-opacity=".5"')
        + p.Dot(0, -58, 64, ("round", "#ffffff", "#e6eeff", "#9cb4e4"))
        + p.Dot(0, -150, 46, ("round", "#ffffff", "#e6eeff", "#9cb4e4"))
        + p.Path("M-42 -122Q0 -94 42 -122L40 -104Q0 -78 -40 -104Z", "#e0506a")
        + p.Path("M20 -106L46 -50L24 -46L8 -98Z", "#c03a5a")
        + p.Eyes(0, -160, 6, 16)
        + p.Path("M0 -152L44 -142L0 -138Z", "#ff9a3a")
        + p.Box(-52, -196, 104, 12, 5, "#2a2458")
        + p.Box(-32, -248, 64, 56, 6, ("#4a3f88", "#2a2458"))
        + p.Box(-32, -208, 64, 12, 0, "#ffcf66")
        + p.Line("M-58 -84L-112 -128M-96 -114L-98 -138M58 -84L106 -110", "#5a3a3c", 7)
    )
    lights = lambda x, y, tall: "".join(
        p.Glow(x + tall * a, y - tall * b, 20, colour, 0.9) + p.Dot(x + tall * a, y - tall * b, 6, colour)
        for a, b, colour in (
            (0, 0.8, "#ffe08a"),
            (-0.1, 0.6, "#ff9aa0"),
            (0.1, 0.52, "#9ae0ff"),
            (-0.14, 0.34, "#ffe08a"),
            (0.02, 0.36, "#b0ffb0"),
            (0.17, 0.22, "#ff9aa0"),
            (-0.06, 0.16, "#9ae0ff"),
        )
    )
    return (
        p.Sky("#0a1238", "#16306a", "#34609c", "#8aa8d0", stars=90, low=440)
        + rays
        + p.Hill(("#7a98d0", "#5a78b8"), 480, 420, 500, 430, 470)
        + "".join(
            p.Pine(x, 540, tall, ("#8ab0d8", "#3a5c98"))
            for x, tall in ((30, 130), (100, 170), (190, 120), (730, 130), (800, 180), (870, 140))
        )
        + p.Hill(("#c8dcff", "#7a98d0"), 560, 520, 540, 530, 570)
        + p.Pine(110, 690, 400, ("#4a8a90", "#1c4a68"))
        + lights(110, 690, 400)
        + At(520, 700, cottage)
        + p.Hill(("#f4f8ff", "#8aa8dc"), 690, 680, 700, 690, 670)
        + p.Path("M490 698Q470 760 400 800T340 896H560Q520 830 560 780T548 698Z", "#7a94cc", 'fill-opacity=".55"')
        + At(724, 850, snowman)
        + p.Fox(190, 850, 1)
        + p.Lantern(400, 716, 0.6, 140)
        + "".join(
            p.Dot(
                f"{p.chance.uniform(0, SIDE):.0f}",
                f"{p.chance.uniform(0, SIDE):.0f}",
                f"{p.chance.uniform(2, 6):.1f}",
                "#fff",
                'fill-opacity=".75"',
            )
            for _ in range(90)
        )
    )


def windmill(p):
    sail = p.Path("M6 -40H52V-226H6Z", ("#fff6df", "#f0c8a0"), 'fill-opacity=".92"') + p.Line(
        "M0 0V-236M52 -40V-226" + "".join(f"M0 {-y}H52" for y in range(40, 240, 31)), "#6d3a26", 6
    )
    mill = (
        p.Path("M-92 0L-58 -300H58L92 0Z", ("across", "#fff0dc", "#f0c8a8", "#a86a78"))
        + p.Path("M-68 -296Q0 -400 68 -296Z", ("#e0697a", "#84285a"))
        + p.Box(-74, -304, 148, 16, 6, "#6d3050")
        + p.Box(-108, -96, 216, 14, 5, ("#c98655", "#6d3a26"))
        + p.Line("M-104 -96V-130H104V-96M-52 -96V-130M0 -96V-130M52 -96V-130", "#8a5236", 6)
        + p.Glow(0, -200, 110, "#ffcf7a", 0.7)
        + p.Path("M-20 -170V-210a20 20 0 0 1 40 0V-170Z", LAMP)
        + p.Path("M-28 0V-54a28 28 0 0 1 56 0V0Z", ("#6d3a3a", "#43222c"))
        + At(
            0,
            -322,
            "".join(At(0, 0, sail, 1, turn) for turn in (28, 118, 208, 298))
            + p.Dot(0, 0, 17, ("round", "#ffd98a", "#b06a24")),
        )
    )

    def tulips(y, size, gap, *colours):
        flower = p.Line("M0 0V-46", "#3f8a5c", 7) + p.Path(
            "M0 -14Q-24 -30 -22 -56Q-4 -40 0 -14ZM0 -10Q22 -24 24 -46Q6 -36 0 -10Z", "#4f9a60"
        )
        bloom = "M-20 -82L-9 -70L0 -88L9 -70L20 -82Q28 -44 0 -40Q-28 -44 -20 -82Z"
        return "".join(
            At(x + (i % 2) * 8, round(y + 10 * math.sin(x / 90)), flower + p.Path(bloom, colours), size)
            for i, x in enumerate(range(-10, 920, gap))
        )

    return (
        p.Sky("#2a1c66", "#6a3c94", "#c85a88", "#ff946a", "#ffd890", stars=30, low=240)
        + p.Glow(170, 430, 360, "#fff0b0", 0.9)
        + p.Dot(170, 430, 70, ("#fff8d8", "#ffcf7a"))
        + p.Cloud(30, 250, 260, "#ffd0b0", 0.5)
        + p.Cloud(600, 140, 280, "#ffb0a0", 0.4)
        + p.Cloud(330, 330, 170, "#ffe0c0", 0.5)
        + p.Line(
            "M300 190q14 -14 26 0q12 -14 26 0M372 150q10 -10 20 0q10 -10 20 0M250 130q10 -10 20 0q10 -10 20 0",
            "#4a2458",
            5,
        )
        + p.Hill(("#b0608c", "#7a4484"), 500, 470, 500, 460, 510)
        + At(140, 530, mill, 0.3)
        + p.Hill(("#8a6a9c", "#4f4a84"), 540, 560, 530, 550, 520)
        + At(596, 620, mill, 1.12)
        + p.Hill(("#6aa86a", "#2a6a5c"), 640, 622, 610, 606, 630)
        + tulips(690, 0.6, 30, "#ffe08a", "#f2a236")
        + tulips(748, 0.8, 38, "#ffb0c8", "#e0507a")
        + tulips(818, 1.05, 50, "#ff9a7a", "#d9384c")
        + tulips(896, 1.35, 62, "#d8c0ff", "#7c59c4")
        + p.Fox(252, 852, 0.95)
    )


def night_train(p):
    arches = "".join(f"M{x} 720V560a46 46 0 0 1 92 0V720Z" for x in range(-60, 900, 128))
    wheel = lambda x, r: p.Dot(x, -r, r, "#2a1c40") + p.Dot(x, -r, r - 6, "#e0506a") + p.Dot(x, -r, r * 0.3, "#ffcf66")
    engine = (
        p.Path("M120 -60L188 -6H120Z", "#c03a5a")
        + p.Box(-90, -112, 220, 74, 34, ("#58b4a8", "#1f5a68"))
        + p.Box(-130, -168, 90, 134, 8, ("#e0697a", "#8a2c54"))
        + p.Box(-142, -182, 114, 20, 8, "#4a1c3c")
        + p.Box(-114, -148, 54, 48, 6, LAMP)
        + p.Path("M70 -108L62 -176H106L98 -108Z", ("#4a3f78", "#241c4a"))
        + p.Path("M0 -110Q0 -144 22 -144Q44 -144 44 -110Z", "#ffcf66")
        + p.Line("M-30 -112V-40M20 -112V-40M76 -112V-40", "#ffcf66", 5)
        + p.Glow(134, -78, 80, "#fff0b0", 1)
        + p.Dot(132, -78, 14, "#fffbe0")
        + p.Box(-136, -44, 272, 16, 5, "#2a1c40")
        + wheel(-96, 26)
        + wheel(-24, 26)
        + wheel(42, 26)
        + wheel(102, 18)
    )
    car = lambda *wall: (
        p.Box(-96, -136, 192, 104, 12, wall)
        + p.Box(-104, -150, 208, 22, 10, "#2c2258")
        + "".join(p.Box(x, -116, 40, 46, 6, LAMP) for x in (-84, -32, 20))
        + p.Box(-96, -54, 192, 7, 0, "#ffcf66")
        + p.Line("M-116 -36H116", "#2a1c40", 10)
        + wheel(-62, 18)
        + wheel(62, 18)
    )
    smoke = "".join(
        p.Dot(x, y, r, ("round", "#ffffff", "#cfc4f0", "#8a7cc0"), f'fill-opacity="{light}"')
        for x, y, r, light in (
            (736, 274, 22, 0.95),
            (700, 240, 32, 0.9),
            (644, 212, 42, 0.8),
            (570, 196, 50, 0.65),
            (480, 190, 52, 0.45),
            (388, 186, 46, 0.3),
        )
    )
    return (
        p.Sky("#0c0e3c", "#232468", "#4a3f94", "#8a5ca8", "#d888a8", stars=110, low=420)
        + p.FullMoon(196, 176, 96)
        + p.Hill(("#6a4f9c", "#4a3c88"), 430, 330, 440, 360, 400)
        + p.Hill(("#4a4488", "#2c2f70"), 520, 470, 540, 480, 450)
        + "".join(
            p.Pine(x, y, tall, ("#3c4a8c", "#20285c"))
            for x, y, tall in (
                (30, 560, 150),
                (90, 570, 200),
                (820, 560, 190),
                (870, 560, 150),
                (450, 560, 110),
                (500, 560, 140),
            )
        )
        + p.Box(0, 690, SIDE, 206, 0, ("#4a4a9c", "#14184c"))
        + p.Gleam(196, 700, 190, 170, "#fff0d0")
        + p.Path(f"M-10 448H906V730H-10Z{arches}", ("#b08ab8", "#4a3a78"), 'fill-rule="evenodd"')
        + p.Line("M-10 456H906", "#e8c8dc", 10)
        + p.Line("M-10 480H906", "#3a2c60", 4, 'stroke-opacity=".5"')
        + At(118, 446, car("#f0b060", "#b0603a"))
        + At(342, 446, car("#8a9ae0", "#4a50a0"))
        + At(566, 446, car("#e0889a", "#98406c"))
        + smoke
        + At(770, 446, engine, 0.82)
        + "".join(p.Gleam(x, 740, 120, 90) for x in (118, 342, 566, 790))
        + p.Ripples(720, "#a8b0ff", 26)
        + p.Path("M560 812H800Q780 856 740 858H620Q580 856 560 812Z", ("#a86a4a", "#4a2438"))
        + p.Line("M560 812H800", "#f0b880", 7)
        + p.Cat(650, 814, 0.7)
        + p.Line("M748 812V700Q748 684 730 686", "#5a3024", 7)
        + p.Lantern(726, 688, 0.5, 130)
        + p.Gleam(680, 862, 34, 200)
    )


def lily_pond(p):
    pad = lambda x, y, w: p.Oval(x, y + w * 0.05, w, w * 0.3, "#0f4450") + p.Path(
        f"M{x} {y}L{x + w * 0.8:.0f} {y - w * 0.17:.0f}A{w} {w * 0.29:.0f} 0 1 1 {x + w * 0.5:.0f} {y - w * 0.25:.0f}Z",
        ("#8ad07a", "#2a7a60"),
    )

    def lotus(x, y, size, *petal):
        leaf = "M0 0Q-30 -44 0 -92Q30 -44 0 0Z"
        petals = "".join(At(0, 0, p.Path(leaf, petal), 1, turn) for turn in (-78, 78, -52, 52, -26, 26, 0))
        return At(x, y, p.Glow(0, -40, 120, "#ffd0e0", 0.5) + petals + p.Dot(0, -16, 12, "#ffcf66"), size)

    skin = ("round", "#c6f09a", "#7cc45e", "#3f8a46")
    frog = (
        p.Path("M-92 0C-120 -50 -70 -70 -56 -40M92 0C120 -50 70 -70 56 -40", skin)
        + p.Path("M-72 0C-84 -70 -50 -110 0 -110C50 -110 84 -70 72 0Z", skin)
        + p.Path("M-40 0C-50 -50 -24 -76 0 -76C24 -76 50 -50 40 0Z", "#eaffc8")
        + p.Oval(-84, 0, 38, 13, "#5aa84e")
        + p.Oval(84, 0, 38, 13, "#5aa84e")
        + p.Dot(-44, -188, 32, skin)
        + p.Dot(44, -188, 32, skin)
        + p.Path(
            "M-92 -140C-92 -186 -44 -190 0 -190C44 -190 92 -186 92 -140C92 -100 50 -84 0 -84"
            "C-50 -84 -92 -100 -92 -140Z",
            skin,
        )
        + "".join(p.Dot(x, -190, 21, "#fffdf0") for x in (-44, 44))
        + p.Eyes(0, -188, 13, 44)
        + p.Line("M-52 -130Q0 -94 52 -130", "#2a5a3c", 7)
        + p.Oval(-66, -130, 14, 9, "#f0a08a", 'fill-opacity=".7"')
        + p.Oval(66, -130, 14, 9, "#f0a08a", 'fill-opacity=".7"')
        + p.Path("M-40 -214L-50 -262L-22 -240L0 -272L22 -240L50 -262L40 -214Q0 -202 -40 -214Z", ("#ffe59a", "#e08a2a"))
    )
    reeds = "".join(
        p.Line(f"M{x} 900Q{x + lean * 0.3:.0f} {900 - tall * 0.6:.0f} {x + lean} {900 - tall}", "#1f6a5c", 9)
        + p.Box(x + lean - 12, 900 - tall - 70, 24, 84, 12, ("#a86a44", "#5a2f2c"))
        for x, tall, lean in (
            (30, 420, 14),
            (86, 300, -10),
            (140, 210, 18),
            (860, 460, -16),
            (806, 330, 10),
            (752, 190, -12),
        )
    )
    fly = (
        p.Path("M0 0Q-60 -50 -84 -20Q-60 8 0 4ZM0 0Q50 -60 80 -36Q60 0 0 4Z", "#d8f4ff", 'fill-opacity=".75"')
        + p.Line("M-4 -10L26 62", "#58b4d8", 9)
        + p.Dot(-8, -14, 11, "#2a6a98")
    )
    return (
        p.Sky("#0a1c44", "#153c6c", "#2a6a88", "#6ab0a0", stars=80, low=330)
        + p.FullMoon(448, 190, 108)
        + p.Hill(("#2a6a7c", "#1a4a68"), 400, 350, 420, 360, 400)
        + "".join(
            p.Dot(x, 400, r, ("round", "#3a8a80", "#1f5c68", "#123f54"))
            for x, r in ((20, 90), (130, 70), (230, 50), (680, 54), (780, 80), (880, 96))
        )
        + p.Box(0, 420, SIDE, 476, 0, ("#5aa0a8", "#1f5a80", "#0a2450"))
        + p.Gleam(448, 436, 210, 220, "#fff0d0")
        + p.Ripples(430, "#b0f0f0", 34)
        + "".join(
            pad(*spot)
            for spot in (
                (210, 520, 70),
                (650, 500, 60),
                (760, 590, 90),
                (110, 640, 100),
                (448, 780, 250),
                (770, 800, 110),
                (130, 830, 110),
            )
        )
        + lotus(232, 516, 0.55, "#ffffff", "#f0b0d0")
        + lotus(770, 580, 0.85, "#ffe0ec", "#e0608c")
        + lotus(112, 628, 0.95, "#fff6df", "#f2a25a")
        + lotus(776, 792, 1.1, "#ffffff", "#c08ae0")
        + At(440, 770, frog, 1.12)
        + p.Lantern(610, 676, 0.85)
        + reeds
        + At(250, 330, fly, 0.8, -12)
        + At(690, 350, fly, 0.55, 16)
        + p.Fireflies(14, 380, 860)
    )


def observatory(p):
    stars = ((80, 260), (160, 190), (250, 220), (300, 130), (390, 100), (350, 240))
    signs = p.Line("M" + "L".join(f"{x} {y}" for x, y in stars) + "L250 220", "#b8c8ff", 3, 'stroke-opacity=".5"')
    signs += "".join(p.Glow(x, y, 26, "#d8e4ff", 0.9) + p.Dot(x, y, 6, "#fff") for x, y in stars)
    comet = (
        p.Path("M0 0L-330 -150Q-200 -60 -190 -40Z", ("across", "#8ad8ff@0", "#c8f0ff@.8"))
        + p.Glow(0, 0, 80, "#c8f0ff", 1)
        + p.Dot(0, 0, 15, "#fff")
    )
    dome = (
        p.Glow(0, -120, 360, "#ffb45a", 0.45)
        + At(
            20,
            -300,
            p.Box(-44, -210, 64, 240, 10, ("across", "#fff0b4", "#f0b04a", "#a85f1c"))
            + p.Box(-52, -226, 80, 30, 8, ("#ffe9a8", "#b96a1e"))
            + p.Oval(-12, -226, 34, 9, "#9ae0ff"),
            1,
            -34,
        )
        + p.Path("M-170 -190A170 170 0 0 1 170 -190Z", ("round", "#c8f0e0", "#58a8a8", "#1f5a78"))
        + p.Path("M-60 -190Q-70 -300 -44 -354L16 -360Q-10 -290 0 -190Z", "#1c1c50")
        + p.Line(
            "M-120 -230Q-112 -300 -70 -330M60 -190Q62 -290 40 -352M120 -190Q116 -270 84 -326",
            "#e8fff4",
            5,
            'stroke-opacity=".35"',
        )
        + p.Box(-184, -196, 368, 26, 8, ("#ffe9a8", "#b96a1e"))
        + p.Box(-164, -170, 328, 170, 4, ("across", "#e8d8f0", "#a890c8", "#5a4a8c"))
        + "".join(p.Path(f"M{x} -56V-96a22 22 0 0 1 44 0V-56Z", LAMP) for x in (-136, -72, 92))
        + p.Path("M0 0V-84a34 34 0 0 1 68 0V0Z", ("#8a4a3a", "#4a2430"))
    )
    return (
        p.Sky("#070a2c", "#171c5c", "#3a3490", "#7a4ca0", "#d07aa8", stars=190, low=560)
        + p.Path("M-20 620Q300 330 916 60V250Q420 420 60 700Z", "#b8a0ff", 'fill-opacity=".08"')
        + signs
        + At(700, 190, comet)
        + At(
            800,
            420,
            p.Glow(0, 0, 130, "#ffcf9a", 0.6)
            + p.Dot(0, 0, 46, ("round", "#ffe0b0", "#f09a6a", "#a04a70"))
            + p.Path("M-84 18A86 22 -14 0 0 84 -22A92 30 -14 0 1 -84 18Z", "#ffe6c0"),
        )
        + p.Hill(("#5a4a9c", "#3a3480"), 640, 560, 640, 590, 620)
        + p.Hill(("#3a4a8c", "#1f2860"), 700, 720, 650, 700, 680)
        + "".join(
            p.Pine(x, y, tall, ("#34508c", "#182458"))
            for x, y, tall in ((40, 750, 210), (110, 760, 150), (820, 760, 180), (872, 760, 230))
        )
        + p.Hill(("#4a7a8c", "#142c54"), 800, 760, 716, 740, 800)
        + At(452, 746, dome, 0.98)
        + p.Path("M470 744Q500 790 440 830T420 896H560Q560 840 570 810T534 744Z", "#d8b0b8", 'fill-opacity=".7"')
        + p.Fox(232, 850, 1.05)
        + p.Owl(694, 846, 0.85)
        + p.Lantern(790, 760, 0.8)
        + p.Fireflies(8, 760, 880)
    )


def market(p):
    def stall(x, y, size, stripe, deep, goods):
        awning = "".join(
            p.Path(
                f"M{-150 + i * 50} -230H{-100 + i * 50}L{-114 + i * 57} -140a28 22 0 0 1 -57 0Z",
                (stripe, deep) if i % 2 else ("#fff6df", "#e8c8a0"),
            )
            for i in range(6)
        )
        fruit = "".join(
            p.Dot(-130 + i * 26 + (row % 2) * 13, -62 - row * 20, 15, ("round", *goods[(i // 4) % len(goods)]))
            for row in range(2)
            for i in range(10)
        )
        return At(
            x,
            y,
            p.Box(-150, -210, 300, 150, 0, "#2c1838", 'fill-opacity=".8"')
            + p.Glow(0, -130, 220, "#ffb45a", 0.8)
            + fruit
            + p.Box(-164, -56, 328, 56, 6, ("#d99a60", "#7a4429"))
            + p.Line("M-164 -30H164M-80 -56V0M0 -56V0M80 -56V0", "#5a2f24", 3, 'stroke-opacity=".5"')
            + p.Line("M-156 0V-200M156 0V-200", "#8a5236", 12)
            + awning
            + p.Lantern(-90, -150, 0.42, 90)
            + p.Lantern(90, -150, 0.42, 90),
            size,
        )

    walls = (
        (-30, 560, 130, 300, ("#a88ad0", "#6a4f9c"), "#3a2a68"),
        (100, 560, 116, 230, ("#e0988a", "#a0526a"), "#5a2a58"),
        (216, 560, 126, 330, ("#8aa0e0", "#5560a8"), "#2c2c6a"),
        (342, 560, 110, 210, ("#f0c078", "#c07a58"), "#7a3450"),
        (560, 560, 112, 260, ("#8ac0b8", "#44788c"), "#24486a"),
        (672, 560, 120, 340, ("#e08a9a", "#984a78"), "#5a2a58"),
        (792, 560, 124, 250, ("#f0c078", "#c07a58"), "#7a3450"),
    )
    red, green, gold, plum = (
        ("#ff9a8a", "#e0384c"),
        ("#d0f08a", "#6aa83c"),
        ("#ffe59a", "#f2a236"),
        ("#d8b0ff", "#7c4ab0"),
    )
    stones = "".join(
        p.Oval(
            x + (row % 2) * 40,
            640 + row * row * 7 + row * 12,
            30 + row * 4,
            8 + row * 1.5,
            "#ffe0c0",
            'fill-opacity=".1"',
        )
        for row in range(7)
        for x in range(-20, 940, 80)
    )
    return (
        p.Sky("#15124a", "#3a2c84", "#84489c", "#e07a90", "#ffc090", low=260)
        + p.Moon(504, 150, 54)
        + p.Hill(("#7a4a94", "#5a3c84"), 420, 400, 440, 400, 420)
        + "".join(p.House(*wall, i) for i, wall in enumerate(walls))
        + p.Box(0, 556, SIDE, 340, 0, ("#a8688c", "#3a2458"))
        + stones
        + p.Line("M-10 210Q230 330 452 250T906 200M-10 330Q260 420 500 350T906 330", "#2a1c4c", 4)
        + "".join(
            p.Lantern(x, y, 0.44, 90)
            for x, y in (
                (90, 246),
                (210, 276),
                (330, 278),
                (560, 216),
                (690, 200),
                (810, 196),
                (60, 350),
                (190, 376),
                (400, 372),
                (620, 322),
                (770, 313),
            )
        )
        + stall(450, 640, 0.62, "#8ad0c0", "#2a7a80", (plum, green))
        + stall(186, 770, 1.06, "#ff9a8a", "#c03a5a", (red, gold, green))
        + stall(716, 780, 1.1, "#ffcf7a", "#e0802a", (green, plum, red))
        + p.Cat(452, 868, 1, "#20143c")
        + At(
            330,
            862,
            p.Path("M-60 -54H60L48 0H-48Z", ("#c98655", "#6d3a26"))
            + "".join(p.Dot(x, -62, 20, ("round", *red)) for x in (-38, 0, 38)),
        )
        + At(
            590,
            872,
            p.Path("M-44 -70H44L34 0H-34Z", ("#8a9ae0", "#4a50a0"))
            + "".join(
                p.Line(f"M0 -66L{x} -130", "#3f8a5c", 5) + p.Dot(x, -136, 19, ("round", *colour))
                for x, colour in ((-44, gold), (0, plum), (44, red))
            ),
        )
    )


def whale(p):
    back, belly = ("#7ab4ec", "#3460b4", "#1c2f78"), ("#f4f8ff", "#a8c0ec")
    body = (
        p.Path(
            "M-300 240C-330 60 -240 -150 -20 -210C120 -240 220 -180 250 -96C262 -50 240 -10 190 6C90 30 10 90 -40 240Z",
            back,
        )
        + p.Path("M250 -96C262 -50 240 -10 190 6C90 30 10 90 -40 240H-150C-120 100 20 -30 250 -96Z", belly)
        + p.Line(
            "M206 -56Q60 10 -50 240M230 -30Q90 30 -10 190M160 -66Q0 0 -90 240", "#7a98d0", 5, 'stroke-opacity=".6"'
        )
        + p.Path("M-40 60Q-20 170 70 210Q90 120 30 40Z", ("#4a78c8", "#24408c"))
        + p.Line("M246 -96Q200 -70 150 -74", "#1c2f78", 7)
        + p.Dot(136, -108, 13, INK)
        + p.Dot(132, -113, 5, "#fff")
        + p.Line("M-170 -90Q-90 -170 30 -186", "#d8ecff", 12, 'stroke-opacity=".4"')
    )
    spray = "".join(
        p.Dot(f"{x:.0f}", f"{y:.0f}", f"{r:.0f}", "#e8f6ff", f'fill-opacity="{light:.2f}"')
        for _ in range(70)
        for x, r, light in ((p.chance.uniform(60, 560), p.chance.uniform(3, 12), p.chance.uniform(0.4, 0.95)),)
        for y in (630 - (1 - ((x - 310) / 260) ** 2) * p.chance.uniform(0, 130),)
    )
    foam = (
        "M30 660Q60 590 110 634Q140 560 200 616Q250 560 310 610Q370 560 420 616Q480 570 510 632"
        "Q570 600 600 660Q300 720 30 660Z"
    )
    boat = (
        p.Path("M-120 -40H120Q100 24 50 26H-50Q-100 24 -120 -40Z", ("#e0697a", "#84285a"))
        + p.Line("M-120 -40H120", "#ffd0a0", 8)
        + p.Line("M0 -44V-260", "#6d3a26", 9)
        + p.Path("M10 -250Q110 -170 104 -64H10Z", ("#fff6df", "#f0b898"))
        + p.Path("M-10 -220Q-70 -140 -76 -64H-10Z", ("#ffe0b0", "#e09a7a"))
        + p.Lantern(-104, -134, 0.55, 130)
    )
    return (
        p.Sky("#080c36", "#1c2470", "#3f4aa4", "#7a70c0", "#e0a0b8", stars=120, low=440)
        + p.FullMoon(600, 230, 130)
        + p.Cloud(20, 170, 230, "#a8a8f0", 0.35)
        + p.Cloud(640, 400, 260, "#f0c0d0", 0.3)
        + p.Hill(("#5a58a8", "#3f4494"), 560, 530, 570, 560, 520)
        + p.Box(0, 560, SIDE, 336, 0, ("#6a78c8", "#2c3c94", "#0c1448"))
        + p.Gleam(640, 570, 180, 220, "#fff0d0")
        + p.Ripples(570, "#b8c8ff", 50)
        + At(330, 440, body)
        + p.Path(foam, ("#ffffff", "#7a98e0"))
        + spray
        + p.Path(f"M0 720Q110 690 220 720T450 720T680 720T910 720V{SIDE}H0Z", ("#3a54b0", "#0f1a58"))
        + At(712, 760, boat, 1.05)
        + p.Fox(760, 722, 0.62)
        + p.Path(f"M0 800Q120 770 240 800T480 796T720 800T960 800V{SIDE}H0Z", ("#2a3c94", "#080e3c"))
        + p.Line(
            "M60 830q40 -16 80 0M250 850q50 -18 100 0M480 836q40 -16 80 0M640 866q50 -18 100 0M130 876q40 -14 80 0",
            "#a8b8ff",
            5,
            'stroke-opacity=".4"',
        )
    )


def reading_nook(p):
    books = (
        ("#e0697a", "#98345c"),
        ("#58b4b0", "#2a6470"),
        ("#f6c060", "#b86a2a"),
        ("#8a9ae0", "#4a4a98"),
        ("#a8d08a", "#4a8058"),
        ("#c89ae8", "#6a4498"),
    )

    def shelf(x, y, wide):
        row, at = "", x + 8
        while at < x + wide - 34:
            w, h = p.chance.randrange(20, 36), p.chance.randrange(84, 122)
            colour = p.chance.choice(books)
            row += p.Box(at, y - h, w, h, 4, colour) + p.Line(
                f"M{at + 5} {y - h + 18}h{w - 10}M{at + 5} {y - 20}h{w - 10}", "#ffe9b0", 4, 'stroke-opacity=".7"'
            )
            at += w + 2
        return row + p.Box(x, y, wide, 16, 3, ("#c98655", "#5a2f24"))

    view = (
        p.Box(0, 0, 400, 420, 0, ("#0f1450", "#3c3a90", "#a868a8", "#f0a090"))
        + "".join(p.Dot(p.chance.randrange(10, 390), p.chance.randrange(10, 220), 2.2, "#fff") for _ in range(40))
        + p.Moon(280, 110, 48)
        + p.Path("M0 330Q100 270 200 320T400 300V420H0Z", "#6a4a94")
        + p.Path("M0 370Q120 330 240 366T400 350V420H0Z", ("#4a6a90", "#24406c"))
        + "".join(
            p.Pine(x, 392, tall, ("#3a6088", "#1a3058")) for x, tall in ((30, 120), (80, 90), (360, 130), (316, 84))
        )
    )
    frame = p.Line("M0 0H400V420H0ZM200 0V420M0 200H400", "#e0a870", 18) + p.Line("M-4 -8H404", "#ffd8a0", 5)
    curtain = "M-70 -40H50Q60 120 10 250Q-10 330 -30 450H-90Z"
    cat = (
        p.Path("M-130 0C-150 -80 -60 -112 20 -100C100 -96 130 -50 120 0Z", ("round", "#ffc48a", "#ee8a48", "#a84c34"))
        + p.Line("M110 -10Q160 -20 150 -60Q140 -84 120 -70", "#ee8a48", 22)
        + p.Path("M-142 -78L-146 -132L-112 -110H-82L-52 -134L-50 -78Z", "#ee8a48")
        + p.Oval(-96, -66, 54, 44, ("round", "#ffc48a", "#ee8a48", "#c8663c"))
        + p.Line("M-122 -70q10 10 20 0M-90 -70q10 10 20 0M-104 -48q8 8 16 0", "#4a2030", 5)
        + p.Path("M-102 -58H-90L-96 -51Z", "#e0506a")
        + p.Line("M-10 -98L-4 -70M30 -98L32 -70M66 -88L62 -62", "#a84c34", 9, 'stroke-opacity=".6"')
    )
    candle = (
        p.Glow(0, -150, 240, "#ffb45a", 0.9)
        + p.Box(-18, -110, 36, 110, 6, ("#fff8e4", "#e8c8a0"))
        + p.Path("M0 -176C18 -150 14 -122 0 -120C-14 -122 -18 -146 0 -176Z", ("#fff6c0", "#ff9a3a"))
        + p.Oval(0, 0, 46, 12, ("#ffe9a8", "#b96a1e"))
    )
    book = p.Path(
        "M0 -10Q-60 -44 -130 -20V30Q-60 10 0 40Q60 10 130 30V-20Q60 -44 0 -10Z", ("#fffdf0", "#ecd0a0")
    ) + p.Line(
        "M0 -10V40M-110 -8Q-60 -22 -22 -2M-110 10Q-60 -4 -22 16M110 -8Q60 -22 22 -2M110 10Q60 -4 22 16", "#b8885a", 4
    )
    cup = (
        p.Path("M-36 -50H36Q34 0 0 0Q-34 0 -36 -50Z", ("#ffffff", "#a8c0e8"))
        + p.Line("M36 -40Q62 -40 54 -20Q46 -8 28 -12", "#c8d8f4", 8)
        + p.Line("M-12 -66q-12 -16 0 -30t0 -30M14 -66q-12 -16 0 -30t0 -30", "#fff", 5, 'stroke-opacity=".5"')
    )
    return (
        p.Box(0, 0, SIDE, SIDE, 0, ("#4a2a5c", "#6a3a5c", "#43243c"))
        + p.Glow(448, 420, 640, "#ffa04a", 0.5)
        + "".join(shelf(-10, y, 220) + shelf(690, y, 220) for y in (150, 300, 450, 600))
        + At(248, 110, view + frame)
        + p.Path(curtain, ("across", "#e0697a", "#a83a64", "#e0697a"), 'transform="translate(238 100)"')
        + p.Path(curtain, ("across", "#e0697a", "#a83a64", "#e0697a"), 'transform="translate(658 100) scale(-1 1)"')
        + p.Line("M150 66H746", "#e8b060", 14)
        + p.Lantern(448, 84, 0.85)
        + p.Box(190, 548, 516, 30, 6, ("#f0b880", "#8a4f34"))
        + p.Box(206, 578, 484, 130, 0, ("#8a4f44", "#5a2f34"))
        + p.Path("M214 548Q220 500 270 504H620Q680 500 682 548Z", ("#8ad0c0", "#2a7078"))
        + At(460, 524, cat, 1.15)
        + p.Path("M0 740H896V896H0Z", ("#c07a4a", "#5a2f24"))
        + p.Line("M0 742H896", "#f4ba84", 8)
        + At(420, 816, book, 1.2)
        + At(166, 836, candle)
        + At(700, 850, cup, 1.2)
        + p.Owl(806, 770, 0.9)
    )


PAINTINGS = {
    draw.__name__: draw
    for draw in (
        academy, harbour, balloons, campfire, treehouse, snowfall, windmill, night_train, lily_pond, observatory, market,
        whale, reading_nook,
    )
}  # fmt: skip


def Scene(name):
    pens = Pens(name)
    body = PAINTINGS[name](pens)
    gradients = "".join(text for _, text in pens.gradients.values())
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{SIDE}" height="{SIDE}"><defs>{gradients}</defs>{body}</svg>'
    )
