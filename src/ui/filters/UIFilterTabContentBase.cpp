#include "ui/filters/UIFilterTabContentBase.h"

#include "model/filters/CardFilterOptionGroup.h"
#include "ui/filters/WinCardFilter.h"

REGISTER_SCENE_CLASS(UIFilterTabContentBase)

bool UIFilterTabContentBase::isChosen() const {
  const CardFilterOptionGroup* group = filterGroup();
  return group && group->isChosen();
}

// Whatever it shows has woken by now, so it can go.
void UIFilterTabContentBase::InitTabContent(WinCardFilter& win) {
  m_winCardFilter = &win;
  doInitTabContent();
  ApplyFilterData();
  SetActive(false);
}

void UIFilterTabContentBase::OpenWinFilterList(const std::vector<std::string>& texts, int idxSelected,
                                               Delegate<void(int)> fnConfirm) {
  if (m_winCardFilter) m_winCardFilter->OpenWinFilterList(texts, idxSelected, std::move(fnConfirm));
}
