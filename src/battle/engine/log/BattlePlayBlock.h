#pragma once

#include <functional>
#include <span>
#include <vector>

class IBattleLogPlayBlockPlayer;

// One step of a replay: shows something and answers the seconds to wait.
struct BattlePlayBlock {
  using Show = std::function<float(IBattleLogPlayBlockPlayer& player, bool& bAllowScaledTime)>;
  // What hits the targets of an act is shown together, depth by depth; what comes back at the attacker after that; all
  // else one after the other.
  enum class eTogether { No, WithTargets, WithReflections };

  Show show;  // none: only a wait
  eTogether together = eTogether::No;
  int callDepth = 0;
  float seconds = 0;

  static BattlePlayBlock Delay(float seconds) { return {.seconds = seconds}; }
};

// Steps that are shown while so many lines of the log can be read.
class BattlePlayBlockGroup {
 public:
  explicit BattlePlayBlockGroup(std::span<const BattlePlayBlock> steps);

  // Goes on until there is something to wait for. True when nothing is left.
  bool Play(IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime, float& delay);

 private:
  // Steps that are shown at once, in the order of play.
  using Beat = std::vector<BattlePlayBlock>;
  struct SubGroup {
    std::vector<Beat> beats;
    size_t playIndex = 0;
  };
  static float PlayBeat(const Beat& beat, IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime);

  std::vector<SubGroup> m_groups;
  size_t m_playIndex = 0;
};
