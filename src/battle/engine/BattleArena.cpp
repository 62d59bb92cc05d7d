#include "battle/engine/BattleArena.h"

#include <algorithm>

void BattleMemory::AddBlock(size_t size) {
  constexpr size_t c_blockSize = 256 * 1024;  // enough for most battles
  m_left = std::max(size, c_blockSize);
  m_next = m_blocks.emplace_back(std::make_unique_for_overwrite<std::byte[]>(m_left)).get();
}
