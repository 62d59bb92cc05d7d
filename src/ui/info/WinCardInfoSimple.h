#pragma once

#include "platform/draw/Forward.h"
#include "ui/info/WinCardInfoBase.h"

class UICardInfo_LocalizeAbilityNames;
class UICardInfoSimple_TabSkill;
class UICardInfoSimple_TabStat;

// Tells about the chosen card of a page, on the half of the screen where that card isn't: its strength, and on another
// tab its skills.
class WinCardInfoSimple : public WinCardInfoBase {
 public:
  void OnClickCardDetail(Ref<UILinkerByGUID> linker);
  void OnToggleChangeTab(bool);  // the other one, whatever the toggle says

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;
  void ApplyCardData() override;

 private:
  void ApplyTab();

  Ref<UICardInfoSimple_TabStat> m_tabStat;
  Ref<UICardInfoSimple_TabSkill> m_tabSkill;
  Ref<Text> m_txtHP, m_txtAT, m_txtAG;
  Ref<UICardInfo_LocalizeAbilityNames> m_txtAbility;
  // They cover what lies below the window, one half of the screen each; on an upright one top and bottom.
  Ref<SceneObject> m_alphaBgLeft, m_alphaBgRight;
  Ref<SceneObject> m_popUpRoot;  // lies in one of them

  Ref<BehaviourEx> m_currTab, m_hideTab;
  Action m_onCloseWin;
  bool m_isCheckNewSkillEffect = false;
  SCENE_FIELDS(WinCardInfoBase, m_tabStat, m_tabSkill, m_txtHP, m_txtAT, m_txtAG, m_txtAbility, m_alphaBgLeft,
               m_alphaBgRight, m_popUpRoot)
  SCENE_HANDLERS(OnClickCardDetail, OnToggleChangeTab)
};
