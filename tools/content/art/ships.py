"""Ships, of which some are somebody; drawn like people."""
from art.shapes import CREAM, GOLD, INK, dot, edged, glow, group, lantern, line, mix, path, ribbon


def sail(x, top, bottom, wide, color):
    """Full of wind; `wide` is how far from the mast, and on which side."""
    d = f"M{x} {top}Q{x + wide * 1.25:.0f} {(top + bottom) / 2:.0f} {x + wide * 0.9:.0f} {bottom}"
    return edged(d + f"Q{x + wide * 0.4:.0f} {bottom - 10} {x} {bottom - 4}Z", color, 4.5)


def stacked(*parts):
    """What consists of a shape and what is seen of it, as one layer."""
    return "".join(shape for shape, _ in parts), "".join(seen for _, seen in parts)


def courier(a, d):
    """The smallest ship with a licence."""
    hull = path("M-100 -98L96 -112L64 -44Q0 -28 -58 -44ZM-100 -98L-130 -122L-94 -110Z")
    wing = lambda x, turn, size: group(
        "".join(
            path(f"M0 0Q{20 + 10 * k} {-34 + 12 * k} {88 - 12 * k} {-30 + 16 * k}Q{40 - 4 * k} {2 + 8 * k} 0 10Z")
            for k in range(3)
        ),
        f"translate({x} {-88}) rotate({turn}) scale({size})",
    )
    letter, paper = edged("M-24 -16h48v32h-48Z", CREAM, 4.5)
    fold = line("M-24 -16L0 5L24 -16", 3, stroke=d) + dot(0, 5, 5, fill="#C2452F")
    place = "translate(-92 -210) rotate(-14)"
    face = (
        dot(-66, -78, 5, fill=CREAM)
        + dot(-42, -78, 5, fill=CREAM)
        + line("M-64 -62Q-54 -54 -44 -62", 3.6, stroke=CREAM)
    )
    speed = "".join(line(f"M{x} {y}h34", 4.4, stroke=CREAM, opacity=0.7) for x, y in ((88, -66), (104, -48), (84, -30)))
    return [
        (wing(-10, -58, 0.95), "", mix(INK, a, 0.55)),
        (line("M0 -100V-232", 6), path("M0 -232L32 -222L0 -212Z", fill="#C2452F")),
        stacked(sail(4, -212, -112, 64, CREAM), sail(-4, -202, -116, -50, a)),
        (hull, line("M-92 -88L88 -101", 3.4, stroke=a) + face + speed),
        (wing(22, -26, 1.05), "", mix(CREAM, a, 0.35)),
        (group(letter, place), group(paper + fold, place)),
    ]


def ferry(a, d):
    """It is never full."""
    posts = path("M-140 -70Q-152 -116 -130 -148Q-134 -108 -114 -72ZM138 -76Q154 -126 128 -162Q134 -112 112 -74Z")
    hull = path("M-140 -74Q0 -42 140 -80L124 -18Q0 8 -120 -14Z")
    lamps = stacked(lantern(-46, -178, 1.25), lantern(46, -178, 1.25))
    riders = "".join(
        path(f"M{x - 13} -50V{y + 12}Q{x - 13} {y - 9} {x} {y - 9}Q{x + 13} {y - 9} {x + 13} {y + 12}V-50Z")
        for x, y in ((-92, -92), (-63, -106), (-30, -98), (30, -96), (64, -110), (94, -92))
    )
    souls = "".join(
        dot(x + s, y + 4, 2.1, fill=a)
        for x, y in ((-92, -92), (-63, -106), (-30, -98), (30, -96), (64, -110), (94, -92))
        for s in (-4, 4)
    )
    return [
        (
            line("M0 -56V-262M-58 -220H58", 7) + line("M-46 -220V-202M46 -220V-202", 3),
            path("M0 -262L40 -249L0 -236Z", fill=a),
        ),
        lamps,
        (riders, souls, mix(INK, d, 0.5)),
        (
            posts + hull,
            line("M-122 -48Q0 -20 124 -54", 4.4, stroke=a) + line("M-116 -30Q0 -6 118 -36", 3, stroke=a, opacity=0.5),
        ),
    ]


def barque(a, d, kind="moss"):
    """With two masts, and what it has become known for."""
    if kind in ("courier", "ferry"):
        return {"courier": courier, "ferry": ferry}[kind](a, d)
    masts = line("M-40 -76V-250M42 -76V-286", 7)
    flags = path("M42 -286L76 -277L42 -268ZM-40 -250L-12 -242L-40 -234Z", fill="#C2452F" if kind == "home" else a)
    cloth = stacked(
        sail(-46, -228, -100, -58, a), sail(-36, -242, -168, 52, a), sail(-36, -160, -94, 58, CREAM),
        sail(46, -276, -182, 62, CREAM), sail(46, -174, -98, 70, CREAM),
    )  # fmt: skip
    hull = path("M-130 -94Q-60 -72 0 -72Q70 -72 130 -102L104 -26Q0 4 -98 -22ZM-130 -94L-146 -122L-116 -106Z")
    planks = line("M-118 -68Q0 -38 118 -74", 4.6, stroke=GOLD) + "".join(
        path(f"M{x - 6} {y}h12v12h-12Z", fill=GOLD) for x, y in ((-72, -47), (-36, -41), (0, -39), (36, -41), (72, -47))
    )
    layers = [(masts, flags), cloth, (hull, planks, mix(INK, "#7A5436", 0.35))]
    if kind == "home":
        frame, light = lantern(-106, -156, 1.3)
        return [*layers, (frame + line("M-132 -112Q-134 -186 -106 -184V-180", 4.5), light)]
    if kind == "bell":
        bell, gold = edged("M-40 24Q-30 12 -28 -16Q-24 -46 0 -46Q24 -46 28 -16Q30 12 40 24Z", GOLD, 5)
        place = "translate(0 -132)"
        waves = "".join(
            line(f"M{s * r} -152q{s * 11} 20 0 44", 3.6, stroke=CREAM, opacity=0.8) for s in (-1, 1) for r in (52, 66)
        )
        ring = glow(0, -132, 38) + group(gold + path("M-40 24H40V31H-40Z", fill=d), place) + waves
        return [
            *layers[:2],
            (line("M-44 -182H46M0 -182V-172", 7) + group(bell + dot(0, 34, 8), place), ring),
            layers[2],
        ]
    green = mix(a, "#FFFFFF", 0.12)
    trees = (
        (-98, -108, 21, a), (-78, -120, 17, green), (-84, -96, 15, a), (98, -118, 19, a), (113, -108, 14, green),
        (4, -92, 20, a), (-16, -86, 14, green), (24, -86, 13, a),
    )  # fmt: skip
    bushes = "".join(dot(x, y, r) for x, y, r, _ in trees), "".join(dot(x, y, r - 2.4, fill=c) for x, y, r, c in trees)
    flowers = "".join(
        dot(x, y, 4.6, fill=CREAM) + dot(x, y, 2, fill=GOLD)
        for x, y in ((-92, -114), (-72, -104), (104, -122), (8, -98), (90, -106))
    )
    vines = "".join(
        ribbon([(x, -62), (x - 5, -32), (x + 4, 2)], [8, 5, 2], fill=a) for x in (-104, -56, -16, 30, 64, 104)
    )
    return [*layers[:2], (bushes[0], bushes[1] + flowers), (layers[2][0], planks + vines, layers[2][2])]
