"""Small pictures of things to own, and the marks of nations, unions and ranks."""
from art.frames import METALS, SIGNS
from art.shapes import COLORS, CREAM, GOLD, INK, dot, glow, gradient, group, line, path, svg

SIZE = 64


def shine(light, dark):
    return gradient("shine", (0, light), (1, dark), x1=0, y1=0, x2=1, y2=1)


def outlined(d, fill="url(#shine)", width=2.5):
    return path(d, fill=fill, stroke=INK, stroke_width=width, stroke_linejoin="round")


LANTERN = path("M-6 -9L0 -14L6 -9V9H-6ZM-8 9H8V12H-8Z", fill=INK) + path("M0 -6Q6 2 0 7Q-6 2 0 -6Z", fill=CREAM)


def coin(sign=LANTERN):
    made = '<circle cx="32" cy="32" r="26" fill="url(#shine)" stroke="#17152B" stroke-width="2.5"/>'
    made += f'<circle cx="32" cy="32" r="20" fill="none" stroke="{INK}" stroke-width="1.6" opacity=".5"/>'
    return made + group(sign, "translate(32 32)")


STAR = "M0 -13L3.5 -4.5L13 -4L5.5 2L8 11L0 6L-8 11L-5.5 2L-13 -4L-3.5 -4.5Z"


def medal():
    return outlined("M18 4L26 4L34 28L24 32ZM46 4L38 4L30 28L40 32Z", "#C2452F") + group(
        coin(path(STAR, fill=INK)), "translate(9 18) scale(.72)"
    )


def gem():
    made = outlined("M40 6A26 26 0 1 0 58 42A21 21 0 0 1 40 6Z")
    return (
        glow(32, 32, 11, "#9FD4FF") + made + path("M47 16l2.6 6 6 2.6-6 2.6-2.6 6-2.6-6-6-2.6 6-2.6Z", fill="#FFFFFF")
    )


def bottle():
    made = outlined("M26 6H38V18Q50 24 50 38V52Q50 58 44 58H20Q14 58 14 52V38Q14 24 26 18Z")
    return (
        made
        + outlined("M25 3H39V10H25Z", "#B98B64", 2)
        + line("M20 38q6 -6 12 0t12 0M20 47q6 -6 12 0t12 0", 3, stroke=CREAM)
    )


def cup():
    made = line("M46 28Q60 28 56 40Q52 48 44 46", 5, stroke=INK) + outlined("M10 24H48V40Q48 56 29 56Q10 56 10 40Z")
    return made + line("M20 18q-4 -5 0 -9M30 18q-4 -5 0 -9M40 18q-4 -5 0 -9", 3, stroke=CREAM)


def scroll():
    made = outlined("M14 12H50V46Q50 54 42 54H20Q14 54 14 48Z", CREAM) + outlined(
        "M8 8H52Q56 8 56 13Q56 18 52 18H8Q4 18 4 13Q4 8 8 8Z"
    )
    return made + line("M20 26H44M20 33H44M20 40H36", 2.6, stroke=INK)


def candle():
    made = glow(32, 14, 8) + outlined("M22 28H42V58H22Z") + line("M32 28V22", 2.5, stroke=INK)
    return (
        made
        + path("M32 4Q41 14 32 23Q23 14 32 4Z", fill=GOLD)
        + path("M32 12Q36 17 32 21Q28 17 32 12Z", fill=CREAM)
        + path("M22 28H42V33Q38 40 36 33Q32 38 30 33Q26 36 22 33Z", fill=CREAM)
    )


def ticket():
    made = outlined("M6 18H58V28A5 5 0 0 0 58 38V48H6V38A5 5 0 0 0 6 28Z")
    return (
        made
        + line("M44 22V44", 2, stroke=INK, stroke_dasharray="3 4")
        + path("M14 42Q16 26 25 26Q34 26 36 42Z", fill=INK)
        + dot(25, 24, 3.4, fill="#E0503C")
    )


def ring():
    return (
        dot(32, 38, 17, fill="none", stroke=INK, stroke_width=11)
        + dot(32, 38, 17, fill="none", stroke="url(#shine)", stroke_width=6.5)
        + outlined("M22 12L32 4L42 12L32 24Z", "#9FD4FF")
    )


def trophy():
    made = line("M16 14H8Q6 28 20 30M48 14H56Q58 28 44 30", 4.5, stroke=INK) + outlined(
        "M15 8H49V22Q49 38 32 38Q15 38 15 22ZM28 38H36V48H28ZM20 48H44V56H20Z"
    )
    return made + group(path(STAR, fill=INK), "translate(32 22) scale(.7)")


def letter():
    return (
        outlined("M6 16H58V50H6Z", CREAM)
        + line("M6 16L32 36L58 16", 2.5, stroke=INK)
        + dot(32, 37, 7, fill="#C2452F")
        + dot(32, 37, 3.4, fill="#FFB38A")
    )


def card():
    return (
        outlined("M16 6H48V58H16Z")
        + path("M32 18L40 32L32 46L24 32Z", fill=CREAM)
        + line("M21 12H43M21 52H43", 2, stroke=INK)
    )


def scrap():
    return outlined("M10 12L30 8L34 14L52 10L56 46L44 50L38 56L12 52L16 34Z", CREAM) + line(
        "M20 24q6 -6 11 0t11 0M22 36q5 -5 9 0", 2.8, stroke=INK
    )


def star():
    return group(
        path(STAR, fill="url(#shine)", stroke=INK, stroke_width=1.2, stroke_linejoin="round"),
        "translate(32 34) scale(2.1)",
    )


def material(attribute, grade):
    """The sign of its attribute on glass; the better it is, the more corners."""
    shape = (
        "M32 6L56 32L32 58L8 32Z",
        "M32 4L54 18V46L32 60L10 46V18Z",
        "M32 3L44 10L57 14V32L52 46L32 61L12 46L7 32V14L20 10Z",
    )[grade - 1]
    made = outlined(shape) + path(
        shape, fill="none", stroke="#FFFFFF", stroke_width=1.4, opacity=0.5, transform="translate(6.4 6.4) scale(.8)"
    )
    sign = f'<path d="{SIGNS[attribute]}" fill="{CREAM}"/>'
    return (
        made
        + group(sign, "translate(16 15)")
        + "".join(dot(32 + 8 * (k - (grade - 1) / 2), 52, 2.6, fill=CREAM) for k in range(grade))
    )


# By the name in an item's row, without its number; the second is a metal of frames.py or a colour.
ITEMS = {
    1: (coin, "SR"), 2: (gem, "BLUE"), 3: (medal, "R"), 4: (medal, "SR"), 5: (scrap, "C"), 11: (bottle, "BLUE"),
    12: (cup, "RED"), 13: (scroll, "BLACK"), 21: (bottle, "BRASS"), 22: (card, "BLUE"),
    31: (star, "BLUE"), 32: (star, "GREEN"), 33: (star, "RED"), 34: (star, "BLACK"),
    1080: (candle, "UC"), 1081: (candle, "R"), 1082: (candle, "SR"), 1083: (ticket, "SR"), 1084: (ring, "SR"),
    1085: (trophy, "SR"), 1086: (trophy, "R"), 1087: (trophy, "UC"), 1106: (candle, "BLUE"), 1108: (candle, "RED"),
    1109: (candle, "GREEN"),
}  # fmt: skip


def item(row):
    pid = int(row["PID"])
    pips = ""
    if pid in ITEMS:
        make, colors = ITEMS[pid]
        made = make()
    elif row["typeMain"] == "COMPOSITE_ITEM":
        colors, made = row["attrType"], material(row["attrType"], pid % 10)
    elif 1010 <= pid < 1040:
        make, colors = ((bottle, "BLUE"), (cup, "RED"), (scroll, "BLACK"))[pid // 10 - 101]
        made = make()
        pips = "".join(dot(54, 56 - 9 * k, 3.4, fill=GOLD, stroke=INK, stroke_width=1.2) for k in range(pid % 10 + 1))
    else:
        return None
    light, dark = (METALS.get(colors) or COLORS[colors])[:2]
    return svg(SIZE, SIZE, made + pips, shine(light, dark))


def crate():
    """What the market packs more than one thing into."""
    wood = outlined("M6 14H58V58H6Z", "#7A5436") + path("M14 22H50V50H14Z", fill="#4C3322")
    planks = line("M26 22V50M38 22V50", 1.6, stroke=INK)
    brace = line("M14 50L50 22", 9, stroke=INK) + line("M14 50L50 22", 6, stroke="#9A6C46")
    nails = "".join(dot(x, y, 1.8, fill=GOLD) for x in (10, 54) for y in (22, 54))
    lid = outlined("M3 7H61V17H3Z", "#9A6C46")
    return svg(SIZE, SIZE, wood + planks + brace + nails + lid)


def any_card():
    return svg(SIZE, SIZE, card(), shine(*METALS["SR"][:2]))


# Nations and unions: a sign on a round flag.
MARKS = {
    "lantern": path("M-9 -12L0 -20L9 -12V12H-9ZM-12 12H12V17H-12Z") + path("M0 -8Q8 2 0 9Q-8 2 0 -8Z", fill=GOLD),
    "gull": path("M0 4Q-10 -14 -26 -10Q-12 -6 -6 8Q-2 14 0 14Q2 14 6 8Q12 -6 26 -10Q10 -14 0 4Z"),
    "wheel": dot(0, 0, 13, fill="none", stroke=CREAM, stroke_width=4)
    + line("M0 -22V22M-22 0H22M-15.5 -15.5L15.5 15.5M15.5 -15.5L-15.5 15.5", 3.4, stroke=CREAM),
    "bean": path("M-3 22Q-8 2 2 -20L6 -19Q-2 2 3 22ZM2 -2Q16 -14 22 -4Q16 8 2 4ZM-2 -8Q-18 -16 -22 -4Q-14 4 -2 0Z"),
    "bell": path("M-18 14Q-12 8 -11 -4Q-10 -18 0 -19Q10 -18 11 -4Q12 8 18 14Z") + dot(0, 18, 4.5),
    "hammer": path("M-16 -18H12L18 -10V-4H-16ZM-4 -4H4V22H-4Z"),
    "kiln": path("M-18 18V2Q-18 -18 0 -18Q18 -18 18 2V18Z") + path("M0 -8Q12 4 0 18Q-12 4 0 -8Z", fill="#F2785C"),
    "cat": path("M-16 16V-18L-7 -10H7L16 -18V16Q0 24 -16 16Z") + dot(-6, 0, 2.6, fill=INK) + dot(6, 0, 2.6, fill=INK),
    "coin": path("M0 -19A19 19 0 0 0 0 19L-4 10L3 2L-3 -8Z"),
}  # fmt: skip
NATIONS = (("lantern", "NONE"), ("wheel", "BLUE"), ("bell", "GREEN"), ("hammer", "RED"), ("cat", "BLACK"))
EMBLEMS = (
    ("lantern", "NONE"),
    ("gull", "BLUE"),
    ("wheel", "BLUE"),
    ("bean", "GREEN"),
    ("bell", "GREEN"),
    ("hammer", "RED"),
    ("kiln", "RED"),
    ("cat", "BLACK"),
    ("coin", "BLACK"),
)


def mark(sign, colors, rim="SR"):
    light, dark, top, _ = COLORS[colors]
    back = f'<circle cx="32" cy="32" r="30" fill="url(#cloth)" stroke="{METALS[rim][0]}" stroke-width="3"/>'
    cloth = gradient("cloth", (0, light), (1, dark), x1=0, y1=0, x2=0, y2=1)
    return svg(SIZE, SIZE, back + group(f'<g fill="{CREAM}">{MARKS[sign]}</g>', "translate(32 32)"), cloth)


def rank(grade):
    """One to four stripes, four times over, each time on a better metal."""
    light, dark = list(METALS.values())[1 + (grade - 1) // 4]
    made = outlined("M32 3L58 12V34Q56 52 32 61Q8 52 6 34V12Z")
    made += "".join(
        path(
            f"M16 {22 + 9 * k}L32 {30 + 9 * k}L48 {22 + 9 * k}V{26 + 9 * k}L32 {35 + 9 * k}L16 {26 + 9 * k}Z", fill=INK
        )
        for k in range((grade - 1) % 4)
    )
    return svg(SIZE, SIZE, made + group(path(STAR, fill=INK), "translate(32 16) scale(.6)"), shine(light, dark))


def letters(name, font, size):
    """In the middle of a sign that is 360 wide, and smaller when the name is long."""
    size = min(size, int(344 / sum(1 if ord(letter) > 0x2E7F else 0.62 for letter in name)))
    return f'x="180" y="62" text-anchor="middle" font-family="{font}" font-size="{size}" font-weight="700"'


def lettering(name, colors):
    """A harbour's name as it stands on its gate."""
    light, _, _, low = COLORS[colors]
    style = letters(name, "Noto Sans CJK JP", 54)
    made = f'<text {style} fill="none" stroke="{INK}" stroke-width="9" stroke-linejoin="round">{name}</text>'
    made += f'<text {style} fill="url(#shine)">{name}</text>' + line("M90 84H270", 3, stroke=light)
    return svg(360, 96, made, gradient("shine", (0, low), (1, light), x1=0, y1=0, x2=0, y2=1))


def in_ink(name):
    """The same on paper."""
    return svg(360, 96, f'<text {letters(name, "Noto Serif CJK JP", 50)} fill="ink">{name}</text>')


def flag(sign, colors):
    """A nation's banner, with its sign on it."""
    light, dark, top, _ = COLORS[colors]
    cloth = path("M12 18H116V170L64 146L12 170Z", fill="url(#cloth)", stroke=METALS["SR"][0], stroke_width=3)
    folds = path("M12 18H34V160L12 170ZM72 18H94V160L72 150Z", fill=top, opacity=0.16)
    seam = path("M22 26H106V154L64 135L22 154Z", fill="none", stroke=CREAM, stroke_width=1.6, opacity=0.4)
    pole = line("M6 14H122", 8, stroke=INK) + line("M6 14H122", 4.5, stroke=GOLD) + dot(6, 14, 5.5, fill=GOLD)
    emblem = group(f'<g fill="{CREAM}">{MARKS[sign]}</g>', "translate(64 82) scale(1.5)")
    cut = gradient("cloth", (0, light), (1, dark), x1=0, y1=0, x2=0, y2=1)
    return svg(128, 176, cloth + folds + seam + emblem + pole + dot(122, 14, 5.5, fill=GOLD), cut)


def all_marks(names):
    """The names are those of the nations in each language, from the first on."""
    for language, nations in names.items():
        for nation, name in enumerate(nations, 1):
            yield f"Logo_Country{nation}{language}", lettering(name, NATIONS[nation][1])
            yield f"Logo_{nation:02}{language}", in_ink(name)
    for nation, (sign, colors) in enumerate(NATIONS):
        yield f"CountryMark_{nation}", mark(sign, colors)
        if nation:
            yield f"Choice_Flag_{nation:02}", flag(sign, colors)
            yield f"Characters_Flag_{nation:02}", flag(sign, colors)
    for emblem, (sign, colors) in enumerate(EMBLEMS, 1):
        yield f"Emblem_{emblem:02}", mark(sign, colors, "R")
    for grade in range(1, 17):
        yield f"WarRank_{grade:02}", rank(grade)
    for place, metal in enumerate(("SR", "R", "UC"), 1):
        yield f"Rangking_Trophy_{place:02}", svg(SIZE, SIZE, trophy(), shine(*METALS[metal][:2]))
