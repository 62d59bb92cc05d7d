"""What a card is good at, whom its skills reach, and whether something is locked."""
from art.frames import EDGE, METALS, metal, seal
from art.shapes import COLORS, CREAM, box, dot, downwards, line, path, svg

# In the order of their numbers.
ROLES = {
    "Attack": path("M23.5 7.5L24.5 8.5L23 13L14.6 21.4L16 22.8L14.4 24.4L12.2 22.2L9.6 24.8L7.2 22.4L9.8 19.8L7.6 17.6"
                   "L9.2 16L10.6 17.4L19 9Z"),
    "Defence": path("M16 6.5L24 9.5V15Q23.5 22 16 26Q8.5 22 8 15V9.5Z")
    + path("M16 9.2V23Q21.3 19.6 21.6 15V11.3Z", fill=EDGE, opacity=0.45),
    "Heal": path("M13.2 7.5H18.8V13.2H24.5V18.8H18.8V24.5H13.2V18.8H7.5V13.2H13.2Z"),
    "Accel": path("M8 8L16 16L8 24H12.6L20.6 16L12.6 8ZM16 8L24 16L16 24H18.4L26.4 16L18.4 8Z"),
    "Obstruct": dot(12.2, 12.2, 3.9, fill="none", stroke=CREAM, stroke_width=2.6)
    + dot(19.8, 19.8, 3.9, fill="none", stroke=CREAM, stroke_width=2.6)
    + line("M14.2 14.2L17.8 17.8", 2.6, stroke=CREAM),
    "Assist": path("M16 6.5L23.5 14.5H19.2V18.6H12.8V14.5H8.5Z") + path("M10 21H22V24.4H10Z"),
    "Weak": path("M24.5 7.5Q12 8 9.6 17.4L7.5 24.5L9.6 24.2L11.2 20.4Q20.5 20.6 24.5 7.5Z")
    + line("M10.4 21.4Q14.5 14.5 20 11.5", 1.4, stroke=EDGE),
}  # fmt: skip


def role(name):
    return seal(f'<g fill="{CREAM}">{ROLES[name]}</g>')


def cell(kind, colors):
    """One place of the board. A single one is aimed at; the circle is where the card itself stands."""
    light, dark = COLORS[colors][:2]
    made = downwards("light", (0, light), (1, dark))
    if kind == "Circle":
        made += dot(12, 12, 9.4, fill="url(#light)", stroke=CREAM, stroke_width=2)
    else:
        made += box(1.5, 1.5, 21, 21, 4, fill="url(#light)", stroke=light, stroke_width=1.4)
    if kind == "Unit":
        made += dot(12, 12, 5.2, fill="none", stroke=CREAM, stroke_width=2.2) + dot(12, 12, 1.8, fill=CREAM)
    return svg(24, 24, made)


def side(colors):
    """Lies behind a word that says how a skill looks for its targets."""
    light, dark = COLORS[colors][:2]
    made = box(1, 1, 38, 26, 6, fill=dark, fill_opacity=0.85, stroke=light, stroke_width=1.5)
    return svg(40, 28, made, border="10 10 10 10")


def lock(is_closed):
    body = box(8, 17, 24, 17, 3.5, fill="url(#metal)" if is_closed else CREAM, stroke=EDGE, stroke_width=1.6)
    hole = dot(20, 24, 2.6, fill=EDGE) + line("M20 25V29", 2.4, stroke=EDGE)
    bow = "M13 17V12.5A7 7 0 0 1 27 12.5V17" if is_closed else "M13 17V10.5A7 7 0 0 1 26.6 8.6"
    color = METALS["SR"][0] if is_closed else CREAM
    return svg(40, 40, metal("SR") + line(bow, 7, stroke=EDGE) + line(bow, 4, stroke=color) + body + hole)


def all_signs():
    for name in ROLES:
        yield f"Type_{name}", role(name)
    for kind in ("Normal", "Unit", "Circle"):
        for name, colors in (("Red", "RED"), ("Blue", "BLUE")):
            yield f"SkillRange_{kind}_{name}", cell(kind, colors)
    yield "SkillRange_None", svg(24, 24, dot(12, 12, 9.4, fill="none", stroke=COLORS["NONE"][0], stroke_width=2))
    yield "SkillRange_Type_Self", side("RED")
    yield "SkillRange_Type_Other", side("BLUE")
    yield "Lock_Off", lock(False)
    yield "Lock_On", lock(True)
