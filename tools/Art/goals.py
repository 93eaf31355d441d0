#!/usr/bin/python3
"""Draws the achievements and missions in the collection book: their posters (bills), and a picture for each kind of achievement."""
from brush import *
from games import cup, winnings
from menu import oval
from provisions import *

OUT = ASSETS / 'Art/main'
CARD_W, CARD_H = 264, 230
GROUND = box(17, 17, 226, 85, 9, 4, 0)
NOTE = ('#8FA776', '#66804F', '#B4C79A')
HAT = ('#DDBB82', '#AD8450', '#F6E2B4')


def art_of(name):
    """A drawing that the game has already."""
    t = (ASSETS / f'Art/main/{name}.svg').read_text()
    t = t[t.index('>', t.index('<svg')) + 1:t.rindex('</svg>')]
    import re
    return re.sub(r'<title>.*?</title>| id="[^"]*"', '', t)


# ---------------------------------------------------------------- the bills
def bill(tone):
    """Paper with a ground for the picture in the colour of its rank, 264 x 230."""
    b, sh, li = C[{'common': 'felt'}.get(tone, tone)]                 # stone would look like something that can't be had
    w, h = 254, 218
    return g(path(box(10, 13, w - 2, h - 4, 13, 2, 0), INK, opacity=.3), inked(box(4, 4, w - 2, h - 4, 13, 2), C['cream'][1], 5, 1, 3), path(box(6.5, 6.5, w - 7, h - 13, 11, 2, 0), C['cream'][2]), path(box(7, 10, w - 8, h - 17, 10, 3, 0), C['cream'][0]),
             path(box(14.5, 14.5, 231, 90, 11, 4, .5), sh, stroke=INK, stroke_width=5, stroke_linejoin='round'), within(GROUND, path(GROUND, b), rays(130, 74, 18, 190, li, 4, .5, opacity=.34)))


def plain_bill():
    """The same with an open window, for the picture of a place."""
    w, h = 254, 218
    hole = box(14.5, 14.5, 231, 90, 11, 4, .5)
    return g(path(box(10, 13, w - 2, h - 4, 13, 2, 0) + ' ' + hole, INK, opacity=.3, fill_rule='evenodd'),
             *[path(d + ' ' + hole, t, fill_rule='evenodd', **kw) for d, t, kw in (
                 (box(4, 4, w - 2, h - 4, 13, 2), INK, dict(stroke=INK, stroke_width=5, transform='translate(1 3)')), (box(4, 4, w - 2, h - 4, 13, 2), C['cream'][1], dict(stroke=INK, stroke_width=5)),
                 (box(6.5, 6.5, w - 7, h - 13, 11, 2, 0), C['cream'][2], {}), (box(7, 10, w - 8, h - 17, 10, 3, 0), C['cream'][0], {}))],
             path(hole, stroke=INK, stroke_width=5))


def stamp():
    """The mark of what has been done, 120 x 44."""
    col = C['felt'][0]
    return g(path('M12 25 L30 41 L59 11', stroke=INK, stroke_width=17, stroke_linecap='round', stroke_linejoin='round'), path('M12 25 L30 41 L59 11', stroke=C['felt'][2], stroke_width=8, stroke_linecap='round', stroke_linejoin='round'))


# ---------------------------------------------------------------- pictures on the posters, 240 x 116, without a background
def win_hand():
    fan = [('10', -34), ('J', -17), ('Q', 0), ('K', 17), ('A', 34)]
    return g(*[put(120, 150, put(0, -100, playing_card(r, 'h'), k=.72), turn=a) for r, a in fan])


def win_games():
    b, sh, li = C['felt']
    return g(path(ell(122, 78, 104, 36), INK, opacity=.3), solid(ell(120, 66, 104, 38), 'oak', w=6, lit=4, dark=6), solid(ell(120, 63, 88, 29), 'felt', w=5, lit=0, dark=5), path(ell(120, 62, 70, 21), stroke=li, stroke_width=3),
             put(76, 62, playing_card('A', 's'), turn=-12, k=.36), put(98, 60, playing_card('A', 'h'), turn=7, k=.36), pile(142, 72, ['oxblood'] * 4, 19, 10, 8, 2), pile(172, 74, ['brass'] * 3, 19, 10, 8, 3), pile(158, 80, ['cream', 'dusk'], 19, 10, 8, 4))


def bust_players():
    d = 'M34 16 H62 L60 50 C62 58 80 58 83 72 V80 H56 L50 74 L46 80 H30 C32 62 36 50 34 16 Z'
    boot = g(solid(d, 'oak', path('M34 16 H62 V25 H34 Z', C['oxblood'][2]), w=6, lit=3, dark=6), path('M34 58 H56', stroke=INK, stroke_width=10, stroke_linecap='round'), path('M34 58 H56', stroke=C['brass'][0], stroke_width=4, stroke_linecap='round'), path(star(25, 58, 12, .5, 6), C['brass'][0], stroke_width=5, **S))
    hat = g(solid('M26 56 C24 30 28 14 40 13 Q50 18 60 13 C72 14 78 30 76 56 Z', 'dusk', w=6, lit=3, dark=6), solid('M4 50 C16 64 34 60 50 60 C68 60 86 62 96 48 C100 70 80 82 50 82 C20 82 0 70 4 50 Z', 'dusk', w=6, lit=3, dark=5))
    return g(path('M128 62 l18 -3 M128 80 l18 5 M124 96 l14 11', stroke=C['cream'][2], stroke_width=7, stroke_linecap='round'), put(-2, 9, boot, turn=-14, k=1.34), put(156, -4, hat, turn=24, k=.92))


def win_chips():
    return put(33, -2, winnings(), k=.5)


def win_sit_and_go():
    return put(42, 2, cup(), k=.46)


def own_heroes():
    hat = lambda t, band: g(solid('M26 56 C24 30 28 14 40 13 Q50 18 60 13 C72 14 78 30 76 56 Z', t, w=6, lit=3, dark=6), path('M25 42 Q50 36 77 42 V58 H25 Z', C[band][0], stroke_width=5, **S), solid('M4 50 C16 64 34 60 50 60 C68 60 86 62 96 48 C100 70 80 82 50 82 C20 82 0 70 4 50 Z', t, w=6, lit=3, dark=5))
    return g(put(10, 22, hat('oak', 'brass'), turn=-8, k=.84), put(138, 12, hat('oxblood', 'cream'), turn=8, k=.84), put(68, 12, hat(HAT, 'oxblood'), k=1.04))


def login():
    """A page for every day."""
    mark = lambda x, y: path(star(x, y, 8.5, .46), C['oxblood'][0])
    page = solid(box(-58, -40, 116, 88, 8, 3, .6), 'cream', path('M-70 -50 H70 V-16 H-70 Z', C['oxblood'][0]), path('M-70 -18 H70', stroke=INK, stroke_width=4), *[mark(-40 + 26.5 * i, 0) for i in range(4)], *[mark(-40 + 26.5 * i, 25) for i in range(3)],
                 path('M33 18 h13 v13 h-13 Z', stroke=C['cream'][1], stroke_width=4), w=6, dark=4)
    rings = g(*[g(path(f'M{x} -50 V-30', stroke=INK, stroke_width=12, stroke_linecap='round'), path(f'M{x} -50 V-30', stroke=C['brass'][2], stroke_width=5, stroke_linecap='round')) for x in (-34, 0, 34)])
    return put(120, 60, page, rings, turn=-4)


def nugget(x, y, k=1, turn=0):
    b, sh, li = C['brass']
    return put(x, y, path('M-40 12 L-30 -14 L-8 -32 L16 -36 L36 -18 L42 8 L28 30 L-2 38 L-28 30 Z', INK, stroke_width=9, **S), path('M-40 12 L-30 -14 L-8 -32 L16 -36 L36 -18 L42 8 L28 30 L-2 38 L-28 30 Z', b),
               path('M36 -18 L42 8 L28 30 L-2 38 L-28 30 L-6 16 L20 12 L24 -10 Z', sh), path('M-30 -14 L-8 -32 L16 -36 L6 -18 L-16 -8 L-22 8 L-39 11 Z', li), path('M6 -18 L24 -10 L20 12 L-6 16 L-22 8 L-16 -8 Z', '#E7B752'), path('M-10 -10 L4 -14 L0 -4 Z', C['cream'][2]), turn=turn, k=k)


def spend_gold():
    return g(nugget(66, 76, .72, 20), nugget(176, 78, .72, -30), nugget(98, 42, .78), nugget(146, 44, .78, 40), nugget(121, 80, .86, -8), path(star(196, 26, 12, .3, 4) + ' ' + star(46, 34, 9, .3, 4), C['cream'][2]))


def get_xp():
    return g(put(62, 0, art_of('icon-xp'), k=1.14), path(star(36, 40, 16, .46) + ' ' + star(206, 40, 16, .46), C['brass'][0], stroke_width=5, **S))


def own_chips():
    """A box with iron bands, more than full."""
    b, sh, li = C['oak']
    return g(pile(78, 56, ['felt'] * 3, 25, 13, 9, 2), pile(166, 56, ['dusk'] * 3, 25, 13, 9, 3), pile(122, 54, ['oxblood'] * 4, 27, 14, 9, 5), pile(98, 62, ['brass'] * 2, 25, 13, 9, 6), pile(146, 62, ['cream'] * 2, 25, 13, 9, 7),
             solid(box(46, 50, 150, 58, 7, 3, .6), 'oak', path('M40 78 H200', stroke=sh, stroke_width=4), *[g(path(f'M{x} 40 h15 v80 h-15 Z', C['iron'][0], stroke_width=4, **S), path(f'M{x + 3} 54 h3 v54 h-3 Z', C['iron'][2])) for x in (62, 165)], w=6), solid(box(106, 62, 30, 30, 6, 2, .3), 'brass', path('M121 71 a5 5 0 0 1 3 9 L125 85 H117 L118 80 A5 5 0 0 1 121 71 Z', INK), w=5, lit=2, dark=3))


def rebuy():
    return g(pile(74, 96, ['oxblood', 'cream', 'oxblood'], 28, 15, 11, 2), put(76, 2, art_of('icon-shop'), k=1.02), pile(178, 98, ['felt'] * 4, 28, 15, 11, 3))


def connect():
    """A letter under seal."""
    b, sh, li = C['cream']
    return put(120, 58, solid(box(-70, -42, 140, 88, 8, 3, .6), 'cream', path('M-70 46 L-18 -2 M70 46 L18 -2', stroke=sh, stroke_width=5), w=6, dark=5), solid('M-66 -42 H66 L8 10 Q0 16 -8 10 Z', (li, sh, li), w=6, lit=0, dark=4), path(star(0, 10, 20, .82, 10), C['oxblood'][2], stroke_width=5, **S), path(star(0, 10, 8, .46), C['oxblood'][1]), turn=-5)


PICTURES = dict(winHand=win_hand, winGames=win_games, bustPlayers=bust_players, winChips=win_chips, winSitAndGo=win_sit_and_go, ownHeroes=own_heroes, login=login, spendGold=spend_gold, getXp=get_xp, ownChips=own_chips, rebuy=rebuy, connectToFb=connect)

if __name__ == '__main__':
    for rank in ('common', 'rare', 'epic', 'legendary'):
        write(OUT / f'goal-{rank}.svg', CARD_W, CARD_H, bill(rank), f'Bill for an achievement, {rank}')
    write(OUT / 'goal-place.svg', CARD_W, CARD_H, plain_bill(), 'Bill for a mission; the picture of the place lies below')
    write(OUT / 'goal-done.svg', 74, 50, stamp(), 'Done')
    for name, picture in PICTURES.items():
        write(OUT / f'achievement.{name}.svg', 240, 116, picture(), f'Achievement, {name}')
