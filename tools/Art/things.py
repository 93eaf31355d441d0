#!/usr/bin/python3
"""Draws what strikes, flies, hangs and hides: trap, hammer, star, tomahawk, dream catcher, arrow, crosshair, lock, orb, mask, bag, scarf, the one who peeks and the horse."""
from creatures import horse
from props import *

STEEL_ = ('#8B867E', '#55504A', '#C6C0B4')
WOOD = C['oak']


# ---------------------------------------------------------------- bear trap, 230 x 150; the jaws turn round 115, 112
def jaw():
    """The right one, lying open; the left one is its mirror image. It closes at -56 degrees."""
    teeth = [(134, 104, 40), (158, 103, 46), (182, 96, 43), (204, 82, 34)]
    bow = 'M108 96 C140 96 168 96 188 84 C202 76 208 62 208 48 L226 50 C230 78 216 104 192 116 C168 126 138 126 112 128 Z'
    return g(*[heavy(f'M{x - 12} {y + 6} Q{x - 9} {y - h * .5} {x - 5} {y - h} Q{x + 7} {y - h * .5} {x + 13} {y + 2} Z', ('#EFE6D0', '#B5A88C', '#FFFDF3'), w=5, lit=2.5, dark=5) for x, y, h in teeth],
             heavy(bow, STEEL_, path('M132 110 Q172 112 200 92', stroke=STEEL_[1], stroke_width=4, stroke_linecap='round'), w=6.5, lit=4, dark=7), bolt(115, 112, 12, 'brass', 20, 5.500))


def trap_plate():
    """Springs, and the pan with a chip as bait."""
    spring = lambda s: move(115, 0, heavy('M10 118 L92 106 Q104 106 104 116 Q104 126 92 126 L10 134 Z', STEEL_, path('M30 124 L84 116', stroke=INK, stroke_width=3.500, stroke_linecap='round'), w=6, lit=3, dark=5), kx=s)
    return g(spring(-1), spring(1), heavy('M88 118 H142 L136 138 H94 Z', DARK, w=6, lit=3, dark=5))


def trap_bait():
    return g(heavy(ell(115, 104, 25, 9), 'brass', w=5, lit=2, dark=3), disc(115, 90, 'oxblood', 19, 8, 7))


# ---------------------------------------------------------------- hammer, 150 x 340; held at 75, 322
def hammer():
    return g(heavy('M66 90 H86 L90 318 Q76 328 62 318 Z', 'oak', path('M72 100 V300 M80 120 V280', stroke=WOOD[1], stroke_width=3), w=6.5, lit=4, dark=6), heavy('M60 256 H92 L93 320 Q76 331 60 320 Z', 'leather', path('M58 270 L94 276 M58 286 L94 292 M58 302 L94 308', stroke=INK, stroke_width=4), w=6, lit=3, dark=5),
             heavy('M30 24 H120 V84 H30 Z', DARK, w=7.5, lit=6, dark=10), heavy(box(12, 16, 26, 76, 8, 3, .6), IRON, w=7, lit=4, dark=7), heavy(box(112, 16, 26, 76, 8, 5, .6), IRON, w=7, lit=4, dark=7), path('M52 38 H98', stroke=DARK[2], stroke_width=7, stroke_linecap='round'),
             heavy('M62 84 H90 V98 H62 Z', 'brass', w=5.5, lit=3, dark=4))


# ---------------------------------------------------------------- badge, 140 x 146
def sheriffs_star():
    pts = [(56 * math.cos(math.radians(a)), 56 * math.sin(math.radians(a))) for a in range(-90, 270, 60)]
    facets = ' '.join(P('M', 0, 0, 'L', 200 * math.cos(math.radians(a)), 200 * math.sin(math.radians(a)), 'L', 200 * math.cos(math.radians(a + 30)), 200 * math.sin(math.radians(a + 30)), 'Z') for a in range(-90, 270, 60))
    return move(70, 72, heavy(star(0, 0, 60, .577, 6), 'brass', path(facets, BRASS[1], opacity=.7), w=7, lit=3, dark=0), *[heavy(ell(x, y, 9.5, 9.5), 'brass', w=5, lit=2.5, dark=3.5) for x, y in pts],
                heavy(ell(0, 0, 25, 25), 'brass', w=5.5, lit=3, dark=5), path(star(0, 1, 17, .42), C['oxblood'][0]))


# ---------------------------------------------------------------- tomahawk, 150 x 200; spins round 66, 78
def tomahawk():
    return g(heavy('M58 34 H74 L80 186 Q68 194 56 186 Z', 'oak', path('M64 60 V150', stroke=WOOD[1], stroke_width=3), w=6, lit=4, dark=5), path('M56 146 L82 152 M56 158 L82 164 M56 170 L82 176', stroke=C['oxblood'][2], stroke_width=6),
             heavy('M46 36 C62 40 80 36 96 20 Q132 50 124 98 C110 80 92 72 78 74 H46 Z', STEEL_, path('M104 14 Q138 50 128 104 L114 88 Q120 56 94 24 Z', STEEL_[2]), w=6.5, lit=4, dark=6), heavy(box(28, 32, 24, 46, 7, 3, .5), STEEL_, w=6, lit=3, dark=5),
             path('M52 44 L84 66 M84 44 L52 66', stroke=ROPE[0], stroke_width=6), path('M52 44 L84 66 M84 44 L52 66', stroke=ROPE[2], stroke_width=2))


# ---------------------------------------------------------------- dream catcher, 190 x 250; hangs from 95, 6
def catcher():
    on = lambda r, a: (95 + r * math.cos(math.radians(a)), 118 + r * math.sin(math.radians(a)))
    web = ' '.join(P('M', *on(66, a), 'L', *on(34, a + 22.5), 'L', *on(66, a + 45), 'M', *on(34, a + 22.5), 'L', *on(34, a + 67.5)) for a in range(0, 360, 45))
    return g(rope('M95 6 V44', 7), path(web, stroke=INK, stroke_width=8, stroke_linejoin='round'), path(web, stroke=C['cream'][0], stroke_width=4, stroke_linejoin='round'),
             path(ell(95, 118, 72, 72), stroke=INK, stroke_width=24), path(ell(95, 118, 72, 72), stroke=C['oak'][0], stroke_width=13), path(arc(95, 118, 75, 170, 290), stroke=C['oak'][2], stroke_width=4),
             path(' '.join(P('M', *on(64, a), 'L', *on(80, a + 5)) for a in range(0, 360, 30)), stroke=ROPE[0], stroke_width=5), solid(ell(95, 118, 15, 15), ('#3FA6A0', '#257470', '#84D4CA'), w=5, lit=3, dark=4))


def feather():
    """One of three, 40 x 130; hangs from 20, 5."""
    return g(path('M20 5 V44', stroke=INK, stroke_width=9, stroke_linecap='round'), path('M20 5 V44', stroke=ROPE[0], stroke_width=3.500, stroke_linecap='round'), solid(ell(20, 30, 8, 8), 'rust', w=4.500, lit=2, dark=3),
             heavy('M20 40 C38 58 38 94 20 122 C2 94 2 58 20 40 Z', 'cream', path('M20 46 V118', stroke=INK, stroke_width=3), path('M-4 92 H44 V130 H-4 Z', C['leather'][0]), path('M20 72 L34 62 M20 84 L6 74', stroke=C['cream'][1], stroke_width=3), w=5, lit=3, dark=5))


# ---------------------------------------------------------------- arrow, 230 x 50; its tip is at 222, 25
def arrow_():
    return g(heavy('M20 21 H186 V29 H20 Z', 'oak', w=5, lit=2, dark=3), heavy('M34 23 L12 4 H58 L78 23 Z', 'oxblood', path('M30 4 L46 22 M46 4 L62 22', stroke=C['oxblood'][1], stroke_width=3.500), w=5, lit=2, dark=3), heavy('M34 27 L12 46 H58 L78 27 Z', 'cream', path('M30 46 L46 28 M46 46 L62 28', stroke=C['cream'][1], stroke_width=3.500), w=5, lit=2, dark=3),
             heavy('M222 25 L178 6 L186 21 V29 L178 44 Z', STEEL_, path('M170 26 H230 V50 H170 Z', STEEL_[1]), w=5.5, lit=2, dark=0), path('M172 17 V33 M180 17 V33', stroke=C['cream'][0], stroke_width=5), path('M168 14 V36 M184 14 V36', stroke=INK, stroke_width=2.500))


def flame():
    """Burns at the arrow's head, 110 x 76, blown back; its root is at 96, 40."""
    f = ('#F08A3C', '#C4532A', '#F8C860')
    return g(heavy('M96 40 C94 60 72 66 54 60 C44 68 24 66 6 72 C14 62 18 58 22 52 C14 52 8 50 2 44 C14 44 20 38 26 32 C20 28 18 20 20 10 C30 20 38 20 48 20 C52 14 56 10 66 4 C66 14 72 16 80 20 C92 26 98 32 96 40 Z', f, path('M90 42 C86 54 70 56 58 52 C48 56 40 54 34 56 C38 50 38 46 36 42 C42 40 44 34 44 30 C52 32 56 28 64 24 C74 26 92 32 90 42 Z', '#FBD978'), path('M84 42 C80 50 68 50 60 46 C66 42 66 36 70 32 C78 34 86 38 84 42 Z', '#FFF4D8'), w=5, lit=3, dark=4))


# ---------------------------------------------------------------- crosshair, 180 x 180
def crosshair():
    d = ell(90, 90, 66, 66)
    cross = 'M90 6 V62 M90 118 V174 M6 90 H62 M118 90 H174'
    ticks = 'M90 74 V106 M74 90 H106'
    return g(path(d, stroke=INK, stroke_width=17), path(cross, stroke=INK, stroke_width=15, stroke_linecap='round'), path(ticks, stroke=INK, stroke_width=10, stroke_linecap='round'),
             path(d, stroke=C['cream'][2], stroke_width=7), path(cross, stroke=C['cream'][2], stroke_width=6, stroke_linecap='round'), path(ticks, stroke='#B5352B', stroke_width=4.500, stroke_linecap='round'),
             path(' '.join(P('M', 90 + 66 * math.cos(math.radians(a)), 90 + 66 * math.sin(math.radians(a)), 'L', 90 + 55 * math.cos(math.radians(a)), 90 + 55 * math.sin(math.radians(a))) for a in range(15, 360, 30)), stroke=C['cream'][2], stroke_width=4))


# ---------------------------------------------------------------- fortune teller's orb, 220 x 240
def orb_stand():
    return g(heavy('M58 172 H162 L186 228 H34 Z', 'brass', path('M44 206 H176', stroke=BRASS[1], stroke_width=5), path(' '.join(star(x, 216, 7, .45) for x in (66, 110, 154)), C['oxblood'][0]), w=7, lit=5, dark=9), heavy('M50 160 Q110 190 170 160 L164 184 Q110 206 56 184 Z', 'oxblood', w=6.5, lit=4, dark=6))


def orb_glass():
    d = ell(110, 94, 84, 84)
    return g(heavy(d, ('#7FB4CE', '#4C7F9F', '#C4E4EC'), path('M20 120 C50 96 70 140 104 116 C134 96 160 124 204 104 V190 H20 Z', '#A98BC8', opacity=.8), path('M26 146 C60 128 84 160 116 144 C150 128 170 148 198 138 V190 H20 Z', '#8A4FA3', opacity=.7), w=7.5, lit=7, dark=13),
             path(arc(110, 94, 64, 186, 246), stroke='#F4FBF4', stroke_width=10, stroke_linecap='round'), path(arc(110, 94, 64, 260, 268), stroke='#F4FBF4', stroke_width=10, stroke_linecap='round'))


def orb_flare():
    """Light that breaks out of the glass, 300 x 300."""
    return g(path(star(150, 150, 146, .3, 8), '#F5CF78', opacity=.45), path(star(150, 150, 118, .34, 8, -67.5), '#FFF4D8', opacity=.7), path(star(150, 150, 72, .4, 8), '#FFFDF3'))


# ---------------------------------------------------------------- the one who peeks, 200 x 240; stands on 100, 236
def shady():
    coat, hat = ('#4C4A5E', '#2F2D3E', '#6C6A82'), ('#3B3A48', '#25242F', '#5A586A')
    collar = lambda s: move(100, 0, heavy('M4 162 C26 150 50 142 64 118 L80 126 C80 152 62 180 18 196 Z', coat, w=6.5, lit=4, dark=7), kx=s)
    return g(heavy('M20 238 C20 186 46 160 100 158 C154 160 180 186 180 238 Z', coat, path('M100 170 V238', stroke=coat[1], stroke_width=5), *[path(ell(112, y, 5, 5), BRASS[0], stroke=INK, stroke_width=3) for y in (196, 220)], w=7, lit=5, dark=10),
             heavy('M52 84 H148 C156 128 136 156 100 156 C64 156 44 128 52 84 Z', ('#C98E62', '#96603C', '#E2B084'), path('M46 74 H154 V98 Q100 108 46 98 Z', '#8A5A38'), w=6.5, lit=4, dark=8),
             collar(-1), collar(1), heavy('M58 82 C56 40 62 18 82 20 Q100 30 118 20 C138 18 144 40 142 82 Z', hat, path('M50 56 Q100 68 150 56 V78 H50 Z', C['oxblood'][0], stroke=INK, stroke_width=5), w=7, lit=5, dark=9),
             heavy('M10 84 C50 70 150 70 190 84 C188 106 140 104 100 104 C60 104 12 106 10 84 Z', hat, w=7, lit=4, dark=7))


def shady_eyes():
    """The eyes of the man from shady(), in a picture of the same size."""
    eye = lambda x: g(path(ell(x, 114, 17, 13), C['cream'][2], stroke=INK, stroke_width=5.500), path(ell(x + 6, 115, 6.5, 8), INK), path(f'M{x + 4} 111 l.1 0', stroke=C['cream'][2], stroke_width=4.500, stroke_linecap='round'))
    return g(eye(78), eye(122), path('M58 104 Q78 96 96 106 M104 106 Q122 96 142 104', stroke=INK, stroke_width=6.5, stroke_linecap='round'))


# ---------------------------------------------------------------- chip bag, 140 x 150; held at 70, 40
def bag():
    cloth = ('#C79A5C', '#946A34', '#E6C48E')
    tops = [disc(x, y, c, 21, 9, 8) for x, y, c in ((48, 22, 'felt'), (92, 20, 'dusk'), (70, 14, 'oxblood'))]
    return g(*tops, heavy('M40 22 C50 34 90 34 100 22 C112 30 106 44 96 52 C124 70 134 100 126 122 C120 142 100 145 70 145 C40 145 20 142 14 122 C6 100 16 70 44 52 C34 44 28 30 40 22 Z', cloth, path('M52 60 C42 76 36 90 34 108 M90 60 C98 74 104 88 106 100', stroke=cloth[1], stroke_width=4.500, stroke_linecap='round'), w=7, lit=5, dark=11),
             path('M42 50 Q70 62 98 50', stroke=INK, stroke_width=15, stroke_linecap='round'), path('M42 50 Q70 62 98 50', stroke=C['oxblood'][2], stroke_width=6, stroke_linecap='round'), solid(ell(70, 102, 25, 25), 'cream', path(star(70, 103, 18, .45), C['oxblood'][0]), w=5, lit=3, dark=4))


# ---------------------------------------------------------------- laughing mask, 150 x 160
def mask():
    paint = ('#F6E7C4', '#D2B98C', '#FFF9E6')
    eye = lambda s: move(75, 0, path('M14 66 C20 50 40 48 50 62 C42 58 26 58 14 66 Z', INK, stroke=INK, stroke_width=5, stroke_linejoin='round'), path('M12 42 C20 26 42 26 52 40', stroke=C['oxblood'][0], stroke_width=9, stroke_linecap='round'), path(ell(38, 86, 13, 10), '#E58B6E', opacity=.75), kx=s)
    return g(path('M14 62 C2 58 2 74 8 92 M136 62 C148 58 148 74 142 92', stroke=INK, stroke_width=14, stroke_linecap='round'), path('M14 62 C2 58 2 74 8 92 M136 62 C148 58 148 74 142 92', stroke=C['oxblood'][2], stroke_width=5, stroke_linecap='round'),
             heavy('M16 22 C44 2 106 2 134 22 C142 70 136 118 108 144 C92 156 58 156 42 144 C14 118 8 70 16 22 Z', paint, path('M75 4 V26', stroke=paint[1], stroke_width=4), w=7.5, lit=6, dark=12), eye(-1), eye(1),
             heavy('M68 70 H82 C84 84 92 90 88 98 H62 C58 90 66 84 68 70 Z', paint, w=4.500, lit=2, dark=4), path('M32 100 Q75 118 118 100 C114 136 96 146 75 146 C54 146 36 136 32 100 Z', '#5B1A1F', stroke=INK, stroke_width=6.5, stroke_linejoin='round'),
             path('M40 107 Q75 121 110 107 L107 117 Q75 131 43 117 Z', '#FFF9E6'), path('M56 136 Q75 124 94 136 Q75 146 56 136 Z', '#C4574C'))


# ---------------------------------------------------------------- granny's scarf, in the drawing's own units; the mouth is at 80, 8
def scarf():
    wool = ('#B5352B', '#7E1F1A', '#DB6A58')
    stripes = lambda d: path(d, stroke=C['cream'][0], stroke_width=9)
    knit = path(' '.join(f'M{x} {y} l4 5 l4 -5' for y in range(24, 130, 13) for x in range(6 + (y // 13) % 2 * 6, 160, 13)), stroke=wool[1], stroke_width=2.500, stroke_linejoin='round', opacity=.7)
    return g(heavy('M92 52 L124 52 L132 124 L100 128 Z', wool, knit, stripes('M90 100 L140 94 M90 114 L140 108'), w=5.5, lit=3, dark=6), path('M102 128 v9 M110 127 v10 M118 126 v10 M126 125 v9', stroke=INK, stroke_width=6, stroke_linecap='round'), path('M102 128 v8 M110 127 v9 M118 126 v9 M126 125 v8', stroke=C['cream'][0], stroke_width=2.500, stroke_linecap='round'),
             heavy('M10 24 C36 46 124 46 150 24 C162 36 160 56 146 64 C112 82 48 82 14 64 C0 56 -2 36 10 24 Z', wool, knit, stripes('M36 26 L28 84 M60 30 L56 90 M100 30 L104 90 M124 26 L132 84'), w=6, lit=4, dark=8))


if __name__ == '__main__':
    V = (230, 150)
    prop('bear-trap-plate', *V, trap_plate(), 'Bear trap: springs', (115, 112))
    prop('bear-trap-bait', *V, trap_bait(), 'Bear trap: the pan with its bait, before the springs and behind the jaws', (115, 104))
    prop('bear-trap-jaw', *V, jaw(), 'Bear trap: right jaw, open; the left one is its mirror image', (115, 110))
    prop('sledge-hammer', 150, 340, hammer(), 'Sledge hammer', (75, 322))
    prop('sheriff-star', 140, 146, sheriffs_star(), "Sheriff's star", (70, 72))
    prop('tomahawk', 150, 200, tomahawk(), 'Tomahawk', (66, 78))
    prop('dream-catcher', 190, 204, catcher(), 'Dream catcher', (95, 6))
    prop('dream-catcher-feather', 40, 130, feather(), 'Dream catcher: one of three feathers', (20, 5))
    prop('arrow', 230, 52, arrow_(), 'Arrow', (222, 25))
    prop('arrow-flame', 104, 78, flame(), 'Arrow: its flame, blown back', (96, 40))
    prop('crosshair', 180, 180, crosshair(), 'Crosshair', (90, 90))
    prop('orb-stand', 220, 240, orb_stand(), 'Orb: its stand', (110, 228))
    prop('orb-glass', 220, 240, orb_glass(), 'Orb: the glass', (110, 94))
    prop('orb-flare', 300, 300, orb_flare(), 'Orb: the light behind it', (150, 150))
    prop('shady-character', 200, 240, shady(), 'The one who peeks', (100, 236))
    prop('shady-character-eyes', 200, 240, shady_eyes(), 'The one who peeks: eyes', (100, 114))
    prop('chip-bag', 140, 152, bag(), 'Bag of chips', (70, 44))
    prop('mask', 150, 162, mask(), 'Laughing mask', (75, 80))
    prop('granny-scarf', 164, 142, scarf(), "Granny's scarf, in the units of her drawing", (80, 8))
    prop('horse', 232, 236, move(106, 108, horse()), 'The horse that the Hero rides off on', (140, 236))
