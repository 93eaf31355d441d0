"""Pictures on the action cards: cards, tricks, luck and ropes."""
from brush import *

PAPER = ('#C99A5F', '#93683A', '#E8C48C')


def dirty_trick():
    """A card with a hole that was not in it before."""
    torn = [((39, 28)[i % 2] * math.cos(math.radians(i * 20)), (39, 28)[i % 2] * math.sin(math.radians(i * 20))) for i in range(18)]
    bits = path('M66 -50 l18 -8 l2 16 Z M72 -10 l20 4 l-12 14 Z M-66 -22 l-18 -12 l-2 18 Z M-68 22 l-18 4 l10 14 Z', C['cream'][0], stroke_width=4, **S)
    return scene(
        burst('felt', 124, 138, 18), put(0, 4, playing_card('K', 'h'), k=1.34),
        put(11, 24, path(poly(torn), C['cream'][1], stroke_width=6, **S), path(ell(0, 0, 21, 21), C['felt'][1], stroke_width=6, **S), path(arc(0, 0, 15, 190, 300), stroke=INK, stroke_width=8, opacity=.5)),
        bits, path('M14 14 c-16 -16 16 -28 0 -48 c-10 -14 8 -24 2 -38', stroke='#CFC6B4', stroke_width=10, stroke_linecap='round', opacity=.85),
        y=146, k=.9, turn=9)


def tell():
    """An eye under a magnifying glass: its look gives the player's hand away."""
    return scene(
        burst(('#C9853F', '#8F5524', '#E0A860'), 110, 122, 14),
        rods(['M44 50 L84 98'], 'oxblood', 20, 6), rods(['M40 44 L50 56'], 'brass', 20, 6),
        solid(ell(0, 0, 64, 64), 'brass', lit=5, dark=7), solid(ell(0, 0, 50, 50), SKIN, path('M-70 -70 H70 V-22 Q0 -46 -70 -18 Z', SKIN[1]), lit=0, dark=0, w=6),
        path('M-43 6 Q0 -40 43 4 Q0 38 -43 6 Z', C['cream'][2], stroke_width=6, **S),
        within('M-43 6 Q0 -40 43 4 Q0 38 -43 6 Z', path(ell(6, 0, 19, 19), C['felt'][2], stroke_width=5, **S), path(ell(6, 0, 9, 9), INK), path('M12 -8 l.1 0', stroke=C['cream'][2], stroke_width=8, stroke_linecap='round')),
        path('M-43 6 Q0 -40 43 4 Q0 38 -43 6 Z', stroke_width=6, **S), path('M-34 -30 Q0 -50 32 -34', stroke=INK, stroke_width=8, stroke_linecap='round'),
        path('M-30 22 C-20 36 -22 44 -30 44 C-38 44 -40 36 -30 22 Z', '#8FC4DA', stroke_width=4, **S),
        x=112, y=132, k=1.02)


def special_delivery():
    seal = path(star(0, 0, 17, .78, 9), C['oxblood'][2], stroke_width=5, **S)
    return scene(
        g(burst('rare', 124, 110, 14), shelf('oak', 206)),
        solid('M-78 -24 L-36 -58 H80 L48 -24 Z', PAPER, w=7, dark=0), solid('M48 -24 L80 -58 V36 L48 74 Z', (PAPER[1], '#74502B', PAPER[1]), dark=0),
        solid('M-78 -24 H48 V74 H-78 Z', PAPER, path('M-68 30 H-30 M-68 44 H-38 M-68 58 H-34', stroke=PAPER[1], stroke_width=6, stroke_linecap='round'), lit=5),
        rope('M-15 74 V-24 L24 -58', 7), rope('M-78 14 H48 L80 -22', 7),
        solid('M-14 12 C-54 -26 -62 22 -14 14 Z M-14 12 C26 -26 34 22 -14 14 Z', ROPE, w=6, lit=3, dark=4), put(-15, 14, seal),
        solid('M10 34 H40 V64 H10 Z', 'cream', path(star(25, 50, 11, .45), C['felt'][0]), w=4, lit=2, dark=2),
        y=140, k=.94)


def old_trick():
    """A hat, and who has always been in it."""
    fur = ('#F6E7C4', '#D2B98C', '#FFF4D8')
    black = ('#4A3A3F', '#2F2328', '#75606A')
    ear = lambda s: put(0, 0, solid('M4 -34 C0 -70 8 -98 22 -98 C36 -96 34 -60 24 -30 Z', fur, path('M14 -40 C12 -64 14 -82 21 -84 C27 -80 25 -58 19 -38 Z', '#D98B7C'), w=6, dark=4), kx=s)
    inside = 'M-140 -180 H140 V18 H54 A54 13 0 0 1 -54 18 H-140 Z'
    return scene(
        burst('epic', 124, 100, 16),
        solid(ell(0, 18, 80, 22), black, lit=3, dark=0), path(ell(0, 18, 54, 13), INK),
        within(inside, ear(-1), ear(1), solid('M-36 -10 C-36 -50 36 -50 36 -10 C40 20 30 50 0 50 C-30 50 -40 20 -36 -10 Z', fur, lit=4, dark=7),
               path('M-15 -18 v3 M15 -18 v3', stroke=INK, stroke_width=11, stroke_linecap='round'), path('M-6 -3 H6 L0 5 Z', '#D98B7C', stroke_width=4, **S), path('M-24 0 L-46 -4 M-24 6 L-44 10 M24 0 L46 -4 M24 6 L44 10', stroke=INK, stroke_width=3)),
        solid('M-62 30 Q0 48 62 30 L52 110 H-52 Z', black, path('M-70 32 Q0 56 70 32 V54 Q0 76 -70 54 Z', C['oxblood'][2], stroke=INK, stroke_width=5), lit=5, dark=9),
        path('M-54 18 A54 13 0 0 0 54 18', stroke=INK, stroke_width=6),
        y=154, k=.8)


def ace_in_the_hole():
    """It comes up between the boards."""
    boards = g(path(ALL, C['oak'][1]), path('M20 20 H230 V62 H20 Z M20 108 H230 V152 H20 Z M20 198 H230 V250 H20 Z', C['oak'][0]),
               path('M20 62 H230 M20 108 H230 M20 152 H230 M20 198 H230', stroke='#5C3016', stroke_width=5), path('M30 84 H74 M180 36 H222 M176 132 H220 M32 176 H58 M36 130 H60', stroke='#5C3016', stroke_width=3, stroke_linecap='round'))
    hole = 'M-78 50 L-58 34 L-40 36 L-24 26 L6 32 L30 24 L52 36 L76 44 L70 58 L80 66 L48 74 L30 86 L4 78 L-26 88 L-46 76 L-72 72 L-66 60 Z'
    return scene(boards, path(hole, INK, stroke=C['oak'][2], stroke_width=12, stroke_linejoin='round'), path(hole, '#1C0E05', stroke_width=6, **S),
                 within('M-200 -200 H200 V54 H74 L70 58 L46 66 L30 76 L4 70 L-26 78 L-46 68 L-70 64 L-66 54 H-200 Z', put(2, 0, playing_card('A', 's'), turn=-7, k=1.34)),
                 path('M-64 -54 L-82 -66 M70 -66 L86 -80 M-68 -16 H-86 M76 -24 H92', stroke=C['brass'][2], stroke_width=7, stroke_linecap='round'), y=140, k=.94)


def poker_face():
    """Of stone."""
    rock = ('#A39A8C', '#756C60', '#C8C0B0')
    half = lambda s: put(0, 0, path('M10 -18 H42 V-8 Q26 2 10 -8 Z', C['cream'][2], stroke_width=5, **S), path('M26 -12 v2', stroke=INK, stroke_width=11, stroke_linecap='round'), solid('M6 -34 H48 V-16 H6 Z', rock, w=5, lit=3, dark=3), kx=s)
    return scene(
        burst('dusk', 124, 130, 16),
        solid('M-60 -40 C-76 -40 -78 10 -60 14 Z M60 -40 C76 -40 78 10 60 14 Z', rock, w=6),
        solid('M-58 -76 L-40 -88 H42 L60 -74 L62 30 L46 72 L30 84 H-30 L-46 72 L-62 30 Z', rock, path('M-58 50 L-40 34 L-34 52 L-46 72 Z M40 -92 L30 -70 L44 -62 L64 -74 Z', rock[1]), path('M-30 -90 L-24 -72 L-34 -60 M60 14 L46 22 L50 34', stroke=rock[1], stroke_width=5), lit=7, dark=12),
        half(-1), half(1), solid('M-10 -30 H10 L17 24 H-17 Z', rock, w=6, lit=4, dark=5), path('M-28 48 H28', stroke=INK, stroke_width=9, stroke_linecap='round'), path('M-14 64 H14', stroke=rock[1], stroke_width=6, stroke_linecap='round'),
        y=144, k=.94)


def cut_dirt():
    """A boot that runs off in a cloud of dust."""
    dust = solid('M-124 104 C-126 84 -108 74 -98 80 C-100 52 -64 44 -54 64 C-42 46 -14 58 -18 78 C-4 72 10 84 4 104 Z', ('#E9CFA0', '#C49F68', '#F8E6C4'), path('M-88 84 q10 -12 22 -2 M-46 86 q8 -10 18 -2', stroke='#C49F68', stroke_width=5, stroke_linecap='round'), lit=5, dark=6)
    boot = solid('M-34 -86 Q-8 -74 28 -86 L26 6 C40 26 84 22 88 52 V66 H22 L8 56 L2 78 H-34 C-42 50 -26 20 -34 -86 Z', ('#9C4A26', '#6E2F14', '#C06E40'),
                 path('M-38 -58 Q-6 -44 32 -58', stroke=C['brass'][0], stroke_width=7), path('M-14 -30 C-4 -46 8 -46 12 -30 C14 -14 -2 -10 -2 4 C-2 -10 -18 -14 -14 -30 Z', C['brass'][0]), path('M-40 52 C0 44 30 52 94 50 V90 H-40 Z', C['leather'][1]), lit=6, dark=9)
    spur = g(path('M-26 34 H-50', stroke=INK, stroke_width=15), path('M-26 34 H-50', stroke=C['brass'][0], stroke_width=5), path(star(-54, 34, 20, .5, 8), C['brass'][2], stroke_width=5, **S), path('M-54 34 l.1 0', stroke=INK, stroke_width=7, stroke_linecap='round'))
    return scene(
        land('#8FC0C4', '#D29A58', '#A8682F', 150),
        path('M-84 -44 H-44 M-92 -18 H-40 M-80 8 H-56', stroke=C['cream'][2], stroke_width=7, stroke_linecap='round'),
        put(10, 2, spur, boot, turn=14, k=.88), dust,
        x=124, y=138, k=.94)


def lucky_charms():
    shoe = 'M-58 72 C-92 10 -84 -80 0 -80 C84 -80 92 10 58 72 L24 60 C52 14 48 -44 0 -44 C-48 -44 -52 14 -24 60 Z'
    nails = path('M-61 18 l2 6 M-63 -16 l1 -6 M-44 -50 l5 -4 M61 18 l-2 6 M63 -16 l-1 -6 M44 -50 l-5 -4', stroke=INK, stroke_width=8, stroke_linecap='round')
    leaf = lambda a: put(0, 16, solid('M0 0 C-10 -8 -26 -16 -24 -30 C-22 -42 -6 -42 0 -32 C6 -42 22 -42 24 -30 C26 -16 10 -8 0 0 Z', ('#5F9A3C', '#3F7028', '#8FC45C'), path('M0 -2 V-20', stroke='#3F7028', stroke_width=4), w=6, lit=3, dark=4), turn=a)
    return scene(burst('oxblood', 124, 140, 18), solid(shoe, 'brass', nails, lit=6, dark=9),
                 path('M0 18 C4 44 -4 60 12 82', stroke=INK, stroke_width=15, stroke_linecap='round'), path('M0 18 C4 44 -4 60 12 82', stroke='#5F9A3C', stroke_width=5, stroke_linecap='round'), *[leaf(a) for a in (45, 135, 225, 315)], y=142, k=.94)


def fortune_teller():
    return scene(
        g(lamplit(('#3B2A5C', '#2A1D44', '#5B4585'), 124, 120, 80), path(' '.join(star(x, y, r, .35, 4) for x, y, r in ((52, 100, 9), (200, 96, 11), (46, 168, 7), (206, 170, 8))), C['brass'][2])),
        solid('M-54 56 H54 L70 100 H-70 Z', 'brass', path('M-62 78 H62', stroke=INK, stroke_width=5), w=7, dark=8),
        solid(ell(0, -4, 70, 70), ('#7FB4CE', '#4C7F9F', '#C4E4EC'), path('M-70 30 C-40 10 -20 44 10 26 C34 12 50 30 74 18 V80 H-70 Z', '#A98BC8', opacity=.75), put(0, -4, playing_card('Q', 'h'), turn=-10, k=.74), lit=6, dark=12),
        path(arc(0, -4, 55, 190, 250), stroke='#F4FBF4', stroke_width=9, stroke_linecap='round'),
        y=134, k=.94)


def lasso():
    """Thrown, with the rest in a coil."""
    return scene(
        land('#F0A860', '#C9703A', '#8E4522', 160),
        *[rope(ell(x, y, 50, 16), 11) for x, y in ((-6, 78), (-2, 66), (-7, 54))],
        rope('M40 58 C96 40 64 -6 22 -14', 11), rope(ell(-4, -40, 72, 30), 11),
        solid(box(8, -28, 26, 22, 7, 3, 1), 'leather', path('M17 -30 V0 M25 -30 V0', stroke=C['leather'][1], stroke_width=3), w=6, dark=4),
        x=124, y=136, k=.94)


def dream_catcher():
    def feather(x, y, turn, col):
        return put(x, y, rods(['M0 -26 V0'], ROPE, 4, 3.5), solid(ell(0, -8, 7, 7), 'rust', w=5, lit=2, dark=2),
                   solid('M0 0 C18 14 18 42 0 66 C-18 42 -18 14 0 0 Z', col, path('M0 4 V60', stroke=INK, stroke_width=3), path('M-20 44 H20 V70 H-20 Z', C['leather'][0]), w=6, lit=3, dark=5), turn=turn)
    on = lambda r, a: (r * math.cos(math.radians(a)), r * math.sin(math.radians(a)))
    web = ' '.join(P('M', *on(48, a), 'L', *on(24, a + 22.5), 'L', *on(48, a + 45), 'M', *on(24, a + 22.5), 'L', *on(24, a + 67.5)) for a in range(0, 360, 45))
    return scene(
        g(lamplit('dusk', 124, 108, 74), path('M46 110 l.1 0 M204 106 l.1 0 M56 176 l.1 0 M198 190 l.1 0', stroke=C['cream'][0], stroke_width=7, stroke_linecap='round')),
        rods(['M0 -100 V-56'], ROPE, 5, 4), feather(-42, 50, 10, 'cream'), feather(42, 50, -10, 'cream'), feather(0, 66, 0, 'cream'),
        path(web, stroke=C['cream'][0], stroke_width=4.5, stroke_linejoin='round'), rods([ell(0, 0, 52, 52)], 'oak', 11),
        solid(ell(0, 0, 11, 11), ('#3FA6A0', '#257470', '#84D4CA'), w=5, lit=3, dark=3), y=114, k=.98)


def sleight_of_hand():
    """A white glove with more cards than it was dealt."""
    fan = [put(0, 44, put(0, -70, playing_card(r, s)), turn=a) for a, r, s in ((-34, 'J', 'c'), (-11, 'Q', 'd'), (12, 'K', 's'), (35, 'A', 'h'))]
    glove = 'cream'
    return scene(
        burst('oxblood', 124, 190, 18), *fan,
        put(0, -12, solid('M-34 84 H34 L42 140 H-42 Z', 'iron', w=7), solid('M-36 78 Q0 70 36 78 V96 Q0 88 -36 96 Z', 'brass', w=6, dark=4),
        solid('M-40 40 C-44 62 -34 80 -26 82 H28 C40 74 44 54 40 36 Z', glove),
        rods(['M-28 32 L-26 54', 'M-8 28 V54', 'M13 30 L11 54'], glove, 17, 5.5), rods(['M36 62 C46 46 34 28 24 20'], glove, 17, 5.5), k=1.14),
        y=144, k=.86)


def nailed_down():
    """A hammer over the nail that holds a card to the table."""
    return scene(
        g(path(ALL, C['felt'][0]), path('M20 20 H230 V150 H20 Z', C['felt'][1]), path('M20 150 H230 V160 H20 Z', C['felt'][2])),
        put(0, 60, put(0, 0, playing_card('9', 'd'), turn=-62), k=.6, kx=1.14),
        solid('M-8 -6 H6 V42 L-1 62 L-8 42 Z', STEEL, w=6, lit=3, dark=4), solid(box(-21, -16, 40, 13, 5, 2, 0), STEEL, w=6, lit=3, dark=3),
        path('M-40 -14 L-58 -8 M-36 4 L-50 16 M36 4 L50 14', stroke=C['brass'][2], stroke_width=7, stroke_linecap='round'),
        put(0, -40, solid('M14 -12 L112 -28 L116 -6 L14 8 Z', 'oak'), solid('M-20 18 L-18 -4 L-14 -40 C-10 -54 8 -58 22 -50 L20 -36 L18 -4 L20 18 Z', 'iron', lit=5), solid(box(-24, 8, 48, 15, 5, 3, 0), STEEL, w=6, dark=4), turn=-8),
        x=112, y=140, k=1)


PICTURES = {'DirtyTrick': dirty_trick, 'Tell': tell, 'SpecialDelivery': special_delivery, 'OldTrick': old_trick, 'AceInTheHole': ace_in_the_hole, 'PokerFace': poker_face,
            'CutDirt': cut_dirt, 'LuckyCharms': lucky_charms, 'FortuneTeller': fortune_teller, 'Lasso': lasso, 'DreamCatcher': dream_catcher,
            'SleightOfHand': sleight_of_hand, 'NailedDown': nailed_down}
