#include "app/open/ItemWindows.h"
#include "client/WindowNeeds.h"
#include "data/StageTables.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/decks/stages/WinStageInfo.h"
#include "ui/decks/tower/WinMenuTower.h"

namespace {
std::shared_ptr<UserData_CampaignChapter> FirstChapter() {
  return UserData_Account::GetChapterStageList(1);
}
// He has won the first stages.
void CreateTraveller() {
  CreateSeasonedPlayer();
  const auto stages = FirstChapter()->Item(0);
  stages->Item(0)->SetClearStarCount(3, true);
  stages->Item(1)->SetClearStarCount(2, true);
}
void ChooseFirstStage() {
  CreateTraveller();
  BattleData::SetBattleStageData(FirstChapter()->Item(0)->Item(0));
}

const WindowNeeds c_stagesNeeds{
    {"Campaign", CreateTraveller},
    {"Chapter",
     []() -> OpenArgs {
       CreateTraveller();
       return std::make_shared<WinCampaignChapterOpenParam>(FirstChapter());
     }},
    {"StageInfo",
     []() -> OpenArgs {
       ChooseFirstStage();
       return std::make_shared<WinStageInfoOpenParam>(FirstChapter()->Item(0)->masterDifficulty());
     }},
    {"BattleReady", ChooseFirstStage},
    {"Tower",
     [] {
       CreateSeasonedPlayer();
       PlayerPrefManager::SaveOpenContentHelpPopup(401);
       UserData_Account::Recv_Rpy_TowerofGod_Info(
           {.byTowerTryCnt = 4,
            .lst_towerofgod_stage = {{.iStagePID = 3000001, .byStarCount = 3, .iClearCount = 2},
                                     {.iStagePID = 3000002, .byStarCount = 2, .iClearCount = 1}}});
     },
     1.2, [](SceneObject& tower) { tower.Get<WinMenuTower>()->Recv_Rpy_TowerofGod_Info(); }},
    {"Charge", Seasoned<WinChargePopupOpenParam>(Item::eTypeSub_Stamina::Force)},
    {"GPInfo", CreateSeasonedPlayer},
};
}  // namespace
