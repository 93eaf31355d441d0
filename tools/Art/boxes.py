#!/usr/bin/python3
"""Draws the parcel with its flaps, and the barrel of powder with what is left of it."""
from props import *

PAPER = ('#C99A5F', '#93683A', '#E8C48C')


# ---------------------------------------------------------------- parcel, 240 x 230; its flaps turn round 28, 92 and 212, 92
def inside():
    return g(heavy('M40 62 H200 L212 92 H28 Z', ('#5E3419', '#3A2010', '#7A4826'), w=6, lit=0, dark=0), heavy('M44 26 H196 L200 64 H40 Z', PAPER, path('M50 40 H190', stroke=PAPER[1], stroke_width=4), w=6, lit=4, dark=6))


def front():
    arrows = move(0, 0, path('M62 142 h14 v30 h12 L69 194 L50 172 h12 Z M106 142 h14 v30 h12 L113 194 L94 172 h12 Z', C['oxblood'][0]))
    return g(heavy('M28 92 H212 L206 216 H34 Z', PAPER, path('M120 80 V230', stroke='#B5854A', stroke_width=30), path('M164 202 H192 M172 108 H196', stroke=PAPER[1], stroke_width=5, stroke_linecap='round'), move(-6, -12, arrows), w=7.5, lit=6, dark=13),
             heavy('M144 132 H196 V180 H144 Z', 'cream', path('M152 146 H168 M152 158 H184 M152 169 H174', stroke=C['cream'][1], stroke_width=5), path(star(183, 146, 9, .45), C['felt'][0]), w=5, lit=2, dark=3))


def flap():
    """The right one, closed; it turns by 122 degrees. The left one is its mirror image."""
    return heavy('M212 84 L212 98 L120 96 V82 Z', PAPER, path('M124 90 H206', stroke=PAPER[1], stroke_width=3), w=6, lit=3, dark=4)


def bow():
    """Holds the flaps; flies off."""
    red = ('#B5352B', '#7E1F1A', '#DB6A58')
    loop = lambda s: move(70, 46, heavy('M0 0 C-14 -34 -58 -46 -62 -18 C-64 10 -24 14 0 0 Z', red, path('M-12 -6 C-26 -16 -40 -18 -48 -14', stroke=red[1], stroke_width=5, stroke_linecap='round'), w=6, lit=4, dark=6), heavy('M-4 4 L-34 42 L-14 38 L-6 52 L10 8 Z', red, w=5.5, lit=3, dark=4), kx=s)
    return g(loop(-1), loop(1), heavy(box(57, 32, 26, 27, 9, 2, .5), red, w=6, lit=4, dark=5))


# ---------------------------------------------------------------- barrel of powder, 170 x 220
STAVE = C['oak']


def barrel():
    hoop = lambda y, w: heavy(f'M{85 - w} {y} Q85 {y + 15} {85 + w} {y} V{y + 19} Q85 {y + 34} {85 - w} {y + 19} Z', ('#8B867E', '#55504A', '#BDB6AA'), w=6, lit=3.5, dark=5)
    return g(path('M85 42 C82 14 104 6 118 20', stroke=INK, stroke_width=15, stroke_linecap='round'), path('M85 42 C82 14 104 6 118 20', stroke=C['cream'][0], stroke_width=6, stroke_linecap='round', stroke_dasharray='7 2'),
             heavy('M26 48 Q-12 128 26 206 Q85 222 144 206 Q182 128 144 48 Q85 62 26 48 Z', STAVE, path('M52 52 Q32 128 52 214 M85 56 V216 M118 52 Q138 128 118 214', stroke=STAVE[1], stroke_width=5), w=8, lit=7, dark=14),
             heavy(ell(85, 48, 59, 14), 'leather', path('M40 46 H130 M50 54 H120', stroke=C['leather'][1], stroke_width=3), w=6.5, lit=3, dark=4), hoop(70, 70), hoop(168, 70),
             heavy('M24 108 Q85 122 146 108 V154 Q85 168 24 154 Z', 'oxblood', text_mid('TNT', 85, 137, 50, C['cream'][2], 'Title', track=4), w=6.5, lit=4, dark=6))


def fuse_spark():
    return g(path(star(30, 30, 25, .5, 9), C['rust'][2], stroke=INK, stroke_width=4, stroke_linejoin='round'), path(star(30, 30, 18, .45, 9, -70), C['brass'][2]), path(ell(30, 30, 6, 6), '#FFFDF3'))


def splinter(h, w, seed, band=None, label=''):
    """A stave with torn ends."""
    r = random.Random(seed)
    top = [(-w / 2 + w * i / 4, -h / 2 + (r.uniform(6, 20) if i % 2 else r.uniform(-6, 2))) for i in range(5)]
    low = [(w / 2 - w * i / 4, h / 2 - (r.uniform(6, 20) if i % 2 else r.uniform(-6, 2))) for i in range(5)]
    bowed = 'M' + ' L'.join(P(*p) for p in top) + f' Q{n(w / 2 + 7)} 0 ' + ' L'.join(P(*p) for p in low) + f' Q{n(-w / 2 + 7)} 0 {n(top[0][0])} {n(top[0][1])} Z'
    marks = [path(f'M{n(-w * .1)} {n(-h * .3)} Q6 0 {n(-w * .1)} {n(h * .3)}', stroke=STAVE[1], stroke_width=4, stroke_linecap='round')]
    if band is not None:
        marks.append(path(f'M-60 {band} H60 v18 H-60 Z', '#8B867E', stroke=INK, stroke_width=5))
    if label:
        marks += [path('M-60 -24 H60 V26 H-60 Z', C['oxblood'][0], stroke=INK, stroke_width=5), text_mid(label, 3, 1, 46, C['cream'][2], 'Title')]
    return heavy(bowed, STAVE, *marks, w=6, lit=4, dark=7)


def piece(i):
    """A piece of the burst barrel, 100 x 130."""
    m = lambda *b: move(50, 65, *b)
    return [lambda: m(splinter(112, 34, 1, -40)), lambda: m(splinter(92, 32, 2)), lambda: m(splinter(76, 42, 5, None, 'T')), lambda: m(splinter(70, 38, 9, None, 'N')), lambda: m(splinter(100, 28, 4, 18)), lambda: m(splinter(58, 30, 12)),
            lambda: m(heavy('M-44 -10 Q-8 -52 40 -30 L44 -12 Q-2 -34 -28 2 Z', ('#8B867E', '#55504A', '#BDB6AA'), path('M-20 -18 l.1 0 M20 -28 l.1 0', stroke=INK, stroke_width=7, stroke_linecap='round'), w=6, lit=3, dark=5)),
            lambda: m(heavy('M-44 8 A44 38 0 0 1 44 4 L28 12 L16 2 L4 16 L-10 4 L-24 16 Z', 'leather', path('M-30 -10 H32', stroke=C['leather'][1], stroke_width=4), w=6, lit=4, dark=5))][i]()


if __name__ == '__main__':
    V = (240, 230)
    prop('package-inside', *V, inside(), 'Parcel: what shows behind the flaps once it is open', (120, 92))
    prop('package-box', *V, front(), 'Parcel: its front', (120, 154))
    prop('package-flap', *V, flap(), 'Parcel: right flap, closed; the left one is its mirror image', (212, 92))
    prop('package-bow', 140, 104, bow(), 'Parcel: the bow that holds the flaps', (70, 46))
    prop('explosive-barrel', 172, 226, barrel(), 'Barrel of powder', (85, 130))
    prop('explosive-barrel-spark', 60, 60, fuse_spark(), 'Barrel of powder: spark at the end of the fuse, at 118, 20 of the barrel', (30, 30))
    for i in range(8):
        prop(f'explosive-barrel-piece-{i + 1}', 100, 130, piece(i), f'Barrel of powder: piece {i + 1} of 8', (50, 65))
