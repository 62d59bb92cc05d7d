#include "ui/decks/dungeons/UILimitDungeonList.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "model/account/UserData_Account.h"
#include "platform/ui/Button.h"
#include "platform/ui/LayoutGroup.h"
#include "ui/decks/dungeons/UILimitDungeonCell.h"
#include "ui/decks/dungeons/WinLimitDungeon.h"

REGISTER_SCENE_CLASS(UILimitDungeonList)

void UILimitDungeonList::Awake() {
  m_slideOpenSound.InitSoundData();
  for (UILimitDungeonTypeBase* kind : Owner().FindAllInChildren<UILimitDungeonTypeBase>(eInactive::Include))
    m_limitDungeonInfos.emplace_back(kind);
  SetEventFunction(m_scrollContent, {this, &UILimitDungeonList::RefreshCell});
}

void UILimitDungeonList::Init() {
  Choose(nullptr);
  m_moving = m_playFoward = false;
  m_tweenGroup->Stop(true);
  ReleaseCells();
  for (const auto& kind : m_limitDungeonInfos)
    if (kind) kind->Refresh();
  SetInteractable(m_eventDungeonBtn, UserData_Account::IsOpenEventDungeon());
  SetActive(m_dungeonView, false);
  SetActive(m_touchGuard, false);
  ShowButtonsInOrder();
}

// The chosen one lay on top of the others.
void UILimitDungeonList::ShowButtonsInOrder() {
  for (const auto& kind : m_limitDungeonInfos)
    if (kind) kind->Owner().SetAsLastSibling();
  m_gridLayoutGroup->SetEnabled(true);
}

void UILimitDungeonList::Choose(UILimitDungeonButton* btn) {
  if (m_currentLimitDungeonInfo) m_currentLimitDungeonInfo->ShowChosen(false);
  m_currentLimitDungeonInfo = btn;
  if (btn) btn->ShowChosen(true);
}
void UILimitDungeonList::onLimitDungeonButtonEvent(Ref<UILimitDungeonButton> btn) {
  if (!btn) return;
  if (btn.Get() == m_currentLimitDungeonInfo.Get()) return LimitDungeonViewCancel();
  if (dynamic_cast<const UILimitDungeon_PPDungeon*>(btn.Get())) {
    Init();  // a list of another kind has nothing to show any more
    if (!btn->limitDungeonDatas().empty())
      WinLimitDungeon::LoadWinLimitDungeonDetail(btn->limitDungeonDatas().front()->PID);
    return;
  }
  Choose(btn.Get());
  LimitDungeonViewOpen();
}

void UILimitDungeonList::LimitDungeonViewOpen() {
  RefreshList();
  PlayTween(true);
  m_currentLimitDungeonInfo->Owner().SetAsLastSibling();
}
void UILimitDungeonList::LimitDungeonViewCancel() {
  if (!m_currentLimitDungeonInfo) return;
  Choose(nullptr);
  ReleaseCells();
  ShowButtonsInOrder();
  PlayTween(false);
}
bool UILimitDungeonList::OnBackKey() {
  if (!m_currentLimitDungeonInfo) return false;
  LimitDungeonViewCancel();
  return true;
}

void UILimitDungeonList::PlayTween(bool playFoward) {
  m_playFoward = playFoward;
  m_slideOpenSound.Play(playFoward);
  SetActive(m_dungeonView, false);
  m_gridLayoutGroup->SetEnabled(false);
  SetActive(m_touchGuard, true);
  m_moving = true;
  m_tweenGroup->Play(playFoward);
}
void UILimitDungeonList::OnPlayDone() {
  if (!m_moving) return;
  m_moving = false;
  SetActive(m_touchGuard, false);
  SetActive(m_dungeonView, m_playFoward);
}

void UILimitDungeonList::RefreshList() {
  m_dungeons.clear();
  if (m_currentLimitDungeonInfo) m_dungeons = m_currentLimitDungeonInfo->limitDungeonDatas();
  std::ranges::stable_sort(m_dungeons, {}, [](const MasterData_MapLimit* dungeon) {
    const bool isOpen = UILimitDungeonTypeBase::IsOpen(dungeon->PID);
    return std::pair(!isOpen, isOpen ? dungeon->PID : 0);
  });
  SetDataCount(m_scrollContent, static_cast<int>(m_dungeons.size()), UIScrollContent::c_sameLine);
}
void UILimitDungeonList::RefreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UILimitDungeonCell*>(&cell);
  if (shown && idxData >= 0 && idxData < static_cast<int>(m_dungeons.size()))
    shown->SetData(UserData_Account::GetLimitDungeonUserData_FromDungeonPID(m_dungeons[idxData]->PID));
}
void UILimitDungeonList::ReleaseCells() {
  m_scrollContent->IterateCells(
      [](UIScrollCell& cell) {
        if (auto* dungeon = dynamic_cast<UILimitDungeonCell*>(&cell)) dungeon->Release();
      },
      eInactive::Include);
}
