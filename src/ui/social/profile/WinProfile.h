#pragma once

#include "framework/controls/Forward.h"
#include "framework/windows/WinKinds.h"
#include "ui/social/profile/UIProfileBattle.h"

class UIDropdownConverter;
class UIProfileFriendButton;

// Who somebody is: how far he has come, his union, the deck that he shows, and what he says about himself. The player
// decides here what others see of him.
class WinProfile : public WinPopupBase {
 public:
  void OnClickNickName();
  void OnClickBattleProfile();
  void OnClickWarProfile();
  void OnClickFriendOpen();
  void OnSubmitIntroduction(std::string text);

  void Recv_Rpy_Change_NickName();
  void Recv_Rpy_Friend_List();
  void Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply);
  void Recv_Rpy_Profile_Update(const Rpy_User_Profile_Update& reply);
  void Recv_Rpy_User_Battle_Profile(const Rpy_User_Battle_Profile& reply);

  void OnClickClose() override;
  void OnDestroy() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void ShowPage(bool isBattlePage);
  void ApplyDeckInfo();
  bool IsDeckHidden() const;
  void ApplyWarRankInfo();
  void ApplyUnionAndArenaInfo();
  void ShowIntroduction();
  void OnChangedDeckLock(int idx);

  // Seen only on the first page, on the second, by the player himself, by others.
  std::vector<Ref<SceneObject>> m_mainObjects, m_battleObjects, m_myObjects, m_otherObjects;
  Ref<ImageEx> m_countryMark, m_countryFlag, m_warRankIcon, m_unionEmblem;
  Ref<Text> m_nickName, m_txtUserNo, m_barqueLevel, m_warPoint, m_unionName, m_arenaLevel, m_arenaPoint,
      m_arenaWinCount, m_tower, m_introductionText;
  Ref<UITextConverter> m_warRankName, m_deckSkillName;
  Ref<UISlider> m_barqueExp, m_warRankExp, m_arenaExp;
  Ref<SceneObject> m_warRankButton, m_noDeckSkill, m_friendOpenOn, m_friendOpenOff, m_introductionTitle;
  Ref<UIDeckSkillIcon> m_deckSkillIcon;
  Ref<UIDeck> m_uiDeck;
  Ref<UIDropdownConverter> m_deckLockType;
  Ref<InputField> m_introduction;
  Ref<UIProfileFriendButton> m_friendButton;
  Ref<UIProfileBattle> m_battle;
  std::shared_ptr<WinProfileOpenParam> m_player;
  bool m_isBattlePage = false;
  SCENE_FIELDS(WinPopupBase, m_mainObjects, m_battleObjects, m_myObjects, m_otherObjects, m_countryMark, m_countryFlag,
               m_warRankIcon, m_unionEmblem, m_nickName, m_txtUserNo, m_barqueLevel, m_warPoint, m_unionName,
               m_arenaLevel, m_arenaPoint, m_arenaWinCount, m_tower, m_introductionText, m_warRankName, m_deckSkillName,
               m_barqueExp, m_warRankExp, m_arenaExp, m_warRankButton, m_noDeckSkill, m_friendOpenOn, m_friendOpenOff,
               m_deckSkillIcon, m_uiDeck, m_deckLockType, m_introduction, m_introductionTitle, m_friendButton, m_battle)
  SCENE_HANDLERS(OnClickNickName, OnClickBattleProfile, OnClickWarProfile, OnClickFriendOpen, OnSubmitIntroduction,
                 Recv_Rpy_Change_NickName, Recv_Rpy_Friend_List, Recv_Rpy_Friend_Supervise, Recv_Rpy_Profile_Update,
                 Recv_Rpy_User_Battle_Profile)
};
