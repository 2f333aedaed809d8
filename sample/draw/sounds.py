"""The game's sounds and music: strings, bells, wind, voices. Needs Debian's python3-numpy and vorbis-tools."""
import json
import subprocess
import wave
import numpy as np

RATE = 22050


# ---- What sounds are made of: each function gives one that adds its part ----

def put(part, begin, loud):
    """With soft ends, so that nothing clicks."""
    rise, fall = min(len(part), int(0.004 * RATE)), min(len(part), int(0.03 * RATE))
    part[:rise] *= np.linspace(0, 1, rise)
    part[-fall:] *= np.linspace(1, 0, fall)

    def add(sound):
        at = int(begin * RATE)
        sound[at:at + len(part)] += part[:len(sound) - at] * loud
    return add


def times(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def tone(pitch, seconds, *overtones, begin=0.0, loud=1.0):
    """Overtones: (times the pitch, loudness, how fast it fades)."""
    t = times(seconds)
    return put(sum(l * np.sin(2 * np.pi * pitch * n * t) * np.exp(-t * fade) for n, l, fade in overtones), begin, loud)


def string(pitch, begin=0.0, loud=1.0):
    return tone(pitch, 0.7, (1, 1, 7), (2, 0.5, 11), (3, 0.3, 15), (4, 0.15, 22), begin=begin, loud=loud)


def air(seconds, low, high, peak=0.0, begin=0.0, loud=1.0):
    """Noise between two pitches. It is loudest at `peak`, a part of its time, and fades from there."""
    t = times(seconds)
    waves = np.fft.rfft(np.random.default_rng(len(t)).standard_normal(len(t)))
    pitches = np.fft.rfftfreq(len(t), 1 / RATE)
    waves *= np.exp(-(np.log(np.maximum(pitches, 1) / np.sqrt(low * high)) / np.log(high / low)) ** 2 * 8)
    noise = np.fft.irfft(waves, len(t))
    way = t / seconds
    shape = np.where(way < peak, (way / max(peak, 0.01)) ** 2, np.exp(-(way - peak) * 5 / (1 - peak)))
    return put(noise / np.abs(noise).max() * shape, begin, loud)


def voice(pitches, seconds, rough=0.0, mouth=(700, 1100), begin=0.0, loud=1.0):
    """A throat whose pitch runs through these, shaped by a mouth; `rough` makes a growl of it."""
    t = times(seconds)
    pitch = np.interp(t / seconds, np.linspace(0, 1, len(pitches)), pitches)
    pitch *= 1 + rough * 0.25 * np.sin(2 * np.pi * 31 * t) + 0.01 * np.sin(2 * np.pi * 6 * t)
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    heard = sum((0.15 / n + sum(np.exp(-((n * pitch - m) / 180) ** 2) for m in mouth)) * np.sin(n * phase) for n in range(1, 24))
    return put(heard * np.sin(np.pi * np.sqrt(t / seconds)) * (1 + rough * np.sin(2 * np.pi * 23 * t)), begin, loud)


def chime(*pitches, step=0.07):
    return [string(pitch, i * step) for i, pitch in enumerate(pitches)]


def beast(low, high, mouth):
    """A kind of monster: how it attacks, is hurt and dies."""
    return {"appear": (0.55, [voice((low, high, low), 0.5, 0.8, mouth)]),
            "appear2": (0.7, [voice((low, high * 1.2, high, low * 0.8), 0.65, 0.9, mouth)]),
            "attacked": (0.3, [voice((high * 1.3, low), 0.25, 0.5, mouth), air(0.08, 200, 1500)]),
            "death": (1.1, [voice((high * 1.2, high, low, low * 0.6), 1.05, 0.7, mouth)])}


# ---- The sounds by their group: seconds, parts ----

BELL = tone(196, 3.5, (0.5, 0.5, 0.8), (1, 1, 1.1), (1.19, 0.6, 1.4), (1.5, 0.4, 1.8), (2, 0.6, 2.2), (2.74, 0.35, 3.5),
            (3.76, 0.2, 6), (5.4, 0.12, 12))
SOUNDS = {
    "UI": {
        "tap": (0.12, [tone(880, 0.11, (1, 1, 45), (2.7, 0.4, 80))]),
        "use": (1.05, chime(587, 698, 880, 1175, 1397)),
        "bell": (3.5, [BELL]),
        "level_up": (1.6, chime(392, 494, 587, 784, 988, 1175, step=0.11) + [tone(784, 0.9, (1, 0.5, 3), (2, 0.3, 4), begin=0.66)]),
        "experience": (0.3, [tone(1319, 0.25, (1, 1, 16), (2, 0.3, 25)), tone(1760, 0.2, (1, 0.6, 20), begin=0.06)]),
        "soundlist_2027": (0.25, [air(0.1, 300, 1200), tone(988, 0.18, (1, 0.7, 25), begin=0.05)]),  # something is picked up
    },
    "NPC": {"greeting": (0.85, chime(440, 587, step=0.12))},
    "Player": {
        "step": (0.12, [air(0.1, 90, 500)]),
        "teleport": (1.0, [air(0.95, 500, 5000, 0.5, loud=0.6), *chime(587, 880, 1319, step=0.15)]),
        "hurt_man": (0.35, [voice((190, 230, 150), 0.3, 0.2)]),
        "hurt_woman": (0.35, [voice((350, 430, 300), 0.3, 0.1, (900, 1500))]),
        "fall_man": (1.0, [voice((210, 180, 90), 0.7, 0.3), air(0.25, 60, 300, begin=0.65)]),
        "fall_woman": (1.0, [voice((420, 360, 200), 0.7, 0.1, (900, 1500)), air(0.25, 60, 300, begin=0.65)]),
        "dying_man": (0.8, [voice((170, 140, 80), 0.75, 0.4)]),
        "dying_woman": (0.8, [voice((380, 300, 190), 0.75, 0.15, (900, 1500))]),
        "pet": (0.5, [voice((600, 900, 700), 0.2, 0, (1200, 2200)), voice((700, 1000, 800), 0.2, 0, (1200, 2200), begin=0.25)]),
    },
    "Skill": {
        "swing": (0.3, [air(0.28, 500, 3000, 0.4)]),
        "charge": (0.6, [air(0.5, 80, 700, 0.7), air(0.15, 50, 250, begin=0.4, loud=1.5)]),
        "thunder": (1.4, [air(0.2, 800, 6000, loud=1.3), air(1.3, 40, 300, 0.05, begin=0.04, loud=1.2)]),
        "shield": (0.9, [tone(330, 0.85, (1, 1, 4), (1.5, 0.6, 5), (2.76, 0.4, 8)), air(0.5, 1000, 5000, 0.3, loud=0.3)]),
        "fire": (1.0, [air(0.95, 120, 1500, 0.25), *[air(0.03, 1500, 6000, begin=b, loud=0.5) for b in (0.2, 0.31, 0.47, 0.7)]]),
        "poison": (0.8, [tone(p, 0.12, (1, 1, 18), begin=i * 0.09) for i, p in enumerate((220, 330, 262, 415, 294, 466, 349))]),
        "charm": (0.6, [air(0.45, 1500, 6000, 0.3, loud=0.5), tone(1175, 0.5, (1, 0.7, 7), (1.5, 0.3, 9))]),
        "heal": (1.2, chime(523, 659, 784, 1047, step=0.12)),
    },
    "Monster": {"thud": (0.4, [air(0.35, 50, 300)])},  # a body falls
}
for number, kind in {5001: beast(95, 170, (500, 900)),  # the boar; monsters' sounds are found by these names
                     5002: beast(190, 420, (700, 1300)),  # the wolves
                     5004: beast(60, 110, (400, 800))}.items():  # the bear
    SOUNDS["Monster"] |= {f"appearSound_{number}_01": kind["appear"], f"appearSound_{number}_02": kind["appear2"],
                          f"attackedSound_{number}_01": kind["attacked"], f"deathSound_{number}_01": kind["death"]}
    if number == 5002:
        SOUNDS["Monster"]["attackedSound_5003_01"] = kind["attacked"]  # this one goes by the monster, not by its voice


# ---- Music: five notes up and down, by the number that maps have ----

SCALE = [2 ** (step / 12) for step in (0, 2, 4, 7, 9, 12, 14, 16, 19, 21)]
MUSIC = {"1001": (262, 0.36, "0.2.4.2.5...4.2.1.0.....2.4.5.7.5.4.2.4.......5.4.2.1.0.1.2...1.0.....0..."),
         "1002": (196, 0.42, "4...5.4.2.......1...2.1.0.......4...7.5.4.......2...1.0.1.......0......."),
         "10002": (294, 0.5, "0...4...5...4...2...1...0.......2...5...7...9...7...5...4.......2...0...")}


def song(pitch, beat, notes):
    parts = []
    for i, note in enumerate(notes):
        if note != ".":
            parts.append(string(pitch * SCALE[int(note)], i * beat / 2))
            parts.append(tone(pitch * SCALE[int(note)], 1.6, (1, 0.3, 2.5), begin=i * beat / 2, loud=0.5))  # its echo
        if i % 16 == 0:
            parts.append(tone(pitch / 2 * SCALE[3 if i % 32 else 0], 3, (1, 0.8, 1.2), (2, 0.2, 2), begin=i * beat / 2, loud=0.6))
    return len(notes) * beat / 2 + 1.5, parts


# ---- Files ----

def write(path, seconds, parts):
    sound = np.zeros(int(seconds * RATE) + 1)
    for add in parts:
        add(sound)
    with wave.open(str(path), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes((sound / np.abs(sound).max() * 0.6 * 32767).astype("<i2").tobytes())


def manager(before):
    """The template that makes them known. Sounds that it named before stay, for some aren't made here."""
    groups = {part["group"]: part["clips"] for part in json.loads(before)["components"]}
    for group, names in {**SOUNDS, "Music": MUSIC}.items():
        groups.setdefault(group, {}).update({name: {"$asset": name, "bundle": "resourcesab/sound/sounds.package"} for name in names})
    clips = [{"class": "SoundClips", "group": group, "clips": sounds} for group, sounds in groups.items()]
    return json.dumps({"name": "SoundManager", "components": clips}, indent=1) + "\n"


def save(content):
    folder = content / "sound" / "sounds.package"
    folder.mkdir(parents=True, exist_ok=True)
    for group in SOUNDS.values():
        for name, (seconds, parts) in group.items():
            write(folder / f"{name}.wav", seconds, parts)
    for name, notes in MUSIC.items():
        path = folder / f"{name}.wav"
        write(path, *song(*notes))
        subprocess.run(["oggenc", "--quiet", "--quality", "1", "--serial", "1", path], check=True)  # music stays packed
        path.unlink()
    path = content / "templates" / "scenetemplate" / "soundmanager.template" / "SoundManager.template.json"
    path.write_text(manager(path.read_text()))
