#!/usr/bin/python3
"""Draws the menus: the saloon behind the main menu in pieces that fit every width of screen, its buttons, and the small things of the other menus."""
from kit import *

O5 = dict(stroke=INK, stroke_width=5, stroke_linejoin='round')
O6 = dict(stroke=INK, stroke_width=6, stroke_linejoin='round')
O7 = dict(stroke=INK, stroke_width=7, stroke_linejoin='round')
PAPER = ('#F6E7C4', '#C79A5B', '#FFF4D8')
RAISE = ('#D9A441', '#8F5C1E', '#F7D582')
PLAIN = ('#A8642E', '#66371A', '#CB8A4B')
TALL = 768


def oval(cx, cy, rx, ry):
    return P('M', cx - rx, cy, 'a', rx, ry, 0, 1, 0, 2 * rx, 0, 'a', rx, ry, 0, 1, 0, -2 * rx, 0, 'Z')


# ---------------------------------------------------------------- the saloon
def wall(w, tones=('#6B3C20', '#633619', '#70401F', '#5F3418'), grain='#54301A', seam='#41220F', seed=3):
    """Planks from floor to ceiling."""
    r = random.Random(seed)
    planks, seams, lines, x, i = [], [], [], 0, 0
    while x < w:
        pw = r.choice((66, 74, 82))
        planks.append(path(f'M{x} 0 H{x + pw + 1} V{TALL} H{x} Z', tones[i % 4]))
        seams.append(f'M{x} 0 V{TALL}')
        for _ in range(2):
            gx, gy, l = x + r.uniform(18, pw - 18), r.uniform(60, 600), r.uniform(50, 110)
            lines.append(P('M', gx, gy, 'q', 6, l / 2, 0, l, 'q', -6, -l / 2, 0, -l, 'Z'))
        x, i = x + pw, i + 1
    return g(*planks, path(' '.join(lines), grain), path(' '.join(seams), stroke=seam, stroke_width=4))


def bottle(x, y, kind, tone):
    """Standing at x, y; muted, so that the hero stays in front."""
    b, sh, label = tone
    body, shade, paper = (
        ('M-6 -76 H6 V-54 C6 -46 18 -44 18 -32 V0 H-18 V-32 C-18 -44 -6 -46 -6 -54 Z', 'M2 -74 H4 V-54 C4 -44 15.5 -42 15.5 -32 V-2.5 H5 Z', 'M-15.5 -27 H15.5 V-9 H-15.5 Z'),
        ('M-5 -94 H5 V-66 C5 -56 13 -52 13 -40 V0 H-13 V-40 C-13 -52 -5 -56 -5 -66 Z', 'M1 -92 H3 V-66 C3 -54 10.5 -50 10.5 -40 V-2.5 H3 Z', 'M-10.5 -34 H10.5 V-14 H-10.5 Z'))[kind]
    return g(path(body, b, **O5), path(shade, sh), path(paper, label), transform=f'translate({x} {y})')


def back_bar(left=180):
    """Shelves round a mirror, 640 + left wide: `left` is the width of extra shelves for wide screens. The mirror's middle is at left + 318."""
    o, shade, light = '#7A4622', '#55301A', '#96582C'
    tones = [('#3F6156', '#2C463E', '#B79F74'), ('#8A4A26', '#65351A', '#C2A474'), ('#4A5D6B', '#35444F', '#B79F74'), ('#7A342A', '#57241D', '#C2A474'), ('#6E7446', '#4F5432', '#B79F74')]
    x0 = -left - 10
    out = [path(f'M{x0} 80 H640 V700 H{x0} Z', '#4A2813', **O6),
           path(f'M{x0} 80 H640 V104 H{x0} Z', o, **O6), path(f'M{x0} 84 H637 V90 H{x0} Z', light),
           path('M612 104 H640 V700 H612 Z', o, **O6), path('M628 107 H637 V700 H628 Z', shade),
           path('M130 640 V330 C130 190 210 128 318 128 C426 128 506 190 506 330 V640 Z', o, **O6),
           path('M150 640 V334 C150 206 222 148 318 148 C414 148 486 206 486 334 V640 Z', '#C98B45', **O6),
           path('M153 640 V334 C153 208 224 151 318 151 C330 151 342 152 352 154 C250 190 206 330 220 640 Z', '#E0A95C'),
           path('M420 190 L470 250 L300 640 H230 Z', '#E8B96C', opacity=.55)]
    r = random.Random(8)
    for y in (262, 420, 578):
        out += [path(f'M{x0} {y} H128 V{y + 16} H{x0} Z M508 {y} H612 V{y + 16} H508 Z', o, **O6), path(f'M{x0} {y + 9} H125 V{y + 13} H{x0} Z M511 {y + 9} H609 V{y + 13} H511 Z', shade)]
        for i, x in enumerate((22, 64, 104, 536, 582, -20, -62, -104, -146)):
            out.append(bottle(x, y - 3, r.choice((0, 1)), tones[(i + y) % 5]))
    return g(*out, transform=f'translate({left} 0)')


def doorway():
    """The saloon's doorway with the evening outside, in the middle of a picture 500 wide."""
    o, shade, light = C['oak']
    x0, x1 = 774, 1194
    out = [
        path(f'M{x0 - 30} 96 H{x1 + 30} V700 H{x0 - 30} Z', shade, **O7), path(f'M{x0 - 26} 100 H{x1 + 26} V108 H{x0 - 26} Z', light), path(f'M{x0 - 26} 100 H{x0 - 18} V700 H{x0 - 26} Z', o),
        path(f'M{x0} 126 H{x1} V700 H{x0} Z', C['dusk'][0], **O7),
        '<clipPath id="outside"><path d="M776 128 H1192 V700 H776 Z"/></clipPath>',
        g(path('M770 120 H1200 V200 H770 Z', C['dusk'][1]), path('M770 196 Q980 186 1200 196 V260 H770 Z', C['dusk'][0]), path('M770 238 Q980 226 1200 238 V300 H770 Z', '#7D6673'), path('M770 276 Q980 262 1200 276 V460 H770 Z', '#D98A52'),
          path('M1134 140 C1110 144 1098 166 1108 184 C1118 202 1142 204 1156 190 C1138 192 1126 184 1124 170 C1122 158 1126 146 1134 140 Z', C['cream'][0]),
          path(' '.join(star(x, y, q, .4, 4) for x, y, q in ((826, 172, 8), (900, 150, 6), (934, 206, 7), (1006, 164, 9), (1058, 212, 6), (846, 222, 6))), C['cream'][0]),
          path('M770 460 V318 L800 312 L810 262 H884 L896 314 L936 326 L960 460 Z M1010 460 L1030 326 L1056 320 L1066 280 H1122 L1132 318 L1200 328 V460 Z', '#5B3B42'), path('M862 262 H884 L896 314 L936 326 L950 340 H870 Z M1106 280 H1122 L1132 318 L1200 328 V340 H1112 Z', '#3E2B36'),
          path('M780 412 H1220 V700 H780 Z', '#33293A'), clip_path='url(#outside)')]
    return g(*out, transform='translate(-734 0)')


def door():
    """The left wing of the swing doors, 200 x 330; its hinges are at the left edge."""
    o, shade, _ = C['oak']
    return g(path('M0 24 C40 -6 80 52 128 30 C160 16 178 20 194 34 V300 C150 284 60 316 0 296 Z', o, **O7),
             path('M18 46 C60 28 88 70 132 52 C150 46 164 46 176 54 V274 C120 266 64 288 18 276 Z', '#5E3419', **O5),
             path(' '.join(f'M24 {y} H170 V{y + 13} H24 Z' for y in range(84, 262, 26)), shade), path(' '.join(f'M24 {y} H170 V{y + 4} H24 Z' for y in range(84, 262, 26)), o),
             transform='translate(4 6)')


def lamplight():
    """The light of a lamp on the wall behind, 460 x 500."""
    return g(path(oval(230, 250, 230, 250), '#FFB85A', opacity=.16), path(oval(230, 250, 120, 130), '#FFB85A', opacity=.16))


def lamp():
    """Hangs from the beam, 140 x 208; the flame is in the middle."""
    b, sh, _ = C['brass']
    return g(path(oval(0, 14, 66, 62), '#FFC870', opacity=.28),
             path('M0 -126 V-40', stroke=INK, stroke_width=9), path('M0 -126 V-40', stroke=C['iron'][2], stroke_width=3),
             path('M-16 -46 H16 L48 -8 H-48 Z', C['felt'][0], **O5), path('M10 -43 H15 L43 -11 H20 Z', C['felt'][1]), path('M-14 -43 H-6 L-24 -11 H-41 Z', C['felt'][2]),
             path('M-20 -8 H20 C30 8 28 30 14 40 H-14 C-28 30 -30 8 -20 -8 Z', '#FFE9AE', **O5), path('M0 2 C12 14 10 28 0 34 C-10 28 -12 14 0 2 Z', '#F2A541'),
             path('M-18 40 H18 L12 56 H-12 Z', b, **O5), path('M6 43 H14 L10 53 H4 Z', sh),
             transform='translate(70 126)')


def counter(w):
    """The bar along the foot of the screen, 140 high."""
    o, shade, light = C['oak']
    top = lambda y, dip: P('M', -10, y, 'Q', w / 4, y + dip, w / 2, y - dip / 3, 'T', w + 10, y)
    return g(path(f'M-10 40 H{w + 10} V152 H-10 Z', '#55290F', **O7), path(' '.join(f'M{x} 76 h150 v90 h-150 Z' for x in range(-60, w, 180)), '#43200B', stroke=INK, stroke_width=4),
             path(top(12, -6) + f' V48 H-10 Z', o, **O7), path(top(17, -6) + ' v8 ' + P('Q', w * .75, 28, w / 2, 24, 'T', -10, 25) + ' Z', light),
             path(f'M-10 38 H{w + 10} V44 H-10 Z', shade))


def glass():
    a, ash, al = C['brass']
    return g(path('M-22 -46 H22 L17 0 Q16 4 10 4 H-10 Q-16 4 -17 0 Z', '#8FA9A4', **O5),
             path('M-17.5 -26 H17.5 L14.5 -2 Q14 1 9 1 H-9 Q-14 1 -14.5 -2 Z', a), path('M8 -26 H17.5 L14.5 -2 Q14 1 9 1 H4 Q8 -10 8 -26 Z', ash),
             path('M-18 -30 Q0 -24 18 -30 L17.5 -24 Q0 -18 -17.5 -24 Z', al), path('M-17 -42 H-11 L-9 -8 H-13 Z', '#E5EFE6', opacity=.75), transform='translate(27 52)')


def fist():
    """A gloved fist, 172 x 164. The game draws two cards behind the fist, as if it held them."""
    l, ls, ll = C['leather']
    o = dict(stroke=INK, stroke_width=8, stroke_linejoin='round', stroke_linecap='round')
    return g(path('M418 740 L408 656 C394 628 404 594 430 588 C446 568 474 566 490 574 C508 566 532 572 540 590 C560 598 566 628 556 656 L548 740 Z', l, **o),
             path('M540 596 C558 604 560 630 551 654 L543 740 H508 C518 666 522 624 516 584 C526 582 534 588 540 596 Z', ls),
             path('M488 578 C486 604 488 618 496 630 M532 592 C528 608 528 622 532 632', **dict(o, stroke_width=5.5)),
             path('M406 662 C396 632 414 604 438 612 L484 634 C500 644 494 668 476 668 L438 666 Z', ll, **o),
             path('M420 654 C412 636 424 622 438 624 L470 640 C460 646 440 644 420 654 Z', '#B97A44'), transform='translate(-396 -564)')


# ---------------------------------------------------------------- buttons
def face(tone, w, h, r, lip, lw=5, pressed=False, seed=2):
    """A painted board with a thick lower lip; pressed, it has dropped onto where the lip was."""
    b, sh, li = tone
    x, y, W, H = 4, 4, w - 9, h - 11
    if pressed:
        return g(inked(box(x, y + 5, W, H - 5, r, seed), sh, lw, 0, 1), path(box(x + 2, y + 13, W - 4, H - 15, r * .8, seed, 0), b), path(box(x + 2, y + 13, W - 4, H - 15, r * .8, seed, 0), sh, opacity=.35))
    return g(inked(box(x, y, W, H, r, seed), sh, lw, 1, 3), path(box(x + 2, y + 2, W - 4, H - 2 - lip, r * .9, seed, 0), li), path(box(x + 2, y + 8, W - 4, H - 8 - lip, r * .8, seed, 0), b))


def play(pressed=False):
    """The way to the tables, 466 x 174."""
    w, h, drop = 452, 158, 5 if pressed else 0
    sh = RAISE[1]
    return g(path(box(8, 14, w - 8, h - 6, 30, 2, 0), INK, opacity=.4), face(RAISE, w, h, 26, 17, 8, pressed, 4),
             g(path(box(17, 22, w - 39, h - 57, 14, 5, .6), stroke=sh, stroke_width=5),
               path(star(60, 73, 26, .46) + ' ' + star(w - 65, 73, 26, .46), C['oxblood'][0], **O5), transform=f'translate(0 {drop})'))


def poster(tone, pressed=False):
    """A paper bill with a coloured ground for a picture, room for the name below, 182 x 180."""
    w, h, drop = 174, 168, 5 if pressed else 0
    b, s, _ = C[tone]
    return g(path(box(6, 10, w - 4, h - 6, 12, 2, 0), INK, opacity=.35), face(PAPER, w, h, 12, 9, pressed=pressed),
             g(path(box(15, 17, w - 31, h - 62, 8, 4, .5), s, **O5), path(box(17.5, 19.5, w - 40, h - 71, 7, 4, 0), b), transform=f'translate(0 {drop})'))


def ground(tone, pressed=False):
    """The poster for cash games or tournaments, 420 x 400."""
    w, h, drop = 410, 388, 5 if pressed else 0
    b, s, li = C[tone]
    rays = ' '.join(P('M', 200, 160, 'L', 200 + 400 * math.cos(a), 160 + 400 * math.sin(a), 'L', 200 + 400 * math.cos(a + .2), 160 + 400 * math.sin(a + .2), 'Z') for a in (i * math.pi / 8 for i in range(16)))
    return g(path(box(6, 10, w - 4, h - 6, 20, 2, 0), INK, opacity=.35), face(PAPER, w, h, 20, 13, 7, pressed),
             f'<clipPath id="{tone}"><path d="{box(23, 27, w - 50, h - 132, 12, 4, 0)}"/></clipPath>',
             g(path(box(20, 24, w - 42, h - 124, 14, 4, .5), s, **O7), path(box(23, 27, w - 50, h - 132, 12, 4, 0), b),
               g(path(rays, li, opacity=.28), clip_path=f'url(#{tone})'), transform=f'translate(0 {drop})'))


def ribbon():
    """For the hero's name, 400 x 84."""
    b, s, l = C['cream']
    w, cx, x, y = 330, 200, 35, 10
    return g(path(f'M{x - 30} {y + 20} H{x + 26} V{y + 72} H{x - 30} L{x - 12} {y + 46} Z M{x + w + 30} {y + 20} H{x + w - 26} V{y + 72} H{x + w + 30} L{x + w + 12} {y + 46} Z', s, **O6),
             inked(f'M{x} {y + 4} Q{cx} {y - 6} {x + w} {y + 4} V{y + 60} Q{cx} {y + 50} {x} {y + 60} Z', b, 6, 0, 3),
             path(f'M{x + 3} {y + 50} Q{cx} {y + 40} {x + w - 3} {y + 50} V{y + 57} Q{cx} {y + 47} {x + 3} {y + 57} Z', s),
             path(f'M{x + 3} {y + 7} Q{cx} {y - 3} {x + w - 3} {y + 7} V{y + 12} Q{cx} {y + 2} {x + 3} {y + 12} Z', l))


def arrow():
    """Points right, 60 x 60."""
    b, sh, li = C['cream']
    return g(inked('M8 22 H28 V8 L54 30 L28 52 V38 H8 Z', b, 5, 1, 2.5), path('M10 33 H30 V46 L47 31 L51 31 L31 48 V36 H10 Z', sh), path('M10 25 H30 V14 L34 17 V28 H10 Z', li))


def lock():
    """A padlock on what the player doesn't have, 76 x 84."""
    b, sh, li = C['brass']
    bow = 'M20 42 V26 C20 4 52 4 52 26 V42'
    return g(path(bow, stroke=INK, stroke_width=17), path(bow, stroke=C['iron'][2], stroke_width=7),
             slab(8, 36, 56, 40, 9, 'brass', 5, 4, 3), path('M36 48 a7 7 0 0 1 4 12.500 L42 68 H30 L32 60.500 A7 7 0 0 1 36 48 Z', INK))


# ---------------------------------------------------------------- the purse
def well():
    """The dark hollow behind sums and progress bars, 60 x 46; slice at 16."""
    return g(path(box(4, 4, 52, 38, 12, 2, .4), '#2B150A', stroke=INK, stroke_width=4), path('M14 39 H46', stroke='#8A5630', stroke_width=3, stroke_linecap='round'))


def level_bar():
    """What the level's counter fills up with, 32 x 25; slice at 9."""
    b, _, l = C['felt']
    return g(path(box(0, 0, 32, 25, 7, 2, 0), b), path(box(3, 2, 26, 5, 3, 2, 0), l))


def more():
    """A brass stud with a plus, 30 x 32."""
    b, _, li = C['brass']
    return g(inked(oval(15, 15, 12, 12), b, 3, .5, 2), path('M5.5 13.5 A9.5 9.5 0 0 1 24.5 13.5', stroke=li, stroke_width=2.5), path('M15 8 V22 M8 15 H22', stroke=INK, stroke_width=5))


def attention():
    """A rust-coloured seal with an exclamation mark, 46 x 46."""
    b, sh, li = C['rust']
    pts = [(23 + q * math.cos(math.radians(a)), 22 + q * math.sin(math.radians(a))) for a, q in ((i * 22.5, 19 if i % 2 else 16.5) for i in range(16))]
    return g(inked(poly(pts), b, 5, .5, 2.5), path('M10 22 C9 12 18 6 26 7 C18 10 14 16 14 24 Z', li), path('M19 11 H27 L25 25 H21 Z M20 28 H26 V34 H20 Z', C['cream'][2]))


def flag(kind):
    """A painted flag on its board, 120 x 84."""
    w, h = 108, 70
    if kind == 'GB':
        d = f'M0 0 L{w} {h} M{w} 0 L0 {h}'
        body = [path(f'M0 0 H{w} V{h} H0 Z', C['dusk'][0]), path(d, stroke=C['cream'][0], stroke_width=15), path(d, stroke=C['oxblood'][0], stroke_width=6),
                path(f'M{w / 2} 0 V{h} M0 {h / 2} H{w}', stroke=C['cream'][0], stroke_width=24), path(f'M{w / 2} 0 V{h} M0 {h / 2} H{w}', stroke=C['oxblood'][0], stroke_width=13)]
    else:
        body = [path(f'M0 0 H36 V{h} H0 Z', C['felt'][2]), path(f'M36 0 H72 V{h} H36 Z', C['cream'][0]), path(f'M72 0 H{w} V{h} H72 Z', C['oxblood'][2])]
    shape = box(0, 0, w, h, 10, 3, .6)
    return g(path(shape, INK, **O5, transform='translate(7 9)'), f'<clipPath id="cloth"><path d="{shape}"/></clipPath>',
             g(g(*body, clip_path='url(#cloth)'), path(shape, stroke=INK, stroke_width=5), transform='translate(5 5)'))


def frame(tone='brass'):
    """A frame round whatever is chosen, 96 x 96; slice at 30."""
    b, sh, li = C[tone]
    ring = lambda q, r: box(q, q, 90 - 2 * q, 90 - 2 * q, r, 3, 0)
    return g(path(ring(7, 15), stroke=INK, stroke_width=14), path(ring(7, 15), stroke=b, stroke_width=6), transform='translate(3 3)')


def picture_frame():
    """Oak with brass corners round a picture of a place, 160 x 160; slice at 56. The picture lies below, 16 from each side."""
    b, sh, li = C['oak']
    hole = 'M22 24 V132 H134 V24 Z'
    corner = lambda sx, sy, x, y: g(path('M0 0 H38 L0 38 Z', C['brass'][0], **O5), path('M4 4 H26 L22 9 H4 Z', C['brass'][2]), path('M9.5 7 a5 5 0 1 0 .1 0 Z', C['brass'][1], stroke=INK, stroke_width=3), transform=f'translate({x} {y}) scale({sx} {sy})')
    return g(path(box(6, 6, 144, 146, 14, 3, 0) + hole, INK, **O6, transform='translate(2 4)', fill_rule='evenodd'), path(box(6, 6, 144, 146, 14, 3, 0) + hole, b, **O6, fill_rule='evenodd'),
             path('M11 11 H145 V16 H16 V146 H11 Z', li), path('M139 26 V138 H24 V144 H145 V26 Z', sh),
             corner(1, 1, 8, 8), corner(-1, 1, 148, 8), corner(1, -1, 8, 150), corner(-1, -1, 148, 150))


def sliced(file, w, h, body, title, border):
    write(file, w, h, body, title)
    file.write_text(file.read_text().replace('<svg ', f'<svg data-slice="{border}" ', 1))


if __name__ == '__main__':
    out = ASSETS / 'Art/main'
    write(out / 'menu/wall.svg', 1800, TALL, wall(1800), 'Planks of the saloon')
    write(out / 'menu/back-bar.svg', 824, 708, back_bar(), 'Bottles and a mirror behind the bar')
    write(out / 'menu/doorway.svg', 500, 708, doorway(), 'The way out, in the evening')
    write(out / 'menu/door.svg', 206, 330, door(), 'Left wing of the swing doors')
    write(out / 'menu/lamplight.svg', 460, 500, lamplight(), 'Light of a lamp')
    write(out / 'menu/lamp.svg', 140, 208, lamp(), 'Lamp')
    write(out / 'menu/counter.svg', 1800, 140, counter(1800), 'The bar')
    write(out / 'menu/glass.svg', 54, 62, glass(), 'A glass')
    write(out / 'menu/fist.svg', 172, 164, fist(), 'A hand that holds cards')
    for ending, pressed in (('', False), ('-pressed', True)):
        write(out / f'button-play{ending}.svg', 466, 174, play(pressed), 'The way to the tables')
        for tone in ('felt', 'oxblood', 'dusk', 'epic'):
            write(out / f'poster-{tone}{ending}.svg', 182, 180, poster(tone, pressed), 'Bill with a picture and a name')
        for tone in ('felt', 'dusk'):
            write(out / f'game-{tone}{ending}.svg', 420, 400, ground(tone, pressed), 'Bill for a kind of game')
        write(out / f'button-small{ending}.svg', 52, 56, face(PLAIN, 52, 52, 12, 6, 4.5, pressed), 'Button for one small picture')
    write(out / 'ribbon.svg', 400, 90, ribbon(), 'Ribbon for a name')
    write(out / 'icon-arrow.svg', 60, 60, arrow(), 'Onwards')
    write(out / 'icon-lock.svg', 76, 84, lock(), 'Not yours yet')
    sliced(out / 'well.svg', 60, 46, well(), 'Counter, slice at 16', 16)
    sliced(out / 'level-ground.svg', 32, 25, path(box(0, 0, 32, 25, 7, 2, 0), '#5E3419'), 'What is left to the next level, slice at 9', 9)
    sliced(out / 'level-bar.svg', 32, 25, level_bar(), 'Progress to the next level, slice at 9', 9)
    write(out / 'more.svg', 30, 32, more(), 'The way to more of it')
    write(out / 'attention.svg', 46, 46, attention(), 'There is something to be had')
    # Other parts of the game know these icons by the names of what they stand for.
    for icon, name in (('chips', 'chipsCurrency'), ('gold', 'goldCurrency'), ('xp', 'target')):
        (out / f'{name}.svg').write_text((out / f'icon-{icon}.svg').read_text())
    write(out / 'language_GB.svg', 120, 84, flag('GB'), 'English')
    write(out / 'language_IT.svg', 120, 84, flag('IT'), 'Italian')
    sliced(out / 'frame.svg', 96, 96, frame(), 'Frame round what is chosen, slice at 30', 30)
    sliced(out / 'frame-picture.svg', 160, 160, picture_frame(), 'Frame of a picture, slice at 56', 56)
