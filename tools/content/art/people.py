"""People: dark figures that stand on (0, 0), are about 250 high and look to the left.

A figure is its shape, which is drawn in one dark colour and once more behind that as a rim of light, and what is seen
on it: lanterns, eyes, scarves. `a` and `d` are the light and the dark colour of its attribute.
"""
import math

from art.shapes import CREAM, GOLD, dot, glow, group, line, path, ribbon


def lantern(x, y, size=1.0):
    """Its shape and its light."""
    s = size
    shape = path(
        f"M{x - 9 * s} {y + 15 * s}h{18 * s}v{4 * s}h{-18 * s}Z"
        f"M{x - 10 * s} {y - 13 * s}L{x} {y - 21 * s}L{x + 10 * s} {y - 13 * s}Z"
    )
    shape += line(f"M{x - 8 * s} {y - 13 * s}v{28 * s}M{x + 8 * s} {y - 13 * s}v{28 * s}", 2 * s)
    light = glow(x, y + s, 13 * s) + path(f"M{x - 6.5 * s} {y - 11 * s}h{13 * s}v{25 * s}h{-13 * s}Z", fill=CREAM)
    light += path(f"M{x} {y - 7 * s}q{7 * s} {9 * s} 0 {17 * s}q{-7 * s} {-8 * s} 0 {-17 * s}Z", fill=GOLD)
    return shape, light


def eyes(x, y, gap=7, r=2.2, color=CREAM):
    return dot(x - gap, y, r, fill=color) + dot(x + gap, y, r, fill=color)


# What people wear on their heads, above a head at (0, -214), and what they hold.
HATS = {
    "hood": ("M-25 -198Q-30 -244 4 -248Q30 -240 26 -198Q0 -186 -25 -198Z", ""),
    "brim": (
        "M-44 -222Q0 -236 44 -222Q22 -212 0 -213Q-22 -212 -44 -222ZM-21 -224Q-22 -250 0 -252Q22 -250 21 -224Z",
        "M-21 -228Q0 -236 21 -228L21 -223Q0 -231 -21 -223Z",
    ),
    "cap": (
        "M-24 -222Q-20 -246 2 -245Q23 -243 20 -222L-32 -217Q-38 -222 -24 -222Z",
        "M-21 -225L20 -226L20 -221L-24 -220Z",
    ),
    "scarf": ("M-19 -216Q-20 -240 2 -239Q21 -238 20 -216Q34 -212 52 -222Q40 -204 18 -206Z", ""),
    "bun": ("M-19 -210Q-22 -238 1 -238Q22 -237 20 -208ZM10 -234a12 12 0 1 1 14 8Z", ""),
    "tricorn": (
        "M-42 -220Q-30 -244 0 -250Q32 -244 44 -222Q20 -230 0 -224Q-22 -230 -42 -220Z",
        "M-38 -222Q-20 -230 0 -224Q20 -230 40 -223L34 -229Q0 -238 -32 -229Z",
    ),
    "veil": (
        "M-22 -236Q0 -252 22 -236L40 -150Q26 -172 20 -206L-20 -206Q-26 -172 -40 -150Z",
        "M-20 -231Q0 -242 20 -231L20 -226Q0 -237 -20 -226Z",
    ),
    "goggles": (
        "M-21 -212Q-24 -240 0 -241Q24 -240 21 -212L27 -200Q14 -206 0 -206Q-14 -206 -27 -200Z",
        "M-22 -226H18V-221H-22Z",
    ),
}


def tool_lantern(a, d):
    shape, light = lantern(-72, -232)
    return line("M-84 -262L-84 -262Q-72 -276 -58 -262L-46 6", 5) + line("M-72 -262V-250", 2) + shape, light


def tool_hammer(a, d):
    return line("M-66 -196L-44 4", 7) + path("M-92 -226L-44 -232L-41 -206L-89 -198Z"), path(
        "M-92 -226L-84 -227L-81 -200L-89 -198Z", fill=a
    )


def tool_net(a, d):
    net = "M-118 -120Q-100 -200 -56 -150" + "".join(
        f"M{-118 + 9 * i} {-120 - 20 * math.sin(i * 0.52):.0f}Q{-104 + 8 * i} -70 {-96 + 7 * i} -36" for i in range(7)
    )
    net += "M-114 -104Q-84 -124 -58 -118M-108 -82Q-82 -98 -56 -92M-102 -60Q-80 -72 -52 -66"
    return line("M-56 -150L-46 -140", 6), line(net, 2, stroke=CREAM, opacity=0.85)


def tool_spyglass(a, d):
    return path("M-22 -219L-84 -236L-86 -222L-20 -209Z") + ribbon(
        [(30, -180), (-30, -160), (-50, -218)], [17, 14, 9]
    ), path("M-84 -236L-76 -234L-78 -220L-86 -222Z", fill=GOLD)


def tool_bell(a, d):
    bell = "M-98 -138Q-92 -146 -90 -166Q-86 -186 -70 -186Q-54 -186 -50 -166Q-48 -146 -42 -138Z"
    return line("M-70 -186V-204", 5) + dot(-70, -134, 6), glow(-70, -160, 24) + path(bell, fill=GOLD) + path(
        "M-98 -138H-42V-133H-98Z", fill=d
    )


def tool_chart(a, d):
    return "", path("M-104 -166L-40 -180L-32 -128L-98 -112Z", fill=CREAM) + line(
        "M-94 -152Q-76 -170 -64 -148T-42 -150M-90 -130L-70 -134", 2.4, stroke=d
    ) + path("M-56 -142l6 6m0 -6l-6 6", stroke="#C2452F", stroke_width=2.6)


def tool_knife(a, d):
    return path("M-66 -136L-58 -130L-66 -122L-74 -128Z"), path(
        "M-70 -134L-112 -178Q-88 -172 -64 -142Z", fill=CREAM
    ) + path("M70 -126L108 -160Q92 -132 76 -118Z", fill=CREAM)


def tool_sack(a, d):
    return path("M30 -196Q92 -226 96 -170Q98 -124 58 -128Q32 -138 30 -196Z"), line(
        "M52 -204Q62 -190 56 -176", 3, stroke=a
    ) + "".join(dot(x, y, r, fill=GOLD) for x, y, r in ((-78, -40, 4), (-92, -84, 3), (-70, -110, 2.4)))


def tool_fists(a, d):
    return ribbon([(-30, -182), (-76, -158), (-74, -204)], [24, 20, 16]) + dot(-74, -210, 15) + ribbon(
        [(34, -182), (74, -140), (54, -118)], [24, 20, 16]
    ) + dot(50, -118, 14), line("M-86 -206H-62M-86 -212H-62M40 -114H60M40 -120H60", 3, stroke=CREAM)


def tool_staff(a, d):
    moon = path("M-76 -268a22 22 0 1 1 -18 34a17 17 0 0 0 18 -34Z", fill=CREAM)
    return line("M-76 -232L-60 6", 5), glow(-74, -250, 20, a) + moon


def tool_cards(a, d):
    fan = "".join(
        group(
            f'<rect x="-11" y="-50" width="22" height="34" rx="3" fill="{CREAM}" stroke="{d}" stroke-width="1.6"/>'
            + path("M0 -39l5 7-5 7-5-7Z", fill=a),
            f"translate(-72 -132) rotate({turn})",
        )
        for turn in (-52, -26, 0, 26, 52)
    )
    return "", glow(-72, -166, 26, a) + fan


TOOLS = {name[5:]: tool for name, tool in globals().items() if name.startswith("tool_")}


def human(a, d, hat="hood", tool="lantern", dress=False, scarf=True):
    """In a long coat, or a dress."""
    hem = (
        "M-17 -196C-40 -190 -42 -160 -38 -128C-36 -100 -74 -40 -78 4"
        "Q0 20 82 4C74 -44 38 -100 38 -128C42 -160 40 -190 17 -196Z"
    )
    coat = (
        "M-17 -196C-36 -193 -43 -176 -41 -152L-32 -116L-60 -12Q-36 0 -34 2V8H-8"
        "L-2 -50L8 8H34V2Q40 0 60 -12L32 -116L41 -152C43 -176 36 -193 17 -196Z"
    )
    shape = path(hem if dress else coat) + dot(0, -212, 19)
    hat_shape, hat_band = HATS[hat]
    shape += path(hat_shape)
    if tool not in ("fists", "spyglass"):
        shape += ribbon([(-30, -178), (-50, -146), (-68, -140)], [20, 16, 10])
    held, seen = TOOLS[tool](a, d)
    seen += path(hat_band, fill=a) if hat_band else ""
    if scarf:
        seen += path(
            "M-19 -196Q0 -184 21 -197L24 -186Q52 -192 92 -168Q60 -172 44 -158Q36 -176 20 -180Q0 -174 -20 -186Z", fill=a
        )
    if dress:
        seen += line("M-30 -120Q0 -108 32 -120", 5, stroke=a) + line("M-66 -12Q0 4 68 -12", 2.4, stroke=a, opacity=0.7)
    else:
        seen += "".join(dot(-10, y, 2.3, fill=GOLD) for y in (-158, -138, -118, -98))
    if hat in ("hood", "goggles", "tricorn", "veil", "cap"):
        seen += eyes(-6, -213, 6, 2.3)
    return shape + held, seen


def weapon(kind, a, d):
    if kind == "pike":
        return line("M-78 -270L-62 6", 6), path("M-80 -306L-68 -268L-79 -256L-91 -267Z", fill=CREAM) + path(
            "M-78 -252Q-42 -262 -22 -240Q-46 -238 -54 -222Q-62 -226 -76 -226Z", fill=a
        )
    if kind == "shield":
        return path("M-104 -168Q-66 -186 -28 -168Q-28 -92 -66 -62Q-104 -92 -104 -168Z"), path(
            "M-96 -162Q-66 -176 -36 -162Q-38 -100 -66 -74Q-94 -100 -96 -162Z", fill=a
        ) + path("M-66 -158v72M-90 -130h48", stroke=CREAM, stroke_width=7)
    return path("M-88 -148L-52 -158L-50 -150L-86 -140ZM-70 -148L-62 -120L-56 -122L-64 -150Z"), path(
        "M-76 -150L-98 -262L-90 -286L-76 -266L-64 -153Z", fill=CREAM
    ) + line("M-72 -158L-88 -262", 2, stroke=a, opacity=0.7)


def hero(a, d, arm="sword", helmet="plume"):
    """In armour, with a cape."""
    shape = path(
        "M-24 -200C-60 -206 -66 -176 -60 -158L-38 -146L-34 -96L-52 6H-8"
        "L0 -66L10 6H54L36 -96L40 -146L62 -158C68 -178 60 -206 24 -200Z"
    )
    shape += path("M-21 -196V-226Q-20 -248 0 -250Q20 -248 21 -226V-196L0 -184Z") + ribbon(
        [(-46, -170), (-66, -146), (-70, -140)], [24, 20, 14]
    )
    held, seen = weapon(arm, a, d)
    cape = path("M30 -196Q66 -190 76 -140Q84 -70 118 -16Q84 -26 66 -6Q58 -60 40 -100Q48 -150 30 -196Z", fill=a) + path(
        "M52 -160Q62 -90 92 -30", fill="none", stroke=d, stroke_width=3, opacity=0.6
    )
    top = path("M0 -250Q10 -288 56 -272Q36 -266 38 -250Q44 -226 34 -214Q32 -240 0 -250Z", fill=a)
    if helmet == "wings":
        top = path(
            "M-18 -232Q-50 -250 -52 -284Q-30 -272 -14 -246ZM18 -232Q50 -250 52 -284Q30 -272 14 -246Z", fill=CREAM
        )
    if helmet == "crest":
        top = path("M-24 -244Q0 -286 26 -246Q14 -262 0 -262Q-12 -262 -24 -244Z", fill=a)
    seen = (
        cape
        + top
        + path("M-17 -222H17V-216H3V-202H-3V-216H-17Z", fill=CREAM)
        + line("M-36 -150Q0 -136 38 -150M-33 -112Q0 -102 34 -112", 3, stroke=a)
        + seen
    )
    return shape + held, seen


def witch(a, d, kind="sage"):
    if kind == "lady":
        shape, seen = human(a, d, "brim", "cards", dress=True, scarf=False)
        shape += path("M-74 -226Q-6 -262 76 -222Q20 -216 0 -216Q-30 -214 -74 -226Z") + path(
            "M36 -128C70 -90 96 -40 128 8L60 6Z"
        )
        veil = path("M-40 -222Q-30 -190 -20 -192L20 -192Q32 -192 40 -220Z", fill=a, opacity=0.35)
        jewel = "".join(
            dot(x, y, 3, fill=GOLD) for x, y in ((-16, -186), (-8, -181), (0, -179), (8, -181), (16, -186))
        ) + ribbon([(20, -234), (60, -270), (104, -262), (116, -236)], [10, 16, 12, 2], fill=a)
        return shape, veil + seen + jewel + eyes(-2, -208, 6, 2.6, GOLD)
    shape = path(
        "M-20 -196C-52 -184 -52 -150 -58 -110L-86 6Q-40 -8 0 8Q44 -8 90 6L60 -110C54 -150 52 -184 20 -196Z"
    ) + dot(0, -208, 18)
    shape += path("M-64 -214Q-20 -234 2 -230Q40 -234 66 -212Q20 -206 0 -207Q-30 -206 -64 -214Z") + path(
        "M-26 -224Q-12 -280 40 -312Q34 -290 22 -276Q34 -250 30 -222Z"
    )
    shape += ribbon([(-34, -176), (-58, -152), (-72, -148)], [26, 24, 10])
    held, seen = tool_staff(a, d)
    if kind == "apprentice":
        book = path("M38 -150L72 -160L104 -146V-98L72 -112L38 -102Z", fill=CREAM) + line("M72 -160V-112", 2.6, stroke=d)
        floating = "".join(
            path(f"M{x} {y}l4 8 8 2-7 5 2 9-7-5-8 5 3-9-7-5 8-2Z", fill=GOLD)
            for x, y in ((70, -196), (100, -178), (48, -186))
        )
        return shape + line("M-72 -148L-100 -196", 5), path(
            "M-25 -228Q2 -238 31 -227L31 -220Q2 -230 -26 -221Z", fill=a
        ) + book + floating + glow(-102, -204, 8, a) + dot(-102, -204, 6, fill=CREAM) + eyes(-6, -207, 6, 2.4, CREAM)
    return shape + held, seen + path("M-25 -228Q2 -238 31 -227L31 -220Q2 -230 -26 -221Z", fill=a) + eyes(
        -6, -207, 6, 2.6, GOLD
    ) + line("M-44 -100Q0 -84 48 -100M-56 -60Q0 -40 60 -60", 2.6, stroke=a, opacity=0.7) + path(
        "M-8 -196L2 -150L12 -196Z", fill=CREAM, opacity=0.85
    )
