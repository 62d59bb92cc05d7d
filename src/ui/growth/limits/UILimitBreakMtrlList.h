#pragma once

#include "ui/growth/UIComposeMaterialCardScrollList.h"

// What breaks the limit: copies of the card, or cards that serve for nothing else.
class UILimitBreakMtrlList : public UIComposeMaterialCardScrollList {
 public:
  void ResetCardData() override;

 protected:
  void SetMtrlNeedCount(int cntTotalMtrlCard) override;

 private:
  Ref<SceneObject> m_rootMtrlNeedCount;
  SCENE_FIELDS(UIComposeMaterialCardScrollList, m_rootMtrlNeedCount)
};
