#pragma once

#include "framework/controls/UISlider.h"
#include "ui/widgets/UICardWithMaker.h"

class UserData_CardExp;

// A card with the experience that it has gained on its level.
class UICardWithExp : public UICardWithMakerBase {
 public:
  void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) override;
  void SetExp(float expRate, const std::string& expRateText);
  void SetExp(const UserData_Card& card);

 private:
  Ref<ImageEx> m_imgExpBg;
  Ref<Slider> m_sliderExp;
  Ref<Text> m_txtExp;
  std::string m_prefixExp = "Exp_";
  SCENE_FIELDS(UICardWithMakerBase, m_imgExpBg, m_sliderExp, m_txtExp, m_prefixExp)
};

// What a card would gain, behind what it has: on a new level it begins with nothing.
class UINextExpSlider : public UISlider {
 public:
  void SetExpData(const UserData_CardExp& curr, const UserData_CardExp& next);

 private:
  Ref<Slider> m_currExp;
  SCENE_FIELDS(UISlider, m_currExp)
};
