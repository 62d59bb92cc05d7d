#include "app/open/ProfileWindow.h"
#include "app/signin/AccountTakeOverParams.h"
#include "client/WindowNeeds.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_Ranking.h"
#include "model/social/UserData_Union.h"
#include "net/records/Friend.h"
#include "net/records/Union.h"
#include "platform/ui/Toggle.h"
#include "ui/social/WinFriendPopup.h"
#include "ui/social/profile/WinProfile.h"
#include "ui/social/rankings/WinMenuRanking.h"
#include "ui/unions/UIMemberManagement.h"
#include "ui/unions/WinMenuUnion.h"
#include "ui/unions/WinUnionManagement.h"

namespace {
constexpr int c_others = 12;
const std::string c_name = "Marigolden";  // as long as names can be

void CreateSociablePlayer() {
  CreateSeasonedPlayer();
  Rpy_Friend_List friends{.byFriendType = EFRIEND, .byMaxFriendCount = 50};
  Rpy_Union_Info crew{.iMyUnionRank = 1204,
                      .tMyUnionInfo = {.lUnionNo = 7,
                                       .strUnionName = "Lamplighters",
                                       .byCountry = 2,
                                       .iEmblem = 4,
                                       .byCurMemberCnt = c_others + 1,
                                       .iUnionExp = 1'234'567,
                                       .lMasterUserNo = 12,
                                       .strMasterName = c_name,
                                       .strNotice = "Tea at eight bells, on the quarterdeck. Bring cups."}};
  crew.lst_union_member.push_back({.lUserNo = 12, .strUserName = c_name, .byMemberType = EUNION_MASTER});
  for (int i = 0; i < c_others; ++i) {
    const int64_t no = 100 + i;
    const auto country = static_cast<uint8_t>(1 + i % 4);
    friends.lst_friend.push_back({.byFriendType = EFRIEND,
                                  .lUserNo = no,
                                  .strUserName = c_name,
                                  .byCountry = country,
                                  .iUserLevel = 12 * i + 1});
    crew.lst_union_member.push_back({.lUserNo = no,
                                     .strUserName = c_name,
                                     .iUserExp = 4000 * i,
                                     .byMemberType = EUNION_MEMBER,
                                     .byWarGrade = static_cast<uint8_t>(i + 1),
                                     .iDonate = 123'456 * i,
                                     .lTime_AfterLastLogin = 40'000 * i});
  }
  UserData_Friend::Recv_Rpy_Friend_List(friends);
  UserData_Account::Recv_Rpy_Union_Info(crew);
}

TUserProfile Somebody(int64_t userNo) {
  TUserProfile profile{.lUserNo = userNo,
                       .strUserName = c_name,
                       .byUserCountry = 3,
                       .iUserExp = 150'000,
                       .byWarGrade = 9,
                       .iWarPoint = 6500,
                       .iArenaWinCount = 1234,
                       .byBestofTowerofGodFloor = 30,
                       .byBestofTowerofgodDifficulty = 12,
                       .strUnionName = "Lamplighters",
                       .iArenaBattlePoint = 45'678,
                       .lLastLoginTime = 1'700'000'000,
                       .iUnionEmblem = 4};
  profile.tBaseProfile.strSelfIntroduction =
      userNo == 12 ? "I collect lanterns." : "I collect lanterns, cats and second places. Ask me about the fog bank.";
  profile.tBaseProfile.iBestTournamentRank = 4;
  profile.tBaseProfile.iWarBattleCount = 12'345;
  for (const int card : {108, 201, 105, 203, 301, 302, 303, 401, 402})
    profile.tLockDeck.lst_card.push_back({.iCardPID = card});
  return profile;
}
template <int64_t userNo>
OpenArgs ProfileOf() {
  CreateSociablePlayer();
  return std::make_shared<WinProfileOpenParam>(Somebody(userNo));
}

void RankPlayers() {
  CreateSociablePlayer();
  Rpy_Rank ranking{.byRankType = ERANK_WAR_GRADE, .tMyRank = {.iRank = 137, .iLevel = 9, .strRankName = c_name}};
  for (int i = 1; i <= 250; ++i)
    ranking.lst_rank.push_back(
        {.iRank = i, .lUserNo = i, .iLevel = 16 - i / 20, .strRankName = c_name, .iRank_Point = 1'000'000 - 13 * i});
  UserData_Ranking::Recv_Rpy_Rank(ranking);
}

// Who could come aboard, who wants to, and where else one could go.
void LookForUnions() {
  CreateSociablePlayer();
  std::vector<TUnionScoutMember> players;
  std::vector<TUnion> unions;
  for (int i = 0; i < c_others; ++i) {
    players.push_back({.lUserNo = 100 + i,
                       .strUserName = c_name,
                       .iUserExp = 123'456,
                       .byWarGrade = 16,
                       .iBattleExp = 45'678,
                       .iBattleWinCount = 12'345,
                       .iBattleDrawCount = 1'234,
                       .iBattleLoseCount = 9'876});
    unions.push_back({.lUnionNo = 20 + i,
                      .strUnionName = "Lamplighters",
                      .iEmblem = 4,
                      .byCurMemberCnt = 48,
                      .iUnionExp = 1'234'567,
                      .iSumDoate = 12'345'678});
  }
  UserData_Account::Union()->SetScoutMemberList(players);
  UserData_Account::Union()->SetApplicantsList(players);
  UserData_Account::Union()->SetSearchUnionList(unions);
}
std::function<void(SceneObject&)> Manage(const char* tab) {
  return [tab](SceneObject& window) {
    window.FindInside(tab)->Get<Toggle>()->SetOn(true);
    window.Get<WinUnionManagement>()->Recv_Rpy_Union_Search();
    window.Get<WinUnionManagement>()->Recv_Rpy_Union_Member_ScoutList();
    window.Get<WinUnionManagement>()->Recv_Rpy_Union_Member_Join_List();
  };
}

const WindowNeeds c_socialNeeds{
    {"Friends", CreateSociablePlayer, 1.2,
     [](SceneObject& window) { window.Get<WinFriendPopup>()->Recv_Rpy_Friend_List(); }},
    {"Friends", CreateSociablePlayer, 1.2,
     [](SceneObject& window) { window.Get<WinFriendPopup>()->OnClick_FriendSearch(); }},
    {"Profile", ProfileOf<12>},
    {"Profile", ProfileOf<100>},
    {"Profile", ProfileOf<100>, 1.2,
     [](SceneObject& window) {
       window.Get<WinProfile>()->Recv_Rpy_User_Battle_Profile(
           {.lst_war_used_card_top5 = {108, 201, 105, 203, 301},
            .lst_war_used_deck_skill_top3 = {1, 2, 3},
            .lst_tournament_log = {{.strTournamentName = "The long way round the lighthouse",
                                    .iRank = 2,
                                    .iUse_DeckSkillPID = 1,
                                    .lst_use_card_deck = {108, 201, 105, 203, 301, 302, 303, 401, 402}}},
            .lst_war_used_card_attribute_rate = {{1, 30}, {2, 25.5f}, {3, 20}, {4, 14.5f}, {0, 10}}});
     }},
    {"Ranking", RankPlayers, 1.2,
     [](SceneObject& window) { window.Get<WinMenuRanking>()->Recv_Rpy_Rank({.byRankType = ERANK_WAR_GRADE}); }},
    {"Union", CreateSociablePlayer},
    {"Union",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       UserData_Account::Recv_Rpy_Union_Info(
           {.lst_union_member = {{.lUserNo = 12, .strUserName = c_name, .byMemberType = EUNION_MASTER}}});
       return std::make_shared<WinUnionInfoOpenParam>(std::make_shared<UserData_UnionInfoBase>(
           TUnion{.lUnionNo = 3, .strUnionName = "Night herons", .byCountry = 2, .iEmblem = 5, .byCurMemberCnt = 4}));
     }},
    {"UnionManagement", CreateSociablePlayer},
    {"UnionManagement", LookForUnions, 1.2, Manage("MembersTab")},
    {"UnionManagement", LookForUnions, 1.2, Manage("ScoutTab")},
    {"UnionManagement", LookForUnions, 1.2, Manage("ApplicantsTab")},
    {"UnionManagement", LookForUnions, 1.2, Manage("SearchTab")},
    {"UnionManagement", LookForUnions, 1.2, Manage("LeaveTab")},
    {"UnionMember",
     []() -> OpenArgs {
       CreateSociablePlayer();
       return std::make_shared<WinMemberManagementPopupOpenParam>(103);
     }},
    {"UnionEmblem", CreateSociablePlayer},
    {"TestOpponents", CreateSociablePlayer},
    {"Settings", CreateSociablePlayer},
    {"Transfer", Seasoned<WinAccountTakeOverPopupOpenParam>(WinAccountTakeOverPopupOpenParam::STEP::COPY_ID_PASSWORD,
                                                            "7KQ2MHX4RD", "kettle on the boil")},
    {"TransferChoice",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       auto both = std::make_shared<WinAccountTakeOverDataSelectPopupOpenParam>();
       both->newAccount_UserName = both->curAccount_UserName = c_name;
       both->newAccount_Country = 1;
       both->curAccount_Country = 4;
       return both;
     }},
    {"TransferAccount",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       auto account = std::make_shared<WinAccountTakeOverDataPopupOpenParam>();
       account->userNo = 123'456;
       account->playerName = c_name;
       account->country = 3;
       account->gp = 12'345;
       return account;
     }},
};
}  // namespace
