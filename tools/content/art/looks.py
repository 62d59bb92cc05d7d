"""Who is on a picture, by its name: a figure, how it is drawn, and if need be its size and how far up it stands.

Kinds of figures are functions in people.py and the modules beside it. People are put together from how they stand and
what they wear (people.py), a hat (hats.py) and what they hold (hands.py).
"""
import sys

from art import beasts, birds, ghosts, giants, moons, people, ships, spirits, things
from art.shapes import INK, group

LOOKS = {
    "ember-page": ("human", dict(hat="hood", tool="torch"), 0.92),
    "coal-runner": ("human", dict(pose="run", wear="jacket", hat="cap", tool="sack"), 1.02),
    "bellows-sprite": ("spirit", dict(kind="flame"), 0.86, 24),
    "quay-brawler": (
        "human",
        dict(pose="brace", wear="jacket", hat="scarf", tool="fists", scarf=False, broad=1.3),
        1.14,
    ),
    "ember-squire": ("human", dict(wear="armour", hat="helm-crest", tool="shield", caped=True, scarf=False), 0.96),
    "sparkwing": ("fairy", dict(kind="long", tool="sparks", hat="goggles"), 1),
    "ember-knight": (
        "human",
        dict(pose="stride", wear="armour", hat="helm-plume", tool="sword", caped=True, scarf=False, broad=1.1),
        1.06,
    ),
    "furnace-colossus": ("giant", dict(kind="furnace")),
    "ashwing": ("bird", dict(kind="phoenix")),
    "kilnmother": ("kilnmother", {}, 1),
    "ember-captain": (
        "human",
        dict(pose="brace", wear="armour", hat="helm-wings", tool="sword", caped=True, scarf=False, broad=1.15),
        1.12,
    ),
    "beacon-keeper": ("human", dict(wear="coat", hat="hood", tool="torch", caped=True), 1.1),
    "moss-deckhand": ("human", dict(wear="jacket", hat="brim", tool="can"), 1.04),
    "thimble-sprout": ("plant", dict(kind="sprout"), 0.92, 24),
    "bell-novice": ("human", dict(wear="dress", hat="veil", tool="bell"), 0.97),
    "bramble-warden": ("giant", dict(kind="gate"), 0.98),
    "orchard-stag": ("beast", dict(kind="stag"), 0.95),
    "lullaby-moth": ("fairy", dict(kind="round", tool="flute")),
    "belfry-abbess": ("human", dict(wear="dress", hat="veil", tool="crozier", scarf=False), 1.1),
    "moss-barque": ("barque", dict(kind="moss"), 0.94, 34),
    "antlered-evening": ("beast", dict(kind="lanterns")),
    "old-hadrel": ("giant", dict(kind="root"), 1.02),
    "bell-mother": ("human", dict(wear="robe", hat="veil", tool="bell", scarf=False, broad=1.2), 1.14),
    "market-lookout": ("human", dict(pose="brace", wear="jacket", hat="cap", tool="spyglass"), 1.04),
    "tallow-thief": ("human", dict(pose="brace", hat="hood", tool="candles"), 1.04),
    "unpaid-purser": ("ghost", dict(kind="purser")),
    "dusk-apprentice": ("human", dict(wear="robe", hat="witch", tool="wand"), 0.99),
    "hollow-diver": ("ghost", dict(kind="diver")),
    "chain-ferryman": ("ghost", dict(kind="ferryman"), 0.98),
    "dusk-sage": ("human", dict(wear="robe", hat="witch", tool="cup", scarf=False), 1.1),
    "patience": ("kraken", {}),
    "umbra-roc": ("bird", dict(kind="roc")),
    "madam-vesperine": ("human", dict(wear="dress", hat="lady", tool="cards", scarf=False), 1.1),
    "dusk-oracle": ("human", dict(pose="fly", wear="robe", hat="witch", tool="cards", scarf=False), 1.08),
    "lantern-page": ("human", dict(pose="stride", hat="cap", tool="handlight"), 0.95),
    "netcaster": ("human", dict(pose="brace", wear="jacket", hat="bun", tool="net"), 1.02),
    "drizzle": ("spirit", dict(kind="drop"), 0.86, 20),
    "watch-pikeman": ("human", dict(wear="armour", hat="helm-crest", tool="pike", caped=True, scarf=False), 1),
    "stitchwing": ("fairy", dict(kind="ragged", tool="needle", hat="scarf")),
    "chartreader": ("human", dict(pose="stride", hat="bun", tool="chart"), 1.1),
    "harbour-marshal": (
        "human",
        dict(wear="armour", hat="helm-wings", tool="shield", caped=True, scarf=False, broad=1.15),
        1.1,
    ),
    "watch-signaller": ("human", dict(pose="stride", hat="tricorn", tool="spyglass"), 1.06),
    "squall-heron": ("bird", dict(kind="heron")),
    "tide-wyrm": ("dragon", {}, 1, 12),
    "great-oumeru": ("whale", {}, 1, 26),
    "tin-courier": ("barque", dict(kind="courier"), 0.9, 44),
    "salvage-giant": ("giant", dict(kind="salvage"), 0.95),
    "bell-barque": ("barque", dict(kind="bell"), 0.94, 30),
    "last-ferry": ("barque", dict(kind="ferry"), 0.94, 40),
    "plain-pudding": ("pudding", dict(kind="plain")),
    "brandy-pudding": ("pudding", dict(kind="brandy")),
    "captains-pudding": ("pudding", dict(kind="captain")),
    "moon-dust": ("moon_piece", dict(size=1)),
    "moon-chip": ("moon_piece", dict(size=2)),
    "moon-shard": ("moon_piece", dict(size=3)),
    "moonstone": ("moon_piece", dict(size=4)),
    "moon-heart": ("moon_piece", dict(size=5)),
    "whole-moon": ("moon_piece", dict(size=6)),
    "lantern-moth": ("moth", {}, 0.9),
    "paper-gull": ("gull", {}, 0.9, 10),
    "harbour-gun": ("cannon", {}),
}

# Those who speak, and their colours.
PEOPLE = {
    "wick": ("BRASS", ("human", dict(hat="hood", tool="lantern"), 0.88)),
    "marsh": ("BLUE", ("human", dict(hat="tricorn", tool="spyglass"))),
    "linden": ("GREEN", ("human", dict(wear="dress", hat="veil", tool="crozier", scarf=False))),
    "toll": ("RED", ("human", dict(wear="jacket", hat="goggles", tool="hammer", broad=1.25), 1.06)),
    "vesperine": ("BLACK", ("human", dict(wear="dress", hat="lady", tool="cards", scarf=False))),
    "purser": ("BLACK", ("ghost", dict(kind="purser"))),
    "oar": ("NONE", ("ghost", dict(kind="ferryman"), 0.98)),
    "barque": ("BRASS", ("barque", dict(kind="home"), 0.92)),
    "book": ("BRASS", ("book", {})),
}


# How high above the ground somebody has their eyes, by their name or by the kind of figure.
EYES = {
    "human": 216,
    "ghost": 214,
    "fairy": 204,
    "spirit": 106,
    "giant": 235,
    "plant": 106,
    "dragon": 232,
    "beast": 192,
}
EYES |= {"kilnmother": 211, "bird": 225, "squall-heron": 288, "whale": 100, "kraken": 162, "barque": 120, "pudding": 84}
EYES |= {"moth": 305, "gull": 165, "cannon": 160, "moon_piece": 150, "whole-moon": 190}


def standing(look, light, dark, rim):
    """The figure with a rim of light, its feet on (0, 0)."""
    kind, how, *rest = look
    size, lift = *rest, *(1, 0)[len(rest) :]
    try:
        draw = next(
            getattr(module, kind)
            for module in (people, ghosts, giants, spirits, beasts, birds, moons, ships, things)
            if hasattr(module, kind)
        )
        layers = draw(light, dark, **how)
    except (StopIteration, KeyError, TypeError) as error:
        sys.exit(f"LOOKS: nobody can draw a {kind} with {how}: {error!r}")
    whole = ""
    for shape, seen, *tone in [layers] if isinstance(layers, tuple) else layers:
        ink = tone[0] if tone else INK
        whole += f'<g fill="{rim}" stroke="{rim}" stroke-width="0" transform="translate(-2.4 -2)">{shape}</g>'
        whole += f'<g fill="{ink}" stroke="{ink}" stroke-width="0">{shape}</g>{seen}'
    return group(whole, f"translate(0 {-lift}) scale({1.06 * size:.2f})")
