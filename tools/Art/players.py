#!/usr/bin/python3
"""Draws the pictures that players choose for themselves: one bold thing each, which still reads at the size of a chip."""
from brush import *

LINE = dict(stroke=INK, stroke_linejoin='round', stroke_linecap='round')


def thing(d, tone, *marks, w=7):
    """A shape with its three tones; the marks lie on it and are cut off by its line."""
    b, sh, li = tones(tone)
    return g(path(d, INK, stroke_width=w, transform='translate(1 2)', **LINE), within(d, path(d, b), *marks), path(d, stroke_width=w, **LINE))


def tile(tone, *things):
    """The picture's ground, in two tones like lamplight on a wall."""
    b, sh, li = tones(tone)
    shape = box(8, 7, 83, 83, 18, 4, .5)
    return g(path(shape, INK, stroke_width=12, transform='translate(1 3)', **LINE), within(shape, path(shape, b), path(ell(42, 40, 40, 40), li, opacity=.55)),
             path(shape, stroke_width=12, **LINE), g(*things, transform='translate(7 6.5) scale(.85)'),
             path(shape, stroke=C['brass'][2], stroke_width=4.5, stroke_linejoin='round'))


def stranger():
    b, sh, li = C['dusk']
    return tile('common', thing('M17 88 C18 66 34 62 50 62 C66 62 82 66 83 88 Z', 'dusk', path('M66 60 H90 V92 H70 Z', sh), w=6),
                thing('M34 42 H66 C68 62 60 70 50 70 C40 70 32 62 34 42 Z', C['dusk'], path('M56 40 H70 V72 H52 C58 66 60 54 56 40 Z', sh), w=6),
                thing('M14 44 C24 38 30 40 33 38 C34 20 40 16 50 20 C60 16 66 20 67 38 C70 40 76 38 86 44 C76 54 24 54 14 44 Z', 'dusk',
                      path('M56 18 H90 V54 H50 C62 48 62 30 56 18 Z', sh), w=6))


def badge():
    tips = [(50 + 32 * math.cos(math.radians(a)), 50 + 32 * math.sin(math.radians(a))) for a in range(-90, 270, 72)]
    return tile('oxblood', path(star(50, 50, 33, .48), INK, stroke_width=16, **LINE), *[path(ell(x, y, 6.5, 6.5), INK, stroke_width=4, **LINE) for x, y in tips],
                path(star(50, 50, 33, .48), C['brass'][0], stroke=C['brass'][0], stroke_width=4, stroke_linejoin='round'),
                path('M50 50 L50 17 L57.5 40 Z M50 50 L82 40 L64 54 Z M50 50 L31 77 L34.5 55 Z', C['brass'][2]), *[path(ell(x, y, 5, 5), C['brass'][2]) for x, y in tips],
                path(ell(50, 50, 6, 6), C['brass'][1]))


def horseshoe():
    d = 'M27 80 C14 58 16 18 50 18 C84 18 86 58 73 80 L59 75 C68 56 66 35 50 35 C34 35 32 56 41 75 Z'
    holes = [(29, 62), (29, 44), (39, 30), (61, 30), (71, 44), (71, 62)]
    return tile('dusk', thing(d, STEEL, path('M58 18 C88 20 86 58 76 84 L66 78 C78 56 76 30 58 18 Z', STEEL[1]), path('M22 60 C18 38 28 23 44 22 C32 28 25 42 27 62 Z', STEEL[2])),
                *[path(ell(x, y, 3.2, 3.2), INK) for x, y in holes])


def cactus():
    arm = 'M42 84 V62 H34 C24 62 20 54 20 44 C20 36 31 36 31 44 C31 49 34 50 42 50 V28 C42 14 60 14 60 28 V56 C68 56 70 54 70 47 C70 39 81 39 81 47 C81 60 76 67 60 67 V84 Z'
    return tile(('#D98A52', '#B56A3A', '#E9AC70'), thing(arm, 'sage', path('M54 12 H90 V90 H53 Z M20 53 C24 62 34 58 42 58 V66 H20 Z', C['sage'][1])),
                path('M49 30 V36 M49 46 V52 M49 66 V72 M26 45 V49', stroke='#F6E7C4', stroke_width=4, stroke_linecap='round'))


def skull():
    d = 'M50 86 C42 86 39 78 38 68 C32 62 31 54 33 46 C22 46 13 38 12 20 C20 31 28 33 38 33 Q50 28 62 33 C72 33 80 31 88 20 C87 38 78 46 67 46 C69 54 68 62 62 68 C61 78 58 86 50 86 Z'
    return tile('felt', thing(d, 'cream', path('M56 30 L90 18 V50 H66 L60 90 H52 Z', C['cream'][1])), path('M37 50 L47 53 L43 60 C38 60 36 56 37 50 Z M63 50 L53 53 L57 60 C62 60 64 56 63 50 Z M46 74 L48 80 M54 74 L52 80', INK, stroke=INK, stroke_width=3, stroke_linejoin='round', stroke_linecap='round'))


def boot():
    d = 'M34 16 H62 L60 50 C62 58 80 58 83 72 V80 H56 L50 74 L46 80 H30 C32 62 36 50 34 16 Z'
    return tile('teal', thing(d, 'oak', path('M52 14 H66 V50 C68 60 84 60 86 84 H52 C60 70 50 50 52 14 Z', C['oak'][1]), path('M34 16 H62 V25 H34 Z', C['oxblood'][2])),
                path('M34 58 H56', stroke=INK, stroke_width=10, stroke_linecap='round'), path('M34 58 H56', stroke=C['brass'][0], stroke_width=4, stroke_linecap='round'),
                path(star(25, 58, 12, .5, 6), C['brass'][0], stroke_width=5, **LINE))


def wheel():
    spokes = ' '.join(P('M', 50, 50, 'L', 50 + 30 * math.cos(math.radians(a)), 50 + 30 * math.sin(math.radians(a))) for a in range(15, 375, 45))
    return tile('sage', path(spokes, stroke=INK, stroke_width=13, stroke_linecap='round'), path(spokes, stroke=C['oak'][2], stroke_width=5),
                path(ell(50, 50, 31, 31), stroke=INK, stroke_width=17), path(ell(50, 50, 31, 31), stroke=C['oak'][0], stroke_width=8),
                path(arc(50, 50, 33, 150, 300), stroke=C['oak'][2], stroke_width=3.5), path(ell(50, 50, 9, 9), C['brass'][0], stroke_width=6, **LINE))


def snake():
    d = 'M22 76 C46 86 78 82 74 66 C70 52 34 62 32 46 C30 32 46 26 58 28'
    return tile(('#C4532A', '#93391C', '#E57C4A'), path(d, stroke=INK, stroke_width=23, stroke_linecap='round', transform='translate(1 2)'), path(d, stroke=C['sage'][0], stroke_width=12, stroke_linecap='round'),
                path(d, stroke=C['sage'][2], stroke_width=5, stroke_dasharray='7 9'), path('M78 31 L89 27 M78 31 L89 36', stroke=INK, stroke_width=4, stroke_linecap='round'),
                thing('M52 22 C60 14 78 20 80 30 C78 40 62 44 52 36 Z', 'sage', w=6), path(ell(65, 27, 3.6, 3.6), INK), path('M15 70 L27 74 M14 78 L25 80', stroke=C['brass'][2], stroke_width=4, stroke_linecap='round'))


def horse():
    d = 'M26 88 C22 58 32 36 48 26 L50 13 L60 24 C70 30 78 46 86 58 C86 68 76 72 70 68 C62 66 58 64 54 62 C54 72 62 78 64 88 Z'
    return tile('dusk', thing('M22 88 C12 58 24 26 50 17 L46 36 C34 46 34 70 38 88 Z', 'leather', w=6),
                thing(d, ('#B87A4A', '#8C5730', '#D49C68'), path('M54 62 C54 72 62 78 64 90 H50 C48 74 44 66 50 56 Z M70 68 C78 70 84 66 86 56 L80 60 Z', '#8C5730'), path('M56 26 C62 32 68 42 76 54 L70 56 C66 44 60 36 52 32 Z', C['cream'][0])),
                path(ell(59, 42, 3.6, 3.6), INK), path(ell(79, 60, 2.2, 2.2), INK))


def crow():
    d = 'M12 74 L34 52 C36 34 48 22 62 24 C70 24 74 30 74 34 L90 41 L74 45 C74 64 60 76 42 74 L20 82 Z'
    return tile(('#E0A95C', '#B98140', '#F5CF78'), path('M46 74 V88 M56 72 V88', stroke=INK, stroke_width=5, stroke_linecap='round'),
                thing(d, ('#3A3034', '#2A2226', '#5E5058'), path('M34 52 C48 50 60 56 62 66 C50 70 36 70 22 80 Z', '#5E5058'), path('M73 30 L94 41 L73 48 Z', C['brass'][0]), w=6), path(ell(63, 34, 4, 4), C['cream'][2]))


def moustache():
    d = 'M50 48 C44 36 28 38 24 50 C22 56 16 56 12 50 C12 68 36 74 50 58 C64 74 88 68 88 50 C84 56 78 56 76 50 C72 38 56 36 50 48 Z'
    return tile('cream', thing(d, ('#5A2E16', '#3E1E0D', '#8A4E2A'), path('M52 50 C58 42 68 42 72 50 C66 48 58 50 54 56 Z M46 50 C42 42 32 42 28 50 C34 48 42 50 46 56 Z', '#8A4E2A'), w=6))


def dynamite():
    stick = lambda x: thing(f'M{x} 36 H{x + 17} V82 H{x} Z', 'oxblood', path(f'M{x + 11} 30 H{x + 20} V90 H{x + 11} Z', C['oxblood'][1]), path(f'M{x + 3} 40 H{x + 6} V80 H{x + 3} Z', C['oxblood'][2]), w=6)
    return tile('epic', path('M50 36 C50 24 58 20 66 24', stroke=INK, stroke_width=9, stroke_linecap='round'), path('M50 36 C50 24 58 20 66 24', stroke=C['cream'][1], stroke_width=3.5, stroke_linecap='round'),
                stick(22), stick(61), stick(41.5), thing('M18 52 H82 V65 H18 Z', 'cream', path('M18 60 H82 V66 H18 Z', C['cream'][1]), w=6),
                path(star(73, 23, 15, .45, 8), C['brass'][2], stroke_width=5, **LINE))


def lantern():
    return tile('dusk', path(ell(50, 54, 33, 33), '#F5CF78', opacity=.5), path('M34 34 C34 10 66 10 66 34', stroke=INK, stroke_width=6, stroke_linecap='round'),
                thing('M32 42 H68 L72 70 H28 Z', ('#FFE9A8', '#F5CF78', '#FFF4D8'), path('M58 40 H74 V72 H60 Z', '#F5CF78'), w=6), path('M50 47 C58 56 57 66 50 66 C43 66 42 56 50 47 Z', C['rust'][0]),
                thing('M36 30 H64 L70 42 H30 Z', 'oxblood', path('M56 28 H74 V44 H58 Z', C['oxblood'][1]), w=6), thing('M26 70 H74 V82 H26 Z', 'oxblood', path('M26 77 H74 V84 H26 Z', C['oxblood'][1]), w=6))


def flame():
    return tile(('#31506B', '#223A50', '#4C7595'), thing('M48 14 C52 30 72 36 74 56 C75 70 66 78 50 78 C34 78 25 70 26 54 C27 46 32 42 34 34 C40 38 42 40 43 46 C48 38 50 28 48 14 Z', 'rust', path('M50 40 C56 50 66 54 64 66 C62 76 40 78 37 66 C36 58 46 54 50 40 Z', C['brass'][2]), w=6),
                thing('M16 74 L80 80 L79 90 L15 84 Z', 'oak', w=6), thing('M84 74 L20 80 L21 90 L85 84 Z', 'oak', path('M20 86 L86 79 V92 H20 Z', C['oak'][1]), w=6))


def spade():
    return tile('cream', thing('M50 14 C56 32 82 40 82 58 C82 72 64 76 56 66 C56 76 60 82 66 86 H34 C40 82 44 76 44 66 C36 76 18 72 18 58 C18 40 44 32 50 14 Z', ('#3B2010', '#2A1608', '#6E4A30'),
                                 path('M26 56 C28 46 40 40 48 28 C46 42 34 50 32 62 Z', '#8A6444'), w=5), path(star(50, 53, 13), C['cream'][2]))


def die():
    top, left, right = 'M50 15 L82 30 L50 46 L18 30 Z', 'M18 30 L50 46 V86 L18 69 Z', 'M82 30 L50 46 V86 L82 69 Z'
    dots = [(50, 30, 6, 3.4), (28, 47, 3.6, 5), (40, 68, 3.6, 5), (59, 58, 3.4, 5), (66, 60, 3.4, 5), (73, 47, 3.4, 5)]
    return tile('oxblood', path(top + left + right, INK, stroke_width=9, **LINE), path(top, C['cream'][2]), path(left, C['cream'][0]), path(right, C['cream'][1]), path('M50 46 V86 M50 46 L18 30 M50 46 L82 30', stroke=INK, stroke_width=4, stroke_linecap='round'),
                *[path(ell(x, y, rx, ry), C['oxblood'][0]) for x, y, rx, ry in (dots[:3] + [(58, 72, 3.6, 5), (66, 59, 3.6, 5), (74, 45, 3.6, 5)])])


ICONS = [stranger, badge, horseshoe, cactus, skull, boot, wheel, snake, horse, crow, moustache, dynamite, lantern, flame, spade, die]

if __name__ == '__main__':
    for draw in ICONS:
        write(ASSETS / f'Art/main/players/{draw.__name__}.svg', 100, 100, draw(), f'Player icon, {draw.__name__}')
