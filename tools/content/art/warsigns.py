"""What the war's windows and map show beside it: who attacks and defends, who leads, and what was won."""
from art.frames import METALS
from art.icons import MARKS, NATIONS, SIZE, STAR, outlined, shine, trophy
from art.shapes import COLORS, CREAM, GOLD, INK, box, dot, downwards, glow, gradient, group, line, mix, path, svg
from art.wars import NIGHT, OWNERS, pennant

# What goes on at a base, around 0,0 and 24 high.
DEEDS = {
    "attack": path("M-9 11L-11 9L-7 5L-10 2L-8 0L-5 3L7 -11H11V-7L-3 5L0 8L-2 10L-5 7Z"),
    "defence": path("M0 -12L10 -8.5V0Q9 8 0 12Q-9 8 -10 0V-8.5Z"),
    "battle": path("M-9 11L-11 9L-7 5L-10 2L-8 0L-5 3L7 -11H11V-7L-3 5L0 8L-2 10L-5 7Z")
    + path("M9 11L11 9L7 5L10 2L8 0L5 3L-7 -11H-11V-7L3 5L0 8L2 10L5 7Z"),
    "truce": line("M-8 12V-11", 2.4, stroke=CREAM) + path("M-7 -11Q-1 -14 4 -10T12 -10V2Q7 5 3 2T-7 2Z"),
    "guardian": path("M-9 11V-1Q-9 -11 0 -11Q9 -11 9 -1V11H4V6H-4V11Z")
    + "".join(dot(x, -2, 1.8, fill=INK) for x in (-3.6, 3.6)),
    "bases": path("M-10 11V-4H-6V-1H-2V-4H2V-1H6V-4H10V11H3V6H-3V11Z") + path("M-2 -12L3 -9L0 -6L5 -2L-3 -4L1 -8Z"),
}  # fmt: skip


def deed(name):
    return f'<g fill="{CREAM}">{DEEDS[name]}</g>'


def bubble(light, dark):
    """Says above a base what goes on there: one of the signs lies on it."""
    shape = "M16 36L11 29H7Q2 29 2 24V7Q2 2 7 2H25Q30 2 30 7V24Q30 29 25 29H21Z"
    made = path(shape, fill="url(#light)", stroke=CREAM, stroke_width=1.8, stroke_linejoin="round")
    return svg(32, 38, made, downwards("light", (0, light), (1, dark)), scale=4)


def ring(is_joined):
    """Lies around a base. Broken: the player is wanted here. Closed, with his flag: his deck is here."""
    if is_joined:
        made = dot(40, 40, 34, fill="none", stroke=CREAM, stroke_width=9, opacity=0.25)
        return svg(80, 80, made + dot(40, 40, 34, fill="none", stroke=CREAM, stroke_width=3), scale=4)
    made = dot(40, 40, 34, fill="none", stroke=GOLD, stroke_width=10, opacity=0.3)
    arc = 'fill="none" stroke-dasharray="18.7 8"'
    ways = "".join(path("M40 -1L46 8H34Z", fill=GOLD, transform=f"rotate({turn} 40 40)") for turn in (0, 90, 180, 270))
    return svg(80, 80, made + f'<circle cx="40" cy="40" r="34" {arc} stroke="{GOLD}" stroke-width="4"/>' + ways, scale=4)


def ribbon(colors):
    """Carries an island's name."""
    light, dark = (mix(color, "#35507F", 0.3) for color in COLORS[colors][:2])
    tails = path("M4 14H44V44H4L13 29ZM196 14H156V44H196L187 29Z", fill=mix(dark, NIGHT, 0.35))
    tails += path("M26 38L44 44V38ZM174 38L156 44V38Z", fill=NIGHT)
    cloth = box(26, 6, 148, 32, 3, fill="url(#cloth)", stroke=METALS["SR"][0], stroke_width=1.6)
    return svg(200, 48, tails + cloth, downwards("cloth", (0, mix(light, dark, 0.45)), (1, dark)), scale=3)


def words(text, width, x, y, size, anchor, color):
    needed = sum(1 if ord(letter) > 0x2E7F else 0.62 for letter in text)
    style = f'x="{x}" y="{y}" text-anchor="{anchor}" font-size="{min(size, int(width / needed))}" font-weight="700"'
    return f'<text {style} font-family="Noto Sans CJK JP" fill="{color}">{text}</text>'


def slot(owner, emblem):
    """A side with its sign; beside it there is room for its place, at the left, and for its points."""
    dark, bright = COLORS[OWNERS[owner][0]][1], OWNERS[owner][1]
    cloth = gradient("cloth", (0, mix(dark, NIGHT, 0.1), 0.95), (1, NIGHT, 0.85), x1=0, y1=0, x2=1, y2=0)
    made = box(2, 2, 180, 52, 12, fill="url(#cloth)") + box(40, 50, 132, 3, 1.5, fill=bright)
    return svg(184, 56, made + group(emblem, "translate(38 8) scale(.62)"), cloth, scale=3)


def place(rank, is_own):
    """The frame around a side that is in this place, brighter around the player's own."""
    light, dark = METALS[("SR", "R", "UC", "C")[rank - 1]]
    made = box(2, 2, 180, 52, 12, fill="none", stroke=mix(dark, light, 0.3), stroke_width=2)
    if is_own:
        made = box(2, 2, 180, 52, 12, fill="none", stroke=CREAM, stroke_width=3)
        made += box(1, 1, 182, 54, 13, fill="none", stroke=GOLD, stroke_width=2)
    made += dot(19, 28, 13, fill="url(#shine)", stroke=INK, stroke_width=1.5)
    made += words(str(rank), 20, 19, 34.5, 18, "middle", INK)
    return svg(184, 56, made, shine(light, dark), scale=3)


def medal(name, metal):
    ties = outlined("M18 4L26 4L34 28L24 32ZM46 4L38 4L30 28L40 32Z", "#2F6FC2")
    coin = dot(32, 40, 20, fill="url(#shine)", stroke=INK, stroke_width=2.5)
    coin += dot(32, 40, 15.5, fill=mix(METALS[metal][1], NIGHT, 0.45))
    return svg(SIZE, SIZE, ties + coin + group(deed(name), "translate(32 40) scale(.86)"), shine(*METALS[metal][:2]))


def banner(light, dark):
    """Lies behind the words about one side of a battle."""
    cloth = gradient("cloth", (0, dark), (0.7, mix(dark, NIGHT, 0.45)), (1, NIGHT, 0.5), x1=0, y1=0, x2=1, y2=0)
    made = box(0, 0, 64, 40, 8, fill="url(#cloth)") + box(0, 0, 5, 40, 2.5, fill=light)
    return svg(64, 40, made, cloth, border="12 12 12 12")


def outcome(is_won):
    """A star, or only the place where one could be."""
    star = group(path(STAR), "translate(48 54) scale(2.6)")
    if not is_won:
        return svg(96, 96, f'<g fill="{NIGHT}" stroke="#A9B7D0" stroke-width="2" stroke-linejoin="round">{star}</g>')
    made = f'<g fill="url(#shine)" stroke="{INK}" stroke-width="1.2" stroke-linejoin="round">{star}</g>'
    return svg(96, 96, glow(48, 50, 16) + made + dot(48, 52, 5, fill=CREAM), shine(*METALS["SR"]))


def all_signs(islands):
    """The islands' names in each language, by the ending of pictures for it."""
    for number, (colors, bright) in enumerate(OWNERS):
        yield f"war/StateBG_{number:02}", bubble(bright, mix(COLORS[colors][1], bright, 0.25))
    yield "war/StateBG_05", bubble("#FFB35C", "#C2452F")
    yield "war/StateBG_06", bubble("#A9B7D0", "#46536D")
    for name in ("attack", "defence", "battle", "truce"):
        yield f"war/{name}", svg(24, 24, group(deed(name), "translate(12 12) scale(.8)"), scale=4)
    yield "war/wanted", ring(False)
    yield "war/joined", ring(True)
    for number, colors in enumerate(("RED", "GREEN", "BLACK", "BRASS", "BLUE"), 1):
        yield f"war/Ribbon_{number:02}", ribbon(colors)
    for ending, names in islands.items():
        for number, name in enumerate(names):
            yield f"war/Logo_Island_{number}{ending}", svg(260, 48, words(name, 256, 2, 35, 30, "start", "#F4EBD6"))
            logo = words(name, 136, 100, 30, 22, "middle", CREAM)
            yield f"war/Logo_IslandName_{number or 5:02}{ending}", svg(200, 48, logo, scale=3)
    for name, metal in (("attack", "SR"), ("defence", "R"), ("bases", "UC"), ("guardian", "UR")):
        yield f"war/medal-{name}", medal(name, metal)
    yield "war/deed-attack", banner("#FF7A5C", "#7A2A2A")
    yield "war/deed-defence", banner("#6FB7F2", "#1F4C8F")
    yield "war/deed-guardian", banner("#A9B7D0", "#3A475F")
    yield "war/Logo_Tournament_Win", outcome(True)
    yield "war/Logo_Tournament_Lose", outcome(False)
    yield "war/UI_Rarity_BG_03", banner("#F3CF7A", "#31508A")
    yield "war/UI_Rarity_BG_05", banner("#5B78A8", "#2A344A")
    for rank in range(1, 5):
        yield f"war/place-{rank}", place(rank, False)
        yield f"war/place-{rank}-own", place(rank, True)


def all_marks():
    """Nations have their signs, and teams fly signal flags."""
    yield "mark/Rangking_Trophy_00", svg(SIZE, SIZE, f'<g opacity=".45">{trophy()}</g>', shine(*METALS["C"]))
    for number, (colors, bright) in enumerate(OWNERS[1:], 1):
        dark = COLORS[colors][1]
        soft = gradient("soft", (0, bright, 0.85), (0.6, dark, 0.7), (1, dark, 0), kind="radialGradient")
        sign = group(f'<g fill="{CREAM}">{MARKS[NATIONS[number][0]]}</g>', "translate(32 32)")
        made = dot(32, 32, 32, fill="url(#soft)") + sign
        yield f"mark/CountryMark_{number}_01", svg(SIZE, SIZE, made, soft)
        team = dot(32, 32, 30, fill=dark, stroke=METALS["R"][0], stroke_width=3)
        team += group(pennant(number, 36, 26), "translate(14 19)")
        yield f"mark/Team_Flag_{number:02}", svg(SIZE, SIZE, team)
        yield f"war/declared-{number}", banner(bright, dark)
        nation = dot(32, 32, 30, fill=mix(bright, dark, 0.6), stroke=METALS["SR"][0], stroke_width=3) + sign
        yield f"war/slot-{number}", slot(number, nation)
        yield f"war/slot-team-{number}", slot(number, team)
        pole = line("M8 6V74", 5, stroke=INK) + line("M8 6V74", 2.6, stroke=GOLD) + dot(8, 5, 4, fill=GOLD)
        yield f"mark/War_Point_Flag_{number:02}", svg(64, 78, pole + group(pennant(number, 50, 34), "translate(10 8)"))
        folds = path("M12 18H34V150H12ZM72 18H94V150H72Z", fill=INK, opacity=0.14)
        cloth = group(pennant(number, 104, 132, 0.4), "translate(12 18)") + folds
        staff = line("M6 14H122", 8, stroke=INK) + line("M6 14H122", 4.5, stroke=GOLD) + dot(6, 14, 5.5, fill=GOLD)
        yield f"mark/Team_Choice_{number:02}", svg(128, 176, cloth + staff + dot(122, 14, 5.5, fill=GOLD))

