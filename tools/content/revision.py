#!/usr/bin/env python3
"""Writes down how many commits the game is made of, for the version in its settings; 0 without git.

revision.py FILE
"""
import os
import pathlib
import subprocess
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]


def commits():
    # Whatever repository lies around a copy without one isn't the game's.
    alone = {**os.environ, "GIT_CEILING_DIRECTORIES": str(ROOT.parent)}
    try:
        command = ["git", "rev-list", "--count", "HEAD"]
        return int(subprocess.run(command, cwd=ROOT, env=alone, capture_output=True, check=True).stdout)
    except (OSError, subprocess.CalledProcessError):
        return 0


file = pathlib.Path(sys.argv[1])
file.parent.mkdir(parents=True, exist_ok=True)
file.write_text(f"Name,Data\nRevision,{commits()}\n", encoding="utf-8")
