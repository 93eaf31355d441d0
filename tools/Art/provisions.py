"""Pictures on the action cards: what is eaten and drunk."""
from brush import *


def bean_stew():
    beans = [solid(put_bean, 'oxblood', w=4, lit=2, dark=3) for put_bean in (
        'M-44 -32 q8 -9 18 -2 q6 8 -4 9 q-14 2 -14 -7 Z', 'M-18 -23 q8 -9 18 -2 q6 8 -4 9 q-14 2 -14 -7 Z', 'M16 -34 q8 -9 18 -2 q6 8 -4 9 q-14 2 -14 -7 Z', 'M-12 -40 q8 -9 18 -2 q6 8 -4 9 q-14 2 -14 -7 Z')]
    flame = solid('M-66 112 C-86 88 -84 56 -64 36 C-62 54 -54 60 -46 66 C-40 56 -34 50 -34 40 L34 40 C34 50 40 58 46 66 C56 58 62 52 62 34 C84 56 86 88 66 112 Z', ('#F08A3C', '#C4532A', '#F8C860'),
                  path('M-40 116 C-52 96 -36 88 -32 76 C-24 86 -18 90 -12 96 C-6 88 0 84 2 74 C10 84 14 90 18 96 C26 90 30 84 32 76 C42 90 50 98 40 116 Z', '#FBD978'), w=6, lit=6, dark=6)
    return scene(
        lamplit('felt', 124, 120), steam((-30, -56), (4, -62), (38, -56)), flame,
        path('M-72 -24 C-70 -104 70 -104 72 -24', stroke=INK, stroke_width=14), path('M-72 -24 C-70 -104 70 -104 72 -24', stroke=STEEL[0], stroke_width=5),
        solid('M-76 -28 C-84 40 -50 70 0 70 C50 70 84 40 76 -28 Z', 'iron', lit=6, dark=11),
        solid(ell(0, -28, 78, 22), STEEL, w=7, dark=3), solid(ell(0, -27, 64, 15), ('#A5522A', '#7A3518', '#C97340'), *beans, w=5, dark=0),
        path('M-58 14 C-56 36 -44 48 -30 54', stroke=C['iron'][2], stroke_width=7, stroke_linecap='round'),
        y=138, k=.84)


def jamoka():
    specks = path(' '.join(f'M{x} {y} l.1 0' for x, y in ((-30, -14), (-8, 2), (16, -20), (-34, 30), (30, 8), (4, 34), (-14, 58), (28, 52), (-46, 62), (46, 74), (6, 74))), stroke=C['cream'][0], stroke_width=7, stroke_linecap='round')
    return scene(
        g(burst(('#C9853F', '#8F5524', '#E0A860'), 110, 120, 12), shelf('leather', 204)), steam((-80, -52), (-64, -66)),
        path('M38 -30 C96 -44 96 44 50 50', stroke=INK, stroke_width=24, stroke_linecap='round'), path('M38 -30 C96 -44 96 44 50 50', stroke=C['rare'][1], stroke_width=11, stroke_linecap='round'),
        solid('M-38 30 C-66 22 -62 -14 -88 -38 L-70 -48 C-50 -36 -44 -18 -30 -16 Z', 'rare'),
        solid('M-40 -44 H38 L58 80 Q0 90 -58 80 Z', 'rare', specks, lit=7, dark=12),
        solid('M-46 -44 C-40 -72 38 -72 44 -44 Q0 -34 -46 -44 Z', 'rare', lit=5), solid(ell(0, -74, 11, 10), 'cream', w=6, dark=4),
        path('M-58 78 Q0 90 58 78', stroke=INK, stroke_width=12, stroke_linecap='round'), path('M-56 78 Q0 89 56 78', stroke=C['cream'][1], stroke_width=5, stroke_linecap='round'),
        x=130, y=132, k=.9)


def hop_juice():
    foam = 'M-62 -30 C-82 -44 -66 -70 -46 -64 C-44 -88 -10 -92 -2 -72 C12 -90 44 -78 42 -58 C64 -60 66 -30 46 -28 C48 -8 30 -8 28 -20 C20 -10 8 -14 4 -24 C-4 10 -24 8 -26 -22 C-36 -12 -56 -14 -62 -30 Z'
    return scene(
        g(burst('felt', 120, 130, 14), shelf('oak', 206)),
        path('M44 -18 C98 -30 98 56 44 46', stroke=INK, stroke_width=32), path('M44 -18 C98 -30 98 56 44 46', stroke='#C8D6CC', stroke_width=17), path('M46 -20 C88 -28 92 22 84 34', stroke='#EAF1E6', stroke_width=5),
        solid('M-56 -44 H46 L50 78 Q-4 88 -60 78 Z', ('#E5A63A', '#B87422', '#F6CF70'), path('M-30 -40 L-32 70 M-4 -40 V72 M22 -40 L24 70', stroke='#B87422', stroke_width=7), path('M-46 -10 V56', stroke='#FFF0C0', stroke_width=7, stroke_linecap='round'), lit=7, dark=10),
        path('M-60 76 Q-4 88 50 76', stroke=INK, stroke_width=18, stroke_linecap='round'), path('M-59 76 Q-4 87 49 76', stroke='#C8D6CC', stroke_width=8, stroke_linecap='round'),
        solid(foam, 'cream', lit=5, dark=8),
        x=120, y=136, k=.94)


def tarantula_juice():
    legs = []
    for s in (-1, 1):
        for dx, dy, ex, ey in ((30, -26, 42, 2), (40, -8, 50, 22), (38, 14, 46, 46), (26, 32, 28, 62)):
            legs.append(f'M{s * 8} 8 L{s * dx} {dy} L{s * ex} {ey}')
    hair = ('#5B3A63', '#3B2342', '#8A5F92')
    spider = g(path(' '.join(legs), stroke=INK, stroke_width=10, stroke_linejoin='round', stroke_linecap='round'), path(' '.join(legs), stroke=C['rust'][0], stroke_width=3, stroke_dasharray='7 9'),
               solid(ell(0, 30, 20, 23), hair, path('M-20 24 Q0 34 20 24 M-20 38 Q0 48 20 38', stroke=C['rust'][2], stroke_width=5), w=5, lit=3, dark=5),
               solid(ell(0, 2, 14, 13), hair, w=5, lit=3, dark=4), path('M-5 -1 l.1 0 M5 -1 l.1 0', stroke=C['cream'][2], stroke_width=6, stroke_linecap='round'))
    green = ('#A9C24A', '#6E8A2A', '#D3E27C')
    return scene(
        g(lamplit('epic', 124, 140), shelf('leather', 212)),
        solid('M-20 -80 H20 V-48 C58 -40 80 -8 78 26 C76 60 52 80 40 82 H-40 C-52 80 -76 60 -78 26 C-80 -8 -58 -40 -20 -48 Z', ('#C6D3B0', '#93A57F', '#E8F0D4'), lit=5, dark=7),
        solid('M-70 -4 Q-34 -16 0 -4 Q36 8 70 -6 C76 44 52 72 38 74 H-38 C-52 72 -76 44 -70 -4 Z', green, w=4, dark=8),
        put(0, 12, spider, k=.92), path('M-62 -8 C-58 -24 -46 -34 -34 -38', stroke='#FFFBE6', stroke_width=7, stroke_linecap='round'),
        solid('M-17 -102 H17 L14 -72 H-14 Z', ('#C89A62', '#93683A', '#E6C08A'), w=6), solid(box(-27, -82, 54, 15, 6, 3, 0), ('#C6D3B0', '#93A57F', '#E8F0D4'), w=6, dark=4),
        y=142, k=.92)


PICTURES = {'BeanStew': bean_stew, 'Jamoka': jamoka, 'HopJuice': hop_juice, 'TarantulaJuice': tarantula_juice}
