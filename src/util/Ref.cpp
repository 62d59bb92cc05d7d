/*
 * Keeps the table of slots through which a Ref finds its target or learns that it is gone. A
 * RefTarget takes a slot when built and gives it back in EmptyRefs, at the latest from its
 * destructor. Raising the generation there makes older Refs miss, even once the slot has a new
 * target.
 */
#include "util/Ref.h"

#include <array>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

namespace {
struct Slot {
  RefTarget* target = nullptr;
  uint32_t generation = 1;
  uint32_t nextFree = 0;
};

constexpr uint32_t c_chunkBits = 12;
constexpr uint32_t c_chunkSize = 1u << c_chunkBits;

// Slots never move and are never given back, so a look-up is two loads. Slot 0 stays empty.
struct Table {
  std::vector<std::unique_ptr<std::array<Slot, c_chunkSize>>> chunks;
  uint32_t used = 1;
  uint32_t firstFree = 0;

  // Index 4097 lies in chunk 1 at place 1.
  Slot& At(uint32_t index) { return (*chunks[index >> c_chunkBits])[index & (c_chunkSize - 1)]; }

  uint32_t Take(RefTarget* target) {
    uint32_t index = firstFree;
    if (index) {
      firstFree = At(index).nextFree;
    } else {
      index = used++;
      if ((index >> c_chunkBits) >= chunks.size()) chunks.push_back(std::make_unique<std::array<Slot, c_chunkSize>>());
    }
    At(index).target = target;
    return index;
  }
};

Table& Slots() {
  static Table& table = *new Table;  // outlives every static object that still holds a Ref
  return table;
}
}  // namespace

RefTarget* ref_slots::Find(uint32_t slot, uint32_t generation) {
  const Slot& found = Slots().At(slot);
  return found.generation == generation ? found.target : nullptr;
}

void ref_slots::ThrowEmpty(const char* whoAsked) {
  throw std::logic_error(std::string("there is nothing behind ") + whoAsked);
}

// Members are initialised in declared order, so m_slot is known when the generation is read.
RefTarget::RefTarget() : m_slot(Slots().Take(this)), m_generation(Slots().At(m_slot).generation) {}

RefTarget::~RefTarget() {
  EmptyRefs();
}

void RefTarget::EmptyRefs() {
  if (!m_slot) return;
  Table& table = Slots();
  Slot& slot = table.At(m_slot);
  slot.target = nullptr;
  ++slot.generation;
  slot.nextFree = table.firstFree;
  table.firstFree = m_slot;
  // Zero marks the slot as given back, so the destructor doesn't free it again after an earlier
  // call.
  m_slot = 0;
}
