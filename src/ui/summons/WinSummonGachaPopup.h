#pragma once

#include <memory>

#include "data/ItemTables.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "ui/common/WinPopupWithCashLawDesc.h"
#include "ui/summons/Forward.h"

struct WinSummonGachaPopupOpenParam : IWinOpenParam {
  int cost = 0;
  std::shared_ptr<UserData_ChestData> dataChest;
  const MasterData_Item* dataItem = nullptr;  // what is paid with
  int64_t eventTargetTime = 0;                // when the offer ends, in Unix seconds; 0 for never
  bool isAgainGacha = false;
};

// Before a summon: what it costs, and what is left then.
class WinSummonGachaPopup : public WinPopupWithCashLawDesc {
 public:
  void OnClickAccept();

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRefresh() override;
  bool isOpenCashLawDesc() const override { return !m_isOpenCashLaw && m_cost > 0; }

 private:
  Ref<UITextConverter> m_title, m_contentText;
  Ref<ImageEx> m_prevPayIcon, m_revPayIcon;
  Ref<Text> m_prevPayQty, m_revPayQty;
  Ref<SceneObject> m_objPaid, m_objFree;  // what is paid, or that nothing is
  int m_cost = 0;
  std::shared_ptr<UserData_ChestData> m_chestData;
  const MasterData_Item* m_payItemData = nullptr;
  int64_t m_eventTargetTime = 0;
  bool m_isOpenCashLaw = false;  // he has just seen it
  SCENE_FIELDS(WinPopupWithCashLawDesc, m_title, m_contentText, m_prevPayIcon, m_revPayIcon, m_prevPayQty, m_revPayQty,
               m_objPaid, m_objFree)
  SCENE_HANDLERS(OnClickAccept)
};
