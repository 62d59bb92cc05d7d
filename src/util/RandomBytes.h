#pragma once

#include <span>

// Fills them so that nobody can foretell what comes, whatever he has seen of it before: for names that can't be
// guessed, and for dice that somebody would like to know.
void FillWithRandom(std::span<unsigned char> bytes);
