/*
 * Declares the window for one battle over a base and the cell for each of its fights. The window
 * owns the battle's record and the list of fights; a cell copies the numbers it needs and does not
 * refer back to the list. Clicks in a cell send requests, while the replies arrive at the window,
 * which refills the list or goes on to the replay. Side and SidePlaces let one method fill the
 * attackers' half and the defenders' half.
 */
#pragma once

#include "data/WarDefine.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/windows/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/WarBattle.h"

// A fight between two players in a battle for a base. Either of them can be looked up, and the fight seen again.
class UIUserBattleLogCell : public UIScrollCell {
 public:
  // The sequence counts from 1, unlike the index in the list.
  void SetData(int battleSeq, const TWar_User_BattleLog& data);
  // Asks for the fight last given to SetData.
  void RequestBattleReplay();
  void OnClickAtkUserProfile() { OnClickUserProfile(m_atkUserNo); }
  void OnClickDefUserProfile() { OnClickUserProfile(m_defUserNo); }

 private:
  static void OnClickUserProfile(int64_t userNo);

  Ref<SceneObject> m_myBattleBG;  // he has fought it himself
  Ref<Text> m_textAtkUnionName, m_textAtkUserName, m_textDefUnionName, m_textDefUserName, m_textBattleSeq;
  Ref<ImageEx> m_imageAtkResult, m_imageDefResult;
  Ref<SceneObject> m_btnAtkProfile, m_btnDefProfile;
  // Stays -1 until SetData has run.
  int64_t m_logUID = -1;
  // Where the number is 0, the button for that player's profile is hidden.
  int64_t m_atkUserNo = 0, m_defUserNo = 0;
  SCENE_FIELDS(UIScrollCell, m_myBattleBG, m_textAtkUnionName, m_textAtkUserName, m_textDefUnionName, m_textDefUserName,
               m_textBattleSeq, m_imageAtkResult, m_imageDefResult, m_btnAtkProfile, m_btnDefProfile)
  SCENE_HANDLERS(RequestBattleReplay, OnClickAtkUserProfile, OnClickDefUserProfile)
};

// A battle for a base: who has declared it, what both sides have done, and each of its fights.
class WinUserBattleLog : public WinPopupBase {
 public:
  void OnClickAtkJoinUserList(Ref<UILinkerByGUID> linker);
  void OnClickDefJoinUserList(Ref<UILinkerByGUID> linker);
  void Recv_Rpy_War_User_BattleLog(const Rpy_War_User_BattleLog& reply);
  void Recv_Rpy_War_Battle_Replay();

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  // What is known of one side. With a userCount of 0 the whole side is shown empty.
  struct Side {
    int country;
    std::string unionName, userName;  // who has declared it
    int score, userCount;
  };
  // Where one side is shown. Filled by position in onSetOpenArgs, so the order of the fields
  // matters, as it does in Side.
  struct SidePlaces {
    Ref<ImageEx> flag;
    Ref<Text> declared, unionName, userName, point, userCount;
    Ref<SceneObject> detailButton;
  };
  // Static, because all it needs is handed over: it reads neither m_data nor the labels of the
  // window.
  static void ShowSide(const Side& side, const SidePlaces& places);
  void ShowJoined(const Ref<UILinkerByGUID>& linker, WarDefine::BATTLE_TYPE side);
  void UserBattleLogListRefresh(UIScrollCell& cell, int idx);

  Ref<Text> m_textIslandName, m_textRemainTime;
  Ref<ImageEx> m_atkFlag, m_defFlag;
  Ref<Text> m_textAtkDelcare, m_textDefDelcare;  // that he has declared it
  Ref<Text> m_textAtkUnionName, m_textAtkUserName, m_textDefUnionName, m_textDefUserName;
  Ref<Text> m_textAtkPoint, m_textDefPoint, m_textAtkUserCount, m_textDefUserCount;
  Ref<SceneObject> m_atkDetailButtonObj, m_defDetailButtonObj;
  Ref<Text> m_damageTitle;
  Ref<UIScrollContent> m_scrollContent;
  // Leads to the replay, and is followed when the reply has come and not on the click itself.
  Ref<UILinkerPage> m_linkerInGamePage;
  // The battle shown. Its base and sequence go into the request for the fights and into the lists
  // of players.
  TWar_BasePos_BattleLog m_data;
  // Replaced as a whole by each reply and emptied on closing; a row's index in the scroll list is
  // its index here.
  std::vector<TWar_User_BattleLog> m_lstUserBattleLog;
  SCENE_FIELDS(WinPopupBase, m_textIslandName, m_textRemainTime, m_atkFlag, m_defFlag, m_textAtkDelcare,
               m_textDefDelcare, m_textAtkUnionName, m_textAtkUserName, m_textDefUnionName, m_textDefUserName,
               m_textAtkPoint, m_textDefPoint, m_textAtkUserCount, m_textDefUserCount, m_atkDetailButtonObj,
               m_defDetailButtonObj, m_damageTitle, m_scrollContent, m_linkerInGamePage)
  SCENE_HANDLERS(OnClickAtkJoinUserList, OnClickDefJoinUserList, Recv_Rpy_War_User_BattleLog,
                 Recv_Rpy_War_Battle_Replay)
};
