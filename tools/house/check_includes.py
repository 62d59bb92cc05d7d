#!/usr/bin/env python3
"""Every #include points downwards: compares the includes below src/ with the room(...) lines of src/CMakeLists.txt."""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
SRC = ROOT / "src"


def allowed():
    text = re.sub(r"#[^\n]*", "", (SRC / "CMakeLists.txt").read_text())
    rooms = {}
    for call in re.findall(r"\broom\(([^)]*)\)", text):
        words = call.split()
        on, inside = [], False
        for word in words[1:]:
            if word in ("ON", "LIBRARIES"):
                inside = word == "ON"
            elif inside:
                on.append(word)
        rooms[words[0]] = set(on) | {words[0]}
    return rooms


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
