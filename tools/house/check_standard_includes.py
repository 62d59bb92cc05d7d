#!/usr/bin/env python3
"""Who uses the standard library includes what he uses, himself or by another file of the house.

Neither build notices, since tests find the common headers compiled already and ./play compiles neighbours as one. These
names don't come with nearly everything else."""
import functools
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
NAMES = {
    "algorithm": """adjacent_find all_of any_of binary_search clamp copy copy_if copy_n count count_if equal equal_range
        fill fill_n find find_if find_if_not find_last for_each generate is_sorted lower_bound max max_element min
        min_element minmax minmax_element mismatch none_of nth_element partial_sort partition partition_point remove
        remove_copy remove_if replace replace_if reverse rotate sample search shuffle sort stable_partition stable_sort
        starts_with swap_ranges transform unique upper_bound""",
    "any": "any any_cast",
    "array": "array to_array",
    "atomic": "atomic atomic_flag",
    "bitset": "bitset",
    "charconv": "chars_format from_chars from_chars_result to_chars",
    "chrono": "chrono",
    "cmath": """acos asin atan atan2 cbrt ceil copysign cos exp floor fmod hypot isfinite isinf isnan lerp llrint llround
        log log10 log2 lrint lround nearbyint pow remainder round sin sqrt tan trunc""",
    "coroutine": "coroutine_handle coroutine_traits suspend_always suspend_never",
    "deque": "deque",
    "filesystem": "filesystem",
    "fstream": "fstream ifstream ofstream",
    "functional": "bind_front function invoke not_fn reference_wrapper",
    "limits": "numeric_limits",
    "list": "list",
    "map": "map multimap",
    "memory": """dynamic_pointer_cast enable_shared_from_this make_shared make_unique shared_ptr static_pointer_cast
        unique_ptr weak_ptr""",
    "mutex": "lock_guard mutex once_flag recursive_mutex scoped_lock unique_lock",
    "numbers": "numbers",
    "numeric": "accumulate gcd iota midpoint partial_sum reduce",
    "optional": "nullopt optional",
    "queue": "priority_queue queue",
    "random": "minstd_rand mt19937 mt19937_64 random_device uniform_int_distribution uniform_real_distribution",
    "ranges": "views",
    "set": "multiset set",
    "span": "as_bytes as_writable_bytes span",
    "sstream": "istringstream ostringstream stringstream",
    "stdexcept": "invalid_argument logic_error out_of_range runtime_error",
    "string": "string to_string u16string u32string",
    "string_view": "string_view u16string_view u32string_view",
    "thread": "jthread this_thread thread",
    "unordered_map": "unordered_map",
    "unordered_set": "unordered_set",
    "variant": "get_if holds_alternative monostate variant visit",
    "vector": "vector",
}
HEADER_OF = {name: header for header, names in NAMES.items() for name in names.split()}
BRINGS = {"string": {"string_view"}, "filesystem": {"string", "string_view"}, "sstream": {"string", "string_view"}}


@functools.cache
def read(path):
    text = path.read_text(encoding="utf-8")
    own = [ROOT / folder / name for name in re.findall(r'^\s*#\s*include "([^"]+)"', text, re.M) for folder in ("src", "tools")]
    code = re.sub(r'//.*|"(?:\\.|[^"\\\n])*"', "", text)
    return [file for file in own if file.is_file()], set(re.findall(r"^\s*#\s*include <([^>]+)>", text, re.M)), code


def included(path):
    seen, left, headers = {path}, [path], set()
    while left:
        files, standard, _ = read(left.pop())
        headers |= standard.union(*(BRINGS.get(header, ()) for header in standard))
        left += set(files) - seen
        seen.update(files)
    return headers


def main():
    faults = []
    for path in sorted([*(ROOT / "src").rglob("*"), *(ROOT / "tools").rglob("*")]):
        if path.suffix not in (".h", ".cpp"):
            continue
        headers = included(path)
        for number, line in enumerate(read(path)[2].splitlines(), 1):
            for name in re.findall(r"\bstd::(?:ranges::)?(\w+)", line):
                header = HEADER_OF.get(name)
                if header and header not in headers:
                    headers.add(header)  # told once
                    faults.append(f"{path.relative_to(ROOT)}:{number}: std::{name} wants #include <{header}>")
    print("\n".join(faults), file=sys.stderr) if faults else None
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
