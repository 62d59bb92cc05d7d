#pragma once

#include <optional>

#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"
#include "model/decks/UserData_Popular.h"
#include "platform/draw/Image.h"

// The picture of a card on the simple board. A tap tells what the card can become.
class UIDeckSimpleSlot : public BehaviourEx {
 public:
  void SetData(const MasterData_Card* masterCardData);  // null: nobody stands there
  void OnClickOpenCardInfo();

 private:
  Ref<RawImage> m_imgSprite;
  const MasterData_Card* m_masterCardData = nullptr;
  SCENE_FIELDS(BehaviourEx, m_imgSprite)
  SCENE_HANDLERS(OnClickOpenCardInfo)
};

class UIDeckSimpleRow : public UIFixedList<UIDeckSimpleSlot> {
 public:
  void SetRowName(const std::string& id);
  void SetData(const UserData_PopularDeck::CardArray& lstDeck, int idxRow);

 private:
  Ref<UITextConverter> m_txtName;
  std::optional<UserData_PopularDeck::CardArray> m_lstDeck;  // as shown last
  SCENE_FIELDS(UIFixedListBase, m_txtName)
};

// A deck in nine small pictures, the back row at the top: who stands where, and nothing else.
class UIDeckSimple : public UIFixedList<UIDeckSimpleRow> {
 public:
  void SetDeckData(const UserData_PopularDeck::CardArray& lstDeck);
  // Where the row of a deck is shown, counted from the top.
  int ConvDataRowIndexForUI(int idxDataRow) const;

 protected:
  void onCreateObject(int idxRow, UIDeckSimpleRow& row) override;

 private:
  bool m_isRowInversed = true;
  SCENE_FIELDS(UIFixedListBase, m_isRowInversed)
};
