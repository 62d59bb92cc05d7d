#pragma once

#include "battle/view/effects/BattleEffectObj.h"
#include "data/BattleEffectDefine.h"
#include "data/CardDefine.h"
#include "framework/sound/SimpleSound.h"

class BattleDeckSkillMagicSquare;
class BattleSoundLinker;

// Everything that flashes over the board: it hangs its parts on whoever it belongs to, starts them, plays its sounds,
// and says when it is over.
class BattleEffectBase : public BehaviourEx {
 public:
  // Parts that begin together.
  struct PlayInfo {
    float startDelay = 0;  // seconds
    std::vector<BattleEffect> effects;
    SCENE_RECORD(startDelay, effects)
  };

  void LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, BattleDeckSkillMagicSquare* magicSquare = nullptr);
  float playTime() const { return m_playTime; }
  // Answers the seconds to wait. `fnDone` comes when all that ends by itself is over; when nothing does, after those
  // seconds, and the effect goes on until it is stopped.
  virtual float Play(Action fnDone);
  virtual void Stop();  // nobody hears of its end

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Begin();
  Routine BeginLater(size_t idxPlayInfo);
  Routine ReportAfterPlayTime();
  void OnPlayDone();

  float m_playTime = 1;  // seconds
  std::vector<PlayInfo> m_playInfo;
  std::vector<Ref<BattleSoundLinker>> m_battleSoundLinkers;
  int m_playOnceEffectCount = 0, m_playOnceCount = 0;  // what can be seen, and with the sound
  int m_playDoneCount = 0;
  bool m_isLoaded = false;
  Action m_onPlayDone;
  SCENE_FIELDS(BehaviourEx, m_playTime, m_playInfo)
};

// One that a pack finds by its key.
template <class Key>
class BattleEffectBaseT : public BattleEffectBase {
 public:
  virtual Key effectKey() const = 0;
};

// One on a card.
class BattleCardEffect : public BattleEffectBaseT<BattleEffectDefine::eBattleEffectType> {
 public:
  BattleEffectDefine::eBattleEffectType effectKey() const override { return m_type; }

 private:
  BattleEffectDefine::eBattleEffectType m_type = BattleEffectDefine::eBattleEffectType::NONE;
  SCENE_FIELDS(BattleEffectBase, m_type)
};

struct BattleCellEffectDefine {
  enum class eEffectType : int16_t {
    SearchTarget_Team0 = 0,
    SearchTarget_Team1,
    LineAttack = 10,
    RowAttack = 15,
    CreateToken = 20,
    ChangePosTarget_Team0 = 30,
    ChangePosTarget_Team1
  };
};
ENUM_NAMES(BattleCellEffectDefine::eEffectType, SearchTarget_Team0, SearchTarget_Team1, LineAttack, RowAttack,
           CreateToken, ChangePosTarget_Team0, ChangePosTarget_Team1)

// One on a cell.
class BattleCellEffect : public BattleEffectBaseT<BattleCellEffectDefine::eEffectType> {
 public:
  using eEffectType = BattleCellEffectDefine::eEffectType;
  eEffectType effectKey() const override { return m_type; }

 private:
  eEffectType m_type = eEffectType::SearchTarget_Team0;
  SCENE_FIELDS(BattleEffectBase, m_type)
};

// What is drawn on the ground under a whole side, in the colour of the cards that the deck skill is for.
class BattleDeckSkillMagicSquare : public BehaviourEx {
 public:
  bool LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, Card::eAttributeType attribute);
  bool AddEventListener(Action fnPlayDone) { return m_effect.AddEventListener(std::move(fnPlayDone)); }
  float Play();
  void Stop() { m_effect.Stop(); }

 private:
  float m_playTime = 1;                                                           // seconds
  BattleEffect m_effect{.m_pos = BattleEffectPlace::eAttachPosType::BottomTilt};  // a template for each attribute
  SCENE_FIELDS(BehaviourEx, m_playTime, m_effect)
};

// That of a deck skill, over a whole side.
class BattleDeckSkillEffect : public BattleEffectBaseT<int> {
 public:
  int effectKey() const override { return m_effectID; }
  void LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, Card::eAttributeType attribute);
  float Play(Action fnDone) override;
  void Stop() override;

 private:
  int m_effectID = 0;
  std::string m_guidMagicSquare;  // none without
  SimpleSoundFX m_fxSound;
  Ref<BattleDeckSkillMagicSquare> m_magicSquare;
  SCENE_FIELDS(BattleEffectBase, m_effectID, m_guidMagicSquare, m_fxSound)
};
