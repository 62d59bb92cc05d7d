#pragma once

#include "framework/controls/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"
#include "ui/unions/UIUnionInfo.h"

class UIEliminatorInfo;

// Another union than the player's own.
struct WinUnionInfoOpenParam : IWinOpenParam {
  explicit WinUnionInfoOpenParam(UIUnionInfo::UnionRef shown) : unionData(std::move(shown)) {}
  UIUnionInfo::UnionRef unionData;
};

// A union: the player's own, or the one that he has been shown.
class WinMenuUnion : public WinPageBase {
 public:
  enum class ToggleState : int { UnionInfo, Eliminator };

  void OnToggleUnionInfo(bool isOn);
  void OnToggleEliminator(bool isOn);
  void OnClickEliminator();  // while nobody may see it
  void Reload();             // the player's own; another one stays as it is

  void Recv_Rpy_Union_Info();
  void Recv_Rpy_Union_Join(const Rpy_Union_Join& reply);
  void Recv_Rpy_Union_Rank(int rank);

  int helpPID() const override { return 7; }
  void OnFadeInDone() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  bool IsMine() const;

  std::vector<Ref<Toggle>> m_menu;  // by ToggleState
  Ref<UIUnionInfo> m_unionInfo;
  Ref<UIEliminatorInfo> m_eliminatorInfo;
  Ref<Selectable> m_btnEliminator;
  UIUnionInfo::UnionRef m_unionData;
  SCENE_FIELDS(WinPageBase, m_menu, m_unionInfo, m_eliminatorInfo, m_btnEliminator)
  SCENE_HANDLERS(OnToggleUnionInfo, OnToggleEliminator, OnClickEliminator, Reload, Recv_Rpy_Union_Info,
                 Recv_Rpy_Union_Join, Recv_Rpy_Union_Rank)
};
