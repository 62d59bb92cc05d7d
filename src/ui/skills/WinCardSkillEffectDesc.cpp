#include "ui/skills/WinCardSkillEffectDesc.h"

#include "data/CardSkillFuncTables.h"
#include "data/DeckSkillTables.h"
#include "data/SkillEffectTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "ui/skills/UISkillEffectDesc.h"

REGISTER_SCENE_CLASS(WinCardSkillEffectDesc)

void WinCardSkillEffectDesc::onCreated() {
  WinPopupBase::onCreated();
  m_uiAbility->Init();
}

void WinCardSkillEffectDesc::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinCardSkillEffectDescOpenParam>(args);
  if (!param || !Open(*param)) Close(false);
}

bool WinCardSkillEffectDesc::Open(const WinCardSkillEffectDescOpenParam& param) {
  if (param.dataEffect) {
    OpenAsSkillFuncDesc(param.dataEffect);
  } else if (const auto* sf = dynamic_cast<const MasterData_CardSkillFunc*>(param.dataSkill)) {
    OpenAsSkillFuncDesc(sf->masterSkillEffect);
  } else if (const auto* ability = dynamic_cast<const MasterData_CardSkillAbility*>(param.dataSkill)) {
    OpenAsAbilityDesc(*ability);
  } else if (const auto* deckSkill = dynamic_cast<const MasterData_DeckSkill*>(param.dataSkill)) {
    OpenAdDeckSkillDesc(*deckSkill, param.dataValue);
  } else {
    if (param.dataSkill || (param.idTitle.empty() && param.idDesc.empty())) return false;
    OpenAsTitleAndDesc(param.idTitle, param.idDesc);
  }
  return true;
}

void WinCardSkillEffectDesc::SetActivePopup(bool bAbility) {
  SetActive(true);
  SetActive(m_uiAbility, bAbility);
  SetActive(m_uiSkill, !bAbility);
}

void WinCardSkillEffectDesc::OpenAsSkillFuncDesc(const MasterData_CardSkillEffect* effect) {
  SetActivePopup(false);
  SetConvCode(m_txtName, effect ? effect->textNormalName : std::string());
  ShowData(m_uiSkill, effect);
  UserData_SkillEffectCheckedList::SetCheckedSkillFunc(effect);
}

void WinCardSkillEffectDesc::OpenAsAbilityDesc(const MasterData_CardSkillAbility& ability) {
  SetActivePopup(true);
  SetConvCode(m_txtName, ability.abilityName);
  ShowData(m_uiAbility, ability);
  UserData_SkillEffectCheckedList::SetCheckedAbility(&ability);
}

void WinCardSkillEffectDesc::OpenAdDeckSkillDesc(const MasterData_DeckSkill& deckSkill, int valueByLevel) {
  SetActivePopup(false);
  SetConvCode(m_txtName, deckSkill.skillName);
  ShowData(m_uiSkill, deckSkill.GetDescText(valueByLevel));
}

void WinCardSkillEffectDesc::OpenAsTitleAndDesc(const std::string& idTitle, const std::string& idDesc) {
  SetActivePopup(false);
  SetConvCode(m_txtName, idTitle);
  SetConvCode(m_uiSkill, idDesc);
}
