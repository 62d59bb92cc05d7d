"""What lies around a card's picture: frames, badges and signs. They show the rarity and the attribute twice, by colour
and by shape."""

# from the light corner to the dark one
METALS = {
    "C": ("#8FA1BC", "#5B6B84"),
    "UC": ("#D9A67C", "#7A5436"),
    "R": ("#E3EDF8", "#7F93AE"),
    "SR": ("#F8DC94", "#A8742A"),
    "UR": ("#FFEDB4", "#D9772F"),
    "LE": ("#FFF6DC", "#C25BD6"),
}
ATTRIBUTES = {
    "RED": ("#F2785C", "#9C2F2B", "M16 5C20 11 25 14 25 20A9 8 0 0 1 7 20C7 16 10 14 11 10C13 12 14 13 14 15C16 12 16 8 16 5Z"),
    "GREEN": ("#8CCB6B", "#2F6B3C", "M25 7C14 6 7 11 7 18C7 21 8 23 9 24L7 27L9 28L11 25C19 28 27 21 25 7ZM11 22Q15 15 21 11Q17 17 12 23Z"),
    "BLACK": ("#A58BD6", "#3B2A63", "M20 6A10.5 10.5 0 1 0 26 20A9 9 0 0 1 20 6Z"),
    "BLUE": ("#6FB7F2", "#1F4C8F", "M16 5C20 12 24 15 24 20A8 8 0 0 1 8 20C8 15 12 12 16 5ZM12 20Q12 24 16 25Q14 22 14 19Z"),
    "NONE": ("#C9D1DE", "#4A566B", "M16 6L18.5 13.500L26 16L18.5 18.500L16 26L13.5 18.500L6 16L13.5 13.500Z"),
}
# Seven wide, ten high.
LETTERS = {
    "C": "M6.5 2Q5 0 3.5 0Q0 0 0 5T3.5 10Q5 10 6.5 8",
    "U": "M0 0V6.500Q0 10 3.3 10T6.6 6.500V0",
    "R": "M0 10V0H3.600Q6.4 0 6.4 2.700T3.6 5.400H0M3.6 5.400L6.8 10",
    "S": "M6.2 1.600Q5 0 3.3 0Q.4 0 .4 2.500Q.4 4.7 3.4 5T6.5 7.500Q6.5 10 3.3 10Q1.2 10 0 8.2",
    "L": "M0 0V10H6",
    "E": "M6 0H0V10H6M0 5H5",
    "+": "M0 5H7M3.5 1.500V8.5",
}


def metal(rarity, name="metal"):
    light, dark = METALS[rarity]
    return f'<linearGradient id="{name}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="{light}"/><stop offset=".5" stop-color="{dark}"/><stop offset=".62" stop-color="{light}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'


def svg(width, height, content, border=""):
    edges = f' data-border="{border}"' if border else ""
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"{edges}>{content}</svg>'


def frame(rarity):
    """The rarer, the richer the corners; the middle is open and may be stretched."""
    rank = list(METALS).index(rarity)
    made = metal(rarity)
    made += '<path fill-rule="evenodd" fill="#0B1020" d="M11 0H89A11 11 0 0 1 100 11V129A11 11 0 0 1 89 140H11A11 11 0 0 1 0 129V11A11 11 0 0 1 11 0ZM12 6A6 6 0 0 0 6 12V128A6 6 0 0 0 12 134H88A6 6 0 0 0 94 128V12A6 6 0 0 0 88 6Z"/>'
    made += f'<rect x="3.5" y="3.5" width="93" height="133" rx="8.5" fill="none" stroke="url(#metal)" stroke-width="{4 + rank * 0.4:.1f}"/>'
    if rank >= 2:
        made += f'<rect x="7.5" y="7.5" width="85" height="125" rx="5" fill="none" stroke="{METALS[rarity][0]}" stroke-width="1" opacity=".8"/>'
    corner = ""
    if rank >= 1:
        corner += '<path d="M2 20V10Q2 2 10 2H20Q12 6 10 10T2 20Z"/>'
    if rank >= 3:
        corner += '<path d="M7 26Q8 15 15 15T26 7Q16 7 12 12T7 26Z"/>'
    if rank >= 4:
        corner += f'<path d="M12 5.500L14 10L18.5 12L14 14L12 18.500L10 14L5.5 12L10 10Z" fill="#FFFBEE"/>'
    for at in ("", "translate(100 0) scale(-1 1)", "translate(0 140) scale(1 -1)", "translate(100 140) scale(-1 -1)"):
        made += f'<g fill="url(#metal)" transform="{at}">{corner}</g>'
    if rank == 5:
        made += '<path d="M38 3.500L50 -1L62 3.500L50 9ZM38 136.500L50 131L62 136.500L50 141Z" fill="url(#metal)" stroke="#FFFBEE" stroke-width="1"/>'
    return svg(100, 140, made, "28 28 28 28")


def attribute(name):
    light, dark, sign = ATTRIBUTES[name]
    made = f'<radialGradient id="gem" cx=".38" cy=".3" r=".8"><stop offset="0" stop-color="{light}"/><stop offset="1" stop-color="{dark}"/></radialGradient>'
    made += '<circle cx="16" cy="16" r="16" fill="#0B1020"/><circle cx="16" cy="16" r="14" fill="url(#gem)" stroke="#FFF4D6" stroke-width="1.5"/>'
    return svg(32, 32, made + f'<g transform="translate(3.2 3) scale(.8)"><path d="{sign}" fill="#FFF9E8"/></g>')


def plate(rarity, width, shape):
    return svg(width, 28, metal(rarity) + f'<path d="{shape}" fill="#101729" fill-opacity=".92" stroke="url(#metal)" stroke-width="2"/>', "12 12 12 12")


def letters(text, rarity):
    width = 12 * len(text) + 8
    made = metal(rarity)
    for i, letter in enumerate(text):
        sign = f'<path d="{LETTERS[letter]}" transform="translate({6 + 12 * i} 6) scale(1.2)" fill="none" stroke-linecap="round" stroke-linejoin="round"'
        made += f'{sign} stroke="#0B1020" stroke-width="5"/>' + f'{sign} stroke="{METALS[rarity][0]}" stroke-width="2.3"/>'
    return svg(width, 24, made)


def summon_glow(rarity):
    light, dark = METALS[rarity]
    made = f'<radialGradient id="light"><stop offset="0" stop-color="{light}" stop-opacity=".95"/><stop offset=".5" stop-color="{dark}" stop-opacity=".5"/><stop offset="1" stop-color="{dark}" stop-opacity="0"/></radialGradient>'
    rays = "".join(f'<path d="M100 100L92 4H108Z" transform="rotate({turn} 100 100)"/>' for turn in range(0, 360, 60 // (1 + list(METALS).index(rarity) // 2)))
    return svg(200, 200, made + f'<circle cx="100" cy="100" r="100" fill="url(#light)"/><g fill="{light}" opacity=".35">{rays}</g>')


def all_parts():
    for name in ATTRIBUTES:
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
