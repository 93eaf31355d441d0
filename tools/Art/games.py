#!/usr/bin/python3
"""Draws the menu with cash games and tournaments: the card room, the street with its flags, and the pictures on the two posters."""
from brush import *
from menu import TALL, oval, wall
from places import at, cactus, mesa, moon, rock, tuft

W, MID = 1800, 900


def dim(x, y, rx, ry):
    """Lights the middle of one half of the screen. Around the light, the picture gets darker in two steps."""
    out = [path(f'M0 0 H{W} V{TALL} H0 Z ' + oval(x, y, rx * k, ry * k), '#101C26', fill_rule='evenodd', opacity=.32) for k in (1, 1.28)]
    return g(path(oval(x, y, rx, ry), '#FFB85A', opacity=.14), *out)


def card_room():
    """The left half of the screen shows: a panelled wall, and the edge of a table before the player."""
    o, sh, li = C['oak']
    panels = [g(path(box(x, 470, 150, 250, 8, x, 0), '#3B1D0C', stroke=INK, stroke_width=5), path(f'M{x + 12} 700 V484 H{x + 138}', stroke='#55290F', stroke_width=5, stroke_linejoin='round')) for x in range(30, W, 180)]
    x, y = 560, 896
    felt = [path(ell(x, y + 10, 590, 262), INK), path(ell(x, y, 584, 256), o, stroke=INK, stroke_width=8), path(ell(x, y + 10, 572, 250), sh), path(ell(x, y + 4, 574, 246), o),
            path(ell(x, y + 12, 520, 222), C['brass'][0], stroke=INK, stroke_width=6), path(ell(x, y + 18, 512, 218), C['felt'][1]), path(ell(x, y + 30, 506, 218), C['felt'][0]),
            path(ell(x, y + 56, 440, 200), stroke=C['felt'][2], stroke_width=4)]
    return g(wall(W), path(f'M0 452 H{W} V{TALL} H0 Z', '#55290F', stroke=INK, stroke_width=7), path(f'M0 456 H{W} V472 H0 Z', o), path(f'M0 456 H{W} V461 H0 Z', li), *panels,
             dim(560, 400, 520, 420), *felt,
             pile(296, 738, ['oxblood'] * 5, 36, 20, 12, 2), pile(366, 754, ['felt'] * 3, 36, 20, 12, 3), pile(800, 748, ['brass'] * 4, 36, 20, 12, 4), pile(742, 760, ['cream'] * 2, 36, 20, 12, 5))


def street():
    """The right half shows: the edge of the town at dusk, flags across the street and the boards of the stage."""
    bands = [path(f'M0 0 H{W} V{TALL} H0 Z', C['dusk'][1])]
    for y, tone in ((170, C['dusk'][0]), (300, '#5C5A72'), (400, '#8A6470'), (480, '#C4705A'), (540, '#E59A5A')):
        bands.append(path(f'M0 {y} Q{MID} {y - 30} {W} {y} V{TALL} H0 Z', tone))
    r = random.Random(4)
    stars = path(' '.join(star(r.uniform(900, W), r.uniform(120, 330), r.choice((4, 5, 7, 9)), .4, 4) for _ in range(30)), C['cream'][0])
    o, sh, li = C['oak']
    stage = [path(f'M0 700 H{W} V{TALL + 9} H0 Z', o, stroke=INK, stroke_width=7), path(f'M0 704 H{W} V710 H0 Z', li), path(' '.join(f'M{x} 704 V{TALL}' for x in range(36, W, 132)), stroke=sh, stroke_width=5)]
    return g(*bands, stars, moon(1680, 236, 1.1), mesa(1000, 640, 240, 190, ('#7A4344', '#55303A')), mesa(1560, 636, 330, 230, ('#7A4344', '#55303A')), mesa(1300, 632, 120, 110, ('#8C4F48', '#66393F')),
             path(f'M0 630 Q{MID} 606 {W} 630 V{TALL} H0 Z', '#B9733F'), path(f'M0 630 Q{MID} 606 {W} 630 V642 Q{MID} 618 0 642 Z', '#D99656'), dim(1240, 400, 520, 420),
             at(956, 704, cactus(), k=1.1), at(1524, 700, cactus(), k=1.25, flip=True), at(1030, 700, tuft(), k=1.2), at(1640, 704, rock(), k=1.1), *stage)


def flags(line, high, sag):
    """One of the two lines of flags across the street, 1080 wide. The line hangs in three arcs."""
    out = []
    for x0 in (0, 360, 720):
        p = lambda t: (x0 + 360 * t, high + 4 * sag * t * (1 - t))
        out.append(path(P('M', *p(0), 'Q', x0 + 180, high + 2 * sag, *p(1)), stroke=INK, stroke_width=5))
        for i in range(7):
            (xa, ya), (xb, yb) = p((i + .15) / 7), p((i + .85) / 7)
            tone = C[('oxblood', 'cream', 'brass', 'felt')[(i + line * 2) % 4]]
            out.append(path(P('M', xa, ya, 'L', xb, yb, 'L', (xa + xb) / 2, max(ya, yb) + 36, 'Z'), tone[0], stroke=INK, stroke_width=4.5, stroke_linejoin='round'))
    return g(*out)


def post():
    """The wooden post between the card room and the street, 60 x 768."""
    o, sh, li = C['oak']
    bolts = [g(path(ell(29, y, 7, 7), C['iron'][0], stroke=INK, stroke_width=4), path(ell(27, y - 2, 2.5, 2.5), C['iron'][2])) for y in (90, 384, 700)]
    return g(path('M52 -9 V777', stroke=INK, stroke_width=12, opacity=.35), path(f'M8 -9 H50 V{TALL + 9} H8 Z', o, stroke=INK, stroke_width=7), path(f'M12 -9 H18 V{TALL + 9} H12 Z', li), path(f'M39 -9 H46 V{TALL + 9} H39 Z', sh),
             path('M26 180 q5 50 0 100 q-5 -50 0 -100 M32 520 q5 40 0 80 q-5 -40 0 -80', sh), *bolts)


# ---------------------------------------------------------------- pictures on the two posters
def winnings():
    """Chips, a fan of notes and a card on the table, 340 x 236."""
    note = lambda turn, k=1: put(170, 204, solid(box(-46, -150, 92, 150, 8, 3, .4), ('#8FA776', '#66804F', '#B4C79A'), path('M-30 -134 H30 V-16 H-30 Z', stroke='#4F6540', stroke_width=4), path(ell(0, -92, 21, 25), '#66804F'), text('$', 0, -78, 40, C['cream'][2], 'Title'), w=6), turn=turn, k=k)
    return g(path(ell(170, 208, 158, 24), INK, opacity=.3), note(-36, .9), note(36, .9), note(-13, .97), note(12),
             pile(62, 202, ['dusk', 'cream', 'dusk'], 38, 21, 14, 7), pile(282, 200, ['brass'] * 4, 38, 21, 14, 8), pile(112, 206, ['oxblood'] * 6, 40, 22, 14, 1), pile(228, 208, ['felt'] * 5, 40, 22, 14, 2), pile(170, 214, ['brass', 'oxblood', 'brass'], 40, 22, 14, 3))


def cup():
    """The cup between two sprigs, with a star on it, 340 x 236."""
    b, sh, li = C['brass']
    leaf = lambda x, y, a, k=1: put(x, y, solid('M0 0 C10 -12 12 -28 0 -42 C-12 -28 -10 -12 0 0 Z', 'sage', w=5, lit=2, dark=4), turn=a, k=k)
    sprig = [(90, 206, -76), (76, 188, -58), (67, 166, -44), (62, 142, -32), (62, 116, -20), (66, 88, 4), (82, 196, 32), (71, 172, 32), (64, 146, 30)]
    side = lambda flip: g(path('M120 222 C70 206 52 156 66 84', stroke=INK, stroke_width=8, stroke_linecap='round'), *[leaf(x, y, a, .86) for x, y, a in sprig], transform='translate(340 0) scale(-1 1)' if flip else None)
    handle = 'M116 48 C78 40 76 104 132 112 M224 48 C262 40 264 104 208 112'
    return g(path(ell(170, 216, 110, 16), INK, opacity=.3), side(False), side(True),
             path(handle, stroke=INK, stroke_width=22, stroke_linecap='round'), path(handle, stroke=b, stroke_width=10, stroke_linecap='round'), path(handle, stroke=li, stroke_width=3.5, stroke_linecap='round', transform='translate(-2 -2)'),
             solid('M158 130 H182 L186 176 H154 Z', 'brass', w=6), solid('M136 172 H204 L210 192 H130 Z', 'brass', w=6), solid(box(118, 190, 104, 30, 5, 3, .4), 'leather', path('M142 199 H198 V211 H142 Z', b), w=7),
             solid('M110 28 H230 C230 92 212 142 170 142 C128 142 110 92 110 28 Z', 'brass', path('M126 36 C126 82 136 116 154 130 C146 104 142 70 142 36 Z', C['cream'][2], opacity=.75), w=7, lit=5, dark=16),
             solid(box(102, 16, 136, 20, 9, 4, .4), 'brass', w=7), path(star(172, 84, 27, .46), INK, stroke=INK, stroke_width=7, stroke_linejoin='round', transform='translate(0 2)'), path(star(172, 84, 27, .46), C['oxblood'][0]), path('M172 84 L172 57 L178.3 75 Z M172 84 L146 76 L160 89 Z', C['oxblood'][2]))


if __name__ == '__main__':
    out = ASSETS / 'Art/main/menu'
    write(out / 'cash.svg', W, TALL, card_room(), 'Where cash games are played')
    write(out / 'tournament.svg', W, TALL, street(), 'Where tournaments are held')
    for line, (high, sag) in enumerate(((62, 64), (40, 34))):
        write(out / f'flags-{line + 1}.svg', 1080, 170, flags(line, high, sag), 'Flags across the street')
    write(out / 'post.svg', 60, TALL, post(), 'Between the two')
    write(out / 'winnings.svg', 340, 236, winnings(), 'Cash games')
    write(out / 'cup.svg', 340, 236, cup(), 'Tournaments')
