"""Pictures on the action cards: sheriffs, robbers and those behind bars."""
from brush import *

STONE = ('#A89A84', '#7D7060', '#C9BDA8')


def new_sheriff():
    """His star."""
    pts = [(74 * math.cos(math.radians(a)), 74 * math.sin(math.radians(a))) for a in range(-90, 270, 60)]
    facets = [path(P('M', 0, 0, 'L', 200 * math.cos(math.radians(a)), 200 * math.sin(math.radians(a)), 'L', 200 * math.cos(math.radians(a + 30)), 200 * math.sin(math.radians(a + 30)), 'Z'), C['brass'][1], opacity=.75) for a in range(-90, 270, 60)]
    return scene(
        burst('dusk', 124, 140, 18),
        solid(star(0, 0, 80, .577, 6), 'brass', *facets, lit=4, dark=0, w=8),
        *[solid(ell(x, y, 12, 12), 'brass', w=6, lit=3, dark=4) for x, y in pts],
        solid(ell(0, 0, 32, 32), 'brass', lit=4, dark=6, w=6), path(star(0, 1, 22, .42), C['oxblood'][0]),
        y=142, k=.98, turn=8)


def hand_cuffs():
    ring = lambda x, y, turn: put(x, y, rods([ell(0, 0, 36, 36)], STEEL, 15), solid(box(-17, -56, 34, 28, 7, 3, .5), STEEL, path('M0 -46 V-39', stroke=INK, stroke_width=7, stroke_linecap='round'), w=6), turn=turn)
    link = lambda x, y, turn: put(x, y, rods([ell(0, 0, 14, 8)], STEEL, 5, 4.5), turn=turn)
    return scene(burst('rust', 124, 140, 14), link(-26, -48, -46), link(-7, -62, -14), link(16, -58, 28), link(34, -40, 58), ring(-42, 16, 12), ring(44, 26, -6), y=142, k=.94)


def hotel():
    """The one with bars before the window."""
    bricks = path('M20 60 H230 M20 96 H230 M20 132 H230 M20 168 H230 M20 204 H230 M60 24 V60 M190 24 V60 M40 60 V96 M212 60 V96 M58 96 V132 M196 96 V132 M40 132 V168 M212 132 V168 M58 168 V204 M196 168 V204 M90 204 V250 M150 204 V250', stroke='#6D4A35', stroke_width=5)
    bars = [rods([f'M{x} -66 V60'], STEEL, 11) for x in (-34, 0, 34)]
    hole = 'M-56 62 V-22 C-56 -88 56 -88 56 -22 V62 Z'
    return scene(
        g(path(ALL, '#94664A'), bricks),
        solid('M-74 76 V-22 C-74 -114 74 -114 74 -22 V76 Z', STONE, path('M-80 -20 H-50 M80 -20 H50 M-80 22 H-50 M80 22 H50 M-46 -100 L-30 -66 M46 -100 L30 -66', stroke=STONE[1], stroke_width=5)),
        within(hole, path(hole, C['dusk'][1]), path(ell(18, -30, 24, 24), '#F8E3A0'), path(ell(28, -36, 20, 20), C['dusk'][1]), path('M-40 -20 l.1 0 M-18 -48 l.1 0 M-16 14 l.1 0 M40 20 l.1 0', stroke=C['cream'][2], stroke_width=6, stroke_linecap='round'), *bars),
        path(hole, stroke_width=7, **S), solid(box(-84, 62, 168, 20, 6, 2, 1), STONE),
        x=124, y=146, k=.92)


def hand_up(s):
    """An open hand, its palm to the front; s says on which side the thumb is."""
    return put(0, 0, rods(['M-20 -8 L-27 -52', 'M-7 -12 L-9 -66', 'M8 -12 L10 -64', 'M21 -6 L28 -48', 'M20 22 L42 0', 'M-8 10 V20 M8 10 V20', 'M-12 6 H12 M-12 20 H12 M0 20 V60'], SKIN, 15, 5.5),
               path('M-21 -8 C-30 30 -16 38 0 38 C16 38 28 30 21 -8 Z', SKIN[0]), path('M-14 10 Q0 2 15 12', stroke=SKIN[1], stroke_width=4, stroke_linecap='round'), kx=s)


def stick_up():
    sleeve = lambda s: put(s * 55, 64, solid('M-26 0 Q0 -8 26 0 L32 110 H-32 Z', 'oxblood', path('M-30 18 Q0 10 30 18', stroke=C['oxblood'][1], stroke_width=6), path('M-10 30 V110 M12 30 V110', stroke=C['oxblood'][2], stroke_width=5)))
    return scene(burst('brass', 124, 220, 16), put(-57, 18, hand_up(1), turn=-6), put(57, 18, hand_up(-1), turn=6), sleeve(-1), sleeve(1), y=142, k=.86)


def bandana():
    """A face with a red bandana over nose and mouth."""
    red = ('#B5352B', '#7E1F1A', '#D85A48')
    hat = ('#5B3A22', '#3C2412', '#7E5634')
    dots = path(' '.join(f'M{x} {y} l.1 0' for x, y in ((-36, 18), (-12, 12), (14, 12), (38, 18), (-26, 38), (0, 34), (26, 38), (-12, 58), (14, 58), (1, 80))), stroke=C['cream'][0], stroke_width=9, stroke_linecap='round')
    glance = lambda s: put(0, 0, path('M10 -18 Q24 -28 38 -18 Q26 -6 10 -10 Z', C['cream'][2], stroke_width=5, **S), path('M24 -16 v1', stroke=INK, stroke_width=10, stroke_linecap='round'), path('M8 -20 L40 -30', stroke=INK, stroke_width=8, stroke_linecap='round'), kx=s)
    return scene(
        lamplit('felt', 124, 140),
        solid('M48 0 C78 -22 94 -10 84 4 C104 10 96 32 56 22 Z', red, w=6),
        solid('M-50 -50 H50 C56 20 36 60 0 62 C-36 60 -56 20 -50 -50 Z', SKIN, dark=9), glance(-1), glance(1),
        solid('M-56 -2 Q0 12 56 -2 C62 40 34 76 2 108 C-32 76 -62 40 -56 -2 Z', red, dots, path('M-56 8 C-30 30 -20 60 -14 92 M56 8 C34 30 24 60 18 92', stroke=red[1], stroke_width=4), lit=5, dark=8),
        solid('M-46 -40 C-50 -84 -40 -106 -20 -104 Q0 -94 20 -104 C40 -106 50 -84 46 -40 Z', hat, path('M-60 -62 Q0 -50 60 -62 V-40 H-60 Z', C['brass'][0], stroke=INK, stroke_width=5)),
        solid('M-92 -52 C-60 -34 60 -34 92 -52 C94 -26 40 -22 0 -22 C-40 -22 -94 -26 -92 -52 Z', hat, lit=4, dark=6),
        y=142, k=.88)


def crooked_dealer():
    """The dealer's chip with horns and a tail."""
    horn = lambda s: put(0, 0, solid('M18 -50 C22 -74 38 -78 42 -98 C62 -76 60 -50 42 -32 Z', 'oxblood', w=6), kx=s)
    return scene(
        burst(('#4A2440', '#2E1428', '#74365C'), 124, 150, 14),
        path('M44 44 C100 70 62 -6 92 -20', stroke=INK, stroke_width=18, stroke_linecap='round'), path('M44 44 C100 70 62 -6 92 -20', stroke=C['oxblood'][2], stroke_width=8, stroke_linecap='round'),
        solid('M92 -52 L110 -16 L92 -22 L72 -18 Z', 'oxblood', w=6, dark=4), horn(-1), horn(1),
        solid(ell(0, 6, 64, 64), 'cream', path(ell(0, 6, 49, 49), stroke=C['brass'][0], stroke_width=8), path(ell(0, 6, 43, 43), stroke=INK, stroke_width=3), text_mid('D', 0, 8, 84, C['oxblood'][0], 'Title', sx=1.15), lit=5, dark=9, w=8),
        x=116, y=146, k=.92, turn=-10)


def snatch():
    """A sleeve with stripes, and a chip that was somebody else's."""
    spots = [path(ring_sector(0, 34, 43, 64, a - 14, a + 14), C['cream'][0]) for a in range(-90, 270, 60)]
    return scene(
        burst('dusk', 124, 172, 16),
        rods(['M-34 -56 C-62 -44 -70 -20 -66 6'], SKIN, 20, 6),
        solid(ell(0, 34, 64, 64), 'oxblood', *spots, path(ell(0, 34, 41, 41), C['oxblood'][0], stroke=INK, stroke_width=4), path(star(0, 44, 27, .46), C['cream'][0]), lit=0, dark=5),
        solid('M-36 -84 H38 C52 -66 54 -46 46 -28 H-40 C-50 -46 -48 -66 -36 -84 Z', SKIN),
        rods(['M-28 -34 L-31 -2', 'M-6 -34 L-7 10', 'M16 -34 L17 10', 'M37 -36 L40 0'], SKIN, 16, 5),
        path('M-31 -58 H40 V-36 H-31 Z', SKIN[0]),
        solid('M-48 -150 H50 L42 -74 Q2 -66 -40 -74 Z', 'cream', path('M-60 -86 Q2 -78 60 -86 M-60 -108 Q2 -100 60 -108 M-60 -130 Q2 -122 60 -130', stroke='#4A3A3F', stroke_width=11), lit=4),
        y=138, k=.94)


def fair_play():
    """Scales, and what lies in them."""
    def pan(x, y, chips):
        return g(path(f'M{x} {y - 58} L{x - 32} {y} M{x} {y - 58} L{x + 32} {y}', stroke=INK, stroke_width=5), pile(x, y + 4, chips, 28, 11, 12, 3) if chips else '',
                 solid(f'M{x - 42} {y} H{x + 42} C{x + 34} {y + 26} {x - 34} {y + 26} {x - 42} {y} Z', 'brass', w=6, lit=4, dark=5))
    return scene(
        g(burst('felt', 124, 110, 14), shelf('leather', 208)),
        solid('M-44 78 Q0 52 44 78 V86 H-44 Z', 'brass', w=6), solid('M-7 -62 H7 L9 66 H-9 Z', 'brass', w=6, dark=5),
        rods(['M-60 -38 Q0 -66 60 -58'], 'brass', 9), pan(-56, 26, ['oxblood', 'cream', 'felt']), pan(56, 6, ['dusk']),
        solid(ell(0, -62, 13, 13), 'oxblood', w=6, dark=4),
        y=136, k=.92)


PICTURES = {'NewSheriffInTown': new_sheriff, 'HandCuffs': hand_cuffs, 'Hotel': hotel, 'StickUp': stick_up, 'Bandana': bandana, 'CrookedDealer': crooked_dealer, 'Snatch': snatch, 'FairPlay': fair_play}
