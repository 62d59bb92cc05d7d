#pragma once

#include "battle/engine/card/BattleStatLogData.h"
#include "framework/lists/Forward.h"
#include "ui/info/UICardInfo_Tabs.h"

class UIBattleCardStatText;

// How a card fares in the battle that is being shown: its strength now, and what acts on it, the latest first. Outside
// of battles there is no such tab.
class UICardInfo_TabContentStatus : public UICardInfo_TabContentBase {
 public:
  void OnCreated() override;
  void SetData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool bCheckNewSkillEffect,
               bool bRewardCard) override;
  void OnOwnerWindowClosed() override { m_battleStatLogData.clear(); }
  int battleStatLogCount() const { return static_cast<int>(m_battleStatLogData.size()); }

 private:
  void OnRefreshCell(UIScrollCell& cell, int index);

  Ref<UIBattleCardStatText> m_txtHP, m_txtAT, m_txtAG;
  Ref<UIScrollContent> m_scrollContent;
  std::vector<BattleStatLogData> m_battleStatLogData;  // the latest last
  SCENE_FIELDS(UICardInfo_TabContentBase, m_txtHP, m_txtAT, m_txtAG, m_scrollContent)
};
