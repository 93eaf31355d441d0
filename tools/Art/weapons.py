"""Pictures on the action cards: what bangs, cuts and hits."""
from brush import *


def bullet(x, y, turn=0, k=1):
    """A cartridge upright, 24 x 84."""
    b, sh, li = C['brass']
    return put(x, y, solid('M-12 -12 C-12 -30 -6 -40 0 -44 C6 -40 12 -30 12 -12 Z', ('#C86B3C', '#8E4322', '#E8955F'), w=5, lit=3, dark=5),
               solid('M-13 -14 H13 V36 H15 V44 H-15 V36 H-13 Z', 'brass', path('M-16 34 H16', stroke=INK, stroke_width=4), w=5, lit=3, dark=5), turn=turn, k=k)


def arrow(x, y, turn, k=1):
    """Its flint head points down, 180 long."""
    feather = lambda s: solid(f'M0 -92 L{s * 17} -104 V-62 L0 -48 Z', 'oxblood' if s < 0 else 'cream', w=5, lit=2, dark=3)
    return put(x, y, rods(['M0 -84 V56'], 'oak', 9, 5), feather(-1), feather(1),
               solid('M0 96 L-19 54 L-6 60 H6 L19 54 Z', STEEL, path('M0 96 V50 H30 V96 Z', STEEL[1]), w=6, lit=3, dark=0),
               path('M-7 50 H7 M-7 42 H7', stroke=C['cream'][0], stroke_width=5), turn=turn, k=k)


def sure_as_gun():
    iron = C['iron']
    return scene(
        burst('felt', 96, 150),
        solid('M-56 -14 C-52 12 -64 38 -90 66 Q-76 86 -50 84 C-36 56 -30 34 -16 8 Z', 'oak', path('M-62 40 a6 6 0 1 0 .1 0 Z', C['brass'][2], stroke=INK, stroke_width=4)),
        rods(['M-18 10 C-14 44 26 38 20 2'], 'brass', 6, 5), path('M-2 8 Q-6 20 4 26', stroke=INK, stroke_width=7, stroke_linecap='round'),
        solid('M-58 -40 L-80 -58 L-70 -70 L-42 -48 Z', STEEL, w=6),
        solid('M84 -48 V-60 H96 V-46 Z', STEEL, w=5, dark=2),
        solid('M14 -22 H70 V-6 H14 Z', iron, w=6), solid('M10 -48 H104 V-20 H10 Z', iron),
        solid('M-62 -40 Q-58 -56 -40 -56 H16 V4 L6 12 H-46 Q-68 2 -62 -40 Z', iron),
        solid(box(-36, -50, 44, 50, 8, 2, 1), STEEL, path('M-40 -33 H4 M-40 -16 H4', stroke=INK, stroke_width=6), w=6),
        x=120, y=146, k=.86, turn=-24)


def winchester():
    return scene(
        burst('rust', 124, 138, 12),
        rods(['M4 18 C6 50 -44 52 -40 16'], 'brass', 7, 5), path('M-16 14 Q-22 24 -14 32', stroke=INK, stroke_width=6, stroke_linecap='round'),
        solid('M-122 -8 L-116 42 C-84 38 -60 20 -28 16 V-16 C-60 -18 -84 -16 -122 -8 Z', 'oak', path('M-128 -20 H-112 L-106 50 H-126 Z', STEEL[0])),
        solid('M-38 -16 L-54 -30 L-44 -38 L-24 -20 Z', STEEL, w=6),
        solid('M20 -18 H124 V-2 H20 Z', 'iron'), solid('M60 0 H112 V12 H60 Z', 'iron', w=6, dark=4),
        solid('M110 -18 V-30 H120 V-18 Z', STEEL, w=5, dark=2),
        solid('M18 -10 H72 V15 H18 Z', 'oak'),
        solid('M-34 -20 H24 V18 H-34 Z', 'brass', path(star(-6, -1, 12, .45), C['leather'][0])),
        solid('M66 -22 H78 V18 H66 Z', 'brass', w=5, lit=3, dark=4),
        x=110, y=148, turn=-57, k=.94)


def persuader():
    """Knuckles of brass."""
    rings = [(-63, 2), (-22, -12), (22, -12), (63, 2)]
    holes = ' '.join(P('M', x, y - 15, 'a', 15, 17, 0, 1, 1, -.1, 0, 'Z') for x, y in rings)
    d = ('M-92 4 C-92 -30 -62 -38 -44 -28 C-36 -48 -8 -50 0 -34 C8 -50 36 -48 44 -28 C62 -38 92 -30 92 4 C92 20 82 30 70 32 C64 44 54 48 48 50 '
         'C50 62 56 66 56 76 Q0 96 -56 76 C-56 66 -50 62 -48 50 C-54 48 -64 44 -70 32 C-82 30 -92 20 -92 4 Z')
    return scene(
        burst('oxblood', 124, 130, 16),
        solid(d, 'brass', path(star(0, 56, 17, .45), C['leather'][0]), lit=6, dark=9),
        path(holes, C['oxblood'][1], stroke_width=6, **S),
        *[path(arc(x, y + 2, 20, 200, 290), stroke=C['cream'][2], stroke_width=4, stroke_linecap='round') for x, y in rings],
        y=128, k=.94, turn=-10)


def explosive_barrel():
    staves = path('M-32 -90 Q-46 0 -32 90 M0 -90 V90 M32 -90 Q46 0 32 90', stroke=C['oak'][1], stroke_width=5)
    hoop = lambda y, w: solid(f'M{-w} {y} Q0 {y + 12} {w} {y} V{y + 16} Q0 {y + 28} {-w} {y + 16} Z', STEEL, w=6, lit=3, dark=4)
    return scene(
        g(burst(('#E58A45', '#B35A24', '#F8CB74'), 150, 60, 16), shelf('leather', 208)),
        rods(['M0 -66 C-4 -96 26 -104 38 -82'], 'cream', 5, 4.5),
        path(star(42, -78, 30, .42, 8), C['rust'][0], stroke_width=6, **S), path(star(42, -78, 17, .45, 8), '#FFF0C0'),
        solid('M-50 -66 Q-82 4 -50 76 Q0 90 50 76 Q82 4 50 -66 Q0 -54 -50 -66 Z', 'oak', staves, lit=6, dark=10),
        solid(ell(0, -66, 50, 12), 'leather', w=6, dark=4), hoop(-48, 58), hoop(48, 61),
        solid('M-50 -17 Q0 -5 50 -17 V32 Q0 44 -50 32 Z', 'oxblood', text_mid('TNT', 0, 13, 44, C['cream'][2], 'Title', track=3), w=6),
        x=114, y=148, k=.9)


def ammo_belt():
    across = []
    for i in range(6):
        x = -100 + i * 40
        across.append(bullet(x, x * x * -.0022 + 4, -x * .24))
    band = lambda y, h: f'M-130 {y - 34} Q0 {y + 22} 130 {y - 34} V{y - 34 + h} Q0 {y + 22 + h} -130 {y - 34 + h} Z'
    return scene(
        burst('dusk', 124, 200, 18),
        solid(band(-2, 54), 'leather', path('M-130 -28 Q0 28 130 -28 M-130 10 Q0 66 130 10', stroke=ROPE[0], stroke_width=3, stroke_dasharray='8 6'), lit=5, dark=6),
        *across, solid(band(12, 20), 'oak', w=6, lit=3, dark=4),
        y=158, turn=-16, k=1.2)


def rain_of_arrows():
    streak = path('M60 30 L30 96 M204 90 L170 166 M100 150 L70 216 M226 170 L206 214', stroke=C['dusk'][2], stroke_width=7, stroke_linecap='round')
    return g(path(ALL, C['dusk'][0]), path('M20 20 H230 V92 Q120 130 20 80 Z', C['dusk'][1]), streak,
             arrow(74, 112, 24, .74), arrow(184, 158, 24, .74), arrow(124, 138, 24, 1.02))


def bulls_eye():
    rings = [path(ell(0, 0, r, r), col) for r, col in ((80, C['oxblood'][2]), (62, C['cream'][0]), (44, C['oxblood'][2]), (25, C['cream'][0]))]
    knife = put(0, 0, solid('M0 2 L-13 -34 V-62 H13 V-34 Z', STEEL, path('M0 10 V-70 H20 V10 Z', STEEL[1]), w=6, dark=0), solid(box(-22, -74, 44, 13, 5, 2, 0), 'brass', w=6, dark=3),
                solid(box(-12, -126, 24, 54, 9, 3, 1), 'leather', path('M-14 -112 L14 -104 M-14 -97 L14 -89', stroke=C['brass'][0], stroke_width=5), w=6), turn=42)
    return scene(
        land('#F2C477', '#D08B48', '#9C5A2A', 166),
        rods(['M-34 60 L-56 116', 'M34 60 L56 116'], 'oak', 13),
        solid(ell(0, 0, 84, 84), 'cream', *rings, path(ell(0, 0, 11, 11), INK), path('M70 -80 Q76 60 -60 76 L0 100 L120 60 V-80 Z', INK, opacity=.16), lit=0, dark=0, w=8),
        path('M4 8 L44 24 L30 40 Z', INK, opacity=.3), knife,
        x=112, y=150, k=.86)


def brawl():
    finger = lambda x, y, h: solid(box(x, y, 33, h, 14, int(x) + 90, 1), SKIN, path(f'M{x + 6} {y + 26} q10 5 20 0', stroke=SKIN[1], stroke_width=4, stroke_linecap='round'), w=6, lit=5, dark=6)
    return scene(
        burst('rust', 124, 124, 12),
        path(star(0, -10, 112, .7, 11), C['brass'][2], stroke_width=7, **S),
        solid('M-40 50 H44 L52 130 H-48 Z', SKIN), solid('M-52 78 Q2 66 58 78 L66 140 H-60 Z', 'dusk', path('M-60 94 Q2 82 64 94', stroke=C['dusk'][1], stroke_width=5)),
        solid('M-64 -20 C-70 30 -56 62 -34 66 H40 C62 60 70 30 66 -20 Z', SKIN),
        finger(-66, -48, 70), finger(-33, -58, 80), finger(0, -57, 78), finger(33, -46, 66),
        solid('M-66 10 C-70 -4 -50 -8 -40 2 C-24 12 0 8 12 16 C24 26 16 44 0 44 C-24 46 -58 40 -66 10 Z', SKIN, path('M0 18 q14 4 8 18', stroke=SKIN[1], stroke_width=4, stroke_linecap='round'), w=6, dark=5),
        y=134, k=.86, turn=-8)


PICTURES = {'SureAsGun': sure_as_gun, 'Winchester': winchester, 'Persuader': persuader, 'ExplosiveBarrel': explosive_barrel,
            'AmmoBelt': ammo_belt, 'RainOfArrows': rain_of_arrows, 'BullsEye': bulls_eye, 'Brawl': brawl}
