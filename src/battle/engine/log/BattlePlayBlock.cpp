/*
 * Sorts a flat list of steps into subgroups of beats, then plays them beat by beat. The
 * constructor fixes the order once; Play only moves forward through it and hands back the wait of
 * the beat it has just shown. Steps within a beat start together, so the longest wait among them
 * counts.
 */
#include "battle/engine/log/BattlePlayBlock.h"

#include <algorithm>
#include <optional>

BattlePlayBlockGroup::BattlePlayBlockGroup(std::span<const BattlePlayBlock> steps) {
  using enum BattlePlayBlock::eTogether;
  // Indices instead of references, because growing m_groups can move its elements.
  std::optional<size_t> normal, targets, reflections;
  const auto open = [this](std::optional<size_t>& group) -> SubGroup& {
    if (!group) {
      group = m_groups.size();
      m_groups.emplace_back();
    }
    return m_groups[*group];
  };
  for (const BattlePlayBlock& step : steps) {
    if (step.together == No) {
      open(normal).beats.push_back({step});
      // Targets after a plain step get a new subgroup. With No, WithTargets, No, WithTargets there
      // are four subgroups. The reflections index is never reset, so later reflections still join
      // the first.
      targets.reset();
      continue;
    }
    normal.reset();
    // All that is reflected within one group stays together.
    auto& beats = open(step.together == WithReflections ? reflections : targets).beats;
    const auto depth = static_cast<size_t>(std::max(step.callDepth, 0));
    // A skipped depth leaves an empty beat. It plays with a wait of 0, so Play runs straight on to
    // the next one.
    if (beats.size() <= depth) beats.resize(depth + 1);
    beats[depth].push_back(step);
  }
}

bool BattlePlayBlockGroup::Play(IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime, float& delay) {
  delay = 0;
  if (m_playIndex < m_groups.size()) {
    SubGroup& group = m_groups[m_playIndex];
    while (group.playIndex < group.beats.size() && delay <= 0)
      delay = PlayBeat(group.beats[group.playIndex++], player, bAllowScaledTime);
    // One call handles one subgroup at most, so it can return false with a delay of 0 while others
    // remain.
    if (group.playIndex == group.beats.size()) ++m_playIndex;
  }
  return m_playIndex >= m_groups.size();
}

// Without a player, or without a show function, the step's fixed seconds count instead.
float BattlePlayBlockGroup::PlayBeat(const Beat& beat, IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime) {
  float longest = 0;
  for (const BattlePlayBlock& step : beat)
    longest = std::max(longest, step.show && player ? step.show(*player, bAllowScaledTime) : step.seconds);
  return longest;
}
