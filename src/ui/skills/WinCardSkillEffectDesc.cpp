#include "ui/skills/WinCardSkillEffectDesc.h"

#include "data/CardSkillFuncTables.h"
#include "data/DeckSkillTables.h"
#include "data/SkillEffectTables.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "ui/skills/UISkillEffectDesc.h"

REGISTER_SCENE_CLASS(WinCardSkillEffectDesc)

void WinCardSkillEffectDesc::onCreated() {
  WinPopupBase::onCreated();
  if (m_uiAbility) m_uiAbility->Init();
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
  BehaviourEx::SetActive(m_uiAbility.Get(), bAbility);
  BehaviourEx::SetActive(m_uiSkill.Get(), !bAbility);
}

void WinCardSkillEffectDesc::OpenAsSkillFuncDesc(const MasterData_CardSkillEffect* effect) {
  SetActivePopup(false);
  if (m_txtName) m_txtName->SetConvCode(effect ? effect->textNormalName : std::string());
  if (m_uiSkill) m_uiSkill->SetData(effect);
  UserData_SkillEffectCheckedList::SetCheckedSkillFunc(effect);
}

void WinCardSkillEffectDesc::OpenAsAbilityDesc(const MasterData_CardSkillAbility& ability) {
  SetActivePopup(true);
  if (m_txtName) m_txtName->SetConvCode(ability.abilityName);
  if (m_uiAbility) m_uiAbility->SetData(ability);
  UserData_SkillEffectCheckedList::SetCheckedAbility(&ability);
}

void WinCardSkillEffectDesc::OpenAdDeckSkillDesc(const MasterData_DeckSkill& deckSkill, int valueByLevel) {
  SetActivePopup(false);
  if (m_txtName) m_txtName->SetConvCode(deckSkill.skillName);
  if (m_uiSkill) m_uiSkill->SetData(deckSkill.GetDescText(valueByLevel));
}

void WinCardSkillEffectDesc::OpenAsTitleAndDesc(const std::string& idTitle, const std::string& idDesc) {
  SetActivePopup(false);
  if (m_txtName) m_txtName->SetConvCode(idTitle);
  if (m_uiSkill) m_uiSkill->SetConvCode(idDesc);
}
