#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "model/battles/UserData_Battle.h"
#include "platform/draw/Forward.h"
#include "ui/lobby/Forward.h"

class SimpleTweenNumber;
class UIUserFormingInfo;
class UIUserGachaTickets;
class UserData_ChestGroup;

// The purse at the top: what the window in front has to do with.
class UIUserMoneyInfo : public BehaviourEx {
 public:
  void OnOpenLobbyTop(const UILinkerLobbyTop* linker);
  void SetActiveContentsMoney(eBattleCostType money);
  // Before summons the tickets that they take stand there instead.
  void CheckGachaTickets();
  void SetChestGroupData(const std::shared_ptr<UserData_ChestGroup>& group);

  void RefreshMoneyGP(int value);
  void RefreshMoneyPP(int value);
  void RefreshMoney(Ref<Text> label, int value);
  void OnClickBuyPP() {}
  void OnClickBuyGP() {}

  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<SceneObject> m_objCommonRoot;
  Ref<UIUserGachaTickets> m_gachaTickets;
  Ref<SceneObject> m_force, m_battlePower, m_warPower, m_forming;
  Ref<SceneObject> m_objGP, m_objPP;
  Ref<SimpleTweenNumber> m_moneyGP, m_moneyPP;
  SCENE_FIELDS(BehaviourEx, m_objCommonRoot, m_gachaTickets, m_force, m_battlePower, m_warPower, m_forming, m_objGP,
               m_objPP, m_moneyGP, m_moneyPP)
  SCENE_HANDLERS(RefreshMoney, OnClickBuyPP, OnClickBuyGP)
};
