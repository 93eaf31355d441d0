"""Brushes for the pictures on the action cards: grounds, shaded bodies, rods and ropes, chips and a playing card."""
import zlib

from kit import *
from cards import SUIT, SUIT_COL

CHIP = {'cream': 'oxblood', 'oxblood': 'cream', 'felt': 'cream', 'dusk': 'cream', 'brass': 'leather'}
S = dict(stroke=INK, stroke_linejoin='round', stroke_linecap='round')
SKIN = ('#E0A878', '#B87E52', '#F2C79C')
ROPE = ('#D2A45E', '#8C5F2C', '#EFD096')
STEEL = ('#8B867E', '#55504A', '#BDB6AA')
ALL = 'M20 20 H230 V250 H20 Z'          # the whole picture; the window shows 34..214 x 30..236 of it


def tones(tone):
    return C[tone] if isinstance(tone, str) else tone


def ell(cx, cy, rx, ry):
    return P('M', cx - rx, cy, 'A', rx, ry, 0, 1, 1, cx + rx, cy, 'A', rx, ry, 0, 1, 1, cx - rx, cy, 'Z')


def rays(cx, cy, n_, r, col, turn=0, fat=.5, **kw):
    d = []
    for i in range(n_):
        a0 = math.radians(turn + i * 360 / n_)
        a1 = math.radians(turn + (i + fat) * 360 / n_)
        d.append(P('M', cx, cy, 'L', cx + r * math.cos(a0), cy + r * math.sin(a0), 'L', cx + r * math.cos(a1), cy + r * math.sin(a1), 'Z'))
    return path(' '.join(d), col, **kw)


# ---------------------------------------------------------------- grounds
def burst(tone, x=124, y=138, count=14, turn=5):
    """Light that breaks out from behind the thing."""
    b, sh, li = tones(tone)
    return g(path(ALL, b), rays(x, y, count, 230, li, turn, opacity=.5))


def lamplit(tone, x=124, y=130, r=86):
    """A wall with a disc of lamplight."""
    b, sh, li = tones(tone)
    return g(path(ALL, sh), path(ell(x, y, r + 26, r + 26), b), path(ell(x, y, r, r), li, opacity=.6))


def shelf(tone='leather', y=204):
    """The board that a thing stands on."""
    b, sh, li = tones(tone)
    return g(path(f'M20 {y} H230 V250 H20 Z', b), path(f'M20 {y} H230 V{y + 8} H20 Z', li))


def land(sky, far, near, y=150):
    return g(path(ALL, sky), path(f'M20 {y} Q70 {y - 34} 118 {y - 8} Q170 {y - 40} 230 {y - 4} V250 H20 Z', far), path(f'M20 {y + 40} Q120 {y + 18} 230 {y + 38} V250 H20 Z', near))


def scene(ground, *things, x=124, y=138, k=1, turn=0):
    """A thing drawn round 0 0, in the middle of the window before its ground."""
    return g(ground, g(*things, transform=f'translate({n(x)} {n(y)})' + (f' rotate({n(turn)})' if turn else '') + (f' scale({k:.3g})' if k != 1 else '')))


def put(x, y, *things, turn=0, k=1, kx=None):
    return g(*things, transform=f'translate({n(x)} {n(y)}) rotate({n(turn)}) scale({kx or k:.3g} {k:.3g})')


# ---------------------------------------------------------------- bodies
def within(d, *things):
    """Only what lies inside the shape shows."""
    name = f'in-{zlib.crc32(d.encode()):x}'
    return g(f'<clipPath id="{name}"><path d="{d}"/></clipPath>', g(*things, clip_path=f'url(#{name})'))


def solid(d, tone, *marks, w=7, lit=4, dark=7):
    """A body in three tones, light from the upper left; the marks are painted on it."""
    b, sh, li = tones(tone)
    return g(within(d, path(d, li), path(d, b, transform=f'translate({n(lit * .8)} {n(lit)})'),
                    path('M-400 -400 H400 V400 H-400 Z ' + d, sh, fill_rule='evenodd', transform=f'translate({n(-dark * .8)} {n(-dark)})') if dark else '', *marks),
             path(d, stroke_width=w, **S))


def rods(lines, tone, w, line=6):
    """Bars, limbs and fingers that grow out of each other: one outline round all of them."""
    b, sh, li = tones(tone)
    d = ' '.join(lines)
    o = dict(stroke_linejoin='round', stroke_linecap='round')
    return g(path(d, stroke=INK, stroke_width=w + 2 * line, **o), path(d, stroke=sh, stroke_width=w, **o),
             path(d, stroke=b, stroke_width=w * .68, transform=f'translate({n(-w * .12)} {n(-w * .16)})', **o),
             path(d, stroke=li, stroke_width=w * .22, transform=f'translate({n(-w * .24)} {n(-w * .28)})', **o))


def rope(d, w=11):
    b, sh, li = ROPE
    o = dict(stroke_linejoin='round')
    return g(path(d, stroke=INK, stroke_width=w + 9, stroke_linecap='round', **o), path(d, stroke=b, stroke_width=w, stroke_linecap='round', **o),
             path(d, stroke=sh, stroke_width=w, stroke_dasharray='3.5 8', **o), path(d, stroke=li, stroke_width=w * .3, stroke_dasharray='5 6.5', transform='translate(-1.5 -2)', **o))


def steam(*at, col=C['cream'][0]):
    """Wisps that rise from these places."""
    return path(' '.join(f'M{n(x)} {n(y)} c-12 -12 12 -20 0 -34' for x, y in at), stroke=col, stroke_width=7, stroke_linecap='round', opacity=.85)


def playing_card(rank, s, *marks):
    """A playing card, 84 x 118, its middle at 0 0."""
    col = SUIT_COL[s][0]
    return solid(box(-42, -59, 84, 118, 11, 3, .5), 'cream', text(rank, -24, -25, 42, col, 'Title'), path(SUIT[s], col, transform='translate(-24 -9) scale(.2)'),
                 path(SUIT[s], col, transform='translate(9 18) scale(.52)'), *marks, w=6, lit=3, dark=4)


def disc(x, y, col, rx=30, ry=17, th=10, top=True):
    """One chip lying on the table; x, y is the middle of its top face."""
    b, sh, li = C[col]
    sb, ss, _ = C[CHIP[col]]
    px = lambda a, dy=0, k=1: (x + rx * k * math.cos(math.radians(a)), y + dy + ry * k * math.sin(math.radians(a)))
    out = [path(P('M', x - rx, y, 'V', y + th, 'A', rx, ry, 0, 0, 0, x + rx, y + th, 'V', y, 'Z'), sh, stroke=INK, stroke_width=3.5, stroke_linejoin='round')]
    for a in (28, 78, 128):
        p0, p1 = px(a), px(a + 24)
        out.append(path(P('M', *p0, 'A', rx, ry, 0, 0, 1, *p1, 'V', p1[1] + th - 1, 'A', rx, ry, 0, 0, 0, p0[0], p0[1] + th - 1, 'Z'), ss if a < 60 else sb))
    out.append(path(P('M', x - rx, y, 'A', rx, ry, 0, 1, 1, x + rx, y, 'A', rx, ry, 0, 1, 1, x - rx, y, 'Z'), b, stroke=INK, stroke_width=3))
    if top:
        for a in range(-90, 270, 60):
            out.append(path(ring_sector(x, y, rx * .68, rx * .94, a - 13, a + 13, ry / rx), sb))
        q = .6
        out.append(path(P('M', x - rx * q, y, 'A', rx * q, ry * q, 0, 1, 1, x + rx * q, y, 'A', rx * q, ry * q, 0, 1, 1, x - rx * q, y, 'Z'), li, stroke=sh, stroke_width=2.5))
    return '\n'.join(out)


def pile(x, y, cols, rx=30, ry=17, th=10, seed=1):
    """Chips stacked from the table (x, y) up; cols from the lowest."""
    r = random.Random(seed)
    return g(*[disc(x + r.uniform(-1.6, 1.6), y - (i + 1) * th, c, rx, ry, th, i == len(cols) - 1) for i, c in enumerate(cols)])
