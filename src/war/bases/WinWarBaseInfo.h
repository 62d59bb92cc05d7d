#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/controls/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "war/map/IWarMap.h"

class UIWarBaseBattleInfo;
class UIWarBaseSimple;

// All about one base: whose it is, what goes on there and for how long, and what the player can do. From here he walks
// to its neighbours.
class WinWarBaseInfo : public WinPopupBase {
 public:
  int helpPID() const override { return 803; }

  void Recv_Rpy_War_BasePos_Info(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime);
  void Recv_Rpy_War_Battle_Declare(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime);
  void Recv_Rpy_War_Battle_Join(int basePID);
  void Send_Req_War_BasePos_Info();  // for the base that is shown
  void OnClickMoveBase(bool isRight);
  void OnClickBattleLog(Ref<UILinkerByGUID> linker);

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  using Countdown = std::unique_ptr<TimeEventData>;

  void Refresh(int basePID);
  void SetOwner();
  void SetBaseBattleInfo();
  void SetTimeObject(int64_t stateRemainTime, int64_t defFirstJoinRemainTime);
  void UpdateStateRemainTime(TimeEventData& time);
  void UpdateDefFirstJoinRemainTime(TimeEventData& time);

  Ref<UITextConverter> m_baseName;
  Ref<Text> m_stateRemainTimeText, m_defFirstJoinRemainTimeText;
  Ref<UITextConverter> m_baseState;
  Ref<UIWarBaseSimple> m_uiWarBase;
  Ref<UITextConverter> m_baseType, m_ownerCountry, m_point;
  Ref<UISlider> m_baseHP;
  Ref<ButtonEx> m_battleLogBtn;
  Ref<UIWarBaseBattleInfo> m_atkBaseBattleInfo, m_defBaseBattleInfo;
  Ref<SceneObject> m_impossibleToInvade, m_endWarStateText;

  WarBaseRef m_warBaseData;
  Countdown m_stateRemainTime, m_defFirstJoinRemainTime;
  SCENE_FIELDS(WinPopupBase, m_baseName, m_stateRemainTimeText, m_defFirstJoinRemainTimeText, m_baseState, m_uiWarBase,
               m_baseType, m_ownerCountry, m_point, m_baseHP, m_battleLogBtn, m_atkBaseBattleInfo, m_defBaseBattleInfo,
               m_impossibleToInvade, m_endWarStateText)
  SCENE_HANDLERS(Recv_Rpy_War_BasePos_Info, Recv_Rpy_War_Battle_Declare, Recv_Rpy_War_Battle_Join,
                 Send_Req_War_BasePos_Info, OnClickMoveBase, OnClickBattleLog)
};
