"""the hand that shows what to do; its pivot is the fingertip"""
from forge import *


def hand(fingers=1):
    s = Sprite("hint_hand" if fingers == 1 else "hint_two_fingers", 5)
    s.plate([(-18, 150), (52, 150), (58, 204), (-24, 204)], AZURE, 8)                                             # cuff
    s.plate([(-16, 6, 13), (12, 6, 13), (16, 72), (-12, 72)], PEARL, 7)                                           # forefinger
    if fingers == 2:
        s.plate([(20, -8, 13), (46, 0, 13), (42, 72), (12, 72)], PEARL, 7)
    else:
        s.plate([(14, 56, 12), (38, 58, 12), (38, 96), (12, 92)], PEARL, 6)
    s.plate([(38, 62, 12), (60, 68, 12), (60, 104), (36, 100)], PEARL, 6)
    s.plate([(-52, 74, 10), (-34, 62, 10), (-8, 96), (-14, 128)], PEARL, 7)                                       # thumb
    s.plate([(-14, 68), (16, 66), (60, 78), (66, 112), (52, 158), (-16, 158), (-30, 122)], PEARL, 9)              # palm
    s.plate([(0, 96), (44, 100), (40, 128), (6, 130)], AZURE, 7)
    s.core(22, 114, 8, CYAN_GLOW)
    return s


ALL = [hand, lambda: hand(2)]
