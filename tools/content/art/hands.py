"""What people hold, and how.

Each answers, around a chest at (0, 0): elbow and hand of the near arm, elbow and hand of the other, None for those that
can't be seen; what is behind the two, what is in front of them, what is seen of that, and if need be what is on the
near hand.
"""
import math

from art.shapes import CREAM, GOLD, blob, dot, edged, flame, glow, group, lantern, line, path, ribbon


def tool_lantern(a, d):
    shape, light = lantern(-70, -62, 1.15)
    pole = line("M-88 -88Q-82 -104 -70 -92M-88 -88L-66 176", 5) + line("M-70 -94V-86", 2)
    return ((-46, 6), (-81, -10)), None, "", pole + shape, light


def tool_handlight(a, d):
    """High in front, so that others see where they fall."""
    shape, light = lantern(-112, -40, 1.35)
    return ((-44, 8), (-76, -34)), None, "", shape + line("M-72 -30L-112 -92V-68", 4.5), light


def tool_torch(a, d):
    return (
        ((-48, 10), (-70, -28)),
        None,
        "",
        line("M-58 10L-84 -74", 7) + path("M-98 -74L-74 -82L-76 -66L-92 -62Z"),
        (glow(-88, -98, 24) + flame(-87, -74, 0.95, a)),
    )


def tool_sack(a, d):
    sack = blob([(14, -30), (54, -62), (96, -42), (98, 8), (62, 26), (26, 6)])
    return (
        ((-40, 14), (-8, -26)),
        None,
        "",
        sack + ribbon([(20, -32), (6, -28), (-10, -30)], [16, 9, 9]),
        line("M38 -40Q52 -30 50 -12", 3.4, stroke=a),
    )


def tool_can(a, d):
    can, seen = edged("M-86 40L-48 34L-44 72L-80 76ZM-84 56L-112 30L-118 36L-88 66Z", a, 4)
    drops = "".join(
        path(f"M{x} {y}q6 9 0 14q-6 -5 0 -14Z", fill=CREAM) for x, y in ((-122, 44), (-132, 62), (-116, 68), (-128, 90))
    )
    return ((-42, 26), (-62, 22)), None, "", can + line("M-76 38Q-62 12 -50 36", 4), seen + drops


def tool_bell(a, d):
    bell = "M-98 8Q-92 0 -90 -20Q-86 -40 -72 -40Q-58 -40 -54 -20Q-52 0 -46 8Z"
    shape, seen = edged(bell, GOLD, 4)
    waves = line("M-112 -30q-10 18 -2 38M-34 -34q10 18 2 36", 3, stroke=CREAM, opacity=0.8)
    return (
        ((-42, 6), (-70, -56)),
        None,
        "",
        line("M-72 -40V-62", 6) + shape + dot(-72, 12, 6),
        (glow(-72, -16, 22) + seen + path("M-98 8H-46V2H-95Z", fill=d) + waves),
    )


def tool_crozier(a, d):
    """With a bell where others have a crook."""
    shape, seen = edged("M-96 -64Q-90 -70 -88 -84Q-86 -98 -74 -98Q-62 -98 -60 -84Q-58 -70 -52 -64Z", GOLD, 4)
    pole = line("M-98 -88Q-100 -122 -74 -122Q-54 -120 -58 -104M-98 -88L-72 176", 5.5)
    return (
        ((-46, 8), (-87, -6)),
        None,
        "",
        pole + line("M-74 -122V-98", 3) + shape + dot(-74, -60, 5),
        glow(-74, -82, 22) + seen,
    )


def tool_staff(a, d):
    moon, seen = edged("M-92 -124a23 23 0 1 1 -14 40a18 18 0 0 0 14 -40Z", CREAM, 4)
    return ((-46, 8), (-84, -6)), None, "", line("M-90 -80L-70 176", 5.5) + moon, glow(-88, -102, 20, a) + seen


def tool_spyglass(a, d):
    tube = path("M-18 -40L-66 -56L-70 -45L-22 -31ZM-64 -60L-108 -74L-114 -56L-70 -43Z")
    return (
        ((-52, 6), (-58, -44)),
        None,
        "",
        tube,
        path("M-108 -74L-100 -71L-106 -54L-114 -56Z", fill=GOLD) + line("M-67 -59L-72 -43", 4, stroke=GOLD),
    )


def tool_candles(a, d):
    """What they stole, still warm, and what they cut it down with."""
    knife, seen = edged("M-72 26L-118 6Q-104 32 -70 38Z", CREAM, 4)
    stick, lit = edged("M62 -26h14v-34h-14Z", CREAM, 4)
    foot = path("M52 -26H86V-18H74V0H64V-18H52Z")
    return ((-44, 24), (-66, 32)), ((46, 26), (69, 2)), stick + foot + lit + flame(69, -62, 0.5, a), knife, seen


def tool_net(a, d):
    """As it leaves the hand."""
    spokes = [(math.radians(t), 92 + 8 * math.cos(3 * math.radians(t))) for t in range(112, 229, 13)]
    ends = [(-46 + r * math.cos(t), -42 - 0.9 * r * math.sin(t)) for t, r in spokes]
    mesh = "".join(f"M-46 -42L{x:.0f} {y:.0f}" for x, y in ends)
    for share in (0.4, 0.62, 0.82, 1):
        way = [(-46 + (x + 46) * share, -42 + (y + 42) * share) for x, y in ends]
        mesh += f"M{way[0][0]:.0f} {way[0][1]:.0f}" + "".join(f"L{x:.0f} {y:.0f}" for x, y in way[1:])
    weights = "".join(dot(x, y, 4.4) for x, y in ends)
    return ((-44, 2), (-52, -38)), ((40, 12), (70, -6)), "", weights + line(mesh, 4.4), line(mesh, 1.8, stroke=CREAM)


def tool_chart(a, d):
    sheet, seen = edged("M-96 -30L-24 -38L-16 20L-86 30Z", CREAM, 4)
    way = line("M-84 -8Q-68 -26 -56 -6T-34 -8M-80 16L-60 13", 2.6, stroke=d) + line(
        "M-44 -24l8 8m0 -8l-8 8", 3, stroke="#C2452F"
    )
    return ((-34, 40), (-62, 28)), ((10, 36), (-22, 14)), "", sheet, seen + way


def tool_hammer(a, d):
    iron, seen = edged("M30 -92L86 -70L74 -36L18 -58Z", a, 5)
    return ((-42, 26), (-26, 8)), None, line("M-34 16L54 -64", 8) + iron + seen, "", ""


def tool_fists(a, d):
    """Up, and wrapped."""
    wraps = line("M-84 -22l22 5M-83 -30l23 5M-82 -38l22 5", 4, stroke=CREAM)
    return ((-56, 26), (-72, -30)), ((42, 24), (14, -32)), dot(11, -36, 13), dot(-73, -33, 14), "", wraps


def tool_cards(a, d):
    fan = "".join(
        group(
            f'<rect x="-11" y="-52" width="22" height="34" rx="3" fill="{CREAM}" stroke="{d}" stroke-width="2"/>'
            + path("M0 -42l5 7-5 7-5-7Z", fill=a),
            f"translate(-70 10) rotate({turn})",
        )
        for turn in (-56, -28, 0, 28, 56)
    )
    return ((-44, 24), (-70, 8)), None, "", "", glow(-70, -26, 24, a) + fan


def tool_needle(a, d):
    """As long as a sword, and with a thread."""
    steel, seen = edged("M-134 -62L-40 2L-44 8Z", CREAM, 4)
    thread = line("M-46 4Q-10 30 20 10T72 34T112 8", 3.4, stroke=a)
    return ((-40, 20), (-62, -10)), None, "", steel, thread + seen


def tool_flute(a, d):
    notes = "".join(
        group(
            dot(0, 0, 6, fill=GOLD) + line("M5 -1V-26Q14 -22 14 -12", 3.4, stroke=GOLD),
            f"translate({x} {y}) rotate({turn})",
        )
        for x, y, turn in ((-96, -46, -8), (-120, -84, 10), (-82, -96, 4))
    )
    return (
        ((-36, 18), (-58, -18)),
        ((-10, 14), (-38, -20)),
        "",
        line("M-18 -27L-84 -13", 7),
        notes + line("M-30 -24L-76 -14", 2, stroke=a),
    )


def tool_sparks(a, d):
    return (
        ((-42, 4), (-70, -36)),
        ((40, 8), (66, -28)),
        "",
        "",
        glow(-72, -58, 18) + flame(-72, -44, 0.66, a) + flame(68, -36, 0.5, a),
    )


def tool_cup(a, d):
    """Tomorrow, by the cup."""
    cup, seen = edged("M-92 -14H-56Q-56 12 -74 12Q-92 12 -92 -14Z", CREAM, 4)
    steam = line("M-82 -24q-8 -12 0 -22t0 -22M-68 -24q8 -12 0 -20t0 -24", 3.6, stroke=a)
    return (
        ((-42, 28), (-66, 16)),
        None,
        "",
        cup + line("M-56 -8q14 0 6 14h-10", 4) + path("M-98 14H-50V18H-98Z"),
        seen + steam,
    )


def tool_wand(a, d):
    book = path("M38 -10L70 -20L100 -6V42L70 28L38 38Z", fill=CREAM) + line("M70 -20V28", 2.6, stroke=d)
    stars = "".join(
        path(f"M{x} {y}l4 8 8 2-7 5 2 9-7-5-8 5 3-9-7-5 8-2Z", fill=GOLD) for x, y in ((66, -56), (96, -40), (44, -42))
    )
    return (
        ((-42, 14), (-68, -18)),
        None,
        "",
        line("M-62 -10L-94 -62", 5),
        (glow(-96, -68, 13, a) + dot(-96, -68, 6.5, fill=CREAM) + book + stars),
    )


def tool_sword(a, d):
    """A flame with a sword around it."""
    blade, seen = edged("M-80 -24L-114 -128L-106 -152L-92 -134L-64 -30Z", CREAM, 5)
    fire = "".join(
        group(flame(0, 0, s, a), f"translate({x} {y}) rotate(-18)")
        for x, y, s in ((-84, -40, 0.55), (-98, -78, 0.62), (-106, -112, 0.6))
    )
    hilt = path("M-94 -18L-52 -34L-49 -26L-91 -10ZM-74 -26L-62 6L-54 3L-66 -30Z")
    return ((-46, 22), (-64, -4)), None, "", blade + hilt, glow(-98, -90, 22, a) + seen + fire


def tool_pike(a, d):
    tip, seen = edged("M-98 -170L-80 -128L-92 -112L-106 -126Z", CREAM, 6)
    flag = path("M-88 -104Q-56 -118 -34 -98Q-12 -82 8 -96Q-2 -70 -30 -70Q-60 -74 -85 -64Z", fill=a)
    return (
        ((-44, 10), (-82, -10)),
        None,
        "",
        line("M-92 -116L-68 176", 6) + tip,
        seen + flag + line("M-84 -84Q-56 -94 -34 -82", 3, stroke=d),
    )


def tool_shield(a, d):
    """With the lantern of the harbours on it."""
    board, seen = edged("M-98 -6Q-58 -26 -18 -6Q-16 72 -58 106Q-100 72 -98 -6Z", a, 9)
    half = path("M-90 0Q-58 -16 -58 -16V98Q-92 68 -90 0Z", fill=d, opacity=0.35)
    sign = path("M-68 30L-58 20L-48 30V56H-68ZM-72 56H-44V62H-72ZM-58 20V8", fill=CREAM, stroke=CREAM, stroke_width=3)
    return None, None, "", board, seen + half + sign + path("M-58 32q7 10 0 18q-7 -8 0 -18Z", fill=GOLD)


TOOLS = {name[5:]: tool for name, tool in globals().items() if name.startswith("tool_")}
