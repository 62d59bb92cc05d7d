#include <gmock/gmock.h>

#include "app/replies/ReplyRouting.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/AccountContext.h"
#include "model/battles/BattleData.h"
#include "model/decks/UserData_MyDeckEdit.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "support/OpenWar.h"
#include "ui/AsksServer.h"
#include "ui/decks/MadeDeck.h"
#include "ui/growth/GrowingPlayer.h"
#include "war/map/WarWindows.h"

namespace {
// Somebody of the second nation before the map of a war; he touches a base that lies beside one of his.
class WarBases : public testing::Test, public AsksServer<WarBases> {
  friend AsksServer<WarBases>;

 protected:
  static constexpr int64_t c_war = 700;
  static constexpr int c_deckID = 4;

  WarBases() {
    player.server.header.lServerTime = 1'514'808'000;
    TimeEventManager::SetServerTime(player.server.header.lServerTime, false);
    Begin(EWAR_TYPE_NATION_MATCH, EWAR_PLAYING);
  }
  ~WarBases() override { BattleData::Release(); }

  void Begin(EDEF_WAR_TYPE type, EDEF_WAR_STATE state) {
    OpenWar({.lWarUID = c_war + type,
             .byWarType = static_cast<uint8_t>(type),
             .byWarState = static_cast<uint8_t>(state),
             .iImPossible_DeckCost = 24,
             .byConsume_WarPower_Declare = 3,
             .byConsume_WarPower_Battle = 2});
    basePID = BaseBesideHis();
    player.server.Asked();
  }

  // What the server tells of the base from now on.
  TWar_Detail_BasePos Detail(EWAR_BASEPOS_STATE state, int owner, int atk = 0, int def = 0) const {
    return {.tBasePos = {.iBasePosPID = basePID,
                         .byCountry = static_cast<uint8_t>(owner),
                         .byState = static_cast<uint8_t>(state),
                         .iHP = 12,
                         .byDeclareAtkCountry = static_cast<uint8_t>(atk),
                         .byDeclareDefCountry = static_cast<uint8_t>(def)},
            .iBattleSeq = 1,
            .lRemainTime = 60,
            .strAtkUserName = "Marigold",
            .strDefUserName = "Finch"};
  }
  void Show(Rpy_War_BasePos_Info reply) {
    reply.byRet = 1;
    player.server.replies.Put(reply);
    WarManager::NetworkMgr()->Send_Req_War_BasePos_Info(basePID);
    Rest();
    if (player.Sees("WarBase")) return;
    NamedWindows::Open("WinWarBaseInfo",
                       std::make_shared<WinWarBaseInfoOpenParam>(basePID, reply.tDetailBasePos.lRemainTime, 0));
    Rest();
  }
  void OpenBattles(const WarBaseRef& base) {
    NamedWindows::Open("WinWarBasePosBattleLog", std::make_shared<WinWarBasePosBattleLogOpenParam>(base));
    Rest();
  }

  // What the labels of a list say, from top to bottom.
  std::vector<std::string> ReadAll(std::string_view list, std::string_view label) const {
    std::vector<std::string> texts;
    for (const Text* text : player.Find(list).FindAllInChildren<Text>(eInactive::Skip))
      if (text->Owner().Name() == label) texts.push_back(text->GetText());
    return texts;
  }

  using COUNTRY = CBDefine::COUNTRY;
  int basePID = 0;
  GrowingPlayer player{
      R"(
      <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
      <objectData guid='WarBase' path='window/war-base' type='WinWarBaseInfo'/>
      <objectData guid='WarFighters' path='window/war-fighters' type='WinWarBattleJoinUserList'/>
      <objectData guid='WarBattles' path='window/war-battles' type='WinWarBasePosBattleLog'/>
      <objectData guid='WarDeck' path='window/war-deck' type='WinWarDeck'/>)",
      {{.lUID = 1, .iPID = 108}},
      {.byLastUseDeckIndex = c_deckID, .byDeckMaxCount = 5, .lst_deck = {MadeDeck(c_deckID, "Watch", {{1, 108}})}}};
  ReplyRouting replies;
  AccountContext context;
};
}  // namespace

TEST_F(WarBases, AreAttackedWithADeck) {
  Show({.tDetailBasePos = Detail(EBASE_POS_PEACE, 3)});
  EXPECT_EQ(player.Read("Attack/Do/Cost"), "-3");
  EXPECT_FALSE(player.Find("Defence/Do").Get<Selectable>()->IsInteractable());

  player.Key(eKey::Submit);  // presses the golden button that can be used
  Rest();
  ASSERT_TRUE(player.Sees("WarDeck"));
  EXPECT_EQ(player.Read("WarDeck/Power"), "-3");
  EXPECT_TRUE(player.Read("Fact/Cost").ends_with("/ 24")) << player.Read("Fact/Cost");
  EXPECT_TRUE(player.Sees("Folded") && !player.Sees("Rules"));

  Rpy_War_Battle_Declare reply{.byRet = 1, .tDetailBasePos = Detail(EBASE_POS_ATK, 3, 2)};
  reply.tDetailBasePos.byAtkJoinUserCnt = 1;
  player.server.replies.Put(reply);
  player.server.replies.Put(Rpy_War_BasePos_Info{.byRet = 1, .tDetailBasePos = reply.tDetailBasePos, .byDeckReg = 1});
  Press("WarDeck/Go");
  const auto* sent = Sent<Req_War_Battle_Declare>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->lWarUID, c_war + EWAR_TYPE_NATION_MATCH);
  EXPECT_EQ(sent->iBasePosPID, basePID);
  EXPECT_EQ(sent->byDeclareType, 0);
  EXPECT_EQ(sent->byUseDeckIndex, c_deckID);
  EXPECT_EQ(WarManager::CurNeedWarPower, 3);

  EXPECT_FALSE(player.Sees("WarDeck"));
  EXPECT_EQ(player.Read("Attack/Who"), "Marigold");
  EXPECT_FALSE(player.Find("Attack/Do").Get<Selectable>()->IsInteractable()) << "his deck stands there";
  EXPECT_FALSE(player.Sees("Attack/Cost"));
}

TEST_F(WarBases, AreAttackedWithTheDeckThatIsOnItsWay) {
  UserData_Account::Recv_Rpy_DeckSet(
      {.byDeckSetType = EDECKSET_CREATE, .lst_deck = {MadeDeck(c_deckID + 1, "Guard", {{1, 108}})}});
  UserData_Account::GetDeckByID(c_deckID, true);
  Show({.tDetailBasePos = Detail(EBASE_POS_PEACE, 3)});
  player.Key(eKey::Submit);
  Rest();
  player.Press("MyList/Next");
  player.Step(2);
  Press("WarDeck/Go");
  const auto* sent = Sent<Req_War_Battle_Declare>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->byUseDeckIndex, c_deckID + 1);
}

TEST_F(WarBases, AreDefendedTogether) {
  Show({.tDetailBasePos = Detail(EBASE_POS_DEF, 2, 3, 2)});
  EXPECT_EQ(player.Read("Defence/Do/Cost"), "-2");
  Press("Defence/Do");
  auto joined = Detail(EBASE_POS_DEF, 2, 3, 2);
  joined.byDefJoinUserCnt = 1;
  player.server.replies.Put(Rpy_War_BasePos_Info{.byRet = 1, .tDetailBasePos = joined, .byDeckReg = 1});
  Press("WarDeck/Go");
  const auto* sent = Sent<Req_War_Battle_Join>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->iBasePosPID, basePID);
  EXPECT_EQ(sent->byDeclareType, 4);
  EXPECT_EQ(player.Read("Defence/Joined").front(), '1');
  joined.byDefJoinUserCnt = 2;
  player.server.replies.Put(Rpy_War_BasePos_Info{.byRet = 1, .tDetailBasePos = joined, .byDeckReg = 1});
  WarManager::NetworkMgr()->Send_Req_War_Simple_Info();  // as the map does every minute
  Rest();
  EXPECT_EQ(player.Read("Defence/Joined").front(), '2') << "somebody else has come, too";

  player.server.replies.Put(
      Rpy_War_Battle_Join_UserList{.byRet = 1, .lst_userlist = {{1, "Wren", "Night Watch"}, {2, "Finch", ""}}});
  Press("Defence/Fighters");
  ASSERT_TRUE(player.Sees("WarFighters/Who"));
  EXPECT_EQ(Sent<Req_War_Battle_Join_UserList>()->byBattleType, 1);
}

// The editor asks the war on the map which cards it admits.
TEST_F(WarBases, AdmitOnlySomeCards) {
  OpenWar({.lWarUID = 710, .lst_impossible_rairty = {0, 1, 2, 3, 4, 5}});
  const UserData_MyDeckEdit deck(nullptr);
  const auto check = [&](DeckDefine::DECK_EDIT_TYPE type) {
    return deck.ValidateCardSetToCell(type, 0, player.Card(1).get());
  };
  using enum DeckDefine::eCellInvalidCodeFlag;
  EXPECT_EQ(check(DeckDefine::DECK_EDIT_TYPE::WAR), check(DeckDefine::DECK_EDIT_TYPE::EXPLORE) | LimitRarity);
  EXPECT_NE(check(DeckDefine::DECK_EDIT_TYPE::WAR), check(DeckDefine::DECK_EDIT_TYPE::EXPLORE));
}

TEST_F(WarBases, TellWhatGoesOn) {
  const auto told = [&](EDEF_WAR_TYPE type, EDEF_WAR_STATE state, const Rpy_War_BasePos_Info& reply) {
    WindowManager::CloseAllWindows();
    Begin(type, state);
    Show(reply);
    std::string seen;
    for (const char* part : {"Attack", "Defence", "Home", "Over", "Log"})
      if (player.Sees(std::string("WarBase/") + part)) seen += std::string(seen.empty() ? "" : " ") + part;
    return seen;
  };
  const Rpy_War_BasePos_Info peace{.tDetailBasePos = Detail(EBASE_POS_PEACE, 3)};
  Rpy_War_BasePos_Info truce{.tDetailBasePos = Detail(EBASE_POS_TRUCE, 3, 2, 3), .byTruceStatebyWinTeamIndex = 1};
  EXPECT_EQ(told(EWAR_TYPE_NATION_MATCH, EWAR_PLAYING, peace), "Attack Defence Log");
  EXPECT_EQ(told(EWAR_TYPE_NATION_MATCH, EWAR_PLAYING, truce), "Defence Log");
  truce.byAtkableCountryDuringTruceState = 2;
  EXPECT_EQ(told(EWAR_TYPE_NATION_MATCH, EWAR_PLAYING, truce), "Attack Defence Log");
  truce.byTruceStatebyWinTeamIndex = 0;
  EXPECT_EQ(told(EWAR_TYPE_NATION_MATCH, EWAR_PLAYING, truce), "Attack Log");
  EXPECT_EQ(told(EWAR_TYPE_NATION_MATCH, EWAR_RESULT_MAINTAIN, peace), "Over Log");
  const std::string nation = player.Read("WarBase/Owner");
  told(EWAR_TYPE_TEAM_MATCH, EWAR_PLAYING, peace);
  EXPECT_NE(player.Read("WarBase/Owner"), nation) << "it belongs to a team";
  Show({.tDetailBasePos = Detail(EBASE_POS_PEACE, 0)});
  EXPECT_EQ(player.Read("WarBase/Owner"), "No harbour") << "nobody's, as in every war";
  UserData_War::Recv_Rpy_War_List({});
  Show(peace);
  EXPECT_EQ(player.Read("WarBase/Owner"), nation) << "nobody knows of teams any more";
}

TEST_F(WarBases, AreAskedAboutAgain) {
  auto detail = Detail(EBASE_POS_ATK, 2, 3);
  detail.lRemainTime = 3;
  Show({.tDetailBasePos = detail});
  EXPECT_TRUE(player.Read("WarBase/Left").find("00:00:0") != std::string::npos) << player.Read("WarBase/Left");
  player.server.Asked();
  player.server.replies.Put(Rpy_War_BasePos_Info{.byRet = 1, .tDetailBasePos = Detail(EBASE_POS_DURING_BATTLE, 2, 3)});
  player.Wait(5);
  EXPECT_EQ(player.server.Asked(), "War_BasePos_Info") << "once, when the time is up";
}

TEST_F(WarBases, AreLeafedThrough) {
  Show({.tDetailBasePos = Detail(EBASE_POS_PEACE, 3)});
  const int next = WarManager::GetWarBase(basePID, true)->PID();
  Rpy_War_BasePos_Info reply{.byRet = 1, .tDetailBasePos = Detail(EBASE_POS_PEACE, 3)};
  reply.tDetailBasePos.tBasePos.iBasePosPID = next;
  player.server.replies.Put(reply);
  Press("WarBase/Next");
  EXPECT_EQ(Sent<Req_War_BasePos_Info>()->iBasePosPID, next);
  const std::string number = "(" + std::to_string(next) + ")";
  EXPECT_TRUE(player.Read("WarBase/Title").ends_with(number)) << player.Read("WarBase/Title");
  // The map asks now and then about the one that is shown. He may have gone on when the answer comes.
  reply.tDetailBasePos.tBasePos.iBasePosPID = basePID;
  player.server.replies.Put(reply);
  NetManager_GS::Quietly([this] { WarManager::NetworkMgr()->Send_Req_War_BasePos_Info(basePID); });
  Rest();
  EXPECT_TRUE(player.Read("WarBase/Title").ends_with(number)) << player.Read("WarBase/Title");

  auto* window = NamedWindows::Find("WinWarBaseInfo");
  const WinOpenArgs kept = window->openArgs();  // as for the time of a replay
  window->Close(false);
  WindowManager::OpenWindow(window->winPath(), kept);
  Rest();
  EXPECT_TRUE(player.Read("WarBase/Title").ends_with(number)) << "he sees the one that he has left";
}

TEST_F(WarBases, KeepTheirBattles) {
  Rpy_War_MyBattle_Log mine{.byRet = 1};
  for (const uint8_t time : {10, 30, 20})
    mine.lst_battle_log.push_back(
        {.iBasePosPID = basePID, .byBefroeHP = 40, .byAfterHP = time, .byAtkUserCount = 31, .lFinishTime = time});
  player.server.replies.Put(mine);
  OpenBattles(nullptr);
  ASSERT_TRUE(player.Sees("WarBattles"));
  const std::string max = "/" + std::to_string(WarManager::GetWarBase(basePID)->BaseMaxHP());
  EXPECT_THAT(ReadAll("WarBattles", "Caption"),
              testing::ElementsAre("40 -> 30" + max, "40 -> 20" + max, "40 -> 10" + max))
      << "the newest first";
  EXPECT_TRUE(ReadAll("WarBattles", "Joined").at(0).starts_with("30 ")) << "no more fit in";
  WindowManager::CloseAllWindows();

  const WarBaseRef base = WarManager::GetWarBase(basePID);
  player.server.Asked();
  OpenBattles(base);
  EXPECT_EQ(player.server.Asked(), "") << "there was none";
  EXPECT_TRUE(player.Sees("Message"));
  Press("Message/First");
  EXPECT_FALSE(WindowManager::IsOpenWindow(ClassInfo::Find("WinWarBasePosBattleLog")));
}

// Refused, the window would lie there unseen, and nothing else could be touched.
TEST_F(WarBases, DontWaitForBattlesThatNobodyTells) {
  WarManager::GetWarBase(basePID)->SetBattleSeq(1);
  player.server.replies.Put(Rpy_War_BasePos_BattleLog{.byRet = EWAR_RESULT_INVALID_LOG_INFO});
  OpenBattles(WarManager::GetWarBase(basePID));
  ASSERT_TRUE(player.Sees("Message"));
  Press("Message/First");
  EXPECT_FALSE(WindowManager::IsOpenWindow(ClassInfo::Find("WinWarBasePosBattleLog")));
}
