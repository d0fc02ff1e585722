"""the bosses' figures: each is a file of its own in figures/, with its pieces in ALL and how they hang together in RIGS"""
import importlib, os, sys

_folder = os.path.join(os.path.dirname(os.path.abspath(__file__)), "figures")
sys.path.append(_folder)
FIGURES = [importlib.import_module(file[:-3]) for file in sorted(os.listdir(_folder)) if file.endswith(".py")]


def rigs():
    return {name: parts for figure in FIGURES for name, parts in getattr(figure, "RIGS", {}).items()}
