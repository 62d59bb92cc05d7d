#pragma once

#include "framework/windows/WinKinds.h"
#include "ui/filters/UIFilterTabFoldOut.h"

// All packs of cards, with a tick at those whose cards may come along.
class UILimitSeriesFilter : public UIFilterTabPackSeries {
 public:
  void InitFilterData();
  void SetLimitPackIDs(const std::vector<int>& excluded, bool bWriteMode);
  std::vector<int> GetLimitPackPID() const;  // those without a tick

  void OnDestroy() override;

 protected:
  std::vector<CardFilterOption*> filterOptions() const override { return m_filterData->All(); }
  CardFilterOptionGroup* filterGroup() const override { return m_filterData.get(); }

 private:
  std::unique_ptr<CardFilterCardPackSeriesGroup> m_filterData;  // of its own: the player's filter stays as it is
  SCENE_FIELDS(UIFilterTabPackSeries)
};

// From which packs cards may come into a tournament or a war. Whoever sets one up chooses them here.
class WinLimitSeriesFilter : public WinPopupBase {
 public:
  void OnClickAccept();

  void OnDestroy() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UILimitSeriesFilter> m_packSeries;
  Delegate<void(std::vector<int>)> m_onAccept;  // none when the player only looks
  SCENE_FIELDS(WinPopupBase, m_packSeries)
  SCENE_HANDLERS(OnClickAccept)
};
