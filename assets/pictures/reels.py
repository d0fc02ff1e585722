"""the machine that deals abilities before a battle"""
from forge import *
from interface import NIGHT, SLATE, UP


def reel(on=False):
    """frame of one window; lit when its ability was taken"""
    s = Sprite("ui_reel_on" if on else "ui_reel", 4, UP)
    m, a, b = GOLD if on else SLATE, 148, 124
    for bar in ([(36 - a, -a), (a, -a), (b, -b), (24 - b, -b)], [(-a, 36 - a), (36 - a, -a), (24 - b, -b), (-b, 24 - b)],
                [(-a, 36 - a), (-b, 24 - b), (-b, b), (-a, a)]):
        s.plate(bar, m, 6, top=1.8 if on else 1.4)
        s.plate([(-x, -y) for x, y in bar], m, 6, top=1.8 if on else 1.4)
    for k in (-1, 1):                                  # pointers to the middle row
        s.plate([(k * x, y) for x, y in [(a + 4, -20), (b - 16, 0), (a + 4, 20)]][::k], CORAL if not on else IVORY, 4, top=2.2)
    return s


def drum():
    """what the signs are painted on"""
    s = Sprite("ui_drum")
    s.pad = 0
    s._grow([(-127, -127), (127, 127)])
    s.add(f'<rect x="-127" y="-127" width="254" height="254" fill="{s.linear(0, -127, 0, 127, [(0, NIGHT[0]), (.5, NIGHT[3]), (1, NIGHT[0])])}"/>')
    for y in (-127, 121):
        s.add(f'<rect x="-127" y="{y}" width="254" height="6" fill="{NIGHT[4]}" fill-opacity=".5"/>')
    return s


def shade():
    """makes a drum look round"""
    s = Sprite("ui_drum_shade")
    s.pad = 0
    s._grow([(-127, -127), (127, 127)])
    stops = [(0, INK, .95), (.2, INK, .45), (.36, INK, 0), (.64, INK, 0), (.8, INK, .45), (1, INK, .95)]
    s.add(f'<rect x="-127" y="-127" width="254" height="254" fill="{s.linear(0, -127, 0, 127, stops)}"/>')
    return s


def pointer():
    """from what is told to the window that it is about"""
    s = Sprite("ui_pointer", 4, UP)
    s.plate([(0, -20), (30, 14), (-30, 14)], GOLD, 6, top=2.2)
    return s


ALL = [reel, lambda: reel(True), drum, shade, pointer]
