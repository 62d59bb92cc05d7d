"""Wide pictures for what is going on: dungeons, events, panels of missions, first lessons."""
import random

from art.looks import LOOKS, PEOPLE, standing
from art.places import anvil, belfries, charts, lamplighters, market, orchard, sails, walls, weather, wreckers
from art.scenes import MOON, air, clouds
from art.shapes import COLORS, CREAM, INK, box, dot, group, line, mix, path, svg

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
    "popup-19": ("RED", walls, ("harbour-marshal", "quay-brawler", "ember-squire")),
    "popup-20": ("BLUE", lamplighters, ("watch-pikeman", "harbour-gun", "lantern-page")),
    "popup-21": ("GREEN", belfries, ("bramble-warden", "old-hadrel")),
    "popup-22": ("BRASS", lamplighters, ("lantern-moth", "great-oumeru")),
    "popup-23": ("BLUE", belfries, ("ember-page", "ember-captain", "ember-squire")),
    "popup-24": ("GREEN", charts, ("lantern-page", "book")),
}
# Those in the lobby, as a server for pictures would have them.
LOBBY = {
    "arena": ("RED", walls, ("ember-squire", "quay-brawler")),
    "market": ("GREEN", market, ("moss-deckhand", "great-oumeru")),
    "summon": ("BRASS", lamplighters, ("lantern-moth", "wick")),
    "tower": ("BLACK", belfries, ("paper-gull", "great-oumeru")),
} | {name: BANNERS[f"event-{name}"] for name in ("hands", "oil", "purse", "regatta", "wind")}
# The places to choose from in the menu, and what else belongs to one; 640 x 520 unless another size is given.
PLACES = {
    "arena": ("RED", walls, ("ember-squire", "quay-brawler")),
    "tournament": ("BRASS", belfries, ("ember-knight", "harbour-marshal", "watch-pikeman")),
    "dungeons": ("BLACK", wreckers, ("tallow-thief", "market-lookout")),
    "tower": ("BLUE", belfries, ("great-oumeru",)),
    "market": ("GREEN", market, ("moss-deckhand", "unpaid-purser")),
    "names": ("BLACK", charts, ("chartreader", "paper-gull")),
    "forge": ("RED", anvil, ("coal-runner", "furnace-colossus")),
    "alchemy": ("GREEN", charts, ("dusk-sage", "drizzle")),
    "quests": ("BRASS", sails, ("lantern-page", "paper-gull", "tin-courier"), 500, 258),
    "voyage": ("BLUE", lamplighters, ("watch-signaller",), 320, 435),
}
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
    for name, (colors, place, names, *size) in PLACES.items():
        yield f"place/{name}", scene(*(size or (640, 520)), colors, place, names)
    for name, (colors, figure) in MISSIONS.items():
        yield f"banner/mission-{name}", scene(200, 150, colors, weather, (figure,))
    for number, colors in enumerate(("NONE", "BLUE", "GREEN", "RED", "BLACK")):
        light, dark, _, low = COLORS[colors]
        ship = standing(("barque", dict(kind=SHIPS[number]), 0.98), light, dark, low)
        yield f"mark/ship-{number}", svg(340, 330, group(ship, "translate(170 324)"))
    for ending, words in (("", "SOLD: 1 LAMP"), ("_JP", "売約済 灯り一つ"), ("_KR", "판매됨: 등불 하나")):
        yield f"Image/NPC/Figure/receipt{ending}", receipt(words)
