"""Pictures on the action cards: animals."""
from brush import *


def eye(x, y, r=7):
    return g(path(ell(x, y, r, r), C['cream'][2], stroke_width=5, **S), path(ell(x - r * .2, y, r * .42, r * .42), INK))


def informant():
    """Says again what it has heard: a parrot."""
    return scene(
        lamplit('oxblood', 124, 126),
        solid('M16 40 L34 112 L14 104 L4 118 L-16 44 Z', 'rust', path('M6 50 L16 106', stroke=C['rust'][1], stroke_width=5), w=6),
        rods(['M-88 62 H88'], 'oak', 13),
        solid('M-22 -86 C6 -104 50 -86 52 -46 C62 -4 46 50 6 66 C-36 64 -50 20 -40 -18 C-50 -40 -44 -72 -22 -86 Z', ('#5F9A3C', '#3F7028', '#8FC45C'), path('M-54 -18 C-20 -4 -16 40 0 74 L-60 70 Z', '#E8C04A', opacity=.9), lit=6, dark=10),
        solid('M14 -26 C50 -30 62 14 34 64 C10 52 -8 8 14 -26 Z', 'rare', path('M8 16 Q28 26 50 14 M14 36 Q30 46 46 36', stroke=C['rare'][1], stroke_width=5), w=6),
        path('M-42 -46 C-40 -72 -12 -76 -6 -56 C-2 -38 -22 -24 -40 -30 Z', C['cream'][0]),
        solid('M-34 -66 C-66 -74 -80 -38 -62 -12 C-56 -26 -46 -28 -34 -32 Z', 'brass', w=6), solid('M-44 -30 C-50 -22 -48 -14 -38 -12 L-30 -28 Z', 'iron', w=5, dark=2), eye(-19, -52, 9),
        rods(['M-10 58 V70', 'M4 58 V70', 'M18 58 V70'], 'brass', 6, 4),
        x=128, y=134, k=.88)


def taunt():
    """A chicken: the card mocks players who only call."""
    return scene(
        burst('brass', 124, 140, 14),
        rods(['M-10 50 V92 M-10 92 L-30 98 M-10 92 L8 98', 'M20 50 V92 M20 92 L0 98 M20 92 L40 98'], 'rust', 7, 5),
        solid('M-46 -44 C-56 -70 -44 -80 -34 -70 C-36 -92 -14 -94 -12 -74 C0 -86 14 -72 2 -50 Z', 'oxblood', w=6, lit=4, dark=5),
        solid('M-50 -36 C-50 -70 -6 -76 2 -44 C8 -18 26 -14 42 -28 C54 -38 58 -56 54 -78 C70 -76 76 -66 76 -56 C88 -58 94 -44 90 -32 C100 -24 96 6 82 26 C66 56 26 66 -6 58 C-44 48 -58 12 -50 -36 Z', 'cream', lit=5, dark=11),
        solid('M6 -2 C28 -14 58 -6 72 -14 C70 18 46 40 22 34 C4 28 0 12 6 -2 Z', 'cream', path('M22 22 Q40 26 54 10', stroke=C['cream'][1], stroke_width=6), w=6, dark=6),
        solid('M-40 -22 C-58 -18 -56 6 -44 8 C-34 4 -32 -12 -36 -22 Z', 'oxblood', w=5, dark=4),
        solid('M-46 -50 L-80 -34 L-44 -20 Z', 'brass', path('M-80 -33 L-50 -34', stroke=INK, stroke_width=4), w=6, dark=4), eye(-26, -42, 8), path('M-40 -58 L-18 -52', stroke=INK, stroke_width=6, stroke_linecap='round'),
        x=122, y=140, k=.9)


def roping_in():
    """A longhorn at the end of a rope."""
    hide = ('#A85A30', '#77391B', '#CC8050')
    horn = lambda s: solid(f'M{s * 22} -34 C{s * 62} -26 {s * 92} -46 {s * 90} -88 C{s * 78} -66 {s * 56} -62 {s * 18} -62 Z', 'cream', path(f'M{s * 96} -96 H{s * 74} V-62 H{s * 100} Z', C['leather'][0]), w=6, dark=6)
    ear = lambda s: solid(f'M{s * 30} -28 C{s * 50} -30 {s * 66} -20 {s * 70} -4 C{s * 52} 2 {s * 36} -4 {s * 28} -12 Z', hide, w=6, dark=5)
    return scene(
        land('#F2C477', '#C98A4C', '#8E5429', 170),
        solid('M-62 130 C-66 50 -40 10 0 10 C40 10 66 50 62 130 Z', ('#8E4825', '#64300F', '#A85A30')),
        rope('M52 66 C104 60 84 0 120 -34'), rope('M-58 62 C-40 98 40 98 58 62'),
        horn(-1), horn(1), ear(-1), ear(1),
        solid('M-32 -56 Q0 -70 32 -56 C40 -24 30 10 26 34 H-26 C-30 10 -40 -24 -32 -56 Z', hide, path('M-10 -70 L0 20 L10 -70 Z', C['cream'][0]), lit=5, dark=8),
        solid('M-30 30 C-34 8 34 8 30 30 C34 60 18 70 0 70 C-18 70 -34 60 -30 30 Z', ('#EBC9A0', '#C59A6C', '#F8E2C2'), path('M-14 36 l.1 0 M14 36 l.1 0', stroke=INK, stroke_width=10, stroke_linecap='round'), path('M-12 54 Q0 60 12 54', stroke=INK, stroke_width=5, stroke_linecap='round'), w=6),
        path('M-21 -18 l.1 3 M21 -18 l.1 3', stroke=INK, stroke_width=11, stroke_linecap='round'), path('M-30 -32 L-14 -28 M30 -32 L14 -28', stroke=INK, stroke_width=5, stroke_linecap='round'),
        y=160, k=.82)


def rattle_snake():
    scale = ('#B7A24A', '#7F6C28', '#DCCB78')
    mark = C['leather'][0]

    def coil(y, rx, ry):
        return g(rods([ell(0, y, rx, ry)], scale, 25), path(arc(0, y, rx, 8, 172, ry), stroke=mark, stroke_width=11, stroke_dasharray='9 13'))
    tail = [solid(box(-9 + i, -8, 18 - 2 * i, 13, 5, i + 1, .5), ROPE, w=5, lit=2, dark=3) for i in range(5)]
    return scene(
        land('#F4B860', '#D9803E', '#B25F2C', 160),
        rods(['M50 54 C84 44 88 10 78 -14'], scale, 15), *[put(77 - i * 2, -20 - i * 12, t, turn=-8) for i, t in enumerate(tail)],
        path('M64 -66 L50 -76 M96 -70 L108 -80 M58 -44 L44 -46 M98 -46 L112 -46', stroke=C['cream'][2], stroke_width=6, stroke_linecap='round'),
        coil(66, 64, 17), coil(44, 46, 13),
        rods(['M30 36 C34 6 -26 2 -12 -44'], scale, 27), path('M28 30 C30 8 -24 4 -14 -36', stroke=mark, stroke_width=11, stroke_dasharray='9 13'),
        path('M-52 -38 L-78 -30 M-78 -30 L-92 -38 M-78 -30 L-90 -20', stroke=C['oxblood'][2], stroke_width=6, stroke_linecap='round'),
        solid('M-66 -50 C-54 -84 -14 -96 6 -74 C20 -56 12 -30 -10 -26 C-30 -24 -52 -28 -66 -36 Z', scale, path('M-4 -84 L10 -64 L-4 -50 L-18 -66 Z', mark), lit=5, dark=8),
        path('M-64 -42 Q-40 -38 -22 -42', stroke=INK, stroke_width=5, stroke_linecap='round'), path('M-40 -66 L-22 -60 L-36 -52 Z', '#FFE27A', stroke_width=5, **S), path('M-32 -62 V-55', stroke=INK, stroke_width=4),
        x=126, y=142, k=.86)


def horse():
    """Head and neck, with the reins."""
    coat = ('#9C5A2C', '#6E3A17', '#C07C46')
    strap = lambda d: g(path(d, stroke=INK, stroke_width=15, stroke_linecap='round'), path(d, stroke=C['oxblood'][2], stroke_width=6))
    neck = 'M-4 -62 L4 -96 L26 -68 C58 -54 80 -10 88 130 H-20 C-2 80 0 58 -16 40 C-34 40 -44 52 -56 58 C-74 64 -90 50 -84 30 C-68 4 -54 -32 -30 -52 C-22 -58 -12 -62 -4 -62 Z'
    return g(
        solid('M16 -84 C44 -92 52 -74 58 -68 C84 -64 82 -44 88 -36 C108 -24 100 -4 104 4 C120 20 110 40 114 52 C124 80 112 130 112 130 H60 C70 60 50 -10 20 -50 Z', ('#3F2314', '#27130A', '#66402A')),
        solid(neck, coat, path('M-40 -42 C-22 -60 -46 6 -86 44 L-66 0 Z', C['cream'][0]), lit=6, dark=12),
        solid('M6 -88 C30 -80 22 -50 -16 -40 C-12 -56 -10 -70 6 -88 Z', ('#3F2314', '#27130A', '#66402A'), w=6, dark=5),
        strap('M-66 2 L-38 46'), strap('M22 -38 C18 -12 6 20 -14 38'), strap('M-36 44 C10 66 40 80 76 84'), path(ell(-37, 45, 9, 9), C['brass'][0], stroke_width=6, **S),
        path('M-21 -22 l.1 4', stroke=INK, stroke_width=14, stroke_linecap='round'), path('M-23 -24 l.1 0', stroke=C['cream'][2], stroke_width=5, stroke_linecap='round'), path('M-71 33 l3 -4', stroke=INK, stroke_width=8, stroke_linecap='round'), path('M-70 54 L-54 46', stroke=INK, stroke_width=5, stroke_linecap='round'))


def giddy_up():
    return scene(burst('sage', 100, 130, 14), horse(), x=122, y=148, k=.92)


PICTURES = {'Informant': informant, 'Taunt': taunt, 'RopingIn': roping_in, 'RattleSnake': rattle_snake, 'GiddyUp': giddy_up}
