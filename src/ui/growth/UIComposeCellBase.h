#pragma once

#include "framework/sound/SimpleSound.h"
#include "model/cards/UserData_MyCard.h"
#include "ui/widgets/UICardWithMaker.h"

// Base of the places for cards on a page on which cards grow: they can be tapped, and sound when a card falls into
// them. Whoever derives from it names UICardHolder and m_dropSound in its fields.
template <class TCard>
class UIComposeCellBase : public UICardWithMaker<TCard, UserData_MyCard>,
                          public IPointerDownHandler,
                          public IPointerClickHandler {
 public:
  void Awake() override {
    UICardWithMaker<TCard, UserData_MyCard>::Awake();
    m_clickSound.InitSoundData();
    m_dropSound.InitSoundData();
  }

  void OnPointerDown(PointerEventData&) override {}  // the press is the cell's, or there would be no click
  void OnPointerClick(PointerEventData&) override {
    m_clickSound.Play();
    OnClickCell();
  }

 protected:
  virtual void OnClickCell() {}

  SimpleSoundUI m_dropSound;

 private:
  UIButtonSound m_clickSound{eButtonSound::Select};
};
