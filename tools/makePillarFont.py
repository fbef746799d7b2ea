"""
Makes app/core/theme/pillars.woff2: of the serif type what people see first, so that no chart waits for the rest.
Run it with `python3 tools/makePillarFont.py`; Debian has what it needs in python3-fonttools and python3-brotli.
"""
from pathlib import Path

from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont

NAME = "Tesmir"
SIGNS = "甲乙丙丁戊己庚辛壬癸子丑寅卯辰巳午未申酉戌亥"
TITLES = "八字紫微政余餘奇门門智能古籍参參考"
# How wide letters are between two weights stands in the outlines too, and nothing here is written downwards.
UNUSED = ["HVAR", "MVAR", "VVAR", "STAT", "BASE", "GSUB", "vhea", "vmtx"]


def only(text, path):
    font = TTFont(path)
    subsetter = Subsetter(Options(layout_features=["kern"], drop_tables=UNUSED))
    subsetter.populate(text=text)
    subsetter.subset(font)
    return font


pieces = Path("node_modules/@fontsource-variable/noto-serif-sc/files")
whole = only(NAME, pieces / "noto-serif-sc-latin-wght-normal.woff2")
for path in pieces.glob("*-[0-9]*-wght-normal.woff2"):
    piece = only(SIGNS + TITLES, path)
    for code, glyph in (piece.getBestCmap() or {}).items():
        whole["glyf"][glyph] = piece["glyf"][glyph]
        whole["hmtx"][glyph] = piece["hmtx"][glyph]
        whole["gvar"].variations[glyph] = piece["gvar"].variations[glyph]
        for table in whole["cmap"].tables:
            table.cmap[code] = glyph

assert set(map(ord, NAME + SIGNS + TITLES)) <= set(whole.getBestCmap())
whole.flavor = "woff2"
whole.save("app/core/theme/pillars.woff2")
