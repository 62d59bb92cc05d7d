"""Puddings, guns, books; drawn like people, and some of them are."""

from art.shapes import CREAM, GOLD, INK, dot, eyes, glow, line, mix, path


def cannon(a, d):
    """For birthdays, until now."""
    stone, brass = mix(INK, a, 0.22), "#E0A94A"
    tower = path(
        "M-72 4L-60 -130H60L72 4ZM-80 -130H80V-150H-80Z"
        "M-80 -150V-170H-54V-150ZM-13 -150V-170H13V-150ZM54 -150V-170H80V-150Z"
    )
    bricks = "".join(
        line(f"M{x} {y}h22", 3.4, stroke=a, opacity=0.55)
        for x, y in ((-46, -112), (20, -108), (-24, -92), (30, -84), (-52, -56), (32, -44), (-48, -26), (26, -22))
    )
    door = path("M-18 4V-44Q0 -64 18 -44V4Z", fill=GOLD) + line("M0 4V-52", 3, stroke=INK)
    barrel = path("M-124 -246L44 -198L34 -154L-134 -206Z") + dot(38, -176, 29) + dot(66, -167, 8)
    rings = line("M-76 -232L-86 -192M-22 -217L-32 -176M-120 -245L-131 -206", 7, stroke=brass) + dot(
        38, -176, 12, fill=brass
    )
    wheel = dot(6, -152, 30) + "".join(
        line(f"M6 -152l{x} {y}", 4, stroke=brass) for x, y in ((20, 0), (-20, 0), (0, 20), (0, -20))
    )
    smoke = glow(-136, -230, 26) + "".join(
        dot(x, y, r, fill=CREAM, opacity=0.8) for x, y, r in ((-128, -268, 13), (-112, -290, 17), (-130, -306, 9))
    )
    party = line("M-72 -122Q0 -64 72 -122", 2.6, stroke=CREAM)
    for k, color in enumerate(("#E0503C", GOLD, "#6FB7F2", CREAM, "#E0503C", GOLD, "#6FB7F2")):
        t = (k + 0.8) / 7.6
        x, y = -72 + 144 * t, -122 + 116 * t * (1 - t)
        party += path(f"M{x - 8:.0f} {y:.0f}h16l-8 17Z", fill=color)
    return [
        (barrel, smoke + rings),
        (tower, bricks + door + party, stone),
        (wheel, dot(6, -152, 8, fill=brass) + dot(6, -152, 24, fill="none", stroke=brass, stroke_width=4)),
    ]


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
