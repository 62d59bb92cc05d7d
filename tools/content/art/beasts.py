"""Whoever flies, swims or gallops; drawn like people."""
import math

from art.people import lantern
from art.shapes import CREAM, GOLD, dot, glow, group, line, path, ribbon, spline


def dragon(a, d, kind="sky"):
    """A long one, wound through the air."""
    way = [(118, -18), (40, 2), (-62, -16), (-96, -70), (-30, -112), (62, -118), (104, -176), (52, -238), (-22, -230)]
    shape = ribbon(way, [5, 22, 36, 42, 44, 44, 40, 34, 28])
    head = "M-2 -254C-30 -262 -64 -246 -104 -214Q-110 -204 -100 -201L-64 -208Q-44 -196 -10 -204Z"
    shape += (
        path(head)
        + path("M-58 -203Q-82 -192 -92 -184Q-62 -186 -36 -200Z")
        + path("M-6 -250Q12 -290 50 -296Q30 -274 24 -244ZM8 -246Q40 -272 70 -268Q46 -252 34 -232Z")
    )
    fins = ""
    points = list(spline(way))
    for i in range(14, len(points) - 8, 5):
        (x0, y0), (x1, y1) = points[i - 1], points[i + 1]
        length = math.hypot(x1 - x0, y1 - y0)
        nx, ny = (y1 - y0) / length, -(x1 - x0) / length
        x, y = points[i]
        fins += path(
            f"M{x - 9 * ny + 17 * nx:.1f} {y + 9 * nx + 17 * ny:.1f}"
            f"L{x + 36 * nx + 9 * ny:.1f} {y + 36 * ny - 9 * nx:.1f}"
            f"L{x + 9 * ny + 17 * nx:.1f} {y - 9 * nx + 17 * ny:.1f}Z"
        )
    belly = line("M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in points[8:-4]), 7, stroke=a, stroke_dasharray="2 13")
    seen = (
        belly
        + dot(-50, -232, 5.5, fill=GOLD)
        + dot(-51, -232, 2, fill="#17152B")
        + line("M-92 -206Q-120 -196 -128 -168M-88 -204Q-104 -180 -98 -158", 3, stroke=a)
    )
    seen += path("M-6 -250Q12 -290 50 -296Q26 -276 16 -250Z", fill=a)
    if kind == "fire":
        seen += glow(-112, -190, 20) + path(
            "M-100 -196Q-132 -196 -138 -160Q-126 -168 -122 -156Q-112 -172 -104 -164Q-108 -182 -92 -192Z", fill=GOLD
        )
        seen += "".join(
            path(f"M{x} {y}q12 14 0 28q-12 -12 0 -28Z", fill=a)
            for x, y in ((-70, -152), (76, -84), (20, -176), (-112, -40), (124, -110))
        )
    else:
        seen += "".join(
            line(f"M{x} {y}q14 -12 28 0t28 0", 4, stroke=CREAM, opacity=0.75)
            for x, y in ((-128, -120), (-20, -64), (70, -58), (-40, -170))
        )
    return shape + fins, seen


def beast(a, d, kind="stag"):
    """A stag whose antlers carry more than antlers."""
    shape = path(
        "M-52 -178C-40 -150 -20 -140 22 -142C66 -144 92 -134 98 -106Q104 -84 96 -66L104 4H88"
        "L74 -64Q60 -78 40 -76L-12 -80L-20 -62L-14 4H-30L-42 -66Q-60 -100 -64 -136L-80 -168Z"
    )
    shape += path("M34 -80L40 4H26L14 -78ZM-30 -80L-48 4H-62L-50 -88ZM92 -120Q116 -128 112 -100Q104 -96 96 -104Z")
    shape += path(
        "M-50 -180Q-60 -212 -84 -210Q-104 -198 -126 -176Q-130 -166 -120 -163"
        "Q-104 -162 -94 -166Q-84 -156 -72 -156ZM-64 -204Q-48 -226 -34 -222Q-42 -202 -58 -196Z"
    )
    left = [
        ((-76, -206), (-96, -244), (-86, -296)),
        ((-92, -236), (-118, -250), (-126, -284)),
        ((-92, -262), (-108, -282), (-104, -312)),
    ]
    right = [
        ((-68, -208), (-40, -248), (-44, -300)),
        ((-48, -238), (-20, -250), (-6, -286)),
        ((-44, -266), (-24, -286), (-24, -316)),
        ((-30, -246), (4, -244), (24, -266)),
    ]
    shape += "".join(ribbon(limb, [9, 7, 3]) for limb in left + right)
    seen = dot(-88, -192, 3.4, fill=CREAM) + "".join(
        dot(x, y, r, fill=CREAM, opacity=0.8)
        for x, y, r in ((30, -126, 4), (52, -120, 3.4), (70, -112, 3), (12, -124, 3), (44, -106, 3), (-20, -128, 3))
    )
    seen += line("M-66 -164Q-44 -140 -46 -110", 6, stroke=a)
    hung = ((-126, -270), (-86, -284), (-44, -288), (-6, -272), (24, -254))
    if kind == "stag":
        fruit = "".join(dot(x, y - 6, 9, fill=a) + dot(x + 3, y - 8, 3, fill=CREAM) for x, y in hung) + "".join(
            dot(x, y, 7, fill=a) for x, y in ((-104, -312), (-24, -316), (-116, -250))
        )
        return shape, seen + fruit
    for x, y in hung:
        frame, light = lantern(x, y + 30, 0.72)
        shape += frame + line(f"M{x} {y}v16", 2)
        seen += light
    return shape, seen


def feathers(angles, lengths, root, width, bent=16):
    made = ""
    for angle, length in zip(angles, lengths):
        radians = math.radians(angle)
        x, y = root[0] + length * math.cos(radians), root[1] - length * math.sin(radians)
        bend = math.radians(angle + bent)
        made += ribbon(
            [root, (root[0] + 0.55 * length * math.cos(bend), root[1] - 0.55 * length * math.sin(bend)), (x, y)],
            [width, width * 1.1, 3],
        )
    return made


def bird(a, d, kind="roc"):
    """With its wings wide open."""
    wing = feathers(range(-24, 84, 12), (92, 112, 128, 140, 146, 150, 146, 134, 112), (22, -150), 27)
    shape = wing + group(wing, "scale(-1 1)") + path("M-26 -176Q-38 -120 0 -66Q38 -120 26 -176Q0 -196 -26 -176Z")
    shape += feathers(
        (-114, -102, -90, -78, -66),
        (64, 78, 84, 78, 64) if kind == "heron" else (88, 104, 110, 104, 88),
        (0, -88),
        17,
        0,
    )
    tips = feathers(range(-18, 84, 12), (60, 76, 88, 98, 104, 106, 102, 92, 74)[:9], (28, -150), 8).replace(
        "<path", f'<path fill="{a}" opacity=".9"'
    )
    seen = tips + group(tips, "scale(-1 1)")
    if kind == "heron":
        shape += (
            ribbon([(0, -170), (18, -204), (-14, -232), (-4, -266)], [32, 18, 13, 14])
            + dot(-6, -268, 11)
            + path("M-10 -276L-74 -262L-10 -260Z")
            + ribbon([(2, -276), (34, -282), (58, -268)], [8, 5, 2])
        )
        shape += line("M-10 -70L-20 8M10 -70L4 -36L20 -20", 4)
        return shape, seen + dot(-9, -270, 2.8, fill=GOLD) + path("M-14 -273L-74 -262L-14 -264Z", fill=GOLD) + "".join(
            line(f"M{x} {y}q16 -14 32 0t32 0", 4, stroke=CREAM, opacity=0.7) for x, y in ((-136, -70), (60, -60))
        )
    shape += (
        ribbon([(0, -168), (4, -196), (-8, -222)], [40, 30, 26])
        + path("M6 -238Q-22 -246 -34 -222Q-50 -214 -46 -196Q-38 -206 -22 -206Q2 -206 6 -238Z")
        + path("M-4 -236L8 -262L10 -234ZM4 -234L26 -252L18 -226Z")
    )
    seen += dot(-18, -224, 4, fill=GOLD) + path("M-34 -220Q-50 -214 -46 -196Q-40 -206 -28 -207Z", fill=GOLD)
    if kind == "phoenix":
        flames = "".join(
            path(f"M{x} {y}q14 20 0 36q-16 -14 0 -36Z", fill=c)
            for x, y, c in (
                (0, -76, GOLD),
                (-22, -60, a),
                (22, -60, a),
                (-136, -166, GOLD),
                (136, -166, GOLD),
                (-112, -238, GOLD),
                (112, -238, GOLD),
                (-58, -290, a),
                (58, -290, a),
                (-126, -100, a),
                (126, -100, a),
            )
        )
        seen += flames + glow(0, -130, 30) + path("M0 -160Q20 -128 0 -96Q-20 -128 0 -160Z", fill=GOLD)
    else:
        seen += path("M0 -152l10 22-10 22-10-22Z", fill=CREAM)
    return shape, seen


def whale(a, d):
    """It carries a lighthouse, and whoever lives there."""
    shape = path(
        "M-136 -98C-130 -160 -50 -176 24 -160C72 -150 98 -138 118 -154"
        "C108 -184 116 -204 146 -216C140 -196 144 -184 150 -176"
        "C160 -176 168 -176 176 -168C162 -148 148 -140 138 -134C120 -78 60 -34 -30 -32C-104 -32 -138 -58 -136 -98Z"
    )
    shape += path("M-24 -48Q-10 4 40 16Q30 -18 18 -46Z")
    shape += path(
        "M-34 -166L-28 -262H2L8 -164ZM-36 -262H10V-270H-36ZM-26 -270V-292H0"
        "V-270ZM-32 -290L-13 -312L6 -290ZM20 -162V-188L36 -200L52 -188V-156Z"
    )
    beam = path("M-13 -282L-190 -322V-232Z", fill=GOLD, opacity=0.38) + path(
        "M-13 -282L170 -316V-254Z", fill=GOLD, opacity=0.26
    )
    house = (
        path("M-31 -214L4 -214L6 -196H-32ZM-29 -248H2L3 -232H-30Z", fill=a)
        + path("M-22 -288H-4V-272H-22Z", fill=CREAM)
        + path("M32 -180h8v10h-8Z", fill=GOLD)
        + dot(-13, -222, 3.4, fill=CREAM)
    )
    belly = "".join(
        line(f"M{-124 + 6 * i} {-72 + 7 * i}Q{-60 + 4 * i} {-66 + 8 * i} {2 + 8 * i} {-74 + 5 * i}", 2.6, stroke=a)
        for i in range(5)
    )
    stars = "".join(
        dot(x, y, r, fill=CREAM, opacity=0.9)
        for x, y, r in (
            (-60, -138, 2.4),
            (-40, -122, 3),
            (64, -132, 2.6),
            (86, -118, 3),
            (40, -112, 2.2),
            (100, -98, 2),
        )
    )
    return shape, beam + glow(-13, -281, 16) + house + belly + stars + dot(-96, -104, 5, fill=CREAM) + dot(
        -97, -104, 2, fill="#17152B"
    )


def kraken(a, d):
    arms = [
        ((-30, -110), (-70, -60), (-124, -70), (-128, -126), (-100, -140)),
        ((30, -110), (72, -60), (126, -76), (130, -140), (98, -152)),
        ((-20, -96), (-52, -20), (-100, -10), (-128, -34)),
        ((20, -96), (54, -20), (100, -8), (130, -36)),
        ((-8, -90), (-16, -30), (-40, 4), (-70, 12)),
        ((8, -90), (18, -30), (42, 4), (72, 12)),
        ((-48, -140), (-110, -170), (-126, -236), (-96, -272), (-76, -250)),
        ((48, -140), (108, -180), (122, -240), (92, -276), (74, -254)),
    ]
    shape = "".join(ribbon(arm, [40, 32, 22, 14, 5]) for arm in arms)
    shape += path("M0 -278C50 -272 80 -220 66 -164Q58 -110 0 -96Q-58 -110 -66 -164C-80 -220 -50 -272 0 -278Z")
    suckers = ""
    for arm in arms:
        way = list(spline(arm))
        suckers += "".join(dot(*way[i], 5.4 - 4 * i / len(way), fill=a) for i in range(12, len(way) - 3, 4))
    ship = group(
        path("M-26 0Q0 12 28 -2L20 16H-16Z", fill=CREAM)
        + path("M0 -2V-40Q22 -28 18 -8Z", fill=CREAM)
        + path("M-3 -4V-32Q-20 -22 -16 -8Z", fill=a),
        "translate(84 -284) rotate(24)",
    )
    return (
        shape,
        suckers
        + path("M-42 -172Q-24 -188 -8 -166Q-26 -154 -42 -172ZM42 -172Q24 -188 8 -166Q26 -154 42 -172Z", fill=GOLD)
        + dot(-23, -170, 4, fill="#17152B")
        + dot(23, -170, 4, fill="#17152B")
        + "".join(
            dot(x, y, r, fill=a, opacity=0.7)
            for x, y, r in ((-20, -240, 6), (10, -250, 4), (28, -226, 7), (-36, -214, 4))
        )
        + ship,
    )
