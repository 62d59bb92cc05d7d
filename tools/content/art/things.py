"""Ships, puddings, pieces of the moon; drawn like people, and some of them are."""

from art.people import eyes, lantern
from art.shapes import CREAM, GOLD, dot, glow, group, line, path, ribbon


def barque(a, d, kind="moss"):
    """A ship, and somebody."""
    sail = lambda x, top, bottom, wide, color: path(
        f"M{x} {top}Q{x + wide * 1.25:.0f} {(top + bottom) / 2:.0f} {x + wide * 0.9:.0f} {bottom}"
        f"Q{x + wide * 0.4:.0f} {bottom - 10} {x} {bottom - 4}Z",
        fill=color,
    )
    if kind == "courier":
        shape = (
            path("M-96 -96L96 -110L62 -44Q0 -30 -56 -44Z")
            + line("M0 -100V-218", 5)
            + path("M-96 -96L-126 -118L-92 -108Z")
        )
        wings = path("M60 -100Q110 -140 138 -128Q118 -104 72 -84Z", fill=CREAM) + path(
            "M-40 -100Q-74 -150 -112 -150Q-96 -116 -54 -92Z", fill=CREAM
        )
        letter = group(
            path("M-20 -14h40v28h-40Z", fill=CREAM)
            + path("M-20 -14L0 4L20 -14", fill="none", stroke=d, stroke_width=3)
            + dot(0, 4, 4, fill="#C2452F"),
            "translate(-96 -196) rotate(-14)",
        )
        return shape, sail(2, -216, -112, 62, CREAM) + sail(-2, -206, -116, -52, a) + wings + letter + eyes(
            -52, -76, 12, 4.5
        ) + line("M-62 -60Q-52 -52 -42 -60", 3.4, stroke=CREAM) + "".join(
            line(f"M{x} {y}h34", 4, stroke=CREAM, opacity=0.6) for x, y in ((90, -60), (104, -44), (84, -28))
        )
    shape = path("M-132 -92Q-60 -70 0 -70Q70 -70 132 -100L104 -26Q0 4 -98 -22Z") + path(
        "M-132 -92L-150 -120L-118 -104Z"
    )
    if kind == "ferry":
        shape = (
            path("M-146 -70Q0 -40 146 -76L128 -18Q0 8 -126 -14Z")
            + path("M-146 -70Q-160 -120 -132 -152Q-138 -110 -118 -72ZM146 -76Q164 -130 130 -166Q140 -116 116 -74Z")
            + line("M0 -56V-250M-54 -214H54", 6)
        )
        f1, l1 = lantern(-44, -176, 1.2)
        f2, l2 = lantern(44, -176, 1.2)
        riders = "".join(
            path(f"M{x - 12} -56V{y + 12}Q{x - 12} {y - 8} {x} {y - 8}Q{x + 12} {y - 8} {x + 12} {y + 12}V-56Z")
            for x, y in ((-88, -92), (-60, -104), (64, -108), (92, -90))
        )
        shape += f1 + f2 + riders + line("M-44 -214V-200M44 -214V-200", 3)
        souls = "".join(eyes(x, y, 4, 1.9, a) for x, y in ((-90, -90), (-62, -102), (62, -106), (90, -88)))
        return shape, l1 + l2 + souls + line("M-126 -46Q0 -20 128 -52", 4, stroke=a) + path(
            "M0 -250L34 -238L0 -226Z", fill=a
        )
    shape += line("M-40 -76V-246M40 -76V-280", 6)
    cloth = (
        sail(42, -274, -180, 66, CREAM)
        + sail(42, -172, -96, 74, CREAM)
        + sail(-38, -240, -166, 54, a)
        + sail(-38, -158, -92, 60, CREAM)
        + sail(-44, -226, -100, -62, a)
    )
    hull = line("M-120 -66Q0 -36 120 -72", 4, stroke=GOLD) + "".join(
        path(f"M{x - 5} {y}h10v11h-10Z", fill=GOLD) for x, y in ((-72, -46), (-36, -40), (0, -38), (36, -40), (72, -46))
    )
    if kind == "home":
        frame, light = lantern(-122, -142, 1.2)
        return shape + frame + line("M-122 -112V-88M-150 -120L-122 -166", 4), cloth + hull + light
    if kind == "bell":
        bell = group(
            path("M-34 20Q-26 10 -24 -14Q-20 -40 0 -40Q20 -40 24 -14Q26 10 34 20Z", fill=GOLD)
            + path("M-34 20H34V27H-34Z", fill=d)
            + dot(0, 32, 7, fill=GOLD),
            "translate(0 -126)",
        )
        return shape + path("M-44 -172H44V-162H-44Z"), cloth + hull + glow(0, -128, 34) + bell + "".join(
            line(f"M{s * r} {-128 - 20}q{s * 10} 20 0 42", 3, stroke=CREAM, opacity=0.7)
            for s in (-1, 1)
            for r in (48, 60)
        )
    trees = "".join(
        dot(x, y, r, fill=c)
        for x, y, r, c in (
            (-98, -106, 20, a),
            (-78, -116, 16, a),
            (-86, -92, 15, a),
            (98, -116, 18, a),
            (112, -106, 14, a),
            (4, -90, 20, a),
            (-16, -84, 14, a),
            (-92, -112, 5, CREAM),
            (104, -120, 5, CREAM),
            (8, -96, 5, CREAM),
        )
    )
    vines = "".join(
        ribbon([(x, -60), (x - 5, -30), (x + 4, 4)], [7, 5, 2], fill=a) for x in (-104, -56, -16, 30, 64, 106)
    )
    return shape, cloth + trees + hull + vines


def gull(a, d):
    """Folded from paper."""
    return path("M0 -112L-128 -214L-62 -96L-24 -70L-70 -36L0 -58L70 -24L24 -74L72 -100L132 -222Z"), path(
        "M0 -112L-122 -208L-62 -100L-8 -84Z", fill=CREAM
    ) + path("M0 -112L126 -214L70 -104L8 -86Z", fill=a) + path("M-8 -84L8 -86L0 -60Z", fill=CREAM) + path(
        "M-24 -70L-66 -40L-4 -62Z", fill=a
    ) + dot(
        0, -98, 3, fill=d
    )


def cannon(a, d):
    """An old gun of the harbour, and its tower."""
    shape = (
        path(
            "M-70 0L-58 -130H58L70 0ZM-78 -130H78V-150H-78ZM-78 -150"
            "V-168H-54V-150ZM-12 -150V-168H12V-150ZM54 -150V-168H78V-150Z"
        )
        + path("M-128 -226L40 -186L32 -146L-134 -194Z")
        + dot(36, -166, 26)
    )
    return shape, glow(-134, -212, 16) + path("M-136 -226L-122 -223L-128 -191L-142 -195Z", fill=GOLD) + line(
        "M-80 -214L-88 -182M-30 -202L-38 -170", 6, stroke=a
    ) + dot(36, -166, 10, fill=a) + path("M-14 0V-46Q0 -62 14 -46V0Z", fill=GOLD) + "".join(
        line(f"M{x} {y}h22", 3, stroke=a, opacity=0.6)
        for x, y in ((-46, -100), (-20, -80), (18, -104), (26, -70), (-50, -50), (30, -36))
    )


def pudding(a, d, kind="plain"):
    a = {"plain": "#FFF0C9", "brandy": "#B5622F", "captain": "#7A4BA8"}[kind]
    shape = path("M-110 -28Q0 -52 110 -28Q104 6 0 8Q-104 6 -110 -28Z") + path(
        "M-78 -34Q-74 -122 -52 -164Q0 -190 52 -164Q74 -122 78 -34Q0 -8 -78 -34Z"
    )
    sauce = path(
        "M-54 -160Q0 -186 54 -160Q64 -140 66 -116Q54 -92 44 -118Q34 -142 24 -112Q12 -74 0 -108"
        "Q-12 -138 -24 -116Q-38 -86 -46 -114Q-58 -100 -66 -118Q-64 -142 -54 -160Z",
        fill=a,
    )
    top = (
        dot(0, -188, 15, fill="#E0503C")
        + line("M0 -202Q6 -224 26 -228", 4, stroke="#17152B")
        + dot(-5, -192, 4, fill=CREAM)
    )
    body = path("M-70 -40Q-66 -116 -50 -156Q0 -176 50 -156Q66 -116 70 -40Q0 -20 -70 -40Z", fill="#F0C878")
    more = ""
    if kind == "brandy":
        more = path("M-18 -210q-8 -22 6 -38q2 16 10 22q6 -10 4 -20q16 20 6 36Z", fill="#8FC7FF", opacity=0.9)
    if kind == "captain":
        more = (
            path("M-66 -168Q-44 -212 0 -222Q46 -212 68 -170Q34 -188 0 -178Q-34 -188 -66 -168Z", fill="#17152B")
            + line("M-60 -173Q-32 -187 0 -179Q32 -187 62 -175", 5, stroke=GOLD)
            + dot(0, -200, 7, fill=GOLD)
        )
        top = ""
    return shape, body + sauce + top + more + eyes(0, -84, 20, 6, "#17152B") + line(
        "M-12 -64Q0 -54 12 -64", 4.5, stroke="#17152B"
    ) + line("M-92 -22Q0 -40 92 -22", 3, stroke=CREAM, opacity=0.8)


def stone(a, d, size=1):
    """Pieces of the moon: the rarer, the more of them."""
    a = ("#C9D1DE", "#E8BE98", "#BFD9F5", "#F3CF7A", "#FFB070", "#E39AF2")[size - 1]
    shards = [(0, 0, 1.3), (-58, 18, 0.72), (56, 14, 0.84), (-96, 24, 0.5), (98, 22, 0.52), (28, 26, 0.5)][:size]
    shape, seen = "", glow(0, -110, 50, CREAM)
    for x, lift, s in shards:
        at = f"translate({x} {-lift + 8}) rotate({x / 7:.0f}) scale({s})"
        shape += group(path("M-30 0L-42 -84L-6 -176L36 -96L26 0Z"), at)
        seen += group(
            path("M-27 -4L-37 -84L-6 -166L-8 -6Z", fill=CREAM)
            + path("M-6 -166L31 -94L22 -4L-8 -6Z", fill=a)
            + path("M-37 -84L-7 -70L31 -94L-6 -166Z", fill="#FFFFFF", opacity=0.45),
            at,
        )
    return shape, seen


def book(a, d):
    """In which everybody on board has a name."""
    shape = path("M-128 -196L0 -176L128 -196V-44L0 -22L-128 -44Z")
    pages = path("M-118 -206Q-50 -216 -4 -184V-34Q-50 -62 -118 -54Z", fill=CREAM)
    pages += path("M118 -206Q50 -216 4 -184V-34Q50 -62 118 -54Z", fill=CREAM)
    names = "".join(
        line(f"M{x} {y + lean * x / 14:.0f}q10 -10 18 0t18 0t{12 + (y * x) % 20} 2", 3.4, stroke=d)
        for x in (-102, 24)
        for y, lean in ((-184, 0), (-162, 0), (-140, 0), (-118, 0), (-96, 0))
    )
    light = "".join(
        dot(x, y, r, fill=GOLD) for x, y, r in ((-60, -236, 4), (-14, -256, 6), (34, -232, 3), (66, -262, 4))
    )
    return shape, glow(0, -200, 60) + pages + names + light + path("M-10 -184H10V-6L0 -16L-10 -6Z", fill=a)
