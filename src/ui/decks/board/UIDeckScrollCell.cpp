#include "ui/decks/board/UIDeckScrollCell.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "model/decks/UserData_MyDeck.h"
#include "net/records/Deck.h"
#include "platform/draw/Text.h"
#include "ui/decks/board/DeckCostText.h"
#include "ui/decks/board/UIDeck.h"
#include "ui/decks/skills/DeckSkillWidgets.h"

REGISTER_SCENE_CLASS(UIDeckScrollCell)
REGISTER_SCENE_CLASS(UIDeckScrollCellMine)
REGISTER_SCENE_CLASS(UIDeckScrollCellBattle)
REGISTER_SCENE_CLASS(UIDeckScrollCellBattleEnemy)
REGISTER_SCENE_CLASS(UIDeckScrollCellBattleMine)

void UIDeckScrollCell::SetData(int idxData, const DeckRef& deckData, bool bHideInfo) {
  m_uiDeck->CreateObjects();
  m_uiDeck->SetDeckData(deckData.get(), bHideInfo);
  onSetData(idxData, deckData, bHideInfo);
}

void UIDeckScrollCellBattle::onSetData(int, const DeckRef& deckData, bool bHideInfo) {
  if (!deckData) return;
  ApplyDeckSkillData(deckData->deckSkill(), deckData->deckSkillActiveTurn(), bHideInfo);
  ApplyDeckNameData(bHideInfo ? "???" : deckData->deckName());
}
void UIDeckScrollCellBattle::ApplyDeckSkillData(const std::shared_ptr<UserData_DeckSkill>& deckSkill,
                                                uint8_t activeTurn, bool bHideInfo) {
  m_deckSkillIcon->SetSprite(deckSkill && !bHideInfo ? deckSkill->iconSpriteName() : "");
  m_deckSkillText->SetSkillData(deckSkill, activeTurn, bHideInfo);
}
void UIDeckScrollCellBattle::ApplyDeckNameData(const std::string& newName) {
  SetText(m_txtDeckName, newName);
}

void UIDeckScrollCellBattleEnemy::onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) {
  SetActive(m_randomEnemyObjects, bHideInfo);
  UIDeckScrollCellBattle::onSetData(idxData, deckData, bHideInfo);
  const auto* enemy = dynamic_cast<const UserData_EnemyDeck*>(deckData.get());
  const auto cost = [&] { return CommonUtil::MakeFractionalString(enemy->costSum(), DeckDefine::COST_MAX); };
  SetText(m_textCostSum, bHideInfo ? "???" : enemy ? cost() : std::string());
}

void UIDeckScrollCellBattleMine::onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) {
  m_deckData = std::dynamic_pointer_cast<UserData_MyDeck>(deckData);
  SetText(m_txtDeckNo, idxData + 1);
  SetText(m_txtCostSum, m_deckData ? DeckCostText(m_deckData->costSum(), DeckDefine::COST_MAX) : std::string());
  SetSprite(m_imgDeckLock, m_deckData && m_deckData->isLock() ? 1 : 0);
  UIDeckScrollCellBattle::onSetData(idxData, deckData, bHideInfo);
}
void UIDeckScrollCellBattleMine::Recv_Rpy_DeckNameSet(const std::vector<TDeck>& decks) {
  if (!m_deckData) return;
  const auto renamed = std::ranges::find(decks, m_deckData->deckID(), &TDeck::byDeckIdx);
  if (renamed != decks.end()) ApplyDeckNameData(renamed->strDeckName);
}
void UIDeckScrollCellBattleMine::Recv_Rpy_DeckSkillSet() {
  if (m_deckData) ApplyDeckSkillData(m_deckData->deckSkill(), m_deckData->deckSkillActiveTurn(), false);
}
