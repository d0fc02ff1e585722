"""what full boards share, and no battle shows"""
from interface import *


def fade():
    """a list goes on below it; the engine gives it the colour of the ground"""
    s = Sprite("ui_fade")
    s.pad = 0
    s._grow([(-8, -35), (8, 35)])
    s.add(f'<rect x="-8" y="-35" width="16" height="70" fill="{s.linear(0, -35, 0, 35, [(0, "#ffffff", 0), (1, "#ffffff", .95)])}"/>')
    return s


ALL = [fade]
