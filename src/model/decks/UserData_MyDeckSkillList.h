#pragma once

#include <deque>

#include "model/decks/MyDeckSkill.h"
#include "util/OrderedMap.h"

struct TDeckSkill;

// A deck skill of the game, and the player's own once he has learned it.
struct DeckSkillHaveInfo {
  const MasterData_DeckSkill* masterDeckSkill = nullptr;
  std::shared_ptr<MyDeckSkill> haveDeckSkill{};
};

// Something to tell the player.
struct DeckSkillMsg {
  enum class eMsgType : int { New, LevelUp };

  eMsgType msgType = eMsgType::New;
  std::shared_ptr<MyDeckSkill> deckSkill{};
  int prevLevel = 0, prevEffectValue = 0;  // of one that has grown
};

// The deck skills that the player has learned, and those that he could learn.
class UserData_MyDeckSkillList {
 public:
  using InfoList = std::vector<std::shared_ptr<const DeckSkillHaveInfo>>;

  UserData_MyDeckSkillList();

  InfoList GetDeckSkillInfos() const;
  std::shared_ptr<MyDeckSkill> GetDeckSkill(int deckSkillPID) const;
  // The oldest, which isn't told again. Of one skill there is only the latest.
  std::optional<DeckSkillMsg> GetDeckSkillMsg();

  void AddDeckSkills(const std::vector<TDeckSkill>& deckSkills, bool bPushToMsgQueue);

 private:
  void AddDeckSkill(int deckSkillPID, int expTotal, bool bPushToMsgQueue);

  OrderedMap<int, std::shared_ptr<DeckSkillHaveInfo>> m_dicDeckSkill;
  std::deque<DeckSkillMsg> m_queDeckSkillMsg;
};
