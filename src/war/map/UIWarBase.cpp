/*
 * Draws one base of the war map, either small on the whole map or in full on its island.
 * SetBaseLOD chooses the parts for the level of view, and RefreshBaseState draws health, marks and
 * picture anew from the bound IWarBase.
 */
#include "war/map/UIWarBase.h"

#include "framework/base/Parts.h"
#include "model/war/IWarNetworkManager.h"
#include "platform/draw/Text.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarBase)

void UIWarBase::SetBaseData(IWarBase* warBaseData) {
  UIWarBaseSimple::SetBaseData(warBaseData);
  SetText(m_pid, std::to_string(warBaseData->PID()));
  SetActive(m_effectRoot, false);
  SetCombatableEffect(false);
  SetJoinedBattleEffect(false);
}

void UIWarBase::SetBaseImage() {
  UIWarBaseSimple::SetBaseImage();
  if (Base()) m_baseImg_map->SetSprite(Base()->WarBaseImageName());
}

void UIWarBase::ShowIslandParts(bool isOnIsland) {
  for (const auto& part : {m_clickArea, m_pidRoot, m_effectRoot}) BehaviourEx::SetActive(part, isOnIsland);
  ShowIslandImage(isOnIsland);
  SetActive(m_baseImg_map, !isOnIsland);
}

// Bases of other islands get their parts, too, so that they are whole when the player goes there.
void UIWarBase::SetBaseLOD(WarDefine::WAR_BASE_LOD lod) {
  if (!Base()) return;
  // Marks go off first because the map branch doesn't touch them. The island branch brings them
  // back through RefreshBaseState, which asks the map for its level and not lod, so the map has to
  // be at ISLAND by then.
  HideMarks();
  if (lod == WarDefine::WAR_BASE_LOD::ISLAND) {
    SetActive(Base()->BaseOwnerIslandPID() == WarManager::IslandViewIndex());
    RefreshBaseState();
    ShowIslandParts(true);
  } else {
    const bool isShown = lod == WarDefine::WAR_BASE_LOD::MAP && Base()->BaseImportant() > 0;
    SetActive(isShown);
    if (isShown) ShowIslandParts(false);
  }
}

void UIWarBase::RefreshBaseState() {
  SetBaseHP();
  SetBaseState();
  SetBaseImage();
}

void UIWarBase::SetBaseHP() {
  if (!Base()) return;
  const auto max = static_cast<float>(Base()->BaseMaxHP()), hp = static_cast<float>(Base()->BaseStateData().HP());
  // Only a damaged base has a bar: 150 of 200 shows it at 0.75, 200 of 200 hides it. A maximum of
  // 0 gives 0 instead of a division by zero.
  SetActiveBaseHpRoot(max > hp);
  ShowData(m_hpBar, max > 0 ? hp / max : 0, "");
}

void UIWarBase::OnClick() {
  if (Base() && WarManager::NetworkMgr()) WarManager::NetworkMgr()->Send_Req_War_BasePos_Info(Base()->PID());
}
