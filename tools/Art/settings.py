#!/usr/bin/python3
"""Draws the settings: switches with a chip in them, and an icon for each section."""
from brush import *
from menu import sliced

OUT = ASSETS / 'Art/main'
O5 = dict(stroke=INK, stroke_width=5, stroke_linejoin='round', stroke_linecap='round')


def switch(on):
    """The groove of a switch, 96 x 52, with the chip's shadow, which is on the right if the switch is on."""
    b, sh, li = C['felt'] if on else ('#8C7E68', '#5E5341', '#A39580')
    track = box(5, 8, 84, 34, 16, 2, 0)
    return g(path(track, INK, **O5, transform='translate(1 3)'), path(track, b, **O5), within(track, path('M0 0 H96 V16 H0 Z', sh)),
             path(star(28, 26, 9, .46), C['brass'][2]) if on else '', path(ell(70.5 if on else 26.5, 27, 20, 20), INK, **O5))


def chip(on):
    """Rolls across its switch, 48 x 48."""
    spot = C['cream'][0] if on else '#DEC596'
    b, sh, li = ('#8E2A22', '#641A17', '#B5453A') if on else ('#A39580', '#75684F', '#BDB19A')
    return g(path(ell(24, 24, 20, 20), b, **O5), *[path(ring_sector(24, 24, 12, 18, a - 14, a + 14), spot) for a in range(-90, 270, 60)], path(ell(24, 24, 10.5, 10.5), li, stroke=sh, stroke_width=3))


def strip():
    """The background of a setting, 120 x 52; slice at 16. White, so that the game can tint it."""
    return g(path(box(2, 2, 116, 48, 12, 2, 0), '#FFFFFF'), path(box(4, 44, 112, 5, 3, 2, 0), '#DDD6C8'))


# ---------------------------------------------------------------- icons, 100 x 100
def profile():
    t = ('#DDBB82', '#AD8450', '#F6E2B4')
    return g(solid('M14 94 C14 70 32 64 50 64 C68 64 86 70 86 94 Z', 'dusk', w=6, lit=3, dark=6), solid('M32 42 H68 C70 64 62 74 50 74 C38 74 30 64 32 42 Z', ('#E0A878', '#B87E52', '#F2C79C'), w=6, lit=3, dark=5),
             solid('M8 44 C20 38 28 40 31 38 C32 18 40 12 50 17 C60 12 68 18 69 38 C72 40 80 38 92 44 C82 56 18 56 8 44 Z', t, path('M20 34 Q50 44 80 34 V44 Q50 52 20 44 Z', C['oxblood'][0]), w=6, lit=3, dark=5))


def sound():
    """A horn."""
    return g(path('M75 32 q11 18 0 36', stroke=INK, stroke_width=7, stroke_linecap='round'), path('M86 24 q16 26 0 52', stroke=INK, stroke_width=7, stroke_linecap='round'),
             solid('M9 40 H28 L62 15 Q68 50 62 85 L28 60 H9 Q5 50 9 40 Z', 'brass', path('M30 30 V70', stroke=C['brass'][1], stroke_width=5), w=6, lit=4, dark=7))


def game():
    """A card and a chip."""
    return g(put(38, 48, playing_card('A', 's'), turn=-9, k=.68), path(ell(70, 70, 24, 24), INK, stroke=INK, stroke_width=5), path(ell(69, 68, 24, 24), C['oxblood'][0], stroke=INK, stroke_width=5), *[path(ring_sector(69, 68, 14, 22, a - 13, a + 13), C['cream'][0]) for a in range(-90, 270, 60)], path(ell(69, 68, 12, 12), C['oxblood'][2], stroke=C['oxblood'][1], stroke_width=3))


def bell():
    return g(path(ell(50, 88, 10, 8), C['brass'][1], **O5), solid('M50 12 C72 12 78 32 78 50 C78 66 86 70 90 80 H10 C14 70 22 66 22 50 C22 32 28 12 50 12 Z', 'brass', path('M0 66 H100', stroke=C['brass'][1], stroke_width=5), w=6, lit=4, dark=8), path(ell(50, 11, 7, 7), C['brass'][2], **O5))


if __name__ == '__main__':
    for name, on in (('on', True), ('off', False)):
        write(OUT / f'switch-{name}.svg', 96, 52, switch(on), f'Switch, {name}')
        write(OUT / f'switch-chip-{name}.svg', 48, 48, chip(on), f'Chip of a switch, {name}')
    sliced(OUT / 'setting.svg', 120, 52, strip(), 'Behind a setting, to be tinted, slice at 16', 16)
    for name, draw in (('profile', profile), ('sound', sound), ('game', game), ('bell', bell)):
        write(OUT / f'icon-{name}.svg', 100, 100, draw(), f'Icon, {name}')
