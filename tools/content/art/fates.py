"""What happens to a card in a battle, as a white sign that takes its colour on the screen: 64 x 64, told apart at a glance."""
from art.frames import STATS
from art.shapes import INK, dot, group, line, path, svg

WHITE = "#FFFFFF"
SHIELD = "M32 5L56 13V32Q54 50 32 60Q10 50 8 32V13Z"
DROP = "M32 4Q52 30 52 42A20 19 0 0 1 12 42Q12 30 32 4Z"
ARROW = "M32 5L56 31H42V58H22V31H8Z"


def solid(d, **style):
    """With holes where shapes lie in each other."""
    return path(d, fill=WHITE, fill_rule="evenodd", stroke=INK, stroke_width=4, stroke_linejoin="round", **style)


def stroke(d, width=7):
    return line(d, width + 7, stroke=INK) + line(d, width, stroke=WHITE)


def stat(name):
    return group(
        path(STATS[name][0], fill=WHITE, stroke=INK, stroke_width=1.3, stroke_linejoin="round"), "translate(2 2) scale(3)"
    )


def turned(shape, degrees):
    return group(shape, f"rotate({degrees} 32 32)")


def round_about(shape, count):
    return "".join(turned(shape, 360 / count * k) for k in range(count))


FATES = {
    "heart": stat("Stat_HP"),
    "sword": stat("Stat_AT"),
    "wing": stat("Stat_AG"),
    "both": group(stat("Stat_AT"), "translate(-4 -4) scale(.78)") + group(stat("Stat_AG"), "translate(18 18) scale(.72)"),
    "up": solid(ARROW),
    "down": turned(solid(ARROW), 180),
    "skull": solid("M32 5Q57 6 56 30Q55 41 46 45V57H18V45Q9 41 8 30Q7 6 32 5ZM15 30a7 7 0 1 0 14 0a7 7 0 1 0 -14 0ZM35 30a7 7 0 1 0 14 0a7 7 0 1 0 -14 0Z")
    + path("M27 48v8M37 48v8", stroke=INK, stroke_width=3),
    "flame": solid("M34 4Q38 16 47 24Q56 34 52 46Q46 60 32 60Q16 60 12 46Q9 34 18 24Q19 32 25 33Q23 16 34 4ZM32 56Q42 55 41 45Q39 38 33 33Q31 41 25 43Q22 54 32 56Z"),
    "drop": solid(DROP) + dot(25, 42, 5, fill=INK) + dot(38, 36, 4, fill=INK) + dot(37, 49, 3, fill=INK),
    "eye": solid("M4 32Q32 4 60 32Q32 60 4 32ZM20 32a12 12 0 1 0 24 0a12 12 0 1 0 -24 0Z") + dot(32, 32, 6, fill=WHITE),
    "shield": solid(SHIELD) + path("M32 13V51M17 30H47", stroke=INK, stroke_width=4),
    "broken": solid("M29 6L8 13V32Q10 50 28 58L33 44L24 34L34 23Z") + solid("M37 7L56 13V32Q54 49 36 58L42 43L32 34L42 22Z"),
    "lock": stroke("M20 30V21a12 12 0 0 1 24 0V30", 6) + solid("M11 28H53V58H11ZM28 38v10h8v-10Z"),
    "jaws": solid("M5 20Q32 46 59 20L57 40Q32 64 7 40Z")
    + path("M12 25L17 40L23 32L29 45L35 45L41 32L47 40L52 25", fill=INK, stroke=INK, stroke_width=2),
    "aim": stroke("M32 14a18 18 0 1 0 .1 0", 6) + stroke("M32 5V18M32 46V59M5 32H18M46 32H59", 6) + dot(32, 32, 4, fill=WHITE),
    "glass": solid("M12 5H52V13H48Q48 26 37 32Q48 38 48 51H52V59H12V51H16Q16 38 27 32Q16 26 16 13H12Z")
    + path("M22 16H42Q40 24 32 28Q24 24 22 16ZM22 50Q24 42 32 42Q40 42 42 50Z", fill=INK),
    "star": solid("M32 3L40 23L61 25L45 39L50 60L32 49L14 60L19 39L3 25L24 23Z"),
    "turn": round_about(stroke("M12 32a20 20 0 0 1 32 -16", 7) + solid("M38 5L58 17L39 27Z"), 2),
    "swap": solid("M4 20L22 5V14H54V26H22V35Z") + turned(solid("M4 20L22 5V14H54V26H22V35Z"), 180),
    "swirl": stroke("M32 32q6 -2 5 5q-3 8 -13 6q-11 -5 -8 -17q6 -14 22 -10q16 6 14 24q-4 12 -16 17", 6),
    "mirror": stroke("M8 14L40 32L18 46", 7) + solid("M4 56L12 34L28 50Z") + stroke("M50 8V56", 6),
    "spread": round_about(solid("M32 3L43 17H36V28H28V17H21Z"), 4),
    "sun": solid("M14 50a18 18 0 0 1 36 0Z") + stroke("M32 8v10M10 20l7 7M54 20l-7 7M5 50h54", 6),
    "cross": solid("M23 6H41V23H58V41H41V58H23V41H6V23H23Z"),
    "ghost": solid("M10 58V28Q11 5 32 5Q53 5 54 28V58L43 50L32 58L21 50ZM20 28a5 6 0 1 0 10 0a5 6 0 1 0 -10 0ZM34 28a5 6 0 1 0 10 0a5 6 0 1 0 -10 0Z"),
    "swords": group(stat("Stat_AT"), "translate(64 0) scale(-1 1)") + stat("Stat_AT"),
    "bomb": solid("M27 20a20 20 0 1 0 .1 0") + stroke("M40 22Q44 12 54 14", 4) + solid("M55 3l2 6 6 1-5 4 1 6-5-3-5 3 1-6-4-4 6-1Z"),
    "people": group(solid("M8 58Q8 34 24 34Q40 34 40 58ZM14 20a10 10 0 1 0 20 0a10 10 0 1 0 -20 0Z"), "translate(16 0)")
    + solid("M3 60Q3 42 16 42Q29 42 29 60ZM8 31a8 8 0 1 0 16 0a8 8 0 1 0 -16 0Z"),
}


def all_fates():
    for name, shapes in FATES.items():
        yield name, svg(64, 64, shapes)
