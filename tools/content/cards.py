#!/usr/bin/env python3
"""Draws the cards' pictures from the card table.

cards.py TABLES OUTPUT writes for each row of TABLES/Card_Table.csv, with P01 for the pack's serial:

    Image/Card/Original/P01/moss-barque.svg             the picture, 300 x 420
    Image/Card/Figure/P01/card_figure_moss-barque.svg   who is on it, before nothing

and below card/ the frames, badges and signs around them. The attribute gives the colours, the faction the place, the
rarity the light; LOOKS says who stands there.
"""
import csv
import math
import pathlib
import random
import re
import sys

import figures
import frames
from figures import CREAM, GOLD, dot, group, line, path, ribbon

WIDTH, HEIGHT = 300, 420
INK = "#17152B"

# light, dark, sky at the top, sky at the horizon
COLORS = {
    "RED": ("#F2785C", "#9C2F2B", "#5E1B2E", "#FFD9A6"),
    "GREEN": ("#8CCB6B", "#2F6B3C", "#123F3A", "#F6EFC0"),
    "BLACK": ("#A58BD6", "#3B2A63", "#1C1440", "#E9C9E6"),
    "BLUE": ("#6FB7F2", "#1F4C8F", "#132A63", "#E4F3F4"),
    "NONE": ("#C9D1DE", "#4A566B", "#27324A", "#F6E6C6"),
}

# Who is on a card, by the name of its picture: a figure and how it is drawn.
LOOKS = {
    "ember-page": ("human", dict(hat="hood", tool="lantern"), 0.82),
    "coal-runner": ("human", dict(hat="cap", tool="sack"), 0.94),
    "bellows-sprite": ("spirit", dict(kind="flame"), 0.86),
    "quay-brawler": ("human", dict(hat="scarf", tool="fists", scarf=False), 1.08),
    "ember-squire": ("hero", dict(arm="shield", helmet="crest"), 0.92),
    "sparkwing": ("fairy", dict(wings="long"), 1),
    "ember-knight": ("hero", dict(arm="sword"), 1.06),
    "furnace-colossus": ("giant", dict(kind="furnace")),
    "ashwing": ("bird", dict(kind="phoenix")),
    "kilnmother": ("dragon", dict(kind="fire")),
    "moss-deckhand": ("human", dict(hat="brim", tool="sack")),
    "thimble-sprout": ("plant", dict(kind="sprout"), 0.92),
    "bell-novice": ("human", dict(hat="veil", tool="bell", dress=True), 0.88),
    "bramble-warden": ("plant", dict(kind="bramble")),
    "orchard-stag": ("beast", dict(kind="stag"), 0.95),
    "lullaby-moth": ("fairy", dict(wings="round")),
    "belfry-abbess": ("human", dict(hat="veil", tool="staff", dress=True)),
    "moss-barque": ("barque", dict(kind="moss")),
    "antlered-evening": ("beast", dict(kind="lanterns")),
    "old-hadrel": ("giant", dict(kind="root")),
    "market-lookout": ("human", dict(hat="goggles", tool="spyglass"), 0.92),
    "tallow-thief": ("human", dict(hat="hood", tool="knife")),
    "unpaid-purser": ("ghost", dict(kind="purser")),
    "dusk-apprentice": ("witch", dict(kind="apprentice"), 0.9),
    "hollow-diver": ("ghost", dict(kind="diver")),
    "chain-ferryman": ("ghost", dict(kind="ferryman"), 1.08),
    "dusk-sage": ("witch", dict(kind="sage")),
    "patience": ("kraken", {}),
    "umbra-roc": ("bird", dict(kind="roc")),
    "madam-vesperine": ("witch", dict(kind="lady")),
    "lantern-page": ("human", dict(hat="cap", tool="lantern"), 0.84),
    "netcaster": ("human", dict(hat="bun", tool="net")),
    "drizzle": ("spirit", dict(kind="drop"), 0.86),
    "watch-pikeman": ("hero", dict(arm="pike", helmet="crest")),
    "stitchwing": ("fairy", dict(wings="ragged")),
    "chartreader": ("human", dict(hat="bun", tool="chart", dress=True)),
    "harbour-marshal": ("hero", dict(arm="shield", helmet="wings"), 1.08),
    "squall-heron": ("bird", dict(kind="heron")),
    "tide-wyrm": ("dragon", dict(kind="sky")),
    "great-oumeru": ("whale", {}),
    "tin-courier": ("barque", dict(kind="courier"), 0.9),
    "salvage-giant": ("giant", dict(kind="salvage")),
    "bell-barque": ("barque", dict(kind="bell")),
    "last-ferry": ("barque", dict(kind="ferry")),
    "plain-pudding": ("pudding", dict(kind="plain")),
    "brandy-pudding": ("pudding", dict(kind="brandy")),
    "captains-pudding": ("pudding", dict(kind="captain")),
    "moon-dust": ("stone", dict(size=1)),
    "moon-chip": ("stone", dict(size=2)),
    "moon-shard": ("stone", dict(size=3)),
    "moonstone": ("stone", dict(size=4)),
    "moon-heart": ("stone", dict(size=5)),
    "whole-moon": ("stone", dict(size=6)),
    "lantern-moth": ("fairy", dict(wings="round"), 0.7),
    "paper-gull": ("gull", {}),
    "harbour-gun": ("cannon", {}),
}


def row_of(make, step, ends=(0, WIDTH)):
    return "".join(make(x) for x in range(ends[0], ends[1] + step, step))


# Places, drawn far away in one colour. y 270 is where the sea of clouds begins.
def lamplighters(dice):
    """Lighthouses, one behind the other."""
    made = ""
    for x in (28, 118, 262):
        h, w = dice.randint(90, 150), dice.randint(9, 14)
        made += path(f"M{x - w} 300L{x - w * 0.6:.0f} {300 - h}H{x + w * 0.6:.0f}L{x + w} 300ZM{x - w} {296 - h}H{x + w}V{300 - h}H{x - w}ZM{x - w * 0.6:.0f} {278 - h}H{x + w * 0.6:.0f}V{298 - h}H{x - w * 0.6:.0f}ZM{x - w} {280 - h}L{x} {266 - h}L{x + w} {280 - h}Z")
        made += dot(x, 288 - h, 4.5, fill=GOLD) + dot(x, 288 - h, 14, fill=GOLD, opacity=0.25)
    return made


def anvil(dice):
    """Roofs and chimneys that smoke."""
    made = ""
    for x in range(-10, 310, 44):
        h, w = dice.randint(36, 92), dice.randint(38, 52)
        made += path(f"M{x} 300V{300 - h}L{x + w / 2:.0f} {284 - h}L{x + w} {300 - h}V300Z")
        if dice.random() < 0.6:
            c = x + w * 0.7
            made += path(f"M{c:.0f} 300V{250 - h}H{c + 10:.0f}V300Z") + ribbon([(c + 5, 248 - h), (c + 16, 226 - h), (c + 2, 204 - h), (c + 22, 178 - h)], [3, 6, 8, 3], opacity=0.6)
        made += "".join(path(f"M{x + 12 + 12 * k} {312 - h}h5v8h-5Z", fill=GOLD) for k in range(2) if dice.random() < 0.7)
    return made


def sails(dice):
    made = ""
    for x in (34, 100, 206, 274):
        h, w = dice.randint(80, 150), dice.choice((-1, 1)) * dice.randint(26, 40)
        made += line(f"M{x} 300V{290 - h}", 3) + path(f"M{x} {294 - h}Q{x + w} {300 - h / 2:.0f} {x + w * 0.8:.0f} 286L{x} 288Z") + path(f"M{x - 26} 292Q{x} 304 {x + 26} 290L{x + 18} 312H{x - 18}Z")
    return made


def walls(dice):
    """Towers with flags."""
    made = path("M-10 300V250" + "".join(f"h12v-8h10v8" for _ in range(15)) + "V300Z")
    for x in (30, 150, 270):
        h = dice.randint(90, 140)
        made += path(f"M{x - 18} 300V{300 - h}h8v8h6v-8h8v8h6v-8h8V300Z") + line(f"M{x} {300 - h}V{262 - h}", 2.4) + path(f"M{x} {262 - h}l26 7l-26 8Z")
    return made


def orchard(dice):
    """Islands with trees, hanging in the air."""
    made = ""
    for x, y, w in ((40, 150, 44), (254, 118, 40), (226, 232, 58), (70, 250, 64)):
        made += path(f"M{x - w} {y}Q{x} {y - 14} {x + w} {y}Q{x + w * 0.4:.0f} {y + w * 0.5:.0f} {x} {y + w * 0.9:.0f}Q{x - w * 0.4:.0f} {y + w * 0.5:.0f} {x - w} {y}Z")
        for k in range(4):
            tx, r = x - w * 0.6 + k * w * 0.4, dice.randint(9, 15)
            made += dot(tx, y - r - 5, r) + line(f"M{tx:.0f} {y}v-12", 3)
    return made


def market(dice):
    """Strings of lights over crooked roofs."""
    made = row_of(lambda x: path(f"M{x - 6} 310V{262 - dice.randint(0, 40)}L{x + 14} {236 - dice.randint(0, 26)}L{x + 40} {266 - dice.randint(0, 20)}V310Z"), 38)
    for y, sag in ((92, 40), (146, 34)):
        made += line(f"M-6 {y}Q150 {y + 2 * sag} 306 {y - 8}", 1.8)
        for k in range(1, 9):
            t = k / 9
            x, ly = 300 * t, y * (1 - t) ** 2 + 2 * (y + 2 * sag) * t * (1 - t) + (y - 8) * t * t
            made += dot(x, ly + 9, 5, fill=GOLD) + dot(x, ly + 9, 11, fill=GOLD, opacity=0.22)
    return made


def charts(dice):
    """Domes, and lines between the stars."""
    made = path("M30 300V240Q70 190 110 240V300ZM200 300V252Q232 214 264 252V300Z") + path("M62 214L30 180L38 174L74 208Z")
    stars = [(dice.randint(10, 290), dice.randint(16, 150)) for _ in range(9)]
    stars.sort()
    made += line("M" + "L".join(f"{x} {y}" for x, y in stars), 1.4, stroke=CREAM, opacity=0.55)
    return made + "".join(dot(x, y, 3, fill=CREAM) for x, y in stars)


def wreckers(dice):
    """Ships that came too close."""
    made = path("M-10 300L20 240L96 268L80 310ZM300 310L286 226L206 262L226 312Z")
    made += line("M44 250L22 142M66 258L70 170M250 242L276 130M228 252L216 184", 4) + line("M10 178L52 166M258 160L292 170M56 196L90 200", 3)
    return made + path("M24 150Q52 168 44 214L36 170Z", opacity=0.8) + path("M274 138Q240 160 252 204L262 166Z", opacity=0.8)


def belfries(dice):
    made = ""
    for x, h in ((40, 150), (150, 104), (258, 168)):
        made += path(f"M{x - 18} 300V{300 - h}Q{x - 18} {278 - h} {x} {262 - h}Q{x + 18} {278 - h} {x + 18} {300 - h}V300Z") + line(f"M{x} {262 - h}v-16M{x - 6} {252 - h}h12", 2.6)
        made += path(f"M{x - 9} {330 - h}V{312 - h}Q{x} {298 - h} {x + 9} {312 - h}V{330 - h}Z", fill=GOLD, opacity=0.9)
    return made + row_of(lambda x: path(f"M{x} 300V278L{x + 15} 266L{x + 30} 278V300Z"), 30)


def weather(dice):
    """Nothing but air, and that is enough."""
    made = ""
    for y in (70, 128, 190, 242):
        x = dice.randint(-50, 20)
        while x < 300:
            w = dice.randint(60, 120)
            made += ribbon([(x, y), (x + w * 0.5, y - 12), (x + w, y - 2), (x + w + 16, y - 20), (x + w - 2, y - 26)], [2, 7, 9, 6, 2], opacity=0.65)
            x += w + dice.randint(30, 70)
    return made


def ferrymen(dice):
    """Chains that hang from the moon."""
    made = ""
    for x, lean in ((44, 12), (112, -8), (206, 10), (268, -14)):
        made += "".join(f'<ellipse cx="{x + lean * k / 9:.0f}" cy="{-4 + 19 * k}" rx="{5 if k % 2 else 2.6}" ry="11" fill="none" stroke-width="3"/>' for k in range(dice.randint(9, 17)))
    return made


PLACES = {"Olympos": lamplighters, "Titan": anvil, "Moerae": sails, "Amshaspand": walls, "AsgardGods": orchard, "Van": market, "Norns": charts, "Ragnarok": wreckers, "Heliopolis": belfries, "TuathaDeDanann": weather, "BadhbhCatha": ferrymen, "None": lambda dice: ""}
RARITIES = ["C", "UC", "R", "SR", "UR", "LE"]


def clouds(dice, y, height, color, opacity):
    d, x = f"M-20 {HEIGHT + 10}L-20 {y}", -20
    while x < WIDTH + 20:
        w = dice.randint(34, 66)
        d += f"q{w / 2:.0f} {-dice.randint(height // 2, height)} {w} {dice.randint(-4, 4)}"
        x += w
    return path(d + f"L{WIDTH + 40} {HEIGHT + 10}Z", fill=color, opacity=opacity)


def moon(dice, rank):
    x, y, r = dice.choice((dice.randint(70, 118), dice.randint(182, 230))), dice.randint(92, 132), dice.randint(54, 66) + 5 * rank
    made = dot(x, y, r * 1.7, fill="#FFFFFF", opacity=0.08) + dot(x, y, r * 1.32, fill="#FFFFFF", opacity=0.12)
    if rank >= 4:  # rays
        rays = "".join(path(f"M{x} {y}L{x + 420 * math.cos(t):.0f} {y + 420 * math.sin(t):.0f}L{x + 420 * math.cos(t + 0.13):.0f} {y + 420 * math.sin(t + 0.13):.0f}Z") for t in (k * math.tau / 16 for k in range(16)))
        made = f'<g fill="#FFF3CF" opacity="{0.12 if rank == 4 else 0.2}">{rays}</g>' + made
    made += dot(x, y, r, fill="url(#moon)")
    for _ in range(5):
        t, far = dice.uniform(0, math.tau), dice.uniform(0.15, 0.7) * r
        made += dot(x + far * math.cos(t), y + far * math.sin(t), dice.uniform(3, r * 0.17), fill="#D9BE8B", opacity=0.3)
    if rank >= 3:
        ring = f'fill="none" stroke="#FFF0C4" stroke-width="{2.4 if rank < 5 else 4}" opacity=".8"'
        made += f'<ellipse cx="{x}" cy="{y}" rx="{r * 1.55:.0f}" ry="{r * 0.4:.0f}" transform="rotate({dice.randint(-28, -12)} {x} {y})" {ring}/>'
    return made


def sky(dice, rank):
    stars = "".join(dot(dice.randint(4, 296), dice.randint(4, 230), dice.choice((0.9, 1.2, 1.8)), fill=CREAM, opacity=0.8) for _ in range(14 + 7 * rank))
    if rank >= 4:
        stars += "".join(path(f"M{x} {y - s}Q{x} {y} {x + s} {y}Q{x} {y} {x} {y + s}Q{x} {y} {x - s} {y}Q{x} {y} {x} {y - s}Z", fill=CREAM) for x, y, s in ((dice.randint(14, 286), dice.randint(14, 200), dice.randint(7, 13)) for _ in range(6 + 3 * (rank - 4))))
    return stars


def sparks(dice, rank, light):
    return "".join(dot(dice.randint(6, 294), dice.randint(230, 412), dice.uniform(1, 2.2 + 0.4 * rank), fill=dice.choice((GOLD, CREAM, light)), opacity=0.85) for _ in range(6 * rank))


def svg(content, definitions=""):
    for color in sorted(set(re.findall(r"url\(#glow-(\w+)\)", content))):
        definitions += f'<radialGradient id="glow-{color}"><stop offset="0" stop-color="#{color}" stop-opacity=".75"/>'
        definitions += f'<stop offset=".45" stop-color="#{color}" stop-opacity=".25"/><stop offset="1" stop-color="#{color}" stop-opacity="0"/></radialGradient>'
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{HEIGHT}" data-scale="1.5"><defs>{definitions}</defs>{content}</svg>'


def standing(name, light, dark, rim):
    kind, how, *size = LOOKS[name]
    shape, seen = getattr(figures, kind)(light, dark, **how)
    lit = f'<g fill="{rim}" stroke="{rim}" stroke-width="0" transform="translate(-2.6 -2.2)">{shape}</g>'
    return group(lit + f'<g fill="{INK}" stroke="{INK}" stroke-width="0">{shape}</g>' + seen, f"scale({1.06 * (size or [1])[0]:.2f})")


def picture(card):
    """The whole of it, as SVG."""
    dice, rank = random.Random(int(card["PID"])), RARITIES.index(card["rarityType"])
    light, dark, top, low = COLORS[card["attrType"]]
    air = f'<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{top}"/><stop offset=".36" stop-color="{dark}"/><stop offset=".66" stop-color="{light}"/><stop offset="1" stop-color="{low}"/></linearGradient>'
    air += '<radialGradient id="moon" cx=".4" cy=".35" r=".8"><stop offset="0" stop-color="#FFFBEE"/><stop offset=".7" stop-color="#FBEBC6"/><stop offset="1" stop-color="#E8CE9A"/></radialGradient>'
    air += f'<linearGradient id="mist" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{dark}" stop-opacity="0"/><stop offset="1" stop-color="{top}" stop-opacity=".85"/></linearGradient>'
    place = PLACES[card["factionType"]]
    far = f'<g fill="{dark}" stroke="{dark}" stroke-width="0" opacity=".62">{place(dice)}</g>'
    made = f'<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#sky)"/>' + sky(dice, rank)
    made += far + moon(dice, rank) if place in (weather, charts) else moon(dice, rank) + far
    made += clouds(dice, 286, 26, light, 0.75) + clouds(dice, 318, 30, dark, 0.5)
    made += group(standing(card["imageName"], light, dark, low), "translate(150 392)")
    made += clouds(dice, 392, 18, dark, 0.8) + sparks(dice, rank, light)
    return svg(made + f'<rect y="300" width="{WIDTH}" height="120" fill="url(#mist)"/>', air)


def cutout(card):
    light, dark, _, low = COLORS[card["attrType"]]
    return svg(group(standing(card["imageName"], light, dark, low), "translate(150 404)"))


def write(svg, drawing):
    """An old file that says the same stays, and so does the picture that was made of it."""
    svg.parent.mkdir(parents=True, exist_ok=True)
    if not svg.exists() or svg.read_text(encoding="utf-8") != drawing:
        svg.write_text(drawing, encoding="utf-8")


def read(table):
    with open(table, encoding="utf-8") as rows:
        return [row for row in csv.DictReader(rows) if not row["PID"].startswith("#")]


def main():
    tables, output = map(pathlib.Path, sys.argv[1:])
    serials = {pack["PID"]: pack["packSerial"] for pack in read(tables / "Card_Pack_Table.csv")}
    for card in read(tables / "Card_Table.csv"):
        if card["imageName"] not in LOOKS:
            sys.exit(f"{tables}/Card_Table.csv: nobody knows what {card['imageName']} looks like; say it in LOOKS")
        pack = serials[card["packPID"]]
        write(output / "Image/Card/Original" / pack / f'{card["imageName"]}.svg', picture(card))
        write(output / "Image/Card/Figure" / pack / f'card_figure_{card["imageName"]}.svg', cutout(card))
    for name, drawing in frames.all_parts():
        write(output / "card" / f"{name}.svg", drawing)


if __name__ == "__main__":
    main()
