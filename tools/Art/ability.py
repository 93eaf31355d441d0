#!/usr/bin/python3
"""Draws the button for a hero's ability: a glass that fills, with a bolt in it. All parts are 92 x 96 and lie over each other."""
from props import *

BOLT = 'M52 20 L29 49 H43 L37 70 L63 40 H48 Z'
R = 31
LIT, GOLD_ = C['brass'][2], C['brass'][0]


def rim(tone, w=5):
    return g(path(ell(47, 50, 39, 39), INK, opacity=.4, transform='translate(3 4)'), heavy(ell(46, 45, 39, 39), tone, w=w, lit=3, dark=5))


def bolt_(tone):
    return g(path(BOLT, INK, stroke=INK, stroke_width=10, stroke_linejoin='round'), path(BOLT, tone, stroke=tone, stroke_width=1.500, stroke_linejoin='round'))


def ground():
    return g(rim('leather'), path(ell(46, 45, R, R), '#2B150A', stroke=INK, stroke_width=4.500))


def fill(tone):
    """A full glass; the game shows it from below up to what is charged."""
    return path(ell(46, 45, R - 2, R - 2), tone)


def ready():
    """The whole button, lit up: the ability can be used."""
    return g(rim('leather'), path(ell(46, 45, R, R), LIT, stroke=INK, stroke_width=4.500), within(ell(46, 45, R - 2, R - 2), path(ell(42, 40, R, R), C['cream'][2], opacity=.55), path('M0 62 H92 V96 H0 Z', GOLD_)), bolt_(C['oxblood'][0]))


def off():
    b, sh, li = ('#8C7E68', '#5E5341', '#A39580')
    return g(rim((b, sh, li)), path(ell(46, 45, R, R), sh, stroke=INK, stroke_width=4.500), bolt_(li), path('M22 25 L70 65', stroke=INK, stroke_width=16, stroke_linecap='round'), path('M22 25 L70 65', stroke='#B5453A', stroke_width=7.5, stroke_linecap='round'))


def rays_():
    """Turns behind the charged button, 170 x 170."""
    out = []
    for i in range(12):
        a, r = i * 30 + 15, (72, 60)[i % 2]
        p = lambda q, k: (85 + k * math.cos(math.radians(q)), 85 + k * math.sin(math.radians(q)))
        out.append(P('M', *p(a - 11, 38), 'L', *p(a, r), 'L', *p(a + 11, 38), 'Z'))
    return path(' '.join(out), LIT, stroke=INK, stroke_width=4, stroke_linejoin='round')


def gleam():
    return g(path(arc(46, 45, 24, 192, 236), stroke='#FFF4D8', stroke_width=5, stroke_linecap='round', opacity=.8))


if __name__ == '__main__':
    for name, body, what in (('', ground(), 'the empty glass'), ('-shadow', fill('#8A5630'), 'what it will be filled to; runs ahead of the fill'), ('-fill', fill(GOLD_), 'the fill, shown from below'), ('-bolt', g(bolt_('#DEC596'), gleam()), 'the bolt over the fill'),
                             ('-charged', ready(), 'charged'), ('-off', off(), 'charged, but not usable now')):
        prop(f'ability{name}', 92, 96, body, f'Button of the ability: {what}', (46, 45))
    prop('ability-rays', 170, 170, rays_(), 'Button of the ability: turns behind it while it is charged')
    prop('abilityIcon', 100, 100, heavy('M62 10 L22 54 H45 L34 90 L78 42 H54 Z', 'brass', w=7, lit=4, dark=6), 'Ability, in the log')
