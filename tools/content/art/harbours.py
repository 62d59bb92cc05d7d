"""A nation's harbour in layers, from the sky to the nearest clouds, which drift past one another in the lobby. Each but
the sky goes on where it ends."""
import random

from art.scenes import HARBOURS, MOON
from art.shapes import COLORS, downwards, dot, gradient, group, mix, path, svg

TILE = 960


def strip(height, content, definitions=""):
    return svg(TILE, height, content, definitions, 1)


def sky(colors):
    light, dark, top, low = COLORS[colors]
    air = downwards("sky", (0, top), (0.4, dark), (0.72, light), (0.86, mix(light, low, 0.55)), (1, mix(light, low, 0.7)))
    return svg(16, 720, '<rect width="16" height="720" fill="url(#sky)"/>', air, 1)


def moon(colors):
    light, _, _, low = COLORS[colors]
    halo = gradient(
        "halo", (0.5, mix(light, low, 0.5), 0.55), (0.7, light, 0.2), (1, light, 0), kind="radialGradient"
    )
    craters = ((214, 206, 22), (252, 178, 9), (352, 236, 30), (372, 318, 13), (190, 282, 12))
    made = dot(280, 280, 280, fill="url(#halo)") + dot(280, 280, 150, fill="url(#moon)")
    return svg(560, 560, made + "".join(dot(*at, fill="#D9BE8B", opacity=0.28) for at in craters), halo + MOON)


def town(dice, place, size, color):
    """What lies behind the clouds, as far as one can see."""
    wide = 300 * size
    count = round(TILE / wide)
    scale = TILE / count / 300
    tiles = [place(dice) for _ in range(count)]
    row = "".join(group(tiles[k % count], f"translate({300 * k} 0)") for k in range(-1, count + 1))
    made = f'<g fill="{color}" stroke="{color}" stroke-width="0">{group(row, f"scale({scale:.3f})")}</g>'
    return strip(round(310 * scale), made)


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
    return strip(height, path(f"{line}V{height}Z", fill="url(#cloud)"), shade)


def all_layers():
    for nation in range(1, 5):
        colors, near, far = HARBOURS[f"country_BG_{nation:02}"]
        light, dark, top, low = COLORS[colors]
        dice = random.Random(nation)
        yield f"sky-{nation:02}", sky(colors)
        yield f"moon-{nation:02}", moon(colors)
        yield f"far-{nation:02}", town(dice, far, 1.0, mix(light, dark, 0.42))
        yield f"near-{nation:02}", town(dice, near, 1.6, mix(light, dark, 0.72))
        yield f"clouds-far-{nation:02}", clouds(dice, 190, 52, mix(light, low, 0.3), low, mix(light, dark, 0.3))
        yield f"clouds-middle-{nation:02}", clouds(dice, 480, 62, mix(light, dark, 0.45), light, mix(dark, top, 0.2))
        yield f"clouds-near-{nation:02}", clouds(dice, 480, 72, mix(dark, top, 0.35), light, mix(dark, top, 0.95))
