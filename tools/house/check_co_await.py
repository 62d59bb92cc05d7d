#!/usr/bin/env python3
"""co_await stands alone in its statement: `co_await F(a);` or `auto v = co_await F(a);`.

Some compilers destroy the temporaries of a longer expression twice, so conditions, lambdas, braces and ?: && || around
an awaited call get a name first.
"""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
CALL = r"co_await [\w:<>]+(?:(?:\.|->)[\w<>]+)*\([^\[\]{}?]*\)"
BEFORE = r"(?:else )?(?:(?:if|while) \((?:(?!co_await).)*\) )?"
ALONE = re.compile("^" + BEFORE + r"(?:(?:const\s+)?(?:auto|[\w:<>]+)\s*&?\s*\w+\s*=\s*|\w[\w.>-]*\s*=\s*)?" + CALL + "$")


def faults(text):
    text = re.sub(r"//[^\n]*", "", text)
    end = 0
    for found in re.finditer(r"\bco_await\b", text):
        if found.start() < end:
            continue
        start = max(text.rfind(sign, 0, found.start()) for sign in ";{}") + 1
        end = text.index(";", found.start())
        statement = " ".join(text[start:end].split())
        if not ALONE.match(statement) or "&&" in statement or "||" in statement:
            yield text.count("\n", 0, found.start()) + 1, statement


def main():
    count = 0
    for folder in ("src", "tests"):
        for path in sorted((ROOT / folder).rglob("*")):
            if path.suffix in (".h", ".cpp"):
                for line, statement in faults(path.read_text(encoding="utf-8")):
                    print(f"{path.relative_to(ROOT)}:{line}: name this first: {statement[:100]}", file=sys.stderr)
                    count += 1
    return count > 0


if __name__ == "__main__":
    sys.exit(main())
