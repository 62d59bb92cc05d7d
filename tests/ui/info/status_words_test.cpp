#include <gtest/gtest.h>

#include <set>

#include "battle/engine/card/StatusKinds.h"
#include "data/CardSkillFuncTables.h"
#include "data/SkillEffectTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Text.h"
#include "support/TablesPlayer.h"
#include "ui/info/UICardInfo_StatusLocalizeValue.h"
#include "ui/info/UICardInfo_StatusScrollCell.h"

namespace {
using enum Skill::eStandardEffectType;
using eFunc = Skill::eSkillFuncEffectType;
using eSub = Skill::eSkillFuncStatusSubType;

class StatusWords : public testing::Test {
 protected:
  StatusWords() { MasterTable_TextBase::ReloadTable(SystemLanguage::English); }
  TablesPlayer player{{}, GamePlayer::c_startWithTexts};
};
}  // namespace

TEST_F(StatusWords, SayHowMuch) {
  auto& label =
      *player.Place("<Text><add.UICardInfo_StatusLocalizeValue/></Text>").Get<UICardInfo_StatusLocalizeValue>();
  const struct {
    Skill::eStandardEffectType type;
    int value;
    const char* text;
  } cases[] = {{POISON, -300, "Effect: 300"}, {REDUCE_DAMAGE, 259, "Effect: 25%"},
               {CHG_ATTR, 1, "Effect: Red"},  {COVER_GUARD, 107, "Guarded by: Ember Knight"},
               {COVER_GUARD, 3, ""},          {DEATH_TRAP, 2, "Takes with it: 2 cards"},
               {DISABLE_ACTION, 5, ""}};
  for (const auto& [type, value, text] : cases) {
    BattleStatLogData status;
    status.effectType = type;
    status.value = value;
    label.SetData(status);
    EXPECT_EQ(label.Get<Text>()->GetText(), text) << EnumText(type) << " " << value;
  }
}

// All others only last.
TEST_F(StatusWords, SayHowMuchOfEachThatHasAnAmount) {
  auto& label =
      *player.Place("<Text><add.UICardInfo_StatusLocalizeValue/></Text>").Get<UICardInfo_StatusLocalizeValue>();
  std::set<std::string> silent;
  for (int i = 0; i < c_statusCount; ++i) {
    BattleStatLogData status;
    status.effectType = KindOf(static_cast<eStatus>(i)).effect;
    status.value = status.effectType == COVER_GUARD ? 107 : 1;
    label.SetData(status);
    if (label.Get<Text>()->GetText().empty()) silent.insert(EnumText(status.effectType));
  }
  EXPECT_EQ(silent, (std::set<std::string>{"ABILITY_ON_HEAL_AT_UP",
                                           "ABILITY_SMASH_CHG_AT",
                                           "ANTI_LOCK_SHIELD",
                                           "AVOID_FATAL",
                                           "CANCEL_SHIELD",
                                           "CONFUSE",
                                           "DAMAGE_REFLECTION",
                                           "DISABLE_ACTION",
                                           "DISABLE_ACTION_TRAP",
                                           "IGNORE_ALL",
                                           "IGNORE_CHANGE_STATUS",
                                           "IGNORE_DAMAGE",
                                           "IGNORE_EFFECT_DAMAGE",
                                           "IGNORE_HEAL_HP",
                                           "IGNORE_IMMEDIATE_DEATH",
                                           "IGNORE_RECOVERY",
                                           "INVERSE_AG",
                                           "INVERSE_AT",
                                           "INVERSE_SIGNED_CANCEL",
                                           "SHIELD",
                                           "TARGET",
                                           "TRANS",
                                           "UNDEAD"}));
}

// A change of both AT and AG by a count leaves two statuses, and each is described for itself.
TEST_F(StatusWords, SayWhatItIs) {
  const struct {
    eFunc function;
    eSub sub;
    Skill::eStandardEffectType status;
    const char* text;
  } cases[] = {{eFunc::STATUS, eSub::CHG_ATAG_SelfDeadCount, CHG_AT, "AT up per fallen ally"},
               {eFunc::STATUS, eSub::CHG_ATAG_SelfDeadCount, CHG_AG, "AG up per fallen ally"},
               {eFunc::STATUS, eSub::CHG_ATAG_BothLiveCount, CHG_AT, "AT up per standing card"},
               {eFunc::STATUS, eSub::CHG_AG_OtherLiveCount, CHG_AG, "AG up per standing enemy"},
               {eFunc::STATUS, eSub::CHG_ATAG, CHG_AG, "AG up"},
               {eFunc::DRAIN, eSub::None, CHG_AT, "AT up"},
               {eFunc::STATUS, eSub::POISON, POISON, "Burn"}};
  for (const auto& [function, sub, type, text] : cases) {
    MasterData_CardSkillFunc source;
    source.effectType = function;
    source.effectSubType = static_cast<int16_t>(sub);
    BattleStatLogData status;
    status.masterSkill = &source;
    status.effectType = type;
    status.stateSignType = Battle::eEffectStateSignType::Plus;
    const MasterData_CardSkillEffect* found = UICardInfo_StatusScrollCell::GetSkillEffectBySkillFunc(status);
    EXPECT_EQ(found ? MasterTable_TextBase::GetText(found->textFilteredName) : "nothing", text);
  }
}
