#pragma once

#include "framework/drag/UIDragObjectBase.h"
#include "ui/widgets/UICardSimple.h"

// A card as it lies in a list: its picture, its level, what it costs a deck, and how many of it there are.
class UICard : public UICardSimple, public IDragObjectClone {
 public:
  void SetLevel(int level);  // 0: nobody knows it
  void ShowLock(bool bShow);
  void ShowDisableMark(bool bShow) { SetActive(m_disableMark, bShow); }

  // The copies that lie in one cell of a list.
  void SetDupCardCount(int count);
  void ShowDupCardCount(bool bShow) { SetActive(m_rootDupCardCount, bShow); }
  void RefreshDupCardCount(const UserData_Card& card);
  bool showDupCardCount() const { return m_showDupCardCount; }
  void setShowDupCardCount(bool bShow) { m_showDupCardCount = bShow; }
  void setShowLimitBreakMtrlMark(bool bShow) { m_showLimitBreakMtrlMark = bShow; }

  bool OnDragDropBeginEvent(const UserData_CardGroupForCell& group) override;
  bool OnDragDropEndEvent(const UserData_CardGroupForCell& group) override;
  void OnEventCreateAsDragClone() override;

  void Awake() override;

 protected:
  void applyCardData(const UserData_Card& card, bool bRewardCard) override;
  void applyFlexibleCardData(const UserData_Card& card, bool bRewardCard) override;

 private:
  void SetDupCardText(int count);

  Ref<ImageEx> m_imgCostLevelBg, m_imgLevel, m_imgCost;
  std::string m_prefixCostLevelBg = "LvCost_", m_prefixLevel = "Lv_", m_prefixCost = "Cost_";
  Ref<Text> m_txtLevel, m_txtCost, m_dupCardCount;
  Ref<SceneObject> m_disableMark, m_limitBreakMtrlCardMark, m_rootDupCardCount, m_objLockOn;
  bool m_showLimitBreakMtrlMark = true, m_showDupCardCount = false;
  SCENE_FIELDS(UICardSimple, m_imgCostLevelBg, m_imgLevel, m_imgCost, m_prefixCostLevelBg, m_prefixLevel, m_prefixCost,
               m_txtLevel, m_txtCost, m_dupCardCount, m_disableMark, m_limitBreakMtrlCardMark, m_rootDupCardCount,
               m_objLockOn, m_showLimitBreakMtrlMark, m_showDupCardCount)
};
