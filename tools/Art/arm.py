#!/usr/bin/python3
"""Draws the mechanical arm: bars, bolts, the white glove in its poses and the boxing glove. All of them point to the right."""
from props import *
from menu import sliced

HALF, EYE = 143, 23.5                      # half a bar, and from its end to the joint


def bar(tone, half=False):
    """A slat with an eye at each end, 56 x 292, its middle at 28, 146."""
    j = HALF - EYE
    d = (f'M-12 {-j + 14} C-20 {-j + 8} -21 {-j - 1} -21 {-j} A21 21 0 0 1 21 {-j} C21 {-j - 1} 20 {-j + 8} 12 {-j + 14} '
         + (f'L14 0 A14 14 0 0 1 -14 0 Z' if half else f'L14 -18 A22 22 0 0 1 14 18 L12 {j - 14} C20 {j - 8} 21 {j + 1} 21 {j} A21 21 0 0 1 -21 {j} C-21 {j + 1} -20 {j - 8} -12 {j - 14} L-14 18 A22 22 0 0 1 -14 -18 Z'))
    b, sh, li = tones(tone)
    grain = f'M-4 {-j + 24} V-40 M5 {-j + 40} V-54' + ('' if half else f' M-5 40 V{j - 40} M4 54 V{j - 24}')
    band = ' '.join(f'M-24 {y} H24 v9 H-24 Z' for y in ((-j + 23,) if half else (-j + 23, j - 32)))
    return g(solid(d, tone, path(grain, stroke=sh, stroke_width=3, stroke_linecap='round'), path(band, C['brass'][0], stroke=INK, stroke_width=3.5), w=6, lit=3.5, dark=5), transform='translate(28 146)')


# ---------------------------------------------------------------- the white glove, 240 x 200; its wrist is at 40, 104
def cuff():
    """A shirt's cuff with a button, and the glove's hem."""
    return g(solid('M-30 -36 Q-22 0 -30 37 L6 41 Q13 0 6 -40 Z', 'oxblood', path('M-18 -44 Q-10 0 -18 44', stroke=C['oxblood'][2], stroke_width=4), w=6, lit=4, dark=6),
             solid('M2 -44 Q14 0 2 45 L24 42 Q35 0 24 -41 Z', GLOVE, w=6, lit=3, dark=6), bolt(-8, 3, 8.5, 'brass', 60, 4))


def darts():
    return path('M42 -17 L66 -19 M42 -2 H68 M42 13 L66 16', stroke=GLOVE[1], stroke_width=5, stroke_linecap='round')


def hand(*things):
    return g(*things, transform='translate(40 104)')


PALM = 'M22 -36 C36 -44 76 -44 94 -33 C106 -14 106 16 94 34 C78 47 44 47 22 38 Z'


def blend(d):
    """Where a finger grows out of the palm, no shade shows."""
    return path(d, stroke=GLOVE[0], stroke_width=18, stroke_linecap='round')


def finger(pts, w):
    return limb_(pts, w, GLOVE)


def glove_point():
    return hand(joined(finger([(84, -21), (126, -25), (180, -24)], [29, 28, 25]), mass(PALM, GLOVE)), cuff(), darts(), blend('M84 -20 L104 -22'),
                joined(finger([(94, 34), (112, 37), (106, 30)], [23, 24, 21])), joined(finger([(96, 15), (122, 18), (112, 12)], [25, 26, 21])), joined(finger([(98, -5), (127, -3), (116, -8)], [25, 27, 21])),
                joined(finger([(54, -26), (78, -54), (108, -50)], [25, 27, 23])), blend('M48 -14 L54 -24'))


def glove_open():
    return hand(joined(finger([(78, 28), (112, 52), (136, 66)], [28, 26, 23]), finger([(88, 13), (134, 27), (168, 32)], [29, 28, 24]), finger([(90, -6), (142, -8), (180, -10)], [29, 28, 25]), finger([(84, -22), (130, -42), (164, -54)], [29, 27, 24]),
                       finger([(50, -20), (78, -62), (106, -84)], [32, 29, 24]), mass(PALM, GLOVE)), cuff(),
                blend('M84 -22 L106 -31 M92 -6 L114 -7 M88 13 L110 20 M78 28 L96 40 M52 -22 L64 -42'), darts())


def glove_grab():
    """Palm and thumb: what is held comes over them."""
    return hand(joined(finger([(60, -24), (98, -50), (130, -38)], [30, 29, 25]), mass('M22 -36 C44 -46 88 -44 104 -28 C114 -10 114 18 104 34 C84 50 44 48 22 38 Z', GLOVE)), cuff(), blend('M58 -20 L76 -34'), darts())


def glove_fingers():
    """The fingers, which the game draws in front of the thing that the glove holds."""
    return hand(*[limb([(x - 26, y), (x, y), (x + 1, y)], w, GLOVE, 5.5) for x, y, w in ((124, 39, 22), (134, 20, 25), (138, -2, 27), (134, -25, 26))])


def glove_fast():
    """Thumb and fingers round a glass that comes between them."""
    return hand(joined(finger([(66, -30), (116, -76), (160, -54)], [28, 28, 22])), joined(finger([(82, -20), (130, -54), (174, -28)], [30, 29, 23]), finger([(66, 26), (112, 58), (156, 40)], [31, 30, 24]), mass(PALM, GLOVE)), cuff(),
                blend('M82 -20 L106 -37 M66 26 L94 45'), darts())


def pointer(pressed):
    """The hand of the lessons, 256 x 180. It points to 244, 48; the game places it by its middle."""
    body = glove_point().replace('translate(40 104)', 'translate(0 0)')
    marks = path('M222 10 L214 -6 M248 22 L264 14 M250 48 L268 52' if pressed else '', stroke=C['brass'][2], stroke_width=8, stroke_linecap='round')
    turn, k, x, y = (-17, .94, 58, 122) if pressed else (-15, 1, 52, 116)
    ring = path(' '.join(P('M', 240 + 17 * math.cos(math.radians(a)), 50 + 17 * math.sin(math.radians(a)), 'L', 240 + 33 * math.cos(math.radians(a)), 50 + 33 * math.sin(math.radians(a))) for a in (-150, -105, -60, -15, 30)), stroke=INK, stroke_width=13, stroke_linecap='round') if pressed else ''
    return g(ring, ring.replace(INK, C['brass'][2]).replace('"13"', '"6"'), f'<g transform="translate({x} {y}) rotate({turn}) scale({k})">{body}</g>')


def boxing(hit=False):
    """The red one, 294 x 246."""
    k = dict(kx=.82, k=1.14) if hit else {}
    red = ('#B5352B', '#7E1F1A', '#E2705C')
    lace = path('M38 -14 L56 -4 M38 -4 L56 -14 M38 8 L56 18 M38 18 L56 8', stroke=INK, stroke_width=5, stroke_linecap='round')
    mitt = move(0, 0, solid('M62 -44 C66 -84 116 -96 158 -84 C204 -72 214 -22 204 18 C196 56 160 76 112 70 C84 66 66 58 62 46 Z', red, path('M104 -62 C134 -74 168 -66 182 -44', stroke='#F0A08C', stroke_width=9, stroke_linecap='round'), w=8, lit=7, dark=13),
                solid('M70 -34 C64 -74 96 -92 122 -82 C150 -70 150 -38 128 -26 C108 -18 92 -20 84 -8 Z', red, path('M92 -62 C100 -72 112 -72 120 -66', stroke='#F0A08C', stroke_width=6, stroke_linecap='round'), w=7, lit=5, dark=9),
                path('M152 26 C166 22 178 10 184 -4', stroke=red[1], stroke_width=6, stroke_linecap='round'), **k)
    return g(mitt, solid('M-14 -42 Q-4 0 -14 44 L66 50 Q78 2 66 -48 Z', 'cream', path('M4 -48 Q14 0 4 50 M62 -52 Q73 0 62 52', stroke='#B5352B', stroke_width=8), lace, w=7, lit=5, dark=9), transform='translate(42 126) scale(1.17)')


if __name__ == '__main__':
    size = 'the joints are 119.5 from the middle'
    prop('arm-bar-front', 56, 292, bar('oak'), f'Bar of the mechanical arm, {size}', (28, 146))
    prop('arm-bar-back', 56, 292, bar(('#8A5630', '#5E3419', '#A8703F')), f'Bar behind it, {size}', (28, 146))
    prop('arm-bar-last', 56, 292, bar('oak', True), 'Half a bar: the last pair ends in the middle, where the glove is', (28, 146))
    prop('arm-joint', 36, 36, bolt(18, 17, 13, 'brass', 35, 5), 'Bolt on a joint of the mechanical arm', (18, 17))
    for name, draw, what in (('point', glove_point, 'points'), ('open', glove_open, 'lets go'), ('grab', glove_grab, 'holds: palm and thumb, under what is held'), ('grab-fingers', glove_fingers, 'holds: fingers, over what is held'), ('grab-fast', glove_fast, 'snatches')):
        prop(f'glove-{name}', 240, 200, draw(), f'White glove, {what}', (40, 104))
    sliced(OUT / 'arm-shadow.svg', 120, 70, path(box(4, 4, 112, 62, 28, 3, 0), INK, opacity=.22), 'Under the mechanical arm, slice at 30', 30)
    prop('hand_unclicked', 284, 190, pointer(False), 'The hand of the lessons', (128, 90))
    prop('hand_clicked', 284, 190, pointer(True), 'The hand of the lessons, pressing', (128, 90))
    prop('boxing-glove', 294, 246, boxing(), 'Boxing glove; its pivot is where it hits', (262, 122))
    prop('boxing-glove-hit', 294, 246, boxing(True), 'Boxing glove, flattened by the blow', (224, 122))
