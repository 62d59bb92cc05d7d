#!/usr/bin/env python3
"""Makes the templates of all effects of a battle out of a few looks.

effects.py CONTENT OUTPUT reads CONTENT/battle/effects.csv, where each effect has a look (CONTENT/battle/look) with its
colour, sign, word, size and sound, and writes below OUTPUT/battle:

    part/HEAL.xml           what is seen
    effect/HEAL.xml         the effect that shows it
    effect-paths.xml        where each of them lies
    card-effects.xml, cell-effects.xml, side-effects.xml    which effect belongs to what happens

An effect of a cell is named like one. That of a deck skill is a number, and has a sound of its own. A part that others
use begins with "Square".
"""
import csv
import pathlib
import sys

SECONDS = {"aim": 1.8, "side": 1.2, "call": 0.6}  # all others are as short as a blow
COMING_OVER = ("hit", "hit-heavy")  # drawn for a card of the left ship, and turned round on the right one
CELL = ("SearchTarget", "ChangePosTarget", "LineAttack", "RowAttack", "CreateToken")


def read(table, key):
    with open(table, encoding="utf-8") as rows:
        return {row[key]: row for row in csv.DictReader(rows) if not row[key].startswith("#")}


def part(row):
    changes = f'  <Set at="Light" color="{row["color"]}"/>\n'
    if row["sign"]:
        changes += f'  <Set at="Sign" active="true" sprite="battle/sign/{row["sign"]}" color="{row["color"]}"/>\n'
    if row["word"]:
        changes += f'  <Set at="Word" color="{row["color"]}" UITextConverter.convCode="{row["word"]}"/>\n'
    size = row["size"] or "1"
    return f'<Object name="Part" use="battle/look/{row["look"]}" scale="{size} {size} 1">\n{changes}</Object>\n'


def effect(name, row, sounds):
    if name.isdigit():
        head = f'BattleDeckSkillEffect effectID="{name}" guidMagicSquare="Square" fxSound="{row["sound"]}"'
        place = "Bottom"
    else:
        is_cell = name.startswith(CELL)
        head, place = f'Battle{"Cell" if is_cell else "Card"}Effect type="{name}"', "BoardCell" if is_cell else "Center"
    side = ' srcDir="LeftTeam"' if row["look"] in COMING_OVER else ""
    sound = row["sound"] or name
    sound = f'  <add.BattleSoundLinker battleSound="{sound}"/>\n' if sound in sounds else ""
    return (
        f'<{head} name="{name}" playTime="{SECONDS.get(row["look"], 0.4)}">\n{sound}'
        f'  <playInfo><effects{side} pos="{place}" guids="Part {name}"/></playInfo>\n</{head.split()[0]}>\n'
    )


def pack(kind, names):
    guids, keys = "|".join(f"Effect {name}" for name in names), " ".join(names)
    return f'<Battle{kind}EffectPackData guidEffects="{guids}" keyList="{keys}"/>\n'


def main():
    content, output = map(pathlib.Path, sys.argv[1:])
    rows = read(content / "battle/effects.csv", "effect")
    sounds = read(content / "tables/BattleSound_Table.csv", "PID")
    effects = [name for name in rows if not name.startswith("Square")]
    files = {f"part/{name}": part(row) for name, row in rows.items()}
    files |= {f"effect/{name}": effect(name, rows[name], sounds) for name in effects}
    paths = {f"{path.split('/')[0].capitalize()} {path.split('/')[1]}": f"battle/{path}" for path in files}
    paths["Square"] = "battle/square"
    lines = "".join(f'  <objectData guid="{guid}" path="{path}"/>\n' for guid, path in paths.items())
    files["effect-paths"] = f"<BattleEffectData>\n{lines}</BattleEffectData>\n"
    files["side-effects"] = pack("DeckSkill", [name for name in effects if name.isdigit()])
    files["cell-effects"] = pack("Cell", [name for name in effects if name.startswith(CELL)])
    files["card-effects"] = pack("Card", [name for name in effects if not name.isdigit() and not name.startswith(CELL)])

    for folder in ("part", "effect"):
        for old in (output / "battle" / folder).glob("*.xml"):
            if f"{folder}/{old.stem}" not in files:
                old.unlink()
    for path, text in files.items():
        made = output / "battle" / f"{path}.xml"
        made.parent.mkdir(parents=True, exist_ok=True)
        made.write_text(text, encoding="utf-8")


if __name__ == "__main__":
    main()
