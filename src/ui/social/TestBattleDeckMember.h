#pragma once

#include "framework/lists/UIScrollCell.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_MyUnionInfo.h"

// Somebody against whose deck the player could try his own, and whether he wants to. That is remembered.
class TestBattleDeckMember {
 public:
  explicit TestBattleDeckMember(const UserData_MyUnionInfo::UnionMember& member);
  explicit TestBattleDeckMember(const FriendInfo& player);

  int64_t userNo() const { return m_userNo; }
  int barqueLevel() const { return m_barqueLevel; }
  int battleLevel() const { return m_battleLevel; }
  const std::string& nickname() const { return m_nickname; }
  bool selected() const { return m_selected; }
  bool isBlock() const { return m_isBlock; }  // has lent his deck already

  void OnSelect(bool isSelected);
  Delegate<void(bool isSelected)> onSelectValueChange;

 private:
  uint8_t m_type;  // ETEST_BATTLE
  int64_t m_userNo;
  int m_barqueLevel, m_battleLevel;
  std::string m_nickname;
  bool m_selected = false, m_isBlock = false;
};

class UITestBattleUnionMemberCell : public UIScrollCell {
 public:
  void SetData(std::shared_ptr<TestBattleDeckMember> member);
  void OnClickCheckBox();

  void OnDestroy() override;

 private:
  Ref<Text> m_barqueLv, m_battleLv, m_nickname;
  Ref<SceneObject> m_check, m_block;
  std::shared_ptr<TestBattleDeckMember> m_unionMember;
  SCENE_FIELDS(UIScrollCell, m_barqueLv, m_battleLv, m_nickname, m_check, m_block)
  SCENE_HANDLERS(OnClickCheckBox)
};
