#include "battle/view/stage/InGameStage.h"

REGISTER_SCENE_CLASS(InGameStage)

Camera* InGameStage::stageCamera() {
  return nullptr;
}
void InGameStage::InitStageBoard() {}
void InGameStage::InitCardObjList(Action) {}
void InGameStage::InitBattleSoundMgr() {}
void InGameStage::LoadDeckSkillEffect(const BattlePlayData&) {}
void InGameStage::LoadCardObj(const BattleCard*) {}
void InGameStage::ApplyDeckData(int, const BattleTurnDeckList&) {}
void InGameStage::ApplyTeamData(const BattleTurnDeckList*, bool, int) {}
float InGameStage::SetTurnDeck(const BattleTurnDeckList*, bool) {
  return 0;
}
void InGameStage::OnChangeRound() {}
void InGameStage::NotifyBattleStart(const BattlePlayData*) {}
void InGameStage::OnReplayStart() {}
void InGameStage::ClearPlayUIs() {}
void InGameStage::ForceRemoveAllCardObjs() {}
BattleCardObj* InGameStage::ConvToBattleCardObj(const BattleCard*) const {
  return nullptr;
}
BattleCardObj* InGameStage::GetBattleCardObjByPID(int) const {
  return nullptr;
}
void InGameStage::ShowAllCardsStat(bool) {}
void InGameStage::SetEnableCardClick(bool) {}
bool InGameStage::MoveCardToCellForAttackOrReturn(BattleCardObj*, int) {
  return false;
}
float InGameStage::ShowDeckSkillEffect(const BattlePlayDeckSkillBase&) {
  return 0;
}
float InGameStage::ShowTargetCellEffect(BattleCardObj*, const IBattlePlayCardSkillTarget&) {
  return 0;
}
float InGameStage::ShowAttackEffect(const BattlePlaySkillFuncTargetBase&) {
  return 0;
}
float InGameStage::ShowMissEffect(BattleCardObj*, const IBattlePlayCardSkillTarget&) {
  return 0;
}
float InGameStage::ChangePos_Show2PointTargetEffect(int, int, int) {
  return 0;
}
float InGameStage::ChangePos_2Point(int, int, int) {
  return 0;
}
float InGameStage::ShowChangePosReservedTargetEffect(Skill::eRowFlag, Skill::eRowFlag) {
  return 0;
}
float InGameStage::ShowChangePosTargetEffect(const BattlePlaySkillShufflePos&) {
  return 0;
}
float InGameStage::ChangePos_RandomShuffle(const BattlePlaySkillShufflePos&) {
  return 0;
}
float InGameStage::CreateToken(const BattlePlayCreateToken&) {
  return 0;
}
float InGameStage::PlayRoundClear_UncreateToken(const BattlePlayRoundClear&) {
  return 0;
}
float InGameStage::PlayRoundClear_CancelStatus(const BattlePlayRoundClear&) {
  return 0;
}
float InGameStage::PlayRoundClear_ShiftRow(const BattlePlayRoundClear&) {
  return 0;
}
