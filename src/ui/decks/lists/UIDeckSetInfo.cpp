/*
 * Draws a deck in its slot: number, main card, lock, cost, name and skill. SetDeckData looks the
 * deck up by list type and index and keeps it in m_deckData; the Recv_ methods later redraw from
 * that same object without another lookup, and do nothing if there was no deck. The picture of the
 * main card is shifted behind its mask to bring the face to the middle, using sizes measured in
 * Awake.
 */
#include "ui/decks/lists/UIDeckSetInfo.h"

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/battles/BattleData.h"
#include "platform/draw/Text.h"
#include "ui/decks/lists/UIDeckPageSlotList.h"
#include "ui/decks/skills/DeckSkillWidgets.h"

REGISTER_SCENE_CLASS(UIDeckSlotMainCardImage)
REGISTER_SCENE_CLASS(UIDeckInfoSimple)
REGISTER_SCENE_CLASS(UIDeckSetInfo)

void UIDeckSlotMainCardImage::Awake() {
  const float mask = m_maskRect->GetTransform().Size().y, image = m_imageRect->GetTransform().Size().y;
  // Without usable sizes m_imageRectHeight stays 0, and SetMainCard then sets the picture but
  // doesn't move it.
  if (mask <= 0 || image <= 0) return;
  m_imageRectHeight = image;
  // The middle of the mask as a share of the picture's height, counted from the bottom while both
  // tops are level: a mask of 100 over a picture of 400 gives 1 - 50 / 400 = 0.875.
  m_maskCenterY = 1 - mask / 2 / image;
}

// The face comes to the middle of the window.
void UIDeckSlotMainCardImage::SetMainCard(const UserData_Card* mainCard) {
  const MasterData_Card* master = mainCard ? mainCard->masterCard() : nullptr;
  const auto figure = master ? master->texFigure() : nullptr;
  m_mainCardImage->SetEnabled(figure != nullptr);
  if (!figure) return;
  m_mainCardImage->SetTexture(figure);
  if (m_imageRectHeight <= 0) return;
  const auto info = master->figureInfo();
  const float faceY = info ? info->faceY() : 0.5f;
  // With 0.875 and a height of 400, a face at 0.75 shifts the picture by 50, and the default of
  // 0.5 by 150.
  m_imageRect->GetTransform().SetAnchoredPosition({0, (m_maskCenterY - faceY) * m_imageRectHeight});
}

void UIDeckInfoSimple::SetDeckData(int idxDeck, const UserData_Deck* data) {
  // The index counts from 0, the number shown from 1.
  SetArgs(m_deckNo, {std::to_string(idxDeck + 1)});
  SetMainCard(data);
  ShowLockIcon(data && data->isLock());
  SetCost(data ? data->costSum() : 0);
}
void UIDeckInfoSimple::SetMainCard(const UserData_Deck* deck) {
  m_mainCardImage->SetMainCard(deck ? deck->GetMainCard().get() : nullptr);
}
void UIDeckInfoSimple::SetCost(int costSum) {
  SetText(m_costSum, costSum);
}

void UIDeckSetInfo::OnDestroy() {
  m_deckData = nullptr;
  UIDeckInfoSimple::OnDestroy();
}
void UIDeckSetInfo::SetDeckData(DeckDefine::DECK_LIST_TYPE deckListType, int idxDeck) {
  // UIDeckSlot has just hidden this view, so it has to show itself again.
  SetActive(true);
  m_deckIndex = idxDeck;
  m_deckData = BattleData::GetDeckByIndex(deckListType, idxDeck);
  UIDeckInfoSimple::SetDeckData(idxDeck, m_deckData.get());
  SetText(m_deckName, m_deckData ? m_deckData->deckName() : std::string());
  m_deckSkillIcon->SetDeckSkill(m_deckData ? m_deckData->deckSkill().get() : nullptr);
}

// Redraws all but the number, which depends on the index alone.
void UIDeckSetInfo::Recv_Rpy_DeckCardUpdated() {
  if (!m_deckData) return;
  Recv_Rpy_DeckNameSet();
  SetMainCard(m_deckData.get());
  SetCost(m_deckData->costSum());
  ShowLockIcon(m_deckData->isLock());
  Recv_Rpy_DeckSkillSet();
}
void UIDeckSetInfo::Recv_Rpy_DeckNameSet() {
  if (m_deckData) SetText(m_deckName, m_deckData->deckName());
}
void UIDeckSetInfo::Recv_Rpy_DeckSkillSet() {
  if (m_deckData) m_deckSkillIcon->SetDeckSkill(m_deckData->deckSkill().get());
}
void UIDeckSetInfo::OnClick() {
  if (m_deckPageSlotList) m_deckPageSlotList->OnClickShowDeck(m_deckIndex);
}
