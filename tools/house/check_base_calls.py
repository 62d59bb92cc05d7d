#!/usr/bin/env python3
"""Above the platform, an override of a hook calls its base if that does anything, or a comment says why "the base" isn't
called.

Hooks are `void` and called Awake, on… or On…. The framework can't call each level itself: some work comes before the
base's, some after.
"""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
CLASS = re.compile(r"(?:^ *template <([^{;]*)>\n)?^( *)(?:class|struct) (?:\w+::)*(\w+)(?: final)?(?: : ([^{;]*))? \{", re.M)
ALIAS = re.compile(r"^()()using (\w+) = ([\w:<>, ]+);", re.M)
HOOK = r"void {}(Awake|[oO]n[A-Z]\w*)\([^;{{]*\)[\w ]*(?:= 0)?([;{{])"
DEFINITION = re.compile("^" + HOOK.format(r"(?:\w+::)*(\w+)(?:<[^>]*>)?::"), re.M)
COMMENT = re.compile(r"//[^\n]*")


def block(text, begin):
    """What stands between the brace before `begin` and its partner."""
    depth, end = 1, begin
    while depth and end < len(text):
        depth += {"{": 1, "}": -1}.get(text[end], 0)
        end += 1
    return text[begin:end - 1]


def read_hook(path, text, found):
    """Where it stands, what it does, and what the comments above, in and behind it say."""
    body = block(text, found.end()) if found[0].endswith("{") else ""
    above = re.search(r"(?:^ *//[^\n]*\n)*[^\n]*\Z", text[:found.start()], re.M)[0]
    rest = text[found.start():text.find("\n", found.end() + len(body))]
    return path, COMMENT.sub("", body).strip(), " ".join(COMMENT.findall(above + rest))


def read(texts):
    """The names that stand behind each class, which are bases and arguments of templates, and the hooks it has."""
    bases, hooks = {}, {}
    for path, text in texts.items():
        for found in [*CLASS.finditer(text), *ALIAS.finditer(text)]:
            bases[found[3]] = re.findall(r"\w+", f"{found[4]} {found[1]}")
            inside = block(text, found.end()) if found[0].endswith("{") else ""
            member = rf"^{found[2]}  (?:virtual )?"  # those of classes in it stand further in
            for hook in re.finditer(member + HOOK.format(""), inside, re.M):
                hooks[found[3], hook[1]] = read_hook(path, inside, hook)
    for path, text in texts.items():
        for found in DEFINITION.finditer(text):
            hooks[found[1], found[2]] = read_hook(path, text, found)
    return bases, hooks


def forgotten(name, hook, bases, hooks):
    """The next class above that does something in this hook, unless it is called by its own name or one on the way."""
    way, above = [name], list(bases.get(name, []))
    while above:
        base = above.pop(0)
        if base in way:
            continue
        way.append(base)
        if (base, hook) not in hooks:
            above += bases.get(base, [])
        elif hooks[base, hook][1]:
            calls = re.findall(rf"(\w+)(?:<[^;]*?>)?::{hook}\(", hooks[name, hook][1])
            return None if set(calls) & set(way) else base
    return None


def main():
    texts = {path: path.read_text(encoding="utf-8") for path in sorted((ROOT / "src").rglob("*"))
             if path.suffix in (".h", ".cpp")}
    bases, hooks = read(texts)
    faults = []
    for (name, hook), (path, _, said) in hooks.items():
        base = forgotten(name, hook, bases, hooks)
        if base and "platform" not in path.parts and "the base" not in said:
            faults.append(f'{path.relative_to(ROOT)}: {name}::{hook} forgets {base}::{hook}')
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
