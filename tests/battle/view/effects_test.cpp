/*
 * Builds battle effects from small templates kept in memory and checks when they start, when they
 * report their end and what stopping them leaves behind. The fixture is itself the place where
 * effects are attached: it gives one anchor for every position, so the tests can count and inspect
 * the parts there. Packs, single effects, deck skills and sounds are all driven by the player's
 * simulated clock.
 */
#include <gtest/gtest.h>

#include "battle/view/effects/BattleEffectPacks.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "data/SoundTables.h"
#include "platform/core/Time.h"
#include "support/TablesPlayer.h"

namespace {
using eType = BattleEffectDefine::eBattleEffectType;

// Effects whose parts say when they are over, go on without end, or don't exist.
const GamePlayer::Files c_files = {
    {"t/once.xml", "<Object name='Once'><add.PlayOnceChecker_Time playTime='0.5' isIgnoreTimeScale='false'/></Object>"},
    {"t/endless.xml", "<Object name='Endless'/>"},
    {"t/paths.xml",
     "<BattleEffectData><objectData guid='Once' path='t/once'/><objectData guid='Endless' path='t/endless'/>"
     "<objectData guid='Heal' path='t/heal'/><objectData guid='Aura' path='t/aura'/>"
     "<objectData guid='Lost' path='t/lost'/><objectData guid='Square' path='t/square'/>"
     "<objectData guid='Side' path='t/side'/></BattleEffectData>"},
    {"t/heal.xml",
     "<BattleCardEffect type='HEAL' playTime='1.2'><add.BattleSoundLinker battleSound='HEAL'/>"
     "<playInfo><effects guids='Once' srcDir='LeftTeam'/></playInfo></BattleCardEffect>"},
    {"t/aura.xml",
     "<BattleCardEffect type='AURA_STATE'><playInfo><effects guids='Endless'/></playInfo></BattleCardEffect>"},
    {"t/square.xml",
     "<BattleDeckSkillMagicSquare playTime='2'><effect guids='Once|Once|Once|Once|Endless'/>"
     "</BattleDeckSkillMagicSquare>"},
    {"t/side.xml", "<BattleDeckSkillEffect effectID='7' guidMagicSquare='Square'/>"},
    {"t/pack.xml", "<BattleCardEffectPackData guidEffects='Heal|Aura|Aura|Lost' keyList='HEAL AURA_STATE HEAL DIE'/>"}};

class BattleEffects : public testing::Test, protected IBattleEffectPos {
 protected:
  SceneObject* GetEffectParent(BattleEffectPlace::eAttachPosType) override { return anchor; }

  // Loads the pack's effects much as its data lists them. Of the four guids only two bring a part
  // to the anchor: the second Aura adds none, and Lost has a path but no file. Add can give null,
  // and then there is nothing to load.
  BattleCardEffectPack& MakePack(bool isLeftTeam) {
    auto& pack = player.Place("<Object name='Pack'/>").Add<BattleCardEffectPack>();
    const auto data = player.assets.Load<BattleCardEffectPackData>("t/pack");
    data->Init();
    eType key;
    for (const std::string& guid : data->guidEffects())
      if (data->TryGetKey(guid, key))
        if (auto* made = pack.Add(key, guid, pack.Owner())) made->LoadEffect(isLeftTeam, *this);
    return pack;
  }
  // Holds the string by reference, so the string has to outlive whatever may still call back.
  Action Note(std::string& text, const char* word) {
    return [&text, word] { text += word; };
  }

  TablesPlayer player{c_files, TablesPlayer::c_startWithTexts};
  // Uses player, so it must stay declared after it. Keeping the pointer here holds the paths for
  // the whole test.
  std::shared_ptr<BattleEffectData> paths = [this] {
    auto made = player.assets.Load<BattleEffectData>("t/paths");
    made->Init();
    return made;
  }();
  SceneObject* anchor = &player.Place("<Object name='Anchor'/>");
};
}  // namespace

TEST_F(BattleEffects, OnlyWhatSaysThatItIsOverIsAwaited) {
  const struct {
    const char* guids;
    double seconds;
    bool goesOn;
  } cases[] = {{"Once", 0.5, false}, {"Once|Endless", 0.5, false}, {"Endless", 0.8, true}, {"Lost", 0.8, true}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.guids);
    auto& effect = *player
                        .Place("<BattleCardEffect playTime='0.8'><playInfo><effects guids='" + std::string(one.guids) +
                               "'/></playInfo></BattleCardEffect>")
                        .Get<BattleCardEffect>();
    effect.LoadEffect(true, *this);
    std::string heard;
    EXPECT_FLOAT_EQ(effect.Play(Note(heard, "over ")), 0.8f);
    // Looks 0.1 before the end is due and 0.1 after it.
    player.Wait(one.seconds - 0.1);
    EXPECT_EQ(heard, "");
    EXPECT_TRUE(effect.activeSelf());
    player.Wait(0.2);
    EXPECT_EQ(heard, "over ");
    EXPECT_EQ(effect.activeSelf(), one.goesOn);
    effect.Stop();
    EXPECT_FALSE(player.Sees("Effect"));
    // The parts hang on the anchor and not on the effect, so they are cleared away separately
    // before the next case.
    effect.Owner().DestroyNow();
    while (anchor->ChildCount()) anchor->Child(0).DestroyNow();
  }
}

TEST_F(BattleEffects, APackPlaysWhatItHas) {
  BattleCardEffectPack& pack = MakePack(true);
  std::string heard;
  // Whoever waits for an effect that isn't there is called back at once, so the battle can't get
  // stuck.
  EXPECT_EQ(pack.Play(eType::DIE, 0.5f, Note(heard, "nothing ")), 0) << "its template is missing";
  EXPECT_EQ(heard, "nothing ");
  // The delay of 0.5 plus the playTime of 1.2. The callback comes earlier, at 1.0, because Once
  // ends 0.5 after the start; the looks are at 0.4, 0.6 and 1.1.
  EXPECT_FLOAT_EQ(pack.Play(eType::HEAL, 0.5f, Note(heard, "healed ")), 1.7f);
  player.Wait(0.4);
  EXPECT_FALSE(pack.TryGet(eType::HEAL)->activeSelf());
  player.Wait(0.2);
  EXPECT_TRUE(pack.TryGet(eType::HEAL)->activeSelf());
  player.Wait(0.5);
  EXPECT_EQ(heard, "nothing healed ");

  // Neither what plays nor what still waits goes on after it was stopped.
  pack.Play(eType::AURA_STATE, 0, {});
  // Still in its delay when it is stopped, while the one further down is already playing. Neither
  // may write its word.
  pack.Play(eType::HEAL, 0.5f, Note(heard, "late "));
  pack.StopAllExcept(eType::AURA_STATE);
  player.Wait(2);
  EXPECT_TRUE(pack.TryGet(eType::AURA_STATE)->activeSelf());
  pack.Play(eType::HEAL, 0, Note(heard, "late "));
  pack.StopAll();
  player.Wait(2);
  EXPECT_FALSE(pack.TryGet(eType::AURA_STATE)->activeSelf());
  EXPECT_EQ(heard, "nothing healed ");
}

TEST_F(BattleEffects, WhoIsHiddenInTheMiddleDoesNotComeBackWithIt) {
  BattleCardEffectPack& pack = MakePack(true);
  std::string heard;
  pack.Play(eType::HEAL, 0, Note(heard, "healed "));
  // Far less than the 0.5 the part needs, so the pack is hidden while the effect is under way.
  player.Step(2);
  pack.Owner().SetActive(false);
  player.Step(2);
  pack.Owner().SetActive(true);
  player.Wait(1);
  EXPECT_EQ(heard, "");
  EXPECT_FALSE(pack.TryGet(eType::HEAL)->activeSelf());
}

TEST_F(BattleEffects, APartIsTurnedRoundForTheOtherSide) {
  for (const bool isLeft : {true, false}) {
    while (anchor->ChildCount()) anchor->Child(0).DestroyNow();
    MakePack(isLeft);
    EXPECT_EQ(anchor->ChildCount(), 2u);
    // Heal's part is marked as drawn for the left team and gets half a turn for the right one.
    // Aura's part has no such mark and stays as it is.
    EXPECT_NEAR(anchor->Child(0).GetTransform().Euler().y, isLeft ? 0 : 180, 0.01) << "drawn for the left";
    EXPECT_NEAR(anchor->Child(1).GetTransform().Euler().y, 0, 0.01) << "the same for both";
  }
}

TEST_F(BattleEffects, ADeckSkillLastsAsLongAsItsSquare) {
  // The square lists five parts and the attribute picks one: BLUE gets the last, RED one of the
  // four before it, and the value 5 finds none.
  for (const auto attribute : {Card::eAttributeType::RED, Card::eAttributeType::BLUE, Card::eAttributeType(5)}) {
    auto& effect =
        *player.Place("<BattleDeckSkillEffect effectID='7' guidMagicSquare='Square'/>").Get<BattleDeckSkillEffect>();
    effect.LoadEffect(true, *this, attribute);
    std::string parts;
    for (size_t i = 0; i < anchor->ChildCount(); ++i) parts += anchor->Child(i).Child(0).Name();
    EXPECT_EQ(parts, attribute == Card::eAttributeType::RED    ? "Once"
                     : attribute == Card::eAttributeType::BLUE ? "Endless"
                                                               : "");
    // The 2 is the square's playTime, as the effect has no time of its own. It holds even when no
    // part was found.
    EXPECT_EQ(effect.Play({}), 2);
    effect.Stop();
    while (anchor->ChildCount()) anchor->Child(0).DestroyNow();
  }
}

TEST_F(BattleEffects, SoundsOfOneFrameAreHeardOnce) {
  using enum BattleDefine::eBattleSoundType;
  BattleSoundMgr::Create(player.Place("<Object name='Stage'/>"));
  BattleCardEffectPack* const packs[] = {&MakePack(true), &MakePack(false)};
  // Reading empties the list, so this drops whatever was heard while things were set up.
  player.Heard();
  for (BattleCardEffectPack* pack : packs) pack->Play(eType::HEAL, 0, {});
  player.Step();
  EXPECT_EQ(player.Heard(), MasterTable_BattleSound::GetSoundName(HEAL));

  // A stocked sound waits for the frame to be stepped; cleared before that, it isn't heard.
  BattleSoundMgr::StockSound(SHIELD);
  BattleSoundMgr::ClearStockSounds();
  player.Step();
  EXPECT_EQ(player.Heard(), "");

  // At this scale the delay of 0.5 takes 0.1 seconds of waiting: after 0.08 only 0.4 has passed,
  // after 0.13 it is 0.65.
  Time::SetScale(5);
  auto& later = *player.Place("<BattleSoundLinker battleSound='SHIELD' startDelay='0.5'/>").Get<BattleSoundLinker>();
  later.PlaySound();
  player.Wait(0.08);
  EXPECT_EQ(player.Heard(), "");
  player.Wait(0.05);
  EXPECT_EQ(player.Heard(), MasterTable_BattleSound::GetSoundName(SHIELD));
  later.PlaySound();
  // Stopped within its delay, the sound must not come later either.
  later.Stop();
  player.Wait(0.2);
  EXPECT_EQ(player.Heard(), "");
  // The scale is shared by the whole program, so it is put back for the tests that follow.
  Time::SetScale(1);
}
