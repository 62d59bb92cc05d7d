"""Wide pictures for what is going on: dungeons, events, panels of missions, first lessons; and the map of the war."""
import random

from art.looks import LOOKS, PEOPLE, standing
from art.places import anvil, belfries, charts, lamplighters, market, orchard, sails, walls, weather, wreckers
from art.scenes import MOON, air, clouds
from art.shapes import COLORS, CREAM, GOLD, INK, box, dot, glow, group, line, mix, path, svg

# Colours, the place behind, and who is there, from left to right.
BANNERS = {
    "banner-smugglers": ("BLACK", wreckers, ("tallow-thief", "quay-brawler", "market-lookout")),
    "banner-pools": ("BLUE", weather, ("drizzle", "thimble-sprout", "netcaster")),
    "banner-regatta": ("BRASS", sails, ("tin-courier", "bell-barque")),
    "event-wind": ("BLUE", sails, ("squall-heron", "lantern-page")),
    "event-purse": ("BRASS", market, ("unpaid-purser", "coal-runner")),
    "event-regatta": ("BRASS", sails, ("bell-barque", "tin-courier")),
    "event-oil": ("RED", lamplighters, ("ember-page", "bellows-sprite")),
    "event-leave": ("GREEN", orchard, ("moss-deckhand", "plain-pudding")),
    "event-hands": ("RED", walls, ("ember-knight", "harbour-marshal", "watch-pikeman")),
    "panel-1": ("BRASS", lamplighters, ("wick", "barque")),
    "panel-2": ("BLUE", walls, ("marsh", "barque")),
    "panel-3": ("BLACK", market, ("vesperine", "paper-gull")),
    "panel-sheet-1": ("BRASS", lamplighters, ("lantern-moth", "barque")),
    "panel-sheet-2": ("BLUE", sails, ("squall-heron", "tin-courier")),
    "panel-sheet-3": ("RED", walls, ("harbour-marshal", "old-hadrel")),
    "popup-01": ("BLUE", walls, ("watch-pikeman", "ember-squire", "moss-deckhand")),
    "popup-02": ("BRASS", market, ("great-oumeru", "lantern-moth")),
    "popup-03": ("RED", anvil, ("quay-brawler", "coal-runner", "ember-page")),
    "popup-04": ("NONE", weather, ("captains-pudding", "moon-heart")),
    "popup-05": ("RED", lamplighters, ("ember-page", "ember-squire", "ember-knight")),
    "popup-06": ("BLACK", lamplighters, ("harbour-gun", "last-ferry")),
    "popup-07": ("BLUE", charts, ("marsh", "great-oumeru")),
    "popup-08": ("GREEN", belfries, ("orchard-stag", "bramble-warden")),
    "popup-09": ("BRASS", lamplighters, ("wick", "lantern-moth", "lantern-page")),
    "popup-10": ("BLUE", sails, ("barque", "wick")),
    "popup-11": ("BLACK", wreckers, ("tallow-thief", "drizzle", "market-lookout")),
    "popup-12": ("BRASS", belfries, ("great-oumeru", "paper-gull")),
    "popup-13": ("RED", sails, ("ember-knight", "harbour-marshal")),
    "popup-14": ("GREEN", market, ("moss-deckhand", "quay-brawler", "watch-pikeman")),
    "popup-15": ("BRASS", charts, ("chartreader", "book")),
    "popup-16": ("NONE", belfries, ("moonstone", "ember-knight")),
    "popup-17": ("BRASS", market, ("unpaid-purser", "plain-pudding")),
    "popup-18": ("BLACK", market, ("market-lookout", "unpaid-purser")),
}
# Those in the lobby, as a server for pictures would have them.
LOBBY = {
    "arena": ("RED", walls, ("ember-squire", "quay-brawler")),
    "summon": ("BRASS", lamplighters, ("lantern-moth", "wick")),
    "tower": ("BLACK", belfries, ("paper-gull", "great-oumeru")),
} | {name: BANNERS[f"event-{name}"] for name in ("oil", "purse", "regatta", "wind")}
MISSIONS = {
    "adventure": ("BLUE", "tin-courier"),
    "arena": ("RED", "ember-knight"),
    "break_limit": ("NONE", "moonstone"),
    "daily_dungeon": ("BLUE", "drizzle"),
    "deck_setting": ("BLACK", "dusk-apprentice"),
    "enhance": ("NONE", "plain-pudding"),
    "evolve": ("RED", "ember-squire"),
    "gacha": ("BRASS", "wick"),
    "tower_of_god": ("BRASS", "great-oumeru"),
    "war_country": ("NONE", "harbour-gun"),
}
SHIPS = ("home", "home", "moss", "home", "ferry")
ISLANDS = (("BLUE", sails), ("RED", anvil), ("GREEN", orchard), ("BLACK", market), ("BRASS", lamplighters))


def look_and_colors(name, colors):
    return PEOPLE[name][::-1] if name in PEOPLE else (LOOKS[name], colors)


def scene(width, height, colors, place, names):
    """Figures side by side, as large as the picture lets them be."""
    dice = random.Random(" ".join(names))
    light, dark, top, low = COLORS[colors]
    size = height / 330
    made = box(0, 0, width, height, 14, fill="url(#sky)")
    tiles = "".join(
        group(place(dice), f"translate({x} {height * 0.1:.0f}) scale({size:.2f})")
        for x in range(0, width, int(300 * size))
    )
    far = f'<g fill="{dark}" stroke="{dark}" stroke-width="0" opacity=".55">{tiles}</g>'
    moon = dot(width * 0.74, height * 0.42, height * 0.34, fill="url(#moon)")
    made += far + moon if place is weather else moon + far
    made += clouds(dice, int(height * 0.82), 18, mix(light, low, 0.18), width, height)
    for i, name in enumerate(names):
        look, own = look_and_colors(name, colors)
        figure = standing(look, *COLORS[own][:2], low)
        made += group(
            figure, f"translate({width * (i + 0.5) / len(names):.0f} {height * 0.98:.0f}) scale({0.9 * size:.2f})"
        )
    made += clouds(dice, int(height * 0.95), 14, mix(light, dark, 0.8), width, height)
    window = f'<clipPath id="window">{box(0, 0, width, height, 14)}</clipPath>'
    rim = box(1.5, 1.5, width - 3, height - 3, 13, fill="none", stroke=light, stroke_width=3, opacity=0.8)
    return svg(width, height, f'<g clip-path="url(#window)">{made}</g>{rim}', air(colors) + MOON + window, 1.5)


def island(number):
    """It hangs in the air, and a lamp burns on it."""
    colors, place = ISLANDS[number]
    light, dark, top, low = COLORS[colors]
    rock = path("M10 150Q150 118 290 150Q262 196 214 204Q196 250 150 262Q118 252 104 212Q42 204 10 150Z", fill=top)
    rock += path("M10 150Q150 118 290 150Q262 172 150 176Q40 172 10 150Z", fill=light)
    rock += line("M96 190L112 226M150 186L152 240M206 188L190 222", 4, stroke=dark, opacity=0.8)
    window = '<clipPath id="window"><path d="M34 0H266V152Q150 128 34 152Z"/></clipPath>'
    town = group(place(random.Random(number)), "translate(30 -8) scale(.8 .56)")
    made = f'<g clip-path="url(#window)"><g fill="{dark}" stroke="{dark}" stroke-width="0">{town}</g></g>' + rock
    tower = path("M138 150L143 62H157L162 150ZM138 62H162V56H138ZM143 56V44H157V56ZM139 44L150 32L161 44Z", fill=INK)
    lamp = glow(150, 50, 16 + 6 * (number == 4)) + path("M145 46H155V56H145Z", fill=CREAM)
    return svg(300, 270, made + group(tower + lamp, "translate(0 2)"), window)


BASES = {
    "wharf": path("M8 44H56V50H8ZM14 50V60H18V50ZM46 50V60H50V50ZM24 44V28L32 20L40 28V44Z"),
    "light": path("M22 58L27 24H37L42 58ZM23 24H41V20H23ZM26 20V12H38V20ZM23 12L32 4L41 12Z"),
    "everlamp": path("M12 58L22 22H42L52 58ZM18 22H46V17H18ZM22 17V8H42V17ZM18 8L32 0L46 8Z"),
}


def base(kind, size):
    lamp = {"wharf": (32, 33, 3), "light": (32, 16, 4), "everlamp": (32, 13, 5)}[kind]
    made = glow(*lamp[:2], 3.2 * lamp[2]) + f'<g fill="{INK}" stroke="{CREAM}" stroke-width="1.6">{BASES[kind]}</g>'
    return svg(
        size,
        size,
        group(
            made + dot(*lamp, fill=GOLD),
            f"translate({size * 0.12:.1f} {size * 0.17:.1f}) scale({size / 64 * 0.76:.3f})",
        ),
    )


def receipt(words):
    """What was left in place of the lamp."""
    teeth = "".join(f"L{x} {284 if k % 2 else 268}" for k, x in enumerate(range(396, 60, -24)))
    text = f'<text x="240" y="96" text-anchor="middle" fill="{INK}" font-size="40" font-weight="700"'
    text += f' font-family="Noto Sans CJK JP">{words}</text>'
    lines = line("M100 140H380M100 172H340M100 204H360", 5, stroke="#B9A779")
    stamp = dot(348, 226, 26, fill="#C2452F", opacity=0.85)
    stamp += path("M348 210l6 10 11 2-8 8 2 11-11-5-11 5 2-11-8-8 11-2Z", fill=CREAM)
    return svg(480, 320, path(f"M60 20H420V280{teeth}L60 268Z", fill=CREAM) + text + lines + stamp)


def all_banners():
    """Names below Image/ and drawings."""
    for name, (colors, place, names) in BANNERS.items():
        yield f"banner/{name}", scene(640, 240, colors, place, names)
        if name.startswith("event"):
            yield f"banner/{name}-tab", scene(240, 88, colors, place, names[:1])
    for name, (colors, place, names) in LOBBY.items():
        yield f"live/banner/{name}", scene(640, 240, colors, place, names)
    for name, (colors, figure) in MISSIONS.items():
        yield f"banner/mission-{name}", scene(200, 150, colors, weather, (figure,))
    for number, colors in enumerate(("NONE", "BLUE", "GREEN", "RED", "BLACK")):
        light, dark, _, low = COLORS[colors]
        ship = standing(("barque", dict(kind=SHIPS[number]), 0.98), light, dark, low)
        yield f"mark/ship-{number}", svg(340, 330, group(ship, "translate(170 324)"))
    for number in range(len(ISLANDS)):
        yield f"war/island-{number}", island(number)
    for kind in BASES:
        yield f"war/base-{kind}", base(kind, 96)
        yield f"war/icon-{kind}", base(kind, 40)
    for ending, words in (("", "SOLD: 1 LAMP"), ("_JP", "売約済 灯り一つ"), ("_KR", "판매됨: 등불 하나")):
        yield f"Image/NPC/Figure/receipt{ending}", receipt(words)
