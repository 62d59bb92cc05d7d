/*
 * Checks the small grid that shows whom a skill reaches, for a card's own side, for the other side
 * and for both in one. Every case gives the same range and cells to three grids that differ only
 * in their team type. Draw turns each grid into nine characters in three groups, or "hidden" if
 * the grid isn't shown, so a case reads like the picture itself.
 */
#include <gtest/gtest.h>

#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "support/GamePlayer.h"
#include "ui/skills/UISkillRangeCellList.h"

namespace {
// The nine cells as they are drawn, each by the first letter of its picture: that of one that is aimed at, of one that
// is reached with others, and of the card itself, reached or not (o). Small letters are blue, for the other side.
char Draw(const Image& mark) {
  if (!mark.IsEnabled() || !mark.GetSprite()) return '.';
  const std::string& name = mark.GetSprite()->Name();
  // The letter right after the common beginning of the name tells the kind of mark.
  const char letter = name[std::string("SkillRange_").size()];
  // Has to come before the letter is used: the card's own cell, when it isn't reached, is drawn as
  // o whatever the letter.
  if (name.ends_with("None")) return 'o';
  return name.ends_with("Blue") ? static_cast<char>(std::tolower(letter)) : letter;
}

std::string Draw(UISkillRangeCellList& grid) {
  if (!grid.activeSelf()) return "hidden";
  std::string drawn;
  for (int i = 0; i < 9; ++i) {
    if (i == 3 || i == 6) drawn += ' ';
    drawn += Draw(*grid.GetObject(i)->Owner().FindInside("Mark")->Get<Image>());
  }
  return drawn;
}
}  // namespace

TEST(SkillRanges, ShowWhomASkillReaches) {
  using enum Skill::eRangeType;
  using enum Skill::eRowFlag;
  // The two sides are mirrored: Front_1 is cell 6 on one's own side but cell 0 on the other, and
  // Back_3 is cell 2 against cell 8. Middle_2 is cell 4 on both. Where a range covers both sides,
  // the grid for both draws only the own one.
  const struct {
    Skill::eRangeType range;
    Skill::eRowFlag cells;
    const char *own, *other, *both;
  } cases[] = {{REL_OTHER_ALL, All, "hidden", "nnn nnn nnn", "nnn nnn nnn"},
               {ABS_OTHER_UNIT, Front_1, "hidden", "u.. ... ...", "u.. ... ..."},
               {ABS_SELF_UNIT, Front_1, "... ... U..", "hidden", "... ... U.."},
               {REL_SELF_UNIT, Middle_2, "... .C. ...", "hidden", "... .C. ..."},
               {REL_SELF_UNIT, Front_2, "... .o. .U.", "hidden", "... .o. .U."},
               {ABS_SELF_ALL, All, "NNN NNN NNN", "hidden", "NNN NNN NNN"},
               {REL_BOTH_ALL, Back_3, "..N .o. ...", "... ... ..n", "..N .o. ..."},
               {ABS_SELF_RND_1, Middle_2, "... .U. ...", "hidden", "... .U. ..."},
               {static_cast<Skill::eRangeType>(170), Middle_2, "... .N. ...", "hidden", "... .N. ..."}};
  GamePlayer player({}, GamePlayer::c_startWithTexts);
  const auto place = [&](const std::string& side) -> UISkillRangeCellList& {
    return *player
                .Place("<Object rect='fill'><UISkillRangeCellList use='skill/range' teamType='" + side + "'/></Object>")
                .FindInChildren<UISkillRangeCellList>();
  };
  auto &own = place("SELF"), &other = place("OTHER"), &both = place("BOTH");
  for (const auto& [range, cells, ownDrawn, otherDrawn, bothDrawn] : cases) {
    SCOPED_TRACE(static_cast<int>(range));
    // The grids are kept from case to case, so each has to clear the marks of the one before and
    // come back after being hidden.
    for (auto* grid : {&own, &other, &both}) grid->SetData(range, cells);
    EXPECT_EQ(Draw(own), ownDrawn);
    EXPECT_EQ(Draw(other), otherDrawn);
    EXPECT_EQ(Draw(both), bothDrawn);
  }
}
