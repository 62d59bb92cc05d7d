#include "journeys/Journey.h"

namespace {
// What is said on the way to the lobby, by somebody who has no account yet.
struct Said {
  const char* name;
  int question, answer;
  enum class ePart : uint8_t { Door, Check, Account, Lists } part;
};
using enum Said::ePart;
#define DOOR(half, name) {#name, half##C2S::Common::P_Req_##name, half##S2C::Common::P_Rpy_##name, Door}
#define GAME(name, part) {#name, GameC2S::Common::P_Req_##name, GameS2C::Common::P_Rpy_##name, part}
constexpr Said c_all[] = {DOOR(Account, AS_Version_Check), DOOR(Account, AS_Login),
                          DOOR(LS, LS_ServerList),         GAME(Login_Check, Check),
                          GAME(Member_Check, Check),       GAME(UserCreate, Account),
                          GAME(Country_Pick, Account),     GAME(Navigation_Complete, Account),
                          GAME(Card_Pick, Account),        GAME(Login, Lists),
                          GAME(CardBook_List, Lists),      GAME(Card_List, Lists),
                          GAME(CardStack_List, Lists),     GAME(Item_List, Lists),
                          GAME(DeckSkill_List, Lists),     GAME(DeckList, Lists),
                          GAME(Friend_List, Lists),        GAME(Stage_List, Lists)};

// What happens to one of them, once.
struct Fault {
  const char* name;
  Way way;
  eMailFault toQuestion = eMailFault::None, toAnswer = eMailFault::None;
  bool isBreak = false;  // the line breaks then
  double wait = 0;       // seconds that an answer is held back
  // What he must be told: at the doors, before the game knows him, and later. Over TLS he may be told more, as the
  // game's clock runs faster than the machine. Null when it depends.
  const char *door = nullptr, *check = nullptr, *later = nullptr;
};
constexpr auto c_lostLine = "NETMSG_00192";
constexpr eMailFault c_none = eMailFault::None, c_lost = eMailFault::Drop;
constexpr Fault c_faults[] = {{"Lost", c_local, c_none, c_lost, false, 0, "", c_lostLine, c_lostLine},
                              {"Twice", c_local, c_none, eMailFault::Duplicate, false, 0, "", "", ""},
                              {"CutShort", c_local, c_none, eMailFault::CutShort},
                              {"Late", c_local, c_none, eMailFault::HoldBack, false, 5, "", "", ""},
                              {"TooLate", c_local, c_none, eMailFault::HoldBack, false, 12},
                              {"BrokenBefore", c_local, c_lost, c_none, true, 0, c_lostLine, c_lostLine, ""},
                              {"BrokenAfter", c_local, c_none, c_lost, true, 0, c_lostLine, c_lostLine, ""},
                              {"TlsBrokenBefore", c_tls, c_lost, c_none, true},
                              {"TlsBrokenAfter", c_tls, c_none, c_lost, true}};
void PrintTo(const Fault& fault, std::ostream* out) {
  *out << fault.name;
}

class Interrupted : public testing::TestWithParam<Fault> {
 protected:
  void Prepare(const Said& said) {
    m_hasHappened = false;
    for (const Journey::Line& line : journey.Lines()) {
      line.server.faultFor = [=, this](uint16_t id) {
        return id == said.question ? Happen(line, fault.toQuestion) : c_none;
      };
      line.Client().faultFor = [=, this](uint16_t id) {
        return id == said.answer ? Happen(line, fault.toAnswer) : c_none;
      };
    }
  }
  void Expect(const Said& said, const std::string& told) const {
    const char* expected = said.part == Door ? fault.door : said.part == Check ? fault.check : fault.later;
    EXPECT_TRUE(m_hasHappened) << said.name;
    if (expected) EXPECT_EQ(told, expected) << said.name;
  }

  const Fault& fault = GetParam();
  Journey journey{fault.way};

 private:
  eMailFault Happen(const Journey::Line& line, eMailFault what) {
    if (what == c_none) return c_none;
    if (!std::exchange(m_hasHappened, true)) {
      m_until = Time::RealNow() + fault.wait;
      if (fault.isBreak) line.Break();
      return what;
    }
    return Time::RealNow() < m_until ? what : c_none;
  }

  bool m_hasHappened = false;
  double m_until = 0;
};
INSTANTIATE_TEST_SUITE_P(By, Interrupted, testing::ValuesIn(c_faults),
                         [](const auto& fault) { return std::string(fault.param.name); });
}  // namespace

// Whatever he was shown in the meantime, the game knows all that he has when it is started again.
TEST_P(Interrupted, HeArrivesAllTheSame) {
  int guests = 0;
  for (const Said& said : c_all) {
    const Pages::Guest guest{.secret = said.name, .name = "Ann" + std::to_string(++guests)};
    journey.Start(guest);
    Prepare(said);
    Expect(said, journey.Arrive());
    if (fault.toAnswer == eMailFault::CutShort) {
      journey.Start(guest);
      journey.Arrive();
    }
    journey.ExpectToKnowAll(said.name);
    journey.ExpectToBeHeard(said.name);
    EXPECT_EQ(journey.Servers().db.Get<int>("SELECT count(*) FROM player"), guests);

    if (said.part == Said::ePart::Account) continue;
    journey.Start(guest);
    Prepare(said);
    Expect(said, journey.Arrive());
    if (fault.toAnswer != eMailFault::CutShort) journey.ExpectToKnowAll(said.name);
  }
}
