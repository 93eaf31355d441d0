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
    blue, red, white, gold, green, sky = C['dusk'][0], C['oxblood'][0], C['cream'][0], C['brass'][0], C['felt'][2], C['dusk'][2]
    tall = lambda *cs: [path(f'M{i * w / len(cs):.0f} 0 H{w} V{h} H{i * w / len(cs):.0f} Z', c) for i, c in enumerate(cs)]
    wide = lambda *cs: [path(f'M0 {i * h / len(cs):.1f} H{w} V{h} H0 Z', c) for i, c in enumerate(cs)]
    cross = lambda ground, a, wa, b=None, wb=0: [path(f'M0 0 H{w} V{h} H0 Z', ground), path(f'M38 0 V{h} M0 35 H{w}', stroke=a, stroke_width=wa), path(f'M38 0 V{h} M0 35 H{w}', stroke=b, stroke_width=wb) if b else '']
    disc = lambda x, y, r, c: path(ell(x, y, r, r), c)
    stars = lambda c, *at: [path(star(x, y, r, .46), c) for x, y, r in at]
    union = wide(blue) + [within('M0 0 H54 V35 H0 Z', *[path(d, stroke=c, stroke_width=k) for d, c, k in (('M0 0 L54 35 M54 0 L0 35', white, 8), ('M0 0 L54 35 M54 0 L0 35', red, 3), ('M27 0 V35 M0 17.5 H54', white, 12), ('M27 0 V35 M0 17.5 H54', red, 7))])]
    body = {'FR': lambda: tall(blue, white, red), 'IE': lambda: tall(green, white, C['rust'][2]), 'DE': lambda: wide(INK, red, gold), 'JP': lambda: [path(f'M0 0 H{w} V{h} H0 Z', white), path(ell(54, 35, 19, 19), C['oxblood'][2])],
            'SE': lambda: cross(blue, gold, 15), 'DK': lambda: cross(red, white, 13), 'MX': lambda: tall(green, white, red) + [path(ell(54, 35, 9, 9), C['leather'][0])],
            'US': lambda: wide(*[(red, white)[i % 2] for i in range(7)]) + [path('M0 0 H50 V40 H0 Z', blue), *[path(star(x, y, 6.5, .46), white) for x, y in ((11, 11), (26, 11), (41, 11), (18, 21), (33, 21), (11, 31), (26, 31), (41, 31))]],
            'AT': lambda: wide(red, white, red), 'NL': lambda: wide(red, white, blue), 'BE': lambda: tall(INK, gold, red), 'PL': lambda: wide(white, red), 'UA': lambda: wide(blue, gold),
            'HU': lambda: wide(red, white, green), 'BG': lambda: wide(white, green, red), 'RO': lambda: tall(blue, gold, red), 'EE': lambda: wide(blue, INK, white), 'LT': lambda: wide(gold, green, red),
            'LV': lambda: wide(red, red, white, red, red), 'ID': lambda: wide(red, white), 'CO': lambda: wide(gold, gold, blue, red), 'PE': lambda: tall(red, white, red), 'NG': lambda: tall(green, white, green),
            'ES': lambda: wide(red, gold, gold, red), 'RU': lambda: wide(white, blue, red), 'TH': lambda: wide(red, white, blue, blue, white, red),
            'NO': lambda: cross(red, white, 19, blue, 9), 'FI': lambda: cross(white, blue, 15), 'IS': lambda: cross(blue, white, 19, red, 9), 'CH': lambda: wide(red) + [path('M54 13 V57 M32 35 H76', stroke=white, stroke_width=13)],
            'AR': lambda: wide(sky, white, sky) + [disc(54, 35, 9, gold)], 'PT': lambda: tall(green, green, red, red, red) + [disc(43, 35, 11, gold)],
            'IN': lambda: wide(C['rust'][2], white, green) + [path(ell(54, 35, 8, 8), stroke=blue, stroke_width=4)], 'BR': lambda: wide(green) + [path('M54 8 L98 35 L54 62 L10 35 Z', gold), disc(54, 35, 14, blue)],
            'CZ': lambda: wide(white, red) + [path('M0 0 L46 35 L0 70 Z', blue)], 'PH': lambda: wide(blue, red) + [path('M0 0 L50 35 L0 70 Z', white), disc(17, 35, 8, gold)],
            'CL': lambda: wide(white, red) + [path('M0 0 H36 V35 H0 Z', blue), *stars(white, (18, 17, 11))], 'TR': lambda: wide(red) + [disc(42, 35, 18, white), disc(47, 35, 15, red), *stars(white, (66, 35, 8))],
            'CN': lambda: wide(red) + stars(gold, (22, 22, 13), (44, 10, 5), (51, 20, 5), (51, 32, 5), (44, 42, 5)), 'VN': lambda: wide(red) + stars(gold, (54, 35, 20)),
            'AU': lambda: union + stars(white, (27, 53, 9), (81, 14, 6), (81, 56, 6), (68, 32, 6), (94, 28, 6)), 'NZ': lambda: union + [s for c, r in ((white, 9), (red, 5.5)) for s in stars(c, (81, 14, r), (81, 56, r), (69, 32, r), (94, 28, r))],
            'GR': lambda: wide(*[(blue, white)[i % 2] for i in range(9)]) + [path('M0 0 H39 V39 H0 Z', blue), path('M19.5 0 V39 M0 19.5 H39', stroke=white, stroke_width=8)],
            'ZA': lambda: wide(red, blue) + [*[path('M0 0 L44 35 L0 70 M44 35 H108', stroke=c, stroke_width=k) for c, k in ((white, 24), (green, 14))], path('M0 14 L26 35 L0 56 Z', INK, stroke=gold, stroke_width=4)],
            'CA': lambda: tall(red, white, white, red) + [path('M54 13 L58 22 L64 19 L62 32 L69 26 L71 31 L77 30 L74 37 L77 40 L63 48 L64 52 L55.5 50.5 L56 59 H52 L52.5 50.5 L44 52 L45 48 L31 40 L34 37 L31 30 L37 31 L39 26 L46 32 L44 19 L50 22 Z', red)]}[kind]()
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
    for kind in 'FR IE DE JP SE DK MX US AT NL BE PL UA HU BG RO EE LT LV ID CO PE NG ES RU TH NO FI IS CH AR PT IN BR CZ PH CL TR CN VN AU NZ GR ZA CA'.split():
        write(OUT / f'flag_{kind}.svg', 120, 84, flag(kind), f'Flag, {kind}')
    for kind in ('GB', 'IT'):
        write(OUT / f'flag_{kind}.svg', 120, 84, game_flag(kind), f'Flag, {kind}')
    write(OUT / 'icon-clock.svg', 100, 100, clock(), 'Time that is left')
