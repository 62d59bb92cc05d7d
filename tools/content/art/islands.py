"""Islands that hang before the moon: chapters of the campaign, dungeons, and the places where stages are fought. 440
wide and 320 high; what stands on one has its feet around y 176. And the floors of the tower."""
from art.looks import LOOKS, standing
from art.scenes import MOON
from art.shapes import COLORS, CREAM, GOLD, INK, box, dot, downwards, glow, group, line, mix, oval, path, svg
from art.ships import sail

WALL, ROOF, RED, LIGHT = "house", "roof", "roof-red", "lamplight"
ROCK = "M24 176L52 206 84 212 104 246 140 250 166 290 204 312 232 296 262 288 286 252 326 244 352 214 394 204 416 176Z"


def window(x, y, size=1.0):
    return box(x, y, 8 * size, 11 * size, 2 * size, fill=LIGHT)


def house(x, y, width, height, roof=ROOF):
    """Somebody is at home."""
    middle, eaves = x + width / 2, y - height
    made = path(f"M{x} {y}V{eaves}H{x + width}V{y}Z", fill=WALL)
    made += path(f"M{x - 6} {eaves}L{middle} {eaves - 0.6 * width:.0f}L{x + width + 6} {eaves}Z", fill=roof)
    return made + window(middle - 12, eaves + 10) + window(middle + 5, eaves + 10)


def tree(x, y, size=1.0):
    made = line(f"M{x} {y}v{-14 * size}", 4 * size, stroke=INK)
    return made + oval(x, y - 24 * size, round(13 * size), round(17 * size), fill="leaves")


def tent(x, y, size, color):
    """Striped, with its lamp lit."""
    cloth = path("M-34 0L-22 -34H22L34 0Z", fill=WALL) + path("M-26 -32L0 -58L26 -32Z", fill=color)
    cloth += path("M-9 -32L0 -58L9 -32Z", fill=CREAM) + path("M-12 0V-20Q0 -30 12 -20V0Z", fill=LIGHT)
    return group(cloth, f"translate({x} {y}) scale({size})")


def lighthouse():
    made = house(96, 168, 38, 34) + house(140, 176, 46, 44) + house(262, 172, 40, 36)
    made += tree(70, 172) + tree(206, 186, 1.2) + tree(326, 178) + tree(352, 172, 0.8)
    made += path("M214 168L219 62H243L248 168Z", fill=WALL) + path("M217 108H245L246.5 132H215.5Z", fill=RED)
    made += path("M211 62H251L243 38H219Z", fill=WALL) + box(223, 44, 16, 16, fill=LIGHT)
    return made + glow(231, 52, 17)


def lowmarket():
    """The ferry has moored."""
    light, dark, _, low = COLORS["NONE"]
    made = house(58, 178, 34, 28, "#4E3A6E") + house(88, 172, 42, 48, "#4E3A6E")
    made += group(standing(LOOKS["last-ferry"], light, dark, low), "translate(310 208) scale(.6)")
    (x, y), (a, b), (u, v) = (109, 100), (190, 166), (274, 70)  # a string of lights, from the roof to the mast
    made += line(f"M{x} {y}Q{a} {b} {u} {v}", 1.8, stroke=INK)
    for t in (k / 9 for k in range(1, 9)):
        near, half, far = (1 - t) ** 2, 2 * t * (1 - t), t * t
        at = x * near + a * half + u * far, y * near + b * half + v * far + 5
        made += glow(*at, 4) + dot(*at, 3.6, fill=GOLD)
    return made + tent(156, 180, 1.1, "#A58BD6") + tent(212, 188, 0.95, "#F2785C")


def caves():
    """Who knows what lies in there."""
    hill = path("M70 180L96 132 128 124 152 74 190 82 222 38 262 70 286 64 318 116 344 128 362 180Z", fill=WALL)
    hill += path("M222 38L262 70 286 64 318 116 344 128 362 180H312L296 128 262 104Z", fill="#39355F")
    mouth = path("M150 184L158 142 184 116 226 112 254 136 264 184Z", fill=INK)
    gold = glow(208, 158, 24) + path("M168 184Q178 160 194 168Q208 146 222 164Q238 160 246 184Z", fill=GOLD)
    gold += dot(194, 176, 4, fill=CREAM) + dot(222, 175, 4, fill=CREAM) + dot(208, 165, 3.4, fill="#F2785C")
    lamp = line("M134 188V138", 4, stroke=INK) + box(127, 118, 14, 20, 2, fill=INK)
    lamp += box(130, 121, 8, 14, fill=LIGHT) + glow(134, 128, 10)
    return tree(92, 178, 1.1) + hill + mouth + gold + lamp + tree(340, 182, 1.2) + tree(372, 176, 0.8)


def cottage():
    made = path("M258 90V40H280V110Z", fill=INK) + path("M150 178V112H286V178Z", fill=WALL)
    made += path("M128 116L218 40 308 116Z", fill=RED) + path("M172 178V142Q188 126 204 142V178Z", fill=LIGHT)
    return made + window(236, 126, 2.4) + tree(112, 180, 1.7) + tree(326, 184, 1.4)


def boat():
    sails = sail(224, 22, 146, 92, INK)[1] + sail(212, 38, 146, -78, INK)[1]
    return line("M218 176V14", 9, stroke=INK) + sails + path("M110 150H330L300 196H146Z", fill="#7A5436")


def tower():
    made = path("M172 178L184 74H256L268 178Z", fill=WALL)
    made += path("M162 76V36h24v18h20V36h28v18h20V36h24v40Z", fill=INK) + window(210, 90, 2.2)
    return made + path("M204 178V146Q220 128 236 146V178Z", fill=LIGHT) + tree(130, 182, 1.4)


def keep():
    made = path("M110 178V74H158V178ZM282 178V74H330V178Z", fill=WALL) + path("M150 178V106H290V178Z", fill=INK)
    made += path("M94 78L134 6 174 78ZM266 78L306 6 346 78Z", fill=RED)
    made += line("M220 106V36", 7, stroke=INK) + path("M223 36L282 54L223 74Z", fill="brass")
    return made + path("M196 178V148Q220 122 244 148V178Z", fill=LIGHT) + window(126, 100, 2) + window(298, 100, 2)


# The colour of its ground, and what stands there. The game knows the places of stages by these names.
CHAPTERS = {"chapter-1": ("#5B8F6B", lighthouse), "chapter-2": ("#7D7296", lowmarket), "dungeons": ("#5E7FA0", caves)}
STAGES = {
    "stage_bottom": ("#5B8F6B", cottage),
    "stage_bottom02": ("#5E86A6", boat),
    "stage_bottom03": ("#6A6392", tower),
    "stage_bottom04": ("#7C587E", keep),
}


def island(ground, things, scale):
    night = mix(ground, "#1B2A4C", 0.6)
    made = dot(220, 100, 96, fill="#FBEBC6", opacity=0.14) + dot(220, 100, 86, fill="url(#moon)")
    made += path(ROCK, fill="url(#rock)")
    made += line("M84 212L150 206 166 290M262 288L246 214 326 244M204 312L196 216", 3, stroke="#000000", opacity=0.25)
    made += oval(220, 176, 198, 34, fill="url(#ground)")
    made += line("M24 180Q60 216 220 213T416 180", 4, stroke="#000000", opacity=0.2) + things()
    shades = downwards("rock", (0, mix(ground, "#35305A", 0.8)), (1, "#15142C")) + downwards("ground", (0, ground), (1, night))
    return svg(440, 320, made, MOON + shades, scale)


def floor(is_lit, is_won):
    """Of the tower: they stand one upon another, so that they make one."""
    light, stone = ("lamplight", "#3B3663") if is_lit else ("doorway", "#242143")
    seams = "M10 34H222M10 60H222M52 10V34M118 10V34M176 10V34M86 34V60M150 34V60M200 34V60M52 60V88M118 60V88M176 60V88"
    made = path("M10 8H222V88H10Z", fill=stone) + line(seams, 2, stroke=INK, opacity=0.3)
    made += box(2, 0, 228, 10, 3, fill="stone" if is_lit else "#4A466E") + box(2, 7, 228, 3, fill=INK, opacity=0.4)
    for x in (20, 54):
        made += (glow(x + 11, 50, 12) if is_lit else "") + path(f"M{x} 74V42Q{x + 11} 20 {x + 22} 42V74Z", fill=light)
        made += line(f"M{x + 11} 34V74M{x} 54H{x + 22}", 2.4, stroke=stone)
    if is_won:
        made += line("M90 74V28", 3, stroke=INK) + path("M91 28L110 34 91 41Z", fill="brass")
    return svg(232, 88, made)


def all_islands():
    for islands, scale in ((CHAPTERS, 2), (STAGES, 0.8)):
        for name, (ground, things) in islands.items():
            yield name, island(ground, things, scale)
    for number, how in enumerate(((True, False), (True, True), (False, False))):  # here, below, above
        yield f"floor-{number}", floor(*how)
