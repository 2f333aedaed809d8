"""The game as ./run lays it out, in a folder of its own, with the stand-in server on free ports."""
import itertools
import os
import re
import socket
import subprocess
import sys
import tempfile
import time
from pathlib import Path

PROJECT = Path(__file__).resolve().parents[2]


def free_ports(*above):
    """The first of three neighbours; those so much above it are free, too. Outgoing connections never take these, and
    trials that run at the same time begin at different ones."""
    for turn in itertools.count(os.getpid()):
        port = 10000 + turn % 1300 * 16
        try:
            for start in (port, *(port + more for more in above)):
                for i in range(3):
                    socket.create_server(("127.0.0.1", start + i)).close()
            return port
        except OSError:
            pass


def wait_for_server(port):
    """On a busy machine a game may ask for it before it listens, and gives up after three tries."""
    for _ in range(600):
        with socket.socket() as line:
            if line.connect_ex(("127.0.0.1", port)) == 0:
                return
        time.sleep(0.05)
    raise TimeoutError("the server doesn't listen")


class Installation:
    def __init__(self, programs, folder):
        self.programs, self.folder, self.port = programs, folder, free_ports(10)
        self.saved = folder / "players.json"
        subprocess.run([PROJECT / "sample/prepare", folder, str(self.port)], check=True)
        self.server, self.games, self.logs = None, [], []

    def __enter__(self):
        return self

    def __exit__(self, *_):
        for program in (self.server, *self.games):
            if program and program.poll() is None:
                program.kill()
                program.wait()

    def serve(self, more=0):
        """Clients are told of ports so much above, where something may stand between."""
        self.server = subprocess.Popen([self.programs / "standin", self.folder / "packaged/BuiltIn", self.folder / "network",
                                        PROJECT / "sample", self.saved, str(self.port), str(more)])
        wait_for_server(self.port)

    def stop(self):
        """As a crash or a pulled plug does."""
        self.server.kill()
        self.server.wait()

    def start(self, script, user="test"):
        """A game that plays this script; its log is the last of logs."""
        name = self.folder / user
        name.with_suffix(".lua").write_text(script)
        log = name.with_suffix(".log")
        with log.open("w") as output:
            game = subprocess.Popen([self.programs / "vyclient", "--offscreen", "--size", "640x360", "--user", user,
                                     "--packaged", self.folder / "packaged", "--script", name.with_suffix(".lua")],
                                    stdout=output, stderr=output, env=os.environ | {"XDG_DATA_HOME": str(self.folder / "data")})
        self.games.append(game)
        self.logs.append(log.read_text)

    def play(self, scripts, deeds={}, seconds=180):
        """Plays each user's script to its end; a line "do NAME" that one prints calls deeds[NAME]."""
        self.games, self.logs = [], []
        for user, script in scripts.items():
            self.start(script, user)
        done = [0] * len(self.games)
        end = time.time() + seconds
        while any(game.poll() is None for game in self.games):
            assert time.time() < end, "the games don't end:\n" + "\n".join(log() for log in self.logs)
            for i, log in enumerate(self.logs):
                asked = re.findall(r"do (\w+)\n", log())
                for name in asked[done[i]:]:
                    deeds[name]()
                done[i] = len(asked)
            time.sleep(0.05)
        for game, log in zip(self.games, self.logs):
            assert game.returncode in (0, -9), f"status {game.returncode}\n{log()}"


def play_scenes(scenes):
    """Those that the command line names after the programs' folder, or all."""
    for scene in [s for s in scenes if s.__name__ in sys.argv[2:]] or scenes:
        with tempfile.TemporaryDirectory() as made, Installation(Path(sys.argv[1]).resolve(), Path(made)) as game:
            begin = time.time()
            scene(game)
            print(f"{scene.__name__}: fine, {time.time() - begin:.1f} s", flush=True)
