#pragma once

#include "data/WarRankTables.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "ui/common/WinLevelUp.h"

// The player has a higher grade in the war between nations.
class WinWarRankUp : public WinLevelUpBase {
 public:
  void Close(bool bCallByCloseAll) override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UITextConverter> m_rankName;
  Ref<ImageEx> m_rankIcon, m_prevRankOnEfx, m_currRankOnEfx;
  Ref<Text> m_prevWarPoint, m_currWarPoint;
  Ref<SceneObject> m_arrow;

  bool m_isAppReviewPopupShow = false;
  Action m_closeEvent;
  SCENE_FIELDS(WinLevelUpBase, m_rankName, m_rankIcon, m_prevRankOnEfx, m_currRankOnEfx, m_prevWarPoint, m_currWarPoint,
               m_arrow)
};
