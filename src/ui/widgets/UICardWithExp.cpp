/*
 * Shows experience on a held card and in a slider that compares two states of it; from the highest
 * level on, "Max" stands in place of a rate.
 */
#include "ui/widgets/UICardWithExp.h"

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"
#include "ui/widgets/ShowExp.h"

REGISTER_SCENE_CLASS(UICardWithExp)
REGISTER_SCENE_CLASS(UINextExpSlider)

void UICardWithExp::SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
  UICardWithMakerBase::SetCardData(data, bNewCard, bRewardCard);
  if (!data) return;
  SetSprite(m_imgExpBg, m_prefixExp + EnumText(data->rarityType()));
  // A group given as a reward starts with an empty bar and the base text. Other rewards show the
  // experience they carry.
  if (bRewardCard && dynamic_cast<const UserData_MyCardGroup*>(data.get()))
    SetExp(0, data->baseExpRateText());
  else
    SetExp(*data);
}

void UICardWithExp::SetExp(float expRate, const std::string& expRateText) {
  m_sliderExp->SetValue(expRate);
  SetText(m_txtExp, expRateText);
}

void UICardWithExp::SetExp(const UserData_Card& card) {
  const bool isMax = card.level() >= MasterTable_CardLevel::maxLevel();
  isMax ? SetExp(1, "Max") : SetExp(card.expRate(), card.expRateText());
}

void UINextExpSlider::SetExpData(const UserData_CardExp& curr, const UserData_CardExp& next) {
  // From level 3 to 5 the current part is 0, since the bar then stands for level 5; while the
  // level stays, it is the current rate.
  m_currExp->SetValue(curr.level() == next.level() ? curr.expRate() : 0);
  ShowExp(*this, next, MasterTable_CardLevel::maxLevel());
}
