"""The clouds of a nation's harbour, which drift past whoever greets the player in the lobby."""
import random

from art.scenes import HARBOURS
from art.shapes import COLORS, downwards, mix, path, svg

TILE = 960


def clouds(dice, height, bump, color, bright, edge):
    """They end as they begin."""
    widths, left = [], TILE
    while left > 0:
        width = min(dice.randint(round(1.6 * bump), round(2.9 * bump)), left)
        if left - width < bump:
            width = left
        widths.append(width)
        left -= width
    top = 1.15 * bump
    line = f"M0 {height}V{top:.0f}" + "".join(
        f"q{width / 2:.0f} {-dice.uniform(0.9, 1.9) * min(bump, width / 2):.0f} {width} 0" for width in widths
    )
    shade = downwards("cloud", (0, mix(color, bright, 0.3)), (86 / height, color), (190 / height, edge))
    return svg(TILE, height, path(f"{line}V{height}Z", fill="url(#cloud)"), shade, 1)


def all_clouds():
    for nation in range(1, 5):
        light, dark, top, _ = COLORS[HARBOURS[f"country_BG_{nation:02}"][0]]
        yield f"clouds-{nation:02}", clouds(
            random.Random(nation), 480, 72, mix(dark, top, 0.35), light, mix(dark, top, 0.95)
        )
