/*
 * Declares the material list with a fixed number of places. Its state is small: the cards stay in
 * the compose data, and the list itself keeps only the info type for its cells. Derived lists can
 * change the wording of the count, use the total, or prepare the cells.
 */
#pragma once

#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "ui/growth/UIComposeMaterialCardList.h"

// Materials of which a known number is needed: there is a place for each, and the list says how many are missing.
class UIComposeMaterialCardScrollList : public UIComposeMaterialCardList {
 public:
  void RefreshRemainMtrlNeedCount();
  // For a caller that has its own count; the overload without an argument takes it from the data.
  void RefreshRemainMtrlNeedCount(int remain);
  void RefreshScrollCell(UIScrollCell& cell, int idxData);
  // Draws the card it is given, whereas RefreshScrollCell looks it up by index. Cells of another
  // type are skipped.
  void SetScrollCell(UIScrollCell& cell, int idxData, const MyCardRef& card);

  // While an animation shows the cards itself.
  void OnComposeSuccAnimationPlayStart() { SetScrollContentAlpha(0); }
  // Has to follow every start, or the cards stay invisible.
  void OnComposeSuccAnimationPlayDone() { SetScrollContentAlpha(1); }
  void SetScrollContentAlpha(float alpha);

  void SetShowCardInfoType(eCardInfoType type) override;
  void SetMaterialCardData(int idxMtrl, const MyCardRef& card) override;

 protected:
  virtual void SetMtrlNeedCount(int cntTotalMtrlCard);
  virtual std::string MakeRemainRemainMtrlNeedCountText(int remainNeedCount) const;
  // Handed to the scroll content in OnInit as its third callback.
  virtual void InitScrollCells() {}

  void OnInit() override;
  void OnSetData() override;

 private:
  const UserData_MultiComposeWithFixedMtrlCardBase* multiData() const;

  Ref<UITextConverter> m_mtrlNeedCount;
  Color m_colorMtrlNeedCount{1, 0, 0, 1};
  Ref<UIScrollContent> m_scrollContent;
  Ref<CanvasGroup> m_scrollContentCanvasGroup;
  eCardInfoType m_showCardInfoType = eCardInfoType::None;
  SCENE_FIELDS(UIComposeMaterialCardList, m_mtrlNeedCount, m_colorMtrlNeedCount, m_scrollContent,
               m_scrollContentCanvasGroup)
};
