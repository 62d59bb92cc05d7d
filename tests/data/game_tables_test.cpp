#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>
#include <regex>
#include <set>

#include "battle/engine/Deck.h"
#include "data/CardImageFigureInfo.h"
#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/GuideTables.h"
#include "data/ItemTables.h"
#include "data/LiveContentTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/MasterTable_Text.h"
#include "data/ScenarioTables.h"
#include "data/SkillEffectTables.h"
#include "data/SoundTables.h"
#include "data/StageTables.h"
#include "data/WarRankTables.h"
#include "data/WarTables.h"
#include "framework/assets/ResourceLoader.h"
#include "platform/draw/Sprite.h"
#include "support/LogLines.h"
#include "support/TablesPlayer.h"

namespace {
template <class Table>
std::vector<int> Keys() {
  std::vector<int> keys;
  Table::IterateTable([&](const auto& row) { keys.push_back(row.PID); });
  return keys;
}

std::vector<int> From(int first, int count) {
  std::vector<int> keys(static_cast<size_t>(count));
  std::iota(keys.begin(), keys.end(), first);
  return keys;
}
}  // namespace

// The tables that the game comes with, loaded as the game loads them.
TEST(GameTables, LoadAndKeepTheirRules) {
  const LogLines log;
  const TablesPlayer player;
  EXPECT_TRUE(log.all.empty()) << log.all[0];

  EXPECT_EQ(MasterTable_Text::GetText("BTLOG_00119", {"Gull", 20}), "Gull: 20 damage");
  EXPECT_EQ(Keys<MasterTable_Difficulty>(), From(0, 3));
  EXPECT_EQ(Keys<MasterTable_WarIsland>(), From(0, 5));
  EXPECT_EQ(Keys<MasterTable_LoadingTip>(), From(1, MasterTable_LoadingTip::Count())) << "any may be drawn";
  EXPECT_GE(MasterTable_TournamentCreate::Count(), 5);
  std::set<std::string> music;
  for (const int hours : From(MasterData_SpecialBgmSound::BattleTime_0, 4))
    music.insert(MasterTable_SpecialBgmSound::GetData(hours)->soundName);
  EXPECT_EQ(music.size(), 4U) << "battles sound the same at other hours";
  EXPECT_TRUE(MasterTable_WarRank::GetData(1));
  for (int nation = 1; nation <= 4; ++nation)
    EXPECT_TRUE(MasterTable_Card::GetData(MasterTable_Nation::GetData(nation)->Eliminator_PID)) << nation;
  EXPECT_GT(MasterTable_WarRank::maxWarRank(), MasterTable_WarRank::GetWarGradeRanking());
  for (int order = 1; order <= 7; ++order)
    EXPECT_TRUE(MasterTable_WarBattleReward::GetRewardData(order % 2 == 0, static_cast<uint8_t>(order))) << order;

  MasterTable_War::LoadWarBasePositionTable();
  const MasterData_War& war = *MasterTable_War::GetData(1);
  for (const auto& [base, place] : *MasterTable_War::GetWarBasePosEnumrator(1))
    for (const int other : place.connectBase) {
      const auto& back = war.GetWarBasePos(other)->connectBase;
      EXPECT_TRUE(std::ranges::count(back, base)) << "a way leads from " << base << " to " << other << ", not back";
    }
  for (const auto type : {WarDefine::WAR_RESULT_REWARD_TYPE::COUNTRY, WarDefine::WAR_RESULT_REWARD_TYPE::PERSONAL,
                          WarDefine::WAR_RESULT_REWARD_TYPE::UNION, WarDefine::WAR_RESULT_REWARD_TYPE::MEDAL_ATK})
    EXPECT_TRUE(war.GetWarReward(type, 1));
}

// Filters, searches and windows rely on these.
TEST(GameTables, CardsAndItemsAreWhole) {
  const TablesPlayer player;
  EXPECT_EQ(MasterTable_CardLevel::maxLevel(), 50);
  EXPECT_EQ(MasterTable_CardLevel::GetLevelData(0)->PID, 1);
  MasterTable_Card::IterateTable([](const MasterData_Card& card) {
    const auto gender = static_cast<int>(card.genderType), rows = static_cast<int>(card.enableRowFlag);
    EXPECT_TRUE(gender == 1 || gender == 2 || gender == 4) << card.PID;
    EXPECT_TRUE(rows >= 1 && rows <= 7) << card.PID;
    const MasterData_CardSkill* skills = MasterTable_CardSkill::GetData(card.PID);
    ASSERT_TRUE(skills && skills->GetSkill(1)) << card.PID;
    for (const auto* row : {skills->GetSkill(1)->GetFrontSkill(), skills->GetSkill(1)->GetMiddleSkill(),
                            skills->GetSkill(1)->GetBackSkill()})
      EXPECT_TRUE(row && row->GetSkillFuncCount() > 0) << card.PID;
  });
  for (const int item : {1, 2, 11, 12, 13, 1106, 1108, 1109}) EXPECT_TRUE(MasterTable_Item::GetData(item)) << item;
  for (const auto& [first, last] : {std::pair(1010, 1013), {1020, 1023}, {1030, 1033}, {1080, 1087}})
    for (int item = first; item <= last; ++item) EXPECT_TRUE(MasterTable_Item::GetData(item)) << item;
  for (const uint8_t kind : {1, 2, 3, 4}) {
    EXPECT_TRUE(MasterTable_Item::GetItemByType(Item::eTypeMain::CURRENCY_ITEM, kind)) << int{kind};
    EXPECT_TRUE(MasterTable_Item::GetItemByType(Item::eTypeMain::EXP_ITEM, kind)) << int{kind};
  }
}

TEST(GameTables, SkillsHaveWordsForWhatTheyDo) {
  const TablesPlayer player;
  MasterTable_CardSkillFunc::IterateTable([](const MasterData_CardSkillFunc& function) {
    EXPECT_TRUE(function.masterSkillEffect) << function.PID;
    const std::pair<Skill::eTermCategory, Skill::eTermType> terms[] = {
        {Skill::eTermCategory::Target_Condition, function.targetTermType},
        {Skill::eTermCategory::Trigger_Condition_Self, function.behaviorTermType}};
    for (const auto& [category, term] : terms)
      EXPECT_NE(MasterTable_CardSkillCond::GetText(category, term, 1), "") << function.PID << " " << EnumText(term);
  });
  MasterTable_DeckSkill::IterateTable([](const MasterData_DeckSkill& skill) {
    EXPECT_NE(skill.GetDescText(skill.GetEffectValue(1)), "") << skill.skillNameText();
  });
  const auto whom = [](int hp) {
    return MasterTable_CardSkillCond::GetText(Skill::eTermCategory::Target_Condition, Skill::eTermType::HP_Over, hp);
  };
  EXPECT_EQ(whom(500), "those with 500 HP or more");
  EXPECT_EQ(whom(0), "anyone still standing");
}

TEST(GameTables, EnemiesStandWhereTheirCardsMay) {
  const TablesPlayer player;
  int cards = 0;
  MasterTable_NpcDeck::IterateTable([&](const MasterData_NpcDeck& deck) {
    for (int cell = 0; cell < deck.GetCellCardCount(); ++cell) {
      int pid = 0, level = 0;
      deck.GetCellCard(cell, pid, level);
      if (pid == 0) continue;
      const int row = Deck::ConvCellIndexToRowIndex(cell);
      EXPECT_FALSE(MasterTable_Card::GetData(pid)->IsDisablePosRow(row))
          << deck.PID << ": " << pid << " in row " << row;
      ++cards;
    }
  });
  EXPECT_GT(cards, 100);
}

TEST(GameTables, HarderDungeonsGiveMore) {
  const TablesPlayer player;
  MasterTable_MapLimit::IterateTable([](const MasterData_MapLimit& dungeon) {
    const MasterData_Stage* before = nullptr;
    for (const int pid : dungeon.Stage_PID) {
      const MasterData_Stage& stage = *MasterTable_Stage::GetData(pid);
      EXPECT_EQ(stage.Stage_Level, before ? before->Stage_Level + 1 : 0) << pid;
      EXPECT_GT(stage.Reward_PP, before ? before->Reward_PP : 0) << pid;
      before = &stage;
    }
  });
}

TEST(GameTables, MaterialsAreFoundWherePlayersAreSent) {
  const TablesPlayer player;
  const auto gives = [](const MasterData_Stage* stage, int item) {
    const MasterData_Reward* box = stage ? stage->masterReward() : nullptr;
    return box && std::ranges::count(box->data, item, &MasterData_Reward::RewardData::pid) > 0;
  };
  using enum MasterData_ItemRecipePos::ITEM_POS;
  MasterTable_ItemRecipePos::IterateTable([&](const MasterData_ItemRecipePos& item) {
    for (const auto& link : item.m_links)
      for (const int place : link.sub_value) {
        SCOPED_TRACE(std::to_string(item.PID) + " at " + std::to_string(static_cast<int>(link.itemPos)) + ", " +
                     std::to_string(place));
        if (link.itemPos >= ITEM_POS_ADV_CHAPTER_1) {
          const int chapter = static_cast<int>(link.itemPos) - static_cast<int>(ITEM_POS_ADV_CHAPTER_1) + 1;
          EXPECT_TRUE(gives(MasterTable_Stage::GetData(10000 + 100 * chapter + place - 1), item.PID));
        } else {
          EXPECT_TRUE(std::ranges::any_of(MasterTable_MapLimit::GetData(place)->Stage_PID, [&](int stage) {
            return gives(MasterTable_Stage::GetData(stage), item.PID);
          }));
        }
      }
  });
}

TEST(GameTables, MessageBoxesKeepToOneLanguage) {
  const TablesPlayer player;
  for (const SystemLanguage language : {SystemLanguage::Japanese, SystemLanguage::Korean}) {
    ASSERT_TRUE(MasterTable_Text::ReloadTable(language));
    for (const std::string caption : {"Notify", "Cancel", "Yes", "No", "Close", "UI00370", "UI00262", "UI00381"})
      EXPECT_GT(MasterTable_Text::GetText(caption)[0] & 0x80, 0) << caption;
  }
  MasterTable_Text::ReloadTable(SystemLanguage::English);
}

TEST(GameTables, TheChatIsMaskedForInsultsAlone) {
  const TablesPlayer player;
  for (const std::string harmless :
       {"Badminton with the harbourmaster?", "Ashita, watashitachi wa...", "Yoshito moderates"}) {
    std::string said = harmless;
    MasterTable_ForbiddenText::ContainsForbiddenText_Chat(said);
    EXPECT_EQ(said, harmless);
  }
  std::string said = "What Bullshit!";
  MasterTable_ForbiddenText::ContainsForbiddenText_Chat(said);
  EXPECT_EQ(said, "What ********!");
  EXPECT_TRUE(MasterTable_ForbiddenText::ContainsForbiddenText_NickName("Admin")) << "nobody passes for one of us";
}

// Players read texts; battles read numbers.
TEST(GameTables, TextsOfAbilitiesTellTheirNumbers) {
  const TablesPlayer player;
  int told = 0;
  MasterTable_CardSkillAbility::IterateTable([&](const MasterData_CardSkillAbility& ability) {
    const std::string text = MasterTable_Text::GetText(ability.abilityDesc);
    std::smatch percent;
    if (!std::regex_search(text, percent, std::regex("([0-9]+)%"))) return;
    EXPECT_EQ(std::stoi(percent[1]) * 10, ability.effectVal) << ability.PID << ": " << text;
    ++told;
  });
  EXPECT_GE(told, 5);
  // A plate takes off HP, not a share of the blow: a rate here would stop everything.
  MasterTable_CardSkillFunc::IterateTable([](const MasterData_CardSkillFunc& function) {
    if (function.GetStandardEffectType() == Skill::eStandardEffectType::DAMAGE_BARRIER)
      EXPECT_FALSE(Skill::IsEffectValueUseAsRate(function.effectVal)) << function.PID;
  });
}

TEST(GameTables, EveryLineOfAScenarioIsWritten) {
  const TablesPlayer player;
  int lines = 0;
  MasterTable_Scenario::IterateTable([&](const MasterData_Scenario& scenario) {
    MasterTable_ScenarioScriptText::LoadScriptTable(scenario.PID);
    for (const auto& step : scenario.scenarioStepData)
      if (const auto* said = std::get_if<ScenarioSteps::StepScenarioData>(&step))
        for (const std::string& code : said->scriptTextCodes) {
          EXPECT_TRUE(MasterTable_ScenarioScriptText::GetData(code)) << scenario.PID << ": " << code;
          ++lines;
        }
  });
  EXPECT_GT(lines, 50);
  MasterTable_ScenarioScriptText::UnloadScriptTable();
}

// A card, somebody who speaks, or a thing without a picture would be an empty place on the screen.
TEST(GameTables, WhatTheySpeakOfHasBeenMade) {
  const TablesPlayer player;
  MasterTable_Card::IterateTable([](const MasterData_Card& card) {
    for (const std::string& path : {card.cardImagePath(), card.figureImagePath()})
      EXPECT_TRUE(ResourceLoader::Load<Texture>(path)) << path;
    ASSERT_TRUE(card.figureInfo()) << card.PID;
    EXPECT_GT(card.figureInfo()->faceY(), 0.1F) << card.PID;
    EXPECT_LT(card.figureInfo()->faceY(), 0.8F) << card.PID;
  });
  MasterTable_Figure::IterateTable([](const MasterData_Figure& figure) {
    EXPECT_TRUE(MasterTable_Figure::GetCharacterFigureImage(figure)) << figure.PID;
    EXPECT_TRUE(figure.facePID.empty() || MasterTable_Figure::GetCharacterFaceImage(figure)) << figure.PID;
  });
  MasterTable_VoiceSound::IterateTable([](const MasterData_VoiceSound& voice) {
    for (const std::string& name : {voice.summonSoundName(), voice.specialSkillSoundName()})
      EXPECT_TRUE(ResourceLoader::Load<AudioClip>(MasterTable_Sound::GetFileName(name))) << voice.PID << ": " << name;
  });
  MasterTable_Item::IterateTable([](const MasterData_Item& item) {
    EXPECT_TRUE(ResourceLoader::Load<Sprite>("item/" + item.itemIconName)) << item.itemIconName;
  });
  MasterTable_WarIsland::IterateTable([](const MasterData_WarIsland& island) {
    EXPECT_TRUE(ResourceLoader::Load<Sprite>("war/" + island.imageName)) << island.imageName;
  });
  MasterTable_WarBase::IterateTable([](const MasterData_WarBase& base) {
    for (const std::string& name : {base.imageName, base.iconimageName})
      for (const char owner : std::string("01234"))
        EXPECT_TRUE(ResourceLoader::Load<Sprite>("war/" + name + owner)) << name << owner;
  });
}
