/*
 * Checks the window that lists the player's current battles and recommends further bases. Answer()
 * prepares the server's reply, and Open() sends the request whose reply brings up the window, so
 * Answer() has to come first.
 */
#include "war/map/WarManager.h"
#include "war/menu/WarMenuPlayer.h"

namespace {
class RecommendedBases : public WarMenuTest {
 protected:
  static TWar_Cur_Join_BasePos_Info Battle(int base, int64_t end) {
    return {.iBasePosPID = base, .iCurHP = 10, .lBattleEndTime = end};
  }
  void Answer(std::vector<TWar_Cur_Join_BasePos_Info> battles, bool isAtk = false, bool isDef = false) {
    player.server.replies.Put(Rpy_War_Cur_Join_BasePos{.byRet = EWAR_RESULT_SUCCESS,
                                                       .byDeclareAtk = isAtk,
                                                       .byDeclareDef = isDef,
                                                       .lst_cur_join_basepos = std::move(battles)});
  }
  void Open() {
    NetManager_GS::Send_Req_War_Cur_Join_BasePos({c_nationWar});
    Rest();
  }
};
}  // namespace

TEST_F(RecommendedBases, TellsHowMuchMoreThePlayerCanDo) {
  // The cases fit one rule: of five battles, one is kept for each declaration not yet made. Three
  // battles with both made leave two free. Three with none made need 3 + 2 = 5, and four with only
  // the attack made need 4 + 1 = 5, so nothing is left to recommend.
  const struct {
    int battles;
    bool isAtk, isDef, canDoMore;
  } c_cases[] = {{0, false, false, true}, {3, true, true, true}, {3, false, false, false}, {4, true, false, false}};
  for (const auto& [count, isAtk, isDef, canDoMore] : c_cases) {
    SCOPED_TRACE(Format("{0} battles", count));
    std::vector<TWar_Cur_Join_BasePos_Info> battles;
    for (int i = 0; i < count; ++i) battles.push_back(Battle(i + 1, 1000 - i));
    Answer(battles, isAtk, isDef);
    Open();
    EXPECT_EQ(player.Read("Recommended/Title"), Format("{0}({1}/5)", TextOf("WAR00083"), count));
    EXPECT_EQ(player.Read("Attacks"), Format("{0}:{1}/1", TextOf("WAR00020"), int{isAtk}));
    EXPECT_EQ(player.Read("Defences"), Format("{0}:{1}/1", TextOf("WAR00021"), int{isDef}));
    EXPECT_EQ(player.Sees("Recommended/Recommend"), canDoMore);
    EXPECT_EQ(player.Sees("Nothing"), count == 0);
  }
}

TEST_F(RecommendedBases, LeadsToWhereHeIsNeededAndBack) {
  Answer({});
  Open();
  // A success without any bases, so the view has to say that there is nothing to recommend.
  player.server.replies.Put(Rpy_War_Recommend_Join_BasePos{.byRet = EWAR_RESULT_SUCCESS});
  Press("Recommended/Recommend");
  EXPECT_EQ(player.Read("Recommended/Title"), TextOf("WAR00085"));
  EXPECT_EQ(player.Read("Nothing"), TextOf("WAR00086"));
  EXPECT_EQ(player.Read("Done"), TextOf("UI00009"));
  // In the recommendations the button only leads back to the battles; pressed there, it closes the
  // window.
  Press("Done");
  EXPECT_EQ(player.Read("Nothing"), TextOf("WAR00084"));
  Press("Done");
  EXPECT_FALSE(player.Sees("Recommended"));
}

TEST_F(RecommendedBases, AreEmptyOnceTheResultsAreCounted) {
  // Marks the recommendations as empty without asking the server. The window still opens, but its
  // button is dead.
  UserData_War::SetEmptyRecommend();
  NamedWindows::Open("WinRecommendWarBase");
  Rest();
  EXPECT_TRUE(player.Sees("Nothing"));
  EXPECT_FALSE(player.CanPress("Recommended/Recommend"));
}
