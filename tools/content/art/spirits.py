"""Small people with wings, flames, ghosts, plants and giants; drawn like people."""
from art.people import human
from art.shapes import CREAM, GOLD, dot, eyes, glow, group, lantern, line, mix, moved, path, ribbon


WINGS = {
    "long": (
        "M6 -176C16 -252 92 -324 132 -284C122 -222 76 -164 6 -164Z",
        "M6 -162C46 -146 100 -66 80 -6C50 -30 18 -94 4 -150Z",
    ),
    "round": (
        "M6 -176C36 -266 126 -290 132 -228C134 -176 70 -152 6 -162Z",
        "M6 -160C60 -154 112 -116 92 -72C70 -40 26 -92 4 -150Z",
    ),
    "ragged": (
        "M6 -176C30 -256 90 -302 134 -268L116 -246L134 -224L106 -214L114 -190L78 -180C50 -164 28 -160 6 -162Z",
        "M6 -160C58 -154 102 -122 98 -74L80 -84L74 -52L54 -72C32 -94 16 -120 4 -150Z",
    ),
}


def wings(a, d, kind):
    """A moth's, from the back to the front."""
    pair = lambda what: what + group(what, "scale(-1 1)")
    upper, lower = WINGS[kind]
    veins = line("M14 -170Q70 -196 112 -252M14 -168Q80 -176 122 -218", 2.4, stroke=d, opacity=0.7)
    high = group(path(upper, fill=a), "translate(14 -36) scale(.8)") + veins
    high += dot(84, -226, 15, fill=d) + dot(84, -226, 11.5, fill=CREAM) + dot(84, -226, 6, fill=d)
    low = group(path(lower, fill=mix(a, d, 0.4)), "translate(12 -28) scale(.78)") + dot(
        64, -94, 8, fill=CREAM, opacity=0.9
    )
    if kind == "ragged":  # often mended, and always by their owner
        high += line("M40 -196L70 -168M58 -210L92 -186", 3.4, stroke=CREAM, stroke_dasharray="6 6")
        low += line("M34 -134L66 -122", 3.4, stroke=CREAM, stroke_dasharray="6 6")
    return [(pair(path(lower)), pair(low)), (pair(path(upper)), pair(high))]


def fairy(a, d, kind="round", tool="flute", hat="bun"):
    """Small people with the wings of moths."""
    body = human(a, d, "fly", "petals", hat, tool, scarf=False)
    return [*wings(a, d, kind), *moved(body, "translate(4 -36) scale(.78)")]


def moth(a, d):
    """It came for the light."""
    frame, light = lantern(0, -60, 2.9)
    body = path("M-10 -186Q-15 -150 -9 -128Q-22 -96 -10 -60L0 -46L10 -60Q22 -96 9 -128Q15 -150 10 -186Z") + dot(
        0, -194, 16
    )
    feelers = line("M-6 -206Q-12 -232 -34 -238M6 -206Q12 -232 34 -238", 3.4)
    seen = (
        dot(-6, -194, 2.6, fill=CREAM)
        + dot(6, -194, 2.6, fill=CREAM)
        + dot(-34, -238, 4.4, fill=a)
        + dot(34, -238, 4.4, fill=a)
    )
    seen += line("M-9 -120Q0 -114 9 -120M-12 -98Q0 -91 12 -98M-10 -76Q0 -69 10 -76", 3.4, stroke=a)
    ring = line("M0 -142V-121M-20 -121a20 20 0 0 1 40 0", 4)
    return [
        (frame + ring, light),
        *moved([*wings(a, d, "round"), (body + feelers, seen)], "translate(0 -146) rotate(8) scale(.82)"),
    ]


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
