#include "ui/social/TestBattleDeckMember.h"

#include "framework/base/Parts.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/Battle.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UITestBattleUnionMemberCell)

TestBattleDeckMember::TestBattleDeckMember(const UserData_MyUnionInfo::UnionMember& member)
    : m_type(EUNION_BATTLE),
      m_userNo(member.lUserNo),
      m_barqueLevel(member.iUserLv),
      m_battleLevel(member.iBattleLv),
      m_nickname(member.strUserName),
      m_selected(PlayerPrefManager::LoadSelectTestBattleUnionMember(m_type, m_userNo)) {}

// Friends are chosen anew each time.
TestBattleDeckMember::TestBattleDeckMember(const FriendInfo& player)
    : m_type(EFRIEND_BATTLE),
      m_userNo(player.userNo),
      m_barqueLevel(player.barqueLv),
      m_battleLevel(player.battleLv),
      m_nickname(player.name),
      m_isBlock(player.isTestBattle) {
  OnSelect(false);
}

void TestBattleDeckMember::OnSelect(bool isSelected) {
  m_selected = isSelected;
  PlayerPrefManager::SaveSelectTestBattleMember(m_userNo, m_type, isSelected);
  onSelectValueChange(isSelected);
}

void UITestBattleUnionMemberCell::SetData(std::shared_ptr<TestBattleDeckMember> member) {
  m_unionMember = std::move(member);
  SetText(m_barqueLv, m_unionMember->barqueLevel());
  SetText(m_battleLv, m_unionMember->battleLevel());
  SetText(m_nickname, m_unionMember->nickname());
  SetActive(m_check, m_unionMember->selected() && !m_unionMember->isBlock());
  SetActive(m_block, m_unionMember->isBlock());
}

void UITestBattleUnionMemberCell::OnClickCheckBox() {
  if (!m_unionMember) return;
  const bool isSelected = !m_check->IsActiveSelf();
  m_unionMember->OnSelect(isSelected);
  m_check->SetActive(isSelected);
}

void UITestBattleUnionMemberCell::OnDestroy() {
  m_unionMember = nullptr;
  UIScrollCell::OnDestroy();
}
