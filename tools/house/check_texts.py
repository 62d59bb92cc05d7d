#!/usr/bin/env python3
"""Every text that the code or a template shows is there, and no text has places for more than its callers put in.

What has words is there in every language; "{0}: {1}" does as it is. Percentages are written like those that the code
makes: 10%."""
import csv
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
TABLES = ROOT / "content/tables"
LANGUAGES = {"": "English", "_JP": "Japanese", "_KR": "Korean"}
ID = re.compile(r'"([A-Z]+[0-9]{5}|(?!LC_|XDG_|ECHAT_|BTN_)[A-Z]+(?:_[A-Z0-9]+)+)"')  # those are names of others
MESSAGE = re.compile(r'\bidMsg = "((?:\\.|[^"\\])+)"')  # its text may be called anything
# Operations whose first argument is a text's id: do those for its places follow one by one or in braces?
CALLS = {"Text": "singly", "AddLogTextCode": "singly", "MakeText": "braces", "GetText": "braces",
         "GetLanguageText": "braces", "GetTableText": "braces", "SetConvCode": "braces"}
CALL = re.compile(r"\b(" + "|".join(CALLS) + r")\(")
PLACE = re.compile(r"\{\d+(:[^'}]*)?\}")  # one that brings no words of its own
STRING_OR_COMMENT = re.compile(r'("(?:\\.|[^"\\\n])*")|//[^\n]*')


def read_texts(language):
    """The lines of stories, too: "SILL_1 02"."""
    texts = {}
    tables = sorted((TABLES / ("Text_Table" + language)).glob("*.csv"))
    for path in tables + sorted((TABLES / "Script" / language).glob("*.csv")):
        story = "" if path in tables else path.stem + " "
        with path.open(encoding="utf-8", newline="") as file:
            rows = list(csv.reader(file))[1:]
        texts.update((story + row[0], row[1]) for row in rows if len(row) > 1 and not row[0].startswith("#"))
    return texts


def has_words(text):
    return any(letter.isalpha() for letter in PLACE.sub("", text))


def places(text):
    return max((int(number) + 1 for number in re.findall(r"\{(\d+)", text)), default=0)


def arguments(code, start):
    """Those of a call whose bracket opens before `start`, or the elements of a list."""
    found, begin, depth, in_string = [], start, 0, False
    for at in range(start, len(code)):
        letter = code[at]
        if letter == '"' and code[at - 1] != "\\":
            in_string = not in_string
        if in_string:
            continue
        if letter in "([{":
            depth += 1
        elif letter in ")]}":
            depth -= 1
        if depth < 0 or (depth == 0 and letter == ","):
            found.append(code[begin:at].strip())
            begin = at + 1
        if depth < 0:
            break
    return [each for each in found if each]


def count_given(kind, given):
    if kind == "singly" or not given:
        return len(given)
    return len(arguments(given[0], 1)) if given[0].startswith("{") else None  # a list that was made before


def check_code(path, texts):
    code = STRING_OR_COMMENT.sub(lambda found: found[1] or "", path.read_text(encoding="utf-8"))
    for text in sorted({each for each in ID.findall(code) + MESSAGE.findall(code) if each not in texts}):
        yield f"there is no text {text}"
    for call in CALL.finditer(code):
        given = arguments(code, call.end())
        if call[1] == "SetConvCode" and code[call.start() - 1] not in ".>":
            given = given[1:]  # the label stands before it
        count = count_given(CALLS[call[1]], given[1:]) if given else None
        for text in ID.findall(given[0]) if count is not None else []:
            if places(texts.get(text, "")) > count:
                yield f'{text} gets {count} arguments, too few for "{texts[text]}"'


def main():
    texts = read_texts("")
    faults = [f"{path.relative_to(ROOT)}: {fault}" for path in sorted((ROOT / "src").rglob("*"))
              if path.suffix in (".h", ".cpp") for fault in check_code(path, texts)]
    for path in sorted((ROOT / "content").rglob("*.xml")):
        for text in re.findall(r'\bconvCode="([^"]+)"', path.read_text(encoding="utf-8")):
            if text not in texts:
                faults.append(f"{path.relative_to(ROOT)}: there is no text {text}")
    for ending, language in LANGUAGES.items():
        translated = read_texts(ending)
        faults += [f'there is no {key} in {language}: "{text}"' for key, text in texts.items()
                   if key not in translated and has_words(text)]
        for key, text in translated.items():
            if re.search(r"[\d}]\s%", text):
                faults.append(f"{key} in {language} has a blank before its percent sign")
            if places(text) > places(texts.get(key, "")):
                faults.append(f"{key} in {language} has more places than in English")
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
