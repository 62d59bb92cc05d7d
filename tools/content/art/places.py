"""What lies behind the figures, far away: a place for each faction, 300 wide, in one colour and with its lights. At
y 270 the sea of clouds begins."""

from art.shapes import CREAM, GOLD, dot, line, oval, path, ribbon

WIDTH = 300


def row_of(make, step, ends=(0, WIDTH)):
    return "".join(make(x) for x in range(ends[0], ends[1] + step, step))


def lamplighters(dice):
    """Lighthouses, one behind the other."""
    made = ""
    for x in (28, 118, 262):
        h, w = dice.randint(90, 150), dice.randint(9, 14)
        made += path(
            f"M{x - w} 300L{x - w * 0.6:.0f} {300 - h}H{x + w * 0.6:.0f}"
            f"L{x + w} 300ZM{x - w} {296 - h}H{x + w}V{300 - h}H{x - w}Z"
            f"M{x - w * 0.6:.0f} {278 - h}H{x + w * 0.6:.0f}V{298 - h}"
            f"H{x - w * 0.6:.0f}ZM{x - w} {280 - h}L{x} {266 - h}L{x + w} {280 - h}Z"
        )
        made += dot(x, 288 - h, 4.5, fill=GOLD) + dot(x, 288 - h, 14, fill=GOLD, opacity=0.25)
    return made


def anvil(dice):
    """Roofs and chimneys that smoke."""
    made = ""
    for x in range(-10, 310, 44):
        h, w = dice.randint(36, 92), dice.randint(38, 52)
        made += path(f"M{x} 300V{300 - h}L{x + w / 2:.0f} {284 - h}L{x + w} {300 - h}V300Z")
        if dice.random() < 0.6:
            c = x + w * 0.7
            made += path(f"M{c:.0f} 300V{250 - h}H{c + 10:.0f}V300Z") + ribbon(
                [(c + 5, 248 - h), (c + 16, 226 - h), (c + 2, 204 - h), (c + 22, 178 - h)], [3, 6, 8, 3], opacity=0.6
            )
        made += "".join(
            path(f"M{x + 12 + 12 * k} {312 - h}h5v8h-5Z", fill=GOLD) for k in range(2) if dice.random() < 0.7
        )
    return made


def sails(dice):
    made = ""
    for x in (34, 100, 206, 274):
        h, w = dice.randint(80, 150), dice.choice((-1, 1)) * dice.randint(26, 40)
        made += (
            line(f"M{x} 300V{290 - h}", 3)
            + path(f"M{x} {294 - h}Q{x + w} {300 - h / 2:.0f} {x + w * 0.8:.0f} 286L{x} 288Z")
            + path(f"M{x - 26} 292Q{x} 304 {x + 26} 290L{x + 18} 312H{x - 18}Z")
        )
    return made


def walls(dice):
    """Towers with flags."""
    made = path("M-10 300V250" + "".join("h12v-8h10v8" for _ in range(15)) + "V300Z")
    for x in (30, 150, 270):
        h = dice.randint(90, 140)
        made += (
            path(f"M{x - 18} 300V{300 - h}h8v8h6v-8h8v8h6v-8h8V300Z")
            + line(f"M{x} {300 - h}V{262 - h}", 2.4)
            + path(f"M{x} {262 - h}l26 7l-26 8Z")
        )
    return made


def orchard(dice):
    """Islands with trees, hanging in the air."""
    made = ""
    for x, y, w in ((40, 150, 44), (254, 118, 40), (226, 232, 58), (70, 250, 64)):
        made += path(
            f"M{x - w} {y}Q{x} {y - 14} {x + w} {y}Q{x + w * 0.4:.0f} {y + w * 0.5:.0f} {x} {y + w * 0.9:.0f}"
            f"Q{x - w * 0.4:.0f} {y + w * 0.5:.0f} {x - w} {y}Z"
        )
        for k in range(4):
            tx, r = x - w * 0.6 + k * w * 0.4, dice.randint(9, 15)
            made += dot(tx, y - r - 5, r) + line(f"M{tx:.0f} {y}v-12", 3)
    return made


def market(dice):
    """Strings of lights over crooked roofs."""
    made = row_of(
        lambda x: path(
            f"M{x - 6} 310V{262 - dice.randint(0, 40)}L{x + 14} {236 - dice.randint(0, 26)}"
            f"L{x + 40} {266 - dice.randint(0, 20)}V310Z"
        ),
        38,
    )
    for y, sag in ((92, 40), (146, 34)):
        made += line(f"M-6 {y}Q150 {y + 2 * sag} 306 {y - 8}", 1.8)
        for k in range(1, 9):
            t = k / 9
            x, ly = 300 * t, y * (1 - t) ** 2 + 2 * (y + 2 * sag) * t * (1 - t) + (y - 8) * t * t
            made += dot(x, ly + 9, 5, fill=GOLD) + dot(x, ly + 9, 11, fill=GOLD, opacity=0.22)
    return made


def charts(dice):
    """Domes, and lines between the stars."""
    made = path("M30 300V240Q70 190 110 240V300ZM200 300V252Q232 214 264 252V300Z") + path(
        "M62 214L30 180L38 174L74 208Z"
    )
    stars = [(dice.randint(10, 290), dice.randint(16, 150)) for _ in range(9)]
    stars.sort()
    made += line("M" + "L".join(f"{x} {y}" for x, y in stars), 1.4, stroke=CREAM, opacity=0.55)
    return made + "".join(dot(x, y, 3, fill=CREAM) for x, y in stars)


def wreckers(dice):
    """Ships that came too close, and what is left of them."""
    made = ""
    for x, side, y in ((66, 1, 262), (236, -1, 244)):
        keel = path("M-74 50L-58 -6Q0 26 70 -22L84 -30L66 50Z")
        ribs = "".join(
            ribbon([(k, 12), (k - 5, -24 - h), (k + 9, -52 - h)], [7, 5, 2])
            for k, h in ((-50, 0), (-30, 8), (-8, 4), (14, 12), (38, 6))
        )
        mast = line("M-12 8L-40 -128", 4.5) + path("M-38 -118Q10 -112 20 -60L2 -72L-6 -52L-24 -62Z", opacity=0.8)
        made += f'<g transform="translate({x} {y}) scale({side} 1)">{keel}{ribs}{mast}</g>'
    return made


def belfries(dice):
    made = ""
    for x, h in ((40, 150), (150, 104), (258, 168)):
        made += path(
            f"M{x - 18} 300V{300 - h}Q{x - 18} {278 - h} {x} {262 - h}Q{x + 18} {278 - h} {x + 18} {300 - h}V300Z"
        ) + line(f"M{x} {262 - h}v-14", 2.6)
        made += dot(x, 244 - h, 4.5)
        made += path(f"M{x - 9} {330 - h}V{312 - h}Q{x} {298 - h} {x + 9} {312 - h}V{330 - h}Z", fill=GOLD, opacity=0.9)
    return made + row_of(lambda x: path(f"M{x} 300V278L{x + 15} 266L{x + 30} 278V300Z"), 30)


def weather(dice):
    """Nothing but air, and that is enough."""
    made = ""
    for y in (70, 128, 190, 242):
        x = dice.randint(-50, 20)
        while x < 300:
            w = dice.randint(60, 120)
            made += ribbon(
                [(x, y), (x + w * 0.5, y - 12), (x + w, y - 2), (x + w + 16, y - 20), (x + w - 2, y - 26)],
                [2, 7, 9, 6, 2],
                opacity=0.65,
            )
            x += w + dice.randint(30, 70)
    return made


def ferrymen(dice):
    """Chains that hang from the moon."""
    made = ""
    for x, lean in ((44, 12), (112, -8), (206, 10), (268, -14)):
        made += "".join(
            oval(x + lean * k / 9, -4 + 19 * k, 5 if k % 2 else 2.6, 11, fill="none", stroke_width=3)
            for k in range(dice.randint(9, 17))
        )
    return made


PLACES = {
    "Olympos": lamplighters,
    "Titan": anvil,
    "Moerae": sails,
    "Amshaspand": walls,
    "AsgardGods": orchard,
    "Van": market,
    "Norns": charts,
    "Ragnarok": wreckers,
    "Heliopolis": belfries,
    "TuathaDeDanann": weather,
    "BadhbhCatha": ferrymen,
    "None": lambda dice: "",
}
