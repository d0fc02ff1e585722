#!/usr/bin/env python3
"""draw.py RECIPES OUT   draws all pictures as PNG into OUT, only those whose SVG has changed, and writes
OUT/list.txt   pages that it belongs to, with what it lies there, name, zoom, width, height, pivot from the lower left corner,
               border at the sides and above and below, whether it loops
OUT/rigs.txt   figure, name of the part, its picture, x, y, depth, turn"""
import concurrent.futures, os, re, subprocess, sys

recipes, out = sys.argv[1:3]
sys.path.insert(0, recipes)
sys.dont_write_bytecode = True
import make

os.makedirs(out, exist_ok=True)
lines, todo, kept = [], [], set()
for family, (group, zoom, pictures) in enumerate(make.groups()):
    for p in pictures:
        svg, base = f"<!-- drawn at {zoom} -->{p.svg()}", os.path.join(out, p.name)
        if p.name + ".svg" in kept:
            sys.exit(f"There are two pictures named {p.name}.")
        x, y, w, h = (float(v) for v in re.search(r'viewBox="([^"]+)"', svg).group(1).split())
        lines.append(f"{make.pages_of(group, p.name)} {family} {p.name} {zoom} {w:g} {h:g} {-x:g} {h + y:g} "
                     f"{p.border[0]} {p.border[1]} {int(getattr(p, 'loops', False))}\n")
        kept |= {p.name + ".svg", p.name + ".png"}
        if not os.path.exists(base + ".png") or not os.path.exists(base + ".svg") or open(base + ".svg").read() != svg:
            todo.append((svg, base, zoom))


def draw(job):
    svg, base, zoom = job
    if os.path.exists(base + ".svg"):
        os.remove(base + ".svg")                    # an interrupted build must not take a half drawn picture for done
    subprocess.run(["rsvg-convert", "-z", str(zoom), "-o", base + ".png"], input=svg.encode(), check=True)
    open(base + ".svg", "w").write(svg)


with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
    list(pool.map(draw, sorted(todo, key=lambda job: -len(job[0]))))
for name in os.listdir(out):
    if name.endswith((".svg", ".png")) and name not in kept:
        os.remove(os.path.join(out, name))
open(os.path.join(out, "list.txt"), "w").writelines(lines)
with open(os.path.join(out, "rigs.txt"), "w") as f:
    for figure, parts in make.rigs().items():
        f.writelines(f"{figure} {p['name']} {p['part']} {p['x']} {p['y']} {p['depth']} {p['turn']}\n" for p in parts)
print(f"{len(todo)} of {len(lines)} pictures drawn")
