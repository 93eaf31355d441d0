#!/usr/bin/python3
"""Draws what the choice of heroes and the menu of their sayings need: the case for the medallions, straps, and things to say."""
from brush import *
from menu import sliced

OUT = ASSETS / 'Art/main'


def case():
    """A long case lined with felt, 240 x 172; slice at 44. Its lower edge lies below the screen."""
    o, sh, li = C['oak']
    f, fsh, fli = C['felt']
    inner = box(20, 24, 200, 170, 16, 3, .4)
    return g(path('M-9 12 H249 V190 H-9 Z', INK, opacity=.35, transform='translate(0 -9)'), path('M-9 6 H249 V190 H-9 Z', o, stroke=INK, stroke_width=6), path('M-9 9 H249 V15 H-9 Z', li), path(inner, '#0F3B35', stroke=INK, stroke_width=5), within(inner, path(inner, fsh, transform='translate(0 9)'), path(box(20, 58, 200, 170, 16, 3, 0), f)))


def strap():
    """Holds a board on the beam, 24 x 70."""
    ls, ll = C['leather'][1:]
    return g(path(box(3, 2, 18, 64, 5, 2, 0), ls, stroke=INK, stroke_width=4), path('M6 6 h4 v44 h-4 Z', ll), path(ell(12, 56, 4, 4), C['brass'][0], stroke=INK, stroke_width=3))


def sayings():
    """Something to say, 100 x 100."""
    b, sh, li = C['cream']
    d = 'M24 12 H78 Q92 12 92 26 V52 Q92 66 78 66 H52 L30 88 L32 66 H24 Q10 66 10 52 V26 Q10 12 24 12 Z'
    return g(path(d, INK, stroke=INK, stroke_width=6, stroke_linejoin='round', transform='translate(1 2.5)'), within(d, path(d, b), path('M0 56 H100 V100 H0 Z', sh), path('M0 0 H100 V18 H0 Z', li)), path(d, stroke=INK, stroke_width=6, stroke_linejoin='round'),
             path('M28 32 H74 M28 46 H58', stroke=INK, stroke_width=7, stroke_linecap='round'))


def saying(tone, w=120):
    """A saying that can be dragged, 120 x 64; slice at 26. The tail points to whoever says it."""
    b, sh, li = C[tone]
    d = f'M26 4 H{w - 20} Q{w - 6} 4 {w - 6} 18 V37 Q{w - 6} 51 {w - 20} 51 H32 L5 59 Q12 50 12 41 V18 Q12 4 26 4 Z'
    return g(path(d, INK, stroke=INK, stroke_width=5, stroke_linejoin='round', transform='translate(1 3)'), within(d, path(d, b), path(f'M-9 44 H{w + 10} V70 H-9 Z', sh), path(f'M-9 0 H{w + 10} V9 H-9 Z', li)), path(d, stroke=INK, stroke_width=5, stroke_linejoin='round'))


def place():
    """Where a saying can go, 120 x 64; slice at 26."""
    return g(path(box(8, 5, 105, 49, 14, 3, .3), '#2B150A', stroke=INK, stroke_width=4), path('M24 51 H97', stroke='#8A5630', stroke_width=3, stroke_linecap='round'))


def free(w=326):
    """The edge of a place that is still free, 326 x 64: dashes can't be stretched."""
    return path(box(16, 10, w - 34, 38, 11, 2, 0), stroke=C['brass'][2], stroke_width=4, stroke_dasharray='12 9', stroke_linecap='round')


def grip():
    """Six rivets: this can be dragged, 20 x 30."""
    return path(' '.join(ell(x, y, 2.8, 2.8) for x in (6, 14) for y in (6, 15, 24)), C['cream'][1], stroke='#B98A50', stroke_width=1.500)


if __name__ == '__main__':
    sliced(OUT / 'hero-case.svg', 240, 172, case(), 'Case for the medallions of the heroes, slice at 44', 44)
    write(OUT / 'strap.svg', 24, 70, strap(), 'Strap that holds a board on the beam')
    write(OUT / 'icon-sayings.svg', 100, 100, sayings(), 'Icon, things to say')
    sliced(OUT / 'saying.svg', 120, 64, saying('cream'), 'Something to say, slice at 26', 26)
    sliced(OUT / 'saying-locked.svg', 120, 64, saying('common'), 'Something to say that is not bought yet, slice at 26', 26)
    sliced(OUT / 'saying-place.svg', 120, 64, place(), 'Where something to say can go, slice at 26', 26)
    write(OUT / 'grip.svg', 20, 30, grip(), 'Can be dragged')
    write(OUT / 'saying-free.svg', 326, 64, free(), 'Edge of a free place for something to say')
