#pragma once

#include "framework/sound/SimpleSound.h"
#include "model/cards/UserData_MyCard.h"
#include "ui/widgets/UICardWithMaker.h"

// Base of the places for cards on a page on which cards grow: they can be tapped. Whoever derives from it names
// UICardHolder in its fields.
template <class TCard>
class UIComposeCellBase : public UICardWithMaker<TCard, UserData_MyCard>,
                          public IPointerDownHandler,
                          public IPointerClickHandler {
 public:
  void Awake() override {
    UICardWithMaker<TCard, UserData_MyCard>::Awake();
    m_clickSound.InitSoundData();
  }

  void OnPointerDown(PointerEventData&) override {}  // the press is the cell's, or there would be no click
  void OnPointerClick(PointerEventData&) override {
    m_clickSound.Play();
    OnClickCell();
  }

 protected:
  virtual void OnClickCell() {}

 private:
  UIButtonSound m_clickSound{eButtonSound::Select};
};
