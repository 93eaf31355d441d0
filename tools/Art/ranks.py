#!/usr/bin/python3
"""Draws the leaderboards: the rows, the medals for their prizes, and flags."""
from brush import *
from menu import flag as game_flag, sliced

OUT = ASSETS / 'Art/main'
METAL = {1: ('#D9A441', '#A8712A', '#F5CF78'), 2: ('#B9B4AA', '#7F7A72', '#E4E0D6'), 3: ('#C07F48', '#87542A', '#E0A878'), 4: C['felt'], 5: C['dusk']}
RIBBON = {1: 'oxblood', 2: 'dusk', 3: 'felt', 4: 'brass', 5: 'brass'}


def medal(n_):
    """71 x 80."""
    b, sh, li = METAL[n_]
    r = C[RIBBON[n_]]
    return g(path('M12 3 H32 L42 34 L28 42 Z M59 3 H39 L29 34 L43 42 Z', r[1], stroke=INK, stroke_width=5, stroke_linejoin='round'), path('M15 5 H24 L36 34 L30 38 Z', r[2]), path('M47 5 H56 L43 37 L37 33 Z', r[0]),
             path(ell(36.5, 53, 23, 23), INK, stroke=INK, stroke_width=5), path(ell(35.5, 51, 23, 23), b, stroke=INK, stroke_width=5), path(arc(35.5, 51, 19, 180, 300), stroke=li, stroke_width=4, stroke_linecap='round'), path(arc(35.5, 51, 19, 0, 110), stroke=sh, stroke_width=4, stroke_linecap='round'),
             path(star(35.5, 52, 14, .46), C['cream'][2], stroke=INK, stroke_width=4, stroke_linejoin='round'))


def row():
    """A row of the board, 120 x 80; slice at 24."""
    return slab(4, 3, 110, 70, 11, 'cream', 4, 4, 3, 1, 3, .4)


def highlight():
    """Lies on a row and is tinted: gold, silver, bronze, or blue for the player's own. White, 120 x 80; slice at 24."""
    return g(path(box(6, 5, 106, 66, 9, 3, 0), '#FFFFFF', opacity=.62), path(box(8, 7, 102, 8, 4, 3, 0), '#FFFFFF', opacity=.4))


def flag(kind):
    """A painted flag on its board, 120 x 84."""
    w, h = 108, 70
    blue, red, white, gold, green = C['dusk'][0], C['oxblood'][0], C['cream'][0], C['brass'][0], C['felt'][2]
    tall = lambda *cs: [path(f'M{i * w / len(cs):.0f} 0 H{w} V{h} H{i * w / len(cs):.0f} Z', c) for i, c in enumerate(cs)]
    wide = lambda *cs: [path(f'M0 {i * h / len(cs):.1f} H{w} V{h} H0 Z', c) for i, c in enumerate(cs)]
    cross = lambda ground, a, wa, b=None, wb=0: [path(f'M0 0 H{w} V{h} H0 Z', ground), path(f'M38 0 V{h} M0 35 H{w}', stroke=a, stroke_width=wa), path(f'M38 0 V{h} M0 35 H{w}', stroke=b, stroke_width=wb) if b else '']
    body = {'FR': lambda: tall(blue, white, red), 'IE': lambda: tall(green, white, C['rust'][2]), 'DE': lambda: wide(INK, red, gold), 'JP': lambda: [path(f'M0 0 H{w} V{h} H0 Z', white), path(ell(54, 35, 19, 19), C['oxblood'][2])],
            'SE': lambda: cross(blue, gold, 15), 'DK': lambda: cross(red, white, 13), 'MX': lambda: tall(green, white, red) + [path(ell(54, 35, 9, 9), C['leather'][0])],
            'US': lambda: wide(*[(red, white)[i % 2] for i in range(7)]) + [path('M0 0 H50 V40 H0 Z', blue), *[path(star(x, y, 6.5, .46), white) for x, y in ((11, 11), (26, 11), (41, 11), (18, 21), (33, 21), (11, 31), (26, 31), (41, 31))]]}[kind]()
    shape = box(0, 0, w, h, 10, 3, .6)
    return g(path(shape, INK, stroke=INK, stroke_width=5, stroke_linejoin='round', transform='translate(7 9)'), g(within(shape, *body), path(shape, stroke=INK, stroke_width=5), transform='translate(5 5)'))


def clock():
    """The time that is left, 100 x 100."""
    b, sh, li = C['brass']
    return g(path('M50 8 a8 8 0 1 0 .1 0 Z', stroke=INK, stroke_width=13), path('M50 8 a8 8 0 1 0 .1 0 Z', stroke=b, stroke_width=5), solid(ell(50, 56, 36, 36), 'brass', w=6, lit=4, dark=6), path(ell(50, 56, 27, 27), C['cream'][2], stroke=INK, stroke_width=4),
             path('M50 38 V56 L62 64', stroke=INK, stroke_width=7, stroke_linecap='round', stroke_linejoin='round'))


if __name__ == '__main__':
    for n_ in METAL:
        write(OUT / f'reward-level{n_}.svg', 71, 82, medal(n_), f'Prize of group {n_}')
    sliced(OUT / 'rank-row.svg', 120, 80, row(), 'Row of a leaderboard, slice at 24', 24)
    sliced(OUT / 'rank-highlight.svg', 120, 80, highlight(), 'Highlight of a row, to be tinted, slice at 24', 24)
    for kind in ('FR', 'IE', 'DE', 'JP', 'SE', 'DK', 'MX', 'US'):
        write(OUT / f'flag_{kind}.svg', 120, 84, flag(kind), f'Flag, {kind}')
    for kind in ('GB', 'IT'):
        write(OUT / f'flag_{kind}.svg', 120, 84, game_flag(kind), f'Flag, {kind}')
    write(OUT / 'icon-clock.svg', 100, 100, clock(), 'Time that is left')
