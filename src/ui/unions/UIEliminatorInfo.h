#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/controls/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"

class UserData_UnionInfoBase;

// The guardian that a union sends to war.
class UIEliminatorInfo : public BehaviourEx {
 public:
  void SetUI(const UserData_UnionInfoBase& shown);

 private:
  Ref<UITextConverter> m_level, m_explanation;
  Ref<UISlider> m_levelExp;
  Ref<ImageEx> m_attribute;
  Ref<Text> m_HP, m_AT, m_AG, m_damage;
  std::string m_prefixAttr = "Attr_";
  SCENE_FIELDS(BehaviourEx, m_level, m_explanation, m_levelExp, m_attribute, m_HP, m_AT, m_AG, m_damage, m_prefixAttr)
};
