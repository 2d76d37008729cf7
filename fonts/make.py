#!/usr/bin/python3
"""Makes the letters of Japanese, Korean, Chinese and Thai anew, for instance when a text uses a character that they lack.

Needs Debian 12 with the package python3-fonttools:

    apt-get update && apt-get install --no-install-recommends python3-fonttools
    fonts/make.py

It downloads the fonts named below without installing them, and keeps the characters that the language's texts use beside those of its national character
set. So a new text hardly ever needs another run, and what a player types looks like the rest.
"""

import subprocess
import sys
import tempfile
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTFont

PACKAGES = ["fonts-noto-cjk", "fonts-noto-cjk-extra", "fonts-noto-core", "fonts-noto-extra"]
FACES = {"Medium": "Sans{}-Medium", "Bold": "Sans{}-Bold", "Title": "Serif{}-Bold"}

# The place of each language's forms in the collections of Noto CJK.
FORMS = {"ja-JP": 0, "ko": 1, "zh": 2, "zh-TW": 3}

# The rows of each national character set that hold punctuation, kana, hangul and Chinese characters.
NATIONAL = {
    "ja-JP": ("euc_jp", [0xA1, 0xA3, 0xA4, 0xA5, *range(0xB0, 0xF5)]),
    "ko": ("euc_kr", [0xA1, 0xA3, *range(0xB0, 0xC9)]),
    "zh": ("gb2312", [0xA1, 0xA3, *range(0xB0, 0xF8)]),
    "zh-TW": ("big5", [0xA1, *range(0xA4, 0xC7)]),
}
# The rare half of Big5 is as large as all others together. Only what simplified Chinese shares is kept of it.
RARE_IN_TAIWAN = range(0xC9, 0xFA)
THAI = range(0x0E01, 0x0E5C)

HERE = Path(__file__).resolve().parent
TEXTS = HERE.parent / "content" / "texts"


def characters(encoding, rows):
    cells = (bytes([row, cell]).decode(encoding, "ignore") for row in rows for cell in range(0x40, 0xFF))
    return {ord(character) for cell in cells for character in cell if ord(character) > 0x7F}


def known(language):
    if language not in NATIONAL:
        return set(THAI)
    shared = characters("big5", RARE_IN_TAIWAN) & characters(*NATIONAL["zh"]) if language == "zh-TW" else set()
    return characters(*NATIONAL[language]) | shared


def used(language):
    return {ord(character) for file in (TEXTS / language).glob("*.csv") for character in file.read_text("utf-8") if ord(character) > 0x7F}


def make(language, face, source):
    font = TTFont(source, fontNumber=FORMS.get(language, -1), lazy=True, recalcTimestamp=False)
    options = subset.Options(hinting=False, notdef_outline=True)
    options.name_IDs += [13, 14]  # The licence.
    if language in FORMS:
        # The game writes from left to right, and these scripts need no shaping then.
        options.layout_features = []
        options.drop_tables += ["BASE", "VORG", "vhea", "vmtx"]
    cutter = subset.Subsetter(options)
    cutter.populate(unicodes=known(language) | used(language))
    cutter.subset(font)
    target = HERE / f"{language}-{face}.otf"
    font.save(target)
    return f"{target.name}: {len(font.getBestCmap())} characters, {target.stat().st_size // 1024} KB"


def main():
    with tempfile.TemporaryDirectory() as folder:
        subprocess.run(["apt-get", "download", "-q", *PACKAGES], cwd=folder, check=True)
        for package in Path(folder).glob("*.deb"):
            subprocess.run(["dpkg", "-x", package, folder], check=True)
        noto = Path(folder, "usr/share/fonts")
        with ProcessPoolExecutor() as workers:
            jobs = []
            for language in [*FORMS, "th-TH"]:
                for face, name in FACES.items():
                    source = f"opentype/noto/Noto{name.format('CJK')}.ttc" if language in FORMS else f"truetype/noto/Noto{name.format('Thai')}.ttf"
                    jobs.append(workers.submit(make, language, face, noto / source))
            for job in jobs:
                print(job.result())


if __name__ == "__main__":
    sys.exit(main())
