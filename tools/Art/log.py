#!/usr/bin/python3
"""Draws the log of what everyone did: rows, icons, and the note that tells more."""
from props import *
from menu import sliced


def row():
    """Ground of a row, 120 x 62; takes the colour of the hero. Slice at 20."""
    d = box(4, 3, 110, 53, 10, 2, .3)
    return g(path(d, INK, stroke=INK, stroke_width=4.500, transform='translate(1 2.500)'), path(d, '#FFFFFF', stroke=INK, stroke_width=4.500), path('M14 52 H104', stroke='#C9C4BC', stroke_width=4, stroke_linecap='round'))


def chosen():
    """Round the row that was tapped, 130 x 72; slice at 24."""
    d = box(6, 6, 117, 59, 14, 2, .3)
    return g(path(d, stroke=INK, stroke_width=11), path(d, stroke=C['brass'][0], stroke_width=6), path('M20 4.500 H110', stroke=C['brass'][2], stroke_width=2.500, stroke_linecap='round'))


def field():
    """Under the entry of a row, 80 x 46; slice at 16."""
    return g(path(box(2, 2, 75, 40, 8, 3, .2), '#4A2713', stroke=INK, stroke_width=3.500), path('M12 5.500 H66', stroke='#321A0B', stroke_width=4, stroke_linecap='round'))


def note():
    """Tells more about an entry, 120 x 110; slice at 36."""
    c = C['cream']
    d = box(6, 5, 104, 92, 14, 2, .3)
    return g(path(d, INK, opacity=.4, transform='translate(5 9)'), heavy(d, 'cream', path('M0 90 H130 V120 H0 Z', c[1]), w=5, lit=3, dark=4))


def tip():
    """The arrow from a note to its log entry, 34 x 44. Its base covers the note's edge."""
    return g(path('M3 5 L28 21 L3 37 Z', INK, stroke=INK, stroke_width=5, stroke_linejoin='round', transform='translate(1 2.500)'), path('M3 5 L28 21 L3 37', C['cream'][0], stroke=INK, stroke_width=5, stroke_linejoin='round'), path('M-3 7 H5 V35 H-3 Z', C['cream'][0]))


# ---------------------------------------------------------------- icons, 100 x 100
def cards_(turns, tone='oxblood'):
    return [move(50, 52, heavy(box(-24, -34, 48, 68, 8, 2, .3), 'cream', path(box(-17, -27, 34, 54, 4, 2, 0), C[tone][0]), path(star(0, 0, 12, .45), C['cream'][2]), w=6, lit=2, dark=3), turn=t) for t in turns]


def chip(x, y, r, tone='oxblood'):
    spots = [path(ring_sector(x, y, r * .7, r, a - 14, a + 14), C[CHIP[tone]][0]) for a in range(-90, 270, 60)]
    return g(heavy(ell(x, y, r, r), tone, *spots, w=6, lit=3, dark=4), path(ell(x, y, r * .58, r * .58), C[tone][2], stroke=C[tone][1], stroke_width=3))


def sign(d, tone, w=13):
    return g(path(d, stroke=INK, stroke_width=w + 13, stroke_linecap='round', stroke_linejoin='round'), path(d, stroke=C[tone][2] if tone != 'felt' else '#6CBF8A', stroke_width=w, stroke_linecap='round', stroke_linejoin='round'))


def icons():
    return dict(
        fold=g(*cards_((-26, 8)), sign('M72 50 V84 M58 72 L72 86 L86 72', 'rust', 9)),
        check=sign('M20 54 L42 76 L82 26', 'felt', 17),
        call=g(chip(42, 46, 32, 'felt'), sign('M62 68 H88 M62 84 H88', 'cream', 8)),
        bet=chip(50, 50, 38),
        raise_=g(*[disc(38, y, c, 28, 13, 11, y == 44) for y, c in ((80, 'dusk'), (68, 'cream'), (56, 'felt'), (44, 'oxblood'))], sign('M80 82 V34 M66 48 L80 32 L94 48', 'brass', 10)),
        allIn=g(*[disc(x, y, c, 24, 11, 10, top) for x, y, c, top in ((26, 78, 'felt', 0), (26, 68, 'felt', 1), (74, 78, 'dusk', 0), (74, 68, 'dusk', 1), (50, 84, 'oxblood', 0), (50, 73, 'oxblood', 0), (50, 62, 'oxblood', 0), (50, 51, 'brass', 1))], path(star(50, 24, 19, .46), C['brass'][2], stroke=INK, stroke_width=6, stroke_linejoin='round')),
        question=g(*cards_((0,), 'dusk'), path(face('Title').d('?', 50, 70, 54), INK, stroke=INK, stroke_width=9), path(face('Title').d('?', 50, 70, 54), C['cream'][2])))


if __name__ == '__main__':
    sliced(OUT / 'log-row.svg', 120, 62, row(), 'Row of the log; takes the colour of the hero', 20)
    sliced(OUT / 'log-chosen.svg', 130, 72, chosen(), 'Round the row that was tapped', 24)
    sliced(OUT / 'log-field.svg', 80, 46, field(), 'Under the entry of a row', 16)
    sliced(OUT / 'log-note.svg', 120, 110, note(), 'Tells more about an entry', 36)
    prop('log-note-tip', 34, 44, tip(), 'Tip of the note, at the height of its entry', (3, 21))
    for name, body in icons().items():
        k, dy = (.86, 8) if name in ('raise_', 'allIn') else (.94, 3)
        prop(f'logAction_{name.strip("_")}', 100, 100, move(50 - 50 * k, 50 - 50 * k - dy + 3, body, k=k), f'Log: {name.strip("_")}')
