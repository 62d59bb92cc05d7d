"""What every drawing is made of: shapes as pieces of SVG, soft light, limbs whose width changes."""
import math
import re

CREAM, GOLD, INK = "#FFF0C9", "#FFC95C", "#17152B"

# light, dark, sky at the top, sky at the horizon
COLORS = {
    "RED": ("#F2785C", "#9C2F2B", "#5E1B2E", "#FFD9A6"),
    "GREEN": ("#8CCB6B", "#2F6B3C", "#123F3A", "#F6EFC0"),
    "BLACK": ("#A58BD6", "#3B2A63", "#1C1440", "#E9C9E6"),
    "BLUE": ("#6FB7F2", "#1F4C8F", "#132A63", "#E4F3F4"),
    "NONE": ("#C9D1DE", "#4A566B", "#27324A", "#F6E6C6"),
    "BRASS": ("#F3CF7A", "#A8742A", "#1B2A4C", "#FFF0C4"),
}


def path(d, **style):
    return f'<path d="{d}"{attributes(style)}/>'


def line(d, width, **style):
    return path(d, fill="none", stroke_width=width, stroke_linecap="round", stroke_linejoin="round", **style)


def dot(x, y, r, **style):
    return f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{r:.1f}"{attributes(style)}/>'


def oval(x, y, rx, ry, **style):
    return f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{rx}" ry="{ry}"{attributes(style)}/>'


def box(x, y, width, height, r=0, **style):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{r}"{attributes(style)}/>'


def eyes(x, y, gap=7, r=2.2, color=CREAM):
    return dot(x - gap, y, r, fill=color) + dot(x + gap, y, r, fill=color)


def group(content, transform):
    return f'<g transform="{transform}">{content}</g>'


def moved(layers, transform):
    """The layers of a figure, somewhere else or in another size."""
    return [(group(shape, transform), group(seen, transform), *tone) for shape, seen, *tone in layers]


def attributes(style):
    return "".join(f' {name.replace("_", "-")}="{value}"' for name, value in style.items())


def spline(points, steps=10):
    """Points on a smooth line through the given ones."""
    ends = [points[0], *points, points[-1]]
    for i in range(len(points) - 1):
        a, b, c, d = ends[i : i + 4]
        for k in range(steps):
            t = k / steps
            yield tuple(
                0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t**3)
                for p, q, r, s in zip(a, b, c, d)
            )
    yield points[-1]


def ribbon(points, widths, **style):
    """A limb: a smooth line whose width changes along it."""
    way = list(spline(points))
    left, right = [], []
    for i, (x, y) in enumerate(way):
        (x0, y0), (x1, y1) = way[max(0, i - 1)], way[min(len(way) - 1, i + 1)]
        length = math.hypot(x1 - x0, y1 - y0) or 1
        at = i / (len(way) - 1) * (len(widths) - 1)
        k = min(int(at), len(widths) - 2)
        half = (widths[k] + (widths[k + 1] - widths[k]) * (at - k)) / 2
        dx, dy = (y0 - y1) / length * half, (x1 - x0) / length * half
        left.append(f"{x + dx:.1f} {y + dy:.1f}")
        right.append(f"{x - dx:.1f} {y - dy:.1f}")
    return path("M" + "L".join(left + right[::-1]) + "Z", stroke_width=1, stroke_linejoin="round", **style)


def limb(points, widths, **style):
    """A ribbon with round ends."""
    ends = "".join(dot(*at, width / 2, **style) for at, width in ((points[0], widths[0]), (points[-1], widths[-1])))
    return ribbon(points, widths, **style) + ends


def blob(points, **style):
    """A closed smooth outline; a point that stands there twice is a corner."""
    ring = [points[-1], *points, points[0], points[1]]
    way = list(spline(ring))[10:-10]
    return path("M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in way) + "Z", **style)


def mix(one, other, share):
    """A colour between two; the share is that of the second."""
    pairs = ((int(one[i : i + 2], 16), int(other[i : i + 2], 16)) for i in (1, 3, 5))
    return "#" + "".join(f"{round(x + (y - x) * share):02X}" for x, y in pairs)


def glow(x, y, r, color=GOLD):
    """Light that fades; whoever makes the picture defines its colour."""
    return dot(x, y, r * 2.8, fill=f"url(#glow-{color[1:]})")


def flame(x, y, size, color):
    """It stands on its place."""
    outer = "M0 0C-14 -4 -18 -20 -10 -32C-8 -24 -4 -24 -3 -30C-2 -40 4 -46 2 -58C14 -46 20 -20 14 -8Q10 0 0 0Z"
    inner = "M1 -3C-7 -6 -8 -16 -2 -24Q2 -30 2 -36C10 -26 12 -10 8 -5Z"
    return group(path(outer, fill=color) + path(inner, fill=GOLD), f"translate({x} {y}) scale({size})")


def edged(d, fill, width=5):
    """Something light with a dark edge, so that it can be told from the moon: its shape, and what is seen."""
    return path(d, stroke_width=width, stroke_linejoin="round"), path(d, fill=fill, stroke="none")


def lantern(x, y, size=1.0):
    """A lantern's shape and its light."""
    s = size
    shape = path(
        f"M{x - 9 * s} {y + 15 * s}h{18 * s}v{4 * s}h{-18 * s}Z"
        f"M{x - 10 * s} {y - 13 * s}L{x} {y - 21 * s}L{x + 10 * s} {y - 13 * s}Z"
    )
    shape += line(f"M{x - 8 * s} {y - 13 * s}v{28 * s}M{x + 8 * s} {y - 13 * s}v{28 * s}", 2 * s)
    light = glow(x, y + s, 13 * s) + path(f"M{x - 6.5 * s} {y - 11 * s}h{13 * s}v{25 * s}h{-13 * s}Z", fill=CREAM)
    light += path(f"M{x} {y - 7 * s}q{7 * s} {9 * s} 0 {17 * s}q{-7 * s} {-8 * s} 0 {-17 * s}Z", fill=GOLD)
    return shape, light


def svg(width, height, content, definitions="", scale=2, border=""):
    """A whole drawing; the colours of its soft lights are defined as they are met."""
    for color in sorted(set(re.findall(r"url\(#glow-(\w+)\)", content))):
        definitions += f'<radialGradient id="glow-{color}"><stop offset="0" stop-color="#{color}" stop-opacity=".75"/>'
        definitions += f'<stop offset=".45" stop-color="#{color}" stop-opacity=".25"/>'
        definitions += f'<stop offset="1" stop-color="#{color}" stop-opacity="0"/></radialGradient>'
    edges = f' data-border="{border}"' if border else ""
    size = f'width="{width}" height="{height}" data-scale="{scale}"{edges}'
    return f'<svg xmlns="http://www.w3.org/2000/svg" {size}><defs>{definitions}</defs>{content}</svg>'


def gradient(name, *stops, kind="linearGradient", **where):
    """Each stop: where it is, its colour, how thick it is if not whole."""
    made = "".join(
        f'<stop offset="{at}" stop-color="{color}" stop-opacity="{(more or [1])[0]}"/>' for at, color, *more in stops
    )
    return f'<{kind} id="{name}"{attributes(where)}>{made}</{kind}>'


def downwards(name, *stops):
    return gradient(name, *stops, x1=0, y1=0, x2=0, y2=1)
