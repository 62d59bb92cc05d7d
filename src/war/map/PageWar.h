#pragma once

#include "framework/pages/PageBase.h"

// Where a war is fought: its map, and the windows above it.
class PageWar : public PageBase {
 public:
  void SetArgs(const PageOpenArgs& args) override;
  void OnDestroy() override;

 protected:
  void onLoadingDone() override;
  void onClickHomeButton() override;
  void onMoveContents(const ClassInfo* type, const std::string& path, const WinOpenArgs& args) override;

 private:
  void LoadWar(int64_t warUID, int warID, bool isTest);
  void LoadWarManager();
  Routine AskAboutWar();

  std::string m_guidWarManager;
  SCENE_FIELDS(PageBase, m_guidWarManager)
};
