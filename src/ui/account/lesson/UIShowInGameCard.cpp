/*
 * Fills a large card with picture and battle values, and moves an arrow from one value to the
 * next. Without a card the values are 0.
 */
#include "ui/account/lesson/UIShowInGameCard.h"

#include "framework/base/Parts.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UICardSimple.h"

REGISTER_SCENE_CLASS(UIShowInGameCard)

void UIShowInGameCard::Awake() {
  SetActive(objArrow, false);
}

void UIShowInGameCard::Init(const std::shared_ptr<UserData_Card>& card) {
  if (auto* picture = m_cardMaker->Make<UICardSimple>()) picture->SetData(card, false, false);
  m_sliderHP->SetDataMax(std::to_string(card ? card->HP() : 0));
  m_txtAT->SetValue(card ? card->AT() : 0);
  m_txtAG->SetValue(card ? card->AG() : 0);
  const auto* skills = card ? card->skillData() : nullptr;
  const int turns = skills ? skills->sp_gauge : 0;
  // A gauge of 0 is left blank.
  SetText(m_txtSPGauge, turns > 0 ? std::to_string(turns) : std::string());
}

void UIShowInGameCard::SetArrow(int index) {
  // With -2 everything is hidden, with -1 the card stands without arrows, and with 1 only the
  // second arrow shows.
  SetActive(index != c_hidden);
  for (size_t i = 0; i < objArrow.size(); ++i) SetActive(objArrow[i], static_cast<int>(i) == index);
}
