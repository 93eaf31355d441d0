#!/usr/bin/python3
"""Draws what the moments at the table need besides props: boards, posters, dice, the hand that points, marks for blows and blasts."""
from props import *
from menu import sliced

DUSK = '#101C26'
ROUND = dict(stroke_linecap='round', stroke_linejoin='round')


def cut(name, w, h, body, what, borders):
    sliced(OUT / f'{name}.svg', w, h, body, what, borders)


# ---------------------------------------------------------------- instructions
def instruction():
    """The board for instructions, 200 x 100; slice at 40 left and right, 30 above, 46 below. A bar in the groove shows the time left."""
    ls, ll = C['leather'][1:]
    d = box(6, 5, 186, 84, 14, 2, .4)
    return g(path(d, INK, stroke=INK, stroke_width=6, transform='translate(1.500 4)'), path(d, C['oak'][0], stroke=INK, stroke_width=6), path('M20 9.500 H178', stroke=C['oak'][2], stroke_width=4, stroke_linecap='round'),
             path(box(14, 14, 170, 66, 9, 3, 0), '#321A0B', stroke=INK, stroke_width=4), path(box(18, 18, 162, 58, 7, 3, 0), '#4A2713'), path(box(24, 62, 150, 11, 5.500, 5, 0), '#2B150A'))


def time_left():
    """What is left of the time, 40 x 12; slice at 6."""
    return path(box(1, 1, 38, 10, 5, 5, 0), '#8FD08A')


def wanted():
    """Behind everyone who can be chosen, 204 x 278; the middle of the ring is at 98, 140."""
    r = random.Random(5)
    paper = ('#EBCF98', '#CFA866', '#F8E6BE')
    pts = []
    for x0, y0, x1, y1, k in ((5, 9, 189, 6, 12), (189, 6, 192, 262, 17), (192, 262, 3, 266, 12), (3, 266, 5, 9, 17)):
        for i in range(k):
            q = i / k
            pts.append((x0 + (x1 - x0) * q + r.uniform(-1.6, 1.6), y0 + (y1 - y0) * q + r.uniform(-1.6, 1.6)))
    nail = lambda x: g(path(ell(x, 14, 4.500, 4.500), C['iron'][0], stroke=INK, stroke_width=2.500), path(f'M{x - 1} 12.500 l.1 0', stroke=C['iron'][2], stroke_width=2.500, stroke_linecap='round'))
    return g(path(poly(pts), INK, opacity=.4, transform='translate(4 7)'), heavy(poly(pts), paper, path('M18 45 H178', stroke=paper[1], stroke_width=2.500), path('M0 232 Q30 242 40 270 H-2 Z M198 8 L163 4 L195 36 Z', paper[1]), w=4, lit=3, dark=5), nail(14), nail(181))


# ---------------------------------------------------------------- dice
def numbers(rarity):
    """The strip behind a dice roll's numbers, 276 x 92; 228 of it show numbers. The result stops between the arrowheads."""
    b, sh, li = C[rarity]
    well = box(16, 23, 244, 46, 6, 3, 0)
    cap = lambda x: g(heavy(box(x, 10, 22, 72, 7, 4, .5), 'brass', w=5, lit=3, dark=4), *[path(ell(x + 11, y, 3.500, 3.500), INK) for y in (22, 70)])
    tip = lambda y, d: heavy(f'M122 {y} H154 L138 {y + d * 19} Z', 'brass', w=4.500, lit=2, dark=3)
    return g(path(box(8, 20, 264, 66, 10, 2, 0), INK, opacity=.4), heavy(box(5, 14, 266, 64, 10, 2, .4), (b, sh, li), w=5.500, lit=4, dark=5), path(well, '#2B150A', stroke=INK, stroke_width=4.500), path('M114 25 H162 V67 H114 Z', '#5E3419'), path('M20 28 H256', stroke='#1C0E05', stroke_width=6), cap(2), cap(251), tip(6, 1), tip(86, -1))


def seal(tone, mark):
    """What came of the roll, 230 x 230."""
    b, sh, li = C[tone]
    return g(path(star(120, 124, 108, .84, 16), INK, opacity=.4), heavy(star(114, 113, 106, .84, 16), (b, sh, li), w=8, lit=6, dark=10), path(ell(114, 113, 74, 74), stroke=C['brass'][0], stroke_width=5),
             path(mark, stroke=INK, stroke_width=42, **ROUND), path(mark, stroke=C['cream'][2], stroke_width=25, **ROUND))


# ---------------------------------------------------------------- blows
def spiky(r, n_, k, seed, cx=0, cy=0, wild=.12):
    q = random.Random(seed)
    pts = []
    for i in range(n_ * 2):
        a = i * 180 / n_ + q.uniform(-3, 3)
        f = (1 if i % 2 == 0 else k) * q.uniform(1 - wild, 1 + wild)
        pts.append((cx + r * f * math.cos(math.radians(a)), cy + r * f * math.sin(math.radians(a))))
    return poly(pts)


def hit_burst():
    """Behind whoever is hit, 360 x 360."""
    return move(180, 180, path(spiky(160, 15, .7, 3), C['rust'][0], stroke=INK, stroke_width=7, stroke_linejoin='round'), path(spiky(138, 15, .68, 3), C['brass'][0]), path(spiky(112, 15, .66, 3), C['brass'][2]))


def hit_star():
    """Where the fist lands, 130 x 130."""
    return move(65, 65, path(spiky(58, 8, .42, 5, wild=.16), C['cream'][2], stroke=INK, stroke_width=6, stroke_linejoin='round'))


def punch_star():
    return move(30, 30, heavy(star(0, 1, 23, .48), 'brass', path('M0 1 V-24 L7 -8 Z M0 1 L24 -6 L9 6 Z', C['brass'][2]), w=5, lit=2, dark=4))


def punch_tooth():
    return move(20, 22, heavy('M-11 -14 C-4 -18 4 -18 11 -14 C16 -6 12 4 8 16 L2 4 H-2 L-7 16 C-12 4 -16 -6 -11 -14 Z', ('#FFF9E6', '#D2C4A0', '#FFFFFF'), w=4, lit=2, dark=3))


# ---------------------------------------------------------------- blasts
def cloud(r, seed, cx, cy, n_=8):
    """A ball of smoke: bumps round a middle."""
    q = random.Random(seed)
    at = [360 / n_ * i + q.uniform(-9, 9) for i in range(n_)]
    pts = [(cx + r * .8 * math.cos(math.radians(a)), cy + r * .74 * math.sin(math.radians(a))) for a in at]
    d = P('M', *pts[0])
    for i in range(n_):
        p0, p1 = pts[i], pts[(i + 1) % n_]
        k = math.dist(p0, p1) * q.uniform(.54, .64)
        d += ' ' + P('A', k, k, 0, 0, 1, *p1)
    return d + ' Z'


def smoke():
    """A ball of smoke, 140 x 130."""
    c = ('#EAD3AA', '#C29A64', '#F8E6C4')
    return heavy(cloud(58, 1, 68, 62), c, path(arc(56, 52, 20, 180, 300), stroke=c[1], stroke_width=5, stroke_linecap='round'), path(arc(84, 74, 16, 200, 330), stroke=c[1], stroke_width=5, stroke_linecap='round'), w=5.500, lit=6, dark=10)


def trail():
    """Behind what flies, 150 x 36; what flies is at 146, 18."""
    return g(path('M4 18 L146 2 V34 Z', '#F8E6C4', opacity=.55), path('M52 18 L146 9 V27 Z', '#FFF4D8', opacity=.7))


def blast():
    """Fire that bursts out of the felt and up, 760 x 400; it comes from 380, 270."""
    def shape(k, r=350):
        q, pts = random.Random(11), []
        for i in range(46):
            a = math.radians(i * 180 / 23 + q.uniform(-2.5, 2.5))
            f = (1 if i % 2 == 0 else .7) * q.uniform(.92, 1.08) * r * k
            pts.append((f * math.cos(a), f * math.sin(a) * (.31 if math.sin(a) > 0 else .68)))
        return poly(pts)
    return move(380, 270, path(shape(1.04), INK, opacity=.32, transform='translate(6 12)'), path(shape(1.02), C['rust'][1], stroke=INK, stroke_width=9, stroke_linejoin='round'), path(shape(.94), C['rust'][2]), path(shape(.78), C['brass'][2]), path(shape(.52), C['cream'][2]))


def blast_word():
    """BOOM! in letters that fly apart, 560 x 210."""
    out, x = [], 30
    for ch, size, dy, turn in (('B', 196, 10, -9), ('O', 216, -4, -4), ('O', 220, -6, 3), ('M', 204, 4, 6), ('!', 216, 4, 12)):
        w = face('Title').width(ch, size)
        d = face('Title').d(ch, 0, face('Title').cap / face('Title').upm * size / 2, size)
        t = f'translate({n(x + w / 2)} {n(102 + dy)}) rotate({turn})'
        out.append((d, t))
        x += w + 5
    o = dict(stroke_linejoin='round')
    return g(*[path(d, INK, stroke=INK, stroke_width=26, transform=f'translate(4 9) {t}', **o) for d, t in out], *[path(d, INK, stroke=INK, stroke_width=24, transform=t, **o) for d, t in out],
             *[path(d, C['oxblood'][0], stroke=C['oxblood'][0], stroke_width=6, transform=f'translate(2 5) {t}', **o) for d, t in out], *[path(d, C['cream'][2], transform=t) for d, t in out])


def rattle():
    """What the gatling gun says, 420 x 120: it grows louder."""
    out, x = [], 20
    for i, ch in enumerate('RATATAT!'):
        size = 58 + 7.5 * i
        d = face('Title').d(ch, 0, face('Title').cap / face('Title').upm * size / 2, size)
        out.append((d, f'translate({n(x + face("Title").width(ch, size) / 2)} {n(66 - i * 1.5 + (-3, 4)[i % 2])}) rotate({(-5, 5)[i % 2]})'))
        x += face('Title').width(ch, size) + 3
    o = dict(stroke_linejoin='round')
    return g(*[path(d, INK, stroke=INK, stroke_width=17, transform=f'translate(2.500 5) {t}', **o) for d, t in out], *[path(d, INK, stroke=INK, stroke_width=16, transform=t, **o) for d, t in out], *[path(d, C['oxblood'][0], stroke=C['oxblood'][0], stroke_width=4, transform=f'translate(1.500 3) {t}', **o) for d, t in out],
             *[path(d, C['brass'][2], transform=t) for d, t in out])


def tracer():
    """A bullet and its trail, 150 x 20; its tip is at 146, 10."""
    return g(path('M4 10 L120 4 V16 Z', '#FFF4D8', opacity=.6), path('M112 4 H130 Q144 5 147 10 Q144 15 130 16 H112 Z', C['brass'][2], stroke=INK, stroke_width=3, stroke_linejoin='round'))


# ---------------------------------------------------------------- the stage
def stage_light():
    """The lamp that swings round to whoever uses an ability, 700 x 768; it hangs at 350, 46."""
    return g(path('M306 84 H394 L690 768 H10 Z', '#FFB85A', opacity=.18), path('M318 84 H382 L580 768 H120 Z', '#FFB85A', opacity=.2), path('M350 30 V54', stroke=INK, stroke_width=14), path('M350 30 V54', stroke=C['iron'][2], stroke_width=5),
             path(ell(350, 86, 32, 15), '#FFF4D8', stroke=INK, stroke_width=5), heavy('M330 50 H370 L412 84 H288 Z', 'felt', path('M340 40 L318 90 H288 L330 44 Z', C['felt'][2]), w=6, lit=3, dark=7))


def package_light():
    """Light out of the open parcel, 600 x 330, from 300, 322. The rays are too short to cover the players' names behind the parcel."""
    out = []
    for i, a in enumerate(range(-63, 64, 21)):
        r = (162, 186)[i % 2]
        p = lambda q, k: (300 + k * math.sin(math.radians(q)), 322 - k * math.cos(math.radians(q)))
        out.append(P('M', *p(a - 3, 84), 'L', *p(a - 6.5, r), 'L', *p(a + 6.5, r), 'L', *p(a + 3, 84), 'Z'))
    return g(path(' '.join(out), '#F5CF78', opacity=.6), path('M214 322 C190 230 240 196 300 196 C360 196 410 230 386 322 Z', '#F5CF78', opacity=.55), path('M222 322 C214 262 250 238 300 238 C350 238 386 262 378 322 Z', '#FFF4D8', opacity=.9))


# ---------------------------------------------------------------- lessons
def chevron():
    """An arrow over a card that the player has to drag up, 70 x 44."""
    d = 'M12 32 L35 12 L58 32'
    return g(path(d, stroke=INK, stroke_width=21, **ROUND), path(d, stroke=C['brass'][2], stroke_width=10, **ROUND))


def lit():
    """Behind the one thing that a lesson is about, 96 x 96; slice at 36. The thing covers all but 15 of the rim."""
    return g(path(box(2, 2, 92, 92, 24, 3, 0), C['brass'][0]), path(box(9, 9, 78, 78, 18, 3, 0), C['brass'][2]))


PORTRAIT = box(4, 4, 186, 244, 12, 4, .3)


def portrait_ground():
    """Evening behind the dealer who explains something, 194 x 252."""
    return g(path(PORTRAIT, C['dusk'][0]), path(ell(97, 122, 92, 92), C['dusk'][2]))


def portrait_frame():
    """The frame of a portrait. It hides the portrait's corners under the colour of the paper."""
    return g(path('M0 0 H194 V252 H0 Z ' + PORTRAIT, C['cream'][0], fill_rule='evenodd'), path(PORTRAIT, stroke=INK, stroke_width=5))


if __name__ == '__main__':
    cut('instruction-board', 200, 100, instruction(), 'Board for instructions; its groove shows the time that is left', '40 30 40 46')
    prop('hit-burst', 360, 360, hit_burst(), 'Behind whoever is hit')
    prop('hit-star', 130, 130, hit_star(), 'Where the fist lands')
    prop('hit-tooth', 40, 44, punch_tooth(), 'A tooth on its way')
    prop('hit-flying-star', 60, 60, punch_star(), 'Flies off and turns')
    prop('blast', 760, 400, blast(), 'Fire that bursts out of the felt, under the cards', (380, 270))
    prop('blast-trail', 150, 36, trail(), 'Behind what flies', (146, 18))
    prop('blast-word', 560, 210, blast_word(), 'BOOM!')
    prop('blast-smoke', 140, 130, smoke(), 'A ball of smoke')
    prop('stage-light', 700, 768, stage_light(), 'Lamp over a hero on the stage', (350, 46))
    prop('package-light', 600, 330, package_light(), 'Light out of the open parcel', (300, 322))
    prop('hint-up', 70, 44, chevron(), 'This way: climbs over what can be dragged up')
    cut('lit', 96, 96, lit(), 'Behind the one thing that a lesson is about', '36')
    prop('portrait-ground', 194, 252, portrait_ground(), 'Behind the dealer who explains something')
    prop('portrait-frame', 194, 252, portrait_frame(), 'Round the dealer who explains something, in the colour of the paper')
    prop('gatling-word', 420, 124, rattle(), 'What the gatling gun says')
    prop('gatling-tracer', 150, 20, tracer(), 'A bullet and its trail', (146, 10))
    for rarity in ('common', 'rare', 'epic', 'legendary'):
        write(OUT / f'{rarity}CardNumbersBg.svg', 276, 92, numbers(rarity), f'Under the numbers of the dice, {rarity}')
    write(OUT / 'dice-correct.svg', 230, 230, seal('felt', 'M80 116 L104 142 L150 86'), 'The dice were kind')
    write(OUT / 'dice-incorrect.svg', 230, 230, seal('oxblood', 'M84 83 L144 143 M144 83 L84 143'), 'The dice were not')
    cut('instruction-time', 40, 12, time_left(), 'Time left, on the board for instructions', '6 0 6 0')
    prop('seat-wanted', 204, 278, wanted(), 'Behind a seat that can be chosen; the ring is in the middle, a word above it', (98, 140))
