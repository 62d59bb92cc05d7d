#pragma once

#include <memory_resource>
#include <vector>

// A battle's own memory. What a battle makes (cards, statuses, records) lies here and goes as a whole with the battle,
// without being destroyed one by one, so nothing in it may own memory from elsewhere.
using BattleArena = std::pmr::polymorphic_allocator<>;

template <class T>
using BattleVector = std::pmr::vector<T>;
