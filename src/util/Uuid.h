#pragma once

#include <string>

// A name that nobody else has and nobody can guess: "3f2b8c1e-…", 36 characters, version 4.
std::string MakeRandomUuid();
