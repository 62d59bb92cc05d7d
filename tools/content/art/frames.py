"""What lies around a card's picture: frames, badges and signs. They show the rarity and the attribute twice, by colour
and by shape."""
from art.shapes import COLORS, CREAM, GOLD, box, dot, gradient, group, line, mix, path, svg

# from the light corner to the dark one
METALS = {
    "C": ("#8FA1BC", "#5B6B84"),
    "UC": ("#D9A67C", "#7A5436"),
    "R": ("#E3EDF8", "#7F93AE"),
    "SR": ("#F8DC94", "#A8742A"),
    "UR": ("#FFEDB4", "#D9772F"),
    "LE": ("#FFF6DC", "#C25BD6"),
}
EDGE = "#0B1020"
SIGNS = {
    "RED": "M16 5C20 11 25 14 25 20A9 8 0 0 1 7 20C7 16 10 14 11 10C13 12 14 13 14 15C16 12 16 8 16 5Z",
    "GREEN": "M25 7C14 6 7 11 7 18C7 21 8 23 9 24L7 27L9 28L11 25C19 28 27 21 25 7ZM11 22Q15 15 21 11Q17 17 12 23Z",
    "BLACK": "M20 6A10.5 10.5 0 1 0 26 20A9 9 0 0 1 20 6Z",
    "BLUE": "M16 5C20 12 24 15 24 20A8 8 0 0 1 8 20C8 15 12 12 16 5ZM12 20Q12 24 16 25Q14 22 14 19Z",
    "NONE": "M16 6L18.5 13.5L26 16L18.5 18.5L16 26L13.5 18.5L6 16L13.5 13.5Z",
}
# Seven wide, ten high.
LETTERS = {
    "C": "M6.5 2Q5 0 3.5 0Q0 0 0 5T3.5 10Q5 10 6.5 8",
    "U": "M0 0V6.5Q0 10 3.3 10T6.6 6.5V0",
    "R": "M0 10V0H3.6Q6.4 0 6.4 2.7T3.6 5.4H0M3.6 5.4L6.8 10",
    "S": "M6.2 1.6Q5 0 3.3 0Q.4 0 .4 2.5Q.4 4.7 3.4 5T6.5 7.5Q6.5 10 3.3 10Q1.2 10 0 8.2",
    "L": "M0 0V10H6",
    "E": "M6 0H0V10H6M0 5H5",
    "+": "M0 5H7M3.5 1.5V8.5",
}


def metal(rarity):
    light, dark = METALS[rarity]
    return gradient("metal", (0, light), (0.5, dark), (0.62, light), (1, dark), x1=0, y1=0, x2=1, y2=1)


def frame(rarity):
    """The rarer, the richer the corners. It is small, and stretched between them; the uppermost right one names the
    rarity."""
    size, corner = 126, ""  # with its edges an atlas has room for it
    rank, (light, dark) = list(METALS).index(rarity), METALS[rarity]
    made = metal(rarity) + path(
        "M11 0H115Q126 0 126 11V115Q126 126 115 126H11Q0 126 0 115V11Q0 0 11 0Z"
        "M13 7Q7 7 7 13V113Q7 119 13 119H113Q119 119 119 113V13Q119 7 113 7Z",
        fill=EDGE,
        fill_rule="evenodd",
    )
    made += box(3.75, 3.75, size - 7.5, size - 7.5, 8.5, fill="none", stroke="url(#metal)", stroke_width=4.5)
    made += box(2.25, 2.25, size - 4.5, size - 4.5, 9.5, fill="none", stroke=mix(light, "#FFFFFF", 0.5), opacity=0.6)
    if rank >= 2:
        made += box(8.5, 8.5, size - 17, size - 17, 5, fill="none", stroke=light, opacity=0.75)
    if rank >= 1:
        corner += path("M2 26V10Q2 2 10 2H26Q15 6 12 12T2 26Z")
    if rank >= 3:
        corner += path("M6 38Q8 17 17 17T38 6Q19 6 13 13T6 38Z")
    if rank >= 4:
        corner += path("M5 52Q8 44 8 34L11 40Q10 48 5 52ZM52 5Q44 8 34 8L40 11Q48 10 52 5Z")
    for turn in (0, 90, 180, 270):
        made += f'<g fill="url(#metal)" stroke="{EDGE}" stroke-width=".6" transform="rotate({turn} 63 63)">{corner}</g>'
    if rank >= 4:
        gem = path("M0 -8L6 0L0 8L-6 0Z", fill=mix(dark, "#FFFFFF", 0.25), stroke="#FFFBEE", stroke_width=1.4)
        made += group(gem, "translate(9 117) rotate(45)") + group(gem, "translate(117 117) rotate(-45)")
    return svg(size, size, made + name_plate(rarity, size), border="62 62 62 62")


def name_plate(rarity, right):
    """In the corner, as on a flag."""
    left = right - 12 * len(rarity) - 15
    plate = path(
        f"M{left} 2H{right - 10}Q{right - 2} 2 {right - 2} 10V27H{left + 9}Q{left} 27 {left} 18Z",
        fill=EDGE,
        stroke="url(#metal)",
        stroke_width=2,
    )
    return plate + group(spelled(rarity, 2.3, METALS[rarity][0]), f"translate({left + 8} 8.5) scale(1.2)")


def attribute(name):
    light, dark, *_ = COLORS[name]
    made = gradient("gem", (0, light), (1, dark), kind="radialGradient", cx=0.38, cy=0.3, r=0.8)
    made += dot(16, 16, 16, fill=EDGE) + dot(16, 16, 14, fill="url(#gem)", stroke="#FFF4D6", stroke_width=1.5)
    return svg(32, 32, made + group(path(SIGNS[name], fill="#FFF9E8"), "translate(3.2 3) scale(.8)"))


def bar(rarity):
    """Across the foot of a card, behind its level and its cost."""
    shade = gradient("shade", (0, "#0F1626", 0.78), (1, EDGE, 0.96), x1=0, y1=0, x2=0, y2=1)
    made = path("M0 2H56V30Q56 36 50 36H6Q0 36 0 30Z", fill="url(#shade)") + path("M0 1H56V3H0Z", fill="url(#metal)")
    return svg(56, 36, metal(rarity) + shade + made, border="12 12 8 12")


def level_sign(rarity):
    made = line("M1.5 1V11H7.5M10 4.5L13 11L16 4.5", 2.2, stroke=METALS[rarity][0])
    return svg(18, 13, made)


def cost_stone(rarity):
    """Cut like a crystal, so that nobody takes it for the round sign of an attribute."""
    shape = "M18 1L33 9.5V26.5L18 35L3 26.5V9.5Z"
    made = path(shape, fill=EDGE, stroke=EDGE, stroke_width=2) + path(
        "M18 3L31.3 10.5V25.5L18 33L4.7 25.5V10.5Z", fill="#1B2A4C", stroke="url(#metal)", stroke_width=2.6
    )
    made += path("M18 5.5L29 11.8L18 16L7 11.8Z", fill="#FFFFFF", opacity=0.1)
    return svg(36, 36, metal(rarity) + made)


def trough(rarity):
    """Holds the bar of a card's experience."""
    made = box(1, 1, 46, 20, 10, fill=EDGE, fill_opacity=0.92, stroke="url(#metal)", stroke_width=2)
    return svg(48, 22, metal(rarity) + made, border="12 12 10 10")


def back():
    """What all cards look like from behind: a ship's lantern before the moon."""
    night = gradient("night", (0, "#0F1626"), (0.55, "#1B2A4C"), (1, "#31508A"), x1=0, y1=0, x2=0, y2=1)
    moonlight = gradient("moon", (0, "#FFFBEE"), (0.75, "#FBEBC6"), (1, "#E8CE9A"), kind="radialGradient")
    made = metal("SR") + night + moonlight + box(0, 0, 150, 210, 11, fill=EDGE)
    made += box(4, 4, 142, 202, 8, fill="url(#night)", stroke="url(#metal)", stroke_width=4)
    rays = "".join(path("M75 105L71 -30H79Z", transform=f"rotate({turn} 75 105)") for turn in range(0, 360, 20))
    made += '<clipPath id="inside"><rect x="6" y="6" width="138" height="198" rx="6"/></clipPath>'
    stars = "".join(dot(x, y, r, fill=CREAM, opacity=0.8) for x, y, r in STARS)
    clouds = "M0 176Q14 160 30 170Q44 152 62 166Q78 154 92 168Q110 152 124 168Q138 160 150 172V210H0Z"
    made += f'<g clip-path="url(#inside)"><g fill="#7F9BCB" opacity=".13">{rays}</g>{stars}'
    made += path(clouds, fill="#7F9BCB", opacity=0.35)
    made += path(clouds, fill="#0F1626", opacity=0.55, transform="translate(-8 16)") + "</g>"
    made += dot(75, 105, 46, fill="#FFFFFF", opacity=0.09) + dot(75, 105, 38, fill="url(#moon)")
    made += dot(75, 105, 42, fill="none", stroke="url(#metal)", stroke_width=2)
    made += group(
        path("M-13 -17L0 -29L13 -17V17H-13ZM-17 17H17V23H-17Z", fill="#17152B")
        + path("M-8 -13H8V13H-8Z", fill=GOLD)
        + path("M0 -9Q8 2 0 11Q-8 2 0 -9Z", fill=CREAM)
        + dot(0, -33, 4, fill="none", stroke="#17152B", stroke_width=2.4),
        "translate(75 108)",
    )
    corner = path("M9 38V15Q9 9 15 9H38Q20 13 16.5 16.5T9 38Z") + dot(25, 25, 2.6)
    for at in ("", "translate(150 0) scale(-1 1)", "translate(0 210) scale(1 -1)", "translate(150 210) scale(-1 -1)"):
        made += f'<g fill="url(#metal)" transform="{at}">{corner}</g>'
    return svg(150, 210, made)


STARS = (
    (28, 52, 1.2), (48, 34, 1), (104, 30, 1.4), (124, 58, 1), (22, 92, 1), (130, 96, 1.3), (75, 40, 1.6),
    (34, 140, 1), (118, 138, 1.2), (60, 24, 0.8), (92, 50, 0.8),
)  # fmt: skip


def item_frame(rarity):
    """A box for an item: like a card's frame, but square and closed."""
    rank, (light, dark) = list(METALS).index(rarity), METALS[rarity]
    middle = mix(dark, "#1B2A4C", 0.55)
    floor = gradient("floor", (0, middle), (1, "#0F1626"), kind="radialGradient", cx=0.5, cy=0.42, r=0.7)
    made = metal(rarity) + floor + box(0, 0, 88, 88, 14, fill=EDGE)
    made += box(3.5, 3.5, 81, 81, 11, fill="url(#floor)", stroke="url(#metal)", stroke_width=4)
    made += box(2, 2, 84, 84, 12.5, fill="none", stroke=mix(light, "#FFFFFF", 0.5), opacity=0.5)
    corner = ""
    if rank >= 1:
        corner += path("M2 22V12Q2 2 12 2H22Q14 6 10 10T2 22Z")
    if rank >= 3:
        corner += path("M6 32Q8 16 16 16T32 6Q18 6 12 12T6 32Z")
    for turn in (0, 90, 180, 270):
        made += f'<g fill="url(#metal)" transform="rotate({turn} 44 44)">{corner}</g>'
    return svg(88, 88, made, border="34 34 34 34")


# Life, attack, agility; a star that breaks a limit; a lock; a card that can't be used.
STATS = {
    "Stat_HP": (
        "M10 17.5C3 12.5 1.5 9 1.5 6.5C1.5 3.7 3.6 2 5.8 2C7.7 2 9.2 3 10 4.8"
        "C10.8 3 12.3 2 14.2 2C16.4 2 18.5 3.7 18.5 6.5C18.5 9 17 12.5 10 17.5Z",
        "#9BE29B",
    ),
    "Stat_AT": (
        "M17.5 1.5L18.5 2.5L17.6 6.2L9.2 14.6L10.8 16.2L9.4 17.6L6.9 15.1L3.8 18.2L1.8 16.2L4.9 13.1L2.4 10.6L3.8 9.2"
        "L5.4 10.8L13.8 2.4Z",
        "#FFB38A",
    ),
    "Stat_AG": (
        "M1.5 4.5Q9 5.5 18.5 1.5Q17.5 6 13.5 7.5L16 7.8Q14.5 11 10.5 11.2L12.6 12Q10 15.5 5.5 14.5L4 18.5L2 17.8"
        "Q3.5 12 1.5 4.5Z",
        "#9FD4FF",
    ),
}


def stat(name):
    shape, color = STATS[name]
    return svg(20, 20, path(shape, fill=color, stroke=EDGE, stroke_width=1.2, stroke_linejoin="round"))


def seal(content):
    """A round sign that says something about one card."""
    plate = dot(16, 16, 15, fill=EDGE) + dot(16, 16, 13.2, fill="#1B2A4C", stroke="#D9A441", stroke_width=1.8)
    return svg(32, 32, plate + content)


def lock():
    made = path("M9.5 15H22.5V23.5H9.5Z", fill=CREAM, stroke=CREAM, stroke_width=1.5, stroke_linejoin="round")
    return seal(made + line("M12 14.5V11.5A4 4 0 0 1 20 11.5V14.5", 2.4, stroke=CREAM))


def limit_break():
    arrow = path("M16 5.5L24 14H19.5V19H12.5V14H8Z", fill="#F3CF7A")
    return seal(arrow + line("M11 22.5H14M18 22.5H21M11.5 26H20.5", 2.2, stroke=CREAM))


def count():
    """Holds how many copies lie on one another."""
    made = box(7, 1, 42, 22, 6, fill="#1B2A4C", stroke=EDGE)
    return svg(50, 28, made + box(1, 5, 44, 22, 6, fill=EDGE, stroke="#D9A441", stroke_width=1.6), border="10 14 10 10")


def disabled():
    ring = dot(16, 16, 12, fill="none", stroke="#FFB38A", stroke_width=3.4) + line("M8 24L24 8", 3.4, stroke="#FFB38A")
    return svg(32, 32, ring)


def chosen():
    """Lies around a card that is selected."""
    made = box(4, 4, 64, 64, 15, fill="none", stroke="#F3CF7A", stroke_width=7, opacity=0.35)
    made += box(5, 5, 62, 62, 14, fill="none", stroke="#FFF0C4", stroke_width=3.5)
    return svg(72, 72, made, border="24 24 24 24")


def spelled(text, width, color):
    return "".join(
        line(LETTERS[letter], width, stroke=color, transform=f"translate({10 * i} 0)") for i, letter in enumerate(text)
    )


def letters(text, rarity):
    width = 12 * len(text) + 8
    made = spelled(text, 5, EDGE) + spelled(text, 2.3, METALS[rarity][0])
    return svg(width, 24, group(made, "translate(6 6) scale(1.2)"))


def summon_glow(rarity):
    """Rays that fade; the rarer, the more of them."""
    rank, (light, dark) = list(METALS).index(rarity), METALS[rarity]
    shine = gradient("shine", (0.1, light, 0.95), (0.5, dark, 0.55), (1, dark, 0), kind="radialGradient")
    where = {"gradientUnits": "userSpaceOnUse", "cx": 100, "cy": 100, "r": 98}
    beam = gradient("beam", (0.3, light, 0.6), (1, light, 0), kind="radialGradient", **where)
    count = 8 + 4 * rank
    rays = "".join(
        path(f"M100 100L{94 - k % 2 * 3} 0H{106 + k % 2 * 3}Z", transform=f"rotate({k * 360 / count:.1f} 100 100)")
        for k in range(count)
    )
    return svg(200, 200, shine + beam + dot(100, 100, 100, fill="url(#shine)") + f'<g fill="url(#beam)">{rays}</g>')


def all_parts():
    for name in SIGNS:
        yield f"Attr_{name}", attribute(name)
    for rarity in METALS:
        yield f"Frame_{rarity}", frame(rarity)
        yield f"LvCost_{rarity}", bar(rarity)
        yield f"Lv_{rarity}", level_sign(rarity)
        yield f"Cost_{rarity}", cost_stone(rarity)
        yield f"Exp_{rarity}", trough(rarity)
        yield f"Gacha_Glow_{rarity}", summon_glow(rarity)
        yield f"{rarity}_Short", letters(rarity, rarity)
        yield f"{rarity}_Plus", letters("+", rarity)
    for name in STATS:
        yield name, stat(name)
    for drawing in (back, lock, limit_break, count, disabled, chosen):
        yield drawing.__name__.title().replace("_", ""), drawing()
