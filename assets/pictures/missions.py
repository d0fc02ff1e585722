"""whom the missions of branch stages are about"""
from forge import *


def marshal():
    """the leader of a hunted pack: pincers and a crown"""
    s = Sprite("enemy_rust_marshal")
    s.plate([(30, -44), (54, -58), (60, -28), (36, -16)], COAL, 5, both=True)
    s.plate([(26, -14), (78, -44), (92, -2), (74, 46), (40, 66), (62, 26), (52, 6), (30, 16)], RUST, 8, both=True)
    s.plate([(66, -30), (82, -4), (72, 24), (62, 2)], GOLD, 5, both=True)
    s.plate([(-38, -34), (38, -34), (48, 2), (30, 44), (0, 62), (-30, 44), (-48, 2)], RUST, 11)
    s.vents(0, 34, 26, 9, 2, RUST)
    s.eye(15, 2, 9.5, RUST, both=True)
    s.plate([(-46, -26), (-54, -66), (-26, -46), (0, -78), (26, -46), (54, -66), (46, -26), (0, -16)], GOLD, 7)
    s.core(0, -38, 7, CYAN_GLOW)
    return s


def ram():
    """has no gun but its head"""
    s = Sprite("enemy_rust_ram")
    s.plate([(10, -40), (26, -46), (30, -18), (16, -12)], COAL, 5, both=True)
    s.plate([(-24, -26), (24, -26), (34, 2), (22, 22), (-22, 22), (-34, 2)], RUST, 8)
    s.eye(11, 0, 6.5, RUST, both=True)
    s.plate([(-36, 16), (-20, 12), (0, 18), (20, 12), (36, 16), (26, 36), (0, 50), (-26, 36)], BONE, 8)
    return s


def freighter():
    """the ship that is escorted"""
    s = Sprite("escort_freighter", 5)
    s.plate([(26, 112), (60, 112), (55, 148), (31, 148)], COAL, 6, both=True)
    s.plate([(54, -62), (100, -20), (112, 62), (92, 112), (56, 104)], STEEL, 9, both=True)
    s.plate([(72, -18), (94, 8), (100, 56), (76, 62)], JADE, 6, both=True)
    s.plate([(-28, -156), (28, -156), (58, -106), (64, 98), (44, 126), (-44, 126), (-64, 98), (-58, -106)], IVORY, 12)
    for i, y in enumerate((-34, 20, 74)):
        s.plate([(-42, y - 22), (42, y - 22), (42, y + 22), (-42, y + 22)], (GOLD, AZURE, GOLD)[i], 7)
        s.seam([(0, y - 20), (0, y + 20)], COAL)
    s.plate([(-22, -132), (22, -132), (34, -92), (20, -72), (-20, -72), (-34, -92)], COAL, 6)
    s.core(0, -100, 13, CYAN_GLOW)
    return s


ALL = [marshal, ram, freighter]
