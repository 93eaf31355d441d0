#!/usr/bin/python3
"""Draws the small things on and around the table: chips, the parts of a seat, nails, revolver, and the words that burst out."""
from kit import *
from brush import CHIP, pile

O5 = dict(stroke=INK, stroke_width=5, stroke_linejoin='round')
CREAM = C['cream'][2]
# From the most valuable down: the richer half has brass in its rim.
CHIPS = [('brass', 'oxblood'), ('dusk', 'brass'), ('felt', 'brass'), ('oxblood', 'brass'), ('cream', 'brass'), ('brass', 'leather'),
         ('epic', 'cream'), ('dusk', 'cream'), ('felt', 'cream'), ('oxblood', 'cream'), ('rare', 'cream'), ('cream', 'oxblood')]


def circle(cx, cy, r):
    return P('M', cx, cy - r, 'a', r, r, 0, 1, 0, .1, 0, 'Z')


def lying_chip(body, spots):
    """A chip as it lies on the table, 58 x 46."""
    x, y, rx, ry, th = 28, 17.500, 25, 14, 9
    b, sh, li = C[body]
    sb, ss, _ = C[spots]
    on = lambda a, dy=0: (x + rx * math.cos(math.radians(a)), y + dy + ry * math.sin(math.radians(a)))
    out = [path(P('M', x - rx, y, 'V', y + th, 'A', rx, ry, 0, 0, 0, x + rx, y + th, 'V', y, 'Z'), sh, stroke=INK, stroke_width=3.5, stroke_linejoin='round')]
    for a in (28, 78, 128):
        p0, p1 = on(a), on(a + 24)
        out.append(path(P('M', *p0, 'A', rx, ry, 0, 0, 1, *p1, 'V', p1[1] + th - 1, 'A', rx, ry, 0, 0, 0, p0[0], p0[1] + th - 1, 'Z'), ss if a < 60 else sb))
    out.append(path(P('M', x - rx, y, 'A', rx, ry, 0, 1, 1, x + rx, y, 'A', rx, ry, 0, 1, 1, x - rx, y, 'Z'), b, stroke=INK, stroke_width=3))
    for a in range(-90, 270, 60):
        out.append(path(ring_sector(x, y, rx * .68, rx * .94, a - 13, a + 13, ry / rx), sb))
    q = .6
    out.append(path(P('M', x - rx * q, y, 'A', rx * q, ry * q, 0, 1, 1, x + rx * q, y, 'A', rx * q, ry * q, 0, 1, 1, x - rx * q, y, 'Z'), li, stroke=sh, stroke_width=2.5))
    return g(*out)


# ---------------------------------------------------------------- a seat; the ring is 200 x 200, its hole has a radius of 73
def ring(tone):
    b, sh, li = C[tone]
    hole = lambda r, q: circle(100, 100, r) + P('M', 100, 100 - q, 'a', q, q, 0, 1, 1, -.1, 0, 'Z')
    out = [path(hole(92, 73), b, stroke=INK, stroke_width=6, fill_rule='evenodd'),
           path(ring_sector(100, 100, 77, 89, -48, 132), sh), path(ring_sector(100, 100, 82, 88, 160, 292), li)]
    for a in range(0, 360, 45):
        x, y = 100 + 83 * math.cos(math.radians(a + 22.5)), 100 + 83 * math.sin(math.radians(a + 22.5))
        out.append(path(P('M', x, y - 3.4, 'a 3.400 3.400 0 1 0 .1 0 Z'), INK, opacity=.75))
    return g(*out)


def silhouette():
    """Whoever will sit here: a hat and two shoulders, in the ring's hole."""
    d = 'M52 172 C54 140 74 132 86 128 V114 C76 106 74 94 75 84 C60 84 46 79 41 70 C54 74 66 72 73 70 C74 54 80 42 100 42 C120 42 126 54 127 70 C134 72 146 74 159 70 C154 79 140 84 125 84 C126 94 124 106 114 114 V128 C126 132 146 140 148 172 A73 73 0 0 1 52 172 Z'
    return path(d, '#5E5341', stroke=INK, stroke_width=6, stroke_linejoin='round')


def bars():
    """Behind bars."""
    out = []
    for x in (52, 84, 116, 148):
        h = math.sqrt(73 ** 2 - (x - 100) ** 2)
        out.append(path(box(x - 5, 100 - h, 10, 2 * h, 4, 2, 0), C['iron'][0], **O5))
        out.append(path(P('M', x - 1.5, 104 - h, 'V', 96 + h), stroke=C['iron'][2], stroke_width=3))
    for y in (72, 128):
        h = math.sqrt(73 ** 2 - (y - 100) ** 2)
        out.append(path(box(100 - h, y - 5, 2 * h, 10, 4, 3, 0), C['iron'][0], **O5))
    return g(*out)


def offline():
    """A pulled plug, 60 x 60."""
    b, sh, li = C['rust']
    return g(inked('M30 4 a26 26 0 1 0 .1 0 Z', b, 5, 1, 2.5), path('M12 36 C6 20 20 8 36 10 C22 14 14 24 12 36 Z', li),
             path('M18 42 L27 33 M33 27 L42 18', stroke=CREAM, stroke_width=7, stroke_linecap='round'),
             path('M20 25 L35 40 M25 20 L40 35', stroke=CREAM, stroke_width=6, stroke_linecap='round'))


def bubble():
    """A speech bubble, 140 x 84, its tip at the lower edge; slice at 40 left, 40 right, 20 top, 36 bottom."""
    b, sh, li = C['cream']
    return g(inked('M18 6 H120 Q134 6 134 20 V48 Q134 62 120 62 H52 L30 78 L34 62 H18 Q5 62 5 48 V20 Q5 6 18 6 Z', b, 5, 1.5, 3),
             path('M18 56 H118 Q128 56 128 46 V50 Q128 59 118 59 H18 Z', sh))


def words():
    """Under a few words or a figure that stand over the table, 44 x 36; slice at 16."""
    return g(path(box(3, 3, 37, 27, 12, 5, 0), INK, stroke=INK, stroke_width=4, transform='translate(.5 2)'), path(box(3, 3, 37, 27, 12, 5, 0), '#4A2713', stroke=INK, stroke_width=4),
             path('M12 7.5 H32', stroke='#6E3F1E', stroke_width=3, stroke_linecap='round'))


def cartridge():
    """What action cards are paid with, 30 x 44."""
    b, sh, li = C['brass']
    return g(inked('M7 18 C7 9 11 4 15 2 C19 4 23 9 23 18 Z', '#C86B3C', 4, 1, 2), inked('M6 17 H24 V40 H6 Z', b, 4, 1, 2),
             path('M18 19 H22 V38 H18 Z', sh), path('M8 19 H11 V38 H8 Z', li))


# ---------------------------------------------------------------- on the cards
def nail(k):
    """The head of a nail, driven in at its own angle, 40 x 40."""
    r = random.Random(k)
    b, sh, li = C['iron']
    a = r.uniform(-40, 40)
    pts = [(20 + (13.5 + r.uniform(-1.5, 1.5)) * math.cos(math.radians(q)), 19 + (13 + r.uniform(-1.5, 1.5)) * math.sin(math.radians(q))) for q in range(0, 360, 36)]
    return g(path('M6 28 Q20 42 36 28 L33 22 H8 Z', INK, opacity=.35), inked(poly(pts), b, 4.500, 1, 2.5),
             g(path('M12 16 Q15 9 23 10 Q16 12 14 20 Z', li), path('M14 21 L26 17', stroke=sh, stroke_width=3.5, stroke_linecap='round'), transform=f'rotate({n(a)} 20 19)'))


def place():
    """Where a card of the board will lie, 100 x 140."""
    return path(box(4, 4, 91, 130, 9, 2, 0), C['felt'][1], stroke=C['felt'][2], stroke_width=4)


# ---------------------------------------------------------------- a toggle and a ribbon
def toggle(on):
    """A knot-hole, 44 x 44, with a star in it or without."""
    out = [path(box(4, 4, 35, 35, 9, 3, .4), '#2B150A', stroke=INK, stroke_width=4), path('M10 35 H34', stroke='#8A5630', stroke_width=3, stroke_linecap='round')]
    if on:
        out += [inked(star(21.5, 22, 15, .48), C['brass'][0], 4, .5, 1.5), path('M21.5 22 V9 L25 17 Z M21.5 22 L34 18 L26 24 Z', C['brass'][2])]
    return g(*out)


def banner():
    """Ribbon for a word of triumph, 502 x 128."""
    b, sh, li = C['oxblood']
    return g(
        inked('M10 34 H96 V116 H10 L36 76 Z', sh, 7, 1.5, 4), inked('M492 34 H406 V116 H492 L466 76 Z', sh, 7, 1.5, 4),
        path('M62 100 L96 116 V96 Z M440 100 L406 116 V96 Z', INK),
        inked('M62 12 Q251 -2 440 12 V100 Q251 86 62 100 Z', b, 8, 1.5, 4),
        path('M67 17 Q251 3 435 17 V25 Q251 11 67 25 Z', li), path('M67 87 Q251 73 435 87 V95 Q251 81 67 95 Z', sh),
        *(path(star(x, 53, 17), C['brass'][0], stroke=INK, stroke_width=4, stroke_linejoin='round') for x in (100, 402)))


# ---------------------------------------------------------------- the table itself
def curves(cx, cy, rx, ry, k=.66, kt=.60, low=14):
    """Table outline: fuller than an ellipse, a little wider towards the viewer. Four curves from the left, clockwise."""
    y = cy + low
    a, b, c, d = (cx - rx, y), (cx, cy - ry), (cx + rx, y), (cx, cy + ry)
    q = rx * (kt + .02)
    return [(a, (a[0], y - (ry + low) * kt), (cx - q, b[1]), b), (b, (cx + q, b[1]), (c[0], y - (ry + low) * kt), c),
            (c, (c[0], y + (ry - low) * k), (cx + rx * k, d[1]), d), (d, (cx - rx * k, d[1]), (a[0], y + (ry - low) * k), a)]


def oval(*a, **kw):
    cs = curves(*a, **kw)
    return P('M', *cs[0][0], *[v for c in cs for v in ('C', *c[1], *c[2], *c[3])], 'Z')


def along(cs, t):
    """Point at t (0..4) of the outline."""
    c = cs[int(t) % 4]
    t %= 1
    w = ((1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3)
    return sum(a * p[0] for a, p in zip(w, c)), sum(a * p[1] for a, p in zip(w, c))


def grain(cx, cy, R):
    """Joints between the rim's planks, and a few marks of the grain."""
    out, inn = curves(cx, cy, R[0] - 4, R[1] - 4), curves(cx, cy, R[0] - 42, R[1] - 36)
    joints = [P('M', *along(out, t), 'L', *along(inn, t)) for t in (.32, .78, 1.22, 1.68, 2.3, 2.74, 3.26, 3.7)]
    marks = []
    for t, l, q in ((.1, .1, 14), (.5, .12, 24), (.95, .1, 16), (1.4, .12, 14), (1.85, .09, 22), (2.12, .1, 14), (2.45, .14, 24), (2.6, .08, 13), (2.86, .1, 18), (3.06, .12, 26), (3.4, .13, 15), (3.5, .1, 27), (3.85, .08, 18)):
        c = curves(cx, cy, R[0] - q, R[1] - q * .9)
        p = [along(c, t + l * i / 4) for i in range(5)]
        marks.append(P('M', *p[0], 'Q', *p[1], *p[2], 'T', *p[4]))
    return g(path(' '.join(marks), stroke='#8F5327', stroke_width=4, stroke_linecap='round'), path(' '.join(joints), stroke='#6B3A1B', stroke_width=4), id='rim-grain')


def table():
    o, os_, ol = C['oak']
    f, fs, fl = C['felt']
    cx, cy = 682, 338
    R = (520, 226)
    return g(
        path(oval(cx + 12, cy + 66, R[0] + 14, R[1] + 4), INK, opacity=.4),
        path(oval(cx, cy + 34, *R), '#5A3118', stroke=INK, stroke_width=7),
        path(oval(cx, cy + 14, *R), '#7A4420'),
        path(oval(cx, cy, *R), os_, stroke=INK, stroke_width=6),
        path(oval(cx - 1, cy - 1, R[0] - 4, R[1] - 4), ol),
        path(oval(cx + 3, cy + 4, R[0] - 8, R[1] - 8), o),
        grain(cx, cy, R),
        # brass rail and felt
        path(oval(cx, cy, R[0] - 42, R[1] - 36), C['brass'][1], stroke=INK, stroke_width=5),
        path(oval(cx, cy + 1, R[0] - 46, R[1] - 40), C['brass'][0]),
        path(oval(cx, cy, R[0] - 52, R[1] - 45), fs, stroke=INK, stroke_width=5),
        path(oval(cx + 4, cy + 7, R[0] - 59, R[1] - 54), f),
        path(oval(cx - 10, cy - 6, 360, 140), '#257767'),
        path(oval(cx, cy + 2, R[0] - 92, R[1] - 78), stroke=fl, stroke_width=4),
        id='table')


def title_board():
    """Painted board on two straps, 270 x 120."""
    ls, ll = C['leather'][1:]
    out = [path(box(17, 48, 244, 67, 14, 2, 0), INK, opacity=.35), slab(12, 40, 250, 72, 11, 'oxblood', 4, 3.5, 5, 1, 2.5, .6)]
    for x in (26, 228):
        out += [inked(box(x, 19, 18, 38, 4, 3, .3), ls, 4, 1, 2), path(P('M', x + 5, 24, 'V', 50), stroke=ll, stroke_width=4),
                path(circle(x + 9, 47, 4.500), C['brass'][0], stroke=INK, stroke_width=3)]
    return g(*out)


def beam(w=1365, h=52):
    """Over the whole width of the screen; stretched in the middle."""
    r, x, marks = random.Random(4), 20, []
    while x < w - 170:
        l, y = r.uniform(60, 170), r.uniform(9, h - 16)
        marks.append(P('M', x, y, 'q', l / 2, -4, l, 0, 'q', -l / 2, 5, -l, 0, 'Z'))
        x += l + r.uniform(20, 90)
    return g(path(f'M0 0 H{w} V{h + 7} H0 Z', INK, opacity=.35), path(f'M-5 -5 H{w + 5} V{h - 1} H-5 Z', '#5E3419', stroke=INK, stroke_width=5),
             path(f'M0 {h - 10} H{w} V{h - 4} H0 Z', '#43230F'), path(f'M0 0 H{w} V4 H0 Z', '#7A4826'), path(' '.join(marks), '#43230F'))


WORDS = ['POW!', 'BAM!', 'WHAM!', 'SMACK!', 'THUD!', 'CRACK!', 'BOOM!', 'KAPOW!', 'BONK!', 'OUCH!']


def callout(k):
    """A word on a jagged star, 173 x 127. The table shows it 1.5 times as large."""
    r = random.Random(k + 40)
    tone = ['brass', 'rust', 'cream'][k % 3]
    b, sh, li = C[tone]
    pts = []
    for i in range(26):
        a, q = i * 360 / 26 + r.uniform(-3, 3), (1 if i % 2 else .74) * r.uniform(.94, 1.05)
        pts.append((128 + 120 * q * math.cos(math.radians(a)), 92 + 86 * q * math.sin(math.radians(a))))
    inner = [(128 + (x - 128) * .84, 92 + (y - 92) * .84) for x, y in pts]
    word = WORDS[k]
    size = min(64, 64 * 168 / face('Title').width(word, 64))
    return g(inked(poly(pts), sh, 7, 1.5, 4), path(poly(inner), li if tone != 'cream' else b),
             text_mid(word, 131, 96, size, INK, 'Title'), text_mid(word, 128, 92, size, C['oxblood'][0] if tone != 'rust' else CREAM, 'Title'), transform='scale(.667)')


def small_card(x, y, w, h, turn, body):
    """A playing card in an icon."""
    d = box(-w / 2, -h / 2, w, h, 9, 4, .4)
    return g(inked(d, C['cream'][0], 5, 1.5, 3), path(box(-w / 2 + 5, h / 2 - 11, w - 10, 6, 3, 2, 0), C['cream'][1]), body, transform=f'translate({x} {y}) rotate({turn})')


def hand_ranks():
    """What beats what?"""
    return g(small_card(38, 52, 46, 66, -14, ''), small_card(60, 50, 52, 74, 8, text_mid('?', 0, -2, 62, CARD_RED, 'Title')))


def last_hand():
    """Back to the cards of the last hand."""
    heart = path('M0 15 C-18 2 -16 -13 -7 -13 Q-2 -13 0 -7 Q2 -13 7 -13 C16 -13 18 2 0 15 Z', CARD_RED)
    arc = 'M22 22 A40 40 0 1 1 12 62'
    head = poly([(8, 6), (10, 40), (42, 28)])
    arrow = lambda ink, w: path(arc, stroke=ink, stroke_width=w, stroke_linecap='round')
    return g(arrow(INK, 21), path(head, INK, stroke=INK, stroke_width=10, stroke_linejoin='round'), arrow(C['brass'][0], 11), path(head, C['brass'][0]),
             small_card(52, 53, 38, 52, 6, heart), transform='translate(2 4) scale(.93)')


def sliced(file, w, h, body, title, borders):
    """A frame that stretches between its borders: left, top, right, bottom."""
    write(file, w, h, body, title)
    file.write_text(file.read_text().replace(f'height="{n(h)}">', f'height="{n(h)}" data-slice="{borders}">', 1))


if __name__ == '__main__':
    out = ASSETS / 'Art/main'
    for i, (body, spots) in enumerate(CHIPS):
        write(out / f'chip-lying-{i + 1:02}.svg', 58, 46, lying_chip(body, spots), f'Chip on the table: {body} with {spots}')
    write(out / 'chip-shadow.svg', 70, 36, path('M4 16 A30 15 0 1 1 66 18 A30 15 0 1 1 4 16 Z', INK, opacity=.35), 'Under a pile of chips')
    write(out / 'seat-shadow.svg', 220, 220, path(circle(110, 122, 100), INK, opacity=.32), 'Under a seat')
    write(out / 'seat-ground.svg', 200, 200, path(circle(100, 100, 76), '#FFFFFF') + path('M100 24 a76 76 0 0 1 62 120 A90 90 0 0 0 100 24 Z', INK, opacity=.28), 'Behind a hero; takes any colour')
    write(out / 'seat-ring-folded.svg', 200, 200, path(circle(100, 100, 74), '#1C0E05', opacity=.55) + ring('common'), 'Over a seat that is out of play')
    write(out / 'seat-silhouette.svg', 200, 200, silhouette(), 'Nobody yet')
    write(out / 'seat-jail.svg', 200, 200, bars(), 'Behind bars')
    write(out / 'seat-offline.svg', 60, 60, offline(), 'Connection lost')
    write(out / 'seat-choose.svg', 240, 240, path(circle(120, 120, 112) + 'M120 20 a100 100 0 1 1 -.1 0 Z', C['brass'][2], fill_rule='evenodd', stroke=INK, stroke_width=4), 'Round a seat that can be chosen')
    write(out / 'seat-timer-track.svg', 240, 240, path(circle(120, 120, 106), stroke=INK, stroke_width=19) + path(circle(120, 120, 106), stroke='#5E3419', stroke_width=10), 'Time that has passed')
    write(out / 'seat-timer-left.svg', 240, 240, path(circle(120, 120, 106), stroke='#FFFFFF', stroke_width=10), 'Time that is left; takes any colour')
    sliced(out / 'speech-bubble.svg', 140, 84, bubble(), 'Speech bubble', '60 20 30 30')
    sliced(out / 'plate-words.svg', 44, 36, words(), 'Under words over the table, slice at 16', 16)
    write(out / 'cartridge.svg', 30, 44, cartridge(), 'A shot')
    sliced(out / 'plate-bet.svg', 90, 36, path(box(3, 2, 83, 31, 13, 2, .3), C['teal'][1], stroke=INK, stroke_width=3), 'Behind a sum on the felt', '18')
    for name, tone, h in (('name', ('#4A2713', '#321A0B', '#6E3F1E'), 30), ('folded', ('#8C7E68', '#5E5341', '#A39580'), 30), ('stack', 'cream', 40)):
        sliced(out / f'plate-{name}.svg', 80, h, slab(0, 0, 76, h - 4, 9, tone, 4, 3.5, 2, 1, 2.5, .3), f'Plate under a seat: {name}', '16 0 16 0')
    write(out / 'card-place.svg', 100, 140, place(), 'Where a card will lie')
    write(out / 'spark.svg', 24, 24, path(star(12, 12, 11, .34, 4), '#FFFFFF'), 'Spark; takes any colour')
    write(out / 'puff.svg', 24, 24, path(circle(12, 12, 10), '#FFFFFF'), 'Smoke or flame; takes any colour')
    write(out / 'toggle-on.svg', 44, 44, toggle(True), 'Chosen')
    write(out / 'toggle-off.svg', 44, 44, toggle(False), 'Not chosen')
    write(out / 'icon-hand-ranks.svg', 100, 100, hand_ranks(), 'Icon, what beats what')
    write(out / 'icon-last-hand.svg', 100, 100, last_hand(), 'Icon, the last hand')
    write(out / 'instructionBg.svg', 502, 128, banner(), 'Ribbon for a word')
    write(out / 'table.svg', 1100, 560, g(table(), transform='translate(-132 -90)'), 'The table')
    write(out / 'board-title.svg', 270, 120, title_board(), 'Board for the name of the round')
    write(out / 'beam.svg', 1365, 60, beam(), 'Beam along the upper edge of the screen')
    for i in range(5):
        write(out / f'nail0{i + 1}.svg', 40, 40, nail(i), 'Nail through a frozen card')
    for i in range(10):
        write(out / f'callout{i + 1}.svg', 173, 127, callout(i), WORDS[i])
