#include <gmock/gmock.h>

#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "platform/ui/Toggle.h"
#include "ui/decks/MadeDeck.h"
#include "ui/decks/skills/WinDeckSkill.h"
#include "ui/growth/GrowingPlayer.h"

using testing::ElementsAre;

// Of all skills that somebody knows his deck has one, and it can be none.
TEST(DeckSkills, OneIsChosenAtATime) {
  GrowingPlayer player("<objectData guid='DeckSkill' path='window/deck-skill' type='WinDeckSkill'/>",
                       {{.lUID = 1, .iPID = 101}}, {.lst_deck = {MadeDeck(0, "Watch", {{.lUID = 1, .iPID = 101}})}});
  UserData_Account::Recv_Rpy_DeckSkill_List(
      {.lst_deckskill = {{.iDeckSkillPID = 1}, {.iDeckSkillPID = 2}, {.iDeckSkillPID = 3}}});
  WindowManager::OpenWindow<WinDeckSkill>(std::make_shared<WinDeckSkillOpenParam>());
  player.Wait(1);
  const auto rows = player.Get<UIScrollContent>("Content").GetVisibleScrollCellsAll();
  ASSERT_GE(rows.size(), 3u);
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->Owner().SetName("Skill_" + std::to_string(i));
  const auto chosen = [&] {
    std::vector<int> found;
    for (int i = 0; i < 3; ++i)
      if (rows[i]->Owner().FindInChildren<Toggle>()->IsOn()) found.push_back(i);
    return found;
  };

  player.Press("Skill_0/Select");
  EXPECT_THAT(chosen(), ElementsAre(0));
  player.Press("Skill_2/Select");
  EXPECT_THAT(chosen(), ElementsAre(2));
  player.Press("Skill_2/Select");
  EXPECT_THAT(chosen(), ElementsAre());
}
