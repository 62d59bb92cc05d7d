#pragma once

#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WinBase.h"
#include "model/battles/UserData_Battle.h"

// What of the lobby stays on the screen while a window is in front. Without a linker of its own a window leaves the
// lobby as it is:
//
//   <UILinkerLobbyTop as="lobbyTopLinker" idTitle="UI00012" contentsMoney="Force, GP"/>
class UILinkerLobbyTop : public UILinkerLobbyTopBase {
 public:
  enum class eOpenType { LobbyMain, Contents, MoneyOnly, ChatContents, NoChange = 100 };

  eOpenType openType() const { return m_openType; }
  bool isOpenTypeContents() const { return m_openType == eOpenType::Contents || m_openType == eOpenType::ChatContents; }
  eBattleCostType contentsMoney() const { return m_contentsMoney; }
  void SetContentsMoney(eBattleCostType money) { m_contentsMoney = money; }
  bool showMenuButton() const { return m_showMenuButton; }

  bool OnBackKey() override;

 protected:
  std::string convGuidToPath(const std::string& guid) override;
  bool IsValidDoLink() override;
  WinOpenArgs GetLinkWinOpenParam(WinBase* winOwner) override;

 private:
  eOpenType m_openType = eOpenType::Contents;
  eBattleCostType m_contentsMoney{7};  // all three kinds of strength
  bool m_showMenuButton = true;
  SCENE_FIELDS(UILinkerLobbyTopBase, m_openType, m_contentsMoney, m_showMenuButton)
};
ENUM_NAMES(UILinkerLobbyTop::eOpenType, LobbyMain, Contents, MoneyOnly, ChatContents, NoChange)

struct WinLobbyTopOpenParam : IWinOpenParam {
  WinLobbyTopOpenParam(UILinkerLobbyTop* linker, WinBase* owner) : lobbyTopLinker(linker), winOwner(owner) {}

  Ref<UILinkerLobbyTop> lobbyTopLinker;
  Ref<WinBase> winOwner;  // null for a page
};
