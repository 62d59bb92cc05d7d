#!/usr/bin/env python3
"""Plays a score on small instruments and writes it down as a WAV file.

sounds.py SCORE WAV. Each line of a score is struck on one instrument: when, the instrument, the notes one after another
(C4 is middle C, F#4 a half tone above F4, a dot is a rest), how loud (0 to 1). "0,48 wood C4 . E4 0.3" is played at 0
and again at 48. Two lines may stand before the notes:

    beat 0.3     the seconds in a beat, in which times and steps are counted; 1 unless it is said
    loop 144     the beats after which the music begins anew; what still rings then is heard in the next round
"""
import functools
import itertools
import math
import operator
import pathlib
import random
import sys
import wave

RATE = 48000

# A bar of wood, a bowl and a small cap of brass, a felt pad, a harp, a horn in the distance. Each partial: its pitch as a
# multiple of the note's, its loudness, the seconds in which it fades to a third. `knock` is the noise of the mallet,
# `attack` the seconds until the note is there.
INSTRUMENTS = {
    "wood": {"partials": [(1, 1, 0.05), (2.76, 0.3, 0.018), (5.4, 0.1, 0.007)], "knock": 0.12, "attack": 0.0015},
    "brass": {
        "partials": [(1, 0.8, 0.32), (1.003, 0.2, 0.4), (2, 0.25, 0.2), (2.76, 0.16, 0.12), (5.4, 0.05, 0.04)],
        "knock": 0.02,
        "attack": 0.004,
    },
    "cap": {"partials": [(1, 1, 0.05), (2.76, 0.3, 0.03), (5.4, 0.08, 0.012)], "knock": 0.02, "attack": 0.002},
    "felt": {"partials": [(1, 1, 0.05), (1.5, 0.35, 0.03)], "knock": 0, "attack": 0.006},
    "harp": {"partials": [(1, 1, 0.6), (2, 0.35, 0.3), (3, 0.15, 0.15), (4, 0.06, 0.08)], "knock": 0.01, "attack": 0.004},
    "horn": {"partials": [(1, 0.7, 0.7), (1.002, 0.3, 0.8), (2, 0.3, 0.5), (3, 0.1, 0.3)], "knock": 0, "attack": 0.09},
}
HALF_TONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def pitch(note):
    half_tones = HALF_TONES[note[0]] + note.count("#") + 12 * int(note[-1])
    return 440 * 2 ** ((half_tones - 57) / 12)


@functools.cache
def tone(instrument, note):
    """One note as loud as it can be."""
    settings, frequency = INSTRUMENTS[instrument], pitch(note)
    samples = [0] * round(5 * max(fade for _, _, fade in settings["partials"]) * RATE)
    for ratio, level, fade in settings["partials"]:
        turn, decay = 2 * math.pi * frequency * ratio / RATE, math.exp(-1 / (fade * RATE))
        for i in range(round(5 * fade * RATE)):
            samples[i] += level * math.sin(turn * i)
            level *= decay
    attack = round(settings["attack"] * RATE)
    for i in range(attack):
        samples[i] *= i / attack
    dice, rumble, knock = random.Random(frequency), 0, round(0.006 * RATE)
    for i in range(knock):
        rumble += 0.2 * (dice.uniform(-1, 1) - rumble)
        samples[i] += settings["knock"] * rumble * math.sin(math.pi * i / knock)
    return samples


def strike(samples, begin, sound, loudness):
    samples.extend([0] * (begin + len(sound) - len(samples)))
    end = begin + len(sound)
    samples[begin:end] = map(operator.add, samples[begin:end], [loudness * sample for sample in sound])


def play(lines):
    samples, beat, loop = [], 1, 0
    for number, line in lines:
        try:
            first, *notes = line.split()
            if first == "beat":
                beat = float(notes[0])
            elif first == "loop":
                loop = round(float(notes[0]) * beat * RATE)
            else:
                instrument, *notes, loudness = notes
                for start, (step, note) in itertools.product(first.split(","), enumerate(notes)):
                    if note != ".":
                        begin = round((float(start) + step) * beat * RATE)
                        strike(samples, begin, tone(instrument, note), float(loudness))
        except (ValueError, KeyError, IndexError) as error:
            raise ValueError(f"{number}: expected times, an instrument, notes and loudness ({error})") from error
    if loop:
        rest = samples[loop:]
        samples = samples[:loop] + [0] * (loop - len(samples))
        strike(samples, 0, rest, 1)
    return samples


def main():
    score, output = map(pathlib.Path, sys.argv[1:])
    lines = enumerate(score.read_text(encoding="utf-8").splitlines(), 1)
    try:
        samples = play((number, line) for number, line in lines if line.strip() and not line.startswith("#"))
    except ValueError as error:
        sys.exit(f"{score}:{error}")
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
