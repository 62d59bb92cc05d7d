/*
 * Fights a whole battle between two made-up decks in advance, then replays its log on a real
 * stage. The constructor writes the log and loads the stage with its cards; BeginRound chooses a
 * round and sets out its starting decks; after that, each Step lets the log player call back into
 * the PB_ methods, which pass the work to the stage or to a card's object. BeginRound has to come
 * before Step, which reads the round through m_round.
 */
#pragma once

#include "battle/engine/PlainTexts.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/view/card/BattleCardObj.h"
#include "battle/view/stage/InGameStage.h"
#include "framework/assets/ResourceLoader.h"
#include "model/battles/BattlePlayData.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "support/TablesPlayer.h"

// A battle between two decks of the game's cards, shown step by step without waiting.
class BattleShow : public IBattleLogPlayBlockPlayer {
 public:
  // The two decks come from seeds that are 7 apart, so the sides differ but the same seed gives
  // the same decks again. The log is written in the body and not in the initialiser list because
  // m_texts is declared after battle and doesn't exist until then.
  explicit BattleShow(int seed, int level = 30) : battle(Deck(seed, level), Deck(seed + 7, level), seed) {
    battle.MakeInGameDataAndBattleLog(this, m_texts);
    stage = ResourceLoader::Load<Template>("battle/stage")->Create().Get<InGameStage>();
    stage->InitBattleSoundMgr();
    stage->InitStageBoard();
    stage->InitCardObjList([this] { ++pauses; });
    stage->LoadDeckSkillEffect(battle);
    for (const BattleCard* card : battle.CollectInGameCards().cards) stage->LoadCardObj(card);
  }
  // The stage was made from a template and is taken down by hand. This body runs before the
  // members go, so the battle whose cards it shows is still there.
  ~BattleShow() override { stage->Owner().DestroyNow(); }

  void BeginRound(int i) {
    // Borrowed from battle, and replaced when another round begins.
    m_round = battle.Item(i);
    // Turns count from 1 here, while the log player is set to 0 for the same first turn.
    m_turn = 1;
    m_round->battleLogPlayer()->SetPlayTurn(0);
    stage->OnChangeRound();
    stage->ApplyDeckData(i, *m_round->GetStartDeck());
    stage->ApplyTeamData(m_round->GetStartDeck(), true, i);
    stage->NotifyBattleStart(&battle);
  }
  // False when the round is over.
  bool Step() {
    // Play fills both in, and they are dropped here: that is why a step costs no waiting. Play
    // itself returns true at the end of the round, hence the negation.
    bool isScaled = true;
    float delay = 0;
    return !m_round->battleLogPlayer()->Play(isScaled, delay);
  }
  int turn() const { return m_turn; }

  BattlePlayData battle;
  Ref<InGameStage> stage;
  int pauses = 0;
  // Told of the next turn's decks before the stage gets them, so the two can still be compared. It
  // may be left empty, and it isn't called after the last turn.
  std::function<void(const BattleTurnDeckList& next)> onTurnEnd;

 private:
  // Deck:: below still means the class and not this function, as only types and namespaces are
  // looked up before a double colon.
  static UserData_EnemyDeck Deck(int seed, int level) {
    UserData_EnemyDeck deck;
    // Cells take cards 17 places apart in the table, wrapping round at its end: seed 3 starts at
    // 93, then 110, 127 and so on, each modulo the table's size.
    const auto all = MasterTable_Card::GetAsDataList();
    for (int i = 0; i < Deck::CELL_COUNT; ++i)
      deck.SetCard(i, all[static_cast<size_t>(seed * 31 + i * 17) % all.size()]->PID, level);
    return deck;
  }

  IBattleCardObj* GetBattleCardObj(const BattleCard* card) override { return stage->ConvToBattleCardObj(card); }
  void PB_SetBattleLogTextCount(const BattleRoundLogList&, int, int) override {}
  // A status may belong to a card without an object on the stage; its log is then passed over.
  void PB_SetStatLogDecTurn(const BattlePlayTargetCardEffectStatLogDecTurn& log) override {
    if (auto* card = Find(log.cardData)) card->BattleStateLog_DecTurn(log);
  }
  void PB_SetStatLogEnd(const BattlePlayTargetCardEffectStatLogEnd& log) override {
    if (auto* card = Find(log.cardData)) card->BattleStateLog_Remove(log);
  }
  float PB_PlayFlashTurn(const BattlePlayTurn&, bool&) override { return 0; }
  float PB_PlayFlashPhase(const BattlePlayPhase&, bool&) override { return 0; }
  // Whoever acts is expected to have an object on the stage, so the result of Find is used as it
  // is.
  float PB_SetActCardBegin(const BattlePlayActCard& act, bool&) override {
    return Find(act.cardData)->NotifyCardActionBegin(act.isActAbility(), act.isActSpecialSkill());
  }
  float PB_SetActCardConfuseBegin(const BattlePlayActCard& act, bool&) override {
    return Find(act.cardData)->NotifyCardActionConfuseBegin();
  }
  float PB_SetActCardEnd(const BattlePlayActCard& act, bool&) override {
    return Find(act.cardData)->NotifyCardActionEnd();
  }
  float PB_SetCounterAttackEnd(const BattleCard* card, bool&) override { return Find(card)->NotifyCardActionEnd(); }
  float PB_SetCardActNone(const BattleCard*, bool, bool&) override { return 0; }
  float PB_ShowSpecialSkillFlashStart(const BattlePlayActCardSkillFuncBase&, bool&) override { return 0; }
  float PB_ShowSpecialSkillFlashEnd(const BattlePlayActCardSkillFuncBase&, bool&) override { return 0; }
  float PB_MoveCardToCellForAct(const BattleCard* card, int idxCell, bool&) override {
    return stage->MoveCardToCellForAttackOrReturn(Find(card), idxCell);
  }
  float PB_ShowTargetCellEffectOn(const BattleCard* card, const IBattlePlayCardSkillTarget& target, bool&) override {
    return stage->ShowTargetCellEffect(Find(card), target);
  }
  float PB_ShowDeckSkillEffect(const BattlePlayDeckSkillBase& skill, bool&) override {
    return stage->ShowDeckSkillEffect(skill);
  }
  float PB_ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target, bool&) override {
    return stage->ShowAttackEffect(target);
  }
  // The record knows what kind of change it holds, so it does the playing and gets this player to
  // do it through.
  float PB_PlayTargetCard(const BattlePlayTargetCard& target, bool&) override { return target.PlayTargetCard(*this); }
  float PB_PlayMissCell(const BattleCard* card, const BattlePlaySkillTarget&, bool&) override {
    return Find(card) ? 1 : 0;
  }
  float PB_ShowChange2PointTargetEffect(int team, int cell1, int cell2, bool&) override {
    return stage->ChangePos_Show2PointTargetEffect(team, cell1, cell2);
  }
  float PB_PlayChange2Pos(int team, int cell1, int cell2, bool&) override {
    return stage->ChangePos_2Point(team, cell1, cell2);
  }
  float PB_PlayShuffleReservedEffect(Skill::eRowFlag left, Skill::eRowFlag right, bool&) override {
    return stage->ShowChangePosReservedTargetEffect(left, right);
  }
  float PB_PlayShuffleTargetEffect(const BattlePlaySkillShufflePos& shuffle, bool&) override {
    return stage->ShowChangePosTargetEffect(shuffle);
  }
  float PB_PlayShufflePos(const BattlePlaySkillShufflePos& shuffle, bool&) override {
    return stage->ChangePos_RandomShuffle(shuffle);
  }
  float PB_PlayCreateToken(const BattlePlayCreateToken& token, bool&) override { return stage->CreateToken(token); }
  float PB_PlayEffectAct(const BattlePlayCard& card, Battle::eApplyState state, bool, bool&) override {
    return Find(card.cardData) ? Find(card.cardData)->PlayEffectAct(state) : 0;
  }
  float PB_PlayChangeAscendingSortAG(bool&) override { return 0; }
  float PB_PlayRoundClear_UncreateToken(const BattlePlayRoundClear& clear, bool&) override {
    return stage->PlayRoundClear_UncreateToken(clear);
  }
  float PB_PlayRoundClear_CancelStatus(const BattlePlayRoundClear& clear, bool&) override {
    return stage->PlayRoundClear_CancelStatus(clear);
  }
  float PB_PlayRoundClear_ShiftRow(const BattlePlayRoundClear& clear, bool&) override {
    return stage->PlayRoundClear_ShiftRow(clear);
  }
  // Moves on to the next turn: after turn 1 it asks for deck 2. After the last turn there is no
  // deck and nothing to wait for, but m_turn has gone up all the same, so turn() is then one more
  // than the turns played.
  float PB_SetTurnEnd(bool&) override {
    const BattleTurnDeckList* next = m_round->GetTurnDeck(++m_turn);
    if (!next) return 0;
    if (onTurnEnd) onTurnEnd(*next);
    return stage->SetTurnDeck(next, false);
  }
  float PB_SetRoundEnd(bool&) override { return 0; }

  BattleCardObj* Find(const BattleCard* card) const { return stage->ConvToBattleCardObj(card); }

  PlainTexts m_texts;
  const BattleRoundPlayData* m_round = nullptr;
  int m_turn = 1;
};
