#!/usr/bin/env python3
"""Small files of a content network that want all memory or time: the game refuses them and goes on, within the limits
below. tests/app/greedy_test.py FOLDER-OF-THE-PROGRAM [ROW...]"""
import json
import resource
import struct
import sys
import tempfile
import time
import zipfile
import zlib
from pathlib import Path
from installation import Installation

MOST_MEGABYTES, MOST_SECONDS = 3000, 100  # also with sanitizers

TIPS = "resourcesab/templates/ui/dialogcommessagetips.template"
START = """
waitFor("Buttonguanbi") tap("Buttonguanbi") tap("CheckBoxxuanze") tap("Buttonjinruyouxi")
"""
# The login gets no answer, and a tip says so.
TIP = """
local updated
patch(VyConnecter, "ConnectLoginServer", function() updated = true end)
""" + START + """
waitFor(function() return updated end, 60)
TipManager.Instance:ShowTipForlua("no answer")
waitFor(function() return not TipManager.Instance.bIsLoadingState end, 60)
wait(1)
"""
FIGHT = """
enterGame()
waitFor(function() return VyPlayerActor.Instance and not UserInfo.Instance.WaitClientIsReady end, 60)
VyAutoBattleManager.Instance:IsValidTarget()
wait(2)
"""


def sound(rate, size):
    form = struct.pack("<HHIIHH", 1, 1, rate, rate, 1, 8)
    body = b"WAVEfmt " + struct.pack("<I", len(form)) + form + b"data" + struct.pack("<I", size) + b"\x7f" * size
    return b"RIFF" + struct.pack("<I", len(body)) + body


def chunk(kind, data, size=None):
    return struct.pack(">I", len(data) if size is None else size) + kind + data + struct.pack(">I", zlib.crc32(kind + data))


def picture(side, *chunks):
    return b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", side, side, 1, 0, 0, 0, 0)) + b"".join(chunks)


def page(number, flags, packet):
    data = b"OggS\0" + struct.pack("<BqIIIBB", flags, 0, 1, number, 0, 1, len(packet)) + packet
    total = 0
    for byte in data:
        total ^= byte << 24
        for _ in range(8):
            total = (total << 1 ^ (total >> 31) * 0x04C11DB7) & 0xFFFFFFFF
    return data[:22] + struct.pack("<I", total) + data[26:]


def code_book(entries):
    """A short Ogg with such a book."""
    size = entries.bit_length()
    book = (0x564342, 24), (1, 16), (entries, 24), (1, 1), (size - 2, 5), (entries, size), (0, 4)
    setup = at = 0
    for number, length in ((0, 8), *book, (0, 28), (1, 16), (0, 220), (1, 1)):
        setup |= number << at
        at += length
    packets = (b"\1vorbis" + struct.pack("<IBIIIIBB", 0, 1, 44100, 0, 0, 0, 0xB8, 1), b"\3vorbis" + bytes(8) + b"\1",
               b"\5vorbis" + setup.to_bytes(at // 8 + 1, "little"), b"\0")
    return b"".join(page(i, {0: 2, 3: 4}.get(i, 0), packet) for i, packet in enumerate(packets))


def honest_font():
    data = bytearray(Path("/usr/share/fonts/truetype/dejavu/DejaVuSansMono.ttf").read_bytes())
    tables = (struct.unpack_from(">4sIII", data, 12 + 16 * i) for i in range(struct.unpack_from(">H", data, 4)[0]))
    return data, {tag: (at, size) for tag, _, at, size in tables}


def font(units):
    """One that says it has so few units an em."""
    data, tables = honest_font()
    struct.pack_into(">H", data, tables[b"head"][0] + 18, units)
    return bytes(data)


def slow_font():
    """Empty glyphs, and a map of characters whose 8000 ranges are in no order: all are searched for each character."""
    data, tables = honest_font()
    new = {tag: data[at:at + size] for tag, (at, size) in tables.items() if tag in (b"head", b"hhea", b"maxp")}
    new |= {tag: bytes(tables[tag][1]) for tag in (b"hmtx", b"loca")} | {b"glyf": bytes(4)}
    ranges = [(0x21, 0x21, 3, 0), *[(0x20, 0x20, 4, 0)] * 8000, (0x21, 0xFFFD, 0, 2)]
    first, last, shift, offset = (struct.pack(f">{len(ranges)}H", *column) for column in zip(*ranges))
    new[b"cmap"] = struct.pack(">HHHHIHHHHHHH", 0, 1, 3, 1, 12, 4, 0xFFFF, 0, 2 * len(ranges), 0, 0, 0) + \
        last + bytes(2) + first + shift + offset + b"\0\x24" * 0x10000
    head, body = struct.pack(">IHHHH", 0x10000, len(new), 0, 0, 0), b""
    for tag, table in sorted(new.items()):
        head += struct.pack(">4sIII", tag, 0, 12 + 16 * len(new) + len(body), len(table))
        body += table + bytes(-len(table) % 4)
    return head + body


def tip(*components, **files):
    """The template of tips with these components in one more object, and files beside it."""
    size = {"class": "RectTransform", "sizeDelta": {"x": 600, "y": 300}}
    parts = [{"name": str(i), "components": [size, one]} for i, one in enumerate(components)]

    def change(old):
        [(name, tree)] = [(name, json.loads(text)) for name, text in old.items() if name.endswith(".template.json")]
        tree["children"] += parts
        return {name: json.dumps(tree)} | {name.replace("_", "."): data for name, data in files.items()}
    return TIPS, change, TIP


def pictures(count, data):
    images = [{"class": "Image", "sprite": {"$asset": f"p{i}", "sprite": "none"}} for i in range(count)]
    return tip(*images, **{f"p{i}_png": data for i in range(count)})


def crowd(old):
    return {name: b'{"children":[' + b"{}," * 40_000_000 + b"{}]}" for name in old if name.endswith(".template.json")}


def guides(_):
    return {"guide.json": json.dumps([{"id": i, "eventType": [{"class": "VyGuideFunOpen"}], "actionType":
                                       {"class": "VyGuideSetComplete", "id": 100_001, "isComplete": True}} for i in range(1, 20_000)])}


LETTERS = "".join(map(chr, [*range(0x41, 0x5B), *range(0x100, 0x250), *range(0x400, 0x450)]))
FONTS = 400
BLANK = chunk(b"IDAT", zlib.compress((b"\0" + bytes(512)) * 4096, 9)), chunk(b"IEND", b"")

# A bundle, what is changed in it, and what the player does.
ROWS = {
    "slow_sound": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_wav=sound(1, 24_348)),
    "long_sound": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_wav=sound(8000, 115_200_000)),
    "code_book": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_ogg=code_book(1 << 22)),
    "font": tip({"class": "Label", "font": {"$asset": "x"}, "fontSize": 250, "text": LETTERS}, x_ttf=font(16)),
    "fonts": tip(*[{"class": "Label", "font": {"$asset": f"f{i}"}, "text": "ABC"} for i in range(FONTS)],
                 **dict.fromkeys([f"f{i}_ttf" for i in range(FONTS)], slow_font())),
    "claims": pictures(8, picture(8, chunk(b"tEXt", b"", 0x7fffff00))),
    "pictures": pictures(60, picture(4096, *BLANK)),
    "crowd": (TIPS, crowd, TIP),
    "text": tip({"class": "Label", "text": "公告" * 3_000_000}),
    "range": ("resourcesab/scriptableasset/scriptableasset.package",
              lambda _: {"GameConst.settings.json": '{"class": "GameConst", "N_ATTACK_RANGE": 2147483647}'}, FIGHT),
    "guides": ("resourcesab/config/guide.bytes", guides, FIGHT),
    "bundles": (None, 3_000_000, START + 'waitFor("下载文件出错,是否重新下载?", 60)'),
}


def text(x):
    return struct.pack("<I", len(x)) + x.encode()


def offer(network, bundle, change):
    """Another bundle in the place of that one."""
    file = next(network.glob(bundle + "_*"))
    other = file.with_name(file.name[:-4] + "0000")
    with zipfile.ZipFile(file) as old, zipfile.ZipFile(other, "w", zipfile.ZIP_DEFLATED) as new:
        new.comment = old.comment
        files = {name: old.read(name) for name in old.namelist()}
        for name, data in (files | change(files)).items():
            new.writestr(name, data)
    before, now = (str(f.relative_to(network)) for f in (file, other))
    table = bytearray((network / "windows.bin").read_bytes().replace(before.encode(), now.encode()))
    entry = text(bundle) + text(now)
    struct.pack_into("<q", table, table.index(entry) + len(entry), other.stat().st_size)
    (network / "windows.bin").write_bytes(table)


def offer_many(network, count):
    lines = b"".join(text(f"r/{i}") + text(f"f/{i}") + struct.pack("<qBI", 0, 0, 0) for i in range(count))
    (network / "windows.bin").write_bytes(b"BNDT" + struct.pack("<HHI", 1, 0, count) + lines)


if __name__ == "__main__":
    for row in sys.argv[2:] or ROWS:
        with tempfile.TemporaryDirectory() as made, Installation(Path(sys.argv[1]).resolve(), Path(made)) as game:
            bundle, change, script = ROWS[row]
            if bundle:
                offer(game.folder / "network/windows", bundle, change)
            else:
                offer_many(game.folder / "network/windows", change)
            game.serve()
            begin = time.time()
            game.play({"test": script + " quit(0)"})
            seconds = time.time() - begin
            megabytes = resource.getrusage(resource.RUSAGE_CHILDREN).ru_maxrss >> 10
            assert seconds < MOST_SECONDS and megabytes < MOST_MEGABYTES, f"{row}: {seconds:.0f} s, {megabytes} MB\n{game.logs[0]()}"
            print(f"{row}: fine, {seconds:.0f} s, {megabytes} MB", flush=True)
