"""Small people with wings, flames, ghosts, plants and giants; drawn like people."""
import math

from art.people import eyes, lantern
from art.shapes import CREAM, GOLD, dot, glow, group, line, oval, path, ribbon, spline


def fairy(a, d, wings="round"):
    """Small people with the wings of moths."""
    upper = "M10 -170C40 -262 128 -286 132 -226C134 -176 70 -150 10 -158Z"
    lower = "M10 -156C60 -150 108 -112 88 -72C68 -44 28 -90 8 -146Z"
    if wings == "long":
        upper = "M10 -170C20 -250 96 -322 134 -282C128 -222 76 -160 10 -158Z"
        lower = "M10 -156C48 -140 96 -60 72 -6C46 -34 18 -90 8 -146Z"
    if wings == "ragged":
        upper = "M10 -170C34 -254 92 -300 138 -268L118 -246L134 -226L106 -214L114 -190L78 -178C50 -162 30 -158 10 -158Z"
        lower = "M10 -156C60 -150 100 -120 96 -76L78 -84L72 -54L54 -72C32 -94 18 -120 8 -146Z"
    pair = lambda what: what + group(what, "scale(-1 1)")
    shape = pair(path(upper) + path(lower))
    shape += path("M-11 -178Q-17 -150 -10 -128Q-26 -80 -12 -20L0 0L12 -20Q26 -80 10 -128Q17 -150 11 -178Z") + dot(
        0, -192, 16
    )
    shape += line("M-6 -206Q-12 -232 -34 -238M6 -206Q12 -232 34 -238", 3)
    inner = group(path(upper, fill=a, opacity=0.95), "translate(15 -35) scale(.8)") + group(
        path(lower, fill=a, opacity=0.7), "translate(12 -28) scale(.76)"
    )
    eye = dot(86, -226, 13, fill=CREAM) + dot(86, -226, 6.5, fill=d) + dot(64, -96, 7, fill=CREAM, opacity=0.9)
    seen = pair(inner + eye) + eyes(0, -192, 6, 2.4) + dot(-34, -238, 4, fill=CREAM) + dot(34, -238, 4, fill=CREAM)
    body = path(
        "M-11 -178Q-17 -150 -10 -128Q-26 -80 -12 -20L0 0L12 -20Q26 -80 10 -128Q17 -150 11 -178Z", fill="#17152B"
    )
    return shape, seen + body + line("M-9 -120Q0 -114 9 -120M-12 -96Q0 -89 12 -96M-13 -70Q0 -62 13 -70", 3, stroke=a)


def spirit(a, d, kind="flame"):
    if kind == "drop":
        shape = path("M0 -222C30 -166 66 -142 66 -96A66 62 0 0 1 -66 -96C-66 -142 -30 -166 0 -222Z")
        shape += path(
            "M-106 -238Q0 -318 106 -238Q88 -250 70 -238Q52 -250 35 -238"
            "Q18 -250 0 -238Q-18 -250 -35 -238Q-52 -250 -70 -238Q-88 -250 -106 -238Z"
        ) + line("M0 -284V-200M62 -120Q84 -150 40 -190L0 -214", 5)
        seen = path(
            "M-44 -106Q-48 -70 -16 -52", fill="none", stroke=CREAM, stroke_width=7, stroke_linecap="round", opacity=0.8
        )
        rain = "".join(
            path(f"M{x} {y}q8 12 0 18q-8 -6 0 -18Z", fill=a)
            for x, y in ((-96, -180), (-112, -110), (-88, -50), (96, -170), (112, -96), (90, -36))
        )
        return shape, seen + rain + eyes(-4, -112, 17, 6) + line("M-16 -90Q-4 -80 8 -90", 4, stroke=CREAM) + line(
            "M-104 -240Q0 -312 104 -240", 5, stroke=a
        )
    shape = path(
        "M-4 -262C24 -220 10 -204 38 -186C46 -200 44 -214 40 -226C78 -186 88 -140 74 -96C62 -54 34 -36 0 -36"
        "C-40 -36 -70 -62 -74 -104C-78 -146 -52 -160 -48 -196C-36 -186 -30 -176 -30 -164C-10 -186 -14 -224 -4 -262Z"
    )
    shape += path("M-50 -32H50L40 0H-40ZM-60 -40H60V-28H-60Z")
    fire = path(
        "M-2 -206C22 -170 42 -150 42 -112C42 -76 22 -54 0 -54C-24 -54 -42 -74 -42 -108C-42 -140 -12 -160 -2 -206Z",
        fill=a,
    ) + path(
        "M0 -160C16 -130 24 -116 24 -96C24 -74 12 -62 0 -62C-14 -62 -24 -74 -24 -94C-24 -116 -6 -130 0 -160Z", fill=GOLD
    )
    sparks = "".join(
        dot(x, y, r, fill=GOLD)
        for x, y, r in (
            (-92, -190, 4),
            (-70, -236, 3),
            (66, -258, 4),
            (98, -200, 3),
            (104, -130, 2.5),
            (-104, -120, 2.5),
        )
    )
    return (
        shape,
        glow(0, -110, 44)
        + fire
        + eyes(0, -104, 12, 5, "#17152B")
        + line("M-9 -84Q0 -77 9 -84", 3.5, stroke="#17152B")
        + sparks,
    )


def giant(a, d, kind="furnace"):
    shape = path(
        "M-70 -186Q-118 -190 -122 -130L-116 -54L-84 -40L-74 -96L-64 4H-12V-44H12V4H64L74 -96L84 -40"
        "L116 -54L122 -130Q118 -190 70 -186L40 -200V-238Q38 -258 0 -260Q-38 -258 -40 -238V-200Z"
    )
    if kind == "furnace":
        shape += path("M62 -180V-262H92V-168ZM-94 -176V-240H-68V-180ZM56 -268H98V-258H56ZM-100 -246H-62V-236H-100Z")
        grate = '<rect x="-40" y="-156" width="80" height="62" rx="12" fill="%s"/>' % GOLD + path(
            "M-28 -156v62M-10 -156v62M10 -156v62M28 -156v62", stroke="#17152B", stroke_width=6
        )
        smoke = ribbon(
            [(78, -266), (92, -296), (74, -318), (100, -346)], [14, 26, 32, 12], fill=a, opacity=0.75
        ) + ribbon([(-80, -244), (-96, -270), (-78, -292)], [12, 22, 8], fill=a, opacity=0.6)
        return shape, smoke + glow(0, -126, 44) + grate + path("M-26 -234h18l-4 9h-10ZM8 -234h18l-4 9h-10Z", fill=GOLD)
    if kind == "root":
        crown = [
            ((0, -256), (-30, -292), (-84, -300)),
            ((0, -256), (-8, -300), (-34, -334)),
            ((0, -256), (30, -296), (44, -336)),
            ((0, -256), (50, -284), (98, -296)),
        ]
        shape += "".join(ribbon(limb, [26, 14, 4]) for limb in crown)
        shape += "".join(
            ribbon([(x, 0), (x + s * 24, -6), (x + s * 56, 6)], [22, 13, 3])
            for x, s in ((-50, -1), (50, 1), (-20, -1), (20, 1))
        )
        leaves = "".join(
            dot(x, y, r, fill=c)
            for x, y, r, c in (
                (-86, -302, 26, a),
                (-58, -322, 22, a),
                (-32, -338, 26, a),
                (6, -336, 24, a),
                (44, -340, 27, a),
                (74, -318, 22, a),
                (98, -298, 24, a),
                (-70, -294, 10, CREAM),
                (20, -346, 8, CREAM),
                (84, -306, 9, CREAM),
            )
        )
        beard = path(
            "M-34 -214Q-36 -160 -16 -130Q-10 -152 0 -118Q10 -152 18 -130Q36 -160 34 -214Q0 -196 -34 -214Z",
            fill=a,
            opacity=0.9,
        )
        return shape, leaves + beard + eyes(0, -228, 14, 4.5, GOLD) + line(
            "M-108 -120Q-96 -96 -100 -66M104 -130Q92 -100 100 -66", 4, stroke=a
        )
    shape += path("M52 -204Q112 -230 136 -186Q118 -150 76 -160Z") + line("M92 -200L112 -280M112 -280L128 -192", 4)
    anchor = line("M-98 -196V-76M-126 -104Q-124 -74 -98 -74Q-72 -74 -70 -104M-116 -172H-80", 9, stroke=CREAM) + line(
        "M-98 -208a9 9 0 1 1 -.1 0", 5, stroke=CREAM
    )
    patches = (
        path("M-26 -160h36v28h-36Z", fill=a)
        + path("M18 -120h26v24h-26Z", fill=a, opacity=0.7)
        + "".join(
            dot(x, y, 2.4, fill=CREAM)
            for x, y in ((-22, -156), (6, -156), (-22, -136), (6, -136), (22, -116), (40, -116), (22, -100), (40, -100))
        )
    )
    return shape, patches + anchor + path("M-26 -236H22V-224H-26Z", fill=GOLD) + path(
        "M112 -276L146 -256L116 -244Z", fill=a
    )


def ghost(a, d, kind="purser"):
    hem = (
        "M-28 -214C-62 -190 -66 -140 -72 -90Q-80 -40 -92 6L-62 -22L-46 12L-24 -18"
        "L-4 16L18 -18L42 12L58 -22L90 4Q76 -50 70 -96C64 -144 62 -190 28 -214Z"
    )
    shape = path(hem) + ribbon([(-44, -170), (-72, -136), (-92, -150)], [26, 22, 8])
    wisps = "".join(
        ribbon([(x, -8), (x + 8, 8), (x - 6, 22)], [10, 8, 2], fill=a, opacity=0.5) for x in (-72, -36, 6, 50)
    )
    if kind == "diver":
        shape += (
            dot(0, -222, 36)
            + path("M-42 -196H42V-182H-42Z")
            + ribbon([(30, -240), (70, -270), (56, -312), (92, -340)], [11, 11, 11, 11])
        )
        glass = (
            dot(-6, -222, 24, fill=a)
            + dot(-6, -222, 20, fill="#0F1024")
            + eyes(-8, -222, 8, 4.5)
            + line("M-22 -234Q-14 -242 -4 -242", 4, stroke=CREAM, opacity=0.8)
        )
        bubbles = "".join(
            f'<circle cx="{x}" cy="{y}" r="{r}" fill="none" stroke="{CREAM}" stroke-width="2.4" opacity=".8"/>'
            for x, y, r in ((-62, -264, 8), (-78, -296, 5), (-56, -312, 10), (-92, -240, 4))
        )
        return shape, wisps + glass + bubbles + "".join(
            dot(x, -189, 2.6, fill=CREAM) for x in (-32, -16, 0, 16, 32)
        ) + path("M-16 -150h32v24h-32Z", fill=a, opacity=0.8)
    shape += path("M-36 -206Q-38 -262 2 -264Q38 -260 36 -206Q18 -190 0 -190Q-20 -190 -36 -206Z")
    face = path("M-24 -212Q-24 -246 -2 -246Q20 -244 20 -212Q8 -200 -2 -200Q-14 -200 -24 -212Z", fill="#0A0A18") + eyes(
        -3, -222, 8, 3.6, a
    )
    if kind == "ferryman":
        shape += line("M-96 -300L-86 8", 7) + path("M-104 -70Q-106 6 -86 30Q-68 4 -76 -70Z")
        frame, light = lantern(62, -122, 0.9)
        shape += ribbon([(40, -172), (60, -158), (62, -148)], [20, 14, 6]) + frame
        chain = "".join(
            oval(-62 + 13 * i, -84 + 6 * math.sin(i), 8, 4.6, fill="none", stroke=CREAM, stroke_width=2.6, opacity=0.8)
            for i in range(10)
        )
        return shape, wisps + face + light + chain
    book = path("M-124 -176L-92 -166L-60 -176V-128L-92 -118L-124 -128Z", fill=CREAM) + line(
        "M-92 -166V-118M-118 -162L-98 -156M-118 -150L-98 -144M-86 -156L-66 -162M-86 -144L-66 -150", 2.4, stroke=d
    )
    hat = path("M-50 -236Q-30 -266 0 -274Q32 -266 52 -238Q26 -250 0 -242Q-26 -250 -50 -236Z")
    return shape + hat, wisps + face + book + line("M-46 -238Q-24 -250 0 -243Q24 -250 48 -240", 4, stroke=a) + "".join(
        dot(x, y, 5, fill=GOLD) + dot(x, y, 2, fill=d) for x, y in ((60, -60), (78, -88), (50, -104))
    )


def plant(a, d, kind="sprout"):
    leaf = lambda x, y, turn, size=1.0, color=a: group(
        path("M0 0C-22 -20 -22 -56 0 -80C22 -56 22 -20 0 0Z", fill=color) + line("M0 0V-62", 2.4, stroke=d),
        f"translate({x} {y}) rotate({turn}) scale({size})",
    )
    if kind == "sprout":
        shape = path(
            "M-4 -168C44 -170 66 -132 62 -92C58 -46 34 -30 0 -30C-36 -30 -62 -48 -64 -92C-66 -134 -46 -166 -4 -168Z"
        )
        shape += (
            "".join(
                ribbon([(x, -36), (x + s * 8, -16), (x + s * 26, 4)], [18, 11, 4])
                for x, s in ((-26, -1), (26, 1), (0, 0))
            )
            + ribbon([(54, -110), (84, -124), (96, -150)], [16, 12, 6])
            + ribbon([(-54, -110), (-86, -104), (-104, -126)], [16, 12, 6])
        )
        shape += line("M0 -166Q-6 -180 0 -196", 8)
        thimble = path("M-124 -166L-118 -130H-90L-84 -166Z", fill=CREAM) + path("M-126 -172H-82V-163H-126Z", fill=GOLD)
        return shape, leaf(0, -190, -46, 1.1) + leaf(0, -190, 42, 1.2) + leaf(0, -190, -4, 1.25) + thimble + eyes(
            -4, -106, 19, 6
        ) + line("M-16 -86Q-4 -74 8 -86", 4.5, stroke=CREAM) + dot(-36, -90, 7, fill=a, opacity=0.8) + dot(
            28, -90, 7, fill=a, opacity=0.8
        )
    limbs = [
        ((0, -10), (-20, -90), (6, -160), (-10, -236)),
        ((-6, -120), (-60, -140), (-88, -196), (-70, -258)),
        ((4, -130), (56, -140), (92, -190), (76, -262)),
        ((-4, -60), (-62, -60), (-110, -100), (-118, -150)),
        ((4, -60), (60, -56), (112, -88), (120, -140)),
    ]
    shape = "".join(
        ribbon(limb, width)
        for limb, width in zip(
            limbs, ([70, 62, 50, 30], [34, 26, 18, 5], [34, 26, 18, 5], [30, 22, 14, 4], [30, 22, 14, 4])
        )
    )
    shape += path("M-34 -222Q-40 -262 -4 -268Q30 -262 26 -220Q0 -196 -34 -222Z") + "".join(
        ribbon([(0, -12), (s * 40, -12), (s * 84, 8)], [34, 18, 4]) for s in (-1, 1)
    )
    thorns = ""
    for limb in limbs:
        way = list(spline(limb))
        for i in range(6, len(way) - 2, 5):
            (x, y), (x1, y1) = way[i], way[i + 1]
            side = 1 if i % 2 else -1
            length = math.hypot(x1 - x, y1 - y) or 1
            nx, ny = side * (y1 - y) / length, -side * (x1 - x) / length
            thorns += path(
                f"M{x - 7 * ny:.0f} {y + 7 * nx:.0f}L{x + 30 * nx:.0f} {y + 30 * ny:.0f}"
                f"L{x + 7 * ny:.0f} {y - 7 * nx:.0f}Z"
            )
    roses = "".join(
        dot(x, y, 12, fill=a) + dot(x, y, 7, fill=CREAM, opacity=0.55) + dot(x, y, 3.4, fill=a)
        for x, y in ((-70, -258), (76, -262), (-118, -152), (120, -142))
    )
    return shape + thorns, roses + eyes(-4, -234, 12, 4.5, GOLD) + line(
        "M-16 -216L-8 -210L0 -216L8 -210", 3, stroke=GOLD
    )
