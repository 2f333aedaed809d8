#!/usr/bin/env python3
"""The game as ./run starts it: tests/app/run_test.py FOLDER-OF-THE-PROGRAM [SCENE...]"""
import array
import contextlib
import itertools
import math
import operator
import os
import shutil
import signal
import socket
import subprocess
import time
import wave
from installation import PROJECT, play_scenes

BLOCK = 512  # the mixer's, in samples of the clips: sounds begin where one does


@contextlib.contextmanager
def running(game, script, **environment):
    """Gives a function that waits for something, as long as the game is fine."""
    folder = game.folder
    (folder / "script.lua").write_text(script)
    command = [PROJECT / "sample/with_server", game.programs / "standin", folder, game.programs / "vyclient",
               "--offscreen", "--size", "640x360", "--packaged", folder / "packaged", "--script", folder / "script.lua"]
    program = subprocess.Popen(command, start_new_session=True, env=os.environ | {"XDG_DATA_HOME": str(folder / "data")} | environment)

    def wait_for(ready, complaint):
        end = time.time() + 120
        while not ready(program):
            assert not program.poll(), f"status {program.returncode}"
            assert time.time() < end, complaint
            time.sleep(0.3)
    try:
        yield wait_for
    finally:
        with contextlib.suppress(ProcessLookupError):
            os.killpg(program.pid, signal.SIGKILL)  # with its server
        program.wait()


def likeness(a, b):
    product = lambda x, y: sum(map(operator.mul, x, y))
    return product(a, b) / (math.sqrt(product(a, a) * product(b, b)) or 1)


def sounds(game):
    """What would reach the loudspeaker has the village's music in it, and then a blow."""
    with wave.open(str(PROJECT / "sample/content/resourcesab/sound/sounds.package/swing.wav")) as file:
        blow = array.array("h", file.readframes(6 * BLOCK))
    recording = game.folder / "recording"
    recording.touch()

    def is_heard(_):
        data = recording.read_bytes()
        left = array.array("h", data[:len(data) // 4 * 4])[::4]  # two channels, at twice the clips' rate
        starts = range(0, len(left) - len(blow), BLOCK)
        first = next((at for at in starts if any(left[at:at + BLOCK]) and likeness(blow, left[at:at + len(blow)]) > 0.5), None)
        if first is None:
            return False
        stretches = itertools.groupby(any(left[at:at + BLOCK]) for at in range(0, first, BLOCK))
        longest = max((len(list(blocks)) for sounding, blocks in stretches if sounding), default=0)
        assert longest * BLOCK > 22050, "nothing before the blow sounds for a second: there is no music"
        return True

    script = """enterGame() waitFor("Buttonjineng1") wait(4)
        local way = "1001~33~19" -- among the boars
        ClientQuestCmdScript.Instance:SendQuestClientData("xfxmove@" .. CommonFunc.GetMD5Key(way) .. "," .. way)
        while true do wait(1) tap("Buttonjineng1") end"""
    with running(game, script, SDL_AUDIODRIVER="disk", SDL_DISKAUDIOFILE=str(recording)) as wait_for:
        wait_for(is_heard, "no blow is heard")


def stays(game):
    """The server waits for a player who takes his time at the login screen, and ends after the game."""
    def has_ended(_):
        with contextlib.suppress(OSError):
            return open(f"/proc/{int((game.folder / 'standin.pid').read_text())}/stat").read().split()[2] == "Z"
        return True

    script = """enterGame() waitFor("Buttonjineng1") wait(1) tap("退出") tap("确定")
        waitFor("Buttonguanbi") wait(3) enterGame() quit(0)"""
    with running(game, script, STANDIN_STAYS="2") as wait_for:
        wait_for(lambda program: program.poll() == 0, "the game doesn't end")
        wait_for(has_ended, "the server stays for ever")


def shared(game):
    """The server takes the next ports when others have its own, unless the player chose them. Games share it, and it starts
    anew when it has changed, but not for a slip in what it would read."""
    standin, pid, project = game.folder / "standin", game.folder / "standin.pid", game.folder / "project"
    standin.write_text(f'#!/bin/sh\nexec {game.programs}/standin "$@"')
    standin.chmod(0o755)
    shutil.copytree(PROJECT / "tools", project / "tools")
    (project / "sample").mkdir()
    for part in ("content", "packaged", "server"):
        (project / "sample" / part).symlink_to(PROJECT / "sample" / part)
    for part in ("prepare", "with_server"):
        shutil.copy(PROJECT / "sample" / part, project / "sample")

    def start(**chosen):
        started = subprocess.run([project / "sample/with_server", standin, game.folder, "echo", "a game"], stdout=subprocess.PIPE,
                                 stderr=subprocess.STDOUT, text=True, timeout=60, env=os.environ | chosen)
        assert ("a game" in started.stdout) == (started.returncode == 0), started
        return started.stdout

    with socket.create_server(("127.0.0.1", game.port + 2)):
        output = start(PORT=str(game.port))
        assert f"taken port {game.port}" in output, output
        start(PORT="80000")  # there is none, and the next start doesn't take it for the last one
        output, ports = start(), f"ports {game.port + 10} to"
    try:
        settings = (game.folder / "packaged/BuiltIn/BuildSettings.settings.json").read_text()
        assert ports in output and f":{game.port + 10}/" in settings, output
        first = pid.read_text()
        start()
        assert pid.read_text() == first
        for program in (project / "tools/pack", standin):
            fine = program.read_text()
            program.write_text("#!/bin/sh\necho a slip >&2\nexit 1")
            output = start()
            assert output.endswith("a slip\n") and pid.read_text() == first, output
            socket.create_connection(("127.0.0.1", game.port + 11)).close()
            program.write_text(fine)
        assert ports in start() and pid.read_text() != first
    finally:
        os.kill(int(pid.read_text()), signal.SIGKILL)


def copied(game):
    """Who copies the project with its build builds his own."""
    for folder in ("tools", "bin", "build/dev"):
        (game.folder / folder).mkdir(parents=True)
    for program in ("tools/install", "bin/cmake", "bin/ninja"):
        (game.folder / program).write_text(f"#!/bin/sh\necho {program}")
        (game.folder / program).chmod(0o755)
    shutil.copy(PROJECT / "tools/build", game.folder / "tools")
    (game.folder / "build/dev/build.ninja").touch()
    for home, is_new in ((game.folder, False), (PROJECT, True), (game.folder / "gone", True)):
        (game.folder / "build/dev/CMakeCache.txt").write_text(f"CMAKE_HOME_DIRECTORY:INTERNAL={home}\n")
        output = subprocess.run([game.folder / "tools/build", "dev"], check=True, stdout=subprocess.PIPE, text=True,
                                env=os.environ | {"PATH": f"{game.folder}/bin:{os.environ['PATH']}"}).stdout
        assert ("Building in build/dev" in output) == is_new and "bin/ninja" in output, output


if __name__ == "__main__":
    play_scenes([sounds, stays, shared, copied])
