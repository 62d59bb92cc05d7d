#include "ui/unions/UIEliminatorInfo.h"

#include "data/CardTables.h"
#include "framework/controls/UISlider.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "model/social/UserData_UnionInfoBase.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIEliminatorInfo)

void UIEliminatorInfo::SetUI(const UserData_UnionInfoBase& shown) {
  const UserData_EliminatorExp& exp = shown.EliminatorLvData();
  if (m_level) m_level->SetConvCode("UI00201", {exp.level()});
  if (m_levelExp) m_levelExp->SetData(exp.expRate(), exp.expRateText());
  const MasterData_Card* card = shown.EliminatorMasterCardData();
  if (!card) return;
  if (m_attribute) m_attribute->SetSprite(m_prefixAttr + EnumText(card->attrType));
  UICommon::SetText(m_HP.Get(), shown.EliminatorTotalHP());
  UICommon::SetText(m_AT.Get(), card->AT);
  UICommon::SetText(m_AG.Get(), card->AG);
  UICommon::SetText(m_damage.Get(), exp.masterLevel() ? exp.masterLevel()->lastMagicDamageValue : 0);
  if (m_explanation) m_explanation->SetConvCode(card->charDesc);
}
