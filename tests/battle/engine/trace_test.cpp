#include <gmock/gmock.h>

#include "TestActs.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/skill/BattlePlayAbilityTarget.h"

using enum Skill::eSkillFuncEffectType;

// Whoever looks for a mistake in the tables reads what they ask for in vain.
TEST(Trace, TellsWhatIsSkipped) {
  struct Lines final : IDebug {
    void Log(std::string_view line) override { text += std::string(line) + "\n"; }
    std::string text;
  };
  const struct {
    TestCard card;
    const char* told;
  } cases[] = {{{.skill = {{{.type = DRAIN, .subType = 7}}}}, "drains nothing: there is no kind 7\n"},
               {{.skill = {{{.type = CHANGE_POS, .subType = 4}}}}, "changes no places: kind 4, range "},
               {{.skill = {{{.type = CANCEL_STATUS, .params = {1, 7}}}}}, "nothing is canceled: there is no order 7\n"},
               {{.skill = {{{.type = REVERSE_MOVE_RULE, .pid = 8}}}}, "function 8: REVERSE_MOVE_RULE 0 of 1000\n"},
               {{.abilities = {{.type = Skill::eAbilityEffectType::Ability21}}}, "Ability21 has no rule\n"}};
  for (const auto& [card, told] : cases) {
    ActBoard board({{1, card}}, {{0, {}}});
    BattleCard& actor = board.L(1);
    Lines lines;
    const BattleTrace trace(&lines);
    BattlePlayAbilityTarget::PlayAbility(board.phase, actor, actor.GetActiveAbilityList(1, true), board.teams);
    board.Acts(actor);
    EXPECT_THAT(lines.text, testing::HasSubstr(told));
  }
}
