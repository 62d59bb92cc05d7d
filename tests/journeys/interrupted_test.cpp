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
  Journey::Mishap mishap;
  // What he must be told: at the doors, before the game knows him, and later. Over TLS he may be told more, as the
  // game's clock runs faster than the machine. Null when it depends.
  const char *door = nullptr, *check = nullptr, *later = nullptr;
};
constexpr auto c_lostLine = "NETMSG_00192";
constexpr Fault c_faults[] = {
    {"Lost", c_local, {Journey::c_none, Journey::c_lost}, "", c_lostLine, c_lostLine},
    {"Twice", c_local, {Journey::c_none, eMailFault::Duplicate}, "", "", ""},
    {"CutShort", c_local, {Journey::c_none, eMailFault::CutShort}},
    {"Late", c_local, {Journey::c_none, eMailFault::HoldBack, false, 5}, "", "", ""},
    {"TooLate", c_local, {Journey::c_none, eMailFault::HoldBack, false, 12}},
    {"BrokenBefore", c_local, {Journey::c_lost, Journey::c_none, true}, c_lostLine, c_lostLine, ""},
    {"BrokenAfter", c_local, {Journey::c_none, Journey::c_lost, true}, c_lostLine, c_lostLine, ""},
    {"TlsBrokenBefore", c_tls, {Journey::c_lost, Journey::c_none, true}},
    {"TlsBrokenAfter", c_tls, {Journey::c_none, Journey::c_lost, true}}};
void PrintTo(const Fault& fault, std::ostream* out) {
  *out << fault.name;
}

class Interrupted : public testing::TestWithParam<Fault> {
 protected:
  void Arrive(const Pages::Guest& guest, const Said& said) {
    journey.Start(guest);
    journey.Prepare(said.question, said.answer, fault.mishap);
    const std::string told = journey.Arrive();
    EXPECT_TRUE(journey.HasHappened()) << said.name;
    const char* expected = said.part == Door ? fault.door : said.part == Check ? fault.check : fault.later;
    if (expected) EXPECT_EQ(told, expected) << said.name;
  }

  const Fault& fault = GetParam();
  Journey journey{fault.way};
};
INSTANTIATE_TEST_SUITE_P(By, Interrupted, testing::ValuesIn(c_faults),
                         [](const auto& fault) { return std::string(fault.param.name); });
}  // namespace

// Whatever he was shown in the meantime, the game knows all that he has when it is started again.
TEST_P(Interrupted, HeArrivesAllTheSame) {
  int guests = 0;
  for (const Said& said : c_all) {
    journey.Servers().time.WindOn(60);  // newcomers from other programs come one a minute
    const Pages::Guest guest{.secret = said.name, .name = "Ann" + std::to_string(++guests)};
    Arrive(guest, said);
    if (fault.mishap.toAnswer == eMailFault::CutShort) {
      journey.Start(guest);
      journey.Arrive();
    }
    journey.ExpectToKnowAll(said.name);
    journey.ExpectToBeHeard(said.name);
    EXPECT_EQ(journey.Servers().db.Get<int>("SELECT count(*) FROM player"), guests);

    if (said.part == Said::ePart::Account) continue;
    Arrive(guest, said);
    if (fault.mishap.toAnswer != eMailFault::CutShort) journey.ExpectToKnowAll(said.name);
  }
}
