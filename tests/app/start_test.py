#!/usr/bin/env python3
"""Plays the way into the game with the real program, while the network fails as real ones do:
tests/app/start_test.py FOLDER-OF-THE-PROGRAM [SCENE...]"""
import json
import os
import shutil
import signal
import socket
import subprocess
import sys
import tempfile
import threading
import time
from http.server import BaseHTTPRequestHandler, ThreadingHTTPServer
from pathlib import Path

PROJECT = Path(__file__).resolve().parents[2]
MONSTER = "resourcesab/android/monster/templates/77.template"
MAPS = [f"resourcesab/mapfile/{i}.package" for i in range(4)]
LARGE = [f"resourcesab/large/{i}.package" for i in range(4)]

ENTER = """
waitFor("进入游戏", 60)
tap("IDDropDownCtr")
tap("test")
tap("进入游戏")
"""
ASK = ENTER + 'waitFor("downPanel", 60) press("Escape") tap("取消") tap("btnDownConfirm")'
REACHED = """
waitFor(function() return VyNetworkEngine.Instance.Connected end, 60)
"""


class Network(ThreadingHTTPServer):
    """Web services and content; the login server takes connections and says nothing."""
    daemon_threads = True

    def __init__(self):
        while True:  # until two neighbouring ports are free
            super().__init__(("127.0.0.1", 0), Answer)
            self.port = self.server_address[1]
            try:
                self.login = socket.create_server(("127.0.0.1", self.port + 1))
                break
            except OSError:
                self.server_close()
        self.asked, self.services, self.content = [], {}, None
        self.trouble = lambda path: None  # "stall": half of a file, then nothing; "break": half, then the end
        threading.Thread(target=self.serve_forever, daemon=True).start()

    def page(self, path):
        if path in self.services:
            return self.services[path]
        file = self.content / path.removeprefix("/cdn/")
        return file.read_bytes() if path.startswith("/cdn/") and file.is_file() else None

    def count(self, part):
        return sum(part in path for path in self.asked)


class Answer(BaseHTTPRequestHandler):
    def do_GET(self):
        path = self.path.split("?")[0]
        self.server.asked.append(path)
        page = self.server.page(path)
        self.send_response(404 if page is None else 200)
        self.send_header("Content-Length", str(len(page or b"")))
        self.end_headers()
        trouble = page and self.server.trouble(path)
        self.wfile.write((page or b"")[:len(page) // 2 if trouble else None])
        if trouble == "stall":
            time.sleep(60)

    def log_message(self, *words):
        pass


class Scene:
    """An installation of its own, with nothing downloaded yet."""

    def __init__(self, programs, folder):
        self.program, self.folder, self.net = programs / "vyclient", folder, Network()
        subprocess.run([PROJECT / "sample/prepare", folder, str(self.net.port)], check=True)
        self.net.content = folder / "network"
        address = json.dumps({"appstoreurl": "", "cdn": f"http://127.0.0.1:{self.net.port}/cdn"})
        self.net.services = {"/getUpdate.php": json.dumps({"ErrorCode": 0, "Data": address}).encode(),
                             "/getNotices.php": b'{"ErrorCode": 1}',
                             "/getServerList.php": b'{"ErrorCode": 0, "Data": "{}"}'}
        self.set(platformid=1)  # the developers' login
        self.publish()

    def publish(self):
        """More content than the program comes with."""
        source = self.folder / "source"
        shutil.copytree(PROJECT / "sample/content", source)
        for name in LARGE + MAPS:
            (source / name).mkdir(parents=True)
            (source / name / "noise.png").write_bytes(os.urandom(400_000))
        (source / MONSTER).mkdir(parents=True)
        (source / MONSTER / "77.template.json").write_text('{"name": "77"}')
        subprocess.run([PROJECT / "tools/pack", source, self.net.content / "windows", "--key", self.folder / "scripts.key"],
                       check=True, stdout=subprocess.DEVNULL)

    def set(self, **settings):
        path = self.folder / "packaged/PlatformSettings.txt"
        path.write_text(json.dumps(json.loads(path.read_text()) | settings))

    def start(self, script):
        (self.folder / "script.lua").write_text(script + "\nquit(0)")
        self.log = self.folder / "log"
        with self.log.open("w") as log:
            return subprocess.Popen([self.program, "--offscreen", "--packaged", self.folder / "packaged", "--script",
                                     self.folder / "script.lua"], stdout=log, stderr=log,
                                    env=os.environ | {"XDG_DATA_HOME": str(self.folder / "data")})

    def play(self, script):
        status = self.start(script).wait(120)
        assert status == 0, f"status {status}\n" + self.log.read_text()
        return self.log.read_text()

    def cached(self, part):
        cache = self.folder / "data/vyclient/windows"
        return [file for file in cache.rglob("*") if file.is_file() and part in str(file)]


def first_starts(scene):
    """An empty installation asks, and ends when the player says no. The next start asks again, downloads and reaches the
    login server. Killed in the middle, it finishes at the next one; the last one fetches nothing."""
    large = lambda: scene.net.count("/large/")
    scene.play(ENTER + 'waitFor("downPanel", 60) tap("退出") wait(1) error("the game goes on")')
    assert not large(), scene.net.asked
    scene.net.trouble = lambda path: "stall" if "/large/" in path and large() > 2 else None
    game = scene.start(ASK + REACHED)
    while large() < 4 or len(scene.cached("/large/")) < 2:
        assert game.poll() is None, scene.log.read_text()
        time.sleep(0.05)
    game.send_signal(signal.SIGKILL)
    game.wait()

    scene.net.trouble = lambda path: None
    scene.play(ASK + REACHED)
    for part in LARGE + MAPS:
        [file], [whole] = scene.cached(part), (scene.net.content / "windows").glob(part + "_*")
        assert file.read_bytes() == whole.read_bytes(), file
    scene.net.asked.clear()
    scene.play(ENTER + REACHED)
    assert scene.net.count("package_") == 0, scene.net.asked


def next_map(scene):
    """The player walks on to another map while the first one's files still come: each request hears its own end, once."""
    scene.set(fenbushiMode="1")
    (scene.net.content / "windows/mapResTable.bin").write_bytes(b"MAPR\1\0\0\0\0\0\0\0")
    log = scene.play(ASK + REACHED + """
        local said = ""
        local function walk(map, files)
            UpdateMgr.Get():AddMapResToDownloadList(files, nil, function() said = said .. map end)
        end
        walk("a", {"%s", "%s"})
        wait(0.02)
        walk("b", {"%s", "%s"})
        waitFor(function() return #said == 2 end)
        wait(0.5)
        assert(said == "ab" or said == "ba", said)
    """ % (MAPS[0], MAPS[1], MAPS[1], MAPS[2]))
    assert scene.net.count("mapfile/") == 3, log


def monster(scene):
    """The network goes while a monster's bundle is on its way, and comes back: the next one of its kind appears."""
    scene.set(fenbushiMode="1")
    scene.net.trouble = lambda path: "break" if scene.net.count("/monster/") == 1 and "/monster/" in path else None
    scene.play(ASK + REACHED + """
        local function meet()
            local answer
            VyPoolManagerNew.Instance:Spawn(EmMapLoadObjType.NormalMonster, "77", false, false, LoadOptions.HightPriority,
                                            function(body) answer = body or "nobody" end, {})
            waitFor(function() return answer end)
            return answer
        end
        assert(meet() == "nobody")
        assert(alive(meet()))
    """)


def scripts(scene):
    """Scripts from the cache run; with one byte changed they don't, and the log says why."""
    look = REACHED + 'print("scripts", VyLuaFileManager.Instance.luaBundle ~= nil)'
    assert "scripts\ttrue" in scene.play(ASK + look)
    [file] = scene.cached("luadata")
    content = bytearray(file.read_bytes())
    content[len(content) // 2] ^= 1
    file.write_bytes(content)
    log = scene.play(ENTER + look)
    assert "scripts\tfalse" in log and "aren't signed" in log, log


def channel(scene):
    """A channel's player is logged in up to the list of servers. The list fails in the login stage: one box, no loop. Two
    quick taps on "buy": one payment."""
    scene.set(platformid=1002, accountflag="pf")
    scene.net.services["/InitOrder.php"] = b'{"code": 1, "orderId": "o1"}'
    game = scene.start("""
        waitFor(function() return SDKFunction.Instance.isSDKLogin end)
        wait(1)
        local product = Product("p", "sword", 6, "", ProductType.Consumable)
        for tap = 1, 2 do SDKFunction.Instance:Pay(product) end
        wait(1)
        SDKFunction.Instance:Logout()
        waitFor("获取服务器列表异常,是否重试?")
        wait(2)
        tap("messages/box/paper/confirm")
        wait(1)
        assert(not pcall(waitFor, "获取服务器列表异常,是否重试?", 0.1))
    """)
    lists = lambda: scene.net.count("getServerList")
    wait_until(lambda: scene.net.count("InitOrder"), game)
    before = lists()
    del scene.net.services["/getServerList.php"]
    wait_until(lambda: lists() > before, game)
    time.sleep(1.5)
    assert lists() == before + 1, scene.net.asked
    scene.net.services["/getServerList.php"] = b'{"ErrorCode": 0, "Data": "{}"}'
    assert game.wait(60) == 0, scene.log.read_text()
    log = scene.log.read_text()
    assert scene.net.count("InitOrder") == 1 and log.count("CallNative: Pay") == 1, log


def wait_until(ready, game):
    while not ready():
        assert game.poll() is None, "the game ended"
        time.sleep(0.02)


if __name__ == "__main__":
    scenes = {f.__name__: f for f in (first_starts, next_map, monster, scripts, channel)}
    for name in sys.argv[2:] or scenes:
        with tempfile.TemporaryDirectory() as folder:
            begin = time.time()
            scenes[name](Scene(Path(sys.argv[1]).resolve(), Path(folder)))
            print(f"{name}: fine, {time.time() - begin:.1f} s", flush=True)
