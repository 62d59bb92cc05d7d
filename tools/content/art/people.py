"""People: dark figures that stand on (0, 0), are about 250 high and look to the left.

A figure is made of layers, from the back to the front. Each is its shape, which is drawn in one dark colour and once
more behind that as a rim of light; what is seen on it, such as lanterns, eyes and scarves; and its colour, if it isn't
ink. `a` and `d` are the light and the dark colour of its attribute.
"""
from art.hands import TOOLS
from art.hats import HATS, HEAD
from art.shapes import CREAM, GOLD, INK, dot, group, limb, line, mix, moved, path, ribbon

# How somebody holds themselves: hips, chest, head; then the knee and the foot of either leg, the near one first.
POSES = {
    "stand": ((4, -112), (0, -182), (-4, -216), ((-10, -60), (-14, -4)), ((20, -60), (28, -4))),
    "stride": ((6, -108), (-4, -178), (-11, -211), ((-28, -64), (-44, -4)), ((32, -60), (64, -14))),
    "run": ((12, -104), (-14, -168), (-28, -199), ((-46, -92), (-52, -36)), ((48, -66), (104, -62))),
    "brace": ((10, -98), (0, -168), (-10, -199), ((-46, -66), (-58, -4)), ((54, -58), (72, -4))),
    "fly": ((14, -118), (0, -182), (-8, -215), ((-20, -86), (8, -44)), ((40, -78), (72, -42))),
}

# How far what they wear reaches below the hips, and how much it flares.
WEAR = {
    "coat": (66, 16),
    "jacket": (22, 4),
    "dress": (108, 40),
    "robe": (104, 30),
    "armour": (30, 6),
    "petals": (34, 22),
}


def head(at, hat, a, d):
    shape, band = HATS[hat]
    seen = path(band, fill=a) if band else ""
    if hat == "goggles":
        seen += dot(-10, -9, 7, fill=GOLD) + dot(-10, -9, 3, fill=d)
    elif not hat.startswith("helm"):
        seen += dot(-8, -1, 2.6, fill=CREAM)
    place = f"translate({at[0]} {at[1]})"
    return group(path(HEAD), place), group(path(shape), place), group(seen, place)


def neckcloth(chest, a, d):
    """The wind plays with its ends."""
    x, y = chest
    ends = ribbon([(x + 12, y - 14), (x + 38, y - 8), (x + 62, y + 10), (x + 86, y + 8)], [10, 14, 10, 3], fill=d)
    ends += ribbon([(x + 14, y - 18), (x + 44, y - 24), (x + 76, y - 8), (x + 108, y - 16)], [13, 18, 14, 3], fill=a)
    return ends + ribbon([(x - 20, y - 13), (x - 2, y - 8), (x + 18, y - 17)], [11, 15, 12], fill=a)


def cape(pose, a, d):
    (x, y), (hip, _) = pose[1], pose[0]
    cloth = path(
        f"M{x + 6} {y - 16}Q{x + 44} {y - 12} {x + 50} {y + 34}Q{hip + 58} {y + 100} {hip + 112} {y + 158}"
        f"Q{hip + 84} {y + 152} {hip + 68} {y + 172}Q{hip + 46} {y + 150} {hip + 14} {y + 166}L{x} {y}Z",
        fill=a,
    )
    return cloth + line(f"M{x + 34} {y + 20}Q{hip + 36} {y + 90} {hip + 72} {y + 150}", 4, stroke=d)


def legs(pose):
    made = ""
    for side in (1, 0):
        knee, foot = pose[3 + side]
        made += ribbon([(pose[0][0] + 14 * side - 7, pose[0][1] + 4), knee, foot], [26, 24, 15])
        made += ribbon([(foot[0] + 6, foot[1] - 8), foot, (foot[0] - 18, foot[1] + 3)], [16, 17, 8])
    return made


def clothes(pose, wear, broad):
    """One piece from the shoulders down, in the wind that comes from the left."""
    (hip, hip_y), (x, y), _, ((near, _), _), ((far, _), _) = pose
    length, flare = WEAR[wear]
    reach = min(1, length / 70)
    left = hip + min(near - hip, -14) * reach - 9 - 0.7 * flare
    right = hip + max(far - hip, 14) * reach + 10 + 1.3 * flare
    low, waist, waist_y, w, s = hip_y + length, (x + hip) / 2, (y + hip_y) / 2 + 8, 18 * broad, 27 * broad
    return path(
        f"M{x - s:.0f} {y + 4}C{x - s:.0f} {y + 20} {waist - w:.0f} {waist_y - 16} {waist - w:.0f} {waist_y}"
        f"Q{waist - w - 4:.0f} {(waist_y + low) / 2:.0f} {left:.0f} {low - 4}"
        f"Q{(3 * left + right) / 4:.0f} {low + 8} {(left + right) / 2:.0f} {low}T{right:.0f} {low - 10}"
        f"Q{waist + w + 4:.0f} {(waist_y + low) / 2:.0f} {waist + w:.0f} {waist_y}"
        f"C{waist + w:.0f} {waist_y - 16} {x + s:.0f} {y + 20} {x + s:.0f} {y + 4}"
        f"Q{x + 20} {y - 14} {x} {y - 15}Q{x - 20} {y - 14} {x - s:.0f} {y + 4}Z"
    )


def trims(pose, wear, a, broad):
    """Belts and buttons, and the plates of armour."""
    (hip, hip_y), (x, y), *_ = pose
    waist, waist_y, w = (x + hip) / 2, (y + hip_y) / 2 + 8, 17 * broad
    belt = line(
        f"M{waist - w:.0f} {waist_y:.0f}Q{waist:.0f} {waist_y + 7:.0f} {waist + w:.0f} {waist_y:.0f}", 5, stroke=a
    )
    if wear == "armour":
        return belt + line(
            f"M{x - 22 * broad:.0f} {y + 18}Q{x} {y + 30} {x + 22 * broad:.0f} {y + 18}"
            f"M{hip - 26} {hip_y + 14}Q{hip} {hip_y + 24} {hip + 28} {hip_y + 10}",
            3,
            stroke=a,
        )
    if wear == "coat":
        belt += "".join(dot(x - 9 + k, y + 8 + 13 * k, 2.2, fill=GOLD) for k in range(2))
    return belt


def arm(shoulder, elbow, hand, broad):
    return limb([shoulder, elbow, hand], [23 * broad, 18 * broad, 12])


def human(a, d, pose="stand", wear="coat", hat="hood", tool="lantern", scarf=True, caped=False, broad=1.0):
    pose, cloth = POSES[pose], mix(INK, "#7C8DB0", 0.28) if wear == "armour" else mix(INK, d, 0.42)
    x, y = pose[1]
    near, other, behind, held, shown, *worn = TOOLS[tool](a, d)
    place = lambda what: group(what, f"translate({x} {y})")

    def sleeve(side, way, size, seen=""):
        elbow, hand = ((x + px, y + py) for px, py in way)
        return [(arm((x + 22 * side * broad, y + 2), elbow, hand, broad), "", cloth), (dot(*hand, size), seen)]

    face, covered, seen = head(pose[2], hat, a, d)
    seen += neckcloth((x, y), a, d) if scarf else ""
    layers = [("", cape(pose, a, d) if caped else ""), (place(behind), "")]
    layers += sleeve(1, other, 7.5) if other else []
    layers += [(legs(pose), ""), (clothes(pose, wear, broad), trims(pose, wear, a, broad), cloth)]
    layers += [(face, ""), (covered, seen, cloth)] if hat in ("hood", "veil") else [(face + covered, seen)]
    layers += [(place(held), place(shown))]
    layers += sleeve(-1, near, 8, place("".join(worn))) if near else []
    return moved(layers, "translate(14 0)")  # most hold something before them
