#!/usr/bin/env python3
"""What a file keeps to itself has a name of its own in its folder, since neighbours are compiled as one."""
import collections
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
SHARED = re.compile(r"^using (?:enum )?[\w:]+(?: = [^;]+)?;", re.M)  # may be said again, but not otherwise
TYPE = re.compile(r"^(?:struct|class|enum(?: class)?) (\w+)", re.M)
CONSTANT = re.compile(r"^const(?:expr)? .*", re.M)
FUNCTION = re.compile(r"^(?! |using|return|struct|class|enum)[\w:<>,&* ]+?\b(\w+)\(([^()]*)\)[\w ]* \{", re.M)


def names(text):
    """Each name with what makes it different from others of that name, and where it stands."""
    for match in SHARED.finditer(text):
        alias = re.match(r"using (\w+) = (.*)", match[0])
        if alias:
            yield alias[1], alias[2], match.start()
    for block in re.finditer(r"^namespace \{\n(.*?)^\}", text, re.M | re.S):
        for match in TYPE.finditer(block[1]):
            yield match[1], None, block.start(1) + match.start()
        for line in CONSTANT.finditer(block[1]):
            for name in re.findall(r"\b(?:\w+(?=(?:\[[^\]]*\])?(?: = |\{))|c_\w+(?=\())", line[0]):
                yield name, None, block.start(1) + line.start()
        for match in FUNCTION.finditer(block[1]):
            types = [re.sub(r"\s*\b\w+( = .*)?$", "", each.strip()) for each in match[2].split(",")]
            yield f"{match[1]}({', '.join(types)})", None, block.start(1) + match.start()


def main():
    faults = []
    suites = (ROOT / "tests/CMakeLists.txt").read_text(encoding="utf-8")
    alone = {ROOT / "tests" / folder for folder in re.findall(r"^suite\(([\w/]+) EACH_ALONE", suites, re.M)}
    for folder in sorted({path.parent for top in ("src", "tests") for path in (ROOT / top).rglob("*.cpp")} - alone):
        known = collections.defaultdict(dict)
        for path in sorted(folder.glob("*.cpp")):
            if path.stem.endswith(("_bench", "_fuzz")):  # a program of its own
                continue
            text = re.sub(r"//.*", "", path.read_text(encoding="utf-8"))
            for name, meaning, start in names(text):
                place = f"{path.relative_to(ROOT)}:{text.count(chr(10), 0, start) + 1}"
                for other, (first, before) in known[name].items():
                    if other != path and (meaning is None or meaning != before):
                        faults.append(f"{place}: {name} stands in {first}, too")
                        break
                known[name].setdefault(path, (place, meaning))
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
