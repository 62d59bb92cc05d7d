/*
 * Draws the connection between two bases and decides when it is seen. The constructor places it
 * between them and hides it; afterwards SetActive follows the level of detail, and ChangeLineColor
 * reads both owners afresh whenever it is called.
 */
#include "war/map/WarBaseLine.h"

#include "util/Format.h"
#include "war/map/UIWarBaseLineGradient.h"
#include "war/map/WarManager.h"

WarBaseLine::WarBaseLine(IWarBase& left, IWarBase& right, SceneObject& parent)
    : m_leftWarBase(left), m_rightWarBase(right) {
  SceneObject* made = WarManager::CreateWarBaseLine(&parent);
  m_lineGradient = made ? made->Get<UIWarBaseLineGradient>() : nullptr;
  if (!m_lineGradient || !left.BaseTransform() || !right.BaseTransform()) return;
  made->SetName(Format("{0} - {1}", left.PID(), right.PID()));
  m_lineGradient->SetPosition(left.BaseTransform()->GetTransform().Position(),
                              right.BaseTransform()->GetTransform().Position());
  m_lineGradient->SetActive(false);
}

// One end on the viewed island is enough: a line from island 2 to island 3 shows in either view.
// On the whole map no line shows.
void WarBaseLine::SetActive(WarDefine::WAR_BASE_LOD lod) {
  const int seen = WarManager::IslandViewIndex();
  BehaviourEx::SetActive(
      m_lineGradient, lod == WarDefine::WAR_BASE_LOD::ISLAND &&
                          (m_leftWarBase.BaseOwnerIslandPID() == seen || m_rightWarBase.BaseOwnerIslandPID() == seen));
}

void WarBaseLine::ChangeLineColor() {
  const auto colorOf = [](IWarBase& base) { return CBDefine::GetCountryColor(base.BaseStateData().OwnerCountry()); };
  if (m_lineGradient) m_lineGradient->ChangeLineColor(colorOf(m_leftWarBase), colorOf(m_rightWarBase));
}
