"""Whoever flies, swims or gallops; drawn like people."""
import math

from art.shapes import (
    CREAM,
    GOLD,
    INK,
    dot,
    edged,
    flame,
    glow,
    group,
    lantern,
    line,
    mix,
    moved,
    path,
    ribbon,
    spline,
)


def dragon(a, d):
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
    seen += "".join(
        line(f"M{x} {y}q14 -12 28 0t28 0", 4, stroke=CREAM, opacity=0.75)
        for x, y in ((-128, -120), (-20, -64), (70, -58), (-40, -170))
    )
    return shape + fins, seen


def kilnmother(a, d):
    """Somebody has built a furnace around her."""
    scales, brick = mix(INK, d, 0.4), mix(INK, d, 0.62)
    dome = path(
        "M-70 8C-78 -120 -30 -206 40 -206C112 -206 150 -120 140 8ZM58 -200L62 -262H104L108 -184ZM54 -270H112V-258H54Z"
    )
    rows = "".join(f"M{-62 + k * 4} {-30 - 32 * k}Q{38} {-44 - 32 * k} {136 - k * 5} {-30 - 32 * k}" for k in range(5))
    joints = "".join(
        f"M{x + (k % 2) * 14} {-34 - 32 * k}v-28" for k in range(4) for x in range(-34 + 4 * k, 122 - 5 * k, 30)
    )
    mouth = path("M-44 8C-48 -76 -14 -122 26 -122C70 -122 98 -76 94 8Z", fill=GOLD)
    mouth += path("M-30 8C-34 -66 -8 -104 26 -104C62 -104 84 -66 80 8Z", fill=CREAM, opacity=0.8)
    smoke = ribbon([(82, -272), (98, -300), (76, -326), (108, -358)], [16, 26, 30, 6], fill=a, opacity=0.7)
    coils = ribbon([(96, -8), (40, -52), (-6, -22), (-40, 2)], [30, 44, 40, 26]) + ribbon(
        [(66, 2), (20, -16), (-20, 4)], [22, 26, 10]
    )
    neck = ribbon([(30, -40), (-30, -64), (-74, -116), (-62, -186), (-78, -226)], [44, 42, 36, 31, 32])
    horns = path("M-58 -240Q-34 -276 8 -276Q-18 -260 -30 -232ZM-62 -232Q-30 -256 10 -246Q-20 -240 -36 -222Z")
    skull = path(
        "M-48 -232C-58 -256 -84 -260 -100 -248L-112 -236Q-136 -234 -150 -222Q-158 -212 -148 -207L-100 -206"
        "Q-96 -202 -102 -198L-138 -186Q-128 -174 -96 -178C-64 -182 -44 -202 -48 -232Z"
    )
    belly = "".join(
        line(f"M{x} {y}l{w} {h}", 5, stroke=a)
        for x, y, w, h in (
            (-88, -122, 15, 2),
            (-87, -140, 15, 0),
            (-82, -158, 15, -1),
            (-77, -176, 15, -1),
            (-84, -104, 15, 5),
            (-72, -88, 14, 8),
            (-56, -74, 12, 11),
        )
    )
    spikes = "".join(
        path(f"M{x} {y}l18 -12l-4 20Z") for x, y in ((-48, -206), (-46, -180), (-50, -154), (-56, -128), (-42, -104))
    )
    breath = glow(-132, -196, 20) + group(flame(0, 0, 0.62, a), "translate(-112 -198) rotate(-84)")
    face = line("M-104 -242L-82 -246", 4.4, stroke=a) + dot(-90, -234, 5.4, fill=GOLD) + dot(-92, -234, 2.2, fill=INK)
    face += dot(-143, -217, 2.4, fill=a)
    layers = [
        ("", smoke + glow(26, -40, 60)),
        (dome, line(rows + joints, 2.6, stroke=a, opacity=0.45) + mouth, brick),
        (coils, "", scales),
        (spikes + horns, ""),
        (neck, belly, scales),
        (skull, breath + face, scales),
    ]
    return moved(layers, "translate(8 0) scale(.9)")


def beast(a, d, kind="stag"):
    """A stag whose antlers carry more than antlers."""
    fur = mix(INK, d, 0.42)
    far = path("M34 -90L42 4H26L14 -78ZM-24 -96L-46 4H-62L-50 -96Z") + path(
        "M92 -120Q118 -132 114 -100Q104 -94 96 -104Z"
    )
    trunk = path(
        "M-56 -176C-42 -152 -20 -142 22 -144C66 -146 94 -134 99 -106Q104 -84 97 -66L106 4H89"
        "L75 -62Q60 -78 40 -76L-12 -80L-19 -62L-12 4H-29L-42 -66Q-62 -100 -66 -136L-84 -166Z"
    )
    skull = path(
        "M-50 -180Q-60 -212 -84 -210Q-104 -198 -126 -176Q-130 -166 -120 -163"
        "Q-104 -162 -94 -166Q-84 -156 -72 -156ZM-64 -204Q-48 -226 -34 -222Q-42 -202 -58 -196Z"
    )
    left = [
        ((-76, -206), (-92, -244), (-82, -296)),
        ((-88, -236), (-110, -250), (-116, -284)),
        ((-88, -262), (-102, -282), (-98, -312)),
    ]
    right = [
        ((-68, -208), (-40, -248), (-44, -300)),
        ((-48, -238), (-20, -250), (-6, -286)),
        ((-44, -266), (-24, -286), (-24, -316)),
        ((-30, -246), (4, -244), (24, -266)),
    ]
    antlers = "".join(ribbon(branch, [10, 8, 3]) for branch in left + right)
    spots = "".join(
        dot(x, y, r, fill=CREAM, opacity=0.85)
        for x, y, r in (
            (30, -126, 4),
            (52, -120, 3.4),
            (70, -112, 3),
            (12, -124, 3),
            (44, -106, 3),
            (-20, -128, 3),
            (84, -98, 2.6),
        )
    )
    spots += path("M-60 -140Q-44 -126 -38 -96Q-52 -92 -56 -112Z", fill=a)
    gaze = dot(-88, -192, 3.6, fill=CREAM) + dot(-122, -169, 3.4, fill=a)
    hooves = line("M-60 0h12M-28 0h14M28 0h12M91 0h13", 7, stroke=a)
    hung = ((-116, -272), (-82, -284), (-44, -288), (-6, -272), (24, -254))
    if kind == "stag":
        shine = "".join(dot(x, y - 4, 11) for x, y in hung + ((-98, -308), (-24, -312))), "".join(
            dot(x, y - 4, 8.6, fill="#E0503C")
            + dot(x - 2.6, y - 7, 2.8, fill=CREAM)
            + path(f"M{x} {y - 12}q8 -8 12 -2q-4 6 -12 2Z", fill=a)
            for x, y in hung + ((-98, -308), (-24, -312))
        )
    else:
        lamps = [lantern(x, y + 32, 0.76) for x, y in hung]
        shine = "".join(frame + line(f"M{x} {y}v16", 2.4) for (frame, _), (x, y) in zip(lamps, hung)), "".join(
            light for _, light in lamps
        )
    return [(far, "", mix(INK, d, 0.2)), (antlers, ""), (trunk, spots + hooves, fur), (skull, gaze, fur), shine]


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
    beam = path("M-13 -282L-1001 -490V-10Z", fill=GOLD, opacity=0.38) + path(
        "M-13 -282L1239 -522V-82Z", fill=GOLD, opacity=0.26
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
    gaze = dot(-96, -104, 5, fill=CREAM) + dot(-97, -104, 2, fill=INK)
    return moved(
        [("", beam), (shape, glow(-13, -281, 16) + house + belly + stars + gaze)], "translate(-16 -10) scale(.86)"
    )


def kraken(a, d):
    """She has all the time there is, and a ship."""
    arms = [
        ((30, -110), (72, -60), (122, -76), (126, -136), (98, -148)),
        ((-30, -110), (-70, -60), (-120, -70), (-124, -126), (-98, -138)),
        ((48, -140), (106, -176), (118, -232), (86, -262)),
        ((-48, -140), (-108, -170), (-122, -232), (-94, -266), (-74, -246)),
        ((20, -96), (54, -20), (96, -8), (126, -36)),
        ((-20, -96), (-52, -20), (-96, -10), (-124, -34)),
        ((8, -90), (18, -30), (42, 4), (72, 12)),
        ((-8, -90), (-16, -30), (-40, 4), (-70, 12)),
    ]
    layers = []
    for i, way in enumerate(arms):
        points = list(spline(way))
        suckers = "".join(dot(*points[k], 5.4 - 4 * k / len(points), fill=a) for k in range(12, len(points) - 3, 4))
        layers.append((ribbon(way, [42, 33, 23, 14, 5]), suckers, mix(INK, d, 0.12 + 0.08 * (i // 2))))
    hull, wood = edged("M-30 -4Q0 8 32 -6L22 16H-18Z", "#B5622F", 4)
    sails, cloth = edged("M0 -8V-46Q26 -32 20 -12ZM-4 -10V-36Q-24 -26 -18 -10Z", CREAM, 4)
    ship = "translate(84 -268) rotate(14)"
    layers.insert(3, (group(hull + sails, ship), group(wood + cloth, ship)))
    bulb = path("M0 -278C50 -272 80 -220 66 -164Q60 -104 0 -72Q-60 -104 -66 -164C-80 -220 -50 -272 0 -278Z")
    gaze = path("M-44 -170Q-26 -190 -8 -166Q-26 -154 -44 -170ZM44 -170Q26 -190 8 -166Q26 -154 44 -170Z", fill=GOLD)
    gaze += (
        dot(-24, -170, 4.4, fill=INK)
        + dot(24, -170, 4.4, fill=INK)
        + line("M-50 -188L-12 -180M50 -188L12 -180", 4, stroke=a)
    )
    spots = "".join(
        dot(x, y, r, fill=a, opacity=0.7) for x, y, r in ((-20, -240, 7), (10, -252, 5), (28, -228, 8), (-38, -216, 5))
    )
    return moved([*layers, (bulb, spots + gaze)], "scale(.95)")
