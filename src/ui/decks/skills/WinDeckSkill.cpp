/*
 * Lets the player pick one skill and its turn from a sorted list, then hands the pair to the deck.
 * Opening loads the list, finds the deck and its present skill in it, and builds the turn labels
 * from that. Cells report back through OnDeckSkillSelected, which rebuilds the labels and
 * refreshes the list. Confirming either changes the deck that the opener passed in or saves the
 * stored one.
 */
#include "ui/decks/skills/WinDeckSkill.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UIDropdownConverter.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "ui/decks/skills/UIDeckSkillCell.h"

REGISTER_SCENE_CLASS(WinDeckSkill)

using eType = DeckDefine::DECK_EDIT_TYPE;

namespace {
bool IsStoredDeck(eType type) {
  return type == eType::NORMAL || type == eType::WAR || type == eType::TOURNAMENT;
}
}  // namespace

void WinDeckSkill::Awake() {
  WinPopupBase::Awake();
  m_activeTurn->Init({this, &WinDeckSkill::OnActiveTurnChanged});
}
void WinDeckSkill::OnDisable() {
  m_currDeck = nullptr;
  m_selDeckSkillData = nullptr;
  WinPopupBase::OnDisable();
}

void WinDeckSkill::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_allDeckSkillInfos = UserData_Account::GetDeckSkillInfos();
  // Learned skills come first, since false sorts before true, then those with the lower battle
  // level; PID settles ties.
  std::ranges::sort(m_allDeckSkillInfos, {}, [](const InfoRef& info) {
    return std::tuple(!info->haveDeckSkill, info->masterDeckSkill->learnBattleLv, info->masterDeckSkill->PID);
  });
  // Needs the list loaded above, and the labels below need the selection and turn that it sets.
  FindDeck(dynamic_cast<const WinDeckSkillOpenParam*>(args.get()));
  ApplyActiveTurnLabels();
  SetText(m_battleLevel, Format("{0:00}", UserData_Account::battleLevel()));
  m_scrollContent->SetEventFunction({this, &WinDeckSkill::RefreshCell});
  const auto selected = std::ranges::find(m_allDeckSkillInfos, m_selDeckSkillData);
  m_scrollContent->SetDataCount(
      static_cast<int>(m_allDeckSkillInfos.size()),
      selected == m_allDeckSkillInfos.end() ? 0 : static_cast<int>(selected - m_allDeckSkillInfos.begin()));
}

void WinDeckSkill::FindDeck(const WinDeckSkillOpenParam* opened) {
  m_deckEditType = opened ? opened->deckEditType : eType::NORMAL;
  m_currDeck = opened ? opened->deckEditData : nullptr;
  // Taken before the fallback below fills m_currDeck, as OnClickConfirm has to tell a deck that
  // was passed in from one found here.
  m_isOfEditWindow = m_currDeck != nullptr;
  if (!m_currDeck && IsStoredDeck(m_deckEditType))
    if (const auto deck = UserData_Account::GetCurrEditDeck())
      m_currDeck = std::make_shared<UserData_MyDeckEdit>(deck.get());
  m_selDeckSkillData = nullptr;
  m_selectedActiveTurnNo = 0;
  if (!m_currDeck || !m_currDeck->deckSkill()) return;
  // Looks for the same skill object, not for an equal PID. Without a match no skill is selected.
  const auto used = std::ranges::find_if(
      m_allDeckSkillInfos, [&](const InfoRef& info) { return info->haveDeckSkill == m_currDeck->deckSkill(); });
  if (used != m_allDeckSkillInfos.end()) m_selDeckSkillData = *used;
  m_selectedActiveTurnNo = m_currDeck->deckSkillActiveTurn();
}

void WinDeckSkill::RefreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIDeckSkillCell*>(&cell);
  if (!shown || idxData < 0 || idxData >= static_cast<int>(m_allDeckSkillInfos.size())) return;
  const InfoRef& info = m_allDeckSkillInfos[idxData];
  shown->SetData(info, info == m_selDeckSkillData, {this, &WinDeckSkill::OnDeckSkillSelected});
}
void WinDeckSkill::OnDeckSkillSelected(const InfoRef& info, bool bOn) {
  m_selDeckSkillData = bOn ? info : nullptr;
  ApplyActiveTurnLabels();
  m_scrollContent->RefreshView();  // the one before isn't chosen any more
}

void WinDeckSkill::OnActiveTurnChanged(int idx) {
  // Entry 0 of the dropdown is the first allowed turn: with a minimum of 2, index 2 means turn 4.
  m_selectedActiveTurnNo = idx + m_configTurnMin;
}
void WinDeckSkill::ApplyActiveTurnLabels() {
  const bool isUsable = m_selDeckSkillData && m_selDeckSkillData->haveDeckSkill;
  m_configTurnMin = isUsable ? m_selDeckSkillData->haveDeckSkill->enableTurnMin() : 0;
  // Keeps the chosen turn if the new skill allows it, else raises it to the minimum: turn 1 with a
  // minimum of 3 becomes 3, which is index 0. Without a usable skill it is 0, and one label stands
  // in a disabled dropdown.
  const int turn = m_configTurnMin > 0 ? std::max(m_selectedActiveTurnNo, m_configTurnMin) : 0;
  m_activeTurn->ClearLabels();
  for (int i = m_configTurnMin; i > 0 && i <= DeckDefine::DECKSKILL_TURN_MAX; ++i)
    m_activeTurn->AddLabel(true, "UI00100", {i});
  if (m_configTurnMin == 0) m_activeTurn->AddLabel(true, "UI00081");
  m_activeTurn->ApplyLabels();
  m_activeTurn->SetEnableDropdown(m_configTurnMin > 0);
  m_activeTurn->SetSelection(turn - m_configTurnMin);
  // Written last, so that this turn stands even if rebuilding the dropdown has raised
  // OnActiveTurnChanged.
  m_selectedActiveTurnNo = turn;
}

void WinDeckSkill::OnClickConfirm() {
  // PID 0 stands for no skill, so confirming without a selection passes 0 for both skill and turn.
  const int skillPID = m_selDeckSkillData ? m_selDeckSkillData->masterDeckSkill->PID : 0;
  const auto turn = static_cast<uint8_t>(m_selectedActiveTurnNo);
  if (m_isOfEditWindow) {
    if (m_currDeck) m_currDeck->SetDeckSkill(skillPID, turn);
    return Close(false);
  }
  if (!IsStoredDeck(m_deckEditType)) return;
  const auto* stored = m_currDeck ? dynamic_cast<const UserData_MyDeck*>(m_currDeck->SrcDeck()) : nullptr;
  // When SaveDeckSkill returns false the window stays open, and Recv_Rpy_DeckSkillSet closes it
  // once success is reported.
  if (!stored || stored->SaveDeckSkill(skillPID, turn)) Close(false);
}
void WinDeckSkill::Recv_Rpy_DeckSkillSet(bool bSucc) {
  if (bSucc) Close(false);
}
