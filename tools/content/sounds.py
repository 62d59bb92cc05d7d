#!/usr/bin/env python3
"""Plays a score on small instruments of wood and brass and writes it down as a WAV file.

sounds.py SCORE WAV. Each line of a score is a note: when it is struck (seconds), the instrument, the note (C4 is middle C,
F#4 a half tone above F4), how loud (0 to 1).
"""
import math
import pathlib
import random
import sys
import wave

RATE = 48000

# A bar of wood, a bowl and a small cap of brass, a felt pad. Each partial: its pitch as a multiple of the note's, its
# loudness, the seconds in which it fades to a third. `knock` is the noise of the mallet, `attack` the seconds until the
# note is there.
INSTRUMENTS = {
    "wood": {"partials": [(1, 1, 0.05), (2.76, 0.3, 0.018), (5.4, 0.1, 0.007)], "knock": 0.12, "attack": 0.0015},
    "brass": {
        "partials": [(1, 0.8, 0.32), (1.003, 0.2, 0.4), (2, 0.25, 0.2), (2.76, 0.16, 0.12), (5.4, 0.05, 0.04)],
        "knock": 0.02,
        "attack": 0.004,
    },
    "cap": {"partials": [(1, 1, 0.05), (2.76, 0.3, 0.03), (5.4, 0.08, 0.012)], "knock": 0.02, "attack": 0.002},
    "felt": {"partials": [(1, 1, 0.05), (1.5, 0.35, 0.03)], "knock": 0, "attack": 0.006},
}
HALF_TONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def pitch(note):
    half_tones = HALF_TONES[note[0]] + note.count("#") + 12 * int(note[-1])
    return 440 * 2 ** ((half_tones - 57) / 12)


def play(samples, start, instrument, frequency, loudness):
    begin = round(start * RATE)
    dice = random.Random(frequency)
    rumble = 0
    for ratio, level, fade in instrument["partials"]:
        length = round(min(7 * fade, 2) * RATE)
        samples.extend([0] * (begin + length - len(samples)))
        turn, decay = 2 * math.pi * frequency * ratio / RATE, math.exp(-1 / (fade * RATE))
        level *= loudness
        for i in range(length):
            samples[begin + i] += level * min(1, i / (instrument["attack"] * RATE)) * math.sin(turn * i)
            level *= decay
    for i in range(round(0.006 * RATE)):
        rumble += 0.2 * (dice.uniform(-1, 1) - rumble)
        samples[begin + i] += instrument["knock"] * loudness * rumble * math.sin(math.pi * i / (0.006 * RATE))


def main():
    score, output = map(pathlib.Path, sys.argv[1:])
    samples = []
    for number, line in enumerate(score.read_text(encoding="utf-8").splitlines(), 1):
        if not line.strip() or line.startswith("#"):
            continue
        try:
            start, instrument, note, loudness = line.split()
            play(samples, float(start), INSTRUMENTS[instrument], pitch(note), float(loudness))
        except (ValueError, KeyError) as error:
            sys.exit(f"{score}:{number}: expected seconds, instrument, note and loudness ({error})")
    if not samples or max(map(abs, samples)) > 1:
        sys.exit(f"{score}: {'too loud' if samples else 'no notes'}")
    output.parent.mkdir(parents=True, exist_ok=True)
    with wave.open(str(output), "wb") as wav:
        wav.setnchannels(1)
        wav.setsampwidth(2)
        wav.setframerate(RATE)
        wav.writeframes(b"".join(round(32767 * sample).to_bytes(2, "little", signed=True) for sample in samples))


if __name__ == "__main__":
    main()
