#include "framework/lists/UIImageProgress.h"

#include <cmath>

REGISTER_SCENE_CLASS(UIImageProgressIcon)
REGISTER_SCENE_CLASS(UIImageProgress)
REGISTER_SCENE_CLASS(UIStageClearRank)

namespace {
int CountAt(float rate, int total) {
  return static_cast<int>(std::floor(static_cast<float>(total) * rate));
}
}  // namespace

void UIImageProgressIcon::SetState(bool bOn) {
  m_isOn = bOn;
  SetActive(m_objOFF, !bOn);
  SetActive(m_objON, bOn);
}

void UIImageProgress::SetProgress(int cntActive) {
  for (int i = 0; i < Count(); ++i)
    if (UIImageProgressIcon* icon = GetObject(i)) icon->SetState(i < cntActive);
}
void UIImageProgress::SetProgress(float rate) {
  SetProgress(CountAt(rate, Count()));
}

void UIStageClearRank::SetProgress(int cntActive) {
  for (int i = 0; i < static_cast<int>(m_starList.size()); ++i)
    if (m_starList[i]) m_starList[i]->SetState(i < cntActive);
}
void UIStageClearRank::SetProgress(float rate) {
  SetProgress(CountAt(rate, static_cast<int>(m_starList.size())));
}
