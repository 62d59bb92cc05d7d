#include "ui/unions/UIEliminatorInfo.h"

#include "data/CardTables.h"
#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/social/UserData_UnionInfoBase.h"
#include "platform/draw/Text.h"
#include "ui/widgets/ShowExp.h"

REGISTER_SCENE_CLASS(UIEliminatorInfo)

void UIEliminatorInfo::SetUI(const UserData_UnionInfoBase& shown) {
  const UserData_EliminatorExp& exp = shown.EliminatorLvData();
  SetConvCode(m_level, "UI00201", {exp.level()});
  ShowExp(m_levelExp, exp, MasterTable_EliminatorLevel::maxLevel());
  const MasterData_Card* card = shown.EliminatorMasterCardData();
  if (!card) return;
  SetSprite(m_attribute, m_prefixAttr + EnumText(card->attrType));
  SetText(m_HP, shown.EliminatorTotalHP());
  SetText(m_AT, card->AT);
  SetText(m_AG, card->AG);
  SetText(m_damage, exp.masterLevel() ? exp.masterLevel()->lastMagicDamageValue : 0);
  SetConvCode(m_explanation, card->charDesc);
}
