/*
 * Shows a base's picture and the marks for what happens there. SetBaseData keeps a plain pointer
 * to the base, and SetBaseState reads the state and the two nations from it. Release drops that
 * pointer and destroys the object on the screen.
 */
#include "war/map/UIWarBaseSimple.h"

#include "util/Format.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarBaseSimple)

using enum WarDefine::WAR_BASE_STATE;

namespace {
// The colours behind the marks: those of the nations, by their numbers, and two more.
constexpr int c_duringBattle = 5, c_truce = 6;

void ShowColor(ImageEx* image, int number) {
  if (image) image->SetSprite(Format("StateBG_0{0}", number));
}
}  // namespace

void UIWarBaseSimple::SetBaseData(IWarBase* warBaseData) {
  m_warBase = warBaseData;
  SetBaseImage();
}

void UIWarBaseSimple::SetBaseImage() {
  if (m_warBase) m_baseImg_island->SetSprite(m_warBase->BaseImageName());
}

bool UIWarBaseSimple::IsOnIsland() {
  return WarManager::WarMapInfo() && WarManager::WarMapInfo()->WarBaseLOD() == WarDefine::WAR_BASE_LOD::ISLAND;
}

void UIWarBaseSimple::SetActiveBaseStateRoot(bool on) {
  SetActive(m_baseStateRoot, on && IsOnIsland());
}

void UIWarBaseSimple::SetBaseState() {
  if (!m_warBase) return;
  const WarBaseStateData& data = m_warBase->BaseStateData();
  const auto state = data.State();
  const bool isJoined = state == BATTLE_JOIN;
  // The range leans on the order of the enum: whatever lies from ATK to DURING_BATTLE gets marks,
  // and TRUCE is added by itself.
  SetActiveBaseStateRoot((state >= ATK && state <= DURING_BATTLE) || state == TRUCE);
  // Away from the island the root stays off whatever the state, so colours and icons needn't be
  // worked out.
  if (!m_baseStateRoot->IsActiveSelf()) return;

  const int atk = static_cast<int>(data.DeclareAtkCountry()), def = static_cast<int>(data.DeclareDefCountry());
  // With BATTLE_JOIN, attacker 1 and defender 3, this falls through to StateBG_01, the second
  // background gets StateBG_03, and both the attack and defence icons light up.
  ShowColor(m_baseStateBG_1.Get(), state == DURING_BATTLE ? c_duringBattle
                                   : state == TRUCE       ? c_truce
                                   : state == DEF         ? def
                                                          : atk);
  m_baseStateBG_2->SetActive(isJoined);
  if (isJoined) ShowColor(m_baseStateBG_2.Get(), def);
  const bool isShown[c_icons] = {state == ATK || isJoined, state == DEF || isJoined, state == DURING_BATTLE,
                                 state == TRUCE};
  // Stops at the shorter of the two lists, so a scene with fewer icons does no harm.
  for (size_t i = 0; i < m_baseStateIcon.size() && i < c_icons; ++i) SetActive(m_baseStateIcon[i], isShown[i]);
}

void UIWarBaseSimple::Release() {
  m_warBase = nullptr;
  Owner().Destroy();
}
