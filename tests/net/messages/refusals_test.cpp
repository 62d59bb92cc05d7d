#include <gtest/gtest.h>

#include "data/MasterTable_Text.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "net/links/LogWrite.h"
#include "net/links/NetAS.h"
#include "net/messages/ErrorMessages.h"
#include "support/GameTalk.h"
#include "support/TablesPlayer.h"

namespace {
class Moving : public TakeOverContext {
 public:
  void OnFailedChange() override { ++undone; }
  int undone = 0;
};

class UnionWindow : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(UnionWindow)

class Refusals : public testing::Test {
 protected:
  Refusals() { player.Play(); }

  // What the player reads, and what the game hears of it.
  template <class Rpy>
  std::string After(const Rpy& rpy, void (*send)()) {
    player.server.replies.Put(rpy);
    send();
    player.Step(3);
    const std::string message = player.Message();
    const std::string heard = player.game.Heard();
    player.Key(eKey::Back);
    player.server.Asked();
    return message + (heard.empty() ? "" : " | " + heard);
  }

  Moving moving;
  GameTalk player{{{"window/union.xml", "<UnionWindow name='Union' rect='fill'/>"}}};
};
using Send = NetManager_GS;
}  // namespace

#define AFTER(Name, byte, send) After(Rpy_##Name{.byRet = byte}, [] { Send::Send_Req_##Name(send); })

TEST_F(Refusals, EachFamilyHasWordsForItsOwnCodes) {
  EXPECT_EQ(AFTER(Card_Enhance, 5, {}), "NETMSG_00027");
  EXPECT_EQ(AFTER(Card_LimitBreak, 18, {}), "LIMITBREAK00105");
  EXPECT_EQ(AFTER(Card_Evolution, 19, {}), "EVOL00103");
  EXPECT_EQ(AFTER(Item_Use, 3, {}), "NETMSG_00324");
  EXPECT_EQ(AFTER(Gacha, 2, {}), "NETMSG_00049");
  EXPECT_EQ(AFTER(Gacha, 3, {}), "NETMSG_00048");
  EXPECT_EQ(AFTER(Shop_Buy, 6, {}), "NETMSG_00319");
  EXPECT_EQ(AFTER(Attendance_Special_Buy, 2, ), "NETMSG_00201");
  EXPECT_EQ(AFTER(Stamina_Buy, 2, {}), "NETMSG_00237");
  EXPECT_EQ(AFTER(Rank, 0, {}), "ERANK_RESULT_FAILED");
  EXPECT_EQ(AFTER(Test_Battle_Play, 4, {}), "NETMSG_00315");
  EXPECT_EQ(AFTER(TowerofGod_Start, 10, {}), "NETMSG_00178");
  EXPECT_EQ(AFTER(Arena_Continuous_Start, 2, {}), "NETMSG_00278");
  EXPECT_EQ(AFTER(Arena_Continuous_Start, 11, {}), "default");
  EXPECT_EQ(AFTER(Tournament_Join, 16, {}), "TOURNA00110");
  EXPECT_EQ(AFTER(War_Battle_Declare, 62, {}), "NETMSG_00301");
  EXPECT_EQ(AFTER(War_Guardian_Change, 20, {}), "NETMSG_00128");
  EXPECT_EQ(AFTER(War_Rank, 60, {}), "default");
  EXPECT_EQ(AFTER(Union_Search, 21, {}), "UNION00121");
  EXPECT_EQ(AFTER(Mail_Recv, 3, {}), "NETMSG_00107");
  EXPECT_EQ(AFTER(Change_NickName, 7, {}), "NETMSG_00018");
  EXPECT_EQ(AFTER(Quest_Complete, 5, {}), "NETMSG_00208");
  EXPECT_EQ(AFTER(Event_Reward, 10, {}), "NETMSG_00284");
  EXPECT_EQ(AFTER(User_Profile, 2, {}), "NETMSG_00018");
  EXPECT_EQ(AFTER(UserCreate, 5, {}), "NETMSG_00018");
  EXPECT_EQ(AFTER(Country_Pick, 2, {}), "NETMSG_00154");
  EXPECT_EQ(AFTER(Card_Pick, 2, {}), "NETMSG_00021");
  EXPECT_EQ(AFTER(Navigation_Gacha, 5, ), "NETMSG_00174");
  EXPECT_EQ(AFTER(Cheat, 3, {}), "NETMSG_00045");
}

// Whatever the family: decks from 100, common things from 150.
TEST_F(Refusals, SomeCodesMeanTheSameEverywhere) {
  struct Case {
    uint8_t byRet;
    const char* text;
  };
  const Case cases[] = {{99, "default"},       {100, "NETMSG_00055"}, {115, "NETMSG_00327"}, {116, "default"},
                        {126, "default"},      {149, "default"},      {150, "NETMSG_00001"}, {158, "NETMSG_00203"},
                        {160, "NETMSG_00299"}, {161, "default"},      {255, "default"}};
  for (const Case& one : cases) {
    ErrorMessage_Event(one.byRet);
    player.Step();
    EXPECT_EQ(player.Message(), one.text) << int{one.byRet};
  }
}

TEST_F(Refusals, SomebodyElseMayHaveToKnow) {
  EXPECT_EQ(After(Rpy_DeckSet{.byRet = 105, .byDeckSetType = 4}, [] { Send::Send_Req_DeckSet({}); }),
            "NETMSG_00060 | no deck 4");
  EXPECT_EQ(AFTER(Arena_Info, 12, ), "NETMSG_00268 | no arena");
  EXPECT_EQ(AFTER(War_Info, 4, {}), "NETMSG_00112 | no war");
  EXPECT_EQ(AFTER(War_Battle_Declare, 20, {}), " | no resolve");
  EXPECT_EQ(AFTER(War_Battle_Join, 20, {}), " | no resolve");
  EXPECT_EQ(AFTER(PanelMissionList, 0, ), "NETMSG_00277 | no panel");
  EXPECT_EQ(AFTER(PanelMissionList, 1, ), " | PanelMissionList");
  EXPECT_EQ(AFTER(Friend_Supervise, 3, {}), "NETMSG_00306 | no friend");
  EXPECT_EQ(AFTER(Popup_Notice, 0, ), "");
  EXPECT_EQ(AFTER(War_Nation_Match_Join_Check, 58, {}), " | War_Nation_Match_Join_Check");
  EXPECT_EQ(AFTER(War_Nation_Match_Join_Check, 4, {}), "NETMSG_00112 | War_Nation_Match_Join_Check");
  EXPECT_EQ(moving.undone, 0);
  EXPECT_EQ(AFTER(Account_TakeOver, 151, {}), "NETMSG_00002");
  EXPECT_EQ(moving.undone, 1);

  // Nobody plays behind the new sign-in: that is no refusal, the account server is asked to move the guest there.
  EXPECT_EQ(AFTER(Check_AccountChange, 4, {}), "NETMSG_00248");
  player.server.replies.Put(Rpy_Check_AccountChange{.byRet = EAACOUNT_CHANGE_NOT_NEW_DATA});
  NetManager_GS::Send_Req_Check_AccountChange({});
  player.Step(2);
  EXPECT_TRUE(NetAS::instance()->IsEnabled());
  EXPECT_EQ(moving.undone, 2);
}

TEST_F(Refusals, AnOpponentWhoIsGoneMakesRoomForAnother) {
  player.server.replies.Put(Rpy_Arena_Start{.byRet = EARENA_RESULT_INVALID_MATCH_INFO});
  NetManager_GS::Send_Req_Arena_Start({});
  player.Step(3);
  EXPECT_EQ(player.Message(), "NETMSG_00268");
  player.Press("First");
  player.Step(3);
  EXPECT_EQ(player.server.Asked(), "Arena_Start, Arena_Info");
  EXPECT_EQ(player.game.Heard(), "Arena_Info");
}

TEST_F(Refusals, WhoHasLostHisUnionLeavesItsWindow) {
  player.server.replies.Put(Rpy_Union_Info{.byRet = EUNION_RESULT_NEW_CREATE});
  WindowManager::OpenWindow("window/union");
  NetManager_GS::Send_Req_Union_Info();
  player.Step(3);
  EXPECT_EQ(player.Message(), "NETMSG_00260");
  EXPECT_TRUE(player.Sees("Union"));
  player.Key(eKey::Back);  // like its only button
  EXPECT_FALSE(player.Sees("Union"));
}

TEST_F(Refusals, SomeRepliesLeadToTheNextQuestion) {
  NetManager_GS::Send_Req_Attendance_List();
  player.Step(6);
  EXPECT_EQ(player.server.Asked(), "Attendance_List, Popup_Notice");

  // The server's list takes a while to show what has changed; the game goes on.
  NetManager_GS::Send_Req_Tournament_Create({});
  player.Wait(2.3);
  EXPECT_EQ(player.server.Asked(), "Tournament_Create");
  player.Wait(0.4);
  EXPECT_EQ(player.server.Asked(), "Tournament_List");
  player.game.Heard();
  EXPECT_EQ(AFTER(Tournament_Create, 8, {}), "NETMSG_00163");
  player.Wait(3);
  EXPECT_EQ(player.server.Asked(), "");
}

TEST(RefusalTexts, AreThereInEveryLanguage) {
  TablesPlayer player;
  SceneObject::Create("Log").Add<LogWrite>();
  for (const auto language : {SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::Korean}) {
    ASSERT_TRUE(MasterTable_Text::ReloadTable(language));
    for (const auto refuse : {ErrorMessage_Login,
                              ErrorMessage_MemberCheck,
                              ErrorMessage_UserCreate,
                              ErrorMessage_Country_Pick,
                              ErrorMessage_Card_Pick,
                              ErrorMessage_Navigation,
                              ErrorMessage_AccountTurnOver,
                              ErrorMessage_Cheat,
                              ErrorMessage_Card_List,
                              ErrorMessage_Item_List,
                              ErrorMessage_Deck,
                              ErrorMessage_DeckSkill,
                              ErrorMessage_Gacha,
                              ErrorMessage_Shop,
                              ErrorMessage_Rpy_Stamina_Buy,
                              ErrorMessage_Rank,
                              ErrorMessage_Rpy_Test_Battle,
                              ErrorMessage_InGame,
                              ErrorMessage_Arena,
                              ErrorMessage_Tournament,
                              ErrorMessage_War,
                              ErrorMessage_Union,
                              ErrorMessage_Mail,
                              ErrorMessage_ChangeNickname,
                              ErrorMessage_Quest,
                              ErrorMessage_Event,
                              ErrorMessage_PanelMission,
                              ErrorMessage_Attendance_List,
                              ErrorMessage_Friend,
                              ErrorMessage_Profile})
      for (uint8_t byRet = 0; byRet < 165; ++byRet) {
        refuse(byRet);
        const std::string text = MasterTable_Text::GetText(player.Read("Message/Text"));
        EXPECT_TRUE(text.find(' ') != text.npos || text.find("。") != text.npos) << text;
      }
  }
}
