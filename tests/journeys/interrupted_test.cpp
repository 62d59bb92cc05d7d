#include <set>

#include "framework/texts/MasterTable_TextBase.h"
#include "journeys/Journey.h"

// What happens once to a question or its answer.
enum class eFault : uint8_t { Lost, Twice, CutShort, Late, TooLate, BreaksBefore, BreaksAfter };
ENUM_NAMES(eFault, Lost, Twice, CutShort, Late, TooLate, BreaksBefore, BreaksAfter)

namespace {
// What is said on the way to the lobby, by somebody who has no account yet.
struct Said {
  const char* name;
  int question, answer;
};
#define ACCOUNT(name) {#name, AccountC2S::Common::P_Req_##name, AccountS2C::Common::P_Rpy_##name}
#define BALANCE(name) {#name, LSC2S::Common::P_Req_##name, LSS2C::Common::P_Rpy_##name}
#define GAME(name) {#name, GameC2S::Common::P_Req_##name, GameS2C::Common::P_Rpy_##name}
constexpr Said c_all[] = {
    ACCOUNT(AS_Version_Check), ACCOUNT(AS_Login), BALANCE(LS_ServerList), GAME(Login_Check),
    GAME(Member_Check),        GAME(UserCreate),  GAME(Country_Pick),     GAME(Navigation_Complete),
    GAME(Card_Pick),           GAME(Login),       GAME(CardBook_List),    GAME(Card_List),
    GAME(CardStack_List),      GAME(Item_List),   GAME(DeckSkill_List),   GAME(DeckList),
    GAME(Friend_List),         GAME(Stage_List)};

class Interrupted : public testing::TestWithParam<eFault> {
 protected:
  // What happens once, to this question or its answer.
  void Prepare(const Said& said) {
    for (const Journey::Line& line : journey.Lines()) {
      line.Client().faultFor = [this, said, line](uint16_t id) {
        return id == said.answer ? Fail(line) : eMailFault::None;
      };
      line.server.faultFor = [this, said, line](uint16_t id) {
        if (GetParam() != eFault::BreaksBefore || id != said.question || std::exchange(m_hasHappened, true))
          return eMailFault::None;
        line.Break();
        return eMailFault::Drop;
      };
    }
    m_hasHappened = false;
  }
  bool HasHappened() const { return m_hasHappened; }

  Journey journey;

 private:
  eMailFault Fail(const Journey::Line& line) {
    const eFault fault = GetParam();
    const double wait = fault == eFault::Late ? 5 : fault == eFault::TooLate ? 12 : 0;
    if (wait > 0) {
      if (!std::exchange(m_hasHappened, true)) m_until = Time::RealNow() + wait;
      return Time::RealNow() < m_until ? eMailFault::HoldBack : eMailFault::None;
    }
    if (fault == eFault::BreaksBefore || std::exchange(m_hasHappened, true)) return eMailFault::None;
    if (fault == eFault::Twice) return eMailFault::Duplicate;
    if (fault == eFault::CutShort) return eMailFault::CutShort;
    if (fault == eFault::BreaksAfter) line.Break();
    return eMailFault::Drop;
  }

  bool m_hasHappened = false;
  double m_until = 0;
};
INSTANTIATE_TEST_SUITE_P(By, Interrupted, testing::ValuesIn([] {
                           std::vector<eFault> all;
                           for (const auto& item : EnumItems<eFault>()) all.push_back(item.value);
                           return all;
                         }()),
                         [](const auto& fault) { return std::string(EnumText(fault.param)); });
}  // namespace

TEST_P(Interrupted, ANewPlayerReachesTheLobbyAllTheSame) {
  int guest = 0;
  for (const Said& said : c_all) {
    journey.Start({.secret = said.name, .name = "Ann" + std::to_string(++guest)});
    Prepare(said);
    const std::string told = journey.Arrive();
    std::cout << EnumText(GetParam()) << ' ' << said.name << ": " << told << '\n';
    EXPECT_TRUE(HasHappened()) << said.name;
    journey.ExpectToKnowAll(said.name);
  }
}
