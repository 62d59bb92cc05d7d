"""What lies around a card's picture: frames, badges and signs. They show the rarity and the attribute twice, by colour
and by shape."""
from art.shapes import COLORS, box, dot, gradient, group, line, path, svg

# from the light corner to the dark one
METALS = {
    "C": ("#8FA1BC", "#5B6B84"),
    "UC": ("#D9A67C", "#7A5436"),
    "R": ("#E3EDF8", "#7F93AE"),
    "SR": ("#F8DC94", "#A8742A"),
    "UR": ("#FFEDB4", "#D9772F"),
    "LE": ("#FFF6DC", "#C25BD6"),
}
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
    """The rarer, the richer the corners; the middle is open and may be stretched."""
    rank, (light, _) = list(METALS).index(rarity), METALS[rarity]
    outside = "M11 0H89A11 11 0 0 1 100 11V129A11 11 0 0 1 89 140H11A11 11 0 0 1 0 129V11A11 11 0 0 1 11 0Z"
    inside = "M12 6A6 6 0 0 0 6 12V128A6 6 0 0 0 12 134H88A6 6 0 0 0 94 128V12A6 6 0 0 0 88 6Z"
    made = metal(rarity) + path(outside + inside, fill="#0B1020", fill_rule="evenodd")
    made += box(3.5, 3.5, 93, 133, 8.5, fill="none", stroke="url(#metal)", stroke_width=4 + rank * 0.4)
    if rank >= 2:
        made += box(7.5, 7.5, 85, 125, 5, fill="none", stroke=light, opacity=0.8)
    corner = ""
    if rank >= 1:
        corner += path("M2 20V10Q2 2 10 2H20Q12 6 10 10T2 20Z")
    if rank >= 3:
        corner += path("M7 26Q8 15 15 15T26 7Q16 7 12 12T7 26Z")
    if rank >= 4:
        corner += path("M12 5.5L14 10L18.5 12L14 14L12 18.5L10 14L5.5 12L10 10Z", fill="#FFFBEE")
    for at in ("", "translate(100 0) scale(-1 1)", "translate(0 140) scale(1 -1)", "translate(100 140) scale(-1 -1)"):
        made += f'<g fill="url(#metal)" transform="{at}">{corner}</g>'
    if rank == 5:
        jewels = "M38 3.5L50 -1L62 3.5L50 9ZM38 136.5L50 131L62 136.5L50 141Z"
        made += path(jewels, fill="url(#metal)", stroke="#FFFBEE")
    return svg(100, 140, made, border="28 28 28 28")


def attribute(name):
    light, dark, *_ = COLORS[name]
    made = gradient("gem", (0, light), (1, dark), kind="radialGradient", cx=0.38, cy=0.3, r=0.8)
    made += dot(16, 16, 16, fill="#0B1020") + dot(16, 16, 14, fill="url(#gem)", stroke="#FFF4D6", stroke_width=1.5)
    return svg(32, 32, made + group(path(SIGNS[name], fill="#FFF9E8"), "translate(3.2 3) scale(.8)"))


def plate(rarity, width, shape):
    return svg(
        width,
        28,
        metal(rarity) + f'<path d="{shape}" fill="#101729" fill-opacity=".92" stroke="url(#metal)" stroke-width="2"/>',
        border="12 12 12 12",
    )


def letters(text, rarity):
    width = 12 * len(text) + 8
    made = metal(rarity)
    for i, letter in enumerate(text):
        for color, width_of_line in (("#0B1020", 5), (METALS[rarity][0], 2.3)):
            made += group(line(LETTERS[letter], width_of_line, stroke=color), f"translate({6 + 12 * i} 6) scale(1.2)")
    return svg(width, 24, made)


def summon_glow(rarity):
    light, dark = METALS[rarity]
    made = gradient("light", (0, light, 0.95), (0.5, dark, 0.5), (1, dark, 0), kind="radialGradient")
    rays = "".join(
        f'<path d="M100 100L92 4H108Z" transform="rotate({turn} 100 100)"/>'
        for turn in range(0, 360, 60 // (1 + list(METALS).index(rarity) // 2))
    )
    return svg(
        200,
        200,
        made + f'<circle cx="100" cy="100" r="100" fill="url(#light)"/><g fill="{light}" opacity=".35">{rays}</g>',
    )


def all_parts():
    for name in SIGNS:
        yield f"Attr_{name}", attribute(name)
    for rarity in METALS:
        yield f"Frame_{rarity}", frame(rarity)
        yield f"LvCost_{rarity}", plate(rarity, 88, "M8 1H80L87 14L80 27H8L1 14Z")
        yield f"Lv_{rarity}", plate(rarity, 44, "M6 1H38Q43 1 43 6V22Q43 27 38 27H6Q1 27 1 22V6Q1 1 6 1Z")
        yield f"Cost_{rarity}", plate(rarity, 28, "M14 1A13 13 0 1 1 13.9 1Z")
        yield f"Exp_{rarity}", plate(rarity, 88, "M6 8H82Q87 8 87 14T82 20H6Q1 20 1 14T6 8Z")
        yield f"Gacha_Glow_{rarity}", summon_glow(rarity)
        yield f"{rarity}_Short", letters(rarity, rarity)
        yield f"{rarity}_Plus", letters("+", rarity)
