#!/usr/bin/python3
"""Draws the sacks of the shop, one for each rank, and the barrels and packs of cards that come out of them."""
from brush import *
from cards import back
from goals import art_of, nugget
from weapons import *

OUT = ASSETS / 'Art/main'
CLOTH = {'common': ('#C99A5F', '#93683A', '#E8C48C'), 'rare': ('#3D7FB0', '#2A5B82', '#66A5CF'), 'epic': ('#8A4FA3', '#643576', '#AF78C4'), 'legendary': ('#D9A441', '#A8712A', '#F5CF78')}
BODY = 'M80 82 C42 104 14 144 16 186 C18 216 46 228 112 228 C178 228 206 216 208 186 C210 144 182 104 144 82 Z'
RUFF = 'M60 26 Q66 16 76 22 Q86 32 96 20 Q104 12 114 20 Q124 30 134 20 Q142 12 150 20 Q158 26 164 22 Q168 30 162 40 L144 76 H80 L64 42 Q58 34 60 26 Z'


def sack(rank):
    """224 x 240; it stands on its lower edge."""
    tone = CLOTH[rank]
    b, sh, li = tone
    brass, steel = C['brass'], STEEL
    folds = 'M96 92 C84 112 78 130 78 146 M128 92 C142 112 150 132 152 152 M112 94 C112 106 110 114 108 122 M84 100 C66 118 52 142 48 162 M140 98 C160 116 174 138 180 160'
    marks = [path(folds, stroke=sh, stroke_width=5, stroke_linecap='round')]
    if rank == 'common':      # sackcloth, mended
        marks += [path(' '.join(f'M10 {y} H214' for y in range(104, 230, 13)), stroke=sh, stroke_width=2, opacity=.45), path('M134 172 L184 164 L190 204 L140 211 Z', '#A8753F', stroke=INK, stroke_width=4, stroke_linejoin='round'),
                  path('M140 170 l-3 -8 M158 167 l-2 -8 M176 164 l-2 -8 M190 176 l8 -2 M193 193 l8 -1', stroke=INK, stroke_width=4, stroke_linecap='round')]
    if rank == 'rare':        # canvas with a riveted strap
        marks += [path('M-10 142 H234 V176 H-10 Z', C['leather'][0], stroke=INK, stroke_width=5), path('M-10 145 H234 V151 H-10 Z', C['leather'][2]), *[path(ell(x, 159, 5, 5), steel[2], stroke=INK, stroke_width=3) for x in (34, 60, 164, 190)]]
    if rank == 'epic':        # velvet with a cord and stones
        marks += [path('M-10 196 Q112 222 234 196 V240 H-10 Z', sh), path('M-10 196 Q112 222 234 196', stroke=INK, stroke_width=11), path('M-10 196 Q112 222 234 196', stroke=brass[0], stroke_width=5)]
    if rank == 'legendary':   # brocade with enamel
        marks += [path('M-10 190 Q112 216 234 190 V240 H-10 Z', C['oxblood'][0], stroke=INK, stroke_width=5), *[path(f'M{x} {y} l7 9 l-7 9 l-7 -9 Z', brass[2], stroke=INK, stroke_width=3) for x, y in ((44, 200), (78, 206), (112, 208), (146, 206), (180, 200))],
                  *[path(star(x, y, 8, .46), sh) for x, y in ((52, 172), (172, 172), (66, 132), (158, 132))]]
    out = [path(ell(116, 226, 100, 12), INK, opacity=.35)]
    if rank in ('epic', 'legendary'):
        out.append(g(nugget(88, 30, .42, 12), nugget(134, 28, .42, -30), nugget(112, 23, .46)) if rank == 'legendary' else '')
    out += [solid(RUFF, tone, path('M78 30 L90 70 M112 28 V70 M146 30 L134 70', stroke=sh, stroke_width=5, stroke_linecap='round'), w=7, lit=4, dark=6), solid(BODY, tone, *marks, w=8, lit=6, dark=12)]
    # what holds it shut, and the mark on its front
    if rank == 'common':
        out += [rope('M72 78 Q112 90 152 78', 11), rope('M110 86 C104 100 92 106 90 120', 7), rope('M116 86 C124 98 130 100 134 112', 7), path(star(96, 168, 27, .46), C['leather'][1])]
    if rank == 'rare':
        out += [solid('M68 70 Q112 84 156 70 V86 Q112 100 68 86 Z', 'leather', w=5, lit=2, dark=4), solid(box(84, 130, 58, 56, 9, 3, .4), steel, w=6, lit=4, dark=6), path(star(113, 158, 18, .46), C['dusk'][1])]
    if rank == 'epic':
        out += [solid('M68 70 Q112 84 156 70 V86 Q112 100 68 86 Z', 'brass', w=5, lit=2, dark=4), solid('M112 118 L146 150 L112 190 L78 150 Z', 'brass', w=6, lit=3, dark=5), path('M112 130 L134 150 L112 176 L90 150 Z', C['felt'][2], stroke_width=4, **S), path('M112 130 L134 150 L112 150 Z', '#6FC0A6'), path('M112 176 L134 150 L112 150 Z', C['felt'][1]), path(ell(112, 84, 11, 11), C['felt'][2], stroke_width=5, **S)]
    if rank == 'legendary':
        out += [solid('M66 70 Q112 84 158 70 V88 Q112 102 66 88 Z', 'oxblood', w=5, lit=2, dark=4), path(star(112, 150, 43, .5), INK, stroke_width=10, **S), path(star(112, 150, 40, .5), C['cream'][2]), path('M112 150 L112 110 L122 136 Z M112 150 L150 138 L129 156 Z M112 150 L135 182 L112 170 Z M112 150 L89 182 L94 156 Z M112 150 L74 138 L101 136 Z', C['cream'][1]), path(ell(112, 152, 10, 10), C['oxblood'][2], stroke_width=4, **S)]
    return g(*out)


def barrel():
    """A parcel from a loot sack: a barrel of TNT with a prize in it, 150 x 190."""
    b, sh, li = C['oak']
    body = 'M32 34 C14 70 14 126 32 164 Q75 180 118 164 C136 126 136 70 118 34 Q75 20 32 34 Z'
    hoop = lambda y, h: path(f'M0 {y} Q75 {y + 17} 150 {y} V{y + h} Q75 {y + h + 17} 0 {y + h} Z', C['iron'][0], stroke=INK, stroke_width=5)
    fuse = 'M75 24 C74 8 92 2 104 10'
    return g(path(fuse, stroke=INK, stroke_width=13, stroke_linecap='round'), path(fuse, stroke=ROPE[2], stroke_width=5, stroke_linecap='round'), path(star(110, 14, 15, .42, 8), C['brass'][2], stroke_width=5, **S),
             solid(body, 'oak', path('M54 20 C46 70 46 130 54 180 M96 20 C104 70 104 130 96 180', stroke=sh, stroke_width=5), hoop(46, 14), hoop(134, 14), w=8, lit=6, dark=11),
             solid('M32 34 Q75 20 118 34 Q75 50 32 34 Z', ('#8A5028', sh, li), w=6, lit=2, dark=0),
             solid(box(38, 76, 74, 48, 6, 3, .5), 'oxblood', text_mid('TNT', 75, 100, 34, C['cream'][2], 'Title', sx=1.08), w=6, lit=3, dark=4))


def pack(rank):
    """Action cards in a paper band with a seal, 190 x 220."""
    tone = CLOTH[rank]
    card = lambda x, y, turn: put(x, y, put(-125, -175, back('dusk')), turn=turn, k=.52)
    band = 'M24 88 Q95 100 166 88 V140 Q95 152 24 140 Z'
    return g(path(ell(98, 206, 74, 10), INK, opacity=.35), card(104, 106, 9), card(88, 108, -7), card(95, 110, 0),
             solid(band, tone, path('M20 98 Q95 110 170 98 M20 130 Q95 142 170 130', stroke=tone[1], stroke_width=4), w=7, lit=4, dark=6),
             solid(ell(95, 119, 32, 32), 'oxblood', path(star(95, 119, 20, .48), C['cream'][2], stroke=INK, stroke_width=4, stroke_linejoin='round'), w=6, lit=4, dark=6))


def torn(rank):
    """What is left of a sack when it has burst: its lower half, 250 x 170."""
    b, sh, li = CLOTH[rank]
    edge = [(0, 118), (30, 130), (46, 106), (62, 132), (80, 110), (98, 138), (116, 114), (134, 138), (150, 110), (166, 132), (182, 106), (198, 128), (224, 118)]
    torn_off = poly(edge + [(240, 250), (-20, 250)])
    back = poly([(40, 140), (44, 92), (60, 108), (74, 74), (92, 100), (110, 68), (128, 98), (148, 72), (160, 104), (178, 88), (184, 140)])
    return g(g(path(ell(116, 226, 108, 13), INK, opacity=.35), solid(back, (sh, '#2B150A', b), w=7, lit=3, dark=0), path('M44 132 Q112 100 180 132 V170 H44 Z', '#2B150A'),
               within(torn_off, sack(rank).replace('in-', f'torn-{rank}-')), within(BODY, path(poly(edge, False), stroke=INK, stroke_width=8, stroke_linejoin='round'), path(poly([(x, y + 7) for x, y in edge], False), stroke=li, stroke_width=4, stroke_linejoin='round')), transform='translate(13 -62)'))


if __name__ == '__main__':
    for rank in CLOTH:
        write(OUT / f'SackShopIcon_{rank.title()}.svg', 224, 240, sack(rank), f'Sack, {rank}')
        write(OUT / f'Pack{rank.title()}.svg', 190, 220, pack(rank), f'Pack of action cards, {rank}')
    write(OUT / 'parcel.svg', 150, 190, barrel(), 'Parcel from a sack')
    for rank in CLOTH:
        write(OUT / f'sack-torn-{rank}.svg', 250, 176, torn(rank), f'What is left of a sack, {rank}')
