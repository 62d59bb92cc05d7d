#pragma once

#include "framework/sound/SimpleSound.h"
#include "model/growth/UserData_ComposeBase.h"
#include "ui/cards/SelectableCells.h"
#include "ui/growth/IWinCardCompose.h"

// Where the cards lie that will be used up. Further ones can be dropped anywhere on it, and a tap gives one back.
class UIComposeMaterialCardList : public BehaviourEx, public IDroppableCell {
 public:
  using MyCardRef = std::shared_ptr<UserData_MyCard>;

  void Init(IWinCardComposeWithMtrlCard& page);
  void SetData(UserData_ComposeWithMtrlCardBase& data);
  virtual void ResetCardData() = 0;
  virtual void SetShowCardInfoType(eCardInfoType) {}
  virtual void SetMaterialCardData(int idxMtrl, const MyCardRef& card);  // dropped there just now
  void OnClickCell(int idxMtrl, const MyCardRef& card);

  void OnDropIn(const MyCardRef& card) override;
  void OnDropTo(IDroppableCell*) override {}

 protected:
  virtual void OnInit() {}
  virtual void OnSetData() {}
  UserData_ComposeWithMtrlCardBase* composeData() const { return m_composeDataRef.Get(); }

 private:
  SimpleSoundUI m_cardDropSound{"se0004"};
  Ref<IWinCardComposeWithMtrlCard> m_ownerWinRef;
  Ref<UserData_ComposeWithMtrlCardBase> m_composeDataRef;
  SCENE_FIELDS(BehaviourEx)
};
