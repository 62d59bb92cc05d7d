#!/usr/bin/env python3
"""Writes the tables whose rows follow a rule: levels, growth, prices, what cards can do at which level, and enemies.

rules.py CONTENT TABLES is part of the build.
"""
import csv
import json
import pathlib
import sys

RARITIES = ["C", "UC", "R", "SR", "UR", "LE"]


def levels(count, step, growth, first=1):
    """Level, where it begins, how much it takes, where it ends. Level n takes n to the power of `growth` steps."""
    begin = 0
    for level in range(first, first + count):
        need = round(step * (level - first + 1) ** growth / 10) * 10
        yield level, begin, need, begin + need - 1
        begin += need


def growth(level):
    """Per mille of a card's HP and AT: at level 50 about twice and three times as much, more for rare ones.

    AT rises faster, or battles between high cards would never end."""
    return [{"HP": 1000 + (level - 1) * (20 + r), "AT": 1000 + (level - 1) * (46 + r)} for r in range(len(RARITIES))]


def numbers():
    level = "PID expBegin expNext expEnd"
    # Stamina, battle power and war power rise with the ship. The last is enough for all that fits into one war.
    ship = [
        (*row, 40 + 2 * (row[0] - 1), 20 + (row[0] - 1) // 4, 38 + row[0] // 5) for row in levels(80, 40, 1.45)
    ]
    yield "User_Level_Table", f"{level} Force BP WP", ship
    yield "ArenaPoint_Table", f"{level} Union_Exp", [(*row, 5 * row[0]) for row in levels(30, 60, 1.3)]
    unions = [(*row, 8 + 2 * row[0]) for row in levels(20, 500, 1.6)]
    yield "Union_Lv_Table", f"{level} memberCountMax", unions
    # Percent of experience on top, for each number of members.
    yield "Union_Bonus_Exp_Table", "PID Bonus_Exp", [(n, 2 * (n - 1)) for n in range(1, unions[-1][-1] + 1)]
    guardians = [(*row, 300 + 150 * row[0]) for row in levels(10, 200, 1.5, first=0)]
    yield "Eliminator_Lv_Table", f"{level} lastMagicDamageValue", guardians
    yield "Deck_Skill_Lvup_Table", level, levels(21, 20, 1.5, first=0)
    prices = [(n, 100 + 20 * n + n * n // 10 * 10) for n in range(1, 51)]
    yield "Card_Combine_Price_Table", "PID Required_PP", prices
    prices = [(n, 500 + 20 * n, 2000 + 50 * n, 6000 + 120 * n, 40000 + 500 * n, 15000 + 250 * n) for n in range(1, 51)]
    yield "Card_Evol_Price_Table", "PID costUC costR costSR costLE costUR", prices


def card_levels():
    for level, begin, need, end in levels(50, 15, 2):
        yield {"PID": level, "expBegin": begin, "expNext": need, "expEnd": end, "statByRarity": growth(level)}


def card_experience():
    """What a card gives to the one that eats it: less of its own if it is the less rare of the two."""
    gives = dict(zip(RARITIES, (60, 120, 250, 500, 1000, 2000)))
    for eaten in RARITIES:
        rates = {base: round(1 - 0.08 * max(0, RARITIES.index(base) - RARITIES.index(eaten)), 2) for base in RARITIES}
        data = {base: {"baseValue": gives[eaten], "mtrlCardApplyRate": rate} for base, rate in rates.items()}
        yield {"PID": eaten, "m_dicCombineData": data}


def read(table):
    with table.open(encoding="utf-8", newline="") as file:
        return list(csv.DictReader(line for line in file if not line.startswith("#")))


def play(skill, name, functions, critical, step):
    """One row's skill: it acts more often with every step, and so do its hard and its hardest hits."""
    chance, *functions = functions
    yield f"{skill}_skillName", name
    yield f"{skill}_actProb", min(chance + 50 * step, 1000)
    for i, function in enumerate(functions, 1):
        yield f"{skill}_sf{i}", function
        hits = (800 - 50 * step, 1000), (160 + 30 * step, 1500), (40 + 20 * step, 2200)
        for k, (probability, value) in enumerate(hits if function in critical else ()):
            yield f"{skill}_cri{i}{k}_prob", probability
            yield f"{skill}_cri{i}{k}_val", value


def card_skills(card, critical):
    """What a card can do at first, from level 20 on, and from 41 on."""
    pid, abilities = int(card["PID"]), []
    for step, level in enumerate((1, 20, 41)):
        abilities += (card["abilities"].split("|") + ["", ""])[step].split()
        skills = {"openLevel": level}
        skills |= {f"ability{i}": int(ability) for i, ability in enumerate(abilities, 1)}
        for i, row in enumerate(("front", "middle", "back"), 1):
            functions, name = (card[row], i) if card[row] else (card["front"], 1)
            functions = map(int, functions.split())
            skills |= dict(play(f"{row}Row", f"SKILL_{pid}_{name}", functions, critical, step))
        if card["special"]:
            skills["sp_gauge"], *functions = map(int, card["special"].split())
            skills |= {"sp_skillName": f"SKILL_{pid}_S", "sp_actProb": 1000, "sp_posRowFlag": 7}
            skills |= {f"sp_sf{i}": function for i, function in enumerate(functions, 1)}
        yield skills


def all_card_skills(content):
    functions = read(content / "tables/Card_Skill_Func_Table.csv")
    critical = {int(row["PID"]) for row in functions if row["effectType"] in ("ATTACK", "HEAL_HP", "DRAIN")}
    for card in read(content / "skills.csv"):
        try:
            yield {"PID": int(card["PID"]), "skillsByLevel": list(card_skills(card, critical))}
        except (ValueError, AttributeError) as error:
            sys.exit(f"{content}/skills.csv, card {card['PID']}: {error}")


def enemies(content):
    for deck in read(content / "enemies.csv"):
        level, cards = int(deck["level"]), map(int, deck["cards"].split())
        cells = [{"cardPID": card, "cardLevel": level if card else 0} for card in cards]
        enemy = {"enemyName": deck["name"], "battleLevel": int(deck["ship"]), "deckData": {"deckCells": cells}}
        if deck["skill"]:
            enemy["deckSkillData"] = dict(zip(("deckSkillPID", "level", "invokeTurn"), map(int, deck["skill"].split())))
        yield {"PID": int(deck["PID"]), "enemyData": enemy}


def main():
    content, tables = map(pathlib.Path, sys.argv[1:])
    tables.mkdir(parents=True, exist_ok=True)
    for name, columns, rows in numbers():
        lines = [columns.replace(" ", ","), *(",".join(map(str, row)) for row in rows)]
        (tables / f"{name}.csv").write_text("\n".join(lines) + "\n", encoding="utf-8")
    records = {
        "Card_Level_Table": card_levels(),
        "Card_Combine_Exp_Table": card_experience(),
        "Card_Skill_Table": all_card_skills(content),
        "Npc_Deck_Table": enemies(content),
    }
    for name, rows in records.items():
        text = ",\n".join("  " + json.dumps(row) for row in rows)
        (tables / f"{name}.json").write_text(f"[\n{text}\n]\n", encoding="utf-8")


if __name__ == "__main__":
    main()
