/*
 * Hands made-up replies straight to the handlers for the game and account servers, then searches
 * the log for the complaint about an operation with the wrong parameters. A player, the tables and
 * an account are set up first, and the log object is created only after that, right before the
 * replies.
 */
#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "framework/pages/LoadingManager.h"
#include "model/account/UserData_Account.h"
#include "net/links/LinkContext.h"
#include "net/messages/GameReplies.h"
#include "net/protocol/GameRecords.h"
#include "net/records/AccountServer.h"
#include "support/LogLines.h"
#include "support/TablesPlayer.h"

namespace {
// Everything that the servers can answer, once.
void AnswerEverything() {
  GameReplies& game = GameReplies::Current();
// The last column of a GAME_MESSAGES row picks the macro: a row that ends in Plain becomes
// ANSWER_Plain(name), which makes a default Rpy_ record and passes it to the Recv_Rpy_ method of
// the same name.
#define ANSWER(name, request, before, errors, reply) ANSWER_##reply(name)
#define ANSWER_Plain(name)       \
  {                              \
    Rpy_##name reply;            \
    game.Recv_Rpy_##name(reply); \
  }
#define ANSWER_Steps(name) ANSWER_Plain(name)
// Rows marked Own expand to nothing. The calls below the list spell out their arguments by hand.
#define ANSWER_Own(name)
  GAME_MESSAGES(ANSWER)

  game.Recv_Rpy_Member_Check();
  game.Recv_Rpy_NeedCreateNick();
  game.Recv_Rpy_NeedSelectNation({}, 0);
  game.Recv_Rpy_NeedSelectCard({}, 0);
  game.Recv_Rpy_NeedInGameBattle({}, 0);
  game.Recv_Rpy_UserCreate(0);
  Rpy_Login login;
  game.Recv_Rpy_GS_Login(login, false);
  game.Recv_Rpy_PanelMissionList(nullptr);
  Rpy_Friend_Supervise friends;
  game.Recv_Rpy_Friend_Supervise_Failed(friends);
  AccountReplies& account = AccountReplies::Current();
  account.Recv_Rpy_AS_Version_Check({});
  account.Recv_Rpy_AS_Login({.byRet = EAS_LOGIN_RESULT_SUCCESS});
  account.Recv_Rpy_AS_Find_TakeOver_Account({});
}

// Those that lead somewhere else when they say something else.
void AnswerInOtherWays() {
  GameReplies& game = GameReplies::Current();
  for (const uint8_t type :
       {EDECKSET_CREATE, EDECKSET_UPDATE, EDECKSET_DELETE, EDECKSET_UPDATE_SKILL, EDECKSET_UPDATE_NAME}) {
    // The same type goes to the handler for success and to the one for failure, so five types make
    // ten calls.
    Rpy_DeckSet set{.byDeckSetType = type};
    game.Recv_Rpy_DeckSet(set);
    game.Recv_Rpy_DeckSetFail(type);
  }
  for (uint8_t lesson = 1; lesson < 13; ++lesson) {
    Rpy_Navigation_Complete complete{.byNavigationPID = lesson};
    game.Recv_Rpy_Navigation_Complete(complete);
  }
  Rpy_Game_Success success{.byMapType = EGAME_MAP_NORMAL_DUNGEON, .tStage = {.byStarCount = 1}};
  game.Recv_Rpy_Game_Success(success);
  Rpy_Event_List events{
      .lstEvent = {{.lUID = 1, .byEventType = 1, .iEventSubType1 = 1, .byEventSubTypeEnum1 = 1, .byDisplay = 1}}};
  game.Recv_Rpy_Event_List(events);
  const auto group = std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(101));
  // The request goes out before its reply, and the reply names the same card, 101.
  CloudbarqueMain::Send_Req_Card_LockToggle(std::make_shared<UserData_MyCard>(*group, 1, 0, false));
  Rpy_Card_Lock lock{.tTargetCard = {.lReward_UID = 1, .iReward_PID = 101}};
  game.Recv_Rpy_Card_Lock(lock);
}
}  // namespace

// The servers' replies call windows and pages by name. Whichever of them exists must have the operation, with just
// these parameters; that it is closed doesn't matter.
TEST(Replies, AreUnderstoodByEveryWindowThatHearsOfThem) {
  GamePlayer player({{"config/windows.xml", "<AppDataWindow/>"}}, "<CloudbarqueMain appDataPath='config/game'/>");
  player.Wait(3);  // until the title stands still
  LoadAllTables(player);
  UserData_Account::Create("guest");
  UserData_Account::CreateIncludeTableData();
  LoadingManager::BackGroundLoadingStart();
  player.Wait(1);

  const LogLines log;
  AnswerEverything();
  AnswerInOtherWays();
  // EXPECT rather than ASSERT, so one run lists every offending line. The check hangs on this
  // wording: if the logged message is reworded, this text must follow.
  for (const std::string& line : log.all) EXPECT_EQ(line.find("that takes this"), line.npos) << line;
}
