#include "data/CardPackTables.h"
#include "data/CardTables.h"
#include "data/DeckRules.h"
#include "data/StartTable.h"
#include "net/protocol/AppCommon.h"
#include "net/records/AccountServer.h"
#include "net/records/LoadBalance.h"
#include "server/ServerTalk.h"
#include "server/account/Names.h"
#include "util/LetterCase.h"

namespace {
class DoorsTest : public ServerTest {
 protected:
  template <class Rpy, class Req>
  Rpy AskAccount(MessageSlot<_CommonASHeader, Rpy> AccountS2C::Stub::* slot,
                 bool (AccountC2S::Proxy::*ask)(HostId, const SendContext&, const _CommonASHeader&, const Req&),
                 const Req& question, int32_t version = AppCommon::iLoginVersion) {
    return line.Ask(settings->m_account, slot, ask, question, version);
  }
  Rpy_AS_Login SignInWith(const Req_AS_Login& question, int32_t version = AppCommon::iLoginVersion) {
    return AskAccount(&AccountS2C::Stub::P_Rpy_AS_Login, &AccountC2S::Proxy::P_Req_AS_Login, question, version);
  }
  int ServersFor(const std::string& serial) {
    return line
        .Ask(settings->m_loadBalance, &LSS2C::Stub::P_Rpy_LS_ServerList, &LSC2S::Proxy::P_Req_LS_ServerList,
             Req_LS_GameServer_List{.strUserID = serial})
        .byRet;
  }
  // Up to where the account says `step`.
  int64_t MakeHalfAnAccount(EMEMBER_CHECK_RESULT step, const std::string& name = "Ben") {
    const int64_t no = MakePlayer(name);
    db.Do("UPDATE player SET step = ? WHERE no = ?", step, no);
    return no;
  }

  const std::shared_ptr<const ServerSettings> settings = ServerSettings::Load();
  const ServerLine line{transport, "localhost", [this] { servers.Pump(); }};
};
}  // namespace

TEST_F(DoorsTest, OnlyGuestsAreLetIn) {
  const std::string id = "3f1c7c52-0000-4000-8000-000000000001";
  const Rpy_AS_Login guest = SignInWith({.strMemberID = id, .byMemberType = DEF_USER_TYPE_GUEST});
  EXPECT_EQ(guest.byRet, EAS_LOGIN_RESULT_SUCCESS);
  EXPECT_EQ(SignInWith({.strMemberID = id, .byMemberType = DEF_USER_TYPE_GUEST}).strUserID, guest.strUserID);
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM player"), 1);
  EXPECT_EQ(ServersFor(guest.strUserID.Get()), ESERVERLIST_SUCCESS);

  EXPECT_EQ(SignInWith({.byMemberType = DEF_USER_TYPE_GUEST}).byRet, EAS_LOGIN_RESULT_FAILED_INVALID_ID);
  for (const uint8_t type : {DEF_USER_TYPE_GOOGLEPLUS, DEF_USER_TYPE_VT_DEVELOP})
    EXPECT_EQ(SignInWith({.strMemberID = id, .byMemberType = type, .strAuthToken = std::string("token")}).byRet,
              EAS_LOGIN_RESULT_AUTH_FAILED);
  EXPECT_EQ(SignInWith({.strMemberID = id, .byMemberType = DEF_USER_TYPE_GUEST}, 19).byRet,
            EAS_LOGIN_RESULT_DIFF_LOGIN_VERSION);
  EXPECT_EQ(AskAccount(&AccountS2C::Stub::P_Rpy_AS_Version_Check, &AccountC2S::Proxy::P_Req_AS_Version_Check,
                       Req_AS_Version_Check{}, 19)
                .byRet,
            EVERSION_CHECK_RESULT_ERROR_VERSION);
  EXPECT_EQ(AskAccount(&AccountS2C::Stub::P_Rpy_AS_Find_TakeOver_Account,
                       &AccountC2S::Proxy::P_Req_AS_Find_TakeOver_Account, Req_AS_Find_TakeOver_Account{})
                .byRet,
            EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA);
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM player"), 1);
  EXPECT_EQ(ServersFor("nobody"), ESERVERLIST_FAILED);
}

// Whoever opens a thousand accounts can ask for a thousand things.
TEST_F(DoorsTest, NewcomersFromOtherProgramsComeOneAfterTheOther) {
  int guests = 0;
  const auto signIn = [&](const std::string& id) {
    return int{SignInWith({.strMemberID = id, .byMemberType = DEF_USER_TYPE_GUEST}).byRet};
  };
  const auto letIn = [&] {
    int count = 0;
    while (count < 30 && signIn("guest " + std::to_string(guests)) == EAS_LOGIN_RESULT_SUCCESS) ++guests, ++count;
    return count;
  };
  EXPECT_EQ(letIn(), 30) << "the game isn't in its own way";
  transport.key.bytes[0] = 1;
  EXPECT_EQ(letIn(), 5);
  ++transport.key.bytes[0];
  EXPECT_EQ(letIn(), 0) << "another key is no other machine";
  EXPECT_EQ(signIn("guest 34"), EAS_LOGIN_RESULT_SUCCESS) << "she is known";
  time.WindOn(60);
  EXPECT_EQ(letIn(), 1);
  time.WindOn(600);
  EXPECT_EQ(letIn(), 5);

  // Two have chosen a name, and one of them a crew.
  db.Do("UPDATE player SET name = 'Ann', step = 1 WHERE no = 33");
  db.Do("UPDATE player SET name = 'Ben', step = ? WHERE no = 34", EMEMBER_CHECK_SUCCESS_COUNTRY_PICK);
  At(34).Report(eDeed::Learnt, 1);
  time.WindOn(80'000);
  signIn("guest 35");  // she goes on
  Caller patient(transport, desk);
  patient.Ask(Caller::HelloOf(Accounts::SerialOf(DEF_USER_TYPE_GUEST, "guest 36")));  // and he never stops
  time.WindOn(80'000);
  signIn("guest 35");
  EXPECT_EQ(signIn("somebody new"), EAS_LOGIN_RESULT_SUCCESS);
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM player"), 30 + 1 + 2 + 1);
  EXPECT_EQ(Names::Check(db, "Ann"), Names::eFault::Taken);
  EXPECT_EQ(Names::Check(db, "Ben"), Names::eFault::None);
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM deed"), 0);
}

TEST_F(DoorsTest, ASecretAndItsSerialStandNowhere) {
  const std::string id = "3f1c7c52-0000-4000-8000-000000000001";
  const std::string serial = SignInWith({.strMemberID = id, .byMemberType = DEF_USER_TYPE_GUEST}).strUserID.Get();
  const auto [key, code] = *db.First<std::string, std::string>("SELECT key, code FROM player");
  for (const std::string& stored : {key, code})
    for (const std::string& secret : {id, serial}) EXPECT_EQ(stored.find(secret), stored.npos);
}

TEST_F(DoorsTest, AnAccountMovesToAnotherDeviceOnce) {
  const int64_t no = MakePlayer();
  At(no).GiveBoughtGP(7);
  Caller old(transport, desk);
  old.SignIn();
  const auto find = [&](const std::string& id, const std::string& password) {
    return AskAccount(&AccountS2C::Stub::P_Rpy_AS_Find_TakeOver_Account,
                      &AccountC2S::Proxy::P_Req_AS_Find_TakeOver_Account,
                      Req_AS_Find_TakeOver_Account{.strTakeoverID = id, .strTakeoverPassword = password});
  };
  const auto move = [&](const std::string& id, const std::string& guest, uint8_t type = DEF_USER_TYPE_GUEST) {
    return AskAccount(&AccountS2C::Stub::P_Rpy_AS_Account_Change, &AccountC2S::Proxy::P_Req_AS_Account_Change,
                      Req_AS_Account_Change{.strTakeoverID = id,
                                            .strTakeoverPassword = std::string("kettle on"),
                                            .byNewMemberType = type,
                                            .strNewMemberID = guest});
  };
  const auto offer = [&](const std::string& password) {
    return old.Ask(Req_Account_TakeOver{.strTurnoverPassword = password});
  };
  EXPECT_EQ(offer("7 signs").byRet, EACCOUNT_TURNOVER_RESULT_FAILED);
  const std::string first = offer("kettle on").strTurnoverID.Get(), id = offer("kettle on").strTurnoverID.Get();
  EXPECT_FALSE(old.Ask(Req_Login{.strUserID = std::string("Ann")}).strAccountTakeoverEndTime.empty());
  EXPECT_EQ(find(first, "kettle on").byRet, EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA) << "the last one counts";
  EXPECT_EQ(find(id, "kettle of").byRet, EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA);
  EXPECT_EQ(find(id, "Kettle on").byRet, EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA);
  const auto found = find(ToLower(id), "kettle on");
  EXPECT_EQ(found.strUserNickName, "Ann");
  EXPECT_EQ(found.iChargeGP, 7);
  for (const auto& [key, messages] :
       db.All<std::string, std::string>("SELECT key, coalesce((SELECT group_concat(messages) FROM reply), '') FROM "
                                        "transfer"))
    for (const std::string& secret : {id, std::string("kettle on")})
      EXPECT_EQ((key + messages).find(secret), std::string::npos) << "neither is kept";

  // Bob has an account, Eve has only begun to make one.
  const std::string bob = "bobs device", eve = "eves device";
  for (const std::string& guest : {bob, eve}) SignInWith({.strMemberID = guest, .byMemberType = DEF_USER_TYPE_GUEST});
  db.Do("UPDATE player SET step = 1 WHERE key = ?", Accounts::KeyOf(Accounts::SerialOf(DEF_USER_TYPE_GUEST, bob)));
  EXPECT_EQ(move(id, bob).byRet, EAS_ACCOUNT_TURNOVER_RESULT_CHANGE_FAILED);
  EXPECT_EQ(move(id, eve, DEF_USER_TYPE_GOOGLEPLUS).byRet, EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED);
  const auto moved = move(id, eve);
  EXPECT_EQ(moved.byRet, EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS);
  EXPECT_EQ(Accounts::Find(db, moved.strUserID.Get()), no);
  EXPECT_EQ(Accounts::Find(db, "Ann"), 0) << "the old device has nothing any more";
  EXPECT_EQ(move(id, eve).byRet, EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS) << "the reply was lost";
  EXPECT_EQ(move(id, "another device").byRet, EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA) << "once";

  old.Pump();
  ASSERT_TRUE(old.heard.Find<Ntf_Notice>());
  EXPECT_EQ(old.heard.Find<Ntf_Notice>()->byNoticeType, ESERVER_NOTICE_DUPLAICATION_KICK);
  EXPECT_EQ(offer("kettle on").byRet, EACCOUNT_TURNOVER_RESULT_FAILED) << "nor can it take the account back";
  old.SignIn(moved.strUserID.Get());
  EXPECT_EQ(move(offer("kettle on").strTurnoverID.Get(), "a third device").byRet, EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS);
  const auto signIn = [&] { return int{SignInWith({.strMemberID = eve, .byMemberType = DEF_USER_TYPE_GUEST}).byRet}; };
  EXPECT_EQ(signIn(), EAS_LOGIN_RESULT_ALREADY_ACCOUNT_USE) << "nobody begins anew without knowing it";
  EXPECT_EQ(signIn(), EAS_LOGIN_RESULT_SUCCESS) << "now he wants to";
  old.SignIn(Accounts::SerialOf(DEF_USER_TYPE_GUEST, "a third device"));
  EXPECT_EQ(move(offer("kettle on").strTurnoverID.Get(), eve).byRet, EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS);
  EXPECT_EQ(signIn(), EAS_LOGIN_RESULT_SUCCESS);
  EXPECT_EQ(Accounts::Find(db, moved.strUserID.Get()), no) << "back again";

  old.SignIn(moved.strUserID.Get());
  const std::string late = offer("kettle on").strTurnoverID.Get();
  time.WindOn(8 * 86400);
  EXPECT_EQ(find(late, "kettle on").byRet, EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA);
}

TEST_F(DoorsTest, OnlyAKnownSerialAndTheSameRulesOpenTheGame) {
  MakePlayer();
  Caller caller(transport, desk);
  EXPECT_EQ(caller.Ask(Req_Login{.strUserID = std::string("Ann")}).byRet, eLOGIN_FAILED);
  EXPECT_EQ(caller.Ask(Req_C2S_Sync{}).lServerTime, time.Now()) << "a clock hangs at the door";
  EXPECT_EQ(caller.Ask(Caller::HelloOf("Eve")).byRet, EMEMBER_CHECK_FAILED);
  EXPECT_FALSE(caller.heard.Find<Ntf_Notice>());
  Req_Member_Check old = Caller::HelloOf("Ann");
  --old.iDLL_SubVer;
  EXPECT_EQ(caller.Ask(old).byRet, EMEMBER_CHECK_FAILED);
  EXPECT_EQ(caller.heard.Find<Ntf_Notice>()->byNoticeType, ESERVER_NOTICE_DLL_VERSION_ERROR);
  EXPECT_EQ(caller.Ask(Req_DeckList{}).byRet, 0);
  caller.SignIn();
  EXPECT_EQ(caller.Ask(Req_Login{.strUserID = std::string("Eve")}).byRet, eLOGIN_FAILED_INVALID_ID);
  EXPECT_EQ(caller.Ask(Req_Login{.strUserID = std::string("Ann")}).byReviewPopupShow, 0);
  caller.Say(Ntf_Review_Popup{});
  const Rpy_Login login = caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  EXPECT_EQ(login.byRet, eLOGIN_SUCCESS);
  EXPECT_EQ(login.byReviewPopupShow, 1);
}

TEST_F(DoorsTest, AnAccountIsMadeStepByStep) {
  MakePlayer("Ann");
  const int64_t no = MakeHalfAnAccount(EMEMBER_CHECK_FIRST_LOGIN);
  db.Do("UPDATE player SET name = '', country = 0 WHERE no = ?", no);
  Caller caller(transport, desk);
  const auto step = [&] { return int{caller.Ask(Caller::HelloOf("Ben")).byRet}; };
  const auto name = [&](const std::string& name, const std::string& serial = "Ben") {
    return int{caller.Ask(Req_UserCreate{.strUserID = serial, .strUserNickName = name}).byRet};
  };
  const auto country = [&](uint8_t country) { return int{caller.Ask(Req_Country_Pick{country}).byRet}; };
  const auto cards = [&](uint8_t pack) { return int{caller.Ask(Req_Card_Pick{pack}).byRet}; };

  // Until he has one, nobody plays, renames himself or takes what later lessons give.
  const auto expectOnlyItsSteps = [&] {
    const int64_t before = db.ChangesEver();
    EXPECT_EQ(caller.Ask(Req_Change_NickName{.strNewName = "Benno"}).byRet, 0);
    EXPECT_EQ(caller.Ask(Req_Gacha_List{}).byRet, 0);
    EXPECT_EQ(caller.Ask(Req_Quest_List{}).byRet, 0);
    EXPECT_EQ(caller.Ask(Req_Navigation_Complete{5}).byRet, ENVAIGATION_RESULT_NOT_STEP);
    EXPECT_EQ(db.ChangesEver(), before);
  };

  EXPECT_EQ(step(), EMEMBER_CHECK_FIRST_LOGIN);
  expectOnlyItsSteps();
  EXPECT_EQ(country(2), ECOUNTRY_PICK_RESULT_FAILED);
  EXPECT_EQ(cards(1), ECARD_PICK_FAILED);
  EXPECT_EQ(name("Benjamin", "Ann"), EUSER_CREATE_FAILED_INVALID_USERID);
  EXPECT_EQ(name("Be"), EUSER_CREATE_FAILED_NICKNAME_SIZE_ERROR);
  EXPECT_EQ(name("admin"), EUSRE_CREATE_FAILED_NOT_USE_STRING);
  EXPECT_EQ(name("ANN"), EUSER_CREATE_FAILED_INVALID_USERNICKNAME);
  EXPECT_EQ(name("Ben<b>"), EUSER_CREATE_FAILED_INVALID_USERNICKNAME);
  EXPECT_EQ(name("Ben"), EUSER_CREATE_SUCCESS);
  EXPECT_EQ(caller.heard.Find<Rpy_UserCreate>()->byRecommend_Country, 1) << "Ann is there";

  EXPECT_EQ(step(), EMEMBER_CHECK_SUCCESS_COUNTRY_PICK);
  EXPECT_EQ(name("Benny"), EUSER_CREATE_FAILED);
  EXPECT_EQ(country(0), ECOUNTRY_PICK_RESULT_FAILED);
  EXPECT_EQ(country(5), ECOUNTRY_PICK_RESULT_FAILED);
  EXPECT_EQ(country(4), ECOUNTRY_PICK_RESULT_SUCCESS);

  EXPECT_EQ(step(), EMEMBER_CHECK_SUCCESS_DECK_SETTING);
  EXPECT_EQ(country(2), ECOUNTRY_PICK_RESULT_ALREADY_PICK);
  EXPECT_EQ(cards(1), ECARD_PICK_FAILED);
  caller.Ask(Req_Navigation_Complete{3});

  EXPECT_EQ(step(), EMEMBER_CHECK_SUCCESS_CARD_PICK);
  caller.Ask(Req_Navigation_Complete{4});
  expectOnlyItsSteps();
  EXPECT_EQ(cards(99), ECARD_PICK_INVALID_CARD_INFO);
  EXPECT_EQ(caller.Ask(Req_Login{.strUserID = std::string("Ben")}).byRet, eLOGIN_FAILED);
  EXPECT_EQ(cards(1), ECARD_PICK_SUCCESS);
  EXPECT_EQ(cards(1), ECARD_PICK_FAILED);

  EXPECT_EQ(step(), EMEMBER_CHECK_SUCCESS);
  const Rpy_Login login = caller.Ask(Req_Login{.strUserID = std::string("Ben")});
  EXPECT_EQ(login.byRet, eLOGIN_SUCCESS);
  EXPECT_EQ(login.strNickname, "Ben");
  EXPECT_EQ(login.byCountry, 4);
  EXPECT_GT(login.iPP, 0);
  EXPECT_GT(login.iNormalGP, 0);
  EXPECT_GT(login.iForce, 0);
  EXPECT_EQ(login.strUUID, db.Get<std::string>("SELECT code FROM player WHERE no = ?", no));
}

// A new union has room for ten.
TEST_F(DoorsTest, FriendsFindEachOtherInOneNationWhileTheyFitIntoAUnion) {
  MakeHalfAnAccount(EMEMBER_CHECK_FIRST_LOGIN, "Ben");
  db.Do("UPDATE player SET country = 0");
  Caller caller(transport, desk);
  const auto offered = [&] { return int{caller.Ask(Caller::HelloOf("Ben")).byRecommendCountry}; };
  EXPECT_EQ(offered(), 1) << "he is the first";
  for (int others = 1; others <= 10; ++others) {
    db.Do("UPDATE player SET country = ? WHERE no = ?", others == 3 ? 1 : 3,
          MakePlayer("Ann " + std::to_string(others)));
    EXPECT_EQ(offered(), others < 10 ? 3 : 2) << others;
  }
}

TEST_F(DoorsTest, EveryFirstDeckMayFight) {
  for (const MasterData_CardPackStart* pack : MasterTable_CardPackStart::GetAsDataList()) {
    MakeHalfAnAccount(EMEMBER_CHECK_SUCCESS_CARD_PICK, pack->name());
    Caller caller(transport, desk);
    caller.Ask(Caller::HelloOf(pack->name()));
    ASSERT_EQ(caller.Ask(Req_Card_Pick{static_cast<uint8_t>(pack->PID)}).byRet, ECARD_PICK_SUCCESS) << pack->name();
    const Rpy_DeckList decks = caller.Ask(Req_DeckList{});
    ASSERT_EQ(decks.lst_deck.size(), 1U);
    DeckRules::Cells cells{};
    size_t count = 0;
    for (size_t i = 0; i < decks.lst_deck[0].lst_DeckSlot.size(); ++i)
      count += (cells[i] = MasterTable_Card::GetData(decks.lst_deck[0].lst_DeckSlot[i].iPID)) != nullptr;
    EXPECT_EQ(count, pack->cardPIDs.size()) << pack->name();
    EXPECT_EQ(DeckRules::CheckDeck(cells, DeckDefine::COST_MAX), DeckDefine::eInvalidCode::None) << pack->name();
  }
}

TEST_F(DoorsTest, ASecondSignInEndsTheFirst) {
  MakePlayer("Ann");
  MakePlayer("Ben");
  Caller first(transport, desk), other(transport, desk), second(transport, desk);
  first.SignIn();
  other.SignIn("Ben");
  first.heard = other.heard = {};
  second.SignIn();
  first.Pump();
  other.Pump();
  const Ntf_Notice* notice = first.heard.Find<Ntf_Notice>();
  ASSERT_TRUE(notice);
  EXPECT_EQ(notice->byNoticeType, ESERVER_NOTICE_DUPLAICATION_KICK);
  EXPECT_EQ(notice->byIsClose, 1);
  EXPECT_FALSE(other.heard.Find<Ntf_Notice>());
  EXPECT_EQ(first.Ask(Req_DeckList{}).byRet, 0);
  EXPECT_EQ(second.Ask(Req_DeckList{}).byRet, 1);
}
