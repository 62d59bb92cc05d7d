#pragma once

#include <optional>

#include "battle/engine/Battle.h"
#include "battle/engine/Skill.h"
#include "framework/base/BehaviourExSingleton.h"
#include "platform/draw/Forward.h"
#include "util/Delegate.h"
#include "util/Event.h"

class BattleCard;
class BattleCardObj;
class BattleCardObjList;
class BattlePlayCreateToken;
class BattlePlayData;
class BattlePlayDeckSkillBase;
class BattlePlayRoundClear;
class BattlePlaySkillFuncTargetBase;
class BattlePlaySkillShufflePos;
class BattleTurnDeckList;
class BoardTeamList;
class IBattlePlayCardSkillTarget;
class SimpleTweenPosMulti;
struct RowShift;

// The board with everybody on it. Whoever directs the replay tells it what happens; what takes time answers the seconds
// to wait.
class InGameStage : public BehaviourExSingleton<InGameStage> {
 public:
  static Camera* stageCamera();

  void LateUpdate() override;

  // While the battle loads, in this order.
  void InitStageBoard();
  void InitCardObjList(Action fnSetPause);            // called when the player looks at a card
  void SetRoom(SceneObject* room) { m_room = room; }  // what the controls leave free; null: the whole screen
  void InitBattleSoundMgr();
  void LoadDeckSkillEffect(const BattlePlayData& playData);
  void LoadCardObj(const BattleCard* card);

  void ApplyDeckData(int idxRound, const BattleTurnDeckList& turnDecks);  // who fights in this round
  void ApplyTeamData(const BattleTurnDeckList* turnDecks, bool bPlayAppearAni, int idxRound);
  float SetTurnDeck(const BattleTurnDeckList* turnDecks, bool bPaused);
  void OnChangeRound();
  void NotifyBattleStart(const BattlePlayData* playData);
  void OnReplayStart();
  void ClearPlayUIs();
  void ForceRemoveAllCardObjs();

  BattleCardObj* ConvToBattleCardObj(const BattleCard* card) const;
  BattleCardObj* GetBattleCardObjByPID(int pid) const;
  void ShowAllCardsStat(bool bShow);
  void SetEnableCardClick(bool bEnable);

  bool MoveCardToCellForAttackOrReturn(BattleCardObj* card, int idxCell);
  float ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill);
  float ShowTargetCellEffect(BattleCardObj* card, const IBattlePlayCardSkillTarget& target);
  float ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target);
  void ShowFieldStatusEffect(int idxTeam, int idxCell, bool bShow);
  float ShowMissEffect(BattleCardObj* card, const IBattlePlayCardSkillTarget& target);
  float ChangePos_Show2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2);
  float ChangePos_2Point(int idxTeam, int idxCell1, int idxCell2);
  float ShowChangePosReservedTargetEffect(Skill::eRowFlag left, Skill::eRowFlag right);
  float ShowChangePosTargetEffect(const BattlePlaySkillShufflePos& shuffle);
  float ChangePos_RandomShuffle(const BattlePlaySkillShufflePos& shuffle);
  float CreateToken(const BattlePlayCreateToken& token);
  float PlayRoundClear_UncreateToken(const BattlePlayRoundClear& roundClear);
  float PlayRoundClear_CancelStatus(const BattlePlayRoundClear& roundClear);
  float PlayRoundClear_ShiftRow(const BattlePlayRoundClear& roundClear);

 private:
  // Lets the cards that join it slide to their new cells together. Answers whether there are any.
  template <class Fill>
  bool ShiftRow(Fill fill);
  void OnShiftRowPlayDone(bool isCanceled);
  Vec2 FitCards(const Rect& room);  // answers how much has to be seen

  Ref<Camera> m_stageCamera;
  Ref<BoardTeamList> m_teamList;
  Ref<BattleCardObjList> m_cardList;
  Vec2 m_seenSize{1280, 720};  // what is always seen, whatever the screen's shape
  Vec2 m_tallSize{1280, 720};  // the same where there is height to spare, and the cards have their other places
  Ref<SceneObject> m_room;
  bool m_isRoomSeen = false;
  std::optional<bool> m_isTall;  // unknown while there are new cards
  Ref<SimpleTweenPosMulti> m_tweenPosShiftRow;
  Event<> m_onSwitchRowPlayeDoneEvent;
  SCENE_FIELDS(BehaviourExSingleton<InGameStage>, m_stageCamera, m_teamList, m_cardList, m_seenSize, m_tallSize)
};
