#pragma once

#include "platform/draw/Forward.h"
#include "ui/decks/stages/UIStageBase.h"

class UserData_ArenaStage;

// A battle against the deck with which somebody else defends himself, or five of them in a row.
class UIStageArena : public UIStageBase {
 public:
  bool SetData(const StageRef& battleStage, UIDeckScrollContentEnemy* enemyDecks) override;
  bool isHideEnemyInfo() const override;
  void SetTextRewardBattlePoint();

  void OnClickMultilBattleStart();
  void Recv_Rpy_Arena_Continuous_Start();

  void OnDestroy() override;

 protected:
  void SendStartPacket() override;
  bool SendFinishPacket(const BattlePlayData& playData) override;

 private:
  Ref<Text> m_txtEnableGetPoint;
  std::shared_ptr<UserData_ArenaStage> m_arenaStageData;
  SCENE_FIELDS(UIStageBase, m_txtEnableGetPoint)
};
