#pragma once

#include "tables/TableCompiler.h"

// Where rows of the game's tables lead to rows of others. Whoever adds a table adds its links.
std::span<const TableLink> AllTableLinks();
