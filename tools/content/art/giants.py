"""Whoever is as large as a house, or is one; drawn like people."""
import math

from art.shapes import CREAM, GOLD, INK, blob, box, dot, edged, glow, group, limb, line, mix, path, ribbon, spline


def furnace(a, d):
    """Built to carry the quay."""
    iron, brass = mix(INK, d, 0.4), "#E0A94A"
    pipes = path("M58 -190V-276H90V-180ZM52 -284H96V-272H52ZM-92 -184V-246H-64V-186ZM-98 -254H-58V-242H-98Z")
    smoke = ribbon([(74, -286), (92, -314), (70, -338), (100, -366)], [16, 28, 34, 8], fill=a, opacity=0.75)
    smoke += ribbon([(-78, -256), (-96, -282), (-76, -306), (-92, -326)], [12, 22, 24, 4], fill=a, opacity=0.6)
    legs = path("M-62 -64H-14L-10 2H-76Q-74 -14 -64 -18ZM14 -64H62L64 -18Q74 -14 76 2H10Z")
    barrel = path("M-72 -196Q0 -220 72 -196Q92 -128 72 -58Q0 -36 -72 -58Q-92 -128 -72 -196Z")
    skull = path("M-32 -206V-244Q-28 -266 0 -268Q28 -266 32 -244V-206Z")
    hoops = line("M-78 -168Q0 -146 78 -168M-79 -88Q0 -66 79 -88", 6, stroke=brass)
    studs = "".join(dot(x, y + 19 * math.cos(x / 50), 2.6, fill=INK) for x in range(-64, 65, 16) for y in (-176, -96))
    grate = box(-36, -142, 72, 50, 12, fill=GOLD) + box(-28, -134, 56, 34, 8, fill=CREAM, opacity=0.7)
    grate += line("M-20 -142V-92M0 -142V-92M20 -142V-92M-36 -117H36", 6, stroke=INK)
    gaze = path("M-24 -240h18l-4 9h-10ZM6 -240h18l-4 9h-10Z", fill=GOLD) + line("M-12 -220H12", 4, stroke=brass)
    layers = [("", smoke), (pipes, ""), (legs, line("M-72 -6H-12M12 -6H72", 5, stroke=brass), iron)]
    layers += [(skull, gaze, iron), (barrel, glow(0, -118, 46) + hoops + studs + grate, iron)]
    for s in (-1, 1):
        upper, lower = limb([(s * 82, -174), (s * 108, -134)], [46, 36]), ribbon(
            [(s * 108, -130), (s * 100, -74)], [38, 46]
        )
        fist = box(s * 100 - 24, -76, 48, 40, 14)
        layers += [(upper, "", iron), (lower + dot(s * 108, -132, 21), dot(s * 108, -132, 8, fill=brass), iron)]
        layers += [(fist, line(f"M{s * 100 - 10} -50V-38M{s * 100 + 4} -50V-38", 3, stroke=a))]
    return layers


def thinker(a, d):
    """He sat down before the sea rose."""
    stone, moss = mix(INK, d, 0.42), mix(a, d, 0.25)
    back = blob([(-44, -196), (16, -214), (76, -176), (108, -96), (112, -20), (40, 4), (-26, -6), (-30, -100)])
    leg = ribbon([(46, -36), (-40, -96), (-78, -92)], [64, 52, 40]) + ribbon(
        [(-76, -96), (-70, -46), (-72, -8)], [42, 36, 32]
    )
    foot = ribbon([(-58, -4), (-84, -4), (-114, 2)], [26, 24, 14])
    skull = blob([(-70, -196), (-84, -230), (-66, -268), (-20, -280), (20, -256), (20, -214), (-16, -186)])
    nose = blob([(-78, -228), (-104, -214), (-98, -200), (-74, -204)])
    beard = path(
        "M-86 -206C-96 -176 -72 -160 -64 -116C-56 -140 -48 -128 -40 -100"
        "C-32 -128 -22 -124 -12 -110C-8 -150 12 -180 4 -212Q-40 -188 -86 -206Z"
    )
    arm = limb([(28, -172), (10, -118), (-48, -108)], [52, 44, 32]) + limb(
        [(-46, -108), (-80, -138), (-82, -176)], [34, 30, 26]
    )
    crown = (
        (-70, -280, 21, a), (-46, -304, 27, moss), (-12, -316, 30, a), (24, -300, 27, moss), (46, -274, 21, a),
        (74, -196, 17, a), (96, -168, 15, moss), (58, -212, 15, moss), (112, -120, 13, a),
    )  # fmt: skip
    leaves = "".join(dot(x, y, r) for x, y, r, _ in crown), "".join(dot(x, y, r - 2.6, fill=c) for x, y, r, c in crown)
    blooms = "".join(
        dot(x, y, 5, fill=CREAM) + dot(x, y, 2.2, fill=GOLD)
        for x, y in ((-54, -310), (0, -330), (36, -292), (80, -200))
    )
    nest = (
        path("M8 -338Q24 -326 42 -338L36 -324H14Z", fill="#B5622F")
        + dot(20, -342, 6, fill=CREAM)
        + dot(31, -341, 5, fill="#9FD4FF")
    )
    gaze = (
        line("M-78 -244Q-60 -254 -42 -242", 10, stroke=a) + dot(-62, -228, 6, fill=GOLD) + dot(-64, -228, 2.6, fill=INK)
    )
    hairs = line("M-70 -190Q-66 -160 -60 -138M-44 -190Q-42 -150 -38 -126M-20 -196Q-14 -160 -16 -134", 3, stroke=d)
    cracks = line("M60 -120l16 20-8 24M88 -60l-20 14M30 -190l14 16", 3, stroke=a, opacity=0.5)
    return [
        (back, cracks, stone),
        leaves,
        (skull + nose, gaze + blooms + nest, stone),
        (
            beard,
            path(
                "M-80 -200C-86 -174 -68 -158 -62 -128C-54 -146 -46 -134 -40 -114"
                "C-32 -136 -24 -130 -15 -120C-12 -152 6 -180 0 -204Q-40 -184 -80 -200Z",
                fill=a,
            )
            + hairs,
        ),
        (leg + foot, line("M-92 -2v8M-102 0v7", 3, stroke=a), stone),
        (arm, "", stone),
        (dot(-80, -178, 17), ""),
    ]


def salvage(a, d):
    """Eleven wrecks and one good intention."""
    wood, rust = mix(INK, "#7A5436", 0.5), "#B5622F"
    mast = line("M62 -196L92 -330M74 -290L118 -282", 7)
    torn, rags = edged("M90 -324L138 -300L120 -292L134 -276L104 -262L78 -268Z", a, 4)
    legs = path("M-58 -70H-10L-8 2H-72L-62 -20ZM12 -70H58L64 -20L74 2H10Z")
    keel = path("M-84 -200Q0 -172 84 -204Q82 -112 34 -52H-34Q-82 -112 -84 -200Z")
    boards = line(
        "M-80 -176Q0 -150 80 -180M-73 -150Q0 -124 73 -154M-62 -124Q0 -100 62 -126M-48 -96Q0 -78 48 -98",
        3,
        stroke=a,
        opacity=0.55,
    )
    patch = path("M34 -160h30v26h-30Z", fill=a) + "".join(
        dot(x, y, 2.2, fill=INK) for x, y in ((38, -156), (60, -156), (38, -138), (60, -138))
    )
    good = path(
        "M-14 -112C-34 -128 -38 -150 -24 -154Q-16 -156 -14 -146Q-12 -156 -4 -154C10 -150 6 -128 -14 -112Z",
        fill="#FF8A6B",
    )
    skull = path("M-34 -200V-232Q-32 -262 0 -264Q32 -262 34 -232V-200Z")
    port = dot(-6, -230, 17, fill="#E0A94A") + dot(-6, -230, 11.5, fill=GOLD) + dot(-10, -233, 4, fill=CREAM)
    port += line("M-34 -206H34", 5, stroke="#E0A94A") + dot(24, -244, 4, fill="#E0A94A")
    left = limb([(-74, -180), (-108, -150), (-104, -104)], [42, 38, 30])
    right = limb([(74, -182), (108, -146), (100, -92)], [48, 42, 34]) + box(78, -98, 44, 42, 12)
    anchor = "M-104 -110V-18M-134 -52Q-130 -16 -104 -16Q-78 -16 -74 -52M-122 -90H-86"
    return [
        (mast + torn, rags),
        (legs, line("M-66 -8H-12M14 -8H68", 5, stroke=rust), wood),
        (skull, port),
        (keel, boards + glow(-14, -134, 20, "#FF8A6B") + good + patch, wood),
        (right, line("M88 -128L120 -124", 6, stroke=rust) + line("M92 -72V-60M106 -72V-60", 3, stroke=a), wood),
        (
            line(anchor, 15) + dot(-104, -118, 12),
            line(anchor, 8, stroke=CREAM) + dot(-104, -118, 6, fill="none", stroke=CREAM, stroke_width=4),
        ),
        (left, line("M-124 -132L-90 -126", 6, stroke=rust), wood),
        (dot(-104, -100, 15), ""),
    ]


def gatekeeper(a, d):
    """Is the orchard's gate."""
    wood = mix(INK, d, 0.4)
    branches = [
        ((-92, 4), (-104, -70), (-84, -150), (-96, -214), (-50, -262), (4, -276)),
        ((96, 4), (106, -76), (88, -150), (100, -214), (54, -262), (-4, -274)),
        ((-70, 4), (-90, -60), (-106, -140), (-78, -206), (-30, -246)),
        ((74, 4), (94, -64), (108, -140), (80, -206), (30, -246)),
    ]
    thorns = ""
    for branch in branches[:2]:
        way = list(spline(branch))
        for i in range(5, len(way) - 3, 5):
            (x, y), (x1, y1) = way[i], way[i + 1]
            length, side = math.hypot(x1 - x, y1 - y) or 1, 1 if i % 2 else -1
            nx, ny = side * (y1 - y) / length, -side * (x1 - x) / length
            thorns += path(
                f"M{x - 8 * ny:.0f} {y + 8 * nx:.0f}L{x + 29 * nx:.0f} {y + 29 * ny:.0f}"
                f"L{x + 8 * ny:.0f} {y - 8 * nx:.0f}Z"
            )
    bars = "".join(
        ribbon([(x, 4), (x + 3, -70), (x, -150 - h)], [11, 9, 5]) for x, h in ((-46, 0), (-16, 22), (16, 22), (46, 0))
    )
    bars += line("M-84 -52Q0 -40 86 -52M-84 -116Q0 -104 86 -116", 8)
    tips = "".join(
        group(path("M0 -26L9 -8L0 0L-9 -8Z", fill=a), f"translate({x} {-148 - h})")
        for x, h in ((-46, 0), (-16, 22), (16, 22), (46, 0))
    )
    mask = path(
        "M-46 -268Q-52 -316 -34 -340L-20 -318L0 -346L20 -318L36 -340Q52 -314 46 -268Q34 -214 0 -202Q-34 -214 -46 -268Z"
    )
    gaze = path("M-32 -280L-8 -268L-12 -258Q-28 -258 -32 -280ZM32 -280L8 -268L12 -258Q28 -258 32 -280Z", fill=GOLD)
    gaze += line("M-20 -236L-10 -230L0 -236L10 -230L20 -236", 4, stroke=GOLD) + line(
        "M0 -300V-262M-16 -306L-8 -290M16 -306L8 -290", 3, stroke=a
    )
    roses = "".join(
        dot(x, y, 14, fill=INK)
        + dot(x, y, 12, fill=a)
        + dot(x - 2, y - 2, 7.4, fill=CREAM, opacity=0.6)
        + dot(x - 2, y - 2, 3.6, fill=a)
        for x, y in ((-100, -186), (102, -176), (-98, -88), (100, -84), (-74, -238), (78, -236))
    )
    lock = (
        path("M-12 -94h24v24h-24Z", fill=GOLD)
        + line("M-7 -94v-8a7 7 0 0 1 14 0v8", 4, stroke=GOLD)
        + dot(0, -83, 3.6, fill=INK)
    )
    return [
        (bars, tips + lock),
        ("".join(ribbon(branch, [20, 18, 15, 9]) for branch in branches[2:]), "", mix(INK, d, 0.62)),
        (thorns + "".join(ribbon(branch, [38, 32, 28, 24, 18]) for branch in branches[:2]), roses, wood),
        (mask, gaze),
    ]


def giant(a, d, kind="furnace"):
    return {"furnace": furnace, "root": thinker, "salvage": salvage, "gate": gatekeeper}[kind](a, d)
