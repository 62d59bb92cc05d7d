"""Pieces of the moon, from what is swept off the decks to a whole small one; drawn like people."""
from art.shapes import CREAM, GOLD, INK, dot, edged, glow, group, line, oval, path, ribbon

PALE, SHADE = "#FFFBEE", "#D9C79A"


def craters(*spots):
    return "".join(dot(x, y, r, fill=SHADE, opacity=0.55) for x, y, r in spots)


def twinkle(x, y, s, color=PALE):
    return path(
        f"M{x} {y - s}Q{x} {y} {x + s} {y}Q{x} {y} {x} {y + s}Q{x} {y} {x - s} {y}Q{x} {y} {x} {y - s}Z", fill=color
    )


def dust(a):
    """And the broom."""
    heap, pale = edged("M-118 0C-96 -10 -86 -46 -52 -58C-34 -82 4 -88 26 -62C60 -56 74 -14 104 0Z", PALE, 5)
    shade = path("M26 -62C60 -56 74 -14 104 0H-10C30 -8 40 -34 26 -62Z", fill=a)
    broom = line("M104 -262L52 -116", 8) + path("M34 -126L74 -110L62 -30L-2 -54Z")
    straw = path("M38 -118L68 -106L58 -38L8 -58Z", fill="#D9A441") + line(
        "M44 -108L22 -58M54 -104L40 -50", 2.6, stroke=INK
    )
    band = line("M36 -122L72 -108", 6, stroke="#C2452F")
    grains = "".join(
        dot(x, y, r, fill=PALE)
        for x, y, r in ((-96, -60, 3), (-70, -98, 4), (-30, -120, 3), (-112, -104, 2.6), (-10, -150, 2.4))
    )
    return [
        ("", glow(-10, -40, 46, CREAM)),
        (broom, straw + band),
        (heap, pale + shade + craters((-40, -34, 5), (-14, -52, 4), (-70, -14, 4))),
        ("", grains + twinkle(-52, -150, 15) + twinkle(-104, -150, 9) + twinkle(2, -104, 10)),
    ]


def chip(a):
    """Where it fell."""
    piece, pale = edged("M-34 -128L-8 -216L30 -202L44 -128Z", PALE, 5)
    side = path("M-8 -216L30 -202L44 -128H8Z", fill=a)
    cup = path("M-86 -132H86C84 -70 52 -34 0 -34C-52 -34 -84 -70 -86 -132Z") + line(
        "M84 -112Q130 -112 112 -76Q96 -56 66 -66", 11
    )
    saucer = path("M-122 -30H122Q96 4 0 4Q-96 4 -122 -30Z")
    china = path("M-78 -124H78C76 -72 46 -42 0 -42C-46 -42 -76 -72 -78 -124Z", fill="#EEF3FA")
    flowers = "".join(
        dot(x, y, 7, fill="#6FB7F2") + dot(x, y, 3, fill=GOLD) for x, y in ((-44, -94), (0, -78), (44, -94))
    )
    tea = oval(0, -131, 80, 12, fill="#A85A2C") + oval(4, -131, 46, 6, fill="#C97F45")
    splash = "".join(
        path(f"M{x} {y}q8 12 0 18q-8 -6 0 -18Z", fill="#C97F45")
        for x, y in ((-62, -184), (-84, -160), (70, -186), (92, -158))
    )
    return [
        ("", glow(4, -170, 40, CREAM)),
        (saucer, line("M-108 -24Q0 0 108 -24", 4, stroke=a)),
        (cup, china + flowers + tea),
        (piece, pale + side + craters((-4, -168, 5), (-14, -146, 3.4)) + oval(4, -127, 60, 6, fill="#A85A2C")),
        ("", splash + twinkle(-40, -238, 13) + twinkle(66, -226, 9)),
    ]


def shard(a):
    """It hums."""
    piece, pale = edged("M-8 -286L-46 -176L-14 -44L34 -148Z", PALE, 6)
    side = path("M-8 -286L34 -148L-14 -44L-10 -164Z", fill=a) + path("M-8 -286L-46 -176L-10 -164Z", fill="#FFFFFF")
    small, light = edged("M62 -190L48 -148L64 -104L82 -150ZM-84 -140L-98 -104L-82 -66L-68 -102Z", a, 5)
    hum = "".join(
        line(f"M{s * x} {-162 - h}q{s * 0.5 * h:.0f} {h} 0 {2 * h}", 4, stroke=CREAM, opacity=o)
        for s in (-1, 1)
        for x, h, o in ((62, 22, 0.9), (84, 34, 0.65), (106, 46, 0.4))
    )
    return [
        ("", glow(-6, -160, 54, CREAM) + hum),
        (small, light),
        (piece, pale + side),
        ("", oval(-8, -10, 56, 8, fill=CREAM, opacity=0.35)),
    ]


def moonstone(a):
    """Set in brass; warm on one side."""
    chain = "".join(
        dot(s * (16 + 11 * k), -232 - 11 * k, 5, fill="none", stroke=GOLD, stroke_width=3.4)
        for s in (-1, 1)
        for k in range(9)
    )
    setting = dot(0, -122, 96) + dot(0, -226, 13)
    brass = (
        dot(0, -122, 90, fill="#D9A441")
        + dot(0, -122, 76, fill=INK)
        + dot(0, -226, 9, fill="none", stroke=GOLD, stroke_width=5)
    )
    stone = dot(0, -122, 71, fill="#9FD4FF") + path("M0 -193A71 71 0 0 1 0 -51Q-34 -122 0 -193Z", fill="#FFC98A")
    stone += oval(-22, -152, 24, 13, fill="#FFFFFF", opacity=0.75) + craters((24, -98, 9), (34, -138, 6), (-28, -94, 7))
    studs = "".join(
        group(dot(0, -83, 4.6, fill=CREAM), f"translate(0 -122) rotate({turn})") for turn in range(0, 360, 30)
    )
    return [
        ("", glow(0, -122, 56, CREAM) + chain),
        (setting, brass + stone + studs),
        ("", twinkle(-58, -190, 16) + twinkle(74, -58, 11)),
    ]


def heart(a):
    """About once a month."""
    outline = "M0 -62C-40 -96 -98 -130 -92 -186C-86 -236 -26 -240 0 -198C26 -240 86 -236 92 -186C98 -130 40 -96 0 -62Z"
    shape, pale = edged(outline, PALE, 6)
    side = path("M0 -62C40 -96 98 -130 92 -186C88 -214 66 -228 44 -228C84 -186 62 -116 0 -62Z", fill=a)
    beats = "".join(
        group(
            path(outline, fill="none", stroke=a, stroke_width=3, opacity=o),
            f"translate(0 {150 * s - 150:.0f}) scale({s})",
        )
        for s, o in ((1.2, 0.8), (1.4, 0.45))
    )
    marks = craters((-46, -186, 11), (-20, -150, 7), (-56, -150, 5), (10, -112, 6), (30, -190, 7))
    return [
        ("", glow(0, -150, 60, CREAM) + beats),
        (shape, pale + side + marks),
        ("", twinkle(-104, -246, 13) + twinkle(100, -96, 10)),
    ]


def whole(a):
    """On a rope, with its price still on."""
    ball = dot(0, -186, 88)
    light = dot(0, -186, 83, fill=PALE) + path(
        "M34 -262A83 83 0 0 1 -40 -112A96 96 0 0 0 34 -262Z", fill=a, opacity=0.75
    )
    marks = craters((-36, -214, 14), (-10, -168, 9), (-50, -164, 7), (14, -220, 8), (-22, -136, 6))
    sleepy = line("M-44 -190q7 7 14 0M-8 -190q7 7 14 0", 4, stroke=INK) + line("M-26 -166q8 6 16 0", 3.4, stroke=INK)
    net = line("M-78 -152Q0 -88 78 -152M0 -98V-62", 5)
    rope = ribbon([(0, -66), (14, -44), (-10, -26), (2, -6)], [6, 6, 6, 6], fill="#D9A441")
    bollard = path("M-26 6V-16Q-40 -18 -36 -30H36Q40 -18 26 -16V6Z")
    tag, paper = edged("M74 -104L104 -116L128 -62L96 -48Z", CREAM, 4)
    price = (
        dot(90, -101, 3, fill=INK)
        + line("M96 -84l14 -6M101 -72l14 -6", 3, stroke="#C2452F")
        + line("M66 -130L90 -101", 2.4, stroke=GOLD)
    )
    return [
        ("", glow(0, -186, 72, CREAM)),
        (ball, light + marks + sleepy),
        (net, line("M-78 -152Q0 -88 78 -152", 2.4, stroke=GOLD)),
        (bollard, line("M-28 -24H28", 4, stroke=a) + rope),
        (tag, paper + price),
    ]


def moon_piece(a, d, size=1):
    metal = ("#C9D1DE", "#E8BE98", "#BFD9F5", "#F3CF7A", "#FFB070", "#E39AF2")[size - 1]
    return (dust, chip, shard, moonstone, heart, whole)[size - 1](metal)
