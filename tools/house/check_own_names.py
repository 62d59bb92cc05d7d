#!/usr/bin/env python3
"""What a file keeps to itself has a name of its own in its folder, since ./play compiles neighbours as one."""
import collections
import pathlib
import re
import sys

SRC = pathlib.Path(__file__).resolve().parents[2] / "src"
SHARED = re.compile(r"^using (?:enum )?[\w:]+(?: = [^;]+)?;", re.M)  # may be said again, but not otherwise
TYPE = re.compile(r"^(?:struct|class|enum(?: class)?) (\w+)", re.M)
CONSTANT = re.compile(r"^const(?:expr)? .*", re.M)
FUNCTION = re.compile(r"^(?!using|return|struct|class|enum)[\w:<>,&* ]+?\b(\w+)\(([^()]*)\)[\w ]* \{", re.M)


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
    for folder in sorted({path.parent for path in SRC.rglob("*.cpp")}):
        known = collections.defaultdict(dict)
        for path in sorted(folder.glob("*.cpp")):
            text = re.sub(r"//.*", "", path.read_text(encoding="utf-8"))
            for name, meaning, start in names(text):
                place = f"src/{path.relative_to(SRC)}:{text.count(chr(10), 0, start) + 1}"
                for other, (first, before) in known[name].items():
                    if other != path and (meaning is None or meaning != before):
                        faults.append(f"{place}: {name} stands in {first}, too")
                        break
                known[name].setdefault(path, (place, meaning))
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
