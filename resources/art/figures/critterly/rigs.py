"""The few bodies that all pets share: dog, cat, small and plump, bird, lizard, and a fish in its bowl.

A figure's foot is at 0 0; it is about 400 high and looks at you. All have the same names for the same parts, so that one
file of movements serves them all.
"""

from pens import At, Both, Box, Coat, Dot, Down, Flip, Limb, Line, Oval, P, Part, Round, Soft, Whole

DARK = "#2a1636"

# ---------------------------------------------------------------- faces


def Eye(x, y, r, iris=()):
    if not iris:
        return (
            Oval(x, y, r * 0.9, r, Down("#1c0e2c", DARK, "#4a2236"))
            + Oval(x + r * 0.05, y + r * 0.5, r * 0.66, r * 0.42, Round("#ffb24e", "#f0803a@.6", "#f0803a@0"))
            + Oval(x - r * 0.26, y - r * 0.36, r * 0.32, r * 0.38, "#fffbea")
            + Dot(x + r * 0.36, y + r * 0.1, r * 0.13, "#ffe9b4")
        )
    return (
        Oval(x, y, r * 0.98, r * 1.04, DARK)
        + Oval(x, y + r * 0.04, r * 0.84, r * 0.9, Down(*iris))
        + Oval(x, y + r * 0.02, r * 0.5, r * 0.72, "#1c0e2c")
        + Oval(x - r * 0.28, y - r * 0.36, r * 0.28, r * 0.34, "#fffbea")
        + Dot(x + r * 0.34, y + r * 0.36, r * 0.14, "#fff", 'fill-opacity=".8"')
    )


def Gaze(x, y, r, iris=(), lid=DARK):
    """Both eyes, open, and closed for a blink."""
    shut = Both(Line(f"M{x - r * 0.8:g} {y}Q{x:g} {y + r * 0.9:g} {x + r * 0.8:g} {y}", lid, r * 0.3))
    return Part("eyes-open", 0, y, Eye(-x, y, r, iris) + Eye(x, y, r, iris)) + Part("eyes-closed", 0, y, shut, hidden=True)


def Nose(x, y, r, colour=DARK):
    return P(
        f"M{x - r} {y - r * 0.3:g}Q{x - r} {y - r * 0.8:g} {x} {y - r * 0.8:g}T{x + r} {y - r * 0.3:g}"
        f"Q{x + r * 0.8:g} {y + r * 0.5:g} {x} {y + r * 0.8:g}"
        f"Q{x - r * 0.8:g} {y + r * 0.5:g} {x - r} {y - r * 0.3:g}Z",
        colour,
    ) + Oval(x - r * 0.3, y - r * 0.4, r * 0.34, r * 0.2, "#fff", 'fill-opacity=".75"')


def Smile(x, y, w, colour, width=4.5):
    """The two small bows below a nose."""
    bow = f"Q{x - w * 0.5:g} {y + w * 0.75:g} {x} {y}Q{x + w * 0.5:g} {y + w * 0.75:g} {x + w} {y}"
    return Line(f"M{x - w} {y}{bow}", colour, width)


def Blush(x, y, colour="#ff7a6a", r=19):
    return Both(Soft(x, y, r, r * 0.66, colour, 0.62))


# ---------------------------------------------------------------- ears


def Flop(fill):
    lobe = "M48 -306C78 -330 120 -316 138 -280C158 -240 162 -190 138 -178C112 -168 98 -200 92 -236C88 -262 70 -284 48 -306Z"
    return P(lobe, fill)


def Prick(fill, inside, tip=0, lean=0):
    """A pointed ear, higher by tip."""
    outer = f"M24 -292C30 -340 66 {-396 - tip} 92 {-396 - tip}C118 {-394 - tip} 124 -316 106 -252Z"
    inner = f"M50 -288C56 -326 76 {-368 - tip} 91 {-368 - tip}C106 {-364 - tip} 108 -316 98 -270Z"
    return At(0, 0, P(outer, fill) + P(inner, inside), 1, lean)


def BatEar(fill, inside):
    return P(Limb((52, -282, 30), (80, -334, 36), (96, -386, 21)), fill) + P(
        Limb((62, -290, 16), (83, -336, 21), (94, -376, 10)), inside
    )


def RoundEar(x, y, r, fill, inside):
    return Dot(x, y, r, fill) + Dot(x - 2, y + 3, r * 0.68, inside)


def Ears(right, left=""):
    return Part("ear-left", -76, -280, left or Flip(right)) + Part("ear-right", 76, -280, right)


def LopEars(right, left=""):
    return Part("lop-left", -70, -292, left or Flip(right)) + Part("lop-right", 70, -292, right)


# ---------------------------------------------------------------- bodies


def Sitting(coat, sock, bib, shade, over=""):
    """On the haunches, with straight front legs."""
    trunk = Whole(-186, (44, -186, 62, -150, 68, -108), (76, -66, 72, -20, 60, 0), (40, 6, 16, 4, 0, 4))
    haunch = Oval(62, -40, 38, 42, coat) + Oval(66, -9, 36, 15, sock)
    leg = Coat(Limb((24, -112, 20), (25, -60, 20), (25, -14, 21)), coat, Oval(25, -2, 40, 30, sock)) + Line(
        "M18 -4V3M31 -4V3", shade, 3, 'stroke-opacity=".6"'
    )
    ruff = "M-52 -164C-50 -130 -42 -118 -30 -104L-26 -112L-14 -88L-6 -98L2 -80L10 -98L18 -90L28 -112L32 -104C44 -120 50 -132 52 -164Z"
    return Part(
        "body",
        0,
        -20,
        Both(haunch)
        + Coat(trunk, coat, Soft(0, -160, 90, 50, shade, 0.7), Soft(0, -10, 34, 60, shade, 0.5))
        + Part("paw-left", -24, -112, Flip(leg))
        + Part("paw-right", 24, -112, leg)
        + P(ruff, bib)
        + Soft(0, -156, 70, 30, shade, 0.5)
        + over,
    )


def Seated(coat, belly, shade, sole="", arm="", back="", over="", limb="arm"):
    """On the bottom, feet stretched out."""
    trunk = Whole(-178, (46, -178, 70, -136, 80, -92), (94, -36, 70, 0, 0, 0))
    foot = Oval(58, -18, 36, 27, coat)
    if sole:
        toes = (38, -30, 5.5), (52, -36, 6), (68, -35, 6), (81, -27, 5.5)
        foot += Oval(59, -14, 18, 13, sole) + "".join(Dot(*toe, sole) for toe in toes)
    return Part(
        "body",
        0,
        -20,
        back
        + Coat(trunk, coat, Oval(0, -62, 58, 74, belly), Soft(0, -158, 96, 46, shade, 0.7))
        + over
        + Part("foot-left", -58, -8, Flip(foot), 6)
        + Part("foot-right", 58, -8, foot, -6)
        + Part(f"{limb}-left", -64, -124, Flip(arm))
        + Part(f"{limb}-right", 64, -124, arm),
    )


def Dog(
    coat,
    muzzle,
    ears,
    sock="",
    bib="",
    marks="",
    shade="#a8582e",
    tail="",
    iris=(),
    over="",
    tongue=False,
    back="",
    trunk="",
):
    skull = Whole(-318, (62, -318, 106, -290, 110, -240), (114, -186, 70, -148, 0, -148))
    snout = "M0 -224C34 -224 58 -206 56 -184C54 -162 22 -158 0 -170C-22 -158 -54 -162 -56 -184C-58 -206 -34 -224 0 -224Z"
    lick = P("M-13 -172H13V-152A13 13 0 0 1 -13 -152Z", Down("#ff9aa0", "#e8607a")) if tongue else ""
    return (
        Part("tail", 50, -30, tail)
        + Sitting(trunk or coat, sock or coat, bib or muzzle, shade, back)
        + Part(
            "head",
            0,
            -160,
            Coat(skull, coat, marks, Soft(-30, -306, 70, 26, "#fff", 0.3))
            + Blush(84, -192)
            + Gaze(50, -236, 22, iris)
            + lick
            + P(snout, muzzle)
            + Nose(0, -212, 17)
            + Line("M0 -198V-176", "#8a5040", 4)
            + ears
            + over,
        )
    )


def Cat(coat, muzzle, ears, sock="", bib="", marks="", over="", shade="#7a4a3a", tail="", iris=(), fluff=0):
    skull = Whole(
        -306, (60, -306, 108, -284, 114, -236), (118, -216, 126 + fluff, -200, 138 + fluff, -184),
        (122, -182, 118, -176, 108, -170), (84, -146, 40, -142, 0, -142),
    )  # fmt: skip
    return (
        Part("tail", 50, -20, tail)
        + Sitting(coat, sock or coat, bib or muzzle, shade, over)
        + Part(
            "head",
            0,
            -160,
            ears
            + Coat(skull, coat, marks, Soft(-30, -296, 70, 24, "#fff", 0.28))
            + Both(Oval(17, -180, 24, 18, muzzle))
            + Blush(86, -190, "#ff8a8a")
            + Gaze(50, -224, 23, iris)
            + Nose(0, -196, 10, "#e87a86")
            + Smile(0, -184, 15, "#7a4048")
            + Both(Line("M78 -188L150 -202M80 -178L152 -174", "#fff", 3.5, 'stroke-opacity=".75"')),
        )
    )


def Plump(
    coat,
    belly,
    ears,
    shade="#8a5a4a",
    marks="",
    sole="#f59ab0",
    tail="",
    over="",
    nose="#e8607e",
    back="",
    muzzle="",
    wide=0,
):
    """Rodents, rabbits, pigs and whoever else is small and round."""
    skull = Whole(-306, (64, -306, 112 + wide, -280, 116 + wide, -230), (124 + wide, -178, 72, -146, 0, -146))
    return (
        Part("tail", 50, -20, tail)
        + Seated(coat, belly, shade, sole, P(Limb((64, -124, 18), (60, -94, 19), (30, -82, 15)), coat), back)
        + Part(
            "head",
            0,
            -160,
            ears
            + Coat(skull, coat, marks, Soft(-30, -296, 70, 24, "#fff", 0.3))
            + muzzle
            + Blush(84, -190, "#ff8a8a", 21)
            + Gaze(50, -226, 22)
            + Nose(0, -200, 10, nose)
            + Smile(0, -188, 15, "#7a4048")
            + over,
        )
    )


def Bird(coat, belly, wing, tips, beak, tail, crest="", face="", iris=()):
    body = Whole(-314, (62, -314, 104, -284, 106, -232), (108, -196, 126, -160, 124, -104), (122, -34, 70, -4, 0, -4))
    pinion = P("M98 -176C140 -160 156 -98 134 -40C126 -24 112 -26 104 -40C90 -78 84 -140 98 -176Z", wing) + Line(
        "M112 -60Q124 -48 136 -56M106 -88Q124 -74 142 -88", tips, 7, 'stroke-opacity=".9"'
    )
    bill = (
        P("M-24 -228C-24 -252 24 -252 24 -228C24 -204 12 -186 0 -176C-12 -186 -24 -204 -24 -228Z", Down(*beak))
        + Line("M-20 -222Q0 -212 20 -222", "#4a2030", 4, 'stroke-opacity=".45"')
        + Oval(-8, -236, 7, 4, "#fff", 'fill-opacity=".55"')
    )
    return (
        Part("tail", 0, -40, P("M-34 -40L-22 40Q0 54 22 40L34 -40Z", Down(*tail)))
        + Both("".join(Oval(x, -2, 10, 12, Down("#ffc890", "#d98a5a")) for x in (22, 39, 56)))
        + Part(
            "body",
            0,
            -20,
            Part("crest", 0, -300, crest)
            + Coat(
                body,
                coat,
                Oval(0, -64, 84, 96, belly),
                Soft(0, -150, 120, 40, "#2a4a5a", 0.35),
                Soft(-30, -300, 60, 24, "#fff", 0.35),
            )
            + face
            + Part("wing-left", -98, -176, Flip(pinion))
            + Part("wing-right", 98, -176, pinion)
            + Gaze(52, -240, 21, iris)
            + bill,
        )
    )


def Lizard(coat, belly, marks="", crest="", tail="", shade="#1f5a3a", frog=True, over="", mouth="#2a5a3a", iris=()):
    """Frogs have their eyes on top of a wide head."""
    skull = Whole(-286, (70, -286, 128, -262, 132, -214), (134, -166, 76, -146, 0, -146))
    arm = P(Limb((70, -124, 17), (84, -76, 17), (58, -26, 14)), coat) + "".join(Dot(x, -10, 9, coat) for x in (40, 56, 72))
    return (
        Part("tail", 44, -16, tail)
        + Seated(coat, belly, shade, arm=arm, over=over, limb="paw")
        + Part(
            "head",
            0,
            -160,
            crest
            + (Both(Dot(58, -276, 38, coat)) if frog else "")
            + Coat(skull, coat, Oval(0, -148, 90, 34, belly), marks, Soft(-30, -276, 70, 22, "#fff", 0.25))
            + Blush(92, -192, "#ff8a6a", 20)
            + Gaze(58, -276 if frog else -230, 26 if frog else 24, iris)
            + Both(Dot(9, -214, 3.5, mouth))
            + Line("M-58 -192Q0 -160 58 -192", mouth, 6),
        )
    )


def Bowl(body, fin, marks=""):
    """Fish live in a bowl, wherever it stands."""
    glass = "M-96 -286C-190 -230 -196 -60 -92 -4H92C196 -60 190 -230 96 -286Z"
    water = (
        Box(-200, -226, 400, 240, 0, Down("#9be4f0@.9", "#3fa6d0@.92")),
        Oval(0, -226, 170, 18, "#d8f8ff"),
        Oval(0, 0, 130, 34, Down("#ffe2b0", "#d9a468")),
        P("M70 -12C56 -60 92 -80 78 -128C112 -90 92 -60 98 -12Z", Down("#7fe09a", "#2f9a6a")),
    )
    shape = "M-96 -122C-90 -186 -20 -204 40 -176C70 -160 82 -138 84 -122C82 -106 70 -84 40 -68C-20 -40 -90 -58 -96 -122Z"
    rudder = (
        "M66 -122C96 -170 138 -178 148 -164C140 -140 136 -132 136 -122C136 -112 140 -104 148 -80C138 -66 96 -74 66 -122Z"
    )
    fish = (
        Part("fin", 70, -122, P(rudder, fin))
        + P("M-20 -180C0 -226 50 -220 58 -204C50 -190 46 -176 44 -166Z", fin)
        + Coat(shape, body, marks, Soft(-20, -184, 80, 26, "#fff", 0.4))
        + P("M6 -104C30 -106 46 -88 40 -70C20 -68 6 -80 6 -104Z", fin)
        + Eye(-52, -130, 19)
        + Soft(-42, -98, 18, 12, "#ff6a6a", 0.6)
        + Line("M-90 -104Q-80 -94 -68 -98", "#7a2a38", 5)
    )
    return (
        P(glass, "#dff4ff", 'fill-opacity=".35"')
        + Coat(glass, "none", *water)
        + Part("fish", 0, -122, fish)
        + Dot(-78, -188, 8, "#fff", 'fill-opacity=".7"')
        + Dot(-62, -208, 5, "#fff", 'fill-opacity=".7"')
        + Line(glass, "#f2fcff", 6, 'stroke-opacity=".85"')
        + Line("M-134 -190C-150 -140 -146 -90 -126 -56", "#fff", 12, 'stroke-opacity=".75"')
        + Box(-106, -300, 212, 22, 11, Down("#fff", "#a8d8ec"))
    )
