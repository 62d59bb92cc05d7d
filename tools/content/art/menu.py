"""The signs on the buttons of the menu: brass, with a little cream and ink."""
from art.icons import LANTERN, STAR, candle, card, letter, outlined, ring, scroll, trophy
from art.shapes import CREAM, GOLD, INK, dot, glow, gradient, group, line, path, svg

RED, BLUE = "#E0503C", "#6FB7F2"


def battle():
    sword = (
        outlined("M29 4L35 4L36 38L32 42L28 38Z", CREAM)
        + outlined("M20 38H44V44H20Z")
        + outlined("M29 44H35V58H29Z", "#7A5436")
    )
    return group(sword, "rotate(42 32 32)") + group(sword, "rotate(-42 32 32)")


def explore():
    made = line("M32 6V50", 4, stroke=INK) + outlined("M35 8Q58 24 50 42L35 40Z", CREAM) + outlined("M29 14Q10 26 12 42L29 40Z")
    return made + outlined("M6 46H58L50 58H14Z", "#7A5436") + path("M32 4L44 8L32 12Z", fill=RED)


def lighthouse():
    beams = path("M4 18L24 14V20ZM60 18L40 14V20Z", fill=CREAM, opacity=0.8)
    made = outlined("M12 58Q32 50 52 58Q32 64 12 58Z", "#7A5436") + outlined("M25 22H39L44 56H20Z", CREAM)
    return beams + made + outlined("M24 31H40.3L41.6 40H22.6Z", RED, 2) + outlined("M25 11H39V22H25Z") + outlined("M22 12L32 4L42 12Z", RED)


def chart():
    """And the way that somebody has marked on it."""
    made = outlined("M6 14L23 8L41 14L58 8V50L41 56L23 50L6 56Z", CREAM)
    folds = line("M23 8V50M41 14V56", 2, stroke="#B9AF98") + path("M12 24Q18 17 21 25Q20 34 13 33ZM45 20Q54 17 54 25Q50 31 45 28Z", fill=BLUE)
    way = line("M14 44Q24 32 32 40T46 40", 3.4, stroke=INK, stroke_dasharray="1 6")
    return made + folds + way + line("M44 38l8 8M52 38l-8 8", 4, stroke=RED)


def war():
    return (
        line("M14 6V60", 5, stroke=INK)
        + outlined("M16 8Q30 2 40 9T58 9V36Q48 42 38 36T16 36Z")
        + group(path(STAR, fill=INK), "translate(37 23) scale(.8)")
    )


def cards():
    return group(card(), "rotate(-14 32 60) translate(-7 2)") + group(card(), "rotate(12 32 60) translate(7 2)")


def deck():
    cells = "".join(
        outlined(f"M{8 + 17 * x} {8 + 17 * y}h14v14h-14Z", CREAM if (x + y) % 2 else "url(#shine)", 2)
        for x in range(3)
        for y in range(3)
    )
    return cells


def craft():
    return (
        outlined("M6 40H50Q50 48 40 50V54H46V60H16V54H22V50Q8 50 6 40Z", "#8FA1BC")
        + group(outlined("M-4 -4H4V26H-4Z", "#7A5436") + outlined("M-14 -18H14V-2H-14Z"), "translate(37 23) rotate(38)")
        + path("M16 28l3 5 5 1-4 4 1 5-5-3-5 3 1-5-4-4 5-1Z", fill=GOLD)
    )


def shop():
    awning = "".join(
        outlined(f"M{6 + 13 * k} 8h13v18q-6.5 8 -13 0Z", CREAM if k % 2 else RED, 2) for k in range(4)
    )
    return outlined("M10 28H54V58H10Z", "#7A5436") + outlined("M16 38H34V58H16Z") + outlined("M39 38H49V48H39Z", CREAM, 2) + awning


def union():
    return outlined("M32 4L58 12V34Q56 52 32 61Q8 52 6 34V12Z") + group(LANTERN, "translate(32 32) scale(1.25)")


def ranking():
    steps = outlined("M4 40H22V60H4Z", "#C9D6E8") + outlined("M42 46H60V60H42Z", "#B98B64") + outlined("M22 28H42V60H22Z")
    return steps + group(path(STAR, fill=GOLD, stroke=INK, stroke_width=1.6), "translate(32 14)")


def person(x, y, size, fill):
    return group(
        outlined("M-15 24Q-14 2 0 2Q14 2 15 24Z", fill) + f'<circle cy="-8" r="9" fill="{CREAM}" stroke="{INK}" stroke-width="2.5"/>',
        f"translate({x} {y}) scale({size})",
    )


def friends():
    return person(44, 28, 0.95, BLUE) + person(23, 34, 1.1, "url(#shine)")


def settings():
    teeth = "".join(group(outlined("M-5 -29H5L7 -18H-7Z"), f"translate(32 32) rotate({45 * k})") for k in range(8))
    return (
        teeth
        + f'<circle cx="32" cy="32" r="19" fill="url(#shine)" stroke="{INK}" stroke-width="2.5"/>'
        + f'<circle cx="32" cy="32" r="7.5" fill="{INK}"/>'
    )


def bag():
    return (
        outlined("M6 26Q6 10 20 10H44Q58 10 58 26V30H6Z", "#7A5436")
        + outlined("M6 30H58V54H6Z", "#7A5436")
        + path("M14 11h6v43h-6ZM44 11h6v43h-6Z", fill=GOLD)
        + outlined("M26 24H38V40H26Z")
        + dot(32, 31, 2.6, fill=INK)
    )


def news():
    return (
        outlined("M10 26L46 8V50L10 38Z")
        + outlined("M14 38H24L28 56H19Z", "#7A5436")
        + outlined("M4 25H12V39H4Z", CREAM)
        + line("M52 20q6 9 0 18", 4, stroke=CREAM)
    )


def calendar():
    made = outlined("M8 12H56V58H8Z", CREAM) + outlined("M8 12H56V24H8Z", RED) + line("M20 6V17M44 6V17", 5, stroke=INK)
    days = "".join(dot(18 + 14 * x, 33 + 12 * y, 3.6, fill=INK if x + y < 3 else "#B9AF98") for x in range(3) for y in range(2))
    return made + days


def missions():
    made = outlined("M8 6H56V58H8Z", "#7A5436") + outlined("M14 12H50V52H14Z", CREAM, 2)
    return made + line("M19 22l4 4 7 -8M19 38l4 4 7 -8", 3.6, stroke="#2F6B3C") + line("M35 23H45M35 39H45", 3.6, stroke=INK)


def summon():
    rays = "".join(group(path("M-3 -30L0 -18L3 -30Z", fill=GOLD), f"translate(32 32) rotate({45 * k})") for k in range(8))
    return glow(32, 32, 11) + rays + group(card(), "translate(8 8) scale(.75)")


def event():
    return (
        group(path(STAR, fill="url(#shine)", stroke=INK, stroke_width=1.3, stroke_linejoin="round"), "translate(28 34) scale(1.9)")
        + path("M52 6l2.4 6.6 6.6 2.4-6.6 2.4-2.4 6.6-2.4-6.6-6.6-2.4 6.6-2.4Z", fill=CREAM)
    )


def chat():
    return outlined("M6 10H58V42H30L16 56V42H6Z", CREAM) + dot(20, 26, 4, fill=INK) + dot(32, 26, 4, fill=INK) + dot(44, 26, 4, fill=INK)


def small_card(fill="url(#shine)"):
    return outlined("M-13 -19H13V19H-13Z", fill) + path("M0 -9L7 0L0 9L-7 0Z", fill=INK, opacity=0.75)


def album():
    leaves = outlined("M32 16Q20 8 4 12V50Q20 46 32 54Z", CREAM) + outlined("M32 16Q44 8 60 12V50Q44 46 32 54Z", CREAM)
    cards = group(small_card(), "translate(18 30) rotate(-4) scale(.62)") + group(
        small_card("#6FB7F2"), "translate(46 30) rotate(4) scale(.62)"
    )
    return outlined("M2 18L32 24L62 18V56L32 62L2 56Z", "#9C2F2B") + leaves + cards


def enhance():
    """Others rise into it."""
    steps = path("M44 26L58 40H50V58H38V40H30Z", fill="#9BE29B", stroke=INK, stroke_width=2.5, stroke_linejoin="round")
    return group(small_card(), "translate(22 30) rotate(-8) scale(1.25)") + steps


def limit_break():
    """It grows out of its chain."""
    chain = "".join(
        path("M-6 -4H6V4H-6Z", fill="none", stroke=color, stroke_width=width, transform=f"translate({x} {y}) rotate({turn})")
        for x, y, turn in ((9, 44, 24), (55, 44, -24), (20, 52, 14), (44, 52, -14))
        for color, width in ((INK, 7), ("#C9D6E8", 3.4))
    )
    star = path(STAR, fill=GOLD, stroke=INK, stroke_width=1.6, stroke_linejoin="round")
    return group(small_card(), "translate(32 30) scale(1.3)") + chain + group(star, "translate(32 16) scale(.95)")


def evolve():
    """What it was stands behind what it has become."""
    old = group(small_card("#8FA1BC"), "translate(17 36) rotate(-10)")
    crown = outlined("M36 16L34 4L41 9L46 2L51 9L58 4L56 16Z", GOLD, 2)
    return old + group(small_card(), "translate(44 36) rotate(6) scale(1.2)") + crown


def alchemy():
    flask = "M25 6H39V24L55 52Q57 60 49 60H15Q7 60 9 52L25 24Z"
    brew = path("M20.5 36H43.5L52 52Q53 57 49 57H15Q11 57 12 52Z", fill="#6CCB7A")
    bubbles = dot(27, 46, 3.4, fill=CREAM) + dot(37, 50, 2.4, fill=CREAM) + dot(34, 40, 2, fill=CREAM)
    return outlined(flask, "#C9D6E8") + brew + bubbles + outlined("M21 3H43V10H21Z")


SIGNS = {
    "battle": battle, "explore": explore, "war": war, "cards": cards, "deck": deck, "craft": craft, "shop": shop,
    "union": union, "ranking": ranking, "friends": friends, "settings": settings, "bag": bag, "news": news,
    "calendar": calendar, "missions": missions, "summon": summon, "event": event, "chat": chat,
    "album": album, "enhance": enhance, "limit-break": limit_break, "evolve": evolve, "alchemy": alchemy,
    "lighthouse": lighthouse, "chart": chart, "mail": letter, "quest": scroll, "tournament": trophy, "gift": candle, "ring": ring,
}  # fmt: skip


def all_signs():
    shine = gradient("shine", (0, "#FFE3A0"), (1, "#C98B2E"), x1=0, y1=0, x2=1, y2=1)
    for name, draw in SIGNS.items():
        yield name, svg(64, 64, draw(), shine)
