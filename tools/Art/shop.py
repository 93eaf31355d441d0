#!/usr/bin/python3
"""Draws the store: shelves of goods behind the dealer, the cabinet in which the sacks stand, and the little stage for shows."""
from brush import *
from menu import oval, sliced, TALL
from games import winnings

OUT = ASSETS / 'Art/main'
O5, O6 = (dict(stroke=INK, stroke_width=w, stroke_linejoin='round', stroke_linecap='round') for w in (5, 6))
WOOD, WSH, WLI = '#7A4622', '#55301A', '#96582C'
# muted, so that whoever stands before them stays in front
MOSS, RED, BLUE, SAND, TIN = ('#6E7446', '#4F5432', '#8A9060'), ('#7A342A', '#57241D', '#9A5242'), ('#4A5D6B', '#35444F', '#6A7F8E'), ('#A98352', '#7C5C36', '#C4A474'), ('#7C766C', '#565149', '#9C968A')


# ---------------------------------------------------------------- goods, standing on 0
def thing(d, tone, *marks):
    b, sh, li = tone
    return g(within(d, path(d, b), path('M-200 -200 H200 V200 H-200 Z ' + d, sh, fill_rule='evenodd', transform='translate(-7 -2)'), *marks), path(d, **O5))


def tin(tone, h=50):
    return thing(f'M-19 {-h} H19 V0 H-19 Z', TIN, path(f'M-24 {-h + 10} H24 V-9 H-24 Z', tone[0]), path(f'M11 {-h + 10} H24 V-9 H11 Z', tone[1]))


def jar(tone):
    return g(thing('M-21 -52 H21 Q24 -48 24 -40 V-6 Q24 0 18 0 H-18 Q-24 0 -24 -6 V-40 Q-24 -48 -21 -52 Z', ('#8A9A8C', '#66756A', '#B0BCA8'), path('M-30 -34 H30 V4 H-30 Z', tone[0]), path('M12 -34 H30 V4 H12 Z', tone[1])), thing('M-20 -64 H20 V-52 H-20 Z', SAND))


def blankets():
    return g(*[thing(box(-44 + d, -22 - 21 * i, 88 - d, 22, 9, i, .4), t, path(f'M-20 -40 V40 M-12 -40 V40', stroke=t[2], stroke_width=3, transform=f'translate(0 {-21 * i})')) for i, (t, d) in enumerate(((RED, 0), (SAND, 4), (BLUE, 0), (MOSS, 6)))])


def lantern():
    return g(path('M-16 -62 C-16 -86 16 -86 16 -62', stroke=INK, stroke_width=6), thing('M-18 -52 H18 L22 -12 H-22 Z', ('#D9B56A', '#B38F48', '#F0D79A')), thing('M-14 -64 H14 L20 -52 H-20 Z', RED), thing('M-24 -12 H24 V0 H-24 Z', RED))


def coil():
    return g(*[g(path(ell(0, -10 - 13 * i, 38 - 2 * i, 12), INK, stroke=INK, stroke_width=5), path(ell(0, -10 - 13 * i, 38 - 2 * i, 12), SAND[0]), path(ell(0, -12 - 13 * i, 38 - 2 * i, 12), stroke=SAND[1], stroke_width=4, stroke_dasharray='5 8')) for i in range(4)], path(ell(0, -50, 20, 6), '#3A1D0C', **O5))


def hat():
    return g(thing('M-25 -16 C-27 -44 -22 -58 -10 -58 Q0 -54 10 -58 C22 -58 27 -44 25 -16 Z', SAND), thing('M-26 -28 Q0 -32 26 -28 V-14 H-26 Z', RED), thing('M-48 -20 C-36 -6 -16 -10 0 -10 C18 -10 36 -6 46 -22 C50 0 30 0 0 0 C-30 0 -52 0 -48 -20 Z', SAND))


def boots():
    d = 'M-20 -66 H4 L3 -34 C4 -26 22 -26 25 -12 V0 H2 L-4 -5 L-8 0 H-22 C-20 -18 -17 -30 -20 -66 Z'
    return g(g(thing(d, ('#7A4A2A', '#55301A', '#98653C')), transform='translate(-16 0)'), g(thing(d, ('#7A4A2A', '#55301A', '#98653C')), transform='translate(18 2)'))


def crate():
    return thing('M-40 -54 H40 V0 H-40 Z', SAND, path('M-44 -36 H44 M-44 -18 H44', stroke=SAND[1], stroke_width=4), path('M-40 -54 H-28 V0 H-40 Z M28 -54 H40 V0 H28 Z', SAND[2], stroke=INK, stroke_width=4))


def shelves(left=180):
    """Shelves of goods, 640 + left wide: `left` is the width of extra shelves for wide screens. The dealer's light has its middle at left + 318."""
    x0 = -left - 10
    out = [path(f'M{x0} 70 H640 V700 H{x0} Z', '#43230F', **O6), within(f'M{x0} 80 H640 V700 H{x0} Z', path(oval(318, 330, 250, 270), '#FFB85A', opacity=.2), path(oval(318, 330, 180, 205), '#FFB85A', opacity=.26)),
           path(f'M{x0} 80 H640 V104 H{x0} Z', WOOD, **O6), path(f'M{x0} 84 H637 V90 H{x0} Z', WLI)]
    rows = {232: [(-146, crate), (-62, hat), (44, lambda: tin(RED)), (92, lambda: tin(MOSS, 60)), (150, lantern), (470, blankets), (556, lambda: jar(RED)), (604, lambda: tin(BLUE))],
            372: [(-140, blankets), (-50, coil), (40, boots), (118, lambda: jar(SAND)), (500, hat), (590, lambda: jar(MOSS))],
            512: [(-146, boots), (-60, lambda: tin(BLUE, 60)), (-10, lambda: tin(RED)), (62, crate), (520, coil), (590, lantern)]}
    for y, things in rows.items():
        for x, draw in things:
            out.append(g(draw(), transform=f'translate({x} {y - 2})'))
        out += [path(f'M{x0} {y} H188 V{y + 16} H{x0} Z M448 {y} H640 V{y + 16} H448 Z', WOOD, **O6), path(f'M{x0} {y + 9} H185 V{y + 13} H{x0} Z M451 {y + 9} H637 V{y + 13} H451 Z', WSH)]
    out += [path('M612 104 H640 V700 H612 Z', WOOD, **O6), path('M628 107 H637 V700 H628 Z', WSH)]
    return g(*out, transform=f'translate({left} 0)')


# ---------------------------------------------------------------- the cabinet, 770 x 432
def cabinet(w=770, h=432, bays=4):
    o, osh, oli = C['oak']
    inner, x0, y0, floor = (w - 48) / bays, 24, 30, 262
    out = [path(box(12, 18, w - 14, h - 14, 16, 2, 0), INK, opacity=.35), slab(5, 5, w - 14, h - 16, 16, 'oak', 6, 5, 3, 1.5, 4)]
    glow = dict(common='#C99A5F', rare='#66A5CF', epic='#AF78C4', legendary='#F5CF78')
    for i, tone in enumerate(('common', 'rare', 'epic', 'legendary')):
        x = x0 + i * inner
        bay = box(x + 5, y0, inner - 12, floor - y0, 12, i + 2, .4)
        out += [path(bay, '#321A0B', **O6), within(bay, path(bay, '#4A2713'), path(oval(x + inner / 2, 150, 94, 118), glow[tone], opacity=.26), path(oval(x + inner / 2, 156, 72, 92), glow[tone], opacity=.4),
                                                   path(f'M{x} {floor - 26} H{x + inner} V{floor} H{x} Z', '#5E3419'), path(f'M{x} {floor - 26} H{x + inner}', stroke='#321A0B', stroke_width=4), path(f'M{x} {y0} H{x + inner} V{y0 + 14} H{x} Z', INK, opacity=.35))]
    # the board under the sacks, on which their names stand
    out += [path(box(12, floor + 4, w - 28, 46, 8, 5, .6), INK, stroke=INK, stroke_width=5, transform='translate(1 4)'), path(box(12, floor + 4, w - 28, 46, 8, 5, .6), osh, **O5), path(box(15, floor + 7, w - 34, 34, 6, 5, 0), oli), path(box(15, floor + 11, w - 34, 31, 6, 5, 0), o)]
    return g(*out)


def stage():
    """A show is about to begin, 210 x 150."""
    r, rsh, rli = C['oxblood']
    ground = box(6, 5, 194, 136, 12, 3, .5)
    fold = lambda x, w_, flip: g(path(f'M0 0 H{w_} Q{w_ - 4} 60 {w_ * .45:.0f} 88 Q{w_ * .3:.0f} 100 {w_ * .42:.0f} 140 H0 Z', r, **O5), path(f'M{w_ * .3:.0f} 0 Q{w_ * .3:.0f} 60 {w_ * .16:.0f} 140 M{w_ * .66:.0f} 0 Q{w_ * .62:.0f} 50 {w_ * .36:.0f} 84', stroke=rsh, stroke_width=5), path(f'M6 0 V140', stroke=rli, stroke_width=5), transform=f'translate({x} 4)' + (' scale(-1 1)' if flip else ''))
    return g(path(ground, INK, stroke=INK, stroke_width=6, transform='translate(1.500 3.500)'),
             within(ground, path(ground, C['dusk'][1]), path('M103 8 L36 150 H170 Z', '#FFE9AE', opacity=.3), path('M103 8 L62 150 H144 Z', '#FFE9AE', opacity=.4), path('M0 112 H210 V150 H0 Z', C['oak'][0]), path('M0 112 H210 V117 H0 Z', C['oak'][2]), path('M50 114 L40 150 M88 114 L84 150 M122 114 L126 150 M160 114 L170 150', stroke=C['oak'][1], stroke_width=4),
                    put(35, 24, winnings(), k=.4), fold(2, 62, False), fold(204, 62, True),
                    path('M0 0 H210 V20 Q192 34 174 22 Q156 36 138 23 Q120 37 103 23 Q86 37 68 23 Q50 36 32 22 Q14 34 0 20 Z', r, **O5), path('M0 8 H210', stroke=C['brass'][0], stroke_width=5)),
             path(ground, stroke=INK, stroke_width=6, stroke_linejoin='round'))


if __name__ == '__main__':
    write(OUT / 'shop-shelves.svg', 820, 708, shelves(), 'Goods behind the dealer')
    write(OUT / 'shop-cabinet.svg', 770, 432, cabinet(), 'Cabinet for the sacks that are on sale')
    write(OUT / 'shop-stage.svg', 210, 150, stage(), 'A show is about to begin')
