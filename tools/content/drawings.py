#!/usr/bin/env python3
"""Draws what the tables speak of: cards, people, places, things to own.

drawings.py TABLES OUTPUT reads the cards and items of TABLES and writes SVG files below OUTPUT:

    Image/Card/Original/P01/moss-barque.svg             a card's picture, 300 x 420
    Image/Card/Figure/P01/card_figure_moss-barque.svg   who is on it, cut out
    Image/NPC/Figure, Image/NPC/Face                    those who speak in stories
    Image/Background                                    1280 x 720
    card, item, mark                                    frames and badges of cards, icons, marks of nations and ranks

A new card needs a line in LOOKS (art/looks.py) that says who stands on it.
"""
import csv
import pathlib
import sys

from art import frames, icons, scenes
from art.looks import LOOKS, PEOPLE


def read(table):
    with open(table, encoding="utf-8") as rows:
        return [row for row in csv.DictReader(rows) if not row["PID"].startswith("#")]


def cards(tables):
    serials = {pack["PID"]: pack["packSerial"] for pack in read(tables / "Card_Pack_Table.csv")}
    for card in read(tables / "Card_Table.csv"):
        name, pack = card["imageName"], serials[card["packPID"]]
        if name not in LOOKS:
            sys.exit(f"{tables}/Card_Table.csv: nobody knows what {name} looks like; say it in LOOKS")
        yield f"Image/Card/Original/{pack}/{name}", scenes.picture(card)
        yield f"Image/Card/Figure/{pack}/card_figure_{name}", scenes.cutout(LOOKS[name], card["attrType"])


def all_drawings(tables):
    yield from cards(tables)
    for name, (colors, look) in PEOPLE.items():
        yield f"Image/NPC/Figure/{name}", scenes.cutout(look, colors)
        if name not in ("barque", "book"):
            yield f"Image/NPC/Face/{name}", scenes.face(name)
    for name in scenes.HARBOURS:
        yield f"Image/Background/{name}", scenes.background(name)
    for name, drawing in frames.all_parts():
        yield f"card/{name}", drawing
    for item in read(tables / "Item_Table.csv"):
        if drawing := icons.item(item):
            yield f"item/{item['itemIconName']}", drawing
    for name, drawing in icons.all_marks():
        yield f"mark/{name}", drawing


def main():
    tables, output = map(pathlib.Path, sys.argv[1:])
    written = set()
    for name, drawing in all_drawings(tables):
        svg = output / f"{name}.svg"
        svg.parent.mkdir(parents=True, exist_ok=True)
        written.add(svg)
        # A file that says the same stays as old as it is, and so does the picture that was made of it.
        if not svg.exists() or svg.read_text(encoding="utf-8") != drawing:
            svg.write_text(drawing, encoding="utf-8")
    for old in set(output.rglob("*.svg")) - written:
        old.unlink()


if __name__ == "__main__":
    main()
