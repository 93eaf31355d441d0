#!/usr/bin/python3
"""Draws the map of all areas on four sheets of paper that lie side by side, 1363 x 768 each; one road leads through all of them."""
from kit import *
import places as p

W, H = 1363, 768
ROAD = 392                      # where the road goes from sheet to sheet
PAPER, FOLD, LINES, SEPIA = '#E9D3A2', '#D6BA83', '#C79F62', '#8A5B30'
WATER = ('#8FA99B', '#7B968A')


def ground(seed):
    """Stained paper with hills drawn in thin lines."""
    r = random.Random(seed)
    stains = [path(p.oval(r.uniform(0, W), r.uniform(0, H), q, q * r.uniform(.5, .8)), FOLD, opacity=.45) for q in [r.uniform(60, 190) for _ in range(7)]]
    hills = []
    for _ in range(26):
        x, y, w = r.uniform(20, W - 130), r.uniform(90, H - 40), r.uniform(46, 100)
        if abs(y - ROAD) > 60:
            hills.append(P('M', x, y, 'q', w * .3, -w * .42, w * .5, -w * .4, 't', w * .5, w * .4, 'M', x + w * .55, y - w * .3, 'l', w * .1, w * .2))
    return g(path(f'M0 0 H{W} V{H} H0 Z', PAPER), *stains, path(' '.join(hills), stroke=LINES, stroke_width=3.5, stroke_linecap='round'),
             path(f'M0 0 H7 V{H} H0 Z', FOLD), path(f'M{W - 5} 0 H{W} V{H} H{W - 5} Z', '#F3E2B8'))


def road(*bends):
    """A dashed road across the sheet. Each bend is the road's distance below the height ROAD."""
    step = W / (len(bends) + 1)
    pts = [(0, ROAD)] + [((i + 1) * step, ROAD + b) for i, b in enumerate(bends)] + [(W, ROAD)]
    d = P('M', *pts[0]) + ' ' + ' '.join(P('C', a[0] + step / 2, a[1], b[0] - step / 2, b[1], *b) for a, b in zip(pts, pts[1:]))
    return g(path(d, stroke=FOLD, stroke_width=26, stroke_linecap='butt'), path(d, stroke='#8E2A22', stroke_width=8, stroke_dasharray='26 17'))


def medal(picture, name):
    """An area's picture in an oval wooden frame."""
    rim = p.oval(0, 0, 262, 172)
    return g(path(rim, INK, opacity=.3, transform='translate(6 10)'), path(p.oval(0, 0, 274, 184), C['oak'][0], **p.O(6)), path(arc(0, 0, 267, 175, 285, 177), stroke=C['oak'][2], stroke_width=6),
             f'<clipPath id="{name}"><path d="{rim}"/></clipPath>',
             g(g(picture, transform='translate(-288 -166) scale(.6)'), clip_path=f'url(#{name})'), path(rim, stroke=INK, stroke_width=6), transform=f'translate({W / 2:.1f} 292)')


def compass(x, y, k=1):
    ray = lambda a, q, t: path('M0 -{0} L9 -9 L0 0 L-9 -9 Z'.format(q), t, transform=f'rotate({a})', stroke=SEPIA, stroke_width=3, stroke_linejoin='round')
    return g(path(p.oval(0, 0, 46, 46), stroke=SEPIA, stroke_width=4), path(p.oval(0, 0, 38, 38), stroke=SEPIA, stroke_width=2), *[ray(a, 40, FOLD) for a in (45, 135, 225, 315)],
             *[ray(a, 62, '#8E2A22' if a == 0 else SEPIA) for a in (90, 180, 270, 0)], text_mid('N', 0, -80, 34, SEPIA, 'Title'), transform=f'translate({x} {y}) scale({k})')


def river(x):
    """Comes down from the north and goes on to the south."""
    bank = P('M', x - 46, 0, 'C', x - 120, 190, x + 60, 330, x - 20, 470, 'S', x - 120, 640, x - 50, H, 'H', x + 66, 'C', x - 10, 650, x + 30, 570, x + 84, 470, 'S', x + 10, 200, x + 50, 0, 'Z')
    waves = ' '.join(P('M', x + dx, y, 'q', 12, -8, 24, 0, 't', 24, 0) for dx, y in ((-26, 60), (-20, 150), (10, 240), (16, 330), (8, 560), (-14, 640), (-8, 720)))
    return g(path(bank, WATER[0], stroke=SEPIA, stroke_width=5), path(waves, stroke=WATER[1], stroke_width=5, stroke_linecap='round'))


def rails(y):
    """The railway on the Posh sheet, with a red buffer stop on the left."""
    ties = ' '.join(f'M{x} {y - 15} V{y + 15}' for x in range(150, W, 30))
    return g(path(ties, stroke=SEPIA, stroke_width=7), path(f'M136 {y - 8} H{W} M136 {y + 8} H{W}', stroke=INK, stroke_width=4), path(f'M124 {y - 20} H138 V{y + 20} H124 Z', C['oxblood'][0], **p.O(4.5)))


def bridge(x, y):
    return g(path(f'M{x - 84} {y - 24} H{x + 84} V{y + 24} H{x - 84} Z', C['oak'][0], **p.O(5)), path(' '.join(f'M{v} {y - 22} V{y + 22}' for v in range(x - 66, x + 80, 18)), stroke=C['oak'][1], stroke_width=4),
             path(f'M{x - 92} {y - 26} H{x + 92} M{x - 92} {y + 26} H{x + 92}', stroke=INK, stroke_width=9, stroke_linecap='round'))


# What each sheet shows. Leave room for the tables' signs, which the game puts beside and below the oval picture.
SHEETS = {
    'Outdoor': lambda: (p.mesa(310, 744, 130, 76, ('#C58A5E', '#A86E48')), p.mesa(1010, 744, 170, 100, ('#C58A5E', '#A86E48')), road(40, -30, 60, 20), compass(130, 706, .62),
                        medal(p.outdoor_picture(), 'outdoor'), p.at(1290, 700, p.cactus(), k=.7), p.at(1236, 712, p.tuft(), k=.7), p.at(420, 736, p.rock(), k=.8), p.at(58, 300, p.cactus(), k=.5)),
    'Saloon': lambda: (road(-40, 50, -20, 30), medal(p.saloon_picture(), 'saloon'), p.at(240, 690, p.wheel(48)), p.at(334, 726, p.barrel(), k=.7), p.at(1030, 716, p.barrel(), k=.7), p.at(1110, 726, p.stool(), k=.8),
                       p.at(56, 300, p.cactus(), k=.5), p.at(1310, 700, p.tuft(), k=.9)),
    'Boat': lambda: (river(1266), road(50, -40, 30, 0), bridge(1266, ROAD), medal(p.boat_picture(), 'boat'), p.at(230, 714, p.rope(), k=.9), p.at(350, 690, p.life_ring(44)), p.at(1020, 716, p.bollard(), k=.8)),
    'Posh': lambda: (rails(734), road(-30, 60, -50, 0), medal(p.posh_picture(), 'posh'), p.at(54, 330, p.palm(), k=.52), p.at(1309, 330, p.palm(), k=.52, flip=True)),
}

if __name__ == '__main__':
    for seed, (name, things) in enumerate(SHEETS.items()):
        write(ASSETS / f'Art/main/map/{name}.svg', W, H, g(ground(seed), *things()), f'The map of the areas, sheet {seed + 1}')
