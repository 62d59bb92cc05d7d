#include "ui/info/WinCardInfoSimple.h"

#include "app/open/CardWindows.h"
#include "framework/texts/UICommon.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Text.h"
#include "ui/info/UICardInfoSimple_TabSkill.h"
#include "ui/info/UICardInfoSimple_TabStat.h"
#include "ui/widgets/UICardLabels.h"

REGISTER_SCENE_CLASS(WinCardInfoSimple)

void WinCardInfoSimple::onCreated() {
  WinCardInfoBase::onCreated();
  if (m_tabSkill) m_tabSkill->Init();
  m_currTab = m_tabStat;
  m_hideTab = m_tabSkill;
  ApplyTab();
}

void WinCardInfoSimple::ApplyTab() {
  BehaviourEx::SetActive(m_currTab.Get(), true);
  BehaviourEx::SetActive(m_hideTab.Get(), false);
}

void WinCardInfoSimple::OnToggleChangeTab(bool) {
  std::swap(m_currTab, m_hideTab);
  ApplyTab();
}

void WinCardInfoSimple::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinCardInfoBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinCardInfoSimpleOpenParam>(args);
  if (!param) return;
  m_onCloseWin = param->onCloseWin;
  m_isCheckNewSkillEffect = param->isCheckNewSkillEffect;
  BehaviourEx::SetActive(m_alphaBgLeft.Get(), param->isOnLeft);
  BehaviourEx::SetActive(m_alphaBgRight.Get(), !param->isOnLeft);
  SceneObject* side = (param->isOnLeft ? m_alphaBgLeft : m_alphaBgRight).Get();
  if (m_popUpRoot && side) m_popUpRoot->SetParent(side);
}

void WinCardInfoSimple::ApplyCardData() {
  WinCardInfoBase::ApplyCardData();
  if (m_tabStat) m_tabStat->SetData(cardData(), false, false);
  if (m_tabSkill) m_tabSkill->ApplyCardData(*cardData());
  UICommon::SetText(m_txtHP.Get(), cardData()->HP());
  UICommon::SetText(m_txtAT.Get(), cardData()->AT());
  UICommon::SetText(m_txtAG.Get(), cardData()->AG());
  if (m_txtAbility) m_txtAbility->SetData(cardData());
}

void WinCardInfoSimple::OnClickCardDetail(Ref<UILinkerByGUID> linker) {
  if (linker)
    linker->DoLinkWithArgs(
        std::make_shared<WinCardInfoOpenParam>(cardData(), m_isCheckNewSkillEffect, Action(), false));
}

void WinCardInfoSimple::onClosed() {
  std::exchange(m_onCloseWin, {})();
  m_isCheckNewSkillEffect = false;
  WinCardInfoBase::onClosed();
}
