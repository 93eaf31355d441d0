#!/usr/bin/python3
"""Draws the collection book: its cover, pages and tabs, the belt that holds the deck, and what hangs on a card that isn't the player's yet."""
from kit import *
from menu import oval, sliced

OUT = ASSETS / 'Art/main'
O3, O4, O5, O6 = (dict(stroke=INK, stroke_width=w, stroke_linejoin='round', stroke_linecap='round') for w in (3, 4, 5, 6))
RULE = '#B98A50'


# ---------------------------------------------------------------- the book
def corner(k=1):
    """Brass on a corner of the cover, the upper left one."""
    b, sh, li = C['brass']
    return g(path('M0 16 Q0 0 16 0 H62 Q66 8 58 16 Q34 20 24 30 Q18 40 16 58 Q8 66 0 62 Z', b, **O5), path('M5 17 Q5 5 17 5 H56 V9 H20 Q9 9 9 20 V56 H5 Z', li), path('M15 14 a4.500 4.500 0 1 0 .1 0 Z', sh, **O3))


def cover(w=240, h=240):
    """Leather with brass corners, 240 x 240; slice at 80."""
    b, sh, li = '#6B371C', '#4A2210', '#8C5029'
    x0, y0, x1, y1 = 6, 5, w - 10, h - 13
    stitch = box(x0 + 11, y0 + 11, x1 - x0 - 22, y1 - y0 - 22, 14, 3, 0)
    return g(slab(x0, y0, x1 - x0, y1 - y0, 20, (b, sh, li), 6, 5, 3, 2, 5, .6), path(stitch, stroke='#A56C39', stroke_width=3),
             *[g(corner(), transform=f'translate({x} {y}) scale({sx} {sy})') for x, y, sx, sy in ((x0 - 1, y0 - 1, 1, 1), (x1 + 1, y0 - 1, -1, 1), (x0 - 1, y1 + 1, 1, -1), (x1 + 1, y1 + 1, -1, -1))])


def page(w=617, h=582):
    """The right page of the open book, with the edges of the pages below it. The left page is its mirror image."""
    b, sh, li = C['cream']
    edge = lambda d: P('M', 0, 0, 'H', w - 7, 'Q', w, 0, w, 7, 'V', h - 7, 'Q', w, h, w - 7, h, 'H', 0, 'Z')
    sheets = [path(P('M', 0, d * 1.3, 'H', w - 8 + d, 'Q', w + d, d * 1.3, w + d, 8 + d, 'V', h - 8 + d, 'Q', w + d, h + d, w - 8 + d, h + d, 'H', 0, 'Z'), sh if d % 2 else '#CBAC78', **(O5 if d == 9 else dict(stroke='#A07A48', stroke_width=2))) for d in (9, 6, 3)]
    return g(*sheets, path(edge(0), b, stroke='#A07A48', stroke_width=2), path(P('M', 4, 2, 'H', w - 9, 'Q', w - 3, 2, w - 3, 8, 'V', 10, 'H', 4, 'Z'), li),
             path(f'M0 1 H58 Q44 {h / 2} 58 {h - 1} H0 Z', '#EAD6AA'), path(f'M0 1 H28 Q18 {h / 2} 28 {h - 1} H0 Z', sh), path(f'M0 1 H10 V{h - 1} H0 Z', '#B98F58'))


def shadow():
    """Lies along the fold of a page that is being turned, 70 x 900; the fold is its left edge."""
    return g(path('M0 0 H62 V900 H0 Z', INK, opacity=.14), path('M0 0 H40 V900 H0 Z', INK, opacity=.18))


def tab(on):
    """Sticks out of the book on the right, 96 x 84. The one that is open is of paper and longer."""
    if on:
        b, sh, li = C['cream']
        return g(path(box(0, 9, 90, 72, 15, 2, 0), INK, opacity=.3), path('M-8 4 H70 Q88 4 88 20 V58 Q88 75 70 75 H-8 Z', INK, **O5, transform='translate(1.500 3.500)'), path('M-8 4 H70 Q88 4 88 20 V58 Q88 75 70 75 H-8 Z', b, **O5),
                 path('M-8 7 H70 Q84 7 85 18 H-8 Z', li), path('M-8 67 H84 Q80 72.500 70 72.500 H-8 Z', sh))
    b, sh, li = '#8A5028', '#5E3317', '#AE7138'
    return g(path('M-8 6 H60 Q76 6 76 22 V56 Q76 73 60 73 H-8 Z', INK, **O5, transform='translate(1.500 3.500)'), path('M-8 6 H60 Q76 6 76 22 V56 Q76 73 60 73 H-8 Z', b, **O5),
             path('M-8 9 H60 Q71 9 73 18 H-8 Z', li), path('M-8 65 H72 Q68 70.500 60 70.500 H-8 Z', sh))


# ---------------------------------------------------------------- icons, 100 x 100
def achievements():
    """A rosette."""
    b, sh, li = C['brass']
    rays = [(50 + q * math.cos(math.radians(a)), 40 + q * math.sin(math.radians(a))) for a, q in ((i * 18, 36 if i % 2 else 30) for i in range(20))]
    return g(inked('M30 60 L16 94 L34 88 L44 98 L54 66 Z M70 60 L84 94 L66 88 L56 98 L46 66 Z', C['oxblood'][0], 6, 1, 2), path('M70 60 L79 86 L66 81 L58 88 L54 68 Z', C['oxblood'][1]),
             inked(poly(rays), b, 6, 1, 2), path('M50 16 a24 24 0 1 0 .1 0 Z', sh, **O4), path('M49 18.500 a21 21 0 1 0 .1 0 Z', li), path(star(50, 40, 16, .46), C['oxblood'][0], **O3))


def missions():
    """A wanted poster, nailed up."""
    b, sh, li = C['cream']
    return g(inked('M16 14 L82 10 L86 84 L74 92 L62 86 L48 94 L34 88 L18 92 Z', b, 6, 1, 2.5), path('M78 14 L83 82 L74 89 L62 83 L52 89 Q72 60 70 14 Z', sh),
             path('M32 30 H68', stroke=INK, stroke_width=7, stroke_linecap='round'), path('M50 42 a15 15 0 1 0 .1 0 Z', '#C9A46C', **O4), path('M36 50 Q50 44 64 50 L60 42 Q58 36 50 38 Q42 36 40 42 Z', INK), path('M34 80 H66', stroke=C['oxblood'][0], stroke_width=7, stroke_linecap='round'),
             path('M49 6 a6.500 6.500 0 1 0 .1 0 Z', C['brass'][0], **O4))


def lore():
    """A quill and its ink."""
    b, sh, li = C['cream']
    return g(inked('M24 62 H64 L70 90 Q70 94 64 94 H24 Q18 94 18 90 Z', C['dusk'][0], 6, 1, 2), path('M54 65 H62 L67 88 Q67 91 63 91 H50 Q56 78 54 65 Z', C['dusk'][1]), path('M27 54 H61 V65 H27 Z', C['dusk'][2], **O5),
             inked('M46 60 C42 30 60 10 92 6 C90 20 86 26 78 30 L84 32 C76 42 68 46 56 46 L50 62 Z', b, 6, 1, 2), path('M88 10 C86 19 82 24 74 28 L79 33 C72 41 66 43 56 43 Q78 30 88 10 Z', sh), path('M50 56 Q56 32 80 14', stroke=INK, stroke_width=4, stroke_linecap='round'))


def backs():
    """Two cards, face down."""
    def one(a, tone, dx):
        b, sh, li = C[tone]
        return g(inked(box(-24, -35, 48, 70, 8, 2, .4), C['cream'][0], 6, 1, 2), path(box(-17, -28, 34, 56, 4, 3, 0), b, **O3), path(star(0, 0, 12, .46), C['brass'][2]), transform=f'translate({50 + dx} 50) rotate({a})')
    return g(one(-14, 'oxblood', -17), one(10, 'dusk', 15))


# ---------------------------------------------------------------- the deck
def belt():
    """A cartridge belt, 160 x 128; slice at 40 left and right."""
    b, sh, li = '#7A4420', '#4E2610', '#A0622F'
    return g(path('M-10 14 H170 V128 H-10 Z', INK, opacity=.35), path('M-10 6 H170 V120 H-10 Z', INK, stroke=INK, stroke_width=5), path('M-10 6 H170 V116 H-10 Z', sh, stroke=INK, stroke_width=5),
             path('M-10 8.500 H170 V107 H-10 Z', li), path('M-10 13 H170 V107 H-10 Z', b), path('M-10 108 H170', stroke='#33180A', stroke_width=3))


def slot():
    """A loop of the belt, 134 x 104: the card lies 18 to the right of its middle, number and cost stand on the left."""
    return g(path(box(38.5, 3, 93, 97, 10, 4, .3), '#2B150A', **O4), path('M45 97 H126', stroke='#A0622F', stroke_width=3, stroke_linecap='round'))


def slot_free():
    """Marks the next free place for a card on the belt: a dashed frame with a plus, 134 x 104."""
    return g(path(box(44, 8, 83, 87, 7, 4, 0), stroke=C['brass'][2], stroke_width=4, stroke_dasharray='11 8', stroke_linecap='round'), path('M85.500 36 V68 M69.500 52 H101.500', stroke=C['brass'][2], stroke_width=7, stroke_linecap='round'))


def slip():
    """A card of the deck, 94 x 100: a window for its picture above, its name on the paper below. Tinted by the card's rarity."""
    b, sh, li = C['cream'][2], C['cream'][1], C['cream'][2]
    win = 'M7 8 H86 V50 H7 Z'
    return g(path(box(2, 2, 89, 95, 9, 2, .3) + ' ' + win, INK, **O4, fill_rule='evenodd', transform='translate(.5 1.500)'), path(box(2, 2, 89, 95, 9, 2, .3) + ' ' + win, b, **O4, fill_rule='evenodd'), path('M5 90 H88 Q87 95 82 95 H11 Q6 95 5 90 Z', sh), path(win, **O4))


# ---------------------------------------------------------------- on a card, 250 x 350
def chain(x0, y0, x1, y1, n_):
    """Links, every second one seen from its edge."""
    a = math.degrees(math.atan2(y1 - y0, x1 - x0))
    flat, edge = [], []
    for i in range(n_):
        t = (i + .5) / n_
        at = f'translate({n(x0 + (x1 - x0) * t)} {n(y0 + (y1 - y0) * t)}) rotate({a:.1f})'
        if i % 2:
            edge.append(g(path('M-17 0 H17', stroke=INK, stroke_width=17, stroke_linecap='round'), path('M-17 0 H17', stroke='#8B867E', stroke_width=8, stroke_linecap='round'), path('M-15 -2 H13', stroke='#C9C2B4', stroke_width=3, stroke_linecap='round'), transform=at))
        else:
            ring = 'M-15 -11 H15 A11 11 0 0 1 15 11 H-15 A11 11 0 0 1 -15 -11 Z'
            flat.append(g(path(ring, stroke=INK, stroke_width=16), path(ring, stroke='#8B867E', stroke_width=7), path('M-15 -13 H13', stroke='#C9C2B4', stroke_width=3, stroke_linecap='round'), transform=at))
    return g(*flat, *edge)


def locked():
    """The chain over the picture of a card that isn't the player's yet: the name stays free. The padlock hangs in its middle and is a sprite of its own."""
    card = box(14, 8, 220, 330, 24, 5, 0)
    return g(path(card, '#2A2430', opacity=.5), chain(8, 102, 244, 218, 9), chain(244, 102, 8, 218, 9))


def new():
    """A tag for the word on a new card, 84 x 42."""
    b, sh, li = C['rust']
    d = 'M8 7 L76 5 L70 19 L77 33 L8 34 Q4 20 8 7 Z'
    return g(inked(d, b, 5, 1, 3), path('M10 9.500 L71 8 L69.500 12 L9 13.500 Z', li), path('M9 29 L71 28.500 L73 31 L10 32 Z', sh))


def seal():
    """For a count of new things, 46 x 46."""
    b, sh, li = C['rust']
    pts = [(23 + q * math.cos(math.radians(a)), 22 + q * math.sin(math.radians(a))) for a, q in ((i * 22.5, 19 if i % 2 else 16.5) for i in range(16))]
    return g(inked(poly(pts), b, 5, .5, 2.5), path('M10 22 C9 12 18 6 26 7 C18 10 14 16 14 24 Z', li))


def cloth(w=1800, h=768):
    """The card table that the book lies on, seen from above, and the light of the lamp over it."""
    b, sh, li = C['felt']
    return g(path(f'M0 0 H{w} V{h} H0 Z', '#0F3B35'), path(oval(w / 2, 330, 820, 520), sh), path(oval(w / 2, 310, 640, 410), b))


if __name__ == '__main__':
    sliced(OUT / 'book-cover.svg', 240, 240, cover(), 'Cover of the collection book, slice at 80', 80)
    write(OUT / 'book-page.svg', 632, 598, g(page(), transform='translate(0 2)'), 'Right page of the book; the left one is its mirror image')
    write(OUT / 'book-fold-shadow.svg', 70, 900, shadow(), 'Shadow along the fold of a page that is turned')
    write(OUT / 'book-tab.svg', 96, 84, tab(False), 'Tab of the book')
    write(OUT / 'book-tab-open.svg', 96, 84, tab(True), 'Tab of the book, open')
    write(OUT / 'book-cloth.svg', 1800, 768, cloth(), 'Card table seen from above')
    for name, icon, what in (('achievements', achievements, 'achievements'), ('missions', missions, 'missions'), ('lore', lore, 'lore'), ('card-backs', backs, 'card backs')):
        write(OUT / f'icon-{name}.svg', 100, 100, icon(), f'Icon, {what}')
    sliced(OUT / 'deck-belt.svg', 160, 128, belt(), 'Belt that holds the deck, slice at 40 left and right', '40 0 40 0')
    write(OUT / 'deck-slot.svg', 134, 104, slot(), 'Place for a card of the deck')
    write(OUT / 'deck-slot-free.svg', 134, 104, slot_free(), 'Mark on the next free place of the deck')
    write(OUT / 'deck-card.svg', 94, 100, slip(), 'Card of the deck, tinted by rarity')
    write(OUT / 'card-locked.svg', 250, 350, locked(), 'Chain over a card that is still locked')
    write(OUT / 'card-new.svg', 84, 42, new(), 'Tag on a new card')
    write(OUT / 'seal.svg', 46, 46, seal(), 'Seal for a count')
