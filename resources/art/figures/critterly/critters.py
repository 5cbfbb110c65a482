"""Critterly's pets. Most are a coat, ears and markings for one of the bodies in rigs.py; a fox and a rabbit are those of
the main title, as they look at home."""

import re
from pathlib import Path

from pens import Across, At, Both, Box, Coat, Defined, Dot, Down, Flip, Limb, Line, Lit, Oval, P, Part, Soft, Whole
from rigs import (
    DARK,
    BatEar,
    Bird,
    Blush,
    Bowl,
    Cat,
    Dog,
    Ears,
    Flop,
    Gaze,
    Lizard,
    LopEars,
    Plump,
    Prick,
    RoundEar,
    Sitting,
)

WHITE = Down("#ffffff", "#f0e6ee")
CREAMY = Down("#fffaf0", "#f8e2c4")


def Tail(*points, fill, tip="", tips=0.76):
    return P(Limb(*points), fill) + (P(Limb(*points, start=tips), tip) if tip else "")


def Curl(fill, tip):
    return Tail((56, -24, 16), (112, -40, 26), (134, -92, 24), (104, -116, 16), fill=fill, tip=tip, tips=0.78)


def Hook(fill):
    return Tail((50, -20, 15), (122, -14, 16), (146, -74, 16), (124, -128, 14), fill=fill)


def Rings(*points, fill, at):
    return "".join(P(Limb(*points, start=start, end=end), fill) for start, end in at)


def Blaze(fill, *curves):
    """Runs down the middle of a face."""
    return P(Whole(-330, *(curves or ((12, -330, 10, -250, 26, -200), (26, -180, 0, -180, 0, -180)))), fill)


def Stripes(colour):
    brow = "M0 -310V-272M-24 -306L-18 -276M24 -306L18 -276"
    return Line(brow + "M-118 -226L-84 -218M118 -226L84 -218M-116 -200L-86 -198M116 -200L86 -198", colour, 11)


# ---------------------------------------------------------------- dogs


def Golden():
    coat, ear = Lit("#ffe6a8", "#f2b758", "#c47a2c"), Lit("#f0b05c", "#cf7f34", "#9c5424")
    tail = Tail((50, -30, 18), (104, -52, 19), (132, -104, 17), (124, -140, 8), fill=coat)
    return Dog(coat, Down("#fff4d8", "#fbdca0"), LopEars(Flop(ear)), tail=tail, bib=Down("#fff0c8", "#f8d08a"), tongue=True)


def Frenchie():
    coat = Lit("#b4b6d0", "#777a9c", "#474a70")
    blaze = Blaze("#f4f0fa", (14, -330, 12, -250, 26, -200), (26, -180, 0, -180, 0, -180))
    return Dog(
        coat, Down("#e4e4f2", "#b8bad4"), Ears(BatEar(coat, "#f0a8b4")), bib=WHITE, sock=WHITE, marks=blaze, shade="#33365a"
    )


def Yorkie():
    coat, tan = Lit("#8a90ac", "#5c6284", "#3a3e5c"), Lit("#ffd9a0", "#e0a05a", "#a8683a")
    beard = Both(
        P("M8 -214C60 -226 112 -214 118 -180C112 -130 84 -104 62 -96C64 -116 54 -122 44 -104C40 -122 26 -128 14 -110Z", tan)
    )
    loop = Both(P("M0 0C14 -26 50 -28 48 0C50 28 14 26 0 0Z", Down("#ff9aa8", "#e0506e")))
    tuft = P("M-40 -300C-50 -350 -20 -372 0 -374C20 -372 50 -350 40 -300Z", tan)
    bow = At(0, -332, loop + Dot(0, 0, 11, "#ffc2ca"))
    return Dog(
        tan,
        Down("#ffe6bc", "#f0bc7c"),
        Ears(Prick(tan, "#f0a890", -24, 8)),
        trunk=coat,
        sock=tan,
        bib=tan,
        shade="#3a3e5c",
        back=beard,
        over=tuft + bow,
    )


def Husky():
    coat = Lit("#aab8d4", "#64749c", "#3c4870")
    mask = "M0 -252C24 -300 78 -284 100 -252C120 -236 130 -200 130 -130H-130C-130 -200 -120 -236 -100 -252C-78 -284 -24 -300 0 -252Z"
    return Dog(
        coat,
        WHITE,
        Ears(Prick(coat, "#f4c8cc", 0, -4)),
        sock=WHITE,
        bib=WHITE,
        marks=P(mask, "#fbfcff"),
        tail=Curl(coat, "#fff"),
        iris=("#c4f2ff", "#3f9ae8"),
        shade="#3c4870",
    )


def Corgi():
    coat = Lit("#ffc880", "#ef8f3e", "#bf5a26")
    blaze = Blaze("#fffaf0", (14, -330, 12, -260, 40, -214), (60, -190, 60, -150, 0, -150))
    return Dog(coat, WHITE, Ears(Prick(coat, "#ffc4b0", 22, 6)), sock=WHITE, bib=WHITE, marks=blaze, tongue=True)


def ShibaInu():
    coat = Lit("#ffb87a", "#e27a3e", "#b04a28")
    cheeks = Both(Oval(70, -184, 62, 44, "#fff2dc")) + Both(Oval(44, -276, 13, 9, "#ffe6c4"))
    return Dog(
        coat,
        CREAMY,
        Ears(Prick(coat, "#ffd8b8", -26, -4)),
        sock=CREAMY,
        bib=CREAMY,
        marks=cheeks,
        tail=Curl(coat, "#fff2dc"),
    )


def Komondor():
    def Cord(x, y, height, turn):
        return At(x, y, Box(-11, 0, 22, height, 11, Across("#e8dac0", "#fffaf0", "#dccaa8")), 1, turn)

    coat = Lit("#ffffff", "#f4ead8", "#c4b090")
    lengths = [118 if abs(i - 6.5) > 4.2 else (78, 88)[i % 2] for i in range(14)]
    fringe = "".join(
        Cord(-112 + i * 17.2, -300 + (i - 6.5) ** 2 * 1.4, tall, (6.5 - i) * 2.2) for i, tall in enumerate(lengths)
    )
    skirt = "".join(Cord(-92 + i * 18.4, -150 + abs(i - 5) * 3, 112, (5 - i) * 2.4) for i in range(11))
    return Dog(coat, "#fffaf0", LopEars(Flop("#efe2c8")), shade="#a89478", over=fringe, tongue=True, back=skirt)


# ---------------------------------------------------------------- cats


def Persian():
    coat = Lit("#ffffff", "#f0e8f2", "#b8a8cc")
    ruff = Whole(
        -170,
        (70, -176, 118, -150, 116, -112),
        (100, -116, 96, -106, 90, -90),
        (70, -100, 62, -88, 50, -72),
        (34, -86, 20, -76, 0, -62),
    )
    return Cat(
        coat,
        "#ffffff",
        Ears(Prick(coat, "#ffb8c4", -16, 4)),
        tail=Hook(coat),
        over=P(ruff, WHITE),
        iris=("#ffd970", "#e8943a"),
        fluff=16,
        shade="#8a78a8",
    )


def MaineCoon():
    coat, dark = Lit("#d9a070", "#94603f", "#5a3428"), "#4f2c24"
    ruff = Whole(
        -176,
        (70, -176, 112, -150, 112, -112),
        (96, -116, 92, -100, 84, -84),
        (66, -98, 54, -84, 40, -62),
        (24, -78, 14, -66, 0, -50),
    )
    brush = (50, -20, 22), (126, -20, 34), (164, -92, 36), (140, -160, 20)
    tail = Tail(*brush, fill=coat) + Rings(*brush, fill=dark, at=((0.4, 0.48), (0.6, 0.68), (0.82, 1)))
    ear = P("M78 -360L97 -406L106 -356Z", dark) + Prick(coat, "#e8a890", -16, 4)
    return Cat(
        coat,
        Down("#fff4e0", "#f0d4b0"),
        Ears(ear),
        tail=tail,
        over=P(ruff, Down("#fff0d8", "#e8c49c")),
        marks=Stripes(dark),
        iris=("#d8f08a", "#6aa84a"),
        fluff=12,
    )


def Siamese():
    coat, dark = Lit("#fffaf0", "#f4e2c8", "#c4a082"), Lit("#8a6458", "#5c3c3c", "#3a2430")
    mask = Soft(0, -196, 96, 74, "#4a2e34", 1) + Soft(0, -210, 70, 50, "#4a2e34", 0.8)
    return Cat(
        coat,
        "#6a4a48",
        Ears(Prick(dark, "#c98a8a", -16, 4)),
        sock=dark,
        bib=coat,
        marks=mask,
        tail=Hook(dark),
        iris=("#b8ecff", "#3f8fe0"),
    )


def Ragdoll():
    coat, grey = Lit("#ffffff", "#f2ecf4", "#b4aaca"), Lit("#c4bcd8", "#8c84ac", "#5f5884")
    mask = Both(P("M14 -330C40 -330 140 -300 140 -230C120 -200 92 -196 70 -204C40 -214 16 -250 14 -330Z", "#9890b4"))
    return Cat(
        coat,
        "#ffffff",
        Ears(Prick(grey, "#f0b0c0", -16, 4)),
        marks=mask,
        tail=Hook(grey),
        iris=("#c4eeff", "#4a9ae8"),
        fluff=8,
        shade="#7a70a0",
    )


def Bengal():
    coat, dark = Lit("#ffd98c", "#eb9c42", "#b0602a"), "#5a2c1c"
    at = (-58, -128), (60, -124), (-74, -60), (76, -58), (-60, -30), (62, -28), (-84, -36)
    brush = (50, -20, 15), (122, -14, 16), (146, -74, 16), (124, -128, 14)
    tail = Hook(coat) + Rings(*brush, fill=dark, at=((0.3, 0.38), (0.52, 0.6), (0.82, 1)))
    return Cat(
        coat,
        CREAMY,
        Ears(Prick(coat, "#f0a890", -16, 4)),
        tail=tail,
        over="".join(Oval(x, y, 9, 7, dark) for x, y in at),
        marks=Stripes(dark),
        iris=("#d4f5a0", "#4fa86a"),
    )


def Sphynx():
    coat = Lit("#ffdcd0", "#f0b4a8", "#c07a7e")
    folds = Line("M-30 -300Q0 -290 30 -300M-24 -286Q0 -278 24 -286", "#c88088", 4, 'stroke-opacity=".8"')
    return Cat(
        coat,
        "#ffe4da",
        Ears(Prick(coat, "#f08a9a", 34, 8)),
        marks=folds,
        tail=Hook(coat),
        iris=("#e0f8a0", "#5fb07a"),
        shade="#a05a68",
    )


# ---------------------------------------------------------------- small and plump


def Hamster():
    coat = Lit("#ffdfa4", "#f0ac5c", "#bf7434")
    white = Both(Oval(64, -176, 62, 48, "#fff8ec")) + Blaze("#fff8ec")
    return Plump(coat, Down("#fffdf6", "#fbe8cc"), Ears(RoundEar(76, -300, 30, coat, "#f59ab0")), marks=white, wide=16)


def Mouse():
    coat = Lit("#dcdcec", "#a8a8c4", "#6c6c94")
    tail = Line("M60 -20C130 0 150 -60 190 -50C214 -44 210 -16 190 -18", "#f0a0b0", 11)
    return Plump(coat, Down("#fff", "#ecebf6"), Ears(RoundEar(92, -302, 56, coat, "#f7a8b8")), "#54547c", tail=tail)


def GuineaPig():
    coat = Lit("#fffaf0", "#f8e8d0", "#cdb090")
    half = "M140 -340H16C10 -280 24 -210 60 -196C100 -196 140 -220 140 -340Z"
    ear = Limb((84, -282, 22), (122, -266, 25), (138, -236, 15))
    tuft = P("M-24 -300C-30 -330 -10 -346 4 -350C0 -336 18 -338 26 -344C30 -322 24 -306 20 -298Z", "#fffaf0")
    return Plump(
        coat,
        "#fffdf8",
        LopEars(P(ear, "#cf7a38"), Flip(P(ear, "#5a342e"))),
        marks=Flip(P(half, "#6a4038")) + P(half, "#e0904a"),
        over=tuft,
        wide=10,
    )


def Chinchilla():
    coat = Lit("#c8d0e4", "#8f9abc", "#59648c")
    tail = Tail((50, -20, 20), (130, -16, 34), (170, -86, 36), (152, -150, 20), fill=coat)
    cheeks = Both(Oval(54, -170, 52, 38, "#eef1fa"))
    return Plump(coat, Down("#fff", "#e4e8f4"), Ears(BatEar(coat, "#f0b4c4")), "#454f78", tail=tail, marks=cheeks)


def Ferret():
    coat = Lit("#f6e4c8", "#d0ac84", "#8f6a50")
    mask = P("M-130 -262C-60 -286 60 -286 130 -262V-206C80 -190 40 -214 0 -226C-40 -214 -80 -190 -130 -206Z", "#6a4a42")
    tail = Tail((44, -16, 18), (130, -4, 24), (190, -40, 20), (210, -92, 8), fill=Lit("#a5806a", "#6a4a42", "#4a3030"))
    return Plump(
        coat,
        Down("#fff8ea", "#f0dcbc"),
        Ears(RoundEar(84, -288, 27, coat, "#e8a898")),
        "#6a4a42",
        tail=tail,
        marks=mask,
        muzzle=Oval(0, -186, 40, 28, "#fffaf0"),
    )


def MiniPig():
    coat = Lit("#ffd4d4", "#f7a4ae", "#cc6a84")
    snout = Oval(0, -192, 38, 27, Down("#ffc4c8", "#f08a9c")) + Both(Oval(12, -192, 6, 9, "#b8506c"))
    ear = P("M40 -300C60 -350 110 -350 130 -330C134 -296 118 -262 92 -250Z", Down("#f7a4ae", "#e07a90"))
    spot = Oval(66, -258, 40, 36, "#e88a9c", 'fill-opacity=".7"')
    return Plump(
        coat,
        Down("#ffe4e0", "#fbc0c4"),
        "",
        "#a84868",
        marks=spot,
        sole="#b8506c",
        over=Ears(ear) + snout + Line("M-16 -156Q0 -148 16 -156", "#b8506c", 5),
    )


def Turtle():
    coat, edge = (
        Lit("#c8ec9a", "#7fc267", "#3f8a55"),
        'stroke="#ffd9a0" stroke-width="14" stroke-dasharray="34 12" stroke-opacity=".55"',
    )
    shell = Whole(-214, (90, -214, 156, -150, 156, -88), (156, -24, 90, 0, 0, 0))
    return Plump(
        coat,
        Down("#fff2c8", "#f0d490"),
        "",
        "#2f6a44",
        sole="#b8e088",
        nose="#3f7a4a",
        back=P(shell, Lit("#d9a468", "#a5683e", "#6a3a2c")) + P(shell, "none", edge),
        marks=Both(Soft(70, -290, 30, 18, "#3f8a55", 0.5)),
    )


def Hedgehog():
    spikes = "".join(
        At(0, -170, P("M-20 -120L0 -188L20 -120Z", ("#7a4a3a", "#94604a")[i % 2]), 1, -128 + i * 16) for i in range(17)
    )
    cap = "".join(
        At(0, -226, P("M-15 -62L0 -108L15 -62Z", ("#b07a5c", "#94604a")[i % 2]), 1, -84 + i * 14) for i in range(13)
    )
    hood = "M-118 -216C-124 -340 124 -340 118 -216C96 -262 60 -276 0 -266C-60 -276 -96 -262 -118 -216Z"
    ears = Ears(RoundEar(92, -262, 22, Lit("#ffe2bc", "#e0ac80"), "#d98a7a"))
    return Plump(
        Lit("#ffeed4", "#f6d0a4", "#cf9468"),
        Down("#fffaf0", "#fbe2c4"),
        "",
        nose=DARK,
        back=spikes + Dot(0, -140, 124, "#7a4a3a"),
        over=cap + P(hood, Lit("#b07a5c", "#8a5644", "#5f3a34")) + ears,
    )


def Squirrel():
    coat = Lit("#f0a078", "#c0583f", "#84303a")
    plume = (
        "M20 -8C100 22 196 -30 200 -140C202 -214 184 -250 194 -292C200 -314 226 -316 246 -296"
        "C268 -350 240 -432 164 -432C92 -430 66 -360 82 -282C92 -220 50 -140 20 -120Z"
    )
    stripe = "M40 -36C130 -30 154 -110 146 -200C138 -290 128 -372 180 -378C214 -380 228 -352 230 -330"
    tail = Coat(plume, Across("#84303a", "#c0583f", "#e07e58"), Line(stripe, "#f4b07c", 44, 'stroke-opacity=".5"'))
    ear = Prick(coat, "#f0a890", -14, 0) + P("M66 -362Q80 -380 92 -420Q106 -390 108 -350Z", "#84303a")
    return Plump(
        coat,
        Down("#fff2e0", "#f0cfb0"),
        Ears(ear),
        "#5a1a30",
        tail=At(0, 0, tail, 0.92),
        nose=DARK,
        marks=Both(Oval(46, -176, 62, 46, "#fbe4cc")),
    )


# ---------------------------------------------------------------- birds

HEAD = (62, -314, 104, -284, 106, -232)


def Parakeet():
    bars = Both(Line("M64 -296Q90 -290 98 -268M76 -308Q100 -300 110 -280", "#3a5a3a", 6, 'stroke-opacity=".6"'))
    face = Coat(Whole(-314, HEAD, (80, -196, 50, -190, 0, -186)), Down("#fff08a", "#ffd84a"), bars) + Both(
        Dot(46, -194, 8, "#4a78d8")
    )
    return Bird(
        Lit("#d0f58a", "#74cc5a", "#2f9a5a"),
        Down("#b4ee7a", "#5cc05c"),
        Lit("#a8e070", "#4faa58", "#2a7a50"),
        "#2a4a3a",
        ("#ffd9a0", "#e8a04a"),
        ("#4ab0d8", "#2a6ab8"),
        face=face,
    )


def Cockatiel():
    crest = P(
        "M-30 -300C-50 -360 -20 -420 20 -438C6 -410 14 -400 44 -412C26 -384 30 -360 36 -300Z", Down("#fff08a", "#f0c040")
    )
    face = P(Whole(-314, HEAD, (80, -180, 50, -176, 0, -172)), Down("#fff4a0", "#fbdc6a")) + Both(
        Dot(70, -200, 24, Lit("#ffb070", "#f07a3a"))
    )
    return Bird(
        Lit("#dfe0ec", "#a8aabf", "#6c6f90"),
        Down("#f0f0f8", "#c4c6d8"),
        Lit("#c4c6d8", "#8a8ca8", "#5a5c80"),
        "#fff",
        ("#d8d0dc", "#9890a4"),
        ("#8a8ca8", "#5a5c80"),
        crest,
        face,
    )


def GreyParrot():
    return Bird(
        Lit("#cfd2e2", "#8f94b0", "#555a80"),
        Down("#dfe2ee", "#a8acc4"),
        Lit("#9ea2bc", "#6c7094", "#444870"),
        "#d0d4e8",
        ("#5a5670", "#2f2c44"),
        ("#f0685e", "#b8304e"),
        face=Both(Oval(50, -236, 42, 40, "#f2f2fa")),
        iris=("#fff4b0", "#e8c45a"),
    )


def Macaw():
    face = Both(Oval(50, -236, 42, 40, "#fff6ee") + Line("M30 -212H66M34 -204H62", "#d8405e", 3))
    return Bird(
        Lit("#ff9a7a", "#e8483e", "#a8243c"),
        Down("#ff8a6a", "#e04038"),
        Lit("#ffd75a", "#3fa0d8", "#2a58b0"),
        "#ffd75a",
        ("#fff2dc", "#d8c4b0"),
        ("#3f8fd8", "#2a4aa0"),
        face=face,
    )


# ---------------------------------------------------------------- lizards and frogs


def Frog():
    return Lizard(Lit("#c4f08a", "#62bf5a", "#2a8450"), Down("#f6fbd0", "#d4eca0"))


def GlassFrog():
    heart = At(
        0, -76, P("M0 22C-34 0 -26 -26 -10 -26C-4 -26 0 -20 0 -16C0 -20 4 -26 10 -26C26 -26 34 0 0 22Z", "#ff7a8a"), 1.1
    )
    at = (-40, -250), (0, -262), (40, -250), (-84, -222), (84, -222)
    spots = "".join(Dot(x, y, 6, "#f6ffd0", 'fill-opacity=".9"') for x, y in at)
    return Lizard(
        Lit("#e8fff0", "#a0ecc0", "#4fbf9a"),
        Down("#f4fff8@.9", "#c4f4dc@.9"),
        marks=spots,
        over=heart,
        iris=("#ffe27a", "#f0a03a"),
    )


def Gecko():
    at = (-60, -258), (-20, -270), (24, -268), (64, -256), (-96, -226), (96, -226)
    tail = Tail((44, -16, 22), (130, -8, 26), (176, -56, 20), (160, -112, 8), fill=Lit("#ffe28a", "#f0b040", "#c0722a"))
    return Lizard(
        Lit("#ffe89a", "#f5b848", "#c4762c"),
        Down("#fffae0", "#fbe4a0"),
        "".join(Oval(x, y, 10, 8, "#a8542a") for x, y in at),
        tail=tail,
        shade="#8a4a20",
        mouth="#8a4a20",
        iris=("#c4f0a0", "#4fa05a"),
    )


def Iguana():
    spikes = "".join(
        At(0, -216, P("M-13 -62L0 -104L13 -62Z", ("#ffb45a", "#f08a3a")[i % 2]), 1, -42 + i * 14) for i in range(7)
    )
    tail = Tail((44, -16, 24), (136, -8, 24), (196, -50, 16), (204, -120, 6), fill=Lit("#8ad8b0", "#3f9f86", "#22685f"))
    scales = Both(Dot(84, -184, 15, "#c8f4dc") + Dot(84, -184, 8, "#5fb89a"))
    return Lizard(Lit("#a8ecc4", "#4fae92", "#246c64"), Down("#f0f6c0", "#c8dc8a"), scales, spikes, tail, frog=False)


# ---------------------------------------------------------------- fish


def Goldfish():
    return Bowl(Lit("#ffd27a", "#ff9236", "#e0582a"), Down("#ffc46a", "#f07a3a"))


def Koi():
    patches = Oval(-60, -168, 40, 34, "#f0583a") + Oval(26, -150, 34, 30, "#f0583a") + Oval(40, -76, 24, 18, "#3a2a3c")
    return Bowl(Lit("#ffffff", "#fbf0ea", "#d8c0c4"), Down("#fff4ee", "#f0c8c0"), patches)


# ---------------------------------------------------------------- bodies of their own


def Boa():
    skin = Lit("#f0dca0", "#c99a54", "#7a5230")

    def Spot(x, y, r=15):
        return Oval(x, y, r * 1.3, r, "#6a3a2c") + Oval(x, y, r * 0.7, r * 0.5, "#f0c070")

    def Coil(y, rx, ry, spots):
        ring = Whole(y - ry, (rx * 0.7, y - ry, rx, y - ry * 0.6, rx, y), (rx, y + ry * 0.7, rx * 0.7, y + ry, 0, y + ry))
        return Coat(ring, skin, *(Spot(x, y) for x in spots), Soft(0, y + ry, rx, ry * 0.5, "#4a2a20", 0.5))

    skull = Whole(-330, (60, -330, 96, -300, 96, -258), (96, -216, 60, -196, 0, -196))
    return (
        Part("coil", 0, -10, Coil(-38, 150, 42, (-110, -50, 14, 78, 130)))
        + Part("body", 0, -70, Coil(-98, 124, 40, (-84, -24, 40, 96)) + Coil(-152, 92, 36, (-60, 4, 62)))
        + Part(
            "head",
            20,
            -170,
            P(Limb((30, -168, 30), (14, -210, 32), (0, -250, 40)), skin)
            + Coat(skull, skin, Spot(0, -318, 20), Soft(-24, -318, 50, 20, "#fff", 0.35))
            + Blush(62, -228)
            + Gaze(42, -264, 22)
            + Line("M-34 -226Q0 -206 34 -226", "#6a3a2c", 5.5)
            + Part("tongue", 0, -214, Line("M0 -214V-190M0 -190L-9 -176M0 -190L9 -176", "#e8506a", 5)),
        )
    )


def Pony():
    coat, mane = Lit("#f0c49a", "#c98454", "#8a4e34"), Down("#fff2d8", "#f0cf9c")
    skull = Whole(-326, (60, -326, 96, -300, 98, -250), (100, -200, 74, -140, 0, -140))
    nose = Whole(-208, (50, -208, 72, -192, 70, -166), (68, -138, 40, -128, 0, -128))
    fringe = (
        "M-30 -360C10 -380 60 -350 56 -300C40 -290 36 -270 14 -262C20 -284 4 -290 -8 -276C-14 -296 -34 -300 -46 -286"
        "C-60 -320 -50 -350 -30 -360Z"
    )
    return (
        Part("tail", 60, -40, Tail((60, -40, 12), (120, -60, 26), (142, -16, 22), (128, 20, 8), fill=mane))
        + Sitting(coat, "#6a3a2c", coat, "#8a4e34")
        + Part(
            "head",
            0,
            -160,
            P("M-60 -330C-130 -300 -130 -190 -104 -130C-90 -150 -70 -190 -60 -230Z", mane)
            + Ears(Prick(coat, "#f0a890", -30, 0))
            + P(skull, coat)
            + P(nose, Down("#ffe6c8", "#f0c8a0"))
            + Both(Oval(26, -172, 6, 8, "#8a4e34"))
            + Line("M-26 -148Q0 -136 26 -148", "#8a4e34", 5)
            + Blush(76, -208)
            + Gaze(50, -246, 22)
            + P(fringe, mane),
        )
    )


# ---------------------------------------------------------------- all of them

PETS = (
    Golden,
    Frenchie,
    Yorkie,
    Persian,
    MaineCoon,
    Siamese,
    Goldfish,
    Parakeet,
    Hamster,
    Mouse,
    Turtle,
    Husky,
    Corgi,
    Ragdoll,
    Bengal,
    Cockatiel,
    Koi,
    GuineaPig,
    Chinchilla,
    Iguana,
    Gecko,
    ShibaInu,
    Komondor,
    Sphynx,
    Ferret,
    MiniPig,
    GreyParrot,
    Squirrel,
    Hedgehog,
    Frog,
    Boa,
    Macaw,
    Pony,
    GlassFrog,
)
SHARED = {"Bunny": ("clover", ()), "RedFox": ("amber", ("lantern",))}  # and what they leave in the library
LEAN = {"Squirrel": 40, "Bunny": 16, "RedFox": 46}  # how far a figure's middle lies beside its foot


def Svg(name, body):
    left = LEAN.get(name, 0) - 220
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{left} -445 440 495" data-scale=".7" data-foot="{left + 220} 0" '
        f'data-moves="game/Critterly/ui/pets/Movements" data-portrait="critterly/pets .4">{body}</svg>'
    )


def Borrowed(name, figure, without):
    text = (Path(__file__).parents[1] / f"{figure}.svg").read_text(encoding="utf-8")
    for part in without:
        text = re.sub(rf'<g id="{part}".*?\n</g>\n(?=<g id)', "", text, flags=re.S)
    return Svg(name, re.sub(r"^.*?<svg[^>]*>|</svg>\s*$", "", text, flags=re.S))


def Called(name):
    """GuineaPig is guinea_pig."""
    return "critterly/" + re.sub("(?<=.)([A-Z])", r"_\1", name).lower()


FIGURES = {Called(draw.__name__): Svg(draw.__name__, Defined(body) + body) for draw in PETS for body in [draw()]}
FIGURES |= {Called(name): Borrowed(name, *shared) for name, shared in SHARED.items()}
