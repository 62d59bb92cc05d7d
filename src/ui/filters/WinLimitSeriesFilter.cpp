/*
 * Lets the player choose packs by ticks and turns them into a list of the PIDs without a tick, and
 * back. The window makes the filter data once in onCreated, sets the ticks from the open
 * arguments, and on accept collects the excluded PIDs for the callback. Without write mode there
 * is no callback, and accept just closes.
 */
#include "ui/filters/WinLimitSeriesFilter.h"

#include "framework/messages/WinMsgBox.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"

REGISTER_SCENE_CLASS(UILimitSeriesFilter)
REGISTER_SCENE_CLASS(WinLimitSeriesFilter)

void UILimitSeriesFilter::InitFilterData() {
  // Must exist before doInitTabContent, since filterOptions reads through it.
  m_filterData = std::make_unique<CardFilterCardPackSeriesGroup>();
  doInitTabContent();
}

void UILimitSeriesFilter::SetLimitPackIDs(const std::vector<int>& excluded, bool bWriteMode) {
  if (!m_filterData) return;
  for (CardFilterCardPackSeries& series : m_filterData->filters()) {
    // A pack is on unless its PID is listed: with 3 excluded out of 1, 2 and 3, the first two get
    // a tick. GetLimitPackPID gives the 3 back.
    for (CardFilterCardPack& pack : series.subOptions.filters())
      pack.InitFlag(std::ranges::count(excluded, pack.filterData->PID) == 0);
    // Once for each series, after all its packs have their flags.
    series.OnSubFilterChanged();
  }
  ApplyFilterData();
  SetInteractable(bWriteMode);
}

std::vector<int> UILimitSeriesFilter::GetLimitPackPID() const {
  std::vector<int> excluded;
  if (!m_filterData) return excluded;
  for (const CardFilterCardPackSeries& series : m_filterData->filters())
    for (const CardFilterCardPack& pack : series.subOptions.filters())
      if (!pack.isOn()) excluded.push_back(pack.filterData->PID);
  return excluded;
}

void UILimitSeriesFilter::OnDestroy() {
  m_filterData = nullptr;
  UIFilterTabPackSeries::OnDestroy();
}

void WinLimitSeriesFilter::onCreated() {
  m_packSeries->InitFilterData();
  WinPopupBase::onCreated();
}

void WinLimitSeriesFilter::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinLimitSeriesFilterOpenParam*>(args.get());
  const bool isWriteMode = opened && opened->isWriteMode;
  m_onAccept = isWriteMode ? opened->onAccept : Delegate<void(std::vector<int>)>();
  m_packSeries->SetLimitPackIDs(opened ? opened->lstLimitPackPID : std::vector<int>(), isWriteMode);
}

void WinLimitSeriesFilter::OnClickAccept() {
  if (m_onAccept) {
    auto excluded = m_packSeries->GetLimitPackPID();
    // With every pack excluded no card could come along. The message appears, and the window stays
    // open with its callback, so the player can change his ticks and accept again.
    if (static_cast<int>(excluded.size()) == MasterTable_CardPack::GetAllPackListCount())
      return WinMsgBox::OpenMessage({.idMsg = "TOURNA00137", .buttonData = {eMsgBoxButton::OK}});
    // Emptied before the call, so the choice is handed over once even if accept is clicked again.
    std::exchange(m_onAccept, {})(std::move(excluded));
  }
  Close(false);
}

void WinLimitSeriesFilter::onClosed() {
  m_onAccept = {};
  WinPopupBase::onClosed();
}
void WinLimitSeriesFilter::OnDestroy() {
  m_onAccept = {};
  WinPopupBase::OnDestroy();
}
