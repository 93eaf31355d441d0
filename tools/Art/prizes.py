#!/usr/bin/python3
"""Draws what is in a sack, and the light and the scraps when it bursts."""
from brush import *
from goals import art_of, nugget

OUT = ASSETS / 'Art/main'


def chips():
    """150 x 87."""
    return g(path(ell(77, 76, 70, 10), INK, opacity=.35), pile(28, 72, ['felt'] * 3, 23, 12, 9, 2), pile(122, 72, ['dusk'] * 3, 23, 12, 9, 3), pile(52, 76, ['oxblood'] * 5, 24, 13, 9, 4), pile(99, 76, ['cream'] * 4, 24, 13, 9, 5), pile(76, 82, ['brass'] * 3, 25, 13, 9, 6))


def gold():
    """A heap of gold nuggets on the picture's lower edge, 170 x 170."""
    return g(path(ell(88, 158, 78, 11), INK, opacity=.35), nugget(38, 128, .78, 20), nugget(134, 130, .78, -34), nugget(62, 88, .74, -12), nugget(112, 90, .76, 34), nugget(86, 52, .68, 60), nugget(86, 132, .96, -8))


def xp():
    """A star on a seal, 130 x 130."""
    b, sh, li = C['felt']
    pts = [(65 + q * math.cos(math.radians(a)), 63 + q * math.sin(math.radians(a))) for a, q in ((i * 15, 58 if i % 2 else 51) for i in range(24))]
    return g(inked(poly(pts), b, 6, 1, 3), path(ell(65, 63, 43, 43), sh, stroke=INK, stroke_width=4), put(26, 20, art_of('icon-xp'), k=.78))


def blaze(x, y, r0, r1, n_, turn=0):
    return poly([(x + (r1 if i % 2 else r0) * math.cos(math.radians(turn + i * 180 / n_)), y + (r1 if i % 2 else r0) * math.sin(math.radians(turn + i * 180 / n_))) for i in range(2 * n_)])


def flare():
    """Light behind a prize, 300 x 300."""
    return g(path(blaze(150, 150, 146, 112, 16, 4), '#FFC870', opacity=.5), path(blaze(150, 150, 110, 86, 14), '#FFE9AE', opacity=.85))


def light():
    """Light that breaks out of a sack, 1400 x 900: rays to the edge of the screen and a blaze in three steps."""
    return g(rays(700, 450, 20, 900, '#FFB85A', 3, .5, opacity=.17), path(ell(700, 450, 330, 330), '#FFB85A', opacity=.2), path(blaze(700, 450, 262, 200, 18, 5), '#FFC870', opacity=.5), path(blaze(700, 450, 184, 132, 16), '#FFE2A0', opacity=.92), path(blaze(700, 450, 116, 80, 14, 9), C['cream'][2]))


def scrap(i):
    """A scrap of cloth, white, to be tinted, 70 x 60."""
    d = ('M8 20 L24 8 L40 14 L60 6 L64 30 L52 40 L54 52 L34 46 L20 54 L14 38 Z', 'M10 12 L34 6 L44 16 L62 18 L54 34 L60 50 L36 52 L26 42 L10 46 L16 28 Z', 'M6 30 L22 10 L36 18 L62 10 L58 30 L64 44 L44 42 L30 54 L22 42 Z')[i]
    return solid(d, ('#E6E6E6', '#B4B4B4', '#FFFFFF'), path('M16 40 L52 18', stroke='#B4B4B4', stroke_width=4, stroke_linecap='round'), w=5, lit=3, dark=5)


def dust():
    """A puff, 120 x 90."""
    d = 'M20 62 C2 56 6 34 24 36 C24 14 52 8 60 24 C74 8 100 20 94 38 C114 40 112 66 92 64 C84 78 62 78 56 68 C44 78 26 76 20 62 Z'
    return g(path(d, C['cream'][1], opacity=.75), path('M24 44 C26 24 50 18 58 32 C70 20 88 28 84 42 C70 34 62 40 56 46 C46 36 32 40 24 44 Z', C['cream'][2], opacity=.8))


if __name__ == '__main__':
    write(OUT / 'chipPile_lvl2.svg', 150, 96, chips(), 'Chips from a sack')
    write(OUT / 'goldPile_lvl2.svg', 170, 170, gold(), 'Gold from a sack')
    write(OUT / 'xpBubble.svg', 130, 130, xp(), 'Experience from a sack')
    write(OUT / 'prize-flare.svg', 300, 300, flare(), 'Light behind a prize')
    write(OUT / 'sack-light.svg', 1400, 900, light(), 'Light that breaks out of a sack')
    write(OUT / 'sack-dust.svg', 120, 90, dust(), 'Dust of a burst')
    for i in range(3):
        write(OUT / f'sack-scrap{i + 1}.svg', 70, 60, scrap(i), 'Scrap of a sack, to be tinted')
