#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "battle/engine/Deck.h"
#include "battle/engine/log/BattlePlayBlock.h"
#include "battle/engine/log/IBattleLogTextHelper.h"

class BattleCard;
class BattlePlayCard;
class BattlePlayRound;
class BattleRoundLogList;
class IDebug;

// What one turn writes into the log, line by line, with the steps that show it.
class BattleLogBlockGroup {
 public:
  // Whether the steps so far are to be shown before the log goes on.
  enum class eDelay { No, Yes };

  explicit BattleLogBlockGroup(BattleRoundLogList& logList);

  const IBattleLogTextHelper& texts() const;
  template <class... A>
  std::string Text(std::string_view id, const A&... arguments) const {
    const FormatArg list[] = {FormatArg(arguments)..., FormatArg()};
    return texts().MakeText(id, std::span(list, sizeof...(A)));
  }
  // How the log calls a card that stands there in that colour.
  const std::string& CardName(const BattlePlayCard& card);

  void AddLineText();  // a separator
  void AddLogText(std::string text);
  template <class... A>
  void AddLogTextCode(std::string_view id, const A&... arguments) {
    AddLogText(Text(id, arguments...));
  }
  void Temp_AddNotYetSkillLogText(std::string text);
  void AddLogBlock(std::string text, std::vector<BattlePlayBlock> steps, eDelay delay = eDelay::Yes);
  void AddLogBlock(std::vector<BattlePlayBlock> steps, eDelay delay = eDelay::Yes);  // without a line
  void AddStep(BattlePlayBlock step, eDelay delay);
  void Close();

  int battleLogTextStartIndex() const { return m_battleLogTextStartIndex; }
  void SetPlayStart();
  bool Play(IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime, float& delay);

 private:
  BattleRoundLogList* m_logList;
  int m_battleLogTextStartIndex;
  // Steps that are shown while so many lines can be read. They begin where those before them end.
  struct Group {
    int visibleBattleLogCount;
    size_t end;
  };
  size_t BeginOf(size_t idxGroup) const { return idxGroup == 0 ? 0 : m_groups[idxGroup - 1].end; }

  std::vector<BattlePlayBlock> m_steps;
  std::vector<Group> m_groups;
  size_t m_playIndex = 0;
  int m_shownGroup = -1;
  std::optional<BattlePlayBlockGroup> m_shown;
};

// The log of one round, and its replay. The one who shows it calls Play again and again, and waits in between.
class BattleRoundLogList {
 public:
  BattleRoundLogList(const BattlePlayRound& round, IBattleLogPlayBlockPlayer* player,
                     const IBattleLogTextHelper& battleLogHelper, IDebug* debugLog);

  // Goes to a turn: 0 is the round's beginning. Answers its first line.
  int SetPlayTurn(int idxTurn);
  // True when the round is over.
  bool Play(bool& bAllowScaledTime, float& delay);
  bool GetBattleLogText(int i, std::string& text) const;
  int battleLogTextCount() const { return static_cast<int>(m_lines.size()); }

  BattleLogBlockGroup& AddTurn() { return m_turns.emplace_back(*this); }
  BattleLogBlockGroup& LastTurn() { return m_turns.back(); }

 private:
  friend BattleLogBlockGroup;
  void AddLine(std::string text);
  void AddLines(std::string text);
  void FinishLines(size_t first);
  void BattleLogTextOut(int visibleCount);

  IBattleLogPlayBlockPlayer* m_player;
  const IBattleLogTextHelper* m_texts;
  IDebug* m_debugLog;  // only while the log is written
  std::vector<std::string> m_lines;
  // Most lines begin with a card, so the name of whoever stands somewhere is put together only once.
  struct NamedCard {
    const BattleCard* card = nullptr;
    Card::eAttributeType attr{};
    std::string name;
  };
  std::array<NamedCard, 2 * Deck::CELL_COUNT> m_cardNames;  // the right team's first
  std::vector<BattleLogBlockGroup> m_turns;
  int m_turnIndex = -1;
  int m_visibleCount = 0;
};
