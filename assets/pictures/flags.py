"""flags, named by lower-case country code, in a field of 96 x 64: flat cloth in the house shape, no more detail than 40 px can show"""
from forge import *
from interface import UP, cut

W, H = 96, 64
RED, BLUE, GREEN, YELLOW, WHITE, BLACK = "#e0343f", "#2450b8", "#12935a", "#ffc928", "#f6f8ff", "#23222e"


def flag(code, *shapes):
    s = Sprite("flag_" + code, 4, UP)
    p = rounded(cut(W, H, 14, 4))
    s._grow(p, 4)
    s.under.append(path(p))
    s.defs.append(f'<clipPath id="{s.name}-cloth"><path d="{path(p)}"/></clipPath>')
    s.add(f'<g clip-path="url(#{s.name}-cloth)">{"".join(shapes)}'
          f'<path d="M-48-32H48V-26H-48Z" fill="#fff" fill-opacity=".3"/><path d="M-48 24H48V32H-48Z" fill="{INK}" fill-opacity=".25"/></g>')
    return s


def shape(points, colour):
    return f'<path d="{path(points)}" fill="{colour}"/>'


def disc(r, colour, x=0, y=0):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{colour}"/>'


def star(r, colour, x=0, y=0, start=-90):
    return shape(ngon(5, r, x, y, start, r * .4), colour)


def bands(*colours, upright=False, shares=None):
    shares = shares or [1] * len(colours)
    out, at, whole = "", 0, sum(shares)
    for colour, share in zip(colours, shares):
        a, b = at / whole - .5, (at + share) / whole - .5
        at += share
        x0, x1, y0, y1 = (a * W, b * W, -H / 2, H / 2) if upright else (-W / 2, W / 2, a * H, b * H)
        out += shape([(x0, y0), (x1, y0), (x1, y1), (x0, y1)], colour)
    return out


def cross(width, colour, slant=False):
    line = "M-48-32L48 32M48-32L-48 32" if slant else "M0-32V32M-48 0H48"
    return f'<path d="{line}" stroke="{colour}" stroke-width="{width}"/>'


def bars(x, y, turned):
    lines = "".join(f'<path d="M-8 {k}H8" stroke="{BLACK}" stroke-width="3"/>' for k in (-5, 0, 5))
    return f'<g transform="translate({x} {y}) rotate({turned})">{lines}</g>'


FLAGS = {
    "gb": (bands(BLUE), cross(15, WHITE, True), cross(5, RED, True), cross(22, WHITE), cross(12, RED)),
    "vn": (bands(RED), star(22, YELLOW, 0, 2)),
    "ru": (bands(WHITE, BLUE, RED),),
    "es": (bands(RED, YELLOW, RED, shares=(1, 2, 1)), shape(cut(13, 16, 4, x=-20), RED), shape(cut(6, 9, 2, x=-20), WHITE)),
    "fr": (bands(BLUE, WHITE, RED, upright=True),),
    "pt": (bands(GREEN, RED, upright=True, shares=(2, 3)), disc(15, YELLOW, -10), shape(cut(14, 17, 4, x=-10), WHITE),
           shape(cut(6, 9, 2, x=-10), BLUE)),
    "ae": (bands(GREEN, WHITE, BLACK), shape([(-48, -32), (-24, -32), (-24, 32), (-48, 32)], RED)),
    "id": (bands(RED, WHITE),),
    "th": (bands(RED, WHITE, BLUE, WHITE, RED, shares=(1, 1, 2, 1, 1)),),
    "ro": (bands(BLUE, YELLOW, RED, upright=True),),
    "it": (bands(GREEN, WHITE, RED, upright=True),),
    "jp": (bands(WHITE), disc(18, RED)),
    "de": (bands(BLACK, RED, YELLOW),),
    "cz": (bands(WHITE, RED), shape([(-48, -32), (0, 0), (-48, 32)], BLUE)),
    "nl": (bands(RED, WHITE, BLUE),),
    "rs": (bands(RED, BLUE, WHITE), shape(cut(22, 30, 6, x=-14), WHITE), shape(cut(16, 24, 5, x=-14), RED),
           shape(ngon(4, 8, -14, 0, 0), WHITE)),
    "kr": (bands(WHITE), disc(16, RED), f'<path d="M-16 0A16 16 0 0 0 16 0A8 8 0 0 0 0 0A8 8 0 0 1-16 0Z" fill="{BLUE}"/>',
           bars(-31, -17, -56), bars(31, 17, -56), bars(31, -17, 56), bars(-31, 17, 56)),
    "tr": (bands(RED), disc(18, WHITE, -10), disc(14, RED, -5), star(9, WHITE, 15, 0, -54)),
    "cn": (bands(RED), star(13, YELLOW, -28, -8),
           *(star(4.6, YELLOW, x, y, a) for x, y, a in ((-8, -22, -60), (0, -12, -90), (0, 0, -70), (-8, 10, -90)))),
}
ALL = [lambda code=code, shapes=shapes: flag(code, *shapes) for code, shapes in FLAGS.items()]
