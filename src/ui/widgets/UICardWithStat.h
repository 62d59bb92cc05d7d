#pragma once

#include "ui/widgets/UICardStat.h"
#include "ui/widgets/UICardWithMaker.h"

// A card that can be chosen and dragged, with its strength before it when the player wants to compare.
class UICardWithStat : public UICardWithMakerBase, public IDragObjectClone {
 public:
  void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) override;
  void SetCardStat(const CardRef& data);
  void ShowLock(bool bShow);
  void ShowSelectionMark(bool bShow) { SetActive(m_selectMark, bShow); }
  void SetShowCardInfoType(eCardInfoType type);
  void SetIndicatorText(const std::string& textId, TextArgs args = {});
  void ShowOverCardObjects(bool bShow) { SetActive(m_overCardObjsRoot, bShow); }

  // Both answer whether something stays in the card's place.
  bool OnDragDropBeginEvent(const UserData_CardGroupForCell& group);
  bool OnDragDropEndEvent(const UserData_CardGroupForCell& group);
  void OnEventCreateAsDragClone() override;

  void Awake() override;

 private:
  Ref<SceneObject> m_overCardObjsRoot, m_selectMark;
  Ref<UICardStat> m_cardStat;
  Ref<UICardStateIndicator> m_cardIndicator;
  SCENE_FIELDS(UICardWithMakerBase, m_overCardObjsRoot, m_selectMark, m_cardStat, m_cardIndicator)
};
