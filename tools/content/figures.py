"""Who stands on the cards: dark figures before a bright moon.

Each figure stands on (0, 0), is about 250 high and looks to the left. It is made of its shape, which is drawn in one
dark colour and once more behind that as a rim of light, and of what is seen on it: lanterns, eyes, scarves.
"""
import math

CREAM, GOLD = "#FFF0C9", "#FFC95C"


def path(d, **style):
    return f'<path d="{d}"{attributes(style)}/>'


def line(d, width, **style):
    return path(d, fill="none", stroke_width=width, stroke_linecap="round", stroke_linejoin="round", **style)


def dot(x, y, r, **style):
    return f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{r:.1f}"{attributes(style)}/>'


def group(content, transform):
    return f'<g transform="{transform}">{content}</g>'


def attributes(style):
    return "".join(f' {name.replace("_", "-")}="{value}"' for name, value in style.items())


def spline(points, steps=10):
    """Points on a smooth line through the given ones."""
    ends = [points[0], *points, points[-1]]
    for i in range(len(points) - 1):
        a, b, c, d = ends[i : i + 4]
        for k in range(steps):
            t = k / steps
            yield tuple(
                0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t**3)
                for p, q, r, s in zip(a, b, c, d)
            )
    yield points[-1]


def ribbon(points, widths, **style):
    """A limb: a smooth line whose width changes along it."""
    way = list(spline(points))
    left, right = [], []
    for i, (x, y) in enumerate(way):
        (x0, y0), (x1, y1) = way[max(0, i - 1)], way[min(len(way) - 1, i + 1)]
        length = math.hypot(x1 - x0, y1 - y0) or 1
        at = i / (len(way) - 1) * (len(widths) - 1)
        k = min(int(at), len(widths) - 2)
        half = (widths[k] + (widths[k + 1] - widths[k]) * (at - k)) / 2
        dx, dy = (y0 - y1) / length * half, (x1 - x0) / length * half
        left.append(f"{x + dx:.1f} {y + dy:.1f}")
        right.append(f"{x - dx:.1f} {y - dy:.1f}")
    return path("M" + "L".join(left + right[::-1]) + "Z", stroke_width=1, stroke_linejoin="round", **style)


def glow(x, y, r, color=GOLD):
    """Light that fades; whoever makes the picture defines its colour."""
    return dot(x, y, r * 2.8, fill=f"url(#glow-{color[1:]})")


def lantern(x, y, size=1.0):
    """Its shape and its light."""
    s = size
    shape = path(f"M{x - 9 * s} {y + 15 * s}h{18 * s}v{4 * s}h{-18 * s}ZM{x - 10 * s} {y - 13 * s}L{x} {y - 21 * s}L{x + 10 * s} {y - 13 * s}Z")
    shape += line(f"M{x - 8 * s} {y - 13 * s}v{28 * s}M{x + 8 * s} {y - 13 * s}v{28 * s}", 2 * s)
    light = glow(x, y + s, 13 * s) + path(f"M{x - 6.5 * s} {y - 11 * s}h{13 * s}v{25 * s}h{-13 * s}Z", fill=CREAM)
    light += path(f"M{x} {y - 7 * s}q{7 * s} {9 * s} 0 {17 * s}q{-7 * s} {-8 * s} 0 {-17 * s}Z", fill=GOLD)
    return shape, light


def eyes(x, y, gap=7, r=2.2, color=CREAM):
    return dot(x - gap, y, r, fill=color) + dot(x + gap, y, r, fill=color)


# What people wear on their heads, above a head at (0, -214), and what they hold.
HATS = {
    "hood": ("M-25 -198Q-30 -244 4 -248Q30 -240 26 -198Q0 -186 -25 -198Z", ""),
    "brim": ("M-44 -222Q0 -236 44 -222Q22 -212 0 -213Q-22 -212 -44 -222ZM-21 -224Q-22 -250 0 -252Q22 -250 21 -224Z", "M-21 -228Q0 -236 21 -228L21 -223Q0 -231 -21 -223Z"),
    "cap": ("M-24 -222Q-20 -246 2 -245Q23 -243 20 -222L-32 -217Q-38 -222 -24 -222Z", "M-21 -225L20 -226L20 -221L-24 -220Z"),
    "scarf": ("M-19 -216Q-20 -240 2 -239Q21 -238 20 -216Q34 -212 52 -222Q40 -204 18 -206Z", ""),
    "bun": ("M-19 -210Q-22 -238 1 -238Q22 -237 20 -208ZM10 -234a12 12 0 1 1 14 8Z", ""),
    "tricorn": ("M-42 -220Q-30 -244 0 -250Q32 -244 44 -222Q20 -230 0 -224Q-22 -230 -42 -220Z", "M-38 -222Q-20 -230 0 -224Q20 -230 40 -223L34 -229Q0 -238 -32 -229Z"),
    "veil": ("M-22 -236Q0 -252 22 -236L40 -150Q26 -172 20 -206L-20 -206Q-26 -172 -40 -150Z", "M-20 -231Q0 -242 20 -231L20 -226Q0 -237 -20 -226Z"),
    "goggles": ("M-21 -212Q-24 -240 0 -241Q24 -240 21 -212L27 -200Q14 -206 0 -206Q-14 -206 -27 -200Z", "M-22 -226H18V-221H-22Z"),
}


def tool_lantern(a, d):
    shape, light = lantern(-72, -232)
    return line("M-84 -262L-84 -262Q-72 -276 -58 -262L-46 6", 5) + line("M-72 -262V-250", 2) + shape, light


def tool_hammer(a, d):
    return line("M-66 -196L-44 4", 7) + path("M-92 -226L-44 -232L-41 -206L-89 -198Z"), path("M-92 -226L-84 -227L-81 -200L-89 -198Z", fill=a)


def tool_net(a, d):
    net = "M-118 -120Q-100 -200 -56 -150" + "".join(f"M{-118 + 9 * i} {-120 - 20 * math.sin(i * 0.52):.0f}Q{-104 + 8 * i} -70 {-96 + 7 * i} -36" for i in range(7))
    net += "M-114 -104Q-84 -124 -58 -118M-108 -82Q-82 -98 -56 -92M-102 -60Q-80 -72 -52 -66"
    return line("M-56 -150L-46 -140", 6), line(net, 2, stroke=CREAM, opacity=0.85)


def tool_spyglass(a, d):
    return path("M-22 -219L-84 -236L-86 -222L-20 -209Z") + ribbon([(30, -180), (-30, -160), (-50, -218)], [17, 14, 9]), path("M-84 -236L-76 -234L-78 -220L-86 -222Z", fill=GOLD)


def tool_bell(a, d):
    bell = "M-98 -138Q-92 -146 -90 -166Q-86 -186 -70 -186Q-54 -186 -50 -166Q-48 -146 -42 -138Z"
    return line("M-70 -186V-204", 5) + dot(-70, -134, 6), glow(-70, -160, 24) + path(bell, fill=GOLD) + path("M-98 -138H-42V-133H-98Z", fill=d)


def tool_chart(a, d):
    return "", path("M-104 -166L-40 -180L-32 -128L-98 -112Z", fill=CREAM) + line("M-94 -152Q-76 -170 -64 -148T-42 -150M-90 -130L-70 -134", 2.4, stroke=d) + path("M-56 -142l6 6m0 -6l-6 6", stroke="#C2452F", stroke_width=2.6)


def tool_knife(a, d):
    return path("M-66 -136L-58 -130L-66 -122L-74 -128Z"), path("M-70 -134L-112 -178Q-88 -172 -64 -142Z", fill=CREAM) + path("M70 -126L108 -160Q92 -132 76 -118Z", fill=CREAM)


def tool_sack(a, d):
    return path("M30 -196Q92 -226 96 -170Q98 -124 58 -128Q32 -138 30 -196Z"), line("M52 -204Q62 -190 56 -176", 3, stroke=a) + "".join(dot(x, y, r, fill=GOLD) for x, y, r in ((-78, -40, 4), (-92, -84, 3), (-70, -110, 2.4)))


def tool_fists(a, d):
    return ribbon([(-30, -182), (-76, -158), (-74, -204)], [24, 20, 16]) + dot(-74, -210, 15) + ribbon([(34, -182), (74, -140), (54, -118)], [24, 20, 16]) + dot(50, -118, 14), line("M-86 -206H-62M-86 -212H-62M40 -114H60M40 -120H60", 3, stroke=CREAM)


def tool_staff(a, d):
    moon = path("M-76 -268a22 22 0 1 1 -18 34a17 17 0 0 0 18 -34Z", fill=CREAM)
    return line("M-76 -232L-60 6", 5), glow(-74, -250, 20, a) + moon


def tool_cards(a, d):
    fan = "".join(group(f'<rect x="-11" y="-50" width="22" height="34" rx="3" fill="{CREAM}" stroke="{d}" stroke-width="1.6"/>' + path("M0 -39l5 7-5 7-5-7Z", fill=a), f"translate(-72 -132) rotate({turn})") for turn in (-52, -26, 0, 26, 52))
    return "", glow(-72, -166, 26, a) + fan


TOOLS = {name[5:]: tool for name, tool in globals().items() if name.startswith("tool_")}


def human(a, d, hat="hood", tool="lantern", dress=False, scarf=True):
    """In a long coat, or a dress."""
    hem = "M-17 -196C-40 -190 -42 -160 -38 -128C-36 -100 -74 -40 -78 4Q0 20 82 4C74 -44 38 -100 38 -128C42 -160 40 -190 17 -196Z"
    coat = "M-17 -196C-36 -193 -43 -176 -41 -152L-32 -116L-60 -12Q-36 0 -34 2V8H-8L-2 -50L8 8H34V2Q40 0 60 -12L32 -116L41 -152C43 -176 36 -193 17 -196Z"
    shape = path(hem if dress else coat) + dot(0, -212, 19)
    hat_shape, hat_band = HATS[hat]
    shape += path(hat_shape)
    if tool not in ("fists", "spyglass"):
        shape += ribbon([(-30, -178), (-50, -146), (-68, -140)], [20, 16, 10])
    held, seen = TOOLS[tool](a, d)
    seen += path(hat_band, fill=a) if hat_band else ""
    if scarf:
        seen += path("M-19 -196Q0 -184 21 -197L24 -186Q52 -192 92 -168Q60 -172 44 -158Q36 -176 20 -180Q0 -174 -20 -186Z", fill=a)
    if dress:
        seen += line("M-30 -120Q0 -108 32 -120", 5, stroke=a) + line("M-66 -12Q0 4 68 -12", 2.4, stroke=a, opacity=0.7)
    else:
        seen += "".join(dot(-10, y, 2.3, fill=GOLD) for y in (-158, -138, -118, -98))
    if hat in ("hood", "goggles", "tricorn"):
        seen += eyes(-6, -213, 6, 2.3)
    return shape + held, seen


def weapon(kind, a, d):
    if kind == "pike":
        return line("M-78 -270L-62 6", 6), path("M-80 -306L-68 -268L-79 -256L-91 -267Z", fill=CREAM) + path("M-78 -252Q-42 -262 -22 -240Q-46 -238 -54 -222Q-62 -226 -76 -226Z", fill=a)
    if kind == "shield":
        return path("M-104 -168Q-66 -186 -28 -168Q-28 -92 -66 -62Q-104 -92 -104 -168Z"), path("M-96 -162Q-66 -176 -36 -162Q-38 -100 -66 -74Q-94 -100 -96 -162Z", fill=a) + path("M-66 -158v72M-90 -130h48", stroke=CREAM, stroke_width=7)
    return path("M-88 -148L-52 -158L-50 -150L-86 -140ZM-70 -148L-62 -120L-56 -122L-64 -150Z"), path("M-76 -150L-98 -262L-90 -286L-76 -266L-64 -153Z", fill=CREAM) + line("M-72 -158L-88 -262", 2, stroke=a, opacity=0.7)


def hero(a, d, arm="sword", helmet="plume"):
    """In armour, with a cape."""
    shape = path("M-24 -200C-60 -206 -66 -176 -60 -158L-38 -146L-34 -96L-52 6H-8L0 -66L10 6H54L36 -96L40 -146L62 -158C68 -178 60 -206 24 -200Z")
    shape += path("M-21 -196V-226Q-20 -248 0 -250Q20 -248 21 -226V-196L0 -184Z") + ribbon([(-46, -170), (-66, -146), (-70, -140)], [24, 20, 14])
    held, seen = weapon(arm, a, d)
    cape = path("M30 -196Q66 -190 76 -140Q84 -70 118 -16Q84 -26 66 -6Q58 -60 40 -100Q48 -150 30 -196Z", fill=a) + path("M52 -160Q62 -90 92 -30", fill="none", stroke=d, stroke_width=3, opacity=0.6)
    top = path("M0 -250Q10 -288 56 -272Q36 -266 38 -250Q44 -226 34 -214Q32 -240 0 -250Z", fill=a)
    if helmet == "wings":
        top = path("M-18 -232Q-50 -250 -52 -284Q-30 -272 -14 -246ZM18 -232Q50 -250 52 -284Q30 -272 14 -246Z", fill=CREAM)
    if helmet == "crest":
        top = path("M-24 -244Q0 -286 26 -246Q14 -262 0 -262Q-12 -262 -24 -244Z", fill=a)
    seen = cape + top + path("M-17 -222H17V-216H3V-202H-3V-216H-17Z", fill=CREAM) + line("M-36 -150Q0 -136 38 -150M-33 -112Q0 -102 34 -112", 3, stroke=a) + seen
    return shape + held, seen


def fairy(a, d, wings="round"):
    """Small people with the wings of moths."""
    upper = "M10 -170C40 -262 128 -286 132 -226C134 -176 70 -150 10 -158Z"
    lower = "M10 -156C60 -150 108 -112 88 -72C68 -44 28 -90 8 -146Z"
    if wings == "long":
        upper = "M10 -170C20 -250 96 -322 134 -282C128 -222 76 -160 10 -158Z"
        lower = "M10 -156C48 -140 96 -60 72 -6C46 -34 18 -90 8 -146Z"
    if wings == "ragged":
        upper = "M10 -170C34 -254 92 -300 138 -268L118 -246L134 -226L106 -214L114 -190L78 -178C50 -162 30 -158 10 -158Z"
        lower = "M10 -156C60 -150 100 -120 96 -76L78 -84L72 -54L54 -72C32 -94 18 -120 8 -146Z"
    pair = lambda what: what + group(what, "scale(-1 1)")
    shape = pair(path(upper) + path(lower))
    shape += path("M-11 -178Q-17 -150 -10 -128Q-26 -80 -12 -20L0 0L12 -20Q26 -80 10 -128Q17 -150 11 -178Z") + dot(0, -192, 16)
    shape += line("M-6 -206Q-12 -232 -34 -238M6 -206Q12 -232 34 -238", 3)
    inner = group(path(upper, fill=a, opacity=0.95), "translate(15 -35) scale(.8)") + group(path(lower, fill=a, opacity=0.7), "translate(12 -28) scale(.76)")
    eye = dot(86, -226, 13, fill=CREAM) + dot(86, -226, 6.5, fill=d) + dot(64, -96, 7, fill=CREAM, opacity=0.9)
    seen = pair(inner + eye) + eyes(0, -192, 6, 2.4) + dot(-34, -238, 4, fill=CREAM) + dot(34, -238, 4, fill=CREAM)
    body = path("M-11 -178Q-17 -150 -10 -128Q-26 -80 -12 -20L0 0L12 -20Q26 -80 10 -128Q17 -150 11 -178Z", fill="#17152B")
    return shape, seen + body + line("M-9 -120Q0 -114 9 -120M-12 -96Q0 -89 12 -96M-13 -70Q0 -62 13 -70", 3, stroke=a)


def spirit(a, d, kind="flame"):
    if kind == "drop":
        shape = path("M0 -222C30 -166 66 -142 66 -96A66 62 0 0 1 -66 -96C-66 -142 -30 -166 0 -222Z")
        shape += path("M-106 -238Q0 -318 106 -238Q88 -250 70 -238Q52 -250 35 -238Q18 -250 0 -238Q-18 -250 -35 -238Q-52 -250 -70 -238Q-88 -250 -106 -238Z") + line("M0 -284V-200M62 -120Q84 -150 40 -190L0 -214", 5)
        seen = path("M-44 -106Q-48 -70 -16 -52", fill="none", stroke=CREAM, stroke_width=7, stroke_linecap="round", opacity=0.8)
        rain = "".join(path(f"M{x} {y}q8 12 0 18q-8 -6 0 -18Z", fill=a) for x, y in ((-96, -180), (-112, -110), (-88, -50), (96, -170), (112, -96), (90, -36)))
        return shape, seen + rain + eyes(-4, -112, 17, 6) + line("M-16 -90Q-4 -80 8 -90", 4, stroke=CREAM) + line("M-104 -240Q0 -312 104 -240", 5, stroke=a)
    shape = path("M-4 -262C24 -220 10 -204 38 -186C46 -200 44 -214 40 -226C78 -186 88 -140 74 -96C62 -54 34 -36 0 -36C-40 -36 -70 -62 -74 -104C-78 -146 -52 -160 -48 -196C-36 -186 -30 -176 -30 -164C-10 -186 -14 -224 -4 -262Z")
    shape += path("M-50 -32H50L40 0H-40ZM-60 -40H60V-28H-60Z")
    fire = path("M-2 -206C22 -170 42 -150 42 -112C42 -76 22 -54 0 -54C-24 -54 -42 -74 -42 -108C-42 -140 -12 -160 -2 -206Z", fill=a) + path("M0 -160C16 -130 24 -116 24 -96C24 -74 12 -62 0 -62C-14 -62 -24 -74 -24 -94C-24 -116 -6 -130 0 -160Z", fill=GOLD)
    sparks = "".join(dot(x, y, r, fill=GOLD) for x, y, r in ((-92, -190, 4), (-70, -236, 3), (66, -258, 4), (98, -200, 3), (104, -130, 2.5), (-104, -120, 2.5)))
    return shape, glow(0, -110, 44) + fire + eyes(0, -104, 12, 5, "#17152B") + line("M-9 -84Q0 -77 9 -84", 3.5, stroke="#17152B") + sparks


def dragon(a, d, kind="sky"):
    """A long one, wound through the air."""
    way = [(118, -18), (40, 2), (-62, -16), (-96, -70), (-30, -112), (62, -118), (104, -176), (52, -238), (-22, -230)]
    shape = ribbon(way, [5, 22, 36, 42, 44, 44, 40, 34, 28])
    head = "M-2 -254C-30 -262 -64 -246 -104 -214Q-110 -204 -100 -201L-64 -208Q-44 -196 -10 -204Z"
    shape += path(head) + path("M-58 -203Q-82 -192 -92 -184Q-62 -186 -36 -200Z") + path("M-6 -250Q12 -290 50 -296Q30 -274 24 -244ZM8 -246Q40 -272 70 -268Q46 -252 34 -232Z")
    fins = ""
    points = list(spline(way))
    for i in range(14, len(points) - 8, 5):
        (x0, y0), (x1, y1) = points[i - 1], points[i + 1]
        length = math.hypot(x1 - x0, y1 - y0)
        nx, ny = (y1 - y0) / length, -(x1 - x0) / length
        x, y = points[i]
        fins += path(f"M{x - 9 * ny + 17 * nx:.1f} {y + 9 * nx + 17 * ny:.1f}L{x + 36 * nx + 9 * ny:.1f} {y + 36 * ny - 9 * nx:.1f}L{x + 9 * ny + 17 * nx:.1f} {y - 9 * nx + 17 * ny:.1f}Z")
    belly = line("M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in points[8:-4]), 7, stroke=a, stroke_dasharray="2 13")
    seen = belly + dot(-50, -232, 5.5, fill=GOLD) + dot(-51, -232, 2, fill="#17152B") + line("M-92 -206Q-120 -196 -128 -168M-88 -204Q-104 -180 -98 -158", 3, stroke=a)
    seen += path("M-6 -250Q12 -290 50 -296Q26 -276 16 -250Z", fill=a)
    if kind == "fire":
        seen += glow(-112, -190, 20) + path("M-100 -196Q-132 -196 -138 -160Q-126 -168 -122 -156Q-112 -172 -104 -164Q-108 -182 -92 -192Z", fill=GOLD)
        seen += "".join(path(f"M{x} {y}q12 14 0 28q-12 -12 0 -28Z", fill=a) for x, y in ((-70, -152), (76, -84), (20, -176), (-112, -40), (124, -110)))
    else:
        seen += "".join(line(f"M{x} {y}q14 -12 28 0t28 0", 4, stroke=CREAM, opacity=0.75) for x, y in ((-128, -120), (-20, -64), (70, -58), (-40, -170)))
    return shape + fins, seen


def giant(a, d, kind="furnace"):
    shape = path("M-70 -186Q-118 -190 -122 -130L-116 -54L-84 -40L-74 -96L-64 4H-12V-44H12V4H64L74 -96L84 -40L116 -54L122 -130Q118 -190 70 -186L40 -200V-238Q38 -258 0 -260Q-38 -258 -40 -238V-200Z")
    if kind == "furnace":
        shape += path("M62 -180V-262H92V-168ZM-94 -176V-240H-68V-180ZM56 -268H98V-258H56ZM-100 -246H-62V-236H-100Z")
        grate = '<rect x="-40" y="-156" width="80" height="62" rx="12" fill="%s"/>' % GOLD + path("M-28 -156v62M-10 -156v62M10 -156v62M28 -156v62", stroke="#17152B", stroke_width=6)
        smoke = ribbon([(78, -266), (92, -296), (74, -318), (100, -346)], [14, 26, 32, 12], fill=a, opacity=0.75) + ribbon([(-80, -244), (-96, -270), (-78, -292)], [12, 22, 8], fill=a, opacity=0.6)
        return shape, smoke + glow(0, -126, 44) + grate + path("M-26 -234h18l-4 9h-10ZM8 -234h18l-4 9h-10Z", fill=GOLD)
    if kind == "root":
        crown = [((0, -256), (-30, -292), (-84, -300)), ((0, -256), (-8, -300), (-34, -334)), ((0, -256), (30, -296), (44, -336)), ((0, -256), (50, -284), (98, -296))]
        shape += "".join(ribbon(limb, [26, 14, 4]) for limb in crown)
        shape += "".join(ribbon([(x, 0), (x + s * 24, -6), (x + s * 56, 6)], [22, 13, 3]) for x, s in ((-50, -1), (50, 1), (-20, -1), (20, 1)))
        leaves = "".join(dot(x, y, r, fill=c) for x, y, r, c in ((-86, -302, 26, a), (-58, -322, 22, a), (-32, -338, 26, a), (6, -336, 24, a), (44, -340, 27, a), (74, -318, 22, a), (98, -298, 24, a), (-70, -294, 10, CREAM), (20, -346, 8, CREAM), (84, -306, 9, CREAM)))
        beard = path("M-34 -214Q-36 -160 -16 -130Q-10 -152 0 -118Q10 -152 18 -130Q36 -160 34 -214Q0 -196 -34 -214Z", fill=a, opacity=0.9)
        return shape, leaves + beard + eyes(0, -228, 14, 4.5, GOLD) + line("M-108 -120Q-96 -96 -100 -66M104 -130Q92 -100 100 -66", 4, stroke=a)
    shape += path("M52 -204Q112 -230 136 -186Q118 -150 76 -160Z") + line("M92 -200L112 -280M112 -280L128 -192", 4)
    anchor = line("M-98 -196V-76M-126 -104Q-124 -74 -98 -74Q-72 -74 -70 -104M-116 -172H-80", 9, stroke=CREAM) + line("M-98 -208a9 9 0 1 1 -.1 0", 5, stroke=CREAM)
    patches = path("M-26 -160h36v28h-36Z", fill=a) + path("M18 -120h26v24h-26Z", fill=a, opacity=0.7) + "".join(dot(x, y, 2.4, fill=CREAM) for x, y in ((-22, -156), (6, -156), (-22, -136), (6, -136), (22, -116), (40, -116), (22, -100), (40, -100)))
    return shape, patches + anchor + path("M-26 -236H22V-224H-26Z", fill=GOLD) + path("M112 -276L146 -256L116 -244Z", fill=a)


def beast(a, d, kind="stag"):
    """A stag whose antlers carry more than antlers."""
    shape = path("M-52 -178C-40 -150 -20 -140 22 -142C66 -144 92 -134 98 -106Q104 -84 96 -66L104 4H88L74 -64Q60 -78 40 -76L-12 -80L-20 -62L-14 4H-30L-42 -66Q-60 -100 -64 -136L-80 -168Z")
    shape += path("M34 -80L40 4H26L14 -78ZM-30 -80L-48 4H-62L-50 -88ZM92 -120Q116 -128 112 -100Q104 -96 96 -104Z")
    shape += path("M-50 -180Q-60 -212 -84 -210Q-104 -198 -126 -176Q-130 -166 -120 -163Q-104 -162 -94 -166Q-84 -156 -72 -156ZM-64 -204Q-48 -226 -34 -222Q-42 -202 -58 -196Z")
    left = [((-76, -206), (-96, -244), (-86, -296)), ((-92, -236), (-118, -250), (-126, -284)), ((-92, -262), (-108, -282), (-104, -312))]
    right = [((-68, -208), (-40, -248), (-44, -300)), ((-48, -238), (-20, -250), (-6, -286)), ((-44, -266), (-24, -286), (-24, -316)), ((-30, -246), (4, -244), (24, -266))]
    shape += "".join(ribbon(limb, [9, 7, 3]) for limb in left + right)
    seen = dot(-88, -192, 3.4, fill=CREAM) + "".join(dot(x, y, r, fill=CREAM, opacity=0.8) for x, y, r in ((30, -126, 4), (52, -120, 3.4), (70, -112, 3), (12, -124, 3), (44, -106, 3), (-20, -128, 3)))
    seen += line("M-66 -164Q-44 -140 -46 -110", 6, stroke=a)
    hung = ((-126, -270), (-86, -284), (-44, -288), (-6, -272), (24, -254))
    if kind == "stag":
        fruit = "".join(dot(x, y - 6, 9, fill=a) + dot(x + 3, y - 8, 3, fill=CREAM) for x, y in hung) + "".join(dot(x, y, 7, fill=a) for x, y in ((-104, -312), (-24, -316), (-116, -250)))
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
        made += ribbon([root, (root[0] + 0.55 * length * math.cos(bend), root[1] - 0.55 * length * math.sin(bend)), (x, y)], [width, width * 1.1, 3])
    return made


def bird(a, d, kind="roc"):
    """With its wings wide open."""
    wing = feathers(range(-24, 84, 12), (92, 112, 128, 140, 146, 150, 146, 134, 112), (22, -150), 27)
    shape = wing + group(wing, "scale(-1 1)") + path("M-26 -176Q-38 -120 0 -66Q38 -120 26 -176Q0 -196 -26 -176Z")
    shape += feathers((-114, -102, -90, -78, -66), (64, 78, 84, 78, 64) if kind == "heron" else (88, 104, 110, 104, 88), (0, -88), 17, 0)
    tips = feathers(range(-18, 84, 12), (60, 76, 88, 98, 104, 106, 102, 92, 74)[:9], (28, -150), 8).replace("<path", f'<path fill="{a}" opacity=".9"')
    seen = tips + group(tips, "scale(-1 1)")
    if kind == "heron":
        shape += ribbon([(0, -170), (18, -204), (-14, -232), (-4, -266)], [32, 18, 13, 14]) + dot(-6, -268, 11) + path("M-10 -276L-74 -262L-10 -260Z") + ribbon([(2, -276), (34, -282), (58, -268)], [8, 5, 2])
        shape += line("M-10 -70L-20 8M10 -70L4 -36L20 -20", 4)
        return shape, seen + dot(-9, -270, 2.8, fill=GOLD) + path("M-14 -273L-74 -262L-14 -264Z", fill=GOLD) + "".join(line(f"M{x} {y}q16 -14 32 0t32 0", 4, stroke=CREAM, opacity=0.7) for x, y in ((-136, -70), (60, -60)))
    shape += ribbon([(0, -168), (4, -196), (-8, -222)], [40, 30, 26]) + path("M6 -238Q-22 -246 -34 -222Q-50 -214 -46 -196Q-38 -206 -22 -206Q2 -206 6 -238Z") + path("M-4 -236L8 -262L10 -234ZM4 -234L26 -252L18 -226Z")
    seen += dot(-18, -224, 4, fill=GOLD) + path("M-34 -220Q-50 -214 -46 -196Q-40 -206 -28 -207Z", fill=GOLD)
    if kind == "phoenix":
        flames = "".join(path(f"M{x} {y}q14 20 0 36q-16 -14 0 -36Z", fill=c) for x, y, c in ((0, -76, GOLD), (-22, -60, a), (22, -60, a), (-136, -166, GOLD), (136, -166, GOLD), (-112, -238, GOLD), (112, -238, GOLD), (-58, -290, a), (58, -290, a), (-126, -100, a), (126, -100, a)))
        seen += flames + glow(0, -130, 30) + path("M0 -160Q20 -128 0 -96Q-20 -128 0 -160Z", fill=GOLD)
    else:
        seen += path("M0 -152l10 22-10 22-10-22Z", fill=CREAM)
    return shape, seen


def whale(a, d):
    """It carries a lighthouse, and whoever lives there."""
    shape = path("M-136 -98C-130 -160 -50 -176 24 -160C72 -150 98 -138 118 -154C108 -184 116 -204 146 -216C140 -196 144 -184 150 -176C160 -176 168 -176 176 -168C162 -148 148 -140 138 -134C120 -78 60 -34 -30 -32C-104 -32 -138 -58 -136 -98Z")
    shape += path("M-24 -48Q-10 4 40 16Q30 -18 18 -46Z")
    shape += path("M-34 -166L-28 -262H2L8 -164ZM-36 -262H10V-270H-36ZM-26 -270V-292H0V-270ZM-32 -290L-13 -312L6 -290ZM20 -162V-188L36 -200L52 -188V-156Z")
    beam = path("M-13 -282L-190 -322V-232Z", fill=GOLD, opacity=0.38) + path("M-13 -282L170 -316V-254Z", fill=GOLD, opacity=0.26)
    house = path("M-31 -214L4 -214L6 -196H-32ZM-29 -248H2L3 -232H-30Z", fill=a) + path("M-22 -288H-4V-272H-22Z", fill=CREAM) + path("M32 -180h8v10h-8Z", fill=GOLD) + dot(-13, -222, 3.4, fill=CREAM)
    belly = "".join(line(f"M{-124 + 6 * i} {-72 + 7 * i}Q{-60 + 4 * i} {-66 + 8 * i} {2 + 8 * i} {-74 + 5 * i}", 2.6, stroke=a) for i in range(5))
    stars = "".join(dot(x, y, r, fill=CREAM, opacity=0.9) for x, y, r in ((-60, -138, 2.4), (-40, -122, 3), (64, -132, 2.6), (86, -118, 3), (40, -112, 2.2), (100, -98, 2)))
    return shape, beam + glow(-13, -281, 16) + house + belly + stars + dot(-96, -104, 5, fill=CREAM) + dot(-97, -104, 2, fill="#17152B")


def ghost(a, d, kind="purser"):
    hem = "M-28 -214C-62 -190 -66 -140 -72 -90Q-80 -40 -92 6L-62 -22L-46 12L-24 -18L-4 16L18 -18L42 12L58 -22L90 4Q76 -50 70 -96C64 -144 62 -190 28 -214Z"
    shape = path(hem) + ribbon([(-44, -170), (-72, -136), (-92, -150)], [26, 22, 8])
    wisps = "".join(ribbon([(x, -8), (x + 8, 8), (x - 6, 22)], [10, 8, 2], fill=a, opacity=0.5) for x in (-72, -36, 6, 50))
    if kind == "diver":
        shape += dot(0, -222, 36) + path("M-42 -196H42V-182H-42Z") + ribbon([(30, -240), (70, -270), (56, -312), (92, -340)], [11, 11, 11, 11])
        glass = dot(-6, -222, 24, fill=a) + dot(-6, -222, 20, fill="#0F1024") + eyes(-8, -222, 8, 4.5) + line("M-22 -234Q-14 -242 -4 -242", 4, stroke=CREAM, opacity=0.8)
        bubbles = "".join(f'<circle cx="{x}" cy="{y}" r="{r}" fill="none" stroke="{CREAM}" stroke-width="2.4" opacity=".8"/>' for x, y, r in ((-62, -264, 8), (-78, -296, 5), (-56, -312, 10), (-92, -240, 4)))
        return shape, wisps + glass + bubbles + "".join(dot(x, -189, 2.6, fill=CREAM) for x in (-32, -16, 0, 16, 32)) + path("M-16 -150h32v24h-32Z", fill=a, opacity=0.8)
    shape += path("M-36 -206Q-38 -262 2 -264Q38 -260 36 -206Q18 -190 0 -190Q-20 -190 -36 -206Z")
    face = path("M-24 -212Q-24 -246 -2 -246Q20 -244 20 -212Q8 -200 -2 -200Q-14 -200 -24 -212Z", fill="#0A0A18") + eyes(-3, -222, 8, 3.6, a)
    if kind == "ferryman":
        shape += line("M-96 -300L-86 8", 7) + path("M-104 -70Q-106 6 -86 30Q-68 4 -76 -70Z")
        frame, light = lantern(62, -122, 0.9)
        shape += ribbon([(40, -172), (60, -158), (62, -148)], [20, 14, 6]) + frame
        chain = "".join(f'<ellipse cx="{-62 + 13 * i}" cy="{-84 + 6 * math.sin(i):.0f}" rx="8" ry="4.6" fill="none" stroke="{CREAM}" stroke-width="2.6" opacity=".8"/>' for i in range(10))
        return shape, wisps + face + light + chain
    book = path("M-124 -176L-92 -166L-60 -176V-128L-92 -118L-124 -128Z", fill=CREAM) + line("M-92 -166V-118M-118 -162L-98 -156M-118 -150L-98 -144M-86 -156L-66 -162M-86 -144L-66 -150", 2.4, stroke=d)
    hat = path("M-50 -236Q-30 -266 0 -274Q32 -266 52 -238Q26 -250 0 -242Q-26 -250 -50 -236Z")
    return shape + hat, wisps + face + book + line("M-46 -238Q-24 -250 0 -243Q24 -250 48 -240", 4, stroke=a) + "".join(dot(x, y, 5, fill=GOLD) + dot(x, y, 2, fill=d) for x, y in ((60, -60), (78, -88), (50, -104)))


def plant(a, d, kind="sprout"):
    leaf = lambda x, y, turn, size=1.0, color=a: group(path("M0 0C-22 -20 -22 -56 0 -80C22 -56 22 -20 0 0Z", fill=color) + line("M0 0V-62", 2.4, stroke=d), f"translate({x} {y}) rotate({turn}) scale({size})")
    if kind == "sprout":
        shape = path("M-4 -168C44 -170 66 -132 62 -92C58 -46 34 -30 0 -30C-36 -30 -62 -48 -64 -92C-66 -134 -46 -166 -4 -168Z")
        shape += "".join(ribbon([(x, -36), (x + s * 8, -16), (x + s * 26, 4)], [18, 11, 4]) for x, s in ((-26, -1), (26, 1), (0, 0))) + ribbon([(54, -110), (84, -124), (96, -150)], [16, 12, 6]) + ribbon([(-54, -110), (-86, -104), (-104, -126)], [16, 12, 6])
        shape += line("M0 -166Q-6 -180 0 -196", 8)
        thimble = path("M-124 -166L-118 -130H-90L-84 -166Z", fill=CREAM) + path("M-126 -172H-82V-163H-126Z", fill=GOLD)
        return shape, leaf(0, -190, -46, 1.1) + leaf(0, -190, 42, 1.2) + leaf(0, -190, -4, 1.25) + thimble + eyes(-4, -106, 19, 6) + line("M-16 -86Q-4 -74 8 -86", 4.5, stroke=CREAM) + dot(-36, -90, 7, fill=a, opacity=0.8) + dot(28, -90, 7, fill=a, opacity=0.8)
    limbs = [((0, -10), (-20, -90), (6, -160), (-10, -236)), ((-6, -120), (-60, -140), (-88, -196), (-70, -258)), ((4, -130), (56, -140), (92, -190), (76, -262)), ((-4, -60), (-62, -60), (-110, -100), (-118, -150)), ((4, -60), (60, -56), (112, -88), (120, -140))]
    shape = "".join(ribbon(limb, width) for limb, width in zip(limbs, ([70, 62, 50, 30], [34, 26, 18, 5], [34, 26, 18, 5], [30, 22, 14, 4], [30, 22, 14, 4])))
    shape += path("M-34 -222Q-40 -262 -4 -268Q30 -262 26 -220Q0 -196 -34 -222Z") + "".join(ribbon([(0, -12), (s * 40, -12), (s * 84, 8)], [34, 18, 4]) for s in (-1, 1))
    thorns = ""
    for limb in limbs:
        way = list(spline(limb))
        for i in range(6, len(way) - 2, 5):
            (x, y), (x1, y1) = way[i], way[i + 1]
            side = 1 if i % 2 else -1
            length = math.hypot(x1 - x, y1 - y) or 1
            nx, ny = side * (y1 - y) / length, -side * (x1 - x) / length
            thorns += path(f"M{x - 7 * ny:.0f} {y + 7 * nx:.0f}L{x + 30 * nx:.0f} {y + 30 * ny:.0f}L{x + 7 * ny:.0f} {y - 7 * nx:.0f}Z")
    roses = "".join(dot(x, y, 12, fill=a) + dot(x, y, 7, fill=CREAM, opacity=0.55) + dot(x, y, 3.4, fill=a) for x, y in ((-70, -258), (76, -262), (-118, -152), (120, -142)))
    return shape + thorns, roses + eyes(-4, -234, 12, 4.5, GOLD) + line("M-16 -216L-8 -210L0 -216L8 -210", 3, stroke=GOLD)


def kraken(a, d):
    arms = [((-30, -110), (-70, -60), (-124, -70), (-128, -126), (-100, -140)), ((30, -110), (72, -60), (126, -76), (130, -140), (98, -152)), ((-20, -96), (-52, -20), (-100, -10), (-128, -34)), ((20, -96), (54, -20), (100, -8), (130, -36)), ((-8, -90), (-16, -30), (-40, 4), (-70, 12)), ((8, -90), (18, -30), (42, 4), (72, 12)), ((-48, -140), (-110, -170), (-126, -236), (-96, -272), (-76, -250)), ((48, -140), (108, -180), (122, -240), (92, -276), (74, -254))]
    shape = "".join(ribbon(arm, [40, 32, 22, 14, 5]) for arm in arms)
    shape += path("M0 -278C50 -272 80 -220 66 -164Q58 -110 0 -96Q-58 -110 -66 -164C-80 -220 -50 -272 0 -278Z")
    suckers = ""
    for arm in arms:
        way = list(spline(arm))
        suckers += "".join(dot(*way[i], 5.4 - 4 * i / len(way), fill=a) for i in range(12, len(way) - 3, 4))
    ship = group(path("M-26 0Q0 12 28 -2L20 16H-16Z", fill=CREAM) + path("M0 -2V-40Q22 -28 18 -8Z", fill=CREAM) + path("M-3 -4V-32Q-20 -22 -16 -8Z", fill=a), "translate(84 -284) rotate(24)")
    return shape, suckers + path("M-42 -172Q-24 -188 -8 -166Q-26 -154 -42 -172ZM42 -172Q24 -188 8 -166Q26 -154 42 -172Z", fill=GOLD) + dot(-23, -170, 4, fill="#17152B") + dot(23, -170, 4, fill="#17152B") + "".join(dot(x, y, r, fill=a, opacity=0.7) for x, y, r in ((-20, -240, 6), (10, -250, 4), (28, -226, 7), (-36, -214, 4))) + ship


def witch(a, d, kind="sage"):
    if kind == "lady":
        shape, seen = human(a, d, "brim", "cards", dress=True, scarf=False)
        shape += path("M-74 -226Q-6 -262 76 -222Q20 -216 0 -216Q-30 -214 -74 -226Z") + path("M36 -128C70 -90 96 -40 128 8L60 6Z")
        veil = path("M-40 -222Q-30 -190 -20 -192L20 -192Q32 -192 40 -220Z", fill=a, opacity=0.35)
        jewel = "".join(dot(x, y, 3, fill=GOLD) for x, y in ((-16, -186), (-8, -181), (0, -179), (8, -181), (16, -186))) + ribbon([(20, -234), (60, -270), (104, -262), (116, -236)], [10, 16, 12, 2], fill=a)
        return shape, veil + seen + jewel + eyes(-2, -208, 6, 2.6, GOLD)
    shape = path("M-20 -196C-52 -184 -52 -150 -58 -110L-86 6Q-40 -8 0 8Q44 -8 90 6L60 -110C54 -150 52 -184 20 -196Z") + dot(0, -208, 18)
    shape += path("M-64 -214Q-20 -234 2 -230Q40 -234 66 -212Q20 -206 0 -207Q-30 -206 -64 -214Z") + path("M-26 -224Q-12 -280 40 -312Q34 -290 22 -276Q34 -250 30 -222Z")
    shape += ribbon([(-34, -176), (-58, -152), (-72, -148)], [26, 24, 10])
    held, seen = tool_staff(a, d)
    if kind == "apprentice":
        book = path("M38 -150L72 -160L104 -146V-98L72 -112L38 -102Z", fill=CREAM) + line("M72 -160V-112", 2.6, stroke=d)
        floating = "".join(path(f"M{x} {y}l4 8 8 2-7 5 2 9-7-5-8 5 3-9-7-5 8-2Z", fill=GOLD) for x, y in ((70, -196), (100, -178), (48, -186)))
        return shape + line("M-72 -148L-100 -196", 5), path("M-25 -228Q2 -238 31 -227L31 -220Q2 -230 -26 -221Z", fill=a) + book + floating + glow(-102, -204, 8, a) + dot(-102, -204, 6, fill=CREAM) + eyes(-6, -207, 6, 2.4, CREAM)
    return shape + held, seen + path("M-25 -228Q2 -238 31 -227L31 -220Q2 -230 -26 -221Z", fill=a) + eyes(-6, -207, 6, 2.6, GOLD) + line("M-44 -100Q0 -84 48 -100M-56 -60Q0 -40 60 -60", 2.6, stroke=a, opacity=0.7) + path("M-8 -196L2 -150L12 -196Z", fill=CREAM, opacity=0.85)


def barque(a, d, kind="moss"):
    """A ship, and somebody."""
    sail = lambda x, top, bottom, wide, color: path(f"M{x} {top}Q{x + wide * 1.25:.0f} {(top + bottom) / 2:.0f} {x + wide * 0.9:.0f} {bottom}Q{x + wide * 0.4:.0f} {bottom - 10} {x} {bottom - 4}Z", fill=color)
    if kind == "courier":
        shape = path("M-96 -96L96 -110L62 -44Q0 -30 -56 -44Z") + line("M0 -100V-218", 5) + path("M-96 -96L-126 -118L-92 -108Z")
        wings = path("M60 -100Q110 -140 138 -128Q118 -104 72 -84Z", fill=CREAM) + path("M-40 -100Q-74 -150 -112 -150Q-96 -116 -54 -92Z", fill=CREAM)
        letter = group(path("M-20 -14h40v28h-40Z", fill=CREAM) + path("M-20 -14L0 4L20 -14", fill="none", stroke=d, stroke_width=3) + dot(0, 4, 4, fill="#C2452F"), "translate(-96 -196) rotate(-14)")
        return shape, sail(2, -216, -112, 62, CREAM) + sail(-2, -206, -116, -52, a) + wings + letter + eyes(-52, -76, 12, 4.5) + line("M-62 -60Q-52 -52 -42 -60", 3.4, stroke=CREAM) + "".join(line(f"M{x} {y}h34", 4, stroke=CREAM, opacity=0.6) for x, y in ((90, -60), (104, -44), (84, -28)))
    shape = path("M-132 -92Q-60 -70 0 -70Q70 -70 132 -100L104 -26Q0 4 -98 -22Z") + path("M-132 -92L-150 -120L-118 -104Z")
    if kind == "ferry":
        shape = path("M-146 -70Q0 -40 146 -76L128 -18Q0 8 -126 -14Z") + path("M-146 -70Q-160 -120 -132 -152Q-138 -110 -118 -72ZM146 -76Q164 -130 130 -166Q140 -116 116 -74Z") + line("M0 -56V-250M-54 -214H54", 6)
        f1, l1 = lantern(-44, -176, 1.2)
        f2, l2 = lantern(44, -176, 1.2)
        riders = "".join(path(f"M{x - 12} -56V{y + 12}Q{x - 12} {y - 8} {x} {y - 8}Q{x + 12} {y - 8} {x + 12} {y + 12}V-56Z") for x, y in ((-88, -92), (-60, -104), (64, -108), (92, -90)))
        shape += f1 + f2 + riders + line("M-44 -214V-200M44 -214V-200", 3)
        souls = "".join(eyes(x, y, 4, 1.9, a) for x, y in ((-90, -90), (-62, -102), (62, -106), (90, -88)))
        return shape, l1 + l2 + souls + line("M-126 -46Q0 -20 128 -52", 4, stroke=a) + path("M0 -250L34 -238L0 -226Z", fill=a)
    shape += line("M-40 -76V-246M40 -76V-280", 6)
    cloth = sail(42, -274, -180, 66, CREAM) + sail(42, -172, -96, 74, CREAM) + sail(-38, -240, -166, 54, a) + sail(-38, -158, -92, 60, CREAM) + sail(-44, -226, -100, -62, a)
    hull = line("M-120 -66Q0 -36 120 -72", 4, stroke=GOLD) + "".join(path(f"M{x - 5} {y}h10v11h-10Z", fill=GOLD) for x, y in ((-72, -46), (-36, -40), (0, -38), (36, -40), (72, -46)))
    if kind == "bell":
        bell = group(path("M-34 20Q-26 10 -24 -14Q-20 -40 0 -40Q20 -40 24 -14Q26 10 34 20Z", fill=GOLD) + path("M-34 20H34V27H-34Z", fill=d) + dot(0, 32, 7, fill=GOLD), "translate(0 -126)")
        return shape + path("M-44 -172H44V-162H-44Z"), cloth + hull + glow(0, -128, 34) + bell + "".join(line(f"M{s * r} {-128 - 20}q{s * 10} 20 0 42", 3, stroke=CREAM, opacity=0.7) for s in (-1, 1) for r in (48, 60))
    trees = "".join(dot(x, y, r, fill=c) for x, y, r, c in ((-98, -106, 20, a), (-78, -116, 16, a), (-86, -92, 15, a), (98, -116, 18, a), (112, -106, 14, a), (4, -90, 20, a), (-16, -84, 14, a), (-92, -112, 5, CREAM), (104, -120, 5, CREAM), (8, -96, 5, CREAM)))
    vines = "".join(ribbon([(x, -60), (x - 5, -30), (x + 4, 4)], [7, 5, 2], fill=a) for x in (-104, -56, -16, 30, 64, 106))
    return shape, cloth + trees + hull + vines


def gull(a, d):
    """Folded from paper."""
    return path("M0 -112L-128 -214L-62 -96L-24 -70L-70 -36L0 -58L70 -24L24 -74L72 -100L132 -222Z"), path("M0 -112L-122 -208L-62 -100L-8 -84Z", fill=CREAM) + path("M0 -112L126 -214L70 -104L8 -86Z", fill=a) + path("M-8 -84L8 -86L0 -60Z", fill=CREAM) + path("M-24 -70L-66 -40L-4 -62Z", fill=a) + dot(0, -98, 3, fill=d)


def cannon(a, d):
    """An old gun of the harbour, and its tower."""
    shape = path("M-70 0L-58 -130H58L70 0ZM-78 -130H78V-150H-78ZM-78 -150V-168H-54V-150ZM-12 -150V-168H12V-150ZM54 -150V-168H78V-150Z") + path("M-128 -226L40 -186L32 -146L-134 -194Z") + dot(36, -166, 26)
    return shape, glow(-134, -212, 16) + path("M-136 -226L-122 -223L-128 -191L-142 -195Z", fill=GOLD) + line("M-80 -214L-88 -182M-30 -202L-38 -170", 6, stroke=a) + dot(36, -166, 10, fill=a) + path("M-14 0V-46Q0 -62 14 -46V0Z", fill=GOLD) + "".join(line(f"M{x} {y}h22", 3, stroke=a, opacity=0.6) for x, y in ((-46, -100), (-20, -80), (18, -104), (26, -70), (-50, -50), (30, -36)))


def pudding(a, d, kind="plain"):
    shape = path("M-110 -28Q0 -52 110 -28Q104 6 0 8Q-104 6 -110 -28Z") + path("M-78 -34Q-74 -122 -52 -164Q0 -190 52 -164Q74 -122 78 -34Q0 -8 -78 -34Z")
    sauce = path("M-54 -160Q0 -186 54 -160Q64 -140 66 -116Q54 -92 44 -118Q34 -142 24 -112Q12 -74 0 -108Q-12 -138 -24 -116Q-38 -86 -46 -114Q-58 -100 -66 -118Q-64 -142 -54 -160Z", fill=a)
    top = dot(0, -188, 15, fill="#E0503C") + line("M0 -202Q6 -224 26 -228", 4, stroke="#17152B") + dot(-5, -192, 4, fill=CREAM)
    body = path("M-70 -40Q-66 -116 -50 -156Q0 -176 50 -156Q66 -116 70 -40Q0 -20 -70 -40Z", fill="#F0C878")
    more = ""
    if kind == "brandy":
        more = path("M-18 -210q-8 -22 6 -38q2 16 10 22q6 -10 4 -20q16 20 6 36Z", fill="#8FC7FF", opacity=0.9)
    if kind == "captain":
        more = path("M-66 -168Q-44 -212 0 -222Q46 -212 68 -170Q34 -188 0 -178Q-34 -188 -66 -168Z", fill="#17152B") + line("M-60 -173Q-32 -187 0 -179Q32 -187 62 -175", 5, stroke=GOLD) + dot(0, -200, 7, fill=GOLD)
        top = ""
    return shape, body + sauce + top + more + eyes(0, -84, 20, 6, "#17152B") + line("M-12 -64Q0 -54 12 -64", 4.5, stroke="#17152B") + line("M-92 -22Q0 -40 92 -22", 3, stroke=CREAM, opacity=0.8)


def stone(a, d, size=1):
    """Pieces of the moon: the rarer, the more of them."""
    shards = [(0, 0, 1.3), (-58, 18, 0.72), (56, 14, 0.84), (-96, 24, 0.5), (98, 22, 0.52), (28, 26, 0.5)][:size]
    shape, seen = "", glow(0, -110, 50, CREAM)
    for x, lift, s in shards:
        at = f"translate({x} {-lift + 8}) rotate({x / 7:.0f}) scale({s})"
        shape += group(path("M-30 0L-42 -84L-6 -176L36 -96L26 0Z"), at)
        seen += group(path("M-27 -4L-37 -84L-6 -166L-8 -6Z", fill=CREAM) + path("M-6 -166L31 -94L22 -4L-8 -6Z", fill=a) + path("M-37 -84L-7 -70L31 -94L-6 -166Z", fill="#FFFFFF", opacity=0.45), at)
    return shape, seen
