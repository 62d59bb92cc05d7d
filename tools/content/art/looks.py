"""Who is on a picture, by its name: a figure, how it is drawn, and if need be its size and how far up it stands.

The figures, what they can wear and what they can hold are in people.py, spirits.py, beasts.py and things.py.
"""
import sys

from art import beasts, people, spirits, things
from art.shapes import INK, group

LOOKS = {
    "ember-page": ("human", dict(hat="hood", tool="lantern"), 0.82),
    "coal-runner": ("human", dict(hat="cap", tool="sack"), 0.94),
    "bellows-sprite": ("spirit", dict(kind="flame"), 0.86, 24),
    "quay-brawler": ("human", dict(hat="scarf", tool="fists", scarf=False), 1.08),
    "ember-squire": ("hero", dict(arm="shield", helmet="crest"), 0.92),
    "sparkwing": ("fairy", dict(wings="long"), 1),
    "ember-knight": ("hero", dict(arm="sword"), 1.06),
    "furnace-colossus": ("giant", dict(kind="furnace")),
    "ashwing": ("bird", dict(kind="phoenix")),
    "kilnmother": ("dragon", dict(kind="fire"), 1, 12),
    "moss-deckhand": ("human", dict(hat="brim", tool="sack")),
    "thimble-sprout": ("plant", dict(kind="sprout"), 0.92, 24),
    "bell-novice": ("human", dict(hat="veil", tool="bell", dress=True), 0.88),
    "bramble-warden": ("plant", dict(kind="bramble")),
    "orchard-stag": ("beast", dict(kind="stag"), 0.95),
    "lullaby-moth": ("fairy", dict(wings="round")),
    "belfry-abbess": ("human", dict(hat="veil", tool="staff", dress=True)),
    "moss-barque": ("barque", dict(kind="moss"), 1, 34),
    "antlered-evening": ("beast", dict(kind="lanterns")),
    "old-hadrel": ("giant", dict(kind="root"), 0.9, 0),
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
    "drizzle": ("spirit", dict(kind="drop"), 0.86, 20),
    "watch-pikeman": ("hero", dict(arm="pike", helmet="crest")),
    "stitchwing": ("fairy", dict(wings="ragged")),
    "chartreader": ("human", dict(hat="bun", tool="chart", dress=True)),
    "harbour-marshal": ("hero", dict(arm="shield", helmet="wings"), 1.08),
    "squall-heron": ("bird", dict(kind="heron")),
    "tide-wyrm": ("dragon", dict(kind="sky"), 1, 12),
    "great-oumeru": ("whale", {}, 1, 26),
    "tin-courier": ("barque", dict(kind="courier"), 0.9, 44),
    "salvage-giant": ("giant", dict(kind="salvage")),
    "bell-barque": ("barque", dict(kind="bell"), 1, 30),
    "last-ferry": ("barque", dict(kind="ferry"), 1, 40),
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
    "paper-gull": ("gull", {}, 0.9, 10),
    "harbour-gun": ("cannon", {}),
}

# Those who speak, and their colours.
PEOPLE = {
    "wick": ("BRASS", ("human", dict(hat="hood", tool="lantern"), 0.86)),
    "marsh": ("BLUE", ("human", dict(hat="tricorn", tool="spyglass"))),
    "linden": ("GREEN", ("human", dict(hat="veil", tool="staff", dress=True))),
    "toll": ("RED", ("human", dict(hat="goggles", tool="hammer"), 1.06)),
    "vesperine": ("BLACK", ("witch", dict(kind="lady"))),
    "purser": ("BLACK", ("ghost", dict(kind="purser"))),
    "oar": ("NONE", ("ghost", dict(kind="ferryman"), 1.06)),
    "barque": ("BRASS", ("barque", dict(kind="home"))),
    "book": ("BRASS", ("book", {})),
}


# How high above the ground each kind of figure has its eyes.
EYES = {"human": 213, "hero": 219, "witch": 207, "ghost": 222, "fairy": 192, "spirit": 106, "giant": 230, "plant": 110}
EYES |= {"dragon": 232, "beast": 192, "bird": 224, "whale": 104, "kraken": 171, "barque": 120, "pudding": 84}


def standing(look, light, dark, rim):
    """The figure with a rim of light, its feet on (0, 0)."""
    kind, how, *rest = look
    size, lift = *rest, *(1, 0)[len(rest) :]
    try:
        draw = next(getattr(module, kind) for module in (people, spirits, beasts, things) if hasattr(module, kind))
        shape, seen = draw(light, dark, **how)
    except (StopIteration, KeyError, TypeError) as error:
        sys.exit(f"LOOKS: nobody can draw a {kind} with {how}: {error!r}")
    lit = f'<g fill="{rim}" stroke="{rim}" stroke-width="0" transform="translate(-2.6 -2.2)">{shape}</g>'
    whole = lit + f'<g fill="{INK}" stroke="{INK}" stroke-width="0">{shape}</g>' + seen
    return group(whole, f"translate(0 {-lift}) scale({1.06 * size:.2f})")
