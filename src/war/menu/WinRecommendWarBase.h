/*
 * Declares the popup that lists battles of the current war in two menus. Requests go out from the
 * buttons and when the focus returns; the two Recv methods turn the replies into a menu and redraw
 * it.
 */
#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/war/WarRecords.h"

class UIScrollCell;

// The battles that the player takes part in, and on request those where he is needed. Each leads to its base.
class WinRecommendWarBase : public WinPopupBase {
 public:
  void Recv_Rpy_War_Cur_Join_BasePos() { Show(Menu::JOINED_WAR_BASE); }
  void Recv_Rpy_War_Recommend_Join_BasePos() { Show(Menu::RECOMMEND_WAR_BASE); }

  void OnClickRecommenBattle() { SendWarRecommendJoinBasePos(); }
  void OnClickCloseBtn();

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  enum class Menu { JOINED_WAR_BASE, RECOMMEND_WAR_BASE };

  // Sets the menu before it refreshes, since Refresh reads m_curMenu to choose its list.
  void Show(Menu menu);
  void Refresh();
  void SendWarCurJoinBasePos();
  void SendWarRecommendJoinBasePos();

  Ref<Text> m_txtTitle, m_txtAtkDeclareBattle, m_txtDefDeclareBattle;
  Ref<UIScrollContent> m_scrollContent;
  Ref<UITextConverter> m_txtEmptyDesc;
  Ref<ButtonEx> m_recommendBtn;
  Ref<UITextConverter> m_txtCloseBtn;

  // The joined battles come first, so opening the window needs that data in UserData_War already.
  Menu m_curMenu = Menu::JOINED_WAR_BASE;
  UserData_WarRecommend::Bases m_baseInfoList;
  // Taken from the current war at each opening and handed to every cell.
  bool m_isNationWar = false;
  SCENE_FIELDS(WinPopupBase, m_txtTitle, m_txtAtkDeclareBattle, m_txtDefDeclareBattle, m_scrollContent, m_txtEmptyDesc,
               m_recommendBtn, m_txtCloseBtn)
  SCENE_HANDLERS(Recv_Rpy_War_Cur_Join_BasePos, Recv_Rpy_War_Recommend_Join_BasePos, OnClickRecommenBattle,
                 OnClickCloseBtn)
};
