#!/usr/bin/python3
"""Draws the places where tables stand, 1800 x 768: the middle 1024 shows on the narrowest screen, and the table covers most of that."""
from kit import *

W, H = 1800, 768
MID = W / 2
LINE = '#41220F'


def O(w=5):
    return dict(stroke=INK, stroke_width=w, stroke_linejoin='round', stroke_linecap='round')


def oval(cx, cy, rx, ry):
    return P('M', cx - rx, cy, 'a', rx, ry, 0, 1, 0, 2 * rx, 0, 'a', rx, ry, 0, 1, 0, -2 * rx, 0, 'Z')


def at(x, y, *body, k=1, flip=False, id=None):
    return g(*body, transform=f'translate({n(x)} {n(y)}) scale({n(-k) if flip else k} {k})', id=id)


def light(warm='#FFB85A', dark='#101C26', strength=.16, gloom=.34, cy=330):
    """One lamp over the table: a warm disc, and corners that get dark in two steps."""
    all_ = f'M0 0 H{W} V{H} H0 Z '
    return g(path(oval(MID - 42, cy, 600, 330), warm, opacity=strength),
             *[path(all_ + oval(MID - 42, cy, *q), dark, fill_rule='evenodd', opacity=gloom) for q in ((690, 400), (830, 500))], id='lamplight')


def boards(tones, seam, grain, width=118, seed=7, far=-1500, joints=2, top=0):
    """A floor of planks that run away from the viewer."""
    r = random.Random(seed)
    out, seams, marks = [], [], []
    x0, i = MID - width * math.ceil(1380 / width), 0
    along = lambda x, y: MID + (x - MID) * (y - far) / (H - far)
    while x0 < MID + 1380:
        x1 = x0 + width
        out.append(path(P('M', along(x0, top), top, 'H', along(x1, top) + .5, 'L', x1 + .5, H, 'H', x0, 'Z'), tones[i % len(tones)]))
        seams.append(P('M', along(x0, top), top, 'L', x0, H))
        for _ in range(joints):
            y = r.uniform(top + 40, H - 20)
            seams.append(P('M', along(x0, y), y, 'H', along(x1, y)))
        for _ in range(3):
            y, l = r.uniform(top, H), r.uniform(50, 120)
            a = along(x0 + r.uniform(.2, .8) * width, y)
            dx = (a - MID) / (y - far) * l
            marks.append(P('M', a, y, 'q', dx / 2 + 5, l / 2, dx, l, 'q', -dx / 2 - 6, -l / 2, -dx, -l, 'Z'))
        x0, i = x1, i + 1
    return g(*out, path(' '.join(marks), grain), path(' '.join(seams), stroke=seam, stroke_width=4), id='floor')


def shadow(rx, ry=None, x=8, y=4):
    return path(oval(x, y, rx, ry or rx * .42), INK, opacity=.35)


# ---------------------------------------------------------------- things that stand about
def barrel():
    o, s, l = '#80502A', '#5A3419', '#A06A38'
    body = 'M-40 -92 C-52 -64 -52 -28 -40 0 C-30 18 30 18 40 0 C52 -28 52 -64 40 -92 Z'
    return g(shadow(54), path(body, o, **O(5)), path('M14 -88 C20 -60 20 -24 14 10 C30 8 36 4 38 -2 C49 -28 49 -64 38 -90 Z', s), path('M-36 -88 C-46 -62 -46 -30 -36 -4 L-26 4 C-34 -28 -34 -62 -27 -86 Z', l),
             path('M-14 -80 C-18 -50 -18 -20 -14 11 M8 -80 C11 -50 11 -20 8 12', stroke=s, stroke_width=3),
             path('M-47 -66 C-30 -50 30 -50 47 -66 L49 -54 C30 -38 -30 -38 -49 -54 Z M-48 -26 C-30 -10 30 -10 48 -26 L45 -13 C30 3 -30 3 -45 -13 Z', '#5D5650', **O(3.5)),
             path(oval(0, -92, 40, 17), o, **O(5)), path(oval(0, -92, 31, 12), s), path(oval(2, -90, 28, 10), '#6E4221'))


def spittoon():
    b, s, l = '#A67C34', '#7A5522', '#CDA352'
    return g(shadow(30), path('M-16 -40 C-18 -30 -34 -26 -30 -8 C-28 6 28 6 30 -8 C34 -26 18 -30 16 -40 Z', b, **O(4)), path('M6 -30 C20 -26 24 -10 14 1 C28 -1 30 -8 29 -12 C30 -26 16 -30 13 -37 Z', s), path('M-24 -18 C-22 -24 -16 -27 -12 -30 L-8 -26 C-14 -22 -18 -18 -19 -10 Z', l),
             path(oval(0, -41, 26, 10), b, **O(4)), path(oval(0, -40, 17, 6), '#3A2410'))


def stool():
    o, s = '#7A4622', '#55301A'
    return g(shadow(34), path('M-22 -58 L-32 0 M22 -58 L32 0 M0 -54 V8', stroke=INK, stroke_width=13, stroke_linecap='round'), path('M-22 -58 L-32 0 M22 -58 L32 0 M0 -54 V8', stroke=o, stroke_width=6, stroke_linecap='round'),
             path('M-30 -28 Q0 -16 30 -28', stroke=INK, stroke_width=9), path('M-30 -28 Q0 -16 30 -28', stroke=s, stroke_width=4),
             path('M-34 -66 V-58 C-30 -42 30 -42 34 -58 V-66 Z', s, **O(4.5)), path(oval(0, -67, 34, 14), '#7E2F27', **O(4.5)), path('M-26 -70 C-16 -78 8 -79 20 -74 C4 -76 -12 -74 -22 -66 Z', '#A2473A'))


def side_table():
    """With a bottle and a glass that somebody has left."""
    o, s, l = '#7E4C27', '#573118', '#9E6737'
    return g(path(oval(14, 16, 92, 38), INK, opacity=.35), path('M-14 -30 H14 L22 18 H-22 Z', s, **O(5)),
             path('M-88 -52 V-42 C-80 -2 80 -2 88 -42 V-52 Z', s, **O(5)), path(oval(0, -53, 88, 37), o, **O(5)), path(oval(3, -50, 78, 30), '#8B552C'),
             path('M-62 -66 C-40 -82 10 -84 40 -76 C6 -78 -30 -74 -52 -60 Z', l),
             path(oval(-18, -56, 20, 8), INK, opacity=.3), path('M-32 -108 V-62 C-30 -54 -6 -54 -4 -62 V-108 C-4 -118 -12 -118 -13 -126 V-142 H-23 V-126 C-24 -118 -32 -118 -32 -108 Z', '#3F6156', **O(4)), path('M-14 -120 C-10 -116 -7 -114 -7 -106 V-62 C-8 -58 -12 -57 -16 -57 Z', '#2C463E'), path('M-30 -96 H-6 V-76 H-30 Z', '#B79F74'),
             path('M14 -74 H36 L33 -50 C30 -46 20 -46 17 -50 Z', '#8FA9A4', **O(3.5)), path('M16.500 -62 H33.500 L32 -51 C29 -48 21 -48 18 -51 Z', '#B98536'))


def rock():
    return g(path(oval(6, 4, 36, 12), INK, opacity=.3), path('M-34 2 L-28 -18 L-8 -30 L16 -26 L32 -8 L34 4 Q0 12 -34 2 Z', '#7B5A40', **O(4)), path('M-8 -30 L16 -26 L32 -8 L34 4 Q20 8 6 7 L14 -12 Z', '#5C4130'), path('M-26 -16 L-9 -27 L2 -25 L-12 -18 L-20 -8 Z', '#9A7855'))


def tuft(tone=('#6E7446', '#4F5432')):
    return g(path('M-20 2 C-16 -10 -20 -18 -26 -26 C-14 -22 -8 -14 -6 -6 C-6 -18 -6 -28 -2 -38 C4 -26 4 -16 4 -6 C8 -16 14 -22 24 -26 C18 -16 16 -8 18 2 Z', tone[0], **O(3)), path('M2 -30 C4 -20 3 -10 2 1 H17 C15 -8 17 -15 21 -23 C13 -18 9 -12 5 -2 Z', tone[1]))


def cactus():
    b, s, l = '#5F7A4A', '#435A35', '#86A066'
    return g(shadow(40), path('M-17 4 V-60 H-30 C-52 -60 -54 -76 -54 -112 C-54 -126 -34 -126 -34 -112 C-34 -88 -34 -80 -26 -80 H-17 V-150 C-17 -174 17 -174 17 -150 V-52 H26 C34 -52 34 -62 34 -84 C34 -98 54 -98 54 -84 C54 -48 52 -32 30 -32 H17 V4 Q0 10 -17 4 Z', b, **O(5)),
             path('M4 -160 C14 -158 14.500 -154 14.500 -148 V-49.500 H28 C38 -50 40 -60 40 -92 C50 -92 51.500 -88 51.500 -82 C51.500 -46 48 -34.500 28 -34.500 H14.500 V2 Q8 5 4 5 Z', s), path('M-14 -150 C-13 -160 -8 -164 -4 -165 V-8 H-14 V-82.500 H-28 C-40 -84 -38 -100 -38 -116 C-44 -122 -50 -118 -51 -110 V-90 C-44 -74 -40 -66 -14 -66 Z', l, opacity=.6),
             path('M-4 -140 l4 6 M4 -110 l4 6 M-6 -80 l4 6 M5 -50 l4 6 M-5 -24 l4 6 M-44 -100 l3 5 M44 -70 l3 5', stroke=INK, stroke_width=3, stroke_linecap='round'))


def wheel(r=74):
    o, s = '#80502A', '#5A3419'
    spokes = ' '.join(P('M', 0, 0, 'L', (r - 10) * math.cos(math.radians(a)), (r - 10) * math.sin(math.radians(a))) for a in range(12, 372, 45))
    return g(path(spokes, stroke=INK, stroke_width=14), path(spokes, stroke=o, stroke_width=6),
             path(oval(0, 0, r, r) + ' ' + oval(0, 0, r - 15, r - 15), o, fill_rule='evenodd', **O(5)), path(arc(0, 0, r - 7, -40, 130), stroke=s, stroke_width=9), path(arc(0, 0, r - 5, 170, 280), stroke='#A06A38', stroke_width=5),
             path(oval(0, 0, 17, 17), s, **O(5)), path(oval(-2, -2, 7, 7), '#8C8074'))


def campfire():
    log = lambda a: at(0, 0, path('M-52 -9 H52 V9 H-52 Z', '#6B4022', **O(4)), path('M-50 2 H50 V7 H-50 Z', '#4A2A15'), path(oval(52, 0, 6, 9), '#B98A55', **O(3.5)))
    return g(path(oval(0, 6, 170, 72), '#FF9A3C', opacity=.16), path(oval(0, 6, 104, 44), '#FFB24E', opacity=.2),
             *[at(58 * math.cos(a), 8 + 24 * math.sin(a), rock(), k=.42) for a in [math.radians(v) for v in (200, 235, 270, 305, 340)]],
             g(log(0), transform='rotate(14) scale(.9 .9)'), g(log(0), transform='rotate(-16) scale(.9 .9)'),
             path('M-34 -4 C-46 -30 -20 -40 -24 -66 C-8 -56 -6 -44 -8 -34 C4 -48 2 -70 -4 -90 C24 -74 26 -52 20 -38 C26 -42 28 -48 28 -56 C44 -34 40 -14 30 -2 C10 6 -16 6 -34 -4 Z', '#E0662A', **O(4.5)),
             path('M-20 -4 C-26 -20 -12 -26 -12 -42 C0 -32 0 -22 2 -20 C10 -30 10 -40 8 -52 C24 -36 24 -14 18 -2 C6 3 -10 2 -20 -4 Z', '#F5A63C'), path('M-8 -4 C-10 -14 0 -18 2 -28 C12 -18 12 -8 8 -2 Z', '#FFE39A'),
             *[at(74 * math.cos(a), 12 + 30 * math.sin(a), rock(), k=.5) for a in [math.radians(v) for v in (12, 48, 90, 132, 168)]])


def rope():
    o, s, l = '#B08A56', '#7E5F36', '#D2B27C'
    rings = [(56, 24, 0), (56, 24, -11), (50, 21, -22), (42, 17, -32)]
    return g(shadow(62), *[g(path(oval(0, y, rx, ry) + ' ' + oval(0, y, rx - 15, ry - 8), o, fill_rule='evenodd', **O(4)), path(' '.join(P('M', (rx - 12) * math.cos(t), y + (ry - 6) * math.sin(t), 'l', 9, 5) for t in [math.radians(v) for v in range(8, 180, 17)]), stroke=s, stroke_width=3, stroke_linecap='round')) for rx, ry, y in rings],
             path('M40 -4 C70 0 84 14 78 28', stroke=INK, stroke_width=15, stroke_linecap='round'), path('M40 -4 C70 0 84 14 78 28', stroke=o, stroke_width=8, stroke_linecap='round'))


def life_ring(r=52):
    b, s, l = '#D8C6A0', '#A8946C', '#EADBB8'
    q = r * .52
    seg = lambda a: ring_sector(0, 0, q, r, a - 17, a + 17)
    return g(path(oval(5, 7, r, r), INK, opacity=.35), path(oval(0, 0, r, r) + ' ' + oval(0, 0, q, q), b, fill_rule='evenodd', **O(5)), path(arc(0, 0, r - 5, -50, 120), stroke=s, stroke_width=8),
             *[path(seg(a), '#8A332A', stroke=INK, stroke_width=3.5, stroke_linejoin='round') for a in (45, 135, 225, 315)])


def bollard():
    b, s, l = '#5D5650', '#403A36', '#857B70'
    return g(shadow(40), path('M-34 -4 C-28 10 28 10 34 -4 L30 -14 H-30 Z', s, **O(4.5)), *[g(path(f'M{x - 12} -62 V-14 C{x - 8} -6 {x + 8} -6 {x + 12} -14 V-62 Z', b, **O(4.5)), path(f'M{x + 3} -60 V-9 L{x + 10} -14 V-60 Z', s), path(oval(x, -62, 16, 7), b, **O(4.5)), path(oval(x - 2, -64, 8, 3), l)) for x in (-17, 17)])


def palm():
    b, s, l = '#A67C34', '#7A5522', '#CDA352'
    leaf = 'M0 0 C-4 -40 -40 -74 -88 -70 C-60 -66 -34 -48 -18 -20 C-40 -40 -70 -44 -94 -28 C-62 -34 -34 -24 -8 2 Z'
    lf = lambda t, f, q='#3F5F45': g(path(leaf, q, **O(4)), path('M0 0 C-10 -34 -40 -62 -80 -68', stroke='#2C4533', stroke_width=3), transform=f'translate(0 -92) rotate({t}) scale({f} {abs(f)})')
    return g(shadow(46), lf(52, .9), lf(-52, -.9), lf(20, 1.05, '#4A6E50'), lf(-20, -1.05, '#4A6E50'), path('M-5 -96 L-3 -50 H5 L7 -96 Z', '#5A3A20', **O(3.5)), lf(-8, .8, '#557C58'), lf(8, -.8, '#557C58'),
             path('M-38 -54 L-28 0 C-20 10 20 10 28 0 L38 -54 Z', b, **O(5)), path('M10 -50 L8 6 C18 4 24 2 26 -2 L35 -50 Z', s), path('M-33 -50 L-25 -4 L-18 0 L-24 -50 Z', l), path(oval(0, -55, 38, 15), b, **O(5)), path(oval(0, -54, 28, 10), '#3A2410'))


def candles():
    b, s, l = '#B98D3E', '#845E26', '#E0B766'
    one = lambda x, y: g(path(oval(x, y - 40, 34, 36), '#FFC870', opacity=.2), path(f'M{x - 6} {y} V{y - 30} H{x + 6} V{y} Z', '#E9DBB8', **O(3.5)), path(f'M{x} {y - 52} C{x + 9} {y - 42} {x + 6} {y - 34} {x} {y - 33} C{x - 6} {y - 34} {x - 9} {y - 42} {x} {y - 52} Z', '#F5B64A', **O(3)), path(f'M{x - 11} {y + 4} H{x + 11} L{x + 6} {y - 3} H{x - 6} Z', b, **O(3.5)))
    return g(shadow(34), path('M-5 -172 H5 V-8 H-5 Z', b, **O(4.5)), path('M1 -170 H3 V-10 H1 Z', s), path('M-30 2 C-24 -10 -10 -8 0 -18 C10 -8 24 -10 30 2 C16 12 -16 12 -30 2 Z', b, **O(4.5)), path('M6 -10 C14 -6 22 -6 27 1 C18 8 8 8 2 8 Z', s),
             path('M-38 -160 C-38 -132 -4 -138 0 -118 C4 -138 38 -132 38 -160', stroke=INK, stroke_width=12), path('M-38 -160 C-38 -132 -4 -138 0 -118 C4 -138 38 -132 38 -160', stroke=b, stroke_width=5), one(-38, -164), one(0, -174), one(38, -164), path(oval(0, -112, 8, 8), l, **O(3.5)))


# ---------------------------------------------------------------- the four rooms
def saloon():
    return g(boards(['#6A3C1F', '#734324', '#62371C', '#7A4827', '#683B1E'], LINE, '#55301A'),
             at(316, 182, side_table(), k=.8), at(150, 210, stool(), k=.9), at(420, 108, stool(), k=.78),
             at(1456, 150, barrel(), k=.8), at(1526, 188, barrel(), k=.88), at(1394, 116, spittoon(), k=.7),
             at(92, 610, barrel(), k=1.05), at(1716, 560, side_table(), k=1.05), at(1640, 690, stool(), k=1.05), at(60, 380, spittoon()),
             light())


def outdoors():
    r = random.Random(5)
    ground = [path(f'M0 0 H{W} V{H} H0 Z', '#8A5C38')]
    # wind has drawn long waves into the sand
    for i in range(13):
        y = 96 + i * 58 + r.uniform(-10, 10)
        x, d = r.uniform(-300, 0), []
        while x < W:
            l = r.uniform(240, 460)
            d.append(P('M', x, y + r.uniform(-12, 12), 'q', l / 2, -r.uniform(10, 20), l, 0, 'q', -l / 2, -r.uniform(0, 5), -l, 0, 'Z'))
            x += l + r.uniform(60, 260)
        ground.append(path(' '.join(d), '#7A4E2F' if i % 3 else '#9A6B44'))
    for _ in range(90):
        x, y, q = r.uniform(0, W), r.uniform(110, H), r.uniform(2, 6)
        ground.append(path(oval(x, y, q * 1.5, q), r.choice(('#6B4429', '#A87B52', '#5E3B24'))))
    # the fence, and the night behind it
    far = [path(f'M0 0 H{W} V84 H0 Z', C['dusk'][1]), path(f'M0 60 Q300 50 620 60 T1240 58 T{W} 62 V92 H0 Z', '#4B3A46'), path(f'M0 84 Q450 76 900 84 T{W} 82 V100 H0 Z', '#7A4E2F')]
    rail = lambda y: g(path(f'M-10 {y} Q450 {y - 5} 900 {y + 2} T{W + 10} {y} V{y + 11} Q1350 {y + 16} 900 {y + 12} T-10 {y + 11} Z', '#7A4C2A', **O(4)), path(f'M0 {y + 7} Q450 {y + 4} 900 {y + 9} T{W} {y + 7} V{y + 10} H0 Z', '#553218'))
    posts = [g(path(f'M{x - 9} 120 L{x - 8} {y} L{x + 2} {y - 5} L{x + 9} {y + 2} L{x + 10} 120 Q{x} 126 {x - 9} 120 Z', '#80502A', **O(4)), path(f'M{x + 3} {y} L{x + 7} {y + 3} L{x + 8} 119 H{x + 2} Z', '#5A3419')) for x, y in ((70, 50), (252, 46), (430, 52), (612, 47), (790, 51), (968, 47), (1150, 52), (1330, 46), (1512, 51), (1696, 47))]
    return g(*ground, *far, g(rail(72), *posts, id='fence'),
             at(330, 128, wheel(), k=.92), at(1452, 176, campfire(), k=.8), at(1580, 250, rock(), k=.9),
             at(442, 158, tuft(), k=.9), at(1322, 138, tuft(), k=.8), at(240, 262, rock(), k=.7), at(268, 250, tuft(), k=.7),
             at(120, 330, cactus(), k=1.1), at(180, 342, tuft()), at(1706, 400, cactus(), k=1.2), at(1660, 420, rock()), at(90, 640, rock(), k=1.3), at(1700, 660, tuft(), k=1.3), at(160, 690, tuft(), k=1.2),
             at(250, 520, tuft(), k=.9), at(1546, 516, tuft(), k=.9), light(strength=.2, gloom=.36))


def riverboat():
    r = random.Random(12)
    water = [path(f'M0 0 H{W} V112 H0 Z', C['dusk'][1]), path(' '.join(P('M', x, y, 'q', l / 2, -3, l, 0, 'q', -l / 2, 5, -l, 0, 'Z') for x, y, l in ((r.uniform(0, W), r.uniform(52, 104), r.uniform(30, 110)) for _ in range(70))), C['dusk'][0]),
             path(' '.join(P('M', x, y, 'q', l / 2, -2, l, 0, 'q', -l / 2, 4, -l, 0, 'Z') for x, y, l in ((1180 + r.gauss(0, 60), r.uniform(54, 104), r.uniform(16, 46)) for _ in range(16))), '#B9A680')]
    cream, shade = '#CDBA92', '#97835C'
    bars = [g(path(f'M{x} 62 L{x + 44} 112 M{x + 44} 62 L{x} 112', stroke=INK, stroke_width=10), path(f'M{x} 62 L{x + 44} 112 M{x + 44} 62 L{x} 112', stroke=shade, stroke_width=4.5)) for x in range(-20, W, 58)]
    posts = [g(path(f'M{x - 8} 52 H{x + 8} V122 H{x - 8} Z', cream, **O(4)), path(f'M{x + 2} 54 H{x + 6} V120 H{x + 2} Z', shade)) for x in range(31, W, 174)]
    rail = g(path(f'M-10 52 H{W + 10} V66 H-10 Z', cream, **O(4.5)), path(f'M-10 61 H{W + 10} V64 H-10 Z', shade), path(f'M-10 112 H{W + 10} V124 H-10 Z', cream, **O(4.5)), path(f'M-10 119 H{W + 10} V122 H-10 Z', shade))
    return g(boards(['#80592F', '#8A6136', '#785229', '#84603A'], '#4A2C16', '#6A4524', width=74, seed=4, joints=1), path(f'M0 122 H{W} V140 H0 Z', INK, opacity=.3), *water, *bars, rail, *posts,
             at(308, 148, life_ring(), k=.92), at(438, 176, rope(), k=.62), at(1492, 172, bollard(), k=.95), at(1570, 206, rope(), k=.8),
             at(110, 330, barrel(), k=1.1), at(190, 372, barrel(), k=1.1), at(90, 640, rope(), k=1.3), at(1700, 390, bollard(), k=1.3), at(1690, 650, barrel(), k=1.2),
             light(warm='#FFC06A', gloom=.36))


def posh():
    carpet, deep, pale, gold = '#5E2A26', '#4C201E', '#6E342D', '#A67C34'
    motif = lambda x, y, k: g(path('M0 -34 C14 -20 14 -8 0 0 C-14 -8 -14 -20 0 -34 Z M0 34 C14 20 14 8 0 0 C-14 8 -14 20 0 34 Z M-34 0 C-20 -12 -8 -12 0 0 C-8 12 -20 12 -34 0 Z M34 0 C20 -12 8 -12 0 0 C8 12 20 12 34 0 Z', pale), path(star(0, 0, 9, .5, 4), gold, opacity=.7), transform=f'translate({n(x)} {n(y)}) scale({k} {k * .62:.2f})')
    pattern = []
    for row in range(10):
        y = 152 + row * 66
        k = .8 + row * .035
        for i in range(-9, 10):
            pattern.append(motif(MID + (i + (row % 2) / 2) * 118 * k, y, round(k, 2)))
    panel = lambda x: g(path(f'M{x} 56 H{x + 150} V92 H{x} Z', '#4A2713', stroke=INK, stroke_width=4), path(f'M{x + 4} 60 H{x + 146} V64 H{x + 4} Z', '#2E160A'), path(f'M{x + 4} 86 H{x + 146} V89 H{x + 4} Z', '#7A4622'))
    wall = g(path(f'M0 0 H{W} V104 H0 Z', '#5F3418'), *[panel(x) for x in range(-60, W, 174)], path(f'M-10 100 H{W + 10} V114 H-10 Z', '#7A4622', **O(4)), path(f'M0 103 H{W} V106 H0 Z', '#A06A38'), id='wainscot')
    trim = g(path(f'M0 116 H{W} V136 H0 Z', '#6B4022'), path(f'M0 132 H{W} V146 H0 Z', gold, **O(3.5)), path(f'M0 141 H{W} V144 H0 Z', '#7A5522'))
    curtain = g(path('M-60 -10 H150 C150 40 140 92 96 150 C84 168 60 176 40 176 C10 176 -30 180 -60 172 Z', '#8A332A', **O(5)), path('M-30 0 C-30 60 -34 120 -44 168 M10 0 C12 60 4 120 -10 174 M52 0 C56 56 46 116 28 172 M96 0 C100 50 90 100 66 160', stroke='#641A17', stroke_width=10), path('M30 0 C34 56 26 116 8 172 M74 0 C78 56 68 112 46 168', stroke='#A8483B', stroke_width=5),
                path('M-60 160 C-30 170 10 168 40 166 C62 164 80 158 92 144 L100 152 C88 170 64 180 40 182 C10 184 -30 186 -60 182 Z', gold, **O(4)))
    return g(path(f'M0 0 H{W} V{H} H0 Z', carpet), path(f'M0 146 H{W} V172 H0 Z', deep), *pattern, wall, trim,
             at(226, 44, curtain, k=.86), at(1574, 44, curtain, k=.86, flip=True),
             at(410, 176, candles(), k=.6), at(1398, 172, palm(), k=.72),
             at(96, 400, palm(), k=1.25), at(1704, 420, candles(), k=1.1), at(90, 700, candles(), k=1.1), at(1690, 720, palm(), k=1.2),
             light(warm='#FFC46E', strength=.2))


# ---------------------------------------------------------------- pictures of the four areas, 960 x 540
PW, PH = 960, 540


def sky(bands, stars=0, seed=1):
    r = random.Random(seed)
    out = [path(f'M0 0 H{PW} V{PH} H0 Z', bands[0][1])]
    for y, tone in bands[1:]:
        out.append(path(f'M0 {y} Q{PW / 2} {y - 26} {PW} {y} V{PH} H0 Z', tone))
    return g(*out, path(' '.join(star(r.uniform(10, PW - 10), r.uniform(10, 200), r.choice((4, 5, 7, 9)), .4, 4) for _ in range(stars)) or 'M0 0', C['cream'][0]), id='sky')


def moon(x, y, k=1):
    return g(path('M10 -46 C-24 -40 -42 -8 -28 20 C-14 46 22 50 44 28 C18 32 0 20 -4 -2 C-6 -20 0 -36 10 -46 Z', C['cream'][0]), transform=f'translate({x} {y}) scale({k})')


def mesa(x, y, w, h, tone):
    b, s = tone
    return g(path(P('M', x - w * .75, y, 'L', x - w * .5, y - h * .42, x - w * .42, y - h * .5, x - w * .36, y - h, x + w * .34, y - h, x + w * .42, y - h * .5, x + w * .52, y - h * .4, x + w * .8, y, 'Z'), b),
             path(P('M', x + w * .1, y - h, 'L', x + w * .34, y - h, x + w * .42, y - h * .5, x + w * .52, y - h * .4, x + w * .8, y, x + w * .3, y, x + w * .16, y - h * .45, 'Z'), s))


def glow(x, y, rx, ry=None, strength=.2):
    return path(oval(x, y, rx, ry or rx), '#FFB85A', opacity=strength)


def lantern(x, y, k=1):
    return g(glow(0, 0, 46, strength=.25), path('M-14 -16 H14 L18 14 H-18 Z', '#FFE0A0', **O(4.5)), path('M0 -10 C8 0 6 9 0 11 C-6 9 -8 0 0 -10 Z', '#F2A541'), path('M-19 14 H19 V21 H-19 Z M-17 -16 L-8 -26 H8 L17 -16 Z', C['iron'][1], **O(4)), path('M-8 -26 C-8 -40 8 -40 8 -26', **O(4)), transform=f'translate({x} {y}) scale({k})')


def game_table(k=1):
    f, o = C['felt'], C['oak']
    return g(path(oval(12, 50, 190, 46), INK, opacity=.35), path('M-70 20 L-96 64 H-78 L-46 26 Z M70 20 L96 64 H78 L46 26 Z', '#5A3118', **O(5)), path('M-170 -6 V12 C-150 66 150 66 170 12 V-6 Z', o[1], **O(5)),
             path(oval(0, -8, 170, 52), o[0], **O(5)), path(arc(0, -8, 162, 185, 300, 46), stroke=o[2], stroke_width=6), path(oval(0, -9, 140, 39), f[1], **O(4)), path(oval(3, -6, 134, 34), f[0]),
             *[g(path(box(-13, -8, 26, 17, 3, i), C['cream'][0], **O(3)), path(star(0, 0, 5), t), transform=f'translate({x} {y}) rotate({a}) skewX(-12)') for i, (x, y, a, t) in enumerate(((-34, -14, -8, INK), (-4, -16, 0, CARD_RED), (26, -14, 8, INK)))],
             *[path(oval(x, y - q * 5, 14, 6), C[t][0], **O(3)) for x, y, t, m in ((-88, -4, 'oxblood', 4), (84, 0, 'dusk', 3), (10, 14, 'brass', 3)) for q in range(m)], transform=f'scale({k})')


def wagon():
    w, s = C['cream'][1], '#B59B6C'
    return g(path(oval(10, 12, 200, 26), INK, opacity=.35), path('M-150 -74 H150 L140 -20 H-140 Z', C['oak'][0], **O(6)), path('M-146 -42 H146 L141 -24 H-140 Z', C['oak'][1]), path('M-148 -70 H148 V-62 H-148 Z', C['oak'][2]),
             path('M-160 -74 C-190 -170 -150 -214 -110 -206 C-60 -226 60 -226 110 -206 C150 -214 190 -170 160 -74 Z', w, **O(6)), path('M60 -214 C90 -214 100 -208 110 -203 C146 -208 182 -170 155 -77 H84 C98 -130 92 -190 60 -214 Z', s), path('M-146 -90 C-164 -160 -140 -196 -112 -198 C-130 -170 -134 -130 -122 -78 H-146 Z', C['cream'][2]),
             path('M-60 -216 C-84 -170 -84 -120 -70 -77 M20 -220 C32 -170 32 -120 24 -77', stroke=s, stroke_width=5), path('M-156 -94 C-170 -150 -156 -184 -134 -186 C-120 -160 -122 -130 -134 -94 Z', '#5A3A22', **O(4.5)),
             at(-92, -28, wheel(44)), at(98, -34, wheel(52)))


def outdoor_picture():
    sand = [path(f'M0 372 Q480 352 {PW} 376 V{PH} H0 Z', '#B9733F'), path(f'M0 372 Q480 352 {PW} 376 V388 Q480 364 0 388 Z', '#D99656'), path(f'M0 470 Q300 430 620 458 T{PW} 452 V{PH} H0 Z', '#8F5430')]
    return g(sky([(0, C['dusk'][1]), (96, C['dusk'][0]), (176, '#7D6673'), (244, '#C4705A'), (306, '#E59A5A')], 16, 4), moon(812, 84), mesa(210, 378, 190, 150, ('#7A4344', '#55303A')), mesa(430, 374, 84, 96, ('#8C4F48', '#66393F')), mesa(760, 378, 240, 116, ('#7A4344', '#55303A')), *sand,
             at(744, 436, wagon(), k=.92), at(92, 430, cactus(), k=1.25), at(160, 448, tuft(), k=1.1), at(900, 500, tuft(), k=1.3), at(70, 505, rock(), k=1.3),
             glow(396, 452, 290, 96, .22), at(396, 448, game_table(1.08)), at(575, 508, campfire(), k=.62), lantern(396, 418, .9))


def window(x, y, w, h, lit='#F2B65C'):
    return g(path(f'M{x} {y} H{x + w} V{y + h} H{x} Z', lit, **O(5)), path(f'M{x + 3} {y + 3} H{x + w - 3} L{x + 3} {y + h * .7} Z', '#FBD588'), path(f'M{x + w / 2} {y} V{y + h} M{x} {y + h * .45} H{x + w}', stroke=INK, stroke_width=5),
             path(f'M{x - 8} {y + h} H{x + w + 8} V{y + h + 9} H{x - 8} Z', C['oak'][1], **O(4)))


def saloon_picture():
    planks = lambda x0, x1, y0, y1, a, b: g(path(f'M{x0} {y0} H{x1} V{y1} H{x0} Z', a, **O(6)), path(' '.join(f'M{x0 + 3} {y} H{x1 - 3}' for y in range(y0 + 18, y1, 18)), stroke=b, stroke_width=4))
    ox = C['oxblood']
    house = g(planks(216, 744, 120, 452, '#8A5630', '#6B3F20'), path('M196 60 H764 V150 H196 Z', '#7A4622', **O(6)), path('M202 66 H758 V76 H202 Z', '#A06A38'), path('M180 44 H780 V66 H180 Z', '#9E6737', **O(6)), path('M300 44 L330 8 H630 L660 44 Z', '#9E6737', **O(6)), path(star(480, 29, 15), C['brass'][0], **O(4)),
              path(box(262, 78, 436, 62, 9, 3), ox[0], **O(6)), path('M268 130 H692 V136 H268 Z', ox[1]), text_mid('SALOON', 480, 107, 58, C['brass'][2], 'Title', track=6),
              window(258, 196, 84, 78), window(618, 196, 84, 78), window(438, 190, 84, 62))
    porch = g(path('M176 288 H784 L812 318 H148 Z', '#7A4622', **O(6)), path('M184 292 H776 L782 300 H176 Z', '#A06A38'), path('M148 318 H812 V332 H148 Z', '#5F3418', **O(5)),
              window(252, 350, 92, 74), window(616, 350, 92, 74), path('M404 346 H556 V452 H404 Z', '#F5BE62', **O(6)), path('M407 349 H553 L407 430 Z', '#FCDB92'),
              *[at(x, 0, path('M0 366 C20 356 44 376 66 366 V436 C44 428 20 442 0 434 Z', C['oak'][0], **O(5)), path('M8 378 C24 372 42 386 58 380 V426 C42 420 24 432 8 426 Z', '#7E4620', stroke=INK, stroke_width=3.5), flip=f) for x, f in ((408, False), (552, True))],
              *[g(path(f'M{x - 9} 332 H{x + 9} V456 H{x - 9} Z', '#9E6737', **O(5)), path(f'M{x + 2} 334 H{x + 6} V454 H{x + 2} Z', '#6B3F20')) for x in (166, 372, 588, 794)],
              path('M132 452 H828 L846 478 H114 Z', '#8A5630', **O(6)), path('M114 478 H846 V496 H114 Z', '#5F3418', **O(5)), path(' '.join(f'M{x} 454 L{x + (x - 480) * .04:.0f} 476' for x in range(160, 820, 44)), stroke='#5F3418', stroke_width=4))
    ground = [path(f'M0 440 Q480 424 {PW} 444 V{PH} H0 Z', '#6E452A'), path(f'M0 508 Q400 490 {PW} 512 V{PH} H0 Z', '#563420')]
    side = lambda x, w, h, t: g(path(f'M{x} {452 - h} H{x + w} V452 H{x} Z', t, **O(5)), path(f'M{x - 8} {452 - h - 16} H{x + w + 8} V{452 - h} H{x - 8} Z', '#3B3040', **O(5)))
    return g(sky([(0, '#1D3044'), (150, C['dusk'][1]), (260, C['dusk'][0]), (350, '#5C5870')], 26, 9), moon(108, 92, 1.1), side(-20, 150, 170, '#4A3A48'), window(26, 330, 46, 50, '#C98F4C'), side(850, 140, 200, '#4A3A48'), window(884, 300, 46, 50, '#C98F4C'), *ground, house, glow(480, 420, 360, 120, .2), porch,
             lantern(372, 358, .72), lantern(588, 358, .72), at(206, 462, barrel(), k=.8), at(754, 466, barrel(), k=.72), at(880, 506, wheel(48)), at(60, 516, tuft(), k=1.2))


def paddle():
    """The steamer's wheel, 200 x 200 about its middle."""
    blades = ' '.join(P('M', 0, 0, 'L', 92 * math.cos(math.radians(a)), 92 * math.sin(math.radians(a))) for a in range(0, 360, 30))
    return g(path(oval(0, 0, 96, 96), '#3A1F1E', **O(6)), path(blades, stroke=INK, stroke_width=16), path(blades, stroke=C['oxblood'][0], stroke_width=8), path(oval(0, 0, 96, 96) + ' ' + oval(0, 0, 80, 80), C['oxblood'][0], fill_rule='evenodd', **O(5)),
             path(oval(0, 0, 52, 52), stroke=C['oxblood'][0], stroke_width=8), path(oval(0, 0, 20, 20), C['brass'][0], **O(5)))


def sign():
    """A board with a spade on two short chains, 96 x 84, to hang under a porch."""
    spade = 'M48 32 C56 44 70 48 70 58 C70 67 58 69 52 62 C52 68 54 71 57 73 H39 C42 71 44 68 44 62 C38 69 26 67 26 58 C26 48 40 44 48 32 Z'
    return g(path('M20 0 V26 M76 0 V26', stroke=INK, stroke_width=7), path('M20 0 V26 M76 0 V26', stroke=C['iron'][2], stroke_width=2.5), slab(5, 22, 84, 56, 9, 'oak', 5, 5, 4), path(spade, C['cream'][2], **O(4)))


def boat_picture():
    cream, shade, pale = C['cream'][0], '#BFA67A', C['cream'][2]
    deck = lambda x0, x1, y, h, n_, t: g(path(f'M{x0} {y} H{x1} V{y + h} H{x0} Z', cream, **O(5)), path(f'M{x0 + 3} {y + h - 12} H{x1 - 3} V{y + h - 3} H{x0 + 3} Z', shade),
                                         *[g(path(f'M{x} {y + 12} H{x + 26} V{y + h - 16} H{x} Z', t, **O(3.5)), path(f'M{x + 2} {y + 14} H{x + 24} L{x + 2} {y + h - 26} Z', '#FBD588')) for x in [x0 + 18 + i * (x1 - x0 - 36 - 26) / (n_ - 1) for i in range(n_)]],
                                         path(f'M{x0 - 16} {y - 12} H{x1 + 16} V{y} H{x0 - 16} Z', C['oxblood'][0], **O(4.5)), path(f'M{x0 - 12} {y - 9} H{x1 + 12} V{y - 6} H{x0 - 12} Z', C['oxblood'][2]))
    rails = lambda x0, x1, y: path(f'M{x0} {y} H{x1} M{x0} {y + 16} H{x1} ' + ' '.join(f'M{x} {y} V{y + 22}' for x in range(x0, x1 + 1, 20)), stroke=pale, stroke_width=4)
    chimney = lambda x: g(path(f'M{x - 13} 70 H{x + 13} V232 H{x - 13} Z', '#3F3A3C', **O(5)), path(f'M{x + 3} 72 H{x + 10} V230 H{x + 3} Z', '#28262A'), path(f'M{x - 20} 70 L{x - 27} 44 L{x - 14} 54 L{x - 7} 38 L{x} 54 L{x + 8} 38 L{x + 14} 54 L{x + 27} 44 L{x + 20} 70 Z', C['brass'][0], **O(4.5)), path(f'M{x - 13} 120 H{x + 13} V132 H{x - 13} Z', C['oxblood'][0], **O(3.5)))
    smoke = g(*[path(oval(x, y, r, r * .8), '#6E7482') for x, y, r in ((336, 26, 26), (376, 6, 34), (424, -8, 40), (482, -20, 44))], *[path(oval(x + 4, y + 5, r * .8, r * .6), '#565C6C') for x, y, r in ((336, 26, 26), (376, 6, 34), (424, -8, 40))], opacity=.8)
    r = random.Random(3)
    ripple = lambda n_, y0, y1, tone, q=1: path(' '.join(P('M', x, y, 'q', l / 2, -4 * q, l, 0, 'q', -l / 2, 6 * q, -l, 0, 'Z') for x, y, l in ((r.uniform(-40, PW), r.uniform(y0, y1), r.uniform(40, 170)) for _ in range(n_))), tone)
    hull = g(path('M96 396 H760 C770 440 750 466 716 474 H190 C140 470 110 440 96 396 Z', '#6B2F27', **O(6)), path('M130 440 H748 C742 456 732 466 714 470 H192 C166 468 146 458 130 440 Z', '#4A1F1C'), path('M92 384 H764 V402 H92 Z', cream, **O(5)), path('M92 395 H764 V399 H92 Z', shade))
    return g(sky([(0, '#1D3044'), (120, C['dusk'][1]), (230, C['dusk'][0]), (312, '#6B6478')], 24, 15), moon(836, 86, 1.2), path('M0 372 C80 330 140 352 220 340 C320 326 380 356 470 342 C600 322 700 354 800 336 C870 326 920 340 960 332 V400 H0 Z', '#22303E'),
             path(f'M0 384 Q480 374 {PW} 384 V{PH} H0 Z', C['dusk'][1]), ripple(34, 396, 534, C['dusk'][0]), ripple(16, 404, 520, C['dusk'][2], .7),
             path(' '.join(P('M', 836 + s - w / 2, y, 'q', w / 2, -3, w, 0, 'q', -w / 2, 5, -w, 0, 'Z') for y, w, s in ((398, 90, 0), (412, 60, 14), (426, 74, -10), (442, 44, 8), (460, 58, -4), (482, 34, 6))), '#E9DBB0'),
             smoke, chimney(300), chimney(372), deck(296, 560, 214, 50, 7, '#F2B65C'), deck(214, 646, 276, 48, 11, '#F2B65C'), deck(150, 700, 336, 50, 13, '#F2B65C'),
             g(path('M396 152 H470 V202 H396 Z', cream, **O(5)), path('M406 162 H460 V186 H406 Z', '#F2B65C', **O(3.5)), path('M384 140 H482 V153 H384 Z', C['oxblood'][0], **O(4.5)), path('M432 140 V96', stroke=INK, stroke_width=6), path('M434 98 C456 90 470 110 494 100 V122 C470 132 456 112 434 120 Z', C['oxblood'][0], **O(4))),
             hull, rails(110, 690, 366), at(770, 372, paddle()), text_mid('LUCKY LADY', 400, 424, 32, C['brass'][2], 'Title', track=3), lantern(112, 350, .7),
             path(' '.join(P('M', x, y, 'q', l / 2, -5, l, 0, 'q', -l / 2, 9, -l, 0, 'Z') for x, y, l in ((80, 476, 220), (330, 482, 240), (600, 478, 260), (700, 494, 180))), C['cream'][1], opacity=.85))


def posh_picture():
    st, sh, li = '#CDB98F', '#A38D62', '#E6D5AE'
    b = C['brass']
    column = lambda x: g(path(f'M{x - 17} 176 H{x + 17} V420 H{x - 17} Z', st, **O(5)), path(f'M{x + 5} 178 H{x + 14} V418 H{x + 5} Z', sh), path(f'M{x - 13} 178 H{x - 8} V418 H{x - 13} Z', li), path(f'M{x - 26} 160 H{x + 26} V178 H{x - 26} Z M{x - 25} 418 H{x + 25} V436 H{x - 25} Z', li, **O(4.5)))
    hall = g(path('M120 150 H840 V440 H120 Z', '#8A7C62', **O(6)), *[window(x, 196, 70, 104, '#F5BE62') for x in (168, 292, 598, 722)], path('M398 440 V262 C398 190 562 190 562 262 V440 Z', '#F7C86E', **O(6)), path('M402 440 V264 C402 200 480 200 520 206 L402 400 Z', '#FDE0A0'),
             path('M398 440 V262 C398 236 420 218 446 210 C450 290 436 360 412 440 Z', C['oxblood'][0], **O(5)), path('M562 440 V262 C562 236 540 218 514 210 C510 290 524 360 548 440 Z', C['oxblood'][0], **O(5)), path('M420 236 C424 300 416 370 404 436 M548 230 C544 300 546 370 556 436', stroke=C['oxblood'][1], stroke_width=7))
    roof = g(path('M84 146 H876 V164 H84 Z', li, **O(5)), path('M84 157 H876 V161 H84 Z', sh), path('M100 110 H860 V146 H100 Z', st, **O(5)), path('M300 110 L480 26 L660 110 Z', st, **O(6)), path('M330 104 L480 36 L630 104 Z', '#8A7C62', **O(4)), path(star(480, 78, 24), b[0], **O(4.5)), path('M84 98 H876 V112 H84 Z', li, **O(5)),
             text_mid('GRAND HOTEL', 480, 129, 29, '#5E2A26', 'Title', track=9))
    steps = g(*[g(path(f'M{110 - i * 26} {436 + i * 18} H{850 + i * 26} V{456 + i * 18} H{110 - i * 26} Z', st, **O(5)), path(f'M{113 - i * 26} {439 + i * 18} H{847 + i * 26} V{444 + i * 18} H{113 - i * 26} Z', li)) for i in range(4)],
              path('M414 436 H546 L600 540 H360 Z', C['oxblood'][0], **O(5)), path('M546 436 L600 540 H576 L530 438 Z', C['oxblood'][1]), path('M424 438 L378 540 M536 438 L582 540', stroke=b[0], stroke_width=6))
    lamp_ = lambda x: g(glow(x, 330, 90, strength=.22), path(f'M{x - 5} 350 H{x + 5} V500 H{x - 5} Z', '#4A4440', **O(4.5)), path(f'M{x - 20} 500 H{x + 20} V512 H{x - 20} Z', '#4A4440', **O(4.5)), lantern(x, 330, 1.1))
    return g(sky([(0, '#2A2440'), (110, '#453256'), (220, '#6E4668'), (330, '#A4606A')], 22, 21), moon(52, 58, .72), path('M0 440 V300 H60 V260 H130 V440 Z M960 440 V280 H900 V320 H830 V440 Z', '#35283F'),
             path(f'M0 440 H{PW} V{PH} H0 Z', '#5A4048'), hall, *[column(x) for x in (142, 268, 376, 584, 692, 818)], roof, glow(480, 400, 300, 130, .18), steps, at(316, 448, palm(), k=.82), at(646, 448, palm(), k=.82, flip=True), lamp_(196), lamp_(764))


# ---------------------------------------------------------------- the splash screen
SUN = 150  # its radius
HORIZON = 300  # where the highest mesa begins


def evening():
    """High noon is over: a low sun sends its rays over the mesas."""
    sx, sy = MID, 560
    rays = ' '.join(poly([(sx, sy), (sx + 1500 * math.cos(math.radians(t - 4.4)), sy + 1500 * math.sin(math.radians(t - 4.4))), (sx + 1500 * math.cos(math.radians(t + 4.4)), sy + 1500 * math.sin(math.radians(t + 4.4)))]) for t in range(-180, 1, 18))
    return g(path(f'M0 0 H{W} V{H} H0 Z', '#B9573B'), path(rays, '#CB6C42'), path(oval(sx, sy, 700, 470), '#E08A4C', opacity=.45), path(oval(sx, sy, 400, 280), '#F0A957', opacity=.55), shadows(), id='evening')


def shadows():
    return path(f'M0 0 H{W} V{H} H0 Z ' + oval(MID, 340, 900, 560), '#2A1020', fill_rule='evenodd', opacity=.3)


def mesas():
    """What the sun rises behind."""
    land = [path(f'M0 566 Q{MID} 536 {W} 566 V{H} H0 Z', '#7A4431'), path(f'M0 566 Q{MID} 536 {W} 566 V580 Q{MID} 548 0 580 Z', '#A45E3C'), path(f'M0 664 Q500 618 1000 650 T{W} 640 V{H} H0 Z', '#55301F'), path(f'M0 726 Q700 690 {W} 722 V{H} H0 Z', '#3A2015')]
    tones = (('#7A3F3E', '#5A2E36'), ('#93503F', '#70393A'))
    return g(mesa(170, 572, 300, 240, tones[0]), mesa(520, 562, 150, 130, tones[1]), mesa(1330, 562, 170, 150, tones[1]), mesa(1660, 574, 320, 270, tones[0]), *land,
             at(300, 654, cactus(), k=1.2), at(1520, 640, cactus(), k=1.05, flip=True), at(420, 690, rock(), k=1.2), at(1440, 700, tuft(), k=1.3), at(240, 712, tuft(), k=1.4), at(1620, 716, rock(), k=1.5),
             transform=f'translate(0 {-HORIZON})', id='mesas')


def name_board():
    """FACEOFF POKER on a board that hangs from two chains, 860 x 440."""
    b, ox, cr = C['brass'], C['oxblood'], C['cream']
    chain = lambda x: ' '.join(oval(x, y, 7, 11) for y in range(6, 74, 17))
    w = face('Title').width('FACEOFF', 188, 6)
    k = 690 / w
    ribbon = g(path('M196 316 H288 V398 H196 L222 357 Z M664 316 H572 V398 H664 L638 357 Z', cr[1], **O(7)), inked('M248 296 Q430 276 612 296 V386 Q430 366 248 386 Z', cr[0], 7, 2, 5), path('M252 372 Q430 352 608 372 V382 Q430 362 252 382 Z', cr[1]), path('M252 300 Q430 280 608 300 V307 Q430 287 252 307 Z', cr[2]))
    return g(path(chain(130) + ' ' + chain(730), stroke=INK, stroke_width=10), path(chain(130) + ' ' + chain(730), stroke=C['iron'][2], stroke_width=4),
             path(box(44, 82, 780, 244, 24, 3, 0), INK, opacity=.4, transform='translate(9 14)'), slab(38, 76, 784, 244, 24, 'oak', 8, 9, 5), path(box(62, 100, 734, 194, 15, 8, .8), ox[1], **O(6)), path(box(68, 108, 722, 182, 12, 9, .5), ox[0]),
             *[path(oval(x, y, 8, 8), C['iron'][0], **O(4)) for x in (54, 804) for y in (94, 300)],
             text_mid('FACEOFF', 432, 208, 188, INK, 'Title', track=6, sx=k), text_mid('FACEOFF', 430, 202, 188, b[1], 'Title', track=6, sx=k), text_mid('FACEOFF', 429, 197, 188, b[2], 'Title', track=6, sx=k),
             ribbon, text_mid('POKER', 430, 335, 74, INK, 'Title', track=8),
             path(star(282, 341, 16, .46) + ' ' + star(578, 341, 16, .46), ox[0], **O(4)), id='name')


ROOMS = {'bg_saloon_v08': (saloon, 'The floor of the saloon'), 'bg_outdoors': (outdoors, 'A table on the sand'),
         'bg_riverboat': (riverboat, 'The deck of a river boat'), 'bg_posh': (posh, 'A carpet in the best house in town')}
AREAS = {'Outdoor': (outdoor_picture, 'Under the mesas'), 'Saloon': (saloon_picture, 'The saloon'), 'Boat': (boat_picture, 'The paddle steamer'), 'Posh': (posh_picture, 'The Grand Hotel')}

if __name__ == '__main__':
    for name, (draw, title) in ROOMS.items():
        write(ASSETS / f'Art/main/{name}.svg', W, H, draw(), title)
    for name, (draw, title) in AREAS.items():
        write(ASSETS / f'Art/main/tableThumbnail{name}.svg', PW, PH, draw(), title)
    write(ASSETS / 'Art/main/menu/paddle.svg', 200, 200, at(100, 100, paddle()), 'Wheel of the paddle steamer')
    write(ASSETS / 'Art/main/menu/sign.svg', 96, 84, sign(), 'Sign under the porch of the saloon')
    write(ASSETS / 'Art/main/splash.svg', W, H, evening(), 'The evening behind the name of the game')
    write(ASSETS / 'Art/main/splash-sun.svg', 2 * SUN, 2 * SUN, path(oval(SUN, SUN, SUN, SUN), '#FFDF9A', id='sun'), 'The sun')
    write(ASSETS / 'Art/main/splash-land.svg', W, H - HORIZON, mesas(), 'What the sun rises behind')
    write(ASSETS / 'Art/main/splash-name.svg', 860, 440, name_board(), 'The name of the game')
