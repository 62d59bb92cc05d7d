"""Summons: their lantern and its light, and what they look like while no server has other pictures. Those say their
names, so there is one for each language."""
import random

from art.banners import look_and_colors
from art.looks import standing
from art.places import anvil, belfries, lamplighters, market, sails, weather
from art.scenes import MOON, air, clouds
from art.shapes import COLORS, CREAM, GOLD, INK, box, dot, downwards, glow, gradient, group, lantern, line, mix, path, ribbon, svg

# By the numbers of their groups and packs: the id of their name, colours, the place behind, and who may come.
GROUPS = {
    1: ("GACHA_PACK_001000", "BRASS", lamplighters, ("wick", "lantern-moth")),
    101: ("GACHA_GROUP_101", "BRASS", lamplighters, ("ashwing", "old-hadrel", "great-oumeru")),
    901: ("GACHA_PACK_000003", "NONE", market, ("captains-pudding", "moon-heart")),
    9101: ("GACHA_PACK_000004", "BLUE", sails, ("bell-barque", "tin-courier")),
}
PACKS = {
    1: ("GACHA_PACK_000001", "RED", anvil, ("kilnmother", "antlered-evening", "old-hadrel", "ashwing")),
    2: ("GACHA_PACK_000002", "BLACK", market, ("great-oumeru", "umbra-roc", "madam-vesperine", "tide-wyrm")),
    3: ("GACHA_PACK_000003", "NONE", weather, ("moonstone", "captains-pudding", "whole-moon", "plain-pudding")),
    4: ("GACHA_PACK_000004", "BLUE", sails, ("bell-barque", "last-ferry", "squall-heron", "tin-courier")),
    1000: ("GACHA_PACK_001000", "BRASS", belfries, ("furnace-colossus", "squall-heron", "patience", "moss-barque")),
}


def length(text, latin=0.58):
    """In heights: a letter of Latin takes a little more than half of its own."""
    return sum(latin if letter < "\u0250" else 1 for letter in text)


def words(text, x, y, size, room):
    """As large as there is room for."""
    style = f'font-family="Noto Sans CJK JP" font-weight="700" font-size="{min(size, room / length(text)):.1f}"'
    letters = text.replace("&", "&amp;")
    rim = f'<text x="{x}" y="{y}" {style} fill="none" stroke="{INK}" stroke-width="5" stroke-linejoin="round" opacity=".7">'
    return f'{rim}{letters}</text><text x="{x}" y="{y}" {style} fill="{CREAM}">{letters}</text>'


def sight(width, height, colors, place, names, begin=0):
    """Those who may come, before the place where they live; they stand from `begin` to the right edge."""
    dice, size = random.Random(" ".join(names)), height / 330
    light, dark, top, low = COLORS[colors]
    tiles = "".join(
        group(place(dice), f"translate({x} {height * 0.1:.0f}) scale({size:.2f})")
        for x in range(0, width, int(300 * size))
    )
    made = box(0, 0, width, height, 14, fill="url(#sky)")
    made += dot((begin + width) / 2, height * 0.44, height * 0.4, fill="url(#moon)")
    made += f'<g fill="{dark}" stroke="{dark}" stroke-width="0" opacity=".5">{tiles}</g>'
    made += clouds(dice, int(height * 0.8), 18, mix(light, low, 0.18), width, height)
    for i, name in enumerate(names):
        look, own = look_and_colors(name, colors if colors != "BRASS" else "NONE")
        figure = standing(look, *COLORS[own][:2], low)
        x = begin + (width - begin) * (i + 0.5) / len(names)
        made += group(figure, f"translate({x:.0f} {height * 0.97:.0f}) scale({0.92 * size:.2f})")
    return made + clouds(dice, int(height * 0.94), 12, mix(light, dark, 0.8), width, height)


def framed(width, height, colors, content):
    window = f'<clipPath id="window">{box(0, 0, width, height, 14)}</clipPath>'
    dusk = downwards("dusk", (0, INK, 0), (1, INK, 0.9)) + gradient("side", (0, INK, 0.85), (1, INK, 0))
    rim = box(1.5, 1.5, width - 3, height - 3, 13, fill="none", stroke=COLORS[colors][0], stroke_width=3, opacity=0.8)
    return svg(width, height, f'<g clip-path="url(#window)">{content}</g>{rim}', air(colors) + MOON + window + dusk, 1.5)


def poster(name, colors, place, names):
    made = sight(600, 288, colors, place, names) + box(0, 178, 600, 110, fill="url(#dusk)")
    return framed(600, 288, colors, made + words(name, 24, 264, 36, 552))


def banner(name, colors, place, names):
    made = sight(880, 320, colors, place, names, 370) + box(0, 0, 520, 320, fill="url(#side)")
    shape, light = lantern(56, 64, 1.7)
    return framed(880, 320, colors, made + f'<g fill="{CREAM}" stroke="{CREAM}" stroke-width="0">{shape}</g>{light}' + words(name, 28, 150, 36, 390))


def tab(name, colors, place, names):
    made = sight(264, 104, colors, place, names[-1:], 130) + box(0, 0, 220, 104, fill="url(#side)")
    return framed(264, 104, colors, made + words(name, 14, 88, 20, 236))


def title(name):
    """Help stands right behind it, so it is no wider than its words."""
    widths = {"m": 0.95, **dict.fromkeys(" 'fijlrt", 0.33)}
    width = sum(widths.get(letter, length(letter, 0.65)) for letter in name)
    return svg(min(320, round(28 * width) + 8), 48, words(name, 4, 34, 28, 312))


# What the light of each rarity is made of, from C up; UR and LE share one.
LIGHTS = (("#6FB7F2", "#1F4C8F"), ("#E0A070", "#7A4526"), ("#E4EDF8", "#6B7C96"), ("#FFD873", "#A8742A"), ("#FFB0E8", "#6B3FB0"))
KINDS = {"STANDARD": ("#E0A070", "#7A4526"), "PREMIUM": ("#F3CF7A", "#A8742A"), "SPECIAL": ("#F0F5FC", "#7F93AE")}


def big_lantern(light, dark):
    """It hangs from a ring; the flame in it is drawn apart."""
    metal = gradient("metal", (0, dark), (0.3, light), (0.55, dark), (1, light), x1=0, x2=1, y1=0, y2=0)
    style = {"fill": "url(#metal)", "stroke": INK, "stroke_width": 3, "stroke_linejoin": "round"}
    made = dot(90, 22, 15, fill="none", stroke=INK, stroke_width=10) + dot(90, 22, 15, fill="none", stroke=light, stroke_width=5)
    made += path("M46 92H134L146 232H34Z", fill="#FFE9A8", opacity=0.28) + glow(90, 178, 26)
    made += line("M50 92L40 232M130 92L140 232M90 92V120", 8, stroke=INK) + line("M50 92L40 232M130 92L140 232M90 92V120", 3.5, stroke=light)
    made += path("M90 36L140 84Q142 94 132 94H48Q38 94 40 84Z", **style)
    made += path("M28 230H152L142 258H38Z", **style) + path("M70 232Q90 214 110 232Z", **style)
    return made, metal


def smoke(light, dark):
    """As large as a card: clouds in the colour of a rarity."""
    dice = random.Random(light)
    made = box(0, 0, 300, 420, 16, fill="url(#back)")
    for _ in range(26):
        x, y, r = dice.randint(0, 300), dice.randint(0, 420), dice.randint(24, 70)
        made += dot(x, y, r, fill=dice.choice((light, mix(light, "#FFFFFF", 0.5))), opacity=0.22)
    for y in range(40, 420, 56):
        way = [(-10, y), (70, y - dice.randint(10, 40)), (160, y + dice.randint(0, 30)), (240, y - 24), (310, y + 6)]
        made += ribbon(way, [4, 16, 8, 18, 4], fill="#FFFFFF", opacity=0.35)
    window = f'<clipPath id="window">{box(0, 0, 300, 420, 16)}</clipPath>'
    back = gradient("back", (0, mix(light, "#FFFFFF", 0.6)), (0.6, light), (1, dark), kind="radialGradient", r=0.75)
    return svg(300, 420, f'<g clip-path="url(#window)">{made}</g>', window + back, 1)


def face(light, dark, edge):
    """A button for one kind of lantern."""
    made = box(0, 4, 48, 60, 12, fill="#000000", fill_opacity=0.4)
    made += box(1, 1, 46, 58, 11, fill="url(#fill)", stroke=edge, stroke_width=2)
    return svg(48, 64, made, downwards("fill", (0, light), (1, dark)), border="14 14 16 20")


def tag(content, color):
    shape = path("M6 20L20 4H44V36H20Z", fill=color, stroke=INK, stroke_width=2.5, stroke_linejoin="round")
    return svg(48, 40, shape + dot(15, 20, 2.6, fill=INK) + content)


def signs():
    lamp, metal = big_lantern("#F3CF7A", "#A8742A")
    yield "lantern", svg(180, 270, lamp, metal)
    yield "fire", svg(48, 76, path("M24 76C4 76 -2 56 8 38C10 48 14 48 16 42C18 26 28 18 24 0C42 14 50 42 42 60Q38 76 24 76Z", fill="#FFFFFF"))
    for kind, metals in KINDS.items():
        lamp, metal = big_lantern(*metals)
        flame = path("M90 206Q66 180 90 132Q114 180 90 206Z", fill=GOLD) + path("M90 204Q78 188 90 164Q102 188 90 204Z", fill=CREAM)
        plate = box(0, 4, 104, 100, 12, fill="#000000", fill_opacity=0.4)
        plate += box(1, 1, 102, 98, 11, fill="#2E4068", stroke=metals[0], stroke_width=2)
        turn = line("M16 46A34 34 0 0 1 30 18M88 34A34 34 0 0 1 74 62", 4, stroke="#A9B7D0")
        turn += path("M22 12L36 12L31 25ZM82 68L68 68L73 55Z", fill="#A9B7D0")
        sign = group(lamp + flame, "translate(27 4) scale(.275)")
        yield f"BTN_PAYGROUP_{kind}", svg(104, 104, plate + turn + sign, metal)
    for number, colors in enumerate((("#A9CBF7", "#6FA0E0", "#E2F0FF"), ("#F3CF7A", "#D9A441", "#FFF0C4"), ("#F0F5FC", "#B4C2D8", "#FFFFFF")), 1):
        yield f"face-{number}", face(*colors)
    percent = line("M26 28L38 12", 3, stroke=INK) + dot(27, 14, 3.4, fill="none", stroke=INK, stroke_width=2.6)
    yield "sale", tag(percent + dot(37, 26, 3.4, fill="none", stroke=INK, stroke_width=2.6), "#FFB38A")
    yield "free", tag('<ellipse cx="32" cy="20" rx="6" ry="8.5" fill="none" stroke="#17152B" stroke-width="3.4"/>', "#9BE29B")
    for number, colors in enumerate(LIGHTS):
        yield f"smoke-{number}", smoke(*colors)
    shape, light = lantern(50, 24, 0.9)
    yield "none", svg(100, 48, box(0, 0, 100, 48, 3, fill="#1B2A4C") + f'<g fill="#31508A">{shape}</g>' + light, scale=1)


def all_lanterns(texts):
    """`texts` are those of each language, by what the names of its files end in."""
    for name, drawing in signs():
        yield f"summon/{name}", drawing
    for ending, known in texts.items():
        for number, (name, *look) in GROUPS.items():
            yield f"live/gacha_image/JPN/chest_group/Main_Banner_{number}{ending}", poster(known[name], *look)
            yield f"live/gacha_image/JPN/chest_group/Logo_{number}{ending}", title(known[name])
        for number, (name, *look) in PACKS.items():
            folder = f"live/gacha_image/JPN/pack/{number}"
            yield f"{folder}/BNM_{number}{ending}", banner(known[name], *look)
            yield f"{folder}/BNT_{number}{ending}", tab(known[name], *look)
