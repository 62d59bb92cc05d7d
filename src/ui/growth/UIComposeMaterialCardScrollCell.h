/*
 * Declares the cell that stands for one index in the material list. It keeps its own reference to
 * the card, so that a tap can name both index and card without asking the data; an empty place
 * ignores taps.
 */
#pragma once

#include "model/cards/UserData_MyCard.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardWithStat.h"

class UIComposeMaterialCardList;

// A place for one material, with the card that lies there.
class UIComposeMaterialCardScrollCell : public UICardScrollCell<UICardWithStat, UserData_MyCard> {
 public:
  using MyCardRef = std::shared_ptr<UserData_MyCard>;

  void SetData(UIComposeMaterialCardList& list, int idxData, const MyCardRef& card, eCardInfoType type);
  void SetShowCardInfoType(eCardInfoType type);
  const MyCardRef& dataCard() const { return m_dataCard; }

  void OnCellClick() override;
  void OnDestroy() override;

 protected:
  void OnCardMaked(UICardWithStat& card) override;

 private:
  Ref<SceneObject> m_frameLimitBreakCard;
  Ref<UIComposeMaterialCardList> m_mtrlList;
  // -1 until the first SetData.
  int m_mtrlIndex = -1;
  MyCardRef m_dataCard;
  SCENE_FIELDS(UICardScrollCellBase, m_frameLimitBreakCard)
};
