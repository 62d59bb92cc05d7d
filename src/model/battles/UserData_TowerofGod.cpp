/*
 * Keeps the player's progress up the tower and turns a floor into a battle that the server
 * decides. UserData_TowerofGod holds one entry for each floor found; the Info reply refreshes
 * these, and the Start reply brings a finished battle with its new star count and difficulty.
 * UserData_TowerStage is the floor as BattleData uses it: it sends the request, then holds outcome
 * and rewards until CreateBattlePlayData passes them on. Stage PIDs join the two, by way of
 * UserData_Account or FindFloor.
 */
#include "model/battles/UserData_TowerofGod.h"

#include <algorithm>

#include "data/TowerRules.h"
#include "framework/messages/ToastMsg.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/BattlePlayData.h"
#include "net/messages/NetManager_GS.h"

namespace {
// The first that matches; an empty one when there is none.
template <class T, class Key>
T TakeOut(std::vector<T>& entries, Key key, Key T::* member) {
  // Removing what was found lets the caller see from the emptied lists that nothing is left to
  // hand out.
  const auto found = std::ranges::find(entries, key, member);
  if (found == entries.end()) return {};
  T taken = std::move(*found);
  entries.erase(found);
  return taken;
}

const MasterData_TowerOfGod* FloorOf(const MasterData_Stage* stage) {
  return stage ? MasterTable_TowerOfGod::GetDataByStagePID(stage->PID) : nullptr;
}
}  // namespace

UserData_TowerStage::UserData_TowerStage(const MasterData_Stage* stage)
    : UserData_TowerStage(stage, UserData_Account::GetTowerDifficutly(stage ? stage->PID : 0)) {}

UserData_TowerStage::UserData_TowerStage(const MasterData_Stage* stage, uint8_t difficulty)
    : UserData_ExploreStageBase(Kind(Battle::eModeType::TOWER_OF_GOD, Item::eTypeSub_Consume::None), stage,
                                GetEnemyLevel(stage, difficulty)),
      m_diffulcty(difficulty) {}

int UserData_TowerStage::GetEnemyLevel(const MasterData_Stage* stage, uint8_t difficulty) {
  constexpr int c_levelsWithoutFloor = 14;
  const MasterData_TowerOfGod* floor = FloorOf(stage);
  // A stage that belongs to no floor gets its level from the difficulty alone: 3 gives 17.
  return floor ? TowerRules::EnemyLevel(*floor, difficulty) : difficulty + c_levelsWithoutFloor;
}

bool UserData_TowerStage::IsBattleCostEnough() const {
  const MasterData_TowerOfGod* floor = FloorOf(masterStage());
  // Without a floor entry, one try is taken as the price.
  if (UserData_Account::GetRemainTowerTryCount() >= (floor ? floor->consumeTicket : 1)) return true;
  ToastMsg::OpenToastMessage("EXPL000105");
  NetManager_GS::Send_Req_TowerofGod_Info();  // a new day may have begun meanwhile
  return false;
}

std::shared_ptr<BattlePlayData> UserData_TowerStage::CreateBattlePlayData() {
  const auto myDeck = UserData_Account::GetCurrBattleDeck();
  if (!myDeck) return nullptr;
  auto battle = std::make_shared<BattlePlayData>(*myDeck, *this, UserData_Account::GetCurrentTowerEnemyDeckLevel(),
                                                 m_recvBattlePlayInfo);
  // The exchange gives the rewards away once; a second call passes null. Since a missing deck
  // returns earlier, the rewards are still there for the next attempt.
  battle->OnRecvBattlePlayResult(std::exchange(m_rewardData, nullptr));
  return battle;
}

void UserData_TowerStage::SendStart(uint8_t deckID) const {
  // Here the difficulty is asked of the account again, by PID, and not taken from m_diffulcty.
  NetManager_GS::Send_Req_TowerofGod_Start({.byMapType = GetMapType(),
                                            .iStagePID = PID(),
                                            .byUseDeckIndex = deckID,
                                            .byTowerofGod_DifficultyLevel = UserData_Account::GetTowerDifficutly(PID()),
                                            .tEnemyDeck = GetNpcDeckAsServerBattleDeck()});
}

std::shared_ptr<UserData_ExploreStageBase> UserData_TowerStage::GetNextStage() const {
  return UserData_Account::GetNextTowerData(PID());
}

std::span<const MasterData_StarCond::ConditionData> UserData_TowerofGod_Info::starConditionData() const {
  const MasterData_StarCond* stars = stageData ? stageData->masterClearCond() : nullptr;
  if (stars) return stars->conditions;
  return {};
}

bool UserData_TowerofGod_Info::SetStage(const TStage& stage) {
  starCount = stage.byStarCount;
  clearCount = stage.iClearCount;
  recvFirstReward = stage.byFirstRewardRecv != 0;
  // starCount has to be set by now, since having all stars is one of the things the next
  // difficulty depends on.
  difficultyLevel = static_cast<uint8_t>(TowerRules::NextDifficulty(*masterTowerOfGod, stage.byDifficultyLevel,
                                                                    starCount == RecvBattlePlayInfo::c_allStars));
  // A played difficulty of 0 counts as 1, so a first step from 0 to 1 is no advance. Played 2 and
  // next 3 gives true.
  return difficultyLevel > std::max<uint8_t>(stage.byDifficultyLevel, 1);
}

UserData_TowerofGod::UserData_TowerofGod() {
  // Floor numbers start at 1, and those without data are skipped, so an entry's place in the list
  // follows the table only as far as it has no gaps.
  for (int floor = 1; floor <= MasterTable_TowerOfGod::Count(); ++floor)
    if (const MasterData_TowerOfGod* data = MasterTable_TowerOfGod::GetData(floor))
      m_lstTowerOfGod.push_back(std::make_shared<UserData_TowerofGod_Info>(*data));
}

int UserData_TowerofGod::FindFloor(int stagePID) const {
  const auto found =
      std::ranges::find(m_lstTowerOfGod, stagePID, [](const FloorRef& each) { return each->stagePID(); });
  // GetTowerInfo turns the -1 into null, which lets callers chain the two without a check between.
  return found == m_lstTowerOfGod.end() ? -1 : static_cast<int>(found - m_lstTowerOfGod.begin());
}

uint8_t UserData_TowerofGod::GetTowerDiffculty(int stagePID) const {
  const FloorRef floor = GetTowerInfoByStagePID(stagePID);
  return floor ? floor->difficultyLevel : uint8_t(1);
}

std::shared_ptr<UserData_TowerStage> UserData_TowerofGod::GetNextTowerData(int stagePID) const {
  const int idx = FindFloor(stagePID);
  // The test of floor matters: for an unknown stage idx is -1, and idx + 1 would yield the lowest
  // floor.
  const FloorRef floor = GetTowerInfo(idx), next = floor ? GetTowerInfo(idx + 1) : nullptr;
  if (!next) return nullptr;
  auto stage = std::make_shared<UserData_TowerStage>(next->stageData);
  stage->SetClearStarCount(floor->starCount, floor->recvFirstReward);
  return stage;
}

void UserData_TowerofGod::SetLastPlayFloorByStagePID(int stagePID) {
  if (const FloorRef floor = GetTowerInfoByStagePID(stagePID)) m_lastPlayFloor = floor->floor();
}

// Floors behind the last one that the reply knows stay as they are.
void UserData_TowerofGod::Recv_Rpy_TowerofGod_Info(const Rpy_TowerofGod_Info& reply) {
  m_towerTryCount = reply.byTowerTryCnt;
  m_currentFloor = 1;
  // Copies, because TakeOut removes entries and the reply is const.
  auto records = reply.lst_towerofgod_info;
  auto stages = reply.lst_towerofgod_stage;
  for (const FloorRef& floor : m_lstTowerOfGod) {
    const auto record = TakeOut(records, floor->floor(), &TTowerofGod_Info::byFloor);
    const auto stage = TakeOut(stages, floor->stagePID(), &TStage::iStagePID);
    // Each cleared floor overwrites the value, so the highest one decides. With 50 floors,
    // clearing 7 gives 8, and clearing 50 stays at 50. With none cleared it remains 1.
    if (stage.iClearCount >= 1) m_currentFloor = std::min(floor->floor() + 1, FloorCount());
    floor->masterName = record.strUserNickName;
    floor->masterUnion = record.strUnionName;
    floor->masterClearTurn = record.byClearTurn;
    floor->masterClearDifficulty = record.byDifficultyLevel;
    floor->SetStage(stage);
    // Follows SetStage, which sets both values read here. A floor past difficulty 1 shows full
    // stars even if the latest count is lower.
    floor->showStarCount = floor->difficultyLevel > 1 ? RecvBattlePlayInfo::c_allStars : floor->starCount;
    if (records.empty() && stages.empty()) break;
  }
}

void UserData_TowerofGod::Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply) {
  m_towerTryCount = reply.byTowerofGod_TryCnt;
  const FloorRef floor = GetTowerInfoByStagePID(reply.tStage.iStagePID);
  // For an unknown floor 255 is the highest a uint8_t can hold, so the reply's level stands.
  const uint8_t levelMax = floor ? static_cast<uint8_t>(floor->masterTowerOfGod->deck_Card_Level_Max) : uint8_t(255);
  m_currentFloorEnemyDeckLevel = std::min(reply.byTowerofGod_EnemyDeckSetLevel, levelMax);
  BattleData::Recv_Rpy_TowerofGod_Start(reply);
  // Taken before the stage is replaced below, then given back to BattleData, so that this battle
  // outlasts the change of stage.
  const auto battle = BattleData::FightAnew();
  if (!floor) return;
  if (floor->SetStage(reply.tStage)) {
    // He may go on at once, against stronger enemies.
    BattleData::SetBattleStageData(std::make_shared<UserData_TowerStage>(floor->stageData, floor->difficultyLevel));
    BattleData::KeepBattlePlayData(battle);
  }
  m_lastPlayFloor = floor->floor();
  // Only ever raises it: replaying floor 3 with floor 7 reached leaves 7.
  m_currentFloor = std::max(m_currentFloor, m_lastPlayFloor);
}
