#!/usr/bin/env python3
"""Every #include points downwards: compares those below src/ with room(...) and program(...) in src/CMakeLists.txt."""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
SRC = ROOT / "src"


def allowed():
    text = re.sub(r"#[^\n]*", "", (SRC / "CMakeLists.txt").read_text())
    below, shared = {}, {}
    for kind, call in re.findall(r"\b(room|program)\(([^)]*)\)", text):
        given, key = {"NAMES": [], "SOURCES": [], "ON": [], "LIBRARIES": []}, "NAMES"
        for word in call.split():
            if word in given:
                key = word
            else:
                given[key].append(word)
        folders = given["NAMES"] if kind == "room" else [given["SOURCES"][0].rpartition("/")[0]]
        for folder in folders:
            below[folder] = given["ON"]
            shared[folder] = folders
    meant = lambda name: shared.get(name) or [folder for folder in below if folder.startswith(name + "/")]
    return {folder: {*shared[folder], *(each for name in on for each in meant(name))} for folder, on in below.items()}


def main():
    rooms = allowed()
    faults = []
    for path in sorted(SRC.rglob("*")):
        if path.suffix not in (".h", ".cpp"):
            continue
        room = path.parent.relative_to(SRC).as_posix()
        if room not in rooms:
            faults.append(f"{path.relative_to(ROOT)}: its folder is no room of src/CMakeLists.txt")
            continue
        for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
            found = re.match(r'\s*#\s*include\s+"([^"]+)"', line)
            if not found:
                continue
            target = pathlib.PurePosixPath(found[1]).parent.as_posix()
            if target not in rooms[room] or not (SRC / found[1]).is_file():
                faults.append(f'{path.relative_to(ROOT)}:{number}: {room} may not include "{found[1]}"')
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
