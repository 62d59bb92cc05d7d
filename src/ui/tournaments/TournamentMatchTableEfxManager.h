#pragma once

#include "framework/base/BehaviourEx.h"
#include "ui/tournaments/UITournamentMatchGroup.h"

// A line of the bracket that shines. Its sparks are as large as the window's canvas makes everything else.
class UITournamentParticleEffect : public BehaviourEx {
 public:
  void Reset();  // finds what sparks

  void Awake() override;

 private:
  std::vector<Ref<SceneObject>> m_transforms;
  SCENE_FIELDS(BehaviourEx, m_transforms)
  SCENE_HANDLERS(Reset)
};

// The ways on which winners have come. Each match has two, one for either player.
class TournamentMatchTableEfxManager : public BehaviourEx {
 public:
  void SetData(const TournamentBlock& block);
  void ReleaseData() { m_winTeamData = 0; }

  void OnEnable() override { Show(m_winTeamData); }
  void OnDisable() override { Show(0); }

 private:
  using Effects = std::vector<Ref<UITournamentParticleEffect>>;

  void AddWinner(const UserData_TournamentMatch& match, int firstBit);
  void Show(int winners);

  Effects m_firstBattleParticleEfx, m_secondBattleParticleEfx, m_thirdBattleParticleEfx;
  int m_winTeamData = 0;  // bits, for the lines in that order
  SCENE_FIELDS(BehaviourEx, m_firstBattleParticleEfx, m_secondBattleParticleEfx, m_thirdBattleParticleEfx)
};
