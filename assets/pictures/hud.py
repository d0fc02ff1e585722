"""what frames a battle: dots of the power level, walls beside the field, darkness, icons of the counters"""
from forge import *
from interface import NIGHT, UP
import lessons, skills


def point(on=True):
    """one power level"""
    s = Sprite("hud_point_on" if on else "hud_point", 3, UP)
    if on:
        s.plate(ngon(4, 13), GOLD, 5, top=2.2)
    else:
        p = ngon(4, 12)
        s._grow(p, 4)
        s.add(f'<path d="{path(p)}" fill="{INK}" stroke="{INK}" stroke-width="7" stroke-linejoin="round"/>'
              f'<path d="{path(p)}" fill="{NIGHT[1]}" stroke="{NIGHT[4]}" stroke-width="2"/>')
    return s


def wall(side="l"):
    """beside the field on a broad screen"""
    s = Sprite(f"hud_wall_{side}", 0.1, UP)
    k = 1 if side == "l" else -1
    w, h = 240, 640
    s.pad = 0
    s._grow([(-w / 2, -h / 2), (w / 2, h / 2)])
    box = lambda a, b, c, d: [(k * a, b), (k * c, b), (k * c, d), (k * a, d)]
    s.paint(box(-w / 2, -h / 2, w / 2, h / 2), NIGHT[0])
    s.paint(box(-w / 2, -h / 2, w / 2 - 12, h / 2), NIGHT[1])
    for y in (-h / 2, 0):                              # two plates, one above the other, with a seam between
        p = [(-w / 2 - 40, y + 5), (w / 2 - 46, y + 5), (w / 2 - 22, y + 29), (w / 2 - 22, y + h / 2 - 5), (-w / 2 - 40, y + h / 2 - 5)]
        p = [(k * a, b) for a, b in p]
        s.add(f'<path d="{path(p)}" fill="{NIGHT[2]}" stroke="{NIGHT[0]}" stroke-width="4"/>')
        q = [(k * (w / 2 - 46), y + 7), (k * (w / 2 - 24), y + 29), (k * (w / 2 - 24), y + h / 2 - 7)]
        s.add(f'<path d="{path(q, False)}" fill="none" stroke="{NIGHT[3]}" stroke-width="5"/>')
        for i in range(3):
            s.paint([(k * a, b) for a, b in [(w / 2 - 60, y + 120 + i * 26), (w / 2 - 100, y + 120 + i * 26), (w / 2 - 108, y + 132 + i * 26), (w / 2 - 68, y + 132 + i * 26)]], NIGHT[1])
    s.paint(box(w / 2 - 12, -h / 2, w / 2 - 6, h / 2), NIGHT[4])
    return s


def edge():
    """light or shade that comes from one side; the bright end lies above"""
    s = Sprite("fx_edge")
    s.pad = 0
    s._grow([(-8, -64), (8, 64)])
    s.add(f'<rect x="-8" y="-64" width="16" height="128" fill="{s.linear(0, -64, 0, 64, [(0, "#fff", .9), (.3, "#fff", .42), (.65, "#fff", .1), (1, "#fff", 0)])}"/>')
    return s


def night():
    """darkness round a lamp; drawn many times larger"""
    s = Sprite("fx_night")
    s.pad = 0
    s._grow([(-110, -110), (110, 110)])
    lamp = s.radial(0, 0, 110, [(0, "#fff", 0), (.09, "#fff", .05), (.15, "#fff", .45), (.21, "#fff", .86), (.27, "#fff", .95), (1, "#fff", .95)])
    s.add(f'<rect x="-110" y="-110" width="220" height="220" fill="{lamp}"/>')
    return s


def pause():
    s = Sprite("icon_pause", 3.5, UP)
    s.plate([(7, -20, 2), (20, -20, 2), (20, 20, 2), (7, 20, 2)], IVORY, 2, both=True, top=3)
    return s


def crate():
    """supplies to collect"""
    s = Sprite("icon_crate", 5)
    s.plate([(-40, -30), (-30, -40), (40, -40), (40, 30), (30, 40), (-40, 40)], JADE, 8)
    s.plate([(-12, -40), (12, -40), (12, 40), (-12, 40)], IVORY, 5, top=1.8)
    s.plate([(-22, -14, 4), (22, -14, 4), (22, 14, 4), (-22, 14, 4)], COAL, 5)
    s.strip([(-10, 0), (10, 0)], MINT_GLOW, 6)
    return s


def elite():
    """the enemies that a hunt is about"""
    s = Sprite("icon_elite", 5)
    s.plate([(14, -10), (46, -26), (40, 22), (16, 40), (8, 20)], RUST, 7, both=True)
    s.plate([(-24, -14), (24, -14), (26, 16), (0, 42), (-26, 16)], RUST, 9)
    s.eye(0, 8, 13, RUST)
    s.plate([(-30, -18), (-36, -46), (-16, -32), (0, -52), (16, -32), (36, -46), (30, -18)], GOLD, 6)
    return s


ALL = [point, lambda: point(False), wall, lambda: wall("r"), edge, night, pause, crate, elite] + skills.ALL + lessons.ALL
