"""Whole pictures: a sky, a moon, a place far away, a sea of clouds, and somebody in front of it all."""
import math
import random

from art.looks import EYES, LOOKS, standing
from art.places import PLACES, anvil, belfries, charts, lamplighters, market, orchard, sails, walls, weather
from art.shapes import COLORS, CREAM, GOLD, dot, downwards, gradient, group, mix, oval, path, svg

WIDTH, HEIGHT = 300, 420
RARITIES = ["C", "UC", "R", "SR", "UR", "LE"]
MOON = gradient("moon", (0, "#FFFBEE"), (0.7, "#FBEBC6"), (1, "#E8CE9A"), kind="radialGradient", cx=0.4, cy=0.35, r=0.8)


def clouds(dice, y, height, color, width=WIDTH, bottom=HEIGHT):
    d, x = f"M-20 {bottom + 10}L-20 {y}", -20
    while x < width + 20:
        w = dice.randint(int(1.3 * height), int(2.4 * height))
        d += f"q{w / 2:.0f} {-dice.randint(height // 2, height)} {w} {dice.randint(-4, 4)}"
        x += w
    return path(d + f"L{width + 160} {bottom + 10}Z", fill=color)


def moon(dice, rank):
    x, y, r = (
        dice.choice((dice.randint(70, 118), dice.randint(182, 230))),
        dice.randint(92, 132),
        dice.randint(54, 66) + 5 * rank,
    )
    made = dot(x, y, r * 1.7, fill="#FFFFFF", opacity=0.08) + dot(x, y, r * 1.32, fill="#FFFFFF", opacity=0.12)
    if rank >= 4:  # rays
        rays = "".join(
            path(
                f"M{x} {y}L{x + 420 * math.cos(t):.0f} {y + 420 * math.sin(t):.0f}"
                f"L{x + 420 * math.cos(t + 0.13):.0f} {y + 420 * math.sin(t + 0.13):.0f}Z"
            )
            for t in (k * math.tau / 16 for k in range(16))
        )
        made = f'<g fill="#FFF3CF" opacity="{0.12 if rank == 4 else 0.2}">{rays}</g>' + made
    made += dot(x, y, r, fill="url(#moon)")
    for _ in range(5):
        t, far = dice.uniform(0, math.tau), dice.uniform(0.15, 0.7) * r
        made += dot(
            x + far * math.cos(t), y + far * math.sin(t), dice.uniform(3, r * 0.17), fill="#D9BE8B", opacity=0.3
        )
    if rank >= 3:
        ring = oval(
            0, 0, round(r * 1.55), round(r * 0.4), fill="none", stroke="#FFF0C4", stroke_width=2.4 if rank < 5 else 4
        )
        made += group(ring, f"translate({x} {y}) rotate({dice.randint(-28, -12)})")
    return made


def sky(dice, rank):
    stars = "".join(
        dot(dice.randint(4, 296), dice.randint(4, 230), dice.choice((0.9, 1.2, 1.8)), fill=CREAM, opacity=0.8)
        for _ in range(14 + 7 * rank)
    )
    if rank >= 4:
        stars += "".join(
            path(
                f"M{x} {y - s}Q{x} {y} {x + s} {y}Q{x} {y} {x} {y + s}Q{x} {y} {x - s} {y}Q{x} {y} {x} {y - s}Z",
                fill=CREAM,
            )
            for x, y, s in (
                (dice.randint(14, 286), dice.randint(14, 200), dice.randint(7, 13)) for _ in range(6 + 3 * (rank - 4))
            )
        )
    return stars


def sparks(dice, rank, light):
    return "".join(
        dot(
            dice.randint(6, 294),
            dice.randint(230, 412),
            dice.uniform(1, 2.2 + 0.4 * rank),
            fill=dice.choice((GOLD, CREAM, light)),
            opacity=0.85,
        )
        for _ in range(6 * rank)
    )


def air(name):
    light, dark, top, low = COLORS[name]
    return downwards("sky", (0, top), (0.36, dark), (0.66, light), (1, low))


def picture(card):
    """A card's picture: the attribute gives the colours, the faction the place, the rarity the light."""
    dice, rank = random.Random(int(card["PID"])), RARITIES.index(card["rarityType"])
    light, dark, top, low = COLORS[card["attrType"]]
    place = PLACES[card["factionType"]]
    far = f'<g fill="{dark}" stroke="{dark}" stroke-width="0" opacity=".62">{place(dice)}</g>'
    made = f'<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#sky)"/>' + sky(dice, rank)
    made += far + moon(dice, rank) if place in (weather, charts) else moon(dice, rank) + far
    made += clouds(dice, 286, 26, mix(light, low, 0.18)) + clouds(dice, 318, 30, mix(light, dark, 0.5))
    made += group(standing(LOOKS[card["imageName"]], light, dark, low), "translate(150 392)")
    made += clouds(dice, 401, 14, mix(light, dark, 0.8)) + sparks(dice, rank, light)
    made += f'<rect y="300" width="{WIDTH}" height="120" fill="url(#mist)"/>'
    mist = downwards("mist", (0, dark, 0), (1, top, 0.85))
    return svg(WIDTH, HEIGHT, made, air(card["attrType"]) + MOON + mist, 1.5)


# Cut out of paper: a light edge all around, so that a figure can stand before anything.
EDGE = """<filter id="edge" x="-10%" y="-10%" width="120%" height="120%">
<feMorphology in="SourceAlpha" operator="dilate" radius="1.4"/>
<feComponentTransfer result="wide"><feFuncA type="linear" slope="4" intercept="-1"/></feComponentTransfer>
<feFlood flood-color="COLOR"/><feComposite in2="wide" operator="in"/>
<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>"""


def cutout(look, colors, scale=1.5):
    light, dark, _, low = COLORS[colors]
    figure = standing(look, light, dark, low)
    return svg(
        WIDTH,
        HEIGHT,
        f'<g filter="url(#edge)">{group(figure, "translate(150 404)")}</g>',
        EDGE.replace("COLOR", low),
        scale,
    )


def figure_info(name):
    """Where a card's face is in its cutout, as a share of the height from below."""
    kind, _, *rest = LOOKS[name]
    size, lift = *rest, *(1, 0)[len(rest) :]
    eyes = HEIGHT - 404 + lift + 1.06 * size * EYES.get(name, EYES[kind])
    return f'<CardImageFigureInfo faceY="{eyes / HEIGHT:.2f}"/>\n'


# Where a nation lives: its colours, what is near and what is behind that.
HARBOURS = {
    "sky": ("NONE", weather, weather),
    "country_BG_01": ("BLUE", sails, walls),
    "country_BG_02": ("GREEN", belfries, orchard),
    "country_BG_03": ("RED", anvil, lamplighters),
    "country_BG_04": ("BLACK", market, charts),
}


def background(name):
    """As wide as the screen, and calm: windows lie on it."""
    colors, near, far = HARBOURS[name]
    dice = random.Random(name)
    light, dark, top, low = COLORS[colors]
    stars = "".join(
        dot(dice.randint(0, 1280), dice.randint(0, 380), dice.choice((1, 1.5, 2.2)), fill=CREAM, opacity=0.8)
        for _ in range(90)
    )
    x = dice.choice((330, 930))
    made = '<rect width="1280" height="720" fill="url(#sky)"/>' + stars
    made += "".join(dot(x, 190, r, fill="#FFFFFF", opacity=0.08) for r in (230, 180, 145)) + dot(
        x, 190, 112, fill="url(#moon)"
    )
    for place, size, y, thick in ((far, 1.2, 205, 0.35), (near, 1.62, 130, 0.62)):
        wide = 300 * size
        tiles = "".join(
            group(place(dice), f"translate({k * wide - 40:.0f} {y}) scale({size})") for k in range(int(1320 / wide) + 1)
        )
        made += f'<g fill="{dark}" stroke="{dark}" stroke-width="0" opacity="{thick}">{tiles}</g>'
    for y, height, color in (
        (556, 46, mix(light, low, 0.18)),
        (612, 54, mix(light, dark, 0.5)),
        (668, 50, mix(dark, top, 0.6)),
    ):
        made += clouds(dice, y, height, color, 1280, 720)
    return svg(1280, 720, made, air(colors) + MOON, 1.5)
