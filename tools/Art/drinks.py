#!/usr/bin/python3
"""Draws what is served at the table: pint, mug, potion, and a pot of stew with a ladle.
Handles are on the right. The game mirrors drinks that fly in from the left."""
from props import *

BEER = ('#E5A63A', '#B87422', '#F6CF70')
ENAMEL = C['rare']
STEW = ('#A5522A', '#7A3518', '#C97340')


def handle(d, tone, w=17):
    return g(path(d, INK, stroke=INK, stroke_width=0), path(d, stroke=INK, stroke_width=w + 12, stroke_linecap='round', stroke_linejoin='round'), path(d, stroke=tone[0], stroke_width=w, stroke_linecap='round', stroke_linejoin='round'),
             path(d, stroke=tone[2], stroke_width=w * .25, stroke_linecap='round', transform='translate(-2 -3)')).replace(f'<path d="{d}" fill="{INK}" stroke="{INK}" stroke-width="0"/>', '')


# ---------------------------------------------------------------- pint, 140 x 150
def pint():
    return g(handle('M88 58 C126 46 130 106 86 106', GLASS, 15), heavy('M18 38 H92 L88 134 Q55 145 22 134 Z', GLASS, path('M32 44 V128', stroke='#FFFFFF', stroke_width=8, stroke_linecap='round'), w=6, lit=4, dark=8))


def beer():
    return g(path('M25 52 H85 L82 126 Q55 134 28 126 Z', BEER[0]), path('M85 52 L82 126 Q55 134 28 126 L27.500 118 Q56 126 74 117 L76 52 Z', BEER[1]),
             path('M36 62 L38 114', stroke='#FFF0C0', stroke_width=7, stroke_linecap='round'), path('M52 108 l.1 0 M62 92 l.1 0 M50 78 l.1 0 M66 114 l.1 0 M64 70 l.1 0', stroke=BEER[2], stroke_width=7, stroke_linecap='round'))


def foam():
    return heavy('M20 52 C4 42 12 22 28 26 C30 6 58 2 66 18 C80 6 100 16 96 32 C110 38 102 56 90 52 C90 72 74 74 72 58 C66 64 56 64 52 56 C48 66 36 66 34 56 C30 60 24 58 20 52 Z', 'cream', path('M36 34 q7 -9 16 -2 M68 36 q7 -8 14 0', stroke=C['cream'][1], stroke_width=4.500, stroke_linecap='round'), w=6, lit=4, dark=7)


# ---------------------------------------------------------------- mug, 140 x 130
def mug():
    specks = path(' '.join(f'M{x} {y} l.1 0' for x, y in ((34, 62), (56, 78), (76, 60), (30, 96), (84, 92), (52, 108), (72, 112))), stroke=C['cream'][0], stroke_width=6.5, stroke_linecap='round')
    return g(handle('M92 54 C130 44 130 100 90 98', ENAMEL, 12), heavy('M18 34 H96 V106 Q94 120 80 121 Q57 125 34 121 Q20 120 18 106 Z', ENAMEL, specks, w=6.5, lit=5, dark=10),
             heavy(ell(57, 34, 40, 13), 'cream', w=6, lit=3, dark=2), path(ell(57, 35, 31, 8), '#3A2010'))


def coffee():
    return g(path(ell(57, 35, 31, 8), '#6B3A1B', stroke=INK, stroke_width=4), path('M36 34 Q50 29 70 31', stroke='#9C5F2F', stroke_width=4, stroke_linecap='round'))


# ---------------------------------------------------------------- potion, 130 x 170
FLASK = 'M48 40 H82 V70 C108 78 120 98 118 120 C116 146 98 160 88 161 H42 C32 160 14 146 12 120 C10 98 22 78 48 70 Z'


def potion():
    return g(heavy(FLASK, ('#C6D3B0', '#93A57F', '#E8F0D4'), w=6.5, lit=5, dark=7), heavy(box(41, 30, 48, 15, 6, 3, 0), ('#C6D3B0', '#93A57F', '#E8F0D4'), w=6, lit=3, dark=4))


def brew():
    v = ('#8A4FA3', '#643576', '#AF78C4')
    d = 'M20 104 Q42 94 65 104 Q88 114 110 104 C116 130 104 150 88 153.500 H42 C26 150 14 130 20 104 Z'
    return g(solid(d, v, path('M84 122 l.1 0 M96 136 l.1 0 M36 138 l.1 0', stroke=v[2], stroke_width=9, stroke_linecap='round'), w=4, lit=4, dark=8),
             solid(box(42, 108, 46, 38, 6, 4, .5), 'cream', path('M65 139 C50 130 48 120 56 117 C61 116 64 119 65 122 C66 119 69 116 74 117 C82 120 80 130 65 139 Z', '#B5352B'), path('M67 119 L61 128 H68 L63 137', stroke=C['brass'][2], stroke_width=3.500, stroke_linejoin='round'), w=4, lit=2, dark=3),
             path('M26 96 C28 86 34 80 42 77', stroke='#FFFBE6', stroke_width=7, stroke_linecap='round'))


# ---------------------------------------------------------------- stew, 250 x 210
def pot_back():
    """Handle, and what is inside."""
    beans = ' '.join(f'M{x} {y} q9 -9 18 0 q4 9 -6 9 q-13 1 -12 -9 Z' for x, y in ((62, 92), (96, 84), (138, 88), (170, 92), (84, 100), (118, 98), (152, 102)))
    return g(path('M40 88 C44 -12 206 -12 210 88', stroke=INK, stroke_width=19), path('M40 88 C44 -12 206 -12 210 88', stroke=STEELS[0], stroke_width=7), heavy(ell(125, 92, 98, 30), STEELS, w=7, lit=4, dark=3),
             path(ell(125, 94, 82, 21), STEW[0], stroke=INK, stroke_width=5), path('M48 92 A82 21 0 0 1 200 92 A82 15 0 0 0 48 92 Z', STEW[1]), path(beans, C['oxblood'][2], stroke=INK, stroke_width=3, stroke_linejoin='round'))


STEELS = ('#8B867E', '#55504A', '#BDB6AA')


def pot_front():
    """The front of the pot. The game draws the ladle between the pot's back and front."""
    d = 'M27 94 A98 30 0 0 0 223 94 C232 160 196 192 125 192 C54 192 18 160 27 94 Z'
    legs = heavy('M64 178 L54 204 H74 L84 184 Z M186 178 L196 204 H176 L166 184 Z', DARK, w=6, lit=3, dark=4)
    return g(legs, heavy(d, DARK, path('M46 130 C50 154 66 168 88 174', stroke=DARK[2], stroke_width=9, stroke_linecap='round'), w=7.5, lit=5, dark=13), heavy('M96 148 C96 140 108 138 112 146 C116 138 130 138 132 146 C134 140 150 140 150 150 C150 164 132 172 124 176 C112 170 96 164 96 148 Z', 'rust', path('M108 152 l.1 0', stroke=C['rust'][2], stroke_width=8, stroke_linecap='round'), w=5, lit=3, dark=5))


def ladle(full):
    """Its bowl hangs below the hand, 80 x 190; held at 40, 22."""
    b = g(path('M40 20 V120', stroke=INK, stroke_width=20, stroke_linecap='round'), path('M40 20 V120', stroke=STEELS[0], stroke_width=9, stroke_linecap='round'), path('M38 20 V112', stroke=STEELS[2], stroke_width=3, stroke_linecap='round'), path('M40 12 a10 10 0 1 0 .1 0 Z', 'none', stroke=INK, stroke_width=0),
          heavy('M8 134 H72 C74 164 60 178 40 178 C20 178 6 164 8 134 Z', STEELS, w=6.5, lit=4, dark=8), heavy(ell(40, 134, 32, 11), STEELS, w=6, lit=3, dark=0))
    return g(b, g(path(ell(40, 134, 25, 7), STEW[0], stroke=INK, stroke_width=3.5), path('M22 128 q9 -11 19 -1 q4 9 -6 9 q-14 2 -13 -8 Z M42 126 q9 -10 18 0 q3 9 -7 9 q-12 1 -11 -9 Z', C['oxblood'][2], stroke=INK, stroke_width=3.5, stroke_linejoin='round')) if full else path(ell(40, 135, 25, 6.5), '#3B3834'))


if __name__ == '__main__':
    V = (140, 150)
    prop('beer-pint', *V, pint(), 'Pint: the glass', (55, 92))
    prop('beer-pint-beer', *V, beer(), 'Pint: the beer, shrinks to its foot while it is drunk', (55, 130))
    prop('beer-pint-foam', *V, foam(), 'Pint: the foam, sinks with the beer', (55, 50))
    prop('coffee-mug', 140, 132, mug(), 'Mug', (57, 80))
    prop('coffee-mug-coffee', 140, 132, coffee(), 'Mug: the coffee, shrinks while it is drunk', (57, 35))
    prop('doctor-potion', 130, 170, potion(), 'Potion: the flask', (65, 112))
    prop('doctor-potion-brew', 130, 170, brew(), 'Potion: what is in it', (65, 150))
    prop('bean-stew-back', 250, 210, pot_back(), 'Pot of stew: handle and inside, behind the ladle', (125, 12))
    prop('bean-stew-front', 250, 210, pot_front(), 'Pot of stew: its belly, before the ladle', (125, 12))
    prop('bean-stew-ladle', 80, 190, ladle(False), 'Ladle, empty', (40, 22))
    prop('bean-stew-ladle-full', 80, 190, ladle(True), 'Ladle with beans', (40, 22))
