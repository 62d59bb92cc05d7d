/*
 * Shows one of two lists of battles in the same window, those joined or those recommended. A
 * button sends a request, and the reply calls Show, which switches the menu and redraws from
 * UserData_War. The menu therefore changes with the reply and not with the press. Refresh derives
 * the list, the texts and the state of the buttons from the menu and that data alone.
 */
#include "war/menu/WinRecommendWarBase.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "war/bases/UIWarBattleCell.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(WinRecommendWarBase)

namespace {
std::string TextOf(const char* id) {
  return MasterTable_TextBase::GetText(id);
}
}  // namespace

void WinRecommendWarBase::onCreated() {
  WinPopupBase::onCreated();
  SetEventFunction(m_scrollContent,
                   ShowEntries<UIWarBaseDuringBattleCell>(this, m_baseInfoList, [this](auto& cell, const auto& base) {
                     // The kind of war is read through this when a cell is filled, because
                     // onCreated runs before it is known.
                     cell.SetData(base, m_isNationWar);
                   }));
}

void WinRecommendWarBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Has to be set before Refresh, whose cells depend on it.
  m_isNationWar = UserData_War::IsNationWar(WarManager::WarUID());
  Refresh();
}

void WinRecommendWarBase::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  // Asks for the list in view once more, as battles may have changed while another window was in
  // front.
  m_curMenu == Menu::JOINED_WAR_BASE ? SendWarCurJoinBasePos() : SendWarRecommendJoinBasePos();
}

void WinRecommendWarBase::Show(Menu menu) {
  m_curMenu = menu;
  Refresh();
}

void WinRecommendWarBase::Refresh() {
  const UserData_WarRecommend& told = UserData_War::WarRecommend();
  const bool isJoined = m_curMenu == Menu::JOINED_WAR_BASE;
  m_baseInfoList = isJoined ? told.GetJoinedBaseInfoList() : told.GetRecommendBaseInfoList();
  // The battle that ends soonest comes first. Only the window's own list is sorted.
  std::ranges::stable_sort(m_baseInfoList, {}, &TWar_Cur_Join_BasePos_Info::lBattleEndTime);
  const int count = static_cast<int>(m_baseInfoList.size());
  SetDataCount(m_scrollContent, count, UIScrollContent::c_sameLine);

  SetText(m_txtTitle, isJoined ? Format("{0}({1}/{2})", TextOf("WAR00083"), count, WarDefine::c_allBattlesMax)
                               : TextOf("WAR00085"));
  m_txtEmptyDesc->SetActive(count == 0);
  m_txtEmptyDesc->SetConvCode(isJoined ? "WAR00084" : "WAR00086");
  // Despite their names these give numbers: how many attacks and defences have been declared.
  const int attacks = told.IsDeclareAtk(), defences = told.IsDeclareDef();
  const auto showDeclared = [](const Ref<Text>& label, const char* id, int declared, int max) {
    SetText(label, Format("{0}:{1}/{2}", TextOf(id), declared, max));
  };
  showDeclared(m_txtAtkDeclareBattle, "WAR00020", attacks, WarDefine::WAR_DECLARE_ATK_COUNT_MAX);
  showDeclared(m_txtDefDeclareBattle, "WAR00021", defences, WarDefine::WAR_DECLARE_DEF_COUNT_MAX);
  m_recommendBtn->SetInteractable(!told.IsEmpty());
  // Declared battles don't count against this limit. With 5 joined, 1 attack and 1 defence, 3 are
  // compared with the maximum. The recommended list never shows the button.
  m_recommendBtn->SetActive(isJoined && count - attacks - defences < WarDefine::WAR_JOIN_BATTLE_COUNT_MAX);
  SetConvCode(m_txtCloseBtn, isJoined ? "UI00007" : "UI00009");
}

// From where he is needed back to where he fights.
void WinRecommendWarBase::OnClickCloseBtn() {
  // The first list closes the window. The second only sends a request, and its reply brings the
  // first one back.
  m_curMenu == Menu::JOINED_WAR_BASE ? OnClickClose() : SendWarCurJoinBasePos();
}

void WinRecommendWarBase::SendWarCurJoinBasePos() {
  NetManager_GS::Send_Req_War_Cur_Join_BasePos({WarManager::WarUID()});
}
void WinRecommendWarBase::SendWarRecommendJoinBasePos() {
  NetManager_GS::Send_Req_War_Recommend_Join_BasePos({WarManager::WarUID()});
}
