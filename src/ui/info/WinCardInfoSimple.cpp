/*
 * Fills a small card window with figures, abilities and a second tab of skills, and hangs it on
 * one side of the screen. Opening arguments and card data arrive through separate overrides, and
 * each lets the base class go first. The two tabs are kept as a current and a hidden one, which
 * the toggle swaps.
 */
#include "ui/info/WinCardInfoSimple.h"

#include "app/open/CardWindows.h"
#include "framework/base/Parts.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Text.h"
#include "ui/info/UICardInfoSimple_TabSkill.h"
#include "ui/info/UICardInfoSimple_TabStat.h"
#include "ui/widgets/UICardLabels.h"

REGISTER_SCENE_CLASS(WinCardInfoSimple)

void WinCardInfoSimple::onCreated() {
  WinCardInfoBase::onCreated();
  m_tabSkill->Init();
  m_currTab = m_tabStat;
  m_hideTab = m_tabSkill;
  ApplyTab();
}

void WinCardInfoSimple::ApplyTab() {
  SetActive(m_currTab, true);
  SetActive(m_hideTab, false);
}

void WinCardInfoSimple::OnToggleChangeTab(bool) {
  std::swap(m_currTab, m_hideTab);
  ApplyTab();
}

void WinCardInfoSimple::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinCardInfoBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinCardInfoSimpleOpenParam>(args);
  // Other kinds of arguments, or none, leave the side, the close action and the skill flag
  // untouched.
  if (!param) return;
  m_onCloseWin = param->onCloseWin;
  m_isCheckNewSkillEffect = param->isCheckNewSkillEffect;
  SetActive(m_alphaBgLeft, param->isOnLeft);
  SetActive(m_alphaBgRight, !param->isOnLeft);
  SceneObject* side = (param->isOnLeft ? m_alphaBgLeft : m_alphaBgRight).Get();
  if (side) m_popUpRoot->SetParent(side);
}

void WinCardInfoSimple::ApplyCardData() {
  WinCardInfoBase::ApplyCardData();
  ShowData(m_tabStat, cardData(), false, false);
  m_tabSkill->ApplyCardData(*cardData());
  SetText(m_txtHP, cardData()->HP());
  SetText(m_txtAT, cardData()->AT());
  SetText(m_txtAG, cardData()->AG());
  ShowData(m_txtAbility, cardData());
}

void WinCardInfoSimple::OnClickCardDetail(Ref<UILinkerByGUID> linker) {
  if (linker)
    linker->DoLinkWithArgs(
        std::make_shared<WinCardInfoOpenParam>(cardData(), m_isCheckNewSkillEffect, Action(), false));
}

void WinCardInfoSimple::onClosed() {
  // The action is taken out of the member before it runs, so it can't run twice, and one that it
  // sets meanwhile isn't wiped.
  std::exchange(m_onCloseWin, {})();
  m_isCheckNewSkillEffect = false;
  WinCardInfoBase::onClosed();
}
