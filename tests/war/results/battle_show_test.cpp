#include "platform/draw/Text.h"
#include "war/results/WarResultsPlayer.h"
#include "war/results/WinWarBattleResultEvent.h"

namespace {
_TWar_Battle_Result_Directing Fought(const std::string& atk, const std::string& def, std::vector<int> atkPoints) {
  _TWar_Battle_Result_Directing battle{
      .tBasePos_BattleLog = {.strAtkDeclare_UserName = atk, .strDefDeclare_UserName = def}};
  for (const int points : atkPoints)  // those below 0 are the defence's
    battle.lst_user_battleLog.push_back(
        {.tBattleLog = {.byWinTeamIndex = static_cast<uint8_t>(points < 0)}, .iAddScore = std::abs(points)});
  return battle;
}
}  // namespace

// The template has a fight come every 1.2 seconds.
class BattleShow : public WarResultsTest {
 protected:
  void Show(std::vector<_TWar_Battle_Result_Directing> battles) {
    NamedWindows::Open("WinWarBattleResultEvent", std::make_shared<WinWarBattleResultLogParam>(std::move(battles)));
  }
  // What there is to see: how many fights, what they have brought, and the button.
  std::string Seen() const {
    if (player.Sees("WarShow/Start")) return "start";
    if (player.Sees("Versus")) return player.Read("AtkCaller") + ":" + player.Read("DefCaller");
    if (!player.Sees("WarShow/Battle")) return "nothing";
    size_t fights = 0;
    const SceneObject& slot = player.Find("Fights");
    for (size_t i = 0; i < slot.ChildCount(); ++i)
      fights += slot.Child(i).Name() == "Fight" && slot.Child(i).IsActive();
    return std::to_string(fights) + " " + player.Read("Attack/Points") + ":" + player.Read("Defence/Points") +
           (player.Sees("Next") ? " on" : "");
  }
  void ExpectAfter(double seconds, const std::string& what) {
    player.Wait(seconds);
    EXPECT_EQ(Seen(), what);
  }
};

TEST_F(BattleShow, GoesFromBattleToBattle) {
  Show({Fought("Tallow", "Sedge", {5, -3, 2}), Fought("Wren", "Teal", {4})});
  EXPECT_FALSE(WarManager::instance()->IsVisibleMap());
  ExpectAfter(1.9, "start");
  ExpectAfter(0.2, "Tallow:Sedge");
  ExpectAfter(2.8, "Tallow:Sedge");
  ExpectAfter(0.2, "0 0:0");
  ExpectAfter(1.2, "1 0:0");  // at 6.3: the first fight has come at 6.2
  ExpectAfter(1.8, "2 0:0");  // the second at 7.4
  ExpectAfter(0.2, "2 5:0");  // two seconds after the first
  ExpectAfter(1.2, "3 5:3");
  ExpectAfter(0.9, "3 5:3");
  ExpectAfter(0.3, "3 7:3 on");
  player.Press("Next");
  ExpectAfter(0.1, "Wren:Teal");
  ExpectAfter(3, "0 0:0");  // the sums begin anew
  ExpectAfter(3.3, "1 4:0 on");
  player.Press("Next");
  player.Wait(0.1);
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinWarBattleResultEvent>());
  EXPECT_TRUE(WarManager::instance()->IsVisibleMap());
}

// Whenever the player has enough of it, nothing of it is left, and the next show begins at its beginning.
TEST_F(BattleShow, EndsWithItsWindow) {
  for (const double seconds : {0.5, 2.5, 4.5, 6.4, 7.45, 9.5}) {
    SCOPED_TRACE(seconds);
    Show({Fought("Tallow", "Sedge", {5, -3, 2})});
    ExpectAfter(0.1, "start");
    player.Wait(seconds);
    player.Key(eKey::Back);
    player.Wait(5);
    EXPECT_FALSE(WindowManager::IsOpenWindow<WinWarBattleResultEvent>());
    EXPECT_TRUE(WarManager::instance()->IsVisibleMap());
  }
}

TEST_F(BattleShow, WithoutBattlesIsOverAtOnce) {
  Show({});
  player.Wait(0.1);
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinWarBattleResultEvent>());
  Show({Fought("Tallow", "Sedge", {})});
  ExpectAfter(7.3, "0 0:0 on");
}
