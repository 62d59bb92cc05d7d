/*
 * Runs the chat server with several guests, each holding a link to the game and another to the
 * chat. A guest is signed in to the game on construction, enters the chat with Enter(), speaks
 * with Say() and takes what has reached him with Heard(). Messages move only while Pump() runs,
 * and the clock only when a test winds it on. So the tests can count exactly who hears what, how
 * fast one may speak and what newcomers get to read.
 */
#include "net/records/Chat.h"

#include <regex>

#include "net/protocol/AppCommon.h"
#include "net/records/Friend.h"
#include "server/ServerTalk.h"
#include "server/daily/Chatter.h"
#include "server/neighbours/Neighbour.h"
#include "server/unions/Unions.h"
#include "server/war/WarMoves.h"
#include "server/war/WarTalk.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

class ChatTest : public ServerTest {
 protected:
  // Somebody in the game, and his other link.
  struct Guest {
    // Members are initialised in the order of their declaration. As test comes first, the
    // transport's key is changed before caller and client are made from that transport. The
    // parameter name has been moved from by the time the body runs, hence this->name.
    Guest(ChatTest& test, std::string name)
        : test(InAnotherProgram(test)), name(std::move(name)), caller(test.transport, test.desk) {
      // Get yields 0 if there is no such player, and only then is one made.
      const int64_t known = test.db.Get<int64_t>("SELECT no FROM player WHERE name = ?", this->name);
      no = known ? known : test.MakePlayer(this->name);
      caller.SignIn(this->name);
      Connect();
    }
    static ChatTest& InAnotherProgram(ChatTest& test) {
      ++test.transport.key.bytes[0];
      return test;
    }
    void Connect() {
      client.Attach(stub);
      client.Attach(proxy);
      // The handlers keep a pointer to this guest, so he must stay where he was built.
      stub.P_Rpy_CS_Login = [this](HostId, const ReceiveContext&, const _CommonCSHeader&, const Rpy_CS_Login& reply) {
        result = reply.byRet;
        return true;
      };
      stub.P_Ntf_CS_Chat = [this](HostId, const ReceiveContext&, const _CommonCSHeader&, const Ntf_CS_Chat& line) {
        heard.push_back(std::to_string(line.lUserNo) + " " + WithoutTime(line.strMsg));
        return true;
      };
      stub.P_Ntf_CS_Save_Chat = [this](HostId, const ReceiveContext&, const _CommonCSHeader&,
                                       const Ntf_CS_Save_Chat& lines) {
        for (const std::string& line : lines.lstChat) saved[lines.byChatType].push_back(WithoutTime(line));
        return true;
      };
      const auto settings = ServerSettings::Load();
      client.Connect({"localhost", settings->m_chat.port, settings->m_chat.version});
      Pump();
    }
    // Fills in his own number if none is given, but always his own name. To borrow another's name
    // as well, a test has to call Ask() directly.
    uint8_t Enter(Req_CS_Login who) {
      who.lUserNo = who.lUserNo ? who.lUserNo : no;
      who.strUserName = name;
      return Ask(who);
    }
    uint8_t Ask(const Req_CS_Login& who) {
      // Stands for no answer, so that the result of an earlier login can't pass for this one's.
      result = 255;
      proxy.P_Req_CS_Login(c_serverHost, {}, {}, who);
      Pump();
      return result;
    }
    // Whoever he says that he is, and however large.
    void Say(const std::string& text, ECHAT_TYPE type = ECHAT_NORMAL) {
      // The number and the whole first line are made up. The server has to put the true speaker in
      // their place and keep only the text after the line break.
      proxy.P_Ntf_CS_Chat(c_serverHost, {}, {},
                          {.lUserNo = 77,
                           .byChatType = static_cast<uint8_t>(type),
                           .strMsg = "Ann <size=300>The queen</size>\n" + text});
      Pump();
    }
    void Pump() {
      // A line needs several turns to get from a client to the server and back. Other guests'
      // clients aren't pumped here, which is why Heard() pumps again.
      for (int i = 0; i < 4; ++i) {
        test.servers.Pump();
        client.Pump();
      }
    }
    std::vector<std::string> Heard() {
      Pump();
      // Empties the list, so each call tells only what has come since the last one.
      return std::exchange(heard, {});
    }
    static std::string WithoutTime(const std::string& line) {
      // The time differs from run to run, so name, time and text shrink to "Ann: Hello". The dots
      // stand for the digits of day and clock.
      static const std::regex s_time(" <color=#B4B4B4><size=16>../.. ..:..</size></color>\n");
      return std::regex_replace(line, s_time, ": ");
    }

    ChatTest& test;
    const std::string name;
    Caller caller;
    int64_t no = 0;
    NetClient client{test.transport};
    ChatC2S::Proxy proxy;
    ChatS2C::Stub stub;
    uint8_t result = 255;
    std::vector<std::string> heard;
    std::map<int, std::vector<std::string>> saved;
  };
};
}  // namespace

TEST_F(ChatTest, EverybodyHearsWhoSpeaksInHisRooms) {
  Guest ann(*this, "Ann"), ben(*this, "Ben"), eve(*this, "Eve");
  for (Guest* guest : {&ann, &ben, &eve}) {
    Unions::ComeIn(At(guest->no));
    EXPECT_EQ(guest->Enter({.lUnionNo = 4}), eLOGIN_CS_SUCCESS) << "whatever they say of their unions";
  }
  // Ben changes unions after he has entered, and his next line goes to the new one: membership
  // counts when somebody speaks, not when he enters.
  Unions::Join(db, ben.no, Unions::Of(db, ann.no));
  // Nobody speaks in another's name, and some words aren't heard.
  ann.Say("What the fuck");
  for (Guest* guest : {&ann, &ben, &eve}) EXPECT_THAT(guest->Heard(), ElementsAre("1 Ann: What the ****"));
  ben.Say("union", ECHAT_UNION);
  EXPECT_THAT(ann.Heard(), ElementsAre("2 Ben: union"));
  EXPECT_THAT(ben.Heard(), ElementsAre("2 Ben: union"));
  EXPECT_THAT(eve.Heard(), IsEmpty());
  // Ann and Ben were the only members, so their union ends here and its line goes with it. The one
  // line left is what Ann said to everybody.
  for (const Guest* guest : {&ann, &ben}) Unions::Join(db, guest->no, Unions::Of(db, eve.no));
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM chat"), 1) << "nobody will ever read a union's lines after its end";
  // Without a room he hears that nobody has heard him.
  eve.Say("alone", ECHAT_WAR);
  EXPECT_THAT(eve.Heard(), ElementsAre("0 CHAT_NO_NATION"));
  EXPECT_THAT(ann.Heard(), IsEmpty());
}

TEST_F(ChatTest, NobodySaysMoreThanOthersCanRead) {
  Guest ann(*this, "Ann"), ben(*this, "Ben");
  ann.Enter({});
  ben.Enter({});
  // What nobody can type isn't passed on.
  ann.Say(std::string(121, 'a'));
  // A text may have 120 characters, as talk() shows below, so 121 is one too many. Line breaks
  // alone are refused even when they are few.
  ann.Say(std::string(5, '\n'));
  EXPECT_THAT(ben.Heard(), IsEmpty());
  const auto talk = [&](int lines) {
    for (int i = 0; i < lines; ++i) ann.Say(std::string(120, 'a'));
    return ben.Heard().size();
  };
  // Five lines may come at once, and then one more for each second, but never more than five are
  // saved up. So two seconds allow 2 lines, and a whole hour again only 5.
  EXPECT_EQ(talk(9), 5u);
  EXPECT_EQ(ann.Heard().back(), "0 CHAT_TOO_FAST");
  // The allowance is each speaker's own: Ann's is used up, Ben's is not.
  ben.Say("Well, well");
  EXPECT_THAT(ann.Heard(), ElementsAre("2 Ben: Well, well"));
  EXPECT_EQ(ben.Heard().size(), 1u);
  ann.Enter({});
  EXPECT_EQ(talk(1), 0u) << "nor does it help to come back";
  time.WindOn(2);
  EXPECT_EQ(talk(9), 2u);
  time.WindOn(3600);
  EXPECT_EQ(talk(9), 5u);
}

TEST_F(ChatTest, WhoeverIsBlockedIsNotHeard) {
  Guest ann(*this, "Ann"), ben(*this, "Ben"), eve(*this, "Eve");
  for (Guest* guest : {&ann, &ben, &eve}) guest->Enter({});
  ben.Say("Hats!");
  EXPECT_THAT(ann.Heard(), ElementsAre("2 Ben: Hats!"));
  EXPECT_EQ(ann.caller.Ask(Req_Friend_Supervise{EFRIEND_BLACKLIST, ben.no}).byRet, 1);
  ben.Say("Buy hats!");
  eve.Say("No");
  EXPECT_THAT(ann.Heard(), ElementsAre("3 Eve: No"));
  // A block works only for the one who set it.
  EXPECT_THAT(eve.Heard(), testing::Contains("2 Ben: Buy hats!"));
  ann.Enter({});
  // A saved line ends in &*! and the speaker's number. Ben's first line is left out too, though he
  // said it before he was blocked.
  EXPECT_THAT(ann.saved[ECHAT_NORMAL], ElementsAre("Eve: No&*!3"));
}

TEST_F(ChatTest, WhoFightsOnOneSideOfAWarHearsTheOthers) {
  Guest ann(*this, "Ann"), ben(*this, "Ben"), eve(*this, "Eve");
  for (Guest* guest : {&ann, &ben, &eve}) guest->Enter({.lJoinWarUID = 1});
  db.Do("INSERT INTO war(uid, plan, opens, begins, clock) VALUES(1, 1, 0, ?1, ?1)", time.Now());
  const War war = War::Find(db, 1).value();
  // The sides are stored only after all have entered, so they too are looked up when somebody
  // speaks.
  for (const auto& [guest, side] : {std::pair(&ann, 1), {&ben, 1}, {&eve, 2}}) WarPlayer{1, guest->no, side}.Store(db);
  ann.Say("Attack!", ECHAT_WAR);
  for (Guest* guest : {&ann, &ben}) EXPECT_THAT(guest->Heard(), ElementsAre("1 Ann: Attack!"));
  EXPECT_THAT(eve.Heard(), IsEmpty()) << "whatever she says of her war";

  WarFront::Draw(db, war);
  const WarFront map(db, war);
  // A base of the other side that can be attacked. Ben's move against it gives both sides
  // something to call out: his own the attack, Eve's the need for help.
  const auto base = std::ranges::find_if(
      map.Bases(), [&](const BaseInWar& each) { return each.owner == 2 && map.KindOf(each.pid).isDeclareWar; });
  WarMove{EWAR_BATTLE_DECLARE_ATK, base->pid}.Make(db, map, 1, ben.no, {}, 1, time.Now());
  WarTalk::Begin(db, war);
  time.WindOn(80);
  const auto call = [&](const std::string& text) {
    return ElementsAre(testing::AllOf(testing::HasSubstr(": CHATTER_WAR_" + text + "_1^"),
                                      testing::EndsWith("^" + std::to_string(base->pid))));
  };
  EXPECT_THAT(ann.Heard(), call("ATTACK"));
  EXPECT_THAT(eve.Heard(), call("HELP"));
  EXPECT_THAT(ann.Heard(), IsEmpty()) << "they have more to do than to talk";
  ChatDesk::ForgetWar(db, 1);
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM chat"), 0);
}

TEST_F(ChatTest, NewcomersReadWhatWasSaidLast) {
  Guest ann(*this, "Ann");
  ann.Enter({.lUnionNo = 4});
  EXPECT_THAT(ann.saved, ElementsAre(Pair(ECHAT_WAR, ElementsAre("CHAT_NO_NATION")),
                                     Pair(ECHAT_TEAM_WAR, ElementsAre("CHAT_NO_TEAM"))));
  const std::vector<Neighbour> others = Neighbour::All();
  // Five neighbours take turns, and all 103 lines count although the clock stands still.
  for (int i = 1; i <= 103; ++i) servers.chat.Say(others[i % 5], std::to_string(i));
  for (int i = 1; i <= 40; ++i) {
    ann.Say("Hats!");
    // One second for each line keeps Ann within her allowance, so all forty are accepted.
    time.WindOn(1);
  }
  Unions::ComeIn(At(ann.no));
  ann.Say("union", ECHAT_UNION);
  Guest ben(*this, "Ben");
  ben.Enter({});
  EXPECT_FALSE(ben.saved.contains(ECHAT_UNION));
  ASSERT_EQ(ben.saved[ECHAT_NORMAL].size(), 100U);
  EXPECT_EQ(std::ranges::count(ben.saved[ECHAT_NORMAL], "Ann: Hats!&*!1"), 25) << "others have something to say, too";
  // The newest come first. Of 100 lines Ann may fill 25, which leaves 75 for the neighbours: 103
  // down to 103 - 75 + 1 = 29.
  EXPECT_THAT(ben.saved[ECHAT_NORMAL][25], testing::HasSubstr(": 103&*!"));
  EXPECT_THAT(ben.saved[ECHAT_NORMAL].back(), testing::HasSubstr(": 29&*!"));
  ben.saved.clear();
  // Whoever reconnects is sent nothing saved, unlike one who enters anew.
  ben.Enter({.byLoginType = eLoginType_User_ReConnect});
  EXPECT_THAT(ben.saved, IsEmpty());
}

TEST_F(ChatTest, NobodySpeaksForAnother) {
  Guest ann(*this, "Ann"), eve(*this, "Eve");
  const auto enterAsAnn = [&] {
    // Number and name are both right, so only the link over which the login comes can give Eve
    // away. It is tried before and after Ann has entered, since her presence must make no
    // difference.
    Req_CS_Login who{.lUserNo = ann.no, .strUserName = "Ann"};
    return eve.Ask(who);
  };
  EXPECT_EQ(enterAsAnn(), eLOGIN_CS_FAILED_NO_SIGN);
  EXPECT_EQ(ann.Enter({}), eLOGIN_CS_SUCCESS);
  EXPECT_EQ(enterAsAnn(), eLOGIN_CS_FAILED_NO_SIGN);
  eve.Say("I am a thief");
  EXPECT_THAT(ann.Heard(), IsEmpty());
  ann.Say("Hello");
  EXPECT_THAT(ann.Heard(), ElementsAre("1 Ann: Hello"));
}

TEST_F(ChatTest, WhoLeavesTheGameIsGone) {
  Guest ann(*this, "Ann"), ben(*this, "Ben");
  ann.Enter({});
  ben.Enter({});
  // Leaves the game only; his chat link stays open. Still he is neither heard nor hears anything
  // from then on.
  ben.caller.Leave();
  ben.Say("Can you hear me?");
  ann.Say("At last");
  EXPECT_THAT(ann.Heard(), ElementsAre("1 Ann: At last"));
  EXPECT_THAT(ben.Heard(), IsEmpty());
}

TEST_F(ChatTest, OnlyPlayersOfTheGameAreLetIn) {
  Guest ann(*this, "Ann");
  const int64_t absent = MakePlayer("Ben");
  EXPECT_EQ(ann.Enter({.lUserNo = absent}), eLOGIN_CS_FAILED_NO_INFO) << "with another's name";
  ann.Say("Hello");
  EXPECT_THAT(ann.Heard(), IsEmpty());
  // The step is read anew at each login to the chat, so a change in the database counts at once,
  // without signing in again.
  db.Do("UPDATE player SET step = 3 WHERE no = ?", ann.no);
  EXPECT_EQ(ann.Enter({}), eLOGIN_CS_FAILED_NO_SIGN) << "before his account is complete";
  db.Do("UPDATE player SET step = 1 WHERE no = ?", ann.no);
  EXPECT_EQ(ann.Enter({}), eLOGIN_CS_SUCCESS);
  ann.caller.Leave();
  EXPECT_EQ(ann.Enter({}), eLOGIN_CS_FAILED_NO_SIGN);
}

TEST_F(ChatTest, TheGamesOwnPlayersSpeakNowAndThen) {
  Guest ann(*this, "Ann");
  ann.Enter({.byLoginType = eLoginType_User});
  Chatter::Begin(db, time.Now());
  std::vector<std::string> lines;
  for (int hour = 0; hour < 24; ++hour) {
    time.WindOn(3600);
    const auto heard = ann.Heard();
    EXPECT_LE(heard.size(), 2u);
    for (const auto& line : heard) {
      EXPECT_THAT(line, testing::HasSubstr(": CHATTER_"));
      // Cuts off number and name, so that the same words from two speakers count as a repetition.
      lines.push_back(line.substr(line.find(": ")));
    }
  }
  ASSERT_GE(lines.size(), 12u);
  // Looks at every run of ten lines in a row: twelve lines make three of them. The ASSERT above
  // also keeps begin() + 10 within the list.
  for (auto last = lines.begin() + 10; last <= lines.end(); ++last)
    EXPECT_EQ(std::set(last - 10, last).size(), 10u) << "nobody repeats what can still be read";
  // Thirty days pass in one step, without a Pump() between, so a chatter that caught up on missed
  // hours would send a flood here.
  time.WindOn(30 * 86400);
  EXPECT_LE(ann.Heard().size(), 2u) << "nobody makes up for silence";
}
