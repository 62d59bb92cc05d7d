/*
 * Keeps one entry for each deck skill of the master table and fills in the player's own skill once
 * the server reports it. Totals from the server go through AddDeckSkill, which learns or raises a
 * skill and may queue a message; GetDeckSkillMsg hands these out from the front.
 */
#include "model/decks/UserData_MyDeckSkillList.h"

#include "model/account/UserData_Account.h"
#include "net/records/Deck.h"

UserData_MyDeckSkillList::UserData_MyDeckSkillList() {
  MasterTable_DeckSkill::IterateTable([&](const MasterData_DeckSkill& row) {
    m_dicDeckSkill[row.PID] = std::make_shared<DeckSkillHaveInfo>(DeckSkillHaveInfo{&row});
  });
}

UserData_MyDeckSkillList::InfoList UserData_MyDeckSkillList::GetDeckSkillInfos() const {
  InfoList infos;
  for (const auto& [pid, info] : m_dicDeckSkill) infos.push_back(info);
  return infos;
}

std::shared_ptr<MyDeckSkill> UserData_MyDeckSkillList::GetDeckSkill(int deckSkillPID) const {
  const auto* info = m_dicDeckSkill.Get(deckSkillPID);
  // Null both for an unknown PID and for a skill that he hasn't learned.
  return info ? (*info)->haveDeckSkill : nullptr;
}

std::optional<DeckSkillMsg> UserData_MyDeckSkillList::GetDeckSkillMsg() {
  if (m_queDeckSkillMsg.empty()) return std::nullopt;
  DeckSkillMsg oldest = std::move(m_queDeckSkillMsg.front());
  m_queDeckSkillMsg.pop_front();
  return oldest;
}

void UserData_MyDeckSkillList::AddDeckSkills(const std::vector<TDeckSkill>& deckSkills, bool bPushToMsgQueue) {
  for (const TDeckSkill& skill : deckSkills) AddDeckSkill(skill.iDeckSkillPID, skill.iDeckSkillExp, bPushToMsgQueue);
}

void UserData_MyDeckSkillList::AddDeckSkill(int deckSkillPID, int expTotal, bool bPushToMsgQueue) {
  const auto* info = m_dicDeckSkill.Get(deckSkillPID);
  if (!info) return;
  std::shared_ptr<MyDeckSkill>& skill = (*info)->haveDeckSkill;
  if (!skill) {
    skill = std::make_shared<MyDeckSkill>(*(*info)->masterDeckSkill, expTotal);
    if (bPushToMsgQueue) m_queDeckSkillMsg.push_back({DeckSkillMsg::eMsgType::New, skill});
    return;
  }
  // Level and effect are noted before SetExp overwrites them.
  DeckSkillMsg msg{DeckSkillMsg::eMsgType::LevelUp, skill, skill->skillLevel(), skill->effectValueByLevel()};
  // The server sends a total, so the gain is the difference: 120 against 100 gives 20. It must be
  // taken before SetExp.
  UserData_Account::SetRecvDeckSkillExp(deckSkillPID, expTotal - skill->skillExpTotal());
  skill->SetExp(expTotal);
  if (!bPushToMsgQueue || skill->skillLevel() <= msg.prevLevel) return;
  std::erase_if(m_queDeckSkillMsg, [&](const DeckSkillMsg& waiting) { return waiting.deckSkill == skill; });
  m_queDeckSkillMsg.push_back(std::move(msg));
}
