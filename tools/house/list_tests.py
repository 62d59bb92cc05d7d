"""Tells ctest what a test program holds: list_tests.py <program> <folder to run it in> [<classes that take long>...]

The tests of one class share a process, since to start it takes as long as most of them. Those of a class that takes long
have one each, or everybody would wait for it.
"""

import pathlib
import re
import subprocess
import sys

program, folder, *apart = sys.argv[1:]
printed = subprocess.run([program, "--gtest_list_tests"], cwd=folder, check=True, capture_output=True, text=True).stdout
listed = re.sub(r" +#.*", "", printed)  # what a test is told

with open(program + ".cmake", "w") as out:
    for name, tests in re.findall(r"^(\S+\.)\n((?: .+\n)+)", listed, re.MULTILINE):
        tests = tests.split()
        takes_long = name.split("/")[-1].rstrip(".") in apart
        for test in tests if takes_long else ["*"]:
            title = f"{pathlib.Path(program).name} {name}{test}".removesuffix(".*")
            cost = 1000 if takes_long else len(tests)  # the first time; then ctest knows how long it takes
            out.write(f"add_test([[{title}]] [[{program}]] --gtest_brief=1 [[--gtest_filter={name}{test}]])\n"
                      f"set_tests_properties([[{title}]] PROPERTIES WORKING_DIRECTORY [[{folder}]] TIMEOUT 900 COST {cost})\n")
