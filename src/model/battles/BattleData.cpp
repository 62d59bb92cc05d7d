/*
 * Holds the chosen stage and the battle fought on it in one shared instance, which the static
 * methods read and replace. Choosing a stage drops the earlier battle, and the next request for a
 * battle has the new stage make one and keeps it. What only some kinds of stage can do is found by
 * casting the stage to its type. Until a stage has been chosen, queries answer with null, false or
 * a default, and replies are dropped.
 */
#include "model/battles/BattleData.h"

#include "framework/messages/WinMsgBox.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ArenaStage.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "model/battles/UserData_LimitDungeon.h"
#include "model/battles/UserData_TestBattle.h"
#include "model/battles/UserData_TowerofGod.h"
#include "util/Log.h"

// Only this method calls Create(), so the others have to check instance() first. Clearing the
// battle makes the next GetBattlePlayData() fight on the new stage instead of answering with the
// old result.
void BattleData::SetStage(StageRef stage, bool isSetAsNextStage) {
  Create();
  instance()->m_battleStage = std::move(stage);
  instance()->m_isSetAsNextStage = isSetAsNextStage;
  instance()->m_battlePlayData = nullptr;
}

std::shared_ptr<UserData_TestBattle> BattleData::SetTestBattleDataActive() {
  auto battle = UserData_TestBattle::Create();
  SetBattleStageData(battle);
  return battle;
}

// The cast pointer becomes the answer: null, and so false, with another kind of stage or none.
bool BattleData::IsArenaMode() {
  return StageAs<UserData_ArenaStage>();
}
bool BattleData::IsExploreMode() {
  return StageAs<UserData_ExploreCampaignStage>();
}
bool BattleData::IsLimitDungeonMode() {
  return StageAs<UserData_ExploreLimitDungeonStage>();
}
bool BattleData::IsTowerOfGod() {
  return StageAs<UserData_TowerStage>();
}

std::string BattleData::GetBattleStageName() {
  return GetBattleStageData() ? GetBattleStageData()->stageName() : std::string();
}

eBattleCostType BattleData::GetontentsMoney() {
  return GetBattleStageData() ? GetBattleStageData()->contentsMoney() : eBattleCostType::Force;
}

namespace {
using eDeckList = DeckDefine::DECK_LIST_TYPE;
bool IsTestBattleList(eDeckList type) {
  return type == eDeckList::TEST_BATTLE_LEFT || type == eDeckList::TEST_BATTLE_RIGHT;
}
}  // namespace

std::shared_ptr<UserData_Deck> BattleData::GetDeckByIndex(eDeckList deckListType, int idxDeck) {
  // Both conditions count: during a practice battle, a list of another type still shows the
  // account's decks.
  if (const auto* battle = StageAs<UserData_TestBattle>(); battle && IsTestBattleList(deckListType))
    return battle->GetDeck(deckListType == eDeckList::TEST_BATTLE_RIGHT, idxDeck);
  return UserData_Account::GetDeckByIndex(idxDeck, false);
}

int BattleData::GetDeckCount(eDeckList deckListType) {
  if (const auto* battle = StageAs<UserData_TestBattle>(); battle && IsTestBattleList(deckListType))
    return battle->GetDeckCount(deckListType == eDeckList::TEST_BATTLE_RIGHT);
  return UserData_Account::GetDeckCount();
}

std::shared_ptr<BattlePlayData> BattleData::GetBattlePlayData() {
  if (!instance()) return nullptr;
  // This copy keeps the stage alive while it makes the battle, even if another is chosen
  // meanwhile.
  const StageRef stage = instance()->m_battleStage;
  auto& battle = instance()->m_battlePlayData;
  // The member is assigned only once the battle exists, so after a failure it is still null and
  // the next call tries again.
  if (!battle && stage) Guarded("fighting a battle", [&] { battle = stage->CreateBattlePlayData(); });
  return battle;
}

void BattleData::ReleaseBattlePlayData() {
  if (instance()) instance()->m_battlePlayData = nullptr;
}

std::shared_ptr<BattlePlayData> BattleData::FightAnew() {
  // Without this, GetBattlePlayData() would hand back the battle it already holds.
  ReleaseBattlePlayData();
  return GetBattlePlayData();
}
void BattleData::KeepBattlePlayData(std::shared_ptr<BattlePlayData> battle) {
  if (instance()) instance()->m_battlePlayData = std::move(battle);
}

void BattleData::OpenCalcBattlePlayDataFailMsgBox() {
  WinMsgBox::OpenMessage({.idMsg = "[ERROR] Cannot Calculate Battle Data!", .buttonData = {{eMsgBoxButton::Close}}});
}

std::shared_ptr<UserData_ExploreStageBase> BattleData::GetNextStage() {
  const auto* stage = StageAs<UserData_ExploreStageBase>();
  return stage ? stage->GetNextStage() : nullptr;
}

void BattleData::SetNextBattleStageDataIfJustOpened() {
  if (auto next = GetNextStage(); next && next->isJustOpenedStage()) SetStage(std::move(next), false);
}

void BattleData::SetNextBattleStageData() {
  if (auto next = GetNextStage(); next && next->isOpenStage()) SetStage(std::move(next), true);
}

bool BattleData::IsSetAsNextStage() {
  // The exchange reads and clears the flag in one step, and stands before the check of the stage
  // so that it is cleared even without one.
  return instance() && std::exchange(instance()->m_isSetAsNextStage, false) && instance()->m_battleStage;
}

// A floor of the tower keeps them until its battle can be fought here.
void BattleData::Recv_Rpy_BattlePlayResult(const std::shared_ptr<BattleExploreRewardData>& rewardData) {
  if (!instance()) return;
  // Looks at the member itself, since GetBattlePlayData() would start a battle just to deliver a
  // reward.
  if (instance()->m_battlePlayData)
    instance()->m_battlePlayData->OnRecvBattlePlayResult(rewardData);
  else if (auto* stage = StageAs<UserData_TowerStage>())
    stage->RecvBattlePlayResult(rewardData);
}

void BattleData::Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply) {
  if (auto* stage = StageAs<UserData_TowerStage>()) stage->Recv_Rpy_TowerofGod_Start(reply);
}

void BattleData::OnMultiArenaBattleResultPopupAllClosed() {
  if (auto* stage = StageAs<UserData_ArenaStage>()) stage->OnMultiArenaBattleResultPopupAllClosed();
}

void BattleData::OnInGamePageDestroy() {
  ReleaseBattlePlayData();
  if (const StageRef stage = GetBattleStageData()) stage->OnInGamePageDestroy();
}
