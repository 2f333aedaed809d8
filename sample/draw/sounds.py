"""A few sounds for buttons: plucked strings and a bell."""
import wave
import numpy as np

RATE = 22050


def tone(pitch, seconds, *overtones, begin=0.0, loud=1.0):
    """Overtones: (times the pitch, loudness, how fast it fades)."""
    def add(sound):
        t = np.arange(int(seconds * RATE)) / RATE
        wave_ = sum(l * np.sin(2 * np.pi * pitch * n * t) * np.exp(-t * fade) for n, l, fade in overtones)
        wave_ = wave_ * np.minimum(t / 0.004, 1) * np.minimum((seconds - t) / 0.03, 1) * loud
        at = int(begin * RATE)
        sound[at:at + len(wave_)] += wave_
    return add


def string(pitch, begin, loud=1.0):
    return tone(pitch, 0.7, (1, 1, 7), (2, 0.5, 11), (3, 0.3, 15), (4, 0.15, 22), begin=begin, loud=loud)


SOUNDS = {
    "tap": (0.12, [tone(880, 0.11, (1, 1, 45), (2.7, 0.4, 80))]),
    "use": (1.05, [string(pitch, i * 0.07) for i, pitch in enumerate((587, 698, 880, 1175, 1397))]),
    "greeting": (0.85, [string(440, 0), string(587, 0.12)]),
    "bell": (3.5, [tone(196, 3.5, (0.5, 0.5, 0.8), (1, 1, 1.1), (1.19, 0.6, 1.4), (1.5, 0.4, 1.8), (2, 0.6, 2.2),
                        (2.74, 0.35, 3.5), (3.76, 0.2, 6), (5.4, 0.12, 12))]),
}


def save(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, (seconds, parts) in SOUNDS.items():
        sound = np.zeros(int(seconds * RATE) + 1)
        for add in parts:
            add(sound)
        with wave.open(str(folder / f"{name}.wav"), "wb") as file:
            file.setnchannels(1)
            file.setsampwidth(2)
            file.setframerate(RATE)
            file.writeframes((sound / np.abs(sound).max() * 0.6 * 32767).astype("<i2").tobytes())
