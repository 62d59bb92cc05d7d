"""Those who have died and haven't stopped; drawn like people."""
from art.shapes import CREAM, GOLD, INK, box, dot, edged, flame, glow, lantern, limb, line, mix, oval, path, ribbon


def hollow(x, y, a, gap=7, r=3.2):
    """Nobody's face."""
    return dot(x - gap, y, r, fill=a) + dot(x + gap, y, r, fill=a)


def purser(a, d):
    """At his desk."""
    cloth = mix(INK, d, 0.5)
    coat = path("M-18 -196C-62 -186 -66 -140 -62 -70H70C74 -140 66 -188 22 -196Q0 -186 -18 -196Z")
    skull = path(
        "M-22 -214C-24 -244 -6 -254 8 -252C28 -248 32 -224 26 -206C22 -194 16 -192 14 -184H-10"
        "C-12 -192 -20 -196 -22 -214Z"
    )
    visor, green = edged("M-30 -226Q-6 -244 30 -232L28 -224Q-4 -234 -44 -212Q-42 -222 -30 -226Z", a, 3)
    lenses = "".join(
        dot(x, -210, 8, fill=CREAM) + dot(x, -210, 8, fill="none", stroke=GOLD, stroke_width=2.4) for x in (-14, 8)
    ) + line("M-6 -211H0M16 -212L28 -216", 2.4, stroke=GOLD)
    desk = path("M-128 -84H128V-70H118L112 0H-112L-118 -70H-128Z")
    drawers = "".join(
        box(x, y, 66, 20, 2, fill="none", stroke=a, stroke_width=2.4, opacity=0.8) + dot(x + 33, y + 10, 3, fill=GOLD)
        for x in (-98, 32)
        for y in (-58, -30)
    )
    ledger, pages = edged("M-58 -88L-52 -108Q-26 -116 -4 -104Q18 -116 44 -108L52 -88Z", CREAM, 4)
    sums = line("M-4 -104V-88M-44 -102L-14 -103M-46 -95L-14 -96M8 -103L38 -102M8 -96L42 -95", 2, stroke=d)
    pile = "".join(
        path(f"M{68 + s} {y}h48v12h-48Z") for y, s in ((-96, 0), (-108, 5), (-120, -3), (-132, 6), (-144, 1))
    )
    backs = "".join(
        path(f"M{78 + s} {y}h8v12h-8Z", fill=c)
        for y, s, c in ((-96, 0, a), (-108, 5, GOLD), (-120, -3, a), (-144, 1, CREAM))
    )
    candle, wax = edged("M-104 -112h14v26h-14Z", CREAM, 4)
    quill = path("M-30 -116Q-34 -160 -70 -178Q-66 -146 -34 -114Z", fill=CREAM) + line("M-28 -106L-58 -166", 2, stroke=d)
    sleeve = limb([(-42, -176), (-66, -136), (-34, -112)], [30, 26, 12])
    return [
        (
            coat,
            line("M0 -184V-90", 3, stroke=a) + "".join(dot(8, y, 2.6, fill=GOLD) for y in (-168, -150, -132)),
            cloth,
        ),
        (skull + visor, green + lenses),
        (pile + candle, backs + wax + glow(-97, -130, 18) + flame(-97, -112, 0.55, a)),
        (desk + ledger, drawers + pages + sums),
        (sleeve, "", cloth),
        (dot(-32, -112, 8), quill),
    ]


def diver(a, d):
    """A suit with nobody in it."""
    suit, brass = mix(INK, d, 0.5), "#E0A94A"
    body = path(
        "M-52 -176Q0 -196 52 -176C70 -150 62 -110 60 -84"
        "L64 -14H12L2 -66L-10 -14H-62L-60 -84C-62 -110 -70 -150 -52 -176Z"
    )
    boots = path("M-72 -18H-8V6H-84Q-86 -10 -72 -18ZM6 -18H66Q76 -10 74 6H2Z")
    hose = ribbon([(20, -262), (60, -292), (34, -322), (74, -346), (62, -378)], [12, 12, 12, 12, 12])
    helmet = dot(0, -222, 42) + path("M-52 -192H52L58 -174H-58Z")
    window = dot(-8, -222, 27, fill=brass) + dot(-8, -222, 21, fill="#0A0C1C") + hollow(-10, -221, a, 8, 4.4)
    window += path("M-24 -232Q-16 -240 -4 -240", fill="none", stroke=CREAM, stroke_width=4, opacity=0.8)
    window += dot(34, -226, 9, fill=brass) + dot(34, -226, 5.5, fill="#0A0C1C") + line("M-50 -182H50", 5, stroke=brass)
    bolts = "".join(dot(x, -182, 2.6, fill=INK) for x in (-40, -20, 0, 20, 40))
    weight = path("M-20 -158H22L26 -124H-24Z", fill=a) + line("M-20 -158L-34 -178M22 -158L34 -178", 3.4, stroke=a)
    bubbles = "".join(
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="none" stroke="{CREAM}" stroke-width="2.6" opacity=".85"/>'
        for x, y, r in ((-62, -268, 8), (-80, -300, 5), (-54, -322, 11), (-92, -336, 4))
    )
    near, far = (limb([(s * 48, -166), (s * 84, -124), (s * 78, -78)], [34, 30, 22]) for s in (-1, 1))
    gloves = dot(-78, -70, 14), dot(78, -70, 14)
    cuffs = line("M-90 -88L-66 -86", 6, stroke=brass), line("M66 -86L90 -88", 6, stroke=brass)
    return [
        (hose, "", suit),
        (far, cuffs[1], suit),
        (gloves[1] + boots, line("M-80 -4H-14M8 -4H70", 4, stroke=brass)),
        (body, weight, suit),
        (helmet, window + bolts + bubbles),
        (near, cuffs[0], suit),
        (gloves[0], ""),
    ]


def ferryman(a, d):
    """In his punt, with a pole that reaches the bottom, if there is one."""
    cloth = mix(INK, d, 0.45)
    robe = path("M-14 -204C-44 -196 -44 -150 -42 -120L-54 -28H58L44 -120C46 -156 44 -196 16 -204Z")
    hood = path("M-22 -188C-34 -236 -10 -256 8 -254C34 -250 46 -222 60 -200Q44 -196 34 -180Q6 -168 -22 -188Z")
    face = path("M-18 -192C-24 -222 -10 -236 0 -236C12 -234 16 -212 8 -194Q-4 -186 -18 -192Z", fill="#070815")
    boat = path("M-134 -64Q-140 -44 -112 -14Q0 12 108 -14Q140 -44 138 -78Q118 -44 96 -40H-92Q-118 -42 -134 -64Z")
    shape, light = lantern(-106, -84, 1.1)
    pole = line("M-86 -322L-34 0", 7)
    chain = "".join(
        oval(92 + 5 * (k % 2), -26 + 11 * k, 5 - 2 * (k % 2), 7, fill="none", stroke=CREAM, stroke_width=2.8)
        for k in range(4)
    )
    sleeves = limb([(26, -186), (10, -150), (-52, -128)], [30, 30, 14]), limb(
        [(-24, -186), (-52, -176), (-66, -206)], [30, 28, 14]
    )
    return [
        (robe, line("M-40 -112Q0 -100 42 -112", 4, stroke=a), cloth),
        (pole, ""),
        (sleeves[0], "", cloth),
        (dot(-55, -128, 7), ""),
        (hood, face + hollow(-8, -212, a, 6, 3), cloth),
        (sleeves[1], "", cloth),
        (dot(-67, -207, 7.5), ""),
        (
            boat + shape + line("M-106 -110Q-118 -118 -124 -62", 4),
            light + line("M-112 -30Q0 -8 112 -34", 4, stroke=a) + chain,
        ),
    ]


def ghost(a, d, kind="purser"):
    return {"purser": purser, "diver": diver, "ferryman": ferryman}[kind](a, d)
