#!/usr/bin/env python3
"""Templates name their colours, and no colour is written down twice: what two places need has a name in colors.xml."""
import collections
import pathlib
import re
import sys

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"


def main():
    faults = []
    places = collections.defaultdict(list)
    for path in sorted(CONTENT.rglob("*")):
        if path.suffix not in (".xml", ".svg"):
            continue
        file = path.relative_to(CONTENT).as_posix()
        for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
            for color in re.findall(r'#[0-9A-Fa-f]{6,8}\b', line):
                places[color.upper()].append(f"content/{file}:{number}")
                if path.suffix == ".xml" and file != "colors.xml":
                    faults.append(f"content/{file}:{number}: {color} needs a name in colors.xml")
    for color, found in places.items():
        if len(found) > 1:
            faults.append(f"{found[-1]}: {color} stands in {found[0]}, too; give it a name in colors.xml")
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
