#pragma once

#include <vector>

#include "framework/pages/MasterTableManager.h"

// All tables of the game, in the order in which they are loaded: a table may look into those before it as soon as it is
// there, into all others when everything is loaded.
const MasterTableManager::ClassList& AllMasterTables();

// Their files, and those that belong to a table without being one.
std::vector<MasterTableFile> AllMasterTableFiles();
