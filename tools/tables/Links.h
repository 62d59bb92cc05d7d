#pragma once

#include "tables/TableCompiler.h"

// Where rows of the game's tables lead to rows of others.
std::span<const TableLink> AllTableLinks();
