/*
 * Builds the player's campaign chapters and limited dungeons from the master tables once, and
 * afterwards lets server replies write progress into them. The constructor also enters the
 * campaign stages into a dictionary by PID, so that a reply naming only a stage finds it without
 * going through the chapters. Campaign results pass through SetCampaignStage, dungeon results
 * through SetDungeonStage. Nothing is added to the lists or dictionaries after construction, so a
 * PID missing from the tables stays unknown.
 */
#include "model/battles/UserData_MyBattle.h"

#include <algorithm>

#include "model/account/PlayerPrefManager.h"

UserData_MyBattle::UserData_MyBattle() : m_battleSpeed(PlayerPrefManager::LoadBattleSpeed()) {
  for (const MasterData_Chapter* data : MasterTable_Chapter::GetAsDataList()) {
    const auto chapter = std::make_shared<UserData_CampaignChapter>(*data);
    // The link is made before the push, while back() is still the preceding chapter; afterwards it
    // would be the chapter itself. The first chapter gets no predecessor.
    if (!m_campaignChapters.empty()) chapter->SetPrevChapterData(*m_campaignChapters.back());
    m_campaignChapters.push_back(chapter);
    for (int i = 0; i < chapter->Count(); ++i)
      for (const auto& stage : chapter->Item(i)->stages()) m_campaignStageDic[stage->PID()] = stage;
  }
  MasterTable_MapLimit::IterateTable([this](const MasterData_MapLimit& dungeon) {
    m_limitDungeonDic[dungeon.PID] = std::make_shared<UserData_LimitDungeon>(dungeon);
  });
}

void UserData_MyBattle::SaveBattleSpeed(float speed) {
  m_battleSpeed = speed;
  PlayerPrefManager::SaveBattleSpeed(speed);
}

UserData_MyBattle::ChapterRef UserData_MyBattle::GetChapterStageList(int idChapter) const {
  const auto found = std::ranges::find(m_campaignChapters, idChapter,
                                       [](const ChapterRef& chapter) { return chapter->masterChapter().PID; });
  return found == m_campaignChapters.end() ? nullptr : *found;
}

std::shared_ptr<UserData_ExploreStageBase> UserData_MyBattle::GetExploreStage(int idStage) const {
  // The campaign is asked first, so its stage wins should a dungeon have one with the same PID.
  if (const auto* stage = m_campaignStageDic.Get(idStage)) return *stage;
  for (const auto& [pid, dungeon] : m_limitDungeonDic)
    if (auto stage = dungeon->GetStage(idStage)) return stage;
  return nullptr;
}

UserData_MyBattle::DungeonRef UserData_MyBattle::GetLimitDungeonUserData_FromStagePID(int stagePID) const {
  DungeonRef found;
  // The loop runs on after a match: if two dungeons list stage 120, the later one in the map's
  // order is returned.
  for (const auto& [pid, dungeon] : m_limitDungeonDic)
    if (std::ranges::count(dungeon->masterLimitDungeon().Stage_PID, stagePID)) found = dungeon;
  return found;
}

UserData_MyBattle::DungeonRef UserData_MyBattle::GetLimitDungeonUserData_FromDungeonPID(int dungeonPID) const {
  const DungeonRef* dungeon = m_limitDungeonDic.Get(dungeonPID);
  return dungeon ? *dungeon : nullptr;
}

bool UserData_MyBattle::IsOpenEventDungeon() const {
  return std::ranges::any_of(m_limitDungeonDic, [](const auto& each) { return each.second->IsOpenEventDungeon(); });
}

void UserData_MyBattle::CheckOpenedCampaignChapters() {
  for (const ChapterRef& chapter : m_campaignChapters) chapter->CheckOpenedChapter();
}

void UserData_MyBattle::SetCampaignStage(const TStage& stage) {
  if (const auto* known = m_campaignStageDic.Get(stage.iStagePID))
    (*known)->SetClearStarCount(stage.byStarCount, stage.byFirstRewardRecv != 0);
}

void UserData_MyBattle::SetLimitDungeonStageStarCount(int stagePID, int starCount, bool firstRewardRecv) {
  for (const auto& [pid, dungeon] : m_limitDungeonDic) dungeon->SetStageData(stagePID, starCount, firstRewardRecv);
}

void UserData_MyBattle::Recv_Rpy_Stage_List(const Rpy_Stage_List& reply) {
  for (const TStage& stage : reply.lst_normal_stage) SetCampaignStage(stage);
  // Waits until the whole campaign list is in, so that no chapter is checked against half of the
  // new star counts.
  CheckOpenedCampaignChapters();
  for (const TStage& stage : reply.lst_limit_dungeon) SetDungeonStage(stage);
}

void UserData_MyBattle::Recv_Rpy_Game_Success(const Rpy_Game_Success& reply) {
  if (reply.byMapType == EGAME_MAP_NORMAL_DUNGEON) SetCampaignStage(reply.tStage);
  // Relies on the order of the enum: whatever lies between these two values is handled as a
  // dungeon.
  if (reply.byMapType >= EGAME_MAP_PP_DUNGEON && reply.byMapType <= EGAME_MAP_EVENT_DUNGEON)
    SetDungeonStage(reply.tStage);
  // Done whatever the map type; the dungeon type serves as the PID here, and an unknown one
  // changes nothing.
  if (const auto dungeon = GetLimitDungeonUserData_FromDungeonPID(reply.tLimitDungeonInfo.iDungeonType))
    dungeon->SetRemainClearCount(reply.tLimitDungeonInfo.byTrycnt);
}

// What isn't on the list is closed.
void UserData_MyBattle::Recv_Rpy_LimitDungeon_Info(const Rpy_LimitDungeon_Info& reply) {
  for (const auto& [pid, dungeon] : m_limitDungeonDic) {
    // The map's key is compared with iDungeonType. An empty list therefore closes every dungeon.
    const auto info = std::ranges::find(reply.lst_LimitDungeonInfo, pid, &TLimitDungeon_Info::iDungeonType);
    if (info == reply.lst_LimitDungeonInfo.end())
      dungeon->SetIsOpen(false);
    else
      dungeon->Recv_Rpy_LimitDungeon_Info(*info);
  }
}
