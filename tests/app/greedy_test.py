#!/usr/bin/env python3
"""Small files of a content network that want all memory or time: the game refuses them and goes on, within the limits
below. What honest authors need is there all the same. tests/app/greedy_test.py FOLDER-OF-THE-PROGRAM [ROW...]"""
import csv
import io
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
MARKER = "resourcesab/templates/scenetemplate/maptemplate/safe.template"
MAP = "resourcesab/mapdata/1001.bytes"
TABLES = "resourcesab/csvdata/csvdata.package"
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
waitFor(function() return VyPlayerActor.Instance and not UserInfo.Instance.WaitClientIsReady end, 60)
VyAutoBattleManager.Instance:IsValidTarget()
wait(2)
"""
PLAY = "enterGame()" + FIGHT
DOWNLOAD = START + """tap("btnDownConfirm") waitFor("Create", 60) wait(0.5) tap("Create")""" + FIGHT


MARKED = PLAY + """
local there
ResourceLoader.Get():LoadResource("%s", "safe", function() there = true end, LoadOptions.LowPriority)
waitFor(function() return there end, 60)
wait(1)
""" % MARKER
# Some of them are shown and let go, as on another map, before many come.
ATLASES = """
enterGame()
local function load(from, to)
    local all, count = {}, 0
    for i = from, to do
        ResourceLoader.Get():LoadResource("%s", "p" .. i, function(res)
            count = count + 1
            all[#all + 1] = res and res.obj
        end, LoadOptions.LowPriority)
    end
    waitFor(function() return count > to - from end, 60)
    assert(#all == count, #all .. " of " .. count)
end
load(0, 24)
ResourceLoader.Get():FreeMemory()
collectgarbage()
wait(1)
load(25, 84)
""" % TIPS
WALK = """
enterGame()
waitFor(function() return VyGameMapMgr.Instance.CurMapData end, 60)
local map = VyGameMapMgr.Instance.CurMapData
local way = AStarPath():PathFinder(map:GetRoadPoint(VyMapData.GridIndex(1, 1)), map:GetRoadPoint(VyMapData.GridIndex(990, 990)), 0)
assert(way.Count > 900)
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
    lengths = *[255] * (len(packet) // 255), len(packet) % 255
    data = b"OggS\0" + struct.pack("<BqIIIB", flags, 0, 1, number, 0, len(lengths)) + bytes(lengths) + packet
    total = 0
    for byte in data:
        total ^= byte << 24
        for _ in range(8):
            total = (total << 1 ^ (total >> 31) * 0x04C11DB7) & 0xFFFFFFFF
    return data[:22] + struct.pack("<I", total) + data[26:]


def code_books(entries, dimensions=1, count=1):
    """A short Ogg with such books."""
    size = entries.bit_length()
    book = ((0x564342, 24), (dimensions, 16), (entries, 24), (1, 1), (size - 2, 5), (entries, size),
            *(((1, 4), (0, 70)) if dimensions > 1 else ((0, 4),)))
    setup = at = 0
    for number, length in ((count - 1, 8), *book * count, (0, 28), (1, 16), (0, 220), (1, 1)):
        setup |= number << at
        at += length
    packets = (b"\1vorbis" + struct.pack("<IBIIIIBB", 0, 1, 44100, 0, 0, 0, 0xB8, 1), b"\3vorbis" + bytes(8) + b"\1",
               b"\5vorbis" + setup.to_bytes(at // 8 + 1, "little"), b"\0")
    return b"".join(page(i, {0: 2, 3: 4}.get(i, 0), packet) for i, packet in enumerate(packets))


def tagged(data):
    """Behind a tag, and before what looks like frames of an MP3."""
    return b"ID3\4\0\0\0\0\0\4none" + data + b"\xff\xe2\0\0" * 200


def deflated(begin, count):
    """These bytes, and so many times 16 MB of zeros."""
    pack = zlib.compressobj(9, wbits=-15)
    head = pack.compress(begin) + pack.flush(zlib.Z_FULL_FLUSH)
    zeros = pack.compress(bytes(1 << 24)) + pack.flush(zlib.Z_FULL_FLUSH)
    return head + zeros * count + pack.flush()


def packed_font():
    """Of a kind without outlines that may be packed once more: whoever wants to know more of it unpacks 4 GB."""
    begin = b"\1fcp" + struct.pack("<5I", 1, 1, 0, 0x1000, 0xFFFF0000)
    return b"\x1f\x8b\x08\0\0\0\0\0\0\3" + deflated(begin, 256) + struct.pack("<II", 0, 0xFFFFFF00)


def web_font():
    """The kind for web pages, with a packed table of nearly 2 GB."""
    table, size = b"\x78\xda" + deflated(b"", 127), 127 << 24
    table += bytes(-len(table) % 4)
    return struct.pack(">4sIIHHI6I", b"wOFF", 0x10000, 64 + len(table), 1, 0, 28 + size, *[0] * 6) + \
        struct.pack(">4sIIII", b"glyf", 64, len(table), size, 0) + table


def mac_font():
    """The same, but behind the beginning of an old computer's resource file."""
    font = web_font()
    data = struct.pack(">I", len(font)) + font
    head = struct.pack(">4I", 256, 256 + len(data), len(data), 50)
    return head + bytes(240) + data + head + struct.pack(">I4Hh4s2h2h2I", 0, 0, 0, 28, 50, 0, b"sfnt", 0, 10, 128, -1, 0, 0)


def endless_font():
    """Of a kind whose glyphs are little programs: they call each other 250 times, eight deep."""
    def scrambled(data, key):
        out = bytearray()
        for byte in bytes(4) + data:
            out.append(byte ^ key >> 8)
            key = (out[-1] + key) * 52845 + 22719 & 0xFFFF
        return bytes(out)

    def listed(name, program):
        data = scrambled(program, 4330)
        return b"%s %d RD %s ND\n" % (name, len(data), data)

    calls = [b"\x0b"] + [bytes([139 + i, 10]) * 250 + b"\x0b" for i in range(8)]
    begin = b"\x8b\xef\x0d"  # no width
    private = b"dup /Private 8 dict dup begin\n/RD {string currentfile exch readstring pop} executeonly def\n" \
        b"/ND {noaccess put} executeonly def\n/password 5839 def\n/Subrs 9 array\n" + \
        b"".join(listed(b"dup %d" % i, call) for i, call in enumerate(calls)) + \
        b"ND\n2 index /CharStrings 2 dict dup begin\n" + listed(b"/.notdef", begin + b"\x0e") + \
        listed(b"/A", bytes([139 + 8, 10]) + begin + b"\x0e") + b"end\nend\nreadonly put\nmark currentfile closefile\n"
    return b"%!PS-AdobeFont-1.0: X 001.000\n9 dict begin\n/FontName /X def\n/FontType 1 def\n/Encoding StandardEncoding def\n" \
        b"/FontMatrix [0.001 0 0 0.001 0 0] readonly def\n/FontBBox {0 0 1000 1000} readonly def\ncurrentdict end\n" \
        b"currentfile eexec\n" + scrambled(private, 55665).hex().encode() + b"\n" + b"0" * 512 + b"\ncleartomark\n"


def honest_font():
    data = bytearray(Path("/usr/share/fonts/truetype/dejavu/DejaVuSansMono.ttf").read_bytes())
    tables = (struct.unpack_from(">4sIII", data, 12 + 16 * i) for i in range(struct.unpack_from(">H", data, 4)[0]))
    return data, {tag: (at, size) for tag, _, at, size in tables}


def font(units):
    """One that says it has so few units an em."""
    data, tables = honest_font()
    struct.pack_into(">H", data, tables[b"head"][0] + 18, units)
    return bytes(data)


def slow_font(maps=1):
    """Empty glyphs, and maps of characters whose 8000 ranges are in no order: all are searched for each character. Opening
    the font looks at all maps."""
    data, tables = honest_font()
    new = {tag: data[at:at + size] for tag, (at, size) in tables.items() if tag in (b"head", b"hhea", b"maxp")}
    new |= {tag: bytes(tables[tag][1]) for tag in (b"hmtx", b"loca")} | {b"glyf": bytes(4)}
    ranges = [(0x21, 0x21, 3, 0), *[(0x20, 0x20, 4, 0)] * 8000, (0x21, 0xFFFD, 0, 2)]
    first, last, shift, offset = (struct.pack(f">{len(ranges)}H", *column) for column in zip(*ranges))
    new[b"cmap"] = struct.pack(">HH", 0, maps) + struct.pack(">HHI", 3, 1, 4 + 8 * maps) * maps + \
        struct.pack(">HHHHHHH", 4, 0xFFFF, 0, 2 * len(ranges), 0, 0, 0) + \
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
    return TIP, (TIPS, change)


def fonts(*kinds, each):
    """Texts in so many fonts of each of these kinds."""
    files = {f"f{i}_ttf": data for i, data in enumerate(kinds * each)}
    return tip(*[{"class": "Label", "font": {"$asset": name[:-4]}, "text": "ABC"} for name in files], **files)


def pictures(count, data):
    images = [{"class": "Image", "sprite": {"$asset": f"p{i}", "sprite": "none"}} for i in range(count)]
    return tip(*images, **{f"p{i}_png": data for i in range(count)})


def crowd(old):
    return {name: b'{"children":[' + b"{}," * 40_000_000 + b"{}]}" for name in old if name.endswith(".template.json")}


def guides(_):
    return {"guide.json": json.dumps([{"id": i, "eventType": [{"class": "VyGuideFunOpen"}], "actionType":
                                       {"class": "VyGuideSetComplete", "id": 100_001, "isComplete": True}} for i in range(1, 20_000)])}


def atlases(_):
    return {f"p{i}.png": picture(2048, chunk(b"IDAT", zlib.compress(bytes(257 * 2048))), BLANK[1]) for i in range(85)}


def empty_map(side, sets=0):
    """Only where to walk, and so many sets of tiles without a name."""
    head = struct.pack("<HHII", 64, 64, side, side) + b"\1" + b"\1" * side * side + bytes(4)
    return MAP, lambda _: {"1001.bytes": head + struct.pack("<i", sets) + struct.pack("<iI", 0, 1) * sets + bytes(14)}


def large_map(old):
    """The village's ground and things, on a thousand cells each way."""
    [(name, data)] = old.items()
    height, width = struct.unpack_from("<II", data, 4)
    layers, side = b"", 1000
    at = 12
    for size in (1, 4, 4, 4, 1):
        cell = data[at + 1:at + 1 + size] if size > 1 else b"\1"
        layers += b"\1" + cell * side * side
        at += 1 + size * height * width
    return {name: data[:4] + struct.pack("<II", side, side) + layers + data[at:]}


def gates(old):
    rows = list(csv.reader(io.StringIO(old["mydb_mapinfo_tbl.csv"].decode(), newline="")))
    place = rows[0].index("strMapTrans")
    for row in rows[1:]:
        row[place] = json.dumps(json.loads(row[place]) * 600_000)
    text = io.StringIO(newline="")
    csv.writer(text, lineterminator="\r\n").writerows(rows)
    return {"mydb_mapinfo_tbl.csv": text.getvalue().encode()}


def long_tables(old):
    def longer(text):
        _, rest = text.splitlines()[-1].split(b",", 1)
        return text + b"".join(b"%d,%s\r\n" % (i, rest) for i in range(1_000_000, 1_100_000))
    return {name: longer(old[name]) for name in (
        "allMessage.csv", "mydb_item_base_tbl.csv", "mydb_effect_base_tbl.csv", "mydb_monster_tbl.csv", "mydb_soundlist_tbl.csv",
        "mydb_magic_tbl.csv")}


def crowded(old):
    [(name, tree)] = [(name, json.loads(text)) for name, text in old.items() if name.endswith(".template.json")]
    tree["children"] = [{"name": ""}] * 20_000
    return {name: json.dumps(tree)}


def all_safe(old):
    """The village's safe zone has marks along the whole map's edge."""
    def zone(left, right, top, bottom):
        return struct.pack("<6i", left, right, top, bottom, right - left + 1, bottom - top + 1)
    return {name: data.replace(zone(15, 24, 10, 16), zone(0, 49, 0, 29)) for name, data in old.items()}


LETTERS = "".join(map(chr, [*range(0x41, 0x5B), *range(0x100, 0x250), *range(0x400, 0x450)]))
BLANK = chunk(b"IDAT", zlib.compress((b"\0" + bytes(512)) * 4096, 9)), chunk(b"IEND", b"")

# What the player does, and bundles with what is changed in them.
ROWS = {
    "slow_sound": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_wav=sound(1, 24_348)),
    "long_sound": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_wav=sound(8000, 115_200_000)),
    "code_book": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_ogg=code_books(1 << 22)),
    "many_values": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_ogg=code_books(1 << 9, 16383, 60)),
    "tagged": tip({"class": "VyAudioClip", "clip": {"$asset": "x"}, "isAutoPlay": True}, x_wav=tagged(code_books(1 << 22))),
    "font": tip({"class": "Label", "font": {"$asset": "x"}, "fontSize": 250, "text": LETTERS}, x_ttf=font(16)),
    "fonts": fonts(slow_font(), each=400),
    "font_maps": fonts(slow_font(30_000), each=400),
    "packed_fonts": fonts(packed_font(), web_font(), mac_font(), endless_font(), each=20),
    "claims": pictures(8, picture(8, chunk(b"tEXt", b"", 0x7fffff00))),
    "pictures": pictures(60, picture(4096, *BLANK)),
    "crowd": (TIP, (TIPS, crowd)),
    "text": tip({"class": "Label", "text": "公告" * 3_000_000}),
    "range": (PLAY, ("resourcesab/scriptableasset/scriptableasset.package",
                     lambda _: {"GameConst.settings.json": '{"class": "GameConst", "N_ATTACK_RANGE": 2147483647}'})),
    "guides": (PLAY, ("resourcesab/config/guide.bytes", guides)),
    "bundles": (START + 'waitFor("下载文件出错,是否重新下载?", 60)',),
    "cells": (PLAY, empty_map(11_000)),
    "sets": (PLAY, empty_map(60, 15_000_000)),
    "gates": (PLAY, (TABLES, gates)),
    "marks": (MARKED, (MARKER, crowded), (MAP, all_safe)),
}
HONEST = {
    "atlases": (ATLASES, (TIPS, atlases)),
    "tables": (DOWNLOAD + "assert(GameDBConfig.Instance.m_SoundInfoDic.Count > 100000)", (TABLES, long_tables)),
    "large_map": (WALK, (MAP, large_map)),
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
    for row in sys.argv[2:] or ROWS | HONEST:
        with tempfile.TemporaryDirectory() as made, Installation(Path(sys.argv[1]).resolve(), Path(made)) as game:
            script, *offers = (ROWS | HONEST)[row]
            for bundle, change in offers:
                offer(game.folder / "network/windows", bundle, change)
            if row == "bundles":
                offer_many(game.folder / "network/windows", 3_000_000)
            game.serve()
            begin = time.time()
            game.play({"test": script + " quit(0)"})
            seconds = time.time() - begin
            megabytes = resource.getrusage(resource.RUSAGE_CHILDREN).ru_maxrss >> 10
            assert seconds < MOST_SECONDS and megabytes < MOST_MEGABYTES, f"{row}: {seconds:.0f} s, {megabytes} MB\n{game.logs[0]()}"
            assert row in ROWS or " left for " not in game.logs[0](), f"{row}\n{game.logs[0]()}"
            print(f"{row}: fine, {seconds:.0f} s, {megabytes} MB", flush=True)
