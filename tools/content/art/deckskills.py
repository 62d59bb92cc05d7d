"""Signs of deck skills: what each does, on a seal whose colour says to whom."""
from art.frames import EDGE
from art.shapes import COLORS, CREAM, dot, downwards, line, path, svg

SWORD = path("M28.5 10.5L29.5 11.5L28 16L19 25L20.6 26.6L18.8 28.4L16.4 26L13.6 28.8L11.2 26.4L14 23.6L11.6 21.2L13.4 19.4"
             "L15 21L24 12Z")
CROSS = path("M17 11H23V17H29V23H23V29H17V23H11V17H17Z")
SIGNS = {
    "CHG_AT": SWORD,
    "CHG_AG": path("M11 12L19 20L11 28H15.6L23.6 20L15.6 12ZM19 12L27 20L19 28H21.4L29.4 20L21.4 12Z"),
    "REGENE_HP": path("M29 11Q14 12 12 22L10.5 29.5L12.6 29.2L14.4 25.4Q25.5 25.6 29 11Z"),
    "CHG_AT_HALF_HP": SWORD + line("M10.5 12.5L14 15L12 18", 2.2, stroke=CREAM),
    "HEAL_HP": CROSS,
    "DAMAGE": path("M22 9L12 22H18.5L16.5 31L28 17H21Z"),
    "RECOVERY": path("M20 9L27 17H22.5V23H17.5V17H13Z") + line("M11 28Q20 23 29 28", 2.6, stroke=CREAM),
    "REDUCE_DAMAGE": path("M20 10L29 13V19.5Q28.4 27 20 31Q11.6 27 11 19.5V13Z"),
    "HEAL_HP_UNLIMITED": CROSS + dot(20, 20, 12.6, fill="none", stroke=CREAM, stroke_width=1.8),
    "CREATE_TOKEN": dot(20, 14.5, 4.5) + path("M11.5 30Q12 20.5 20 20.5T28.5 30Z"),
    "INCREASE_DAMAGE": dot(20, 20, 9, fill="none", stroke=CREAM, stroke_width=2.6) + dot(20, 20, 3.2)
    + line("M20 8V12M20 28V32M8 20H12M28 20H32", 2.6, stroke=CREAM),
}  # fmt: skip
SIDES = {"SELF": "GREEN", "OTHER": "RED", "BOTH": "BLACK"}


def sign(skill):
    light, dark = COLORS[SIDES[skill["targetRangeType"]]][:2]
    made = downwards("light", (0, light), (1, dark)) + dot(20, 20, 18, fill="url(#light)", stroke=EDGE, stroke_width=2)
    return svg(40, 40, f'{made}{dot(20, 20, 16.2, fill="none", stroke=CREAM, stroke_width=1, stroke_opacity=0.5)}'
                       f'<g fill="{CREAM}">{SIGNS[skill["effectType"]]}</g>')  # fmt: skip


def no_sign():
    return svg(40, 40, dot(20, 20, 16, fill="none", stroke=COLORS["NONE"][1], stroke_width=2, stroke_dasharray="5 4"))
