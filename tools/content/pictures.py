#!/usr/bin/env python3
"""Draws the SVG pictures of content folders as PNG, at twice their size so that they stay sharp on dense screens.

pictures.py CONTENT... OUTPUT writes OUTPUT/ui/panel.png for CONTENT/ui/panel.svg and, for each folder of them,
OUTPUT/ui/sprites.json: how much larger than on screen each picture is drawn (data-scale) and which edges keep their size
when it is stretched (data-border: left right top bottom, in units of the SVG). Colours may be names from the
colors.xml of the first folder: fill="brass".
"""
import collections
import concurrent.futures
import json
import pathlib
import re
import subprocess
import sys
import xml.etree.ElementTree


class Colors:
    def __init__(self, path):
        groups = xml.etree.ElementTree.parse(path).getroot()
        self.names = {name: color for group in groups for name, color in group.items()} | {"none": "none"}
        self.changed = path.stat().st_mtime

    def fill_in(self, drawing, where):
        def color(found):
            if found[2] not in self.names:
                sys.exit(f"{where}: there is no colour {found[2]}")
            return f'{found[1]}="{self.names[found[2]]}"'

        return re.sub(r'\b(fill|stroke|stop-color)="([a-z][a-z-]*)"', color, drawing)


def draw(svg, png, colors):
    drawing = svg.read_text(encoding="utf-8")
    colored = colors.fill_in(drawing, svg)
    head = re.search(r"<svg\b[^>]*>", drawing)[0]
    attribute = lambda name: (re.search(rf'data-{name}="([^"]*)"', head) or [None, None])[1]
    scale = float(attribute("scale") or 2)
    changed = svg.stat().st_mtime if colored == drawing else max(svg.stat().st_mtime, colors.changed)
    if not png.exists() or png.stat().st_mtime < changed:
        png.parent.mkdir(parents=True, exist_ok=True)
        begun = png.with_suffix(".begun")  # who interrupts the build leaves no half picture that looks finished
        subprocess.run(["rsvg-convert", "-z", str(scale), "-o", str(begun)], input=colored.encode(), check=True)
        begun.replace(png)
    border = [float(edge) for edge in (attribute("border") or "0 0 0 0").split()]
    return {"scale": scale, "border": border}


def main():
    *contents, output = map(pathlib.Path, sys.argv[1:])
    output.mkdir(parents=True, exist_ok=True)
    colors = Colors(contents[0] / "colors.xml")
    names = {
        svg.relative_to(content).with_suffix("").as_posix(): svg
        for content in contents
        for svg in sorted(content.rglob("*.svg"))
    }
    for png in output.rglob("*.png"):
        if png.relative_to(output).with_suffix("").as_posix() not in names:
            png.unlink()
    with concurrent.futures.ThreadPoolExecutor() as pool:
        drawn = {name: pool.submit(draw, svg, output / f"{name}.png", colors) for name, svg in names.items()}
    folders = collections.defaultdict(dict)
    for name, job in drawn.items():
        folder, _, picture = name.rpartition("/")
        folders[folder][picture] = job.result()
    for folder, sprites in folders.items():
        (output / folder / "sprites.json").write_text(json.dumps(sprites, indent=1) + "\n", encoding="utf-8")


if __name__ == "__main__":
    main()
