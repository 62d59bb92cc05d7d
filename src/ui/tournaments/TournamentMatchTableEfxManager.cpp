#include "ui/tournaments/TournamentMatchTableEfxManager.h"

#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(UITournamentParticleEffect)
REGISTER_SCENE_CLASS(TournamentMatchTableEfxManager)

namespace {
constexpr int c_secondBit = 8, c_thirdBit = 12;

void ShowLines(const std::vector<Ref<UITournamentParticleEffect>>& effects, int winners) {
  for (size_t i = 0; i < effects.size(); ++i)
    if (effects[i]) effects[i]->SetActive(winners >> i & 1);
}
void AddAllBelow(const SceneObject& object, std::vector<Ref<SceneObject>>& found) {
  for (size_t i = 0; i < object.ChildCount(); ++i) {
    found.emplace_back(object.Child(i));
    AddAllBelow(object.Child(i), found);
  }
}
}  // namespace

void UITournamentParticleEffect::Awake() {
  const float scale = m_transforms.empty() ? 1 : UIManager::GetMainCanvasWorldScale();
  for (const Ref<SceneObject>& spark : m_transforms)
    if (spark) spark->GetTransform().SetLocalScale(spark->GetTransform().LocalScale() * scale);
}
void UITournamentParticleEffect::Reset() {
  m_transforms.clear();
  AddAllBelow(Owner(), m_transforms);
}

void TournamentMatchTableEfxManager::AddWinner(const UserData_TournamentMatch& match, int firstBit) {
  if (match.WinState == ETOURNAMNET_WIN_USER1) m_winTeamData |= 1 << firstBit;
  if (match.WinState == ETOURNAMNET_WIN_USER2) m_winTeamData |= 2 << firstBit;
}

void TournamentMatchTableEfxManager::SetData(const TournamentBlock& block) {
  m_winTeamData = 0;
  int bit = 0;
  for (const auto& match : block.firstMatches) AddWinner(*match, std::exchange(bit, bit + 2));
  bit = c_secondBit;
  for (const auto& match : block.secondMatches) AddWinner(*match, std::exchange(bit, bit + 2));
  if (block.finalMatch) AddWinner(*block.finalMatch, c_thirdBit);
  Show(m_winTeamData);
}

void TournamentMatchTableEfxManager::Show(int winners) {
  ShowLines(m_firstBattleParticleEfx, winners & 0xff);
  ShowLines(m_secondBattleParticleEfx, winners >> c_secondBit & 0xf);
  ShowLines(m_thirdBattleParticleEfx, winners >> c_thirdBit);
}
