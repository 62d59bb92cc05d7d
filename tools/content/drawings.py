#!/usr/bin/env python3
"""Draws what the tables speak of: cards, people, places, things to own.

drawings.py TABLES DRAWN CONTENT reads the cards and items of TABLES and writes SVG files below DRAWN:

    Image/Card/Original/P01/moss-barque.svg             a card's picture, 300 x 420
    Image/Card/Figure/P01/card_figure_moss-barque.svg   who is on it, cut out
    Image/NPC/Figure/cha_wick.svg                       those who speak in stories, and what they speak of
    Image/Background                                    1280 x 720
    card, item, mark                                    frames and badges of cards, icons, marks of nations and ranks
    sign                                                what a card is good at, whom its skills reach, locks
    deckskill                                           what a deck skill does
    harbour                                             where each nation lives, in layers
    island                                              chapters, dungeons and stages
    menu                                                signs on buttons
    battle/sign                                         what happens to cards
    banner                                              events, missions and lessons
    war                                                 its map, and what its windows show
    summon                                              the lantern that calls cards, and its light
    live                                                what a server for pictures would have: summons

Below CONTENT it notes where the faces of the figures are, and lists the pictures that windows choose by name or number
(collection). A new card needs a line in LOOKS (art/looks.py) that says who stands on it.
"""
import csv
import json
import pathlib
import sys

from art import banners, deckskills, fates, frames, harbours, icons, islands, lanterns, menu, scenes, signs, wars
from art import warsigns
from art.looks import LOOKS, PEOPLE


def read(table):
    with open(table, encoding="utf-8") as rows:
        return [row for row in csv.DictReader(rows) if not row["PID"].startswith("#")]


def cards(tables):
    """Each card's row with the folder of its pack."""
    serials = {pack["PID"]: pack["packSerial"] for pack in read(tables / "Card_Pack_Table.csv")}
    for card in read(tables / "Card_Table.csv"):
        if card["imageName"] not in LOOKS:
            sys.exit(f"{tables}/Card_Table.csv: nobody knows what {card['imageName']} looks like; say it in LOOKS")
        yield card, serials[card["packPID"]]


def texts(tables, language):
    return {row["PID"]: row["text"] for table in (tables / f"Text_Table{language}").iterdir() for row in read(table)}


def nations(tables, texts):
    """Their names."""
    return [texts[row["Name_String"]] for row in read(tables / "Nation_Table.csv") if row["PID"] != "0"]


def war_islands(tables, texts):
    return [texts[row["nameTextID"]] for row in read(tables / "War_Island_Table.csv")]


def ways(tables):
    """Between bases on different islands, each as two places on the map."""
    maps = json.loads((tables / "War_Base/WarBasePositionTable.json").read_text(encoding="utf-8"))
    bases = next(iter(maps.values()))["m_dicWarBasePos"]
    for base in bases.values():
        for other in (bases[str(pid)] for pid in base["connectBase"]):
            if base["islandPID"] < other["islandPID"]:
                yield [(end["xPos"], end["yPos"]) for end in (base, other)]


def all_drawings(tables):
    languages = {ending: texts(tables, ending) for ending in ("", "_JP", "_KR")}
    for card, pack in cards(tables):
        name = card["imageName"]
        yield f"Image/Card/Original/{pack}/{name}", scenes.picture(card)
        yield f"Image/Card/Figure/{pack}/card_figure_{name}", scenes.cutout(LOOKS[name], card["attrType"])
    for name, (colors, look) in PEOPLE.items():
        is_thing = name in ("barque", "book")  # the others step back on the stage while somebody else speaks
        yield f"Image/NPC/Figure/{'' if is_thing else 'cha_'}{name}", scenes.cutout(look, colors, 3)
    for name in scenes.HARBOURS:
        yield f"Image/Background/{name}", scenes.background(name)
    for name, drawing in frames.all_parts():
        yield f"card/{name}", drawing
    for rarity in frames.METALS:
        yield f"item/Frame_{rarity}", frames.item_frame(rarity)
    for item in read(tables / "Item_Table.csv"):
        if drawing := icons.item(item):
            yield f"item/{item['itemIconName']}", drawing
    yield "item/00000Card", icons.any_card()
    yield "item/Crate", icons.crate()
    for name, drawing in icons.all_marks({ending: nations(tables, known) for ending, known in languages.items()}):
        yield f"mark/{name}", drawing
    for name, drawing in signs.all_signs():
        yield f"sign/{name}", drawing
    yield "deckskill/0", deckskills.no_sign()
    for skill in read(tables / "Deck_Skill_Table.csv"):
        yield f"deckskill/{skill['PID']}", deckskills.sign(skill)
    for name, drawing in harbours.all_clouds():
        yield f"harbour/{name}", drawing
    for name, drawing in islands.all_islands():
        yield f"island/{name}", drawing
    for name, drawing in menu.all_signs():
        yield f"menu/{name}", drawing
    for name, drawing in fates.all_fates():
        yield f"battle/sign/{name}", drawing
    yield from banners.all_banners()
    yield from wars.all_maps(ways(tables))
    yield from warsigns.all_signs({ending: war_islands(tables, known) for ending, known in languages.items()})
    yield from warsigns.all_marks()
    yield from lanterns.all_lanterns(languages)


def collection(pictures, by_number=()):
    """Those that have a number are also asked for by that, from 0 on."""
    keys = dict(enumerate(by_number)) | dict(enumerate(sorted(set(pictures) - set(by_number)), 100))
    lines = "".join(f'  <objectDataList key="{key}" sprite="{name}"/>\n' for key, name in keys.items())
    return f"<SpriteCollectionData>\n{lines}</SpriteCollectionData>\n"


def write(path, text):
    """A file that says the same stays as old as it is, and so does the picture that was made of it."""
    path.parent.mkdir(parents=True, exist_ok=True)
    if not path.exists() or path.read_text(encoding="utf-8") != text:
        path.write_text(text, encoding="utf-8")
    return path


def main():
    tables, drawn, content = map(pathlib.Path, sys.argv[1:])
    written = {write(drawn / f"{name}.svg", drawing): name for name, drawing in all_drawings(tables)}
    for old in set(drawn.rglob("*.svg")) - set(written):
        old.unlink()
    for card, pack in cards(tables):
        name = card["imageName"]
        write(content / f"Image/Card/Figure/{pack}/card_figure_{name}.xml", scenes.figure_info(name))
    # Items ask for their frame by their rarity, and for its name by six more.
    by_rarity = [f"item/Frame_{rarity}" for rarity in frames.METALS]
    by_rarity += [f"card/{rarity}_Short" for rarity in frames.METALS]
    numbered = {"item": by_rarity, "sign": [f"sign/Type_{role}" for role in signs.ROLES]}
    for folder in ("card", "deckskill", "item", "mark", "sign", "war"):
        names = [name for name in written.values() if name.startswith(f"{folder}/")]
        write(content / f"collection/{folder}.xml", collection(names, numbered.get(folder, ())))


if __name__ == "__main__":
    main()
