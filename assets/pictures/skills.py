"""the battle's own controls: frames of skills and of running times, and what each drone can do"""
from forge import *
from interface import BUTTONS, NIGHT, UP
from icons import CYAN, new


def frame(kind="blue"):
    """round a skill; its colour tells whose it is"""
    s = Sprite(f"hud_skill_{kind}", 3.5, UP)
    ground = ngon(8, 67, start=22.5)
    s._grow(ground, 2)
    s.add(f'<path d="{path(ground)}" fill="{INK}" fill-opacity=".6"/>')
    s.plate(ngon(8, 60, start=22.5), BUTTONS[kind], 7, top=1.6)
    hole = ngon(8, 46, start=22.5)
    s.add(f'<path d="{path(hole)}" fill="{s.radial(0, -8, 52, [(0, mix(BUTTONS[kind][1], NIGHT[1], .45)), (1, NIGHT[1])])}" stroke="{INK}" stroke-width="3"/>')
    return s


def shape(name, r, hole=0):
    """white, to be tinted and swept round"""
    s = Sprite(name)
    outer = ngon(8, r, start=22.5)
    s._grow(outer)
    rim = path(outer) + (path(ngon(8, hole, start=22.5)[::-1]) if hole else "")
    s.add(f'<path d="{rim}" fill="#fff"/>')
    return s


def timer():
    """ground of a running time"""
    s = Sprite("hud_timer", 3, UP)
    p = ngon(8, 49, start=22.5)
    s._grow(p, 3)
    s.add(f'<path d="{path(p)}" fill="{INK}" fill-opacity=".78" stroke="{INK}" stroke-width="6" stroke-linejoin="round"/>'
          f'<path d="{path(ngon(8, 44, start=22.5))}" fill="none" stroke="{NIGHT[3]}" stroke-width="8"/>')
    return s


def dart(s, x, y, h, mat, angle=0, w=9):
    s.plate(turn([(x, y - h), (x + w, y - h * .45), (x + w * .7, y + h * .6), (x - w * .7, y + h * .6), (x - w, y - h * .45)], angle, x, y), mat, 99)


def beam(s, a, b, glow, w):
    s._grow([a, b], w * 1.1)
    s.strip([a, b], glow, w)


def stream():
    s = new("drone_skill_1")
    for x, y in ((-30, 14), (30, 14), (0, -4)):
        beam(s, (x, y + 20), (x, y + 36), CYAN_GLOW, 7)
        dart(s, x, y, 36, CYAN, w=12)
    return s


def guard():
    s = new("drone_skill_2")
    for a in range(0, 360, 90):
        s.plate(turn([(-26, -50), (26, -50), (18, -36), (-18, -36)], a), IVORY, 5)
    s.plate(turn([(0, -22), (22, 0), (0, 22), (-22, 0)], 0), AZURE, 7)
    s.core(0, 0, 9, CYAN_GLOW)
    return s


def fountain():
    s = new("drone_skill_3")
    s.plate([(-48, 34), (48, 34), (38, 50), (-38, 50)], COAL, 5)
    for x, y in ((-30, 2), (0, -16), (30, 8)):
        dart(s, x, y, 34, GOLD, w=11)
    return s


def battery():
    s = new("drone_skill_4")
    for x in (-34, 0, 34):
        beam(s, (x, -44), (x, 18), MINT_GLOW, 9)
        s.plate([(x - 14, 20), (x + 14, 20), (x + 10, 48), (x - 10, 48)], JADE, 6)
    return s


def fan():
    s = new("drone_skill_5")
    for a in (-60, 60, -30, 30, 0):
        p = turn([(0, -58), (9, -34), (6, 0), (-6, 0), (-9, -34)], a)
        s.plate(move(p, 0, 26), VIOLET if a % 60 else IVORY, 99)
    s.core(0, 32, 13, LILAC_GLOW, socket=COAL)
    return s


def splinters():
    s = new("drone_skill_6")
    for a in range(30, 360, 60):
        s.plate(turn([(0, -54), (9, -38), (0, -32), (-9, -38)], a), GOLD, 99)
    s.plate(ngon(8, 27, start=22.5), CORAL, 8)
    s.core(0, 0, 11, GOLD_GLOW, socket=COAL)
    return s


def carousel():
    s = new("drone_skill_7")
    for a in range(0, 360, 120):
        s.plate(turn([(-8, -54), (14, -48), (26, -28), (10, -32), (-12, -34)], a), CYAN, 7)
    s.plate([(0, -26), (22, 16), (0, 8), (-22, 16)], IVORY, 7)
    return s


def blast():
    s = new("drone_skill_8")
    s.plate(ngon(8, 54, r2=30), CORAL, 99)
    s.plate(ngon(8, 32, start=-67.5, r2=18), GOLD, 99)
    s.core(0, 0, 9, GOLD_GLOW)
    return s


def scissors():
    s = new("drone_skill_9")
    for k in (-1, 1):
        beam(s, (k * 34, 30), (k * -34, -44), LILAC_GLOW, 9)
    for k in (-1, 1):
        s.plate(move(turn([(-15, -14), (15, -14), (11, 18), (-11, 18)], k * -41), k * 36, 34), VIOLET, 6)
    return s


def swarm():
    s = new("drone_skill_10")
    for i, y in enumerate((30, 2, -26)):
        for x in ((-26, 26) if i % 2 else (-44, 0, 44) if i == 0 else (0,)):
            s.plate([(x, y - 20), (x + 17, y + 8), (x, y + 1), (x - 17, y + 8)], (JADE, CYAN, IVORY)[i], 6)
    return s


def bloom():
    s = new("drone_skill_11")
    for a in (-75, 75, -38, 38, 0):
        s.plate(move(turn([(0, -66), (13, -50), (0, -30), (-13, -50)], a), 0, 26), GOLD if a % 75 else CORAL, 99)
    s.plate([(0, -8), (20, 30), (0, 22), (-20, 30)], IVORY, 7)
    return s


def sentinel():
    s = new("drone_skill_12")
    s.plate([(20, -34), (50, -12), (44, 30), (30, 8), (14, 4)], AZURE, 7, both=True)
    s.plate([(0, -52), (22, -22), (16, 34), (0, 50), (-16, 34), (-22, -22)], IVORY, 9)
    s.core(0, -4, 12, CYAN_GLOW, socket=GOLD)
    return s


ALL = ([lambda k=k: frame(k) for k in ("blue", "violet", "gold", "green")]
       + [lambda: shape("hud_skill_shade", 47), lambda: shape("hud_skill_rim", 60, 49), timer, lambda: shape("hud_timer_rim", 48, 39)]
       + [stream, guard, fountain, battery, fan, splinters, carousel, blast, scissors, swarm, bloom, sentinel])
