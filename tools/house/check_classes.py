#!/usr/bin/env python3
"""One name, one class: whoever links two classes of one name into a program gets the functions of either.

Unnamed namespaces and functions keep their classes to themselves.
"""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
IGNORED = re.compile(r'//[^\n]*|^ *#(?:\\\n|[^\n])*|R"(\w*)\(.*?\)\1"|"(?:\\.|[^"\\\n])*"|' r"(?<!\d)'(?:\\.|[^'\\\n])+'",
                     re.M | re.S)
CLASS = r"(?<!enum )\b(?:class|struct|union) (?:\[\[\w+\]\] )?(\w+(?:::\w+)*)(?: final)?(?:\s+: [^;{}]*)?"
SCOPE = re.compile(rf"\bnamespace (\w+(?:::\w+)*) \{{|{CLASS} \{{|[{{}}]")


def read(text):
    """The classes that everybody sees, each with its line."""
    text = IGNORED.sub(lambda found: "\n" * found[0].count("\n"), text)
    scopes = []  # None for those that keep their classes to themselves
    for found in SCOPE.finditer(text):
        if found[0] == "}":
            scopes.pop()
            continue
        scopes.append(found[1] or found[2])
        if found[2] and None not in scopes:
            yield "::".join(scopes), text.count("\n", 0, found.start(2)) + 1


def main():
    places = {}
    for path in sorted((ROOT / "src").rglob("*")):
        if path.suffix in (".h", ".cpp"):
            for name, line in read(path.read_text(encoding="utf-8")):
                places.setdefault(name, []).append(f"{path.relative_to(ROOT)}:{line}")
    faults = [f"{name} is defined twice: {' and '.join(at)}" for name, at in places.items() if len(at) > 1]
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
