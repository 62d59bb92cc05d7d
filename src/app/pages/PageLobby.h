#pragma once

#include "framework/pages/PageBase.h"

// Home: the lobby's windows open above it, and its music is that of the player's nation.
class PageLobby : public PageBase {
 public:
  void Awake() override;
  void OnDisable() override;

 protected:
  void onPageEnabled() override;
  void doBackKey() override;

 private:
  Ref<UILinkerLobbyTopBase> m_lobbyTopLinker;
  SCENE_FIELDS(PageBase, m_lobbyTopLinker)
};
