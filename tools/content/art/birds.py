"""Whatever has feathers; drawn like people."""
import math

from art.shapes import CREAM, GOLD, INK, blob, dot, edged, flame, glow, group, line, mix, path, ribbon

# Of a wing: where its feathers point, and how long they are.
RAISED = ((-20, 74), (-6, 96), (8, 108), (22, 116), (36, 126), (50, 138), (63, 150), (76, 156), (88, 138))
SPREAD = (
    (-66, 84),
    (-54, 104),
    (-42, 118),
    (-30, 118),
    (-18, 112),
    (-6, 108),
    (6, 110),
    (18, 116),
    (31, 124),
    (44, 126),
)


def feathers(root, width, spread, share=1.0):
    """One after the other, each over the one before it."""
    for angle, length in spread:
        t, bend = math.radians(angle), math.radians(angle + 14)
        middle = (root[0] + 0.56 * share * length * math.cos(bend), root[1] - 0.56 * share * length * math.sin(bend))
        end = (root[0] + share * length * math.cos(t), root[1] - share * length * math.sin(t))
        yield ribbon([root, middle, end], [width, width * 1.15, 3])


def wings(a, d, spread):
    """Both, from the back to the front: long feathers, and short ones over them."""
    pair = lambda made: made + group(made, "scale(-1 1)")
    layers = [
        (pair(feather), "", mix(INK, d, 0.1 + 0.05 * i)) for i, feather in enumerate(feathers((20, -152), 25, spread))
    ]
    cover = "".join(feathers((22, -152), 17, spread, 0.62))
    return layers + [(pair(cover), "", mix(INK, a, 0.55))]


def roc(a, d, kind="roc"):
    """From the front, with its wings raised."""
    tail = "".join(ribbon([(0, -96), (s * 6, -50), (s * 15, -8 + 5 * abs(s))], [17, 19, 5]) for s in (-2, 2, -1, 1, 0))
    body = path("M-24 -178C-42 -140 -30 -92 0 -66C30 -92 42 -140 24 -178Q0 -200 -24 -178Z")
    breast = "".join(
        path(f"M{x} {y}q7 12 14 0q-1 16 -7 18q-6 -2 -7 -18Z", fill=a, opacity=0.85)
        for y, xs in ((-152, (-21, -7, 7)), (-134, (-14, 0)), (-118, (-7,)))
        for x in xs
    )
    skull = ribbon([(2, -170), (4, -200), (-4, -222)], [42, 32, 30]) + path(
        "M10 -238Q-20 -250 -34 -222Q-20 -200 8 -208Z"
    )
    crest = path("M-8 -240L-2 -272L6 -242L20 -266L18 -234L36 -246L20 -216Z")
    beak, horn = edged("M-28 -230Q-54 -226 -52 -196Q-42 -210 -24 -211Z", GOLD, 3)
    claws = "".join(line(f"M{x} -74l-7 16M{x} -74v18M{x} -74l7 16", 5) for x in (-14, 14))
    layers = [
        (tail, "", mix(INK, d, 0.3)),
        *wings(a, d, RAISED if kind == "phoenix" else SPREAD),
        (body + claws, breast),
    ]
    gaze = dot(-14, -225, 5, fill=GOLD) + dot(-15, -225, 2, fill=INK)
    if kind != "phoenix":
        sun = glow(0, -44, 34) + dot(0, -42, 27, fill=GOLD) + dot(-5, -46, 20, fill=CREAM, opacity=0.55)
        return [*layers[:-1], ("", sun), layers[-1], (crest, ""), (skull + beak, gaze + horn)]
    fire = [
        (x * s, y, size)
        for s in (-1, 1)
        for x, y, size in ((116, -196, 0.7), (96, -252, 0.8), (58, -296, 0.85), (122, -128, 0.6))
    ]
    flames = "".join(flame(x, y, size, a) for x, y, size in fire)
    plumes = "".join(
        ribbon([(0, -96), (s * 22, -50), (s * 66, -30), (s * 88, -62)], [14, 12, 8, 3], fill=a) for s in (-1, 1)
    )
    plumes += flame(-89, -58, 0.6, a) + flame(89, -58, 0.6, a)
    return [
        ("", glow(0, -140, 52)),
        ("", plumes),
        *layers,
        ("", flames),
        (skull + beak, gaze + horn + flame(4, -234, 0.8, a)),
    ]


def heron(a, d):
    """On one leg."""
    cloth = mix(INK, d, 0.4)
    legs = line("M14 -96L8 -44L10 2M10 2L-14 6M10 2L28 6M10 2L0 9", 6) + line("M34 -98L52 -62L26 -46", 6)
    body = blob([(-34, -168), (8, -186), (62, -150), (104, -92), (118, -62), (70, -78), (16, -86), (-26, -116)])
    neck = ribbon([(-14, -150), (-44, -186), (-12, -226), (-28, -270), (-34, -286)], [48, 28, 19, 16, 20])
    skull = path("M-56 -288Q-40 -304 -20 -296Q0 -290 4 -278Q-20 -272 -48 -276Z")
    beak, horn = edged("M-48 -292L-132 -270L-50 -278Z", GOLD, 3)
    plume = ribbon([(-16, -294), (20, -304), (54, -290), (72, -264)], [7, 8, 5, 2], fill=a) + ribbon(
        [(-14, -288), (16, -292), (40, -274)], [6, 6, 2], fill=a
    )
    raised = list(feathers((14, -150), 24, ((8, 104), (22, 122), (36, 138), (50, 150), (64, 154), (78, 148))))
    cover = "".join(feathers((16, -150), 18, ((8, 104), (24, 122), (40, 138), (56, 150), (74, 150)), 0.55))
    folded = "".join(
        ribbon([(-16, -146), (34, -128 + 9 * k), (98 - 12 * k, -66 - 2 * k)], [12, 16, 4]) for k in range(3)
    )
    wind = "".join(
        line(f"M{x} {y}q20 -16 40 0t40 -2q14 -14 2 -22t-14 8", 4, stroke=CREAM, opacity=0.75)
        for x, y in ((-132, -92), (34, -30), (-120, -206))
    )
    ruff = "".join(
        line(f"M{x} {y}l-5 16", 3, stroke=a) for x, y in ((-30, -158), (-20, -150), (-10, -144), (-38, -168))
    )
    layers = [("", wind), (legs, "")] + [(each, "", mix(INK, d, 0.15 + 0.07 * i)) for i, each in enumerate(raised)]
    layers += [(cover, "", mix(INK, a, 0.55)), (body, "", cloth), (folded, "", mix(INK, a, 0.35)), (neck, ruff, cloth)]
    return layers + [(skull + beak, plume + horn + dot(-38, -288, 3, fill=GOLD))]


def bird(a, d, kind="roc"):
    return heron(a, d) if kind == "heron" else roc(a, d, kind)


def gull(a, d):
    """Folded from a letter."""
    far, seen_far = edged("M0 -112L60 -104L92 -258Z", mix(a, d, 0.3), 5)
    neck, seen_neck = edged("M-52 -104L-96 -176L-136 -160L-106 -156L-46 -58Z", CREAM, 5)
    tail, seen_tail = edged("M40 -100L130 -166L34 -54Z", a, 5)
    belly, seen = edged("M-52 -104L40 -100L34 -54L-8 -34L-46 -58Z", mix(CREAM, a, 0.45), 5)
    near, seen_near = edged("M-52 -104L40 -100L-44 -262Z", CREAM, 5)
    ink = line(
        "M-42 -206L-20 -206M-42 -188L-10 -188M-44 -170L-2 -170M-44 -152L8 -152M-46 -134L-8 -134",
        3.4,
        stroke=d,
        opacity=0.7,
    )
    stamp = path("M-2 -128h22v22h-22Z", fill="#C2452F")
    return [
        (far, seen_far),
        (
            neck + tail,
            seen_neck
            + seen_tail
            + path("M-96 -176L-106 -156L-46 -58Z", fill=a, opacity=0.5)
            + dot(-102, -165, 3, fill=d),
        ),
        (belly, seen + path("M-52 -104L-8 -34L40 -100Z", fill=CREAM, opacity=0.6)),
        (near, seen_near + ink + stamp),
    ]
