"""The map of the war: a chart of the sky, its islands, and their bases in the colours of whoever holds them."""
import math
import random

from art.shapes import COLORS, CREAM, GOLD, INK, blob, box, dot, glow, gradient, group, line, mix, oval, path
from art.shapes import svg

# Who holds a base, by number: the colours of his cards, and his own on the map, a little softer than on its lines.
OWNERS = (
    ("NONE", "#C9D1DE"), ("BLUE", "#2F86FF"), ("GREEN", "#6BEA45"), ("RED", "#FF4A26"), ("BLACK", "#C97BFF"),
)  # fmt: skip
NIGHT = "#0F1626"


def pennant(owner, width, height, shade=0):
    """A signal flag. Each side has a pattern of its own, too, for those who don't tell colours apart."""
    w, h = width, height
    patterns = {
        1: box(0, 0.36 * h, w, 0.28 * h),
        2: box(0.22 * w, 0, 0.2 * w, h) + box(0, 0.37 * h, w, 0.26 * h),
        3: path(f"M0 0L{0.56 * w:.1f} {h / 2}L0 {h}Z"),
        4: path(f"M{w / 2} {0.1 * h:.1f}L{0.82 * w:.1f} {h / 2}L{w / 2} {0.9 * h:.1f}L{0.18 * w:.1f} {h / 2}Z"),
    }
    colors, bright = OWNERS[owner]
    cloth = box(0, 0, w, h, fill=mix(bright, COLORS[colors][1], shade)) + f'<g fill="{CREAM}">{patterns[owner]}</g>'
    return cloth + box(0, 0, w, h, 0.8, fill="none", stroke=INK, stroke_width=1.2)


# Buildings 72 wide that stand at y 58: walls, roofs, lamps.
BUILDINGS = {
    "light": (
        "M27 58L31 25H41L45 58ZM29 25H43V21H29ZM32 21V12H40V21Z",
        "M30 12L36 4L42 12ZM29.3 41H42.7L43.3 46H28.7Z",
        ((36, 17, 3.2),),
    ),
    "wharf": (
        "M14 52H58V56H14ZM18 56H22V62H18ZM50 56H54V62H50ZM24 52V38H46V52ZM50 52V30H53V52ZM40 32L53 27V30L41 35Z",
        "M20 39L35 27L50 39Z",
        ((35, 46, 3),),
    ),
    "everlamp": (
        "M18 58L24 50H48L54 58ZM25 50V22H28V50ZM44 50V22H47V50ZM22 22H50V18H22ZM34 8A3 3 0 1 1 38 8Z",
        "M22 18L36 7L50 18Z",
        ((36, 36, 9),),
    ),
    "home": (
        "M14 58V28H24V36H48V28H58V58H42V48Q42 42 36 42Q30 42 30 48V58ZM27 36V31H30V36ZM34 36V31H38V36ZM42 36V31H45V36Z",
        "M12 29L19 15L26 29ZM46 29L53 15L60 29Z",
        ((19, 36, 2.6), (53, 36, 2.6)),
    ),
}  # fmt: skip


def building(kind, owner):
    """Nobody has lit the lamps where nobody lives, but for the great one."""
    walls, roofs, lamps = BUILDINGS[kind]
    bright = OWNERS[owner][1]
    made = path(walls, fill=INK, stroke=CREAM, stroke_width=1.1, stroke_linejoin="round")
    made += path(roofs, fill=mix(bright, "#5B6B84", 0.0 if owner else 0.7), stroke=INK, stroke_width=1)
    for x, y, r in lamps:
        lit = owner or kind == "everlamp"
        made += (glow(x, y, min(2.2 * r, 12)) if lit else "") + dot(x, y, r, fill=GOLD if lit else "#46536D")
    return made


def base(kind, owner):
    """On an island. The ground and the roof say at once whose it is."""
    dark, bright = COLORS[OWNERS[owner][0]][1], OWNERS[owner][1]
    made = oval(36, 61, 34, 10, fill=INK, opacity=0.45)
    made += oval(36, 57, 32, 10.5, fill=dark, stroke=bright, stroke_width=3)
    made += oval(36, 57, 25, 7, fill="none", stroke=bright, stroke_width=1, opacity=0.6) + building(kind, owner)
    if owner:
        made += line("M59 58V20", 2.6, stroke=INK) + line("M59 58V20", 1.4, stroke=GOLD)
        made += group(pennant(owner, 15, 10.5), "translate(56 18)" if kind == "home" else "translate(55 18)")
    return svg(72, 72, made, scale=4)


def icon(kind, owner):
    """The same from far away."""
    dark, bright = COLORS[OWNERS[owner][0]][1], OWNERS[owner][1]
    made = dot(32, 33, 28, fill=INK, opacity=0.5) + dot(32, 31, 27, fill=dark, stroke=bright, stroke_width=4)
    made += dot(32, 31, 23.5, fill="none", stroke=NIGHT, stroke_width=1.4, opacity=0.6)
    made += group(building(kind, owner), "translate(1 0) scale(.86)")
    return svg(64, 64, made + (group(pennant(owner, 17, 12), "translate(44 46)") if owner else ""), scale=3)


# What grows on an island, 24 wide, standing on its own place.
def mast(dice):
    return line("M0 0V-26", 1.8) + path("M1 -25Q15 -16 11 -5L1 -6Z") + path("M-11 -3Q0 4 11 -3L8 3H-8Z")


def furnace(dice):
    smoke = dot(6, -31, 3, opacity=0.5) + dot(10, -36, 4, opacity=0.35)
    return path("M-11 0V-12L0 -20L11 -12V0ZM4 -14V-27H9V-12Z") + smoke + box(-6, -9, 4, 5, fill=GOLD)


def tree(dice):
    return path("M-1.6 0V-9H1.6V0Z") + dot(0, -15, 8.5) + dot(-6, -10, 5.5) + dot(6, -10, 5.5)


def tent(dice):
    return path("M-12 0L0 -18L12 0Z") + line("M0 -18V-23", 1.4) + path("M0 -23L7 -21L0 -19Z") + path(
        "M-3 0L0 -9L3 0Z", fill=GOLD
    )


def post(dice):
    return line("M0 0V-18", 2) + path("M-4 -18H4V-26H-4ZM-5 -26L0 -31L5 -26Z") + dot(0, -22, 2.4, fill=GOLD)


# Its ground, what stands on it, where there is room for bases, and where the things stand between them.
CORNERS = ((-64, -56), (66, -52), (-62, 58), (64, 62), (0, 8))
ROUND = ((0, -90), (0, 90), (-110, 0), (110, 0))
ISLANDS = (
    ("BLUE", mast, ROUND, CORNERS),
    ("RED", furnace, ROUND, CORNERS),
    ("GREEN", tree, ROUND, CORNERS),
    ("BLACK", tent, ROUND, CORNERS),
    ("BRASS", post, ((0, 0), (-90, -60), (90, -60), (-90, 60), (90, 60)), ((0, -70), (0, 78), (-92, 4), (92, 4))),
)
SIZE, MIDDLE, POINTS = 344, 172, 20


def coast(number, grown=0.0):
    """Its outline around 0,0: widest where the bases are."""
    dice = random.Random(f"coast {number}")
    wide, high = (158, 130) if number < 4 else (156, 120)
    turns = [k * math.tau / POINTS for k in range(POINTS)]
    rims = [1.02 if k % 5 == 0 else dice.uniform(0.88, 1.07) for k in range(POINTS)]
    return [
        ((wide * rim + grown) * math.cos(turn), (high * rim + grown) * math.sin(turn))
        for turn, rim in zip(turns, rims)
    ]


def rock(number, colors):
    """What hangs below it, from the lowest layer on."""
    dice = random.Random(f"rock {number}")
    teeth = [dice.uniform(0.55, 1.0) if k % 2 else dice.uniform(0.2, 0.5) for k in range(POINTS)]
    made = ""
    for drop, shade in ((50, 0.78), (36, 0.58), (20, 0.36)):
        low = [(x * (1 - drop / 420), y + 6 + drop * tooth) for (x, y), tooth in zip(coast(number), teeth)]
        made += blob(low, fill=mix(mix(COLORS[colors][2], "#35507F", 0.4), NIGHT, shade))
    return made


def island(number):
    """Seen from above and a little from the side: it hangs in the air. Its middle is that of the picture."""
    colors, thing, bases, groves = ISLANDS[number]
    light, dark, top, _ = COLORS[colors]
    dice = random.Random(f"island {number}")
    shore, ground = mix(light, "#35507F", 0.5), mix(dark, "#35456B", 0.6)
    made = rock(number, colors) + blob(coast(number), fill=shore)
    made += blob(coast(number, -6), fill=mix(shore, ground, 0.6)) + blob(coast(number, -17), fill=ground)
    for x, y in groves:
        hill = mix(ground, light, 0.13)
        made += oval(x, y + 4, 36, 21, fill=hill)
        made += oval(x + dice.randint(-6, 6), y + 2, 24, 14, fill=mix(hill, light, 0.1))
    places = []
    for x, y in groves:
        for _ in range(24):
            a, b = x + dice.gauss(0, 19), y + dice.gauss(0, 12)
            is_free = all(abs(a - u) > 46 or not -30 < b - v < 50 for u, v in bases)
            is_inland = (a / 158) ** 2 + (b / 128) ** 2 < 0.6
            if is_free and is_inland and all(math.hypot(a - u, 1.5 * (b - v)) > 22 for u, v in places):
                places.append((a, b))
    for x, y in sorted(places, key=lambda at: at[1]):
        color = mix(top, NIGHT, dice.uniform(0.05, 0.4))
        made += oval(x, y + 1, 11, 3, fill=NIGHT, opacity=0.4)
        what = f'<g fill="{color}" stroke="{color}" stroke-width="0">{thing(dice)}</g>'
        made += group(what, f"translate({x:.0f} {y:.0f}) scale({dice.uniform(0.7, 1.15):.2f})")
    return svg(SIZE, SIZE, group(made, f"translate({MIDDLE} {MIDDLE - 6})"), scale=2.5)


# Where they lie on the chart, from its middle.
PLACES = ((-420, 200), (420, 200), (-420, -200), (420, -200), (0, 0))
CHART = (1760, 990)


def chart(ways):
    """What the islands hang in: wider than the screen, since some screens are. Its middle is that of the map. The ways
    lead from one island to another."""
    width, height = CHART
    dice = random.Random("chart")
    made = box(0, 0, width, height, fill="url(#night)")
    depths = ""
    for ring in (92, 64, 36, 12):
        color = mix("#1B2A4C", "#4D74B4", 0.62 - ring / 200)
        depths += "".join(
            group(blob(coast(number, ring), fill=color, opacity=0.4), f"translate({x} {y})")
            for number, (x, y) in enumerate(PLACES)
        )
    dots = "M" + "M".join(f"{a[0]} {a[1]}L{b[0]} {b[1]}" for a, b in ways)
    dotted = line(dots, 2.5, stroke="#F3CF7A", stroke_dasharray="1 10", opacity=0.6)
    rose = "".join(
        path("M0 -66L8 -10L0 0L-8 -10Z", transform=f"rotate({turn}) scale({1 if turn % 90 == 0 else 0.62})")
        for turn in range(0, 360, 45)
    )
    rose = dot(0, 0, 50, fill="none", stroke="#A9B7D0", stroke_width=1.5) + f'<g fill="#A9B7D0">{rose}</g>'
    roses = "".join(group(rose, f"translate({x} {y}) scale(.9)") for x, y in ((0, -250), (0, 250)))
    made += group(depths + dotted + f'<g opacity=".22">{roses}</g>', f"translate({width / 2} {height / 2})")
    for _ in range(26):  # clouds between the islands
        x, y, r = dice.randint(0, width), dice.randint(0, height), dice.randint(14, 30)
        if all(math.hypot(x - width / 2 - a, y - height / 2 - b) > 210 for a, b in PLACES):
            puffs = "".join(oval(x + k * r, y - r * 0.2 * (k % 2), r, r * 0.5, fill="#A9C0EA") for k in range(-2, 3))
            made += f'<g opacity=".1">{puffs}</g>'
    for r, color in ((62, "#243560"), (40, "#1B2A4C")):  # and all around them
        sizes = [r * dice.uniform(0.75, 1.15) for _ in range(0, width + 74, 74)]
        edge = "".join(dot(74 * k, 0, size) for k, size in enumerate(sizes))
        corners = (f"translate({width} {height}) rotate(180)", "rotate(90) scale(1 -1)", f"translate({width} 0) rotate(90)")
        made += f'<g fill="{color}">{edge}{"".join(group(edge, corner) for corner in corners)}</g>'
    night = gradient("night", (0, "#24406F"), (0.55, "#1B2E57"), (1, "#111B36"), kind="radialGradient", r=0.72)
    # Soft as it is, it needs no more; a larger one would take most of each frame.
    return svg(width, height, made, night, scale=0.6)


def all_maps(ways):
    yield "Image/Background/war", chart(ways)
    for number in range(len(ISLANDS)):
        yield f"war/island-{number}", island(number)
    for kind in BUILDINGS:
        for owner in range(len(OWNERS)):
            yield f"war/base-{kind}{owner}", base(kind, owner)
            yield f"war/icon-{kind}{owner}", icon(kind, owner)
