#!/usr/bin/python3
"""Draws the revolver and the gatling gun in their moving parts. They point to the right; parts of one gun lie on the same canvas."""
from props import *

STEELY = ('#7C8287', '#4B5156', '#B3BABD')
FIRE = ('#F08A3C', '#C4532A', '#F8C860')


# ---------------------------------------------------------------- revolver, 216 x 140; it is held at 44, 92
def frame():
    grip = 'M44 52 C40 74 26 92 16 116 C20 130 46 134 56 126 C58 106 68 92 82 78 Z'
    return g(
        path('M78 74 C80 106 118 106 116 70', stroke=INK, stroke_width=17, stroke_linecap='round'), path('M78 74 C80 106 118 106 116 70', stroke=BRASS[0], stroke_width=6, stroke_linecap='round'),
        heavy(grip, 'oak', path('M52 66 C44 84 34 100 28 118 M66 72 C56 86 48 104 44 122', stroke=OAK[1], stroke_width=4), w=6, lit=5, dark=7), bolt(43, 104, 7.5, 'brass', 20, 4),
        heavy('M196 14 L208 14 L204 30 H190 Z', STEELY, w=5, lit=3, dark=3),
        heavy('M126 54 H184 V66 H126 Z', STEELY, w=5.500, lit=3, dark=5), heavy('M120 26 H206 Q210 26 210 31 V49 Q210 54 206 54 H120 Z', STEELY, path('M126 45 H204', stroke=STEELY[1], stroke_width=3), w=6, lit=5, dark=6),
        heavy('M40 52 C40 34 52 24 66 22 H136 V68 H116 L110 78 H66 C50 78 42 68 40 52 Z', STEELY, w=6, lit=5, dark=7), path('M74 27 H124 V74 H74 Z', '#1C0E05'),
        bolt(126, 60, 5, STEELY, 0, 3.500))


def cylinder(step):
    """A third of the way from one chamber to the next with each step."""
    d = box(73, 22, 52, 54, 9, 2, .5)
    grooves = []
    for a in range(-90 + step * 20, 91 + step * 20, 60):
        if -80 < a < 80:
            y, h = 49 + 25 * math.sin(math.radians(a)), 5.2 * math.cos(math.radians(a)) + 1.2
            grooves.append(f'M125 {y - h:.1f} H98 Q89 {y - h:.1f} 89 {y:.1f} Q89 {y + h:.1f} 98 {y + h:.1f} H125 Z')
    return heavy(d, ('#8E9499', '#596065', '#C6CCCE'), path(' '.join(grooves), INK), path('M83 16 V82', stroke='#596065', stroke_width=4), w=5.500, lit=5, dark=8)


def hammer():
    """Turns by -32 degrees to be cocked."""
    return heavy('M56 52 L48 26 L34 18 L40 8 L60 18 L70 46 Z', STEELY, path('M37 12 l8 4 M34 17 l8 4', stroke=INK, stroke_width=2.500), w=5.500, lit=3, dark=4)


def trigger():
    return heavy('M92 70 L104 72 C102 82 98 90 90 96 L85 92 C91 86 93 78 92 70 Z', BRASS, w=4.500, lit=2, dark=3)


def crane():
    """The arm on which the cylinder swings out."""
    return heavy('M122 60 H134 V104 H110 V94 H122 Z', STEELY, w=5.500, lit=3, dark=4)


def bullet_():
    """A cartridge, 52 x 24."""
    return g(solid('M32 4 C42 4 47 8 49 12 C47 16 42 20 32 20 Z', ('#C86B3C', '#8E4322', '#E8955F'), w=3.500, lit=2, dark=4), solid('M34 3.500 V20.500 H9 V22 H3 V2 H9 V3.500 Z', 'brass', path('M9 0 V24', stroke=INK, stroke_width=2.500), w=3.500, lit=2.500, dark=5))


def flash(r, seed=3, tail=1.9, points=9):
    """Fire that comes out of a barrel at 0 0, to the right."""
    q = random.Random(seed)

    def burst_(k):
        pts = []
        for i in range(points * 2):
            a = i * 180 / points
            far = 1 if i % 2 == 0 else .42
            x, y = math.cos(math.radians(a)) * r * far * k, math.sin(math.radians(a)) * r * far * .74 * k
            if x > 0:
                x *= tail if i % 2 == 0 else 1.25
            pts.append((x + q.uniform(-2, 2) + r * .5, y + q.uniform(-2, 2)))
        return poly(pts)
    return g(path(burst_(1.1), FIRE[1], stroke=INK, stroke_width=5, stroke_linejoin='round'), path(burst_(.82), FIRE[2]), path(burst_(.5), '#FFF4D8'))


# ---------------------------------------------------------------- gatling gun, seen from behind and above; 340 x 150, it turns round 96, 75
def barrels(step):
    """Six barrels round an axle, of which three or four are seen."""
    out = []
    rows = sorted(((math.cos(math.radians(a)), math.sin(math.radians(a))) for a in range(step * 20 - 90, step * 20 + 271, 60)), key=lambda p: p[0])
    for depth, s in rows:
        y = 75 + 26 * s
        if depth > -.6:
            tone = STEELY if depth > .1 else DARK
            out.append(heavy(f'M150 {y - 9:.1f} H318 V{y + 9:.1f} H150 Z', tone, w=5, lit=4, dark=5))
            out.append(path(ell(318, y, 3.500, 8.500), INK))
    ring = lambda x, w, h: heavy(box(x, 75 - h, w, 2 * h, 6, int(x), .5), 'brass', w=5.500, lit=4, dark=6)
    return g(*out, ring(208, 16, 40), ring(286, 20, 41))


def housing():
    """Drum, magazine and crank."""
    return g(path('M38 75 H14 V30', stroke=INK, stroke_width=17, stroke_linecap='round', stroke_linejoin='round'), path('M38 75 H14 V30', stroke=STEELY[0], stroke_width=7, stroke_linecap='round', stroke_linejoin='round'), heavy(box(3, 8, 22, 34, 9, 4, .5), 'oxblood', w=5.500, lit=3, dark=5),
             heavy('M44 44 C34 54 34 96 44 106 H150 Q164 102 166 92 V58 Q164 48 150 44 Z', 'brass', path('M62 30 V120 M140 30 V120', stroke=BRASS[1], stroke_width=5), *[path(ell(x, y, 3, 3), INK) for x in (54, 148) for y in (54, 96)], w=7, lit=6, dark=12),
             heavy(box(74, 50, 54, 50, 7, 6, .6), 'oxblood', path(star(101, 75, 18, .45), BRASS[0]), w=6, lit=4, dark=6))


def mount():
    """The carriage, 360 x 230; the gun turns on its pin at 180, 62."""
    def wheel(s):
        spokes = ' '.join(P('M', 0, 0, 'L', 24 * math.cos(math.radians(a)), 82 * math.sin(math.radians(a))) for a in range(0, 360, 36))
        return move(180 + s * 128, 118, path(ell(0, 0, 30, 88), '#3A2010', stroke=INK, stroke_width=24), path(ell(0, 0, 30, 88), stroke=OAK[0], stroke_width=13), path(arc(0, 0, 32, 150, 290, 90), stroke=OAK[2], stroke_width=5),
                    path(spokes, stroke=INK, stroke_width=14), path(spokes, stroke=OAK[0], stroke_width=6), bolt(0, 0, 15, 'brass', 30, 6))
    return g(heavy('M60 104 H300 V132 H60 Z', 'oak', path('M80 118 H280', stroke=OAK[1], stroke_width=4), w=7, lit=5, dark=8), wheel(-1), wheel(1),
             heavy('M118 84 H242 L262 216 H98 Z', 'oak', path('M150 90 L138 210 M210 90 L222 210', stroke=OAK[1], stroke_width=5), w=7, lit=6, dark=10),
             heavy(box(134, 130, 92, 66, 8, 4, .6), 'felt', w=6, lit=4, dark=7), *[f'<g transform="translate({x} 188) rotate(-90) scale(.95)">{bullet_()}</g>' for x in (143, 169, 195)],
             heavy('M132 62 A48 48 0 0 1 228 62 V98 H132 Z', DARK, w=7, lit=5, dark=8), bolt(180, 62, 17, 'brass', 45, 6))


if __name__ == '__main__':
    V, S_ = (216, 140), 'on the canvas of the revolver'
    prop('revolver-frame', *V, frame(), 'Revolver: barrel, frame and grip', (44, 92))
    for i in range(3):
        prop(f'revolver-cylinder-{i + 1}', *V, cylinder(i), f'Revolver: cylinder, turned by {i * 20} degrees, {S_}', (99, 49))
    prop('revolver-hammer', *V, hammer(), f'Revolver: hammer, {S_}', (60, 44))
    prop('revolver-trigger', *V, trigger(), f'Revolver: trigger, {S_}', (98, 70))
    prop('revolver-crane', *V, crane(), f'Revolver: crane, shows while the cylinder hangs out, {S_}', (128, 62))
    prop('revolver-bullet', 52, 24, bullet_(), 'Revolver: cartridge', (26, 12))
    prop('revolver-flash', 190, 120, move(20, 60, flash(54)), 'Revolver: fire at the muzzle', (12, 60))
    V, S_ = (340, 150), 'on the canvas of the gatling gun'
    prop('gatling-housing', *V, housing(), f'Gatling gun: drum, magazine and crank, {S_}', (96, 75))
    for i in range(3):
        prop(f'gatling-barrels-{i + 1}', *V, barrels(i), f'Gatling gun: barrels, turned by {i * 20} degrees, {S_}', (96, 75))
    prop('gatling-mount', 360, 230, mount(), 'Gatling gun: carriage', (180, 62))
    prop('gatling-flash', 240, 170, move(24, 85, flash(76, 8, 1.7, 11)), 'Gatling gun: fire at the muzzles', (14, 85))
